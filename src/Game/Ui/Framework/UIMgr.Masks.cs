namespace Bannerhall.Game;

// The mask behind a screen, the fills beside it, and the one that swallows taps while it comes and goes.
partial class UIMgr
{
    const int BesideDepth = -120;
    const double Settles = 0.5;      // seconds

    /// <summary>Who was given the mask, the newest first.</summary>
    readonly List<PanelID> fullMaskList = [];
    SceneObject? fullGO, fullGO_1, BoxGo;
    double maskCame = double.NegativeInfinity;

    /// <summary>Whoever taps beside a screen now has not seen it yet: the tap was meant for what stood there before.</summary>
    internal bool HasMaskJustCome => RunningGame.Current.Clock.RealTime - maskCame < Settles;

    /// <summary>One mask of each kind moves from screen to screen.</summary>
    public SceneObject AddFullMask(IMediator mdt, int animationType)
    {
        var mask = animationType == 2 ? Shared(ref fullGO_1, "FullMask_1", "fullmask_1(Clone)") : Shared(ref fullGO, "FullMask", "fullmask(Clone)");
        if (HolderOf(mask) is { } above && above.request > mdt.request)      // it was faster than what lies below it
        {
            fullMaskList.Insert(fullMaskList.IndexOf(above.uiData.id) + 1, mdt.uiData.id);
            return mask;
        }
        fullMaskList.Insert(0, mdt.uiData.id);
        maskCame = RunningGame.Current.Clock.RealTime;
        var widget = mask.Get<Widget>()!;
        widget.Alpha = animationType == 1 ? 0.2f : mdt.uiData.alphaBG / 255f;
        Place(mask, mdt.go!, new Vector3(2));
        widget.Enabled = false;
        widget.Enabled = true;
        Listener.Of(mask).Click.Set(mdt.uiData.isclickclose ? mdt.OnFullMaskClose : null);
        return mask;
    }

    /// <summary>Covers what lies beside a full screen where the window is wider than the screen was drawn for.</summary>
    public void AddFullFill(IMediator mdt, PanelVO.UIType uiType)
    {
        if (uiType != PanelVO.UIType.TYPE_FULL || AssetMgr.LoadResource<SceneObject>("FullMask") is not { } template) return;
        Fill("leftmask", -2, -960, 4);
        Fill("rightmask", 960, 2, 3);

        void Fill(string name, int left, int right, int type)
        {
            var fill = template.Instantiate();
            fill.Name = name;
            if (fill.Get<FullMask>() is { } fitting) fitting.Enabled = false;      // it would cover the middle, too
            Place(fill, mdt.go!, Vector3.One);
            var widget = fill.Get<Widget>()!;
            (widget.Alpha, widget.Depth, widget.ResizesCollider) = (1, BesideDepth, true);
            JSUtil.SetAnchor(widget, 540, -540, left, right, mdt.go, type);
        }
    }

    /// <summary>How dark it is behind the other open screens: a mask that moves on must not light up what lies behind them all.</summary>
    internal float DarknessBehindOthers(IMediator mdt, int animationType) =>
        (animationType == 2 ? fullGO_1 : fullGO).Alive() is { } mask && HolderOf(mask) is { } holder && holder != mdt ? mask.Get<Widget>()!.Alpha : 0;

    IMediator? HolderOf(SceneObject mask)
    {
        foreach (var id in fullMaskList)
            if (registedList[id] is { isOpen: true, go: { } screen } holder && LiesIn(screen, mask)) return holder;
        return null;
    }

    public void AddBoxMask(IMediator mdt)
    {
        var box = Shared(ref BoxGo, "Boxmask", "boxmask(Clone)");
        Place(box, mdt.go!, Vector3.One);
        box.Get<Panel>()!.Depth = layerInfoList[mdt.uiData.layerID].depth + 1000;
    }

    public void HideBoxMask() => Hide(BoxGo);
    public void HideFullMask() => Hide(fullGO);

    /// <summary>Gives the mask back to the nearest screen that had it and is still open.</summary>
    void PassMaskOn(int animationType)
    {
        while (fullMaskList.Count > 0)
        {
            var mdt = GetMediator(fullMaskList[0]);
            // the one above had the other mask
            if (mdt is { isOpen: true, go: { } screen } && (LiesIn(screen, fullGO) || LiesIn(screen, fullGO_1))) return;
            fullMaskList.RemoveAt(0);
            if (mdt is not { isOpen: true } || mdt.go == null) continue;
            AddFullMask(mdt, animationType).Get<Widget>()!.Alpha = mdt.shade;      // it doesn't fade in again
            return;
        }
    }

    static bool LiesIn(SceneObject screen, SceneObject? mask) => mask != null && mask.Active && mask.Transform.Parent == screen.Transform;

    static SceneObject Shared(ref SceneObject? mask, string resource, string name)
    {
        if (mask == null)
        {
            var template = AssetMgr.LoadResource<SceneObject>(resource)
                ?? throw new InvalidOperationException($"The built-in resource \"{resource}\" is missing.");
            mask = template.Instantiate();
            mask.Name = name;
        }
        mask.Active = true;
        return mask;
    }

    static void Place(SceneObject mask, SceneObject screen, Vector3 scale)
    {
        mask.Transform.SetParent(screen.Transform);
        mask.SetLayerBelow(screen.Layer);
        mask.Transform.LocalPosition = Vector3.Zero;
        mask.Transform.LocalScale = scale;
    }

    static void Hide(SceneObject? mask)
    {
        if (mask != null) mask.Active = false;
    }
}
