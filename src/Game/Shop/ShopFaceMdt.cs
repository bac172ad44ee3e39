namespace Bannerhall.Game;

/// <summary>The shops that the player may visit, and the goods of one of them.</summary>
[Screen(PanelID.ShopFace)]
public sealed partial class ShopFaceMdt : MediatorBase<ShopFaceView>, IZUpdate
{
    const int ByEvent = 2;      // shopping.openType
    const int ExploitType = 2;
    const int RefreshIn = 7004, LeavesIn = 7031, EndsIn = 7034;
    const float AfterOpening = 0.1f;

    int currId = JSCShoppingCfg.First;
    PROP_TYPE? wanted;
    JSCShoppingCfg? currShopCfg;
    ShopResponseData? shopData;
    readonly List<ShopItems> shopItems = [];

    /// <summary>When the goods change, or the mystery shop closes, in the server's seconds.</summary>
    public double refreshTimeLeft;

    /// <summary>The goods have changed by themselves: the player reads on where he was.</summary>
    bool isRenewed;

    bool IsFirstReqSalary = true;
    int shownSeconds;

    public override int needPanelNum => 7;

    static ShopData Shops => ZORUR.GameDataMgr.shopData;

    /// <summary>A shop that is closed to the player is replaced by the first one.</summary>
    /// <param name="wanted">What the player has come for: it stands first.</param>
    public void SetData(int shop, PROP_TYPE? wanted = null)
    {
        this.wanted = wanted;
        currId = CfgMgr.Instance.GetShoppingCfg(shop) is { } row && Shops.IsOpen(row, 1) ? shop : JSCShoppingCfg.First;
    }

    public override void OnInit()
    {
        for (var i = 0; i < view.Qualities.Length; i++)
        {
            var quality = i + LowestQuality;
            view.Qualities[i].OnTap(() => ChooseQuality(quality));
        }
        view.refresh_btn_go.OnTapOnce(OnReqNewList);
        view.moneyIcon_sp.OnPress(isDown => ShowCurrency(isDown, view.moneyIcon_sp, curMoneyIcon));
        view.moneyIcon1_sp.OnPress(isDown => ShowCurrency(isDown, view.moneyIcon1_sp, curMoneyIcon01));
        view.moneyIcon2_sp.OnPress(isDown => ShowCurrency(isDown, view.moneyIcon2_sp, curMoneyIcon02));
        view.Exploit_go.Active = view.Other_go.Active = view.Mystery_sp.Object.Active = false;
    }

    public override void OnOpen()
    {
        IsFirstReqSalary = true;
        While(open: MsgShop.ItemsTold, ReFreshShop);
        While(open: MsgShop.ItemsBought, RefreshBuyed);
        While(open: MsgRequestManage.Renewed, () =>
        {
            RenewListData();      // what was sold out for the day can be bought again
            if (IsOpen(Function.AllianceWar)) MsgAllianceZhengba.Instance.ReqWwziCount();
        });
        While(open: [ActivityData.Changed, MsgAllianceZhengba.SuppliesTold], RenewTabs);
        While(open: [MsgProp.StockChanged, MsgLogin.PlayerChanged, MsgAllianceZhengba.SuppliesTold], RefreshHoldings);
        view.Panel_exploit_pn.Depth = view.Panel_other_pn.Depth = view.ScrollView_pn.Depth = view.depth + 1;
        view.Select_pn.Depth = view.Other_bg_pn.Depth = view.depth + 2;
        UpdateWhileOpen(this);
        After(AfterOpening, static () =>
        {
            if (Shops.IsTimeToSell) Screens.OpenAutoShopFace();
        });
        SetTab(currId, 1);
    }

    public override void OnClose() => IsFirstReqSalary = false;

    public override void OnDestroy()
    {
        ItemBase.ClearItemBase(shopItems);
        tabs.Clear();
    }

    /// <summary>A refused list leads back to the first shop.</summary>
    void ReFreshShop(ShopResponseData? list, bool? isDone)
    {
        if (isDone is false)
        {
            if (currShopCfg?.id != JSCShoppingCfg.First) SetTab(JSCShoppingCfg.First, 1);
            return;
        }
        if (list != null) shopData = list;
        if (shopData != null) RefreshData(isScrollView: true);
    }

    void RefreshHoldings()
    {
        if (shopData == null) return;
        RefreshData(isScrollView: false);
        foreach (var row in shopItems) row.ShowPrices();
    }

    void RefreshData(bool isScrollView)
    {
        if (currShopCfg is not { } shop || shopData is not { } list) return;
        currId = shop.id;
        if (isScrollView && view.Exploit_go.Active) ChooseQuality(isRenewed ? item_type : LowestQuality, isRenewed);
        else if (isScrollView) ShowGoods(list.goodList, view.wrap_other_grd, view.Panel_other_pn, isRenewed);
        refreshTimeLeft = shop.id == JSCShoppingCfg.Mystery ? Shops.MysteryLeftTime : list.leftTime;
        shownSeconds = 0;
        view.Exploit_Time_txt.Object.Active = view.refresh_btn_go.Active = view.Other_Time_txt.Object.Active = refreshTimeLeft > 0;
        view.Yuanbao_lb.Text = $"{RefreshGold()}";
        view.title_txt.Text = shop.name;
        ShowCurrencies(shop.type);
    }

    void RefreshBuyed()
    {
        foreach (var row in shopItems) row.Redraw();
    }

    public void ZUpdate()
    {
        var now = ZAD.TimeMgr.serverTime;
        if (IsStery && Shops.MysteryLeftTime <= now)
        {
            if (currId == JSCShoppingCfg.Mystery) SetTab(JSCShoppingCfg.First, 1);
            else SetTab(currId, 0);
        }
        if (currId is JSCShoppingCfg.War or JSCShoppingCfg.Mines) view.refresh_btn_go.Active = false;      // these goods stay
        var left = (int)(refreshTimeLeft - now);
        if (left == shownSeconds) return;
        shownSeconds = left;
        view.Exploit_Time_txt.Object.Active = view.Other_Time_txt.Object.Active = left > 0;
        if (left > 0 && TimeLeft(left) is { } text) view.Exploit_Time_txt.Text = view.Other_Time_txt.Text = text;
        if (left >= 0 || refreshTimeLeft <= 0) return;
        refreshTimeLeft = 0;
        RenewListData();      // the goods on show are gone
    }

    string? TimeLeft(int seconds) => currId switch
    {
        JSCShoppingCfg.Mystery => Text(LeavesIn, JSUtil.GetGreenTxt(JSUtil.FormatStrTime(seconds))),
        JSCShoppingCfg.Mines => ZORUR.GameDataMgr.activityData.GetActivityUnit(ActitityType.GrabInServerShopping) is { } run
            ? Text(EndsIn, JSUtil.GetGreenTxt(run.countdown)) : null,
        _ => Text(RefreshIn) + JSUtil.GetGreenTxt(JSUtil.FormatStrTime(seconds)),
    };
}
