namespace Bannerhall.Game;

/// <summary>The widgets of the main city, block by block.</summary>
[Template("UI/MainUI/MainUI")]
public partial class MainUIPanel : PanelBase
{
    // Blocks.
    [At] public SceneObject Obj_left_go, Obj_left_down_go, Obj_right_go, Obj_right_top1_go, Obj_right_top2_go, Obj_right_down2_go, Obj_jiJiangKaiFang_go,
        Button_redBags_go, OpenHongBao_go, qiPao_go;
    [At("Obj_left_go")] public Grid Obj_left_go_grid;

    // Left side.

    // The lower left, with its two rows.
    [At] public SceneObject Button_train_go, Button_change_go, firstNews_go, secondNews_go, Button_recruit_go, Button_team_go, Button_hero_go,
        Button_zfeisheng_go, Button_union_go, unionqiPao_go,
        Button_pet_go, Button_heroStar_go, Button_bazhentu_go, Button_mingge_go, Button_achievement_go, Button_equipUpgrade_go;
    [At("Obj_left_down_go/first_part/Button_bag_go")] public SceneObject Goods_Button_bag_go;
    [At("Obj_left_down_go/first_part/Button_equip_go")] public SceneObject Goods_Button_equip_go;
    [At("Obj_left_down_go/first_part/Button_treasure_go")] public SceneObject Goods_Button_treasure_go;
    [At("Obj_left_down_go/second_part/Button_godWeapon_go")] public SceneObject Goods_Button_godWeapon_go;
    [At("Obj_left_down_go/Button_change_go/mail_sp")] public Sprite othersTip_mail_sp;

    // Right side.
    [At("Obj_right_go/Button_goods_go/selectstate_sp")] public Sprite GoodsSelectState_sp;

    // The upper row.
    [At] public SceneObject Button_store_go, Button_sign_go, Button_action_go, Button_vipPackage_go, Button_recharge_go, Button_firstRecharge_go, ButtonFreeVIP,
        ButtonAuction, ButtonUnionBoss, ButtonMoneyReward, ButtonFaceBook, ButtonLine, ButtonWorldBoss, ButtonClassRoom, actionNewTips_go;
    [At("Obj_right_top1_go/ButtonUnionBoss/tip_txt")] public Label ButtonUnionBossTips_txt;
    [At("Obj_right_top1_go/ButtonWorldBoss/fight_go")] public SceneObject WorldBossDot;
    [At("Obj_right_top1_go/ButtonWorldBoss/tip_txt")] public Label ButtonWorldBossTips_txt;

    // The row of events.
    [At] public SceneObject Button_damaoxian_go, Button_baicaishen_go, Button_xianShiBaoXiang_go, Button_zhanLiBiPin_go, Button_jiaNianHua_go,
        Button_banyueqingdian_go,
        Button_growthFund_go, Button_superGift_go, Button_tuijianzhenrong_go, Button_xiaofeipaihang_go, Button_luckyDraw_go, Button_openEgg_go,
        Button_KingInvestment_go, Button_RaidersTurntable_go, Button_DoubleRechange_go, Button_DeluxeSign_go, Button_SmallRechange_go,
        Button_HolidayActivity_go, Button_MoneyTree_go, Button_GrabInServerShopping_go, Button_GrabInServerArea_go, Button_oneOpenServiceRank_go,
        Button_twoOpenServiceRank_go, Button_threeOpenServiceRank_go, Button_fourOpenServiceRank_go, Button_fiveOpenServiceRank_go,
        Button_sixOpenServiceRank_go, Button_sevenOpenServiceRank_go, Button_limitRecharge_go, Button_allianceRank_go, Button_rechargeRank_go,
        Button_rechargeRank_kuafu_go, Button_youhuizhuanpan_go, Button_topten, Button_jifenRank, Button_jifenRank_cross, Button_CustomMadeGift,
        baicaishenBtnEffect_go, bcsTips_go;
    [At("Obj_right_top2_go/Button_richInWorld_go")] public SceneObject Button_RichInWorld_go;

    // What opens next.

    // Fold-outs, and the cover behind them that closes them.
    [At] public SceneObject Button_zhedang_go, FunctionOpenTipUI_go, Button_email_go, Obj_emailReadPoint_go, Button_dustbin_go, Button_CardBook_go,
        Button_leaderboards_go, Button_reteam_go, Button_arenaInterServiceTop_go;

    // Chat and red packets.
}
