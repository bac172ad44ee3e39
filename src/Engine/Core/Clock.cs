namespace Bannerhall.Engine;

/// <summary>All of a game's times. They come from the seconds given to each step, never from the machine's clock.</summary>
public sealed class Clock
{
    /// <summary>A frame longer than this counts as this long for scaled time, so that a hitch does not throw units about.</summary>
    public const float LongestFrame = 1 / 3f;

    double fixedLeft;

    /// <summary>Game seconds since the start, scaled.</summary>
    public double Time { get; private set; }

    /// <summary>Length of this frame in game seconds.</summary>
    public float Delta { get; private set; }

    /// <summary>Length of this frame in real seconds.</summary>
    public float UnscaledDelta { get; private set; }

    /// <summary>Real seconds since the start.</summary>
    public double RealTime { get; private set; }

    /// <summary>
    /// Real seconds that passed without the game since its start: the machine slept, or something held the window. Less than 0 once its clock was put back.
    /// </summary>
    public double SleptFor { get; private set; }

    public double SceneLoadedAt { get; internal set; }
    public double TimeSinceSceneLoad => Time - SceneLoadedAt;

    public float FixedDelta { get; set; } = 0.02f;
    public float Scale { get; set; } = 1;
    public int Frame { get; private set; }

    public void Sleep(double seconds) => SleptFor += seconds;

    internal void Advance(double seconds)
    {
        Frame++;
        RealTime += seconds;
        UnscaledDelta = (float)seconds;
        Delta = MathF.Min((float)seconds, LongestFrame) * Scale;
        Time += Delta;
        fixedLeft += Delta;
    }

    internal bool TakeFixedStep()
    {
        if (fixedLeft < FixedDelta) return false;
        fixedLeft -= FixedDelta;
        return true;
    }
}
