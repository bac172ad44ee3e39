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
        Until(() => IsShown("ChallengeFace"));
        Tap("Ridere");
        Until(() => IsShown("RidereFace") && hand.Text("LabelCeng") == "第1层");
        game.StepFor(0.5);
        Assert.False(IsShown("KruunnuBuffInfo"));      // there are no stars to spend yet
        Tap("Level2_go");
        Assert.False(IsShown("KruunnuInfo"));
        Tap("Level1_go");
        Until(() => IsShown("KruunnuInfo"));
        var copper = Player.Copper;
        Tap("Ordinary_sp/OrdinaryBtn_sp");
        if (IsShown("DialogFace")) Tap("DialogFace/Btn_go/CancelBtn_sp");
        FightOn("RidereWinFace", "LoseUI");
        Until(() => IsShown("RidereWinFace/Obj_GradeStar_go/pingfenuieff1_go"));
        Assert.Equal(hand.Text("gold_txt"), $"{Player.Copper - copper}");
        Assert.True(State.star is 2 or 4 or 6, $"{State.star} stars");      // they count twice at this difficulty

        Tap("RidereWinFace/BackBtn_sp");
        Until(() => IsShown("RidereFace") && !IsShown("LoadingFace") && hand.Text("LabelCeng") == "第2层");
        Assert.True(IsShown("Level1_go/star1_1_sp") && IsShown("Level2_go/Select2_go") && !IsShown("Level1_go/Select1_go"));

        Tap("Obj_left_top_go/Button_back_go");      // the way that he came
        Until(() => IsShown("ChallengeFace"));
        Tap("Obj_left_top_go/Button_back_go");
        Until(() => IsShown("MainUI"));
    }
}
