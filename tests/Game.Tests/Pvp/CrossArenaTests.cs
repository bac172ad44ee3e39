using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>A fight between servers, round by round, as the client keeps it.</summary>
public sealed class CrossArenaDataTests : ScreenTest
{
    static AISPlayerData Side(params (int Hero, int Team, int Place)[] places)
    {
        var side = new AISPlayerData { name = "Lan", power = 520 };
        foreach (var (hero, team, place) in places) side.AddHeroToFighting(new HeroUnit((uint)hero), team, place);
        return side;
    }

    static void Kill(AISPlayerData side, params int[] heroes) => Array.ForEach(heroes, side.RefreshHeroState);

    [Fact]
    public void The_second_team_fights_when_the_first_has_fallen()
    {
        var side = Side((1001, 1, 1), (1002, 1, 2), (2001, 2, 1));
        Kill(side, 1001);
        Assert.Equal([1002], side.GetAISHeroInfosByRound().Select(static hero => hero.heroId));
        Kill(side, 1002);
        Assert.Equal([2001], side.GetAISHeroInfosByRound().Select(static hero => hero.heroId));
        Kill(side, 2001);
        Assert.Empty(side.GetAISHeroInfosByRound());
        Assert.True(side.IsAllDeaths);
        side.ReliveHeros();
        Assert.False(side.IsAllDeaths);
    }

    [Fact]
    public void A_hero_who_fell_without_a_blow_is_named_once()
    {
        var arena = ZORUR.GameDataMgr.arenaInterServiceData;
        var side = Side((1001, 1, 1), (1002, 1, 2), (1003, 1, 3));
        side.SetHurt(1001, 60);
        side.SetHurt(424242, 7);
        Kill(side, 1002);
        side.RoundEndSaveHurtInfo(isWin: 1, isDropout: 0);
        side.RoundEndSaveHurtInfo(isWin: 0, isDropout: 1);      // the round is written down already
        arena.RoundNext();
        side.SetHurt(1001, 41);
        side.RoundEndSaveHurtInfo(isWin: 0, isDropout: 0);
        Assert.Equal("1_1_0_Lan_520_60_1001&60&0,1002&0&0,;2_0_0_Lan_520_41_1001&41&0,;", side.ToHurtRoundInfoString());
    }

    [Fact]
    public void A_report_is_read_as_it_was_written()
    {
        var record = new AISRecord();
        record.Parse("1_1_0_Lan_520_93_101&60&60,102&33&58,;2_0_1_Lan_520_0_;*");
        Assert.Empty(record.ourhurtRoundInfoList);
        var (first, second) = (record.enemyhurtRoundInfoList[0], record.enemyhurtRoundInfoList[1]);
        Assert.Equal((1, 1, 0, "Lan", 520, 93), (first.round, first.isWin, first.isDropout, first.name, first.power, first.maxHurt));
        Assert.Equal([(101, 60, 60), (102, 33, 58), null],
            first.heroInfos.Select(static hero => hero == null ? ((int, int, int)?)null : (hero.heroId, hero.hurt, hero.lv)));
        Assert.Equal((1, 1), (second.isDropout, second.heroInfos.Length));
        Assert.Null(second.heroInfos[0]);
        record.Parse("rubbish_&,;*x_1");      // others have written it
    }

    [Theory]
    [InlineData(5, 10)]
    [InlineData(6, 20)]
    [InlineData(7, 20)]
    [InlineData(8, 30)]
    [InlineData(80, 30)]
    [InlineData(0, 0)]
    public void Challenges_cost_what_the_last_price_says(uint challenge, uint cost) => Assert.Equal(cost, ChallengePrices.Of("1:10;6:20;8:30", challenge));

    [Fact]
    public void A_hero_who_moves_leaves_his_old_place()
    {
        var side = Side((1001, 1, 1), (1002, 1, 2));
        side.ResetHeroLoaction(2, 3, 1001);
        Assert.Equal([(1002, 1u, 2u), (1001, 2u, 3u)], side.GetAllFightings().Select(static place => (place.heroID, place.team, place.location)));
        Assert.False(side.IsLocationHero);
    }
}

/// <summary>The season on its screens.</summary>
public sealed class CrossArenaTests : FeatureJourney
{
    static ArenaInterServiceData Arena => ZORUR.GameDataMgr.arenaInterServiceData;

