namespace Bannerhall.Game;

/// <summary>A gift that is offered for a short time: its price, what comes with it, and how long it can still be bought.</summary>
[Screen(PanelID.LimitRechargeFace, "LimitRechargeFace")]
public sealed partial class LimitReachargeFaceMdt : MediatorBase<LimitRechargeUIPanel>, IZUpdate
{
    const int Price = 1102, PriceBefore = 1103, Gold = 1104, TimeLeft = 1105;

    RewardIcons rwItemList = null!;

    /// <summary>The state was asked for again and has not come yet.</summary>
    bool isReceive;
    int shown;

    static LimitRechgeData Offer => ZORUR.GameDataMgr.activityData.limitRechargeData;

    public override void OnInit()
    {
        rwItemList = new(view.Grid_reward_grd, view.item_instance_go);
        view.buy_btn.Object.OnTapOnce(OnClickBuyHandler);
        view.claose_btn.Object.OnTap(Screens.CloseLimitRechargeFace);
    }

    public override void OnOpen()
    {
        UpdateWhileOpen(this);
        While(open: MsgActivity.LimitedOffersTold, OnRefreshHandler);
        While(open: MsgActivity.LimitedOffersGone, CloseView);
        While(open: MsgActivity.LimitedOfferBought, CloseView);
        CloseWith(ActitityType.LRGF);
        isReceive = false;
        ShowButton(true);
        Refresh();
        Ask();
    }

    public void ZUpdate()
    {
        var left = Offer.GetLeftTime() - (long)ZAD.TimeMgr.serverTime;
        view.time_txt.Text = Text(TimeLeft, left >= 0 ? JSUtil.FormatStrTime((int)left) : Text(Texts.NotNow));
        if (isReceive || Offer.isActivityEnd || Offer.GetLeftTime() > 0) return;
        isReceive = true;
        Ask();
    }

    static void Ask() => MsgActivity.Instance.ReqLimitRechargeInfo((uint)RunningActivity.Id(ActitityType.LRGF));

    static void OnClickBuyHandler()
    {
        if (Offer.GetCurCfg() is { } gift) MsgVip.Instance.ReqRecharge((uint)gift.rechargeId);
    }

    void OnRefreshHandler()
    {
        if (shown != 0 && shown != Offer.GetCurId()) PauseButton();
        Refresh();
        isReceive = false;
    }

    /// <summary>Another offer takes the place of the one that has ended: whoever was about to tap sees first that it has another price.</summary>
    void PauseButton()
    {
        const float pause = 1.5f;
        ShowButton(false);
        After(pause, () => ShowButton(true));
    }

    void ShowButton(bool isShown) => view.buy_btn.Object.Active = view.recharge_txt.Object.Active = isShown;

    /// <summary>The next offer is asked for at once: the city's button tells of it.</summary>
    static void CloseView()
    {
        Screens.CloseLimitRechargeFace();
        Ask();
    }

    void Refresh()
    {
        shown = Offer.GetCurId();
        var gift = Offer.GetCurCfg();
        var price = gift?.price ?? 0;
        view.rechargeValue_txt.Text = Text(Price, price);
        view.yuanjia_txt.Text = Text(PriceBefore, gift?.original_price ?? 0);
        view.yuabao_txt.Text = Text(Gold, Offer.GetYuanbao(), price);
        rwItemList.Show(Offer.GetCurRewardList(), static icon => icon.SetLiuGuangInAll(true));
    }
}

[Template("UI/Shop/LimitRechargeFace")]
public partial class LimitRechargeUIPanel : PanelBase;
