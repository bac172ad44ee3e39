using Bannerhall.Game;

namespace Bannerhall.LocalServer;

public sealed class VipState
{
    /// <summary>Levels whose gift bag was bought, and when each level was reached.</summary>
    public HashSet<uint> Bags { get; set; } = [];
    public Dictionary<uint, long> ReachedAt { get; set; } = [];

    /// <summary>Purchases of each tier with its double bonus, by the tier's gold.</summary>
    public Dictionary<int, uint> Doubled { get; set; } = [];

    /// <summary>Gold that was paid for, without that of items.</summary>
    public uint Paid { get; set; }
    public uint Payments { get; set; }
    public long FirstAt { get; set; }
    public long LastAt { get; set; }

    /// <summary>The month cards that run, by their offers, and when they end.</summary>
    [LastsForWeeks] public Dictionary<int, long> Cards { get; set; } = [];

    /// <summary>The gifts for first recharges: when each was earned, and the days claimed of it.</summary>
    public Dictionary<int, long> GiftsAt { get; set; } = [];
    public HashSet<int> GiftDays { get; set; } = [];      // gift x 10 + day
}

// The VIP level follows from the gold that was recharged.
partial class Player
{
    internal const int MembersCard = 2;
    const int NewVipLevel = 9;

    public VipState Vip { get; set; } = new();
    public uint VipLevel { get; set; }

    /// <summary>Gold recharged in all, which VIP items raise too.</summary>
    public uint Credit { get; set; }

    /// <summary>The row of the player's VIP level: what it allows.</summary>
    public JSCVipCfg VipRow(World world) => world.Tables.Find<JSCVipCfg>((int)VipLevel + 1)!;

    /// <summary>Whoever holds the dearer month card is a member, and gets the membership's gifts each day.</summary>
    public bool IsMember(World world) => Vip.Cards.GetValueOrDefault(MembersCard) > world.Clock.Now;

    /// <summary>On how many of the days without him a month card has run: each of them was paid for.</summary>
    internal int DaysMissedWith(int card, World world) => Enumerable.Range(1, DaysMissed)
        .Count(ago => Vip.Cards.GetValueOrDefault(card) > GameDay.Of(world.Clock.Now) - ago * GameDay.Length);

    /// <summary>Everything of the first gift for recharges was claimed.</summary>
    public bool HasFirstGifts(World world) => world.Tables.All<JSCFirstChargeActivityCfg>().Keys.All(gift => Vip.GiftDays.Contains(gift * 10 + 3));

    /// <summary>How often the VIP level may buy something on a day.</summary>
    public int LimitOf(int goods, World world) =>
        world.Tables.All<JSCGoodsVipCfg>().Values.FirstOrDefault(row => row.goodsID == goods && row.vip_level == VipLevel)?.goods_time ?? 0;

    /// <summary>The price of something after what was bought of it today.</summary>
    /// <param name="next">1 for the next purchase.</param>
    public JSCGoodsVipPiceCfg PriceOf(int goods, int next, World world)
    {
        var prices = world.Tables.All<JSCGoodsVipPiceCfg>().Values.Where(row => row.goodsID == goods);
        var price = prices.FirstOrDefault(row => row.num == Shop.Bought.GetValueOrDefault((uint)goods) + next);
        Refuse.If(price == null, Code.SoldOut);
        return price!;
    }

    /// <summary>Counts recharged gold, and raises the VIP level with it.</summary>
    /// <param name="isItem">It comes from an item, not from a payment.</param>
    public void Recharged(uint gold, bool isItem, World world)
    {
        Credit = (uint)Math.Min(uint.MaxValue, (ulong)Credit + gold);
        Push(new Push10004 { key = "creditGoldNum", value = Credit, ByVipItem = isItem ? 1u : 0 });
        RiseInVip(world);
    }

    /// <summary>As far as his gold goes. An update may have brought further levels, or ask for less.</summary>
    internal void RiseInVip(World world)
    {
        var before = VipLevel;
        while (world.Tables.Find<JSCVipCfg>((int)VipLevel + 2) != null && Credit >= VipRow(world).vip_exp) Vip.ReachedAt[++VipLevel] = world.Clock.Now;
        if (VipLevel == before) return;
        Tell("vipLv", VipLevel);
        TellVipBags(world);
        world.Announce(NewVipLevel, Name, $"{VipLevel}");
    }

    public void TellVipBags(World world) => Push(new Push13502
    {
        giftList =
        [
            .. world.Tables.All<JSCVipCfg>().Values.Select(row => (uint)row.vip_level)
                .Select(level => new Push13502.GiftInfo
                {
                    lv = level, purchase = Vip.Bags.Contains(level) ? 1u : 0, date = (uint)Vip.ReachedAt.GetValueOrDefault(level)
                }),
        ],
    });
}
