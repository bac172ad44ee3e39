namespace Bannerhall.Game;

/// <summary>Lies over a battle: who fights and how he is, what can be cast, how long it takes, how to stop it.</summary>
[Screen(PanelID.CombatFace)]
public sealed partial class CombatFaceMdt : MediatorBase<CombatFaceView>, IZUpdate
{
    const string Folder = "UI/CombatUI/";
    const int RoomForWidgets = 20;
    const float StartsAutoAfter = 0.1f;

    readonly EventListeners listeners = new();      // as long as the screen's objects live: one that hides for a cast still hears it
    readonly List<uint> delayIdList = [];
    uint DelayID, skillDelayID;

    static JSCCheckpointCfg Stage => ZORUR.LevelMgr.checkPointCfg!;
    static LevelMgr Flow => ZORUR.LevelMgr;
    static TeamSkillMgr Team => ZAD.TeamSkillMgr;
    static GameMgr? Battle => GameMgr.instance;
    static bool IsNewTutorialStage => Stage.guide_or_not == 1 && Battle?.checkPoint is { stars: 0 };

    SceneObject Root => view.mTransform!.Object;

    /// <summary>Widgets that have panels of their own stand above the screen's.</summary>
    int WidgetDepth => view.depth + needPanelNum + RoomForWidgets;

    public override void OnInit()
    {
        PinToSides();
        ListenToBattle();
        view.DecelerationBtn_sp.OnTap(OnDecelerationClick);
        view.PauseBtn_sp.OnTap(OnPauseButtonClick);
        view.gameSpeed_sp.OnEachTap(OnGameSpeedClick);
        breakID.Clear();
        InitClock();
        view.endmask_go.Active = false;
        view.gameSpeed_sp.Object.Active = Stage.isSpeedup == 1;

        InitTeamSkillView();
        RefreshHeroIcons();
        InitSubHeroIcons();
        Team.residueDegree = Team.allTimes = Stage.Super_Skill_Limit;
        AddBannersAndButtons();
        Flow.Kind.SetUp(this);

        decelerationSpeed = Math.Max(1, Setting(Config.slow_motion_return) / 10);      // at 0 time would never come back
        view.DecelerationBtn_sp.Object.Active = Stage.isCameraSlow > 0;
        if (Stage.isCameraSlow > 0) mindecelerationTimeScale = Stage.isCameraSlow;
        InitCopper();
        AddRotePointGuide();
    }

    void PinToSides()
    {
        Pin(view.Skills_go, ScreenSide.Right, -880, -480);
        Pin(view.SubHeroIcon.Object, ScreenSide.Right, -1030, -470);
        Pin(view.TeamSkill_go, ScreenSide.Right, -250, -570);
        Pin(view.ground_sp.Object, ScreenSide.Right, 0, -450);
        Pin(view.Gold_sp.Object, ScreenSide.Right, -450, 490);
        Pin(view.PauseBtn_sp.Object, ScreenSide.Right, -110, 488);
        Pin(view.gameSpeed_sp.Object, ScreenSide.Right, -73, 359);
        Pin(view.DecelerationBtn_sp.Object, ScreenSide.Right, -73, -30);
        Pin(view.gadskills_go, ScreenSide.Left, -23, -1437);
        Pin(view.Biaoche_go, ScreenSide.Left, 240, 300);
        Pin(view.FriendNpc_go, ScreenSide.Left, 240, 190);
        Pin(view.Label_time_txt.Object, ScreenSide.Center, 0, 494);
        Pin(view.Label_boci_txt.Object, ScreenSide.Center, 24, 444);
        Pin(view.Sprite_npc_boshu_sp.Object, ScreenSide.Center, 0, 440);
    }

    /// <summary>Keeps a part at its place on a wide screen, and in the nearer corner of one that is higher.</summary>
    /// <param name="y">From the middle of a screen 1080 high.</param>
    void Pin(SceneObject widget, ScreenSide side, float x, float y)
    {
        const float HalfHeight = 540, MiddleEnds = -100;
        var isHigh = y > MiddleEnds;
        var corner = side switch
        {
            ScreenSide.Right => isHigh ? ScreenSide.TopRight : ScreenSide.BottomRight,
            ScreenSide.Left => isHigh ? ScreenSide.TopLeft : ScreenSide.BottomLeft,
            _ => isHigh ? ScreenSide.Top : ScreenSide.Bottom,
        };
        JSUtil.AddUIAnchorByPixel(widget, corner, new Vector2(x, isHigh ? y - HalfHeight : y + HalfHeight), null);
    }

