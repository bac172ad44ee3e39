namespace Bannerhall.Game;

/// <summary>Against the boss, or another player for his points.</summary>
sealed class AllianceBossBattle() : BattleKind(FunctionType.CBT_unionBOSS, FinishPanelType.UnionBoss)
{
    static bool IsBoss => Levels.curMapID == UnionBossRules.Stage;

    public override bool NeedsFullLineup => false;

    /// <summary>The boss stays for ten minutes; who still fights in the half hour after them has lost.</summary>
    public override bool? Judge(GameMgr battle) => IsBoss && BossTimes.HourWithin(10, 40) != null ? false : null;

    public override void Ended(ReqChapterFinishData finish, CSCheckFinishData? victory)
    {
        if (victory != null) finish.friendBoss = new() { lostHp = victory.bossHp };
    }

    public override Action? Result(bool isWin) => isWin || IsBoss ? () => Screens.OpenBossFinishFace(isAsking: true, Finish) : null;
    public override PanelID ReturnsTo => PanelID.UnionBossFace;
}
