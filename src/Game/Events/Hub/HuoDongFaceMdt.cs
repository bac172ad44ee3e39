using static Bannerhall.Game.ActitityType;

namespace Bannerhall.Game;

/// <summary>The events hub: a tab for each activity, and its panel. Each feature's panel stands in its own folder.</summary>
[Screen(PanelID.HuoDongFace, "HuoDong")]
public sealed partial class HuoDongFaceMdt : MediatorBase<HuoDongFaceView>, IZUpdate
{
    const int DayBegins = 5, SettledAfter = 29, TabsInView = 8;
    const float BetweenRuns = 0.3f;

    ListRows<ActivityToggleItem>? tabs;
    List<ActivityUnit> activityList = [];
    ActivityUnit? curActivityUnit;

    /// <summary>The panel counts down.</summary>
    bool isUpdate;
    Vector3 tipPlace;

    public override int needPanelNum => 10;

    static ActivityData Activities => ZORUR.GameDataMgr.activityData;

    uint CurrentId => (uint)(curActivityUnit?.activityID ?? 0);

    public override void OnInit()
    {
        tipPlace = view.othersBgTip_sp.Transform.LocalPosition;
        view.Button_close_go.OnTap(static () => Screens.CloseHuoDong());
        InitTasks();
        InitMeals();
        InitMonthCards();
        InitVipGifts();
        InitFunds();
        InitSpending();
        tabs = new(view.Toggle_warp, (row, i) => row.Init(activityList[i], () => SeeWhole(Choose)));
    }

    public override void OnOpen()
    {
        activityList = Activities.GetActivityList();
        view.Toggle_pn.Depth = view.depth + 1;
        foreach (var list in (Panel[])[view.Info_pn, view.Panel_VIPLB_pn, view.Panel_CZJJ_pn, view.Panel_expenseWeek_pn, view.Panel_EncryptedExchange_pn])
            list.Depth = view.depth + 2;
        Choose();
        if (!IsBack) ShowChosenTab();
        UpdateWhileOpen(this);
        While(open: MsgVip.Recharged, static () => MsgActivity.Instance.ReqHuoQu());
        While(open: MsgActivity.MonthCardTold, upDataYueKa);
        While(open: MsgActivity.VipGiftsTold, setVipPanel);
        While(open: MsgActivity.GrowthFundTold, upDataChengZhangJiJin);
        While(open: MsgActivity.SmallRechargeTold, xiaoEChongZhiUpData);
        While(open: ActivityData.Changed, upDataHuoDOngGuanLi);
        While(open: ActivityData.Changed, UpdateReceivePanel);
        While(open: MsgRequestManage.Renewed, RenewTabs);
        While(open: MsgActivity.MealsTold, UpdateReceivePanel);
        While(open: MsgActivity.CodeRedeemed, upDataJHM);
        While(open: MsgActivity.SpendersTold, SetExpensePanel);
        While(open: MsgTask.Rewarded, () => UpdateFace(isFromTop: true));
        While(open: MsgActivity.Told, () => UpdateFace(isFromTop: false));
        // A poster that comes over the hub leads to the holiday, which keeps its choice in the same place.
        While(open: UIMgr.CLOSE_PANEL, closed =>
        {
            if (closed.id != PanelID.HolidayActivityFace || curActivityUnit is not { } shown) return;
            Activities.curSeleteType = shown.activityType;
            Choose(isKept: true);      // answers that came meanwhile were read by the holiday's choice
        });
        ZORUR.NotifyMgr.ShuangBeiChanChuNotify();
    }

    public override void OnDestroy() => ClearRows();

    public void ZUpdate()
    {
        if (!isUpdate || curActivityUnit == null) return;
        view.XECZ_chiXuShiJie_txt.Text = view.OthersTimer_txt.Text = view.sbjjc_txt.Text = curActivityUnit.countdown;
    }

    void Choose() => Choose(isKept: false);

    /// <summary>Shows the activity whose tab was chosen, and asks how it stands.</summary>
    /// <param name="isKept">It is shown already, and so stays the page of it that the player reads.</param>
    void Choose(bool isKept)
    {
        var type = Activities.curSeleteType;
        curActivityUnit = Activities.GetActivityUnit(type) ?? activityList.Find(unit => unit.activityType == type) ?? activityList.FirstOrDefault();
        if (curActivityUnit == null) return;
        Activities.curSeleteType = type = curActivityUnit.activityType;
        Activities.SetNewTips(type);
        SetFaceObj(curActivityUnit);
        Ask(type, isKept);
        UpdateFace(isFromTop: true);      // as far as it is known
    }

