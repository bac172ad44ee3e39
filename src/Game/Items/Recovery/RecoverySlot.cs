namespace Bannerhall.Game;

/// <summary>A place for something that is to be given back: a plus while it is empty, a minus once it is filled.</summary>
[Template("UI/Items/RecoveryFace", "RecoverySlot")]
public sealed partial class RecoverySlot : IconRow
{
    [At("Ins_icon")]  SceneObject Ins_icon;
    [At("AddBtn")]    SceneObject AddBtn;
    [At("RemoveBtn")] SceneObject RemoveBtn;

    Vector3 home;

    public bool IsFilled { get; private set; }

    public void Begin(IconType type, Vector3 place, Action add, Action remove)
    {
        icon = new InstanceIconItem(Ins_icon, type);
        mTransform!.LocalPosition = home = place;
        AddBtn.OnTap(add);
        RemoveBtn.OnTap(remove);
    }

    /// <param name="id">0 for nothing.</param>
    /// <param name="count">Shown on goods when it is not 0.</param>
    public void Show(uint id, uint count = 0)
    {
        IsFilled = id != 0;
        Ins_icon.Active = RemoveBtn.Active = IsFilled;
        AddBtn.Active = !IsFilled;
        if (!IsFilled) return;
        icon.SetIconType(id, (UI_Icon _) =>
        {
            if (count != 0) icon.GoodsIcon?.SetGoodNum(count);
        });
    }

    /// <summary>Moves to the fire in the middle.</summary>
    public void Gather(float seconds)
    {
        RemoveBtn.Active = false;
        var way = mTransform!.Object.GetOrAdd<TweenPosition>();
        (way.From, way.To, way.Duration) = (home, Vector3.Zero, seconds);
        way.Restart();
    }

    public void GoHome()
    {
        if (mTransform!.Object.Get<TweenPosition>() is { } way) way.Enabled = false;
        mTransform.LocalPosition = home;
    }
}
