namespace Bannerhall.Game;

/// <summary>
/// Opens, stacks, masks and closes every screen. A request leads to the screen's mediator; "UIMgr_OPENED_NEW" says that
/// it is shown, "CLOSE_TWEEN_END" that it may go.
/// </summary>
public sealed partial class UIMgr
{
    public static readonly GameEvent<PanelID> ScreenShown = new(EventNameMgr.OPEN_PANEL);

    public static readonly GameEvent<int> GuidedScreenClosed = new(PanelEventID.GUIDE_ON_CLOSE_PANEL);

    public static readonly GameEvent LOAD_SCENE_PANEL_OK = new("LOAD_SCENE_PANEL_OK");
    public static readonly GameEvent<PanelVO> OPENED_NEW = new("UIMgr_OPENED_NEW");
    public static readonly GameEvent<PanelVO> ON_OPENED_NEW = new("UIMgr_ON_OPENED_NEW");
    public static readonly GameEvent<PanelVO> CLOSE_PANEL = new("UIMgr_CLOSE_PANEL");
    public static readonly GameEvent<PanelID> CLOSE_TWEEN_END = new("CLOSE_TWEEN_END");

    /// <summary>Nothing can be tapped while a screen opens.</summary>
    internal const string OpenLock = "ONOPENNEWPANEL";

    readonly List<PanelID> waitOpenList = [];
    readonly Dictionary<int, LayerInfo> layerInfoList = [];
    readonly Dictionary<PanelID, IMediator> registedList = [];
    readonly List<PanelID> closeList = [];
    readonly List<PanelID> openList = [];
    bool opening, opensAnew;
    int requests;

    /// <summary>An open request runs: the events that follow from it are the manager's to raise.</summary>
    bool isCanOpenGuide;

    public readonly TopUIMgr topUIMgr = new();

    /// <summary>The newest open screen.</summary>
    public PanelID topPanelID { get; private set; } = PanelID.None;

    /// <summary>Shown screens, the newest last.</summary>
    public IReadOnlyList<PanelID> Opened => openList;

    public UIMgr()
    {
        for (var layer = 1; layer <= 10; layer++) layerInfoList[layer] = new LayerInfo(layer == 1 ? 100 : layer * 1000);
        ZEventCenter.AddEventListener(SceneMgr.SCENE_START_LOAD, OnLoadSceneStart);
        ZEventCenter.AddEventListener(SceneMgr.SCENE_LOAD_OK, OnLoadSceneOK);
        ZEventCenter.AddEventListener(OPENED_NEW, OnOpenNew);
        ZEventCenter.AddEventListener(CLOSE_TWEEN_END, PlayTweenLaster);
        ZEventCenter.AddEventListener(CLOSE_PANEL, CloseType);
        AssetMgr.Cleared += LoadAgain;
    }

    public void Register(IMediator mdt) => registedList.TryAdd(mdt.uiData.id, mdt);

    public IMediator? GetMediator(PanelID panelID) => registedList.GetValueOrDefault(panelID);
    public bool isOpenFace(PanelID panelID) => GetMediator(panelID)?.isOpen == true;
    public bool isOpeningFace(PanelID panelID) => GetMediator(panelID)?.isOpening == true;

    /// <summary>The screen is shown, or will be without being asked for again.</summary>
    public bool IsExpected(PanelID panelID) => isOpenFace(panelID) || isOpeningFace(panelID) || waitOpenList.Contains(panelID)
        || topUIMgr.Keeps(panelID);

    /// <summary>A sign over whatever is open: it takes no tap and goes by itself.</summary>
    internal static bool IsPassing(PanelID id) => id is PanelID.PaoMaDengFace or PanelID.YouJianTanChuangFace;

    /// <summary>For a way that leads elsewhere: what it asks for opens anew where it is open already, and what lies above it goes.</summary>
    public void OpenAnew(Action open)
    {
        opensAnew = true;
        try
        {
            open();
        }
        finally
        {
            opensAnew = false;
        }
    }

    /// <summary>Asks for a screen. It may have to wait for another one that is just opening, or for its turn as a pop-up.</summary>
    public void Open(PanelVO uidata)
    {
        var isJump = opensAnew;
        opensAnew = false;      // what the screen itself asks for is no jump
        if (GetMediator(uidata.id) is { } known && (known.isOpen || known.isOpening) && !(isJump && ClearWayTo(known)))
        {
            if (known.isOpen) known.OnAskedAgain();
            return;
        }
        if (!topUIMgr.OpenPanel(uidata)) return;
        if (!opening) Open(uidata.id, IMediator.OpenType.open);
        else if (!waitOpenList.Contains(uidata.id)) waitOpenList.Add(uidata.id);
    }

