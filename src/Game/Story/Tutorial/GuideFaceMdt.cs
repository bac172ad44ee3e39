namespace Bannerhall.Game;

[Template("UI/Story/GuideFace")]
public partial class GuideUIPanel : PanelBase
{
    [At("fullBox_tex")]              public Widget fullBox_tex;
    [At("Buttonpos_go")]             public SceneObject Buttonpos_go;
    [At("effect/xinshou")]           public SceneObject effect_quan_go;
    [At("effect/effect_shou_go")]    public SceneObject effect_shou_go;
    [At("effect/effect_suoding_go")] public SceneObject effect_suoding_go;
    [At("Button_jump_go")]           public SceneObject Button_jump_go;
}

public sealed class GuideFaceView : GuideUIPanel;

/// <summary>
/// Makes the player press one widget of another screen: that is lifted above a mask, pointed at and explained. It keeps
/// its own handlers, so the press does what it always does.
/// </summary>
public sealed class GuideFaceMdt : MediatorBase<GuideFaceView>, IZUpdate
{
    const float LookAgain = 0.5f, Settled = 0.1f, MarksAfter = 0.25f, Glide = 0.3f, Automatic = 0.1f, AutomaticSlow = 0.5f;
    const uint SlowGroup = 1004, OpeningGroup = 999999;

    Transform? buttonTr, btnParentTr;
    GuideVO? guideVO;
    GuideTip guide_tip = null!;
    GuideTipBoxItem guide_tip_box = null!;
    TweenPosition tp = null!;
    bool isMove, isBreak;
    uint delayID, settleID, lookID;

    public override PanelVO uiData => PanelData.GetPanelVO(PanelID.GuideFace);
    static GuideMgr Tutorial => ZORUR.GuideMgr;

    bool IsOnMask => guideVO?.forceClickBtnType == (int)ForceClickBtnType.ClickFullMask;

    public override void OnInit()
    {
        ZEventCenter.AddEventListener(SceneMgr.SCENE_START_LOAD, OnStartLoadScene);
        ZEventCenter.AddEventListener("GUIDE_NEXT", OnOpenNextGuide);
        guide_tip_box = GuideTipBoxItem.Make(go!);
        tp = view.effect_shou_go.GetOrAdd<TweenPosition>();
        JSUtil.AddUIAnchorByPixel(view.Button_jump_go, ScreenSide.TopRight, new Vector2(-100, -65), go);
        guide_tip = GuideTip.Make(go!);
        view.fullBox_tex.OnTap(OnFullBox);
        view.Button_jump_go.OnTap(OnJumpClick);
        HideParts();
    }

    public override void OnOpen() => Refresh();

    /// <summary>Shows the tutorial's present step.</summary>
    public void Refresh()
    {
        BehaviourUtil.StopRoutine(lookID);
        if (go == null || Tutorial.guideVO is not { Kind: GuideFunctionType.force_click } step) return;
        ZEventCenter.AddEventListener(GameMgr.GAMELOST, OnGameLose);
        guideVO = step;
        view.fullBox_tex.Object.Active = true;
        if (IsOnMask)
        {
            buttonTr = view.fullBox_tex.Transform;
            view.fullBox_tex.OnTap(OnClickFullMask);
        }
        else if (GetButtonTr() is { } target) Lift(target);
        else
        {
            lookID = BehaviourUtil.DelayCall(LookAgain, Refresh);
            return;
        }
        if (step.NonMandatory)
        {
            AllUpdate.AddUpdate(this);
            view.fullBox_tex.Object.Active = false;
        }
        Explain(step);
        view.fullBox_tex.Alpha = step.forceClickAphla / 255f;
        EffectRefresh();
        ArrowDirection();
        if (!isMove) settleID = BehaviourUtil.DelayCall(Settled, PlaceMarks);
        if (GuideMgr.isAutoGuide) BehaviourUtil.DelayCall(step.cfg.groupId == SlowGroup ? AutomaticSlow : Automatic, PressTarget);
        view.Button_jump_go.Active = step.cfg.groupId == OpeningGroup;
    }

    public Transform? GetButtonTr()
    {
        if (ZORUR.UIMgr.GetBtnTrByGuideVO(guideVO).Alive() is not { } target) return null;
        btnParentTr = target.Parent;
        return buttonTr = target;
    }

    /// <summary>Takes the target out of its screen, above the mask. A screen's own full mask stays where it is.</summary>
    void Lift(Transform target)
    {
        FinishTweens<TweenPosition>(target);
        FinishTweens<TweenScale>(target);
        if (target.Object.Name == "fullmask(Clone)") view.fullBox_tex.Object.Active = false;
        else target.SetParent(view.Buttonpos_go.Transform, true);
        Listener.Of(target.Object).Click.AddFirst(OnClickGuide);
        Redraw(target);
    }

    static void FinishTweens<T>(Transform target) where T : Tween
    {
        for (var above = target; above != null; above = above.Parent)
            if (above.Object.Get<T>() is { Enabled: true } running) running.FinishNow();
    }

    static void Redraw(Transform target)
    {
        target.Object.Active = false;
        target.Object.Active = true;
    }

    void Explain(GuideVO step)
    {
        guide_tip.IsShown = step.tip_id >= 1;
        if (step.tip_id < 1) return;
        if (CfgMgr.Instance.GetGuideTipCfg(step.tip_id) != null) guide_tip.UpdateView(step.tip_id);
        else EDebug.LogError($"GuideTip 没找到相应的指引ID{step.tip_id}");
    }

    Vector3 MarkedPlace => buttonTr.Alive() is { } target ? view.effect_shou_go.Transform.Parent!.ToLocal(target.Position) + guideVO!.forceClickEffPos : Vector3.Zero;

