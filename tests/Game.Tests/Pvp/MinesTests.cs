using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>The mine contest: who may fight for which seat, and what holding one is worth.</summary>
public sealed class MinesTests
{
    static readonly DateTimeOffset noon = new(2026, 12, 23, 12, 0, 0, TimeSpan.FromHours(8));

    static SignedIn Enter(bool isAllied = true)
    {
        var game = SignedIn.At(level: 55);
        game.Prepare(player =>
        {
            game.Server.World.Clock.Set(noon);
            (player.Power, player.Wealth[ItemData.GOLD]) = (100_000_000, 1000);
            if (isAllied) player.Enter(game.Server.World.Shared<Alliances>().Found("旗下", "", player.Id, game.Server.World), game.Server.World);
        });
        return game;
    }

    static void Wait(SignedIn game, int seconds) => game.Server.World.Clock.Advance(TimeSpan.FromSeconds(seconds));

    /// <summary>Strikes until the seat is his.</summary>
    static void Conquer(SignedIn game, uint area, uint seat)
    {
        for (var i = 0; i < 20; i++)
        {
            Wait(game, 11);
            var blow = game.Ask(new Request15111 { areaLocation = area, unitLocation = seat }).Body<Response15111>()!;
            if (blow.occupied == 0) continue;
            Assert.Equal(1u, blow.isWin);
            return;
        }
        Assert.Fail("The seat was never taken.");
    }

    [Fact]
    public void Only_members_of_an_alliance_get_in_and_only_by_day()
    {
        using var game = Enter(isAllied: false);
        Assert.Equal(6, game.Ask(new Request15101()).Body<Response15101>()!.areas.Length);
        Assert.NotEqual(0u, game.Ask(new Request15103()).code);
        using var member = Enter();
        Assert.Equal(0u, member.Ask(new Request15103()).code);
        member.Server.World.Clock.Set(noon.AddHours(11));
        Assert.NotEqual(0u, member.Ask(new Request15103()).code);
        Assert.True(member.Ask(new Request15101()).Body<Response15101>()!.startAt > member.Server.World.Clock.Now);
    }

    /// <summary>Nobody comes for the seat of a player whom its level keeps out.</summary>
    [Fact]
    public void Who_has_not_reached_the_mines_takes_no_seat_and_whom_a_raised_level_keeps_out_digs_on()
    {
        using var game = Enter();
        var world = game.Server.World;
        var row = world.Tables.Find<JSCFunctionCfg>((int)Function.Mines)!;
        game.Ask(new Request15101());
        world.Agenda.Dispose();      // nobody else takes it
        var contest = world.Shared<MineContest>();
        var seat = contest.Areas[5].Seats[0];
        game.Prepare(player => (seat.Holder, player.Level) = (0, (uint)row.level - 1));
        Assert.Equal((Code.MinesClosed, 0u), (Attack(), seat.Holder));

        game.Prepare(static player => player.Level++);
        Assert.Equal((0u, game.Player.Id), (Attack(), seat.Holder));
        game.Prepare(_ => row.level++);
        Assert.Equal(Code.MinesClosed, game.Ask(new Request15113()).code);
        Wait(game, 3600);
        Assert.Equal(0u, game.Ask(new Request15101()).code);
        Assert.InRange(contest.Diggers[game.Player.Id].Dug, 3600, double.MaxValue);

        uint Attack() => game.Ask(new Request15111 { areaLocation = 6, unitLocation = 1 }).code;
    }

    [Fact]
    public void A_contest_goes_on_when_an_update_moves_its_hour()
    {
        using var game = Enter();
        game.Ask(new Request15103());
        var contest = game.Server.World.Shared<MineContest>();
        var begun = contest.Begins -= 3600;      // by the hour that it had before
        game.Ask(new Request15103());
        Assert.Equal((begun, false), (contest.Begins, contest.IsPaid));
        var clock = game.Server.World.Clock;
        clock.Advance(TimeSpan.FromSeconds(GameDay.Of(clock.Now) + GameDay.Length + 7200 - clock.Now));
        (contest.Begins, contest.Ends) = (GameDay.Of(clock.Now), GameDay.Of(clock.Now) + 3600);      // today's was early, and is over
        Assert.InRange(game.Ask(new Request15101()).Body<Response15101>()!.startAt, GameDay.Of(clock.Now) + GameDay.Length, long.MaxValue);
    }

