namespace Bannerhall.Game;

/// <summary>Shows what was won, and what can be.</summary>
static class Prizes
{
    /// <summary>Together with what waits to be shown already.</summary>
    public static void Show(IEnumerable<(uint Id, uint Num)> won)
    {
        foreach (var (id, num) in won)
            if (num > 0) ZORUR.GameDataMgr.propData.GetRewardsList().Add(new PropUnit { id = id, num = num });
        ZORUR.FaceCenter.OpenRewardsFace([]);
    }

    /// <summary>This and nothing else.</summary>
    public static void ShowOnly(params IEnumerable<(uint Id, uint Num)> won)
    {
        ZORUR.GameDataMgr.propData.AddRewardsList([]);
        Show(won);
    }

    /// <inheritdoc cref="ShowOnly(IEnumerable{ValueTuple{uint, uint}})"/>
    public static void ShowOnly(ItemRecord[]? won) => ShowOnly((won ?? []).Select(static it => (it.itemID, it.itemNum)));
}
