namespace Bannerhall.Game;

// What a battle is told of a hero.
partial class HeroUnit
{
    public HERO_LINEUP lineup;

    public HeroUnitCsObj ToCSObj() => new()
    {
        id = id, state = state, lineup = lineup, quatily = quatily, lv = lv, starLevel = starLevel, power = power, armyOfficial = armyOfficial,
    };
}

/// <summary>A hero's battle copy; its fields' names are the keys that the battle reads.</summary>
public sealed partial class HeroUnitCsObj
{
    public uint id;
    public HERO_STATE state;
    public HERO_LINEUP lineup;
    public int quatily;
    public uint lv, starLevel, power, armyOfficial;
}
