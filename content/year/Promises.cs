using Bannerhall.ContentBuilder;
using Bannerhall.Game;

namespace Bannerhall.Year;

/// <summary>What the numbers have to keep, whoever changes them.</summary>
static class Promises
{
    const int Week = 7, Month = 30;
    const double MostGoldBack = 2 / 3.0;

    /// <summary>Where a free player who never misses a day may be after a month: neither bored nor stuck.</summary>
    static readonly (string What, Func<YearPlayer, double> Reached, double Least, double Most)[] afterMonth =
    [
        ("level", static player => player.Level, 36, 50),
        ("stages of the road", static player => player.StagesWon, 48, 64),
        ("floors of the tower", static player => player.Floor, 12, 25),
        ("elite places", static player => player.ElitesWon, 16, 32),
        ("gold a day", static player => player.Ledger.Earned(ItemData.GOLD) / player.Day, 400, 1300),
    ];

    public static IEnumerable<string> Broken(YearPlayer player, TableSet tables)
    {
        foreach (var warning in tables.Warnings) yield return warning;
        foreach (var fault in player.Faults) yield return "the server said " + fault;
        foreach (var (what, reached, least, most) in afterMonth)
            if (reached(player) < least || reached(player) > most)
                yield return $"{what} after {player.Day} days: {reached(player):0}, should be {least} to {most}";
        for (var day = 1; day <= Week; day++)
            if (!player.News.Exists(it => it.Day == day)) yield return $"nothing new on day {day}";
        for (var day = Week + 1; day + Week - 1 <= Month; day += Week)
            if (!player.News.Exists(it => it.Day >= day && it.Day < day + Week)) yield return $"nothing new from day {day} to {day + Week - 1}";
        if (Circle(tables) is { } circle) yield return "goods can be turned in a circle for gain: " + circle;
        if (GoldFromWheel(tables) is > MostGoldBack and var back) yield return $"the raiders' wheel gives {back:P0} of its gold back";
    }

    /// <summary>What a spin gives back of its price to who has exchanged the grand prizes until the most gold lies there.</summary>
    static double GoldFromWheel(TableSet tables)
    {
        const int grandPrizes = 2, spinsToFullLuck = 50;
        static int Gold(JSCTurntableCfg row) => row.itemID == ItemData.GOLD ? row.itemNum : 0;
        var prizes = tables.Rows<JSCTurntableCfg>().ToLookup(static row => row.type == 1);
        var (grand, usual) = (grandPrizes * prizes[true].Average(static row => row.weight),
            (WheelRules.Places - grandPrizes) * prizes[false].Average(static row => row.weight));
        var chance = grand / (grand + usual);
        var spinsToGrand = (1 - Math.Pow(1 - chance, spinsToFullLuck + 1)) / chance;
        var inside = tables.Rows<JSCTurntableGoldCfg>().ToList();
        var won = inside.Sum(static row => row.itemNum * row.weight) / (double)inside.Sum(static row => row.weight)
            + prizes[false].Average(Gold) + prizes[true].Max(Gold) / (grandPrizes * spinsToGrand);
        return won / tables.Rows<JSCGoodsCfg>().First(static row => row.id == JSCGoodsCfg.Tickets).curPrice_1;
    }

    readonly record struct Trade(int Give, int Take, double Rate, string How);

    /// <summary>Follows everything that can be bought, exchanged and sold as often as one likes, and looks for a way round that ends with more.</summary>
    static string? Circle(TableSet tables)
    {
        var trades = Trades(tables).ToList();
        var worth = trades.SelectMany(static trade => new[] { trade.Give, trade.Take }).Distinct().ToDictionary(static item => item, static _ => 0.0);
        Dictionary<int, Trade> last = [];
        const double least = 1e-6;      // rounding is no gain
        for (var round = 0; round <= worth.Count; round++)
        {
            Trade? better = null;
            foreach (var trade in trades)
            {
                if (worth[trade.Give] + Math.Log(trade.Rate) <= worth[trade.Take] + least) continue;
                worth[trade.Take] = worth[trade.Give] + Math.Log(trade.Rate);
                last[trade.Take] = trade;
                better = trade;
            }
            if (better is not { } open) return null;
            if (round < worth.Count) continue;
            var at = open.Take;
            for (var i = 0; i < worth.Count; i++) at = last[at].Give;      // now it is on the circle for certain
            List<string> circle = [];
            var start = at;
            do
            {
                circle.Insert(0, last[at].How);
                at = last[at].Give;
            } while (at != start);
            return string.Join(", ", circle);
        }
        return null;
    }

    static IEnumerable<Trade> Trades(TableSet tables)
    {
        var gold = (int)ItemData.GOLD;
        var copper = (int)ItemData.COPPERID;
        foreach (var goods in tables.Rows<JSCGoodsCfg>().Where(static row => row is { curPrice_1: > 0, dayLimitShopNum: 0, isUseVipPrice: 0, costNum: 1 }))
            yield return new(goods.costItemID_1, goods.shopItemID, goods.shopItemNum / (double)goods.curPrice_1, $"buy {goods.name}");
        foreach (var row in tables.Rows<JSCExchangeCfg>().Where(static row => row is { needItemNum_1: > 0, needItemID_2: <= 0 }))
            yield return new(row.needItemID_1, row.itemID, row.itemNum / (double)row.needItemNum_1, $"exchange {row.id}");
        foreach (var item in tables.Rows<JSCItemCfg>())
        {
            if (item.price > 0) yield return new(item.id, copper, item.price, $"sell {item.name}");
            if (item.add_value > 0 && (PROP_TYPE)item.type is PROP_TYPE.PT_JINBI or PROP_TYPE.PT_YUANBAO)
                yield return new(item.id, (PROP_TYPE)item.type == PROP_TYPE.PT_JINBI ? copper : gold, item.add_value, $"open {item.name}");
        }
    }
}
