namespace Bannerhall.Game;

/// <summary>The script side's start: its registry, and the network handlers once a game server has let the player in.</summary>
public static class JSFlowGameInit
{
    public static void Init()
    {
        ZORUR.Init(true);
        ZEventCenter.AddEventListener(Client.LOGIN_SERVER, ConnectSever);
    }

    public static void ConnectSever()
    {
        ZEventCenter.RemoveEventListener(Client.LOGIN_SERVER, ConnectSever);
        MsgInit.Initialize();
    }
}
