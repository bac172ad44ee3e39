using Bannerhall.LocalServer;
using static Bannerhall.Game.CAMPFIGHT_OPEN_STATE;

namespace Bannerhall.Game.Tests;

/// <summary>The war of the countries on its screens.</summary>
public sealed class CityWarTests : FeatureJourney
{
    static CampFightData War => ZORUR.GameDataMgr.campFightData;

    void Enter(CAMPFIGHT_OPEN_STATE phase, uint office, params uint[] lineup)
    {
        SignIn(player =>
        {
            player.Level = 60;
            player.Power = 60000;
            player.Wealth[ItemData.GOLD] = 1000;
            Do(player, "citywar", (uint)phase);
            Do(player, "office", 2, office);
            foreach (var hero in lineup) player.Join(hero, 1, World);
            if (lineup.Length > 0) player.Lineup = [.. lineup.Select(static hero => (int)hero)];
        });
        ZORUR.FaceCenter.OpenCampFightMainFace();
        Until(() => Shows("CampFightMainFace") && War.GetCityList().Count == 5 && War.GetPlayerUnit(false) != null);
    }

    void Do(Player player, string word, params uint[] numbers) => Assert.Contains(World.Features, feature => feature.Command(player, word, numbers));

    [Fact]
    public void Who_has_no_office_reads_it_on_the_card_and_is_led_to_the_offices()
    {
        const string card = "campfight/Info/Open_txt";
        SignIn(player =>
        {
            player.Level = 60;
            Do(player, "citywar", (uint)FIGHTING);
        });
        ZORUR.FaceCenter.OpenPvpFace();
        Until(() => Shows("PvpFace"));
        Rest(0.5);
        for (var i = 0; i < 2; i++) Tap("PvpFace/Button_pn/Button_right_go");
        Until(() => Text(card) == JSUtil.FormatUIString(4297));
        Assert.True(ZORUR.GameDataMgr.fightforData.NeedsOfficeForWar());
        lock (World.Gate) Do(Player, "office", 2, 6);
        Until(() => Text(card) == "");
        Assert.False(ZORUR.GameDataMgr.fightforData.NeedsOfficeForWar());

        ZAD.TimeMgr.SetServerTime(ZAD.TimeMgr.serverTime + TimeSpan.FromDays(3).TotalSeconds);      // the war ends while he looks at it
        Until(() => Text(card) == JSUtil.FormatUIString(4298));
    }

    [Fact]
    public void A_city_is_joined_and_left()
    {
        Enter(FREE_JOIN, office: 6);
        Tap("Button_chengDu");
        Until(() => Shows("CampFightJoinCityFace"));
        lock (World.Gate)
        {
            Tap("CampFightJoinCityFace/Button_ok_go");
            game.StepFor(0.6);
        }
        Until(() => War.GetPlayerUnit(false)!.byCityId == CITY_ID.CT_CHENGDU);
        Tap("CampFightJoinCityFace/Button_ok_go");      // he has waited long for the answer, and still means the same
        Rest(0.6);
        Assert.Equal(CITY_ID.CT_CHENGDU, War.GetPlayerUnit(false)!.byCityId);
        ZORUR.FaceCenter.CloseCampFightJoinCityFace();
        Until(() => !Shows("CampFightJoinCityFace"));
        Tap("Button_jianYe");
        Tap("CampFightJoinCityFace/Button_ok_go");      // as soon as it is there
        Until(() => War.GetPlayerUnit(false)!.byCityId == CITY_ID.CT_JIANYE);
        Rest(0.6);
        Tap("CampFightJoinCityFace/Button_ok_go");
        Until(() => War.GetPlayerUnit(false)!.byCityId == CITY_ID.NONE);
        var bonus = World.Tables.All<JSCCityBuffCfg>().Values.First(static row => row.type == (int)CF_ADD_ATTRIBUTE_TYPE.add_team_attribute);
        Assert.Equal(Code.NeedsCity, Ask(new Request13215 { buffID = (uint)bonus.id }).code);
        Rest(0.6);
        Tap("CampFightJoinCityFace/Button_ok_go");
        Until(() => War.GetPlayerUnit(false)!.byCityId == CITY_ID.CT_JIANYE);
        MsgCampFight.Instance.ReqBuyTeamBuff((uint)bonus.id);
        AwaitAnswers();
        Rest(0.6);
        Tap("CampFightJoinCityFace/Button_ok_go");      // what he has paid for stays there, so he is asked
        Until(() => Shows("DialogFace"));
        Assert.Equal(CITY_ID.CT_JIANYE, War.GetPlayerUnit(false)!.byCityId);
        Tap("DialogFace/Btn_go/OKBtn_sp");
        Until(() => War.GetPlayerUnit(false)!.byCityId == CITY_ID.NONE);
    }

