namespace Bannerhall.Engine;

/// <summary>
/// Plays one clip at a time, everywhere equally loud. Its clock runs in real time whether or not anything can be heard.
/// </summary>
public sealed class AudioSource : Component
{
    static readonly PerGame<List<AudioSource>> all = new(static () => []);

    /// <summary>Every source that is on.</summary>
    public static IReadOnlyList<AudioSource> All => all.Value;

    AudioClip? clip;

    public AudioClip? Clip
    {
        get => clip;
        set
        {
            if (ReferenceEquals(clip, value)) return;
            Stop();
            clip = value;
        }
    }

    public bool Loop { get; set; }
    public bool Mute { get; set; }
    public float Volume { get; set; } = 1;
    public float Pitch { get; set; } = 1;

    /// <summary>0 is kept longest and 256 given up first when there are more sounds than voices.</summary>
    public int Priority { get; set; } = 128;

    public bool PlayOnStart { get; set; }
    public bool IsPlaying { get; private set; }

    /// <summary>Seconds into the clip; 0 again when it has ended.</summary>
    public float Time
    {
        get => time;
        set
        {
            time = value;
            Jumps++;
        }
    }

    float time;

    /// <summary>Goes up whenever the sound must be taken up at another place than it has reached by itself.</summary>
    public int Jumps { get; private set; }

    /// <summary>Starts the clip, or goes on after a pause.</summary>
    public void Play()
    {
        if (clip is null || !IsActiveAndEnabled) return;
        if (time == 0 || IsPlaying) Time = 0;
        IsPlaying = true;
    }

    public void Pause() => IsPlaying = false;

    public void Stop()
    {
        IsPlaying = false;
        Time = 0;
    }

    protected override void OnEnable()
    {
        all.Value.Add(this);
        if (PlayOnStart) Play();
    }

    protected override void OnDisable()
    {
        Stop();
        all.Value.Remove(this);
    }

    protected override void Update()
    {
        if (!IsPlaying || clip is null) return;
        time += Object.Game.Clock.UnscaledDelta * Pitch;
        if (time < clip.Length) return;
        if (Loop && clip.Length > 0) time %= clip.Length;
        else if (!Loop) Stop();
    }

    protected override void OnCloned(CloneMap map) => (IsPlaying, time) = (false, 0);
}
