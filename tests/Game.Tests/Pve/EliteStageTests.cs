namespace Bannerhall.Game.Tests;

public sealed class EliteStageTests : FeatureJourney
{
    [Fact]
    public void Entries_are_offered_for_the_stage_that_is_looked_at()
    {
        const uint left = 2001, shown = 2002;
        SignIn(player =>
        {
            player.Level = 60;
            player.BeginDay(World);
            player.Wealth[ItemData.GOLD] = 1000;
            foreach (var stage in new[] { left, shown }) player.Stages[stage] = new() { IsPassed = true, Stars = 3, Used = 3 };
        });
        var levels = Levels;
        levels.curMapID = left;
        ZORUR.FaceCenter.OpenSceneInfoFace();
        Until(() => Shows("Button_add_enterCount_go"));
        lock (World.Gate)      // the answer takes its time
        {
            Tap("Button_add_enterCount_go");
            ZORUR.FaceCenter.CloseSceneInfoFace();
            Until(() => !Shows("SceneInfoFace"));
            levels.curMapID = shown;
            ZORUR.FaceCenter.OpenSceneInfoFace();
            Until(() => Shows("Button_add_enterCount_go"));
        }
        Rest(0.5);
        Assert.False(Shows("DialogFace"));
        Tap("Button_add_enterCount_go");
        Tap("DialogFace/Btn_go/OKBtn_sp");
        Until(() => levels.GetCheckPointUnit(shown).surpEnterCount == 3);
        Assert.Equal(0u, levels.GetCheckPointUnit(left).surpEnterCount);
    }

    [Fact]
    public void Entries_that_are_being_bought_are_not_offered_once_more()
    {
        const uint stage = 2001;
        SignIn(player =>
        {
            (player.Level, player.VipLevel) = (60, 4);
            player.BeginDay(World);
            player.Wealth[ItemData.GOLD] = 1000;
            player.Stages[stage] = new() { IsPassed = true, Stars = 3, Used = 3 };
        });
        Levels.curMapID = stage;
        ZORUR.FaceCenter.OpenSceneInfoFace();
        Tap("Button_add_enterCount_go");
        Until(() => Shows("DialogFace/Btn_go/OKBtn_sp"));
        TapBeforeAnswer("DialogFace/Btn_go/OKBtn_sp", "Button_add_enterCount_go");
        Rest(0.5);
        Assert.False(Shows("DialogFace"));
        Assert.Equal((950u, 0u), (Player.Gold, Player.Stages[stage].Used));
    }

    [Fact]
    public void What_a_stage_has_brought_is_never_shown_as_that_of_another()
    {
        const uint swept = 1001, shown = 1002;
        SignIn(static player =>
        {
            player.Level = 60;
            player.Wealth[ItemData.POWER] = 100;
            foreach (var stage in new[] { swept, shown }) player.Stages[stage] = new() { IsPassed = true, Stars = 3 };
        });
        var levels = Levels;
        levels.curMapID = swept;
        ZORUR.FaceCenter.OpenSceneInfoFace();
        Until(() => Shows("Button_sweep_one_go"));
        lock (World.Gate)
        {
            Tap("Button_sweep_one_go");
            ZORUR.FaceCenter.CloseSceneInfoFace();
            Until(() => !Shows("SceneInfoFace"));
            levels.curMapID = shown;
            ZORUR.FaceCenter.OpenSceneInfoFace();
            Tap("Button_sweep_one_go");
        }
        Until(() => Shows("RewardsBaoXiangFace") || Shows("SceSweepFace"));
        Assert.False(Shows("SceSweepFace"));
    }
}
