using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>A defense soul that a player owns.</summary>
public sealed class OwnedSoul
{
    public string Id { get; set; } = "";
    public uint Item { get; set; }
    public uint Level { get; set; }

    /// <summary>What has gathered for the next level.</summary>
    public uint Exp { get; set; }

    public uint Stars { get; set; }
    public uint Awakened { get; set; }

    /// <summary>Who wears it; 0 for nobody.</summary>
    public uint Hero { get; set; }

    /// <summary>The drawn attributes, one for each star.</summary>
    public List<uint> Drawn { get; set; } = [];

    /// <summary>Nobody wears it and nothing was spent on it but stars: it may be used up.</summary>
    public bool IsSpare => Hero == 0 && Level == 0 && Exp == 0 && Awakened == 0;
}

public sealed class DefenseSoulState
{
    public Dictionary<string, OwnedSoul> Owned { get; set; } = [];

    /// <summary>How many there have ever been: the next one's id.</summary>
    public uint Made { get; set; }

    /// <summary>The soul that was recast last, and by place what it could have instead.</summary>
    public string Recast { get; set; } = "";
    public Dictionary<uint, uint> Offer { get; set; } = [];
}

// The defense souls. The client hears of every change at once.
partial class Player
{
    public DefenseSoulState DefenseSouls { get; set; } = new();

    public OwnedSoul Soul(string? id)
    {
        Refuse.Unless(id != null && DefenseSouls.Owned.ContainsKey(id), Code.BadRequest);
        return DefenseSouls.Owned[id!];
    }

    public IEnumerable<OwnedSoul> SoulsOf(uint hero) => DefenseSouls.Owned.Values.Where(soul => soul.Hero == hero);

    public void AddSouls(uint item, uint count)
    {
        for (var i = 0; i < count; i++) Add(new OwnedSoul { Item = item });
    }

    public void Add(OwnedSoul soul)
    {
        soul.Id = $"{++DefenseSouls.Made}";
        DefenseSouls.Owned[soul.Id] = soul;
        SoulChanged(soul);
    }

    public void SoulChanged(OwnedSoul soul) => Push(soul.Tell(new Push16052()));

    /// <summary>A soul is used up.</summary>
    public void Remove(OwnedSoul soul)
    {
        DefenseSouls.Owned.Remove(soul.Id);
        Push(new Push16054 { isDelID = soul.Id });
    }
}

static class DefenseSoulRecords
{
    public static T Tell<T>(this OwnedSoul soul, T record) where T : OwnDefSoulRecord
    {
        (record.defSoulID, record.itemID, record.heroID) = (soul.Id, soul.Item, soul.Hero);
        (record.strengthenLv, record.strengthenExp, record.starLv, record.awakenLv) = (soul.Level, soul.Exp, soul.Stars, soul.Awakened);
        record.recastAttrs = [.. soul.Drawn];
        return record;
    }

    /// <summary>As others see it on a hero.</summary>
    public static DefSoulRecord Shown(this OwnedSoul soul) => new()
    {
        defSoulID = soul.Id, itemID = soul.Item, heroID = soul.Hero, strengthLv = soul.Level, strengthExp = soul.Exp, starLv = soul.Stars, awakenLv = soul.Awakened,
    };
}
