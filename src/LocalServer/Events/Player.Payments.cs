using Bannerhall.Game;
using static Bannerhall.Game.ActitityType;

namespace Bannerhall.LocalServer;

/// <summary>A payment, by the gold that it bought.</summary>
public sealed record Payment([property: NeverMoves] long At, int Gold);

// What was paid for, which events count one by one.
partial class Player
{
    const int PaymentsKept = 200, SuperGift = 3, SuperFund = 4, InvestmentCard = 6, CustomGift = 8, LimitedGift = 9;

    public List<Payment> Payments { get; set; } = [];

    /// <summary>How often the player has paid for so much gold while the event ran.</summary>
    public uint PaymentsIn(RunningEvent run, int gold, bool orMore = false) =>
        (uint)Payments.Count(it => it.At >= run.Begins && it.At < run.Ends && (it.Gold == gold || orMore && it.Gold > gold));

    /// <summary>Made by a clock that was ahead, they have counted in events that are still to come, and would do so again.</summary>
    void ForgetPaymentsToCome(World world)
    {
        var now = world.Clock.Now;
        if (!Opening.IsPossible(now)) return;
        // Those of its own days to come are safe in an event that still runs: it remembers what they have brought.
        var counted = EventCalendar.At(now, world).Where(static run => run.Type is CZFL or CZFL_MYCARD or DoubleRecharge).Select(static run => run.Ends);
        Payments.RemoveAll(it => it.At >= counted.Append(now).Max());
    }

    public void CountPayment(int gold, World world)
    {
        Payments.Add(new Payment(world.Clock.Now, gold));
        if (Payments.Count > PaymentsKept) Payments.RemoveAt(0);
        Did(Deed.GoldRecharged, world, (uint)gold);
    }

    /// <summary>Hands out what is sold for money but is no gold.</summary>
    /// <returns>False when the offer is one of gold.</returns>
    public bool ReceiveOffer(JSCVipRechargeCfg offer, World world)
    {
        switch (offer.cardType)
        {
            case SuperGift: SuperGifts.Deliver(this, offer, world); return true;
            case SuperFund: Bannerhall.LocalServer.Welfare.BuySuperFund(this, world); return true;
            case InvestmentCard: InvestmentPlan.Buy(this, world); return true;
            case CustomGift: CustomGifts.Deliver(this, offer, world); return true;
            case LimitedGift: LimitedGifts.Deliver(this, offer, world); return true;
            default: return false;
        }
    }
}
