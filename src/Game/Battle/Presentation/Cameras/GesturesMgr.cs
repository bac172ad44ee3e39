namespace Bannerhall.Game;

/// <summary>Turns the player's fingers on the battle ground into orders: attack this one, go there, look closer.</summary>
public sealed class GesturesMgr : Component
{
    const float zoomSpeed = 5, SmoothSpeed = 4, NarrowestView = 0.1f;
    const float Above = 100, OverGround = 0.1f;
    const string Marker = "dianji";

    static readonly PerGame<GesturesMgr?> current = new();
    static readonly uint ground = Layers.Mask("Ground", "T4MObj");

    /// <summary>The ground point whose path is being searched; empty when none is.</summary>
    readonly List<Vector3> captainPositions = [];

    Gestures? gestures;
    ParticleSystem? clickEff;
    float minZoomAmount, maxZoomAmount = 50, idealZoomAmount, zoomAmount;
    bool isAllowPinch = true, isDoubleClick, isPinch;

    public static GesturesMgr? instance => current.Value.Alive();

    /// <summary>The main camera's view when the battle began, in degrees.</summary>
    public float DefaultFov { get; set; }

    protected override void OnCreated()
    {
        current.Value = this;
        UnitTemplates.Load("Effect/" + Marker, PrepareMarker);
        gestures = Object.GetOrAdd<Gestures>();
        gestures.Tapped += OnTapGesture;
        gestures.DoubleTapped += OnDoubleTap;
        gestures.Pinched += OnPinch;
        Enabled = false;
        ZEventCenter.AddEventListener(SceneMgr.SCENE_LOAD_OK, Begin);
    }

    void PrepareMarker(SceneObject? template)
    {
        if (template == null || IsDestroyed) return;
        var marker = template.Instantiate();
        marker.Transform.ChangeParent(ZAD.EffectMgr.effectParent, true);
        clickEff = marker.FindDeep(Marker)?.Get<ParticleSystem>();
        clickEff?.Stop();
        clickEff?.Clear();
    }

    void Begin()
    {
        ZEventCenter.RemoveEventListener(SceneMgr.SCENE_LOAD_OK, Begin);
        Enabled = true;
    }

    protected override void OnStart()
    {
        isDoubleClick = isPinch = false;
        DefaultFov = CameraFov;
    }

    protected override void OnDestroyed()
    {
        ZEventCenter.RemoveEventListener(SceneMgr.SCENE_LOAD_OK, Begin);
        Gestures.Filter = null;
        if (ReferenceEquals(current.Value, this)) current.Value = null;
    }

    void OnTapGesture(Vector2 at)
    {
        if (!ZAD.GlobalGOMgr.IsClick3D || IsOverWidget(at) || !Enabled) return;
        if (GameMgr.instance is not { isBattleEnd: false, IsOnTap: true } || HeroMgr.instance.isUsingActiveSkill || ZAD.TeamSkillMgr.isUseingSkill) return;
        OnTap(new Vector3(at, 0));
    }

    static bool IsOverWidget(Vector2 at) => UiCamera.Current.Alive()?.ObjectAt(at) != null;

    /// <summary>A tap at a point of the screen: on an enemy, or on the ground.</summary>
    public void OnTap(Vector3 screenPoint)
    {
        if (Camera.Main is not { } camera) return;
        var ray = camera.ScreenRay(new Vector2(screenPoint.X, screenPoint.Y));
        if (Physics.Raycast(ray, out var hit, Layers.Bit("Player")))
        {
            if (hit.Object.Get<Monster>() is { unitCamp: UnitCamp.HOSTIL, isNotSelected: false } enemy) HeroMgr.instance.FocusAttack(enemy);
            return;
        }
        if (captainPositions.Count > 0 || !Physics.Raycast(ray, out hit, ground) || HeroMgr.instance.GetCaptain() is not { } captain) return;
        captainPositions.Add(hit.Point);
        captain.RequestAstarPath(hit.Point, OnPathComplete);
    }

    void OnPathComplete(List<Vector3> path)
    {
        if (captainPositions.Count == 0 || IsDestroyed) return;
        var tapped = captainPositions[0];
        captainPositions.Clear();
        if (HeroMgr.instance.GetCaptain() is { } captain)
        {
            captain.RemovePathCallback(OnPathComplete);
            if (captain.pTarget.Alive() is { } goal) goal.Transform.Position = tapped;
            var destination = path.Count > 0 ? path[^1] with { Y = tapped.Y } : captain.position;
            Go(captain, destination);
            ShowMarker(destination);
        }
        isDoubleClick = isPinch = false;
    }

