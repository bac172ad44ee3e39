using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>
/// VIP gift bags, gifts for first recharges, and the payment desk: players with an account of this server's own get what
/// they order and are charged nothing, which the recharge page tells them. Whoever comes through a channel pays there.
/// </summary>
sealed class VipDesk : Feature
{
    const int MonthCard = 2;      // vip_recharge.reward_type
    const int Days = 3;

    public override void BeginDay(Player player)
    {
        WelcomeMember(player, World, player.DaysMissedWith(Player.MembersCard, World));
        TellFirstGifts(player);
    }

    public override void Greet(Player player)
    {
        player.Push(new Push15880 { state = player.IsMember(World) ? 1u : 0 });
        player.TellVipBags(World);
        TellFirstGifts(player);
    }

    /// <summary>Another is earned with a payment, or when an update asks for less; and another part of it waits each day.</summary>
    void TellFirstGifts(Player player)
    {
        foreach (var gift in World.Tables.All<JSCFirstChargeActivityCfg>().Values)
            if (player.Vip.Paid >= gift.activation_conditions * ShopRules.GoldPerYuan) player.Vip.GiftsAt.TryAdd(gift.id, Now);
        player.Push(new Push13603 { firstRechargeList = Gifts(player) });
    }

    /// <summary>"vip 5" pays for that level.</summary>
    public override bool Command(Player player, string word, uint[] numbers)
    {
        if (word != "vip") return false;
        while (player.VipLevel < numbers[0] && World.Tables.Find<JSCVipCfg>((int)player.VipLevel + 2) != null)
            player.Recharged((uint)player.VipRow(World).vip_exp - player.Credit, isItem: true, World);
        return true;
    }

    /// <summary>An order: "813_1_300" is the offer of type 1 with 300 gold.</summary>
    /// <returns>False when it is no order.</returns>
    internal static bool Sell(string order, Player player, World world)
    {
        if (order.Split('_') is not ["813", var type, var gold]) return false;
        var row = world.Tables.All<JSCVipRechargeCfg>().Values.FirstOrDefault(row => $"{row.cardType}" == type && $"{row.gold}" == gold);
        if (row == null) return false;
        Refuse.If(world.Shared<PaymentBook>().Customers.Contains(player.Id), Code.BadRequest);
        Deliver(row, player, world);
        return true;
    }

    /// <summary>Hands out what has been paid for, and counts the payment.</summary>
    /// <param name="isGone">The offer can't be had any more: a letter brings its price in gold.</param>
    internal static void Deliver(JSCVipRechargeCfg row, Player player, World world, bool isGone = false)
    {
        // A channel also delivers to who is away: the days until now were none of what he buys.
        player.BeginDay(world);
        var (vip, now) = (player.Vip, world.Clock.Now);
        if (isGone)
            player.Send(world, "付款折成元宝", $"「{row.cardName}」已经售完，或是过了时候。你付的钱没有白花，折成元宝在此，请收好。", "万旗殿",
                (ItemData.GOLD, (uint)(row.rmb * ShopRules.GoldPerYuan)));
        var isOffer = isGone || player.ReceiveOffer(row, world);
        if (!isOffer) player.Add(ItemData.GOLD, (uint)row.gold);
        if (isOffer) { }
        else if (row.reward_type == MonthCard)
        {
            var wasMember = player.IsMember(world);
            // Today is the first of its days: it pays on as many as it promises.
            vip.Cards[row.id] = Math.Max(GameDay.Of(now), vip.Cards.GetValueOrDefault(row.id)) + (long)row.activeDay * GameDay.Length;
            player.LatestDay = Player.Today(world);      // where a wrong clock has been before, these days weren't paid for
            player.TellEventAgain(ActitityType.YK, world);
            if (!wasMember) WelcomeMember(player, world);
        }
        else if (vip.Doubled.GetValueOrDefault(row.gold) < player.VipRow(world).rechargeDoubleCount)
        {
            vip.Doubled[row.gold] = vip.Doubled.GetValueOrDefault(row.gold) + 1;
            player.Add(ItemData.GOLD, (uint)row.reward_num);
        }
        player.CountPayment(row.rmb * ShopRules.GoldPerYuan, world);
        vip.Payments++;
        vip.Paid += (uint)(row.rmb * ShopRules.GoldPerYuan);
        if (vip.FirstAt == 0) vip.FirstAt = now;
        vip.LastAt = now;
        world.Features.OfType<VipDesk>().Single().TellFirstGifts(player);
        if (row.activityid != 0) Bounty.Activate(player, row.activityid, world);
        // The snapshot brings what has no news of its own; the credit must come after it, or nobody would see it rise.
        player.Push(Snapshot.Of(player, world));
        player.Recharged((uint)(row.rmb * ShopRules.GoldPerYuan), isItem: false, world);
    }