    [Fact]
    public void A_conquered_seat_digs_for_its_holder_until_he_takes_another()
    {
        using var game = Enter();
        game.Ask(new Request15103());
        Conquer(game, area: 6, seat: 1);
        Assert.NotEqual(0u, game.Ask(new Request15111 { areaLocation = 6, unitLocation = 2 }).code);      // out of breath
        Wait(game, 100);
        var seats = game.Ask(new Request15105 { area = 6 }).Body<Response15105>()!;
        game.Server.World.Agenda.Dispose();      // on a slow machine others would take the seat that he leaves
        Assert.Equal(game.Player.Id, seats.units[0].roleID);
        var row = game.Server.World.Tables.Find<JSCCrossdigMineraldesCfg>((int)seats.units[0].unitID)!;
        Assert.InRange(game.Server.World.Shared<MineContest>().Diggers[game.Player.Id].Dug, 100 * row.output_se, 130 * row.output_se);
        Assert.NotEqual(0u, game.Ask(new Request15111 { areaLocation = 6, unitLocation = 1 }).code);      // his own

        Conquer(game, area: 1, seat: 2);
        Assert.Equal(MineSeatRecord.Deserted, game.Ask(new Request15105 { area = 6 }).Body<Response15105>()!.units[0].status);
        Assert.Contains(game.Ask(new Request15117()).Body<Response15117>()!.roleList, role => role.roleID == game.Player.Id);

        var contest = game.Server.World.Shared<MineContest>();
        var dug = contest.Diggers[game.Player.Id].Dug;
        game.Server.World.Clock.Advance(TimeSpan.FromSeconds(100));
        Assert.Equal(0u, game.Ask(new Request12193 { unionID = game.Player.Union.Id }).code);
        Assert.DoesNotContain(contest.Seats, seat => seat.Holder == game.Player.Id);      // he held it for his alliance
        Assert.True(contest.Diggers[game.Player.Id].Dug > dug + 50);      // nobody had looked since
    }

    [Fact]
    public void Each_alliance_of_the_ranking_can_be_looked_at()
    {
        using var game = Enter();
        game.Ask(new Request15103());
        Wait(game, 3600);
        var ranked = game.Ask(new Request15115()).Body<Response15115>()!.units;
        Assert.Contains(ranked, union => union.unionID > game.Server.World.Robots.Alliances.Count);      // of another server
        Assert.All(ranked, union =>
        {
            var shown = game.Ask(new Request12255 { unionID = union.unionID }).Body<Response12255>()!;
            Assert.Equal((union.unionName, union.banner, union.unionLv), (shown.unionName, shown.banner, shown.unionLv));
            Assert.NotEqual("", shown.masterName);
        });
    }

    [Fact]
    public void An_area_that_is_dug_out_closes_until_the_next_contest()
    {
        using var game = Enter();
        game.Ask(new Request15103());
        Conquer(game, area: 1, seat: 2);
        Wait(game, 8 * 3600);
        Assert.Equal([0u, 0u, 1u], game.Ask(new Request15103()).Body<Response15103>()!.areas.Take(3).Select(static area => area.status));
        var dug = game.Server.World.Shared<MineContest>().Diggers[game.Player.Id].Dug;
        Wait(game, 60);
        Assert.NotEqual(0u, game.Ask(new Request15105 { area = 1 }).code);
        Assert.Equal(dug, game.Server.World.Shared<MineContest>().Diggers[game.Player.Id].Dug);
        game.Server.World.Clock.Set(noon.AddDays(1));
        Assert.All(game.Ask(new Request15103()).Body<Response15103>()!.areas, static area => Assert.Equal(1u, area.status));
    }

