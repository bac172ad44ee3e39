namespace Bannerhall.Game;

[Template("UI/Shop/ShopFace")]
public partial class ShopUIPanel : PanelBase
{
    // Exploits: goods by their quality, and two currencies.
    [At("BG_pn/Exploit_go")]                                          public SceneObject Exploit_go;
    [At("BG_pn/Exploit_go/Select_pn")]                                public Panel Select_pn;
    [At("BG_pn/Exploit_go/Select_pn/item3_sp")]                       public Sprite item3_sp;
    [At("BG_pn/Exploit_go/Select_pn/item4_sp")]                       public Sprite item4_sp;
    [At("BG_pn/Exploit_go/Select_pn/item5_sp")]                       public Sprite item5_sp;
    [At("BG_pn/Exploit_go/Select_pn/item6_sp")]                       public Sprite item6_sp;
    [At("BG_pn/Exploit_go/Select_pn/iconPit_go")]                     public SceneObject iconPit_go;
    [At("BG_pn/Exploit_go/Obj_exploit_go/Panel_exploit_pn")]          public Panel Panel_exploit_pn;
    [At("BG_pn/Exploit_go/Obj_exploit_go/Panel_exploit_pn/wrap_exploit_grd")] public Grid wrap_exploit_grd;
    [At("BG_pn/Exploit_go/Exploit_Time_txt")]                         public Label Exploit_Time_txt;
    [At("BG_pn/Exploit_go/moneyIcon1_sp")]                            public Sprite moneyIcon1_sp;
    [At("BG_pn/Exploit_go/moneyIcon1_sp/zuan1_txt")]                  public Label zuan1_txt;
    [At("BG_pn/Exploit_go/moneyIcon2_sp")]                            public Sprite moneyIcon2_sp;
    [At("BG_pn/Exploit_go/moneyIcon2_sp/zuan2_txt")]                  public Label zuan2_txt;

    // Every other shop.
    [At("BG_pn/Other_go")]                                            public SceneObject Other_go;
    [At("BG_pn/Other_go/refresh_btn_go")]                             public SceneObject refresh_btn_go;
    [At("BG_pn/Other_go/refresh_btn_go/CostNum_lb")]                  public Label Yuanbao_lb;
    [At("BG_pn/Other_go/Obj_other_go/Panel_other_pn")]                public Panel Panel_other_pn;
    [At("BG_pn/Other_go/Obj_other_go/Panel_other_pn/wrap_other_grd")] public Grid wrap_other_grd;
    [At("BG_pn/Other_go/Other_Time_txt")]                             public Label Other_Time_txt;
    [At("BG_pn/Other_go/Other_bg_pn")]                                public Panel Other_bg_pn;
    [At("BG_pn/Other_go/moneyIcon_sp")]                               public Sprite moneyIcon_sp;
    [At("BG_pn/Other_go/moneyIcon_sp/zuan_txt")]                      public Label zuan_txt;

    // The shops at the left.
    [At("ScrollView/Mystery_sp")]                                     public Sprite Mystery_sp;
    [At("ScrollView/ScrollView_pn")]                                  public Panel ScrollView_pn;
    [At("ScrollView/ScrollView_pn/GridItem_grd")]                     public Grid GridItem_grd;
    [At("bg/title_txt")]                                              public Label title_txt;

    [At] public SceneObject ShopItems;
}

public sealed class ShopFaceView : ShopUIPanel
{
    public Sprite[] Qualities => [item3_sp, item4_sp, item5_sp, item6_sp];
}
