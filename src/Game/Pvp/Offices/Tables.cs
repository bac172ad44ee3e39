namespace Bannerhall.Game;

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
