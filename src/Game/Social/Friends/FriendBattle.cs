namespace Bannerhall.Game;

sealed class FriendBattle() : BattleKind(FunctionType.CBT_friend_Fight, FinishPanelType.FriendFight)
{
    static uint Friend => Player.currentOtherPlayer?.roleId ?? 0;

    public override void AskToEnter() => Flow.AskServer(new() { friendID = Friend });

    /// <summary>For a robot nobody comes.</summary>
    public override void PlaceEnemies(NpcMgr enemies)
    {
        if (!Copies.playerData.IsPVPRobat()) enemies.PlaceLineup();
    }

    public override void Ended(ReqChapterFinishData finish, CSCheckFinishData? victory) => finish.friendBoss = new() { friendID = Friend };

    public override Action Result(bool isWin) => () =>
    {
        GameMgr.REQCHECKFINISH.Raise(null);
        Screens.OpenHurtInfoFace(isWin, endsBattle: true);
    };

    public override PanelID ReturnsTo => PanelID.BuddyFace;
}
