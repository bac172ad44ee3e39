namespace Bannerhall.Game;

/// <summary>The widgets of the main city, block by block.</summary>
[Template("UI/MainUI/MainUI")]
public partial class MainUIPanel : PanelBase
{
    // Blocks.
    [At("Obj_left_go")] public Grid Obj_left_go_grid;

    // The lower left, with its two rows.
    [At("Obj_left_down_go/Button_goods_go/selectstate_sp")] public Sprite GoodsSelectState_sp;
    [At("Obj_left_down_go/Button_change_go/mail_sp")] public Sprite othersTip_mail_sp;

    // The upper row.
    [At] public SceneObject ButtonAuction, ButtonUnionBoss, ButtonMoneyReward, ButtonWorldBoss, ButtonClassRoom, ButtonFreeVIP, ButtonFaceBook, ButtonLine,
        Button_topten, Button_jifenRank, Button_jifenRank_cross, Button_CustomMadeGift;
    [At("Obj_right_top1_go/ButtonUnionBoss/tip_txt")] public Label ButtonUnionBossTips_txt;
    [At("Obj_right_top1_go/ButtonWorldBoss/fight_go")] public SceneObject WorldBossDot;
    [At("Obj_right_top1_go/ButtonWorldBoss/tip_txt")] public Label ButtonWorldBossTips_txt;

    // The row of events.
    [At] public SceneObject Obj_right_top2_go;
    [At("Obj_right_top2_go/Button_richInWorld_go")] public SceneObject Button_RichInWorld_go;

    // Fold-outs, and the cover behind them that closes them.
    [At("Panel_zhedang_pn/Sprite_goods_sp/Grid_goods_grd/Button_bag_go")] public SceneObject Goods_Button_bag_go;
    [At("Panel_zhedang_pn/Sprite_goods_sp/Grid_goods_grd/Button_equip_go")] public SceneObject Goods_Button_equip_go;
    [At("Panel_zhedang_pn/Sprite_goods_sp/Grid_goods_grd/Button_treasure_go")] public SceneObject Goods_Button_treasure_go;
    [At("Panel_zhedang_pn/Sprite_goods_sp/Grid_goods_grd/Button_godWeapon_go")] public SceneObject Goods_Button_godWeapon_go;
}