    /// <summary>The membership's gifts of the day come by letter, in one with those of the days that he has missed.</summary>
    static void WelcomeMember(Player player, World world, int missed = 0)
    {
        var isMember = player.IsMember(world);
        if (isMember) player.Push(new Push15880 { state = 1 });
        var days = (uint)missed + (isMember ? 1u : 0);
        if (days == 0) return;
        var text = (isMember, missed) switch
        {
            (true, 0) => "至尊月卡在身，便是殿中贵客。今日的厚礼请收好。",
            (true, _) => $"至尊月卡在身，便是殿中贵客。你不在的{missed}天，厚礼一份没少，连同今日的请收好。",
            _ => $"至尊月卡已经到期。到期前你不在的{missed}天，厚礼一份没少，请收好。",
        };
        player.Send(world, "殿中贵客", text, "万旗殿",
            [.. Items.GetItemList(world.SettingText(Config.membership_gifts)).Select(gift => (gift.id, gift.num * days))]);
    }

    [Route]
    Response13501 BuyBag(Request13501 ask, Player player)
    {
        var row = World.Tables.All<JSCVipCfg>().Values.FirstOrDefault(row => row.vip_level == ask.vipLv);
        Refuse.If(row == null || ask.vipLv > player.VipLevel || player.Vip.Bags.Contains(ask.vipLv), Code.NothingToClaim);
        player.Spend(ItemData.GOLD, (uint)row!.off_money);
        player.Vip.Bags.Add(ask.vipLv);
        foreach (var item in Items.GetItemList(row.award)) player.Give(item.id, item.num, World);
        player.TellVipBags(World);
        return new();
    }

    [Route]
    Response13602 Gifts(Request13602 ask, Player player)
    {
        if (ask.type != 0) Claim((int)ask.type, (int)ask.day, player);
        return new() { firstRechargeList = Gifts(player) };
    }

    FirstRechargeRecord[] Gifts(Player player)
    {
        return
        [
            .. World.Tables.All<JSCFirstChargeActivityCfg>().Keys.Order().Select(gift => new FirstRechargeRecord
            {
                type = gift, time = (int)player.Vip.GiftsAt.GetValueOrDefault(gift), oneDay = Claimed(gift, 1), secondDay = Claimed(gift, 2),
                thirdDay = Claimed(gift, 3),
            }),
        ];

        int Claimed(int gift, int day) => player.Vip.GiftDays.Contains(gift * 10 + day) ? 1 : 0;
    }

    /// <summary>One part a day, in their order. Days begin at five in the morning.</summary>
    void Claim(int gift, int day, Player player)
    {
        var row = World.Tables.Find<JSCFirstChargeActivityCfg>(gift);
        Refuse.If(row == null || day is < 1 or > Days || !player.Vip.GiftsAt.TryGetValue(gift, out var earned)
            || GameDay.DaysSince(earned, Now) < day, Code.NothingToClaim);
        Refuse.If(day > 1 && !player.Vip.GiftDays.Contains(gift * 10 + day - 1) || !player.Vip.GiftDays.Add(gift * 10 + day), Code.NothingToClaim);
        var (ids, counts) = day switch
        {
            1 => (row!.First_day_rewards_id, row.First_day_rewards_numb),
            2 => (row!.Second_day_rewards_id, row.Second_day_rewards_numb),
            _ => (row!.Third_day_rewards_id, row.Third_day_rewards_numb),
        };
        foreach (var (item, count) in NumberList.Uints(ids).Zip(NumberList.Uints(counts))) player.Give(item, count, World);
        if (player.HasFirstGifts(World)) player.Tell("firstRechargeGift", 2);
    }
}
