using System.Text;
using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>Two players in one alliance: neither takes anything from the other, and each hears what concerns him.</summary>
public sealed class TwoMembersTests : IDisposable
{
    readonly SignedIn game = SignedIn.At(level: 60, static player => player.Wealth[ItemData.GOLD] = 5000);
    readonly Player friend;

    public TwoMembersTests()
    {
        lock (World.Gate)
        {
            World.Clock.Set(new DateTimeOffset(2027, 1, 5, 4, 5, 0, TimeSpan.Zero));      // Tuesday, 12:05 in the game's zone
            World.Agenda.Dispose();      // nobody else does anything meanwhile
            friend = World.Players.Get(game.Server.Accounts.Register("friend", "secret")!.Id);
            friend.Level = 60;
            friend.Wealth[ItemData.GOLD] = 5000;
        }
        Assert.Equal(0u, game.Ask(new Request10003()).code);
        Assert.Equal(0u, game.Ask(new Request12181 { unionName = "双旗盟", banner = "flag/2" }).code);
        lock (World.Gate) Membership.Join(Own, friend, World);
    }

    World World => game.Server.World;
    Alliance Own => game.Player.AllianceIn(World)!;

    public void Dispose() => game.Dispose();

    /// <summary>What the friend's client would ask.</summary>
    (uint Code, Message? Body) Friend<TAsk>(TAsk ask) where TAsk : Message
    {
        lock (World.Gate)
        {
            var route = ServerMessageFactory.RouteOf<TAsk>();
            var (code, data) = World.Routes.Answer(route, RecordJson.WriteBytes(ask), friend);
            return (code, data.Length == 0 ? null : ServerMessageFactory.CreateMessage(route, Encoding.UTF8.GetString(data)));
        }
    }

    [Theory]
    [InlineData(true, "联盟通知")]
    [InlineData(false, "联盟解散")]
    public void Who_loses_his_alliance_is_told(bool isSentAway, string title)
    {
        if (isSentAway) Assert.Equal(0u, game.Ask(new Request12215 { memberRoleID = friend.Id }).code);
        else Assert.Equal(0u, game.Ask(new Request12193 { unionID = Own.Id }).code);
        Assert.Null(friend.AllianceIn(World));
        var letter = friend.Mail.Letters[^1];
        Assert.Equal((title, true), (letter.Title, letter.Text.Contains("双旗盟", StringComparison.Ordinal)));
        Assert.DoesNotContain(game.Player.Mail.Letters, letter => letter.Title == title);
    }

    /// <summary>What he has won against the alliances' boss, and his part of its auction, are his; so nobody else gains by it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_loses_his_alliance_after_the_boss_is_paid_like_the_others(bool isSentAway)
    {
        const uint stage = 996001;
        var (begin, end) = (new Request10021 { customID = stage }, new Request10023 { customID = stage, battleState = 2, sumHurt = 50000 });
        lock (World.Gate) (Own.Level, Own.Exp) = (5, 20000);
        Assert.Equal((0u, 0u), (game.Ask(begin).code, Friend(begin).Code));
        Assert.Equal((0u, 0u), (game.Ask(end).code, Friend(end).Code));
        lock (World.Gate) World.Clock.Advance(TimeSpan.FromMinutes(11));
        var lots = game.Ask(new Request15830()).Body<Response15830>()!.unionList;
        Friend(new Request15830());
        Assert.Equal(0u, game.Ask(new Request15830 { type = Request15830.Bid, orderID = lots[0].orderID }).code);
        Assert.Equal(0u, Friend(new Request15830 { type = Request15830.Bid, orderID = lots[1].orderID }).Code);

        Assert.Equal(0u, isSentAway ? game.Ask(new Request12215 { memberRoleID = friend.Id }).code : game.Ask(new Request12193 { unionID = Own.Id }).code);
        Assert.Equal(lots[0].initPrice / 2, ((Response15830)Friend(new Request15830()).Body!).shareIncome);
        lock (World.Gate) World.Clock.Advance(TimeSpan.FromHours(7));      // the next boss has come
        Friend(new Request15830());
        foreach (var (player, bought) in new[] { (game.Player, lots[1]), (friend, lots[0]) })      // by the other one
        {
            var items = player.Mail.Letters.SelectMany(static letter => letter.Items).ToLookup(static item => item.itemID, static item => item.itemNum);
            var prizes = items[ItemData.CONTRIBUTE].Count(static contribution => contribution == 100);      // the leader has his award of the day, too
            Assert.Equal((1, bought.initPrice / 2), (prizes, items[ItemData.GOLD].Last()));
        }
    }

