namespace Bannerhall.Game.Tests;

/// <summary>What the map shows by itself of the chapters' goals.</summary>
public sealed class ChapterGoalTests : FeatureJourney
{
    [Fact]
    public void What_was_earned_comes_before_the_next_goal()
    {
        SignIn(player =>
        {
            player.Level = 9;
            foreach (var stage in Levels.GetChapterList(FunctionType.CBT_normal)![0].chckArr)
                player.Stages[stage] = new() { IsPassed = true, Stars = 3 };
        });
        foreach (var goal in (string[])["通过白鬃草坡的所有关卡", "通过旧旗驿道的所有关卡"])
        {
            ZORUR.FaceCenter.OpenSceneFace(isShowOpenAnimation: false, toggle: 1);
            RunNews();
            Until(() => Shows("SceAimBoxFace") && hand.Reads(goal), goal);
            Tap("SceAimBoxFace/close_pn/Button_close_go");
            ZORUR.FaceCenter.CloseSceneFace();
            Until(() => !Shows("SceneFace"));
        }
        Until(() => !Shows("SceAimBoxFace"));
        Mirror.ID++;      // somebody else who plays on this device hasn't seen them
        ZORUR.FaceCenter.OpenSceneFace(isShowOpenAnimation: false, toggle: 1);
        Until(() => Shows("SceAimBoxFace"));
    }

    [Fact]
    public void A_lesson_of_the_map_has_it_to_itself()
    {
        SignInAfterTheFirstChapter();
        ZORUR.FaceCenter.OpenSceneFace(isShowOpenAnimation: false, toggle: 1);
        ZORUR.GuideMgr.guideVO = new GuideVO(1, new JSCGuideCfg());
        Until(() => Shows("SceneFace"));
        game.StepFor(2);
        Assert.False(Shows("SceAimBoxFace"));

        ZORUR.GuideMgr.guideVO = null;
        ZORUR.FaceCenter.CloseSceneFace();
        Until(() => !Shows("SceneFace"));
        ZORUR.FaceCenter.OpenSceneFace(isShowOpenAnimation: false, toggle: 1);
        Until(() => Shows("SceAimBoxFace"));
    }

    /// <summary>News that have come after the map take nothing away from it.</summary>
    void RunNews()
    {
        Until(() => Shows("SceneFace"));
        ZORUR.FaceCenter.ClosePaoMaDeng();
        Until(() => !Shows("PaoMaDengFace"));
        ZORUR.GameDataMgr.liaoTianData.Announce("快报", 5);
    }

    void SignInAfterTheFirstChapter() => SignIn(static player =>
    {
        player.Level = 9;
        for (var stage = 1001u; stage <= 1008; stage++) player.Stages[stage] = new() { IsPassed = true, Stars = 3 };
    });
}
