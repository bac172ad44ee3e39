namespace Bannerhall.Game;

/// <summary>An attribute and how much of it: "attack", 120.</summary>
public sealed class HSTAtt(string key, int value)
{
    public string key = key;
    public int value = value;

    /// <summary>Its place in lists, from 1; 0 for a key that nobody knows.</summary>
    public int Index => JSUtil.GetAttributeIndex(key);

    public void AddAttribute(int more) => value += more;
    public static int SortByIndx(HSTAtt one, HSTAtt other) => one.Index.CompareTo(other.Index);

    internal static List<HSTAtt> Of(params ReadOnlySpan<(string? Key, int Value)> pairs)
    {
        List<HSTAtt> list = [];
        foreach (var (key, value) in pairs)
            if (!string.IsNullOrEmpty(key)) list.Add(new HSTAtt(key, value));
        return list;
    }
}

/// <summary>What a level of star training gives.</summary>
public sealed class HSTLevelUnit(uint id)
{
    List<HSTAtt> attList = [];

    public uint id = id;
    public JSCHeroStarTrainLevelCfg cfg = CfgMgr.Instance.GetHeroStarTrainLevelCfg((int)id)!;

    public List<HSTAtt> GetAttributeList() => attList.Count > 0 ? attList : attList = HSTAtt.Of(
        (cfg.attKey1, cfg.attValue1), (cfg.attKey2, cfg.attValue2), (cfg.attKey3, cfg.attValue3), (cfg.attKey4, cfg.attValue4),
        (cfg.attKey5, cfg.attValue5), (cfg.attKey6, cfg.attValue6), (cfg.attKey7, cfg.attValue7), (cfg.attKey8, cfg.attValue8));
}

/// <summary>What a step of the star artifice gives.</summary>
public sealed class HSTArtificeUnit(uint id)
{
    List<HSTAtt> attList = [];

    public uint id = id;
    public JSCHeroStarTrainArtificeCfg cfg = CfgMgr.Instance.GetHeroStarTrainArtificeCfg((int)id)!;

    /// <summary>For all heroes, and for the star's own bonuses.</summary>
    public int GetSumAllHerosAttPlus() => cfg.heroRate;
    public int GetHerStarAttPlus() => cfg.starTrainRate;

    public List<HSTAtt> GetAttributeList() => attList.Count > 0 ? attList : attList = HSTAtt.Of(
        (cfg.attKey1, cfg.attValue1), (cfg.attKey2, cfg.attValue2), (cfg.attKey3, cfg.attValue3), (cfg.attKey4, cfg.attValue4),
        (cfg.attKey5, cfg.attValue5), (cfg.attKey6, cfg.attValue6), (cfg.attKey7, cfg.attValue7), (cfg.attKey8, cfg.attValue8));
}
