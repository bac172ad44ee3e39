namespace Bannerhall.Game;

[Template("UI/Shop/ExchangeFace")]
public partial class ExchangeUIPanel : PanelBase
{
    // Chips.
    [At] public SceneObject Obj_to_chip_go;
    [At("Obj_to_chip_go/Button_change_go")]                    public SceneObject Button_change_go;
    [At("Obj_to_chip_go/Button_close_chip_go")]                public SceneObject Button_close_chip_go;
    [At("Obj_to_chip_go/Label_num_tip/Label_num_txt")]         public Label Label_num_txt;
    [At("Obj_to_chip_go/Ins_left_inicon")]                     public SceneObject Ins_left_inicon;
    [At("Obj_to_chip_go/Ins_left_inicon/Effect_left/suipian_zhuanhuan1_ps")] public TweenAlpha suipian_zhuanhuan1_ps;
    [At("Obj_to_chip_go/Ins_right_inicon")]                    public SceneObject Ins_right_inicon;
    [At("Obj_to_chip_go/Ins_right_inicon/Effect_right/suipian_zhuanhuan2_ps")] public TweenAlpha suipian_zhuanhuan2_ps;
    [At("Obj_to_chip_go/Sprite_jiantou/ui_lvsezhixiang/ui_jiantou_ps")] public TweenAlpha ui_jiantou_ps;
    [At("Obj_to_chip_go/Button_min_go")]                       public SceneObject Button_min_go;
    [At("Obj_to_chip_go/Button_max_go")]                       public SceneObject Button_max_go;
    [At("Obj_to_chip_go/Slider_chipNum_uis")]                  public Slider Slider_chipNum_uis;

    // Nothing left today.
    [At] public SceneObject Obj_unlock_go;
    [At("Obj_unlock_go/Label_unlock_tip_txt")]                 public Label Label_unlock_tip_txt;
    [At("Obj_unlock_go/Label_viptip_txt")]                     public Label Label_viptip_txt;
    [At("Obj_unlock_go/Button_close_vip_go")]                  public SceneObject Button_close_vip_go;
    [At("Obj_unlock_go/Button_unlock_go")]                     public SceneObject Button_unlock_go;

    // Copper.
    [At] public SceneObject Obj_to_copper_go;
    [At("Obj_to_copper_go/Obj_cost/Sprite_icon_glob/Label_cost_glob_txt")]   public Label Label_cost_glob_txt;
    [At("Obj_to_copper_go/Obj_cost/Sprite_icon_copper/Label_buy_copper_txt")] public Label Label_buy_copper_txt;
    [At("Obj_to_copper_go/Label_copper_buy_times_txt")]        public Label Label_copper_buy_times_txt;
    [At("Obj_to_copper_go/Button_copper_one_go")]              public SceneObject Button_copper_one_go;
    [At("Obj_to_copper_go/Button_copper_max_go")]              public SceneObject Button_copper_max_go;
    [At("Obj_to_copper_go/Button_close_copper_go")]            public SceneObject Button_close_copper_go;

    // Stamina and energy.
    [At] public SceneObject Obj_to_tili_jingli_go;
    [At("Obj_to_tili_jingli_go/Label_tili_jingli_tile_txt")]   public Label Label_tili_jingli_tile_txt;
    [At("Obj_to_tili_jingli_go/Label_tip_txt")]                public Label Label_tip_txt;
    [At("Obj_to_tili_jingli_go/Label_buy_times_txt")]          public Label Label_buy_times_txt;
    [At("Obj_to_tili_jingli_go/Button_close_tili_jingli_go")]  public SceneObject Button_close_tili_jingli_go;
    [At("Obj_to_tili_jingli_go/Button_buy_go")]                public SceneObject Button_buy_go;
    [At("Obj_to_tili_jingli_go/Button_cancel_go")]             public SceneObject Button_cancel_go;
    [At("Obj_to_tili_jingli_go/Obj_buyCost_go")]               public SceneObject Obj_buyCost_go;
    [At("Obj_to_tili_jingli_go/Obj_buyCost_go/Sprite_icon_sp")]      public Sprite Sprite_icon_sp;
    [At("Obj_to_tili_jingli_go/Obj_buyCost_go/Label_buy_num_txt")]   public Label Label_buy_num_txt;
    [At("Obj_to_tili_jingli_go/Obj_buyCost_go/Sprite_icon_cost_sp")] public Sprite Sprite_icon_cost_sp;
    [At("Obj_to_tili_jingli_go/Obj_buyCost_go/Label_cost_num_txt")]  public Label Label_cost_num_txt;

    // Points of a bounty.
    [At] public SceneObject Obj_to_point_go;
    [At("Obj_to_point_go/close_sp")]                           public Sprite Button_close_point_go;
    [At("Obj_to_point_go/sure_sp")]                            public Sprite Button_buy_point_go;
    [At("Obj_to_point_go/consumePart/consume_txt")]            public Label consume_txt;
    [At("Obj_to_point_go/losePart/curLose_txt")]               public Label curLose_txt;
    [At("Obj_to_point_go/losePart/curFind_txt")]               public Label curFind_txt;
    [At("Obj_to_point_go/losePart/low_sp")]                    public Sprite low_point_sp;
    [At("Obj_to_point_go/losePart/reduce_sp")]                 public Sprite reduce_point_sp;
    [At("Obj_to_point_go/losePart/plus_sp")]                   public Sprite plus_point_sp;
    [At("Obj_to_point_go/losePart/high_sp")]                   public Sprite high_point_sp;
}
