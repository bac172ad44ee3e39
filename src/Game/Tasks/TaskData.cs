namespace Bannerhall.Game;

/// <summary>The player's tasks of all kinds.</summary>
public sealed partial class TaskData
{
    const int Chests = 5;

    readonly List<TaskUnit> _taskList = [];
    readonly Dictionary<uint, TaskUnit> _taskDic = [];

    /// <summary>The task whose claim the server confirmed last.</summary>
    public uint taskRwardId;

    /// <summary>The tab of the task screen: 0 daily tasks, 1 lines of tasks.</summary>
    public int toggle;

    public bool IsHaveTask(uint id) => _taskDic.ContainsKey(id);

    public TaskUnit? GetTaskUnit(uint id)
    {
        if (_taskDic.TryGetValue(id, out var unit)) return unit;
        EDebug.Log($"数据库中找不到ID{id}的任务");
        return null;
    }

    public void AddTaskUnitInList(TaskUnit unit)
    {
        if (_taskDic.TryAdd(unit.id, unit)) _taskList.Add(unit);
        else EDebug.Log("此任务已存在");
    }

    public void DeleteTaskUnit(uint id)
    {
        if (_taskDic.Remove(id, out var unit)) _taskList.Remove(unit);
    }

    public void DeleteArchieveUnit(uint id)
    {
        if (_taskDic.TryGetValue(id, out var unit) && unit.king == (uint)TASK_KIND.TK_ARCHIEVE) DeleteTaskUnit(id);
        ZORUR.NotifyMgr.Notify(NotifyType.NT_TASK_PERFORM, isTaskRedHint);
    }

    public List<TaskUnit> GetTaskList() => _taskList;
    public List<TaskUnit> GetTaskList(TASK_KIND type) => _taskList.FindAll(unit => unit.king == (uint)type);

    public List<TaskUnit> GetTaskArchieveList() =>
        Shown(TASK_KIND.TK_ARCHIEVE, TaskSort_Archieve).FindAll(static unit => Player.Level >= (long)unit.startLevel);
    public List<TaskUnit> GetTaskDailyList() => Shown(TASK_KIND.TK_DAILY, TaskSort_Daily);
    public List<TaskUnit> GetTaskZhengbaList() => Shown(TASK_KIND.TK_ZHENGBA, TaskSort_Daily);
    public List<TaskUnit> GetTaskActivityList() => GetTaskList(TASK_KIND.TK_ACTIVITY).FindAll(static unit => unit.state != MissionRecord.Hidden);

    public uint[] GetFinishTask(TASK_KIND kind) =>
        [.. GetTaskList(kind).Where(static unit => unit.state == MissionRecord.Completed).Select(static unit => unit.id)];

    public List<PropUnit> GetRewardList(uint id)
    {
        if (GetTaskUnit(id) is not { } unit) return [];
        unit.SetTaskReward();
        return unit.Rewardlist.ConvertAll(static reward => new PropUnit { id = reward.id, num = (uint)reward.num });
    }

    public int GetActivenessTotal() => Setting(Config.activeness_full);

    public bool isDiailyTaskRedHint => IsOpen(Function.DailyTasks) && GetTaskDailyList().Exists(static unit => unit.state == MissionRecord.Completed);
    public bool isArchieveTaskRedHint => GetTaskArchieveList().Exists(static unit => unit.state == MissionRecord.Completed);
    public bool isTaskRedHint => isDiailyTaskRedHint || isArchieveTaskRedHint;
    public bool JiaNianHuaRedHint => GetFinishTask(TASK_KIND.TK_ACTIVITY).Length > 0;
    public bool isTaskFnish(uint id) => id != 0 && _taskDic.TryGetValue(id, out var unit) && unit.state == MissionRecord.Completed;

    /// <summary>A chest of the day's activeness can be opened.</summary>
    public bool TaskBoxRedHint => ReachedBoxes.Any();

    /// <summary>The chests that wait to be opened.</summary>
    public IEnumerable<uint> ReachedBoxes => Enumerable.Range(1, Chests).Where(static id => CfgMgr.Instance.GetDailytreasureCfg(id) is { } row
        && Player.Activeness >= (long)row.activeness && ZORUR.GameDataMgr.boxRewardData.GetRewardBoxUnit((uint)row.treasureID) is { count: 0 })
        .Select(static id => (uint)id);

    public static int TaskSort_Daily(TaskUnit a, TaskUnit b) => (Rank(a, MissionRecord.Claimed), a.id).CompareTo((Rank(b, MissionRecord.Claimed), b.id));
    public static int TaskSort_Archieve(TaskUnit a, TaskUnit b) => (Rank(a, MissionRecord.Running), a.id).CompareTo((Rank(b, MissionRecord.Running), b.id));

    /// <summary>Completed tasks first, then running ones; those after the last known state are all alike.</summary>
    static uint Rank(TaskUnit unit, uint lastKnown) => unit.state switch
    {
        MissionRecord.Completed => 0,
        MissionRecord.Running => 1,
        MissionRecord.Claimed when lastKnown == MissionRecord.Claimed => 2,
        _ => 3,
    };

    List<TaskUnit> Shown(TASK_KIND kind, Comparison<TaskUnit> order)
    {
        var tasks = GetTaskList(kind).FindAll(static unit => unit.state is not (MissionRecord.Hidden or MissionRecord.Claimed));
        tasks.Sort(order);
        return tasks;
    }
}

partial class GameDataMgr
{
    public TaskData taskData;
}
