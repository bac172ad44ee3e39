using System.Text.Json.Serialization;
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

public sealed class TaskState
{
    /// <summary>What was done today, and which daily tasks were claimed.</summary>
    public Dictionary<Deed, uint> Deeds { get; set; } = [];
    public HashSet<uint> ClaimedToday { get; set; } = [];

    /// <summary>Tasks that come once.</summary>
    public HashSet<uint> Claimed { get; set; } = [];
}

// Tasks: the day's, and the lines in which one follows the other.
partial class Player
{
    public TaskState Tasks { get; set; } = new();

    /// <summary>What the client knows of its tasks.</summary>
    [JsonIgnore] readonly Dictionary<uint, (uint Count, uint State)> toldTasks = [];

    /// <summary>Features call it when the player has done something that daily tasks ask for.</summary>
    public void Did(Deed deed, World world, uint times = 1)
    {
        BeginDay(world);
        Events.Done[deed] = Events.Done.GetValueOrDefault(deed) + times;
        Tasks.Deeds[deed] = Tasks.Deeds.GetValueOrDefault(deed) + times;
        TasksChanged(world);
    }

    /// <summary>Tells the client which tasks have come further.</summary>
    public void TasksChanged(World world)
    {
        if (NewsOfTasks(world) is { Length: > 0 } news) Push(new Push10902 { missionList = news });
    }

    /// <summary>All tasks, for a client that has just come.</summary>
    public MissionRecord[] ShowTasks(World world)
    {
        toldTasks.Clear();
        return NewsOfTasks(world);
    }

    public MissionRecord[] NewsOfTasks(World world)
    {
        var news = Missions(world).Where(it => !toldTasks.TryGetValue(it.missionID, out var told) || told != (it.count, it.state)).ToArray();
        foreach (var it in news) toldTasks[it.missionID] = (it.count, it.state);
        return news;
    }

    /// <summary>What can't be done now isn't asked for, unless it was done before.</summary>
    internal IEnumerable<MissionRecord> DailyMissions(World world)
    {
        if (!HasReached(Function.DailyTasks, world)) yield break;
        foreach (var row in world.Tables.All<JSCDailytaskCfg>().Values)
        {
            if (Level < row.start_level) continue;
            var place = (Function)(world.Tables.Find<JSCPropGetwayCfg>(row.jump)?.Level_limit_show ?? 0);      // 0 for none
            var task = Mission(row.id, TASK_KIND.TK_DAILY, Tasks.Deeds.GetValueOrDefault((Deed)row.mtype), row.paramater1, Tasks.ClaimedToday);
            // A client keeps what it was told: it has to hear that yesterday's task waits no more.
            if (task.state == MissionRecord.Running && place != 0 && !HasOpened(place, world)) task.state = MissionRecord.Hidden;
            yield return task;
        }
    }

    public IEnumerable<MissionRecord> Missions(World world)
    {
        foreach (var task in DailyMissions(world)) yield return task;

        var lines = world.Tables.All<JSCArchievetaskCfg>().Values.Where(row => !Tasks.Claimed.Contains((uint)row.id)).GroupBy(static row => row.task_line);
        foreach (var row in lines.Select(static line => line.MinBy(static row => row.id)!))
            yield return Mission(row.id, TASK_KIND.TK_ARCHIEVE, Progress(row), row.mtype == (int)LineGoal.ChapterPassed ? 1 : row.paramater1, Tasks.Claimed);

        foreach (var task in EventTasks(world)) yield return task;
    }

    public void BeginDayOfTasks(World world)
    {
        Tasks.Deeds.Clear();
        if (IsOnline) Tasks.Deeds[Deed.SignedIn] = 1;      // who plays through the morning is there today as well
        Tasks.ClaimedToday.Clear();
        Set(ItemData.ACTIVEVALUE, 0);
        CloseBoxes(world.Tables.All<JSCDailytreasureCfg>().Values.Select(static row => (uint)row.treasureID));
    }

    uint Progress(JSCArchievetaskCfg row) => (LineGoal)row.mtype switch
    {
        LineGoal.ChapterPassed => HasPassed(row.paramater2) ? 1u : 0,
        LineGoal.LevelReached => Level,
        LineGoal.HeroesOwned => (uint)Heroes.Count,
        _ => 0,
    };

    internal static MissionRecord Mission(int id, TASK_KIND kind, uint count, int target, HashSet<uint> claimed) => new()
    {
        missionID = (uint)id, kind = (uint)kind, count = Math.Min(count, (uint)target),
        state = claimed.Contains((uint)id) ? MissionRecord.Claimed : count >= target ? MissionRecord.Completed : MissionRecord.Running,
    };
}
