using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>What the server keeps of alliances: who belongs to which, who may do what, and what the members have won.</summary>
public sealed class AllianceServerTests
{
    const string Flag = "flag/2";
    static readonly DateTimeOffset monday = new(2027, 1, 4, 4, 5, 0, TimeSpan.Zero);      // 12:05 in the game's zone, the boss is there

    static SignedIn Play(Action<Player>? prepare = null)
    {
        var game = SignedIn.At(level: 40, player =>
        {
            player.Wealth[ItemData.GOLD] = 5000;
            player.Wealth[ItemData.COPPERID] = 100000;
            prepare?.Invoke(player);
        });
        game.Server.World.Clock.Set(monday);
        Assert.Equal(0u, game.Ask(new Request10003()).code);
        return game;
    }

    static SignedIn Found()
    {
        var game = Play();
        game.Server.World.Agenda.Dispose();      // on a slow machine others would join meanwhile
        Assert.Equal(0u, game.Ask(new Request12181 { unionName = "试旗盟", banner = Flag }).code);
        return game;
    }

    static Alliance Own(SignedIn game)
    {
        lock (game.Server.World.Gate) return game.Player.AllianceIn(game.Server.World)!;
    }

    [Fact]
    public void Founding_costs_gold_and_a_name_that_nobody_has()
    {
        using var game = Found();
        var cost = (uint)game.Server.World.Tables.Find<JSCUnionConfigCfg>(1)!.createCostGold;
        Assert.Equal(5000 - cost, game.Player.Gold);
        var own = game.Ask(new Request12189()).Body<Response12189>()!;
        Assert.Equal(("试旗盟", Flag, 1u), (own.unionName, own.banner, own.memberInfoList.Single().position));
        Assert.Equal(Code.InAlliance, game.Ask(new Request12181 { unionName = "又一盟", banner = Flag }).code);
    }

    /// <summary>The player or the alliances may have come back from a copy, and the other one not.</summary>
    [Fact]
    public void Who_is_a_member_belongs_to_the_alliance_and_nobody_else()
    {
        using var game = Found();
        var own = Own(game);
        game.Prepare(static player => player.Union.Id = 0);
        Assert.Equal(0u, game.Ask(new Request10003()).code);
        Assert.Equal(own.Id, game.Player.Union.Id);
        lock (game.Server.World.Gate) own.Members.Remove(game.Player.Id);
        Assert.Equal(Code.NoAlliance, game.Ask(new Request12257()).code);
        Assert.Equal(0u, game.Ask(new Request10003()).code);
        Assert.Equal(0u, game.Player.Union.Id);
    }

    [Theory]
    [InlineData("盟", Code.BadAllianceName)]
    [InlineData("这个联盟名字太长", Code.BadAllianceName)]
    [InlineData("[ff]盟", Code.BadAllianceName)]
    [InlineData(null, Code.AllianceNameTaken)]
    public void A_bad_or_taken_name_costs_nothing(string? name, uint code)
    {
        using var game = Play();
        lock (game.Server.World.Gate) name ??= game.Server.World.Robots.Alliances[0].Name;
        Assert.Equal(code, game.Ask(new Request12181 { unionName = name, banner = Flag }).code);
        Assert.Equal(5000u, game.Player.Gold);
    }

    [Fact]
    public void Members_are_taken_in_promoted_and_sent_away()
    {
        using var game = Found();
        uint[] people;
        lock (game.Server.World.Gate)
        {
            people = [.. game.Server.World.Robots.ByPower.Where(static robot => robot.Alliance == null).Take(3).Select(static robot => robot.Id)];
            Own(game).Applicants.AddRange(people);
        }
        Assert.Equal(people, game.Ask(new Request12203()).Body<Response12203>()!.applyInfoList.Select(static it => it.roleID));
        Assert.Equal(0u, game.Ask(new Request12201 { applyRoleID = people[0] }).code);
        Assert.Equal(0u, game.Ask(new Request12201 { applyRoleID = people[1] }).code);
        Assert.Equal(0u, game.Ask(new Request12205 { applyRoleID = people[2] }).code);
        Assert.Equal(Code.NoApplication, game.Ask(new Request12201 { applyRoleID = people[2] }).code);

        Assert.Equal(0u, game.Ask(new Request12211 { memberRoleID = people[0] }).code);
        Assert.Equal(0u, game.Ask(new Request12215 { memberRoleID = people[1] }).code);
        Assert.Equal([(game.Player.Id, Office.Leader), (people[0], Office.Elder)], Own(game).Members.Select(static it => (it.Key, it.Value.Office)));

        Assert.Equal(0u, game.Ask(new Request12209 { memberRoleID = people[0] }).code);
        Assert.Equal(Code.NoRight, game.Ask(new Request12195 { announcement = "我还说了算吗" }).code);
        Assert.Equal(0u, game.Ask(new Request12193 { unionID = Own(game).Id }).code);
        Assert.Equal(Code.NoAlliance, game.Ask(new Request12189()).code);
    }

