using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>The martial soul: each try fills its bar, and the fuller it is, the sooner it rises.</summary>
sealed class MartialSouls : Feature
{
    const int LeastGain = 8, MostGain = 16;

    [Route]
    Response10307 Tell(Request10307 ask, Player player)
    {
        var hero = Of(ask.heroID, player);
        return new() { level = hero.Soul, value = hero.SoulValue };
    }

    [Route]
    Response10309 Raise(Request10309 ask, Player player)
    {
        var hero = Of(ask.heroID, player);
        Refuse.If(hero.Soul >= Setting(Config.martial_soul_levels), Code.AtItsEnd);
        var row = World.Tables.Find<JSCWuhunCfg>((int)hero.Soul)!;
        player.Pay((row.item_id, row.item_use));
        var gain = (uint)Random.Next(LeastGain, MostGain + 1);
        hero.SoulValue += gain;
        hero.SoulSpent += (uint)row.item_use;
        // Nothing happens in the first quarter; from there the chance grows to certainty.
        var luck = Random.Next(row.low_prob, row.wuhun_maximum);
        if (hero.SoulValue >= row.wuhun_maximum || hero.SoulValue > row.low_prob && Random.Next(4) == 0 && luck < hero.SoulValue)
        {
            (hero.Soul, hero.SoulValue) = (hero.Soul + 1, 0);
            player.HeroChanged(hero.Id, World);
            player.AchievementsChanged(World);
        }
        return new() { level = hero.Soul, value = hero.SoulValue, addValue = gain };
    }

    /// <summary>What has gathered fades when a new day begins.</summary>
    OwnedHero Of(uint id, Player player)
    {
        var (hero, today) = (player.Hero(id), Player.Today(World));
        if (hero.SoulDay != today) (hero.SoulDay, hero.SoulValue) = (today, 0);
        return hero;
    }
}
