namespace Bannerhall.Game.Tests;

/// <summary>From the city onto the map, into a battle, and back.</summary>
public sealed class CampaignJourneyTests : JourneyTest
{
    void OpenMapAsNewcomer()
    {
        EnterAsGuest();
        Tap("Button_level_go");
        Until(() => Shows("SceneFace"));
        game.StepFor(0.5);
    }

    void EnterFirstStage()
    {
        Tap("失羊谷-1001/big_sce");
        Tap("SceneInfoFace/Button_enter_go");
        Until(() => Shows("PlotFace_fixed_down"));
        Assert.False(Shows("CombatUI"));
        Tap("Button_jump_go");
    }

    [Fact]
    public void The_first_battle_is_won_paid_and_opens_the_next_stage()
    {
        OpenMapAsNewcomer();
        Assert.Equal((1001, 1), (Levels.NewOpenCheckID, Levels.curChapterId));
        Tap("断缰坡-1002/big_sce");
        Until(() => hand.Reads("请先通过"));
        Tap("马贼前哨-1007/big_sce");      // which wants a level
        Until(() => hand.Reads("先通过失羊谷"));
        Assert.False(Shows("SceneInfoFace"));

        var copper = Mirror.Copper;
        EnterFirstStage();
        FightOn("WinUI", "LoseUI");
        game.StepFor(3);
        Assert.True(Shows("WinUI"));
        Assert.Equal((95u, 20u), (Mirror.Tili, Mirror.Exp));
        Assert.InRange(Mirror.Copper, copper + 240 + 10, copper + 2 * 240);      // the stage's, and what the bandits have dropped

        Tap("ContinueBtn_sp");
        Until(() => Shows("SceneFace") && !Shows("LoadingFace"));
        Assert.Equal((1002, 3u), (Levels.NewOpenCheckID, Levels.GetCheckPointUnit(1001).stars));
        Assert.StartsWith("3/", Text("Label_sumStars_txt"));
        Assert.True(ZORUR.NotifyMgr.GetNotifyVo(NotifyType.NT_hero_exchange_equip).isShow);      // gear that the bandits have dropped
        Tap("失羊谷-1001/big_sce");      // one that was passed can be played again
        Until(() => Shows("SceneInfoFace"));
    }

    [Fact]
    public void Who_gives_up_pays_nothing_and_comes_back_to_the_map()
    {
        OpenMapAsNewcomer();
        EnterFirstStage();
        Until(() => Shows("CombatUI") && GameMgr.instance is { isStart: true });
        var (hero, reported) = (Roster.GetHeroListFighting()[0], 0.0);
        hero.hurt = 100;
        ZEventCenter.AddEventListener(GameMgr.REQCHECKFINISH, () => reported = hero.hurt);
        ZORUR.LevelMgr.GiveUp();
        Assert.Equal((100, 0), (reported, hero.hurt));      // some bosses are fought for the damage
        Until(() => Shows("SceneFace") && !Shows("LoadingFace"));
        game.StepFor(0.5);
        Assert.Equal((100u, CHECK_POINT_STATE.CPS_LOCK), (Mirror.Tili, Levels.GetCheckPointUnit(1001).state));
        Assert.False(Shows("WinUI"));
    }

    [Fact]
    public void Who_has_left_a_battle_that_counts_no_more_is_not_sent_to_the_city_again()
    {
        EnterAs("guide 9998", "level 20", "lineup 20 1001 2001 3001 4001", "stage 1003");
        Levels.IsFirstOpenSceneFace = false;
        ZORUR.LevelMgr.EnterCheckPoint(1002);
        Until(() => GameMgr.instance is { isStart: true });
        lock (World.Gate) Player.Fighting = 0;
        ZORUR.LevelMgr.GiveUp();
        Until(() => Shows("SceneFace") && !Shows("LoadingFace"));
        game.StepFor(2.5);
        Assert.Equal((true, false), (Shows("SceneFace"), ZAD.SceneMgr.isloading));
    }

    [Fact]
    public void Who_has_fought_for_what_he_hunts_is_still_after_it_on_the_map()
    {
        EnterAs("guide 9998", "level 20", "lineup 20 1001 2001 3001 4001", "stage 1003");
        Levels.IsFirstOpenSceneFace = false;
        var hunt = ZORUR.GameDataMgr.faceGotoData;
        hunt.AssinAimPropData(ItemData.GOLD, 5);
        ZORUR.LevelMgr.EnterCheckPoint(1002);
        Until(() => GameMgr.instance is { isStart: true });
        ZORUR.LevelMgr.GiveUp();
        Until(() => Shows("SceneFace") && !Shows("LoadingFace"));
        Assert.Equal(ItemData.GOLD, hunt.GetAimPropID());
    }

