namespace Bannerhall.Game;

/// <summary>
/// Knows every level's layout. The file is read once, on a worker thread, and then only asked; start-up waits for
/// <see cref="inited"/>.
/// </summary>
public sealed class LevelConfigManager
{
    public const string File = "Data/Levels/MapbaseInfo";

    sealed class Flag
    {
        public volatile bool IsSet, HasFailed;
    }

    static readonly PerGame<LevelConfigManager?> current = new();
    static readonly PerGame<Flag> isRead = new(static () => new());

    readonly Dictionary<int, JSCLevelConfig> levelconfigdict = [];
    readonly Dictionary<int, JSCMapPathConfig> mapPathInfoDic = [];

    public static bool inited => isRead.Value.IsSet;

    /// <summary>True when the file could not be read: <see cref="inited"/> will stay false.</summary>
    public static bool failed => isRead.Value.HasFailed;

    public static LevelConfigManager instance
    {
        get
        {
            if (current.Value is { } known) return known;
            var made = current.Value = new LevelConfigManager();
            RunningGame.Current.StartThread("InitLevelCfgData", made.InitLevelConfig, ThreadPriority.Highest);
            return made;
        }
    }

    /// <summary>A store that holds these layouts from the beginning; no file is read.</summary>
    public static LevelConfigManager Use(JSCMapDataConfig layouts)
    {
        var made = current.Value = new LevelConfigManager();
        made.Take(layouts);
        return made;
    }

    void InitLevelConfig()
    {
        EDebug.Log("start level cfg init");
        try
        {
            Take(ReadFileTool.AddressToClass(File, LevelLayoutFile.Read));
        }
        catch (Exception error)
        {
            // Start-up stops and says so: a game without levels cannot be played.
            EDebug.LogError($"{File}: {error.Message}");
            isRead.Value.HasFailed = true;
            return;
        }
        EDebug.Log("end level cfg init");
    }

    void Take(JSCMapDataConfig layouts)
    {
        foreach (var level in layouts.jarr) levelconfigdict[level.id] = level;
        foreach (var path in layouts.pathjarr) mapPathInfoDic[path.id] = path;
        isRead.Value.IsSet = true;
    }

    public JSCLevelConfig? GetLevelConfigByID(int level) => levelconfigdict.GetValueOrDefault(level);

    public List<JSCMapPathPointInfoConfig>? GetMapathPointInfos(int level) =>
        mapPathInfoDic.GetValueOrDefault(GetLevelConfigByID(level)?.mapPathId ?? 0)?.pathPoints;

    public JSCLevelHeroConfig? GetHeroConfig(int level) => GetLevelConfigByID(level)?.hero;
    public JSCLevelHeroConfig? GetGuideHeroConfig(int level) => GetLevelConfigByID(level)?.guideHero;
    public int GetTotalRounds(int level) => GetLevelConfigByID(level)?.monsters.Count ?? 0;
    public int GetTotalOtherRounds(int level) => GetLevelConfigByID(level)?.others.Count ?? 0;
    public int GetTotalMonsters(int level, int round) => Wave(level, round)?.wave.Count ?? 0;
    public JSCLevelMonsterConfig? GetMonsterConfig(int level, int round, int index) => Wave(level, round)?.wave.ElementAtOrDefault(index);

    JSCWaveNpcConfig? Wave(int level, int round) => GetLevelConfigByID(level)?.monsters.ElementAtOrDefault(round);
}
