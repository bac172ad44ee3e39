namespace Bannerhall.Game;

[Template("UI/Events/HuoDongFace")]
public partial class HuoDongUIPanel : PanelBase
{
    // Tasks.
    [At("Others_go/InfoObj/othersbg_sp/notice_sp")] public Sprite othersBgTip_sp;
    [At("Others_go/InfoObj/SignInReward")] public SceneObject SignInReward_go;
    [At("Others_go/InfoObj/RechargeRebate")] public SceneObject RechargeRebate_go;
    [At("Others_go/name_txt")] public Label name_txt;

    // Meals.
    [At("receiveStrengthAndEnergy_go/Bg/Sprite_strengthAndEnergy_sp/food_sp")] public Sprite Sprite_strengthAndEnergy_Food_sp;

    // VIP gifts.
    [At("vip_go/notice_sp")] public Sprite VIP_Notice_sp;
    [At("vip_go/Obj_VIPLB_go/Panel_VIPLB_pn/Grid_VIPLB_go")] public MUIWrapContent VIPLB_Equipwrap;

    // Growth funds.
    [At("chengZhangJiJin_go/bg/luxury")] public SceneObject luxury_go;
    [At("chengZhangJiJin_go/bg/growup")] public SceneObject growup_go;
    [At("chengZhangJiJin_go/Obj_CZJJ_go/Panel_CZJJ_pn/Grid_CZJJ_go")] public MUIWrapContent Equipwrap;

    // Who spends most.
    [At("expense_go/WeekTop_go/Obj_expenseWeek_go/Panel_expenseWeek_pn/Grid_expenseWeek_go")] public MUIWrapContent ExpenseWeek_Equipwrap;
    [At("expense_go/EncryptedExchange_go/Obj_EncryptedExchange_go/Panel_EncryptedExchange_pn/Grid_EncryptedExchange_go")]
    public MUIWrapContent EncryptedExchange_Equipwrap;
}

public sealed class HuoDongFaceView : HuoDongUIPanel
{
    public InstanceIconItem[] ExpenseWeek_InsIcons = [], XE_InsIcons = [];
    public InstanceIconItem daoJuBaoXiang;

    public Sprite[] XE_baoXiangList => [baoXiang_1_sp, baoXiang_2_sp, baoXiang_3_sp, baoXiang_4_sp, baoXiang_5_sp];

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        ExpenseWeek_InsIcons = [Slot(weekTopIcon1_inicon.Object), Slot(weekTopIcon2_inicon.Object), Slot(weekTopIcon3_inicon.Object)];
        XE_InsIcons = [Slot(XECZ_InsIcon_1_inicon.Object), Slot(XECZ_InsIcon_2_inicon.Object), Slot(XECZ_InsIcon_3_inicon.Object)];
        daoJuBaoXiang = Slot(daoJuBaoXiang_inicon.Object);

        static InstanceIconItem Slot(SceneObject place) => new(place, IconType.Icon_goods);
    }
}
