using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>A piece of equipment or a treasure that a player owns.</summary>
public sealed class OwnedPiece
{
    public string Id { get; set; } = "";
    public uint Item { get; set; }
    public uint Level { get; set; } = 1;
    public uint Refined { get; set; }
    public uint Stars { get; set; }

    /// <summary>What has gathered for the next level.</summary>
    public uint LevelExp { get; set; }
    public uint RefineExp { get; set; }

    public uint CopperSpent { get; set; }

    /// <summary>Who wears it; 0 for nobody.</summary>
    public uint Hero { get; set; }

    /// <summary>Gems by their places, from 1.</summary>
    public Dictionary<uint, uint> Gems { get; set; } = [];

    /// <summary>Nobody wears it, and it has gained no level yet: it may be used up.</summary>
    public bool IsPlain => Hero == 0 && Level == 1 && Refined == 0 && Stars == 0 && Gems.Count == 0;
}

public sealed class EquipmentState
{
    public Dictionary<string, OwnedPiece> Pieces { get; set; } = [];

    /// <summary>How many there have ever been: the next one's id.</summary>
    public uint Made { get; set; }
}

// The equipment. The client hears of every change at once.
partial class Player
{
    public EquipmentState Equipment { get; set; } = new();

    public OwnedPiece Piece(string? id)
    {
        Refuse.Unless(id != null && Equipment.Pieces.ContainsKey(id), Code.BadRequest);
        return Equipment.Pieces[id!];
    }

    public IEnumerable<OwnedPiece> WornBy(uint hero) => Equipment.Pieces.Values.Where(piece => piece.Hero == hero);

    public void AddPieces(uint item, uint count)
    {
        for (var i = 0; i < count; i++)
        {
            var piece = new OwnedPiece { Id = $"{++Equipment.Made}", Item = item };
            Equipment.Pieces[piece.Id] = piece;
            PieceChanged(piece);
        }
    }

    public void PieceChanged(OwnedPiece piece) => Push(piece.Tell(new Push10012()));

    /// <summary>A piece is used up or given away.</summary>
    public void Remove(OwnedPiece piece)
    {
        Equipment.Pieces.Remove(piece.Id);
        Push(new Push10010 { equipID = piece.Id });
    }
}

static class EquipmentRecords
{
    const uint Worn = 1;

    public static T Tell<T>(this OwnedPiece piece, T record) where T : EquipRecord
    {
        (record.equipID, record.itemID, record.heroID, record.state) = (piece.Id, piece.Item, piece.Hero, piece.Hero == 0 ? 0 : Worn);
        (record.strengthenLevel, record.strengthenValue, record.refineLevel, record.refineValue) = (piece.Level, piece.LevelExp, piece.Refined, piece.RefineExp);
        (record.usedCopper, record.starLevel) = (piece.CopperSpent, piece.Stars);
        record.gem = [.. piece.Gems.Select(static gem => new GemRecord { pos = gem.Key, gemId = gem.Value })];
        return record;
    }
}
