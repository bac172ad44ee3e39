using System.Globalization;

namespace Bannerhall.Game;

// What souls give, as lines and texts. Each source of it, from birth to awakening, is read in one place: at the end.
partial class DefSoulData
{
    const int Column = 9;      // blanks between two attributes on one line

    /// <summary>What its level gives, and what the next one would add.</summary>
    public static List<EquipAtt> GetStrengAtt(DefSoulUnit unit) => [.. Born(unit).Zip(Grown(unit.upGradeCfg), Grown(unit.nextUpGradeCfg))
        .Select(static it => new EquipAtt(it.First.Key, it.Second.Value, it.Third.Value - it.Second.Value))];

    public static List<EquipAtt> GetUpstarsAtt(DefSoulUnit unit) =>
        unit is { starCfg: { key: not "" } now, nextStarCfg: { } next } ? [new(now.key, now.value, 0, next.value - now.value, true, 0)] : [];

    /// <summary>What awakening gives, whether it has awakened or not.</summary>
    public static List<EquipAtt> GetAwakenAtt(DefSoulUnit unit) => [.. Awakening(unit).Select(Line)];

    /// <summary>What it gives by itself.</summary>
    public static string GetDefSoulBaseAttr(DefSoulUnit def) => Join(Born(def)).Trim();

    /// <summary>All that it gives, but for what was drawn: two attributes on a line.</summary>
    public static string GetAllBaseAttrNameByDefSoulID(DefSoulUnit def) => Join([.. Raised(def), .. Awakened(def)]);

    /// <summary>What was drawn for its stars, each in the colour of its quality.</summary>
    public static string GetRecastNameList(DefSoulUnit def) => string.Concat(def.GetRecastAttrList().Select(static id => DrawnText(id) + "\n"));

    /// <summary>An attribute that recasting can give.</summary>
    public static string DrawnText(uint id)
    {
        if (CfgMgr.Instance.GetMitamaAttPoolCfg((int)id) is not { } row) return "";
        var line = Line(new(row.key, row.value, row.per));
        return JSUtil.GetColorTxt($"{line.key}+{line.value}", row.level);
    }

    /// <summary>Everything that the souls of a hero give him, by attribute.</summary>
    public static OrderedDictionary<string, int> GetAllAttrByWearDefSoulList(HeroUnit hero)
    {
        OrderedDictionary<string, int> sums = [];
        foreach (var soul in hero.wearDefSoulList.OfType<DefSoulUnit>())
            foreach (var gain in AllOf(soul))
                sums[gain.Key] = sums.GetValueOrDefault(gain.Key) + (gain.Value != 0 ? gain.Value : ShareOf(hero, gain.Key, gain.Per));
        return sums;
    }

    public static string GetAllAttrByWearDefSoul(HeroUnit hero) => string.Join('\n', GetAllAttrByWearDefSoulList(hero).Select(static sum =>
    {
        var (number, isPer) = EquipAtt.Read(sum.Key, sum.Value, 0);
        return $"{JSUtil.GetAttributeName(sum.Key)} +{EquipAtt.Show(number, isPer && sum.Value != 0)}";
    }));

    /// <summary>The four main ones, on two lines.</summary>
    public static string GetMasterAttrByWearDefSoul(HeroUnit hero)
    {
        var sums = GetAllAttrByWearDefSoulList(hero);
        return string.Join('\n', Pair("attack", "hp"), Pair("phy_def", "mag_def"));

        string Pair(string left, string right) => $"{One(left),-16}{One(right)}";
        string One(string key) => $"{JSUtil.GetAttributeName(key)} {sums.GetValueOrDefault(key)}";
    }

    /// <summary>What a share of an attribute comes to: it counts from what birth and levels have given the hero.</summary>
    static int ShareOf(HeroUnit hero, string key, int share)
    {
        const float Whole = 10000;
        var own = Roster.GetHeroBaseAttr(hero.id, key)
            + (hero.Intelligence - HeroRules.PlainAptitude) * (long)hero.starLevel * hero.lv * Roster.GetHeroUpgradeAttr((int)hero.lv, (int)hero.HeroType, key);
        return (int)(share / Whole * own);
    }

    static EquipAtt Line(Gain gain) => new(gain.Key, gain.Value, gain.Per, 0, false, 0);

    /// <summary>Sums by the names that the player reads. An attribute may have a plain amount and a percentage.</summary>
    static string Join(IEnumerable<Gain> gains) => string.Concat(gains.Select(Line).GroupBy(static line => (line.key, line.isPer))
        .Select(static same => (same.Key.key, same.Key.isPer, Sum: same.Aggregate(0f, static (sum, line) => sum + line.fValue)))
        .Where(static it => it.Sum != 0)
        .Select(static (it, i) => string.Create(CultureInfo.InvariantCulture, $"{it.key}+{it.Sum:G7}{(it.isPer ? "%" : "")}")
            + (i % 2 == 0 ? new string(' ', Column) : "\n")));

    // What a soul gives, by where it comes from.

    static IEnumerable<Gain> AllOf(DefSoulUnit soul) => [.. Raised(soul), .. Drawn(soul), .. Awakened(soul)];

    static IEnumerable<Gain> Raised(DefSoulUnit soul) => [.. Born(soul), .. Grown(soul.upGradeCfg), .. Starred(soul)];

    static IEnumerable<Gain> Born(DefSoulUnit soul) =>
        soul.config is { } row ? Given(new(row.att_type_1, row.att_fix_1), new(row.att_type_2, row.att_fix_2)) : [];

    static IEnumerable<Gain> Grown(JSCMitamaUpgradeCfg? row) => row == null ? [] : Given(new(row.key_1, row.value_1), new(row.key_2, row.value_2));

    static IEnumerable<Gain> Starred(DefSoulUnit soul) => soul.starCfg is { } row ? Given(new Gain(row.key, row.value)) : [];

    static IEnumerable<Gain> Drawn(DefSoulUnit soul) => soul.GetRecastAttrList().Select(static id => CfgMgr.Instance.GetMitamaAttPoolCfg((int)id))
        .OfType<JSCMitamaAttPoolCfg>().SelectMany(static row => Given(new Gain(row.key, row.value, row.per)));

    static IEnumerable<Gain> Awakened(DefSoulUnit soul) => soul.awakenLv != 0 ? Awakening(soul) : [];

    static IEnumerable<Gain> Awakening(DefSoulUnit soul) =>
        soul.awakenCfg is { } row ? Given(new(row.key_1, row.value_1, row.per_1), new(row.key_2, row.value_2, row.per_2)) : [];

    /// <summary>Rows leave attributes empty that they don't give.</summary>
    static IEnumerable<Gain> Given(params Gain[] gains) => gains.Where(static gain => gain.Key != "");

    /// <summary>An attribute that a row gives: a plain value, or a share of the hero's own in hundredths of a percent.</summary>
    readonly record struct Gain(string Key, int Value, int Per = 0);
}
