using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>A defense soul that a player owns.</summary>
public sealed class OwnedSoul : Wearable
{
    /// <summary>What has gathered for the next level.</summary>
    public uint Exp { get; set; }

    public uint Stars { get; set; }
    public uint Awakened { get; set; }

    /// <summary>The drawn attributes, one for each star.</summary>
    public List<uint> Drawn { get; set; } = [];

    /// <summary>Nobody wears it, and it has no level yet: it may be used up, as the client offers it.</summary>
    public bool IsSpare => Hero == 0 && Level == 0 && Awakened == 0;

    public override void TellChange(Player owner) => owner.Push(this.Tell(new Push16052()));
    public override void TellLoss(Player owner) => owner.Push(new Push16054 { isDelID = Id });
}

public sealed class DefenseSoulState : Wearables<OwnedSoul>
{
    /// <summary>The soul that was recast last, and by place what it could have instead.</summary>
    public string Recast { get; set; } = "";
    public Dictionary<uint, uint> Offer { get; set; } = [];
}

partial class Player
{
    public DefenseSoulState DefenseSouls { get; set; } = new();

    public OwnedSoul Soul(string? id) => DefenseSouls.Get(id);
    public IEnumerable<OwnedSoul> SoulsOf(uint hero) => DefenseSouls.WornBy(hero);

    /// <summary>A soul is used up.</summary>
    public void Remove(OwnedSoul soul) => DefenseSouls.Remove(soul, this);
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
        defSoulID = soul.Id, itemID = soul.Item, heroID = soul.Hero, strengthLv = soul.Level, strengthExp = soul.Exp, starLv = soul.Stars,
        awakenLv = soul.Awakened,
    };
}
