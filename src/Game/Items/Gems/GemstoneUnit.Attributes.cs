namespace Bannerhall.Game;

partial class GemstoneUnit
{
    /// <summary>What it gives, with what its next level adds.</summary>
    public List<EquipAtt> GetGamstoneAtt()
    {
        if (Type != (int)PROP_TYPE.PT_GAMSTONE || gemCfg is not { } row) return [];
        var next = CfgMgr.Instance.GetEquipGemCfg(row.next_level_id);
        List<EquipAtt> lines = [Line(row.attribute_1, row.value_up_1, row.attribute_percent_1, next?.value_up_1, next?.attribute_percent_1)];
        if (row.attribute_count > 1) lines.Add(Line(row.attribute_2, row.value_up_2, row.attribute_percent_2, next?.value_up_2, next?.attribute_percent_2));
        return lines;
    }

    public string GetGamstoneAttStr() => string.Join('\n', GetGamstoneAtt().Select(static line => $"{line.key}+{line.value}"));

    /// <summary>The same with what the next level adds.</summary>
    public string GetGamstoneAttAddStr() => string.Join('\n', GetGamstoneAtt().Select(static line => $"{line.key}:{line.value} +{line.addValue}"));

    static EquipAtt Line(string attribute, int value, int per, int? nextValue, int? nextPer)
    {
        var gain = nextValue == null ? 0 : nextValue != value ? nextValue.Value - value : nextPer!.Value - per;
        return new(attribute, value, per, gain, false, 0);
    }
}
