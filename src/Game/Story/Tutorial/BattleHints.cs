namespace Bannerhall.Game;

[Template("UI/Story/Guide3dFihgtFace")]
public partial class Guide3dFightUIPanel : PanelBase;

/// <summary>Points at an enemy or at a place on the battlefield. A press there is also the player's order to his heroes.</summary>
[Screen(PanelID.Guide3dFihgtFace, Field = "guide3dFightMdt")]
public sealed partial class Guide3dFightFaceMdt : MediatorBase<Guide3dFightUIPanel>, IZUpdate
{
    /// <summary>Whether an arrow points from one place to another, and which they are.</summary>
    public static readonly GameEvent<bool, SceneObject?, SceneObject?> RallyShown = new(EventNameMgr.ROTEPOINT_GUIDE);

    const string path = "Misc/abmisc_3dui/hpbar/{0}";
    const float OrderAfter = 0.05f, Automatic = 0.1f;
    const float HighestX = 890, HighestY = 470;

    static readonly Vector3 unitSize = new(300, 500, 0), spotSize = new(140, 140, 0);

    CombatEntity? targer;
    Vector3 targe_pos;
    string show_name = "";
    SceneObject? obj_show;
    GuideTip guide_tip = null!;
    GuideTipBoxItem tip_box = null!;
    bool isHaveGo;
    uint delayId;

    static GuideVO? Step => ZORUR.GuideMgr.guideVO;
    bool IsUnit => targer is not null;

    public void SetData(CombatEntity unit, string marker) => (targer, show_name, isHaveGo) = (unit, marker, false);
    public void SetData(Vector3 spot, string marker, bool isHaveGo) => (targer, targe_pos, show_name, this.isHaveGo) = (null, spot, marker, isHaveGo);

    public override void OnInit()
    {
        view.Obj_click_go.OnTap(() => OnFightClick(isLost: false));
        guide_tip = GuideTip.Make(go!);
        tip_box = GuideTipBoxItem.Make(go!);
        guide_tip.IsShown = tip_box.IsShown = false;
    }

    public override void OnOpen()
    {
        if (Step is not { } step) return;
        While(open: GameMgr.GAMELOST, OnGameLose);
        obj_show = AssetMgr.GetLoadedTemplate(string.Format(path, show_name))?.Instantiate();
        if (IsUnit)
        {
            PointAtUnit(step);
            UpdateWhileOpen(this);
        }
        else if (!PointAtSpot()) return;
        guide_tip.IsShown = step.tip_id > 0;
        if (step.tip_id > 0) guide_tip.UpdateView(step.tip_id);
        tip_box.IsShown = step.forceClickBorderID > 0;
        if (step.forceClickBorderID > 0) PlaceBox(step.forceClickBorderID);
        if (GuideMgr.isAutoGuide) BehaviourUtil.DelayCall(Automatic, () => OnFightClick(isLost: false));
    }

