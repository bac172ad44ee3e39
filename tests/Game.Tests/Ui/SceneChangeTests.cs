namespace Bannerhall.Game.Tests;

/// <summary>Screens that were still loading when the scene changed.</summary>
public sealed class SceneChangeTests : ScreenTest
{
    static void ChangeScene()
    {
        SceneMgr.SCENE_START_LOAD.Raise(0);
        AssetMgr.Clear();
    }

    [Fact]
    public void A_screen_that_was_loading_can_be_opened_again()
    {
        ZORUR.FaceCenter.OpenHelpPlus(["1"]);
        Assert.True(ZORUR.UIMgr.isOpeningFace(PanelID.HelpPlus));
        ChangeScene();
        game.StepFor(0.5);
        Assert.False(ZORUR.UIMgr.isOpenFace(PanelID.HelpPlus));

        ZORUR.FaceCenter.OpenHelpPlus(["1"]);
        Until(() => ZORUR.UIMgr.isOpenFace(PanelID.HelpPlus));
    }

    [Fact]
    public void The_loading_screen_comes_though_its_own_load_was_dropped()
    {
        ZORUR.FaceCenter.OpenLoadingFace();
        ChangeScene();
        Until(() => ZORUR.UIMgr.isOpenFace(PanelID.LoadingFace));
    }
}
