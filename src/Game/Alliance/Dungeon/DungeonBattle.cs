namespace Bannerhall.Game;

/// <summary>A boss of the alliance's dungeon.</summary>
sealed class DungeonBattle() : BattleKind(FunctionType.CBT_Shili_boss, FinishPanelType.ShiliBoss)
{
    /// <summary>The dungeon may have closed meanwhile.</summary>
    public override bool MayEnter(CheckPointUnit stage) => Data.shiliFubenData.IsOpenShiliFubenFace(isTips: true) && Flow.CanEnterCP_action(stage, 1, true);

    public override CallJSApi.JsObjToCSID Needs => CallJSApi.JsObjToCSID.ShiliBossData;

    public override SharedBoss? BossOf(monstersCfg row) =>
        row.identity == 1 && Copies.shiliBossData.CurShiliBossUnit is { } boss ? SharedBoss.Of(boss) : null;

    public override bool CountsAnyway(GameMgr battle, bool isLeaving) => true;

    public override void Ended(ReqChapterFinishData finish, CSCheckFinishData? victory)
    {
        var boss = Data.shiliFubenData._curBoss;
        if (victory != null) finish.friendBoss = ReqChapterFinishData.Hit(boss?.bossID, victory.bossHp, boss?.bossHp);
    }

    public override Action? Result(bool isWin) => isWin ? () => Screens.OpenBossFinishFace(isAsking: true, Finish) : null;
    public override PanelID ReturnsTo => PanelID.ShiliFubenFace;
}
