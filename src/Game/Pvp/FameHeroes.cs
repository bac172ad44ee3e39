namespace Bannerhall.Game;

/// <summary>An item of the hall of fame whose hero joins the next battle there.</summary>
public sealed partial class FictitiousHeroData
{
    public int heroId;
    public bool isHero;
    public int aiId, hallOfFameItemId;
    public JSCHallofFameItemsCfg? hfItemCfg;
}

/// <summary>The skills and strength of the special unit that a side brings into the hall of fame.</summary>
public sealed class DevilSkillData
{
    public string skills = "", skillLvs = "", ais = "";

    /// <summary>Multipliers of attack, health, and the two defences.</summary>
    public float atkPower, hp, PD, MD;
}
