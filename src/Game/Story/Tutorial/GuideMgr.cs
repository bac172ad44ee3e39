namespace Bannerhall.Game;

/// <summary>
/// Runs the tutorial: what happens in the game sets a step off, the step shows itself or does its work, and when it
/// closes the next one of its chain begins. One step is open at a time.
/// </summary>
public sealed partial class GuideMgr
{
    public static readonly GameEvent<GuideVO> StepBegun = new(EventNameMgr.GUIDE_START);
    public static readonly GameEvent<GuideVO> StepDone = new(EventNameMgr.GUIDE_NEXT);
    public static readonly GameEvent<GuideVO> StepEnded = new(EventNameMgr.GUIDE_END);

    public static readonly GameEvent<FucMainBubbleTip?> BubbleAsked = new("MAIN_BUBBLE_TIP");

    const string Locked = "LS_GUIDE", SceneLocked = "LS_GUIDE_LOCK_FUN";
    const int WholeSquad = 0;
    const float LongestLock = 5;

    static readonly PerGame<bool> isAutomatic = new();

    readonly List<GuideVO> cacheGuideList = [];
    uint unlockID;

    /// <summary>What becomes of the step whose delay a change of scene cuts short.</summary>
    Action? cutShort;

    /// <summary>The step that is open, or waits for its delay.</summary>
    public GuideVO? guideVO;

    /// <summary>The next close does not begin the step that follows.</summary>
    public bool isJump;

    public GuideMgr()
    {
        if (Setting(Config.tutorial_off) >= 1) return;
        ZEventCenter.AddEventListener(CombatEntity.HealthFell, (npc, percent) => Begin(Data.GetGuideVOByNpcId(npc, percent), "新手指引-npc血量触发！！！"));
        ZEventCenter.AddEventListener(GameMgr.WaveBegun, wave => Begin(Data.GetGuideVOByEnemyRound(wave), "新手指引-激活指定波怪物触发！！！"));
        ZEventCenter.AddEventListener(LevelDate.StageEntered, stage => Begin(Data.GetGuideVOByFBId(stage), "新手指引-进入副本触发！！！"));
        ZEventCenter.AddEventListener(FightCtrl.SkillBegun, (unit, skill) => Begin(Data.GetGuideVOByNpcSkillID(unit, skill), "新手指引-怪物使用技能触发！！！"));
        ZEventCenter.AddEventListener(TeamSkillMgr.TeamSkillCast, () => Begin(Data.GetGuideVOByTeamSkill(), "新手指引-使用合体技能触发！！！"));
        ZEventCenter.AddEventListener(UIMgr.ScreenShown, screen => Begin(OnOpenPanel(screen), "新手指引-打开面板触发！！！"));
        ZEventCenter.AddEventListener(MsgLogin.LevelReached, level =>
        {
            Data.EndRest();      // it may open something, also for who only sweeps
            Begin(Data.GetGuideVOByLvUp(level), "新手指引-升级触发！！！");
        });
        ZEventCenter.AddEventListener(CombatEntity.RageFilled, unit => Begin(UnitToStrike(unit) is { } ? Data.GetGuideVOByAnger(unit) : null, "新手指引-满怒触发！！！"));
        ZEventCenter.AddEventListener(FightCtrl.SkillBegun, (unit, _) =>
            Begin(UnitToStrike(unit) is { fightCtrl.IsRageFull: true } ? Data.GetGuideVOByAnger(unit) : null, "新手指引-满怒触发！！！"));
        ZEventCenter.AddEventListener(TeamSkillMgr.CAN_USE, () => Begin(Data.GetGuideVOByAnger(WholeSquad), "新手指引-合旗亮起触发！！！"));
        ZEventCenter.AddEventListener(JsClient.Answered, (route, code) => Begin(OnMessageResqonse(route, code), "新手指引-消息触发！！！"));
        ZEventCenter.AddEventListener(SceneMgr.SCENE_START_LOAD, LeaveScene);
        ZEventCenter.AddEventListener(UIMgr.GuidedScreenClosed, screen => Begin(Data.GetGuideVOByClosePanelID(screen), "新手指引-关闭面板触发！！！"));
    }

    /// <summary>The tutorial presses its buttons by itself, for developers.</summary>
    public static bool isAutoGuide { get => isAutomatic.Value; set => isAutomatic.Value = value; }

    public bool IsGuide => guideVO != null;

    static GuideData Data => ZORUR.GameDataMgr.guideData;
    static GlobalGOMgr Touches => ZAD.GlobalGOMgr;

    void Begin(GuideVO? step, string line)
    {
        if (step == null || VersionMgr.Instance.isHideGuide) return;
        CheckGuide(step);
        EDebug.Log(line);
    }