    /// <summary>An office is paid once a day, however many hold it one after the other.</summary>
    [Theory]
    [InlineData(Office.Leader, 60u)]
    [InlineData(Office.Elder, 40u)]
    public void Whoever_comes_into_an_office_has_its_award_from_the_next_day_on(uint office, uint award)
    {
        var claim = new Request12257 { type = 1 };
        Assert.Equal(0u, game.Ask(claim).code);
        Assert.Equal(0u, office == Office.Leader ? game.Ask(new Request12209 { memberRoleID = friend.Id }).code
            : game.Ask(new Request12211 { memberRoleID = friend.Id }).code);
        Assert.Equal((0u, Code.NewInOffice), (((Response12257)Friend(new Request12257()).Body!).red, Friend(claim).Code));
        lock (World.Gate)
        {
            World.Clock.Advance(TimeSpan.FromDays(1));
            friend.BeginDay(World);
        }
        if (office == Office.Elder) Assert.Equal(0u, game.Ask(new Request12209 { memberRoleID = friend.Id }).code);      // he rises, and has been an elder
        Assert.Equal(1u, ((Response12257)Friend(new Request12257()).Body!).red);
        Assert.Equal(award, ((Response12257)Friend(claim).Body!).itemList.Single(static item => item.itemID == ItemData.CONTRIBUTE).itemNum);
        Assert.Equal(Code.NothingToClaim, Friend(claim).Code);
    }

    /// <summary>Members have no button for awards, and whoever comes after him has none today.</summary>
    [Theory]
    [InlineData("hands over", 60u)]
    [InlineData("is demoted", 40u)]
    [InlineData("is demoted while he is away", 40u)]
    [InlineData("is sent away", 40u)]
    public void Whoever_gives_up_an_office_has_the_award_of_the_day_by_letter(string how, uint award)
    {
        var isLeader = how == "hands over";
        lock (World.Gate)
        {
            if (!isLeader) Own.Members[friend.Id].Office = Office.Elder;
            if (how != "is demoted while he is away") friend.BeginDay(World);
            else friend.Union.IsAwarded = true;      // yesterday
        }
        Assert.Equal(0u, isLeader ? game.Ask(new Request12209 { memberRoleID = friend.Id }).code
            : how == "is sent away" ? game.Ask(new Request12215 { memberRoleID = friend.Id }).code
            : game.Ask(new Request12213 { memberRoleID = friend.Id }).code);
        var former = isLeader ? game.Player : friend;
        Assert.Equal(award, former.Mail.Letters.SelectMany(static letter => letter.Items).Single(static item => item.itemID == ItemData.CONTRIBUTE).itemNum);
        if (former.AllianceIn(World) == null) return;
        Assert.Equal(Code.NewInOffice, isLeader ? game.Ask(new Request12257 { type = 1 }).code : Friend(new Request12257 { type = 1 }).Code);
    }

    [Fact]
    public void Two_who_fight_one_guardian_both_count()
    {
        var (farmland, attack) = Guarded();
        Assert.Equal((0u, 0u), (game.Ask(attack).code, Friend(attack).Code));
        Assert.Equal(50u, Supplies(game.Ask(End(attack, left: 5000)).Body<Response15855>()));
        Assert.Equal(40u, Supplies(Friend(End(attack, left: 6000)).Body));
        Assert.Equal(1000u, farmland.Guardian);
    }

    [Fact]
    public void Who_is_sent_away_while_he_strikes_a_guardian_down_has_done_it()
    {
        var (farmland, attack) = Guarded();
        Assert.Equal(0u, Friend(attack).Code);
        Assert.Equal(0u, game.Ask(new Request12215 { memberRoleID = friend.Id }).code);
        Assert.Equal(100u, Supplies(Friend(End(attack, left: 0)).Body));
        Assert.Equal((WarBuilding.Free, 1u), (farmland.State, friend.War.Done[WarDeed.BuildingTaken]));
    }

    (WarBuilding Farmland, Request15853 Attack) Guarded()
    {
        lock (World.Gate)
        {
            var season = WarField.Current(World);
            season.At = World.Clock.Now + 7 * 86400;      // the robots rest
            return (WarField.CityOf(Own, season, World).Buildings[0],
                new() { attackType = (int)AttackType.build_boos, buildingIndex = $"{WarField.KeyOfAlliance(Own.Id)}#1" });
        }
    }

