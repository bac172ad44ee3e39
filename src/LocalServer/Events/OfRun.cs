namespace Bannerhall.LocalServer;

/// <summary>What belongs to one run of an activity; the next run begins with a new one.</summary>
public sealed class OfRun<T> where T : new()
{
    public long Begins { get; set; }
    public T State { get; set; } = new();

    /// <param name="begun">Called when the run is a new one.</param>
    public T In(RunningEvent run, Action? begun = null)
    {
        var isKnown = run.Continues(Begins);
        Begins = run.Begins;
        if (isKnown) return State;
        State = new();
        begun?.Invoke();
        return State;
    }
}
