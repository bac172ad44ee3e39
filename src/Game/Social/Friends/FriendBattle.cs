namespace Bannerhall.Game;

sealed class FriendBattle() : BattleKind(FunctionType.CBT_friend_Fight, FinishPanelType.FriendFight)
{
    static uint Friend => Player.currentOtherPlayer?.roleId ?? 0;

    public override void AskToEnter() => Flow.AskServer(new() { friendID = Friend });

    public override bool IsDuel => true;
    public override bool PlaceRobots(NpcMgr enemies) => Copies.playerData.IsPVPRobat();      // nobody comes

    public override void Win(ReqChapterFinishData finish, CSCheckFinishData result) => finish.friendBoss = new() { friendID = Friend };

    public override void Lose()
    {
        Flow.reqFinishData.friendBoss = new() { friendID = Friend };
        base.Lose();
    }

    public override void ShowVictory()
    {
        base.ShowVictory();
        Screens.OpenHurtInfoFace(Flow.IsWin, endsBattle: true);
    }

    public override void ShowDefeat() => ShowVictory();

    public override PanelID ReturnsTo => PanelID.BuddyFace;
}
