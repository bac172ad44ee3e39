using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>What happens to a player, or waits for him, while he isn't there: he reads of it when he comes back.</summary>
public sealed class AwayTests : IDisposable
{
    const string Unclaimed = "未领的奖励", Members = "殿中贵客";

    readonly SignedIn game = SignedIn.At(level: 60, static player => player.Wealth[ItemData.GOLD] = 5000);
    readonly Player friend;

    public AwayTests()
    {
        lock (World.Gate)
        {
            World.Clock.Set(new DateTimeOffset(2027, 1, 5, 4, 5, 0, TimeSpan.Zero));      // Tuesday, 12:05 in the game's zone
            World.Agenda.Dispose();      // nobody else does anything meanwhile
            friend = World.Players.Get(game.Server.Accounts.Register("friend", "secret")!.Id);
            (friend.Level, friend.Name) = (60, "远客");
        }
        Assert.Equal(0u, game.Ask(new Request10003()).code);
        Ask(friend, new Request10003());
        Pass(days: 1);      // the first day's own letters have come
        Ask(friend, new Request12101());
    }

    World World => game.Server.World;

    public void Dispose() => game.Dispose();

    /// <summary>What the client of somebody would ask who has no connection here.</summary>
    uint Ask<TAsk>(Player player, TAsk ask) where TAsk : Message
    {
        lock (World.Gate) return World.Routes.Answer(ServerMessageFactory.RouteOf<TAsk>(), RecordJson.WriteBytes(ask), player).Code;
    }

    void Pass(int days)
    {
        lock (World.Gate) World.Clock.Advance(TimeSpan.FromDays(days));
    }

    /// <summary>What letters of a title hold by now; they are thrown away.</summary>
    long Got(Player player, string title, uint item)
    {
        Ask(player, new Request12101());
        lock (World.Gate)
        {
            var letters = player.Mail.Letters.FindAll(letter => letter.Title == title);
            Assert.InRange(letters.Count, 0, 1);
            player.Mail.Letters.Clear();
            return letters.SelectMany(static letter => letter.Items).Where(it => it.itemID == item).Sum(static it => it.itemNum);
        }
    }

    [Theory]
    [InlineData(1, true, 0, 1)]
    [InlineData(1, false, 1, 1)]
    [InlineData(3, true, 2, 3)]
    [InlineData(3, false, 3, 3)]
    [InlineData(29, false, 29, 29)]
    [InlineData(30, false, 30, 29)]      // the day on which it was bought had its gifts
    [InlineData(40, true, 29, 29)]
    [InlineData(400, false, 30, 29)]
    public void A_month_card_pays_for_each_of_its_days_once(int away, bool isFetched, int paid, int gifts)
    {
        const int card = 2, gift = 100000;
        lock (World.Gate) friend.Vip.Cards[card] = GameDay.Of(World.Clock.Now) + 30 * GameDay.Length;
        if (isFetched) Assert.Equal(0u, Ask(friend, new Request12653 { type = card }));
        Pass(away);
        Ask(friend, new Request12101());
        var gold = friend.Mail.Letters.Where(static letter => letter.Title == Unclaimed).SelectMany(static letter => letter.Items)
            .Where(static it => it.itemID == ItemData.GOLD).Sum(static it => it.itemNum);
        Assert.Equal(paid, gold / 350);      // the rest is a task's
        Assert.Equal(gifts * gift, Got(friend, Members, ItemData.COPPERID));

        // A clock that is put back and set right again brings no day a second time, but for the one on which he was there.
        Pass(-away);
        Got(friend, Members, ItemData.COPPERID);
        Pass(away);
        Assert.InRange(Got(friend, Members, ItemData.COPPERID), 0, gift);
        Assert.Equal(0, Got(friend, Members, ItemData.COPPERID));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(365)]      // his clock was a year ahead once
    public void A_card_that_was_paid_for_while_he_was_away_pays_from_then_on(int ahead)
    {
        Pass(ahead);
        Ask(friend, new Request12101());
        Pass(-ahead);
        Pass(days: 10);
        Assert.True(new ChannelDesk(World).Settle(friend.Id, offer: 2, "order"));
        Assert.Contains("\"order\"", File.ReadAllText(Path.Combine(World.Archive.Folder, "world", "PaymentBook.json")));      // whoever is told so has it for good
        Assert.Equal(100000, Got(friend, Members, ItemData.COPPERID));
        Pass(days: 2);
        Assert.Equal(200000, Got(friend, Members, ItemData.COPPERID));
    }

