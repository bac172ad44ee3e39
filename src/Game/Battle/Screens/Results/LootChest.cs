namespace Bannerhall.Game;

/// <summary>A chest that opens, and what was won jumps out of it to its places, one after the other.</summary>
sealed class LootChest(Sprite chest, IReadOnlyList<SceneObject> places, float restScale)
{
    const string Closed = "item/chest.gold", Open = "icon/chest.open";
    const float AppearsBefore = 0.5f, Apart = 0.12f, Seconds = 0.35f;

    readonly Vector3[] homes = [.. places.Select(static place => place.Transform.LocalPosition)];

    /// <param name="count">How many things lie in it; an empty chest doesn't show.</param>
    /// <param name="at">When it opens.</param>
    /// <param name="after">Does something so many seconds later.</param>
    public void Play(int count, float at, Action<float, Action> after)
    {
        (chest.Object.Active, chest.SpriteName) = (false, Closed);
        foreach (var place in places) place.Transform.LocalScale = Vector3.Zero;
        if (count == 0) return;
        after(at - AppearsBefore, () =>
        {
            chest.Object.Active = true;
            JSUtil.MoveScale(chest.Object, Vector3.Zero, Vector3.One, 0.2f, 0);
        });
        after(at, () => chest.SpriteName = Open);
        for (var i = 0; i < count && i < places.Count; i++)
        {
            var place = i;
            after(at + i * Apart, () => Leap(place));
        }
    }

    void Leap(int i)
    {
        var place = places[i];
        var leap = place.Get<Leap>() ?? place.Add<Leap>();
        (leap.From, leap.To, leap.Duration) = (chest.Transform.LocalPosition - place.Transform.Parent!.LocalPosition, homes[i], Seconds);
        leap.Restart();
        JSUtil.MoveScale(place, Vector3.Zero, new Vector3(restScale), Seconds, 0);
    }
}

/// <summary>Moves to its goal in an arc.</summary>
public sealed class Leap : TweenPosition
{
    const float Height = 120;

    protected override Vector3 Between(Vector3 from, Vector3 to, float share) =>
        base.Between(from, to, share) + Vector3.UnitY * (Height * 4 * share * (1 - share));
}
