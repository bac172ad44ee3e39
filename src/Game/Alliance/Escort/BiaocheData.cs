namespace Bannerhall.Game;

/// <summary>The escorts: the player's tries and cart, and the carts of others that can be robbed.</summary>
public sealed class BiaocheData : IZUpdate
{
    public static readonly GameEvent CartGone = new(PanelEventID.EV_BIAOCHE_REMOVE);

    const int BuyEscort = 4947, BuyRob = 4948, NeedsVip = 4949;

    /// <summary>From so many carts on the list is not asked for by itself any more.</summary>
    public readonly int MAX_WITHSCREEN_NUM = Setting(Config.escort_shown);

    /// <summary>Seconds between two looks, and those until the player may look again himself.</summary>
    public readonly int UPDATE_LOOP_CD = Setting(Config.escort_refresh_auto), UPDATE_TIME_CD = Setting(Config.escort_refresh);
    public readonly int MAX_ROBED_TIMES = Setting(Config.escort_most_robbed);

    /// <summary>Kinds of goods on one cart.</summary>
    public readonly int MAX_PROP_TYPE_NUM = Setting(Config.escort_kinds_of_goods);
    public readonly int FREE_ESCORT_TIMES = Setting(Config.escort_free_tries), FREE_ROB_TIMES = Setting(Config.escort_free_robs);
    public readonly int[] BUY_ESCORT_TIMES_COST = Settings(Config.escort_try_cost), BUY_ROB_TIMES_COST = Settings(Config.escort_rob_cost);

    /// <summary>Stages on which carts are fought for.</summary>
    readonly int[] CHEACK_ID_ARR = Settings(Config.escort_stages);

    readonly Dictionary<string, BiaocheUnit> biaocheDic = [];

    /// <summary>Carts of others; the escort's screen puts the player's own in front.</summary>
    public readonly List<BiaocheUnit> biaocheList = [];

    /// <summary>What was robbed and has not been shown yet.</summary>
    public List<Items> rewardsList = [];

    public BiaocheData() => AllUpdate.AddUpdate(this);

    /// <summary>Tries left, and how many were bought today.</summary>
    public uint ConveyTimes { get; set; }
    public uint BuyConveyTimes { get; set; }
    public uint RobTimes { get; set; }
    public uint BuyRobTimes { get; set; }

    public BiaocheUnit? OwnBiaocheUnit { get; set; }

    /// <summary>The player's own cart while it travels.</summary>
    public BiaocheUnit? Travelling => OwnBiaocheUnit is { timing: > 0 } own ? own : null;

    public bool IsShowRewardPanel { get; set; }

    /// <summary>Seconds until the player may ask for the list again.</summary>
    public int UpdateFunctionTime { get; set; }

    public int CheckId => CHEACK_ID_ARR.Length == 0 ? 0 : CHEACK_ID_ARR[Random.Shared.Next(CHEACK_ID_ARR.Length)];

    public void Assin(Push14102 tries) =>
        (ConveyTimes, BuyConveyTimes, RobTimes, BuyRobTimes) = (tries.conveyTimes, tries.buyConveyTimes, tries.robTimes, tries.buyRobTimes);

    public void Assin(Push14104 own)
    {
        var cart = OwnBiaocheUnit = new(own.cartID);
        cart.Assin(own);
        cart.playerID = Player.ID;
        // News of a cart that is shown already takes its place.
        var shown = biaocheList.FindIndex(other => other.cartID == cart.cartID);
        if (shown >= 0) biaocheList[shown] = cart;
    }

    public void Assin(Response14105 list)
    {
        biaocheList.Clear();
        biaocheDic.Clear();
        foreach (var cart in list.cartList ?? []) GetBiaocheUnit(cart.cartID, isAssin: true)!.Assin(cart);
    }

    public void Assin(Response14103 details) => GetBiaocheUnit(details.cartID, isAssin: true)!.Assin(details);

    /// <param name="isAssin">An unknown one is made.</param>
    public BiaocheUnit? GetBiaocheUnit(string id, bool isAssin)
    {
        if (biaocheDic.TryGetValue(id, out var known)) return known;
        if (!isAssin)
        {
            EDebug.Log($"BiaocheData.biaocheDic no find value of key:{id}");
            return null;
        }
        var cart = biaocheDic[id] = new(id);
        biaocheList.Add(cart);
        return cart;
    }

    public List<BiaocheUnit> GetBiaocheList() => biaocheList;

    public void RemoveBiaocheUnit(string id)
    {
        biaocheDic.Remove(id);
        if (biaocheList.RemoveAll(cart => cart.cartID == id) > 0) CartGone.Raise();
    }

    /// <summary>Carts that have arrived leave the road.</summary>
    public void ZUpdate()
    {
        for (var i = biaocheList.Count - 1; i >= 0; i--)
            if (i < biaocheList.Count && biaocheList[i].timing == 0) RemoveBiaocheUnit(biaocheList[i].cartID);
    }

    public bool IsDouble => EscortRules.IsDouble(ZAD.TimeMgr.serverTime);

    /// <summary>1 before the hours of double income at midday, 2 before those of the evening, 0 after them.</summary>
    public int GetCurDoubleTimeRange()
    {
        var hour = DateUtil.GetHour(ZAD.TimeMgr.serverTime);
        return hour < EscortRules.Midday.From ? 1 : hour < EscortRules.Evening.From ? 2 : 0;
    }

    public bool CanTransportBiaoche() => IsOpen(Function.Escorts) && ConveyTimes != 0 && Travelling == null;

    /// <summary>Whether so many tries are left. When they are not, the player is offered one more.</summary>
    public bool IsFullEscortTimes(uint times) =>
        ConveyTimes >= times || Offer(() => BuyConveyTimes, Vip?.escort_buy_times ?? 0, BUY_ESCORT_TIMES_COST, BuyEscort, OnSureBuyEscortTimes);

    /// <inheritdoc cref="IsFullEscortTimes"/>
    public bool IsFullRobTimes(uint times) => RobTimes >= times
        || Offer(() => BuyRobTimes, Vip?.escort_rob_times ?? 0, BUY_ROB_TIMES_COST, BuyRob, OnSureBuyRobTimes);

    static JSCVipCfg? Vip => ZORUR.GameDataMgr.vipData.GetVipUnit()?.cfg;

    /// <param name="bought">How many he has bought today: each one costs more.</param>
    bool Offer(Func<uint> bought, int most, int[] prices, int text, Action buy)
    {
        string[] answers = [Text(Texts.Sure), Text(Texts.Cancel)];
        if (bought() >= most) Screens.OpenDialogFace(Text(NeedsVip), DialogType.None, [OnSureTOVipPanel], answers);
        else Screens.Ask(() => Text(text, PriceList.Of(prices, bought())), buy, again: () => Offer(bought, most, prices, text, buy), DialogType.None, answers);
        return false;
    }

    public void OnSureBuyEscortTimes()
    {
        if (Player.IsGoldFulfil(PriceList.Of(BUY_ESCORT_TIMES_COST, BuyConveyTimes))) MsgBiaoche.Instance.ReqBuyEscortTimes();
    }

    public void OnSureBuyRobTimes()
    {
        if (Player.IsGoldFulfil(PriceList.Of(BUY_ROB_TIMES_COST, BuyRobTimes))) MsgBiaoche.Instance.ReqBuyRobTimes();
    }

    public void OnSureTOVipPanel() => Screens.OpenVipFace(VipFaceMdt.Recharge, false, 0);
}

partial class GameDataMgr
{
    public BiaocheData biaocheData;
}
