namespace Bannerhall.Game;

[Template("UI/GodEquip/GodEquipFace")]
public partial class GodEquipUIPanel : PanelBase
{
    // The weapon.
    [At] public UIEffect GodEquipEffect_go;

    // What it gives.
    [At] public Sprite Attach_Btn;
}