    /// <summary>
    /// The hero, while the player sees an enemy who outlives the blow under way. That which fills his rage is often the last of its wave: the lesson
    /// waits for the next.
    /// </summary>
    static CombatEntity? UnitToStrike(int id) => GameMgr.instance?.GetEntityByID(true, id).Alive() is { atkTarget: { hp: > 0, IsInPicture: true } } hero
        && NpcMgr.instance.GetAllMonsters().Exists(static enemy => enemy.hp > enemy.maxHp / 2 && enemy.IsInPicture) ? hero : null;

    /// <summary>Whether the enemy has fallen whom a lesson's hero was to strike: by a blow that was under way when the battle stopped for it.</summary>
    public static bool IsTargetGone(GuideVO step) =>
        step.cfg is { isAnger: true, npcId: > WholeSquad and var id } && GameMgr.instance?.GetEntityByID(true, id).Alive() is not { atkTarget.hp: > 0 };

    static GuideVO? OnOpenPanel(PanelID screen)
    {
        var step = Data.GetGuideVOByPanelID((int)screen);
        if (step != null && ZAD.CameraShotMgr.isCameraShotRunning) ZAD.CameraShotMgr.ClosePeak();
        return step;
    }

    /// <summary>An open step may be waiting for this answer; else it may set one off.</summary>
    GuideVO? OnMessageResqonse(string answered, uint code)
    {
        if (!uint.TryParse(answered, out var route)) return null;
        if (guideVO == null && code == 0) Data.NoteDeed(route);
        if (guideVO is not { waitFinish: true } waiting || route != waiting.cfg.ConditionParam) return Data.GetGuideVOByMsgID(route);
        if (code != 0)
        {
            if (waiting.exceptionNum-- > 0) OpenGuide(waiting);
            else GiveUp(isForGood: true, $"{route} refused");
        }
        else
        {
            (waiting.waitFinish, waiting.finishTips) = (false, true);
            CloseGuide();
        }
        return null;
    }

    public void TriggerGuide(int guideID)
    {
        if (Data.GetGuideVO(guideID, isGm: false) is not { } step) return;
        CheckGuide(step);
        EDebug.Log($"新手指引-手动触发！！！id:{step.guideId}");
    }

    /// <summary>Begins a step, now or after its delay, unless something more important is on.</summary>
    public void CheckGuide(GuideVO? step)
    {
        if (step == null || step.isFinishedInClient) return;
        var isCity = ZORUR.UIMgr.GetMediator(PanelID.MainFace) is { isOpen: true } or { isOpening: true };
        if (isCity && ZORUR.GameDataMgr.mainUIFunctionData.IsHaveOpenFuntion)
        {
            cacheGuideList.Add(step);
            return;
        }
        if (Data.isReconnect || guideVO is { } open && (open == step || step.cfg.priority < open.cfg.priority)) return;
        if (ZAD.SceneMgr.checkPoint is { bigType: > 0 }) StepDone.Raise(step);
        if (step.cfg.delay <= 0)
        {
            OpenGuide(step);
            return;
        }
        LockScreen();
        (guideVO, cutShort) = (step, PutOff);
        BehaviourUtil.DelayCall(step.cfg.delay, OpenDelayed, step);
    }

    /// <summary>
    /// Begins the map's next lesson in the city, when all that it wants of the map is to leave it. One of the first lessons that was interrupted goes on there.
    /// </summary>
    /// <returns>False when there is none: the map may open.</returns>
    public bool BeginsInCity()
    {
        if (IsGuide || VersionMgr.Instance.isHideGuide || Setting(Config.tutorial_off) >= 1) return false;
        if (Data.GetGuideVOByPanelID((int)PanelID.MainFace) is { Kind: GuideFunctionType.force_click, cfg.teamLevel: 0 } interrupted)
        {
            CheckGuide(interrupted);
            return true;
        }
        if (Data.GetGuideVOByPanelID((int)PanelID.SceneFace) is not { Kind: GuideFunctionType.force_click } way || Data.GetNextVO(way) is not { } lesson)
            return false;
        way.AnalysisString();
        if (way.forceClickBtnType != (int)ForceClickBtnType.BackClick) return false;
        Data.ActivedGuidePoint(way.guideId);
        CheckGuide(lesson);
        return true;
    }

    /// <summary>The steps that had to wait for the main city's new functions, but for what the player has learnt by himself meanwhile.</summary>
    public void AgainGuide()
    {
        GuideVO[] waiting = [.. cacheGuideList];
        cacheGuideList.Clear();
        foreach (var step in waiting)
            if (Data.CheckMust(step)) CheckGuide(step);
    }

    /// <summary>Whether a step of this kind is open.</summary>
    public bool CanCloseGuide(GuideFunctionType kind) => guideVO?.Kind == kind;

    public void CloseGuide(float delay)
    {
        if (delay <= 0)
        {
            CloseGuide();
            return;
        }
        LockScreen();
        cutShort = CloseGuide;
        BehaviourUtil.DelayCall(delay, CloseGuide);
    }

