namespace Bannerhall.Game;

/// <summary>Chips of a piece of equipment or of a divine weapon: enough of them are put together, for more there are sources.</summary>
[Template("UI/Items/EquipFace", "EquipChipItem")]
public sealed partial class EquipChipItem : IconRow
{
    const int Compose = 2023;

    [At("Label_Name")] Label LabName;
    [At("Label_Num")] Label LabNum;
    [At("Button_go_btn")] SceneObject _button_go;
    [At("Button_go_btn/lable_buttonname")] Label BtnName;
    [At] SceneObject Streng_redHint_ny;

    PropUnit unit;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(Icon, IconType.Icon_goods);
        _button_go.OnTap(Act);
    }

    public void Init(PropUnit chip)
    {
        unit = chip;
        var needed = chip.Exchange?.needItemNum_1 ?? 0;
        var isEnough = chip.IsComposable;
        icon.SetIconType(chip.id, (UI_Icon _) =>
        {
            if (chip.Type == (int)PROP_TYPE.PT_GODEQUIP_CHIP) icon.GoodsIcon!.SetGodWeaponInfoFace(true);
            else if (chip.Type == (int)PROP_TYPE.PT_EQUIP_CHIP) icon.GoodsIcon!.SetEquipChipInfoFace(true);
            else icon.GoodsIcon!.SetTipsFace(true);
        });
        JSUtil.SetNameStr(LabName, chip.config!.name, chip.Quatily);
        value_sp.FillAmount = needed > 0 ? (float)chip.num / needed : 1;
        LabNum.Text = $"[{(isEnough ? "30ff00" : "ff6a50")}]{chip.num}/{needed}[-]";
        BtnName.Text = Text(isEnough ? Compose : Texts.FindMore);
        Streng_redHint_ny.Active = isEnough && !IsMissed;
    }

    /// <summary>What a second weapon takes is missing for the awakenings of the one that a hero of the line-up has.</summary>
    bool IsMissed => unit.Type == (int)PROP_TYPE.PT_GODEQUIP_CHIP && TeamNeeds.AwakensWith(unit, unit.Exchange?.needItemNum_1 ?? 0);

    void Act()
    {
        if (!unit.IsComposable)
        {
            Screens.OpenPropGetwayFace(unit.id, unit.Exchange?.needItemNum_1 ?? 0);
            return;
        }
        if (Screens.equipFaceMdt is { IsPieceExpected: true }) return;
        if (unit.Type == (int)PROP_TYPE.PT_EQUIP_CHIP) Screens.equipFaceMdt?.ExpectPiece();
        else if (!IsOpen(Function.DivineWeapons, isTip: true)) return;
        var exchange = (uint)unit.ExchangeId;
        TeamNeeds.AskFirst(IsMissed ? [unit.Name] : [], () => MsgProp.Instance.ReqExchange(exchange, 1, 0));
    }
}
