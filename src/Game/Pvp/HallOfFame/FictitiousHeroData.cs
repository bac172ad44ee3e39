namespace Bannerhall.Game;

/// <summary>An item of the hall of fame that the player takes into fights there. Its skill can be cast once.</summary>
public sealed class FictitiousHeroData(FameItemRecord item)
{
    public readonly FameItemRecord itemInfo = item;
    public readonly JSCHallofFameItemsCfg? hfItemCfg = CfgMgr.Instance.GetHallofFameItemsCfg((int)item.itemID);
}

/// <summary>The skills and strength of the special unit that a side brings into the hall of fame.</summary>
public sealed class DevilSkillData
{
    public string skills = "", skillLvs = "", ais = "";

    /// <summary>Multipliers of attack, health, and the two defences.</summary>
    public float atkPower, hp, PD, MD;
}