    [Fact]
    public void Who_goes_to_his_friends_from_a_result_for_stamina_can_leave_them()
    {
        const int friends = 17;
        EnterAs("guide 9998", "level 20", "lineup 20 1001 2001 3001 4001", "stage 1003");
        ZORUR.LevelMgr.EnterCheckPoint(1002);
        Until(() => GameMgr.instance is { isStart: true });
        ZORUR.GameDataMgr.faceGotoData.FaceGoto(friends);
        Until(() => Shows("BuddyFace") && Shows("Obj_left_top_go/Button_back_go"));
    }

    [Fact]
    public void A_stage_that_was_chosen_stays_the_one_whatever_is_looked_at_next()
    {
        const uint falls = 1004, fought = 1002, other = 1003;
        var before = TestTables.Set.Rows<JSCCheckpointCfg>().Single(static row => row.id == falls).need_checkpoint_id;
        EnterAs("guide 9998", "level 60", "lineup 60 1001 2001 3001 4001 1003 2002", $"stage {before}");
        ZORUR.GameDataMgr.faceGotoData.FaceGoto((int)falls);
        Tap("SceneInfoFace/Button_enter_go");      // far too easy: no fight
        Levels.curMapID = other;
        Until(() => Shows("WinUI"));
        Assert.Equal(CHECK_POINT_STATE.CPS_FINISH, Levels.GetCheckPointUnit(falls).state);

        ZORUR.LevelMgr.EnterCheckPoint(fought);
        Levels.curMapID = other;
        Until(() => GameMgr.instance is { isStart: true });
        Assert.Equal(fought, Levels.curMapID);
    }

    [Fact]
    public void Who_goes_on_at_once_after_a_win_without_a_fight_hears_how_the_chapter_ended()
    {
        const int last = 1016, before = 1015;
        EnterAs("guide 9998", "level 60", "lineup 60 1001 2001 3001 4001 1003 2002", $"stage {before}");
        Levels.IsFirstOpenSceneFace = false;
        ZORUR.GameDataMgr.faceGotoData.FaceGoto(last);
        Tap("SceneInfoFace/Button_enter_go");
        Tap("ContinueBtn_sp");
        Until(() => Shows("SceStartAndEndAniFace"));
        Assert.False(Shows("WinUI"));
    }

    [Fact]
    public void A_chapter_fills_the_window_whatever_shape_that_takes()
    {
        EnterAs("guide 9998", "level 60", "stage 1034");
        Levels.IsFirstOpenSceneFace = false;
        foreach (var width in new[] { 1280, 1720, 960 })
        {
            game.Resize(width, 720);      // while the map is closed
            ZORUR.FaceCenter.OpenSceneFace(isShowOpenAnimation: false, toggle: 1);
            Until(() => Shows("SceneFace"));
            AssertFilled();
            game.Resize(1500, 720);
            AssertFilled();
            ZORUR.FaceCenter.CloseSceneFace();
            Until(() => !Shows("SceneFace"));
        }

        static void AssertFilled()
        {
            Assert.True(Levels.curChapterId > 1);      // the first stands in the middle anyway
            var first = Levels.GetChapterUnit(Levels.curChapterId)!.chckArr[0];
            var page = ZORUR.FaceCenter.sceneFaceMdt!.GetGuideBtnTr(11, first, "")!.Parent!;
            Assert.Equal(0, page.Position.X, 0.01f);
            Assert.Equal(JSUtil.GetFitWidth(), page.Object.Get<Panel>()!.ClipSize.X);
        }
    }

    [Fact]
    public void A_jump_from_one_stage_to_another_shows_the_other()
    {
        EnterAs("guide 9998", "level 20", "stage 1003");
        foreach (var (way, name) in new[] { (1001, "失羊谷"), (1002, "断缰坡") })
        {
            ZORUR.GameDataMgr.faceGotoData.FaceGoto(way);
            game.StepFor(2);
            Until(() => Shows("SceneInfoFace"));
            Assert.Contains(name, Text("SceneInfoFace"));
        }
    }
}
