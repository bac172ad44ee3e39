using Bannerhall.LocalServer;
using static Bannerhall.Game.COUNTRY;
using static Bannerhall.Game.OFFICE_NAME;

namespace Bannerhall.Game.Tests;

/// <summary>The offices of the countries on their screens.</summary>
public sealed class OfficeTests : FeatureJourney
{
    static FightForData Data => ZORUR.GameDataMgr.fightforData;

    void Open(uint country, uint office)
    {
        SignIn(player =>
        {
            player.Level = 60;
            player.Wealth[ItemData.GOLD] = 100;
            player.BeginDay(World);
            if (office > 0) Sit(player, country, office);
        });
        ZORUR.FaceCenter.OpenFightForFace();
        Until(() => Shows("PvpFightForFace") && Shows("FFOfficeItem02(Clone)") && Data.GetOfficeData(WEI, WANG) != null);
    }

    void Sit(Player player, uint country, uint office) =>
        World.Features.Single(static feature => feature.GetType().Name == "CountryOffices").Command(player, "office", [country, office]);

    [Fact]
    public void Only_the_own_country_can_be_challenged_until_the_office_is_given_up()
    {
        Open(2, 5);
        Assert.Equal((SHU, TAISHOU), (Mirror.Country, Mirror.Office));
        Assert.Equal(JIANGJUN, Data.GetPlayerData(SHU, 0)!.office);
        Assert.False(Shows("tips"));
        Tap("Button_wu_go");
        Until(() => Shows("tips") && !Shows("anthorBatch_btn"));
        Tap("Button_myOffice_go");
        Until(() => Shows("PvpFFMyOfficeFace/Sprite_haveOffice_go"));
        Tap("Button_tuiwei_go");
        Until(() => Shows("DialogFace"));
        MsgFightfor.Instance.ReqResign();
        Until(() => Shows("Label_nohaveOffice_go") && Player.OfficeRank == 0);
        Assert.Equal(COUNTRY.NONE, Mirror.Country);
        Assert.Null(Data.GetPlayerData(SHU, 0));      // the former rivals are out of reach now
    }

    [Fact]
    public void Who_has_lost_his_office_elsewhere_finds_other_rivals_in_his_former_country()
    {
        Open(2, 5);
        ZORUR.FaceCenter.CloseFightFace();
        MsgFightfor.Instance.ReqResign();
        Until(() => Mirror.Office == OFFICE_NAME.NONE);
        ZORUR.FaceCenter.OpenFightForFace();
        Until(() => Shows("PvpFightForFace") && Data.GetPlayerData(WEI, 0) != null);
        Tap("Button_shu_go");
        AwaitAnswers();
        Assert.Equal(XIAOWEI, Data.GetPlayerData(SHU, 0)!.office);
    }

    [Fact]
    public void Who_has_changed_his_line_up_for_a_rival_still_finds_him_in_the_country_that_he_has_chosen()
    {
        Open(0, 0);
        Tap("Button_wu_go");
        AwaitAnswers();
        var seen = Shown();
        Assert.All(seen, static name => Assert.NotNull(name));
        VisitLineup(from: "PvpFightForFace");
        Assert.Equal(seen, Shown());
        ZORUR.FaceCenter.CloseFightFace();
        ZORUR.FaceCenter.OpenFightForFace();      // as after a defeat
        Until(static () => Data.CurSeleteCountry == WU);

        string?[] Shown() => [.. Enumerable.Range(0, 4).Select(row => Text($"challengeList_grid/{row}/office_lb/name_lb"))];
    }

    [Fact]
    public void Whoever_sits_there_by_now_is_shown_before_he_is_fought()
    {
        Open(0, 0);
        AwaitAnswers();
        var shown = Data.GetPlayerData(WEI, 0)!;
        lock (World.Gate) OfficeSeats.Of(World).Holders[shown.officeId] = World.Robots.ByPower[0].Id;
        MsgLevel.Instance.ReqChapterEnter(Data.CHECK_ID, shown.Seat);
        Until(() => hand.Reads("目标已经变化，请重新选择"));
        AwaitAnswers();
        Assert.NotSame(shown, Data.GetPlayerData(WEI, 0));
        Assert.Equal(0u, Player.Office.Fights);
    }

