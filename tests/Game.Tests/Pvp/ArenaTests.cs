using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>The arena on its screens: who may be challenged, what a quick fight brings, what points are good for.</summary>
public sealed class ArenaTests : FeatureJourney
{
    static ArenaData Arena => ZORUR.GameDataMgr.arenaData;

    void Open(Action<Player>? prepare = null)
    {
        SignIn(player =>
        {
            player.Level = 40;
            player.Wealth[ItemData.ENERGY] = 30;
            prepare?.Invoke(player);
        });
        ZORUR.FaceCenter.OpenArenaFace();
        Until(() => Shows("ArenaFace") && Text("Ranking_txt") == $"{Arena.rank}" && Arena.rank > 0);
        Rest(0.5);
    }

    [Fact]
    public void A_newcomer_begins_at_the_end_and_sees_who_stands_above_him()
    {
        Open();
        var places = World.Shared<ArenaRanks>().Places;
        Assert.Equal((uint)places.Count, Arena.rank);
        Assert.All(places.Take(10), id => Assert.NotNull(World.Robots.Find(id)));      // heroes at the top, no beasts
        Assert.Equal(17, Arena.otherPlayerDic.Count);      // the best ten, six above him, and himself
        Assert.All(Arena.otherPlayerDic.Values.Where(other => other.rank > 10),
            other => Assert.InRange(other.rank, (uint)ArenaFaceMdt.Reach((int)Arena.rank).Best, Arena.rank));
        Assert.Contains(Arena.otherPlayerDic.Values, static other => other.rank == 1);
    }

    [Fact]
    public void Who_has_changed_his_line_up_for_a_rival_still_finds_him()
    {
        Open();
        var seen = Arena.otherPlayerDic.Keys.Order().ToArray();
        VisitLineup(from: "ArenaFace");
        Assert.Equal(seen, Arena.otherPlayerDic.Keys.Order());
    }

    [Theory]
    [InlineData("OpponentGrid_go", -140)]      // the best stand far above him
    [InlineData("BattleGrid_wrap", 140)]
    public void Who_has_looked_at_a_line_up_finds_its_owner_again(string list, int way)
    {
        Open(static player =>
        {
            for (var i = 0u; i < 30; i++) player.Remember(new() { Rival = 20001 + i });
        });
        if (list == "BattleGrid_wrap") Tap("BattleInfo_sp");
        Until(() => Shows($"{list}/0/Name"));
        Rest(0.5);
        var scroll = hand.Find(list)!.GetAbove<ScrollView>()!;
        for (var i = 0; i < 10; i++)
        {
            scroll.MoveBy(new(0, way));
            game.Step(Frame);
        }
        game.StepFor(0.5);
        var looked = Text($"{list}/{Rows().First(LookAt)}/Name");
        Until(() => Shows("TeamFace"));
        Rest(0.6);
        ZORUR.FaceCenter.CloseTeamFace();
        Until(() => Shows($"{list}/0/Name") && !Shows("TeamFace"));
        Rest(0.6);
        Assert.Contains(Rows(), row => Text($"{list}/{row}/Name") == looked && LookAt(row));

        IEnumerable<int> Rows() => Enumerable.Range(0, 9);
        bool LookAt(int row) => hand.Tap($"{list}/{row}/CheckInfobtn") == null;
    }

    [Fact]
    public void A_weaker_rival_falls_at_once_for_energy_points_and_gains()
    {
        Open(player => World.Shared<ArenaRanks>().Places = [20001, player.Id, 20002, 20003]);
        var before = (Player.Energy, Player.Copper);
        var weaker = Arena.otherPlayerDic.Values.First(static other => other.rank > Arena.rank);
        ZORUR.FaceCenter.OpenArenaFinishFace(weaker, Arena.energy);
        Until(() => Player.Arena.Fights == 1 && Shows("Btn_back_go"));
        Assert.Equal((before.Energy - 2, 2u), (Player.Energy, Player.Arena.Points));
        Assert.True(Player.Copper > before.Copper);
        Tap("Btn_back_go");
        Until(() => Player.Arena.Points == 4 && Shows("Btn_finish_go"));
        Tap("Btn_finish_go");
        Until(() => !Shows("ArenaFinishFace"));

        Until(() => Arena.jifen == 4);
        Tap("JiFenReward_sp");
        Until(() => Shows("JiFenReward") && Text("ItemScrollView_pn/Grid_go/0/Index/lable_txt") == "4");
        Tap("ItemScrollView_pn/Grid_go/0/GetBtn");
        Until(() => Player.Arena.Claimed.Count == 1);
    }

