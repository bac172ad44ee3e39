using System.Globalization;

namespace Bannerhall.Game;

/// <summary>The season of the arena between servers: how the player stands, whom he may challenge, and the fight that goes on.</summary>
public sealed class ArenaInterServiceData
{
    const int Closed = 50522, NeedsLevel = 50523;

    /// <summary>The ground of the fight.</summary>
    public int checkPointId;

    /// <summary>From 1.</summary>
    public int CurrentRound = 1;

    /// <summary>The season, in server time.</summary>
    public uint openArenaInterServiceTime, closeArenaInterServiceTime;

    public uint[]? matchingServiceIds;
    public AISPlayerData? enemyPlayerData, ourPlayerData;
    public AISPlayerData[]? enemyPlayerGroupDatas;

    /// <summary>Made today.</summary>
    public uint challengeTimes;

    /// <summary>Points rewards that were claimed.</summary>
    public List<uint> integralList = [];
    public uint integral;

    /// <summary>The player is about to rise into the next tier.</summary>
    public bool canLvUp;

    /// <summary>The place that each tier asks for.</summary>
    public Dictionary<uint, int>? lvUpDes;

    /// <summary>The opponents come in with a movement when they are shown next.</summary>
    public bool isPlayUIAni;

    /// <summary>Place, level that it needs and whether it is open at all.</summary>
    Dictionary<int, int[]>? locationInfoDataDic;

    static uint Level => Player.Level;

    public bool NotifyArenaInterService() => NotifyTip_Integral();
    public bool NotifyTip_BattleLog() => false;

    /// <summary>Whether a points reward can be claimed.</summary>
    public bool NotifyTip_Integral() => IsOpen(Function.CrossArena)
        && CfgMgr.Instance.GetCrossPvpRevardCfgDic().Values.Any(row => row.integral <= integral && !integralList.Contains((uint)row.id));

    /// <summary>From the lowest up.</summary>
    public static IEnumerable<JSCCrosspvpRankCfg> Tiers => CfgMgr.Instance.GetCrosspvpRankCfgDic().Values.OrderBy(static row => row.type);

    public JSCCrosspvpRankCfg? GetCrosspvpRankCfgByType(long tier) => CfgMgr.Instance.GetCrosspvpRankCfgDic().Values.FirstOrDefault(row => row.type == tier);

    /// <summary>The badge of a tier.</summary>
    public string IconOf(long tier) => GetCrosspvpRankCfgByType(tier)?.icon ?? "";

    /// <summary>Places open for both teams, and for both sides, by the player's level.</summary>
    public bool IsOpenLocation(long location) => Lock(location) is not { } place || place[2] != 0 && place[1] <= Level;

    /// <summary>Why a place is closed.</summary>
    public string GetNoOpenContent(int location) => Lock(location) switch
    {
        { } place when place[2] == 0 => Text(Closed),
        { } place when place[1] > Level => Text(NeedsLevel, place[1]),
        _ => "",
    };

    int[]? Lock(long location)
    {
        locationInfoDataDic ??= SettingText(Config.cross_arena_places).Split(';', StringSplitOptions.RemoveEmptyEntries)
            .Select(static entry => NumberList.Parse(entry, ',', static number => int.Parse(number, CultureInfo.InvariantCulture)))
            .ToDictionary(static entry => entry[0]);
        return locationInfoDataDic.GetValueOrDefault((int)location);
    }

    public void RoundStart()
    {
        CurrentRound = 1;
        ZEventCenter.RemoveEventListener(HeroMgr.Fell, RefreshDeathHeroState);      // of a fight that was broken off
        ZEventCenter.AddEventListener(HeroMgr.Fell, RefreshDeathHeroState);
    }

    public void RoundNext() => CurrentRound++;
    public bool IsRoundEnd() => enemyPlayerData is null or { IsAllDeaths: true } || ourPlayerData is null or { IsAllDeaths: true };

    public void RoundEnd()
    {
        ZEventCenter.RemoveEventListener(HeroMgr.Fell, RefreshDeathHeroState);
        ReliveHeros();
    }

    public void ReliveHeros()
    {
        enemyPlayerData?.ReliveHeros();
        ourPlayerData?.ReliveHeros();
    }

    public void RefreshDeathHeroState(int hero, bool isOwn) => SideOf(isOwn)?.RefreshHeroState(hero);

    /// <param name="team">From 1, as the places.</param>
    public HeroUnit? GetHeroByTeamAndLocation(int team, int location) =>
        ourPlayerData?.GetAISHeroInfosByTeam(team - 1)?.Find(hero => hero.fighting.location == location)?.heroUnit;

    public void SetHurt(int hero, bool isOwn, float damage) => SideOf(isOwn)?.SetHurt(hero, damage);
    public void SetHpOrMp(bool isOwn, int hero, int hp, int rage) => SideOf(isOwn)?.SetHpOrMp(hero, hp, rage);

    public List<HeroUnit> GetEnemyHeroUnits() => enemyPlayerData?.GetHeroUnits() ?? [];
    public List<HeroUnit> GetOurHeroUnits() => ourPlayerData?.GetHeroUnits() ?? [];

    public ArenaInterServiceDataCsObj ToCSObj() => new() { enemyPlayerData = enemyPlayerData?.ToCSObj(), ourPlayerData = ourPlayerData?.ToCSObj() };

    AISPlayerData? SideOf(bool isOwn) => isOwn ? ourPlayerData : enemyPlayerData;
}

partial class GameDataMgr
{
    public ArenaInterServiceData arenaInterServiceData;
}

/// <summary>Somebody in the ranking of a tier.</summary>
public sealed class AISRankInfo
{
    public string name = "", server = "";
    public uint lv, vipLv, power, serverID, roleID, score, rank, arenaLv;
    public LeaderRecord leader = new();
}
