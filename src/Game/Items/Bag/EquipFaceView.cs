namespace Bannerhall.Game;

[Template("UI/Items/EquipFace")]
public partial class EquipUIPanel : PanelBase
{
    [At("Obj_equip_go/Button_fenjie_btn/EquipRecovery_redHint_go")] public SceneObject EquipRecovery_redHint_ny;

    [At("EquipSelectType_pl/PropType")] public SceneObject propType_obj;
    [At("EquipSelectType_pl/PropType/all_bt")] public Toggle Prop_all_tog;
    [At("EquipSelectType_pl/PropType/consume_bt")] public Toggle Prop_consume_tog;
    [At("EquipSelectType_pl/PropType/material_bt")] public Toggle Prop_material_tog;
    [At("EquipSelectType_pl/PropType/other_bt")] public Toggle Prop_other_tog;
    [At("EquipSelectType_pl/DiamondType")] public SceneObject Diamond_obj;
    [At("EquipSelectType_pl/DiamondType/all_bt")] public Toggle Diamond_all_tog;
    [At("EquipSelectType_pl/DiamondType/attack_bt")] public Toggle Diamond_attack_tog;
    [At("EquipSelectType_pl/DiamondType/life_bt")] public Toggle Diamond_life_tog;
    [At("EquipSelectType_pl/DiamondType/phyDF_bt")] public Toggle Diamond_phyDF_tog;
    [At("EquipSelectType_pl/DiamondType/mgcDF_bt")] public Toggle Diamond_mgcDF_tog;
    [At("EquipSelectType_pl/DiamondType/other_bt")] public Toggle Diamond_other_tog;
    [At("EquipSelectType_pl/equipType")] public SceneObject equipType_obj;
    [At("EquipSelectType_pl/equipType/all_bt")] public Toggle Equip_all_tog;
    [At("EquipSelectType_pl/equipType/weapon_bt")] public Toggle Equip_weapon_tog;
    [At("EquipSelectType_pl/equipType/helmet_bt")] public Toggle Equip_helmet_tog;
    [At("EquipSelectType_pl/equipType/armor_bt")] public Toggle Equip_armor_tog;
    [At("EquipSelectType_pl/equipType/shoes_bt")] public Toggle Equip_shoes_tog;
    [At("EquipSelectType_pl/treasureType")] public SceneObject treasureType_obj;
    [At("EquipSelectType_pl/treasureType/all_bt")] public Toggle Treasure_all_tog;
    [At("EquipSelectType_pl/treasureType/book_bt")] public Toggle Treasure_book_tog;
    [At("EquipSelectType_pl/treasureType/ornament_bt")] public Toggle Treasure_ornament_tog;
    [At("EquipSelectType_pl/treasureType/exe_bt")] public Toggle Treasure_exe_tog;

    [At("PropDetail_pl/PropDetail_BG/icon")] public SceneObject InsIcon_go;
    [At("PropDetail_pl/PropDetail_BG/Label_name")] public Label curPropName_txt;
    [At("PropDetail_pl/PropDetail_BG/Label_des")] public Label curPropDes_txt;
    [At("PropDetail_pl/PropDetail_BG/Label_num/number_txt")] public Label curPropNum;
    [At("PropDetail_pl/PropDetail_BG/Button_use")] public SceneObject BtnUsing;
    [At("PropDetail_pl/PropDetail_BG/Button_use/Label_but")] public Label curPropStateBt_txt;
}

public sealed class EquipFaceView : EquipUIPanel;
