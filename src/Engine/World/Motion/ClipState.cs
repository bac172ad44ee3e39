namespace Bannerhall.Engine;

/// <summary>How one clip of a player runs.</summary>
public sealed class ClipState
{
    internal ClipState(Clip clip) => Clip = clip;

    public Clip Clip { get; }
    public string Name => Clip.Name;
    public float Length => Clip.Length;

    public float Speed { get; set; } = 1;

    /// <summary>Seconds played, going on past the length while the clip loops.</summary>
    public float Time { get; set; }

    /// <summary>Reads as the clip's own mode while it is <see cref="WrapMode.Default"/>.</summary>
    public WrapMode Wrap { get => wrap == WrapMode.Default ? Clip.Wrap : wrap; set => wrap = value; }

    /// <summary>A clip that is off holds its pose and its time.</summary>
    public bool Enabled { get; set; }

    /// <summary>Times through the clip; the whole part counts the loops done.</summary>
    public float NormalizedTime
    {
        get => Length > 0 ? Time / Length : 1;
        set => Time = value * Length;
    }

    public bool IsFinished => Wrap == WrapMode.Once && (Speed >= 0 ? Time >= Length : Time <= 0);

    WrapMode wrap;

    internal ClipState Copy() => new(Clip) { Speed = Speed, Time = Time, wrap = wrap, Enabled = Enabled };

    internal void Advance(float seconds)
    {
        Time += seconds * Speed;
        if (Wrap == WrapMode.Once) Time = Math.Clamp(Time, 0, Length);
    }

    /// <summary>The place within the clip, in seconds, that the time stands for.</summary>
    internal float Place()
    {
        if (Length <= 0) return 0;
        switch (Wrap)
        {
            case WrapMode.Loop:
                var looped = Time % Length;
                return looped < 0 ? looped + Length : looped;
            case WrapMode.PingPong:
                var there = MathF.Abs(Time) % (Length * 2);
                return there > Length ? Length * 2 - there : there;
            default:
                return Math.Clamp(Time, 0, Length);
        }
    }
}