    /// <summary>Closes an open screen and the pop-ups above it, so that it can open anew. Its place on the way back stays as it is.</summary>
    bool ClearWayTo(IMediator target)
    {
        var place = openList.IndexOf(target.uiData.id);
        if (place < 0 || !target.CanClosePanle) return false;
        for (var i = openList.Count - 1; i > place; i--)
            if (i < openList.Count && registedList[openList[i]].uiData is { uiType: PanelVO.UIType.TYPE_TIP } popUp) Close(popUp);
        var isFull = target.uiData.reID != PanelID.None;
        return Close(target.uiData.id, isFull ? IMediator.CloseType.none : IMediator.CloseType.close, isDestroy: false, noTween: true) && !target.isOpen;
    }

    /// <summary>Closes a screen for good, unless it refuses.</summary>
    public void Close(PanelVO uidata)
    {
        var mdt = registedList[uidata.id];
        if (mdt.CanClosePanle) Close(uidata.id, IMediator.CloseType.close, isDestroy: false, noTween: false);
        else mdt.SendCloseEvent();
    }

    /// <summary>Closes a screen without giving back what lay below it.</summary>
    public void Close(PanelID key) => Close(key, IMediator.CloseType.none, isDestroy: false, noTween: false);

    public void ForceDestroy(PanelID key)
    {
        Close(key, IMediator.CloseType.none, isDestroy: true, noTween: true);
        closeList.Remove(key);
        if (GetMediator(key) is { } mdt && mdt.go != null) DestroyObjects(mdt);
    }

    bool Open(PanelID key, IMediator.OpenType openType)
    {
        if (key == PanelID.CombatFace && ZAD.CameraShotMgr.isCameraShotRunning) return false;
        if (GetMediator(key) is not { } mdt || openList.Contains(key)) return false;
        var vo = mdt.uiData;
        if (mdt.go == null && !AssetMgr.Exists(vo.fullPath))
        {
            ZAD.SubAssetMgr.ShowDownassetDialog();
            EDebug.Log($"界面：{key} 资源不完整，需要下载扩展包");
            return false;
        }

        opening = mdt.isOpening = isCanOpenGuide = true;
        topUIMgr.OpenedPanel(vo);
        (mdt.openType, mdt.request) = (openType, ++requests);
        closeList.Remove(key);
        var layer = layerInfoList[vo.layerID];
        var depth = layer.depth;
        layer.depth += mdt.needPanelNum;
        layer.Open();
        var isShown = false;
        try
        {
            isShown = mdt.Open(depth);
        }
        catch (Exception error)
        {
            Fail(mdt, error);
        }
        opening = false;
        if (mdt is { isOpen: false, isOpening: false })      // it has failed, or thought better of it
        {
            isCanOpenGuide = false;
            UnlockTouches(vo);
            OpenWaiting();
            return false;
        }
        if (vo.show3D >= 0) Show3DCamera(vo.show3D == 1);
        topPanelID = key;      // before it is told: who hears of it may open the next one
        if (isShown) OPENED_NEW.Raise(vo);
        isCanOpenGuide = false;
        if (mdt.loadStatus == EUILoadStatus.loaded) TellTutorial(mdt, isLate: false);
        EDebug.Log($"打开界面Key:{key}");
        return true;
    }

    void OnOpenNew(PanelVO vo)
    {
        var mdt = registedList[vo.id];
        UnlockTouches(vo);
        ON_OPENED_NEW.Raise(vo);
        if (mdt.openType == IMediator.OpenType.none) return;
        if (mdt.openType == IMediator.OpenType.open && vo.reID != PanelID.None)
        {
            RemoveReListAtPanelID(vo.id);
            AddReList(mdt);
            RestoreHub(vo);
        }
        openList.Add(vo.id);
        OpenWaiting();
    }

    /// <summary>Opens who has waited longest and still can.</summary>
    void OpenWaiting()
    {
        while (waitOpenList.Count > 0)
        {
            var next = registedList[waitOpenList[0]];
            waitOpenList.RemoveAt(0);
            Open(next.uiData);
            if (next.isOpen || next.isOpening) return;
        }
    }

    /// <summary>Most screens do while they open. A tip comes under a resting finger, which a lock would lift.</summary>
    internal static bool LocksTouches(PanelVO vo) => vo.id is not (PanelID.LoadingWhirlFace or PanelID.PropTipsFace);

