using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>The whole client against somebody whom another client plays.</summary>
public sealed class RealRivalTests : JourneyTest
{
    Player rival = null!;

    void Enter()
    {
        foreach (var line in new[] { "name 石不语", "level 40", "lineup 20 1001 2001" }) Assert.True(DeveloperCommands.Run(server, "rival", "secret", line));
        EnterAs("guide 9998", "level 60", "lineup 60 1001 2001 3001 4001 1003 2002", "stage 1040");
        rival = World.Players.Get(server.Accounts.Find("rival")!.Id);
    }

    /// <param name="meanwhile">What others do while the battle goes on.</param>
    void Win(FunctionType kind, Action? meanwhile = null)
    {
        MsgHero.Instance.ReqCheckPlayerInfo(rival.Id);
        Until(() => Mirror.currentOtherPlayer?.roleId == rival.Id);
        ZORUR.LevelMgr.EnterCheckPoint((uint)Levels.GetCheckpointCfgListByBigType((int)kind)[0].id);
        Until(() => GameMgr.instance is { isStart: true } && !ZAD.SceneMgr.isloading);
        lock (World.Gate) meanwhile?.Invoke();
        GameMgr.COMBAT_WIN.Raise();
    }

    [Theory]
    [InlineData(false, "夺得"), InlineData(true, "未能夺得")]
    public void Who_comes_second_for_a_chip_reads_that_he_has_none(bool isTakenMeanwhile, string reads)
    {
        Enter();
        var chip = World.Tables.All<JSCItemCfg>().Values.First(static row => row.type == (int)PROP_TYPE.PT_BAOWU_CHIP);
        var id = (uint)chip.id;
        lock (World.Gate)
        {
            World.Tables.All<JSCSnatchDropCfg>().Values.First(row => row.quality == chip.level).weight_real = 10000;
            rival.Bag[id] = 1;
            var own = Player.Snatching;
            (own.Wanted, own.Holders) = (id, [rival.Id]);
        }
        ZORUR.GameDataMgr.robData.CurdebrisId = id;
        MsgRob.Instance.SetReqRobFubenEnterData(id, rival.Id);
        Win(FunctionType.CBT_rob, () =>
        {
            if (isTakenMeanwhile) rival.Bag.Remove(id);
        });
        Until(() => Shows("RobResultFace/win_go"));
        Assert.StartsWith(reads, Text("RobResultFace/result_txt"), StringComparison.Ordinal);
        Assert.Equal((0u, isTakenMeanwhile ? 0 : 1), (rival.Holds(id), rival.Snatching.Log.Count));
    }

    [Fact]
    public void A_duel_shows_both_and_is_left()
    {
        Enter();
        Win(FunctionType.CBT_friend_Fight);
        Until(() => Shows("HurtInfoPnl"));
        Assert.Equal((Mirror.Name, rival.Name), (Text("player01_win_txt"), Text("player02_lose_txt")));
        Tap("HurtInfoPnl/BackBtn_sp");
        Until(static () => ZAD.SceneMgr.curSceneName == "MainUI" && !ZAD.SceneMgr.isloading);
    }

