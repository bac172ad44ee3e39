using Bannerhall.Game;

namespace Bannerhall.LocalServer;

// The heroes and the line-up.
partial class Player
{
    const int Fighters = PlacedHeroRecord.Fighters, Locked = -1;

    public Dictionary<uint, OwnedHero> Heroes { get; set; } = [];

    /// <summary>The line-up by place: fighters, substitutes, reserves. 0 is an empty place, -1 one that is still locked.</summary>
    public int[] Lineup { get; set; } = [];

    public OwnedHero Hero(uint id)
    {
        Refuse.Unless(Heroes.TryGetValue(id, out var hero), Code.NoSuchHero);
        return hero!;
    }

    /// <summary>A hero joins; who is here already leaves chips instead.</summary>
    public void Join(uint id, uint times, World world)
    {
        if (world.Tables.Find<JSCHerosCfg>((int)id) is not { } row) return;
        var isNew = !Heroes.ContainsKey(id);
        if (isNew)
        {
            Heroes[id] = new OwnedHero { Id = id, Stars = (uint)row.star_level };
            HeroChanged(id, world);
            PushSkills(Heroes[id], world);
            times--;
            TasksChanged(world);
        }
        Give((uint)row.next_ship, times * (uint)row.piece_change, world);
    }

    /// <summary>
    /// Works out what a hero is worth now and tells the client, with the power of the whole line-up. For the hero whom a request is about:
    /// the client takes the next news of a hero for its answer. Everybody else hears by <see cref="UpdateHeroes"/>.
    /// </summary>
    public void HeroChanged(uint id, World world)
    {
        var hero = Heroes[id];
        HeroWorth.Update(this, hero, world);
        Tell(hero, HeroRecords.Changed(this, hero, world));
    }

    /// <summary>
    /// Works out all heroes, and tells of each who is not what the client heard last. It follows every request of his and every morning, so whatever
    /// makes them stronger needs to tell nobody. What somebody else has done for him, or ends by itself, calls it: his next battle begins before he asks.
    /// </summary>
    public void UpdateHeroes(World world)
    {
        var common = HeroWorth.CommonOf(this, world);
        foreach (var hero in Heroes.Values)
        {
            HeroWorth.Update(this, hero, world, common);
            if (hero.Told == null) continue;      // the client has yet to ask for its heroes
            var record = HeroRecords.Changed(this, hero, world);
            if (hero.Told != NewsOf(hero, record)) Tell(hero, record);
        }
        LineupChanged();
    }

    /// <summary>An answer has told everything about a hero.</summary>
    public void WasTold(OwnedHero hero, World world) => hero.Told = NewsOf(hero, HeroRecords.Changed(this, hero, world));

    void Tell(OwnedHero hero, Push10302 record)
    {
        hero.Told = NewsOf(hero, record);
        // The attributes first: the client compares them when it hears of the hero.
        Push(new Push10304 { heroID = hero.Id, attInfo = hero.Attributes });
        LineupChanged();
        Push(record);
    }

    static string NewsOf(OwnedHero hero, Push10302 record) => RecordJson.Write(hero.Attributes) + RecordJson.Write(record);

    public void PushSkills(OwnedHero hero, World world) => Push(new Push10308 { heroID = hero.Id, skillList = HeroRecords.Skills(hero, world) });

    public uint PlaceOf(uint hero) => (uint)(Array.IndexOf(Lineup, (int)hero) + 1);

    public HERO_STATE StateOf(uint hero) => PlaceOf(hero) switch { 0 => HERO_STATE.HS_FREE, <= Fighters => HERO_STATE.HS_FIGHTING, _ => HERO_STATE.HS_RESCUE };

    /// <summary>Opens the places of the line-up that the player's level has come to; those that cost gold are bought.</summary>
    public void OpenPlaces(World world)
    {
        var places = world.Tables.All<JSCHeroEmbattleCfg>();
        if (Lineup.Length < places.Count) Lineup = [.. Lineup, .. Enumerable.Repeat(Locked, places.Count - Lineup.Length)];
        for (var i = 0; i < Lineup.Length; i++)
            if (Lineup[i] == Locked && places.TryGetValue(i + 1, out var row) && row is { is_open: true, costGold: <= 0 } && Level >= row.level) Lineup[i] = 0;
    }

    uint LineupPower => (uint)Lineup.Where(static hero => hero > 0).Sum(hero => Heroes.TryGetValue((uint)hero, out var placed) ? placed.Power : 0);

    public void LineupChanged()
    {
        if (Power == LineupPower) return;
        Power = LineupPower;
        Tell("power", Power);
    }
}

static partial class Code
{
    public const uint NoSuchHero = 10301;
    public const uint AtItsEnd = 10302;
    public const uint NeedsMore = 10303;
}
