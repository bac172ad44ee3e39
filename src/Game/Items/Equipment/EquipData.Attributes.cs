using static Bannerhall.Game.EQUIP_TYPE;

namespace Bannerhall.Game;

// What a piece gives, line by line, and what its next step would add.
partial class EquipData
{
    /// <summary>What it gives by itself. The first line grows as it is strengthened.</summary>
    public static List<EquipAtt> GetAtt(EquipUnit piece)
    {
        if (piece.config is not { } row || piece.EquipType == ET_ROBEXP) return [];
        List<EquipAtt> lines = [];
        if (row.att_type_1 != "")
            lines.Add(piece.IsEquipment && row.attribute != "" ? Grown(row.attribute, row.att_fix_1, row.value_up, piece) : new(row.att_type_1, row.att_fix_1));
        if (row.att_type_2 != "") lines.Add(new(row.att_type_2, row.att_fix_2));
        if (row.att_type_3 != "") lines.Add(new(row.att_type_3, row.att_fix_3));
        return lines;
    }

    public static List<EquipAtt> GetStrengAtt(EquipUnit piece)
    {
        if (piece.config is not { } row || piece.EquipType == ET_ROBEXP) return [];
        if (piece.IsEquipment)
        {
            List<EquipAtt> lines = [];
            if (row.attribute != "") lines.Add(Grown(row.attribute, row.att_fix_1, row.value_up, piece));
            if (row.attribute2 != "") lines.Add(Grown(row.attribute2, row.att_fix_2, row.value_up2, piece));
            return lines;
        }
        if (!piece.IsTreasure || piece.treasureStrengCfg is not { } now) return [];
        var next = piece.nextTreasureStrengCfg;
        return
        [
            new(now.attribute_1, now.value_up_1 + row.att_fix_1, now.attribute_percent_1,
                Step(next?.value_up_1, now.value_up_1, next?.attribute_percent_1, now.attribute_percent_1).Gain, false, 0),
            new(now.attribute_2, now.value_up_2 + row.att_fix_2, now.attribute_percent_2,
                Step(next?.value_up_2, now.value_up_2, next?.attribute_percent_2, now.attribute_percent_2).Gain, false, 0),
        ];
    }

    public static List<EquipAtt> GetRefineAtt(EquipUnit piece)
    {
        if (piece.EquipType == ET_ROBEXP) return [];
        if (piece.IsEquipment && piece.refineCfg is { } now)
        {
            var (next, last) = (piece.NextRefineCfg, piece.refineLv >= 2 ? piece.RefineRow(piece.refineLv - 1) : null);
            return
            [
                Refined(now.attribute_1, now.value_1, now.per_1, next?.value_1, next?.per_1, last?.value_1, last?.per_1),
                Refined(now.attribute_2, now.value_2, now.per_2, next?.value_2, next?.per_2, last?.value_2, last?.per_2),
            ];
        }
        if (piece.IsTreasure && piece.treasureRefineCfg is { } row)
        {
            var (next, last) = (piece.nextTreasureRefineCfg, piece.refineLv >= 1 ? piece.TreasureRefineRow(piece.refineLv - 1) : null);
            return
            [
                Refined(row.attribute_1, row.value_1, row.per_1, next?.value_1, next?.per_1, last?.value_1, last?.per_1),
                Refined(row.attribute_2, row.value_2, row.per_2, next?.value_2, next?.per_2, last?.value_2, last?.per_2),
            ];
        }
        return [];
    }

    public static List<EquipAtt> GetUpstarsAtt(EquipUnit piece)
    {
        if (piece.equipStarsCfg is not { } now) return [];
        var next = piece.equipStarsNextCfg;
        (string Key, int Value, int Per, int? NextValue, int? NextPer)[] groups =
        [
            (now.attribute_1, now.value_1, now.per_1, next?.value_1, next?.per_1),
            (now.attribute_2, now.value_2, now.per_2, next?.value_2, next?.per_2),
            (now.attribute_3, now.value_3, now.per_3, next?.value_3, next?.per_3),
        ];
        return
        [
            .. groups.Take(now.attribute_Num).Where(static group => group.Key != "").Select(static group =>
            {
                var (gain, isPlain) = Step(group.NextValue, group.Value, group.NextPer, group.Per);
                return new EquipAtt(group.Key, group.Value, group.Per, gain, isPlain, 0);
            }),
        ];
    }

    /// <summary>All its gems together, an attribute a line.</summary>
    public static List<EquipAtt> GetGemstoneAtt(EquipUnit piece)
    {
        List<EquipAtt> sums = [];
        foreach (var gem in piece.gemstoneArray ?? [])
        {
            if (gem <= 0 || Bag.GetPropUnitInCfg((uint)gem, 0) is not GemstoneUnit unit) continue;
            foreach (var line in unit.GetGamstoneAtt())
                if (sums.Find(sum => sum.key == line.key && sum.isPer == line.isPer) is { } sum)
                {
                    sum.fValue += line.fValue;
                    sum.value = EquipAtt.Show(sum.fValue, sum.isPer);
                }
                else sums.Add(line);
        }
        return sums;
    }

