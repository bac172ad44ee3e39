namespace Bannerhall.Game;

[Template("UI/Story/GuideFace")]
public partial class GuideUIPanel : PanelBase
{
    [At("effect/xinshou")] public SceneObject effect_quan_go;
}

public sealed class GuideFaceView : GuideUIPanel;

/// <summary>
/// Makes the player press one widget of another screen: that is lifted above a mask, pointed at and explained. It keeps
/// its own handlers, so the press does what it always does. The mask comes up only over a widget that can be pressed;
/// when none comes, the player has his game back.
/// </summary>
[Screen(PanelID.GuideFace)]
public sealed partial class GuideFaceMdt : MediatorBase<GuideFaceView>, IZUpdate
{
    public static readonly GameEvent FullBoxTapped = new(EventNameMgr.ON_CLICK_BOX);

    const float LookAgain = 0.25f, ScreenOpensWithin = 1, Patience = 8, MarksAfter = 0.25f, Glide = 0.3f, Automatic = 0.1f, AutomaticSlow = 0.5f;
    const float HandReaches = 200, LongestPause = 20, LongestPauseOfStory = 8;      // units, seconds
    const uint SlowGroup = 1004, OpeningGroup = 999999;

    enum Sight { There, Done, Covered, Grey, Missing, Closed }

    Transform? buttonTr, btnParentTr;
    GuideVO? guideVO;
    GuideTip guide_tip = null!;
    GuideTipBoxItem guide_tip_box = null!;
    TweenPosition tp = null!;
    bool isMove, isShown;
    double soughtSince;
    int depthAtHome;
    uint delayID, lookID, tipID;

    /// <summary>Keeps the target's place in its screen while it is out, so that its neighbours stay where they are.</summary>
    SceneObject? gap;

    static GuideMgr Tutorial => ZORUR.GuideMgr;
    static double Now => RunningGame.Current.Clock.Time;

    /// <summary>Escape means "later".</summary>
    public override Action? OnBackKey => isShown && guideVO is { } step ? () => PutOff(step) : null;

    bool IsOnMask => guideVO?.forceClickBtnType == (int)ForceClickBtnType.ClickFullMask;

    public override void OnInit()
    {
        ZEventCenter.AddEventListener(SceneMgr.SCENE_START_LOAD, OnStartLoadScene);
        ZEventCenter.AddEventListener(GuideMgr.StepDone, OnOpenNextGuide);
        guide_tip_box = GuideTipBoxItem.Make(go!);
        tp = view.effect_shou_go.GetOrAdd<TweenPosition>();
        JSUtil.AddUIAnchorByPixel(view.Button_jump_go, ScreenSide.TopRight, new Vector2(-100, -65), go);
        guide_tip = GuideTip.Make(go!);
        view.fullBox_tex.OnTap(OnFullBox);
        view.Button_jump_go.OnTap(OnJumpClick);
        HideParts();
    }

    public override void OnOpen()
    {
        While(open: UIMgr.ON_OPENED_NEW, LookIn);
        While(open: GlobalGOMgr.ScreenResized, () =>      // the target is lifted out of what keeps it at its edge
        {
            BehaviourUtil.StopRoutine(lookID);
            if (guideVO != null) lookID = BehaviourUtil.DelayCall(LookAgain, Refresh);
        });
        Refresh();
    }

    /// <summary>
    /// The screen that the step is about has kept the player waiting: now that it is here, no tap must be faster than the mask. A message is answered first;
    /// then the step is shown again.
    /// </summary>
    void LookIn(PanelVO opened)
    {
        if (guideVO is not { } step || step != Tutorial.guideVO) return;
        if (!isShown && opened.id == ScreenOf(step)) Refresh();
        else if (isShown && opened.id == PanelID.DialogFace)
        {
            isMove = false;      // the finger would stay, and lie over the message
            Refresh();
            Tutorial.UnLockScreen();      // the message covers all the rest
        }
    }

    static PanelID ScreenOf(GuideVO step) =>
        step.forceClickBtnType == (int)ForceClickBtnType.BackClick ? PanelID.TileFace : (PanelID)step.forceClickPanelID;

    /// <summary>Looks for the target of the tutorial's present step, and shows the step when it can be pressed.</summary>
    public void Refresh()
    {
        BehaviourUtil.StopRoutine(lookID);
        if (go == null || Tutorial.guideVO is not { Kind: GuideFunctionType.force_click } step) return;
        GiveBack();
        HideParts(keepsFinger: isMove);      // a mask that stayed would itself cover the target
        ZEventCenter.AddEventListener(GameMgr.GAMELOST, OnGameLose);
        (guideVO, soughtSince, isShown) = (step, Now, false);
        Tutorial.LockScreen();      // its screen may just be opening: a second tap must not lead elsewhere
        Look();
    }

