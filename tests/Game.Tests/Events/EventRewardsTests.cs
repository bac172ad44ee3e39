using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>The local server counts what is done while activities run, pays for it once, and starts anew with the next run.</summary>
public sealed class EventRewardsTests : IDisposable
{
    readonly SignedIn game = SignedIn.At(level: 30, static player =>
    {
        player.Add(ItemData.GOLD, 100000);
        player.VipLevel = 3;
    });

    public void Dispose() => game.Dispose();

    [Fact]
    public void Recharges_are_paid_back_in_every_way_once()
    {
        var cumulative = Run(ActitityType.LJCZ);
        Assert.Equal(Code.NothingToClaim, game.Ask(new Request12869 { activityID = cumulative, goldNum = 60 }).code);
        Assert.Equal(0u, game.Ask(new Request11101 { commands = "813_1_60" }).code);
        Assert.Equal(60u, Ask<Response12867>(new Request12867 { activityID = cumulative }).totalGoldNum);
        Assert.NotEmpty(Ask<Response12869>(new Request12869 { activityID = cumulative, goldNum = 60 }).itemList);
        Assert.Equal(Code.NothingToClaim, game.Ask(new Request12869 { activityID = cumulative, goldNum = 60 }).code);

        var small = Run(ActitityType.XECZ);
        Assert.Equal((1u, 1u), Chest());
        Assert.NotEmpty(Ask<Response12833>(new Request12833 { activityID = small }).itemList);
        Assert.Equal((1u, 0u), Chest());
        NextDay();
        Assert.Equal((2u, 0u), Chest());
        Assert.Equal(0u, Ask<Response12831>(new Request12831 { activityID = small }).todayRechargedNum);

        (uint Target, uint State) Chest()
        {
            var chest = Ask<Response12831>(new Request12831 { activityID = small });
            return (chest.targetID, chest.giftState);
        }
    }

    [Fact]
    public void One_large_recharge_earns_the_rebate_of_every_smaller_one()
    {
        game.Prepare(player => DeveloperCommands.Run(game.Server.World, player, "weekday 5"));
        var run = Run(ActitityType.CZFL);
        Assert.Equal(0u, game.Ask(new Request11101 { commands = "813_1_6480" }).code);
        foreach (var row in game.Server.World.Tables.All<JSCRebateCfg>().Values.Where(row => row.activityID == run))
        {
            Assert.Equal(0u, game.Ask(new Request12843 { activityID = run, goldNum = (uint)row.SingleRecharge }).code);
            Assert.Equal(Code.NothingToClaim, game.Ask(new Request12843 { activityID = run, goldNum = (uint)row.SingleRecharge }).code);
        }
    }

    [Fact]
    public void What_others_spend_in_a_week_is_the_sum_of_its_days()
    {
        game.Prepare(player => DeveloperCommands.Run(game.Server.World, player, "weekday 1"));
        var run = Run(ActitityType.XFPH);
        Dictionary<uint, uint> spent = [];
        for (var day = 0; day < 3; day++, NextDay())
        {
            lock (game.Server.World.Gate)
                game.Server.World.Clock.Set(DateTimeOffset.FromUnixTimeSeconds(GameDay.Of(game.Server.World.Clock.Now) + GameDay.Length - 60));
            foreach (var one in Ask<Response12919>(new Request12919 { activityID = run }).rankList)
                spent[one.roleID] = spent.GetValueOrDefault(one.roleID) + one.score;
            var week = Ask<Response12921>(new Request12921 { activityID = run }).rankList.ToDictionary(static one => one.roleID, static one => one.score);
            Assert.All(spent, one => Assert.True(week.GetValueOrDefault(one.Key, uint.MaxValue) >= one.Value));
            if (day == 0) Assert.Equal(spent.Values, week.Values.Take(spent.Count));
        }
    }

    /// <summary>Clients keep what they knew of places that they aren't told.</summary>
    [Fact]
    public void Early_on_a_monday_the_places_that_nobody_holds_yet_are_told_as_well()
    {
        game.Prepare(player => DeveloperCommands.Run(game.Server.World, player, "weekday 1"));
        lock (game.Server.World.Gate)
            game.Server.World.Clock.Set(DateTimeOffset.FromUnixTimeSeconds(GameDay.Of(game.Server.World.Clock.Now) + 7 * GameDay.Length + 1800));
        var run = Run(ActitityType.XFPH);
        SpenderRecord[][] rankings = [Ask<Response12919>(new Request12919 { activityID = run }).rankList, Ask<Response12921>(new Request12921 { activityID = run }).rankList];
        Assert.Equal([3, 10], rankings.Select(static all => all.Length));
        Assert.All(rankings, static all => Assert.Equal(("", 0u), (all[^1].name, all[^1].score)));
    }

