namespace Bannerhall.Game;

[Template("UI/EquipUI/EquipStrengthenFace")]
public partial class EquipStrengthenUIPanel : PanelBase
{
    [At] public SceneObject Button_Left_btn;
    [At] public SceneObject Button_Right_btn;

    // The pages.
    [At] public SceneObject Streng_redHint_ny;
    [At] public SceneObject Refine_redHint_ny;
    [At] public SceneObject Upstars_redHint_ny;
    [At] public SceneObject Gemstone_redHint_ny;

    // The piece.
    [At] public SceneObject Access_bt;
    [At] public SceneObject exchange_red_ny;

    // Everything about it.
    [At] public DragScroll dragScroll_dsv;

    // Strengthening.
    [At] public SceneObject Button_one_btn;
    [At] public SceneObject Button_max_btn;

    // Refining.
    [At] public SceneObject EquipRefineItem;
    [At] public SceneObject Button_refineone_btn;
    [At] public SceneObject Button_refinemax_btn;

    // Stars.
    [At] public SceneObject Button_upstars_btn;

    // Gems.
    [At] public SceneObject GemstoneIconItem;
    [At] public SceneObject OnekeyGemstone_btn;
    [At] public SceneObject ComposeGemstone_btn;

    // Strengthening of treasures.
    [At] public SceneObject AutoAdd_redHint_ny;
    [At] public SceneObject Button_bw_streng_btn;

    // Refining of treasures.
    [At] public SceneObject Button_bw_refine_btn;
}
