namespace Bannerhall.Game;

/// <summary>Red packets that players send.</summary>
[Table("lucky_money")]
public sealed partial class JSCLuckyMoneyCfg : JsCfgBase
{
    public int id, type, moneyType, vipLvLimit, itemID, itemNum, luckyNum, giveNum, giveItemID_1, giveItemNum_1,
        giveItemID_2, giveItemNum_2, giveItemID_3, giveItemNum_3;
    public float worth;
    public int consume_id, consume_price;
    public string show_name;
}

/// <summary>Red packets that the system sends.</summary>
[Table("lucky_money_normal")]
public sealed partial class JSCLuckyMoneyNormalCfg : JsCfgBase
{
    public int id, type, moneyType, itemID, itemNum, minimum, luckyNum;
    public string show_name, sendTime;
}