    [Fact]
    public void A_rival_who_has_risen_meanwhile_is_shown_at_his_new_place()
    {
        const uint rival = 20002;
        Open(player => World.Shared<ArenaRanks>().Places = [20001, 20003, rival, player.Id]);
        lock (World.Gate) World.Shared<ArenaRanks>().Won(rival, 20001);
        MsgArena.Instance.SetReqArenaFightData(rival, Arena.otherPlayerDic[rival].rank, Arena.rank);
        MsgArena.Instance.ReqArenaFight();
        AwaitAnswers();
        Assert.Equal((1u, 0u), (Arena.otherPlayerDic[rival].rank, Player.Arena.Fights));
    }

    [Fact]
    public void Quick_fights_name_whom_they_were_against()
    {
        Open(player => World.Shared<ArenaRanks>().Places = [20001, player.Id, 20002, 20003]);
        var weaker = Arena.otherPlayerDic.Values.Where(static other => other.rank > Arena.rank).ToArray();
        lock (World.Gate)
            foreach (var rival in weaker)
            {
                ZORUR.FaceCenter.OpenArenaFinishFace(rival, Arena.energy);
                Until(() => Shows("ArenaFinishFace"));
                game.StepFor(0.5);
                if (rival == weaker[0]) ZORUR.FaceCenter.CloseArenaFinishFace();
                game.StepFor(0.5);
            }
        AwaitAnswers();
        Assert.Equal(weaker.Select(static rival => rival.name), Enumerable.Range(0, 2).Select(row => Text($"Grid_grd/{row}/NameLabel/name_txt")));
    }

    [Fact]
    public void Every_attack_is_news_also_when_the_log_is_full()
    {
        Open();
        for (var i = 0; i < 45; i++)
        {
            lock (World.Gate)
                (World.Shared<ArenaRanks>().Places, Player.Arena.AttackedAt) = ([20001, Player.Id, 20002, 20003], World.Clock.Now);
            MsgArena.Instance.ReqArenaInfo(0);
            AwaitAnswers();
            Assert.True(ZORUR.GameDataMgr.arenaData.isNewBattleLog, $"attack {i}");
            ZORUR.GameDataMgr.arenaData.isNewBattleLog = false;      // he has looked
        }
    }

    [Fact]
    public void Who_was_attacked_while_he_was_away_hears_of_it_when_he_comes()
    {
        SignIn(static player =>
        {
            player.Level = 40;
            player.Remember(new() { Rival = 20001 });
            player.Arena.HasNews = true;
        });
        Until(static () => ZORUR.GameDataMgr.arenaData.isNewBattleLog);
        Assert.False(Player.Arena.HasNews);
        Assert.True(new ArenaData().isNewBattleLog);      // and at the next start, if he leaves without looking
    }

    [Fact]
    public void A_damaged_recording_keeps_nobody_from_watching_another()
    {
        Open();
        string? recording = null;
        ZEventCenter.AddEventListener(GameMgr.GET_REPLAYDATA, packed => recording = packed);
        lock (World.Gate) MsgArena.Instance.ReqGetReplayData(World.Shared<RecordedBattles>().Add("damaged"));
        Until(() => recording == "damaged");
    }

    [Fact]
    public void Who_beats_a_rival_whom_another_has_just_beaten_reads_where_he_stands()
    {
        const uint rival = 20002, faster = 20003;
        Open(player =>
        {
            World.Shared<ArenaRanks>().Places = [20001, rival, player.Id, faster];
            player.Power = 1_000_000;
        });
        Arena.challengerRank = Arena.otherPlayerDic[rival].rank;
        Assert.Equal(0u, Ask(new Request10803 { rivalID = rival, rivalRank = 2, myRank = 3 }).code);
        lock (World.Gate)
        {
            World.Shared<ArenaRanks>().Won(faster, rival);
            World.Clock.Advance(TimeSpan.FromSeconds(30));
            Player.Power = 1_000_000;
        }
        ZORUR.FaceCenter.OpenArenaResultFace(true);
        MsgLevel.Instance.ReqArenaFightResult(isWin: true);
        Until(() => Shows("win_go/curWinRanking"));
        Assert.Equal(("当前排名", "3", false), (Text("win_go/curWinRanking"), Text("curWinRanking/rank"), Shows("curWinRanking/arrow")));
    }