    /// <summary>The second row is tapped so many seconds after the first, and before the server answers.</summary>
    void TapBoth(string button, double after)
    {
        Until(() => PutGreetingsAway() && !ZORUR.UIMgr.IsExpected(PanelID.AdvertisementFace));
        Until(static () => ZAD.GlobalGOMgr.IsClick2D && JsClient.instance.eventMgr.Unanswered == 0);
        lock (World.Gate)
            foreach (var row in new[] { 0, 1 })
            {
                Assert.Null(hand.Tap(string.Format(System.Globalization.CultureInfo.InvariantCulture, button, row)));
                game.StepFor(after);
            }
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void Of_two_who_are_challenged_before_the_first_is_known_one_is_fought_and_named(bool arePeople)
    {
        const int rows = 9;      // of those who keep seats warm
        Enter();
        lock (World.Gate)
        {
            var (seats, people) = (OfficeSeats.Of(World).Holders, World.Robots.ByPower);
            foreach (var (i, seat) in seats.Keys.Where(static seat => seat.StartsWith("1-7-", StringComparison.Ordinal)).ToArray().Index())
                seats[seat] = arePeople ? people[^(i + 1)].Id : (uint)(i % rows + 1);
        }
        ZORUR.FaceCenter.OpenFightForFace();
        Until(() => Shows("challengeList_grid/1/go_btn"));
        TapBoth("challengeList_grid/{0}/go_btn", after: 0.6);      // longer than a double click
        Until(() => GameMgr.instance is { isStart: true });
        Assert.Equal(Player.Office.Wanted, ZORUR.GameDataMgr.fightforData.seletePlayer!.officeId);
        if (!arePeople) return;
        var fought = ZAD.CSGameDataMgr.playerData.currentOtherPlayer!.roleId;
        Assert.Equal((fought, fought), (Mirror.currentOtherPlayer!.roleId, ZORUR.GameDataMgr.fightforData.seletePlayer!.id));
    }

    [Fact]
    public void Who_is_tapped_in_the_arena_when_a_fight_is_on_its_way_does_not_take_the_rivals_place()
    {
        Enter();
        var own = Player;
        lock (World.Gate) World.Shared<ArenaRanks>().Places = [30, 31, own.Id];
        ZORUR.FaceCenter.OpenArenaFace();
        Until(() => Shows("OpponentGrid_go/1/Challengebtn"));
        TapBoth("OpponentGrid_go/{0}/Challengebtn", after: 2);      // when the screen is uncovered
        Until(() => GameMgr.instance is { isStart: true });
        Assert.Equal(own.Arena.Rival, Mirror.currentOtherPlayer!.roleId);
    }

    [Fact]
    public void A_recording_that_comes_when_a_battle_has_been_begun_isnt_shown_in_its_place()
    {
        const uint stage = 1002;
        Enter();
        var recording = new ReplayData(new() { roleId = 1 }, new() { roleId = 2 })
        {
            checkPointId = Levels.GetCheckpointCfgListByBigType((int)FunctionType.CBT_arena)[0].id,
        };
        recording.SetJson();
        lock (World.Gate)
        {
            MsgArena.Instance.ReqGetReplayData(World.Shared<RecordedBattles>().Add(
                ReplayTransfer.Pack(Util.ToBase64String(Util.ZipCompress(recording.ToJson())))));
            ZORUR.LevelMgr.EnterCheckPoint(stage);
        }
        Until(() => GameMgr.instance is { isStart: true });
        Assert.Equal((int)stage, ZAD.SceneMgr.checkPoint!.id);
    }

    [Fact]
    public void Who_has_watched_a_recording_still_finds_his_rivals()
    {
        Enter();
        ZORUR.FaceCenter.OpenArenaFace();
        Until(() => Shows("OpponentGrid_go/0"));
        var seen = ZORUR.GameDataMgr.arenaData.otherPlayerDic.Keys.ToArray();
        ZORUR.LevelMgr.EnterCheckPoint(1002);
        Until(() => GameMgr.instance is { isStart: true });
        Levels.ExitToPanelID = PanelID.ArenaFace;      // as the log of fights does
        Levels.ExitCheckPoint();
        Until(() => Shows("OpponentGrid_go/0"));
        Assert.Equal(seen, ZORUR.GameDataMgr.arenaData.otherPlayerDic.Keys);
    }

    void AssertArenaLeadsBackToCity()
    {
        ZORUR.FaceCenter.OpenArenaFace();
        Until(() => Shows("OpponentGrid_go/0"));
        Tap("Obj_left_top_go/Button_back_go");
        Until(() => !Shows("ArenaFace"));
        game.StepFor(0.5);
        Assert.True(Shows("MainUI") && !Shows("PvpFace"));
    }

    [Fact]
    public void Whose_contest_ended_during_his_battle_comes_back_to_the_city_from_wherever_he_goes_next()
    {
        Enter();
        ZORUR.FaceCenter.OpenPvpFace();
        Until(() => Shows("PvpFace"));
        ZORUR.FaceCenter.OpenFightForFace();
        Until(() => Shows("PvpFightForFace"));
        ZORUR.LevelMgr.EnterCheckPoint(1002);
        Until(() => GameMgr.instance is { isStart: true });
        ZORUR.GameDataMgr.toptenManager.t_openType = TopTenManager.TopTenOpenType.StateRealEnd;
        Levels.ExitToPanelID = PanelID.Topten_jifen_face;
        Levels.ExitCheckPoint();
        Until(() => Shows("MainUI") && !Shows("LoadingFace") && !Levels.IsComingBack);
        AssertArenaLeadsBackToCity();
    }

    [Fact]
    public void Who_stays_in_the_city_after_a_battle_comes_back_to_it_from_wherever_he_goes_next()
    {
        Enter();
        ZORUR.FaceCenter.OpenPvpFace();
        Until(() => Shows("PvpFace"));
        ZORUR.FaceCenter.OpenArenaFace();
        Until(() => Shows("OpponentGrid_go/0"));
        ZORUR.LevelMgr.EnterCheckPoint(1002);
        Until(() => GameMgr.instance is { isStart: true });
        Levels.ExitToPanelID = PanelID.MainFace;
        Levels.ExitCheckPoint();
        Until(() => Shows("MainUI") && !Shows("LoadingFace"));
        AssertArenaLeadsBackToCity();
    }
}
