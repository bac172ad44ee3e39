namespace Bannerhall.Game;

[Template("UI/Shop/VipFace")]
public partial class VipUIPanel : PanelBase
{
    // The level, and how far it is to the next.

    // What can be recharged.

    // What a level brings.
    [At] public Sprite Sprite_redPoint_go;
}