    [Theory]
    [InlineData(ActitityType.NationalWelfare)]
    [InlineData(ActitityType.DLJL)]
    public void The_gift_of_a_day_on_which_he_was_there_follows_him_once(ActitityType type)
    {
        uint run;
        lock (World.Gate)
        {
            if (type == ActitityType.DLJL) World.Clock.Set(DateTimeOffset.FromUnixTimeSeconds(World.OpenedAt));
            while (friend.Running(type, World) == null) World.Clock.Advance(TimeSpan.FromDays(1));
            run = friend.Running(type, World)!.Id;
        }
        var gifts = World.Tables.All<JSCSevenSignCfg>().Values.Where(row => row.activityID == run).OrderBy(static row => row.date).ToArray();
        Ask(friend, new Request10003());
        friend.Mail.Letters.Clear();
        Pass(days: 1);
        Assert.Equal(gifts[0].Item1_Num, Got(friend, Unclaimed, (uint)gifts[0].Item1_ID));
        Assert.Equal(0u, type == ActitityType.DLJL ? Ask(friend, new Request12819 { activityID = run }) : Ask(friend, new Request15503 { activityID = run }));
        Assert.Equal([1u, 2u], friend.Events.Records[run].Taken.Keys.Order());
        Pass(days: 1);
        Assert.Equal(0, Got(friend, Unclaimed, (uint)gifts[1].Item1_ID));
    }

    [Fact]
    public void The_prize_for_a_killed_boss_comes_when_nobody_has_fetched_it_as_often_as_it_could_be()
    {
        const int kills = 12, aDay = 5;
        lock (World.Gate)
        {
            World.Features.Single(feature => feature.Command(friend, "boss", [kills]));
            foreach (var boss in World.Shared<WildBosses>().All)
                (boss.Killer, boss.Damage[friend.Id], boss.Until) = (friend.Id, 1, World.Clock.Now + 86400);
            friend.Hunt.Rewards = 3;
        }
        var prize = World.Tables.All<JSCBossRewardCfg>().Values.First(static row => row.killtype == 1);
        Pass(days: 3);
        Assert.Equal(aDay * prize.ItemNum_1, Got(friend, "首领奖励", (uint)prize.ItemId_1));
        Assert.Equal(0u, friend.Hunt.Rewards);      // today's are still his
        Assert.Empty(World.Shared<WildBosses>().All);
    }