    void Enter()
    {
        SignIn(player =>
        {
            World.Clock.Set(new DateTimeOffset(2026, 12, 23, 12, 0, 0, TimeSpan.FromHours(8)));      // a Wednesday
            player.Level = 55;
            foreach (var hero in (uint[])[1001, 1002, 1003, 1004, 2001, 2002]) player.Join(hero, 1, World);
        });
        MsgArenaInterService.Instance.Req15001();
        Until(() => Shows("ArenaInterServiceFace/item1_go/challenge_btn") || Shows("item1_go/challenge_btn"));
        Rest(1.5);
    }

    [Fact]
    public void The_player_arranges_two_teams_and_the_server_keeps_them()
    {
        Enter();
        Assert.Equal(3, Arena.enemyPlayerGroupDatas!.Length);
        Tap("EmbattleBtn_sp");
        Until(() => Shows("ArenaInterServiceEmbattleFace"));
        Rest(0.5);
        var leader = Arena.GetHeroByTeamAndLocation(1, 1)!.id;
        Tap("battle_hero1_go/item/item1");
        Until(() => Arena.GetHeroByTeamAndLocation(1, 1) == null);
        Tap("ArenaInterServiceEmbattleFace/window_sp/Close_sp");      // nobody leads
        Assert.True(Shows("ArenaInterServiceEmbattleFace"));

        var other = Arena.GetHeroByTeamAndLocation(2, 1)!;
        Tap("battle_hero2_go/item/item1");
        Arena.ourPlayerData!.AddHeroToFighting(other, 1, 1);
        ZEventCenter.DispatchEvent(new ZEvent("PVP_ARENAINTERSERVICE_REFRESH_LOCATION"));
        MsgArenaInterService.Instance.Req15001(opens: false);      // as when something begins meanwhile
        AwaitAnswers();
        Tap("ArenaInterServiceEmbattleFace/window_sp/Close_sp");
        Until(() => Player.CrossArena.Lineup.Exists(place => place == new CrossPlace(other.id, 1, 1)));
        Assert.DoesNotContain(Player.CrossArena.Lineup, place => place.Hero == leader);
    }

    /// <summary>The client tells the teams before each fight, and when the player has only looked at an opponent.</summary>
    [Fact]
    public void Who_only_looks_has_arranged_nothing()
    {
        Enter();
        Tap("item1_go/challenge_btn");
        Until(() => Shows("FightingBtn_sp"));
        Rest(0.5);
        ZORUR.FaceCenter.CloseArenaInterServiceFightingFace();
        Rest(0.5);
        lock (World.Gate)
            foreach (var hero in (uint[])[3001, 4001]) Player.Join(hero, 1, World);
        MsgArenaInterService.Instance.Req15001();
        AwaitAnswers();
        Assert.Contains(Player.CrossArena.Lineup, static place => place.Hero == 3001);
    }

    [Fact]
    public void A_fight_that_is_paid_for_begins_though_the_player_wants_to_leave()
    {
        Enter();
        Tap("item1_go/challenge_btn");
        Until(() => Shows("FightingBtn_sp"));
        Rest(0.5);
        World.Agenda.Dispose();      // nothing begins but what the client asks for
        using var isLeaving = new ManualResetEventSlim();
        var requests = 0;
        World.Begun = _ =>
        {
            if (requests++ > 0) isLeaving.Wait();      // the first one saves the line-up
        };
        Tap("FightingBtn_sp");
        Until(static () => MsgArenaInterService.Instance.IsFightAwaited);
        ZORUR.FaceCenter.CloseArenaInterServiceFightingFace();
        game.StepFor(0.6);
        isLeaving.Set();
        Until(static () => Levels.GetCheckPointUnit().bigType == FunctionType.CBT_PVP_InterService);
    }

    [Fact]
    public void Every_tier_has_its_ranking()
    {
        Enter();
        Tap("TopBtn_sp");
        Until(() => Shows("ArenaInterServiceRankInfoFace") && Text("Ranking_txt") == $"{Arena.ourPlayerData!.rank}");
        Rest(0.5);
        var title = Text("TitleName_txt");
        MsgArenaInterService.Instance.Req15015(7);
        Until(() => Text("TitleName_txt") != title);
        Assert.Equal("--", Text("Ranking_txt"));
        lock (World.Gate)
        {
            MsgArenaInterService.Instance.Req15015(6);
            ZORUR.FaceCenter.CloseArenaInterServiceRankInfoFace();
            game.StepFor(0.6);
        }
        Rest(0.5);
        Assert.False(Shows("ArenaInterServiceRankInfoFace"));      // its last answer doesn't bring it back
    }
}

