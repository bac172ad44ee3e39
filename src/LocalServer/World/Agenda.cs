namespace Bannerhall.LocalServer;

/// <summary>What happens by itself after a while: <c>World.Agenda.After(3, () => Answer(player))</c>. Hold the gate; what is called holds it too.</summary>
public sealed class Agenda(World world) : IDisposable
{
    readonly Dictionary<Timer, Action> waiting = [];
    bool isOver;

    public void After(double seconds, Action act) => Plan(seconds, () => Do(() =>
    {
        act();
        return false;
    }));

    /// <summary>Does something again and again, until it says false. A round that fails isn't the last one.</summary>
    public void Every(double seconds, Func<bool> round) => Plan(seconds, () =>
    {
        if (Do(round)) Every(seconds, round);
    });

    public void Dispose()
    {
        lock (world.Gate)
        {
            foreach (var timer in waiting.Keys) timer.Dispose();
            waiting.Clear();
            isOver = true;
        }
    }

    /// <summary>Does all that waits now, for tests that let hours pass.</summary>
    internal void Hurry()
    {
        foreach (var (timer, act) in waiting.ToArray()) Run(timer, act);
    }

    void Plan(double seconds, Action act)
    {
        if (world.Transaction is { } transaction)
        {
            transaction.Later(() => Plan(seconds, act));
            return;
        }
        if (isOver) return;
        Timer? timer = null;
        timer = new Timer(_ => Run(timer!, act));
        waiting[timer] = act;
        if (!world.Clock.IsStopped) timer.Change(TimeSpan.FromSeconds(seconds), Timeout.InfiniteTimeSpan);
    }

    void Run(Timer timer, Action act)
    {
        lock (world.Gate)
        {
            if (!waiting.Remove(timer)) return;      // the server has stopped
            timer.Dispose();
            act();
        }
    }

    /// <returns>Whether it wants to be done again.</returns>
    bool Do(Func<bool> act)
    {
        try
        {
            using var transaction = world.Begin();
            transaction.Watch(act);
            var goesOn = act();
            transaction.Commit();
            return goesOn;
        }
        catch (Exception error)
        {
            if (error is not PartFailed) world.Log($"something on the agenda failed: {error}");      // the next round leaves that part out
            return true;
        }
    }
}
