using System.Runtime.InteropServices;
using Raylib_cs;

namespace Bannerhall.Engine.Window;

/// <summary>One source as the sound device plays it.</summary>
abstract class Voice(AudioClip clip) : IDisposable
{
    /// <summary>Seconds up to which a sound is unpacked into memory; longer ones are read as they play.</summary>
    public const float LongestShort = 12;

    int jumps = -1;
    bool isRunning;

    public AudioClip Clip { get; } = clip;

    public void Follow(AudioSource source)
    {
        Set(source.Mute ? 0 : Math.Clamp(source.Volume, 0, 1), Math.Clamp(source.Pitch, 0.1f, 4));
        if (source.Jumps != jumps)
        {
            jumps = source.Jumps;
            isRunning = false;
            Stop();
            if (source.IsPlaying) Start(source.Time);
            isRunning = source.IsPlaying;
        }
        else if (source.IsPlaying != isRunning)
        {
            isRunning = source.IsPlaying;
            if (isRunning) Resume();
            else Pause();
        }
        if (isRunning) Keep(source.Loop);
    }

    public abstract void Dispose();
    protected abstract void Set(float volume, float pitch);
    protected abstract void Start(float seconds);
    protected abstract void Pause();
    protected abstract void Resume();
    protected abstract void Stop();

    /// <summary>Called in every frame in which the sound goes on.</summary>
    protected abstract void Keep(bool loops);
}

sealed class ShortVoice(AudioClip clip, ShortSounds sounds) : Voice(clip)
{
    readonly Raylib_cs.Sound sound = Raylib.LoadSoundAlias(sounds.Of(clip));

    public override void Dispose()
    {
        Raylib.StopSound(sound);
        Raylib.UnloadSoundAlias(sound);
    }

    protected override void Set(float volume, float pitch)
    {
        Raylib.SetSoundVolume(sound, volume);
        Raylib.SetSoundPitch(sound, pitch);
    }

    protected override void Start(float seconds) => Raylib.PlaySound(sound);
    protected override void Pause() => Raylib.PauseSound(sound);
    protected override void Resume() => Raylib.ResumeSound(sound);
    protected override void Stop() => Raylib.StopSound(sound);

    protected override void Keep(bool loops)
    {
        if (loops && !Raylib.IsSoundPlaying(sound)) Raylib.PlaySound(sound);
    }
}

sealed unsafe class StreamedVoice : Voice
{
    GCHandle bytes;      // the device reads from the file's bytes for as long as it plays
    Music music;

    public StreamedVoice(AudioClip clip) : base(clip)
    {
        bytes = GCHandle.Alloc(clip.Bytes, GCHandleType.Pinned);
        fixed (byte* type = System.Text.Encoding.ASCII.GetBytes(SoundFile.ExtensionOf(clip.Bytes) + "\0"))
            music = Raylib.LoadMusicStreamFromMemory((sbyte*)type, (byte*)bytes.AddrOfPinnedObject(), clip.Bytes.Length);
    }

    public override void Dispose()
    {
        Raylib.StopMusicStream(music);
        Raylib.UnloadMusicStream(music);
        if (bytes.IsAllocated) bytes.Free();
    }

    protected override void Set(float volume, float pitch)
    {
        Raylib.SetMusicVolume(music, volume);
        Raylib.SetMusicPitch(music, pitch);
    }

    protected override void Start(float seconds)
    {
        Raylib.PlayMusicStream(music);
        if (seconds > 0.05f) Raylib.SeekMusicStream(music, seconds);
    }

    protected override void Pause() => Raylib.PauseMusicStream(music);
    protected override void Resume() => Raylib.ResumeMusicStream(music);
    protected override void Stop() => Raylib.StopMusicStream(music);

    protected override void Keep(bool loops)
    {
        music.Looping = loops;
        Raylib.UpdateMusicStream(music);
    }
}

/// <summary>Unpacked short sounds, shared by all voices that play them.</summary>
sealed class ShortSounds : IDisposable
{
    readonly Dictionary<AudioClip, Raylib_cs.Sound> known = new(ReferenceEqualityComparer.Instance);

    public Raylib_cs.Sound Of(AudioClip clip)
    {
        if (known.TryGetValue(clip, out var sound)) return sound;
        var wave = Raylib.LoadWaveFromMemory(SoundFile.ExtensionOf(clip.Bytes), clip.Bytes);
        sound = Raylib.LoadSoundFromWave(wave);
        Raylib.UnloadWave(wave);
        return known[clip] = sound;
    }

    public void Dispose()
    {
        foreach (var sound in known.Values) Raylib.UnloadSound(sound);
        known.Clear();
    }
}