    static Request15855 End(Request15853 attack, int left) => new() { attackType = attack.attackType, buildingIndex = attack.buildingIndex, curBlood = left };
    static uint Supplies(Message? answer) => ((Response15855)answer!).itemList.Single().itemNum;

    /// <summary>A plunderer has won his fight, also when a comrade has emptied the stores meanwhile.</summary>
    [Fact]
    public void Two_who_plunder_one_member_both_win_something()
    {
        uint victim;
        lock (World.Gate)
        {
            var season = WarField.Current(World);
            season.At = World.Clock.Now + 7 * 86400;      // the robots rest
            WarField.CityOf(Own, season, World);
            victim = World.Shared<Alliances>().Find(season.Cities.First(city => city.Alliance != Own.Id).Alliance, World)!.Members.Keys.First();
            WarField.Beat(victim, season, World);
        }
        var attack = new Request15853 { attackType = (int)AttackType.player_lueduo, buildingIndex = "", playerIndex = WarField.KeyOfPlayer(victim) };
        Assert.Equal((0u, 0u), (game.Ask(attack).code, Friend(attack).Code));
        var end = new Request15855 { attackType = attack.attackType, buildingIndex = "", playerIndex = attack.playerIndex, heroList = [] };
        Assert.Equal(120u, game.Ask(end).Body<Response15855>()!.itemList.Single().itemNum);
        Assert.Equal(60u, ((Response15855)Friend(end).Body!).itemList.Single().itemNum);
        Assert.Equal(1u, friend.War.Done[WarDeed.Plundered]);
    }

    /// <summary>Reserves don't come onto the war's fields. Whoever is beaten there defends what he takes next with all his heroes again.</summary>
    [Fact]
    public void A_member_loses_by_a_challenge_what_his_fighters_lose()
    {
        WarFighter fighter;
        Assert.Equal(0u, game.Ask(new Request12215 { memberRoleID = friend.Id }).code);
        lock (World.Gate) Assert.True(DeveloperCommands.Run(World, friend, "lineup 60 1001 2001 3001 4001 1003 2002"));
        Assert.Equal(0u, Friend(new Request12181 { unionName = "单旗盟", banner = "flag/2" }).Code);
        lock (World.Gate)
        {
            var season = WarField.Current(World);
            season.At = World.Clock.Now + 7 * 86400;      // the robots rest
            WarField.CityOf(Own, season, World);
            WarField.CityOf(friend.AllianceIn(World)!, season, World);
            fighter = season.Fighter(friend.Id, World.Clock.Now);
        }
        Challenge(static place => place <= 4);      // as the client tells it: who isn't on the field has fallen
        Assert.Equal(WarBuilding.Full, fighter.Blood);
        Challenge(static place => place <= 2);
        Assert.InRange(fighter.Blood, 1u, 9000u);
        Challenge(static _ => false);
        Assert.Equal(0u, fighter.Blood);

        var farmland = $"{WarField.KeyOfAlliance(friend.Union.Id)}#1";
        lock (World.Gate) WarField.Find(farmland, World.Shared<WarSeason>())!.Value.Building.Holder = friend.Id;
        Assert.All(See(AttackType.build_player, farmland).heroList, static hero => Assert.Equal(hero.attInfo.hp, hero.attInfo.cur_hp));

        Response15854 See(AttackType kind, string building)
        {
            var key = WarField.KeyOfPlayer(friend.Id);
            Assert.Equal(0u, game.Ask(new Request15853 { attackType = (int)kind, buildingIndex = building, playerIndex = key }).code);
            return game.Ask(new Request15854 { attackType = (int)kind, playerIndex = key }).Body<Response15854>()!;
        }

        void Challenge(Func<uint, bool> stands)
        {
            var heroes = See(AttackType.player_zhanling, "").heroList;
            var left = heroes.Select(hero => new Request15855.HeroData { heroId = (int)hero.heroID, hp = stands(hero.location) ? (int)hero.attInfo.hp : 0 })
                .ToArray();
            game.Ask(new Request15855
            {
                attackType = (int)AttackType.player_zhanling, buildingIndex = "", playerIndex = WarField.KeyOfPlayer(friend.Id), heroList = left,
                curBlood = (int)(left.Sum(static hero => (long)hero.hp) * 10000 / heroes.Sum(static hero => (long)hero.attInfo.hp)),
            });
        }
    }

