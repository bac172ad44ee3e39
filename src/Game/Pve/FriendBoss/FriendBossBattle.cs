namespace Bannerhall.Game;

sealed class FriendBossBattle() : BattleKind(FunctionType.CBT_Friend_boss, FinishPanelType.FriendBoss)
{
    public override bool MayEnter(CheckPointUnit stage) => Flow.CanEnterCP_friendBoss(true) && Flow.CanEnterCP_action(stage, 1, true);
    public override CallJSApi.JsObjToCSID Needs => CallJSApi.JsObjToCSID.bossData;

    public override SharedBoss? BossOf(monstersCfg row) =>
        row.identity == 1 && Copies.bossData.CurBossUnit is { } boss ? SharedBoss.Of(boss) : null;

    public override bool CountsAnyway(GameMgr battle, bool isLeaving) => true;

    public override void Ended(ReqChapterFinishData finish, CSCheckFinishData? victory)
    {
        var boss = Data.bossData.GetBossUnit();
        if (victory != null) finish.friendBoss = ReqChapterFinishData.Hit(boss?.bossId, victory.bossHp, boss?.hp);
    }

    public override Action? Result(bool isWin) => isWin ? () => Screens.OpenBossFinishFace(isAsking: true, Finish) : null;
    public override PanelID ReturnsTo => PanelID.FriendBossFace;
}