    void Look()
    {
        if (go == null || guideVO is not { } step || Tutorial.guideVO != step) return;
        var sight = LookFor(out var target);
        if (sight == Sight.There)
        {
            Show(step, target!);
            return;
        }
        if (sight == Sight.Done)
        {
            EndStep();
            HideParts();
            Tutorial.EndLesson();
            return;
        }
        var waited = Now - soughtSince;
        if (waited >= ScreenOpensWithin) Tutorial.UnLockScreen();
        if (sight == Sight.Covered) soughtSince = Math.Max(soughtSince, Now - ScreenOpensWithin);      // whatever lies over it may be read in peace
        else if (waited >= (sight == Sight.Grey ? ScreenOpensWithin : Patience))      // a grey button won't come to life by waiting
        {
            EndStep();
            HideParts();
            Tutorial.GiveUp(isForGood: sight is Sight.Grey or Sight.Missing, sight.ToString());
            return;
        }
        lookID = BehaviourUtil.DelayCall(LookAgain, Look);
    }

    Sight LookFor(out Transform? target)
    {
        target = view.fullBox_tex.Transform;
        if (IsOnMask) return Sight.There;
        var screen = ScreenOf(guideVO!);
        if (!ZORUR.UIMgr.isOpenFace(screen)) return Sight.Closed;
        if (ZORUR.UIMgr.GetMediator(screen)!.IsGuideDone(guideVO!.forceClickBtnType, guideVO.forceClickBtnPath)) return Sight.Done;
        target = GetButtonTr();
        if (target is not { Object.ActiveInHierarchy: true }) return Sight.Missing;
        FinishTweens<TweenPosition>(target);
        FinishTweens<TweenScale>(target);
        if ((target.Object.Get<BoxCollider>() ?? target.Object.GetBelow<BoxCollider>()) is not { Enabled: true } box) return Sight.Grey;
        if (IsInReach(target, box)) return Sight.There;
        target.Object.GetAbove<ScrollView>()?.Reveal(target.Object);      // it may stand further along its list
        return IsInReach(target, box) ? Sight.There : Sight.Covered;
    }

    static bool IsInReach(Transform target, BoxCollider box) =>
        UiRoot.Current!.Camera.IsInReach(target.Object, PixelOf(box.Transform.ToWorld(box.Center)));

    static Vector2 PixelOf(Vector3 place)
    {
        var (game, root) = (RunningGame.Current, UiRoot.Current!);
        var (at, unit) = (root.Transform.ToLocal(place), (float)game.ScreenHeight / root.ActiveHeight);
        return new Vector2(game.ScreenWidth / 2f + at.X * unit, game.ScreenHeight / 2f - at.Y * unit);
    }

    void Show(GuideVO step, Transform target)
    {
        isShown = true;
        Tutorial.UnLockScreen();
        buttonTr = target;
        view.fullBox_tex.Object.Active = !step.NonMandatory;
        view.fullBox_tex.Alpha = step.forceClickAphla / 255f;
        if (IsOnMask) view.fullBox_tex.OnTap(OnClickFullMask);
        else Lift(target);
        AllUpdate.AddUpdate(this);
        tipID = BehaviourUtil.DelayCall(MarksAfter, () => Explain(step));      // a screen that was just opened still fills itself
        EffectRefresh();
        ArrowDirection();
        if (GuideMgr.isAutoGuide) BehaviourUtil.DelayCall(step.cfg.groupId == SlowGroup ? AutomaticSlow : Automatic, PressTarget);
        view.Button_jump_go.Active = step.cfg.groupId == OpeningGroup;
    }

    public Transform? GetButtonTr() => ZORUR.UIMgr.GetBtnTrByGuideVO(guideVO).Alive();

    /// <summary>
    /// Takes the target out of its screen, above the mask, and hears a press on any part of it. A screen's own full mask stays where it is.
    /// </summary>
    void Lift(Transform target)
    {
        btnParentTr = target.Parent;
        if (target.Object.Name == "fullmask(Clone)") view.fullBox_tex.Object.Active = false;
        else
        {
            gap = new SceneObject("gap", btnParentTr!.Object);
            gap.Transform.LocalPosition = target.LocalPosition;
            gap.Transform.SiblingIndex = target.SiblingIndex;
            target.SetParent(view.Buttonpos_go.Transform, true);
            if (target.Object.Get<Panel>() is { } panel)
            {
                depthAtHome = panel.Depth;
                panel.TakeDepth(view.Buttonpos_go.Get<Panel>()!.Depth + 1);
            }
        }
        HearPresses(target);
        Redraw(target);
    }