    [Fact]
    public void A_result_tells_nothing_before_the_server_does()
    {
        Open();
        lock (World.Gate)
        {
            ZORUR.FaceCenter.OpenArenaResultFace(true);
            Until(() => Shows("ArenaResultFace"));
            Assert.DoesNotContain(true, new[] { "highestRanking", "winOrLose_tip", "TeamAddEXP_go", "win_go" }.Select(part => Shows($"ArenaResultFace/{part}")));
            ZORUR.FaceCenter.CloseArenaResultFace();

            ZORUR.FaceCenter.OpenRobResultFace(true, isAsking: true);
            Until(() => Shows("RobResultFace"));
            Assert.DoesNotContain(true, new[] { "result_txt", "player01_lb", "TeamAddEXP_go", "win_go" }.Select(part => Shows($"RobResultFace/{part}")));
        }
    }

    [Fact]
    public void A_victory_that_the_server_refuses_does_not_look_like_one()
    {
        Open();
        ZORUR.FaceCenter.OpenArenaResultFace(true);
        Until(() => Shows("ArenaResultFace"));
        MsgLevel.Instance.ReqArenaFightResult(isWin: true);      // there was no fight
        Until(() => Shows("lose_go/curLoseRanking"));
        Assert.Equal(("本场不计，当前排名", $"{Arena.rank}", false), (Text("lose_go/curLoseRanking"), Text("curLoseRanking/rank"), Shows("win_go")));
    }
}

/// <summary>What the server believes, and what it keeps.</summary>
public sealed class ArenaServerTests
{
    static SignedIn Enter(uint power = 5000) => SignedIn.At(level: 40, player =>
    {
        player.Wealth[ItemData.ENERGY] = 30;
        player.Power = power;
    });

    static uint NextAbove(Response10801 arena) => arena.rankList.Where(other => other.rank < arena.rank).MaxBy(static other => other.rank)!.roleID;

    [Fact]
    public void Who_wins_takes_the_better_place_and_opens_one_box()
    {
        using var game = Enter();
        var arena = game.Ask(new Request10801 { type = 1 }).Body<Response10801>()!;
        var rival = NextAbove(arena);
        Assert.Equal(0u, game.Ask(new Request10803 { rivalID = rival }).code);
        game.Server.World.Clock.Advance(TimeSpan.FromSeconds(30));
        game.Prepare(static player => player.Power = 1_000_000);
        Assert.Equal(0u, game.Ask(new Request10805 { winID = game.Player.Id }).code);
        Assert.Equal(3, game.Ask(new Request10807()).Body<Response10807>()!.itemList.Length);
        Assert.NotEqual(0u, game.Ask(new Request10807()).code);

        var after = game.Ask(new Request10801 { type = 0 }).Body<Response10801>()!;
        Assert.True(after.rank < arena.rank && after.maxRank == after.rank);
        Assert.Equal(arena.rank, after.rankList.First(other => other.roleID == rival).rank);
        Assert.Equal(arena.rank - after.rank, game.Ask(new Request10813()).Body<Response10813>()!.logList[0].changeRank);
    }

    [Fact]
    public void A_rival_who_stands_elsewhere_by_now_is_not_fought_for_his_old_place()
    {
        using var game = Enter();
        var arena = game.Ask(new Request10801 { type = 1 }).Body<Response10801>()!;
        var rival = arena.rankList.First(other => other.roleID == NextAbove(arena));
        var energy = game.Player.Energy;
        game.Prepare(_ =>
        {
            var places = game.Server.World.Shared<ArenaRanks>().Places;
            var at = places.IndexOf(rival.roleID);
            (places[at], places[at - 1]) = (places[at - 1], places[at]);
        });
        var fight = new Request10803 { rivalID = rival.roleID, rivalRank = rival.rank, myRank = arena.rank };
        Assert.Equal((Code.RivalOutOfReach, energy), (game.Ask(fight).code, game.Player.Energy));
    }

