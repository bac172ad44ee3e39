using Turntable = Bannerhall.Game.DailyTurntableMgr;

namespace Bannerhall.Game;

/// <summary>
/// Runs one battle: its clock, its waves, its end. A battle scene holds exactly one. It starts the other managers when
/// the scene has loaded and answers who stands on which side.
/// </summary>
public sealed partial class GameMgr : Component
{
    public static readonly GameEvent<int> WaveBegun = new(EventNameMgr.ENEMY_ROUND);

    public static readonly GameEvent OPEN_FINISH_PANLE = new("OPEN_FINISH_PANLE");
    public static readonly GameEvent<int> BATTLE_START = new("BATTLE_START");
    public static readonly GameEvent<int, int?> BATTLE_ENDED = new("BATTLE_ENDED");
    public static readonly GameEvent COMBAT_WIN = new("COMBAT_WIN");
    public static readonly GameEvent COMBAT_LOSE = new("COMBAT_LOSE");
    public static readonly GameEvent<int, bool> BATTLE_HEROORNPC_DEAD = new("BATTLE_HEROORNPC_DEAD");

    /// <summary>The lines of the player's units and of the others, and whether he won.</summary>
    public static readonly GameEvent<string, string, bool> BATTLE_HEROHPORMP_DATA = new("BATTLE_HEROHPORMP_DATA");
    public const string REPLAY_WIN = "REPLAY_WIN";
    public const string REPLAY_LOST = "REPLAY_LOST";
    public static readonly GameEvent SHOW_END = new("SHOW_END");

    /// <summary>A coin flies to the counter: how fast, the row of its effect, from where on the screen, and what it is worth.</summary>
    public static readonly GameEvent<float, int, Vector3, float> GET_COPPER = new("GET_COPPER");
    public static readonly GameEvent<FriendNpc> FRIEND_NPC_STATE = new("FRIEND_NPC_STATE");
    public static readonly GameEvent RECORD_PLAYER_DATA = new("RECORD_PLAYER_DATA");
    public static readonly GameEvent<FinishPanelType?> REQCHECKFINISH = new("REQCHECKFINISH");
    public const string LOST_REQCHECKFINISH = "LOST_REQCHECKFINISH";
    public static readonly GameEvent<bool> SETTING_GAME_SPEED = new("SETTING_GAME_SPEED");
    public static readonly GameEvent GAME_PAUSE = new("GAME_PAUSE");
    public const string UPDATE_GAME_SPEED = "UPDATE_GAME_SPEED";
    public static readonly GameEvent PUBLIC_CD_END = new("PUBLIC_CD_END");
    public static readonly GameEvent<int> OPEN_PlotMgr = new("OPEN_PlotMgr");
    public static readonly GameEvent CLOSE_PlotMgr = new("CLOSE_PlotMgr");
    public static readonly GameEvent<bool> DailyTurntableMgr = new("DailyTurntableMgr");
    public static readonly GameEvent<uint> GAMEINIT = new("GAMEINIT");
    public static readonly GameEvent<CSCheckFinishData?> GAMEWIN = new("GAMEWIN");
    public static readonly GameEvent GAMELOST = new("GAMELOST");
    public static readonly GameEvent OPENCOMBATPANEL = new("OPENCOMBATPANEL");

    /// <summary>Who has done damage, whether he is on the player's side, how much, and with which skill.</summary>
    public static readonly GameEvent<int, bool, float, int?> COMBATHURT = new("COMBATHURT");
    public const string SEND_REPLAYDATA = "SEND_REPLAYDATA";
    public static readonly GameEvent<string> GET_REPLAYDATA = new("GET_REPLAYDATA");

    /// <summary>A unit has fallen: its id, the name of its object in the scene, and whether it is a hero.</summary>
    public static readonly GameEvent<int, int, bool> OTHERDEAD = new("OTHERDEAD");
    public static readonly GameEvent<bool> UPDATEOnOffEffect = new("UPDATEOnOffEffect");

    static readonly PerGame<GameMgr?> running = new();
    static readonly PerGame<bool> won = new();
    static readonly PerGame<CSCheckFinishData?> finish = new();

    /// <summary>The controller of the battle being fought, if any.</summary>
    public static GameMgr? instance => running.Value.Alive();

    public static bool isWin { get => won.Value; set => won.Value = value; }
    public static CSCheckFinishData? finishData => finish.Value;

    public CSCheckPointUnit? checkPoint { get; set; }
    public vorudTipCfg? vorudTip { get; set; }
    public int level { get; set; }
    public FunctionType functionType { get; private set; } = FunctionType.CBT_normal;
    internal BattleKind Kind => BattleKind.Of(functionType);
    public PassType passType { get; private set; } = PassType.PT_deal_boss;
    public PanelType panelType { get; private set; } = PanelType.PT_pve;
    public FinishPanelType finishPanelType { get; private set; } = FinishPanelType.Instance;
    public ENavigateAIType navAIType { get; set; }
    public bool isSaveHpOrMp { get; private set; }
    public bool isCameraScale { get; set; }
    public bool IsPlayPuGongEffect { get; private set; }
    public bool IsOnTap { get; set; }

