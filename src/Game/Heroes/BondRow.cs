namespace Bannerhall.Game;

/// <summary>A row with a bond and the icons of its members, one in each place of a grid.</summary>
public abstract class BondRow : ItemBase
{
    protected readonly List<InstanceIconItem> icons = [];

    protected void TakePlaces(Grid grid)
    {
        foreach (var place in grid.Transform.Children) icons.Add(new InstanceIconItem(place, IconType.Icon_hero));
    }
}
