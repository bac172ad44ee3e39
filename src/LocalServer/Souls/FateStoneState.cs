using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>A fate stone that a player owns.</summary>
public sealed class OwnedStone : Wearable
{
    public OwnedStone() => Level = 1;

    /// <summary>Souls that it has been given for the next level.</summary>
    public uint Fed { get; set; }

    /// <summary>Where it is worn, from 1 to 15; 0 for nowhere.</summary>
    public uint Place { get; set; }

    public FateStoneRecord Record => new() { runeID = Id, itemID = Item, level = Level, value = Fed, heroID = Hero, state = Place };

    public override void TellChange(Player owner) => owner.Push(new Push10956 { runeInfo = Record });
    public override void TellLoss(Player owner) => owner.Push(new Push10954 { runeID = Id });
}

public sealed class FateStoneState : Wearables<OwnedStone>
{
    /// <summary>Free prayers of today, when the next one is free, and all prayers so far.</summary>
    public uint FreePrayers { get; set; }
    public long NextFree { get; set; }
    public uint Prayers { get; set; }
}

partial class Player
{
    public FateStoneState FateStones { get; set; } = new();

    public OwnedStone Stone(string? id) => FateStones.Get(id);
    public IEnumerable<OwnedStone> StonesOf(uint hero) => FateStones.WornBy(hero);

    /// <summary>The stones of a hero by their places.</summary>
    public RuneRecord StoneRecord(uint hero)
    {
        var ids = new string[FateStoneRules.Places];
        foreach (var stone in StonesOf(hero)) ids[stone.Place - 1] = stone.Id;
        return new()
        {
            rune_1 = ids[0], rune_2 = ids[1], rune_3 = ids[2], rune_4 = ids[3], rune_5 = ids[4], rune_6 = ids[5], rune_7 = ids[6], rune_8 = ids[7],
            rune_9 = ids[8], rune_10 = ids[9], rune_11 = ids[10], rune_12 = ids[11], rune_13 = ids[12], rune_14 = ids[13], rune_15 = ids[14],
        };
    }
}
