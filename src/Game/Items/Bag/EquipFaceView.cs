namespace Bannerhall.Game;

[Template("UI/Items/EquipFace")]
public partial class EquipUIPanel : PanelBase
{
    [At("Bag_Panel")]                                     public SceneObject Bag_Panel;
    [At("Bag_Panel/Toggle/Toggle_Prop_tog")]              public Toggle Toggle_Prop_tog;
    [At("Bag_Panel/Toggle/Toggle_shipin_tog")]            public Toggle Toggle_shipin_tog;
    [At("Equip_Panel")]                                   public SceneObject Equip_Panel;
    [At("Equip_Panel/Toggle/Toggle_equip_tog")]           public Toggle Toggle_equip_tog;
    [At("Equip_Panel/Toggle/Toggle_equip_chip_tog")]      public Toggle Toggle_equip_chip_tog;
    [At("Treasure_Panel")]                                public SceneObject Treasure_Panel;
    [At("Treasure_Panel/Toggle/Toggle_baowu_tog")]        public Toggle Toggle_baowu_tog;
    [At("GodWeapon_Panel")]                               public SceneObject GodWeapon_Panel;
    [At("GodWeapon_Panel/Toggle/Toggle_GodWeapon_tog")]   public Toggle Toggle_GodWeapon_tog;
    [At("GodWeapon_Panel/Toggle/Toggle_GodWeaponChip_tog")] public Toggle Toggle_GodWeaponChip_tog;

    [At("Obj_prop_chip_go")]                                       public SceneObject Obj_prop_chip_go;
    [At("Obj_prop_chip_go/Panel_prop_pn/Grid_prop_go")]            public WrapContent Grid_prop_go;
    [At("Obj_prop_shipin_go")]                                     public SceneObject Obj_prop_shipin_go;
    [At("Obj_prop_shipin_go/Panel_shipin_pn/Grid_shipin_go")]      public WrapContent Grid_shipin_go;
    [At("Obj_equip_go")]                                           public SceneObject Obj_equip_go;
    [At("Obj_equip_go/Panel_equip_pn/Grid_equip_go")]              public WrapContent Grid_equip_go;
    [At("Obj_equip_go/Button_fenjie_btn")]                         public SceneObject Button_fenjie_btn;
    [At("Obj_equip_go/Button_fenjie_btn/EquipRecovery_redHint_go")] public SceneObject EquipRecovery_redHint_ny;
    [At("Obj_baowu_go")]                                           public SceneObject Obj_baowu_go;
    [At("Obj_baowu_go/Button_chongsheng_btn")]                     public SceneObject Button_chongsheng_btn;
    [At("Obj_baowu_go/Panel_baowu_pn/Grid_baowu_go")]              public WrapContent Grid_baowu_go;
    [At("Obj_equip_chip_go")]                                      public SceneObject Obj_equip_chip_go;
    [At("Obj_equip_chip_go/Panel_equip_chip_pn/Grid_equip_chip_go")] public WrapContent Grid_equip_chip_go;
    [At("Obj_godequip_go")]                                        public SceneObject Obj_godequip_go;
    [At("Obj_godequip_go/Panel_godequip_pn/Grid_godequip_go")]     public WrapContent Grid_godequip_go;
    [At("Obj_godWeaponChip_go")]                                   public SceneObject Obj_godWeaponChip_go;
    [At("Obj_godWeaponChip_go/Panel_godWeaponChip_pn/Grid_godWeaponChip_go")] public WrapContent Grid_godWeaponChip_go;
    [At("Empty_txt")]                                              public Label Empty_txt;

    [At("EquipSelectType_pl/PropType")]                public SceneObject propType_obj;
    [At("EquipSelectType_pl/PropType/all_bt")]         public Toggle Prop_all_tog;
    [At("EquipSelectType_pl/PropType/consume_bt")]     public Toggle Prop_consume_tog;
    [At("EquipSelectType_pl/PropType/material_bt")]    public Toggle Prop_material_tog;
    [At("EquipSelectType_pl/PropType/other_bt")]       public Toggle Prop_other_tog;
    [At("EquipSelectType_pl/DiamondType")]             public SceneObject Diamond_obj;
    [At("EquipSelectType_pl/DiamondType/all_bt")]      public Toggle Diamond_all_tog;
    [At("EquipSelectType_pl/DiamondType/attack_bt")]   public Toggle Diamond_attack_tog;
    [At("EquipSelectType_pl/DiamondType/life_bt")]     public Toggle Diamond_life_tog;
    [At("EquipSelectType_pl/DiamondType/phyDF_bt")]    public Toggle Diamond_phyDF_tog;
    [At("EquipSelectType_pl/DiamondType/mgcDF_bt")]    public Toggle Diamond_mgcDF_tog;
    [At("EquipSelectType_pl/DiamondType/other_bt")]    public Toggle Diamond_other_tog;
    [At("EquipSelectType_pl/equipType")]               public SceneObject equipType_obj;
    [At("EquipSelectType_pl/equipType/all_bt")]        public Toggle Equip_all_tog;
    [At("EquipSelectType_pl/equipType/weapon_bt")]     public Toggle Equip_weapon_tog;
    [At("EquipSelectType_pl/equipType/helmet_bt")]     public Toggle Equip_helmet_tog;
    [At("EquipSelectType_pl/equipType/armor_bt")]      public Toggle Equip_armor_tog;
    [At("EquipSelectType_pl/equipType/shoes_bt")]      public Toggle Equip_shoes_tog;
    [At("EquipSelectType_pl/treasureType")]            public SceneObject treasureType_obj;
    [At("EquipSelectType_pl/treasureType/all_bt")]     public Toggle Treasure_all_tog;
    [At("EquipSelectType_pl/treasureType/book_bt")]    public Toggle Treasure_book_tog;
    [At("EquipSelectType_pl/treasureType/ornament_bt")] public Toggle Treasure_ornament_tog;
    [At("EquipSelectType_pl/treasureType/exe_bt")]     public Toggle Treasure_exe_tog;

    [At("PropDetail_pl")]                                    public SceneObject PropDetail_pl;
    [At("PropDetail_pl/Limit_BG")]                           public SceneObject Limit_BG;
    [At("PropDetail_pl/PropDetail_BG")]                      public SceneObject PropDetail_BG;
    [At("PropDetail_pl/PropDetail_BG/icon")]                 public SceneObject InsIcon_go;
    [At("PropDetail_pl/PropDetail_BG/Label_name")]           public Label curPropName_txt;
    [At("PropDetail_pl/PropDetail_BG/Label_des")]            public Label curPropDes_txt;
    [At("PropDetail_pl/PropDetail_BG/Explain_txt")]          public Label Explain_txt;
    [At("PropDetail_pl/PropDetail_BG/Label_num/number_txt")] public Label curPropNum;
    [At("PropDetail_pl/PropDetail_BG/Button_use")]           public SceneObject BtnUsing;
    [At("PropDetail_pl/PropDetail_BG/Button_use/Label_but")] public Label curPropStateBt_txt;

    [At] public SceneObject BagItem;
    [At] public SceneObject EquipChipItem;
    [At] public SceneObject GodEquipItem;
}

public sealed class EquipFaceView : EquipUIPanel;
