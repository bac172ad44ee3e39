using System.Globalization;

namespace Bannerhall.Game;

/// <summary>What the player knows of the arena: the own place, the opponents, and what the last fights have brought.</summary>
public sealed class ArenaData
{
    /// <summary>1 is the best.</summary>
    public uint rank, maxRank;

    /// <summary>Of the player's line-up, as the server reckons it.</summary>
    public uint power;

    /// <summary>The place of who is being challenged.</summary>
    public uint challengerRank;

    /// <summary>Where the player stands after a fight: others may have beaten his rival, or himself, meanwhile.</summary>
    public void TakeRank(uint now) => (challengerRank, rank) = (now, Math.Max(rank, now));

    /// <summary>What a challenge costs.</summary>
    public uint energy;

    /// <summary>Challenges of today, and the points they brought.</summary>
    public uint battleTimes, jifen;

    /// <summary>Who stands in the list, the player as well.</summary>
    public readonly Dictionary<uint, OtherPlayer> otherPlayerDic = [];

    /// <summary>The reward for yesterday's place, while it waits to be shown.</summary>
    public DayRankInfo? dayRankInfo;

    /// <summary>Points rewards that were claimed; null until the server has told.</summary>
    public List<uint>? integralList;

    public List<BattleLog>? battleLogList;

    /// <summary>The log holds fights that the player has not seen. That stays so when he leaves before he has looked.</summary>
    public bool isNewBattleLog { get => StoredSettings.GetInt(NewsKey) == 1; set => StoredSettings.Set(NewsKey, value ? 1 : 0); }

    static string NewsKey => Player.ID.ToString(CultureInfo.InvariantCulture) + "Arena_BattleLog_New";

    /// <summary>What lay in the three boxes after a victory. The first is the player's.</summary>
    public ItemRecord[]? itemList;

    public const int QuickFightsKept = 5;

    /// <summary>What the last quick fights of this sign-in have brought, the earliest first.</summary>
    public List<FinishData> QuickFights { get; } = [];

    public void Remember(FinishData fight)
    {
        if (QuickFights.Count == QuickFightsKept) QuickFights.RemoveAt(0);
        QuickFights.Add(fight);
    }

    /// <summary>Gold for new best places that waits to be shown.</summary>
    public List<uint> hightRankRewards = [];

    /// <summary>The recorded battle that was fetched last.</summary>
    public JSReplayData? replayData;

    public ArenaWinData? arenaWinData;
    List<JSCJJCIntegralCfg>? allIntegralCfgList;

    public OtherPlayer? GetOtherPlayer(uint roleId) => otherPlayerDic.GetValueOrDefault(roleId);

    public List<HeroUnit> GetReplayMineHeros() => HeroesOf(replayData?.mine);
    public List<HeroUnit> GetReplayEnemyHeros() => HeroesOf(replayData?.enemy);

    static List<HeroUnit> HeroesOf(JSReplayPlayer? side) =>
        [.. (side?.heroInfoList ?? []).Select(static hero => new HeroUnit(hero.id) { lv = hero.lv, hurt = hero.hurt })];

    public bool NotifyTip_BattleLog() => IsOpen(Function.Arena) && isNewBattleLog;

    /// <summary>Whether a points reward can be claimed.</summary>
    public bool NotifyTip_Integral()
    {
        if (!IsOpen(Function.Arena)) return false;
        allIntegralCfgList ??= [.. CfgMgr.Instance.GetJJCIntegralCfgDic().Values];
        var points = Player.Score;
        return allIntegralCfgList.Exists(row => row.integral <= points && integralList?.Contains((uint)row.id) is not true);
    }

    public bool NotifyArena() => NotifyTip_Integral() || NotifyTip_BattleLog();
}

/// <summary>The reward for the place held when a day ended.</summary>
public sealed class DayRankInfo
{
    public uint addGold, addHonor, dayRank;
}

/// <summary>One fight of a contest, as its log tells of it.</summary>
public sealed class BattleLog
{
    public uint roleID;

    /// <summary>0 lost, anything else won.</summary>
    public uint type;
    public uint rivalID, rivalPower;
    public string rivalName = "", rivalIcon = "";
    public uint changeRank;

    /// <summary>Seconds since then.</summary>
    public uint battleTime;

    /// <summary>The rival's level.</summary>
    public uint lv;

    /// <summary>Empty where nothing was recorded.</summary>
    public string videoID = "";
}

partial class GameDataMgr
{
    public ArenaData arenaData;
}
