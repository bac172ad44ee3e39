namespace Bannerhall.Game;

/// <summary>What a chip is a part of: the whole piece as it is when it is new, and how many of its chips are there.</summary>
/// <remarks>Shows the item that was chosen in <see cref="PropData.curPropID"/>.</remarks>
[Screen(PanelID.EquipChipInfoFace)]
public sealed partial class EquipChipInfoFaceMdt : MediatorBase<EquipChipinfoFaceView>
{
    const int ChipOfPiece = 10000;      // what the id of a chip is above that of its piece

    InstanceIconItem[] InsIcons = [];
    InstanceIconItem Ins_icon_inicon = new();
    JSCItemCfg? propEquipCfg;

    public override int needPanelNum => 4;

    public override void OnInit()
    {
        Ins_icon_inicon = new InstanceIconItem(view.Ins_icon_go, IconType.Icon_equip);
        InsIcons = [.. view.Grid_taozhuang_grd.Transform.Children.Select(static place => new InstanceIconItem(place, IconType.Icon_equip))];
        view.Button_close_btn.OnTap(Screens.CloseEquipChipInfoFace);
        view.Toggle_GetWay_tog.OnTap(ToggleGetWay);
    }

    public override void OnOpen()
    {
        view.Panel_info_pn.Depth = view.depth + 1;
        While(open: [MsgProp.StockChanged, MsgLogin.LevelReached], UpdatePanel);
        UpdatePanel();
        view.Panel_info_pn.Get<ScrollView>()?.ResetPosition();
    }

    void UpdatePanel()
    {
        var shown = Bag.GetPropUnitInCfg((uint)Bag.curPropID, 0);
        var chips = shown.Type is (int)PROP_TYPE.PT_EQUIP or (int)PROP_TYPE.PT_BAOWU ? null : shown.Exchange;
        propEquipCfg = chips == null ? shown.config : CfgMgr.Instance.GetItemCfg(chips.itemID);
        if (propEquipCfg is not { } row) return;
        JSUtil.SetNameStr(view.Label_name_txt, shown.config!.name, shown.Quatily);
        view.Obj_ChipBar_go.Active = chips != null;
        if (chips != null)
        {
            view.Sprite_ChipBar_sp.FillAmount = Math.Min(1, (float)shown.num / chips.needItemNum_1);
            view.Label_ChipNum_txt.Text = $"{shown.num}/{chips.needItemNum_1}";
        }
        Ins_icon_inicon.SetIconType((uint)row.id);
        view.InfoDetail_txt.Text = row.descrip;
        view.Label_refine_txt.Text = $"{row.quality}";
        view.Label_strengLevel_txt.Text = view.Label_jichu01_value_txt.Text = $"1/{2 * Player.Level}";

        var piece = new EquipUnit { id = (uint)row.id, refineLv = 0 };
        var (grown, refined) = (piece.attStrengList, piece.attRefineList);
        view.Label_jichu02_key_txt.Text = string.Join('\n', grown.Select(static line => line.key));
        view.Label_jichu02_value_txt.Text = string.Join('\n', grown.Select(static line => $"+{line.value}"));
        (view.Label_refine01_key_txt.Text, view.Label_refine01_value_txt.Text) = (Text(Texts.Refining), $"{piece.refineLv}");
        Show(refined.ElementAtOrDefault(0), view.Label_refine02_key_txt, view.Label_refine02_value_txt);
        Show(refined.ElementAtOrDefault(1), view.Label_refine03_key_txt, view.Label_refine03_value_txt);
        ShowSuit(piece);
        var awakening = EquipData.GetAwakenAtt(piece);
        view.Obj_Awaken_go.Active = awakening[0] != "" && awakening[1] != "";
        (view.Label_AwakenLevel_txt.Text, view.Label_Awaken_txt.Text) = (awakening[0], awakening[1]);
    }

    static void Show(EquipAtt? line, Label key, Label value) => (key.Text, value.Text) = line == null ? ("", "") : (line.key, $"+{line.value}");

    void ShowSuit(EquipUnit piece)
    {
        var suit = piece.SuitArr;
        view.Obj_taozhuang_go.Active = suit != null;
        if (suit == null) return;
        view.Label_tz_tile_txt.Text = EquipData.getSuitAttStrTileAndNo();
        view.Label_taozhuang_txt.Text = EquipData.getSuitAttStr(piece);
        foreach (var (i, icon) in InsIcons.Index()) icon.SetIconType((uint)suit[i]);
    }

    void ToggleGetWay()
    {
        if (propEquipCfg is not { } row) return;
        var chip = (uint)row.id + ChipOfPiece;
        Screens.OpenPropGetwayFace(chip, Bag.GetPropUnitInCfg(chip, 0).GetEquipComposeNeedChipNum());
    }
}

[Template("UI/EquipUI/EquipChipInfoFace")]
public partial class EquipChipInfoUIPanel : PanelBase;

public sealed class EquipChipinfoFaceView : EquipChipInfoUIPanel;