    internal static void UnlockTouches(PanelVO vo)
    {
        if (LocksTouches(vo)) ZAD.GlobalGOMgr.UnLock2DTouchEvent(OpenLock);
    }

    /// <summary>A screen has thrown while it opened: it goes, and the game goes on.</summary>
    internal void Fail(IMediator mdt, Exception error)
    {
        Log.Exception(error);
        var vo = mdt.uiData;
        mdt.isOpening = mdt.isPlayCloseTween = false;
        mdt.closeType = IMediator.CloseType.close;
        DestroyObjects(mdt);
        UnlockTouches(vo);
        HideBoxMask();
        if (vo.isLock) PassMaskOn(vo.animationType);
        LeaveLayer(mdt);
        if (topPanelID == vo.id) topPanelID = openList.Count == 0 ? PanelID.None : openList[^1];
        topUIMgr.ClosePanel(vo);
    }

    bool Close(PanelID key, IMediator.CloseType closeType, bool isDestroy, bool noTween)
    {
        if (GetMediator(key) is not { } mdt || !mdt.isOpen && !mdt.isOpening) return false;
        mdt.isDestroy = isDestroy;
        mdt.closeType = closeType;
        var request = mdt.request;
        if (mdt.loadStatus == EUILoadStatus.loaded) mdt.Close(noTween);
        else
        {
            closeList.Add(key);
            openList.Remove(key);
            topUIMgr.ClosePanel(mdt.uiData);      // it was never shown, and neither pop-ups nor taps must wait for it
            UnlockTouches(mdt.uiData);
        }
        if (mdt.request != request) return true;      // who heard of it has asked for the screen anew
        topPanelID = openList.Count == 0 ? PanelID.None
            : openList[^1] != key ? openList[^1]
            : openList.Count > 1 ? openList[^2]
            : PanelID.None;
        mdt.loadStatus = EUILoadStatus.close;
        mdt.isOpening = false;
        return true;
    }

    /// <summary>A close has played its animation, or needs none: the screen goes.</summary>
    public void PlayTweenLaster(PanelID id)
    {
        var mdt = registedList[id];
        mdt.isPlayCloseTween = false;
        if (mdt.uiData.destroy || mdt.isDestroy) DestroyObjects(mdt);
        else
        {
            if (mdt.go is { } objects) objects.Active = false;
            closeList.Add(id);
            EndShow(mdt);
        }
        if (!openList.Remove(id)) mdt.openType = IMediator.OpenType.none;      // closed before it was quite open: it has sent nobody aside
        CLOSE_PANEL.Raise(mdt.uiData);
        if (id != PanelID.LoadingWhirlFace) GuidedScreenClosed.Raise((int)id);
    }

    /// <summary>A screen has closed: mask, depth and back stack go to who is next.</summary>
    public void CloseType(PanelVO vo)
    {
        var mdt = registedList[vo.id];
        LeaveLayer(mdt);
        if (mdt.closeType == IMediator.CloseType.reopen) reList.Add(vo.id);
        else if (mdt.closeType == IMediator.CloseType.close)
        {
            if (vo.isLock) PassMaskOn(vo.animationType);
            DelNextSceneOpen(vo);
            if (vo.reID != PanelID.None && mdt.openType != IMediator.OpenType.none) RemoveReList(vo);
        }
        topUIMgr.ClosePanel(vo);
    }

    void LeaveLayer(IMediator closed)
    {
        var id = closed.uiData.layerID;
        var layer = layerInfoList[id];
        if (closed.closeType == IMediator.CloseType.close)
        {
            layer.depth -= closed.needPanelNum;
            layer.Close();
        }
        // A screen that comes back from the back stack takes a new depth each time: the city would rise over its title bar.
        if (!registedList.Values.Any(other => other.uiData.layerID == id && (other.isOpen || other.isOpening))) layer.Empty();
    }

    /// <summary>Whatever way a screen goes, what it began when it was shown ends here.</summary>
    static void EndShow(IMediator mdt)
    {
        if (!mdt.isOpen) return;
        mdt.isOpen = false;
        Guard(mdt.Closed);
    }

    static void DestroyObjects(IMediator mdt)
    {
        mdt.go.Alive()?.DestroyNow();
        EndShow(mdt);
        Guard(mdt.OnDestroy);
        mdt.ClearView();
    }

    /// <summary>A screen that throws while it leaves must leave all the same.</summary>
    static void Guard(Action leave)
    {
        try
        {
            leave();
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }
}
