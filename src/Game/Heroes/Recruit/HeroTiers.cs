namespace Bannerhall.Game;

/// <summary>Lays tiers of heroes one below the other. An empty tier is hidden and takes no room.</summary>
/// <param name="start">Where the first one stands in its list.</param>
/// <param name="columns">Heroes in a row.</param>
sealed class HeroTiers(SceneObject template, int start, int columns)
{
    const int Height = 430, FurtherRow = 275;
    int top = start;

    public IEnumerable<CardPreviewItem> Fill(SceneObject tier, IReadOnlyList<uint> heroes, bool isShowLevel)
    {
        tier.Active = heroes.Count > 0;
        if (heroes.Count == 0) return [];
        tier.Transform.LocalPosition = new Vector3(0, top, 0);
        top -= (heroes.Count - 1) / columns * FurtherRow + Height;
        var grid = tier.GetAllBelow<Grid>(includeInactive: true).First();
        var items = heroes.Select(hero => Add(grid, hero, isShowLevel)).ToList();
        grid.Reposition();
        return items;
    }

    CardPreviewItem Add(Grid grid, uint hero, bool isShowLevel)
    {
        var o = template.Instantiate(grid.Object);
        o.Active = true;
        var item = new CardPreviewItem();
        item.OnAwake(o);
        item.UpdateView(hero, isShowLevel);
        return item;
    }
}
