namespace Bannerhall.Game;

[Template("UI/Shop/ShopFace")]
public partial class ShopUIPanel : PanelBase
{
    // Exploits: goods by their quality, and two currencies.
    [At] public Sprite item3_sp, item4_sp, item5_sp, item6_sp;

    // Every other shop.
    [At("BG_pn/Other_go/refresh_btn_go/CostNum_lb")] public Label Yuanbao_lb;
}

public sealed class ShopFaceView : ShopUIPanel
{
    public Sprite[] Qualities => [item3_sp, item4_sp, item5_sp, item6_sp];
}
