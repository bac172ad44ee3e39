namespace Bannerhall.Game;

/// <summary>Things that the trial grounds may bring, side by side.</summary>
public sealed class ProvingGroundsItem : ItemBase
{
    InstanceIconItem[] InsIcons = [];

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        InsIcons = [.. viewGO.Transform.Children.Select(static place => new InstanceIconItem(place, IconType.Icon_goods))];
    }

    public void SetData(uint[] ids) => Fill(InsIcons, ids, static (slot, id) => slot.ShowKind(id));
}
