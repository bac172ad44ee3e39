namespace Bannerhall.Game.Tests;

/// <summary>Newcomers whom nobody has prepared: they know only what the game tells them.</summary>
public sealed class TutorialJourneyTests : NewcomerTest
{
    [Fact]
    public void Who_does_what_the_hand_points_at_learns_everything()
    {
        var pointed = 0;
        ZEventCenter.AddEventListener(GuideMgr.StepBegun, step => pointed += step.cfg.des == "点头像" ? 1 : 0);
        Enter();
        PlayUntil(() => ZORUR.GameDataMgr.guideData.IsActivedGuideGroup(1013), 20);
        Assert.Equal(2, Mirror.Fighting!.Count(static place => place.heroID > 0));
        Assert.Contains(Roster.GetHeroListFighting(), static hero => hero.lv > 1);      // nobody on the bench was trained
        Assert.True(Roster.GetHeroUnit(1012)!.IsOwned);      // whose chips had waited
        Assert.Equal(1, pointed);      // an enemy who falls at once would take the hand with him
        Assert.Empty(seen.Intersect(["回城", "回城练手"]));      // a won fight leads into the city where the lesson is
        Assert.Equal("点阵容", seen[seen.IndexOf("看过新人") + 1]);      // and one press home from the draws
    }

    [Fact]
    public void News_that_come_while_the_hand_points_leave_the_lesson_to_hear_the_press()
    {
        Enter();
        PlayUntil(() => Step?.cfg.des == "选顶梁柱" && Target is not null, 15);
        MsgProp.StockChanged.Raise();      // the list is filled anew
        PlayUntil(() => seen.Contains("升级"), 1);
        Assert.Single(seen, "选顶梁柱");
    }

    [Fact]
    public void Escape_puts_a_lesson_off_until_the_next_fight()
    {
        Enter("name 云岚", "stage 1001", "guide 999997", "guide 1001");
        PlayUntil(() => Target?.Name == "Button_recruit_go", 5);
        game.Input.KeyDown(Key.Escape);
        game.StepFor(0.1);
        game.Input.KeyUp(Key.Escape);
        game.StepFor(1);
        Assert.Equal((null, false), (Target, Shows("DialogFace")));
        PlayUntil(() => Levels.IsPassLevel(1002), 8);
        Assert.DoesNotContain("招一位武将", seen);
        PlayUntil(() => seen.Contains("招一位武将"), 3);
    }

    [Fact]
    public void A_message_that_comes_while_the_hand_points_can_be_answered_first()
    {
        Enter("name 云岚", "stage 1001", "guide 999997", "guide 1001");
        PlayUntil(() => Target?.Name == "Button_operation", 5);      // to which the finger has glided from the last one
        Until(() => Shows("effect_shou_go"));
        ZORUR.FaceCenter.OpenDialogFace("磁盘满了", DialogType.Middle_Sure, []);
        Until(() => Shows("DialogFace"));
        Assert.False(Shows("effect_shou_go"));
        Tap("DialogFace/Btn_go/OKBtn_sp");
        Until(() => !Shows("DialogFace") && Target?.Name == "Button_operation");
    }

    [Fact]
    public void The_button_of_a_lesson_goes_with_the_window_s_side()
    {
        Enter("name 云岚", "stage 1001", "guide 999997", "guide 1001");
        PlayUntil(() => Target?.Name == "Button_recruit_go", 5);
        for (var width = 1300; width <= 1720; width += 20)
        {
            game.Resize(width, 720);
            game.StepFor(0.03);
        }
        game.StepFor(1);
        Until(() => Target is not null);      // it steps aside while the server is awaited
        var (button, shown) = (Target!, Target!.Transform.Position);
        ZORUR.FaceCenter.guideFaceMdt!.OnBackKey!();
        game.StepFor(0.1);
        Assert.Equal(0, Vector3.Distance(shown, button.Transform.Position), 0.01f);
    }

    [Fact]
    public void A_lesson_that_was_put_off_twice_stops_no_further_fight()
    {
        const uint lesson = 999995;
        Enter(["name 云岚", "level 8", "lineup 8 1010 1012", "stage 1010",
            .. Enumerable.Range(1000, 130).Append(999997).Select(static group => $"guide {group}")]);
        ZORUR.LevelMgr.EnterCheckPoint(1002);
        Until(static () => GameMgr.instance is { isStart: true });
        if (!Shows("AutoSkillBtnItem(Clone)")) Tap("AutoBtn_sp");
        for (var fight = 0; fight < 2; fight++)
        {
            Assert.False(ZORUR.GameDataMgr.guideData.IsActivedGuideGroup(lesson));
            ZORUR.GuideMgr.OpenGuide(ZORUR.GameDataMgr.guideData.GetGuideVO(99999501, isGm: true)!);
            Until(() => Target?.Name == "AutoSkillBtnItem(Clone)");
            ZORUR.FaceCenter.guideFaceMdt!.OnBackKey!();
        }
        Assert.True(ZORUR.GameDataMgr.guideData.IsActivedGuideGroup(lesson));
    }

