namespace Bannerhall.Game;

/// <summary>The older view for choosing a server: ranges of servers on the left, the servers of one on the right.</summary>
[Template("UI/Account/LoginSeleteFace")]
public partial class SeleteAreaUIPanel : PanelBase
{
    [At] public Grid Grid_range_grd, Grid_area_grd;
    [At] public Sprite sprite_sp, item_area_sp, Sprite_selete_sp, Sprite_close_sp;
}
