namespace Bannerhall.Game;

/// <summary>The older view for choosing a server: ranges of servers on the left, the servers of one on the right.</summary>
[Template("UI/Account/LoginSeleteFace")]
public partial class SeleteAreaUIPanel : PanelBase
{
    [At("Sprite_dikuang_left/Panel/Grid_range_grd")]   public Grid Grid_range_grd;
    [At("Sprite_dikuang_right/Grid_state/sprite_sp")]  public Sprite sprite_sp;
    [At("Sprite_dikuang_right/item_area_sp")]          public Sprite item_area_sp;
    [At("Sprite_dikuang_right/Grid_area_grd")]         public Grid Grid_area_grd;
    [At("Sprite_dikuang_right/Sprite_selete_sp")]      public Sprite Sprite_selete_sp;
    [At("Sprite_close_sp")]                            public Sprite Sprite_close_sp;
}