    public bool isStart { get; set; }
    public bool isBattleStart { get; set; }
    public bool isBattleEnd { get; set; }
    public bool isBattleEndBeforWin { get; set; }
    public bool isFinishEnd { get; private set; }
    public bool isAuto { get; set; }
    public bool isAutoSkill { get; set; }
    public bool isFrozen { get; set; }
    public bool isFrozenIdle { get; set; }
    public bool IsPlayPloting { get; set; }
    public bool isQuited { get; private set; }

    public SkillHurtShow? UIskillHurtShow { get; private set; }
    public BossAnimationMgr? bossAniMgr { get; private set; }
    public CameraAnimationMgr? cameraAnimationMgr { get; private set; }
    public CameraMouseMove_PVP? cameraMouseMove_PVP { get; private set; }

    /// <summary>A boss makes its entrance or the camera flies: everybody waits.</summary>
    public bool IsShowPlaying => bossAniMgr.Alive() is { IsPlaying: true } || cameraAnimationMgr.Alive() is { IsPlaying: true };

    checkpointCfg Row => checkPoint!.cfg!;

    protected override void OnCreated()
    {
        running.Value = this;
        Enabled = false;
        ReadStage();
        ZEventCenter.AddEventListener(SceneMgr.SCENE_START_LOAD, OnQuitGame);
        ZEventCenter.AddEventListener(SceneMgr.SCENE_LOAD_OK, OnSceneLoadOK);
        ZEventCenter.AddEventListener(PlotManager.Started, StartPlotEvent);
        ZEventCenter.AddEventListener(PlotManager.Ended, EndPlotEvent);
        ZEventCenter.AddEventListener(Turntable.SpinEnded, EndDailyZhuanpanPlayEvent);
        ZEventCenter.AddEventListener(UPDATEOnOffEffect, UpdateOnOffEffect);
    }

    void ReadStage()
    {
        checkPoint = ZAD.CSGameDataMgr.levelData.checkpointUnit;
        functionType = (FunctionType)Row.bigType;
        passType = (PassType)Row.passType;
        isCameraScale = !Row.Is_close;
        isSaveHpOrMp = Kind is SeriesBattle;
        navAIType = (ENavigateAIType)Row.AI;
        vorudTip = ZAD.CfgDataMgr.GetvorudTipCfg(Object.Game.Random.Range(1, ZAD.CfgDataMgr.GetvorudTipCfgDic().Count));
        if (Kind is CopperBattle) DailyTurntableMgr.Raise(true);
    }

    /// <summary>The scene stands: the managers start in their fixed order, then the clock after the camera's way in.</summary>
    public void OnSceneLoadOK()
    {
        ZEventCenter.RemoveEventListener(SceneMgr.SCENE_LOAD_OK, OnSceneLoadOK);
        finish.Value = new CSCheckFinishData();
        Enabled = true;
        PreparePublicCD();
        level = Row.mapID;
        GAMEINIT.Raise(checkPoint!.id);
        SetClock();
        ShowDamageTotals();
        IsPlayPuGongEffect = Row.attack_effect == 1;
        panelType = (PanelType)Row.panelType;
        finishPanelType = (FinishPanelType)Row.finishType;
        IsOnTap = Row.isTop == 0;

        IBehaviorCtrl.ChangeGamePatern(EGamePattern.Fighting);      // who left during a story left it at peace
        HeadUpBloodMgr.Instance.Init();
        HeroMgr.instance.Init();
        ReplayMgr.Instance.StartREC();
        NpcMgr.instance.Init();
        TargetMgr.instance.Init();
        ProgressMgr.Instance.Init();
        ZAD.TeamSkillMgr.Init();
        PrepareBossEntrance();
        PreparePatrolCamera();

        ZEventCenter.AddEventListener(COMBAT_WIN, OnCombatWin);
        ZEventCenter.AddEventListener(COMBAT_LOSE, OnCombatLose);
        ZEventCenter.AddEventListener(PlotManager.Ended, StartTime);
        isBattleStart = isBattleEnd = isAuto = isWin = isFinishEnd = isStart = false;
        IsTimeLock = true;
        if (Row.enterPlotId < 1) BehaviourUtil.DelayCall(Row.Camera_time + Row.wait_time, Begin);
    }

    /// <summary>The plot before the battle is over.</summary>
    public void StartTime()
    {
        if (Row.enterPlotId >= 1) Begin();
    }

    // Once: a later plot's end must not begin the battle, and its power buffs, again.
    void Begin()
    {
        if (IsDestroyed || isStart || isQuited) return;
        ZEventCenter.RemoveEventListener(PlotManager.Ended, StartTime);
        isStart = true;
        LetPlayerMoveCamera();
        ReplayMgr.Instance.ResetREC();
        if (!ReplayMgr.Instance.IsPlayREC || Row.enterPlotId < 1) UpdateCombatIndicator();
    }

