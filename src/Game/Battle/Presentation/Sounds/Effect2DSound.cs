namespace Bannerhall.Game;

/// <summary>Short sounds and voices, as many at once as are asked for.</summary>
public sealed class Effect2DSound : ISound
{
    const int HeroVoices = 10;      // the replace group of the heroes' lines
    const int OnlyOnce = 1;

    sealed class SoundObj(AudioSource source)
    {
        public readonly AudioSource audioSource = source;
        public int id, replacetype;
    }

    /// <summary>Oldest first.</summary>
    readonly List<SoundObj> workAudioList = [];
    readonly Queue<SoundObj> idleAudioList = [];
    readonly List<int> loopList = [];

    public override bool mute
    {
        get => base.mute;
        set
        {
            base.mute = value;
            foreach (var sound in workAudioList) sound.audioSource.Mute = value;
        }
    }

    public override AudioSource? Play(SoundCfg row, AudioClip? clip)
    {
        if (mute || !Replace(row)) return null;
        var sound = row.playtype == OnlyOnce ? workAudioList.Find(s => s.id == row.id) : null;
        sound ??= Take(row, clip);
        var source = sound.audioSource;
        if (row.playtype == OnlyOnce) source.Time = 0;
        source.Play();
        source.Pitch = 1;
        if (row.loop && row.replacetype != 0) loopList.Add(row.id);
        return source;
    }

    // A new sound takes the place of the others of its group. The same one again is not wanted.
    bool Replace(SoundCfg row)
    {
        for (var i = workAudioList.Count - 1; i >= 0; i--)
        {
            var sound = workAudioList[i];
            if (sound.replacetype == 0 || sound.replacetype != row.replacetype) continue;
            if (sound.id == row.id) return false;
            Recycle(i);
        }
        return true;
    }

    SoundObj Take(SoundCfg row, AudioClip? clip)
    {
        if (!idleAudioList.TryDequeue(out var sound)) sound = new SoundObj(NewSource());
        (sound.id, sound.replacetype) = (row.id, row.replacetype);
        var source = sound.audioSource;
        source.Enabled = true;
        (source.Clip, source.Loop, source.Mute, source.Volume) = (clip, row.loop, mute, volume * row.volume);
        workAudioList.Add(sound);
        return sound;
    }

    void Recycle(int place)
    {
        var sound = workAudioList[place];
        sound.audioSource.Stop();
        sound.audioSource.Clip = null;
        sound.audioSource.Enabled = false;
        workAudioList.RemoveAt(place);
        idleAudioList.Enqueue(sound);
    }

    void StopAll(Func<SoundObj, bool> which)
    {
        for (var i = workAudioList.Count - 1; i >= 0; i--)
            if (which(workAudioList[i])) Recycle(i);
    }

    public override void Stop() => StopAll(static _ => true);
    public override void StopByID(int id) => StopAll(s => s.id == id);
    public void StopHero() => StopAll(static s => s.replacetype == HeroVoices);

    public override void StopLoopSound()
    {
        for (var i = loopList.Count - 1; i >= 0; i--) StopByID(loopList[i]);
        loopList.Clear();
    }

    public override void Pause()
    {
        foreach (var sound in workAudioList) sound.audioSource.Pause();
    }

    public override void RePlay()
    {
        foreach (var sound in workAudioList)
            if (!sound.audioSource.IsPlaying) sound.audioSource.Play();
    }

    public override void SetPitch(float pitch, int id)
    {
        foreach (var sound in workAudioList)
            if (sound.id == id) sound.audioSource.Pitch = pitch;
    }

    public bool IsPlaying(int id) => workAudioList.Exists(s => s.id == id);

    /// <summary>Sounds that have ended free their source; paused ones keep it.</summary>
    public override void Update()
    {
        for (var i = workAudioList.Count - 1; i >= 0; i--)
            if (workAudioList[i].audioSource is { Time: 0, IsPlaying: false, Loop: false }) Recycle(i);
    }
}
