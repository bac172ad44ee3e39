using System.Collections;

namespace Bannerhall.Game;

/// <summary>A countdown in game seconds that can be paused. Yield it from a routine to wait for its end.</summary>
public sealed class WaitForSeconds : IEnumerator, IObject, IWaitable
{
    /// <summary>Its place in the list of running countdowns; -1 while it is in none.</summary>
    internal int Place = -1;

    public WaitForSeconds() { }
    public WaitForSeconds(float seconds) => lastSeconds = seconds;

    /// <summary>What is left; may go below zero.</summary>
    public float lastSeconds { get; set; }
    public bool ispause { get; set; }

    public bool IsDone => lastSeconds <= 0;

    public void Tick() => Tick(RunningGame.Current.Clock.Delta);

    internal void Tick(float delta)
    {
        if (!ispause) lastSeconds -= delta;
    }

    object? IEnumerator.Current => null;
    bool IEnumerator.MoveNext() => !IsDone;
    public void Reset() => ispause = false;
    public void Cleanup() { }
}
