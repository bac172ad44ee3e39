namespace Bannerhall.Game;

/// <summary>The qualities of carts, 1 to 5.</summary>
[Table("escort_income")]
public sealed partial class JSCEscortIncomeCfg : JsCfgBase
{
    public int id, item_num;
    public string item1, item2, item3, item4, item5, item6;

    /// <summary>Minutes on the road.</summary>
    public int time;

    /// <summary>Part of the goods that a robber takes, in ten-thousandths.</summary>
    public int rob_rate;
    public int gold_need;
    public string horse_name, spriteNamePrefix, horse_quatily;
    public int x_dim, y_dim;
    public string quality_effect;
}

/// <summary>Goods that a cart can carry, by their items.</summary>
[Table("escort_rewards")]
public sealed partial class JSCEscortRewardsCfg : JsCfgBase
{
    public int id;
    public string name;
    public int sequence, if_auto_add, add_speed;

    /// <summary>1 for a currency, 2 for goods of the bag.</summary>
    public int type;
    public int minNum, addUnitNum;

    /// <summary>From which levels on how many can be sent.</summary>
    public string openLvArr, maxNumArr;

    /// <summary>What a cart of each quality earns with it, in ten-thousandths; 0 when it doesn't take it.</summary>
    public int profit1, profit2, profit3, profit4, profit5;
}

/// <summary>Total loads of escorts.</summary>
[Table("escort_total")]
public sealed partial class JSCEscortTotalCfg : JsCfgBase
{
    public int id, item_num, item1, min_num1, max_num1, item2, min_num2, max_num2, item3, min_num3, max_num3, item4,
        min_num4, max_num4, item5, min_num5, max_num5, item6, min_num6, max_num6;
}
