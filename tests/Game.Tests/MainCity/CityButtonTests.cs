using static Bannerhall.Game.FunctionEntranceType;

namespace Bannerhall.Game.Tests;

public sealed class CityButtonTests : CityTest
{
    [Theory]
    [InlineData(1280, 720, 0)]
    [InlineData(960, 720, 0)]
    [InlineData(1680, 720, 0)]
    [InlineData(1280, 720, 15)]
    [InlineData(960, 720, 15)]
    public void Nothing_is_crowded_at_any_width(int width, int height, int events)
    {
        game.Resize(width, height);
        Open();
        for (var i = 0; i < events; i++) Slot(FET_Jianianhua + i).IsOpening = true;
        City.RefreshUIFunGrouping(UIGroupType.right_up_2);
        var camera = UiRoot.Current!.Camera.Lens;
        var buttons = City.go!.GetAllBelow<Listener>()
            .Where(static part => part.Get<Sprite>() is { FinalAlpha: > 0 } && part.Transform.Scale.X > 0).Select(part =>
        {
            var size = part.Get<Sprite>()!;
            var at = camera.WorldToScreen(part.Transform.Position);
            return (part.Name, At: new Vector2(at.X, at.Y), Reach: size.Width / 2 * part.Transform.Parent!.LocalScale.X * UiRoot.Current!.PixelScale);
        }).ToList();
        Assert.True(buttons.Count > 20, $"{buttons.Count} buttons");
        foreach (var one in buttons)
        {
            Assert.True(one.At.X >= one.Reach && one.At.X <= width - one.Reach && one.At.Y >= one.Reach && one.At.Y <= height - one.Reach,
                $"{one.Name} sticks out at {one.At}");
            foreach (var other in buttons)
                Assert.True(one == other || Vector2.Distance(one.At, other.At) >= one.Reach + other.Reach, $"{one.Name} lies on {other.Name}");
        }
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void Nothing_calls_him_to_what_is_closed_for_everybody(int isClose, bool isCalled)
    {
        foreach (var door in new[] { Function.Challenges, Function.DailyTasks }) CfgMgr.Instance.GetFunctionCfg(door)!.isClose = isClose;
        MsgTask.Instance.AnalysisTask(13, (uint)TASK_KIND.TK_DAILY, 1, MissionRecord.Completed);
        Open();
        Until(static () => ZORUR.NotifyMgr.isContainNotify(NotifyType.NT_MoneyReward));      // the last marker is there
        ZORUR.NotifyMgr.Notify(NotifyType.NotifyTip_Challenge_Ridere, true);
        var isMarked = City.view.Button_challenge_go.GetAllBelow<NotifyP>(includeInactive: true).Any(static dot => dot.Object.Active);
        Assert.Equal((isCalled, isCalled), (ZORUR.GameDataMgr.taskData.isTaskRedHint, isMarked));
    }

    [Fact]
    public void Offers_wait_for_a_quiet_moment()
    {
        ZORUR.GameDataMgr.vipData.AddFirstRechargeList(new FirstRechargeItem());
        Mirror.Level = 9;
        Open();
        PlayerData.PLYAER_UP_LEVEL.Raise(9u, 10u);
        Assert.False(IsOffered());
        GuideMgr.StepBegun.Raise(new GuideVO(1, new JSCGuideCfg { funType = (int)GuideFunctionType.force_click }));
        game.StepFor(4);
        Assert.False(IsOffered());      // a lesson is enough for one way home
        LevelDate.StageEntered.Raise(1001);
        ZORUR.LevelMgr.GameInit(1001);
        ZORUR.LevelMgr.ReqCheckFinish();
        game.StepFor(4);
        Assert.False(IsOffered());      // who has lost has other things in mind
        for (var i = 0; i < 5; i++) ZORUR.GameDataMgr.liaoTianData.Announce("快报", 5);
        Until(static () => ZORUR.UIMgr.isOpenFace(PanelID.PaoMaDengFace));
        ZORUR.LevelMgr.IsWin = true;
        game.StepFor(4);
        Assert.True(IsOffered());      // whatever news run meanwhile
        ZORUR.LevelMgr.IsWin = false;
        Assert.True(ZORUR.LevelMgr.IsRevengeDue);
        ZORUR.LevelMgr.Reset();
        Assert.False(ZORUR.LevelMgr.IsRevengeDue);      // another player signs in, who has lost nothing

        static bool IsOffered() => ZORUR.UIMgr.IsExpected(PanelID.FirstRechargeFace);
    }

    [Fact]
    public void The_gift_that_follows_the_posters_waits_until_who_went_on_from_one_is_back()
    {
        const int gift = 29;
        ZORUR.GameDataMgr.activityData.AddActivityUnit(new ActivityUnit(gift));
        Levels.GetCheckPointUnit(1008).stars = 3;
        Open();
        ZORUR.GameDataMgr.activityData.superGiftData.RefreshGiftInfo(null, gift);
        ZORUR.FaceCenter.OpenAdvertisementFace();
        Until(static () => ZORUR.UIMgr.isOpenFace(PanelID.AdvertisementFace));
        MsgActivity.SuperGiftsTold.Raise();
        ZORUR.FaceCenter.OpenPvpFace();
        Until(static () => ZORUR.UIMgr.isOpenFace(PanelID.PvpFace) && !ZORUR.UIMgr.IsExpected(PanelID.AdvertisementFace));
        game.StepFor(2);
        Assert.False(ZORUR.UIMgr.IsExpected(PanelID.SuperGiftFace));
        ZORUR.FaceCenter.ClosePvpFace();
        Until(static () => ZORUR.UIMgr.IsExpected(PanelID.SuperGiftFace));
    }

    [Fact]
    public void Shown_events_close_up()
    {
        Open();
        foreach (var name in new[] { FET_Zhanlibipin, FET_Chaojilibao }) Slot(name).IsOpening = true;
        City.RefreshUIFunGrouping(UIGroupType.right_up_2);
        Assert.Equal([Vector3.Zero, new Vector3(-120, 0, 0)],
            new[] { FET_Zhanlibipin, FET_Chaojilibao }.Select(static name => Slot(name).gameobject.Transform.LocalPosition));
    }

    [Fact]
    public void The_tutorial_keeps_functions_where_it_points()
    {
        Open();
        var challenge = Slot(FET_Tiaozhan);
        var home = challenge.gameobject.Transform.LocalPosition;
        ZORUR.GuideMgr.guideVO = new GuideVO(1, new JSCGuideCfg());
        Slot(FET_Check).IsOpening = false;
        City.RefreshUIFunGrouping(UIGroupType.right_down);
        Assert.Equal(home, challenge.gameobject.Transform.LocalPosition);
        ZORUR.GuideMgr.guideVO = null;
        Slot(FET_Check).IsOpening = false;
        City.RefreshUIFunGrouping(UIGroupType.right_down);
        Assert.NotEqual(home, challenge.gameobject.Transform.LocalPosition);
    }

    [Fact]
    public void The_more_menu_folds_out_and_a_tap_anywhere_folds_it_up()
    {
        Open();
        Assert.False(Shows("Button_zhedang_go"));
        TapNow("Button_more_go");
        Assert.Equal(1, City.view.Sprite_more_sp.Alpha);
        TapNow("Button_zhedang_go");
        Assert.Equal(0, City.view.Sprite_more_sp.Alpha);

        TapNow("Button_more_go");
        ZORUR.FaceCenter.CloseMainFace();
        Until(() => !City.isOpen);
        Open();
        Assert.Equal((0, false), (City.view.Sprite_more_sp.Alpha, Shows("Button_zhedang_go")));
    }

    [Fact]
    public void A_ranking_that_comes_late_stays_away_from_who_has_gone_on()
    {
        Mirror.Level = 80;
        Open();
        TapNow("Button_more_go");
        TapNow("Button_arenaInterServiceTop_go");
        ZORUR.FaceCenter.OpenMingGeFace();
        Until(static () => ZORUR.UIMgr.isOpenFace(PanelID.MingGeFace));
        MsgArenaInterService.RankingTold.Raise([], 1, 1, 1);
        Assert.False(ZORUR.UIMgr.IsExpected(PanelID.ArenaInterServiceRankInfoFace));
    }

    [Fact]
    public void A_change_of_scene_finds_the_more_menu_open()
    {
        List<string> faults = [];
        Log.Written += (_, message, stack) => { if (stack != "") faults.Add(message + stack); };
        Open();
        TapNow("Button_more_go");
        ZORUR.UIMgr.ForceDestroy(PanelID.MainFace);
        Assert.Equal([], faults);
    }

    /// <summary>At noon, in an alliance, with an event of every kind.</summary>
    [Theory]
    [InlineData(1280, 720, "Button_more_go")]
    [InlineData(960, 720, "Button_more_go")]
    [InlineData(1680, 720, "Button_more_go")]
    [InlineData(1280, 720, "Button_goods_go")]
    [InlineData(1280, 720, "Button_train_go")]
    public void What_unfolds_covers_no_button_on_the_busiest_day(int width, int height, string door)
    {
        game.Resize(width, height);
        Open();
        At(12, 5, 0);
        game.StepFor(0.1);      // buttons that follow the hour are looked at once a second
        foreach (var button in City.view.Obj_right_top1_go.Transform.Children) button.Object.Active = true;
        City.view.Button_redBags_go.Active = true;
        for (var i = 0; i < 10; i++) Slot(FET_Jianianhua + i).IsOpening = true;
        City.RefreshUIFunGrouping(UIGroupType.right_up_2);
        TapNow(door);
        var menu = new[] { City.view.Sprite_more_sp, City.view.Sprite_goods_sp, City.view.Sprite_train_sp }.Single(static menu => menu.Alpha > 0).WorldCorners;
        var buttons = City.go!.GetAllBelow<Listener>().Except(City.view.Panel_zhedang_pn.Object.GetAllBelow<Listener>())
            .Where(static part => part.Get<Widget>() is { FinalAlpha: > 0 }).ToList();
        Assert.True(buttons.Count > 35, $"{buttons.Count} buttons");
        Assert.Equal([], buttons.Where(IsCovered).Select(static button => button.Name));

        bool IsCovered(Listener button)
        {
            var area = button.Get<BoxCollider>()!.Bounds;
            return area.Max.X > menu.LowerLeft.X && area.Min.X < menu.UpperRight.X && area.Max.Y > menu.LowerLeft.Y && area.Min.Y < menu.UpperRight.Y;
        }
    }

    [Theory]
    [InlineData("Button_goods_go", "Button_treasure_go")]
    [InlineData("Button_train_go", "Button_heroStar_go")]
    public void What_belongs_together_unfolds_from_one_button(string door, string button)
    {
        Open();
        Assert.NotNull(hand.Tap(button));
        TapNow(door);
        TapNow(button);
        Assert.False(Shows("Button_zhedang_go"));
    }

    [Fact]
    public void The_two_lower_rows_take_turns()
    {
        Open();
        Assert.Null(hand.Tap("Button_hero_go"));
        Assert.NotNull(hand.Tap("Button_achievement_go"));
        TapNow("Button_change_go");
        Assert.Equal((2, true), (ZORUR.GameDataMgr.mainUIFunctionData.curLeftDownFuncRow, hand.Tap("Button_achievement_go") == null));
        TapNow("Button_change_go");
        Assert.Equal((1, true), (ZORUR.GameDataMgr.mainUIFunctionData.curLeftDownFuncRow, hand.Tap("Button_hero_go") == null));
    }

    [Fact]
    public void A_notice_lights_every_button_it_belongs_to()
    {
        Open();
        Until(static () => ZORUR.NotifyMgr.isContainNotify(NotifyType.NT_MoneyReward));      // the last marker is there
        Assert.Equal([], Lit());
        ZORUR.NotifyMgr.Notify(NotifyType.NT_heroSetTeam, true);
        Assert.Equal(["Button_hero_go", "Button_team_go"], Lit());
        ZORUR.NotifyMgr.Notify(NotifyType.NT_heroSetTeam, false);
        Assert.Equal([], Lit());
        foreach (var point in ActivityPoints.All)
        {
            ZORUR.NotifyMgr.Notify(point, true);
            Assert.True(City.go!.GetAllBelow<NotifyP>(includeInactive: true).Any(static dot => dot.Object.Active), $"nothing in the city tells of {point}");
            ZORUR.NotifyMgr.Notify(point, false);
        }

        static IEnumerable<string> Lit() => City.go!.GetAllBelow<NotifyP>().Select(static dot => dot.Object.Parent!.Name).Order();
    }

    [Theory]
    [InlineData(11, 0, 0, false, "")]
    [InlineData(11, 0, 2, true, "00:59:")]
    [InlineData(12, 5, 0, true, "正在讨伐")]
    [InlineData(12, 20, 0, true, "战利品竞拍")]
    [InlineData(12, 40, 1, false, "")]
    [InlineData(17, 30, 0, false, "")]
    [InlineData(18, 30, 0, true, "00:29:")]
    [InlineData(19, 5, 0, true, "正在讨伐")]
    public void The_boss_of_the_alliance_has_its_hours(int hour, int minute, int second, bool isShown, string text)
    {
        (Mirror.Level, Mirror.Unionlv) = (30, 3);
        Open();
        At(hour, minute, second);
        game.Step(Frame);
        Assert.Equal(isShown, City.view.ButtonUnionBoss.Active);
        if (isShown) Assert.StartsWith(text, City.view.ButtonUnionBossTips_txt.Text);
    }

    [Theory]
    [InlineData(CrossWorldBossData.BossState.READY, 0, "00:01:00后")]
    [InlineData(CrossWorldBossData.BossState.FIGHT, 0, "剩00:01:00")]
    [InlineData(CrossWorldBossData.BossState.FIGHT, 9, "")]
    [InlineData(CrossWorldBossData.BossState.SHOW, 0, "")]      // who waited for it would have missed the boss
    public void The_countdown_to_the_boss_of_all_servers_says_what_it_counts_to(CrossWorldBossData.BossState state, uint killer, string text)
    {
        Open();
        var boss = ZORUR.GameDataMgr.crossWorldBossData;
        (boss.state, boss.killerId, boss.time) = (state, killer, Math.Floor(ZAD.TimeMgr.serverTime) + 61.5);
        game.StepFor(1);
        Assert.Equal((true, text), (City.view.ButtonWorldBoss.Active, City.view.ButtonWorldBossTips_txt.Text));
    }

    [Fact]
    public void What_the_clock_has_shown_outlasts_a_new_decision_about_every_button()
    {
        (Mirror.Level, Mirror.UnionID, Mirror.Unionlv, Mirror.isQiangHongBao) = (60, 9, 3, true);
        ZORUR.GameDataMgr.xiTongHongBaoData.hongBaoXinXiList.Add(new() { timer = (float)game.Clock.RealTime });
        Open();
        At(12, 5, 0);
        game.Step(Frame);
        City.RefreshUIGrounpShow();
        Assert.Equal((true, true), (City.view.Button_redBags_go.Active, City.view.ButtonUnionBoss.Active));
        Mirror.UnionID = 0;      // left, and its boss with it
        City.RefreshUIGrounpShow();
        Assert.False(City.view.ButtonUnionBoss.Active);
    }

    [Fact]
    public void Words_of_the_chat_stay_though_others_came_just_before()
    {
        Open();
        for (var i = 0; i < 2; i++)
        {
            MsgLiaoTian.BubbleAsked.Raise();
            game.StepFor(2);
        }
        Assert.True(Shows("qiPao_go"));
        game.StepFor(1.5);
        Assert.False(Shows("qiPao_go"));
    }

    [Fact]
    public void Who_was_whispered_to_elsewhere_finds_it_in_the_city()
    {
        Open();
        ZORUR.FaceCenter.CloseMainFace();
        Until(static () => !City.isOpen);
        ZORUR.GameDataMgr.liaoTianData.SortPrivateChatLog(new ChatUnit { chatType = ChatType.Private, sendID = 42, sendName = "甲", chatContent = "在吗" });
        MsgLiaoTian.WhisperHeard.Raise();
        Open();
        Assert.True(Shows("privateTip_sp"));
    }

    [Fact]
    public void A_bubble_comes_and_goes_by_its_own_clock()
    {
        Open();
        ZEventCenter.DispatchEvent(new ZEvent("MAIN_BUBBLE_TIP", new FucMainBubbleTip(70022, 70022, FucMainBubbleTip.SoulBox)));
        Until(() => City.go!.Find("MainBubbleTip(Clone)") != null);
        var bubble = City.go!.Find("MainBubbleTip(Clone)/Obj_targe")!.Get<Widget>()!;
        List<bool> seen = [];
        foreach (var wait in new[] { 0.5, 1.5, 6, 13, 2 })      // it shows after 1 s for 6 s, and again 14 s later
        {
            game.StepFor(wait);
            seen.Add(bubble.FinalAlpha > 0.5f && bubble.Transform.LocalScale.X > 0.5f);
        }
        Assert.Equal([false, true, false, false, true], seen);
    }
}