    [Fact]
    public void A_player_who_is_away_is_to_hear_of_his_defeat()
    {
        const uint away = 2000000007;
        using var game = Enter(power: 1_000_000);
        game.Prepare(player =>
        {
            game.Server.World.Players.Get(away).Arena.BestRank = 1;
            game.Server.World.Shared<ArenaRanks>().Places = [away, player.Id];
        });
        game.Ask(new Request10801 { type = 1 });
        Assert.Equal(0u, game.Ask(new Request10803 { rivalID = away }).code);
        game.Server.World.Clock.Advance(TimeSpan.FromSeconds(30));
        Assert.Equal(0u, game.Ask(new Request10805 { winID = game.Player.Id }).code);
        game.Prepare(_ => Assert.True(game.Server.World.Players.Get(away).Arena is { HasNews: true, Log: [{ IsWon: false, Places: 1 }] }));
    }

    [Fact]
    public void Who_is_beaten_before_he_comes_is_paid_for_the_place_of_the_evening()
    {
        const uint away = 2000000007;
        using var game = Enter();
        var world = game.Server.World;
        game.Prepare(player =>
        {
            world.Players.Get(away).Arena.BestRank = 1;
            world.Shared<ArenaRanks>().Places = [20001, away, player.Id, 20002];
            world.Clock.Advance(TimeSpan.FromDays(1));
            Assert.Equal(1u, ArenaRanks.Of(world).Won(player.Id, away));
            world.Players.Get(away).BeginDay(world);
        });
        Assert.Single(world.Players.Get(away).Mail.Letters, static letter => letter.Text.EndsWith("你排在第2名。", StringComparison.Ordinal));
    }

    [Fact]
    public void Who_is_new_can_begin_with_the_weakest()
    {
        using var game = Enter();
        var arena = game.Ask(new Request10801 { type = 1 }).Body<Response10801>()!;
        Assert.Equal(NextAbove(arena), game.Server.World.Shared<ArenaRanks>().Places[^2]);
        const uint threeHeroes = 2_300;      // at the level that opens the arena
        Assert.True(arena.rankList.First(other => other.roleID == NextAbove(arena)).power < threeHeroes);
    }

    [Theory]
    [InlineData(0, 1_000_000, true)]       // over before it began
    [InlineData(30, 1, true)]              // a miracle
    [InlineData(30, 1, false)]             // everybody can lose
    public void A_report_must_be_plausible(int seconds, uint power, bool isWon)
    {
        using var game = Enter();
        var rival = NextAbove(game.Ask(new Request10801 { type = 1 }).Body<Response10801>()!);
        game.Ask(new Request10803 { rivalID = rival });
        game.Server.World.Clock.Advance(TimeSpan.FromSeconds(seconds));
        var rank = game.Ask(new Request10801 { type = 0 }).Body<Response10801>()!.rank;
        game.Prepare(player => player.Power = power);
        Assert.Equal(isWon, game.Ask(new Request10805 { winID = isWon ? game.Player.Id : rival }).code != 0);
        Assert.Equal(rank, game.Ask(new Request10801 { type = 0 }).Body<Response10801>()!.rank);
    }

    [Fact]
    public void The_best_are_out_of_reach_and_strangers_unknown()
    {
        using var game = Enter();
        var arena = game.Ask(new Request10801 { type = 1 }).Body<Response10801>()!;
        var energy = game.Player.Energy;
        Assert.NotEqual(0u, game.Ask(new Request10803 { rivalID = arena.rankList.First(static other => other.rank == 1).roleID }).code);
        Assert.NotEqual(0u, game.Ask(new Request10803 { rivalID = 424242 }).code);
        Assert.Equal(energy, game.Player.Energy);
    }