/// <summary>A whole fight of several rounds.</summary>
public sealed class CrossArenaFightTests : JourneyTest
{
    static ArenaInterServiceData Arena => ZORUR.GameDataMgr.arenaInterServiceData;

    [Fact]
    public void A_fight_survives_a_round_lost_by_time_and_a_lost_connection()
    {
        EnterAs("guide 9998", "level 55", "lineup 55 1001 2001 3003 4001", "hero 2002", "weekday 3");
        MsgArenaInterService.Instance.Req15001(opens: false);
        Until(static () => Arena.enemyPlayerGroupDatas is { Length: > 0 });
        ZORUR.FaceCenter.OpenArenaInterServiceFightingFace(Arena.enemyPlayerGroupDatas![^1]);
        MsgArenaInterService.Instance.Req15001(opens: false);      // something begins meanwhile
        Tap("FightingBtn_sp");
        Until(static () => GameMgr.instance is { Enabled: true });
        Assert.True(Shows("CombatUI_AIS_PVPFace"));      // it must not miss how a round ends, which may be soon
        Until(static () => GameMgr.instance is { isStart: true });
        Assert.DoesNotContain(NpcMgr.instance.GetAllMonsters(), static other => other.maxHp == 0);
        lock (World.Gate) World.Clock.Advance(TimeSpan.FromMinutes(1));      // nobody wins in no time
        var defeats = 0;
        ZEventCenter.AddEventListener(GameMgr.COMBAT_LOSE, () => defeats++);
        GameMgr.instance!.maxTime -= GameMgr.instance.time;
        Until(() => Arena.CurrentRound == 2 && Shows("RoundLose_go"));
        game.StepFor(0.5);
        Assert.Equal(1, defeats);      // each begins the sound of the defeat anew
        Client.instance.GiveUp();
        Until(() =>
        {
            if (Shows("MsgDialogFace")) hand.Tap("Sprite_BG_leftTop_sp");      // the next round may have closed it already
            return Shows("ArenaResult_AISFace");
        });
        lock (World.Gate)
        {
            var season = Player.CrossArena;
            var record = new AISRecord();
            record.Parse(Assert.Single(season.Log).Rounds);
            Assert.Equal((1u, 0, 0), (season.Challenges, record.enemyhurtRoundInfoList[0].isWin, record.enemyhurtRoundInfoList[^1].isDropout));
            Assert.True(record.enemyhurtRoundInfoList.Count > 1);
        }
    }
}

/// <summary>What the server believes, and what it pays.</summary>
public sealed class CrossArenaServerTests
{
    static readonly DateTimeOffset wednesday = new(2026, 12, 23, 12, 0, 0, TimeSpan.FromHours(8));

    static SignedIn Enter()
    {
        var game = SignedIn.At(level: 55);
        game.Prepare(player =>
        {
            game.Server.World.Clock.Set(wednesday);
            player.Wealth[ItemData.GOLD] = 1000;
            foreach (var hero in (uint[])[1001, 1002, 1003, 1004, 2001]) player.Join(hero, 1, game.Server.World);
            foreach (var hero in player.Heroes.Values) (hero.Level, hero.Trained) = (55, [30_000, 30_000, 30_000, 30_000]);
            player.UpdateHeroes(game.Server.World);
        });
        return game;
    }

    static CrossEnemyRecord Challenge(SignedIn game)
    {
        var rival = game.Ask(new Request15001()).Body<Response15001>()!.data.enemyList[0];
        Assert.DoesNotContain(game.Server.World.Robots.ByPower, neighbour => neighbour.Id == rival.roleID || neighbour.Name == rival.name);
        Assert.Equal(0u, game.Ask(new Request15007 { enemyRoleID = rival.roleID, enemyServerID = rival.serverID, heroIDs = [1001] }).code);
        return rival;
    }

    [Fact]
    public void A_victory_brings_points_honour_and_one_box()
    {
        using var game = Enter();
        var rival = Challenge(game);
        var report = new Request15005
        {
            isWin = 1, enemyRoleID = rival.roleID, enemyServerID = rival.serverID, battle = "1_1_0_a_1_1_;*1_0_0_b_1_1_;", des = ""
        };
        Assert.NotEqual(0u, game.Ask(report).code);      // over before it began
        game.Server.World.Clock.Advance(TimeSpan.FromSeconds(40));
        var result = game.Ask(report).Body<Response15005>()!;
        Assert.True(result.score > 0);
        Assert.NotEqual(0u, game.Ask(report).code);
        Assert.Equal(3, game.Ask(new Request15011()).Body<Response15011>()!.itemList.Length);
        Assert.NotEqual(0u, game.Ask(new Request15011()).code);
        Assert.Equal(report.battle, game.Ask(new Request15017()).Body<Response15017>()!.records[0].battle);

        var season = game.Ask(new Request15001()).Body<Response15001>()!.data;
        Assert.Equal((1000 + (uint)result.score, result.addArenaHonor, 1u), (season.score, season.honor, season.challengeTimes));
        Assert.NotEmpty(game.Ask(new Request15013()).Body<Response15013>()!.honorList);
        Assert.NotEqual(0u, game.Ask(new Request15013()).code);
    }

