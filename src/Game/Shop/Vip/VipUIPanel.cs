namespace Bannerhall.Game;

[Template("UI/Shop/VipFace")]
public partial class VipUIPanel : PanelBase
{
    // The level, and how far it is to the next.
    [At("Obj_lv_info_go/Slider_recharge_sdr")]                        public Slider Slider_recharge_sdr;
    [At("Obj_lv_info_go/Slider_recharge_sdr/Label_recharge_num_txt")] public Label Label_recharge_num_txt;
    [At("Obj_lv_info_go/Label_next_lv_txt")]                          public Label Label_next_lv_txt;
    [At("Obj_lv_info_go/Obj_need_go")]                                public SceneObject Obj_need_go;
    [At("Obj_lv_info_go/Obj_need_go/Label_need_num_txt")]             public Label Label_need_num_txt;
    [At("Obj_lv_info_go/Button_vip_go")]                              public SceneObject Button_vip_go;
    [At("Obj_lv_info_go/Button_recharge_go")]                         public SceneObject Button_recharge_go;
    [At("Obj_lv_info_go/Sprite_cur_lv_sp")]                           public Label Sprite_cur_lv_sp;
    [At] public SceneObject Button_close_go;

    // What can be recharged.
    [At] public SceneObject Obj_recharge_go;
    [At("Obj_recharge_go/RechargeGrid")]                              public SceneObject RechargeGrid;
    [At("Obj_recharge_go/Label_free_txt")]                            public Label Label_free_txt;

    // What a level brings.
    [At] public SceneObject Obj_privilege_go;
    [At("Obj_privilege_go/Obj_des/Button_left_go")]                   public SceneObject Button_left_go;
    [At("Obj_privilege_go/Obj_des/Button_right_go")]                  public SceneObject Button_right_go;
    [At("Obj_privilege_go/Obj_des/Panel_des_pn")]                     public Panel Panel_des_pn;
    [At("Obj_privilege_go/Obj_des/Panel_des_pn/Label_des_txt")]       public Label Label_des_txt;
    [At("Obj_privilege_go/Obj_des/Panel_des_pn/Sprite_des_lv_sp")]    public Label Sprite_des_lv_sp;
    [At("Obj_privilege_go/Obj_rewards/Button_buy_go")]                public SceneObject Button_buy_go;
    [At("Obj_privilege_go/Obj_rewards/Button_buy_go/Label_buy_txt")]  public Label Label_buy_txt;
    [At("Obj_privilege_go/Obj_rewards/Button_buy_go/Sprite_redPoint_go")] public Sprite Sprite_redPoint_go;
    [At("Obj_privilege_go/Obj_rewards/Label_reward_tip_txt")]         public Label Label_reward_tip_txt;
    [At("Obj_privilege_go/Obj_rewards/Grid_reward_grd")]              public Grid Grid_reward_grd;
    [At("Obj_privilege_go/Obj_rewards/Label_yuanjia/Label_yuanjia_txt")] public Label Label_yuanjia_txt;
    [At("Obj_privilege_go/Obj_rewards/Label_xianjia/Label_xianjia_txt")] public Label Label_xianjia_txt;
}
