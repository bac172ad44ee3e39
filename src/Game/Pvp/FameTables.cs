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

/// <summary>Settings of the top-ten contest.</summary>
[Table("TopTen_config")]
public sealed partial class JSCTopTenConfigCfg : JsCfgBase
{
    public int id;
    public string att_key;
    public int att_type, int_value;
    public string string_value, att_des;
}

/// <summary>Rewards of its phases.</summary>
[Table("TopTen_Rank_Reward")]
public sealed partial class JSCTopTenRankRewardCfg : JsCfgBase
{
    public int id, type, min, max;
    public string reward;
}

/// <summary>Bets on its finals.</summary>
[Table("TopTen_Jingcai_Reward")]
public sealed partial class JSCTopTenJingcaiRewardCfg : JsCfgBase
{
    public int id, type, coast;
    public string winReward, failReward, extraReard;
}

/// <summary>The offices of a country.</summary>
[Table("Contest")]
public sealed partial class JSCContestCfg : JsCfgBase
{
    public int id;
    public string OfficeName;
    public int PlaceNum, PlaceLv;
    public string Property;
    public int PropertyValue, Salary, Winreward, Power;
    public string icon, iconQuatily;
    public int ItemNum, reward_Id1, reward_Num1, reward_Id2, reward_Num2, reward_Id3, reward_Num3;
}

/// <summary>Computer-led holders of offices.</summary>
[Table("ContestRobot")]
public sealed partial class JSCContestRobotCfg : JsCfgBase
{
    public int id;
    public string name, head;
    public int level, viplv, nation;
    public string office;
    public int checkid, PlaceLv, Power, MonsterLv, Monster1_ID, Monster2_ID, Monster3_ID, Monster4_ID, power_1,
        power_2, power_3, power_4;
}

/// <summary>Where and how holders of offices are shown.</summary>
[Table("fightforHeroStation")]
public sealed partial class JSCFightforHeroStationCfg : JsCfgBase
{
    public int id;
    public string officeName;
    public int heroId;
    public float scale, rotate_y, pos_x, pos_y, pos_z, cfScale, cfRotate_y, cfPos_x, cfPos_y, cfPos_z;
    public string animation;
    public int uiTile_dic;
    public float uiTile_x, uiTile_y;
    public int uiTile_len;
    public float uiTile_name_x, uiTile_salary_x;
    public string background_name;
}
