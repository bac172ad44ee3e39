namespace Bannerhall.Game;

/// <summary>A fighting hero's button: how he is, and a tap casts his rage skill.</summary>
[Template("UI/CombatUI/CombatSkillItem")]
public sealed partial class CombatSkillItem : PanelBase
{
    public static readonly GameEvent<int, int> Tapped = new(EventNameMgr.SKILL_CLICK);

    const float BarPace = 2.5f, StatePeriod = 0.1f, ReadyAfter = 0.2f, SlideSeconds = 1;

    [At] public SceneObject buffState_go;
    [At("nuqiranshao_go/dazhaojiuxu/dazhao")] public SceneObject kaishifang_ps;
    [At] public SceneObject NoUseSkill_go, BreakSkill_go;

    HeroStateIcons? states;
    BoxCollider? _boxCollider;
    TweenScale? _tweenScale;
    float efftime, upBuffTimer;
    bool effFrist = true, showBreak, showJin;

    /// <summary>The tutorial finds the button by it.</summary>
    public uint HeroId;

    public Hero? hero;

    /// <summary>Who takes the button over, while it slides away for him.</summary>
    public Hero? successor;

    public int index;
    public Skill? skill;
    public skillCfg? skillmpJson;
    public bool islife = true;

    public int curBuffState => states?.Current ?? 0;

    /// <summary>Where it stands when it doesn't slide.</summary>
    public Vector3 Home { get; private set; }

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        Home = mTransform!.LocalPosition;
        states = new HeroStateIcons(buffState_go);
        Listener.Of(viewGO).Click.Add(OnSkillClick);
        Listener.Of(viewGO).Taps = Taps.Each;
        _boxCollider = viewGO.Get<BoxCollider>();
        _tweenScale = viewGO.Get<TweenScale>();
        ResetState();
    }

    public void Refresh(Hero shown, int place, int rootDepth)
    {
        (hero, successor, index, HeroId, islife) = (shown, null, place, (uint)shown.id, true);
        (mask.Depth, topui.Depth) = (rootDepth + 1, rootDepth + 2);
        foreach (var mark in (SceneObject[])[buffState_go, NoUseSkill_go, BreakSkill_go]) mark.GetOrAdd<Panel>().Depth = rootDepth + 3;
        if (shown.unitType == UnitType.Captain) captain_sp.Object.Active = true;
        icon_sp.SpriteName = iconbg_sp.SpriteName = shown.largeIcon;
        skill_sp.FillAmount = 0;
        skill = shown.GetActiveSkill();
        skillmpJson = skill?.mpJson;
        Roster.SetGrade(SpriteGrade, shown.IntelligenceTip);
        UnitMarks.ShowHeroStars(stars.GetAllBelow<Sprite>(includeInactive: true), shown.starLevel);
    }

    public void ResetState()
    {
        kaishifang_ps.Active = BreakSkill_go.Active = NoUseSkill_go.Active = captain_sp.Object.Active = nuqiranshao_go.Active = false;
        showBreak = showJin = false;
        states!.HideAll();
        icon_sp.FillAmount = 1;
    }

    public void OnSkillClick(SceneObject tapped) =>
        Tapped.Raise((int)HeroId, index);

    /// <param name="canBreak">An enemy casts something that could be broken off.</param>
    public void UpdateEveryFrame(float delta, bool canBreak)
    {
        if (!islife || hero.Alive() is not { } unit) return;
        UpdateBuffState(unit, delta);
        var rage = unit.rage / unit.maxRage;
        skill_sp.FillAmount += (rage - skill_sp.FillAmount) * delta * BarPace;
        hp_sp.FillAmount += (unit.hp / unit.maxHp - hp_sp.FillAmount) * delta * BarPace;
        Switch(ref showJin, unit.disUseActionSkill, NoUseSkill_go);
        if (rage < 1) HideReady();
        else if (effFrist) ShowReady(delta);
        Switch(ref showBreak, canBreak && skillmpJson is { break_or_not: 1, type: 0 } && rage >= 1, BreakSkill_go);
    }

    static void Switch(ref bool isShown, bool isOn, SceneObject mark)
    {
        if (isShown == isOn) return;
        mark.Active = isShown = isOn;
    }

    void UpdateBuffState(Hero unit, float delta)
    {
        upBuffTimer -= delta;
        if (upBuffTimer >= 0) return;
        upBuffTimer = StatePeriod;
        states!.Show(unit.buffCtrl.GetBuffIconState());
    }

    void HideReady()
    {
        (effFrist, efftime) = (true, 0);
        if (!nuqiranshao_go.Active) return;
        nuqiranshao_go.Active = kaishifang_ps.Active = false;
        if (_tweenScale.Alive() is { } pulse) pulse.Enabled = false;
    }

    void ShowReady(float delta)
    {
        efftime += delta;
        nuqiranshao_go.Active = kaishifang_ps.Active = true;
        if (efftime <= ReadyAfter) return;
        (effFrist, efftime) = (false, 0);
        if (_boxCollider.Alive() is { } touch) touch.Enabled = true;
    }

    /// <summary>The hero has fallen.</summary>
    public void ShowDead()
    {
        hp_sp.FillAmount = skill_sp.FillAmount = icon_sp.FillAmount = 0;
        kaishifang_ps.Active = nuqiranshao_go.Active = false;
        islife = false;
    }

    public void MoveDownAni(Vector3 from, Vector3 to) => Slide(mTransform!, from, to, SlideSeconds);
    public void MoveUpAni(Vector3 from, Vector3 to) => Slide(mTransform!, from, to, SlideSeconds);

    public static void Slide(Transform widget, Vector3 from, Vector3 to, float seconds)
    {
        var tween = widget.Object.GetOrAdd<TweenPosition>();
        (tween.From, tween.To, tween.Duration, tween.Style) = (from, to, seconds, TweenStyle.Once);
        tween.Restart();
    }

    /// <summary>The button of a hero whom nobody replaces stays, dark and dead.</summary>
    public override void OnDestroy()
    {
        if (mTransform == null) return;
        states!.HideAll();
        if (_tweenScale.Alive() is { } pulse) pulse.Enabled = false;
        nuqiranshao_go.Active = BreakSkill_go.Active = NoUseSkill_go.Active = false;
        if (mTransform.Alive() is { } root) Listener.Of(root.Object).Click.Remove(OnSkillClick);
        (hero, skill, skillmpJson, states, _boxCollider, _tweenScale) = (null, null, null, null, null, null);
        base.OnDestroy();
    }
}

/// <summary>A hero who waits for a place in the fight.</summary>
[Template("UI/CombatUI/CombatSubHeroItem")]
public sealed partial class CombatSubHeroItem : PanelBase
{
    const float SlideSeconds = 0.5f;
    static readonly Vector3 away = new(0, -500, 0);

    public void Refresh(CSHeroUnit hero, int rootDepth)
    {
        (mask.Depth, topui.Depth) = (rootDepth + 1, rootDepth + 2);
        Roster.SetGrade(SpriteGrade, hero.config.quatilyforshow);
        icon_sp.SpriteName = hero.config.largeIcon;
    }

    public void MoveDownAni()
    {
        if (mTransform.Alive() is { } root) CombatSkillItem.Slide(root, root.LocalPosition, root.LocalPosition + away, SlideSeconds);
    }
}
