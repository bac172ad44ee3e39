namespace Bannerhall.Game;

/// <summary>
/// What every screen and scene shares: the interface's root and camera, the layer for 3D things in it, the black fade,
/// and the locks on what the player can touch. A lock has a name; input is back when the last name is released.
/// </summary>
public sealed class GlobalGOMgr
{
    public static readonly GameEvent ScreenResized = new(EventNameMgr.SCREEN_SIZE_CHANGED);

    public static char[] separator => [','];

    readonly HashSet<string> key2dDic = new(StringComparer.Ordinal);
    readonly HashSet<string> key3dDic = new(StringComparer.Ordinal);

    public UiRoot? uiroot;

    /// <summary>Screens stand below it.</summary>
    public SceneObject? uiparent;
    public Camera? uiCamera;
    public Camera? uiBy3dCamera;
    public SceneObject? uiby3d, maskGO, herosGO, PlayerCamera;
    public Camera? SceneCamera;
    Widget? over_effect;
    TweenAlpha? over_tweenAlpha;

    public bool IsClick2D => key2dDic.Count == 0;
    public bool IsClick3D => key3dDic.Count == 0;

    public void Init()
    {
        uiroot = UiRoot.Current.Alive() ?? UiRoot.Build();
        uiparent = uiroot.Camera.Object;
        uiCamera = uiroot.Camera.Lens;
        uiroot.Camera.PlaySound = static id => ZAD.SoundMgr.PlaySound(id);
        uiroot.Camera.Escaped = static () => ZORUR.UIMgr.GoBack();
        uiroot.Resized += static () => ScreenResized.Raise();
        InitOverEffectData();
    }

    public void InitOverEffectData()
    {
        var fade = uiparent!.Find("Panel_over_effect/Texture_black_mask");
        if (fade == null && AssetMgr.LoadResource<SceneObject>("Panel_over_effect") is { } template)
        {
            var panel = template.Instantiate(uiparent);
            panel.Name = "Panel_over_effect";
            if (panel.Get<Panel>() is { } above) (above.Depth, above.SortingOrder) = (12000, 3);      // floating texts too
            fade = panel.Find("Texture_black_mask");
        }
        over_effect = fade?.Get<Widget>();
        over_tweenAlpha = fade?.Get<TweenAlpha>();
        if (over_effect != null) over_effect.Alpha = 0;
    }

    /// <summary>Finds, or makes, what a newly loaded scene shares with its screens.</summary>
    /// <param name="bigType">The stage's big type; below 0 for the scenes outside battle.</param>
    public void SceneLoadCompleteInit(int bigType)
    {
        var objects = RunningGame.Current.Objects;
        if (bigType < 0)
        {
            herosGO = objects.Find("Heros");
            PlayerCamera = objects.Find("PlayerCamera");
            SceneCamera = Camera.All.LastOrDefault(static c => c.Name == "SceneCamera");
            if (SceneCamera != null) SceneCamera.Object.GetOrAdd<UISceneCamera>();
            ScreenResized.Raise();
            return;
        }
        if (AssetMgr.LoadResource<SceneObject>("UIBY3D") is not { } template) return;
        uiby3d = template.Instantiate(uiroot!.Object);
        uiby3d.Name = "UIBY3D";
        uiBy3dCamera = uiby3d.GetBelow<Camera>(includeInactive: true);
        if (uiBy3dCamera != null) uiBy3dCamera.Enabled = false;
        uiCamera!.CullingMask |= Layers.Bit("UIBY3D");
        maskGO = uiby3d.Find("3dmask");
        if (maskGO != null) maskGO.Active = false;
    }

    /// <summary>Forgets the scene that is about to go.</summary>
    public void Reset()
    {
        uiby3d.Alive()?.DestroyNow();
        uiby3d = maskGO = herosGO = null;
        if (over_effect != null && over_tweenAlpha is not { Enabled: true }) over_effect.Alpha = 0;      // a black that lifts goes on
    }

    public void PlayOverEffect() => over_tweenAlpha.Alive()?.Restart();

    public void Lock2DTouchEvent(string key)
    {
        key2dDic.Add(key);
        Reduction2DTouchEvent();
    }

    public void UnLock2DTouchEvent(object key)
    {
        key2dDic.Remove((string)key);
        Reduction2DTouchEvent();
    }

    /// <summary>Gives input back whoever holds it, until the next lock or release.</summary>
    public void ForeUnLock2DTouchEvent() => ClickControl(true);

    /// <summary>Lets the held locks count again.</summary>
    public void Reduction2DTouchEvent() => ClickControl(IsClick2D);

    public void Lock3DTouchEvent(string key) => key3dDic.Add(key);
    public void UnLock3DTouchEvent(object key) => key3dDic.Remove((string)key);

    public void ClearLock()
    {
        key2dDic.Clear();
        key3dDic.Clear();
        ClickControl(true);
    }

    /// <summary>The names that hold input now, for developers.</summary>
    public IEnumerable<string> HeldLocks => key2dDic.Concat(key3dDic);

    public void ClickControl(bool isClick)
    {
        if (uiroot == null) return;
        var camera = uiroot.Camera;
        camera.UseMouse = camera.UseTouch = camera.UseKeyboard = camera.UseController = isClick || IsClick2D;
    }
}

/// <summary>Stretches its widget over the whole interface, a little past every side.</summary>
public sealed class FullMask : Component
{
    protected override void OnStart()
    {
        Transform.LocalScale = Vector3.One;
        Transform.LocalPosition = Vector3.Zero;
        if (Get<Widget>() is not { } widget || UiRoot.Current.Alive() is not { } root) return;
        widget.ResizesCollider = true;      // it is to be felt wherever it is seen
        JSUtil.SetAnchor(widget, 2, -2, -2, 2, root.Object, 0);
        widget.Enabled = false;
        widget.Enabled = true;
        Enabled = false;
    }
}

/// <summary>Moves a scene's camera nearer on screens wider than it was set up for, by a share of its distance.</summary>
public sealed class UISceneCamera : Component
{
    const float Wide = 16 / 9f;
    const float Nearer = 8 / 94f / 0.38755557f;      // of the distance, for an aspect larger by 1

    float defaultZ;

    protected override void OnCreated()
    {
        defaultZ = Transform.LocalPosition.Z;
        RefreshCamera();
    }

    protected override void OnEnable() => Object.Game.ScreenResized += RefreshCamera;
    protected override void OnDisable() => Object.Game.ScreenResized -= RefreshCamera;

    public void RefreshCamera()
    {
        var aspect = (float)Object.Game.ScreenWidth / Object.Game.ScreenHeight;
        Transform.LocalPosition = Transform.LocalPosition with { Z = defaultZ * (1 - MathF.Max(0, aspect - Wide) * Nearer) };
    }
}
