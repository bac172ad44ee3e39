namespace Bannerhall.Game;

[Template("UI/Rob/RobChipInfoFace")]
public partial class RobChipInfoUIPanel : PanelBase
{
    [At] public Label Label_refine01_key_txt, Label_refine01_value_txt, Label_refine02_key_txt, Label_refine02_value_txt, Label_refine03_key_txt,
        Label_refine03_value_txt;
}

/// <summary>A chip, told by the treasure that it is a part of.</summary>
[Screen(PanelID.RobChipInfoFace, "RobChipInfoFace")]
public sealed partial class RobChipInfoMdt : MediatorBase<RobChipInfoUIPanel>
{
    JSCItemCfg? itemCfg, propEquipCfg;
    Action? closeCall;
    InstanceIconItem? icon;

    public override int needPanelNum => 4;

    /// <param name="closed">Happens when the screen closes.</param>
    public void SetData(JSCItemCfg? chip, Action? closed = null) => (itemCfg, closeCall) = (chip, closed);

    public override void OnInit()
    {
        icon = new(view.Ins_icon_inicon, IconType.Icon_equip);
        view.Button_close_btn.OnTap(Screens.CloseRobChipInfoFace);
    }

    public override void OnOpen()
    {
        (view.Panel_info_pn.Depth, view.Panel_bjkuang_pn.Depth) = (view.depth + 3, view.depth + 2);
        if (itemCfg is not { } chip) return;
        propEquipCfg = chip.type is (int)PROP_TYPE.PT_EQUIP or (int)PROP_TYPE.PT_BAOWU ? chip
            : CfgMgr.Instance.GetExchangeCfg(chip.exchangeID) is { } made ? CfgMgr.Instance.GetItemCfg(made.itemID) : null;
        view.Label_name_txt.Text = Bag.GetNameStr(chip.name, chip.level);
        view.Label_tz_tile_txt.Text = chip.descrip;
        if (propEquipCfg is { } treasure) Show(treasure);
    }

    /// <summary>What it would be with nothing done to it, and how far the player's level lets it grow.</summary>
    void Show(JSCItemCfg treasure)
    {
        icon!.SetIconType((uint)treasure.id);
        var level = Player.Level;
        view.Label_strengLevel_txt.Text = view.Label_jichu01_value_txt.Text = $"1/{level * 2}";
        view.Label_refine_txt.Text = $"{treasure.quality}";
        (view.Label_jichu02_key_txt.Text, view.Label_jichu02_value_txt.Text) = treasure.att_type_1 == ""
            ? ("", "")
            : (JSUtil.GetAttributeName(treasure.att_type_1), $"+{treasure.att_fix_1}");

        var refined = EquipData.GetRefineAtt(new EquipUnit { id = (uint)treasure.id });
        view.Obj_refine_go.Active = refined.Count > 0;
        if (refined is not [var first, var second, ..]) return;
        (view.Label_refine01_key_txt.Text, view.Label_refine01_value_txt.Text) = (Text(Texts.Refining), $"1/{level / 2}");
        (view.Label_refine02_key_txt.Text, view.Label_refine02_value_txt.Text) = Line(first);
        (view.Label_refine03_key_txt.Text, view.Label_refine03_value_txt.Text) = Line(second);

        static (string, string) Line(EquipAtt gain) => gain.key == "" ? ("", "") : (gain.key, $"+{gain.value}");
    }

    public override void OnClose() => closeCall?.Invoke();

    public override void OnDestroy() => closeCall = null;
}