    [Fact]
    public void Who_leads_an_area_when_it_closes_has_its_spoils_and_may_dig_elsewhere()
    {
        using var game = Enter();
        game.Ask(new Request15103());
        Conquer(game, area: 1, seat: 2);
        game.Prepare(player =>
        {
            var area = game.Server.World.Shared<MineContest>().Areas[0];
            foreach (var seat in area.Seats.Where(seat => seat.Holder != player.Id)) seat.Holder = 0;
            area.Dug = 1e9;
        });
        Wait(game, 1);
        Assert.Equal(0u, game.Ask(new Request15103()).Body<Response15103>()!.areas[0].status);

        Conquer(game, area: 6, seat: 1);
        Assert.Equal([1u], game.Ask(new Request15101()).Body<Response15101>()!.manors.Take(1));
        game.Server.World.Clock.Set(noon.AddHours(10.5));
        game.Ask(new Request15101());
        var spoils = game.Server.World.Tables.Find<JSCCrossdigKuangqudesCfg>(1)!;
        Assert.Contains(game.Player.Mail.Letters, letter => letter.Text.Contains(spoils.name, StringComparison.Ordinal)
            && letter.Items.Exists(item => item.itemID == spoils.reward1_id));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]      // he has closed the game before the area's screen
    public void Who_looks_away_may_lose_his_seat_and_reads_of_it(bool isWatching)
    {
        using var game = Enter();
        game.Ask(new Request15103());
        Conquer(game, area: 6, seat: 1);
        if (isWatching)
        {
            Assert.Equal(0u, game.Ask(new Request15105 { area = 6 }).code);
            game.Server.World.Agenda.Dispose();
        }
        game.Prepare(static player => player.Power = 1);
        Wait(game, 6 * 3600);
        game.Ask(new Request15101());
        Assert.DoesNotContain(game.Server.World.Shared<MineContest>().Seats, seat => seat.Holder == game.Player.Id);
        Assert.Contains(game.Player.Mail.Letters, static letter => letter.Text.EndsWith("占了你在旗金矿的矿位。", StringComparison.Ordinal));
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 1)]
    [InlineData(2, 1)]
    [InlineData(2, 9)]      // the others have been away for more than a week
    public void Whoever_comes_first_all_find_their_like(int first, int day)
    {
        using var game = Enter();
        game.Prepare(player =>
        {
            var world = game.Server.World;
            Player[] players = [player, world.Players.Get(2000000008), world.Players.Get(2000000009)];
            foreach (var (other, level) in players.Zip([55u, 30u, 1u]))
            {
                (other.Level, other.CreatedAt) = (level, world.Clock.Now);
                other.BeginDay(world);
                other.Power = 100 * level * level;
            }
            players[1].Enter(player.AllianceIn(world)!, world);
            player.AllianceIn(world)!.Members[players[1].Id] = new();
            world.Clock.Advance(TimeSpan.FromDays(day));
            players[first].BeginDay(world);      // who hasn't found an alliance yet can't dig
            var levels = world.Shared<MineContest>().Seats.Select(seat => world.Robots.Find(seat.Holder)!.Level).ToList();
            Assert.InRange(levels.Count(static level => level > 42), levels.Count / 4, levels.Count * 3 / 4);
            Assert.DoesNotContain(levels, static level => level < 20);
        });
    }

    [Theory]
    [InlineData(21)]
    [InlineData(24)]      // the next contest has begun
    public void Who_comes_back_the_next_day_is_paid_for_all_that_he_dug(int hours)
    {
        using var game = Enter();
        game.Ask(new Request15103());
        Conquer(game, area: 6, seat: 1);
        game.Server.World.Agenda.Dispose();      // nobody looks meanwhile
        game.Server.World.Clock.Set(noon.AddHours(hours));
        game.Ask(new Request15101());
        Assert.Contains(game.Player.Mail.Letters, static letter => letter.Title == "矿区争夺结算");
    }

    [Fact]
    public void Encouragement_is_for_who_holds_a_seat_costs_more_each_time_and_ends()
    {
        using var game = Enter();
        Assert.NotEqual(0u, game.Ask(new Request15113()).code);
        Conquer(game, area: 6, seat: 1);
        var rows = game.Server.World.Tables.All<JSCCrossdigGuwuCfg>().Values;
        foreach (var _ in rows) Assert.Equal(0u, game.Ask(new Request15113()).code);
        Assert.NotEqual(0u, game.Ask(new Request15113()).code);
        Assert.Equal(1000 - (uint)rows.Sum(static row => row.guwu_cos), game.Player.Gold);
    }

    [Fact]
    public void In_the_evening_the_ranks_are_paid_once()
    {
        using var game = Enter();
        game.Ask(new Request15103());
        Conquer(game, area: 6, seat: 1);
        game.Prepare(player => game.Server.World.Shared<MineContest>().Diggers[player.Id].Dug = 1e9);
        game.Server.World.Clock.Set(noon.AddHours(10.5));
        game.Ask(new Request15101());
        game.Server.World.Clock.Set(noon.AddDays(1));
        game.Ask(new Request15101());
        var first = game.Server.World.Tables.All<JSCCrossdigBonusCfg>().Values.First(static row => row.rank_start == 1);
        var letter = Assert.Single(game.Player.Mail.Letters, letter =>
            letter.Items.Exists(item => item.itemID == first.reward2_id && item.itemNum == first.reward2_nb));
        Assert.Contains("你排在第1名，共", letter.Text);
        var dug = game.Server.World.Shared<MineContest>().Diggers.Values.Select(static digger => digger.Dug).Where(static dug => dug > 0).ToList();
        Assert.Distinct(dug);
        Assert.Equal(0u, game.Ask(new Request15101()).Body<Response15101>()!.rank);
    }
}

