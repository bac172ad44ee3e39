using Bannerhall.Game;

namespace Bannerhall.LocalServer;

// What a newcomer finds in the hall.
partial class Player
{
    /// <summary>Enough to raise the first hero a little, and to call a second one.</summary>
    static readonly (uint Item, uint Count)[] supplies = [(1140001, 20), (1140002, 5), (1130003, 15), (1130004, 30), (2021012, 10), (2021010, 12)];

    /// <summary>The first hero leads the line-up. Nobody is told: the client asks for everything soon.</summary>
    void BeginWith(uint hero, World world)
    {
        if (world.Tables.Find<JSCHerosCfg>((int)hero) is not { } row) return;
        Heroes[hero] = new OwnedHero { Id = hero, Stars = (uint)row.star_level };
        if (Lineup.Length > 0 && !Array.Exists(Lineup, static placed => placed > 0)) Lineup[0] = (int)hero;
        foreach (var (item, count) in supplies) Bag.TryAdd(item, count);
    }

    /// <summary>Makes the heroes ready for a client that signs in.</summary>
    public void PrepareHeroes(World world)
    {
        OpenPlaces(world);
        if (Heroes.Count == 0 && world.Tables.Find<JSCInitializeCfg>(1) is { } start) BeginWith((uint)start.heroID, world);
        foreach (var hero in Heroes.Values)
        {
            Skills.Follow(hero, world);
            HeroWorth.Update(this, hero, world);
        }
        Power = LineupPower;
    }
}
