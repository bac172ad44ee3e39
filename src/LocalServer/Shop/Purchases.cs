using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Stamina, energy and copper for gold, a few times a day, and selling out of the bag.</summary>
sealed class Purchases : Feature
{
    const double CriticalChance = 0.2;
    const int CriticalFactor = 2;

    [Route]
    Response12059 Left(Request12059 ask, Player player) => new() { leftTimes = LeftOf(ask.goodID, player) };

    [Route]
    Response12057 Points(Request12057 ask, Player player)
    {
        Refuse.Unless(ask.goodID is JSCGoodsCfg.Stamina or JSCGoodsCfg.Energy, Code.BadRequest);
        Take(ask.goodID, 1, player);
        var row = World.Tables.Find<JSCGoodsCfg>((int)ask.goodID)!;
        player.Give((uint)row.shopItemID, (uint)row.shopItemNum, World);
        return new() { goodInfo = new() { goodID = ask.goodID, canShop = 1, leftTimes = LeftOf(ask.goodID, player) } };
    }

    [Route]
    Response12061 Copper(Request12061 ask, Player player)
    {
        Refuse.Unless(ask.goodID == JSCGoodsCfg.Copper && ask.goodNum is >= 1 and <= ShopRules.MostAtOnce, Code.BadRequest);
        Take(ask.goodID, (int)ask.goodNum, player);
        var lucky = Enumerable.Range(0, (int)ask.goodNum).Count(_ => Random.NextDouble() < CriticalChance);
        var copper = (int)(ShopRules.CopperAt(player.Level) * (ask.goodNum + lucky * (CriticalFactor - 1)));
        player.Add(ItemData.COPPERID, (uint)copper);
        return new()
        {
            goodInfo = new()
            {
                goodID = ask.goodID, canShop = 1, leftTimes = LeftOf(ask.goodID, player), shopNum = (int)ask.goodNum, coppers = copper, crits = lucky,
                critTimes = lucky > 0 ? CriticalFactor : 1,
            },
        };
    }

    [Route]
    Response12067 SellOne(Request12067 ask, Player player) => new() { sumPrize = Sell([new() { itemID = ask.itemID, itemNum = ask.itemNum }], player) };

    [Route]
    Response12069 SellMany(Request12069 ask, Player player) => new() { sumPrize = Sell(ask.itemList ?? [], player) };

    uint Sell(ItemRecord[] items, Player player)
    {
        Refuse.If(items.Length == 0
            || items.Any(item => item.itemNum is 0 or > int.MaxValue || World.Tables.Find<JSCItemCfg>((int)item.itemID) is not { price: > 0 }),
            Code.BadRequest);
        Refuse.If(items.DistinctBy(static item => item.itemID).Count() < items.Length, Code.BadRequest);
        player.Pay([.. items.Select(static item => ((int)item.itemID, (int)item.itemNum))]);
        var sum = (uint)Math.Min(int.MaxValue, items.Sum(item => (long)World.Tables.Find<JSCItemCfg>((int)item.itemID)!.price * item.itemNum));
        player.Add(ItemData.COPPERID, sum);
        return sum;
    }

    int LeftOf(uint goods, Player player) => Math.Max(0, player.LimitOf((int)goods, World) - (int)player.Shop.Bought.GetValueOrDefault(goods));

    void Take(uint goods, int times, Player player)
    {
        Refuse.If(LeftOf(goods, player) < times, Code.SoldOut);
        player.Spend(ItemData.GOLD, (uint)Enumerable.Range(1, times).Sum(i => player.PriceOf((int)goods, i, World).curPrice_1));
        player.Shop.Bought[goods] = player.Shop.Bought.GetValueOrDefault(goods) + (uint)times;
    }
}
