namespace Bannerhall.Game;

sealed class FriendBossBattle() : BattleKind(FunctionType.CBT_Friend_boss, FinishPanelType.FriendBoss)
{
    public override bool MayEnter(CheckPointUnit stage) => Flow.CanEnterCP_friendBoss(true) && Flow.CanEnterCP_action(stage, 1, true);
    public override CallJSApi.JsObjToCSID Needs => CallJSApi.JsObjToCSID.bossData;

    public override SharedBoss? BossOf(monstersCfg row) =>
        row.identity == 1 && Copies.bossData.CurBossUnit is { } boss ? SharedBoss.Of(boss) : null;

    public override bool CountsUntilLeft => true;

    public override void Win(ReqChapterFinishData finish, CSCheckFinishData result)
    {
        var boss = Data.bossData.GetBossUnit();
        finish.friendBoss = ReqChapterFinishData.Hit(boss?.bossId, result.bossHp, boss?.hp);
    }

    public override void ShowVictory() => Screens.OpenBossFinishFace(isAsking: true, Result);

    public override PanelID ReturnsTo => PanelID.FriendBossFace;
}
