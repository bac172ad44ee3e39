namespace Bannerhall.Game;

[Template("UI/Shop/VipFace")]
public partial class VipUIPanel : PanelBase
{
    // What a level brings.
    [At] public Sprite Sprite_redPoint_go;
}
