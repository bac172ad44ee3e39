using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>Bosses that are hunted with friends, on their screens and on the server.</summary>
public sealed class FriendBossTests : FeatureJourney
{
    static BossData Bosses => ZORUR.GameDataMgr.bossData;
    WildBoss Boss => World.Shared<WildBosses>().All[0];

    void Find(uint health, Action<Player>? prepare = null)
    {
        SignIn(player =>
        {
            player.Level = 45;
            player.BeginDay(World);
            player.Wealth[ItemData.POWER] = 100;
            World.Features.Single(feature => feature.Command(player, "boss", [1]));
            Boss.Health = health;
            prepare?.Invoke(player);
        });
        ZORUR.FaceCenter.OpenFriendBossFace();
        Until(() => Shows("FriendBossFace") && Shows("Button_sweep_go") && Bosses.GetBossList().Count == 1);
        Rest(0.5);
    }

    [Fact]
    public void A_boss_is_swept_until_it_falls_and_pays_once()
    {
        Find(health: 100, static player => player.Hunt.Kills = 2);
        Tap("Button_sweep_go");
        Until(() => Shows("FriendBossSweepFace") && Shows("Obj_killSign"));
        Assert.Equal((90u, 3u, Player.Id), (Player.Stamina, Player.Hunt.Kills, Boss.Killer));
        Tap("FriendBossSweepFace/Button_ok_go");
        Until(() => !Shows("FriendBossSweepFace") && Shows("Button_reward_go") && Text("Label_kill_num_txt") == "3/3");
        Assert.False(Shows("Button_enter_go"));

        Tap("Button_reward_go");
        Until(() => Player.Hunt.Rewards == 1 && Shows("RewardsBaoXiangFace/Ensure_go") && Bosses.GetBossList().Count == 0);
        Assert.Equal("1/5", Text("Label_rewardCount_txt"));
        Tap("RewardsBaoXiangFace/Ensure_go");
        Until(() => !Shows("RewardsBaoXiangFace"));

        Tap("Button_box_go");
        Tap("BoxRewardsFace/Button_ok_go");
        Until(() => Player.OpenedBoxes.Count == 1 && Text("Label_kill_num_txt") == "3/10");
    }

    [Fact]
    public void Who_leaves_his_sweeps_at_the_first_row_hears_of_the_boss_that_they_have_found()
    {
        SignIn(static player => player.Level = 45);
        lock (World.Gate) World.Features.OfType<FriendBosses>().Single().Meet(Player, stages: 1000);
        Until(static () => Bosses.GetBossList().Count == 1);
        var levels = Levels;
        levels.SweepDataList = [.. Enumerable.Range(0, 10).Select(static _ => new ResChapterFinishData())];
        ZORUR.FaceCenter.OpenSceneSweepFace(levels.GetCheckPointUnit(1008), 10, 0, 0);
        Tap("SceSweepFace/BJ_pn/Button_close_go");
        Until(() => Shows("BossTriggerTipFace"));
    }

    [Fact]
    public void Who_sweeps_again_hits_the_boss_that_is_chosen()
    {
        Find(health: 5000);
        lock (World.Gate) World.Features.Single(feature => feature.Command(Player, "boss", [1]));
        MsgBoss.Instance.ReqGetBossInfoList();
        Until(static () => Bosses.GetBossList().Count == 2);
        var other = Bosses.GetBossList()[1].bossId;
        Assert.NotEqual(other, Bosses.CurSeleteBossId);
        Rest(0.5);
        lock (World.Gate)
        {
            Tap("Button_sweep_go");
            Tap($"Grid_grd/{other}");      // before the answer
        }
        Until(() => Shows("FriendBossSweepFace"));
        Assert.Equal(Boss.Id, Bosses.CurSeleteBossId);
    }