    [Fact]
    public void Who_leaves_a_fight_unfinished_has_lost_it()
    {
        using var game = Enter();
        var rival = Challenge(game);
        var after = game.Ask(new Request15001()).Body<Response15001>()!.data;
        var left = Assert.Single(game.Ask(new Request15017()).Body<Response15017>()!.records);
        Assert.Equal((rival.roleID, 0u, (int)after.score - 1000), (left.roleID, left.isWin, left.scoreChange));
        Assert.True(left.scoreChange < 0);
        Assert.Equal(after.score, game.Ask(new Request15001()).Body<Response15001>()!.data.score);      // once
    }

    [Fact]
    public void After_five_challenges_a_day_each_costs_gold()
    {
        using var game = Enter();
        for (var i = 0; i < 5; i++) Challenge(game);
        Assert.Equal(1000u, game.Player.Gold);
        Challenge(game);
        Assert.Equal(1000 - ChallengePrices.Of(game.Server.World.SettingText(Config.cross_arena_cost), 6), game.Player.Gold);
        game.Server.World.Clock.Advance(TimeSpan.FromDays(1));
        Assert.Equal(0u, game.Ask(new Request15001()).Body<Response15001>()!.data.challengeTimes);
    }

    [Fact]
    public void A_fight_begins_with_the_teams_that_the_player_was_shown()
    {
        using var game = Enter();
        game.Prepare(player =>
        {
            foreach (var hero in (uint[])[2003, 2004, 3001]) player.Join(hero, 1, game.Server.World);
        });
        var shown = game.Ask(new Request15001()).Body<Response15001>()!.data;
        Assert.Equal(2u, shown.fightingList[^1].team);
        game.Prepare(player => player.Lineup = [shown.fightingList[^1].heroID]);
        var rival = shown.enemyList[0];
        var ask = new Request15007
        {
            enemyRoleID = rival.roleID, enemyServerID = rival.serverID, heroIDs = [.. shown.fightingList.Select(static place => (uint)place.heroID)],
        };
        Assert.Equal(shown.fightingList.Select(static place => ((uint)place.heroID, place.team)),
            game.Ask(ask).Body<Response15007>()!.heroList.Select(static hero => (hero.heroID, hero.team)));
    }

    /// <summary>A server that was restored doesn't remember what it has shown.</summary>
    [Fact]
    public void Who_was_never_shown_his_teams_fights_with_some()
    {
        using var game = Enter();
        var rival = game.Ask(new Request15003()).Body<Response15003>()!.enemyList[0];
        var fight = game.Ask(new Request15007 { enemyRoleID = rival.roleID, enemyServerID = rival.serverID, heroIDs = [1001] }).Body<Response15007>()!;
        Assert.Equal(1001u, Assert.Single(fight.heroList).heroID);
    }

    [Fact]
    public void Others_come_for_the_player_while_he_is_away()
    {
        using var game = Enter();
        game.Ask(new Request15001());
        game.Server.World.Clock.Advance(TimeSpan.FromDays(2));
        var score = game.Ask(new Request15001()).Body<Response15001>()!.data.score;
        var raids = game.Ask(new Request15017()).Body<Response15017>()!.records;
        Assert.InRange(raids.Length, 3, 9);
        Assert.Equal((int)score, 1000 + raids.Sum(static raid => raid.scoreChange));
        Assert.All(raids, static raid =>
        {
            var record = new AISRecord { isActive = raid.isActive };
            record.Parse(raid.battle);
            Assert.Equal((0u, record.enemyhurtRoundInfoList.Count), (record.isActive, record.ourhurtRoundInfoList.Count));
            Assert.Equal(((int)raid.isWin, raid.name), (record.ourhurtRoundInfoList[^1].isWin, record.enemyhurtRoundInfoList[^1].name));
            Assert.True(record.ourhurtRoundInfoList[0].maxHurt > 0);
        });
    }