    [Fact]
    public void A_double_click_joins_a_city_and_stays()
    {
        const string button = "CampFightJoinCityFace/Button_ok_go";
        Enter(FREE_JOIN, office: 6);
        Tap("Button_chengDu");
        Until(() => Shows("CampFightJoinCityFace"));
        lock (World.Gate)
        {
            Tap(button);
            War.GetPlayerUnit(false)!.byCityId = CITY_ID.CT_CHENGDU;      // the answer, which comes between the two clicks
            MsgCampFight.OwnStateTold.Raise();
            hand.Tap(button);
            game.StepFor(0.1);
        }
        AwaitAnswers();
        lock (World.Gate) Assert.Equal((uint)CITY_ID.CT_CHENGDU, World.Shared<CityWarBook>().Cities[Player.Id]);
    }

    [Fact]
    public void Who_taps_on_until_he_has_joined_a_city_stays()
    {
        const string button = "CampFightJoinCityFace/Button_ok_go";
        Enter(FREE_JOIN, office: 6);
        Tap("Button_chengDu");
        Until(() => Shows("CampFightJoinCityFace"));
        lock (World.Gate)
        {
            Tap(button);
            War.GetPlayerUnit(false)!.byCityId = CITY_ID.CT_CHENGDU;      // the answer
            MsgCampFight.OwnStateTold.Raise();
            for (var tap = 0; tap < 4; tap++)
            {
                game.StepFor(0.2);
                game.Input.PointerDown(game.Input.Pointer);
                game.Input.PointerUp(game.Input.Pointer);
            }
            game.StepFor(0.1);
        }
        AwaitAnswers();
        lock (World.Gate) Assert.Equal((uint)CITY_ID.CT_CHENGDU, World.Shared<CityWarBook>().Cities[Player.Id]);
    }

    [Fact]
    public void Of_two_cities_tapped_before_the_answer_the_last_one_shows_its_own_teams()
    {
        Enter(FIGHTING, office: 6);
        lock (World.Gate)
        {
            foreach (var city in (string[])["Button_luoYang", "Button_changAn"])
            {
                Tap(city);
                game.StepFor(0.3);      // each waits whether it is tapped again
            }
        }
        var last = CampFightData.GetCityName(CITY_ID.CT_CHANGAN);
        Until(() => Shows("CampFightCityInfoFace") && Text("title_txt") == last);
        AwaitAnswers();
        Assert.All(ZORUR.UIMgr.GetMediator(PanelID.CampFightCityInfoFace)!.go!.GetAllBelow<Label>().Where(static label => label.Object.Name == "Label_teamName"),
            team => Assert.Equal(last, team.Text));
    }

    [Fact]
    public void The_king_sends_his_people()
    {
        Enter(ALLOCATION, office: 1);
        Tap("Button_jianYe");
        Until(() => Shows("CampFightSeleteTeamFace") && Shows("Wrap_team_right_warp/CFSeleteTeamPlayerItem(Clone)"));
        Tap("Button_bushu_go");
        Tap("CampFightSeleteTeamFace/window_go/Button_close_go");
        Until(() => !Shows("CampFightSeleteTeamFace"));
        lock (World.Gate) Assert.Contains(5u, World.Shared<CityWarBook>().Cities.Values);
    }

