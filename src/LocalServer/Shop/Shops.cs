using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Shops: each cell offers one of the goods that the table has for it, until they change.</summary>
sealed class Shops : Feature
{
    const uint LooseGoods = 8;      // type of what is sold outside of shops
    const uint MostAtOnce = 9999;
    const int MerchantSeconds = 3600;
    const double MerchantChance = 0.08;      // for each stage swept

    public override void BeginDay(Player player)
    {
        player.Shop.Bought.Clear();
        foreach (var stock in player.Shop.Stocks.Values) stock.Refreshes = 0;
    }

    public override void Greet(Player player) => TellOfMerchant(player);

    /// <summary>"merchant 1" has the travelling merchant come by.</summary>
    public override bool Command(Player player, string word, uint[] numbers)
    {
        if (word != "merchant") return false;
        CallMerchant(player, World);
        return true;
    }

    [Route]
    Response12051 Show(Request12051 ask, Player player) => Fill(new Response12051(), Stock(ask.shopType, player), ask.shopType, player);

    [Route]
    Response12055 Refresh(Request12055 ask, Player player)
    {
        var stock = Stock(ask.shopType, player);
        var shop = Shop(ask.shopType, player);
        Refuse.If(stock.Until == 0 || shop.id == JSCShoppingCfg.Mines, Code.BadRequest);
        var prices = ShopRules.RefreshPrices(shop.type);
        var price = World.Tables.All<JSCGoodsVipPiceCfg>().Values.FirstOrDefault(row => prices != null && row.type == prices
            && row.num == stock.Refreshes + 1)?.curPrice_1 ?? shop.refreshGold;
        player.Spend(ItemData.GOLD, (uint)price);
        stock.Refreshes++;
        Draw(stock, ask.shopType, player);
        return Fill(new Response12055(), stock, ask.shopType, player);
    }

    [Route]
    Response12053 Buy(Request12053 ask, Player player)
    {
        var row = World.Tables.Find<JSCGoodsCfg>((int)ask.goodID);
        Refuse.If(row == null || ask.goodNum is 0 or > MostAtOnce, Code.BadRequest);
        if (row!.type != LooseGoods) Refuse.Unless(Stock((uint)row.type, player).Goods.Contains(ask.goodID), Code.SoldOut);
        var goods = Record(row, player);
        Refuse.If(goods.canShop == 0, Code.NeedsMore);
        Refuse.If(goods.leftTimes >= 0 && goods.leftTimes < ask.goodNum, Code.SoldOut);
        player.Pay(Price(row, (int)ask.goodNum, player));
        player.Shop.Bought[ask.goodID] = player.Shop.Bought.GetValueOrDefault(ask.goodID) + ask.goodNum;
        player.Give((uint)row.shopItemID, (uint)row.shopItemNum * ask.goodNum, World);
        return new() { goodInfo = Record(row, player) };
    }

    /// <summary>Sweeping a road sometimes leads past the travelling merchant.</summary>
    /// <returns>Whether he has just come.</returns>
    internal static bool MeetMerchant(Player player, uint stages, World world)
    {
        var shop = world.Tables.Find<JSCShoppingCfg>(JSCShoppingCfg.Mystery);
        if (shop == null || player.Level < shop.openLevel || player.Shop.MerchantUntil > world.Clock.Now) return false;
        if (world.Random.NextDouble() > 1 - Math.Pow(1 - MerchantChance, stages)) return false;
        CallMerchant(player, world);
        return true;
    }

    internal static void CallMerchant(Player player, World world)
    {
        player.Shop.MerchantUntil = world.Clock.Now + MerchantSeconds;
        player.Shop.Stocks.Remove((uint)(world.Tables.Find<JSCShoppingCfg>(JSCShoppingCfg.Mystery)?.type ?? 0));
        player.Push(new Push12052 { leftTime = MerchantSeconds });
    }

    void TellOfMerchant(Player player) => player.Push(new Push12052 { leftTime = (uint)Math.Max(0, player.Shop.MerchantUntil - Now) });

    /// <summary>When the event ends that one of the shops belongs to; 0 while there is none.</summary>
    long EventEnds(Player player) => player.Running(ActitityType.GrabInServerShopping, World)?.Ends ?? 0;