    [Fact]
    public void A_lesson_that_can_not_be_done_ends_and_leaves_the_road_open()
    {
        Enter("name 云岚", "stage 1001", "guide 999997", "guide 1001", "guide 1002", "guide 1012");      // and yet he has nobody new to place
        PlayUntil(() => ZORUR.GameDataMgr.guideData.IsActivedGuideGroup(1003), 5);
        PlayUntil(() => Shows("SceneInfoFace"), 5);

        // Whatever else may leave the mask behind, one press takes it away.
        Assert.Null(Step);
        var mask = ZORUR.FaceCenter.guideFaceMdt!.view.fullBox_tex.Object;
        mask.Active = true;
        Assert.Null(game.Tap(hand, "GuideFace/fullBox_tex"));
        Assert.False(mask.Active);
    }

    [Fact]
    public void Who_leaves_in_the_middle_goes_on_there_and_has_the_hero_he_drew()
    {
        Enter("name 云岚", "stage 1001", "guide 999997", "guide 1001");
        PlayUntil(() => seen.Contains("招一位武将"), 5);
        Until(() => ZORUR.GameDataMgr.guideData.IsActivedGuideGroup(1002));
        Restart();
        Until(() => Text("Label_cur_accounts_txt") == "云岚" && Text("Label_area_name_txt") == "群英会");
        EnterCity(isGuided: true);
        PlayUntil(() => ZORUR.GameDataMgr.guideData.IsActivedGuideGroup(1003), 5);
        Until(() => Mirror.Fighting!.Count(static place => place.heroID > 0) == 2);      // the lesson ends with the tap, the server's answer follows
    }

    [Fact]
    public void Who_taps_another_recruit_while_the_lesson_s_own_is_on_its_way_misses_nothing()
    {
        Enter("name 云岚", "stage 1001", "guide 999997", "guide 1001");
        PlayUntil(() => Target?.Name == "EliteCardOne_btn", 5);
        lock (World.Gate)
        {
            Assert.Null(hand.Tap("Buttonpos_go/EliteCardOne_btn"));
            game.StepFor(1);
            hand.Tap("CommonCardOne_btn");
            game.StepFor(1);
        }
        PlayUntil(() => ZORUR.GameDataMgr.guideData.IsActivedGuideGroup(1003), 5);
        Assert.Equal(["认识新人", "看过新人", "点阵容"], seen.SkipWhile(static step => step != "认识新人").Take(3));
    }

    [Fact]
    public void A_screen_that_opens_late_is_not_tapped_before_its_hand_is_there()
    {
        Enter("name 云岚", "stage 1001", "guide 999997", "guide 1001");
        PlayUntil(() => Target?.Name == "Button_recruit_go", 5);
        ZORUR.GuideMgr.OpenGuide(ZORUR.GameDataMgr.guideData.GetGuideVO(10022, isGm: true)!);
        game.StepFor(2.1);
        Assert.True(ZAD.GlobalGOMgr.IsClick2D);      // nobody waits for ever
        ZORUR.FaceCenter.OpenCardFace(CardFaceMdt.CardToggle.Card);
        Until(() =>
        {
            Assert.NotNull(hand.Tap("CommonCardOne_btn"));
            return Target?.Name == "EliteCardOne_btn";
        });
    }

    [Fact]
    public void Enemies_and_the_ground_are_there_to_be_tapped()
    {
        Enter(["name 云岚", "stage 1002", "level 3", "lineup 5 1010 1012",
            .. new[] { 999997, 1001, 1002, 1003, 1004, 1010, 1011, 1012, 1013, 1103 }.Select(static group => $"guide {group}")]);
        Transform? focus = null;
        ZEventCenter.AddEventListener(HeroMgr.FOCUS_ATTACK, target => focus = target);
        PlayUntil(() => seen.Contains("点敌人"), 5);
        Until(() => focus?.Object.Get<CombatEntity>()?.id == 5002);      // though a robber may stand before the archer
        PlayUntil(() => seen.Contains("点地面"), 8);
        var start = HeroMgr.instance.captain!.position;
        Watch(0.5);
        Assert.True(HeroMgr.instance.captain!.position.Z < start.Z);      // on towards the enemies
    }

