namespace Bannerhall.Game;

/// <summary>The groups a level's layout places units in.</summary>
public enum EditorNpcType { monsters, others, unFinish }

/// <summary>
/// Everybody in a battle who is not of the squad: waves of monsters, the opponent's heroes, friendly NPCs, portals,
/// gates. Lives for the whole game; <see cref="Init"/> begins a battle and <see cref="Clear"/> ends it.
/// </summary>
public sealed partial class NpcMgr
{
    public static readonly GameEvent StoryWave = new(PanelEventID.STORY_TRIGGERMONSTER);

    public const string BOSS_DEAD = "BOSS_DEAD";
    public static readonly GameEvent CurentGroupDeath_NPC = new("CurentGroupDeath_NPC");
    public const string KillAllMonster = "KillAllMonster";
    public const int DEVILHEROID = HeroMgr.GADHEROID;

    const int WakeEffect = 365, AppearEffect = 366;

    static readonly PerGame<NpcMgr?> current = new();
    public static NpcMgr instance => current.Value ??= new();

    readonly List<CombatEntity> curNpcList = [], curOtherlist = [], curUnFinishList = [], curGuideList = [];
    readonly List<CombatEntity> monsterList = [], friendsList = [], neutralList = [];
    readonly Dictionary<int, JSCWaveNpcConfig> cacheNpcDict = [], cacheOtherDict = [], cachePlotDict = [], cacheGuideDict = [];

    public readonly List<int> deathList = [];
    public readonly List<int> GlobalBuffIDList = [];

    GameMgr gameMgr = null!;
    JSCLevelConfig? levelConfig;
    int curStoryMonsterID;

    /// <summary>Nobody who counts is left of the present wave. Friends and helpers may still die before the next one comes.</summary>
    bool isWaveBeaten;

    public SceneObject? monsterContainer { get; private set; }
    public Boss? boss { get; set; }
    public Biaoche? biaoche { get; private set; }
    public int curRound { get; set; }
    public int curOtherRound { get; set; }
    public int TotalRound => LevelConfigManager.instance.GetTotalRounds(gameMgr.level);

    /// <summary>A new wave comes by itself when the last one is beaten.</summary>
    public bool IsNotCreateMonster { get; set; } = true;

    /// <inheritdoc cref="HeroMgr.isPowerBuff"/>
    public bool isPowerBuff;
    public bool isKillBoss { get; set; }

    checkpointCfg Stage => gameMgr.checkPoint!.cfg!;

    public void Init()
    {
        ZEventCenter.AddEventListener(CurentGroupDeath_NPC, CreatNextNpcList);
        gameMgr = GameMgr.instance!;
        monsterContainer = RunningGame.Current.Objects.Find("Monsters") ?? new SceneObject("Monsters");
        LoadNpcList();
        isKillBoss = isWaveBeaten = false;
        curRound = curOtherRound = subMonsterFightNum = 0;
        biaoche = null;
        SetJSCWaveNpcConfigPvp();
        heroIndex = FirstReserve;
        gameMgr.Kind.PlaceEnemies(this);
        InitSubMonsters();
        IsNotCreateMonster = Stage.isAutoCreatNpc;
    }

    public void LoadNpcList()
    {
        levelConfig = LevelConfigManager.instance.GetLevelConfigByID(gameMgr.level);
        Fill(cacheNpcDict, levelConfig?.monsters);
        Fill(cacheOtherDict, levelConfig?.others);
        Fill(cacheGuideDict, levelConfig?.guide);
        Fill(cachePlotDict, levelConfig?.plot);

        static void Fill(Dictionary<int, JSCWaveNpcConfig> cache, List<JSCWaveNpcConfig>? waves)
        {
            cache.Clear();
            for (var i = 0; i < waves?.Count; i++) cache[i] = waves[i];
        }
    }

    /// <summary>The level's waves. They bring its second row of groups along.</summary>
    internal void StartWaves(bool withOthers = true)
    {
        curRound = curOtherRound = -1;
        // These two wait until the battle screen has shown its tip or turned its wheel.
        if (gameMgr.passType is not (PassType.PT_KillTipAttrMonster or PassType.PT_daily_copperMonster_dekaron))
            CurentGroupDeath_NPC.Raise();
        if (withOthers) CreatNextOtherList();
    }

    /// <summary>The battle is over: everybody left is cleared away.</summary>
    public void Clear()
    {
        ZEventCenter.RemoveEventListener(CurentGroupDeath_NPC, CreatNextNpcList);
        foreach (var unit in (CombatEntity[])[.. monsterList, .. friendsList, .. neutralList]) unit.Clear();
        foreach (var list in (List<CombatEntity>[])[curNpcList, curOtherlist, monsterList, friendsList, neutralList, curGuideList, curUnFinishList])
            list.Clear();
        foreach (var cache in (Dictionary<int, JSCWaveNpcConfig>[])[cacheNpcDict, cacheOtherDict, cachePlotDict, cacheGuideDict]) cache.Clear();
        GlobalBuffIDList.Clear();
        deathList.Clear();
        boss = null;
        biaoche = null;
        devilMonster = null;
        ClearMonsterUnits();
    }
}
