namespace Bannerhall.Game;

[Template("UI/Rob/RobCompound")]
public partial class RobCompoundUIPanel : PanelBase;

/// <summary>A treasure that was just put together.</summary>
[Screen(PanelID.RobCompound, "RobCompoundFace")]
public sealed partial class RobCompoundFaceMdt : MediatorBase<RobCompoundUIPanel>
{
    JSCItemCfg? currItemCfg;
    InstanceIconItem? icon;

    public override int needPanelNum => 2;

    public void SetData(JSCItemCfg treasure) => currItemCfg = treasure;

    public override void OnInit()
    {
        icon = new(view.InsIcon_inicon, IconType.Icon_goods);
        view.ButtonDetail.OnTap(OnShowDetail);
        view.Button_close_go.OnTap(Screens.CloseRobCompoundFace);
    }

    public override void OnOpen()
    {
        if (currItemCfg is not { } treasure) return;
        icon!.SetIconType((uint)treasure.id);
        view.name_txt.Text = Bag.GetNameStr(treasure.name, treasure.level);
        view.ButtonDetail.Object.Active = treasure.item_type != (int)EQUIP_TYPE.ET_ROBEXP;
    }

    void OnShowDetail()
    {
        if (currItemCfg is { } treasure) Screens.OpenEquipInfoFace((uint)treasure.id);
    }

    public override void OnClose()
    {
        if (Screens.robFaceMdt is { isOpen: true } treasures) treasures.InitBaoWu();
    }
}