    [Fact]
    public void An_application_is_answered_although_the_game_ended_before()
    {
        using var game = Play();
        Alliance alliance;
        lock (game.Server.World.Gate)
        {
            game.Server.World.Agenda.Dispose();      // nobody decides yet
            alliance = game.Server.World.Shared<Alliances>().Ranked(game.Server.World).First(it => it.HasRoom(game.Server.World));
            (alliance.EnterType, alliance.EnterLevel) = (Membership.Asks, 1);
        }
        Assert.Equal(0u, game.Ask(new Request12185 { unionID = alliance.Id }).code);
        game.RestartServer();
        game.SignIn();
        Assert.Equal(0u, game.Ask(new Request10003()).code);
        game.Until(() => Own(game)?.Id == alliance.Id);
    }

    [Fact]
    public void An_alliance_ends_with_its_leader()
    {
        using var game = Found();
        var id = Own(game).Id;
        Assert.Equal(0u, game.Ask(new Request12193 { unionID = id }).code);
        Assert.DoesNotContain(game.Ask(new Request12183 { curPage = 1 }).Body<Response12183>()!.unionList, union => union.unionID == id);
    }

    [Fact]
    public void Each_kind_of_worship_is_done_once_a_day_and_opens_chests()
    {
        using var game = Found();
        foreach (var kind in new uint[] { 1, 2, 3 }) Assert.Equal(0u, game.Ask(new Request12247 { worshipID = kind }).code);
        Assert.NotEqual(0u, game.Ask(new Request12247 { worshipID = 1 }).code);
        var rows = Enumerable.Range(1, 3).Select(kind => game.Server.World.Tables.Find<JSCUnionWorshipCfg>(kind)!).ToList();
        Assert.Equal((uint)rows.Sum(static row => row.addActive), game.Ask(new Request12245()).Body<Response12245>()!.activeValue);
        Assert.Equal((uint)rows.Sum(static row => row.addAttribute), game.Player.Count(ItemData.CONTRIBUTE));

        var config = game.Server.World.Tables.Find<JSCUnionConfigCfg>(1)!;
        Assert.Equal(Code.NothingToClaim, game.Ask(new Request12249 { boxID = (uint)config.boxID_1 }).code);
        lock (game.Server.World.Gate) Own(game).Worship = (uint)config.needActiveValue_1;
        Assert.NotEmpty(game.Ask(new Request12249 { boxID = (uint)config.boxID_1 }).Body<Response12249>()!.itemList);
        Assert.Equal(Code.NothingToClaim, game.Ask(new Request12249 { boxID = (uint)config.boxID_1 }).code);

        game.Server.World.Clock.Advance(TimeSpan.FromDays(1));
        Assert.Equal(0u, game.Ask(new Request12245()).Body<Response12245>()!.isLowWorship);
    }

    [Fact]
    public void Chips_that_members_gave_are_collected_once()
    {
        const uint hero = 1001;
        using var game = Found();
        game.Prepare(player => player.Join(hero, 1, game.Server.World));
        var chips = (uint)game.Server.World.Tables.Find<JSCHerosCfg>((int)hero)!.next_ship;
        var before = game.Player.Holds(chips);
        Assert.Equal(hero, game.Ask(new Request15810 { heroID = hero }).Body<Response15810>()!.UnionHelpUnitList[0].heroID);
        Assert.Equal(Code.NothingToClaim, game.Ask(new Request15810 { heroID = hero, receiveNum = 3 }).code);
        game.Prepare(static player => player.Help.Requests[0].Given = 3);
        Assert.Equal(3u, game.Ask(new Request15810 { heroID = hero, receiveNum = 3 }).Body<Response15810>()!.UnionHelpUnitList[0].receivedNum);
        Assert.Equal(Code.NothingToClaim, game.Ask(new Request15810 { heroID = hero, receiveNum = 1 }).code);
        Assert.Equal(before + 3, game.Player.Holds(chips));
    }

