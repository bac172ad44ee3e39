using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>The top-ten contest on its screens: points, the bracket, bets.</summary>
public sealed class TopTenTests : FeatureJourney
{
    static TopTenManager Contest => ZORUR.GameDataMgr.toptenManager;

    void Enter(uint phase, bool isOpening = true)
    {
        SignIn(player =>
        {
            player.Level = 75;
            player.Power = 60000;
            player.Wealth[ItemData.COPPERID] = 100_000;
            World.Features.Single(static feature => feature.GetType().Name == "TopTen").Command(player, "topten", [phase]);
        });
        MsgTopTen.Instance.Req_StateTime();
        Until(() => (uint)Contest.t_openType == phase);
        if (isOpening) Contest.OpenTopTen();
    }

    [Fact]
    public void A_fight_for_points_is_found_reported_and_logged()
    {
        Enter(1);
        Until(() => Shows("right_go/tiaozhan_btn") && Text("my_rank_txt") != "");
        MsgTopTen.Instance.Req_PlayerInfo(1);
        Until(() => Player.TopTen.Rival != 0 && Contest.jifen_player_myself != null);
        Outgrow();
        MsgTopTen.Instance.Req_AttackResult(1, isWin: true);
        Until(() => Contest.jifen_Change == "+25" && Contest.is_win);
        MsgTopTen.Instance.Req_Log(isOfFinals: false);
        Until(() => Contest.battleLog_list.Count == 1);
        MsgTopTen.Instance.Req_AttackResult(1, isWin: true);      // one fight, one report
        MsgTopTen.Instance.Req_JifenRank();
        Until(() => Contest.jifen_player_myself!.jifen > 0);
        Assert.Equal(25, Contest.jifen_player_myself!.jifen);
    }

    [Theory]
    [InlineData(1, FunctionType.CBT_TOPTEN_jifen)]
    [InlineData(3, FunctionType.CBT_TOPTEN_zhengsai)]
    public void A_fight_that_was_broken_off_counts(uint phase, FunctionType kind)
    {
        Enter(phase);
        Until(() => phase > 1 || Contest.jifen_player_myself != null);
        var (type, stage) = (phase == 1 ? 1 : 2, (uint)Levels.GetCheckpointCfgListByBigType((int)kind)[0].id);
        for (var i = 0; i < 2; i++)      // who reconnects enters it again
        {
            if (i == 0) Assert.Equal(0u, Ask(new Request20002 { type = type }).code);
            Assert.Equal(0u, Ask(new Request10021 { customID = stage }).code);
        }
        if (phase == 1)
        {
            MsgTopTen.Instance.Req_JifenRank();
            Until(() => Contest.fightsLeft == 9 && Text("fights_txt") == "今日还可挑战9次");
            return;
        }
        MsgTopTen.Instance.Req_finelplayer();
        Until(() => !Shows("attack_btn"));
        Assert.NotEqual(0u, Ask(new Request20002 { type = type }).code);
    }

    [Fact]
    public void The_next_round_has_begun_when_the_countdown_ends()
    {
        Enter(2, isOpening: false);
        var second = World.Clock.Now;
        SpinWait.SpinUntil(() => World.Clock.Now > second);
        ZAD.TimeMgr.SetServerTime(World.Clock.Now);
        game.Step(Frame);      // the countdown shows whole seconds, and has begun in the middle of one
        World.Clock.Advance(TimeSpan.FromSeconds(Contest.t_leftTime));
        Assert.Equal(3, Ask(new Request20000()).Body<Response20000>()!.type);
    }

    [Fact]
    public void Another_tap_before_the_answer_draws_no_other_opponent()
    {
        Enter(1);
        Until(() => Shows("right_go/tiaozhan_btn") && Text("my_rank_txt") != "");
        var drawn = 0;
        ZEventCenter.AddEventListener(MsgTopTen.OpponentTold, () => drawn++);
        TapBeforeAnswer("tiaozhan_btn", "tiaozhan_btn");
        Assert.Equal(1, drawn);      // another one would be fought in place of the one who is shown
    }

    [Fact]
    public void A_finalist_is_called_to_his_fight()
    {
        Enter(3, isOpening: false);
        Assert.Contains(Player.Mail.Letters, static letter => letter.Text.Contains("十六强", StringComparison.Ordinal));
        Until(() => Contest.Is_ZS_Zige());      // what the red point asks
    }

    [Fact]
    public void The_ranking_by_points_stays_open_during_the_finals()
    {
        Enter(3);
        Tap("jifen_btn");
        Until(() => Shows("Topten_jifen_face"));
        MsgRequestManage.Renewed.Raise();
        Rest(0.5);
        Assert.True(Shows("Topten_jifen_face"));
    }

