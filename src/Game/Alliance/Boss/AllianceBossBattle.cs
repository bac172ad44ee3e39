namespace Bannerhall.Game;

/// <summary>Against the boss, or another player for his points.</summary>
sealed class AllianceBossBattle() : BattleKind(FunctionType.CBT_unionBOSS, FinishPanelType.UnionBoss)
{
    public override bool HasOwnLineup => true;
    public override bool IsDuel => Levels.curMapID != UnionBossRules.Stage;

    public override void Win(ReqChapterFinishData finish, CSCheckFinishData result) => finish.friendBoss = new() { lostHp = result.bossHp };
    public override void ShowVictory() => Screens.OpenBossFinishFace(isAsking: true, Result);

    public override void ShowDefeat()
    {
        if (IsDuel) base.ShowDefeat();
        else ShowVictory();
    }

    public override PanelID ReturnsTo => PanelID.UnionBossFace;
}
