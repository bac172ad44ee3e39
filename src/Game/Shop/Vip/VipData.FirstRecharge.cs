namespace Bannerhall.Game;

/// <summary>A gift for a first recharge: one part a day, on three days.</summary>
public sealed class FirstRechargeItem
{
    public int type;

    /// <summary>When it was earned, in the server's seconds; 0 while it wasn't.</summary>
    public int time;

    // Not 0 once claimed.
    public int oneDay, secondDay, thirdDay;

    /// <summary>Days since it was earned. They begin at five in the morning, as the server counts them.</summary>
    internal int Day => JSUtil.GetDay((int)(GameDay.Of((long)ZAD.TimeMgr.serverTime) - GameDay.Of(time)));
    internal bool IsWhole => oneDay != 0 && secondDay != 0 && thirdDay != 0;

    public static FirstRechargeItem Of(FirstRechargeRecord record) =>
        new() { type = record.type, time = record.time, oneDay = record.oneDay, secondDay = record.secondDay, thirdDay = record.thirdDay };
}

// The gifts for first recharges, and when their screen opens by itself.
partial class VipData
{
    List<FirstRechargeItem> FirstRechargeItemList = [];
    int[]? _lvTriggerFirstPanelArr;

    /// <summary>Levels whose reaching opens the screen.</summary>
    public int[] LvTriggerFirstPanelArr => _lvTriggerFirstPanelArr ??= Settings(Config.vip_offer_levels);

    public void AddFirstRechargeList(FirstRechargeItem item) => FirstRechargeItemList.Add(item);
    public List<FirstRechargeItem> GetFirstRechargeList() => FirstRechargeItemList;
    public void ClearFirstRechargeList() => FirstRechargeItemList = [];

    /// <summary>The first of the offers that isn't done.</summary>
    public RechargeActivityUnit? GetFirstRechargeType() => _activetyList.Find(static unit => !unit.state);

    public bool IsShowFirstRechargeGiftEntry() => FirstRechargeItemList.Exists(static gift => !gift.IsWhole);

    /// <summary>Something can be claimed.</summary>
    public bool GetReceiveFirstRecharegeGiftState() => FirstRechargeItemList.Exists(static gift =>
        gift.time != 0 && (gift.Day > 1 && gift.thirdDay == 0 || gift.Day > 0 && gift.secondDay == 0 || gift.Day >= 0 && gift.oneDay == 0));

    /// <summary>The last gift whose part of today can be claimed, from 1.</summary>
    public int GetReceiveFirstRecharegeGiftType() => Math.Max(1, 1 + FirstRechargeItemList.FindLastIndex(static gift =>
        gift.time != 0 && gift.Day >= 0 && (gift.Day switch { 0 => gift.oneDay, 1 => gift.secondDay, _ => gift.thirdDay }) == 0));

    /// <summary>The last gift that was earned, from 1.</summary>
    public int GetNewestFirstRechargeGiftType() => Math.Max(1, 1 + FirstRechargeItemList.FindLastIndex(static gift => gift.time != 0));

    public bool IsHideFirstRechargeEntry()
    {
        if (GetRechargeActivityUnit(1) is not { state: true } || GetRechargeActivityUnit(2) is not { state: true }) return false;
        return GetRechargeActivityUnit(3) is not { isLife: true, state: false };
    }

    /// <summary>One item of a gift's part.</summary>
    /// <param name="day">From 1.</param>
    /// <param name="type">The gift, from 1.</param>
    public int GetRewardId(int i, int day, int type) =>
        Part(type, day, static row => row.First_day_rewards_id, static row => row.Second_day_rewards_id, static row => row.Third_day_rewards_id, i);
    public int GetRewardNum(int i, int day, int type) =>
        Part(type, day, static row => row.First_day_rewards_numb, static row => row.Second_day_rewards_numb, static row => row.Third_day_rewards_numb, i);

    public IEnumerable<(uint Id, uint Num)> GetRewards(int day, int type) => Enumerable.Range(0, int.MaxValue)
        .Select(i => ((uint)GetRewardId(i, day, type), (uint)GetRewardNum(i, day, type))).TakeWhile(static it => it.Item1 != 0);

    static int Part(int type, int day, Func<JSCFirstChargeActivityCfg, string> first, Func<JSCFirstChargeActivityCfg, string> second,
        Func<JSCFirstChargeActivityCfg, string> third, int place)
    {
        if (CfgMgr.Instance.GetFirstChargeActivityCfg(type) is not { } row) return 0;
        return Util.GetArticle_Int(day switch { 0 or 1 => first(row), 2 => second(row), 3 => third(row), _ => "" }).ElementAtOrDefault(place);
    }

    bool CanOpen => IsShowFirstRechargeGiftEntry() && ZORUR.GameDataMgr.mainUIFunctionData.IsOpeningOfFuntion(Function.FirstRecharge);

    /// <summary>Opens the screen when something on it can be claimed: the player sees first what he has paid for.</summary>
    public void OpenToClaim()
    {
        if (MsgVip.Instance.IsBeingRead) ZEventCenter.AddEventListener(UIMgr.CLOSE_PANEL, OnRead);
        else if (CanOpen && GetReceiveFirstRecharegeGiftState()) Screens.OpenFirstRechargeFace(true, 0);
    }

    void OnRead(PanelVO closed)
    {
        if (closed.id is not (PanelID.DialogFace or PanelID.RewardsBaoXiangFace or PanelID.kingInvestmentFace)) return;
        ZEventCenter.RemoveEventListener(UIMgr.CLOSE_PANEL, OnRead);
        OpenToClaim();
    }

    /// <summary>After a recharge.</summary>
    public void ActiveFirstRechargePanel()
    {
        if (GetFirstRechargeType() is not { isActive: true }) return;
        if (ZORUR.GameDataMgr.activityData.superGiftData.isRechargeing) ZEventCenter.AddEventListener(MsgActivity.SuperGiftBought, OnWaitBuySuperGift);
        else OpenToClaim();
        PluginsSdkMgr.EV_PLAY_RMB.Raise(Player.RisenRoleReport());
    }

    public void OnWaitBuySuperGift()
    {
        ZEventCenter.RemoveEventListener(MsgActivity.SuperGiftBought, OnWaitBuySuperGift);
        OpenToClaim();
    }

    /// <summary>A new level has brought the offer, which waits for a quiet moment.</summary>
    bool isOfferDue;

    /// <summary>The player has been taught something since his last battle: that is enough for one way home.</summary>
    bool isTaught;

    public void ActiveFirstRechargePanel_lv(uint before, uint now) =>
        isOfferDue |= LvTriggerFirstPanelArr.Any(level => level > before && level <= now);

    void NoteLesson(GuideVO step) => isTaught |= step.Kind != GuideFunctionType.main_bubble_tip;

    /// <summary>The player stands in the city, and nothing else wants him.</summary>
    public void ShowOfferThatIsDue()
    {
        if (!isOfferDue || isTaught || ZORUR.LevelMgr.IsRevengeDue) return;
        isOfferDue = false;
        if (GetFirstRechargeType() != null && CanOpen) Screens.OpenFirstRechargeFace(false, 0);
    }
}
