namespace Bannerhall.Game;

/// <summary>What stands beside the chests.</summary>
public enum XianShiBaoXiangShowType { HERO = 1, PET = 2 }

/// <summary>The state of the limited-time chests as one answer told it.</summary>
public sealed class XianShiBaoXiangData
{
    public sealed class RankInfo
    {
        public uint roleID;
        public string roleName = "";
        public uint rank, integral;
    }

    public sealed class Item { public uint itemID, itemNum; }

    public uint integral;

    /// <summary>0 while a free chest is left.</summary>
    public uint freeTimes;

    /// <summary>0 without a place.</summary>
    public int myRank;

    /// <summary>Null when the answer was without.</summary>
    public RankInfo[]? rankList;

    public static JSCActivityLimitedTimeCfg? GetActivityLimitedTimeCfg(int activityId) =>
        CfgMgr.Instance.GetActivityLimitedTimeCfgDic().Values.FirstOrDefault(row => row.activityID == activityId);

    /// <summary>A free chest of the day, or a box that enough points have opened.</summary>
    public bool IsWaiting(int activityId) => ZORUR.GameDataMgr.activityData.GetActivityUnit(activityId) is { } running
        && (freeTimes == 0 && Draws.Left(running.activityRealEndTime) > 0 || GetActivityLimitedTimeCfg(activityId)?.Boxes is { } boxes
            && Array.Exists(boxes, box => integral >= (long)box.Needed && ZORUR.GameDataMgr.boxRewardData.GetRewardBoxUnit((uint)box.Id) is { count: 0 }));

    public static List<JSCActivityLimitedTimeRankCfg> GetActivityLimitedTimeRankCfgByActivityId(int activityId) =>
        [.. CfgMgr.Instance.GetActivityLimitedTimeRankCfgDic().Values.Where(row => row.activityID == activityId)];
}