/// <summary>The area's screen.</summary>
public sealed class MineJourney : FeatureJourney
{
    [Fact]
    public void Who_waits_for_the_contest_goes_on_waiting_after_a_lost_connection_and_who_has_missed_its_end_is_not_called_any_more()
    {
        var morning = new DateTimeOffset(2026, 12, 23, 9, 0, 0, TimeSpan.FromHours(8));
        SignIn(player =>
        {
            World.Clock.Set(morning);
            player.Level = 55;
            player.Enter(World.Shared<Alliances>().Found("旗下", "", player.Id, World), World);
        });
        ZORUR.FaceCenter.OpenGrabInterServiceFaceMdt();
        Until(() => Shows("GrabInterServiceFace"));
        ComeBack(morning.AddMinutes(10));
        Assert.True(Shows("GrabInterServiceFace"));

        ComeBack(morning.AddHours(2));
        Assert.Equal(0, ZORUR.GameDataMgr.grabInterServiceData.unionStartTime);
        ComeBack(morning.AddHours(14));
        Assert.Equal((-1, false), (ZORUR.GameDataMgr.grabInterServiceData.unionStartTime, Shows("GrabInterServiceFace")));

        void ComeBack(DateTimeOffset at)
        {
            AwaitAnswers();
            JsClient.instance.Disconnect();
            lock (World.Gate) World.Clock.Set(at);
            SignIn();
            Rest(0.5);
        }
    }

    [Fact]
    public void What_comes_late_of_an_area_that_was_left_fills_no_other()
    {
        SignIn(player =>
        {
            World.Clock.Set(new DateTimeOffset(2026, 12, 23, 12, 0, 0, TimeSpan.FromHours(8)));
            player.Level = 55;
            player.Enter(World.Shared<Alliances>().Found("旗下", "", player.Id, World), World);
        });
        var mines = ZORUR.GameDataMgr.grabInterServiceData;
        MsgGrabInterService.Instance.Req15103();
        Until(() => mines.grabAreaList.Count == 6);
        MsgGrabInterService.Instance.Req15105(5);
        ZORUR.FaceCenter.OpenGrabInterServiceAreaFaceMdt(mines.grabAreaList.Find(static area => area.location == 6)!);
        Until(() => mines.areaInfoDic.ContainsKey(6));
        AwaitAnswers();
        var leader = Text("maxunion_txt");
        MsgGrabInterService.AreaTold.Raise(mines.areaInfoDic[5]);
        Assert.Equal(leader, Text("maxunion_txt"));
    }