    /// <summary>Each new level has its lesson; those of the last two levels are still worth it. None breaks into another.</summary>
    [Theory]
    [InlineData(5, "一键换装", "看信", "做任务")]
    [InlineData(8, "再招人", "练武将", "开包裹：打开一样")]
    [InlineData(11, "点一键强化", "第四个位置：上阵", "练武将")]
    [InlineData(14, "第四个位置：上阵", "演武场", "再招人", "夺宝")]
    [InlineData(15, "再招人", "夺宝", "扫荡与精英：二")]
    [InlineData(21, "再去夺宝", "通天塔：二", "精英之地：二")]
    public void New_levels_lead_on(int level, params string[] lessons)
    {
        const string sword = "item 3061011";
        Prepare(sword);
        lock (World.Gate)
        {
            var owner = World.Players.Get(server.Accounts.Find("云岚")!.Id);
            owner.PutOn(owner.Equipment.Owned.Values.First(), owner.Heroes[(uint)owner.Lineup[0]], null, World);
        }
        Enter(["name 云岚", "stage 1007", $"level {level}", "hero 1012",
            .. new[] { 999997, 1001, 1002, 1003, 1004, 1010, 1011, 1012 }.Select(static group => $"guide {group}")]);
        PlayUntil(() =>
        {
            ZORUR.GameDataMgr.guideData.EndRest();      // as if he had fought between them
            return lessons.All(seen.Contains);
        }, 5);
        Assert.Equal(lessons, seen.Intersect(lessons));
    }

    /// <summary>Where stamina doesn't last any more, the hand goes all the way into what needs none.</summary>
    [Theory]
    [InlineData(12, "演武场：三", PanelID.Combat_PVPFace)]
    [InlineData(14, "夺宝：四", PanelID.RobFinishFace)]
    [InlineData(18, "每日挑战：二", PanelID.DailyDekaronFace)]
    [InlineData(20, "通天塔：二", PanelID.RidereFace)]
    public void Later_levels_lead_into_other_fights(int level, string lesson, PanelID there)
    {
        Enter(["name 云岚", "stage 1038", $"level {level}",
            .. Enumerable.Range(1000, 130).Append(999997).Where(group => group != 1100 + level).Select(static group => $"guide {group}")]);
        PlayUntil(() => seen.Contains(lesson), 5);
        Until(() => ZORUR.UIMgr.isOpenFace(there));
    }

    [Fact]
    public void The_hand_finds_what_stands_further_along_a_list()
    {
        Enter("name 云岚", "level 40", "guide 9998");
        ZORUR.FaceCenter.OpenChallengeFace(false, false);      // it goes back to its beginning for each look
        ZORUR.GuideMgr.CheckGuide(new GuideVO(1, new JSCGuideCfg
        {
            funType = (int)GuideFunctionType.force_click, param1 = $"{(int)PanelID.ChallengeFace}", param2 = "0", param3 = "Panel_Item_pn/Grid_go/ChallengeItem_6/hallOfFame",
            param4 = "", param5 = "3", param6 = "", param7 = "0", param8 = "", param9 = "", param11 = "",
        }));
        Until(() => Target?.Name == "hallOfFame");
    }

    [Fact]
    public void Where_the_road_is_closed_the_hand_leads_to_sweeping()
    {
        Enter(["name 云岚", "stage 1027", "level 10", .. Enumerable.Range(1000, 122).Concat([999995, 999997]).Select(static group => $"guide {group}")]);
        string[] known = ["AdvertisementFace/Sure_btn", "close_pn/Button_close_go", "SceStartAndEndAniFace/Button_Close_go",
            "悬空栈-1028/big_sce", "Button_level_go"];
        for (var look = 0; look < 60 && !Shows("SceSweepFace"); look++)
        {
            Watch(0.5);
            if (Target is not null) FollowHand();
            else Array.Exists(known, name => hand.Tap(name) == null);
        }
        Assert.Equal(["路封了，去扫荡", "扫荡"], seen);
        Assert.True(Mirror.Level > 10);
    }

    [Theory]
    [InlineData(1001, "点得越准")]
    [InlineData(3001, "点得越快")]
    public void The_first_banner_is_explained_as_its_leader_wants_it(int leader, string told)
    {
        const int lesson = 1015;
        Enter(["name 云岚", "stage 1007", "level 8", $"lineup 8 {leader} 1012",
            .. Enumerable.Range(1000, 130).Append(999997).Where(static group => group != lesson).Select(static group => $"guide {group}")]);
        PlayUntil(static () => GameMgr.instance is { isBattleStart: true }, 5);
        var banner = ZAD.TeamSkillMgr;
        banner.AddRage(banner.maxRage);
        Until(() => banner.isUseingSkill || hand.Tap("SkillATK_go/TeamSkill_go/Property_sp") == null && banner.isUseingSkill);
        Until(() => Target is not null && Text("GuideFace/GuideTip/Label_file")?.Contains(told, StringComparison.Ordinal) == true);
    }

    [Fact]
    public void Who_has_finished_it_is_left_alone()
    {
        Enter("name 云岚", "guide 9998");
        game.StepFor(2);
        Assert.Null(Step);
        Assert.False(ZORUR.UIMgr.isOpenFace(PanelID.GuideFace));
    }
}
