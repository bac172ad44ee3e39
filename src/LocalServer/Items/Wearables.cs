namespace Bannerhall.LocalServer;

/// <summary>What heroes wear and players own by the piece: equipment, treasures, defense souls, fate stones.</summary>
public abstract class Wearable
{
    public string Id { get; set; } = "";
    public uint Item { get; set; }
    public uint Level { get; set; }

    /// <summary>Who wears it; 0 for nobody.</summary>
    public uint Hero { get; set; }

    /// <summary>The owner's client hears what it is now.</summary>
    public abstract void TellChange(Player owner);

    public abstract void TellLoss(Player owner);
}

/// <summary>All that a player has of one sort.</summary>
public class Wearables<T> where T : Wearable, new()
{
    public Dictionary<string, T> Owned { get; set; } = [];

    /// <summary>How many there have ever been: the next one's id.</summary>
    public uint Made { get; set; }

    public IEnumerable<T> WornBy(uint hero) => Owned.Values.Where(piece => piece.Hero == hero);

    public T Get(string? id)
    {
        Refuse.Unless(id != null && Owned.ContainsKey(id), Code.BadRequest);
        return Owned[id!];
    }

    /// <summary>Those that are to be used up, none of them twice.</summary>
    public List<T> Take(string[]? ids, Predicate<T> isSpare)
    {
        var pieces = (ids ?? []).Distinct().Select(Get).ToList();
        Refuse.Unless(pieces.TrueForAll(isSpare), Code.BadRequest);
        return pieces;
    }

    public void Add(uint item, uint count, Player owner)
    {
        for (var i = 0; i < count; i++) Add(new T { Item = item }, owner);
    }

    public void Add(T piece, Player owner)
    {
        piece.Id = $"{++Made}";
        Owned[piece.Id] = piece;
        piece.TellChange(owner);
    }

    public void Remove(T piece, Player owner)
    {
        Owned.Remove(piece.Id);
        piece.TellLoss(owner);
    }
}

// Wearing. The client hears of every change at once.
partial class Player
{
    /// <param name="before">What the hero has in its place. Whoever wore the piece gets that for it.</param>
    public void PutOn(Wearable piece, OwnedHero hero, Wearable? before, World world)
    {
        var from = piece.Hero;
        Refuse.If(from == hero.Id, Code.BadRequest);
        piece.Hero = hero.Id;
        if (before != null)
        {
            before.Hero = from;
            before.TellChange(this);
        }
        piece.TellChange(this);
        if (from != 0) HeroChanged(from, world);
        HeroChanged(hero.Id, world);
    }

    public void TakeOff(Wearable piece, uint hero, World world)
    {
        Refuse.If(piece.Hero == 0 || piece.Hero != hero, Code.BadRequest);
        piece.Hero = 0;
        piece.TellChange(this);
        HeroChanged(hero, world);
    }

    /// <summary>A better piece makes its wearer stronger.</summary>
    public void Improved(Wearable piece, World world)
    {
        piece.TellChange(this);
        if (piece.Hero != 0) HeroChanged(piece.Hero, world);
    }
}
