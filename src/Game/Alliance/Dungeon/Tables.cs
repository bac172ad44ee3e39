namespace Bannerhall.Game;

/// <summary>Rules of the alliance dungeon.</summary>
[Table("union_level_buff")]
public sealed partial class JSCUnionLevelBuffCfg : JsCfgBase { public int id, buffid; public string showtext; }

/// <summary>Rewards of the alliance dungeon.</summary>
[Table("union_level_loot")]
public sealed partial class JSCUnionLevelLootCfg : JsCfgBase
{
    public int id, bossID, type, itemID_1, itemNum_1, itemID_2, itemNum_2, itemID_3, itemNum_3, itemID_4, itemNum_4,
        rankmin, rankmax;
}
