namespace Bannerhall.Game;

// Buying for real money: a channel takes the payment, and the purchase is complete when the server has credited it.
partial class MsgVip
{
    const float SecondsBetweenPayments = 60;
    const int StillPaying = 30025, Credited = 53;
    const string Closed = "close", ClosedText = "暂不能充值";
    const int SuperGift = 3, LooseOffer = 6;      // vip_recharge.cardType: these end in another way

    /// <summary>No purchase is under way.</summary>
    public bool isShip = true;

    readonly OneAnswer prizesRead = new();
    bool awaitsCredit;

    /// <summary>
    /// The player sees what a purchase has brought, or is about to: a dialog tells of gold, the prizes are what was in a pack, the investment plan
    /// shows its first share.
    /// </summary>
    public bool IsBeingRead => awaitsCredit || ZORUR.UIMgr.IsExpected(PanelID.RewardsBaoXiangFace) || ZORUR.UIMgr.isOpenFace(PanelID.kingInvestmentFace)
        || ZORUR.UIMgr.isOpenFace(PanelID.DialogFace) || ZORUR.UIMgr.isOpeningFace(PanelID.DialogFace);

    /// <summary>When the channel last reported a payment, in seconds since the game's start.</summary>
    public float startPayTime;

    static float Now => (float)RunningGame.Current.Clock.RealTime;

    /// <param name="cardId">A row of the table of offers.</param>
    public void ReqRecharge(uint cardId)
    {
        if (!isShip && Now - startPayTime < SecondsBetweenPayments)
        {
            Say(StillPaying, (int)(SecondsBetweenPayments - (Now - startPayTime)));
            EDebug.Log("开发侧下单失败，");
            return;
        }
        if (VersionMgr.enabled && VersionMgr.Instance.currentVS?.paycburl == Closed)
        {
            FloatTextMgr.Show(ClosedText);
            return;
        }
        PluginsSdkMgr.PAY_UPGRADE_ROLE_DATA.Raise(Player.RisenRoleReport());
        if (CfgMgr.Instance.GetVipRechargeCfg((int)cardId) is not { } row) return;
        Roster.CacheBeforHeroList();      // packs may hold a hero
        PluginsSdkMgr.USERPAY.Raise(Order(row));
        ZAD.PluginsSdkMgr.Game_SetEvent(PluginsSdkMgr.GameId + "_EVENT_START_PAY");
        isShip = false;
        // Without a channel the server sells for nothing, if it does.
        if (!ZAD.PluginsSdkMgr.IsLoginClick) MsgMisc.Instance.ReqGM($"813_{row.cardType}_{row.gold}");
        ZORUR.GameDataMgr.activityData.superGiftData.isRechargeing = row.cardType == SuperGift;      // the events' own news completes it
        awaitsCredit = row.cardType is not SuperGift and not LooseOffer;
        if (awaitsCredit) ZEventCenter.AddEventListener(MsgLogin.CreditRaised, ResRecharge);
        RechargeAsked.Raise();
    }

    public string GetInPurchaseID(JSCVipRechargeCfg cfg) => cfg.android_inPurchaseID;

    /// <summary>The channel has taken the money; the server has yet to hear of it.</summary>
    public void OnPaySuccess()
    {
        startPayTime = Now;
        ZAD.PluginsSdkMgr.Game_SetEvent(PluginsSdkMgr.GameId + "_EVENT_PAY_SUCESS");
    }

    public void OnPayFail() => (isShip, awaitsCredit) = (true, false);

    /// <summary>The server has credited the purchase.</summary>
    public void ResRecharge(bool isFirst)
    {
        if (Player.isAddVipProp) return;      // a good has raised it: the payment is still to come, or has failed
        ZEventCenter.RemoveEventListener(MsgLogin.CreditRaised, ResRecharge);
        isShip = true;
        Screens.CloseRechargeingWhirl();
        // What was in a pack is looked at first.
        if (ZORUR.UIMgr.IsExpected(PanelID.RewardsBaoXiangFace))
            prizesRead.WaitFor(UIMgr.CLOSE_PANEL, about: PanelData.GetPanelVO(PanelID.RewardsBaoXiangFace), TellCredited);
        else TellCredited();
        Recharged.Raise(isFirst);
    }

    void TellCredited()
    {
        awaitsCredit = false;
        Screens.OpenDialogFace(Text(Credited), DialogType.Middle_Sure);
    }

    /// <summary>The order as the channels take it, in this order.</summary>
    object?[] Order(JSCVipRechargeCfg row)
    {
        var login = ZORUR.GameDataMgr.loginData;
        var server = login.CurrentServerUnit;
        return
        [
            $"{row.rmb}", JSUtil.GetOnlyId(), row.cardName, $"{row.cardType}", $"{Player.ID}", Player.Name, $"{Player.Level}",
            server.server_id, server.showname,
            row.id, Player.UnionName, Player.VipLevel, Player.Gold, login.openid, row.gold, row.KVcardName, row.KVreward_num,
            row.currencyType, GetInPurchaseID(row),
        ];
    }
}
