namespace Bannerhall.Game;

// Strengthens all that a hero wears up to a level. The server's own way to do so has no end but the last level and the last coin,
// so the client takes the steps one by one.
partial class MsgEquip
{
    /// <summary>The end is told like that of the server's own way: <see cref="MsgHero.AllGearStrengthened"/>.</summary>
    /// <param name="copper">No more than this is spent.</param>
    public void StrengthenTo(uint end, long copper, List<EquipUnit> pieces) => Step(Begin(end, copper, pieces));

    /// <summary>The server's own way, for a hero whose gear it brings to the end.</summary>
    /// <returns>False when there is no connection.</returns>
    public bool StrengthenAll(uint hero, uint end, long copper, List<EquipUnit> pieces)
    {
        Begin(end, copper, pieces);
        MsgHero.Instance.ReqYijianStrengthen(hero);
        if (!IsAwaited<Request10037>()) Data.climb = null;
        return Data.climb != null;
    }

    static GearClimb Begin(uint end, long copper, List<EquipUnit> pieces) =>
        Data.climb = new() { Pieces = pieces, End = end, Copper = copper, CostBefore = pieces.Sum(static piece => piece.usedCopper) };

    /// <summary>
    /// A level for each piece, so that all get as far if the copper doesn't bring them to the end. Where it does, half of the way at once:
    /// a lucky step brings two levels, and none shall lead beyond the end.
    /// </summary>
    static void Step(GearClimb now)
    {
        var left = now.Copper - now.Spent;
        var isEnough = left >= EquipData.PriceTo(now.End, now.Pieces);
        foreach (var piece in now.IsRefused ? [] : now.Pieces.Where(piece => piece.strengthenLv < now.End))
        {
            var price = isEnough ? 0 : piece.GetEquipStrengthenCost((int)piece.strengthenLv);
            if (price > left) continue;
            left -= price;
            for (var steps = isEnough ? Math.Max(1, (now.End - piece.strengthenLv) / 2) : 1; steps > 0; steps--)
            {
                var ask = new Request10007 { equipID = piece.equipId };
                if (SendNow(ask)) now.Awaited.Add(ask);
                else now.IsRefused = true;      // no connection: nothing of this is worth being sent later
            }
        }
        if (now.Awaited.Count > 0) return;
        Data.climb = null;
        MsgHero.AllGearStrengthened.Raise(new Response10037 { costCopper = (uint)now.Spent, addCrit = now.Lucky }, now.Spent > 0);
    }

    /// <returns>False for the answer to somebody else, who tells by himself what it has brought.</returns>
    static bool TakeStep(ServerMessage answer)
    {
        if (Data.climb is not { } now || answer.self == null || !now.Awaited.Remove(answer.self)) return false;
        if (answer.Body<Response10007>() is { } record)
        {
            AnalysisEquip(record, isHaveGemData: false);
            now.Lucky += record.addCrit;
        }
        now.IsRefused |= answer.code != 0;
        if (now.Awaited.Count == 0) Step(now);
        return true;
    }
}

/// <summary>All that a hero wears on its way to a level.</summary>
public sealed class GearClimb
{
    public required List<EquipUnit> Pieces { get; init; }
    public required uint End { get; init; }

    /// <summary>What the player has agreed to, and what the pieces had cost before.</summary>
    public required long Copper { get; init; }
    public required long CostBefore { get; init; }
    public uint Lucky { get; set; }
    public bool IsRefused { get; set; }
    public HashSet<Message> Awaited { get; } = [];

    public long Spent => Pieces.Sum(static piece => piece.usedCopper) - CostBefore;
}

partial class EquipData
{
    /// <summary>What is under way; what it has brought is told at its end.</summary>
    public GearClimb? climb;
}
