namespace Bannerhall.Game;

public enum DynaActityIdType { KFJNH = 2, BYQD = 21 }

/// <summary>A row of the carnival as the server tells it; 1 is completed.</summary>
public sealed record DynamicActivitiesEvent(uint eventID, uint missionID) { public uint state; }

/// <summary>How far the carnival has come. Times are the server's; 0 is none.</summary>
public sealed class DynamicActivitiesHelpData
{
    public int startTime, rewardTime;
    public uint days, goalPoint, canReward;
}

/// <summary>The carnivals: five days of three tabs with tasks and one with an offer, and a goal of all players.</summary>
public sealed partial class DynamicActivitiesData
{
    const int Shop = 4;
    const uint Done = 1;

    /// <summary>Offers whose tab was opened since the login.</summary>
    readonly HashSet<int> seenShops = [];
    readonly Dictionary<(int Activity, int Day, int Tab), List<JSCCarnivalCfg>> rows = [];

    public DynamicActivitiesHelpData daHelpData = new();
    public readonly List<DynamicActivitiesEvent> DAEvents = [];
    public readonly int maxDay = 5, maxTab = 4;

    /// <summary>The carnival that is shown, with its day and tab.</summary>
    public int ActityId, SelectDay = 1, SelectTask = 1;

    static TaskData Tasks => ZORUR.GameDataMgr.taskData;

    public IEnumerable<JSCCarnivalAllRewardCfg> carnivalAllRewardCfgList =>
        CfgMgr.Instance.GetCarnivalAllRewardCfgDic().Values.Where(row => row.aid == ActityId);

    public string GetTaskName(int day, int tab) => Rows(ActityId, day, tab) is [var first, ..] ? first.taskname : "";

    /// <summary>What can be claimed first, what is done last.</summary>
    public List<JSCCarnivalCfg> GetTaskListOrder(int day, int tab) =>
        [.. Rows(ActityId, day, tab).OrderByDescending(Rank).ThenBy(static row => row.id)];

    public JSCCarnivalGoodsCfg? GetCarnivalGoodsCfgByDay(int day) =>
        CfgMgr.Instance.GetCarnivalGoodsCfgDic().Values.FirstOrDefault(row => row.aid == ActityId && row.date == day);

    public void AddOrUpdateEvent(DynamicActivitiesEvent news)
    {
        if (DAEvents.Find(it => it.eventID == news.eventID && it.missionID == news.missionID) is { } known) known.state = news.state;
        else DAEvents.Add(news);
    }

    public bool IsFinishMission(int row, int task) => DAEvents.Exists(it => it.eventID == row && it.missionID == task && it.state == Done);

    /// <summary>The step of the common goal that so many points reach; 0 for none.</summary>
    public int GetAllRewardCfgId(int points) => carnivalAllRewardCfgList.LastOrDefault(row => row.needgoalpoint <= points)?.id ?? 0;
    public JSCCarnivalAllRewardCfg? GetLastRewardCfg() => carnivalAllRewardCfgList.LastOrDefault();

    /// <summary>A day's tab has something to claim, or an offer that was not looked at yet.</summary>
    public bool CanGetReward(int activity, int day, int tab)
    {
        if (!ZORUR.GameDataMgr.activityData.IsOpenJiaNianHuaActity(activity, false) || day > daHelpData.days) return false;
        return tab == Shop
            ? Rows(activity, day, tab).Exists(row => !IsFinishMission(row.id, row.taskid) && !seenShops.Contains(row.id))
            : Rows(activity, day,
            tab).Exists(static row => Tasks.IsHaveTask((uint)row.taskid)
            && Tasks.GetTaskUnit((uint)row.taskid) is { king: (uint)TASK_KIND.TK_ACTIVITY, state: MissionRecord.Completed });
    }

    public bool CanGetReward(int activity, int day) => Enumerable.Range(1, maxTab).Any(tab => CanGetReward(activity, day, tab));
    public bool CanGetReward(int activity) => Enumerable.Range(1, maxDay).Any(day => CanGetReward(activity, day)) || CanClaimGoal(activity);

    /// <summary>The gift for the goal of all players waits, and grows no more: it can be taken once. On the last day it is what has been reached.</summary>
    public bool CanClaimGoal(int activity)
    {
        var now = ZAD.TimeMgr.serverTime;
        if (!ZORUR.GameDataMgr.activityData.isHaveActivity(activity) || daHelpData.canReward != 0 || daHelpData.rewardTime > now) return false;
        var steps = CfgMgr.Instance.GetCarnivalAllRewardCfgDic().Values.Where(row => row.aid == activity).Select(static row => (long)row.needgoalpoint)
            .ToList();
        return steps.Count > 0 && daHelpData.goalPoint >= (daHelpData.startTime - now <= GameDay.Length ? steps.Min() : steps.Max());
    }

    /// <summary>The player has looked at an offer.</summary>
    public void UpdateTab4State(JSCCarnivalCfg row) => seenShops.Add(row.id);

    /// <summary>Red points of the days, the tabs and the carnival's button.</summary>
    public void Notify()
    {
        var activity = ActityId != 0 ? ActityId : Running(DynaActityIdType.KFJNH) ?? Running(DynaActityIdType.BYQD) ?? 0;
        for (var day = 1; day <= maxDay; day++) ZORUR.NotifyMgr.Notify(NotifyType.NT_DynamicActivityDay1 + day - 1, CanGetReward(activity, day), 0);
        for (var tab = 1; tab <= maxTab; tab++) ZORUR.NotifyMgr.Notify(NotifyType.NT_DynamicActivityTab1 + tab - 1, CanGetReward(activity, SelectDay, tab), 0);
        ZORUR.NotifyMgr.Notify(NotifyType.NT_CarnivalGoal, CanClaimGoal(activity));
        ZORUR.NotifyMgr.Notify(NotifyType.NT_BanYueQingDian, CanGetReward((int)DynaActityIdType.BYQD), 0);
        ZORUR.NotifyMgr.Notify(NotifyType.NT_JiaNianHua, CanGetReward((int)DynaActityIdType.KFJNH), 0);

        static int? Running(DynaActityIdType type) => ZORUR.GameDataMgr.activityData.isHaveActivity((int)type) ? (int)type : null;
    }

    int Rank(JSCCarnivalCfg row) =>
        IsFinishMission(row.id, row.taskid) ? -1
        : !Tasks.IsHaveTask((uint)row.taskid) ? 0
        : Tasks.GetTaskUnit((uint)row.taskid)!.state switch { MissionRecord.Completed => 2, > MissionRecord.Completed => -1, _ => 0 };

    List<JSCCarnivalCfg> Rows(int activity, int day, int tab)
    {
        if (!rows.TryGetValue((activity, day, tab), out var found))
            rows[(activity, day, tab)] = found =
                [.. CfgMgr.Instance.GetCarnivalCfgDic().Values.Where(row => row.aid == activity && row.day == day && row.taskclass == tab)];
        return found;
    }
}

partial class GameDataMgr
{
    public DynamicActivitiesData dynamicActivitiesData;
}
