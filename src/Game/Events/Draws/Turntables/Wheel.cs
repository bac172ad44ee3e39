namespace Bannerhall.Game;

/// <summary>One prize on a wheel.</summary>
public sealed class RaidersTurntableUnit
{
    public uint id, itemID, itemNum, position;

    /// <summary>How often it may still be exchanged for another.</summary>
    public uint refreshTimes;
}

/// <summary>A wheel with fourteen prizes, two of them grand.</summary>
/// <param name="places">The icons are its first children.</param>
/// <param name="usual">Shines where the needle stops.</param>
/// <param name="grand">The same for a grand prize.</param>
public sealed class Wheel(SceneObject places, SceneObject usual, SceneObject grand)
{
    readonly InstanceIconItem[] icons = [.. places.Transform.Children.Take(WheelRules.Places)
        .Select(static place => new InstanceIconItem(place, IconType.Icon_goods))];

    public void Show(IReadOnlyList<RaidersTurntableUnit?> prizes)
    {
        for (var i = 0; i < icons.Length; i++)
            if (prizes[i] is { itemID: > 0 } prize) icons[i].ShowGoods((int)prize.itemID, (int)prize.itemNum);
    }

    public void HideEffects() => usual.Active = grand.Active = false;

    public void PlayEffect(int place)
    {
        usual.Transform.LocalPosition = grand.Transform.LocalPosition = icons[place].mTransform!.LocalPosition;
        HideEffects();
        (WheelRules.IsGrand(place) ? grand : usual).Active = true;
    }

    public void OnDestroy()
    {
        foreach (var icon in icons) icon.OnDestroy();
    }
}
