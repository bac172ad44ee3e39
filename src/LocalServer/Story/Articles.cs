using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Who likes which article about the game.</summary>
public sealed class ArticleLikes
{
    public Dictionary<uint, HashSet<uint>> Players { get; set; } = [];
}

/// <summary>Counts who likes the articles; the other players of this server have read them too.</summary>
sealed class Articles : Feature
{
    const uint LikedByThirdOf = 3;

    [Route]
    Response14071 Tell(Request14071 ask, Player player) => new()
    {
        likedNum = (uint)(World.Robots.ByPower.Count(robot => (robot.Id + ask.articleID) % LikedByThirdOf == 0) + Likes(ask.articleID).Count),
        likedState = Likes(ask.articleID).Contains(player.Id) ? 1u : 0u,
    };

    [Route]
    void Like(Request14073 ask, Player player) => Refuse.Unless(Likes(ask.articleID).Add(player.Id), Code.BadRequest);

    /// <param name="article">Known by the text of its body.</param>
    HashSet<uint> Likes(uint article)
    {
        Refuse.If(World.Tables.Find<JSCTextStringCfg>((int)article) == null, Code.BadRequest);
        var all = World.Shared<ArticleLikes>().Players;
        return all.TryGetValue(article, out var known) ? known : all[article] = [];
    }
}