    [Theory]
    [InlineData(1, 100), InlineData(7, 200)]      // Sundays pay twice the honour
    [InlineData(7, 200, true)]
    [InlineData(1, 200, false, true)]
    public void Each_morning_the_place_is_paid_and_points_begin_anew(int weekday, int share, bool isClosed = false, bool isShortened = false)
    {
        using var game = Enter();
        var raised = game.Server.World.Tables.All<JSCActivityCfg>().Values.Single(static row => row.type == (int)ActitityType.GrabInServerArea);
        if (isShortened) raised.lastingDays++;
        game.Prepare(player => DeveloperCommands.Run(game.Server.World, player, $"weekday {weekday}"));
        game.Ask(new Request10801 { type = 1 });
        game.Prepare(player => game.Server.World.Shared<ArenaRanks>().Places = [20001, player.Id, 20002, 20003]);
        game.Ask(new Request10801 { type = 1 });
        game.Prepare(static player => player.Arena.Points = 8);
        if (isClosed) raised.closeOrNot = 1;
        if (isShortened) raised.lastingDays--;
        game.Server.World.Clock.Advance(TimeSpan.FromDays(1));
        var arena = game.Ask(new Request10801 { type = 1 }).Body<Response10801>()!;
        var band = game.Server.World.Tables.All<JSCJJCRewardCfg>().Values.First(row => row.ranking_star <= arena.dayRankRes.dayRank
            && arena.dayRankRes.dayRank <= row.ranking_end);
        var honor = (uint)(band.reward2 * share / 100);
        Assert.Equal(((uint)band.reward1, honor, 0u), (arena.dayRankRes.addGold, arena.dayRankRes.addHonor, arena.scores));
        var paid = game.Player.Mail.Letters.First(letter => letter.Items.Exists(item => item.itemID == ItemData.HONOR && item.itemNum == honor));
        Assert.EndsWith($"你排在第{arena.dayRankRes.dayRank}名。", paid.Text);
        Assert.Null(game.Ask(new Request10801 { type = 1 }).Body<Response10801>()!.dayRankRes);
        var letters = Letters();
        game.Server.World.Clock.Advance(TimeSpan.FromDays(3));
        game.Ask(new Request10801 { type = 1 });
        Assert.Equal(letters + 3, Letters());      // a letter for each
        Assert.NotEmpty(game.Ask(new Request10813()).Body<Response10813>()!.logList);      // somebody has tried his luck meanwhile

        int Letters() => game.Player.Mail.Letters.Count(static letter => letter.Items.Exists(static item => item.itemID == ItemData.HONOR));
    }

    [Fact]
    public void Each_day_away_is_paid_as_it_was()
    {
        using var game = Enter();
        game.Prepare(player => DeveloperCommands.Run(game.Server.World, player, "weekday 7"));
        game.Ask(new Request10801 { type = 1 });
        game.Server.World.Clock.Advance(TimeSpan.FromDays(2));
        game.Ask(new Request10801 { type = 1 });
        uint[] honors = [.. game.Player.Mail.Letters.SelectMany(static letter => letter.Items).Where(static item => item.itemID == ItemData.HONOR)
            .Select(static item => item.itemNum).TakeLast(2)];
        Assert.Equal(2 * honors[1], honors[0]);
    }

    /// <summary>Later on heroes have read enough, and the books would only pile up.</summary>
    [Theory]
    [InlineData(401, 44, true), InlineData(401, 45, false), InlineData(402, 44, true), InlineData(402, 45, false), InlineData(403, 60, false)]
    public void Chests_hold_books_for_whom_they_help(int chest, uint level, bool hasBooks)
    {
        using var game = SignedIn.At(level);
        var found = Enumerable.Range(0, 50).SelectMany(_ => Loot.Draw(chest, 3, game.Player, game.Server.World)).Select(static item => item.itemID).ToHashSet();
        Assert.True(found.Count >= 4);
        Assert.Equal(hasBooks, found.Overlaps(Growth.Books));
    }

    [Fact]
    public void A_recording_belongs_to_its_fight_and_comes_back_as_it_went()
    {
        using var game = Enter();
        var rival = NextAbove(game.Ask(new Request10801 { type = 1 }).Body<Response10801>()!);
        game.Ask(new Request10803 { rivalID = rival });
        game.Ask(new Request10805 { winID = rival });
        var id = game.Ask(new Request10815 { videoText = ReplayTransfer.Pack("a+b/c= d%"), videoType = 1 }).Body<Response10815>()!.videoID;
        Assert.Equal(id, game.Ask(new Request10813()).Body<Response10813>()!.logList[0].videoID);
        var sent = game.Ask(new Request10817 { videoID = id }).Body<Response10817>()!.videoText;
        Assert.Equal(("a*_2_*b*_5_*c*_8_**_3_*d*_1_*", "a+b/c= d%"), (sent, ReplayTransfer.Unpack(sent)));
        Assert.NotEqual(0u, game.Ask(new Request10817 { videoID = "99" }).code);
    }
}
