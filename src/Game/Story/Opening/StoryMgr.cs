namespace Bannerhall.Game;

/// <summary>
/// Directs the opening battle by its script, step by step. A step either does its work at once, or holds the script until
/// something has happened.
/// </summary>
public sealed partial class StoryMgr
{
    public static readonly GameEvent PathShown = new(PanelEventID.EV_STORY_SHOWAUTOPATH);

    public static readonly GameEvent WAIT_COMPLETE = new("Story_WAIT_COMPLETE");
    public static readonly GameEvent GUIDE_COMPLETE = new("Story_GUIDE_COMPLETE");
    public static readonly GameEvent START_ANI_COMPLETE = new("Story_START_ANI_COMPLETE");
    public const string STORY_TRIGGERBIRTH = "STORY_TRIGGERBIRTH";

    const string Locked = "LS_STORY";
    const int AppearEffect = 365;

    readonly EventListeners completions = new();
    List<StoryVO>? storyQueue;
    StoryVO? curStory;

    public StoryMgr()
    {
        ZEventCenter.AddEventListener(SceneMgr.SCENE_START_LOAD, OnLeaveScene);
        ZEventCenter.AddEventListener(SceneMgr.SCENE_LOAD_OK, OnEnterScene);
        ZEventCenter.AddEventListener(SceneMgr.JUMP_STORY, JumpAllStory);
    }

    static GameMgr? Battle => GameMgr.instance;

    /// <summary>The step's own end; what other features bring to an end in the meantime doesn't count.</summary>
    Action Ends(FunType kind) => () =>
    {
        if (curStory?.funType != kind) return;
        if (curStory.isPauseFB) Battle?.UnLockNpcBehaviour();
        Execute();
    };

    void OnEnterScene()
    {
        if (ZAD.SceneMgr.curSceneName != "init" && ZAD.SceneMgr.checkPoint is { bigType: (int)FunctionType.CBT_plot } && Init()) OnStart();
    }

    /// <summary>Who signs out in the middle of it takes the rest of the script along: the next player's talks must not go on with it.</summary>
    void OnLeaveScene()
    {
        completions.Clear();
        (storyQueue, curStory) = (null, null);
    }

    public bool Init()
    {
        var rows = ZAD.CfgDataMgr.GetdemoStoryCfgDic();
        if (rows.Count == 0) return false;
        storyQueue = [.. rows.Values.OrderBy(static row => row.id).Select(static row => new StoryVO(row))];
        return true;
    }

    void OnStart()
    {
        completions.Add(WAIT_COMPLETE, Ends(FunType.wait));
        completions.Add(GUIDE_COMPLETE, Ends(FunType.guide));
        completions.Add(CombatEntity.StoryBirth, Ends(FunType.behaviorTrigger));
        completions.Add(PlotManager.Ended, Ends(FunType.playPlot));
        completions.Add(CameraHelper.MOVE_COMPLETE, Ends(FunType.moveCamera));
        completions.AddOnce(START_ANI_COMPLETE, Execute);
        ZAD.GlobalGOMgr.Lock3DTouchEvent(Locked);
        CallJSApi.CallJsFun(nameof(TruvelJsApi.OpenStartAni), 1);
        ZAD.PluginsSdkMgr.Reyun_SetTrackEvent("开场战斗开始");
    }

    /// <summary>Runs steps until one has to wait.</summary>
    public void Execute()
    {
        while (storyQueue is [var step, ..])
        {
            storyQueue.RemoveAt(0);
            curStory = step;
            EDebug.Debug($"开始执行剧情 id ：{step.id} {RunningGame.Current.Clock.Frame}");
            if (!Perform(step)) return;
        }
        OnEnd();
    }

    void OnEnd()
    {
        completions.Clear();
        ZAD.GlobalGOMgr.UnLock3DTouchEvent(Locked);
        CallJSApi.CallJsFun(nameof(TruvelJsApi.OpenStartAni), 2);
    }

    /// <summary>The player has seen enough: only the script's last step is still done.</summary>
    public void JumpAllStory()
    {
        if (storyQueue == null) return;
        Battle?.SetFightCtrlUpdateState(false);
        if (storyQueue.Count > 1) storyQueue.RemoveRange(0, storyQueue.Count - 1);
        Execute();
        ZAD.PluginsSdkMgr.Reyun_SetTrackEvent("开场战斗跳过");
    }