    [Fact]
    public void Who_looks_at_a_line_up_comes_back_to_his_area()
    {
        SignIn(player =>
        {
            World.Clock.Set(new DateTimeOffset(2026, 12, 23, 12, 0, 0, TimeSpan.FromHours(8)));
            player.Level = 55;
            player.Enter(World.Shared<Alliances>().Found("旗下", "", player.Id, World), World);
        });
        ZORUR.FaceCenter.OpenGrabInterServiceFaceMdt();
        Until(() => Shows("GrabInterServiceFace"));
        Rest(0.5);
        Tap("ChangeBtn_sp");
        Tap("GrabInterServiceChildFace/areas/item6/itemGo");
        Until(() => Shows("star5_go/item3/item_go"));
        Tap("GrabInterServiceAreaFace/side/chatbtn_sp");
        Until(() => Shows("LiaoTianFace"));
        VisitLineup(from: "LiaoTianFace");
        ZORUR.FaceCenter.CloseLiaoTian();
        Rest(0.5);
        Assert.Equal(6u, World.Shared<MineContest>().Digger(Player.Id).Watches);
        Tap("star5_go/item3/item_go");
        Until(() => Shows("result_go"));
    }

    [Fact]
    public void A_tap_on_a_seat_attacks_it_and_who_holds_one_may_be_encouraged()
    {
        SignIn(player =>
        {
            World.Clock.Set(new DateTimeOffset(2026, 12, 23, 12, 0, 0, TimeSpan.FromHours(8)));
            (player.Level, player.Wealth[ItemData.GOLD]) = (55, 1000);
            player.Enter(World.Shared<Alliances>().Found("旗下", "", player.Id, World), World);
        });
        ZORUR.FaceCenter.OpenGrabInterServiceFaceMdt();
        Until(() => Shows("GrabInterServiceFace") && Text("change_txt") == JSUtil.FormatUIString(50617));
        Rest(0.5);
        Tap("ChangeBtn_sp");
        Until(() => Shows("GrabInterServiceChildFace"));
        Rest(0.5);
        Tap("GrabInterServiceChildFace/areas/item6/itemGo");
        Until(() => Shows("star5_go/item3/item_go"));
        Rest(0.5);
        Assert.Equal("占位后可鼓舞", Text("change_txt"));
        lock (World.Gate) World.Shared<MineContest>().Digger(Player.Id).Watches = 0;      // the connection was lost
        MsgRequestManage.Renewed.Raise();
        AwaitAnswers();
        Assert.Equal(6u, World.Shared<MineContest>().Digger(Player.Id).Watches);
        Tap("star5_go/item3/item_go");
        Until(() => Shows("result_go"));
        Assert.True(World.Shared<MineContest>().Digger(Player.Id).FightsAt > World.Clock.Now);
        Rest(0.5);      // a double click on the seat doesn't put it away
        Tap("result_go");
        Until(() => !Shows("result_go"));

        lock (World.Gate)
        {
            var contest = World.Shared<MineContest>();
            (contest.Areas[5].Seats[2].Holder, contest.Areas[5].Seats[2].SafeUntil, contest.Digger(Player.Id).FightsAt) = (0, 0, 0);
        }
        MsgGrabInterService.Instance.Req15105(6);      // he has his breath back
        AwaitAnswers();
        Tap("star5_go/item3/item_go");
        Until(() => Text("change_txt") == "鼓舞 20元宝");
        var gold = Player.Gold;
        Tap("GrabInterServiceAreaFace/side/ChangeBtn_sp");
        Tap("DialogFace/Btn_go/OKBtn_sp");
        Until(() => Player.Gold == gold - 20 && Text("change_txt") == "鼓舞 40元宝");

        lock (World.Gate)
        {
            Tap("GrabInterServiceAreaFace/side/ChangeBtn_sp");
            Tap("DialogFace/Btn_go/OKBtn_sp");
            Until(() => !Shows("DialogFace"));
            Tap("GrabInterServiceAreaFace/side/ChangeBtn_sp");
            Until(() => Shows("DialogFace"));
        }
        Until(() => Player.Gold == gold - 60);
        AwaitAnswers();
        Tap("DialogFace/Btn_go/OKBtn_sp");      // he was told 40 once more, and the next one costs more than that
        Rest(0.5);
        Assert.Equal(gold - 60, Player.Gold);
        Tap("DialogFace/Btn_go/CancelBtn_sp");
        Tap("GrabInterServiceAreaFace/window_sp/Close_sp");
        Until(() => !Shows("GrabInterServiceAreaFace"));
    }
}
