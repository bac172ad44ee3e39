using System.Collections;

namespace Bannerhall.Game;

/// <summary>A countdown in game seconds that can be paused. Yield it from a routine to wait for its end.</summary>
public sealed class WaitForSeconds : IEnumerator, IObject, IWaitable
{
    const int Minute = 60;

    /// <summary>Its place in the list of running countdowns; -1 while it is in none.</summary>
    internal int Place = -1;

    /// <summary>Some wait for days: beside so many seconds a float would lose those of a frame. The last minute is counted in floats, as battles are.</summary>
    double left;

    public WaitForSeconds() { }
    public WaitForSeconds(float seconds) => left = seconds;

    /// <summary>What is left; may go below zero.</summary>
    public float lastSeconds { get => (float)left; set => left = value; }
    public bool ispause { get; set; }

    public bool IsDone => left <= 0;

    public void Tick() => Tick(RunningGame.Current.Clock.Delta);

    internal void Tick(float delta)
    {
        if (!ispause) left = left > Minute ? left - delta : (float)left - delta;
    }

    object? IEnumerator.Current => null;
    bool IEnumerator.MoveNext() => !IsDone;
    public void Reset() => ispause = false;
    public void Cleanup() { }
}
