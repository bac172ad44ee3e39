using System.Globalization;

namespace Bannerhall.Game;

/// <summary>The settings that <see cref="PlayerData.WriteSystemSetData(int, int)"/> knows; some are only read.</summary>
public enum GameSystermType
{
    gameQuatily, music, sound, receive_tili_12, receive_tili_17, receive_tili_21, receive_tili_tip, game_auto_skill, last_pass2_1, qiangHongBao,
    guideGroup, tiliFull, jingliFull, reciveTili,
}

// What this device remembers: for everybody who plays on it, and for each role.
partial class PlayerData
{
    const string QualityKey = "gameQuatily", SoundKey = "sound", MusicKey = "music", AutoSkillKey = "game_auto_skill", RedPacketKey = "qiangHongBao";
    const string StaminaKey = "tili_key", EnergyKey = "jingli_key", HandoutKey = "reciveTiLi_key", AdvertKey = "last_pass2_1", GuideKey = "guideGroup",
        OfferKey = "offer_day";

    /// <summary>0 low, 1 medium, 2 high.</summary>
    public int gameQuatilly { get; set; }
    public bool gameSound { get; set; }
    public bool gameMusic { get; set; }
    public bool autoReceiveTili_12 { get; set; }
    public bool autoReceiveTili_17 { get; set; }
    public bool autoReceiveTili_21 { get; set; }
    public bool receiveTiliTip { get; set; }

    /// <summary>Battles cast skills by themselves.</summary>
    public bool isGameAutoSkill { get; set; }
    public bool isQiangHongBao { get; set; }

    // Reminders: stamina full, energy full, stamina handed out.
    public bool isTiLi { get; set; }
    public bool isJingLi { get; set; }
    public bool isReciveTiLi { get; set; }

    /// <summary>This role has seen the advert.</summary>
    public bool isLastPass2_1 => StoredSettings.GetInt(OfRole(AdvertKey)) == 1;

    static int Today => DateOnly.FromDateTime(JSUtil.ServerDate).DayNumber;

    /// <summary>No offer has greeted this role today.</summary>
    public bool IsOfferDue => StoredSettings.GetInt(OfRole(OfferKey)) != Today;

    public void OfferSeen() => StoredSettings.Set(OfRole(OfferKey), Today);

    public void ReadSystemSetData()
    {
        gameQuatilly = StoredSettings.Has(QualityKey) ? StoredSettings.GetInt(QualityKey) : AudoIdentification();
        gameSound = IsOn(SoundKey);
        gameMusic = IsOn(MusicKey);
        autoReceiveTili_12 = IsOn("receive_tili_12");
        autoReceiveTili_17 = IsOn("receive_tili_17");
        autoReceiveTili_21 = IsOn("receive_tili_21");
        receiveTiliTip = IsOn("receive_tili_tip");
        isGameAutoSkill = IsOn(AutoSkillKey, otherwise: false);
        isQiangHongBao = IsOn(RedPacketKey);
        isTiLi = IsOn(StaminaKey);
        isJingLi = IsOn(EnergyKey);
        isReciveTiLi = IsOn(HandoutKey);
        ApplySound();
    }

    public void ApplySound()
    {
        ZAD.SoundMgr.SetMute(!gameSound, SoundTypeID.TYPE_2D);
        ZAD.SoundMgr.SetMute(!gameMusic, SoundTypeID.TYPE_BG);
    }

    public void WriteSystemSetData(GameSystermType type, bool isOn) => WriteSystemSetData((int)type, isOn ? 1 : 0);

    public void WriteSystemSetData(int type, int value)
    {
        var isOn = value == 1;
        switch ((GameSystermType)type)
        {
            case GameSystermType.gameQuatily: Write(QualityKey, gameQuatilly = value); break;
            case GameSystermType.music: (gameMusic, _) = (isOn, Write(MusicKey, value)); break;
            case GameSystermType.sound: (gameSound, _) = (isOn, Write(SoundKey, value)); break;
            case GameSystermType.game_auto_skill: (isGameAutoSkill, _) = (isOn, Write(AutoSkillKey, value)); break;
            case GameSystermType.last_pass2_1: Write(OfRole(AdvertKey), value); break;
            case GameSystermType.qiangHongBao: (isQiangHongBao, _) = (isOn, Write(RedPacketKey, value)); break;
            case GameSystermType.tiliFull: (isTiLi, _) = (isOn, Write(StaminaKey, value)); break;
            case GameSystermType.jingliFull: (isJingLi, _) = (isOn, Write(EnergyKey, value)); break;
            case GameSystermType.reciveTili: (isReciveTiLi, _) = (isOn, Write(HandoutKey, value)); break;
        }
    }

    /// <summary>Keeps the tutorial groups that this role has finished.</summary>
    public void WriteSystemSetData(int type, string value)
    {
        if (type == (int)GameSystermType.guideGroup) StoredSettings.Set(OfRole(GuideKey), value);
    }

    /// <summary>Hands the kept groups to the tutorial.</summary>
    public void GetGuideData()
    {
        var kept = ZORUR.GameDataMgr.guideData.localGuideGroup;
        kept.Clear();
        foreach (var part in StoredSettings.GetString(OfRole(GuideKey)).Split(',', StringSplitOptions.RemoveEmptyEntries))
            if (uint.TryParse(part, NumberStyles.None, CultureInfo.InvariantCulture, out var group)) kept.Add(group);
    }

    /// <summary>The quality that suits this device.</summary>
    public int AudoIdentification() =>
        DefaultQuality(RunningGame.Current.ScreenWidth, GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    public static int DefaultQuality(int screenWidth, long memoryMb)
    {
        const int SmallScreen = 720;
        if (screenWidth <= SmallScreen) return 1;
        return MathF.Round(memoryMb / 1024f) switch { <= 1 => 0, <= 2 => 1, _ => 2 };
    }

    /// <summary>For what others who play on this device decide themselves.</summary>
    public string OfRole(string key) => key + ID.ToString(CultureInfo.InvariantCulture);

    static bool IsOn(string key, bool otherwise = true) => StoredSettings.Has(key) ? StoredSettings.GetInt(key) == 1 : otherwise;

    static int Write(string key, int value)
    {
        StoredSettings.Set(key, value);
        return value;
    }
}
