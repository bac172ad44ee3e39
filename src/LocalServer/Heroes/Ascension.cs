using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>
/// A hero becomes one with a row of his own, who has his stars, his place, all that he wore and all that he has learned: both rows are of the
/// same type and have the same skills. The one he was begins anew.
/// </summary>
sealed class Ascension : Feature
{
    [Route]
    Response30300 Ascend(Request30300 ask, Player player)
    {
        var row = World.Tables.Find<JSCHerosCfg>((int)ask.heroID);
        Refuse.If(row is not { feishengOpen: 1, feishengHeroId: > 0 }, Code.BadRequest);
        Refuse.If(player.Heroes.ContainsKey(ask.heroID), Code.AtItsEnd);
        var source = player.Hero((uint)row!.feishengHeroId);
        Refuse.If(source.Stars < row.feishengHeroStar, Code.NeedsMore);
        player.Pay([.. Items.GetItemList(row.feishengItems).Select(static cost => ((int)cost.id, (int)cost.num))]);
        player.Join(ask.heroID, 1, World);
        var former = player.Heroes[source.Id] = new OwnedHero { Id = source.Id, Stars = source.Stars };
        (source.Id, source.Stars) = (ask.heroID, Math.Max(source.Stars, (uint)row.feishengChangeStar));
        player.Heroes[source.Id] = source;
        TakeOver(former.Id, source, player);
        player.PushSkills(former, World);
        player.PushSkills(source, World);
        BattleSouls.Tell(player, source, World);
        return new() { heroID = ask.heroID, itemList = [] };
    }

    /// <summary>He stands where he stood and wears what he wore.</summary>
    void TakeOver(uint from, OwnedHero hero, Player player)
    {
        Wearable[] all = [.. player.WornBy(from), .. player.SoulsOf(from), .. player.StonesOf(from)];
        foreach (var worn in all)
        {
            worn.Hero = hero.Id;
            worn.TellChange(player);
        }
        foreach (var id in new[] { from, hero.Id }) player.Push(new Push10958 { heroID = id, runeInfo = player.StoneRecord(id) });
        if (player.PetOf(from) is { Key: { } pet, Value: { } follower })
        {
            follower.Hero = hero.Id;
            player.PetChanged(pet, World);
        }
        player.CrossArena.Lineup = [.. player.CrossArena.Lineup.Select(place => place.Hero == from ? place with { Hero = hero.Id } : place)];
        if (player.Trial.Heroes.Remove(from, out var inTrial))
        {
            inTrial.Id = hero.Id;
            player.Trial.Heroes[hero.Id] = inTrial;
        }
        if (Array.IndexOf(player.Lineup, (int)from) is >= 0 and var at)
        {
            player.Lineup[at] = (int)hero.Id;
            player.Push(Snapshot.Of(player, World));      // who fights has no news of its own
        }
        player.HeroChanged(from, World);
        player.HeroChanged(hero.Id, World);
    }
}