    /// <summary>Again with each press: a screen that has shown news meanwhile has set anew what its buttons do.</summary>
    void HearPresses(Transform target)
    {
        foreach (var part in PressedParts(target))
            if (!part.Click.Contains(OnClickGuide)) part.Click.AddFirst(OnClickGuide);
    }

    /// <summary>A widget, and whatever on it hears presses of its own.</summary>
    static List<Listener> PressedParts(Transform target) =>
        [Listener.Of(target.Object), .. target.Object.GetAllBelow<Listener>(includeInactive: true)
            .Where(part => part.Object != target.Object && part.Click.Count > 0)];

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
        const int TapInTime = 121, TapFast = 124;      // it depends on the leader which of them his banner wants
        var tip = step.tip_id == TapInTime && ZAD.TeamSkillMgr.curUseingSkill is { IsTimed: false } ? TapFast : step.tip_id;
        guide_tip.IsShown = tip >= 1;
        if (tip < 1) return;
        if (CfgMgr.Instance.GetGuideTipCfg(tip) != null)
        {
            guide_tip.UpdateView(tip);
            if (!IsOnMask && buttonTr.Alive() is { } target) guide_tip.KeepClearOf(target);
        }
        else EDebug.LogError($"GuideTip 没找到相应的指引ID{tip}");
    }

    Vector3 MarkedPlace =>
        buttonTr.Alive() is { } target ? view.effect_shou_go.Transform.Parent!.ToLocal(target.Position) + guideVO!.forceClickEffPos : Vector3.Zero;

    void PlaceMarks()
    {
        if (buttonTr.Alive() == null || guideVO == null) return;
        var place = MarkedPlace;
        view.effect_suoding_go.Transform.LocalPosition = view.effect_quan_go.Transform.LocalPosition = place;
        if (!tp.Enabled) view.effect_shou_go.Transform.LocalPosition = place;
        // The hand comes from the inside of the screen.
        var root = UiRoot.Current!;
        view.effect_shou_go.Transform.LocalEuler = new(place.Y < HandReaches - root.ActiveHeight / 2f ? 180 : 0,
            place.X > root.ActiveWidth / 2f - HandReaches ? 180 : 0, 0);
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
        if (pressed != null && guideVO is { forceClickBtnType: (int)ForceClickBtnType.BackClick, forceClickItemsID: > 0 and var goal })
            Screens.tileFaceMdt?.GoBackTo((PanelID)goal);
        GiveBack();
        Finish();
    }

    void OnClickFullMask() => OnClickGuide(null);

    /// <summary>Puts the target back where it was. Its screen may have gone meanwhile: then it goes, too.</summary>
    void GiveBack()
    {
        view.fullBox_tex.OnTap(OnFullBox);
        var (target, home, place) = (buttonTr.Alive(), btnParentTr.Alive(), gap.Alive());
        (buttonTr, btnParentTr, gap) = (null, null, null);
        if (target == null || target == view.fullBox_tex.Transform) return;
        foreach (var part in target.Object.GetAllBelow<Listener>(includeInactive: true)) part.Click.Remove(OnClickGuide);
        if (home == null)
        {
            target.Object.Destroy();
            return;
        }
        if (place != null)
        {
            var at = place.Transform;
            target.SetParent(home, true);
            target.LocalPosition = at.LocalPosition;
            target.SiblingIndex = at.SiblingIndex;
            place.DestroyNow();
            target.Object.Get<Panel>()?.TakeDepth(depthAtHome);
        }
        Redraw(target);
    }

    void PressTarget()
    {
        if (buttonTr.Alive() is not { } target) return;
        HearPresses(target);
        Listener.Of(target.Object).Click.Invoke(target.Object);
    }

    /// <summary>Something below may close on a press beside the target. Without a step there is nothing to press: then the mask has to go.</summary>
    void OnFullBox()
    {
        if (guideVO == null || guideVO != Tutorial.guideVO) Abandon();
        else FullBoxTapped.Raise();
    }

    public void Finish()
    {
        if (guideVO is not { } step) return;
        step.isFinishedInClient = true;
        EndStep();
        isMove = step.cfg.mouse_move;
        HideParts(keepsFinger: isMove);
        if (Tutorial.CanCloseGuide(GuideFunctionType.force_click)) Tutorial.CloseGuide();
    }

    void EndStep()
    {
        (guideVO, isShown, isMove) = (null, false, false);
        BehaviourUtil.StopRoutine(lookID);
        AllUpdate.RemoveUpdate(this);
        ZEventCenter.RemoveEventListener(GameMgr.GAMELOST, OnGameLose);
    }

    void HideParts(bool keepsFinger = false)
    {
        BehaviourUtil.StopRoutine(delayID);
        BehaviourUtil.StopRoutine(tipID);
        tp.Enabled = false;
        view.Button_jump_go.Active = view.effect_suoding_go.Active = view.effect_quan_go.Active = false;
        view.effect_shou_go.Active = keepsFinger;
        view.fullBox_tex.Object.Active = false;
        guide_tip.OnFinish();
        guide_tip.IsShown = guide_tip_box.IsShown = false;
    }

    public void ZUpdate()
    {
        if (!isShown || guideVO is not { } step) return;
        // Any press ends a step that need not be obeyed; that reaches what lies under the finger too.
        if (step.NonMandatory && RunningGame.Current.Input.Touches is [{ Phase: TouchPhase.Began }, ..]) OnClickGuide(null);
        else if (Tutorial.guideVO != step) Abandon();
        else if (GuideMgr.IsTargetGone(step) || step.cfg.isPauseFB && Now - soughtSince > (step.cfg.finishStory ? LongestPauseOfStory : LongestPause))
            LeaveToPlayer(step);      // the battle has a clock that goes on
        else if (!IsOnMask && !IsStillThere) Refresh();
        else
        {
            if (!IsOnMask && RunningGame.Current.Input.Touches.Count > 0) HearPresses(buttonTr!);
            PlaceMarks();
        }
    }

    /// <summary>Screens close, and buttons turn grey, also while the player is asked to press them.</summary>
    bool IsStillThere => buttonTr.Alive() is { Object.ActiveInHierarchy: true } target && btnParentTr.Alive() is { Object.ActiveInHierarchy: true }
        && (target.Object.Get<BoxCollider>() ?? target.Object.GetBelow<BoxCollider>()) is { Enabled: true };

    void PutOff(GuideVO step)
    {
        if (step.cfg.isPauseFB) LeaveToPlayer(step);
        else
        {
            Abandon();
            Tutorial.PutOff();
        }
        ZORUR.GameDataMgr.guideData.Rest();
    }

    /// <summary>
    /// The fight goes on without the lesson. Whoever presses there later by himself needs it no more, and who has declined it twice is not held up again.
    /// </summary>
    void LeaveToPlayer(GuideVO step)
    {
        var target = buttonTr.Alive();
        Abandon();
        Tutorial.PutOff();
        if (target == null || step.cfg.finishStory) return;
        if (!GuideMgr.IsTargetGone(step) && ZORUR.GameDataMgr.guideData.Decline(step.cfg.groupId))
        {
            Tutorial.Learn(step.cfg.groupId);
            return;
        }
        foreach (var part in PressedParts(target)) part.Click.AddFirst(_ => Tutorial.Learn(step.cfg.groupId));
    }

    /// <summary>Another step has taken over, or the player has signed out.</summary>
    void Abandon()
    {
        GiveBack();
        EndStep();
        HideParts();
    }

    void OnJumpClick()
    {
        Tutorial.isJump = true;
        OnClickGuide(null);
        SceneMgr.JUMP_STORY.Raise();
    }

    void OnGameLose()
    {
        Abandon();
        Tutorial.PutOff();
    }

    void OnOpenNextGuide(GuideVO next)
    {
        if (next.guideId != guideVO?.guideId) GiveBack();
    }

    /// <summary>No lifted widget outlives its screen.</summary>
    void OnStartLoadScene()
    {
        if (go == null) return;
        foreach (var left in view.Buttonpos_go.Transform.Children.Reverse().ToArray()) left.Object.DestroyNow();
        if (guideVO != null && guideVO == Tutorial.guideVO) Tutorial.PutOff();
        Abandon();
    }

    public override void OnDestroy()
    {
        ZEventCenter.RemoveEventListener(SceneMgr.SCENE_START_LOAD, OnStartLoadScene);
        ZEventCenter.RemoveEventListener(GuideMgr.StepDone, OnOpenNextGuide);
        ZEventCenter.RemoveEventListener(GameMgr.GAMELOST, OnGameLose);
        AllUpdate.RemoveUpdate(this);
        foreach (var timer in (ReadOnlySpan<uint>)[delayID, lookID, tipID]) BehaviourUtil.StopRoutine(timer);
        (isMove, isShown, guideVO, buttonTr, btnParentTr, gap) = (false, false, null, null, null, null);
        guide_tip.OnDestroy();
        guide_tip_box.OnDestroy();
        base.OnDestroy();
    }
}