    /// <summary>Titles and bonuses of all awakenings; those that are reached are green.</summary>
    public static string[] GetAwakenAtt(EquipUnit piece)
    {
        var (titles, bonuses) = ("", "");
        foreach (var row in Awakenings(piece))
        {
            if (row.level == 0) continue;
            var isAhead = row.level > piece.GetAwakenLevel;
            titles += $"[{(isAhead ? "FFBA00" : "00ff00")}]{Text(AwakeningTitle, row.level)}[-]\n";
            bonuses += isAhead ? $"[FFF5E4]{Bonus(row)}[-][A8877E]{Text(AwakensAt, row.strengthenLevel)}[-]\n" : $"[00ff00]{Bonus(row)}[-]\n";
        }
        return [titles, bonuses];
    }

    public static string GetCurAwakenAtt(EquipUnit piece) =>
        Awakenings(piece).Find(row => row.level == piece.GetAwakenLevel) is { show_add_type: not "" } row
            ? $"{Text(AwakeningTitle, row.level)}: {Bonus(row)}"
            : "";

    public static string GetNextAwakenAtt(EquipUnit piece)
    {
        var next = Math.Min(piece.GetAwakenLevel + 1, piece.config?.awaken_lv ?? 0);
        return Awakenings(piece).Find(row => row.level == next) is { show_add_type: not "" } row
            ? $"[{Text(AwakeningTitle, row.level)}]{Bonus(row)}{Text(AwakensAt, row.strengthenLevel)}" : "";
    }

    public static bool isHaveGemMaster(int item, bool isTips)
    {
        const int HasNone = 40884;
        if (CfgMgr.Instance.GetEquipGemBaseCfg(item) is { suit_type: > 0 }) return true;
        if (isTips) Say(HasNone);
        return false;
    }

    public static string GetGemMasterAtt(EquipUnit curEquip, int level)
    {
        if (level == 0 || curEquip.equipGemCfg is not { suit_type: > 0 } gems || CfgMgr.Instance.GetSuitCfg(gems.suit_type * 1000 + level) is not { } row)
            return Text(Texts.None);
        var (key, value, per) = gems.suit_add_type switch
        {
            1 => (row.addattitude_1, row.addvalue_1, row.valuePer_1),
            2 => (row.addattitude_2, row.addvalue_2, row.valuePer_2),
            3 => (row.addattitude_3, row.addvalue_3, row.valuePer_3),
            4 => (row.addattitude_4, row.addvalue_4, row.valuePer_4),
            _ => ("", 0, 0),
        };
        if (key == "") return Text(Texts.None);
        var line = new EquipAtt(key, value, per, 0, false, 0);
        return $"{line.key}+{line.value}";
    }

    const int AwakeningTitle = 40640, AwakensAt = 40641, AwakenedFrom = 4;

    static List<JSCAwakenCfg> Awakenings(EquipUnit piece) => piece.Quatily < AwakenedFrom ? [] : piece.GetAwakenCfgs();

    static string Bonus(JSCAwakenCfg row)
    {
        if (row.show_add_type == "") return "";
        var (number, isPer) = row.show_add_Per != 0 ? EquipAtt.Read(row.show_add_type, 0, row.show_add_Per)
            : row.show_add_Nom == 0 ? (0, false) : EquipAtt.Read(row.show_add_type, row.show_add_Nom, 0);
        return $"{JSUtil.GetAttributeName(row.show_add_type)}+{EquipAtt.Show(number, isPer)}";
    }

    static EquipAtt Grown(string attribute, int born, int step, EquipUnit piece) => new(attribute, born + (long)piece.strengthenLv * step, step);

    /// <summary>What the next row adds: to the plain value if it has one, else to the percentage.</summary>
    static (int Gain, bool IsPlain) Step(int? nextValue, int value, int? nextPer, int per) =>
        nextValue is not { } next ? (0, false) : next != 0 ? (next - value, true) : (nextPer!.Value - per, false);

    static EquipAtt Refined(string attribute, int value, int per, int? nextValue, int? nextPer, int? lastValue, int? lastPer)
    {
        var (gain, isPlain) = Step(nextValue, value, nextPer, per);
        var before = lastValue is not { } last ? 0 : value != 0 ? value - last : per - lastPer!.Value;
        return new(attribute, value, per, gain, isPlain || lastValue != null && value != 0, before);
    }
}

// The lines of a piece. They follow its levels, so they are made when somebody reads them.
partial class EquipUnit
{
    public List<EquipAtt> attList => EquipData.GetAtt(this);
    public List<EquipAtt> attStrengList => EquipData.GetStrengAtt(this);
    public List<EquipAtt> attRefineList => EquipData.GetRefineAtt(this);
    public List<EquipAtt> attUpstarsList => EquipData.GetUpstarsAtt(this);
    public List<EquipAtt> attGemstoneList => EquipData.GetGemstoneAtt(this);

    /// <summary>What it gives by itself, with all that improvements add to that.</summary>
    public List<EquipAtt> attSumList
    {
        get
        {
            var sums = IsTreasure ? attStrengList.FindAll(static line => line.fValue != 0) : attList;
            IEnumerable<EquipAtt> gains = [.. attRefineList, .. isHaveUpstars() ? attUpstarsList : [], .. isHaveGemstone() ? attGemstoneList : []];
            foreach (var gain in gains)
                if (sums.Find(sum => sum.key == gain.key && sum.isPer == gain.isPer) is { } sum) sum.fValue += gain.fValue;
            foreach (var sum in sums) sum.value = sum.isPer ? EquipAtt.Show(sum.fValue, isPer: true) : EString.EFormat("{0}", (long)sum.fValue);
            return sums;
        }
    }
}