    /// <summary>Before he comes back somebody else goes on in it, or what he has paid for is delivered.</summary>
    [Theory]
    [InlineData(ActitityType.jifen_rank_single, 1, false)]
    [InlineData(ActitityType.MoneyReward, 8, true)]
    public void What_he_has_earned_in_an_event_comes_when_an_update_has_moved_it(ActitityType type, int days, bool hasPaid)
    {
        const uint much = 100_000;
        lock (World.Gate)
            while (friend.Running(type, World) is not { } next || next.Begins != GameDay.Of(World.Clock.Now)) World.Clock.Advance(TimeSpan.FromDays(1));
        Ask(friend, new Request10003());
        var run = friend.Running(type, World)!;
        var owed = type == ActitityType.MoneyReward
            ? Items.GetItemList(World.Tables.All<JSCRewardorderItemCfg>().Values.First(row => row.activityID == run.Id).N_rewards)[^1]
            : Items.GetItemList(World.Tables.All<JSCJifenRankJifenRewardCfg>().Values.Last(row => row.activityId == run.Id).reward)[^1];
        lock (World.Gate)
        {
            friend.Mail.Letters.Clear();
            friend.Did(Deed.HeroDrawn, World, much);
            friend.Give(ItemData.BOUNTYPOINTS, much, World);
        }
        Pass(days);
        run.Row.lastingStartDays += days;
        if (hasPaid) Assert.True(new ChannelDesk(World).Settle(friend.Id, offer: 1, "a month card"));
        else Assert.Equal(0u, game.Ask(new Request10003()).code);
        Pass(6);
        Ask(friend, new Request10003());
        Assert.Contains(friend.Mail.Letters, letter => letter.Title == Unclaimed && letter.Items.Exists(it => it.itemID == owed.id && it.itemNum >= owed.num));
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(0, 61)]      // or opens later than it did
    public void Where_all_is_closed_nobody_takes_anything_from_him(int isClose, int level)
    {
        var chip = (uint)World.Tables.All<JSCItemCfg>().Values.First(static row => row.type == (int)PROP_TYPE.PT_BAOWU_CHIP).id;
        lock (World.Gate)
        {
            SetAll(isClose, level);
            World.Features.OfType<CountryOffices>().Single().Command(friend, "office", [1, 7]);
            ArenaRanks.Of(World).Places.Insert(20, friend.Id);
            (friend.Arena.BestRank, friend.Office.AttackedAt, friend.Snatching.RobbedAt, friend.Bag[chip]) = (21, 1, 1, 9);
            friend.CrossArena.Season = CrossSeason.At(World.Clock.Now).Begins;
            World.Shared<CrossEntrants>().Players[friend.Id] = new() { Season = friend.CrossArena.Season, Tier = 3 };
        }
        var before = Held();
        for (var day = 0; day < 14; day++)
        {
            Pass(days: 1);
            Ask(friend, new Request10003());
        }
        SetAll(isClose: 0, level: 1);
        Ask(friend, new Request10003());
        Assert.Equal(before, Held());      // nor does anybody make up for it on the day it opens again

        void SetAll(int isClose, int level)
        {
            foreach (var contest in new[] { Function.Arena, Function.Offices, Function.Snatching, Function.CrossArena })
            {
                var row = World.Tables.Find<JSCFunctionCfg>((int)contest)!;
                (row.isClose, row.level) = (isClose, level);
            }
        }

        (uint, string, uint, uint) Held()
        {
            lock (World.Gate)
                return (ArenaRanks.Of(World).RankOf(friend.Id), friend.Office.Seat, friend.Holds(chip), World.Shared<CrossEntrants>().Players[friend.Id].Tier);
        }
    }

    [Theory]
    [InlineData(1, 1, Function.Alliance)]
    [InlineData(0, 61, Function.AllianceWar, Function.Mines)]
    public void Where_alliances_can_not_fight_nobody_drives_him_out(int isClose, int level, params Function[] closed)
    {
        lock (World.Gate)
        {
            World.Features.OfType<Membership>().Single().Command(friend, "alliance", [5]);
            foreach (var row in closed.Select(id => World.Tables.Find<JSCFunctionCfg>((int)id)!)) (row.isClose, row.level) = (isClose, level);
            var (season, mines) = (WarField.Current(World), World.Shared<MineContest>());
            WarField.Take(WarField.CityOf(friend.AllianceIn(World)!, season, World), 2, friend.Id, season, World, World.Clock.Now);
            (mines.Areas[0].Seats[0].Holder, mines.Areas[0].Seats[0].RaidedAt) = (friend.Id, World.Clock.Now);
            for (var hour = 0; hour < 8; hour++)
            {
                World.Clock.Advance(TimeSpan.FromHours(1));
                Ask(friend, new Request10003());
                WarField.Current(World);
            }
            Assert.Equal((true, true), (season.HeldBy(friend.Id) != null, mines.Seats.Any(seat => seat.Holder == friend.Id)));
        }
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(0, 61)]
    public void Where_he_can_not_go_any_more_what_was_on_its_way_still_comes(int isClose, int level)
    {
        lock (World.Gate)
        {
            World.Features.OfType<Membership>().Single().Command(friend, "alliance", [5]);
            World.Tables.Find<JSCFunctionCfg>((int)Function.CrossEscorts)!.level = 60;
        }
        Assert.Equal((0u, 0u), (Ask(friend, new Request16860()), Ask(friend, new Request16012())));      // he looks at the war, and sends a cart
        lock (World.Gate)
        {
            foreach (var closed in new[] { Function.AllianceWar, Function.CrossEscorts })
            {
                var row = World.Tables.Find<JSCFunctionCfg>((int)closed)!;
                (row.isClose, row.level) = (isClose, level);
            }
            WarField.Current(World).Earned[friend.Union.Id] = friend.War.Paid + 5 * 3600;
        }
        Pass(days: 1);
        Ask(friend, new Request10003());
        Assert.DoesNotContain(World.Shared<CrossRoad>().Carts, cart => cart.Owner == friend.Id);
        lock (World.Gate) friend.TakeWarIncome(World);
        Assert.InRange(friend.Holds(ItemData.ZHENGBA_WUZI), 5u, uint.MaxValue);
    }