    void Go(Hero captain, Vector3 destination)
    {
        var battle = GameMgr.instance!;
        if (battle.isBattleStart && battle.navAIType is not (ENavigateAIType.FULL_FREE or ENavigateAIType.HALF_FREE))
        {
            foreach (var hero in HeroMgr.instance.GetAllHeros()) hero.fightCtrl?.BreakSkill(false);
            captain.SingleMove(destination, isDoubleClick);
            return;
        }
        if (battle.isBattleStart && captain.canAttack) HeroMgr.instance.LeaveBattle();
        HeroMgr.instance.UpdateTargetPos(destination, isDoubleClick, EBehaviorID.Move);
    }

    void ShowMarker(Vector3 at)
    {
        if (clickEff.Alive() is not { } marker) return;
        var place = marker.Transform;
        place.Position = at;
        if (Physics.Raycast(new Ray(at + new Vector3(0, Above, 0), -Vector3.UnitY), out var hit, ground, Above * 2))
        {
            place.Rotation = Quaternion.Normalize(EffectAdjust.Turn(place.Up, hit.Normal) * place.Rotation);
            place.Position = hit.Point + hit.Normal * OverGround;
        }
        marker.Stop();
        marker.Clear();
        marker.Play();
    }

    void OnDoubleTap(Vector2 at) => isDoubleClick = true;

    void OnPinch(float pixels)
    {
        if (Gestures.TouchCount < 2 || GameMgr.instance is not { isCameraScale: false } || !isAllowPinch || IsViewTaken) return;
        if (!isPinch) zoomAmount = idealZoomAmount = SeenZoom;
        IdealZoomAmount += zoomSpeed * pixels / Gestures.PixelsPerCentimetre;
        isPinch = true;
    }

    /// <summary>A close-up, a scripted shot or a story sets the view.</summary>
    static bool IsViewTaken => ZAD.CameraShotMgr.isCameraShotRunning || CameraHelper.instance is { inScaler: true } or { IsViewHeld: true };

    float SeenZoom => Bounded(DefaultFov - CameraFov);

    protected override void Update()
    {
        var wished = IsAboutAll ? minZoomAmount : idealZoomAmount;
        if (!isPinch && zoomAmount == wished) return;
        if (IsViewTaken) zoomAmount = SeenZoom;      // it glides back from there
        else ZoomAmount = Maths.Lerp(zoomAmount, wished, Object.Game.Clock.Delta * SmoothSpeed);
    }

    /// <summary>The whole squad strikes, or has won: who came closer would see half of it.</summary>
    static bool IsAboutAll => ZAD.TeamSkillMgr.isUseingSkill || GameMgr.instance is { isBattleEnd: true };

    public void SetPinch(bool isAllow) => isAllowPinch = isAllow;
    public void SetZoomAmount(float min, float max) => (minZoomAmount, maxZoomAmount) = (min, max);

    public float IdealZoomAmount { get => idealZoomAmount; set => idealZoomAmount = Bounded(value); }

    /// <summary>Degrees by which the view is narrower than usual.</summary>
    public float ZoomAmount
    {
        get => zoomAmount;
        set
        {
            zoomAmount = Bounded(value);
            CameraFov = MathF.Max(DefaultFov - zoomAmount, NarrowestView);
        }
    }

    float Bounded(float zoom) => MathF.Max(minZoomAmount, MathF.Min(zoom, maxZoomAmount));

    public float ZoomPercent => (zoomAmount - minZoomAmount) / (maxZoomAmount - minZoomAmount);

    public float CameraFov
    {
        get => Camera.Main?.FieldOfView ?? 0;
        set
        {
            if (Camera.Main is { } camera) camera.FieldOfView = value;
        }
    }

    public SceneObject? GetSelectedGameObject(uint layers) => HitByPointer(layers, out var hit) ? hit.Object : null;
    public Vector3 GetHitPosOfScreenPoint() => HitByPointer(ground, out var hit) ? hit.Point : Vector3.Zero;

    bool HitByPointer(uint layers, out RaycastHit hit)
    {
        hit = default;
        return Camera.Main is { } camera && Physics.Raycast(camera.ScreenRay(Object.Game.Input.Pointer), out hit, layers);
    }
}
