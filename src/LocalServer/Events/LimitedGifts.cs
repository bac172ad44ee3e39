using Bannerhall.Game;

namespace Bannerhall.LocalServer;

public sealed class GiftOffer
{
    /// <summary>0 for none.</summary>
    public int Gift { get; set; }
    public long Ends { get; set; }
}

partial class Player
{
    public OfRun<GiftOffer> LimitedOffer { get; set; } = new();
}

/// <summary>Gifts that are offered one at a time and not for long. Whoever lets one pass is offered another.</summary>
sealed class LimitedGifts : Feature
{
    /// <returns>Null when nothing is left to offer.</returns>
    [Route]
    Response15841? Offer(Request15841 ask, Player player)
    {
        var run = player.Running(ask.activityID, World, ActitityType.LRGF);
        var offer = player.LimitedOffer.In(run);
        if (offer.Gift == 0 || offer.Ends <= Now)
        {
            var taken = player.RecordOf(run).Taken;
            List<JSCLimitedTimeRechargeGiftCfg> left =
                [.. World.Tables.All<JSCLimitedTimeRechargeGiftCfg>().Values.Where(row => row.activity_ID == run.Id
                    && taken.GetValueOrDefault((uint)row.id) < row.purchase_times)];
            var next = left.Count == 0 ? null : Random.Draw(left, static row => row.probability);
            (offer.Gift, offer.Ends) = (next?.id ?? 0, next == null ? 0 : Math.Min(run.Ends, Now + next.lifetime));
        }
        return World.Tables.Find<JSCLimitedTimeRechargeGiftCfg>(offer.Gift) is { } gift
            ? new() { giftID = (uint)gift.id, endTime = (uint)offer.Ends, integral = (uint)gift.goldNum }
            : null;
    }

    /// <summary>A gift was paid for. Who began to pay in time gets it, even if the offer has changed meanwhile.</summary>
    public static void Deliver(Player player, JSCVipRechargeCfg paid, World world)
    {
        var run = player.Running((uint)paid.activityid, world, ActitityType.LRGF);
        var gift = world.Tables.All<JSCLimitedTimeRechargeGiftCfg>().Values.FirstOrDefault(row => row.rechargeId == paid.id && row.activity_ID == run.Id);
        Refuse.If(gift == null, Code.BadRequest);
        player.Take(run, (uint)gift!.id, (uint)gift.purchase_times);
        var offer = player.LimitedOffer.In(run);
        if (offer.Gift == gift.id) offer.Gift = 0;
        var goods = Items.GetItemList(gift.item_num).Select(static it => ((int)it.id, (int)it.num));
        player.Push(new Push15842 { itemList = player.Reward(world, goods.Prepend(((int)ItemData.GOLD, gift.goldNum))) });
    }
}
