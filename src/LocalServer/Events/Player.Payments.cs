using Bannerhall.Game;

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
