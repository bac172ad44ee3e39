namespace Bannerhall.Game;

// Which screens go and come with a change of scene.
partial class UIMgr
{
    readonly Dictionary<string, List<IMediator>> sceneOpenList = new(StringComparer.Ordinal);
    readonly List<PanelVO> nextSceneList = [];
    Camera? mainCamera;

    /// <summary>Opens the screen whenever the named scene has loaded.</summary>
    public void RegisterSceneOpen(string sceneName, IMediator mdt)
    {
        if (!sceneOpenList.TryGetValue(sceneName, out var opened)) sceneOpenList[sceneName] = opened = [];
        Register(mdt);
        opened.Add(mdt);
    }

    public void UnRegisterSceneOpen(string sceneName, IMediator mdt)
    {
        if (sceneOpenList.TryGetValue(sceneName, out var opened)) opened.Remove(mdt);
    }

    /// <summary>Opens the screen once, after the next scene has loaded.</summary>
    public void AddNextSceneOpen(PanelVO uidata) => nextSceneList.Add(uidata);
    public void DelNextSceneOpen(PanelVO uidata) => nextSceneList.Remove(uidata);

    public void OpenNextSceneList()
    {
        foreach (var vo in nextSceneList.ToArray()) Open(vo);
        nextSceneList.Clear();
    }

    public void Logout()
    {
        CloseAll();
        reList.Clear();
        ForgetHub();
        fullMaskList.Clear();
    }

    void OnLoadSceneStart()
    {
        NoteHub();
        var isUntold = isOpeningFace(PanelID.MsgDialogFace);      // closed before it was seen it leads to no new connection, and nothing else does
        CloseAll();
        if (isUntold) AddNextSceneOpen(registedList[PanelID.MsgDialogFace].uiData);
        foreach (var layer in layerInfoList.Values) layer.Reset();
        reList.Clear();
        fullMaskList.Clear();
    }

    void OnLoadSceneOK()
    {
        mainCamera = Camera.Main;
        if (sceneOpenList.TryGetValue(ZAD.SceneMgr.curSceneName, out var opened))
            foreach (var mdt in opened.ToArray()) Open(mdt.uiData);
        OpenNextSceneList();
        LOAD_SCENE_PANEL_OK.Raise();
    }

    /// <summary>A change of scene has dropped all loads: who is still wanted asks again.</summary>
    void LoadAgain()
    {
        var wanted = registedList.Values.Where(IsLoading).ToArray();
        // Whoever has locked the touches would end that with his load, which is gone.
        if (!Array.Exists(wanted, static mdt => LocksTouches(mdt.uiData))) ZAD.GlobalGOMgr.UnLock2DTouchEvent(OpenLock);
        foreach (var mdt in wanted)
        {
            mdt.Load(mdt.uiData.fullPath);
            if (mdt.isOpen) OPENED_NEW.Raise(mdt.uiData);      // it was at hand: nobody else tells
        }
    }

    static bool IsLoading(IMediator mdt) => mdt is { isOpening: true, loadStatus: EUILoadStatus.loading };

    void CloseAll()
    {
        topUIMgr.Reset();
        Screens.dialogFaceMdt?.ForgetWaiting();
        foreach (var mdt in registedList.Values.Where(IsLoading).ToArray())
            if (mdt.uiData.destroyUnload) Close(mdt.uiData.id, IMediator.CloseType.none, isDestroy: true, noTween: true);
        for (var i = openList.Count - 1; i >= 0; i--)
            if (i < openList.Count && registedList[openList[i]].uiData.destroyUnload)
                Close(openList[i], IMediator.CloseType.none, isDestroy: true, noTween: true);

        for (var i = closeList.Count - 1; i >= 0; i--)
        {
            var mdt = registedList[closeList[i]];
            if (!mdt.uiData.destroyUnload) continue;
            if (mdt.go != null) DestroyObjects(mdt);
            closeList.RemoveAt(i);
        }
    }

    void Show3DCamera(bool isShown)
    {
        if (mainCamera != null) mainCamera.Enabled = isShown;
    }
}
