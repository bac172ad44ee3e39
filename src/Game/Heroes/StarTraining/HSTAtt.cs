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

    internal static List<HSTAtt> Of(IEnumerable<(string Key, int Value)> bonuses) => [.. bonuses.Select(static bonus => new HSTAtt(bonus.Key, bonus.Value))];
}

/// <summary>What a level of star training gives.</summary>
public sealed class HSTLevelUnit(uint id)
{
    List<HSTAtt> attList = [];

    public uint id = id;
    public JSCHeroStarTrainLevelCfg cfg = CfgMgr.Instance.GetHeroStarTrainLevelCfg((int)id)!;

    public List<HSTAtt> GetAttributeList() => attList.Count > 0 ? attList : attList = HSTAtt.Of(cfg.Bonuses);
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

    public List<HSTAtt> GetAttributeList() => attList.Count > 0 ? attList : attList = HSTAtt.Of(cfg.Bonuses);
}
