using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Gift packs that are each sold once.</summary>
sealed class SuperGifts : Feature
{
    [Route]
    Response12911 Show(Request12911 ask, Player player)
    {
        var run = player.Running(ask.activityID, World, ActitityType.CJLB);
        var taken = player.RecordOf(run).Taken;
        return new() { giftList = [.. Packs(run,
            World).Select(row => new Response12911.GiftInfo { goldNum = (uint)row.goldNum, state = taken.GetValueOrDefault((uint)row.goldNum) })] };
    }

    /// <summary>A pack was paid for.</summary>
    public static void Deliver(Player player, JSCVipRechargeCfg offer, World world)
    {
        var run = player.Running((uint)offer.activityid, world, ActitityType.CJLB);
        var pack = Packs(run, world).FirstOrDefault(row => row.goldNum == offer.gold);
        Refuse.If(pack == null, Code.BadRequest);
        player.Take(run, (uint)offer.gold);
        player.Reward(world, (pack!.itemID_1, pack.itemNum_1), (pack.itemID_2, pack.itemNum_2), (pack.itemID_3, pack.itemNum_3),
            (pack.itemID_4, pack.itemNum_4), (pack.itemID_5, pack.itemNum_5), (pack.itemID_6, pack.itemNum_6));
        player.Push(new Push12912 { activityID = run.Id, goldNum = (uint)offer.gold });
    }

    static IEnumerable<JSCActivitySuperGiftCfg> Packs(RunningEvent run, World world) =>
        world.Tables.All<JSCActivitySuperGiftCfg>().Values.Where(row => row.activityID == run.Id);
}
