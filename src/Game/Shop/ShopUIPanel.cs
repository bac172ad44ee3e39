namespace Bannerhall.Game;

[Template("UI/Shop/ShopFace")]
public partial class ShopUIPanel : PanelBase
{
    // Exploits: goods by their quality, and two currencies.
    [At("BG_pn/Exploit_go")] public SceneObject Exploit_go;
    [At] public Panel Select_pn, Panel_exploit_pn;
    [At] public Sprite item3_sp, item4_sp, item5_sp, item6_sp, moneyIcon1_sp, moneyIcon2_sp;
    [At] public SceneObject iconPit_go;
    [At] public Grid wrap_exploit_grd;
    [At] public Label Exploit_Time_txt, zuan1_txt, zuan2_txt;

    // Every other shop.
    [At("BG_pn/Other_go")] public SceneObject Other_go;
    [At] public SceneObject refresh_btn_go;
    [At("BG_pn/Other_go/refresh_btn_go/CostNum_lb")] public Label Yuanbao_lb;
    [At] public Panel Panel_other_pn, Other_bg_pn;
    [At] public Grid wrap_other_grd;
    [At] public Label Other_Time_txt, zuan_txt;
    [At] public Sprite moneyIcon_sp;

    // The shops at the left.
    [At("ScrollView/Mystery_sp")] public Sprite Mystery_sp;
    [At] public Panel ScrollView_pn;
    [At] public Grid GridItem_grd;
    [At] public Label title_txt;

    [At] public SceneObject ShopItems;
}

public sealed class ShopFaceView : ShopUIPanel
{
    public Sprite[] Qualities => [item3_sp, item4_sp, item5_sp, item6_sp];
}
