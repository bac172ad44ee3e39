namespace Bannerhall.Game;

/// <summary>The script side's start: its registry, and the network handlers once a game server has let the player in.</summary>
public static class JSFlowGameInit
{
    const string LoginServer = "LOGIN_SERVER";

    public static void Init()
    {
        ZORUR.Init(true);
        ZEventCenter.AddEventListener(LoginServer, ConnectSever);
    }

    public static void ConnectSever(ZEvent ev)
    {
        ZEventCenter.RemoveEventListener(LoginServer, ConnectSever);
        MsgInit.Initialize();
    }
}
