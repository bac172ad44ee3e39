namespace Bannerhall.Game;

[Template("UI/Shop/ExchangeFace")]
public partial class ExchangeUIPanel : PanelBase
{
    // Chips.
    [At] public SceneObject Obj_to_chip_go;
    [At] public SceneObject Button_change_go, Button_close_chip_go, Ins_left_inicon, Ins_right_inicon, Button_min_go, Button_max_go;
    [At] public Label Label_num_txt;
    [At] public TweenAlpha suipian_zhuanhuan1_ps, suipian_zhuanhuan2_ps, ui_jiantou_ps;
    [At] public Slider Slider_chipNum_uis;

    // Nothing left today.
    [At] public SceneObject Obj_unlock_go;
    [At] public Label Label_unlock_tip_txt, Label_viptip_txt;
    [At] public SceneObject Button_close_vip_go, Button_unlock_go;

    // Copper.
    [At] public SceneObject Obj_to_copper_go;
    [At] public Label Label_cost_glob_txt, Label_buy_copper_txt, Label_copper_buy_times_txt;
    [At] public SceneObject Button_copper_one_go, Button_copper_max_go, Button_close_copper_go;

    // Stamina and energy.
    [At] public SceneObject Obj_to_tili_jingli_go;
    [At] public Label Label_tili_jingli_tile_txt, Label_tip_txt, Label_buy_times_txt, Label_buy_num_txt, Label_cost_num_txt;
    [At] public SceneObject Button_close_tili_jingli_go, Button_buy_go, Button_cancel_go, Obj_buyCost_go;
    [At] public Sprite Sprite_icon_sp, Sprite_icon_cost_sp;

    // Points of a bounty.
    [At] public SceneObject Obj_to_point_go;
    [At("Obj_to_point_go/close_sp")] public Sprite Button_close_point_go;
    [At("Obj_to_point_go/sure_sp")] public Sprite Button_buy_point_go;
    [At] public Label consume_txt, curLose_txt, curFind_txt;
    [At("Obj_to_point_go/losePart/low_sp")] public Sprite low_point_sp;
    [At("Obj_to_point_go/losePart/reduce_sp")] public Sprite reduce_point_sp;
    [At("Obj_to_point_go/losePart/plus_sp")] public Sprite plus_point_sp;
    [At("Obj_to_point_go/losePart/high_sp")] public Sprite high_point_sp;
}
