using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Gift packs whose contents the player picks. What was picked is kept until it is paid for.</summary>
sealed class CustomGifts : Feature
{
    const int Picks = 3, ForGold = 1;

    [Route]
    Response16083 Show(Request16083 ask, Player player) =>
        new() { gifts = Gifts(player, player.Running(ask.activityID, World, ActitityType.CustomMadeGift), World) };

    [Route]
    Response16081 Buy(Request16081 ask, Player player)
    {
        var run = player.Running(ask.activityID, World, ActitityType.CustomMadeGift);
        var pack = World.Tables.Find<JSCExclusiveGiftCfg>((int)ask.id);
        Refuse.If(pack == null || pack.activityId != run.Id || player.RecordOf(run).Taken.GetValueOrDefault(ask.id) >= pack.purchase_times, Code.SoldOut);
        var pool = Items.GetItemList(pack!.item_select);
        var picks = ask.selects ?? [];
        Refuse.Unless(picks.Length == Picks && picks.DistinctBy(static pick => pick.itemID).Count() == Picks
            && picks.All(pick => pool.Exists(it => it.id == pick.itemID && it.num == pick.num)), Code.BadRequest);
        player.PickedGifts[ask.id] = [.. picks.Select(static pick => new ItemRecord { itemID = pick.itemID, itemNum = pick.num })];
        if (pack.type != ForGold) return new();
        player.Spend(ItemData.GOLD, (uint)pack.goldNum);
        return new() { itemList = Deliver(player, run, pack, World) };
    }

    /// <summary>A pack was paid for.</summary>
    public static void Deliver(Player player, JSCVipRechargeCfg offer, World world)
    {
        var run = player.Running((uint)offer.activityid, world, ActitityType.CustomMadeGift);
        var pack = Packs(run, world).FirstOrDefault(row => row.goldNum == offer.gold && row.type != ForGold);
        Refuse.If(pack == null || !player.PickedGifts.ContainsKey((uint)pack.id), Code.BadRequest);
        Deliver(player, run, pack!, world);
    }

    static ItemRecord[] Deliver(Player player, RunningEvent run, JSCExclusiveGiftCfg pack, World world)
    {
        player.Take(run, (uint)pack.id, (uint)pack.purchase_times);
        var items = player.Reward(world,
            [.. Items.GetItemList(pack.item_base).Select(static it => ((int)it.id, (int)it.num)),
            .. player.PickedGifts[(uint)pack.id].Select(static it => ((int)it.itemID, (int)it.itemNum))]);
        player.Push(new Push16080 { gifts = Gifts(player, run, world) });
        return items;
    }

    static CustomGiftRecord[] Gifts(Player player, RunningEvent run, World world) =>
        [.. Packs(run,
            world).Select(row => new CustomGiftRecord
            {
                id = (uint)row.id, buyTimes = player.RecordOf(run).Taken.GetValueOrDefault((uint)row.id),
                itemList = player.PickedGifts.GetValueOrDefault((uint)row.id) ?? []
            })];

    static IEnumerable<JSCExclusiveGiftCfg> Packs(RunningEvent run, World world) =>
        world.Tables.All<JSCExclusiveGiftCfg>().Values.Where(row => row.activityId == run.Id).OrderBy(static row => row.id);
}

partial class Player
{
    /// <summary>What was picked for gift packs, by the pack.</summary>
    public Dictionary<uint, ItemRecord[]> PickedGifts { get; set; } = [];
}
