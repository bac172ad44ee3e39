using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>The money tree: shaken for charms, once a day for nothing, and what falls is exchanged for goods.</summary>
sealed class MoneyTree : Feature
{
    const uint FreeShake = 0;      // beside the exchanges in what is taken

    [Route]
    Response15201 Show(Request15201 ask, Player player)
    {
        var record = player.RecordOf(Run(player, ask.activityID));
        return new()
        {
            canFree = Free(record),
            exchange = [.. Exchanges(ask.activityID)
                .Select(row => new Response15201.Exchange { id = (uint)row.id, times = record.Taken.GetValueOrDefault((uint)row.id) })],
        };
    }

    [Route]
    Response15203 Shake(Request15203 ask, Player player)
    {
        var record = player.RecordOf(Run(player, ask.activityID));
        Config? price = ask.type switch
        {
            1 => Config.money_tree_cost, 10 => Config.money_tree_cost_ten, 50 => Config.money_tree_cost_fifty, _ => null,
        };
        Refuse.If(price == null, Code.BadRequest);
        if (ask.type == 1 && Free(record) == 1) record.TakenToday[FreeShake] = 1;
        else player.Pay((Setting(Config.money_tree_item), Setting(price!.Value)));
        var tree = World.Tables.All<JSCMoneytreeCfg>().Values.First(row => row.activityID == ask.activityID);
        (int Item, int Least, int Most, int Weight)[] falls = [(tree.itemID1, 1, 3, 70), (tree.itemID2, 5000, 20000, 25), (tree.itemID3, 1, 1, 5)];
        var fallen = Enumerable.Range(0, (int)ask.type).Select(_ => Random.Draw(falls, static it => it.Weight))
            .Select(it => (it.Item, Count: Random.Next(it.Least, it.Most + 1))).ToList();
        return new()
        {
            canFree = Free(record),
            itemList = player.Reward(World, fallen.GroupBy(static it => it.Item).Select(static same => (same.Key, same.Sum(static it => it.Count))).ToList())
        };
    }

    [Route]
    Response15205 Exchange(Request15205 ask, Player player)
    {
        const uint most = 9999;
        var record = player.RecordOf(Run(player, ask.activityID));
        var row = Exchanges(ask.activityID).FirstOrDefault(row => row.id == ask.id);
        Refuse.If(row == null || ask.times is 0 or > most, Code.BadRequest);
        var times = record.Taken.GetValueOrDefault(ask.id) + ask.times;
        Refuse.If(row!.exchangeTimes >= 0 && times > row.exchangeTimes, Code.SoldOut);
        player.Pay((row.needItemID, row.needItemNum * (int)ask.times));
        record.Taken[ask.id] = times;
        return new() { itemList = player.Reward(World, (row.itemID, row.itemNum * (int)ask.times)), id = ask.id, times = times };
    }

    RunningEvent Run(Player player, uint activity) => player.Running(activity, World, ActitityType.Moneytree);
    static uint Free(RunRecord record) => record.TakenToday.ContainsKey(FreeShake) ? 0u : 1;
    IEnumerable<JSCMoneytreeExchangeCfg> Exchanges(uint activity) =>
        World.Tables.All<JSCMoneytreeExchangeCfg>().Values.Where(row => row.activityID == activity);
}
