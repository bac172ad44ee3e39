namespace Bannerhall.Game;

[Template("UI/GodEquip/GodEquipFace")]
public partial class GodEquipUIPanel : PanelBase
{
    // The weapon.
    [At] public SceneObject AccessPath_Btn;
    [At] public UIEffect GodEquipEffect_go;

    // The pages.

    // What it gives.
    [At] public Sprite Attach_Btn;

    // Strengthening.

    // Awakening.

    // Refining.
    [At] public SceneObject RefineNormalCheck_sp, RefineHighCheck_sp;
    [At] public SceneObject RefineSuperCheck_sp, RefineOne_btn;
}