    [Fact]
    public void Who_has_no_fight_left_keeps_the_rivals_among_whom_he_has_chosen()
    {
        Open(0, 0);
        lock (World.Gate)
        {
            Player.Office.Fights = 5;
            World.Features.OfType<CountryOffices>().Single().Greet(Player);
        }
        Until(() => Shows("Button_buyCount_go"));
        AwaitAnswers();
        var shown = Data.GetPlayerData(WEI, 0)!;
        var refused = HearRefusals();
        MsgLevel.Instance.ReqChapterEnter(Data.CHECK_ID, shown.Seat);
        AwaitAnswers();
        Assert.Single(refused);
        Assert.Same(shown, Data.GetPlayerData(WEI, 0));
    }

    [Fact]
    public void The_court_names_the_three_highest_and_counts_the_others()
    {
        Open(0, 0);
        ZORUR.FaceCenter.OpenFightForOfficeListFace();
        Until(() => Shows("pvpFightForOfficeListFace") && Shows("FFOfficeItem(Clone)"));
        Assert.Single(Data.GetOfficeData(WEI, TAIWEI)!.playerList);
        Assert.Empty(Data.GetOfficeData(QUN, XIAOWEI)!.playerList);
    }

    [Fact]
    public void Names_follow_country_and_office()
    {
        Assert.Equal(JSUtil.FormatUIString(3851), FightForData.GetOfficeName(QUN, WANG));
        Assert.Equal("", FightForData.GetOfficeName(COUNTRY.NONE, WANG));
        Assert.Equal(JSUtil.FormatUIString(3859), FightForData.GetOfficeName(WEI, LENTH));
        Assert.Equal(JSUtil.FormatUIString(70249), FightForData.GetCountryName(SHU, 1));
        Assert.Equal(JSUtil.FormatUIString(4011), FightForData.GetCountryName(SHU, 2));
        Assert.Equal(JSUtil.FormatUIString(33), FightForData.GetCountryName(ALL, 1));
        Assert.Equal(0, FightForData.GetOfficeScorePlus(OFFICE_NAME.NONE));
        Assert.Equal(World.Setting(Config.citywar_office_3), FightForData.GetOfficeScorePlus(TAIWEI));
        Assert.Contains(FightForData.GetOfficeName(WU, JIANGJUN), FightForData.GetTopOffice(WU, TAIWEI), StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(0, 60)]
    [InlineData(30, 30)]      // ids go on behind the last row
    [InlineData(61, 1)]
    [InlineData(120, 60)]
    public void Robots_are_rows_of_the_table(uint sent, uint row)
    {
        var robot = new FightforPlayerData(new() { roleID = sent, isRealMan = 0 });
        Assert.Equal((row, (int)row), (robot.id, robot.cfg!.id));
        Data.seletePlayer = robot;
        ZAD.CSGameDataMgr.fightforData.LoadData(JSON.stringify(Data.ToCsObj()));
        Assert.Equal([.. robot.Monsters, robot.cfg.MonsterLv], [.. ZAD.CSGameDataMgr.fightforData.monsterIdArr, ZAD.CSGameDataMgr.fightforData.level]);
    }
}

/// <summary>What the server makes of challenges.</summary>
public sealed class OfficeServerTests
{
    const uint Stage = 801;

    static Response13103 Rivals(SignedIn game, uint country) =>
        (Response13103)game.Ask(new Request13103 { nation = country, officeType = game.Player.OfficeRank, state = 2 }).msgBody!;
    static uint Challenge(SignedIn game, string seat, uint country = 1, uint office = 7) =>
        game.Ask(new Request10021 { customID = Stage, optParams = new() { nation = country, officeType = office, office = seat } }).code;

