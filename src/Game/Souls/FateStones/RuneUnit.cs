namespace Bannerhall.Game;

/// <summary>A fate stone that the player owns.</summary>
public sealed class RuneUnit
{
    /// <summary>The stone's own id, given by the server.</summary>
    public string runeID = "";

    public uint itemID, level;

    /// <summary>The place where it is worn, from 1 to 15; 0 in the bag.</summary>
    public uint state;
    public uint heroID;

    /// <summary>Souls that it has been given for the next level.</summary>
    public uint value;

    public bool IsFree => state == 0 && heroID == 0;

    public JSCItemCfg? cfg => CfgMgr.Instance.GetItemCfg((int)itemID);
    public int Quality => cfg?.level ?? 0;

    /// <summary>A hero wears one stone of a kind on each page.</summary>
    public int Kind => cfg?.sort ?? 0;

    public JSCRuneUpgradeCfg? upCfg => MingGeData.getRuneUp((int)itemID, (int)level);

    /// <summary>What it turns into when it is resolved: also the souls that it was given for the next level.</summary>
    public int Souls => (upCfg?.totalItemNum ?? 0) + (int)value;

    /// <summary>Null at the highest level.</summary>
    public JSCRuneUpgradeCfg? NextCfg => level >= FateStoneRules.HighestLevel ? null : MingGeData.getRuneUp((int)itemID, (int)level + 1);

    public bool Suits(uint hero) => Util.GetArticle_Uint(cfg?.relationHeroID ?? "").Contains(hero);

    public void Assin(FateStoneRecord record) =>
        (runeID, itemID, level, state, heroID, value) = (record.runeID, record.itemID, record.level, record.state, record.heroID, record.value);
}
