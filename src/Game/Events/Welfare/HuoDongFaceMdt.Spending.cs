using System.Globalization;

namespace Bannerhall.Game;

// The small recharge of the day with its row of chests, and who spends most.
partial class HuoDongFaceMdt
{
    const int WeekPage = 1, DayPage = 2, ExchangePage = 3, NoOne = 50327, WeekPromise = 50328, DayTitle = 50310;
    const int Recharged = 60164, DoneToday = 60165, MayOpen = 60166, AllOpened = 60167, GrandPrize = 40858;
    static readonly Color quiet = new(181 / 255f, 148 / 255f, 131 / 255f);

    ListRows<ExpenseItem, ExpenseRankUnit> weekRows;
    ExpenseItem[] dayRows = [];

    /// <summary>Chosen by the player. Otherwise what he has exchanged is told for the point beside that page only.</summary>
    bool isExchanging;

    void InitSpending()
    {
        dayRows = [ItemBase.Row<ExpenseItem>(view.ExpenseItem1_go), ItemBase.Row<ExpenseItem>(view.ExpenseItem2_go),
            ItemBase.Row<ExpenseItem>(view.ExpenseItem3_go)];
        weekRows = new(view.ExpenseWeek_Equipwrap, static (row, place) => row.SetData(place, Activities.myrank_week));
        view.Btn_EveryWeekTop_sp.OnTap(() => Turn(MsgActivity.Instance.Req12921));
        view.Btn_EveryDayTop_sp.OnTap(() => Turn(MsgActivity.Instance.Req12919));
        view.Btn_EncryptedExchange_sp.OnTap(() => Turn(MsgActivity.Instance.Req12923, exchange: true));
        ZORUR.NotifyMgr.CreatNotifyTemplateMC(view.Btn_EncryptedExchange_sp.Object, 80, NotifyType.NT_KeyExchange, 84, 28, 0);
        view.XECZ_Btn_lingQu_sp.OnTap(() => MsgActivity.Instance.ReqXiaoEChongZhiLingQu(CurrentId));
        view.XECZ_Btn_chongzhi_sp.OnTap(static () => Screens.OpenVipFace(VipFaceMdt.Recharge, false, 0));
        var chests = view.XE_baoXiangList;
        for (var i = 0; i < chests.Length; i++)
        {
            var number = i + 1;
            chests[i].OnTap(() =>
            {
                Activities.rewardIndex = number;
                Screens.OpenJiangLiNeiRongFaceMdt(CurrentId);
            });
        }

        void Turn(Action<uint> request, bool exchange = false)
        {
            isExchanging = exchange;
            request(CurrentId);
        }
    }

    void XiaoFeiPaiHangBtnClick(bool isKept)
    {
        Activities.expenseIsNotify = false;
        ZORUR.NotifyMgr.Notify(NotifyType.NT_XFPH, false, 0);
        isExchanging &= isKept;
        MsgActivity.Instance.Req12923(CurrentId);
        if (isExchanging) return;
        if (isKept && view.DayTop_go.Active) MsgActivity.Instance.Req12919(CurrentId);
        else MsgActivity.Instance.Req12921(CurrentId);
    }

    void SetExpensePanel(int page)
    {
        if (curActivityUnit is not { activityFaceType: ActivityFaceType.xiaofeipaihang } ranking) return;
        if (page == ExchangePage && !isExchanging) return;
        ShowTabs(isKept: true);
        (Sprite Tab, Label Name, SceneObject Page)[] pages =
            [(view.Btn_EveryWeekTop_sp, view.EveryWeekTop_txt, view.WeekTop_go), (view.Btn_EveryDayTop_sp, view.EveryDayTop_txt, view.DayTop_go),
                (view.Btn_EncryptedExchange_sp, view.EncryptedExchange_txt, view.EncryptedExchange_go)];
        for (var i = 0; i < pages.Length; i++)
        {
            var isShown = i + 1 == page;
            pages[i].Tab.SpriteName = isShown ? "fenxuananniuXZ" : "fenxuananniu";
            pages[i].Name.Color = isShown ? Color.White : quiet;
            pages[i].Page.Active = isShown;
        }
        view.NoData_txt.Text = "";
        var promise = CfgMgr.Instance.GetExpenseRankCfg(ranking.paramater3);
        if (page == WeekPage) ShowWeek(promise);
        else if (page == DayPage) ShowDay();
        else
        {
            tasklist = ranking.GetHaveSortTaskList();
            exchanges.Show(tasklist.Count, isKept: true);
        }
        view.week_myrank_txt.Text = Place(Activities.myrank_week);
        view.day_myrank_txt.Text = Place(Activities.myrank_day);
        (view.week_myjifen_txt.Text, view.day_myjifen_txt.Text) = ($"{Activities.myscore_week}", $"{Activities.myscore_day}");
        view.week_context_txt.Text = promise == null ? Text(Texts.None) : Text(WeekPromise, promise.needPoints);
        view.day_title_txt.Text = Text(DayTitle, JSUtil.GetChinasesNum((int)Activities.rankday));
        var keys = Bag.GetPropUnitCount(ItemData.ENCRYPTKEY);
        view.EncryptedExchangeNum_txt.Text = $"{keys}";
        ZORUR.NotifyMgr.Notify(NotifyType.NT_KeyExchange, ranking.taskList.Exists(offer => offer.progress < offer.maxNum && offer.paramater2 <= keys), 0);

        static string Place(uint rank) => rank == 0 ? Text(Texts.None) : $"{rank}";
    }