    [Fact]
    public void Who_looks_in_once_a_day_can_ask_for_chips_every_day()
    {
        const uint hero = 1001;
        using var game = Found();
        game.Prepare(player => player.Join(hero, 1, game.Server.World));
        Assert.Equal(0u, game.Ask(new Request15810 { heroID = hero }).code);
        var row = game.Server.World.Tables.Find<JSCHerosCfg>((int)hero)!;
        game.Prepare(player => player.Help.Requests[0].Given = (uint)row.union_donate_piece);      // minutes later, when he has gone to bed
        game.Server.World.Clock.Advance(TimeSpan.FromDays(1));
        Assert.Equal(0u, game.Ask(new Request15810 { heroID = hero }).code);
        Assert.Contains(game.Player.Mail.Letters, letter => letter.Items.Any(item => item.itemID == (uint)row.next_ship));
    }

    [Fact]
    public void Free_helps_come_first_then_they_cost_gold()
    {
        using var game = Play();
        Assert.Equal(0u, game.Ask(new Request12197()).code);
        game.Prepare(static player => player.VipLevel = 3);
        var gold = game.Player.Gold;
        for (var i = 0; i < 6; i++)
        {
            var asking = game.Ask(new Request15811()).Body<Response15811>()!.OtherHelpUnitList[0];
            Assert.Equal(0u, game.Ask(new Request15811 { accountID = asking.accountID, heroID = asking.heroID }).Body<Response15811>()!.errNum);
        }
        Assert.Equal((6u, gold - 10), (game.Player.Help.HelpsToday, game.Player.Gold));
    }

    [Fact]
    public void The_shares_of_a_red_packet_make_up_its_whole()
    {
        using var game = Play();
        var row = game.Server.World.Tables.Find<JSCLuckyMoneyCfg>(28)!;
        var packet = new RedPacket();
        for (var who = 1u; who <= row.luckyNum; who++) packet.Take(who, row, game.Server.World);
        Assert.Equal(row.itemNum, packet.Shares.Sum(static share => share.Amount));
        Assert.All(packet.Shares, static share => Assert.True(share.Amount > 0));
    }

    [Fact]
    public void A_packet_of_the_server_can_be_opened_as_long_as_it_is_shown_to_whoever_came_late()
    {
        using var game = Play();
        var noon = new DateTimeOffset(2026, 12, 23, 12, 0, 0, TimeSpan.FromHours(8));
        var packet = new Request14001 { lmUID = $"1-{noon.ToUnixTimeSeconds()}" };      // whoever comes within an hour sees it for an hour
        game.Server.World.Clock.Set(noon.AddMinutes(110));
        Assert.NotEmpty(game.Ask(packet).Body<Response14001>()!.rewardList);
        game.Server.World.Clock.Set(noon.AddMinutes(121));
        Assert.Equal(Code.PacketIsEmpty, game.Ask(packet).code);
    }

    [Fact]
    public void A_member_sends_a_packet_and_takes_one_share_of_it()
    {
        using var game = Found();
        var row = game.Server.World.Tables.Find<JSCLuckyMoneyCfg>(29)!;
        var gold = game.Player.Gold;
        Assert.Equal(0u, game.Ask(new Request12229 { luckyID = 29 }).code);
        Assert.Equal(gold - (uint)row.consume_price, game.Player.Gold);
        lock (game.Server.World.Gate)      // what he has for it is seen by the members
            Assert.Equal((uint)row.giveItemNum_1, Own(game).Members[game.Player.Id].Contribution);
        var packet = game.Ask(new Request12233()).Body<Response12233>()!.luckyMoneyList.Single(packet => packet.sendName == game.Player.Name);
        var share = game.Ask(new Request12235 { luckyUID = packet.luckyUID }).Body<Response12235>()!;
        Assert.Equal(gold - (uint)row.consume_price + share.itemNum, game.Player.Gold);
        Assert.NotEqual(0u, game.Ask(new Request12235 { luckyUID = packet.luckyUID }).code);
    }