    [Theory]
    [InlineData(FREE_JOIN, 6, "Wrap_player_warp")]
    [InlineData(ALLOCATION, 1, "Wrap_team_right_warp")]
    public void Who_reads_further_down_stays_there_when_his_list_changes(CAMPFIGHT_OPEN_STATE phase, uint office, string list)
    {
        Enter(phase, office);
        Tap("Button_luoYang");
        Until(() => Shows($"{list}/CFSeleteTeamPlayerItem(Clone)"));
        Rest(0.5);
        var scroll = hand.Find(list)!.GetAbove<ScrollView>()!;
        var top = scroll.Transform.LocalPosition;
        scroll.MoveBy(new(0, 500));
        game.StepFor(0.5);
        var place = scroll.Transform.LocalPosition;
        Assert.NotEqual(top, place);
        if (phase == FREE_JOIN) MsgCampFight.CitiesTold.Raise();      // as every ten seconds
        else
        {
            var members = Text("Label_personNum_txt");
            Assert.Contains(Enumerable.Range(0, 9), row => hand.Tap($"{list}/{row}") == null);
            game.StepFor(0.5);
            Tap("Button_join_go");
            Assert.NotEqual(members, Text("Label_personNum_txt"));
        }
        Assert.Equal(place, scroll.Transform.LocalPosition);
    }

    [Fact]
    public void Who_has_lost_his_office_is_not_sent_any_more()
    {
        Enter(ALLOCATION, office: 1);
        var gone = Comrades().First(id => id != Player.Id);
        lock (World.Gate)
        {
            var holders = OfficeSeats.Of(World).Holders;
            holders[holders.First(held => held.Value == gone).Key] = World.Robots.ByPower[^1].Id;
        }
        Assert.DoesNotContain(gone, Comrades());

        uint[] Comrades()
        {
            MsgCampFight.Instance.ReqTeamPlayers(COUNTRY.SHU, CITY_ID.NONE);
            AwaitAnswers();
            return [.. War.GetUnPlayerList(COUNTRY.SHU, CITY_ID.LEN).Select(static player => player.id)];
        }
    }

    [Fact]
    public void An_answer_without_people_changes_nobody()
    {
        Enter(ALLOCATION, office: 1);
        MsgCampFight.Instance.ReqTeamPlayers(COUNTRY.SHU, CITY_ID.NONE);
        AwaitAnswers();
        var known = War.GetPlayerList().Count(static player => player.country == COUNTRY.SHU);
        Assert.True(known > 1);
        JsClient.instance.eventMgr.InvokeOnEvent("13207",
            new ServerMessage(ServerMsgType.MSG_RESPONSE) { self = new Request13207 { nation = (uint)COUNTRY.SHU }, msgBody = new Response13207() });
        Assert.Equal(known, War.GetPlayerList().Count(static player => player.country == COUNTRY.SHU));
    }

    [Fact]
    public void Who_is_late_with_his_changes_gets_out_all_the_same()
    {
        Enter(ALLOCATION, office: 1);
        Tap("Button_jianYe");
        Until(() => Shows("CampFightSeleteTeamFace") && Shows("Wrap_team_right_warp/CFSeleteTeamPlayerItem(Clone)"));
        Tap("Button_bushu_go");
        lock (World.Gate) Do(Player, "citywar", (uint)FIGHTING);
        Tap("CampFightSeleteTeamFace/window_go/Button_close_go");
        Until(() => !Shows("CampFightSeleteTeamFace"));
    }

    CFPlayerUnit Beat()
    {
        Tap("Button_myFight_go");
        Until(() => Shows("CampFightMyFightFace/Grid_enemyList_grd/enemy_3"));
        var rival = War.GetPlayerUnit(Player.CountryWar.Rivals[0], false)!;
        MsgLevel.Instance.ReqChapterEnter(4401, new() { enemyID = rival.id, difficulty = rival.difficulty });
        Until(() => Player.CountryWar.Rival == rival.id);
        Outgrow();
        JsClient.instance.Request("10023", new Request10023 { customID = 4401, battleState = 1 });
        Until(() => War.GetPlayerUnit(false)!.score > 0);
        return rival;
    }

    /// <summary>Somebody who really plays, and serves another country in the player's city.</summary>
    Player Oppose(uint id)
    {
        var other = World.Players.Get(id);
        Do(other, "office", 3, 6);
        Player.CountryWar.Rivals = [id];
        (World.Shared<CityWarBook>().Cities[id], World.Shared<CityWarBook>().Cities[Player.Id]) = (1, 1);
        return other;
    }

