using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>Screens that stand open while something changes that they didn't ask for.</summary>
public sealed class OpenScreensTests : FeatureJourney
{
    [Fact]
    public void Nobody_pays_while_a_try_is_free()
    {
        const uint forGold = 1;
        var ticket = (uint)World.Setting(Config.turntable_item);
        SignIn(player => (player.Level, player.Wealth[ItemData.GOLD], player.Bag[ticket]) = (70, 10000, 10));
        Try(() => Ask(new Request12403 { type = ItemData.GOLD }), () => Player.Gold);
        Try(() => Ask(new Request10961 { type = forGold }), () => Player.Gold);
        var chests = Await(ActitityType.XSBX_NEW);
        Try(() => Ask(new Request12857 { activityID = chests, type = forGold }), () => Player.Gold);
        var wheel = Await(ActitityType.RaidersTurntable);
        Try(() => Ask(new Request12679 { activityID = wheel, type = Request12679.One }), () => Player.Holds(ticket));

        static void Try(Func<ServerMessage> attempt, Func<uint> money)
        {
            var held = money();
            Assert.Equal((0u, held), (attempt().code, money()));
            Assert.Equal((0u, true), (attempt().code, money() < held));
        }

        uint Await(ActitityType type)
        {
            lock (World.Gate)
            {
                for (var i = 0; i < 60 && Player.Running(type, World) == null; i++) World.Clock.Advance(TimeSpan.FromHours(12));
                return Player.Running(type, World)!.Id;
            }
        }
    }

    [Fact]
    public void What_ends_takes_its_claims_and_its_red_point_along()
    {
        SignIn(static player => player.Level = 40);
        uint recharges;
        lock (World.Gate) recharges = Player.Running(ActitityType.LJCZ, World)!.Id;
        Until(() => Activity(ActitityType.LJCZ) != null);
        Ask(new Request11101 { commands = "813_1_60" });
        Ask(new Request12869 { activityID = recharges, goldNum = 60 });
        MsgActivity.Instance.ReqLeiJiChongZhiHuoQu(recharges);
        MsgActivity.Instance.ReqDLJL_dengLuJiangliHuoQu((uint)Activity(ActitityType.DLJL)!.activityID);
        Until(() => Activity(ActitityType.LJCZ) is { isHaveReward.Count: 1 } && IsPointed());

        lock (World.Gate)
        {
            World.Clock.Advance(TimeSpan.FromDays(7));
            Player.BeginDay(World);
        }
        Until(() => Activity(ActitityType.LJCZ) is { isHaveReward.Count: 0 } && Activity(ActitityType.DLJL) == null);
        Assert.False(IsPointed());

        static ActivityUnit? Activity(ActitityType type) => ZORUR.GameDataMgr.activityData.GetActivityUnit(type);
        static bool IsPointed() => ZORUR.NotifyMgr.GetNotifyVo(NotifyType.NT_DengLuJiangLiFree).isShow;
    }

    [Fact]
    public void What_a_sign_in_tells_answers_no_window()
    {
        SignIn(player =>
        {
            player.Level = 40;
            for (var stage = 1001u; stage <= 1008; stage++) player.Stages[stage] = new() { IsPassed = true, Stars = 3 };
            player.ReachedGoals = [.. World.Tables.All<JSCChapterRewardCfg>().Values.Select(static goal => (uint)goal.checkpoint_id)];
            player.Tower.Stars = 60;
        });
        ZORUR.FaceCenter.OpenCheckAimBoxFace(Levels.GetChapterRewardCfgByIndex(1));
        Until(() => Shows("SceAimBoxFace"));
        TellAll();
        Assert.Equal((true, false), (Shows("SceAimBoxFace"), Shows("RewardsFace")));
        ZORUR.FaceCenter.CloseCheckAimBoxFace();

        ZORUR.FaceCenter.OpenKruunnuBuffInfoFaceMdt(isLineProcess: true);
        Until(() => Shows("KruunnuBuffInfo"));
        TellAll();
        Assert.True(Shows("KruunnuBuffInfo"));

        void TellAll()
        {
            Ask(new Request10003());
            Rest(1);
        }
    }

    [Fact]
    public void Who_is_accepted_while_he_looks_is_led_in_and_hears_only_his_new_alliance()
    {
        SignIn(static player => player.Level = 40);
        var (former, next) = (World.Shared<Alliances>().Ranked(World)[0], World.Shared<Alliances>().Ranked(World)[1]);
        lock (World.Gate)
            foreach (var (alliance, words) in new[] { (former, "旧话"), (next, "新话") })
            {
                var said = Chats.By(World.Robots.ByPower[0].Id, World, words);
                said.chatType = ChatType.Alliance;
                alliance.Said.Add(said);
            }
        Accept(former);
        Assert.Equal(["旧话"], Talk());
        MsgShiLi.Instance.ReqTuiChuShiLi(former.Id);
        Until(() => Mirror.UnionID == 0);
        AwaitAnswers();
        Accept(next);
        Assert.Equal(["新话"], Talk());

        static IEnumerable<string> Talk() => ZORUR.GameDataMgr.liaoTianData.GetChatList(ChatTab.Alliance, 0).Select(static chat => chat.chatContent);

        void Accept(Alliance alliance)
        {
            ZORUR.FaceCenter.OpenShiLi();
            Until(() => Shows("ShiLiFace"));
            ZORUR.FaceCenter.OpenShiLiChaZhao();
            Until(() => Shows("ShiLiChaZhaoFace"));
            AwaitAnswers();
            lock (World.Gate) Membership.Join(alliance, Player, World);
            Until(() => Mirror.UnionID == alliance.Id && !Shows("ShiLiFace") && !Shows("ShiLiChaZhaoFace") && Shows("YongYouShiLiFace"));
            Rest(1);
        }
    }
}