    void Ask(ActitityType type, bool isKept)
    {
        var (net, id) = (MsgActivity.Instance, CurrentId);
        switch (type)
        {
            case YK:
                upDataYueKa();      // as far as it is known: buying and claiming have the same place
                net.ReqHuoQu();
                break;
            case VIPLB: setVip(isKept); break;
            case CZJJ or CJCZJJ: setChengZhang(); break;
            case DLJL: net.ReqDLJL_dengLuJiangliHuoQu(id); break;
            case CZFL or CZFL_MYCARD: net.ReqChongZhiFanLiHuoQu(id); break;
            case XECZ:
                xiaoEChongZhiUpData();
                net.ReqXiaoEChongZhiHuoQu(id);
                break;
            case LJCZ or RCLJCZ: net.ReqLeiJiChongZhiHuoQu(id); break;
            case XSTL: UpdateReceivePanel(); break;
            case DJLB: net.ReqRushLevel12891(id); break;
            case SBJG or QYSL: net.ReqSBJGData12895(id, (uint)curActivityUnit!.cfg.tab_value_type); break;
            case HHQD: net.RrsQingQiuHaoHuaQianDao(id); break;
            case >= JBFBSB and <= GKCCSB: ShuangBeiChanChuBtnClick(); break;
            case LJXF_NEW: net.ReqLJXFData12903(id); break;
            case XFPH: XiaoFeiPaiHangBtnClick(isKept); break;
            case DoubleRecharge: net.ReqDoubleRechangeInfo(id); break;
            case GrabInServerArea: ShuangBeiJingJiChang(); break;
        }
    }

    void SetFaceObj(ActivityUnit unit)
    {
        view.othersbg_sp.SpriteName = unit.bgIconName;
        view.othersBgTip_sp.Object.Active = !string.IsNullOrEmpty(unit.bgIconTipName);
        if (!string.IsNullOrEmpty(unit.bgIconTipName)) view.othersBgTip_sp.SpriteName = unit.bgIconTipName;
        view.othersBgTip_sp.Transform.LocalPosition = tipPlace + JSUtil.GetVector3(unit.bgTipOffset);
        (view.name_txt.Text, view.des_txt.Text) = (unit.name, unit.cfg.Des ?? "");
        SceneObject[] panels =
        [
            view.Others_go, view.yueKa_go, view.chengZhangJiJin_go, view.vip_go, view.xiaoECHongZhi_go, view.ShuangBeiDiaoLuo_go, view.ShuangBeiFuBen_go,
            view.ShuangBeiJingjichang_go, view.expense_go, view.jihuoma_go, view.receiveStrengthAndEnergy_go,
        ];
        for (var i = 0; i < panels.Length; i++) panels[i].Active = i == (int)unit.activityFaceType;
        view.SignInReward_go.Active = unit.activityType == DLJL;
        view.RechargeRebate_go.Active = unit.activityType == CZFL;
        isUpdate = unit.activityType is DLJL or CZFL or XECZ or LJCZ or SBJG or RCLJCZ or (>= JJZW and <= LJXF_NEW) or QYSL or DoubleRecharge
            or GrabInServerArea or CZFL_MYCARD;
        view.OthersTimer_txt.Object.Active = isUpdate;
    }

    void ShowTabs(bool isKept) => tabs?.Show(activityList.Count, isKept);

    /// <summary>Lists the tabs from the chosen one on.</summary>
    void ShowChosenTab()
    {
        ShowTabs(isKept: false);
        var chosen = activityList.FindIndex(static unit => unit.activityType == Activities.curSeleteType);
        if (tabs != null && chosen >= 0) view.Toggle_warp.TopByIndex(chosen, activityList.Count, TabsInView, view.Toggle_pn);
    }

    /// <summary>A day has begun, or something has opened.</summary>
    void RenewTabs()
    {
        if (!activityList.SequenceEqual(Activities.GetActivityList())) ShowAnew(isKept: true);
    }

    void upDataHuoDOngGuanLi(bool? isAdded)
    {
        var isOfMeals = Activities.curSeleteType == XSTL;      // there is always a page for them, also between two
        if (!isOfMeals && !Activities.isHaveActivity(Activities.curSeleteType)) After(BetweenRuns, FollowEnded);
        else if (isOfMeals || (isAdded is true && JSUtil.ServerDate is { Hour: DayBegins, Minute: 0, Second: >= SettledAfter })) ShowAnew(isKept: isOfMeals);
    }

    /// <summary>The next run of what has ended may have begun at once.</summary>
    void FollowEnded()
    {
        if (!Activities.isHaveActivity(Activities.curSeleteType)) Activities.curSeleteType = YK;
        ShowAnew(isKept: false);
    }

    void ShowAnew(bool isKept)
    {
        activityList = Activities.GetActivityList();
        ShowTabs(isKept);
        Choose(isKept);
    }
}

partial class FaceCenter
{
    /// <param name="type">The activity whose page it shows.</param>
    public void OpenHuoDong(ActitityType type)
    {
        ZORUR.GameDataMgr.activityData.curSeleteType = type;
        Open(ref huoDongFaceMdt);
    }
}
