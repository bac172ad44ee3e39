namespace Bannerhall.Game;

public enum UnionScoreEnum { union, personal }

/// <summary>A row of the rankings round the alliance's boss.</summary>
public readonly record struct UnionBossScoreItem(uint rank, string name, uint score, uint isSelf, uint joinNums, uint titleID, uint showID);

/// <summary>The boss that the alliances fight at midday and in the evening: tries, points, rankings and who can be robbed.</summary>
public sealed class UnionBossData
{
    readonly List<UnionBossScoreItem> unionScoreList = [], personalScoreList = [];
    readonly List<OtherPlayer> robScoreList = [];

    /// <summary>The ranking that the screen shows.</summary>
    public UnionScoreEnum curUnionScoreEnum;

    /// <summary>Tries left, and how many were bought.</summary>
    public uint robTimes, challengeTimes, challengeBuyTimes;

    /// <summary>Ranks are 0 for who has none.</summary>
    public uint myScoreRanks, myScore, myUnionScoreRanks, myUnionScore, myUnionJoinNums;

    public void AddUnionScoreList(uint rank, string name, uint score, uint isSelf, uint joinNums, uint titleID, uint showID) =>
        unionScoreList.Add(new(rank, name, score, isSelf, joinNums, titleID, showID));
    public List<UnionBossScoreItem> GetUnionScoreList() => unionScoreList;
    public void ClearUnionScoreList() => unionScoreList.Clear();

    public void AddPersonalScoreList(uint rank, string name, uint score, uint isSelf, uint joinNums, uint titleID, uint showID) =>
        personalScoreList.Add(new(rank, name, score, isSelf, joinNums, titleID, showID));

    /// <param name="isOffme">1 leaves the player himself out.</param>
    public List<UnionBossScoreItem> GetPersonalScoreList(int isOffme = 0) =>
        isOffme == 1 ? personalScoreList.FindAll(static row => row.isSelf == 0) : personalScoreList;
    public void ClearPersonalScoreList() => personalScoreList.Clear();

    public void AddRobScoreList(OtherPlayer player) => robScoreList.Add(player);
    public List<OtherPlayer> GetRobScoreList() => robScoreList;
    public void ClearRobScoreList() => robScoreList.Clear();

    /// <summary>Whether anybody of another alliance can be robbed.</summary>
    public bool isRobScoreCanJoin() => robScoreList.Exists(static player => player.unionName != Player.UnionName);

    /// <summary>The boss is about, and the player has a try left.</summary>
    public bool IsUnionBossFuncShow() => BossTimes.HourWithin(-60, 40) != null && (challengeTimes != 0 || robTimes != 0);
}

/// <summary>The day of the alliance's boss.</summary>
public static class BossTimes
{
    /// <summary>What happens to the boss; the main city's stage follows.</summary>
    public const int Arrives = 1, Fights = 2, Dies = 3, IsDead = 4, Gone = 5;

    const int Minute = 60, Hour = 60 * Minute, Zone = 8 * Hour, Between = 3 * Hour;

    /// <summary>How each of his visits goes, by the seconds since his hour began. In its first one he is between arriving and fighting.</summary>
    static readonly (int From, int State)[] visit = [(-5, Arrives), (0, Gone), (1, Fights), (599, Dies), (601, IsDead), (40 * Minute + 1, Gone)];

    /// <summary>His day, from midnight on.</summary>
    static readonly (int From, int State)[] day =
        [(0, Gone), .. UnionBossRules.Hours.SelectMany(static hour => visit.Select(part => (hour * Hour + part.From, part.State)))];

    /// <summary>Tells one boss from the next: it changes at three, in the afternoon and at night.</summary>
    public static long Number => (long)((ZAD.TimeMgr.serverTime + Zone - Between) / (12 * Hour));

    /// <summary>The seconds that he still stays; null while he isn't there.</summary>
    public static int? Left => HourWithin(0, UnionBossRules.Lasts / Minute) is { } hour ? hour * Hour + UnionBossRules.Lasts - Now : null;

    public static int State => Array.FindLast(day, static part => part.From <= Now).State;

    /// <summary>Seconds since midnight.</summary>
    static int Now => (int)((ZAD.TimeMgr.serverTime + Zone) % (24 * Hour));

    /// <summary>The hour of the boss, while it is later than so many minutes after it, and not later than so many; before it they are negative.</summary>
    public static int? HourWithin(int first, int last)
    {
        foreach (var hour in UnionBossRules.Hours)
            if (Now - hour * Hour is var passed && passed > first * Minute && passed <= last * Minute) return hour;
        return null;
    }
}

partial class GameDataMgr
{
    public UnionBossData UnionBossData;
}