    void PlaceMarks()
    {
        if (buttonTr.Alive() == null || guideVO == null) return;
        view.effect_suoding_go.Transform.LocalPosition = view.effect_shou_go.Transform.LocalPosition = view.effect_quan_go.Transform.LocalPosition = MarkedPlace;
    }

    public void EffectRefresh()
    {
        if (buttonTr.Alive() == null || guideVO is not { } step) return;
        var (place, type) = (MarkedPlace, (ForceClickType)step.forceClickShowType);
        view.effect_suoding_go.Transform.LocalPosition = place;
        if (isMove)
        {
            view.effect_suoding_go.Active = view.effect_shou_go.Active = true;
            view.effect_quan_go.Transform.LocalPosition = place;
            view.effect_quan_go.Active = false;
            (tp.From, tp.To, tp.Duration) = (view.effect_shou_go.Transform.LocalPosition, place, Glide);
            tp.Restart();
            delayID = BehaviourUtil.DelayCall(tp.Duration, () => view.effect_quan_go.Active = true);
            return;
        }
        PlaceMarks();
        view.effect_suoding_go.Active = type != ForceClickType.none;
        if (type == ForceClickType.none)
        {
            view.effect_quan_go.Active = view.effect_shou_go.Active = false;
            return;
        }
        delayID = BehaviourUtil.DelayCall(MarksAfter, () =>
        {
            view.effect_quan_go.Active = type is ForceClickType.ring or ForceClickType.ringAndFinger;
            view.effect_shou_go.Active = type is ForceClickType.finger or ForceClickType.ringAndFinger;
        });
    }

    public void ArrowDirection()
    {
        guide_tip_box.IsShown = guideVO!.forceClickBorderID >= 1;
        if (guideVO.forceClickBorderID >= 1) guide_tip_box.UpdateView(guideVO.forceClickBorderID);
    }

    /// <summary>Heard before the target's own handlers, which follow in the same press.</summary>
    void OnClickGuide(SceneObject? pressed)
    {
        if (!IsOnMask) GiveBack();
        view.fullBox_tex.OnTap(OnFullBox);
        (buttonTr, btnParentTr) = (null, null);
        Finish();
    }

    void OnClickFullMask() => OnClickGuide(null);

    void GiveBack()
    {
        if (buttonTr.Alive() is not { } target) return;
        Listener.Of(target.Object).Click.Remove(OnClickGuide);
        if (btnParentTr.Alive() is { } home && target.Parent != home) target.SetParent(home, true);
        Redraw(target);
        (buttonTr, btnParentTr) = (null, null);
    }

    void PressTarget()
    {
        if (buttonTr.Alive() is { } target) Listener.Of(target.Object).Click.Invoke(target.Object);
    }

    /// <summary>Something below may close on a press beside the target.</summary>
    static void OnFullBox() => ZEventCenter.DispatchEvent(new ZEvent("ON_CLICK_BOX"));

    public void Finish()
    {
        if (guideVO is not { } step) return;
        step.isFinishedInClient = true;
        AllUpdate.RemoveUpdate(this);
        ZEventCenter.RemoveEventListener(GameMgr.GAMELOST, OnGameLose);
        isMove = step.cfg.mouse_move;
        HideParts(keepsFinger: isMove);
        if (!isBreak && Tutorial.CanCloseGuide(GuideFunctionType.force_click)) Tutorial.CloseGuide();
    }

    void HideParts(bool keepsFinger = false)
    {
        BehaviourUtil.StopRoutine(delayID);
        BehaviourUtil.StopRoutine(settleID);
        tp.Enabled = false;
        view.Button_jump_go.Active = view.effect_suoding_go.Active = view.effect_quan_go.Active = false;
        view.effect_shou_go.Active = view.fullBox_tex.Object.Active = keepsFinger;
        guide_tip.OnFinish();
        guide_tip.IsShown = guide_tip_box.IsShown = false;
    }

    /// <summary>A step that need not be obeyed ends with any press; that reaches what lies under the finger too.</summary>
    public void ZUpdate()
    {
        if (RunningGame.Current.Input.Touches is [{ Phase: TouchPhase.Began }, ..]) OnClickGuide(null);
    }

    void OnJumpClick()
    {
        Tutorial.isJump = true;
        OnClickGuide(null);
        ZEventCenter.DispatchEvent(new ZEvent(SceneMgr.JUMP_STORY));
    }

    void OnGameLose(ZEvent ev)
    {
        isBreak = true;
        OnClickGuide(null);
        isBreak = false;
    }

    void OnOpenNextGuide(ZEvent ev)
    {
        if (ev.arg is not GuideVO next || next.guideId == guideVO?.guideId) return;
        if (buttonTr.Alive() != null && btnParentTr.Alive() != null) GiveBack();
        else ClearHolder();
    }

    void OnStartLoadScene(ZEvent ev) => ClearHolder();

    void ClearHolder()
    {
        if (go == null) return;
        foreach (var left in view.Buttonpos_go.Transform.Children.Reverse().ToArray()) left.Object.DestroyNow();
    }

    public override void OnDestroy()
    {
        ZEventCenter.RemoveEventListener(SceneMgr.SCENE_START_LOAD, OnStartLoadScene);
        ZEventCenter.RemoveEventListener("GUIDE_NEXT", OnOpenNextGuide);
        ZEventCenter.RemoveEventListener(GameMgr.GAMELOST, OnGameLose);
        AllUpdate.RemoveUpdate(this);
        foreach (var timer in (ReadOnlySpan<uint>)[delayID, settleID, lookID]) BehaviourUtil.StopRoutine(timer);
        (isMove, guideVO, buttonTr, btnParentTr) = (false, null, null, null);
        guide_tip.OnDestroy();
        guide_tip_box.OnDestroy();
        base.OnDestroy();
    }
}
