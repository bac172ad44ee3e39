namespace Bannerhall.Game.Tests;

public sealed class ArticleTests : FeatureJourney
{
    [Fact]
    public void A_liked_article_counts_one_more_and_stays_liked()
    {
        SignIn();
        ZORUR.FaceCenter.OpenGameHelperFace();
        Until(() => Text("Label_parise_state_txt") == "赞" && Text("Label_content_txt")!.StartsWith("万旗殿", StringComparison.Ordinal));
        var before = int.Parse(Text("Label_parise_txt")!);
        Tap("Button_parise_go");
        Until(() => Text("Label_parise_state_txt") == "已赞");
        Assert.Equal(before + 1, int.Parse(Text("Label_parise_txt")!));

        ZORUR.FaceCenter.CloseGameHelperFace();
        Rest(0.5);
        ZORUR.FaceCenter.OpenGameHelperFace();
        Until(() => Text("Label_parise_txt") == $"{before + 1}" && Text("Label_parise_state_txt") == "已赞");
    }
}
