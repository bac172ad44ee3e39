namespace Bannerhall.Game;

/// <summary>The contest for the offices of the countries.</summary>
public sealed partial class FightForData
{
    /// <summary>What an office is called; the first one has another name in each country.</summary>
    public string GetOfficeName(int country, int office) => office switch
    {
        1 => country is >= 1 and <= 4 ? JSUtil.FormatUIString(3847 + country) : "",
        >= 2 and <= 7 => JSUtil.FormatUIString(3850 + office),
        _ => JSUtil.FormatUIString(3859),
    };
}

partial class GameDataMgr
{
    public FightForData fightforData;
}
