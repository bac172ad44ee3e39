using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>What can be bought again and again on a day: how often at each VIP level, and for how much gold.</summary>
public sealed class VipPurchases : Curve
{
    const int Purchases = 100;      // more than any VIP level allows

    const int EliteStage = 10002, EliteStagePrice = 50;
    const int DiceReroll = 10001, DiceRerolls = 100;

    // The client asks for these goods by their ids.
    static readonly (int Goods, int Often, int Each, int Price)[] goods =
    [
        (285, 3, 2, 50), (286, 3, 1, 50), (287, 5, 3, 20),      // stamina, energy, coins
        (111, 2, 1, 40), (112, 2, 1, 40),                       // potions in the first shop
        (EliteStage, 1, 1, EliteStagePrice), (10009, 1, 0, 100),                  // an elite stage again, a run of the trial grounds
    ];

    public override IEnumerable<JsCfgBase> Rows(TableSet tables)
    {
        var id = 0;
        var levels = tables.Rows<JSCVipCfg>().Select(static row => row.vip_level).ToList();
        foreach (var (item, often, each, _) in goods)
            foreach (var vip in levels)
                yield return new JSCGoodsVipCfg { id = ++id, vip_level = vip, goodsID = item, goods_time = often + vip * each / 2 };

        id = 0;
        foreach (var (item, _, _, price) in goods)
            for (var n = 1; n <= Purchases; n++) yield return Price(++id, n, price * (n + 1) / 2, 0, item);
        for (var n = 1; n <= DiceRerolls; n++) yield return Price(++id, n, Math.Min(10 * n, 100), 0, DiceReroll);
        yield return Price(++id, 0, EliteStagePrice, 0, EliteStage);      // it is priced by how often it was bought before
        foreach (var type in tables.Rows<JSCShoppingCfg>().Select(static shop => ShopRules.RefreshPrices(shop.type)).OfType<int>().Distinct().Order())
            for (var n = 1; n <= Purchases; n++) yield return Price(++id, n, Math.Min(10 * n, 100), type, 0);
    }

    static JSCGoodsVipPiceCfg Price(int id, int n, int gold, int type, int item) =>
        new() { id = id, num = n, type = type, goodsID = item, curPrice_1 = gold, originalPrice_1 = gold };
}
