namespace Bannerhall.Game;

[Template("UI/Events/HuoDongFace")]
public partial class HuoDongUIPanel : PanelBase
{
    [At] public Panel Toggle_pn;
    [At] public MUIWrapContent Toggle_warp;
    [At] public SceneObject Button_close_go;

    // Tasks.
    [At] public SceneObject Others_go;
    [At] public Panel Info_pn;
    [At] public MUIWrapContent Info_warp;
    [At] public Sprite othersbg_sp;
    [At("Others_go/InfoObj/othersbg_sp/notice_sp")] public Sprite othersBgTip_sp;
    [At("Others_go/InfoObj/SignInReward")] public SceneObject SignInReward_go;
    [At("Others_go/InfoObj/RechargeRebate")] public SceneObject RechargeRebate_go;
    [At] public Label OthersTimer_txt;
    [At("Others_go/name_txt")] public Label name_txt;
    [At] public Label des_txt;

    // Month cards.
    [At] public SceneObject yueKa_go;
    [At] public Label PT_huoDeYuanBao_txt, PT_tianShu_txt, PT_yuanBao_txt, PT_huaFei_txt, PT_jinRiLingQu_txt, PT_jinRiShengYu_txt;
    [At] public Label btn_PTLingQu_txt, btn_PTGouMai_txt, CZ_huoDeYuanBao_txt, CZ_tianShu_txt, CZ_yuanBao_txt, CZ_huaFei_txt;
    [At] public Label CZ_jinRiLingQu_txt, CZ_jinRiShengYu_txt, btn_CZLingQu_txt, btn_CZGouMai_txt;
    [At] public Sprite Btn_PTLingQu_sp, Btn_PTgouMai_sp, Btn_CZLingQu_sp, Btn_CZgouMai_sp;

    // Meals.
    [At] public SceneObject receiveStrengthAndEnergy_go;
    [At] public SceneObject Button_receive_go;
    [At] public Label Label_receive_tip_txt, Label_time_tip, Label_strength_txt, Label_energy_txt;
    [At] public Sprite Sprite_strength_sp, Sprite_energy_sp, Sprite_strengthAndEnergy_sp;
    [At("receiveStrengthAndEnergy_go/Bg/Sprite_strengthAndEnergy_sp/food_sp")] public Sprite Sprite_strengthAndEnergy_Food_sp;

    // VIP gifts.
    [At] public SceneObject vip_go;
    [At] public Sprite Btn_meiRi_sp, Btn_meiZhou_sp;
    [At] public Label TS_lingQu_txt;
    [At("vip_go/notice_sp")] public Sprite VIP_Notice_sp;
    [At] public Panel Panel_VIPLB_pn;
    [At("vip_go/Obj_VIPLB_go/Panel_VIPLB_pn/Grid_VIPLB_go")] public MUIWrapContent VIPLB_Equipwrap;

    // The small recharge.
    [At] public SceneObject xiaoECHongZhi_go, AgainRechange_go, taozhuang_zi_go, taozhuang_huang_go, taozhuang_hong_go;
    [At] public Label chongZhiYuanBao_txt, chongZhiXinXi_txt, XECZ_chiXuShiJie_txt;
    [At] public SceneObject XECZ_InsIcon_1_inicon, XECZ_InsIcon_2_inicon, XECZ_InsIcon_3_inicon, daoJuBaoXiang_inicon;
    [At] public Sprite XECZ_Btn_lingQu_sp, XECZ_Btn_chongzhi_sp, XECZJingDuTiao_sp, baoXiang_1_sp, baoXiang_2_sp, baoXiang_3_sp;
    [At] public Sprite baoXiang_4_sp, baoXiang_5_sp;

    // Growth funds.
    [At] public SceneObject chengZhangJiJin_go, gouMaiTiaoJian_go, lingQuZhuangTai_go;
    [At("chengZhangJiJin_go/bg/luxury")] public SceneObject luxury_go;
    [At("chengZhangJiJin_go/bg/growup")] public SceneObject growup_go;
    [At] public Panel Panel_CZJJ_pn;
    [At("chengZhangJiJin_go/Obj_CZJJ_go/Panel_CZJJ_pn/Grid_CZJJ_go")] public MUIWrapContent Equipwrap;
    [At] public Sprite CZ_Btn_gouMai_sp, czjjbg_sp;
    [At] public Label buyTips_lb, xiaoHao_txt, huoDe_txt, dangQianDengJi_txt, yiLing_txt, daiLing_txt, huoDeHH_txt, jiazhiHH_txt;

    // Doubled spoils.
    [At] public SceneObject ShuangBeiDiaoLuo_go, sbdlBtn_go, ShuangBeiFuBen_go, sbfbBtn_go, ShuangBeiJingjichang_go, sbjjcBtn_go;
    [At] public Sprite sbdlIcon_sp;
    [At] public Label sbdlTimer_txt, sbdlContent_txt, sbfb_txt, sbjjc_txt, sbjjcValue_txt;

    // Gift codes.
    [At] public SceneObject jihuoma_go;
    [At] public TextInput NameInput_ip;
    [At] public Button NameInput_btn;

    // Who spends most.
    [At] public SceneObject expense_go, WeekTop_go, DayTop_go, EncryptedExchange_go, ExpenseItem1_go, ExpenseItem2_go, ExpenseItem3_go;
    [At] public Sprite Btn_EveryWeekTop_sp, Btn_EveryDayTop_sp, Btn_EncryptedExchange_sp;
    [At] public Label EveryWeekTop_txt, EveryDayTop_txt, EncryptedExchange_txt, NoData_txt, week_myrank_txt, week_myjifen_txt;
    [At] public Label week_context_txt, day_title_txt, day_myrank_txt, day_myjifen_txt, EncryptedExchangeNum_txt;
    [At] public SceneObject weekTopIcon1_inicon, weekTopIcon2_inicon, weekTopIcon3_inicon;
    [At] public Panel Panel_expenseWeek_pn, Panel_EncryptedExchange_pn;
    [At("expense_go/WeekTop_go/Obj_expenseWeek_go/Panel_expenseWeek_pn/Grid_expenseWeek_go")] public MUIWrapContent ExpenseWeek_Equipwrap;
    [At("expense_go/EncryptedExchange_go/Obj_EncryptedExchange_go/Panel_EncryptedExchange_pn/Grid_EncryptedExchange_go")] public MUIWrapContent EncryptedExchange_Equipwrap;
}

public sealed class HuoDongFaceView : HuoDongUIPanel
{
    public InstanceIconItem[] ExpenseWeek_InsIcons = [], XE_InsIcons = [];
    public InstanceIconItem daoJuBaoXiang;

    public Sprite[] XE_baoXiangList => [baoXiang_1_sp, baoXiang_2_sp, baoXiang_3_sp, baoXiang_4_sp, baoXiang_5_sp];

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        ExpenseWeek_InsIcons = [Slot(weekTopIcon1_inicon), Slot(weekTopIcon2_inicon), Slot(weekTopIcon3_inicon)];
        XE_InsIcons = [Slot(XECZ_InsIcon_1_inicon), Slot(XECZ_InsIcon_2_inicon), Slot(XECZ_InsIcon_3_inicon)];
        daoJuBaoXiang = Slot(daoJuBaoXiang_inicon);

        static InstanceIconItem Slot(SceneObject place) => new(place, IconType.Icon_goods);
    }

    public override void OnDestroy()
    {
        foreach (var icon in (InstanceIconItem[])[.. ExpenseWeek_InsIcons, .. XE_InsIcons, daoJuBaoXiang]) icon.OnDestroy();
        base.OnDestroy();
    }
}
