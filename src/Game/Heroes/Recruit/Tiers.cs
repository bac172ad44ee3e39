namespace Bannerhall.Game;

/// <summary>Lays the tiers of a pool one below the other. An empty one is hidden and takes no room.</summary>
/// <param name="start">Where the first one stands in its list.</param>
/// <param name="columns">Entries in a row.</param>
/// <param name="height">The room that a tier of one row takes; each further one takes <paramref name="furtherRow"/>.</param>
sealed class Tiers(int start, int columns, int height, int furtherRow)
{
    int top = start;

    /// <param name="add">Makes the entry of an id in the tier's grid.</param>
    public IEnumerable<T> Fill<T>(SceneObject tier, IReadOnlyCollection<uint> ids, Func<SceneObject, uint, T> add)
    {
        tier.Active = ids.Count > 0;
        if (ids.Count == 0) return [];
        tier.Transform.LocalPosition = new Vector3(0, top, 0);
        top -= (ids.Count - 1) / columns * furtherRow + height;
        var grid = tier.GetAllBelow<Grid>(includeInactive: true).First();
        var items = ids.Select(id => add(grid.Object, id)).ToList();
        grid.Reposition();
        return items;
    }
}
