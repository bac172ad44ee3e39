namespace Bannerhall.Game;

/// <summary>What a gem gives, with a button that sets it into the chosen piece or takes it out.</summary>
/// <remarks>Shows the gem that was chosen in <see cref="EquipData"/>.</remarks>
[Screen(PanelID.GemstoneInfoFace)]
public sealed partial class GemstoneInfoFaceMdt : MediatorBase<GemstoneInfoFaceView>
{
    public static readonly GameEvent Asked = new(PanelEventID.EQUIP_GEMSTONE_BUTTON_UPDATE);

    const int NoPlace = 40845, NoPlaceYet = 40848;

    InstanceIconItem InsIcon_inicon = new();
    string equipID = "";
    uint id, pos;
    EQUIP_GEMSTONE_TYPE type;

    static EquipData Data => ZORUR.GameDataMgr.equipData;

    public override void OnInit()
    {
        InsIcon_inicon = new InstanceIconItem(view.InsIcon_go, IconType.Icon_goods);
        view.Sprite_Bace_sp.OnTap(Screens.CloseGemstoneInfoFace);
        view.Function_btn.OnTap(OnClickFunction);
    }

    public override void OnOpen()
    {
        (equipID, id, type) = (Data.CurSeleteEquipId, (uint)Data.CurSeleteGemstoneID, Data.CurSeleteGemstoneType);
        var gem = Bag.GetPropUnitInCfg(id, 0);
        InsIcon_inicon.SetIconType(id);
        view.Info_txt.Text = (gem as GemstoneUnit)?.GetGamstoneAttStr() ?? "";
        view.Label_num_txt.Text = $"{(Bag.curPropNum != 0 ? Bag.curPropNum : gem.num)}";
        JSUtil.SetNameStr(view.Lable_name_txt, gem.config?.name ?? "", gem.Quatily);
        var isFromBag = type == EQUIP_GEMSTONE_TYPE.BAG;
        pos = (uint)(isFromBag ? Data.GetEquipUnit(equipID)?.GetGemstonePos() ?? 0 : Data.CurSeleteGemstonePos);
        view.Function_txt.Text = Text(isFromBag ? Texts.Wear : Texts.TakeOff);
    }

    public override void OnClose() => Bag.curPropNum = 0;

    void OnClickFunction()
    {
        if (pos == 0)
        {
            Say(Data.GetEquipUnit(equipID) is { HasLockedPlace: true } ? NoPlaceYet : NoPlace);
            return;
        }
        Asked.Raise();
        if (type == EQUIP_GEMSTONE_TYPE.BAG) MsgEquip.Instance.ReqEquipGemstonePut(equipID, id, pos);
        else MsgEquip.Instance.ReqEquipGemstoneTack(equipID, pos);
        Screens.CloseGemstoneInfoFace();
    }
}

[Template("UI/EquipUI/GemstoneInfoFace")]
public partial class GemstoneInfoUIPanel : PanelBase;

public sealed class GemstoneInfoFaceView : GemstoneInfoUIPanel;