    [Fact]
    public void Nobody_pays_another_price_than_he_was_shown()
    {
        lock (World.Gate)
        {
            (Own.Level, Own.Exp) = (5, 20000);
            AllianceBoss.Current(World).Scores[game.Player.Id] = 500;
            World.Clock.Advance(TimeSpan.FromMinutes(11));      // the members may bid
        }
        var lot = Friend(new Request15830()).Body is Response15830 shown ? shown.unionList[0] : throw new InvalidOperationException();
        var bid = new Request15830 { type = Request15830.Bid, orderID = lot.orderID };
        Assert.Equal(Code.PriceHasChanged, game.Ask(bid).code);      // he hasn't looked yet
        game.Ask(new Request15830());
        Assert.Equal(0u, game.Ask(bid).code);
        Assert.Equal((Code.PriceHasChanged, 5000u), (Friend(bid).Code, friend.Gold));
        Friend(new Request15830());
        Assert.Equal((0u, 5000 - lot.initPrice - lot.initPrice / 10), (Friend(bid).Code, friend.Gold));
    }

    /// <summary>Against the alliances' boss players of other alliances are robbed of points, whether somebody plays them or nobody.</summary>
    [Fact]
    public void Points_are_robbed_from_a_player_of_another_alliance()
    {
        const uint robbery = 996002;
        lock (World.Gate)
        {
            Membership.Part(friend.Id, Own, World);
            Membership.Join(World.Shared<Alliances>().Find(10, World)!, friend, World);
            AllianceBoss.Current(World).Scores[friend.Id] = 1000;
            friend.Power = game.Player.Power;
        }
        Assert.Contains(game.Ask(new Request15822()).Body<Response15822>()!.rankList, other => other.roleID == friend.Id && other.unionBossRobScore == 200);
        Assert.Equal(0u, game.Ask(new Request10021 { customID = robbery }).code);
        var won = (Response10023)game.Ask(new Request10023 { customID = robbery, battleState = 1, sumHurt = friend.Id }).msgBody!;
        Assert.Equal((200u, 800u), (won.addCream, AllianceBoss.Current(World).Scores[friend.Id]));
    }

    [Fact]
    public void Who_helps_too_late_is_told_so()
    {
        const uint hero = 1001;
        lock (World.Gate) game.Player.Join(hero, 1, World);
        Assert.Equal(0u, game.Ask(new Request15810 { heroID = hero }).code);
        lock (World.Gate)
            for (var round = 0; round < 20; round++) HelpingHands.Visit(Own, World);
        Assert.Equal(0u, game.Player.Help.Requests[0].Given);      // there is nobody else to help
        lock (World.Gate) game.Player.Help.Requests[0].Given = (uint)World.Tables.Find<JSCHerosCfg>((int)hero)!.union_donate_piece - 1;
        var help = new Request15811 { accountID = game.Player.Id, heroID = hero };
        Assert.Equal((0u, 2u), (((Response15811)Friend(help).Body!).errNum, ((Response15811)Friend(help).Body!).errNum));
        Assert.Equal(1u, friend.Help.HelpsToday);
    }

    [Fact]
    public void The_chests_of_a_day_wait_for_who_stays_away_while_others_play()
    {
        lock (World.Gate)
        {
            Worship.Visit(Own, World);
            Own.Worship = (uint)World.Tables.Find<JSCUnionConfigCfg>(1)!.needActiveValue_2;
        }
        Friend(new Request12245());
        for (var day = 0; day < 3; day++)
        {
            lock (World.Gate) World.Clock.Advance(TimeSpan.FromDays(1));
            Assert.Equal(0u, game.Ask(new Request12245()).code);
        }
        Friend(new Request12245());
        Assert.Single(friend.Mail.Letters, static letter => letter.Title == "未领的奖励");
    }