    void PointAtUnit(GuideVO step)
    {
        if (targer.Alive() is not { } unit) return;
        if (step.fight_buff_id > 0) unit.buffCtrl?.AddBuff(step.fight_buff_id);
        ZUpdate();
        var click = view.Obj_click_go.Transform;
        if (obj_show.Alive() is { } marker)
        {
            marker.Transform.SetParent(click, false);
            (marker.Transform.LocalPosition, marker.Transform.LocalRotation, marker.Transform.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
            marker.SetLayerBelow("UI");
        }
        SetClickBoxSize(unitSize);
    }

    /// <summary>The camera may still be on its way.</summary>
    public void ZUpdate()
    {
        if (targer.Alive() is { } unit)
            view.Obj_click_go.Transform.Position = JSUtil.WorldToNgui(unit.Object.Find("waistpoint")?.Transform.Position ?? unit.position);
    }

    /// <returns>False when the way there can't be shown: then nothing is explained either.</returns>
    bool PointAtSpot()
    {
        var click = view.Obj_click_go.Transform;
        click.Position = JSUtil.WorldToNgui(targe_pos);
        var place = click.LocalPosition;
        click.LocalPosition = new(Math.Clamp(place.X, -HighestX, HighestX), Math.Clamp(place.Y, -HighestY, HighestY), place.Z);
        if (obj_show.Alive() is { } marker && Camera.Main.Alive() is { } camera)
            marker.Transform.Position = JSUtil.NguiToWorld(click.Position, camera.WorldToScreen(targe_pos).Z);
        SetClickBoxSize(spotSize);
        if (!isHaveGo) return true;
        var rally = HeroMgr.instance.GetMinMarshalPoint(out _);
        if (rally.Alive() == null || obj_show.Alive() == null) return false;
        RallyShown.Raise(true, rally, obj_show);
        return true;
    }

    void PlaceBox(int id)
    {
        var (row, at) = (CfgMgr.Instance.GetGuideTipCfg(id), view.Obj_click_go.Transform.LocalPosition);
        var (isRight, isBelow) = (row?.rot_y is not (null or 0), row?.rot_x is not (null or 0));
        var beside = IsUnit ? new Vector3(isRight ? 195 : -135, 0, 0) : new Vector3(isRight ? 100 : -100, isBelow ? -165 : 165, 0);
        tip_box.UpdateView(id, at with { Z = 0 } + beside, isLocal: true);
    }

    public void SetClickBoxSize(Vector3 size) => view.Obj_click_go.GetOrAdd<BoxCollider>().Size = size;

    void OnFightClick(bool isLost)
    {
        var (unit, spot) = (targer, targe_pos);      // closing forgets them
        Screens.CloseGuide3dFightFace();
        if (Step is { fight_buff_id: > 0 } step) unit.Alive()?.buffCtrl?.RemoveBuffByID(step.fight_buff_id);
        if (isLost) ZORUR.GuideMgr.PutOff();
        else ZORUR.GuideMgr.CloseGuide();
        delayId = BehaviourUtil.DelayCall(OrderAfter, () => OnTap(unit, spot));
    }

    /// <summary>Gives the order that the press means: an enemy is attacked even if somebody stands before him.</summary>
    static void OnTap(CombatEntity? unit, Vector3 spot)
    {
        if (unit.Alive() is { } enemy) HeroMgr.instance.FocusAttack(enemy);
        else if (unit is null && Camera.Main.Alive() is { } camera) GesturesMgr.instance?.OnTap(camera.WorldToScreen(spot));
    }

    void OnGameLose() => OnFightClick(isLost: true);

    public override void OnClose()
    {
        guide_tip.OnFinish();
        guide_tip.IsShown = tip_box.IsShown = false;
        obj_show.Alive()?.Destroy();
        BehaviourUtil.StopRoutine(delayId);
        isHaveGo = false;
        RallyShown.Raise(false, null, null);
    }

    public override void OnDestroy()
    {
        guide_tip.OnDestroy();
        tip_box.OnDestroy();
        targer = null;
        base.OnDestroy();
    }
}

[Template("UI/Story/GuideFightInteractiveFace")]
public partial class GuideFightInteractiveLockUIPanel : PanelBase;

/// <summary>Gives the player the battlefield back after a hint, with or without a dark backdrop.</summary>
[Screen(PanelID.GuideFightInteractiveFace, "GuideFightInteractiveFace")]
public sealed partial class GuideFightInteractiveMdt : MediatorBase<GuideFightInteractiveLockUIPanel>
{
    const string SceneLocked = "LS_GUIDE_LOCK_FUN";
    const int WithBackdrop = 0;

    int interactive_state;

    public void Show(int state)
    {
        interactive_state = state;
        if (go != null) UpdatePanel(state);
    }

    public override void OnInit() { }
    public override void OnOpen() => UpdatePanel(interactive_state);

    public void UpdatePanel(int state)
    {
        ZAD.GlobalGOMgr.UnLock3DTouchEvent(SceneLocked);
        view.Sprite_BG_go.Active = state == WithBackdrop;
    }
}

[Template("UI/Story/GuideAddReinfFace")]
public partial class GuideAddReinforcementsPanel : PanelBase;

/// <summary>Brings the tutorial's reinforcements onto the field.</summary>
[Screen(PanelID.GuideAddReinfFace, Field = "guideAddReinfMdt")]
public sealed partial class GuideAddReinfFaceMdt : MediatorBase<GuideAddReinforcementsPanel>
{
    public const int Friends = 1, Enemies = 2;

    int type, round_;
    bool canFight;

    public void SetData(int type, int round, bool canFight) => (this.type, round_, this.canFight) = (type, round, canFight);

    public override void OnInit() { }

    public override void OnOpen()
    {
        if (type == Enemies) NpcMgr.instance.CreatGuideNpcs(round_, canFight);
        else if (type == Friends) HeroMgr.instance.CreatGuideNpcs(round_);
    }
}