    void ShowWeek(JSCExpenseRankCfg? promise)
    {
        weekRows.Show(Activities.expenseRankDataWeekList);
        if (Activities.expenseRankDataWeekList.Count == 0) view.NoData_txt.Text = Text(NoOne);
        if (promise == null) return;
        (int Item, int Count)[] goods = [(promise.itemID1, promise.itemNum1), (promise.itemID2, promise.itemNum2), (promise.itemID3, promise.itemNum3)];
        for (var i = 0; i < goods.Length; i++) ShowOrHide(view.ExpenseWeek_InsIcons[i], goods[i].Item, goods[i].Count);
    }

    void ShowDay()
    {
        var places = Activities.expenseRankDataDayList;
        if (places.Count == 0) view.NoData_txt.Text = Text(NoOne);
        Fill(dayRows, places, static (row, place) => row.SetData(place, Activities.myrank_day));
    }

    void xiaoEChongZhiUpData()
    {
        if (Activities.curSeleteType != ActitityType.XECZ || curActivityUnit == null) return;
        ShowTabs(isKept: true);
        var last = CfgMgr.Instance.GetSmallRechargeCfg(curActivityUnit.paramater1);
        var row = Activities.jinRiLiBaoID == 0 ? last : CfgMgr.Instance.GetSmallRechargeCfg((int)Activities.jinRiLiBaoID + curActivityUnit.paramater2 - 1);
        if (last == null || row == null) return;
        var mayOpen = Activities.lingQuZhuangTai == 1;
        var isDone = Activities.lingQuZhuangTai == 0 && Activities.yiChongYuanBao >= (long)row.Value;
        var opened = row.count - (isDone ? 1 : 2);
        view.AgainRechange_go.Active = row.finalReward != 1;
        for (var i = 0; i < view.XE_baoXiangList.Length; i++) view.XE_baoXiangList[i].SpriteName = i <= opened ? "dabaoxiang001kai" : "dabaoxiang001";
        view.XECZJingDuTiao_sp.FillAmount = Math.Max(0, opened * 0.2f);
        (int Item, int Count)[] goods = [(row.Reward1_ID, row.Reward1_Num), (row.Reward2_ID, row.Reward2_Num), (row.Reward3_ID, row.Reward3_Num)];
        for (var i = 0; i < goods.Length; i++) ShowOrHide(view.XE_InsIcons[i], goods[i].Item, goods[i].Count);
        view.daoJuBaoXiang.ShowGoods(last.Reward1_ID, last.Reward1_Num);
        view.chongZhiYuanBao_txt.Text = $"{row.Value}";
        view.XECZ_Btn_lingQu_sp.Object.Active = mayOpen || isDone;
        view.XECZ_Btn_chongzhi_sp.Object.Active = !mayOpen && !isDone;
        JSUtil.SetButtonState(view.XECZ_Btn_lingQu_sp.Object, mayOpen);
        var isLast = row.finalReward == 1 && mayOpen;
        view.chongZhiXinXi_txt.Text = isLast ? Text(GrandPrize) : Activities.jinRiLiBaoID == 0
            ? Text(AllOpened)
            : mayOpen ? Text(MayOpen) : isDone ? Text(DoneToday)
            : Text(Recharged, Activities.yiChongYuanBao, row.Value - (long)Activities.yiChongYuanBao);
        var level = isLast ? CfgMgr.Instance.GetItemCfg(last.Reward1_ID)?.level ?? 0 : 0;
        (view.taozhuang_hong_go.Active, view.taozhuang_huang_go.Active, view.taozhuang_zi_go.Active) = (level == 6, level == 5, level == 4);
    }

    static void ShowOrHide(InstanceIconItem icon, int item, int count)
    {
        icon.mTransform!.Object.Active = item > 0;
        if (item > 0) icon.ShowGoods(item, count);
    }
}

/// <summary>A place among those who spend most, with its rewards.</summary>
[Template(NAME)]
public sealed partial class ExpenseItem : ItemBase
{
    public const string NAME = "UI/HuoDongUI/ExpenseItem";

    InstanceIconItem[] icons = [];

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icons = [.. new[] { Icon1_inicon, Icon2_inicon, Icon3_inicon }.Select(static place => new InstanceIconItem(place, IconType.Icon_goods))];
    }

    public void SetData(ExpenseRankUnit place, uint own)
    {
        (rank_txt.Text, jifen_txt.Text) = (place.rank.ToString(CultureInfo.InvariantCulture),
            place.score == 0 ? Text(Texts.VacantPlace) : place.name.Length > 0 ? $"{place.name}  {place.score}" : $"{place.score}");
        bg.SpriteName = place.rank == own ? "list_fahongbaoxz" : "list_fahongbao";
        if (place.rankCfg is not { } row) return;
        (int Item, int Count)[] goods = [(row.itemID1, row.itemNum1), (row.itemID2, row.itemNum2), (row.itemID3, row.itemNum3)];
        for (var i = 0; i < icons.Length; i++)
        {
            icons[i].mTransform!.Object.Active = goods[i].Item > 0;
            if (goods[i].Item > 0) icons[i].ShowGoods(goods[i].Item, goods[i].Count);
        }
    }

    public override void OnDestroy()
    {
        foreach (var icon in icons) icon.OnDestroy();
        base.OnDestroy();
    }
}