    void LetPlayerMoveCamera()
    {
        if (Row.camera_limit == "" || Camera.Main is not { } camera) return;
        cameraMouseMove_PVP = camera.Object.GetOrAdd<CameraMouseMove_PVP>();
        cameraMouseMove_PVP.Init(Row.camera_limit);
    }

    // Made at once, its picture comes when it has loaded: an early hit finds the counter there.
    void ShowDamageTotals()
    {
        var total = UIskillHurtShow = new SkillHurtShow();
        UnitTemplates.Load("UI/CombatUI/CombatHurtCount/Panel_hurt", template =>
        {
            if (template != null && !IsDestroyed) total.OnAwake(template.Instantiate(ZAD.GlobalGOMgr.uiby3d.Alive()));
        });
    }

    void PrepareBossEntrance()
    {
        if (Row.bossAnimationId <= 0 || UnitTemplates.FindAny("Misc/BossAnimationTriger") is not { } template) return;
        bossAniMgr = template.Instantiate().Get<BossAnimationMgr>();
        bossAniMgr?.Init(Row.bossAnimationId);
    }

    // Some stages end with a camera's flight.
    void PreparePatrolCamera()
    {
        if (Row.passCameraAnimation is not { Length: > 0 } name || UnitTemplates.FindAny(CameraAnimationMgr.PATH + name)?.Get<CameraAnimation>() is null)
            return;
        var host = new SceneObject("patrol");
        cameraAnimationMgr = host.Add<CameraAnimationMgr>();
        cameraAnimationMgr.OnAwake(host, name);
    }

    // Between players, both sides are strengthened and know whom they hate from the first moment.
    void UpdateCombatIndicator()
    {
        (int Buff, int Config, bool Given)? power = passType switch
        {
            PassType.PT_pvpSelf or PassType.PT_AutoFight_pvp => (1004, 1030, true),
            PassType.PT_Fight_pvp => (1004, 1030, false),
            PassType.PT_Fight_GadSkill => (1006, 0, true),
            PassType.PT_Fight_pvp_InterService => (1007, 0, true),
            _ => null,
        };
        if (power is not var (buff, config, given)) return;
        foreach (var hero in HeroMgr.instance.GetAllHeros().ToArray()) Ready(hero);
        foreach (var enemy in NpcMgr.instance.GetAllMonsters().ToArray()) Ready(enemy);

        void Ready(CombatEntity unit)
        {
            if (given) unit.AddPowerBuff(buff, config);
            unit.hatredCtrl?.InitHatred();
            unit.IsCheckTarget = true;
        }
    }

    public void StartPlotEvent()
    {
        IsPlayPloting = true;
        CameraHelper.instance?.GiveWay();      // whoever speaks stands somewhere, not in the darkness of a cast
    }

    public void EndPlotEvent() => IsPlayPloting = false;
    public void UpdateOnOffEffect(bool isOn) => IsPlayPuGongEffect = isOn;

    public void EndDailyZhuanpanPlayEvent(int npcType, int index, int left)
    {
        var daily = ZAD.CSGameDataMgr.dailyData;
        (daily.npcType, daily.NumIndex, daily.SurpCount) = (npcType, index, left);
    }

    /// <summary>The battle scene is being left.</summary>
    public void OnQuitGame()
    {
        StopListening();
        isQuited = true;
        HeroMgr.instance.Clear();
        NpcMgr.instance.Clear();
    }

    protected override void OnDestroyed()
    {
        DailyTurntableMgr.Raise(false);
        EnemyDropMgr.Instance.Clear();
        ZAD.EffectMgr.Clear();
        ZAD.GameQutilyCtr.Clear();
        finish.Value = null;
        HeadUpBloodMgr.Instance.Clear();
        if (ReferenceEquals(running.Value, this)) running.Value = null;
        UIskillHurtShow?.OnDestroy();
        UIskillHurtShow = null;
        if (bossAniMgr.Alive() is { } entrance) entrance.Object.Destroy();
        StopListening();
        ZEventCenter.RemoveEventListener(PlotManager.Started, StartPlotEvent);
        ZEventCenter.RemoveEventListener(PlotManager.Ended, EndPlotEvent);
        ZEventCenter.RemoveEventListener(Turntable.SpinEnded, EndDailyZhuanpanPlayEvent);
        ZEventCenter.RemoveEventListener(UPDATEOnOffEffect, UpdateOnOffEffect);
    }

    void StopListening()
    {
        ZEventCenter.RemoveEventListener(SceneMgr.SCENE_START_LOAD, OnQuitGame);
        ZEventCenter.RemoveEventListener(SceneMgr.SCENE_LOAD_OK, OnSceneLoadOK);
        ZEventCenter.RemoveEventListener(PlotManager.Ended, PlayEndPlot);
        ZEventCenter.RemoveEventListener(PlotManager.Ended, StartTime);
        ZEventCenter.RemoveEventListener(COMBAT_WIN, OnCombatWin);
        ZEventCenter.RemoveEventListener(COMBAT_LOSE, OnCombatLose);
        ZEventCenter.RemoveEventListener(CameraAnimationMgr.CAMERA_PATROL_PLAY_END, PlayCameraAnimationEnd);
    }
}
