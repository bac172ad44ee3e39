namespace Bannerhall.Game.Tests;

public sealed class HubTests : FeatureJourney
{
    [Fact]
    public void Arrows_go_on_from_where_the_player_has_moved_the_row()
    {
        SignIn(static player => player.Level = 70);
        ZORUR.FaceCenter.OpenPvpFace();
        Until(() => Shows("PvpFace"));
        Rest(0.5);
        var bar = hand.Find("PvpFace")!.GetBelow<Slider>(includeInactive: true)!;
        bar.Value = 1;
        Tap("PvpFace/Button_pn/Button_right_go");
        Assert.Equal(1, bar.Value, 0.01);
        Tap("PvpFace/Button_pn/Button_left_go");
        Assert.Equal(0.5, bar.Value, 0.01);
    }
}
