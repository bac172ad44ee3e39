namespace Bannerhall.Game;

/// <summary>The kinds of carts.</summary>
[Table("escort_gear")]
public sealed partial class JSCEscortGearCfg : JsCfgBase
{
    public int id, gear, first_probability, probability;
    public string items;
    public int times;
    public string carQuality, carMovePic, carRobPic, gearName, robItems;
}

/// <summary>Goods a cart can carry.</summary>
[Table("escort_income")]
public sealed partial class JSCEscortIncomeCfg : JsCfgBase
{
    public int id, item_num;
    public string item1, item2, item3, item4, item5, item6;
    public int time, rob_rate, gold_need;
    public string horse_name, spriteNamePrefix, horse_quatily;
    public int x_dim, y_dim;
    public string quality_effect;
}

/// <summary>Profits of escorts.</summary>
[Table("escort_rewards")]
public sealed partial class JSCEscortRewardsCfg : JsCfgBase
{
    public int id;
    public string name;
    public int sequence, if_auto_add, add_speed, type, minNum, addUnitNum;
    public string openLvArr, maxNumArr;
    public int profit1, profit2, profit3, profit4, profit5;
}

/// <summary>Total loads of escorts.</summary>
[Table("escort_total")]
public sealed partial class JSCEscortTotalCfg : JsCfgBase
{
    public int id, item_num, item1, min_num1, max_num1, item2, min_num2, max_num2, item3, min_num3, max_num3, item4,
        min_num4, max_num4, item5, min_num5, max_num5, item6, min_num6, max_num6;
}
