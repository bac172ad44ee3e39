namespace Bannerhall.LocalServer;

/// <summary>What belongs to one run of an activity; the next run begins with a new one.</summary>
public sealed class OfRun<T> where T : new()
{
    /// <summary>The activity: others of its kind have runs of their own. 0 from servers before this one.</summary>
    public uint Activity { get; set; }
    [NeverMoves] public long Begins { get; set; }
    public T State { get; set; } = new();

    /// <param name="begun">Called when the run is a new one.</param>
    public T In(RunningEvent run, Action? begun = null)
    {
        var isKnown = GoesOnIn(run);
        (Activity, Begins) = (run.Id, run.Begins);
        if (isKnown) return State;
        State = new();
        begun?.Invoke();
        return State;
    }

    /// <summary>Whether it is this run, perhaps at other times: an update may have moved it.</summary>
    public bool GoesOnIn(RunningEvent run) => (Activity == 0 || Activity == run.Id) && run.Continues(Begins);
}