    /// <summary>What is paid later than it was earned, and what he could have fetched himself.</summary>
    [Theory]
    [InlineData("a boss that falls later", "联盟副本奖励")]
    [InlineData("a fight against it that goes on", "联盟副本奖励")]
    [InlineData("chests of worship", "未领的奖励")]
    [InlineData("chips that were given to him", "未领的奖励")]
    [InlineData("mines that they lead", "占矿犒赏")]
    public void Who_is_sent_away_gets_what_he_has_earned(string what, string title)
    {
        Action pay = static () => { };
        lock (World.Gate)
        {
            (Own.Level, Own.Exp) = (5, 20000);
            Assert.Equal((0u, 0u), (Friend(new Request13001()).Code, Friend(new Request12245()).Code));
            var boss = World.Tables.Find<JSCBossCfg>(Own.Dungeon.Boss)!;
            var (begin, end) = (new Request10021 { customID = (uint)boss.CheckpointId },
                new Request10023 { customID = (uint)boss.CheckpointId, battleState = 1, optParams = new() { lostHp = 100 } });
            switch (what)
            {
                case "a boss that falls later":
                    Own.Dungeon.Hurt[boss.id] = new() { [friend.Id] = (uint)boss.initHp - 100 };
                    pay = () => Assert.Equal((0u, 0u), (game.Ask(begin).code, game.Ask(end).code));
                    break;
                case "a fight against it that goes on":
                    Own.Dungeon.Hurt[boss.id] = new() { [game.Player.Id] = (uint)boss.initHp - 100 };
                    Assert.Equal(0u, Friend(begin).Code);
                    pay = () => Assert.Equal(0u, Friend(end).Code);
                    break;
                case "chests of worship": Own.Worship = (uint)World.Tables.Find<JSCUnionConfigCfg>(1)!.needActiveValue_1; break;
                case "chips that were given to him": friend.Help.Requests.Add(new() { Hero = 1001, Given = 5 }); break;
                case "mines that they lead":
                    Assert.Equal(0u, Friend(new Request15103()).Code);
                    var areas = World.Shared<MineContest>().Areas;
                    foreach (var seat in areas[0].Seats.Concat(areas[1].Seats)) seat.Holder = 0;
                    Assert.Equal(0u, Friend(new Request15111 { areaLocation = 1, unitLocation = 1 }).Code);
                    (areas[1].Seats[0].Holder, areas[1].Seats[0].RaidedAt) = (game.Player.Id, long.MaxValue);
                    World.Clock.Advance(TimeSpan.FromMinutes(1));
                    pay = () =>
                    {
                        World.Clock.Advance(TimeSpan.FromHours(12));
                        Assert.Equal(0u, game.Ask(new Request15101()).code);
                    };
                    break;
            }
        }
        Assert.DoesNotContain(friend.Mail.Letters, letter => letter.Title == title);
        Assert.Equal(0u, game.Ask(new Request12215 { memberRoleID = friend.Id }).code);
        pay();
        Assert.NotEmpty(Assert.Single(friend.Mail.Letters, letter => letter.Title == title).Items);
    }

    [Fact]
    public void An_alliance_that_was_dissolved_in_the_war_is_in_nobodys_way_the_next_week()
    {
        Assert.Equal(0u, game.Ask(new Request15850()).code);      // it has a city
        Assert.Equal(0u, game.Ask(new Request12193 { unionID = Own.Id }).code);
        lock (World.Gate) World.Clock.Advance(TimeSpan.FromDays(7));
        Assert.Equal(0u, Friend(new Request12181 { unionName = "单旗盟", banner = "flag/2" }).Code);
    }

    [Fact]
    public void A_call_for_help_is_answered_once()
    {
        uint robber;
        lock (World.Gate)
        {
            robber = World.Robots.Near(60).First().Id;
            friend.CrossEscort.Log.Add(new() { Cart = "1", Robber = robber, Level = 2 });
        }
        Assert.Equal(0u, Friend(new Request16019 { cartID = "1", roleIndex = $"1:1:{robber}" }).Code);
        var stage = (uint)World.Tables.All<JSCCheckpointCfg>().Values.First(static row =>
            StageRules.KindOf(row) == FunctionType.CBT_CROSS_AREA_DEF_CAR_REVENGE).id;
        var fight = new Request10021 { customID = stage, optParams = new() { cartID = $"1:1:{robber}" } };
        Assert.Equal(0u, game.Ask(fight).code);
        lock (World.Gate) friend.CrossEscort.Log[0].IsHelpAsked = false;      // nobody had come so far, so he may ask again
        Assert.NotEmpty(((Response10023)game.Ask(new Request10023 { customID = stage, battleState = 1 }).msgBody!).itemList);
        Assert.True(friend.CrossEscort.Log[0].IsAvenged);
        Assert.Equal(Code.HelpHasCome, game.Ask(fight).code);
    }
}
