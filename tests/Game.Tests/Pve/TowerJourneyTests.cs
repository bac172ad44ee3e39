namespace Bannerhall.Game.Tests;

/// <summary>A floor of the tower from the city and back: the choice of difficulty, the fight, what it brings, the next floor.</summary>
public sealed class TowerJourneyTests : JourneyTest
{
    static RidereAttrInfo State => ZORUR.GameDataMgr.ridereData.ridereAttrInfo;

    [Fact]
    public void A_floor_is_fought_paid_and_leads_to_the_next()
    {
        EnterAs("level 40", "lineup 40 1001 2001 3001 4001 1003 2002");
        Tap("Button_challenge_go");
        Until(() => Shows("ChallengeFace"));
        Tap("Ridere");
        Until(() => Shows("RidereFace") && Text("LabelCeng") == "第1层");
        game.StepFor(0.5);
        Assert.False(Shows("KruunnuBuffInfo"));      // there are no stars to spend yet
        Tap("Level2_go");
        Assert.False(Shows("KruunnuInfo"));
        Tap("Level1_go");
        Until(() => Shows("KruunnuInfo"));
        var copper = Mirror.Copper;
        Tap("Ordinary_sp/OrdinaryBtn_sp");
        if (Shows("DialogFace")) Tap("DialogFace/Btn_go/CancelBtn_sp");
        FightOn("RidereWinFace", "LoseUI");
        Until(() => Shows("RidereWinFace/Obj_GradeStar_go/pingfenuieff1_go"));
        Assert.Equal(Text("gold_txt"), $"{Mirror.Copper - copper}");
        Assert.True(State.star is 2 or 4 or 6, $"{State.star} stars");      // they count twice at this difficulty

        Tap("RidereWinFace/BackBtn_sp");
        Until(() => Shows("RidereFace") && !Shows("LoadingFace") && Text("LabelCeng") == "第2层");
        Assert.True(Shows("Level1_go/star1_1_sp") && Shows("Level2_go/Select2_go") && !Shows("Level1_go/Select1_go"));

        Tap("Obj_left_top_go/Button_back_go");      // the way that he came
        Until(() => Shows("ChallengeFace"));
        Tap("Obj_left_top_go/Button_back_go");
        Until(() => Shows("MainUI"));
    }
}
