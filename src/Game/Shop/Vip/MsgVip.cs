namespace Bannerhall.Game;

/// <summary>Gift bags of VIP levels, gifts for first recharges, and the start of every purchase for real money.</summary>
public sealed partial class MsgVip : Handler<MsgVip>
{
    public static readonly GameEvent Told = new(PanelEventID.EV_VIP_PUSH_VIP);
    public static readonly GameEvent FirstGiftClaimed = new(PanelEventID.EV_VIP_FIRST_RECHARGE_REWARDS);
    public static readonly GameEvent FirstGiftsPushed = new(PanelEventID.EV_VIP_FIRST_RECHARGE_PUSH);
    public static readonly GameEvent FirstGiftsTold = new(PanelEventID.EV_VIP_FIRST_RECHARGE_OPEN);
    public static readonly GameEvent<uint> PackBought = new(PanelEventID.EV_VIP_BUY_REWARD_BAG);
    public static readonly GameEvent RechargeAsked = new(PanelEventID.EV_VIP_FIRST_RECHARGE_LISTEN);
    public static readonly GameEvent<bool> Recharged = new(PanelEventID.EV_VIP_RECHARGE);

    static VipData Vip => ZORUR.GameDataMgr.vipData;

    public void Init()
    {
        On<Response13501>(ResBuyViplvReward);
        On<Push13502>(PushVipInfoList);
        On<Push13603>(PushFirstRechargeGift);
        On<Response13601>(ResReceiveFirstRechargeReward);
        On<Response13602>(ResFirstRecharge);
        ZEventCenter.AddEventListener(PluginsSdkMgr.PAY_FAIL, OnPayFail);
        ZEventCenter.AddEventListener(PluginsSdkMgr.PAY_SUCCESS, OnPaySuccess);
        ZEventCenter.AddEventListener(MsgLogin.CreditRaised, () => isShip |= !Player.isAddVipProp);      // whatever was bought
    }

    public void ReqBuyViplvReward(uint vipLv) => Pay(new Request13501 { vipLv = vipLv });

    /// <param name="id">Not sent.</param>
    public void ReqReceiveFirstRechargeReward(uint id) => Claim(new Request13601());

    /// <param name="type">The gift, from 1; 0 only asks how they stand.</param>
    /// <param name="day">From 1.</param>
    public void ReqFirstRecharge(uint type, uint day)
    {
        var request = new Request13602 { type = type, day = day };
        if (type == 0) Send(request);
        else Claim(request);
    }

    void ResBuyViplvReward(ServerMessage message)
    {
        if (message.code != 0 || message.self is not Request13501 ask) return;
        if (Vip.GetVipUnit(ask.vipLv)?.cfg is { } row) Prizes.Show(Items.GetItemList(row.award));
        PackBought.Raise(ask.vipLv);
    }

    void PushVipInfoList(ServerMessage message)
    {
        if (message.Body<Push13502>() is not { } push) return;
        foreach (var gift in push.giftList ?? [])
            if (Vip.GetVipUnit(gift.lv) is { } unit) (unit.rewardState, unit.date) = (gift.purchase, gift.date);
        Told.Raise();
    }

    void ResReceiveFirstRechargeReward(ServerMessage message) => FirstGiftClaimed.Raise();

    void ResFirstRecharge(ServerMessage message)
    {
        if (message.Body<Response13602>() is not { } answer) return;
        Vip.ClearFirstRechargeList();
        Take(answer.firstRechargeList);
        if (message.self is Request13602 { type: not 0 } claim)
        {
            Prizes.Show(Vip.GetRewards((int)claim.day, (int)claim.type));
            FirstGiftClaimed.Raise();
        }
        else if (Screens.firstRechargeFaceMdt is not { isOpen: true } and not { isOpening: true }) Vip.OpenToClaim();
        FirstGiftsTold.Raise();
    }

    void PushFirstRechargeGift(ServerMessage message)
    {
        if (message.Body<Push13603>() is not { } push) return;
        // News of a gift takes the place of what was known of it: a new connection tells everything again.
        var known = Vip.GetFirstRechargeList();
        foreach (var told in push.firstRechargeList ?? [])
        {
            var place = known.FindIndex(gift => gift.type == told.type);
            if (place < 0) known.Add(FirstRechargeItem.Of(told));
            else known[place] = FirstRechargeItem.Of(told);
        }
        FirstGiftsPushed.Raise();
    }

    static void Take(FirstRechargeRecord[]? gifts)
    {
        foreach (var gift in gifts ?? []) Vip.AddFirstRechargeList(FirstRechargeItem.Of(gift));
    }
}
