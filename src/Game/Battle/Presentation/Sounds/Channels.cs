namespace Bannerhall.Game;

/// <summary>A group of sounds with a common volume.</summary>
public abstract class ISound
{
    public virtual bool mute { get; set; }
    public virtual float volume { get; set; } = 1;

    public abstract AudioSource? Play(SoundCfg row, AudioClip? clip);
    public abstract void Pause();
    public abstract void RePlay();
    public abstract void SetPitch(float pitch, int id);
    public abstract void Stop();
    public abstract void StopByID(int id);
    public virtual void Update() { }
    public virtual void StopLoopSound() { }

    /// <summary>Sources live as long as the client and are used again and again.</summary>
    protected static AudioSource NewSource() => GlobalObject.GlobalObj.Add<AudioSource>();
}

/// <summary>The music: one piece at a time, without end.</summary>
public sealed class BGSound : ISound
{
    const int GivenUpFirst = 256;

    readonly AudioSource audioSource = NewSource();
    int curID = -1;
    bool isPlaying;

    public BGSound() => audioSource.Loop = true;

    public override bool mute { get => base.mute; set => base.mute = audioSource.Mute = value; }
    public override float volume { get => base.volume; set => base.volume = audioSource.Volume = value; }

    public override AudioSource? Play(SoundCfg row, AudioClip? clip)
    {
        if (row.id == curID)
        {
            if (!isPlaying) RePlay();
            return audioSource;
        }
        curID = row.id;
        audioSource.Stop();
        audioSource.Clip = clip;
        (audioSource.Pitch, audioSource.Priority, audioSource.Volume) = (1, GivenUpFirst, volume * row.volume);
        audioSource.Play();
        isPlaying = true;
        return audioSource;
    }

    public override void RePlay()
    {
        if (audioSource.Clip is null) return;
        audioSource.Play();
        isPlaying = true;
    }

    public override void Pause() => audioSource.Pause();

    public override void Stop()
    {
        audioSource.Stop();
        isPlaying = false;
    }

    public override void StopByID(int id) => Stop();
    public override void SetPitch(float pitch, int id) => audioSource.Pitch = pitch;
}