    public static TheoryData<Request15009.Fighting[]> Impossible => new()
    {
        new Request15009.Fighting[] { new() { heroID = 4001, team = 1, location = 1 } },      // not his
        new Request15009.Fighting[] { new() { heroID = 1001, team = 1, location = 1 }, new() { heroID = 1001, team = 2, location = 1 } },
        new Request15009.Fighting[] { new() { heroID = 1001, team = 1, location = 1 }, new() { heroID = 1002, team = 1, location = 1 } },
        new Request15009.Fighting[] { new() { heroID = 1001, team = 1, location = 1 }, new() { heroID = 1002, team = 1, location = 7 } },      // still locked
        new Request15009.Fighting[] { new() { heroID = 1001, team = 3, location = 1 } },
        new Request15009.Fighting[] { new() { heroID = 1001, team = 2, location = 1 } },      // nobody leads
    };

    [Theory]
    [MemberData(nameof(Impossible))]
    public void Impossible_teams_are_refused(Request15009.Fighting[] teams)
    {
        using var game = Enter();
        game.Ask(new Request15001());
        Assert.NotEqual(0u, game.Ask(new Request15009 { fightingList = teams }).code);
    }

    [Fact]
    public void Who_comes_later_finds_his_place_behind_the_winner_who_has_begun_anew()
    {
        const uint later = 2000000007;
        using var game = Enter();
        game.Ask(new Request15001());
        game.Prepare(player =>
        {
            var (world, entrants) = (game.Server.World, game.Server.World.Shared<CrossEntrants>().Players);
            var other = world.Players.Get(later);
            world.Players.Rename(other, "迟客");
            (entrants[player.Id].Score, other.CrossArena.Season) = (5000, player.CrossArena.Season);
            entrants[later] = new() { Season = player.CrossArena.Season, Tier = entrants[player.Id].Tier, Score = 4000 };
            world.Clock.Set(wednesday.AddDays(6));
        });
        game.Ask(new Request15001());
        game.Prepare(_ =>
        {
            var other = game.Server.World.Players.Get(later);
            other.BeginDay(game.Server.World);
            Assert.EndsWith("段位排在第2名，共4000分。", Assert.Single(other.Mail.Letters, static letter => letter.Title.Contains("赛季")).Text);
        });
    }

    [Theory]
    [InlineData(5)]
    [InlineData(120)]
    public void The_place_that_is_paid_is_that_of_the_seasons_end_however_late_he_comes(int days)
    {
        using var game = Enter();
        game.Ask(new Request15001());
        var place = 0u;
        game.Prepare(player =>
        {
            var world = game.Server.World;
            var entrant = world.Shared<CrossEntrants>().Players[player.Id];
            entrant.Score = 1200;
            world.Clock.Set(wednesday.AddDays(5));
            var season = CrossSeason.At(wednesday.ToUnixTimeSeconds());
            var others = new CrossField(world, world.RobotsAt(season.Ends - 1)).Of(entrant.Tier);
            place = 1 + (uint)others.Count(robot => season.ScoreOf(robot, season.Ends) >= 1200);
            world.Clock.Set(wednesday.AddDays(days));
        });
        game.Ask(new Request15001());
        Assert.EndsWith($"段位排在第{place}名，共1200分。",
            Assert.Single(game.Player.Mail.Letters, static letter => letter.Title.Contains("赛季")).Text);
    }

    [Fact]
    public void On_Monday_the_season_is_paid_and_on_Tuesday_all_begin_anew()
    {
        using var game = Enter();
        game.Ask(new Request15001());
        game.Prepare(player => game.Server.World.Shared<CrossEntrants>().Players[player.Id].Score = 5000);
        var tier = game.Ask(new Request15001()).Body<Response15001>()!.data.arenaLv;
        game.Server.World.Clock.Set(wednesday.AddDays(5));
        Assert.Equal(2u, game.Ask(new Request15001()).Body<Response15001>()!.season.status);
        var reward = game.Server.World.Tables.All<JSCCrosspvpBonusCfg>().Values.First(row => row.teamid == tier && row.rank_start == 1);
        var letter = Assert.Single(game.Player.Mail.Letters,
            letter => letter.Items.Exists(item => item.itemID == reward.reward1_id && item.itemNum == reward.reward1_nb));
        Assert.Matches("你在「..」段位排在第1名，共5000分。$", letter.Text);

        game.Server.World.Clock.Set(wednesday.AddDays(6));
        var next = game.Ask(new Request15001()).Body<Response15001>()!.data;
        Assert.Equal((tier + 1, 1000u, 0u), (next.arenaLv, next.score, next.honor));
    }
}
