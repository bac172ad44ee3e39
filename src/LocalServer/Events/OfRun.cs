namespace Bannerhall.LocalServer;

/// <summary>What belongs to one run of an activity; the next run begins with a new one.</summary>
public sealed class OfRun<T> where T : new()
{
    [NeverMoves] public long Begins { get; set; }
    public T State { get; set; } = new();

    /// <param name="begun">Called when the run is a new one.</param>
    public T In(RunningEvent run, Action? begun = null)
    {
        if (Begins == run.Begins) return State;
        (Begins, State) = (run.Begins, new());
        begun?.Invoke();
        return State;
    }
}
