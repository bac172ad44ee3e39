namespace Bannerhall.Game;

/// <summary>A material that a step takes: how many there are, grey and with a plus while there is none. A tap shows where it comes from.</summary>
public sealed class GodEquipStrengItem : ItemBase
{
    public const int OnlyOwned = -1, NoLimit = 0;

    InstanceIconItem _ins_icon = new();
    SceneObject PropAdd;

    public uint ID { get; private set; }
    public PropUnit propUnit { get; private set; }

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        _ins_icon = new InstanceIconItem(viewGO, IconType.Icon_goods);
        PropAdd = viewGO.Find("PropAdd")!;
        viewGO.OnTap(() =>
        {
            Screens.OpenPropGetwayFace(ID);
            GodEquipFaceMdt.PagesShown.Raise(false);
        });
    }

    /// <param name="needNum">Needed; or <see cref="OnlyOwned"/> for the count alone, or <see cref="NoLimit"/> where there is no next step.</param>
    public void Init(uint id, int needNum)
    {
        ID = id;
        propUnit = Bag.GetPropUnitInCfg(id, 0);
        PropAdd.Active = false;
        _ins_icon.SetIconType(id, (UI_Icon _) =>
        {
            var icon = _ins_icon.GoodsIcon!;
            icon.SetGoodNum(needNum switch { OnlyOwned => $"{propUnit.num}", NoLimit => "∞", _ => $"{propUnit.num}/{needNum}" });
            icon.SetColor(propUnit.num != 0);
            PropAdd.Active = propUnit.num == 0;
        });
    }

    public override void OnDestroy()
    {
        _ins_icon.OnDestroy();
        base.OnDestroy();
    }
}
