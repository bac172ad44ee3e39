namespace Bannerhall.Game;

/// <summary>One goods of a shop, and how often it can still be bought.</summary>
public sealed class GoodInfo
{
    uint _goodID;

    public uint goodID
    {
        get => _goodID;
        set => (_goodID, config) = (value, CfgMgr.Instance.GetGoodsCfg((int)value));
    }

    /// <summary>1 when the player meets its conditions.</summary>
    public uint canShop;

    public int leftTimes
    {
        get;
        set
        {
            field = value;
            Bought = value < 0 || config is not { isUseVipLimit: 1 } row ? 0 : Math.Max(0, ZORUR.GameDataMgr.shopData.LimitOf(row.id) - value);
        }
    }

    /// <summary>Purchases made today: rising prices go on from there. They are counted when they are told, since a new VIP level raises the limit.</summary>
    public int Bought { get; private set; }

    /// <summary>Null while no row has the id.</summary>
    public JSCGoodsCfg? config { get; private set; }

    public static GoodInfo Of(GoodRecord record) => new() { goodID = record.goodID, canShop = record.canShop, leftTimes = record.leftTimes };
}

/// <summary>What a shop sells now.</summary>
public sealed class ShopResponseData
{
    public uint groupID;

    /// <summary>When it refreshes by itself, in the server's seconds; 0 for never.</summary>
    public uint leftTime;

    /// <summary>Refreshes paid for: the price of the next one follows from them.</summary>
    public uint buyNum;
    public List<GoodInfo> goodList = [];
}
