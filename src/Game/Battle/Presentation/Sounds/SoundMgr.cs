namespace Bannerhall.Game;

public enum SoundTypeID { TYPE_BG = 1, TYPE_2D, TYPE_3D }

public enum SoundStatus { loading = 1, playing, stop }

/// <summary>The client's one sound player: everything that sounds is named by its row in the sound table.</summary>
public sealed class SoundMgr : IZUpdate
{
    const int Won = 244, Lost = 247;

    readonly Dictionary<SoundTypeID, ISound> soundList;
    readonly Dictionary<int, SoundStatus> soundStatus = [];
    readonly Dictionary<string, AudioClip> clips = new(StringComparer.Ordinal);
    readonly Effect2DSound sound2DMgr = new();
    readonly BGSound soundBGMgr = new();
    bool _mute, sound2DChatType, soundBgChatType;

    public SoundMgr()
    {
        soundList = new() { [SoundTypeID.TYPE_2D] = sound2DMgr, [SoundTypeID.TYPE_BG] = soundBGMgr };
        ZEventCenter.AddEventListener(SceneMgr.SCENE_LOAD_OK, () =>
        {
            if (ZAD.SceneMgr.checkPoint is { } row) PlaySound(row.MusicID);
        });
        ZEventCenter.AddEventListener(SceneMgr.SCENE_START_LOAD, () => StopSound());
        ZEventCenter.AddEventListener(GameMgr.OPEN_FINISH_PANLE, () => PlayAlone(Won));
        ZEventCenter.AddEventListener(GameMgr.COMBAT_LOSE, () => PlayAlone(Lost));
        ZEventCenter.AddEventListener(UIMgr.ScreenShown, screen =>
        {
            // A hero's line may go on while the player looks at heroes.
            if (screen is not (PanelID.TeamFace or PanelID.HeroInfoFace)) sound2DMgr.StopHero();
        });
        AllUpdate.AddUpdate(this);
    }

    void PlayAlone(int id)
    {
        StopSound();
        PlaySound(id);
    }

    public void PlaySound(int id)
    {
        if (id == 0 || ZAD.CfgDataMgr.GetSoundCfg(id) is not { } row) return;
        if (string.IsNullOrWhiteSpace(row.path))
        {
            EDebug.LogError($"sound path is null, id={row.id}");
            return;
        }
        Load(row.path, clip =>
        {
            soundList[getTypeID(row.soundtype)].Play(row, clip);
            if (row.soundtype == (int)SoundTypeID.TYPE_BG) soundStatus.TryAdd(id, SoundStatus.playing);
        });
    }

    /// <summary>Sounds lie in the art packs; those of other packs are loaded beside the game.</summary>
    void Load(string path, Action<AudioClip?> ready)
    {
        if (clips.TryGetValue(path, out var known)) ready(known);
        else if (ArtPacks.Current.Read(path) is { } bytes) ready(clips[path] = new AudioClip(path, bytes));
        else if (ConfigAssetMgr.Instance.isLoaded) AssetMgr.LoadAssetAsync($"Sound/{path}.mp3", operation => ready(operation.GetAsset() as AudioClip));
    }

    public void StopSound()
    {
        foreach (var channel in soundList.Values) channel.Stop();
    }

    public void StopSound(SoundTypeID channel) => Channel(channel).Stop();

    /// <summary>Stops the music, if this piece has ever been played.</summary>
    public void StopSound(int id)
    {
        if (soundStatus.GetValueOrDefault(id) == SoundStatus.playing) StopSoundByID(id);
    }

    public void StopSoundByID(int id)
    {
        if (ZAD.CfgDataMgr.GetSoundCfg(id) is { } row) soundList[getTypeID(row.soundtype)].StopByID(id);
    }

    public void StopLoopSound() => sound2DMgr.StopLoopSound();

    public void SetMute(bool isMute, SoundTypeID channel) => Channel(channel).mute = isMute;

    public bool mute
    {
        set
        {
            if (value == _mute) return;
            _mute = sound2DMgr.mute = soundBGMgr.mute = value;
        }
    }

    /// <summary>While a voice message plays in the chat, everything else is silent; then each channel is as it was.</summary>
    public void RestoreMute(bool mute, bool isChat)
    {
        if (isChat && mute) (sound2DChatType, soundBgChatType) = (sound2DMgr.mute, soundBGMgr.mute);
        (sound2DMgr.mute, soundBGMgr.mute) = isChat && !mute ? (sound2DChatType, soundBgChatType) : (mute, mute);
    }

    public void Pause(string? key = null)
    {
        foreach (var channel in soundList.Values) channel.Pause();
    }

    public void RePlay(string? key = null)
    {
        foreach (var channel in soundList.Values) channel.RePlay();
    }

    /// <summary>Everything but the music holds its breath during a close-up.</summary>
    public void SetBlackPause() => sound2DMgr.Pause();
    public void SetBlackCancelPause() => sound2DMgr.RePlay();

    /// <summary>Sounds in space have no channel of their own: they play as effects.</summary>
    public static SoundTypeID getTypeID(int soundtype) => soundtype == (int)SoundTypeID.TYPE_BG ? SoundTypeID.TYPE_BG : SoundTypeID.TYPE_2D;

    ISound Channel(SoundTypeID channel) => soundList[getTypeID((int)channel)];

    public void ZUpdate()
    {
        sound2DMgr.Update();
        soundBGMgr.Update();
    }
}