    [Fact]
    public void Who_wins_takes_the_seat_and_rises_step_by_step()
    {
        using var game = SignedIn.At(level: 60);
        game.Prepare(player =>
        {
            player.Join(1001, 1, game.Server.World);
            player.Lineup = [1001];
            player.Heroes[1001].Trained = [900_000, 900_000, 900_000, 900_000];
        });
        var rival = Rivals(game, 1).officeList[0];
        Assert.Equal(7u, rival.officeType);
        Assert.NotEqual(0u, Challenge(game, "1-1-1"));      // the king is out of reach
        Assert.Equal(0u, Challenge(game, rival.office));
        var won = (Response10023)game.Ask(new Request10023 { customID = Stage, battleState = 1 }).msgBody!;
        Assert.Equal((rival.office, 1u), (game.Player.Office.Seat, game.Player.Office.Country));
        Assert.Equal((ItemData.SALARY, won.itemList[0].itemNum), (won.itemList[0].itemID, game.Player.Count(ItemData.SALARY)));
        Assert.All(Rivals(game, 1).officeList, static next => Assert.Equal(6u, next.officeType));
        Assert.NotEqual(0u, Challenge(game, "2-7-1"));      // another country

        game.Server.World.Clock.Advance(TimeSpan.FromDays(2));
        game.Ask(new Request13109());
        Assert.Equal(won.itemList[0].itemNum + 120, game.Player.Count(ItemData.SALARY));
    }

    [Fact]
    public void Who_is_beaten_out_of_his_office_may_serve_any_country()
    {
        using var game = SignedIn.At(level: 60);
        var offices = game.Server.World.Features.OfType<CountryOffices>().Single();
        lock (game.Server.World.Gate)
        {
            Assert.True(offices.Command(game.Player, "office", [1, 7]));
            (game.Player.Power, game.Player.Office.AttackedAt) = (0, game.Server.World.Clock.Now);
            offices.Greet(game.Player);      // anybody is stronger
        }
        Assert.Equal(("", 0u), (game.Player.Office.Seat, game.Player.Office.Country));
        Assert.Equal(0u, Challenge(game, "2-7-1", country: 2));
    }

    [Fact]
    public void Who_keeps_his_seat_hears_which_player_came_for_it()
    {
        using var game = SignedIn.At(level: 60);
        Player holder;
        lock (game.Server.World.Gate)
        {
            holder = game.Server.World.Players.Get(game.Server.Accounts.Register("holder", "secret")!.Id);
            game.Server.World.Features.OfType<CountryOffices>().Single().Command(holder, "office", [1, 7]);
        }
        Assert.Equal(0u, Challenge(game, holder.Office.Seat));
        game.Ask(new Request10023 { customID = Stage, battleState = 2 });
        var heard = Assert.Single(holder.Office.Log);
        Assert.Equal((game.Player.Id, true, false, true), (heard.Rival, heard.IsWon, heard.IsChanged, holder.Office.HasNews));
    }

    /// <summary>Two come for one seat. Who is second has lost nothing, and takes it from nobody whom he hasn't fought.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_seat_that_somebody_else_takes_first_costs_nothing(bool isBeforeTheFight)
    {
        using var game = SignedIn.At(level: 60);
        var seat = Rivals(game, 1).officeList[0].office;
        if (isBeforeTheFight) TakeSeat();
        Assert.Equal(isBeforeTheFight ? Code.TargetIsGone : 0, Challenge(game, seat));
        if (!isBeforeTheFight)
        {
            TakeSeat();
            game.Prepare(static player => player.Power = 1_000_000);
            var won = game.Ask(new Request10023 { customID = Stage, battleState = 1 }).Body<Response10023>()!;
            Assert.Equal(ItemData.SALARY, won.itemList[0].itemID);
        }
        Assert.Equal((0u, ""), (game.Player.Office.Fights, game.Player.Office.Seat));

        void TakeSeat() => game.Prepare(_ => OfficeSeats.Of(game.Server.World).Holders[seat] = game.Server.World.Robots.ByPower[0].Id);
    }

    [Fact]
    public void A_lost_fight_uses_an_attempt_up_and_more_can_be_bought()
    {
        using var game = SignedIn.At(level: 60, static player => player.Wealth[ItemData.GOLD] = 100);
        for (var i = 0; i < 5; i++)
        {
            Assert.Equal(0u, Challenge(game, "1-7-50"));
            game.Ask(new Request10023 { customID = Stage, battleState = 2 });
        }
        Assert.NotEqual(0u, Challenge(game, "1-7-50"));
        Assert.Equal(0u, game.Ask(new Request13107()).code);
        Assert.Equal((80u, 0u, ""), (game.Player.Gold, Challenge(game, "1-7-50"), game.Player.Office.Seat));
        Assert.Equal(5, game.Player.Office.Log.Count);
    }
}