    [Fact]
    public void Points_that_come_too_late_are_not_promised()
    {
        Enter(1);
        Until(() => Shows("right_go/tiaozhan_btn") && Text("my_rank_txt") != "");
        MsgTopTen.Instance.Req_PlayerInfo(1);
        Until(() => Player.TopTen.Rival != 0 && Contest.jifen_player_myself != null);
        World.Clock.Advance(TimeSpan.FromSeconds(Contest.t_leftTime + 60));
        MsgTopTen.Instance.Req_AttackResult(1, isWin: false);
        Until(() => Contest.jifen_Change == "-0");
    }

    [Fact]
    public void A_bet_is_made_once_and_paid_after_the_stage()
    {
        Enter(2);
        Until(() => Shows("Topten_zhengsai_face") && Contest.tt_zs_player_list?.Count == 16);
        Assert.False(Contest.Is_ZS_Zige());
        Tap("dubo_btn");
        Until(() => Shows("jingcai_go(Clone)/left/jingcai_1_btn"));
        Assert.Equal(8, Contest.jingcai_data!.groupList.Length);
        MsgTopTen.Instance.Req_Jingcai(2);
        Until(() => Contest.jingcai_data.groupList[0].state == 2 && Shows("right/have_2_txt"));
        Assert.Equal(80_000u, Player.Copper);
        var letters = Player.Mail.Letters.Count;
        World.Clock.Advance(TimeSpan.FromSeconds(Contest.t_leftTime + 51 * 60));
        MsgTopTen.Instance.Req_StateTime();
        Until(() => (int)Contest.t_openType == 4);
        Assert.Equal(letters + 1, Player.Mail.Letters.Count);
    }

    [Fact]
    public void A_finalist_attacks_once_and_goes_on()
    {
        Enter(3);
        Until(() => Shows("attack_btn"));
        MsgTopTen.Instance.Req_PlayerInfo(2);
        Until(() => Player.TopTen.Rival != 0);
        Outgrow();
        MsgTopTen.Instance.Req_AttackResult(2, isWin: true);
        Until(() => !Shows("attack_btn") && Contest.tt_zs_player_list!.Values.Single(static player => player.isMine == 1).level == 1);
    }

    [Fact]
    public void Whose_final_was_decided_without_him_reads_why_his_victory_is_none()
    {
        Enter(3, isOpening: false);
        (ZORUR.LevelMgr.functionType, ZORUR.LevelMgr.IsWin, Contest.is_win) = (FunctionType.CBT_TOPTEN_zhengsai, true, false);
        ZORUR.FaceCenter.OpenBossFinishFace(isAsking: false, FinishPanelType.TOPTEN_zhengsai);
        Until(() => Shows("BossFinishFace"));
        LevelMgr.ResultTold.Raise(new object());
        Assert.Equal("这一轮已经分出胜负", Text("Label_add_exp_txt"));
    }

    [Theory]
    [InlineData(5, 2, "p p16/p_16_5 p8/p_8_3 p4/p_4_2")]
    [InlineData(5, 2, "vs vs8/vs_8_3 vs4/vs_4_2 vs2/vs_2_1")]
    [InlineData(16, 4, "x x16/x_16_16 x8/x_8_8 x4/x_4_4 x2/x_2_2 x1/x_1_1")]
    [InlineData(9, 0, "x x16/x_16_9")]
    public void A_finalist_stands_on_every_node_he_has_reached(int index, int level, string expected) =>
        Assert.Equal(expected.Split(' ')[1..],
            TopTenFaceZSMdt.NodesOf(expected.Split(' ')[0], expected[0] == 'v' ? 8 : 16, new() { index = index, level = level })
            .Select(static node => node.Path));
}

public sealed class TopTenWeekTests
{
    [Theory]      // hours after Monday at five
    [InlineData(0, 1)]
    [InlineData(143.9, 1)]
    [InlineData(144, 2)]
    [InlineData(157, 3)]
    [InlineData(157.9, 4)]
    [InlineData(158, 5)]
    [InlineData(160.5, 9)]
    [InlineData(161, 10)]
    [InlineData(167.9, 10)]
    [InlineData(168, 1)]
    public void Phases_follow_the_week(double hours, int phase)
    {
        var monday = new DateTimeOffset(2026, 12, 21, 5, 0, 0, TimeSpan.FromHours(8)).ToUnixTimeSeconds();
        var now = monday + (long)(hours * 3600);
        Assert.Equal(phase, TopTenWeek.At(now).PhaseAt(now));
    }
}
