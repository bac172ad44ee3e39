using System.Collections;

namespace Bannerhall.Game;

/// <summary>
/// Work for later: calls after some game seconds, and routines that go on over several frames. Everything has an
/// id to pause or cancel it by; cancelling what has ended is harmless. Main thread only.
/// </summary>
public sealed partial class BehaviourUtil : Component
{
    sealed class Schedule
    {
        public BehaviourUtil? globalHost;
        public uint curID;
        public readonly Dictionary<uint, WaitForSeconds> allWaitSecondDic = [];
        public readonly Dictionary<uint, (IEnumerator Steps, Routine? Running)> allRoutineDic = [];
        public readonly List<WaitForSeconds> allRoutineList = [];
    }

    static readonly PerGame<Schedule> schedule = new(static () => new());
    static readonly PerGame<Action?> backKey = new();

    /// <summary>The back key of a phone, Escape on a keyboard, went down.</summary>
    public static event Action? BackKeyPressed
    {
        add => backKey.Value += value;
        remove => backKey.Value -= value;
    }

    /// <summary>A publisher's plug-in has its own answer to the back key.</summary>
    public static bool IsBackKeyTaken => backKey.Value != null;

    public static BehaviourUtil GlobalHost
    {
        get
        {
            ref var host = ref schedule.Value.globalHost;
            return host.Alive() ?? (host = GlobalObject.AddComponent<BehaviourUtil>());
        }
    }

    /// <summary>Starts a routine. Only <see cref="StopAllRoutine"/> ends it, as its id stays here.</summary>
    public static new Routine StartRoutine(IEnumerator routine) => StartRoutine(routine, ++schedule.Value.curID);

    public static Routine StartRoutine(IEnumerator routine, uint id)
    {
        var all = schedule.Value;
        all.allRoutineDic[id] = (routine, null);      // before its first step, which may end it again
        var running = RunningGame.Current.Routines.Start(routine, GlobalHost);
        if (all.allRoutineDic.TryGetValue(id, out var entry) && entry.Steps == routine) all.allRoutineDic[id] = (routine, running);
        return running;
    }

    /// <summary>Registers a countdown under the last id given out. Yield the result to wait for it.</summary>
    public static IWaitable StartRoutine(WaitForSeconds countdown)
    {
        var all = schedule.Value;
        all.allWaitSecondDic[all.curID] = countdown;
        countdown.Place = all.allRoutineList.Count;
        all.allRoutineList.Add(countdown);
        return countdown;
    }

    /// <summary>Cancels what is registered under the id: its call is not made.</summary>
    public static void StopRoutine(uint id)
    {
        var all = schedule.Value;
        if (all.allRoutineDic.Remove(id, out var routine)) GlobalHost.StopRoutine(routine.Running);
        if (all.allWaitSecondDic.Remove(id, out var countdown)) GiveBack(all, countdown);
    }

    public static new void StopRoutine(IEnumerator routine) => RunningGame.Current.Routines.Stop(routine);

    /// <summary>Cancels everything. Ids go on counting.</summary>
    public static void StopAllRoutine()
    {
        var all = schedule.Value;
        foreach (var countdown in all.allRoutineList)
        {
            countdown.Place = -1;
            ObjectPool<WaitForSeconds>.Recycle(countdown);
        }
        all.allWaitSecondDic.Clear();
        all.allRoutineList.Clear();
        all.allRoutineDic.Clear();
        GlobalHost.StopAllRoutines();
    }

    /// <summary>Holds a delayed call where it is, or lets it go on. One whose time is up already is still made.</summary>
    public static void SetPause(uint id, bool pause)
    {
        if (schedule.Value.allWaitSecondDic.TryGetValue(id, out var countdown)) countdown.ispause = pause;
    }

    public static WaitForSeconds GetWaitSeconds(float seconds)
    {
        var countdown = ObjectPool<WaitForSeconds>.GetObj();
        countdown.lastSeconds = seconds;
        return countdown;
    }

    protected override void Update()
    {
        var delta = Object.Game.Clock.Delta;
        foreach (var countdown in schedule.Value.allRoutineList) countdown.Tick(delta);
        if (Object.Game.Input.WentDown(Key.Escape)) backKey.Value?.Invoke();
    }

    static uint Start(IEnumerator call)
    {
        var id = ++schedule.Value.curID;
        StartRoutine(call, id);
        return id;
    }

    static IEnumerator WaitAndCall(float delay, Action call)
    {
        var all = schedule.Value;
        var id = all.curID;
        var countdown = GetWaitSeconds(delay);
        StartRoutine(countdown);
        // Without a delay it is still made later, never inside the scheduling call.
        yield return countdown.IsDone ? null : countdown;

        GiveBack(all, countdown);
        all.allRoutineDic.Remove(id);
        all.allWaitSecondDic.Remove(id);
        call();
    }

    static void GiveBack(Schedule all, WaitForSeconds countdown)
    {
        var (last, place) = (all.allRoutineList[^1], countdown.Place);
        all.allRoutineList[place] = last;
        last.Place = place;
        countdown.Place = -1;
        all.allRoutineList.RemoveAt(all.allRoutineList.Count - 1);
        ObjectPool<WaitForSeconds>.Recycle(countdown);
    }
}
