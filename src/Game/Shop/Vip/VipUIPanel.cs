namespace Bannerhall.Game;

[Template("UI/Shop/VipFace")]
public partial class VipUIPanel : PanelBase
{
    // The level, and how far it is to the next.
    [At("Obj_lv_info_go/Slider_recharge_sdr")] public Slider Slider_recharge_sdr;
    [At] public Label Label_recharge_num_txt, Label_next_lv_txt, Label_need_num_txt, Sprite_cur_lv_sp;
    [At] public SceneObject Obj_need_go, Button_vip_go, Button_recharge_go, Button_close_go;

    // What can be recharged.
    [At] public SceneObject Obj_recharge_go;
    [At] public SceneObject RechargeGrid;
    [At] public Label Label_free_txt;

    // What a level brings.
    [At] public SceneObject Obj_privilege_go;
    [At] public SceneObject Button_left_go, Button_right_go, Button_buy_go;
    [At] public Panel Panel_des_pn;
    [At] public Label Label_des_txt, Sprite_des_lv_sp, Label_buy_txt, Label_reward_tip_txt, Label_yuanjia_txt, Label_xianjia_txt;
    [At] public Sprite Sprite_redPoint_go;
    [At] public Grid Grid_reward_grd;
}