    [Fact]
    public void The_chosen_boss_stays_in_view_however_many_stand_above_him()
    {
        Find(health: 5000);
        ZORUR.FaceCenter.CloseFriendBossFace();
        lock (World.Gate) World.Features.Single(feature => feature.Command(Player, "boss", [6]));
        MsgBoss.Instance.ReqGetBossInfoList();
        Until(static () => Bosses.GetBossList().Count == 7);
        var last = Bosses.CurSeleteBossId = Bosses.GetBossList()[^1].bossId;
        ZORUR.FaceCenter.OpenFriendBossFace();
        Until(() => Shows($"Grid_grd/{last}"));
        Rest(0.5);
        Assert.Null(hand.Tap($"Grid_grd/{last}"));
        Rest(0.5);
        Tap("Button_sweep_go");
        Tap("FriendBossSweepFace/Button_ok_go");
        Until(() => !Shows("FriendBossSweepFace"));
        Rest(0.5);
        Assert.Null(hand.Tap($"Grid_grd/{last}"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Sweeps_a_merchant_his_shop_and_a_boss_are_seen_one_after_the_other(bool isSweptAgain)
    {
        SignIn(player =>
        {
            player.Level = 45;
            player.Give((uint)CfgMgr.Instance.GetItemCfgDic().Values.First(static row => row.price > 0).id, 3, World);      // the shop offers to buy it
        });
        lock (World.Gate)
        {
            World.Features.OfType<FriendBosses>().Single().Meet(Player, stages: 1000);
            Shops.CallMerchant(Player, World);
        }
        Until(static () => Bosses.GetBossList().Count == 1 && ZORUR.GameDataMgr.shopData.MysteryLeftTime > 0);
        Levels.SweepDataList = [.. Enumerable.Range(0, 3).Select(static _ => new ResChapterFinishData())];
        Action[] answer = [ZORUR.FaceCenter.OpenMysteryShopFace, () => ZORUR.FaceCenter.OpenSceneSweepFace(Levels.GetCheckPointUnit(1008), 3, 0, 0)];
        foreach (var open in isSweptAgain ? answer.Reverse() : answer) open();
        Until(() => Shows("SceSweepFace") && Shows("OpenMysteryShopFace"));
        Rest(4);
        Assert.Equal(!isSweptAgain, Shows("SceSweepReward_go"));      // rows that the merchant would hide wait for him
        if (!isSweptAgain) Tap("SceSweepReward_go/Button_ok_go");
        Tap("OpenMysteryShopFace/Button_open_go");
        Until(() => Shows("AutoShopFace"));
        Rest(1.5);
        Tap("AutoShopFace/Back_btn");
        Rest(1);
        Assert.False(Shows("BossTriggerTipFace"));
        ZORUR.FaceCenter.CloseShopFace();
        Until(() => Shows("BossTriggerTipFace"));
    }

    [Fact]
    public void A_boss_whose_time_is_over_is_forgotten_wherever_the_player_is()
    {
        Find(health: 5000);
        ZORUR.FaceCenter.CloseFriendBossFace();
        Assert.True(ZORUR.NotifyMgr.GetNotifyVo(NotifyType.NT_Challenge_friend_boss).isShow);
        ZAD.TimeMgr.SetServerTime(Bosses.GetBossList()[0].survivalTime);
        Rest(0.5);
        Assert.Equal((0, false), (Bosses.GetBossList().Count, ZORUR.NotifyMgr.GetNotifyVo(NotifyType.NT_Challenge_friend_boss).isShow));
    }

    [Fact]
    public void A_killed_boss_leaves_when_its_reward_has_run_out()
    {
        Find(health: 100);
        Tap("Button_sweep_go");
        Until(() => Shows("FriendBossSweepFace") && Bosses.GetBossList() is [{ progress: BossRecord.Killed }]);
        lock (World.Gate) Boss.Until = World.Clock.Now;
        MsgBoss.Instance.ReqGetBossInfoList();
        Rest(0.5);
        Assert.Equal((0, false), (Bosses.GetBossList().Count, ZORUR.NotifyMgr.GetNotifyVo(NotifyType.NT_Challenge_friend_boss).isShow));
    }

    [Fact]
    public void Friends_learn_of_a_boss_and_everybody_fights_the_same_health()
    {
        Find(health: 5000, static player => player.Social.Friends.Add(20050));
        Tap("Button_invitation_go");
        Until(() => Boss.IsShared && Shows("Sprite_invitationed_sp") && !Shows("Button_invitation_go"));
        Assert.Equal([Player.Id, 20050u], Boss.Hunters.Order().Reverse());
    }

    [Fact]
    public void Friends_help_with_a_shared_boss_but_not_while_the_player_fights_it()
    {
        Find(health: 5000);
        lock (World.Gate)
        {
            var bosses = World.Features.OfType<FriendBosses>().Single();
            var now = World.Clock.Now;
            Player.Social.Friends.AddRange(World.Robots.ByPower.Where(robot => robot.Away(now) == 0).Take(5).Select(static robot => robot.Id));
            Boss.IsShared = true;
            Boss.Hunters.UnionWith(Player.Social.Friends);
            Player.Fighting = (uint)World.Tables.Find<JSCBossCfg>(Boss.Row)!.CheckpointId;
            for (var i = 0; i < 20; i++) bosses.Live(Player);
            Assert.Equal(5000u, Boss.Health);
            Player.Fighting = 0;
            for (var i = 0; i < 20; i++) bosses.Live(Player);
            Assert.False(Boss.IsAlive);
        }
    }

    [Fact]
    public void A_reward_beyond_the_days_number_is_refused_and_a_fight_for_nothing_asks_first()
    {
        Find(health: 100, static player => player.Hunt.Rewards = 5);
        Tap("Button_sweep_go");
        Until(() => Shows("DialogFace"));
        Assert.Equal(100u, Boss.Health);
        Tap("DialogFace/Btn_go/OKBtn_sp");
        Until(() => Shows("FriendBossSweepFace") && !Boss.IsAlive);
        MsgBoss.Instance.ReqReceiveReward(Boss.Id);
        Rest(0.5);
        Assert.Empty(Boss.Rewarded);
    }

    /// <summary>What he has left lying comes by letter when the next day is over, and takes nothing of a day that goes on.</summary>
    [Fact]
    public void A_forgotten_reward_leaves_him_all_of_the_next_day()
    {
        Find(health: 100);
        Tap("Button_sweep_go");
        Until(() => !Boss.IsAlive);
        Assert.Equal((0u, 0), NearTheEndOfTheNextDay());
        Assert.Equal((0u, 1), NearTheEndOfTheNextDay());

        (uint Fetched, int Letters) NearTheEndOfTheNextDay()
        {
            lock (World.Gate)
            {
                World.Clock.Set(DateTimeOffset.FromUnixTimeSeconds(GameDay.Of(World.Clock.Now) + 2 * GameDay.Length - 60));
                Player.BeginDay(World);
                return (Player.Hunt.Rewards, Player.Mail.Letters.Count(static letter => letter.Title == "首领奖励"));
            }
        }
    }

    [Theory]
    [InlineData(false, false)]      // its time was over
    [InlineData(true, false)]       // a friend was faster
    [InlineData(true, true)]        // .. and the client has broken the fight off
    public void Whose_boss_is_gone_before_the_last_blow_has_fought_all_the_same(bool isKilled, bool isBrokenOff)
    {
        Find(health: 100);
        var stage = (uint)CfgMgr.Instance.GetBossCfg(Boss.Row)!.CheckpointId;
        Boss.Until = World.Clock.Now + 60;
        MsgLevel.Instance.ReqChapterEnter(stage, new() { bossID = Boss.Id });
        AwaitAnswers();
        lock (World.Gate)
        {
            if (isKilled) (Boss.Health, Boss.Killer) = (0, 20050);
            else World.Clock.Advance(TimeSpan.FromMinutes(5));
        }
        MsgLevel.Instance.ReqChapterExit(isBrokenOff ? new(stage) { state = 3 }
            : new(stage) { state = 1, friendBoss = new() { lostHp = 60 } }, isPressPower: false);      // his client may have forgotten it by now
        AwaitAnswers();
        Assert.True(Player.Stamina < 100);
        Assert.Equal(isKilled ? 0u : 40u, Boss.Health);
        Assert.Equal(isKilled ? 1u : 0, Player.Hunt.Kills);
        if (isKilled) Until(static () => Bosses.GetBossList() is [{ progress: BossRecord.Killed }]);      // whose reward waits for him, too
    }

    [Fact]
    public void Only_a_fight_that_still_goes_on_ends_when_others_kill_its_boss()
    {
        var flow = ZORUR.LevelMgr;
        var stage = CfgMgr.Instance.GetBossCfgDic().Values.First(static row => row.CheckpointId > 0).CheckpointId;
        (Bosses.CurSeleteBossId, ZAD.SceneMgr.curSceneName) = ("a", "battle");
        flow.GameInit((uint)stage);
        MsgBoss.EV_BOSS_PUSH_DIE.Raise("b");
        Assert.False(ZORUR.UIMgr.IsExpected(PanelID.DialogFace));
        MsgBoss.EV_BOSS_PUSH_DIE.Raise("a");
        Assert.True(ZORUR.UIMgr.IsExpected(PanelID.DialogFace));
    }

    [Fact]
    public void A_boss_keeps_its_place_when_it_changes_and_goes_when_its_time_is_over()
    {
        foreach (var id in new[] { "a", "b" }) Bosses.AddBossUnit(new BossUnit { bossId = id, hp = 10, templateID = 1, lv = 10 });
        var first = Bosses.GetBossUnit("a")!;
        Bosses.AddBossUnit(new BossUnit { bossId = "a", hp = 5, progress = BossRecord.Alive, templateID = 1, lv = 10 });
        Assert.Equal(["a", "b"], Bosses.GetBossList().Select(static boss => boss.bossId));
        Assert.Equal((5u, first), (first.hp, Bosses.GetBossList()[0]));
        Assert.Equal((uint)(first.cfg!.initHp + 10 * first.cfg.GrowthHp), first.maxHp);

        Bosses.CurSeleteBossId = "b";
        Assert.False(Bosses.CanFightBoss());
        Bosses.CurSeleteBossId = "a";
        Assert.True(Bosses.CanFightBoss());
        MsgBoss.RemoveBoss("a");
        Assert.Equal((1, null), (Bosses.GetBossList().Count, Bosses.GetBossUnit()));
    }

    [Theory]
    [InlineData("3,71;10,72;", "71 at 3, 72 at 10")]
    [InlineData("", "")]
    [InlineData(null, "")]
    public void Boxes_for_kills_are_read_from_the_settings(string? text, string boxes) =>
        Assert.Equal(boxes, string.Join(", ", BossBoxUnit.Read(text).Select(static box => $"{box.boxId} at {box.skillBossNum}")));
}
