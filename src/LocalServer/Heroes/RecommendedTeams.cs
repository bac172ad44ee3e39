using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Rewards whoever has called all four heroes of a recommended line-up, once for each.</summary>
sealed class RecommendedTeams : Feature
{
    [Route]
    Response14201 Tell(Request14201 ask, Player player) => new() { roleHeroList = [.. player.Heroes.Keys], recommendHeroGetRecord = [.. player.RewardedTeams] };

    [Route]
    Response14203 Claim(Request14203 ask, Player player)
    {
        var row = World.Tables.Find<JSCRecommendheroCfg>((int)ask.giftID);
        Refuse.If(row == null || !row.Heroes.All(hero => player.Heroes.ContainsKey((uint)hero)), Code.NeedsMore);
        Refuse.Unless(player.RewardedTeams.Add(ask.giftID), Code.NothingToClaim);
        return new() { itemList = [.. player.GiveBox((uint)row!.rewardid, World)] };
    }
}

partial class Player
{
    /// <summary>Recommended line-ups whose reward was claimed.</summary>
    public HashSet<uint> RewardedTeams { get; set; } = [];
}
