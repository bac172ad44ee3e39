using System.Collections;

namespace Bannerhall.Engine;

/// <summary>Something that can be waited for by yielding it from a routine.</summary>
public interface IWaitable
{
    bool IsDone { get; }
}

/// <summary>A running routine; yield it from another one to wait for its end.</summary>
public sealed class Routine : IWaitable
{
    internal readonly Stack<IEnumerator> Steps = new();
    internal IWaitable? WaitsFor;
    internal readonly Component Owner;
    internal readonly IEnumerator Source;

    internal Routine(IEnumerator steps, Component owner)
    {
        Source = steps;
        Owner = owner;
        Steps.Push(steps);
    }

    public bool IsDone { get; internal set; }
}

/// <summary>
/// Runs routines: the first step at once, then one step a frame after all updates. A routine may yield null
/// (the next frame), another routine, an <see cref="IWaitable"/>, or an enumerator that is then run to its end.
/// </summary>
public sealed class RoutineRunner
{
    readonly List<Routine> running = [];

    public Routine Start(IEnumerator steps, Component owner)
    {
        var routine = new Routine(steps, owner);
        running.Add(routine);
        Advance(routine);
        return routine;
    }

    public void Stop(Routine? routine)
    {
        if (routine != null) routine.IsDone = true;
    }

    public void Stop(IEnumerator steps)
    {
        foreach (var routine in running)
            if (ReferenceEquals(routine.Source, steps)) routine.IsDone = true;
    }

    public void StopOwnedBy(Component owner)
    {
        foreach (var routine in running)
            if (ReferenceEquals(routine.Owner, owner)) routine.IsDone = true;
    }

    internal void Resume()
    {
        var end = running.Count;
        for (var i = 0; i < end; i++)
        {
            var routine = running[i];
            if (routine.Owner.IsDestroyed || !routine.Owner.Object.ActiveInHierarchy) routine.IsDone = true;
            if (!routine.IsDone) Advance(routine);
        }
        running.RemoveAll(static r => r.IsDone);
    }

    static void Advance(Routine routine)
    {
        if (routine.WaitsFor is { IsDone: false }) return;
        routine.WaitsFor = null;
        try
        {
            while (!routine.IsDone && routine.Steps.TryPeek(out var steps))
            {
                if (!steps.MoveNext())
                {
                    routine.Steps.Pop();
                    continue;
                }
                switch (steps.Current)
                {
                    case IWaitable waitable:
                        if (waitable.IsDone) continue;
                        routine.WaitsFor = waitable;
                        return;
                    case IEnumerator inner:
                        routine.Steps.Push(inner);
                        continue;
                    default:
                        return;
                }
            }
            routine.IsDone = true;
        }
        catch (Exception error)
        {
            // One broken routine must not take the frame, and every other routine, with it.
            routine.IsDone = true;
            Log.Exception(error);
        }
    }
}
