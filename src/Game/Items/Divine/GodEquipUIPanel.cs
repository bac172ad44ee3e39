namespace Bannerhall.Game;

[Template("UI/GodEquip/GodEquipFace")]
public partial class GodEquipUIPanel : PanelBase
{
    // The weapon.
    [At] public Label publicName_txt;
    [At] public SceneObject Close_btn;
    [At] public Sprite GodEquipIcon_sp;
    [At] public SceneObject effectExchange_go;
    [At] public Panel GodEquipEffect_pn;
    [At] public UIEffect GodEquipEffect_go;
    [At] public SceneObject AccessPath_Btn;

    // The pages.
    [At("Toggle/Toggle_Info_tog")]     public Toggle Toggle_Info_tog;
    [At("Toggle/Toggle_Strength_tog")] public Toggle Toggle_Strength_tog;
    [At("Toggle/Toggle_Awaken_tog")]   public Toggle Toggle_Awaken_tog;
    [At("Toggle/Toggle_Refine_tog")]   public Toggle Toggle_Refine_tog;
    [At] public Label Info_font_txt;
    [At] public Label Strength_font_txt;
    [At] public Label Awaken_font_txt;
    [At] public Label Refine_font_txt;
    [At] public SceneObject Toggle_Strength_redHint_go;
    [At] public SceneObject Toggle_Awaken_redHint_go;
    [At] public SceneObject Toggle_Refine_redHint_go;
    [At] public SceneObject Obj_Info_go;
    [At] public SceneObject Obj_Strength_go;
    [At] public SceneObject Obj_Awaken_go;
    [At] public SceneObject Obj_Refine_go;

    // What it gives.
    [At] public Label Info_Quality_txt;
    [At] public Label Info_Atk_txt;
    [At] public Label Info_Phy_txt;
    [At] public Label Info_lv_txt;
    [At] public Label Info_Hp_txt;
    [At] public Label Info_Mag_txt;
    [At] public Panel Panel_Info_pn;
    [At] public Label Info_Introduction_txt;
    [At] public Label Info_Awaken_txt;
    [At] public Label InfoAwaken_Level_txt;
    [At] public Label InfoAwaken_Atk_txt;
    [At] public Label InfoAwaken_Hp_txt;
    [At] public Label InfoAwaken_Phy_txt;
    [At] public Label InfoAwaken_Mag_txt;
    [At] public Sprite InfoRefineBG_sp;
    [At] public Label InfoRefineAttLeft_txt;
    [At] public Label InfoRefineAttRight_txt;
    [At] public SceneObject Obj_ChipBar_go;
    [At] public Sprite Sprite_ChipBar_sp;
    [At] public Label Label_ChipNum_txt;
    [At] public Sprite Attach_Btn;
    [At] public Label attach_lb;

    // Strengthening.
    [At] public Label StrengthName_txt;
    [At] public Label StrengthLv_txt;
    [At] public Sprite StrengthBar_sp;
    [At] public Label StrengthBar_txt;
    [At] public SceneObject StrengthEffect_go;
    [At] public Label StrengthAttCur_txt;
    [At] public Label StrengthAttNext_txt;
    [At] public SceneObject StrengthProp01_go;
    [At] public SceneObject StrengthProp02_go;
    [At] public SceneObject StrengthProp03_go;
    [At] public SceneObject StrengthProp04_go;
    [At] public SceneObject StrengthOne_btn;
    [At] public SceneObject StrengthOne_redHint_go;
    [At] public SceneObject Strengthfive_btn;

    // Awakening.
    [At] public Label AwakenCurName_txt;
    [At] public Label AwakenNextName_txt;
    [At] public Label AwakenCurAtt_txt;
    [At] public Label AwakenNextAtt_txt;
    [At] public SceneObject AwakenEffect_go;
    [At] public Panel AwakenAttInfo_pn;
    [At] public Label AwakenAttInfo_txt;
    [At] public SceneObject AwakenProp01_go;
    [At] public SceneObject AwakenProp02_go;
    [At] public SceneObject Awaken_btn;
    [At] public SceneObject Awaken_redHint_go;

    // Refining.
    [At] public Label RefineName_txt;
    [At] public Sprite Refine_sp;
    [At] public Panel RefineAtt_pn;
    [At] public SceneObject RefineEffect01_go;
    [At] public SceneObject RefineNormal_btn;
    [At] public SceneObject RefineHigh_btn;
    [At] public SceneObject RefineSuper_btn;
    [At] public SceneObject RefineNormalCheck_sp;
    [At] public SceneObject RefineHighCheck_sp;
    [At] public SceneObject RefineSuperCheck_sp;
    [At] public Sprite RefineProp_sp;
    [At] public Label RefinePropNum_txt;
    [At] public SceneObject RefineOne_btn;
    [At] public Label RefineOne_txt;
    [At] public SceneObject RefineTen_btn;
    [At] public Label RefineTen_txt;
    [At] public SceneObject RefineSureEffet_go;
}
