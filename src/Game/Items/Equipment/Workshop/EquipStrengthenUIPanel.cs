namespace Bannerhall.Game;

[Template("UI/EquipUI/EquipStrengthenFace")]
public partial class EquipStrengthenUIPanel : PanelBase
{
    // Everything about it.
    [At] public DragScroll dragScroll_dsv;

    // Strengthening.
    [At] public SceneObject Button_one_btn;
    [At] public SceneObject Button_max_btn;

    // Refining.
    [At] public SceneObject Button_refineone_btn;
    [At] public SceneObject Button_refinemax_btn;

    // Stars.
    [At] public SceneObject Button_upstars_btn;

    // Strengthening of treasures.
    [At] public SceneObject Button_bw_streng_btn;

    // Refining of treasures.
    [At] public SceneObject Button_bw_refine_btn;
}
