namespace Bannerhall.Game;

/// <summary>A material: how many there are, and what one is worth or how many are needed. A tap tells where to get more.</summary>
[Template("UI/EquipUI/EquipStrengthenFace", "EquipRefineItem")]
public sealed partial class EquipRefineItem : IconRow
{
    const int Experience = 2031;

    [At("refineNum")] Label LabNum;
    [At("refinExp")] Label LabExp;

    public uint ID { get; private set; }
    public uint Held => CountOf(ID);

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(icon_go, IconType.Icon_goods);
        viewGO.OnTap(() => Screens.OpenPropGetwayFace(ID));
    }

    public void Init(uint item, int worth) => Show(item, $"x{CountOf(item)}", $"{Text(Experience)}[5aff00]+{worth}[-]");

    public void Need(uint item, int count) =>
        Show(item, CountOf(item) >= count ? $"{CountOf(item)}/{count}" : JSUtil.GetRedTxt($"{CountOf(item)}/{count}"), "");

    void Show(uint item, string count, string note)
    {
        ID = item;
        icon.SetIconType(item, (UI_Icon _) => icon.GoodsIcon!.SetColor(CountOf(item) > 0));
        (LabNum.Text, LabExp.Text) = (count, note);
    }

    static uint CountOf(uint item) => Bag.GetPropUnitCount(item);
}