    /// <summary>The battle takes over whoever is known when it begins.</summary>
    [Fact]
    public void Who_begins_before_his_rival_is_known_fights_him_all_the_same()
    {
        const uint rival = 2000000007;
        Enter(FIGHTING, office: 6);
        lock (World.Gate) Oppose(rival);
        Tap("Button_myFight_go");
        Until(() => Shows("CampFightMyFightFace/Grid_enemyList_grd/enemy_1"));
        MsgHero.Instance.ReqCheckPlayerInfo(World.Robots.ByPower[0].Id);      // whom he has looked at last
        AwaitAnswers();
        lock (World.Gate)
        {
            Tap("enemy_1/ButtonFight");
            Tap("CampFightingReady/Button_star_go");
            game.StepFor(0.5);
        }
        Until(() => ZAD.CSGameDataMgr.playerData.currentOtherPlayer is { roleId: > 0 });
        Assert.Equal(rival, ZAD.CSGameDataMgr.playerData.currentOtherPlayer!.roleId);
    }

    [Fact]
    public void Who_was_dragged_to_another_place_still_stands_there_after_a_lost_connection()
    {
        Enter(FIGHTING, office: 6, 1001, 2001);
        Tap("Button_myFight_go");
        Until(() => Shows("CampFightMyFightFace/Grid_enemyList_grd/enemy_1"));
        Tap("enemy_1/ButtonFight");
        Until(() => Shows("place_2/Obj_own_info/Inicon_head"));
        Rest(0.5);
        var (first, second) = (hand.Find("place_1/Obj_own_info/Inicon_head")!, hand.Find("place_2/Obj_own_info/Inicon_head")!);
        var way = UiCamera.Current!.MiddleOf(second) - UiCamera.Current.MiddleOf(first);
        Assert.Null(hand.Press("place_1/Obj_own_info"));
        game.Step(Frame);
        hand.MoveBy(new(way.X, way.Y));
        game.Step(Frame);
        hand.Release();
        Rest(0.5);
        JsClient.instance.Disconnect();
        SignIn(player => player.Heroes[1001].Level = 33);
        AwaitAnswers();
        Assert.Contains(hand.Find("place_2/Obj_own_info")!.GetAllBelow<Label>(), static label => label.Text == "33");      // news of him are shown there
        Tap("CampFightingReady/Button_star_go");
        Until(() => Player.Lineup is [2001, 1001, ..]);
    }

    [Fact]
    public void Who_has_changed_his_line_up_for_a_rival_compares_what_it_is_worth_now()
    {
        Enter(FIGHTING, office: 6, 1001, 2001);
        Tap("Button_myFight_go");
        Until(() => Shows("CampFightMyFightFace/Grid_enemyList_grd/enemy_1"));
        Tap("enemy_1/ButtonFight");
        Until(() => Shows("place_2/Obj_own_info/Inicon_head"));
        Rest(0.5);
        var before = Text("Label_own_power_txt");
        Tap("CampFightingReady/Button_buzhen_go");
        Until(() => Shows("TeamFace"));
        MsgHero.Instance.ReqHeroSaveLineup([new() { location = 1, heroID = 2001 }]);
        Rest(0.6);
        ZORUR.FaceCenter.CloseTeamFace();
        Until(() => Shows("CampFightingReady") && !Shows("TeamFace"));
        Assert.NotEqual(before, Text("Label_own_power_txt"));
        Assert.Equal($"{Mirror.Power}", Text("Label_own_power_txt"));
    }

    [Fact]
    public void An_opponent_is_beaten_for_points()
    {
        Enter(FIGHTING, office: 6);
        var rival = Beat();
        Assert.Equal((rival.winScore, 1u), (War.GetPlayerUnit(false)!.score, War.GetPlayerUnit(false)!.winCount));
    }

    [Fact]
    public void Who_has_not_come_this_week_stands_there_without_the_fights_and_bonuses_of_the_last()
    {
        const uint away = 2000000007, bonus = 11;
        Enter(FIGHTING, office: 6);
        lock (World.Gate)
        {
            Oppose(away).CountryWar = new() { Week = GameDay.WeekOf(World.Clock.Now) - 7 * GameDay.Length, Fights = 5, Bonuses = { [bonus] = 2 } };
        }
        Assert.Equal(0u, Ask(new Request13217()).Body<Response13217>()!.rankList.Single(static it => it.roleID == away).fightTimes);
        Assert.Equal(0u, Ask(new Request13235()).Body<Response13235>()!.enemyList.Single().buffs.Single(static it => it.buffID == bonus).count);
    }

