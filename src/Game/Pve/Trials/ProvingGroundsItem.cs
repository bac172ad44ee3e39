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

    public void SetData(uint[] ids)
    {
        for (var i = 0; i < InsIcons.Length; i++)
        {
            var slot = InsIcons[i];
            slot.mTransform!.Object.Active = i < ids.Length;
            if (i < ids.Length)
                slot.SetIconType(ids[i], _ =>
                {
                    slot.GoodsIcon!.SetNumberState(false);
                    slot.GoodsIcon.SetTipsFace(true);
                });
        }
    }

    public override void OnDestroy()
    {
        foreach (var slot in InsIcons) slot.OnDestroy();
        InsIcons = [];
        base.OnDestroy();
    }
}