    void ListenToBattle()
    {
        listeners.Add(HeroMgr.HERO_DEAD, OnHeroDead);
        listeners.Add(CombatSkillItem.Tapped, OnSkillClick);
        listeners.Add(Hero.ATK_BOSS, OnAtkBoss);
        listeners.Add(GameMgr.FRIEND_NPC_STATE, LoadFriendHeadIcon);
        listeners.Add(HeroMgr.FOCUS_ATTACK, OnFocusAttack);
        listeners.Add(GameMgr.SHOW_END, ShowEnd);
        listeners.Add(GameMgr.GET_COPPER, OnAddCopper);
        if (Stage.chapter_id <= LastChapterWithHints)
        {
            listeners.Add(ProgressBar.PD_PROGRESS_HIDE, ProgressHide);
            listeners.Add(ProgressBar.PD_PROGRESS_SHOW, ProgressShow);
        }
        listeners.Add(GameMgr.SETTING_GAME_SPEED, SettingGameSpeed);
        listeners.Add(HeroMgr.CREAT_NPC_HERO, AddHeroUsingSkillIcon);
        listeners.Add(VorudTip.TAIXUTIP_PLAY_END, PlayVorudTipEnd);
        listeners.Add(GameMgr.GAMEWIN, OnGameWin);
        listeners.Add(TeamSkillMgr.RRFRESH, OnRefreshTeamSkill);
        listeners.Add(StoryMgr.PathShown, ShowAutoButton);
        listeners.Add(HeroMgr.PlaceChanged, HeroDeadRefreshUI);
        listeners.Add(MsgCrossWorldBoss.EV_CROSS_WORLD_BOSS_KILL, BossKill);
        listeners.Add(MsgCrossWorldBoss.EV_CROSS_WORLD_INFO, BossFinish);
    }

    public override void OnOpen()
    {
        UpdateWhileOpen(this);
        While(open: GameMgr.GAME_PAUSE, OnPauseBack);
        GesturesMgr.instance?.SetPinch(!IsNewTutorialStage);
        ZAD.TimeMgr.AddTimeScale(Flow.GameSpeed, TimeMgr.GAMESPEED);
        AutoUseSkillLaterPeriodic = 1;
        ShowGameSpeed(Flow.GameSpeed);
        view.suodingEff_go.Active = false;
        if (Stage.ifStartAuto && Battle is { isAuto: false }) DelayID = BehaviourUtil.DelayCall(StartsAutoAfter, StartAuto);
        else RefreshAutoEffects();
        if ((FunctionType)Stage.bigType == FunctionType.CBT_plot)
        {
            view.Gold_sp.Object.Active = view.Label_time_txt.Object.Active = view.PauseBtn_sp.Object.Active = false;
            Battle?.isAutoSkill = true;      // nobody has learned to cast yet
        }
        view.gadskills_go.Active = false;
        if ((PassType)Stage.passType == PassType.PT_Fight_GadSkill) ShowGadSkills();
        RefreshSubHeroIcons();
    }

    public void ZUpdate()
    {
        if (view.mTransform.Alive() is null || Battle is not { } battle) return;
        var delta = RunningGame.Current.Clock.Delta;
        UpdateSlowMotion(delta);
        LookForCart();
        UpdateWaves();
        for (var i = 0; i < heroSkillList.Count; i++) heroSkillList[i].UpdateEveryFrame(delta, canBreak);
        RefreshShowTeamSkill();
        TellWhenReady(battle);
        CastEarlyTap(battle);
        AutoUseSkill(battle, delta);
        if (!isOpen) return;      // a blow or the clock has ended the battle, and the screen with it
        UpdateClock(battle);
        StepAside(battle.IsShowPlaying || CameraHelper.instance.Alive() is { IsViewHeld: true } || ZAD.CameraShotMgr.isCameraShotRunning
            || ZORUR.UIMgr.isOpenFace(PanelID.PlotFace_fixed_down) || ZORUR.UIMgr.isOpenFace(PanelID.DailyZhuanpanFace));
    }

    // Entrances, camera shots, talks and the wheel have the picture for themselves.
    void StepAside(bool isShow)
    {
        if (Root.Get<UiRect>() is { } screen && screen.Alpha != (isShow ? 0 : 1)) screen.Alpha = isShow ? 0 : 1;
    }