    [Fact]
    public void Damage_to_the_boss_counts_and_tries_run_out()
    {
        const uint stage = 996001;
        using var game = Found();
        lock (game.Server.World.Gate) (Own(game).Level, Own(game).Exp) = (5, 20000);
        for (var i = 0; i < 2; i++)
        {
            Assert.Equal(0u, game.Ask(new Request10021 { customID = stage }).code);
            Assert.Equal(500u, ((Response10023)game.Ask(new Request10023 { customID = stage, battleState = 2, sumHurt = 50000 }).msgBody!).addCream);
        }
        Assert.Equal(Code.BossTriesSpent, game.Ask(new Request10021 { customID = stage }).code);
        var boss = game.Ask(new Request15820()).Body<Response15820>()!;
        Assert.Equal((1000u, 1u, 0u), (boss.myScore, boss.myScoreRanks, boss.challengeTimes));
        Assert.Equal(1u, game.Ask(new Request15821()).Body<Response15821>()!.challengeTimes);

        game.Server.World.Clock.Advance(TimeSpan.FromMinutes(6));
        Assert.Equal(Code.BossIsAway, game.Ask(new Request10021 { customID = stage }).code);
        Assert.Equal(Code.BossIsAway, game.Ask(new Request15821()).code);      // a try for nothing
        Assert.False(IsPaid());      // somebody may still be fighting
        game.Server.World.Clock.Advance(TimeSpan.FromMinutes(3));
        Assert.True(IsPaid());
        Assert.Matches(@"试旗盟排在第\d+名，共\d+分。其中你夺得1000分。$", game.Player.Mail.Letters[^1].Text);

        bool IsPaid()
        {
            game.Ask(new Request15820());
            return game.Player.Mail.Letters.Exists(static letter => letter.Items.Exists(static item => item.itemID == ItemData.CONTRIBUTE));
        }
    }

    /// <summary>The city leads him there from then on.</summary>
    [Theory]
    [InlineData(24, false)]
    [InlineData(25, true)]
    public void Who_has_no_alliance_finds_lots_from_twenty_five_past_on(int minute, bool isOpen)
    {
        using var game = Play();
        game.Server.World.Clock.Set(monday.AddMinutes(minute - monday.Minute).AddSeconds(1));
        Assert.Equal(isOpen, game.Ask(new Request15830()).Body<Response15830>()!.serverList.Length > 0);
    }

    [Fact]
    public void An_auction_that_is_over_takes_no_bids_when_the_clock_is_put_back()
    {
        using var game = Found();
        Assert.Equal(0u, game.Ask(new Request10021 { customID = 996001 }).code);
        game.Ask(new Request10023 { customID = 996001, battleState = 2, sumHurt = 50000 });
        game.Server.World.Clock.Advance(TimeSpan.FromMinutes(45));
        var lots = game.Ask(new Request15830()).Body<Response15830>()!.serverList;      // everybody may bid
        game.Server.World.Clock.Advance(TimeSpan.FromMinutes(40));
        Assert.Equal(0u, game.Ask(new Request15830()).Body<Response15830>()!.auctionState);
        game.Server.World.Clock.Advance(TimeSpan.FromMinutes(-40));
        var gold = game.Player.Gold;
        Assert.All(lots, lot => Assert.Equal(Code.LotIsGone, game.Ask(new Request15830 { type = Request15830.Bid, orderID = lot.orderID }).code));
        Assert.Equal(gold, game.Player.Gold);
    }

    [Fact]
    public void Nothing_of_a_boss_fight_is_lost_when_the_clock_is_put_back_before_it()
    {
        using var game = Found();
        lock (game.Server.World.Gate) (Own(game).Level, Own(game).Exp) = (5, 20000);
        Assert.Equal(0u, game.Ask(new Request10021 { customID = 996001 }).code);
        game.Ask(new Request10023 { customID = 996001, battleState = 2, sumHurt = 50000 });
        game.Server.World.Clock.Advance(TimeSpan.FromMinutes(45));
        var lot = game.Ask(new Request15830()).Body<Response15830>()!.serverList[0];
        Assert.Equal(0u, game.Ask(new Request15830 { type = Request15830.Bid, orderID = lot.orderID }).code);
        game.Server.World.Clock.Advance(TimeSpan.FromHours(-1));
        for (var i = 0; i < 2; i++) Assert.Equal(0u, game.Ask(new Request15820()).code);
        Assert.Single(game.Player.Mail.Letters, static letter => letter.Title == "联盟首领奖励");
        Assert.Contains(game.Player.Mail.Letters, static letter => letter.Title is "竞拍成功" or "竞拍退款");
    }

