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
            TakeOverSkills(hero, world);
            HeroWorth.Update(this, hero, world);
        }
        Power = LineupPower;
    }

    /// <summary>When the table takes a skill away from a hero, what he has learned goes over to the first of its type that he hasn't learned yet.</summary>
    static void TakeOverSkills(OwnedHero hero, World world)
    {
        var skills = NumberList.Uints(world.Tables.Find<JSCHerosCfg>((int)hero.Id)?.skills ?? "");
        foreach (var (former, level) in hero.Skills.Where(known => !skills.Contains(known.Key)).ToList())
        {
            var next = Array.Find(skills, skill => !hero.Skills.ContainsKey(skill) && world.Tables.Find<JSCSkillCfg>((int)skill) is { type: 0 or 1 or 5 } row
                && row.type == (world.Tables.Find<JSCSkillCfg>((int)former)?.type ?? row.type));
            if (next == 0) continue;
            hero.Skills.Remove(former);
            hero.Skills[next] = level;
        }
    }
}