    JSCShoppingCfg Shop(uint type, Player player)
    {
        var shop = World.Tables.All<JSCShoppingCfg>().Values.FirstOrDefault(row => row.type == type);
        Refuse.If(shop is null or { close_info: 0 } || player.Level < shop.openLevel, Code.BadRequest);
        Refuse.If(shop!.id == JSCShoppingCfg.Mystery && player.Shop.MerchantUntil <= Now
            || shop.id == JSCShoppingCfg.Mines && EventEnds(player) <= Now, Code.SoldOut);
        return shop;
    }

    ShopStock Stock(uint type, Player player)
    {
        var shop = Shop(type, player);
        if (!player.Shop.Stocks.TryGetValue(type, out var stock)) player.Shop.Stocks[type] = stock = new ShopStock();
        // An offer that doesn't change by itself follows the table, and what was bought today stays bought.
        if (shop.shopRefreshTime == 0 && shop.id != JSCShoppingCfg.Mystery) (stock.Goods, stock.Until) = ([.. Rows(type).Select(static row => (uint)row.id)], 0);
        else if (stock.Until <= Now || stock.Goods.Exists(id => World.Tables.Find<JSCGoodsCfg>((int)id)?.type != type)) Draw(stock, type, player);
        if (shop.id == JSCShoppingCfg.Mines) stock.Until = EventEnds(player);
        return stock;
    }

    /// <summary>Puts one goods into each cell; what is new can be bought again.</summary>
    void Draw(ShopStock stock, uint type, Player player)
    {
        var shop = Shop(type, player);
        stock.Goods = [.. Rows(type).GroupBy(static row => (row.item_type, row.girdID)).Select(cell => (uint)cell.ElementAt(Random.Next(cell.Count())).id)];
        foreach (var goods in stock.Goods) player.Shop.Bought.Remove(goods);
        stock.Until = shop.id == JSCShoppingCfg.Mystery ? player.Shop.MerchantUntil : Now - Now % shop.shopRefreshTime + shop.shopRefreshTime;
    }

    IEnumerable<JSCGoodsCfg> Rows(uint type) => World.Tables.All<JSCGoodsCfg>().Values.Where(row => row.type == type);

    T Fill<T>(T answer, ShopStock stock, uint type, Player player) where T : ShopRecord
    {
        (answer.groupID, answer.refreshNum, answer.leftTime) = (type, stock.Refreshes, (uint)Math.Max(0, stock.Until - Now));
        answer.goodList = [.. stock.Goods.Select(id => Record(World.Tables.Find<JSCGoodsCfg>((int)id)!, player))];
        return answer;
    }

    GoodRecord Record(JSCGoodsCfg row, Player player)
    {
        var most = row.isUseVipLimit == 1 ? player.LimitOf(row.id, World) : row.dayLimitShopNum > 0 ? row.dayLimitShopNum : GoodRecord.Unlimited;
        return new()
        {
            goodID = (uint)row.id, canShop = Meets(row, player) ? 1u : 0,
            leftTimes = most == GoodRecord.Unlimited ? most : Math.Max(0, most - (int)player.Shop.Bought.GetValueOrDefault((uint)row.id)),
        };
    }

    bool Meets(JSCGoodsCfg row, Player player) =>
        player.Level >= row.shopRoleLevel && player.VipLevel >= row.shopVipLevel && player.Tower.MostStars >= row.shopClimbStar
        && (row.shopForceLevel == 0 || player.AllianceIn(World)?.Level >= row.shopForceLevel)
        && (row.shopArenaRank == 0 || ArenaRanks.Of(World) is var arena && arena.Has(player.Id) && arena.RankOf(player.Id) <= row.shopArenaRank)
        && (row.shopArenaLevel == 0 || World.Shared<CrossEntrants>().Players.GetValueOrDefault(player.Id)?.Tier >= row.shopArenaLevel);

    ReadOnlySpan<(int, int)> Price(JSCGoodsCfg row, int count, Player player)
    {
        if (row.isUseVipPrice != 1)
            return new[] { (row.costItemID_1, checked(row.curPrice_1 * count)), (row.costItemID_2, row.costNum >= 2 ? checked(row.curPrice_2 * count) : 0) };
        var prices = Enumerable.Range(1, count).Select(i => player.PriceOf(row.id, i, World)).ToList();
        return new[] { (row.costItemID_1, prices.Sum(static price => price.curPrice_1)), (row.costItemID_2, prices.Sum(static price => price.curPrice_2)) };
    }
}

static partial class Code
{
    public const uint SoldOut = 10401;
}
