using System.Globalization;

namespace Bannerhall.Game;

// What souls give, as lines and texts.
partial class DefSoulData
{
    const int Column = 9;      // blanks between two attributes on one line

    /// <summary>What its level gives, and what the next one would add.</summary>
    public static List<EquipAtt> GetStrengAtt(DefSoulUnit unit)
    {
        if (unit is not { config: { attNum: > 0 } row, upGradeCfg: { } now, nextUpGradeCfg: { } next }) return [];
        List<EquipAtt> lines = [new(row.att_type_1, now.value_1, next.value_1 - now.value_1)];
        if (row.attNum > 1) lines.Add(new(row.att_type_2, now.value_2, next.value_2 - now.value_2));
        return lines;
    }

    public static List<EquipAtt> GetUpstarsAtt(DefSoulUnit unit) =>
        unit is { starCfg: { key: not "" } now, nextStarCfg: { } next } ? [new(now.key, now.value, 0, next.value - now.value, true, 0)] : [];

    public static List<EquipAtt> GetAwakenAtt(DefSoulUnit unit)
    {
        if (unit.awakenCfg is not { } row) return [];
        return [.. new[] { (row.key_1, row.value_1, row.per_1), (row.key_2, row.value_2, row.per_2) }.Where(static it => it.Item1 != "")
            .Select(static it => Line(it.Item1, it.Item2, it.Item3))];
    }

    /// <summary>What it gives by itself.</summary>
    public static string GetDefSoulBaseAttr(DefSoulUnit def) => Join(Born(def)).Trim();

    /// <summary>All that it gives, but for what was drawn: two attributes on a line.</summary>
    public static string GetAllBaseAttrNameByDefSoulID(DefSoulUnit def)
    {
        var sums = Born(def);
        foreach (var line in (IEnumerable<EquipAtt>)[.. def.attStrengList, .. def.attUpstarsList, .. def.awakenLv != 0 ? def.attAwakenList : []])
            sums.Add(line.key, line.fValue, line.isPer);
        return Join(sums);
    }

    /// <summary>What was drawn for its stars, each in the colour of its quality.</summary>
    public static string GetRecastNameList(DefSoulUnit def) => string.Concat(def.GetRecastAttrList().Select(static id => DrawnText(id) + "\n"));

    /// <summary>An attribute that recasting can give.</summary>
    public static string DrawnText(uint id)
    {
        if (CfgMgr.Instance.GetMitamaAttPoolCfg((int)id) is not { } row) return "";
        var line = Line(row.key, row.value, row.per);
        return JSUtil.GetColorTxt($"{line.key}+{line.value}", row.level);
    }

    /// <summary>Everything that the souls of a hero give him, by attribute.</summary>
    public static OrderedDictionary<string, int> GetAllAttrByWearDefSoulList(HeroUnit hero)
    {
        OrderedDictionary<string, int> sums = [];
        foreach (var soul in hero.wearDefSoulList.OfType<DefSoulUnit>())
        {
            if (soul.config is { } row)
            {
                Add(row.att_type_1, row.att_fix_1);
                Add(row.att_type_2, row.att_fix_2);
            }
            if (soul.upGradeCfg is { } level)
            {
                Add(level.key_1, level.value_1);
                Add(level.key_2, level.value_2);
            }
            if (soul.starCfg is { } stars) Add(stars.key, stars.value);
            foreach (var id in soul.GetRecastAttrList())
                if (CfgMgr.Instance.GetMitamaAttPoolCfg((int)id) is { } drawn)
                    Add(drawn.key, drawn.value != 0 ? drawn.value : ShareOf(hero, drawn.key, drawn.per));
            if (soul.awakenLv == 0 || soul.awakenCfg is not { } awakened) continue;
            Add(awakened.key_1, awakened.value_1 != 0 ? awakened.value_1 : ShareOf(hero, awakened.key_1, awakened.per_1));
            Add(awakened.key_2, awakened.value_2 != 0 ? awakened.value_2 : ShareOf(hero, awakened.key_2, awakened.per_2));
        }
        return sums;

        void Add(string key, int amount)
        {
            if (key != "") sums[key] = sums.GetValueOrDefault(key) + amount;
        }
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
        const int PlainAptitude = 12;
        const float Whole = 10000;
        var own = Roster.GetHeroBaseAttr(hero.id, key)
            + (hero.Intelligence - PlainAptitude) * (long)hero.starLevel * hero.lv * Roster.GetHeroUpgradeAttr((int)hero.lv, (int)hero.HeroType, key);
        return (int)(share / Whole * own);
    }

    static EquipAtt Line(string key, int value, int per) => new(key, value, per, 0, false, 0);

    static Sums Born(DefSoulUnit def)
    {
        Sums sums = new();
        if (def.config is not { } row) return sums;
        if (row.attNum > 0) sums.Add(JSUtil.GetAttributeName(row.att_type_1), row.att_fix_1, false);
        if (row.attNum > 1) sums.Add(JSUtil.GetAttributeName(row.att_type_2), row.att_fix_2, false);
        return sums;
    }

    static string Join(Sums sums) => string.Concat(sums.Lines().Index().Select(static it => it.Item + (it.Index % 2 == 0 ? new string(' ', Column) : "\n")));

    /// <summary>Amounts by the names that the player reads. An attribute may have a plain amount and a percentage.</summary>
    sealed class Sums
    {
        readonly OrderedDictionary<(string Name, bool IsPer), float> all = [];

        public void Add(string name, float amount, bool isPer) => all[(name, isPer)] = all.GetValueOrDefault((name, isPer)) + amount;

        public IEnumerable<string> Lines() => all.Where(static it => it.Value != 0)
            .Select(static it => string.Create(CultureInfo.InvariantCulture, $"{it.Key.Name}+{it.Value:G7}{(it.Key.IsPer ? "%" : "")}"));
    }
}
