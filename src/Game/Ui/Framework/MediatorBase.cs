namespace Bannerhall.Game;

/// <summary>
/// Base of every screen. A screen says which definition it has (<see cref="IMediator.uiData"/>), what it sets up for
/// each new instance of its template (OnInit), what it does whenever it is shown and hidden (OnOpen, OnClose), and what
/// it lets go of beside its objects when those are destroyed (OnDestroy).
/// </summary>
/// <typeparam name="T">The holder of the screen's widgets.</typeparam>
public abstract partial class MediatorBase<T> : IMediator where T : PanelBase, new()
{
    const int FilesMissing = 30007;

    public T view = new();
    SceneObject? root;

    public override SceneObject? go
    {
        get => root.Alive();
        set
        {
            root = value;
            if (value != null) view.OnAwake(value);
        }
    }

    public override Transform? Tr { get => view.mTransform.Alive(); set => base.Tr = value; }

    public override void OnDestroy() { }
    public override void OnClose() { }

    public override void ClearView()
    {
        EndWhileOpen();
        view.OnDestroy();
        go = null;
        loadStatus = EUILoadStatus.start;
    }

    public override bool Open(int depth)
    {
        view.depth = depth;
        if (UIMgr.LocksTouches(uiData)) ZAD.GlobalGOMgr.Lock2DTouchEvent(UIMgr.OpenLock);
        if (go == null)
        {
            Load(uiData.fullPath);
            return isOpen;
        }
        go.Active = true;
        view.SetDepth(depth);
        isOpen = true;
        loadStatus = EUILoadStatus.loaded;
        isOpening = false;
        if (uiData.isLock) PlaceMask(uiData.alphaBG / 256f);
        OpenWhole();
        PlayOpenTween();
        return isOpen;
    }

    public override void Load(string assetName)
    {
        loadStatus = EUILoadStatus.loading;
        var isLate = false;
        AssetMgr.LoadAllAsync([assetName, .. rowTemplates], () => AssetMgr.LoadAssetAsync(assetName, operation =>
        {
            operation.isAsync |= isLate;
            OnLoaded(assetName, operation);
        }));
        isLate = true;
    }

    public override void OnLoad(SceneObject goAsset)
    {
        go = goAsset.Instantiate(ZAD.GlobalGOMgr.uiparent);
        go.Active = true;
        go.Transform.LocalPosition = Vector3.Zero;
        go.Transform.LocalScale = Vector3.One;
        view.SetDepth(view.depth);
        if (uiData.isLock) PlaceMask(0.88f);
        PlayOpenTween();
    }

    public override void Close(bool noTween)
    {
        if (uiData.isTween && !noTween && go is { ActiveInHierarchy: true }) CloseTween();      // hidden it would wait until it is shown again
        else UIMgr.CLOSE_TWEEN_END.Raise(uiData.id);
    }

    public override void OnFullMaskClose(SceneObject mask)
    {
        if (ZORUR.UIMgr.HasMaskJustCome) return;
        if (CanClosePanle) Listener.Of(mask).Click.Remove(OnFullMaskClose);
        ZORUR.UIMgr.Close(uiData);
        ZAD.SoundMgr.PlaySound(UIMgr.BackSound);
    }

    void OnLoaded(string assetName, AssetOperation operation)
    {
        if (operation.GetAsset() is not SceneObject asset)
        {
            var problem = "界面加载错误:" + assetName;
            EDebug.LogError(problem);
            MyTestLog.TestLog(problem);
            Say(FilesMissing);
            UIMgr.UnlockTouches(uiData);
            ZORUR.UIMgr.Close(uiData);
            return;
        }
        MyTestLog.TestLog($"loadStatus = {loadStatus}");
        if (loadStatus != EUILoadStatus.loading)      // closed while it loaded
        {
            UIMgr.UnlockTouches(uiData);
            return;
        }
        try
        {
            Show(asset);
        }
        catch (Exception error)
        {
            ZORUR.UIMgr.Fail(this, error);
        }
        if (!isOpen)      // it has failed, or thought better of it
        {
            UIMgr.UnlockTouches(uiData);
            return;
        }
        if (operation.isAsync) UIMgr.OPENED_NEW.Raise(uiData);
        ZORUR.UIMgr.TellTutorial(this, isLate: true);
    }

    void Show(SceneObject asset)
    {
        OnLoad(asset);
        loadStatus = EUILoadStatus.loaded;
        isOpening = false;
        ZORUR.UIMgr.AddFullFill(this, uiData.uiType);
        MyTestLog.TestLog("MediatorBase => OnInit");
        OnInit();
        isOpen = true;
        OpenWhole();
        PlayOpenTween();
    }
}
