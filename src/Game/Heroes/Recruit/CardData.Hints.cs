namespace Bannerhall.Game;

// Red points, and how far the next certain hero is.
partial class CardData
{
    const uint Ten = 10, Fifty = 50;

    /// <summary>A common draw costs nothing now.</summary>
    public bool IsCommonFree => commonCardTimeLeft <= 0 && commonFree < Setting(Config.recruit_free);

    public bool IsPrayerFree => prayTimeLeft <= 0 && prayGetTimes < Setting(Config.pray_free);

    /// <summary>Who has drawn needs no red point, until he gets more to draw with.</summary>
    public void NoteNewTokens(uint item)
    {
        if (item == CommonToken) isClickedCommon = false;
        if (item == EliteToken) isClickedElite = false;
    }

    /// <summary>Whether a hero can be drawn without gold.</summary>
    public bool CanDraw => IsCommonFree || eliteFree == 0 || Held(CommonToken) > 0 || Held(EliteToken) > 0;

    public bool CommonFreeRedHint() => IsCommonFree || !isClickedCommon && Held(CommonToken) >= 1;
    public bool CommonTenFreeRedHint() => Held(CommonToken) >= Ten;
    public bool EliteFreeRedHint() => eliteFree == 0 || !isClickedElite && Held(EliteToken) >= 1;
    public bool EliteTenFreeRedHint() => Held(EliteToken) >= Ten;
    public bool PrayFreeRedHint() => IsPrayerFree;
    public bool SoulboxOneRedHint() => isFrist && ZORUR.GameDataMgr.activityData.isHaveActivity(ActitityType.SoulBox) && IsOpen(Function.SoulBoxes);
    public bool SoulboxFiveRedHint() => false;

    /// <summary>Elite draws before the one that completes ten.</summary>
    public uint eliteOne => Ten - 1 - eliteInvevit % Ten;

    /// <summary>Ten-draws before the one that completes fifty.</summary>
    public uint eliteTen => (Fifty - 1 - eliteInvevit % Fifty) / Ten;

    bool IsFirstFifty => eliteInvevit < Fifty;
    bool IsLastTen => eliteInvevit % Fifty >= Fifty - Ten;

    public string eliteOneStr => (IsLastTen, IsFirstFifty) switch
    {
        (true, true) => Left(40855, 40854),
        (true, false) => Left(40619, 40620),
        _ => Left(40617, 40612),
    };

    public string eliteTenStr => IsFirstFifty ? TenText(40853, 40852) : TenText(40618, 40613);
    public string eliteTenStrNoRed => IsFirstFifty ? TenText(40857, 40856) : TenText(40618, 40613);

    string Left(int now, int later) => eliteOne == 0 ? Text(now) : Text(later, $"{eliteOne}");
    string TenText(int now, int later) => IsLastTen ? Text(now) : Text(later, $"{eliteTen}");

    static uint Held(uint item) => Bag.GetPropUnitInCfg(item, 0).num;
}
