namespace Bannerhall.Game;

[Template("UI/GodEquip/GodEquipFace")]
public partial class GodEquipUIPanel : PanelBase
{
    // The weapon.
    [At] public Label publicName_txt;
    [At] public SceneObject Close_btn, effectExchange_go, AccessPath_Btn;
    [At] public Sprite GodEquipIcon_sp;
    [At] public Panel GodEquipEffect_pn;
    [At] public UIEffect GodEquipEffect_go;

    // The pages.
    [At("Toggle/Toggle_Info_tog")] public Toggle Toggle_Info_tog;
    [At] public Toggle Toggle_Strength_tog, Toggle_Awaken_tog, Toggle_Refine_tog;
    [At] public Label Info_font_txt, Strength_font_txt, Awaken_font_txt, Refine_font_txt;
    [At] public SceneObject Toggle_Strength_redHint_go, Toggle_Awaken_redHint_go, Toggle_Refine_redHint_go, Obj_Info_go, Obj_Strength_go;
    [At] public SceneObject Obj_Awaken_go, Obj_Refine_go;

    // What it gives.
    [At] public Label Info_Quality_txt;
    [At] public Label Info_Atk_txt, Info_Phy_txt, Info_lv_txt, Info_Hp_txt, Info_Mag_txt, Info_Introduction_txt, Info_Awaken_txt;
    [At] public Label InfoAwaken_Level_txt, InfoAwaken_Atk_txt, InfoAwaken_Hp_txt, InfoAwaken_Phy_txt, InfoAwaken_Mag_txt;
    [At] public Label InfoRefineAttLeft_txt, InfoRefineAttRight_txt, Label_ChipNum_txt, attach_lb;
    [At] public Panel Panel_Info_pn;
    [At] public Sprite InfoRefineBG_sp, Sprite_ChipBar_sp, Attach_Btn;
    [At] public SceneObject Obj_ChipBar_go;

    // Strengthening.
    [At] public Label StrengthName_txt;
    [At] public Label StrengthLv_txt, StrengthBar_txt, StrengthAttCur_txt, StrengthAttNext_txt;
    [At] public Sprite StrengthBar_sp;
    [At] public SceneObject StrengthEffect_go, StrengthProp01_go, StrengthProp02_go, StrengthProp03_go, StrengthProp04_go, StrengthOne_btn;
    [At] public SceneObject StrengthOne_redHint_go, Strengthfive_btn;

    // Awakening.
    [At] public Label AwakenCurName_txt;
    [At] public Label AwakenNextName_txt, AwakenCurAtt_txt, AwakenNextAtt_txt, AwakenAttInfo_txt;
    [At] public SceneObject AwakenEffect_go, AwakenProp01_go, AwakenProp02_go, Awaken_btn, Awaken_redHint_go;
    [At] public Panel AwakenAttInfo_pn;

    // Refining.
    [At] public Label RefineName_txt;
    [At] public Sprite Refine_sp, RefineProp_sp;
    [At] public Panel RefineAtt_pn;
    [At] public SceneObject RefineEffect01_go, RefineNormal_btn, RefineHigh_btn, RefineSuper_btn, RefineNormalCheck_sp, RefineHighCheck_sp;
    [At] public SceneObject RefineSuperCheck_sp, RefineOne_btn, RefineTen_btn, RefineSureEffet_go;
    [At] public Label RefinePropNum_txt, RefineOne_txt, RefineTen_txt;
}
