namespace Bannerhall.Game;

[Template("UI/EquipUI/EquipStrengthenFace")]
public partial class EquipStrengthenUIPanel : PanelBase
{
    [At] public SceneObject Button_Close_btn;
    [At] public SceneObject Button_Left_btn;
    [At] public SceneObject Button_Right_btn;
    [At] public SceneObject shine;

    // The pages.
    [At] public Grid grid_go;
    [At] public Toggle Toggle_info_tog;
    [At] public Toggle Toggle_strengthen_tog;
    [At] public Toggle Toggle_refine_tog;
    [At] public Toggle Toggle_upstars_tog;
    [At] public Toggle Toggle_gemstone_tog;
    [At] public SceneObject Streng_redHint_ny;
    [At] public SceneObject Refine_redHint_ny;
    [At] public SceneObject Upstars_redHint_ny;
    [At] public SceneObject Gemstone_redHint_ny;

    // The piece.
    [At] public Label Label_name_txt;
    [At] public SceneObject Ins_icon_go;
    [At] public Label Label_streng_txt;
    [At] public Label Label_strengLevel_txt;
    [At] public Label Label_refine_txt;
    [At] public Label Detail_txt;
    [At] public Label Belong_txt;
    [At] public SceneObject Access_bt;
    [At] public SceneObject Info_Button_go;
    [At] public SceneObject Button_exchange_btn;
    [At] public SceneObject exchange_red_ny;
    [At] public SceneObject Button_unload_btn;

    // Everything about it.
    [At] public SceneObject Obj_Info_go;
    [At] public Panel Panel_info_pn;
    [At] public DragScroll dragScroll_dsv;
    [At] public SceneObject info_go;
    [At] public SceneObject InfoSection;
    [At] public SceneObject Obj_taozhuang_go;
    [At] public Label suit_name_txt;
    [At] public Grid Grid_taozhuang_grd;
    [At] public Label Label_tz_tile_txt;
    [At] public Label Label_taozhuang_txt;

    // Strengthening.
    [At] public SceneObject Obj_strengthen_go;
    [At] public Label Label_strengfront_txt;
    [At] public Label Label_strengback_txt;
    [At] public Label Label_streng01_txt;
    [At] public Label Label_streng02_txt;
    [At] public Label Label_streng03_txt;
    [At] public SceneObject Label_EquipAwaken_go;
    [At] public Label Label_EquipAwaken_txt;
    [At] public Label Label_Strengcost_txt;
    [At] public SceneObject Button_one_btn;
    [At] public SceneObject Button_max_btn;

    // Refining.
    [At] public SceneObject Obj_refine_go;
    [At] public Label Label_refinelevel01_txt;
    [At] public Label Label_refinelevel02_txt;
    [At] public Label Label_refine01_txt;
    [At] public Label Label_refine02_txt;
    [At] public Label Label_refine03_txt;
    [At] public Label Label_refineExp_txt;
    [At] public Sprite foreGround_sp;
    [At] public Grid refine_materials_grd;
    [At] public SceneObject EquipRefineItem;
    [At] public SceneObject Button_refineone_btn;
    [At] public SceneObject Button_refinemax_btn;

    // Stars.
    [At] public SceneObject Obj_upstars_go;
    [At] public Label Label_upstars_txt;
    [At] public Label Label_upstarsnext_txt;
    [At] public Label Label_upstarskey_txt;
    [At] public Label Label_upstarsvalue_txt;
    [At] public Label Label_upstarsvaluenext_txt;
    [At] public Grid starGrid;
    [At] public SceneObject star_cost1_go;
    [At] public SceneObject star_cost2_go;
    [At] public SceneObject star_cost3_go;
    [At] public Label Label_upstarsequipcost_txt;
    [At] public Label Label_upstarscost_txt;
    [At] public Label LabelItem2;
    [At] public SceneObject Button_upstars_btn;

    // Gems.
    [At] public SceneObject Obj_Gemstone_go;
    [At] public SceneObject GemstonePos_go;
    [At] public SceneObject GemstoneIconItem;
    [At] public SceneObject Gemstone_go;
    [At] public SceneObject MasterBG_sp;
    [At] public Label GemMasterLv_txt;
    [At] public Label GemMasterInfo_txt;
    [At] public Panel GemstoneBag_pn;
    [At] public WrapContent Wrap_Gemstone_go;
    [At] public SceneObject OnekeyGemstone_btn;
    [At] public SceneObject ComposeGemstone_btn;
    [At] public SceneObject GemstoneInfoFace_go;

    // Strengthening of treasures.
    [At] public SceneObject Obj_baowuStreng_go;
    [At] public Label Label_bwStreng_txt;
    [At] public Label Label_bwStrengAddLv_txt;
    [At] public Label Label_bwAddStrengExp_txt;
    [At] public Sprite Sprite_bw_level_sp;
    [At] public Sprite Sprite_bw_addlevel_sp;
    [At] public Label Label_bwStreng01_txt;
    [At] public Label Label_bwStreng02_txt;
    [At] public Label Label_bwStreng03_txt;
    [At] public Label Label_baowuAwaken_txt;
    [At] public Grid food_grd;
    [At] public SceneObject TreasureCostItem;
    [At] public Label Label_bwStrengcost_txt;
    [At] public SceneObject Button_bw_add_btn;
    [At] public SceneObject AutoAdd_redHint_ny;
    [At] public SceneObject Button_bw_streng_btn;

    // Refining of treasures.
    [At] public SceneObject Obj_baowuRefine_go;
    [At] public Label Label_bwRefinelevel01_txt;
    [At] public Label Label_bwRefinelevel02_txt;
    [At] public Label Label_bwRefine01_txt;
    [At] public Label Label_bwRefine02_txt;
    [At] public Label Label_bwRefine03_txt;
    [At] public Grid refine_costs_grd;
    [At] public SceneObject Ins_bwRefine_icon01_go;
    [At] public SceneObject Ins_bwRefine_icon02_go;
    [At] public Label Label_bw_refine01_txt;
    [At] public Label Label_bw_refine02_txt;
    [At] public Label Label_bwRefineName02_txt;
    [At] public Label Label_bw_refine_cost_txt;
    [At] public SceneObject Button_bw_refine_btn;
}

public sealed class EquipStrengthenFaceView : EquipStrengthenUIPanel;
