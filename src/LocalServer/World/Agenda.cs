namespace Bannerhall.LocalServer;

/// <summary>What happens by itself after a while: <c>World.Agenda.After(3, () => Answer(player))</c>. Hold the gate; what is called holds it too.</summary>
public sealed class Agenda(World world) : IDisposable
{
    readonly HashSet<Timer> waiting = [];

    public void After(double seconds, Action act)
    {
        if (world.Transaction is { } transaction)
        {
            transaction.Later(() => After(seconds, act));
            return;
        }
        Timer? timer = null;
        timer = new Timer(_ => Run(timer!, act));
        waiting.Add(timer);
        timer.Change(TimeSpan.FromSeconds(seconds), Timeout.InfiniteTimeSpan);
    }

    public void Dispose()
    {
        lock (world.Gate)
        {
            foreach (var timer in waiting) timer.Dispose();
            waiting.Clear();
        }
    }

    void Run(Timer timer, Action act)
    {
        lock (world.Gate)
        {
            if (!waiting.Remove(timer)) return;      // the server has stopped
            timer.Dispose();
            try
            {
                using var transaction = world.Begin();
                act();
                transaction.Commit();
            }
            catch (Exception error)
            {
                world.Log($"something on the agenda failed: {error}");
            }
        }
    }
}