    /// <summary>The battle is won: its heroes have the screen for themselves.</summary>
    public void OnGameWin()
    {
        StopTeamSkill();
        BehaviourUtil.StopRoutine(skillDelayID);
        Screens.CloseCombatFace();
    }

    void StopTeamSkill()
    {
        if (!Team.isUseingSkill) return;
        OnTeamSkillEnd();
        Team.OnGameWin();
    }

    public override void OnClose()
    {
        ZAD.FloatTextMgr.ClearBattleCalls();
        ClearAutoEffects();
        isDecelerationing = false;
        GesturesMgr.instance?.SetPinch(true);
        BehaviourUtil.StopRoutine(DelayID);
        ZAD.TimeMgr.DelTimeScale(0, TimeMgr.GAMESPEED);
    }

    public override void OnDestroy()
    {
        foreach (var id in delayIdList) BehaviourUtil.StopRoutine(id);
        delayIdList.Clear();
        StopTeamSkill();
        listeners.Clear();
        ZEventCenter.RemoveEventListener(TeamSkillMgr.TEAM_SKILL_END, OnTeamSkillEnd);
        BehaviourUtil.StopRoutine(skillDelayID);
        DropWidgets();
    }

    void DropWidgets()
    {
        foreach (var button in heroSkillList) button.OnDestroy();
        heroSkillList.Clear();
        subHeroList.Clear();
        breakID.Clear();
        early = null;
        (curCopperNum, isInAnim) = (0, false);
        (isLoadingEffect, afterEffectLoads) = (false, null);      // a change of scene has dropped the load
        Drop(ref autoBtnItem);
        Drop(ref autoSkillBtnItem);
        Drop(ref worldBossHeadItem);
        Drop(ref mainMissionItem);
        Drop(ref showMissionItem);
        Drop(ref levelTipItem);
        Drop(ref showStartOrEndItem);
        Drop(ref teamSkillEffectItem);
        Drop(ref teamSkillHitNumItem);
        Drop(ref teamSkillLeiBarItem);
        DropRow(ref _vorudTip);
        DropRow(ref _npcElement);
        DropRow(ref item);
        DropRow(ref friendNpcItem);
        focusObj.Alive()?.Destroy();
        (rotePointTarge, focusObj, _timeTween) = (null, null, null);

        static void Drop<T>(ref T? widget) where T : PanelBase
        {
            widget?.OnDestroy();
            widget = null;
        }

        static void DropRow<T>(ref T? widget) where T : ItemBase
        {
            widget?.OnDestroy();
            widget = null;
        }
    }

    /// <summary>The tutorial points at a hero's button.</summary>
    public override Transform? GetGuideBtnTr(int type, uint itemID, string btnPath)
    {
        const int SkillButton = 9;
        return type == SkillButton ? heroSkillList.FindLast(button => button.HeroId == itemID)?.mTransform : null;
    }

    /// <summary>Whoever has cast the banners before he was asked to can't press their button: the battle must not stop for it.</summary>
    public override bool IsGuideDone(int type, string btnPath) => Team.isUseingSkill
        && btnPath.EndsWith(view.Property_sp.Object.Name, StringComparison.Ordinal);

    /// <summary>Makes a widget from a template that came with the screen.</summary>
    T Add<T>(string template, SceneObject parent) where T : PanelBase, new()
    {
        var made = new T();
        made.OnAwake(UnitTemplates.FindAny(Folder + template)!.Instantiate(parent));
        made.SetDepth(view.depth + 1);
        return made;
    }

    /// <summary>Makes one whose template has to be loaded first; a screen that has gone by then gets none.</summary>
    void Load<T>(string template, SceneObject parent, Action<T, SceneObject> ready) where T : new() => UnitTemplates.Load(Folder + template, loaded =>
    {
        if (loaded == null || parent.Alive() is not { } there) return;
        var o = loaded.Instantiate(there);
        o.GetOrAdd<Panel>().TakeDepth(view.depth + 1);
        ready(new T(), o);
    });

    void Load<T>(string template, Action<T> ready) where T : PanelBase, new() => Load<T>(template, Root, (made, o) =>
    {
        made.OnAwake(o);
        ready(made);
    });

    void LoadRow<T>(string template, Action<T> ready) where T : ItemBase, new() => Load<T>(template, Root, (made, o) =>
    {
        made.OnAwake(o);
        ready(made);
    });
}
