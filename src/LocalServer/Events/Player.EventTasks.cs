using Bannerhall.Game;
using static Bannerhall.Game.ActitityType;

namespace Bannerhall.LocalServer;

// The tasks of activities: those of the carnival's open days, and the challenges. Stages and levels count whenever they
// were reached, everything else from the activity's start.
partial class Player
{
    const int StageTask = 1, LevelTask = 2;

    public IEnumerable<MissionRecord> EventTasks(World world) => TasksByRun(world).Select(it => MissionOf(it.Run, it.Task));

    /// <summary>Which carnival rows a task belongs to is told with it.</summary>
    public void ClaimEventTask(uint task, World world)
    {
        var run = TasksByRun(world).First(it => it.Task.id == task).Run;
        Take(run, task);
        if (run.Type != JNH) return;
        var rows = Carnivals.Rows(run, world).Where(row => row.taskid == task && row.taskclass != Carnivals.Shop);
        Push(new Push12702 { aID = run.Id, eventList = [.. rows.Select(row => new EventRecord { eventID = (uint)row.id, missionID = task, state = 1 })] });
        Push(Carnivals.Progress(new Push12704 { aID = run.Id }, this, run, world));
    }

    /// <summary>The client adds challenges to the activities that their rows name.</summary>
    void TellChallenges(RunningEvent run, World world)
    {
        if (run.Type is not (>= JJZW and <= XSZK)) return;
        Push(new Push13902 { aID = run.Id, eventList = Challenges(run, world) });
    }

    public EventRecord[] ChallengesOf(RunningEvent run, World world) => Challenges(run, world);

    EventRecord[] Challenges(RunningEvent run, World world) =>
        [.. ChallengeRows(run, world).Select(row => new EventRecord { eventID = (uint)row.cid, missionID = (uint)row.id, state = MissionOf(run, row).state })];

    IEnumerable<(RunningEvent Run, JSCActivitytaskCfg Task)> TasksByRun(World world)
    {
        foreach (var run in EventCalendar.At(world.Clock.Now, world).Where(IsTold))
            foreach (var row in TasksOf(run, world.Clock.Now, world)) yield return (run, row);
    }

    static IEnumerable<JSCActivitytaskCfg> TasksOf(RunningEvent run, long at, World world) => run.Type switch
    {
        JNH => Carnivals.Rows(run, world).Where(row => row.taskclass != Carnivals.Shop && row.day <= Carnivals.DaysOpen(run, at))
            .Select(row => world.Tables.Find<JSCActivitytaskCfg>(row.taskid)).OfType<JSCActivitytaskCfg>(),
        (>= JJZW and <= XSZK) or ChallengeGifts or HolidayGifts => ChallengeRows(run, world),
        _ => [],
    };

    /// <summary>Tasks of a run that is over whose rewards could have been fetched on the player's last day, and were not.</summary>
    internal List<uint> DoneTasks(RunningEvent run, World world) =>
        [.. TasksOf(run, LastMoment(world), world).Select(row => MissionOf(run, row)).Where(static it => it.state == MissionRecord.Completed)
            .Select(static it => it.missionID)];

    static IEnumerable<JSCActivitytaskCfg> ChallengeRows(RunningEvent run, World world) =>
        world.Tables.All<JSCActivitytaskCfg>().Values.Where(row => world.Tables.Find<JSCActivityChallengeCfg>(row.cid)?.aid == run.Id);

    MissionRecord MissionOf(RunningEvent run, JSCActivitytaskCfg row)
    {
        var taken = RecordOf(run).Taken;
        // Goods count how often they were bought.
        if (run.Type is XSZK or HolidayGifts)
            return new()
            {
                missionID = (uint)row.id, kind = (uint)TASK_KIND.TK_ACTIVITY, count = taken.GetValueOrDefault((uint)row.id), state = MissionRecord.Running
            };
        var count = row.mtype switch
        {
            StageTask => HasPassed(row.paramater1) ? 1u : 0,
            LevelTask => Level,
            _ => DoneIn(run, (Deed)row.mtype),
        };
        return Mission(row.id, TASK_KIND.TK_ACTIVITY, count, row.mtype == StageTask ? 1 : row.paramater1, [.. taken.Keys]);
    }
}
