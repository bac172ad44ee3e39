namespace Bannerhall.Game;

/// <summary>A divine weapon that lies in the bag.</summary>
[Template("UI/Items/EquipFace", "GodEquipItem")]
public sealed partial class GodEquipItem : IconRow
{
    [At("Label_Name")] Label LabName;
    [At("Label_Info")] Label info_txt;
    [At("Label_Num")] Label Label_GodEquipNum;
    [At("Button_go_btn")] SceneObject _button_go;

    PropUnit unit;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(Icon, IconType.Icon_goods);
        _button_go.OnTap(Open);
    }

    public void Init(PropUnit weapon)
    {
        unit = weapon;
        icon.SetIconType(weapon.id, (UI_Icon _) => icon.GoodsIcon!.SetGodWeaponInfoFace(true));
        JSUtil.SetNameStr(LabName, weapon.config!.name, weapon.Quatily);
        info_txt.Text = weapon.Describe;
        Label_GodEquipNum.Text = $"x{weapon.num}";
    }

    void Open()
    {
        if (!IsOpen(Function.DivineWeapons, isTip: true)) return;
        ZORUR.GameDataMgr.godEquipData.curGodEquipID = (int)unit.id;
        Screens.OpenGodEquipFace(GodEquipFaceMdt.GodEquipFaceToggle.Info);
    }
}