    [Fact]
    public void A_bid_is_paid_back_when_somebody_pays_more()
    {
        using var game = Found();
        lock (game.Server.World.Gate)
        {
            (Own(game).Level, Own(game).Exp) = (5, 20000);
            Own(game).Members[game.Server.World.Robots.ByPower[0].Id] = new();
        }
        Assert.Equal(0u, game.Ask(new Request10021 { customID = 996001 }).code);
        game.Ask(new Request10023 { customID = 996001, battleState = 2, sumHurt = 50000 });
        game.Server.World.Clock.Advance(TimeSpan.FromMinutes(11));      // the members may bid
        var lot = game.Ask(new Request15830()).Body<Response15830>()!.unionList.First(static lot => lot.roleID == 0);      // a robot may have been quicker
        var (gold, spent) = (game.Player.Gold, game.Player.Events.Done[Deed.GoldSpent]);
        var bid = game.Ask(new Request15830 { type = Request15830.Bid, orderID = lot.orderID }).Body<Response15830>()!;
        Assert.Equal(gold - lot.initPrice, game.Player.Gold);
        Assert.Equal(Code.LotIsGone, game.Ask(new Request15830 { type = Request15830.Bid, orderID = lot.orderID }).code);

        // Who holds it himself pays the difference.
        var led = bid.unionList.First(it => it.orderID == lot.orderID);      // a look would let others bid
        Assert.Equal((game.Player.Id, lot.initPrice), (led.roleID, led.nowPrice - led.stepPrice));      // the client reckons with it
        Assert.Equal(0u, game.Ask(new Request15830 { type = Request15830.BuyOut, orderID = lot.orderID }).code);
        Assert.Equal(gold - lot.topPrice, game.Player.Gold);
        Assert.DoesNotContain(game.Player.Mail.Letters, static letter => letter.Items is [{ itemID: ItemData.GOLD }]);
        Assert.Contains(game.Player.Mail.Letters, letter => letter.Items.Exists(item => item.itemID == lot.itemID && item.itemNum == lot.itemNum));
        Assert.Equal((lot.topPrice, 1u), Sale());

        var other = game.Ask(new Request15830()).Body<Response15830>()!.unionList.MinBy(static lot => lot.nowPrice / (double)lot.topPrice)!;
        var paid = other.nowPrice == 0 ? other.initPrice : other.nowPrice;
        Assert.Equal(0u, game.Ask(new Request15830 { type = Request15830.Bid, orderID = other.orderID }).code);
        game.Server.World.Clock.Advance(TimeSpan.FromMinutes(14));      // nobody looks, and yet somebody pays more
        game.Ask(new Request15830());
        Assert.True(IsPaidBack());

        // Nobody looks until the next fight: the members' share comes all the same.
        game.Server.World.Clock.Advance(TimeSpan.FromHours(7));
        game.Ask(new Request15820());
        Assert.Equal(2, game.Player.Mail.Letters.Count(static letter => letter.Items is [{ itemID: ItemData.GOLD }]));
        Assert.Equal((lot.topPrice, 1u), Sale());      // he has had no part in the next fight, but in that one
        Assert.Equal(lot.topPrice, game.Player.Events.Done[Deed.GoldSpent] - spent);      // what came back was never spent

        (uint, uint) Sale() => game.Ask(new Request15831 { type = 1 }).Body<Response15831>()!.auctionLogList
            .Where(sale => sale.itemID == lot.itemID && sale.price == lot.topPrice).Select(static sale => (sale.price, sale.type)).First();
        bool IsPaidBack() => game.Player.Mail.Letters.Exists(letter => letter.Items is [{ itemID: ItemData.GOLD } gold] && gold.itemNum == paid
            && letter.Text.Contains(game.Server.World.Tables.Find<JSCItemCfg>((int)other.itemID)!.name, StringComparison.Ordinal));
    }

    [Fact]
    public void What_is_bought_while_nobody_looks_counts_as_spent_on_that_day()
    {
        using var game = Found();
        lock (game.Server.World.Gate) (Own(game).Level, Own(game).Exp) = (5, 20000);
        Assert.Equal(0u, game.Ask(new Request10021 { customID = 996001 }).code);
        game.Ask(new Request10023 { customID = 996001, battleState = 2, sumHurt = 50000 });
        game.Server.World.Clock.Advance(TimeSpan.FromMinutes(11));
        var lot = game.Ask(new Request15830()).Body<Response15830>()!.unionList[0];
        var spent = game.Player.Events.Done[Deed.GoldSpent];
        Assert.Equal(0u, game.Ask(new Request15830 { type = Request15830.Bid, orderID = lot.orderID }).code);
        Assert.Equal(spent, game.Player.Events.Done[Deed.GoldSpent]);
        game.Server.World.Clock.Advance(TimeSpan.FromDays(1));
        game.Ask(new Request15820());
        Assert.Equal(spent + lot.initPrice, game.Player.Events.ThisMorning[Deed.GoldSpent]);
        Assert.DoesNotContain(game.Player.Mail.Letters, static letter => letter.Items is [{ itemID: ItemData.GOLD }]);      // he is his alliance's only member
    }

