namespace Bannerhall.Game;

// Back from play to the login scene.
partial class ZAD
{
    /// <summary>Leaves play. At the login scene there is nothing to leave: then, and only then, the callback runs.</summary>
    public static void Logout(Action? callback)
    {
        // Whoever signs in next has a sign-in of his own: the login button must not enter with the last one.
        if (PluginsSdkMgr.isInitFinish) ZORUR.GameDataMgr.loginData.beforHpptTime = float.NegativeInfinity;
        var scenes = SceneMgr;
        if (!scenes.isloading && scenes.checkPoint is null or { id: SceneMgr.LoginScene })
        {
            callback?.Invoke();
            return;
        }
        scenes.IsLeaving = true;
        BehaviourUtil.StopAllRoutine();
        GlobalGOMgr.PlayOverEffect();
        TimeMgr.GoOn();
        BehaviourUtil.DelayCall(0.01f, LeavePlay);
    }

    public static void StartLoadScene()
    {
        ZEventCenter.RemoveEventListener(SceneMgr.SCENE_START_LOAD, StartLoadScene);
        CallJSApi.CallJsFun(nameof(TruvelJsApi.OpenLoadingFace));
    }

    static void LeavePlay()
    {
        MsgLogin.ReportLogout();
        ZEventCenter.AddEventListener(SceneMgr.SCENE_START_LOAD, StartLoadScene);
        CallJSApi.CallJsFun(nameof(TruvelJsApi.Logout));
        GlobalGOMgr.ClearLock();
        SceneMgr.Logout();
        SceneMgr.LoadScene(SceneMgr.LoginScene);
    }
}
