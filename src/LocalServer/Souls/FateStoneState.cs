using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>A fate stone that a player owns.</summary>
public sealed class OwnedStone
{
    public string Id { get; set; } = "";
    public uint Item { get; set; }
    public uint Level { get; set; } = 1;

    /// <summary>Souls that it has been given for the next level.</summary>
    public uint Fed { get; set; }

    /// <summary>Who wears it, and in which place from 1 to 15; 0 for nobody.</summary>
    public uint Hero { get; set; }
    public uint Place { get; set; }

    public FateStoneRecord Record => new() { runeID = Id, itemID = Item, level = Level, value = Fed, heroID = Hero, state = Place };
}

public sealed class FateStoneState
{
    public Dictionary<string, OwnedStone> Owned { get; set; } = [];

    /// <summary>How many there have ever been: the next one's id.</summary>
    public uint Made { get; set; }

    /// <summary>Free prayers of today, when the next one is free, and all prayers so far.</summary>
    public uint FreePrayers { get; set; }
    public long NextFree { get; set; }
    public uint Prayers { get; set; }
}

// The fate stones. The client hears of every change at once.
partial class Player
{
    public FateStoneState FateStones { get; set; } = new();

    public OwnedStone Stone(string? id)
    {
        Refuse.Unless(id != null && FateStones.Owned.ContainsKey(id), Code.BadRequest);
        return FateStones.Owned[id!];
    }

    public IEnumerable<OwnedStone> StonesOf(uint hero) => FateStones.Owned.Values.Where(stone => stone.Hero == hero);

    public void AddStones(uint item, uint count)
    {
        for (var i = 0; i < count; i++)
        {
            var stone = new OwnedStone { Id = $"{++FateStones.Made}", Item = item };
            FateStones.Owned[stone.Id] = stone;
            StoneChanged(stone);
        }
    }

    public void StoneChanged(OwnedStone stone) => Push(new Push10956 { runeInfo = stone.Record });

    /// <summary>The stones of a hero by their places.</summary>
    public RuneRecord StoneRecord(uint hero)
    {
        var ids = new string[HeroUnit.Stones];
        foreach (var stone in StonesOf(hero)) ids[stone.Place - 1] = stone.Id;
        return new()
        {
            rune_1 = ids[0], rune_2 = ids[1], rune_3 = ids[2], rune_4 = ids[3], rune_5 = ids[4], rune_6 = ids[5], rune_7 = ids[6], rune_8 = ids[7],
            rune_9 = ids[8], rune_10 = ids[9], rune_11 = ids[10], rune_12 = ids[11], rune_13 = ids[12], rune_14 = ids[13], rune_15 = ids[14],
        };
    }
}
