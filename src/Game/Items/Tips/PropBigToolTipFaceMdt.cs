using System.Globalization;

namespace Bannerhall.Game;

/// <summary>An item with its description and a count; it stays until it is tapped away.</summary>
[Screen(PanelID.PropBigToolTipFace)]
public sealed partial class PropBigToolTipFaceMdt : MediatorBase<PropBigToolTipFaceView>
{
    public enum TipsType { prop = 1 }

    TipsType tipsType;
    InstanceIconItem icon;

    public void SetData(TipsType kind) => tipsType = kind;

    public override void OnInit()
    {
        icon = new InstanceIconItem(view.InsIcon_go, IconType.Icon_goods);
        view.Sprite_Bace_sp.OnTap(Screens.ClosePropBigToolTipFace);
    }

    public override void OnOpen()
    {
        view.Obj_Prop_go.Active = tipsType == TipsType.prop;
        if (tipsType != TipsType.prop) return;
        var item = Bag.GetPropUnitInCfg((uint)Bag.curPropID, 0);
        icon.SetIconType(item.id);
        view.Info_txt.Text = item.Describe;
        view.Label_num_txt.Text = (Bag.curPropNum != 0 ? (uint)Bag.curPropNum : item.num).ToString(CultureInfo.InvariantCulture);
        JSUtil.SetNameStr(view.Lable_name_txt, item.config?.name ?? "", item.Quatily);
    }

    public override void OnClose() => Bag.curPropNum = 0;
}

[Template("UI/Items/PropBigToolTipFace")]
public partial class PropBigToolTipUIPanel : PanelBase;

public sealed class PropBigToolTipFaceView : PropBigToolTipUIPanel;
