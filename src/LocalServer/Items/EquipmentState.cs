using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>A piece of equipment or a treasure that a player owns.</summary>
public sealed class OwnedPiece : Wearable
{
    public OwnedPiece() => Level = 1;

    public uint Refined { get; set; }
    public uint Stars { get; set; }

    /// <summary>What has gathered for the next level.</summary>
    public uint LevelExp { get; set; }
    public uint RefineExp { get; set; }

    public uint CopperSpent { get; set; }

    /// <summary>Gems by their places, from 1.</summary>
    public Dictionary<uint, uint> Gems { get; set; } = [];

    /// <summary>Nobody wears it, and it has gained no level yet: it may be used up.</summary>
    public bool IsPlain => Hero == 0 && Level == 1 && Refined == 0 && Stars == 0 && Gems.Count == 0;

    public override void TellChange(Player owner) => owner.Push(this.Tell(new Push10012()));
    public override void TellLoss(Player owner) => owner.Push(new Push10010 { equipID = Id });
}

partial class Player
{
    public Wearables<OwnedPiece> Equipment { get; set; } = new();

    public OwnedPiece Piece(string? id) => Equipment.Get(id);
    public IEnumerable<OwnedPiece> WornBy(uint hero) => Equipment.WornBy(hero);

    /// <summary>A piece is used up or given away.</summary>
    public void Remove(OwnedPiece piece) => Equipment.Remove(piece, this);
}

static class EquipmentRecords
{
    const uint Worn = 1;

    public static T Tell<T>(this OwnedPiece piece, T record) where T : EquipRecord
    {
        (record.equipID, record.itemID, record.heroID, record.state) = (piece.Id, piece.Item, piece.Hero, piece.Hero == 0 ? 0 : Worn);
        record.strengthenLevel = piece.Level;
        record.strengthenValue = piece.LevelExp;
        record.refineLevel = piece.Refined;
        record.refineValue = piece.RefineExp;
        (record.usedCopper, record.starLevel) = (piece.CopperSpent, piece.Stars);
        record.gem = [.. piece.Gems.Select(static gem => new GemRecord { pos = gem.Key, gemId = gem.Value })];
        return record;
    }
}
