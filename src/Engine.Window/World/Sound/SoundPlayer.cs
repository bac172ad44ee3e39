using Raylib_cs;

namespace Bannerhall.Engine.Window;

/// <summary>Makes the game's audio sources heard. Where there is no sound device it does nothing, and the game runs the same.</summary>
public sealed class SoundPlayer : IFrameDrawer
{
    static readonly TimeSpan LongestFarewell = TimeSpan.FromSeconds(1);

    readonly Dictionary<AudioSource, Voice> voices = new(ReferenceEqualityComparer.Instance);
    readonly List<AudioSource> gone = [];
    readonly ShortSounds sounds = new();
    readonly bool isReady;

    public SoundPlayer()
    {
        if (MayHaveDevice()) Raylib.InitAudioDevice();
        isReady = Raylib.IsAudioDeviceReady();
        if (!isReady && RunningGame.HasCurrent) Log.Info("No sound device was found: the game stays silent.");
    }

    /// <summary>Brings what is heard in line with the sources. Call it once a frame.</summary>
    public void Update(RunningGame game)
    {
        if (!isReady) return;
        foreach (var source in AudioSource.All)
        {
            if (voices.TryGetValue(source, out var voice) && !ReferenceEquals(voice.Clip, source.Clip))
            {
                voice.Dispose();
                voices.Remove(source);
                voice = null;
            }
            if (voice == null)
            {
                if (!source.IsPlaying || source.Clip is not { } clip) continue;
                voices[source] = voice = clip.Length > Voice.LongestShort ? new StreamedVoice(clip) : new ShortVoice(clip, sounds);
            }
            voice.Follow(source);
        }
        foreach (var (source, voice) in voices)
        {
            if (source.IsActiveAndEnabled) continue;
            voice.Dispose();
            gone.Add(source);
        }
        foreach (var source in gone) voices.Remove(source);
        gone.Clear();
    }

    // Looking for a device where there is none fills the console with the sound system's complaints.
    static bool MayHaveDevice() =>
        !OperatingSystem.IsLinux() || Directory.Exists("/dev/snd") || Environment.GetEnvironmentVariable("PULSE_SERVER") != null
        || Environment.GetEnvironmentVariable("ALSA_CONFIG_PATH") != null
        || Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") is { } folder
        && (Directory.Exists(Path.Combine(folder, "pulse")) || File.Exists(Path.Combine(folder, "pipewire-0")));

    void IFrameDrawer.Draw(RunningGame game) => Update(game);

    public void Dispose()
    {
        foreach (var voice in voices.Values) voice.Dispose();
        voices.Clear();
        sounds.Dispose();
        if (isReady) Task.Run(Raylib.CloseAudioDevice).Wait(LongestFarewell);      // it waits for good when the sound server has ended meanwhile
    }
}