    /// <returns>Whether the script goes on at once.</returns>
    bool Perform(StoryVO step)
    {
        var camera = CameraHelper.instance;
        switch (step.funType)
        {
            case FunType.guide:
                CallJSApi.CallJsFun(nameof(TruvelJsApi.TriggerGuide), step.Int(1));
                return curStory == step && storyQueue is { Count: > 0 } && !ZORUR.GuideMgr.IsGuide;      // one that doesn't begin can't hold up the story
            case FunType.moveCamera: camera?.MoveCamera(step.isHero, step.tempID, step.Is(3), step.Float(4), 0); return false;
            case FunType.wait: BehaviourUtil.DelayCall(step.Float(1), static () => WAIT_COMPLETE.Raise()); return false;
            case FunType.playPlot: Talk(step); return false;
            case FunType.behaviorTrigger: Await(step); return false;

            case FunType.timeScale: RunningGame.Current.Clock.Scale = step.Float(1); return true;
            case FunType.changeCamTar: camera?.ChangeCameraTarget(step.isHero, step.tempID, step.Is(3), step.Float(4), step.Text(5)); return true;
            case FunType.pause:
                if (step.Is(1)) Battle?.LockNpcBehaviourIdle();
                else Battle?.UnLockNpcBehaviourIdle();
                return true;
            case FunType.LockView:
                var (rotX, rotY) = step.Pair(6);
                camera?.LockView(step.isHero, step.tempID, step.Float(3), step.Float(4), rotX, rotY, step.Text(5));
                return true;
            case FunType.UnLockView: camera?.UnLockView(); return true;
            case FunType.screenShake: camera?.ScreenShake(step.Float(1), step.Float(2)); return true;
            case FunType.addTeamSkillRage: ZAD.TeamSkillMgr.AddRage(step.Int(1)); return true;
            case FunType.isLockNpc:
                if (step.Int(1) == 1) Battle?.LockNpcBehaviour();
                else Battle?.UnLockNpcBehaviour();
                return true;
            case FunType.isCloseFightCtrlUpdate: Battle?.SetFightCtrlUpdateState(step.Int(1) == 1); return true;
            case FunType.lock3DTouch:
                if (step.Int(1) == 1) ZAD.GlobalGOMgr.Lock3DTouchEvent(Locked);
                else ZAD.GlobalGOMgr.UnLock3DTouchEvent(Locked);
                return true;
            case FunType.isPauseAllEff:
                if (step.Int(1) == 1) ZAD.EffectMgr.PauseAllEffect();
                else ZAD.EffectMgr.RecoveryAllEffect();
                return true;
            case FunType.showAutoPathBtn: PathShown.Raise(); return true;
            default:
                if (!Enum.IsDefined(step.funType))
                {
                    EDebug.Log($"该剧情功能点没有实现 funType:{(int)step.funType}");
                    return false;
                }
                // A unit that is not on the field can't hold up the story.
                return Battle?.GetEntityByID(step.isHero, step.tempID).Alive() is not { } unit || Direct(unit, step);
        }
    }

    /// <summary>The player may raise the common banner at any time: nobody speaks before it is over.</summary>
    void Talk(StoryVO step)
    {
        const float LookAgain = 0.2f;
        if (curStory != step) return;      // skipped meanwhile
        if (ZAD.TeamSkillMgr.isUseingSkill)
        {
            BehaviourUtil.DelayCall(LookAgain, Talk, step);
            return;
        }
        if (step.isPauseFB) Battle?.LockNpcBehaviour();
        CallJSApi.CallJsFun(nameof(TruvelJsApi.OpenPlot), step.Int(1), 0);
    }

    /// <summary>The steps that tell a unit what to do.</summary>
    static bool Direct(CombatEntity unit, StoryVO step)
    {
        var place = unit.Transform;
        switch (step.funType)
        {
            case FunType.playAction: unit.characterAnim.Alive()?.Play(step.Text(3), step.Float(4), false); break;
            case FunType.userSkill:
                var result = unit.fightCtrl?.UseSkillByID(step.Int(3)) ?? EFightRst.EFIGHT_ERR;
                if (result == EFightRst.EFIGHT_OK) break;
                EDebug.LogWarning($"技能使用错误 id:{step.Int(3)} 结果:{result}");
                return false;
            case FunType.scale:
                unit.SetViewModel(true);
                var grow = unit.Object.GetOrAdd<TweenScale>();
                (grow.From, grow.To, grow.Duration) = (new(step.Float(3)), new(step.Float(4)), step.Float(5));
                grow.Restart();
                break;
            case FunType.addMonster: Summon(unit, step.Int(3), step.Int(4)); break;
            case FunType.addBuff: unit.buffCtrl?.AddBuff(step.Int(3), unit); break;
            case FunType.addRage: unit.AddRage(step.Int(3)); break;
            case FunType.trigger:
                unit.IsBirthEffect = step.Is(3);
                unit.OnTriggerFun(step.Int(3));
                break;
            case FunType.reduceHP:
                var excess = unit.hp / unit.maxHp - step.Float(3);
                if (excess > 0) unit.ReduceHP(MathF.Round(excess * unit.maxHp), null, EDamageType.NORMAL);
                break;
            case FunType.addSkill: unit.fightCtrl?.ForceAddSkill(step.Int(3)); break;
            case FunType.rotate: place.Euler = new(0, step.Float(3), 0); break;
            case FunType.setPos:
                place.Position = new(step.Float(4), step.Float(5), step.Float(6));
                place.Euler = place.Euler with { Y = step.Float(3) };
                break;
        }
        return true;
    }

    static void Summon(CombatEntity summoner, int monster, int buff)
    {
        var at = summoner.Transform.Position;
        var entry = new JSCLevelMonsterConfig { id = monster, x = at.X, y = at.Y, z = at.Z, rot = summoner.Transform.Euler.Y, lv = summoner.level };
        if (NpcMgr.instance.CreatNpc(entry, 0, 0, summoner, isSummon: false) is not Monster summoned) return;
        summoned.isImmediateActive = true;
        summoned.atkTarget = summoner.atkTarget;
        summoned.OnTriggerFun(summoner, AppearEffect);
        if (buff >= 1) summoned.buffCtrl?.AddBuff(buff);
    }

    static void Await(StoryVO step)
    {
        const int WaveWakes = 1, Dies = 2, LosesHealth = 3;
        switch (step.Int(3))
        {
            case WaveWakes: NpcMgr.instance.StoryTrigger(step.tempID); break;
            case Dies when step.isHero: HeroMgr.instance.StoryTriggerDead(step.tempID); break;
            case Dies: NpcMgr.instance.StoryTriggerDead(step.tempID); break;
            case LosesHealth: Battle?.GetEntityByID(step.isHero, step.tempID).Alive()?.StoryTriggerHPPre(step.Int(4)); break;
        }
    }
}
