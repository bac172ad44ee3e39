using static Bannerhall.Game.UIModelDisplayType;

namespace Bannerhall.Game.Tests;

public sealed class GeneralsTests : FeatureJourney
{
    static IEnumerable<string> Standing =>
        UIModelDisplayMgr.Instance.GetModelDisplay(MDT_Heros)!.Models.Values.Where(static model => model.Alive() is { Active: true })
            .Select(static model => model.Name.Replace("(Clone)", "")).Order();

    void ComeFar() => SignIn(static player =>
    {
        player.Level = 60;
        for (var stage = 1001u; stage <= 1025; stage++) player.Stages[stage] = new() { IsPassed = true, Stars = 3 };
    });

    [Fact]
    public void Generals_stand_on_the_map_and_step_aside_for_the_one_who_is_looked_at()
    {
        ComeFar();
        UIModelDisplayMgr.Instance.Init();
        UIModelDisplayMgr.Instance.AttachObject(MDT_Heros, 1001, null, isHero: true);      // left by an earlier screen
        Until(() => Standing.SequenceEqual([CfgMgr.Instance.GetHerosCfg(1001)!.icon]));
        ZORUR.FaceCenter.OpenSceneFace(isShowOpenAnimation: false, toggle: 3);
        if (ZORUR.FaceCenter.sceStartAndEndAniMdt != null) ZORUR.FaceCenter.CloseCheckStartAndEndAniFace();
        string[] generals = [.. Enumerable.Range(5101, 5).Select(static id => CfgMgr.Instance.GetMonstersCfg(id)!.icon).Order()];
        Until(() => Standing.SequenceEqual(generals));

        Tap("独眼马贼-7001/mingjiang_sce");
        Until(() => Shows("SceMingjiangceFace") && Standing.SequenceEqual([CfgMgr.Instance.GetMonstersCfg(5101)!.icon]));
        Tap("SceMingjiangceFace/Button_close_go");
        Until(() => Standing.SequenceEqual(generals));

        Tap("Button_putong_go");
        Until(() => !Standing.Any());
    }

    [Fact]
    public void Who_looks_for_what_a_general_leaves_behind_may_fight_him_without_having_seen_the_map()
    {
        const uint general = 7001;
        ComeFar();
        var levels = Levels;
        Assert.Equal(0, levels.enter_surp_cound);
        levels.curMapID = general;
        ZORUR.FaceCenter.OpenSceneMingjiangceInfoFace();
        Until(() => Shows("SceMingjiangceFace") && ZORUR.LevelMgr.CanEnterCP_bigCount(levels.GetCheckPointUnit(general), 1, isFloat: false));
        levels.enter_surp_cound = 0;
        MsgRequestManage.Renewed.Raise();      // a new day, while he stands before him
        Until(() => levels.enter_surp_cound > 0);
    }

    [Fact]
    public void Who_comes_back_to_a_general_finds_him_whatever_stage_he_has_looked_at_meanwhile()
    {
        const int elsewhere = 1003;
        ComeFar();
        Levels.curMapID = 7001;
        ZORUR.FaceCenter.OpenSceneMingjiangceInfoFace();
        Until(() => Shows("SceMingjiangceFace"));
        var general = Text("SceMingjiangceFace");
        Tap("Obj_info/Button_buzhen_go");
        Until(() => Shows("TeamFace"));
        ZORUR.GameDataMgr.faceGotoData.FaceGoto(elsewhere);      // where one of his heroes' pieces are
        Until(() => Shows("SceneInfoFace"));
        ZORUR.FaceCenter.CloseSceneFace();
        Until(() => Shows("TeamFace"));
        ZORUR.FaceCenter.CloseTeamFace();
        Until(() => Shows("SceMingjiangceFace"));
        Assert.Equal(general, Text("SceMingjiangceFace"));
    }

    [Fact]
    public void The_map_comes_back_with_the_chapter_that_it_was_left_with()
    {
        ComeFar();
        ZORUR.FaceCenter.OpenSceneFace(isShowOpenAnimation: false, toggle: 3);
        Until(() => Shows("SceneFace"));
        var levels = Levels;
        var left = levels.curChapterId;
        ZORUR.FaceCenter.OpenDailyDekaronFace(FunctionType.CBT_none);
        Until(() => Shows("DailyDekaronFace") && !Shows("SceneFace"));
        ZORUR.FaceCenter.CloseDailyDekaronFace();
        Until(() => Shows("SceneFace"));
        Assert.Equal(left, levels.curChapterId);
    }

    [Fact]
    public void A_stage_is_named_with_its_own_chapter_though_the_map_has_been_turned()
    {
        const int firstStage = 1001;
        ComeFar();
        Levels.IsFirstOpenSceneFace = false;
        ZORUR.GameDataMgr.faceGotoData.FaceGoto(firstStage);
        Until(() => Shows("SceneFace"));
        var chapter = Levels.GetChapterUnit(1)!.cfg.chapter;
        Tap("Button_right_go");      // the stage opens in a moment
        Until(() => Shows("SceneInfoFace"));
        Assert.Equal(chapter, Text("Label_check_name_txt"));
    }
}