    /// <summary>Ends the open step, records it, and begins the one that follows.</summary>
    public void CloseGuide()
    {
        cutShort = null;
        if (guideVO is not { } step || ConditionException(step))
        {
            UnLockScreen();      // a delayed close may have locked it
            return;
        }
        var row = step.cfg;
        if (row.isCloseLock) LockScreen();
        else UnLockScreen();
        EDebug.Log($"关闭指引 id:{step.guideId}");
        if (row.isPauseFB) GameMgr.instance?.UnLockNpcBehaviour();
        ZAD.PluginsSdkMgr.Game_SetEvent($"{PluginsSdkMgr.GameId}_EVENT_GUIDE_{step.guideId}");
        if (!row.isRelActive) Data.ActivedGuidePoint(step.guideId);
        if (row.finish) MsgGuide.Instance.ReqSaveGuideID(row.groupId);
        if (row.isLast)
        {
            UnLockScreen();
            Data.ActivedGuideGroup(row.groupId);
        }
        StepEnded.Raise(step);
        var next = Data.GetNextVO(step);
        guideVO = null;
        if (row.finishStory) StoryMgr.GUIDE_COMPLETE.Raise();
        if (next == null && step.Kind == GuideFunctionType.force_click) Data.Rest(row.groupId);
        if (!isJump) CheckGuide(next);
        isJump = false;
    }

    /// <summary>
    /// The open step can't be shown or done: the player has his game back. The step's group ends, or begins anew when
    /// something sets it off again.
    /// </summary>
    /// <param name="isForGood">Nothing that the player does can bring it about: a fault of the lesson, not his choice to go elsewhere.</param>
    public void GiveUp(bool isForGood, string why)
    {
        if (guideVO is not { } step) return;
        var problem = $"新手引导 id:{step.guideId} 无法继续（{why}），";
        if (isForGood)
        {
            EDebug.LogError(problem + "本组结束");
            EndLesson();
            return;
        }
        EDebug.Log(problem + "等待下次触发");
        PutOff();
    }

    /// <summary>The player has done by himself what a lesson teaches: it never comes, and ends if it is open.</summary>
    public void Learn(uint group)
    {
        if (Data.IsActivedGuideGroup(group)) return;
        if (guideVO?.cfg.groupId == group) EndLesson();
        else Data.FinishGroup(group);
    }

    /// <summary>The open step and the rest of its group are not shown any more.</summary>
    public void EndLesson()
    {
        if (guideVO is { } step) Data.FinishGroup(step.cfg.groupId);
        PutOff();
    }

    /// <summary>Leaves the open step for another time.</summary>
    public void PutOff()
    {
        cutShort = null;
        if (guideVO is not { } step) return;
        guideVO = null;
        UnLockScreen();
        if (step.cfg.isPauseFB) GameMgr.instance?.UnLockNpcBehaviour();
        Data.BeginAnew(step.cfg.groupId);
        if (step.cfg.finishStory) StoryMgr.GUIDE_COMPLETE.Raise();      // the story goes on without it
    }

    /// <summary>Keeps touches away for a moment. Whatever comes of the step, they are let in again soon.</summary>
    public void LockScreen()
    {
        BehaviourUtil.StopRoutine(unlockID);
        unlockID = BehaviourUtil.DelayCall(LongestLock, UnLockScreen);
        Touches.Lock2DTouchEvent(Locked);
        Touches.Lock3DTouchEvent(Locked);
    }

    public void UnLockScreen()
    {
        BehaviourUtil.StopRoutine(unlockID);
        Touches.UnLock2DTouchEvent(Locked);
        Touches.UnLock3DTouchEvent(Locked);
    }

    /// <summary>A change of scene stops all delayed calls, those too that would have let touches in or gone on with the step.</summary>
    void LeaveScene()
    {
        Data.EndRest();
        UnLockScreen();
        (cutShort ?? PutOff)();      // a step that only its battle could end, as a look of the camera, ends with it
    }

    /// <summary>The player has signed out.</summary>
    public void Reset()
    {
        (guideVO, cutShort) = (null, null);
        isJump = false;
        UnLockScreen();
        cacheGuideList.Clear();
        Screens.CloseGuide3dFightFace();
        Screens.CloseGuideTanchuangFace();
        Screens.CloseGuideFightInteractiveFace();
        ZORUR.UIMgr.ForceDestroy(PanelID.GuideFace);
        ZORUR.GameDataMgr.guideData = new GuideData();
    }
}

partial class ZORUR
{
    GuideMgr guideMgr;
    public static GuideMgr GuideMgr => zad.guideMgr;
}

partial class TruvelJsApi
{
    public void TriggerGuide(int guideID) => ZORUR.GuideMgr.TriggerGuide(guideID);
}
