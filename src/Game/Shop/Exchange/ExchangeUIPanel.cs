namespace Bannerhall.Game;

[Template("UI/Shop/ExchangeFace")]
public partial class ExchangeUIPanel : PanelBase
{
    // Chips.
    [At] public TweenAlpha suipian_zhuanhuan1_ps, suipian_zhuanhuan2_ps, ui_jiantou_ps;

    // Points of a bounty.
    [At("Obj_to_point_go/close_sp")] public Sprite Button_close_point_go;
    [At("Obj_to_point_go/sure_sp")] public Sprite Button_buy_point_go;
    [At("Obj_to_point_go/losePart/low_sp")] public Sprite low_point_sp;
    [At("Obj_to_point_go/losePart/reduce_sp")] public Sprite reduce_point_sp;
    [At("Obj_to_point_go/losePart/plus_sp")] public Sprite plus_point_sp;
    [At("Obj_to_point_go/losePart/high_sp")] public Sprite high_point_sp;
}
