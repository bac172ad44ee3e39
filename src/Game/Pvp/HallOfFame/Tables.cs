namespace Bannerhall.Game;

/// <summary>Grades of the hall of fame.</summary>
[Table("HallofFame_base")]
public sealed partial class JSCHallofFameBaseCfg : JsCfgBase
{
    public int id, minrank, maxrank, min_ratio, max_ratio, max_level;
}

/// <summary>Its masters' skill books.</summary>
[Table("HallofFame_items")]
public sealed partial class JSCHallofFameItemsCfg : JsCfgBase
{
    public int id;
    public string icon, type, name, nameInlevel;
    public int quility, skill_id_hero, skill_id_monster;
    public string description, AiCondition;
}

/// <summary>How the masters' attributes grow.</summary>
[Table("HallofFame_nature")]
public sealed partial class JSCHallofFameNatureCfg : JsCfgBase
{
    public int id, base_id, base_nature, levelup_addbase, levelup_Randadd, add_times;
}

/// <summary>Rewards for beating a master.</summary>
[Table("HallofFame_Reward")]
public sealed partial class JSCHallofFameRewardCfg : JsCfgBase
{
    public int id, baseid, level, Reward_Num, item1, item1_Num, item2, item2_Num, item3, item3_Num, items4;
    public string HallofFame_items, Chance, skill_range, skill_chance;
    public int checkpointid, Free_Times, Calc_P1, Calc_P2;
}