    [Fact]
    public void A_bonus_bought_as_the_first_thing_in_a_week_stays()
    {
        const uint bonus = 11;
        SignIn(player =>
        {
            player.Level = 60;
            player.Wealth[ItemData.GOLD] = 1000;
            Do(player, "citywar", (uint)FIGHTING);
            Do(player, "office", 2, 6);
        });
        AwaitAnswers();
        lock (World.Gate)
            Player.CountryWar = new() { Week = GameDay.WeekOf(World.Clock.Now) - 7 * GameDay.Length, Fights = 5, Bonuses = { [bonus] = 2 } };
        Assert.Equal(0u, Ask(new Request13213 { buffID = bonus }).code);
        var own = Ask(new Request13201()).Body<Response13201>()!;
        Assert.Equal((0u, 1u), (own.fightTimes, own.buffs.Single(static it => it.buffID == bonus).count));
    }

    [Fact]
    public void An_office_gives_either_side_the_percents_that_it_promises()
    {
        Enter(FIGHTING, office: 6);
        Tap("Button_myFight_go");
        Until(() => Shows("CampFightMyFightFace/Grid_enemyList_grd/enemy_3"));
        var rival = War.GetPlayerUnit(War.CurEnemyPlayerID = Player.CountryWar.Rivals[0], false)!;
        var battle = ZAD.CSGameDataMgr.campfightData;
        battle.LoadData(JSON.stringify(War.ToCsObj()));
        Assert.Equal((2, new CSPlusAtt("hp", 0, 200)), (battle.country, battle.GetAttPlus_fightfor().Single()));
        var theirs = CfgMgr.Instance.GetContestCfg(FightForData.GetContestId(rival.office))!;
        Assert.Equal(((int)rival.country, new CSPlusAtt(theirs.Property, 0, (uint)theirs.PropertyValue)),
            (battle.enemyCountry, battle.GetEnemyAttPlus_fightfor().Single()));
    }

    [Fact]
    public void Who_loses_his_office_in_the_war_is_paid_for_what_he_has_won()
    {
        Enter(FIGHTING, office: 6);
        Beat();
        lock (World.Gate)
        {
            var letters = Player.Mail.Letters.Count;
            World.Shared<CityWarBook>().Scores[Player.Id] = 300;
            OfficeSeats.Of(World).Holders[Player.Office.Seat] = World.Robots.ByPower[^1].Id;
            Player.Office.Seat = "";
            World.Clock.Set(DateTimeOffset.FromUnixTimeSeconds(GameDay.WeekOf(World.Clock.Now)).AddHours(6 * 24 + 16));      // Sunday at nine
            Do(Player, "citywar", (uint)UNOPEN);
            World.Features.OfType<CityWar>().Single().Greet(Player);
            Assert.Equal(letters, Player.Mail.Letters.Count);      // somebody may still be fighting
            World.Clock.Advance(TimeSpan.FromMinutes(6));
            World.Features.OfType<CityWar>().Single().Greet(Player);
            Assert.Equal(letters + 3, Player.Mail.Letters.Count);
            Assert.Matches(@"你排在第\d+名，共300分。$", Player.Mail.Letters[^3].Text);
            Assert.Matches(@"你在..城作战，岫云在那里排在第\d名。$", Player.Mail.Letters[^2].Text);
            Assert.Matches(@"岫云排在第\d名，共\d+分。$", Player.Mail.Letters[^1].Text);
        }
    }

    [Fact]
    public void Points_stay_with_the_country_that_they_were_won_for()
    {
        Enter(FIGHTING, office: 6);
        Beat();
        lock (World.Gate)
        {
            World.Shared<CityWarBook>().Scores[Player.Id] = 100_000;
            Do(Player, "office", 3, 6);
        }
        var rival = Ask(new Request13235()).Body<Response13235>()!.enemyList[0].roleID;
        Assert.Equal(0u, Ask(new Request10021 { customID = 4401, optParams = new() { enemyID = rival } }).code);
        var served = World.Shared<CityWarBook>().Served[Player.Id];
        Assert.Equal((3u, 2u), (Player.Office.Country, served.Country));
        Assert.Equal(2u, Ask(new Request13205 { city = served.City }).Body<Response13205>()!.teamList.MaxBy(static team => team.score)!.nation);
    }

