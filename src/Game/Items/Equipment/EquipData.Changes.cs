namespace Bannerhall.Game;

// What putting on or taking off a piece has changed: one summary floats up when the server has answered.
partial class EquipData
{
    /// <summary>The changed piece, and what the hero had before.</summary>
    public string changeEquip = "";
    public List<SuitInfo> beforeSuitList = [];
    public uint beforPower;

    /// <summary>The piece comes from another hero, whose news arrives first.</summary>
    public bool isReplace;

    /// <summary>The summary: attributes, masters, suits and bonds, in the order in which the floating text takes them.</summary>
    public readonly string[] floatArr = [.. Enumerable.Repeat("", 11)];

    /// <summary>Keeps what the hero is like now, for a summary of what will have changed.</summary>
    public void Remember(HeroUnit hero)
    {
        hero.CacheBeforHeroAtt();
        Roster.beforWithEageList.Clear();
        Roster.beforWithEageList.AddRange(Roster.GetFateIds(hero.id, eageType: 2, propId: 0));
        beforeSuitList = GetCurSuitInfoList(hero.id);
    }

    /// <summary>Remembers what the hero is like; the summary comes with his next news.</summary>
    public void ExpectChange(HeroUnit hero, EquipUnit piece)
    {
        Remember(hero);
        changeEquip = piece.equipId;
        isReplace = piece.heroId != 0 && piece.heroId != hero.id;
        ZEventCenter.RemoveEventListener(MsgHero.Told, OnTold);
        ZEventCenter.AddEventListener(MsgHero.Told, OnTold);
    }

    /// <summary>The change was refused.</summary>
    public void ExpectNothing() => ZEventCenter.RemoveEventListener(MsgHero.Told, OnTold);

    void OnTold(HeroUnit hero, string? value)
    {
        if (value == null) PlayAddAttribute();
    }

    public void PlayAddAttribute()
    {
        var isLast = !isReplace;
        if (isLast) ExpectNothing();
        else isReplace = false;
        Array.Fill(floatArr, "");
        GetMasterStr();
        var suits = GetSuitAttByHeroID(Roster.CurSeleteHeroId);
        (floatArr[5], floatArr[6], floatArr[9], floatArr[10]) = (suits[0], suits[1], suits[2], suits[3]);
        floatArr[0] = GetAddAttribute();
        SetWithEage();
        PlayAddAttributeFloatFont();
        if (isLast) changeEquip = "";      // the last summary takes the place of the first
    }

    /// <summary>The summary of a change that was none of equipment: attributes and power.</summary>
    public void FloatAttributeChange()
    {
        Array.Fill(floatArr, "");
        floatArr[0] = GetAddAttribute();
        PlayAddAttributeFloatFont();
    }

    /// <summary>A line for each attribute of the chosen hero that has changed.</summary>
    public string GetAddAttribute()
    {
        if (Roster.GetHeroUnit(Roster.CurSeleteHeroId) is not { } hero) return "";
        beforPower = (uint)hero.beforHeroAtt.power;
        var changes = Changes(hero);
        return string.Concat(changes[..^1].Select(static change => change == "" ? "" : change + "\n")) + changes[^1];
    }

    /// <summary>Always six fields, each closed by a comma.</summary>
    public string GetAddAttributeArr() =>
        Roster.GetHeroUnit(Roster.CurSeleteHeroId) is { } hero ? string.Concat(Changes(hero).Select(static change => change + ",")) : "";

    /// <summary>Adds the bonds that this gear has brought about.</summary>
    public void SetWithEage()
    {
        foreach (var id in Roster.GetFateIds(Roster.CurSeleteHeroId, eageType: 2, propId: 0))
        {
            if (Roster.beforWithEageList.Contains(id) || CfgMgr.Instance.GetHeroWithEageCfg(id) is not { } row) continue;
            floatArr[7] += row.name;
            floatArr[8] += row.describe.Replace("\n", "", StringComparison.Ordinal);
        }
    }

    public void PlayAddAttributeFloatFont()
    {
        const int PowerTextY = -390;
        if (Array.TrueForAll(floatArr, static text => text == "")) return;
        ZAD.FloatTextMgr.FloatText(FLOAT_TEXT_ID.Float_Team_Put, 0, [.. floatArr]);
        if (beforPower != Player.Power) ZAD.FloatTextMgr.FloatText(FLOAT_TEXT_ID.Float_Fighting_tips, PowerTextY, [(int)beforPower, (int)Player.Power]);
        Array.Fill(floatArr, "");
    }

    static string[] Changes(HeroUnit hero)
    {
        var before = hero.beforHeroAtt;
        (string Key, uint Now, int Before, bool IsPer)[] all =
        [
            ("attack", hero.attack, before.attack, false), ("phy_def", hero.phy_def, before.phy_def, false), ("mag_def", hero.mag_def, before.mag_def, false),
            ("hp", hero.hp, before.hp, false), ("damage_bonus", hero.damage_bonus, before.damage_bonus, true),
            ("damage_reduce", hero.damage_reduce, before.damage_reduce, true),
        ];
        return Array.ConvertAll(all, static it => it.Now == it.Before ? "" : JSUtil.AddAttribute(it.Key, (int)(it.Now - it.Before), it.IsPer));
    }
}
