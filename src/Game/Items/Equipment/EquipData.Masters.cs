namespace Bannerhall.Game;

// A hero who wears a whole set is a master of it: the lowest level among the pieces decides the grade.
partial class EquipData
{
    const int EquipmentSlots = 4;

    public static int MasterRow(MasterKind kind, int level) => (int)kind * 1000 + level;

    public uint getEquipStrengMaster(uint hero) => Lowest(hero, areTreasures: false, static piece => piece.strengthenLv) / 10 ?? 0;
    public uint getEquipRefineMaster(uint hero) => Graded(MasterKind.EquipRefine, Lowest(hero, areTreasures: false, static piece => piece.refineLv));
    public uint getTreasureStrengMaster(uint hero) => Graded(MasterKind.TreasureStreng, Lowest(hero, areTreasures: true, static piece => piece.strengthenLv));
    public uint getTreasureRefineMaster(uint hero) => Lowest(hero, areTreasures: true, static piece => piece.refineLv) ?? 0;

    /// <summary>What a grade gives. The key of a line is the attribute's name in the tables.</summary>
    /// <param name="steps">Over how many grades the gain is counted.</param>
    public static List<EquipAtt> getMasterAtt(int masterID, int steps = 1)
    {
        if (CfgMgr.Instance.GetSuitCfg(masterID) is not { } row) return [];
        var isFirst = masterID % 1000 == steps;
        var before = Bonuses(CfgMgr.Instance.GetSuitCfg(masterID - steps) ?? row);
        List<EquipAtt> lines = [];
        foreach (var ((key, value, per), (_, lastValue, lastPer)) in Bonuses(row).Zip(before))
        {
            if (key == "") continue;
            var (number, isPer) = EquipAtt.Read(key, value, per);
            var last = isFirst ? 0 : value != 0 ? isPer ? lastValue / 100f : lastValue : lastPer / 100f;
            lines.Add(new EquipAtt { key = key, value = EquipAtt.Show(number, isPer), addValue = EquipAtt.Show(number - last, isPer) });
        }
        return lines;
    }

    public static string GetMasterAddAttString(int masterID, int steps = 1) =>
        string.Concat(getMasterAtt(masterID, steps).Select(static line => line.addValue + ","));
    public static string getMasterAttStringOnColor(int masterID) => Lines(masterID, static (name, value) => $"[F5C32FFF]{name}[-]    {value},");
    public static string getMasterAttString(int masterID) => Lines(masterID, static (name, value) => $"{name}\t{value}\n");

    /// <summary>Always four fields, each closed by a comma.</summary>
    public static string getMasterAttStringInFloat(int masterID) =>
        Lines(masterID, static (name, value) => $"{name}\t{value},") + new string(',', Math.Max(0, 4 - getMasterAtt(masterID).Count));

    /// <summary>What so many levels of strengthening have added to a piece.</summary>
    public string getStrengStr(string equiptID, int addlv)
    {
        if (GetEquipUnit(equiptID) is not { config: { } row } piece) return "";
        var lines = piece.attStrengList;
        if (piece.IsEquipment) return string.Concat(lines.Select((line, i) => $"{line.key}+{addlv * (i == 0 ? row.value_up : row.value_up2)}\n"));
        return piece.IsTreasure ? string.Concat(lines.Select(line => $"{line.key}+{EquipAtt.Show(addlv * line.faddValue, line.isPer)}\n")) : "";
    }

    /// <summary>The masters of the chosen hero, for the summary of a change.</summary>
    public void GetMasterStr()
    {
        var hero = Roster.CurSeleteHeroId;
        if (changeEquip == "" || hero == 0 || GetEquipUnit(changeEquip) is not { } piece) return;
        if (piece.IsEquipment)
        {
            Tell(1, getEquipStrengMaster(hero), 2091, 2040, step: 10);
            Tell(3, getEquipRefineMaster(hero), 2092, 2041, step: 2);
            return;
        }
        Tell(1, getTreasureStrengMaster(hero), 2093, 2042, step: 5);
        Tell(3, getTreasureRefineMaster(hero), 2094, 2043, step: 1);
    }

    /// <summary>The same after all pieces were strengthened at once.</summary>
    public void TeamSetEquipMaster()
    {
        var level = getEquipStrengMaster(Roster.CurSeleteHeroId);
        if (level > CurEquipStrengMasterLv) Tell(1, level, 2091, 2040, step: 10);
    }

    void Tell(int entry, uint level, int title, int reason, uint step)
    {
        if (level != 0) (floatArr[entry], floatArr[entry + 1]) = (Text(title, level), Text(reason, level * step));
    }

    /// <summary>Null while one of the places is empty.</summary>
    uint? Lowest(uint hero, bool areTreasures, Func<EquipUnit, uint> level)
    {
        const uint Cap = 1000;
        if (Roster.GetHeroUnit(hero) is not { } unit) return null;
        var worn = areTreasures ? unit.wearEquip[EquipmentSlots..] : unit.wearEquip[..EquipmentSlots];
        var pieces = Array.ConvertAll(worn, GetEquipUnit);
        return Array.Exists(pieces, static piece => piece == null) ? null : Math.Min(Cap, pieces.Min(piece => level(piece!)));
    }

    static uint Graded(MasterKind kind, uint? lowest) => lowest == null ? 0 : (uint)(CfgMgr.Instance.GetSuitCfgDic().Values
        .FirstOrDefault(row => row.type == (int)kind && row.activate_star <= lowest && (row.activate_end == 0 || lowest <= row.activate_end))?.suitlv ?? 0);

    static (string Key, int Value, int Per)[] Bonuses(JSCSuitCfg row) =>
    [
        (row.addattitude_1, row.addvalue_1, row.valuePer_1), (row.addattitude_2, row.addvalue_2, row.valuePer_2),
        (row.addattitude_3, row.addvalue_3, row.valuePer_3), (row.addattitude_4, row.addvalue_4, row.valuePer_4),
    ];

    static string Lines(int masterID, Func<string, string, string> write) =>
        string.Concat(getMasterAtt(masterID).Select(line => write(JSUtil.GetAttributeName(line.key), line.value)));
}

/// <summary>The masters, as the table "suit" counts them.</summary>
public enum MasterKind { EquipStreng = 1, EquipRefine, TreasureStreng, TreasureRefine }