    [Fact]
    public void Who_serves_another_country_now_has_other_opponents()
    {
        Enter(FIGHTING, office: 6);
        var before = Opponents();
        lock (World.Gate) Do(Player, "office", before[0].nation, 6);
        Assert.Equal((3, 3), (before.Length, Opponents().Count(enemy => enemy.nation != before[0].nation)));

        CityEnemyRecord[] Opponents() => Ask(new Request13235()).Body<Response13235>()!.enemyList;
    }

    [Fact]
    public void Only_the_bonus_that_was_bought_is_celebrated()
    {
        Enter(FIGHTING, office: 6);
        ZORUR.FaceCenter.OpenCampFightAddAttributeFace(CF_ADD_ATTRIBUTE_TYPE.add_personal_attribute);
        Until(() => Shows("CampFightAddAttributeFace"));
        AwaitAnswers();
        TapBeforeAnswer("Grid_buyAtt_grd/buy_go/Button_buy", "Grid_buyAtt_grd/buy_go_2/Button_buy");
        Assert.Equal((true, false), (Shows("buy_go/Effect_upgrade"), Shows("buy_go_2/Effect_upgrade")));
        Assert.Equal(1, Player.CountryWar.Bonuses.Values.Sum(static count => (long)count));
    }

    [Fact]
    public void Nothing_is_sold_for_a_war_that_is_over()
    {
        Enter(FIGHTING, office: 6);
        uint[] bonuses = [.. new[] { 1, 2 }.Select(type => (uint)World.Tables.All<JSCCityBuffCfg>().Values.First(row => row.type == type).id)];
        Assert.Equal(0u, Ask(new Request13213 { buffID = bonuses[0] }).code);
        lock (World.Gate)
        {
            Do(Player, "citywar", (uint)UNOPEN);
            Player.CountryWar.Used = 100;
        }
        var gold = Player.Gold;
        Assert.Equal(Code.WrongPhase, Ask(new Request13213 { buffID = bonuses[0] }).code);
        Assert.Equal(Code.WrongPhase, Ask(new Request13215 { buffID = bonuses[1] }).code);
        Assert.Equal(Code.WrongPhase, Ask(new Request13225()).code);
        Assert.Equal(gold, Player.Gold);
    }

    [Fact]
    public void Opponents_buy_bonuses_as_the_war_goes_on()
    {
        SignIn(player =>
        {
            player.Level = 60;
            Do(player, "citywar", (uint)ALLOCATION);
            Do(player, "citywar", (uint)FIGHTING);
            World.Clock.Advance(TimeSpan.FromHours(40));
            Do(player, "office", 2, 6);
        });
        MsgCampFight.Instance.ReqEnemyInfo(CITY_ID.CT_LUOYANG);
        Until(() => Player.CountryWar.Rivals.Count > 0 && War.GetPlayerUnit(Player.CountryWar.Rivals[^1], false) != null);
        var bought = Player.CountryWar.Rivals.SelectMany(static id => War.GetPlayerUnit(id, false)!.GetAddAttributeList()).ToList();
        Assert.Contains(bought, static bonus => bonus.count > 0);
        Assert.All(bought, static bonus => Assert.True(bonus.count <= bonus.cfg.limit));
    }

    [Theory]      // the hour of that day of December 2026
    [InlineData(24, 19, UNOPEN)]
    [InlineData(24, 20, FREE_JOIN)]
    [InlineData(25, 9, FREE_JOIN)]
    [InlineData(25, 10, ALLOCATION)]
    [InlineData(25, 14, FIGHTING)]
    [InlineData(27, 20, FIGHTING)]
    [InlineData(27, 21, UNOPEN)]
    public void The_war_has_its_week(int day, int hour, CAMPFIGHT_OPEN_STATE phase) =>
        Assert.Equal(phase, CityWarRules.PhaseAt(new DateTimeOffset(2026, 12, day, hour, 59, 0, TimeSpan.FromHours(8)).ToUnixTimeSeconds()));
}
