using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

public sealed class RenamingTests : FeatureJourney
{
    [Fact]
    public void Nobody_pays_for_a_name_before_he_has_read_the_price()
    {
        SignIn(static player =>
        {
            player.NameTimes = NameRules.Free;
            player.Wealth[ItemData.GOLD] = 500;
        });
        lock (World.Gate)
        {
            ZORUR.FaceCenter.OpenPlayerChangeNameFace();
            Tap("ran_sp");
            Tap("PlayerChangeNameFace/ok_btn");
        }
        AwaitAnswers();
        Assert.Equal(500u, Player.Gold);
        Tap("PlayerChangeNameFace/ok_btn");
        Until(() => Player.Gold == 500 - NameRules.Price);
    }
}
