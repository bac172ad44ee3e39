namespace Bannerhall.Game;

/// <summary>Asks for what activities have in store, and claims it. Each feature's requests stand in its own folder.</summary>
public sealed partial class MsgActivity : Handler<MsgActivity>
{
    public static readonly GameEvent Told = new(PanelEventID.EV_ACTIVITY_UPDATE);
    public static readonly GameEvent CodeRedeemed = new(PanelEventID.EV_JIHUOMA);
    public static readonly GameEvent CustomGiftsTold = new(PanelEventID.CUSTOMMADE_INFO_UPDATE);
    public static readonly GameEvent GrowthFundTold = new(PanelEventID.EV_CHENGZHANGJIJIN_UPDATA_PANEL);
    public static readonly GameEvent HolidayTold = new(PanelEventID.EV_HOLIDAYACTIVITY_UPDATE);
    public static readonly GameEvent LimitedOfferBought = new(PanelEventID.BUYED_LIMITRECHARGEINFO);
    public static readonly GameEvent LimitedOffersGone = new(PanelEventID.REFRESH_NOLIMITRECHARGENFO);
    public static readonly GameEvent LimitedOffersTold = new(PanelEventID.REFRESH_LIMITRECHARGENFO);
    public static readonly GameEvent MealsTold = new(PanelEventID.EV_ACTIVE_RECEIVE_SE_STATE);
    public static readonly GameEvent<uint?> MoneyTreeTold = new(PanelEventID.UPDATE_MONEYTREE);
    public static readonly GameEvent MonthCardTold = new(PanelEventID.EV_HUODONG_UPDATA_YUEKA);
    public static readonly GameEvent SmallRechargeClaimed = new(PanelEventID.EV_XIAOECHONGZHI_LINGJIANG);
    public static readonly GameEvent SmallRechargeTold = new(PanelEventID.EV_XIAOECHONGZHI_UPDATA);
    public static readonly GameEvent<int> SpendersTold = new(PanelEventID.EV_EXPENSE);
    public static readonly GameEvent SuperGiftBought = new(PanelEventID.BUYED_SUPERGIFTINFO);
    public static readonly GameEvent SuperGiftsTold = new(PanelEventID.REFRESH_SUPERGIFTINFO);
    public static readonly GameEvent VipGiftsTold = new(PanelEventID.EV_VIPLIBAO_SETPANEL);

    static ActivityData Activities => ZORUR.GameDataMgr.activityData;

    public void Init()
    {
        ListenToHolidays();
        ListenToCounted();
        ListenToWelfare();
        ListenToSpending();
        ListenToGifts();
        On<Response12697>(static _ => { });
        ZEventCenter.RemoveEventListener(MsgLogin.LevelReached, LevelUpData);
        ZEventCenter.RemoveEventListener(MsgLogin.CreditRaised, ResRecharge);
        ZEventCenter.AddEventListener(MsgLogin.LevelReached, LevelUpData);
        ZEventCenter.AddEventListener(MsgLogin.CreditRaised, ResRecharge);
    }

    /// <summary>The player has seen an activity.</summary>
    public void ReqHuoDongTips(uint activityID) => Send(new Request12697 { activityID = activityID });

    public void LevelUpData()
    {
        Ask(ActitityType.DJLB, ReqRushLevel12891);
        ReqCZ_chengZhangJiJinHuoQu();
    }

    /// <summary>The player has recharged: whatever counts it has changed.</summary>
    public void ResRecharge()
    {
        Ask(ActitityType.LJCZ, ReqLeiJiChongZhiHuoQu);
        Ask(ActitityType.RCLJCZ, ReqLeiJiChongZhiHuoQu);
        Ask(ActitityType.CZFL, ReqChongZhiFanLiHuoQu);
        Ask(ActitityType.CZFL_MYCARD, ReqChongZhiFanLiHuoQu);
        Ask(ActitityType.HHQD, RrsQingQiuHaoHuaQianDao);
        Ask(ActitityType.DoubleRecharge, ReqDoubleRechangeInfo);
        Ask(ActitityType.XECZ, ReqXiaoEChongZhiHuoQu);
        ReqVip_HuoQuZhuangTai();
    }

    static void Ask(ActitityType type, Func<uint, bool> request)
    {
        if (Activities.GetActivityUnit(type) is { } unit) request((uint)unit.activityID);
    }
}
