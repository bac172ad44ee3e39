namespace Bannerhall.Game;

/// <summary>The bar that fills while a skill is being cast; some casts can be broken off, and it says so.</summary>
public sealed class ProgressBar : Component
{
    public static readonly GameEvent<int> PD_PROGRESS_SHOW = new(nameof(PD_PROGRESS_SHOW));
    public static readonly GameEvent<int> PD_PROGRESS_HIDE = new(nameof(PD_PROGRESS_HIDE));

    static readonly Vector3 offset = new(0, 0.2f, 0);

    Sprite? pb_sp;
    bool showBreak;

    public Transform? targetTf;
    public SceneObject? breakGO;
    public bool hide { get; private set; }

    /// <summary>The bar's name in the events that tell of it.</summary>
    public int instanceID => Object.Id;

    protected override void OnCreated() => pb_sp = Object.Find("PBFG")?.Get<Sprite>();

    public void Init(bool isbreak)
    {
        if (ZAD.CameraShotMgr.isCameraShotRunning) return;
        Object.Active = true;
        if (breakGO.Alive() is { } hint) hint.Active = isbreak;
        hide = false;
        showBreak = isbreak;
        if (isbreak) PD_PROGRESS_SHOW.Raise(instanceID);
        SetPb(0);
        FollowUnit();
    }

    public void SetPb(float ratio)
    {
        if (pb_sp.Alive() is { } fill) fill.FillAmount = ratio;
    }

    public void Hide()
    {
        hide = true;
        Object.Active = false;
        if (breakGO.Alive() is { } hint) hint.Active = false;
        TellHidden();
    }

    public void Clear()
    {
        if (IsDestroyed) return;
        TellHidden();
        Object.Destroy();
    }

    void TellHidden()
    {
        if (showBreak) PD_PROGRESS_HIDE.Raise(instanceID);
        showBreak = false;
    }

    protected override void Update() => FollowUnit();

    void FollowUnit()
    {
        if (targetTf.Alive() is { } head) Transform.Position = UI3DWidgetMgr.WorldToNgui(head.Position + offset);
    }
}

public sealed class ProgressMgr : Singleton<ProgressMgr>
{
    const string Folder = "Misc/abmisc_3dui/Progressbar/";
    const int LastChapterWithHints = 2;

    SceneObject? parentGO;

    public void Init() => parentGO = RunningGame.Current.Objects.Find("UI Root/UIBY3D/Progress");

    /// <summary>The unit's new bar; null where there are no bars.</summary>
    public ProgressBar? AddProgressBar(CombatEntity unit, bool breakskill)
    {
        if (parentGO.Alive() is not { } root || UnitTemplates.FindAny(Folder + "Progressbar") is not { } template) return null;
        var bar = template.Instantiate(root).GetOrAdd<ProgressBar>();
        bar.targetTf = unit.Object.Find("headpoint")?.Transform;
        if (GameMgr.instance?.checkPoint?.cfg is { chapter_id: <= LastChapterWithHints } && UnitTemplates.FindAny(Folder + "breakskill") is { } hint)
            bar.breakGO = hint.Instantiate(bar.Object);
        bar.Init(breakskill);
        return bar;
    }
}
