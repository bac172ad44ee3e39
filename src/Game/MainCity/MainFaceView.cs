namespace Bannerhall.Game;

/// <summary>The main city's widgets with the movements that its code plays.</summary>
[Template("UI/MainUI/MainUI")]
public partial class MainFaceView : MainUIPanel
{
    [At("Obj_left_go/Button_task_go")] public TweenPosition Button_task_tp;
    [At("Obj_left_go/Button_friend_go")] public TweenPosition Button_friend_tp;
    [At("Obj_left_go/Button_chat_go")] public TweenPosition Button_chat_tp;
    [At("Obj_left_go/Button_more_go")] public TweenPosition Button_more_tp;
    [At("Obj_left_down_go/first_part/Button_team_go")] public TweenPosition Button_team_tp;
    [At("Obj_left_down_go/first_part/Button_recruit_go")] public TweenPosition Button_recruit_tp;
    [At("Obj_left_down_go/first_part/Button_hero_go")] public TweenPosition Button_hero_tp;
    [At("Obj_left_down_go/first_part/Button_union_go")] public TweenPosition Button_union_tp;
    [At("Panel_zhedang_pn/Sprite_goods_sp/Grid_goods_grd/Button_bag_go")] public TweenPosition Button_bag_tp;
    [At("Panel_zhedang_pn/Sprite_goods_sp/Grid_goods_grd/Button_treasure_go")] public TweenPosition Button_treasure_tp;
    [At("Panel_zhedang_pn/Sprite_goods_sp/Grid_goods_grd/Button_equip_go")] public TweenPosition Button_equip_tp;
    [At("Obj_left_down_go/first_part/Button_zfeisheng_go")] public TweenPosition Button_feisheng_tp;
    [At("Obj_left_down_go/Button_train_go")] public TweenPosition Button_train_tp;
    [At("Panel_zhedang_pn/Sprite_more_sp/Grid_more_grd/Button_dustbin_go")] public TweenPosition Button_dustbin_tp;
    [At("Panel_zhedang_pn/Sprite_more_sp/Grid_more_grd/Button_email_go")] public TweenPosition Button_email_tp;
    [At("Obj_left_down_go/Button_goods_go")] public TweenPosition Button_goods_tp;
    [At("Obj_right_go/Button_dailychallenge_go")] public TweenPosition Button_dailychallenge_tp;
    [At("Obj_right_down2_go/Button_pvp_go")] public TweenPosition Button_pvp_tp;
    [At("Obj_right_down2_go/Button_challenge_go")] public TweenPosition Button_challenge_tp;
    [At("Obj_right_down2_go/Button_level_go")] public TweenPosition Button_level_tp;

    [At("Button_redBags_go/Obj_HongBaoShuLiang_go/Label")] public Label hongBaoShuLiang;
    [At("Obj_right_top2_go/Button_superGift_go")] public Sprite superGift_sp;
    [At("Obj_left_down_go/first_part")] public TweenPosition first_part_tp;
    [At("Obj_left_down_go/second_part")] public TweenPosition second_part_tp;
    [At("Obj_left_down_go/Button_change_go/arrow_sp")] public TweenRotation Button_change_tr;

    /// <summary>One for each button of the row.</summary>
    [At("Obj_left_down_go/first_part")] public List<TweenAlpha> first_part_ta;
    [At("Obj_left_down_go/second_part")] public List<TweenAlpha> second_part_ta;

    public InstanceIconItem? goodsIcon;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        goodsIcon = new InstanceIconItem(icon_inicon, IconType.Icon_goods);
    }
}
