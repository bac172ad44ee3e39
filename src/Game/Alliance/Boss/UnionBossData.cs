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
    public bool isRobScoreCanJoin() => robScoreList.Exists(static player => player.unionName != ZORUR.GameDataMgr.playerData.UnionName);

    /// <summary>The boss is about, and the player has a try left.</summary>
    public bool IsUnionBossFuncShow() => BossTimes.HourWithin(-60, 40) != null && (challengeTimes != 0 || robTimes != 0);
}

/// <summary>The day of the alliance's boss.</summary>
public static class BossTimes
{
    /// <summary>What happens to the boss; the main city's stage follows.</summary>
    public const int Arrives = 1, Fights = 2, Dies = 3, IsDead = 4, Gone = 5;

    const int Hour = 3600, Zone = 8 * Hour, Between = 3 * Hour;

    /// <summary>Tells one boss from the next: it changes at three, in the afternoon and at night.</summary>
    public static long Number => (long)((ZAD.TimeMgr.serverTime + Zone - Between) / (12 * Hour));

    /// <summary>The hour of the boss, while it is so many minutes after it; before it they are negative.</summary>
    public static int? HourWithin(int first, int last)
    {
        foreach (var hour in UnionBossRules.Hours)
            if (IsBetween(hour + Hours(first), Minutes(first), hour + Hours(last), Minutes(last))) return hour;
        return null;

        static int Hours(int minutes) => (int)Math.Floor(minutes / 60.0);
        static int Minutes(int minutes) => minutes - Hours(minutes) * 60;
    }

    /// <summary>Later than the first time of day, and not later than the second.</summary>
    public static bool IsBetween(int hour, int minute, int lastHour, int lastMinute) => IsBetween((hour, minute, 0), (lastHour, lastMinute, 0));

    static bool IsBetween((int Hour, int Minute, int Second) first, (int Hour, int Minute, int Second) last) =>
        JSUtil.isOverTime_H_M_S(first.Hour, first.Minute, first.Second) && !JSUtil.isOverTime_H_M_S(last.Hour, last.Minute, last.Second);

    public static int State => UnionBossRules.Hours.Select(StateAt).FirstOrDefault(static state => state != Gone, Gone);

    static int StateAt(int hour) =>
        IsBetween((hour - 1, 59, 54), (hour - 1, 59, 59)) ? Arrives
        : IsBetween((hour, 0, 0), (hour, 9, 58)) ? Fights
        : IsBetween((hour, 9, 57), (hour, 10, 0)) ? Dies
        : IsBetween((hour, 10, 0), (hour, 40, 0)) ? IsDead
        : Gone;
}

partial class GameDataMgr
{
    public UnionBossData UnionBossData;
}
