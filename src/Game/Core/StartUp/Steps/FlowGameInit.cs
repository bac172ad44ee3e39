namespace Bannerhall.Game;

/// <summary>Starts the game's own managers; its report loads the login scene.</summary>
public sealed class FlowGameInit : FlowBase
{
    static readonly FixedOrder first = new(typeof(ZAD), "globalGOMgr.Init sceneMgr.Init ziShiYingMgr.Init");
    static readonly FixedOrder last = new(typeof(ZAD), "pluginsSdkMgr.Init");

    public override void Activate()
    {
        first.Run(ZAD.zad);
        UIModelDisplayMgr.Instance.Init();
        last.Run(ZAD.zad);
        ZEventCenter.AddEventListener(Client.LOGIN_SERVER, OnLoginServer);
        ZORUR.Init(isScriptStart: false);
        isComplete = true;
        EDebug.Log($"======游戏逻辑初始化======={Now}");
    }

    public override void OnComplete()
    {
        ZAD.SceneMgr.LoadScene(SceneMgr.LoginScene);
        StartUpBoard.Instance.Close();
        GameQutilyCtr.QualityChosen.Raise(null);
    }

    /// <summary>The first game server has let the player in: from now on its messages are heard.</summary>
    void OnLoginServer()
    {
        ZEventCenter.RemoveEventListener(Client.LOGIN_SERVER, OnLoginServer);
        MsgInit.Initialize();
    }
}

/// <summary>In no tree: it does nothing and never ends.</summary>
public sealed class FlowLogin : FlowBase
{
    public override void Activate() { }
    public override void OnComplete() { }
}