    [Fact]
    public void Members_fight_in_the_dungeon_on_days_on_which_nobody_looks()
    {
        using var game = Found();
        var world = game.Server.World;
        lock (world.Gate)
        {
            world.Clock.Advance(TimeSpan.FromDays(200));      // they hardly rise any more from day to day
            while (DateTimeOffset.FromUnixTimeSeconds(world.Clock.Now).DayOfWeek != DayOfWeek.Tuesday) world.Clock.Advance(TimeSpan.FromDays(1));
            var (own, member) = (Own(game), world.Robots.ByPower[0]);
            AllianceDungeon.Visit(own, world);      // the week has begun
            var boss = world.Tables.All<JSCBossCfg>().Values.Single(static row => row is { bigtype: 2, nextBossID: 0 });
            (own.Members[member.Id], own.Dungeon.Boss) = (new(), boss.id);
            world.Clock.Advance(TimeSpan.FromDays(3));
            AllianceDungeon.Visit(own, world);
            Assert.InRange(own.Dungeon.Hurt[boss.id][member.Id] / (double)AllianceDungeon.UsualDamage(boss, member.Power, world.UsualPlayer.Others), 2.9, 4.2);
        }
    }

    [Fact]
    public void A_boss_of_the_dungeon_keeps_its_wounds_and_makes_way_when_it_falls()
    {
        using var game = Found();
        var first = game.Ask(new Request13001()).Body<Response13001>()!;
        var boss = game.Server.World.Tables.Find<JSCBossCfg>((int)first.bossID)!;
        Assert.Equal((uint)boss.initHp, first.bossHp);
        Fight(1000);
        Assert.Equal((uint)boss.initHp - 1000, game.Ask(new Request13001()).Body<Response13001>()!.bossHp);
        Fight((uint)boss.initHp);
        Assert.Contains(game.Player.Mail.Letters, letter => letter.Text.Contains(boss.name, StringComparison.Ordinal));
        var next = game.Ask(new Request13001()).Body<Response13001>()!;
        Assert.Equal((boss.nextBossID, 2u), ((int)next.bossID, next.challengeTimes));
        Assert.Equal(Code.StageIsLocked, game.Ask(new Request10021 { customID = (uint)boss.CheckpointId }).code);
        var cleared = game.Server.World.Tables.All<JSCBossCfg>().Values.Single(static row => row is { bigtype: 2, nextBossID: 0 });
        lock (game.Server.World.Gate)
        {
            var run = Own(game).Dungeon;
            (run.Boss, run.Hurt[cleared.id]) = (cleared.id, new() { [game.Player.Id] = (uint)cleared.initHp });
        }
        Assert.Equal(Code.DungeonIsCleared, game.Ask(new Request10021 { customID = (uint)cleared.CheckpointId }).code);
        lock (game.Server.World.Gate) Own(game).Dungeon.Boss = boss.nextBossID;

        // Others strike the last blow while the player fights: his try and his stamina come back.
        boss = game.Server.World.Tables.Find<JSCBossCfg>((int)next.bossID)!;
        uint stamina;
        lock (game.Server.World.Gate) (game.Player.DungeonFights, stamina) = (0, game.Player.Stamina);
        Assert.Equal(0u, game.Ask(new Request10021 { customID = (uint)boss.CheckpointId }).code);
        Assert.Equal(1u, game.Player.DungeonFights);
        lock (game.Server.World.Gate) Own(game).Dungeon.Hurt[boss.id] = new() { [game.Server.World.Robots.ByPower[0].Id] = (uint)boss.initHp };
        game.Ask(new Request10023 { customID = (uint)boss.CheckpointId, battleState = 3, optParams = new() });      // a client that breaks off names no boss
        lock (game.Server.World.Gate) Assert.Equal((0u, stamina), (game.Player.DungeonFights, game.Player.Stamina));

        void Fight(uint hurt)
        {
            Assert.Equal(0u, game.Ask(new Request10021 { customID = (uint)boss.CheckpointId }).code);
            game.Ask(new Request10023 { customID = (uint)boss.CheckpointId, battleState = 1, optParams = new() { bossID = $"{boss.id}", lostHp = hurt } });
        }
    }
}
