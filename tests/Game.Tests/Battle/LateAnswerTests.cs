using static Bannerhall.Game.FunctionType;

namespace Bannerhall.Game.Tests;

/// <summary>What a fight has brought comes with the server's answer. Who could leave before would never read it.</summary>
public sealed class LateAnswerTests : JourneyTest
{
    /// <summary>One for each way to end. Duels among friends and the boss of all servers bring nothing that an answer tells.</summary>
    public static TheoryData<FunctionType> Kinds =>
    [
        CBT_normal, CBT_HallOfFame, CBT_vorud, CBT_arena, CBT_daily_exp, CBT_rob, CBT_Ridere, CBT_ProvingGrouds, CBT_Friend_boss, CBT_zhengba_building_boss,
        CBT_Fightfor, CBT_CampFight, CBT_yabiao,
        CBT_Shili_boss, CBT_Challengedevil, CBT_unionBOSS, CBT_zhengba_building_player, CBT_zhengba_player_zhanling, CBT_zhengba_player_lueduo,
        CBT_TOPTEN_jifen, CBT_TOPTEN_zhengsai, CBT_CROSS_AREA_DEF_CAR_ROB, CBT_CROSS_AREA_DEF_CAR_REVENGE,
    ];

    [Theory]
    [MemberData(nameof(Kinds))]
    public void A_result_is_left_when_the_server_has_answered_or_never_will(FunctionType kind)
    {
        const double soon = 6;      // an escort's result can be left after eight seconds, whatever happens
        Fight(kind);
        lock (World.Gate)
        {
            GameMgr.COMBAT_WIN.Raise();
            Until(() => ZORUR.LevelMgr.IsReported);
            for (var held = 0.0; held < soon; held += 0.25)
            {
                game.StepFor(0.25);
                ZORUR.UIMgr.GoBack();
                Assert.False(HasLeft, $"left after {held} s");
            }

            foreach (var route in (string[])["10805", "12013", "10023"])
            {
                if (!JsClient.instance.eventMgr.IsAwaited(route)) continue;
                JsClient.instance.eventMgr.AddCallBack(uint.MaxValue, route, new Request10023());
                JsClient.instance.InvokeCallBack(uint.MaxValue, JsClient.NoAnswer, "{}");
            }
            Until(() =>
            {
                ZORUR.UIMgr.GoBack();
                return HasLeft;
            });
        }
    }

    static bool HasLeft => ZAD.SceneMgr.isloading || ZAD.SceneMgr.curSceneName == "MainUI";

    void Fight(FunctionType kind)
    {
        EnterAs("guide 9998", "level 60", "lineup 60 1001 2001 3001 4001 1003 2002", "stage 1040");
        var rival = World.Robots.Near(Mirror.Level).First().Id;
        MsgHero.Instance.ReqCheckPlayerInfo(rival);
        Until(() => Mirror.currentOtherPlayer?.roleId == rival);
        Levels.EnterCheckPoint(Levels.GetCheckpointCfgListByBigType((int)kind)[0].id);
        Until(() => GameMgr.instance is { isStart: true } && !ZAD.SceneMgr.isloading);
    }
}