    [Fact]
    public void Who_is_robbed_of_points_reads_by_whom_in_one_letter()
    {
        const uint robbery = 996002;
        lock (World.Gate)
        {
            World.Clock.Set(new DateTimeOffset(2027, 1, 7, 4, 5, 0, TimeSpan.Zero));
            foreach (var (player, alliance) in new[] { (game.Player, 11u), (friend, 10u) })
                Membership.Join(World.Shared<Alliances>().Find(alliance, World)!, player, World);
            AllianceBoss.Current(World).Scores[friend.Id] = 1000;
        }
        foreach (var _ in new[] { 200, 160 })
        {
            Assert.Equal(0u, game.Ask(new Request10021 { customID = robbery }).code);
            Assert.Equal(0u, game.Ask(new Request10023 { customID = robbery, battleState = 1, sumHurt = friend.Id }).code);
        }
        var letter = Assert.Single(friend.Mail.Letters, static letter => letter.Title == "积分被夺");
        Assert.EndsWith($"\n\n{game.Player.Name}夺走了你200分。\n{game.Player.Name}夺走了你160分。", letter.Text);
    }

    [Fact]
    public void The_others_points_against_the_boss_stay_what_they_were()
    {
        uint[] then;
        lock (World.Gate)
        {
            var fight = AllianceBoss.Current(World);
            World.Clock.Set(DateTimeOffset.FromUnixTimeSeconds(fight.Began + 7200));
            then = Points();
            World.Clock.Advance(TimeSpan.FromDays(200));
            Assert.Equal(then, Points());
        }

        uint[] Points() => [.. Enumerable.Range(20001, 100).Select(id => AllianceBoss.ScoreOf((uint)id, World))];
    }

    [Fact]
    public void Who_loses_his_building_or_a_fight_for_it_reads_to_whom()
    {
        Alliance own;
        WarBuilding market;
        lock (World.Gate)
        {
            own = World.Shared<Alliances>().Found("远旗", "flag/1", friend.Id, World);
            friend.Enter(own, World);
            Membership.Join(World.Shared<Alliances>().Find(10, World)!, game.Player, World);
            var season = WarField.Current(World);
            season.At = World.Clock.Now + 7 * 86400;      // the robots rest
            market = WarField.CityOf(own, season, World).Buildings[2];
            (market.Holder, market.Guardian) = (friend.Id, 0);
        }
        var (place, self) = ($"{WarField.KeyOfAlliance(own.Id)}#3", WarField.KeyOfPlayer(friend.Id));
        Fight(AttackType.build_player);
        Assert.Equal(game.Player.Id, market.Holder);
        Assert.EndsWith($"\n\n{game.Player.Name}占了你在远旗的市集。",
            Assert.Single(friend.Mail.Letters, static letter => letter.Title == "建筑失守").Text);
        lock (World.Gate) market.Holder = friend.Id;
        Fight(AttackType.player_zhanling);
        Assert.Equal(0u, market.Holder);
        Assert.EndsWith($"\n\n{game.Player.Name}击败了你。你守的远旗的市集也空了出来。",
            Assert.Single(friend.Mail.Letters, static letter => letter.Title == "挑战落败").Text);

        void Fight(AttackType kind)
        {
            Assert.Equal(0u, game.Ask(new Request15853 { attackType = (int)kind, buildingIndex = place, playerIndex = self }).code);
            Assert.Equal(0u, game.Ask(new Request15855 { attackType = (int)kind, buildingIndex = place, curBlood = 0 }).code);
        }
    }
}
