namespace Bannerhall.Game;

// What a logout does, so that another player can sign in without a new start.
partial class ZORUR
{
    static readonly FixedOrder leaving = new(typeof(ZORUR), """
        guideMgr.Reset levelMgr.Reset msgRequestMgr.Reste combatInfoMgr.Reset uiMgr.Logout
        """);

    public static void Logout()
    {
        LoadingWhirlMgr.IsReMsgConnection = false;
        JsClient.instance.Logout();
        leaving.Run(zad);
        UIMgr.ForceDestroy(PanelID.DialogFace);
        Login.isLogout = true;      // the login screen must know that the player comes from the game
        NotifyMgr.Reste();
        GameDataMgr.Clear();      // last: screens read the mirrors while they close
    }
}