    [Fact]
    public void A_month_card_pays_once_a_day_and_on_thirty_days()
    {
        Assert.Equal(Code.NothingToClaim, game.Ask(new Request12653 { type = 1 }).code);
        Assert.Equal(0u, game.Ask(new Request11101 { commands = "813_2_300" }).code);
        Assert.Equal(GameDay.Of(game.Server.World.Clock.Now) + 30 * GameDay.Length, game.Player.Vip.Cards[1]);      // not into a thirty-first
        var gold = game.Player.Gold;
        var paid = Ask<Response12653>(new Request12653 { type = 1 }).goldNum;
        Assert.Equal(gold + paid, game.Player.Gold);
        Assert.Equal(Code.NothingToClaim, game.Ask(new Request12653 { type = 1 }).code);
        NextDay();
        var cards = Ask<Response12651>(new Request12651());
        Assert.Equal((1u, 29u, 1u), (cards.commonStart, cards.commonLeftDays, cards.commonCanGet));
        Assert.Equal(0u, game.Ask(new Request12819 { activityID = Run(ActitityType.DLJL) }).code);      // or the letter would bring its gold as well
        NextDay();
        Assert.Equal(0u, game.Ask(new Request12651()).code);
        Assert.Contains(game.Player.Mail.Letters.SelectMany(static letter => letter.Items), item => (item.itemID, item.itemNum) == (ItemData.GOLD, paid));
    }

    [Fact]
    public void The_growth_fund_pays_for_levels_that_were_reached()
    {
        var step = (uint)CfgMgrRow(static row => row.needlv <= 30);
        Assert.Equal(Code.NothingToClaim, game.Ask(new Request12805 { fundID = step }).code);
        Assert.Equal(0u, game.Ask(new Request12803()).code);
        Assert.Equal(0u, game.Ask(new Request12805 { fundID = step }).code);
        Assert.Equal([step], Ask<Response12801>(new Request12801()).getedFunds);
        Assert.Equal(Code.NothingToClaim, game.Ask(new Request12805 { fundID = (uint)CfgMgrRow(static row => row.needlv > 30) }).code);
    }

    [Fact]
    public void A_gift_code_works_once_and_only_as_it_is_written()
    {
        var run = Run(ActitityType.JHM);
        var code = game.Server.World.Tables.All<JSCGiftcodeCfg>().Values.First().code;
        Assert.Equal(Code.NoSuchGiftCode, game.Ask(new Request12909 { activityID = run, giftCode = " " + code }).code);
        Assert.NotEmpty(Ask<Response12909>(new Request12909 { activityID = run, giftCode = code }).itemList);
        Assert.Equal(Code.GiftCodeUsed, game.Ask(new Request12909 { activityID = run, giftCode = code }).code);
    }

    [Fact]
    public void Vip_gifts_come_each_day_and_each_week()
    {
        Assert.Equal(-1, Ask<Response12661>(new Request12661()).todayLastGiftVipLv);
        Assert.NotEmpty(Ask<Response12663>(new Request12663 { vipLv = 3 }).itemList);
        Assert.Equal(Code.NothingToClaim, game.Ask(new Request12663 { vipLv = 3 }).code);
        Assert.NotEmpty(Ask<Response12665>(new Request12665 { vipLv = 2 }).itemList);
        Assert.Equal(Code.NothingToClaim, game.Ask(new Request12665 { vipLv = 2 }).code);
        Assert.Equal(Code.NothingToClaim, game.Ask(new Request12665 { vipLv = 4 }).code);
        NextDay(7);
        Assert.Empty(Ask<Response12661>(new Request12661()).gettedWeekGiftID);
    }

    [Fact]
    public void The_carnival_counts_towards_a_gift_for_everybody()
    {
        var run = Run(ActitityType.JNH);
        Assert.Equal(1u, Ask<Response12703>(new Request12703 { aID = run }).days);
        Assert.Equal(Code.NothingToClaim, game.Ask(new Request12705 { aID = run }).code);
        var goods = game.Server.World.Tables.All<JSCCarnivalGoodsCfg>().Values.Where(row => row.aid == run).ToList();
        var gold = game.Player.Gold;
        Assert.Equal((uint)goods[0].Item1_ID, Ask<Response12707>(new Request12707 { aID = run, id = (uint)goods[0].id }).itemID);
        Assert.Equal(gold - goods[0].presentprice, game.Player.Gold);
        Assert.Equal(Code.SoldOut, game.Ask(new Request12707 { aID = run, id = (uint)goods[0].id }).code);
        Assert.Equal(Code.BadRequest, game.Ask(new Request12707 { aID = run, id = (uint)goods[1].id }).code);
        NextDay(4);
        Assert.Equal(0u, game.Ask(new Request12705 { aID = run }).code);
        Assert.Equal(Code.NothingToClaim, game.Ask(new Request12705 { aID = run }).code);
    }

    int CfgMgrRow(Func<JSCGrowthFundCfg, bool> fits) => game.Server.World.Tables.All<JSCGrowthFundCfg>().Values.First(fits).needlv;

    uint Run(ActitityType type)
    {
        lock (game.Server.World.Gate) return game.Player.Running(type, game.Server.World)!.Id;
    }

    T Ask<T>(Message request) where T : Message
    {
        var answer = game.Ask((dynamic)request);
        Assert.Equal(0u, (uint)answer.code);
        return (T)answer.msgBody;
    }

    void NextDay(int days = 1)
    {
        lock (game.Server.World.Gate) game.Server.World.Clock.Advance(TimeSpan.FromDays(days));
    }
}
