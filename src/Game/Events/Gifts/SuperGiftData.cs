namespace Bannerhall.Game;

/// <summary>Gift packs that are each sold once, for real money.</summary>
public sealed class SuperGiftData
{
    public static readonly GameEvent SURPERGIFT_RECHARGE_REFRESH = new(nameof(SURPERGIFT_RECHARGE_REFRESH));
    const int Offer = 3, ForAll = 1, ForPayers = 2;

    public int curID;

    /// <summary>A pack is being paid for.</summary>
    public bool isRechargeing;

    /// <summary>In the server's seconds.</summary>
    public int endTime;

    public SuperGiftInfoVO? curBuyedInfo;
    public readonly List<SuperGiftInfoVO> giftList = [];
    readonly List<JSCActivitySuperGiftCfg> giftCfgList = [];
    readonly ActivityData activities;

    public SuperGiftData(ActivityData activities) => this.activities = activities;

    List<JSCActivitySuperGiftCfg> Rows
    {
        get
        {
            if (giftCfgList.Count == 0) giftCfgList.AddRange(CfgMgr.Instance.GetActivitySuperGiftCfgDic().Values.OrderBy(static row => row.goldNum));
            return giftCfgList;
        }
    }

    JSCActivitySuperGiftCfg? First => Running is var id and not 0 ? Rows.Find(row => row.activityID == id) : null;
    int Running => activities.GetActivityIDByType(ActitityType.CJLB);

    public int GetBGIndex() => First?.BG_picture ?? 0;
    public string GetActivityTile() => First?.ShowTitlename ?? "";
    public bool IsDuanwu() => GetActivityTile().Contains("端午", StringComparison.Ordinal);

    /// <summary>Nothing is left to buy.</summary>
    public bool IsAllBuy() => giftList.TrueForAll(static gift => gift.state != 0);

    public void InitGift(int activityID, bool isForced)
    {
        if (activityID == curID && !isForced) return;
        curID = activityID;
        giftList.Clear();
        var offers = CfgMgr.Instance.GetVipRechargeCfgDic().Values.Where(row => row.cardType == Offer && row.activityid == activityID && row.pf is (1 or 3))
            .ToDictionary(static row => row.gold);
        foreach (var row in Rows)
        {
            if (row.activityID != activityID || CreateSuperGiftInfoVo(row) is not { } gift) continue;
            giftList.Add(gift);
            if (offers.TryGetValue(row.goldNum, out var offer)) (gift.price, gift.rechargeID) = (offer.rmb, offer.id);
            else EDebug.LogError($"JSCVipRechargeCfg 找不到id {row.goldNum}");
        }
    }

    /// <summary>Some packs are for those who have paid before.</summary>
    public static SuperGiftInfoVO? CreateSuperGiftInfoVo(JSCActivitySuperGiftCfg row)
    {
        long credit = Player.CreditGoldNum, payments = Player.RechargeCount;
        var isShown = row.version_Limit_andriod switch
        {
            ForAll => true,
            ForPayers => !((credit > 0 || payments > 0) && VersionMgr.Instance.isHide2000)
                && (credit >= row.Buy_Limit_count || payments >= row.Buy_Limit_times),
            _ => false,
        };
        return isShown ? new SuperGiftInfoVO(row) : null;
    }

    public void RefreshGiftInfo(Response12911.GiftInfo[]? states, uint activityID)
    {
        InitGift((int)activityID, false);
        foreach (var it in states ?? [])
            foreach (var gift in giftList.FindAll(gift => gift.giftCfg.goldNum == it.goldNum)) gift.state = it.state;
    }

    public void RefreshGiftInfo_Recharge(uint before, uint now)
    {
        if (before == now || Running == 0) return;
        var states = giftList.ToDictionary(static gift => gift.giftCfg.goldNum, static gift => gift.state);
        InitGift(Running, true);
        foreach (var gift in giftList) gift.state = states.GetValueOrDefault(gift.giftCfg.goldNum);
        SURPERGIFT_RECHARGE_REFRESH.Raise();
    }

    /// <summary>Also when the packs have yet to be told: a payment may last longer than the game.</summary>
    public SuperGiftInfoVO? BuyedGift(Push12912 news)
    {
        InitGift((int)news.activityID, false);
        if (giftList.Find(gift => gift.giftCfg.goldNum == news.goldNum) is not { } gift) return null;
        gift.state = 1;
        return curBuyedInfo = gift;
    }
}

public sealed class SuperGiftInfoVO
{
    public readonly JSCActivitySuperGiftCfg giftCfg;
    public readonly int[] itemIDArr, itemNumArr;

    public IEnumerable<(uint Id, uint Num)> Contents => itemIDArr.Zip(itemNumArr, static (id, num) => ((uint)id, (uint)num));

    /// <summary>0 until it is bought.</summary>
    public uint state;
    public int price, rechargeID;

    public SuperGiftInfoVO(JSCActivitySuperGiftCfg row)
    {
        giftCfg = row;
        (int, int)[] items = [(row.itemID_1, row.itemNum_1), (row.itemID_2, row.itemNum_2), (row.itemID_3, row.itemNum_3), (row.itemID_4, row.itemNum_4),
            (row.itemID_5, row.itemNum_5), (row.itemID_6, row.itemNum_6)];
        (itemIDArr, itemNumArr) = (new int[row.giftNum], new int[row.giftNum]);
        for (var i = 0; i < Math.Min(row.giftNum, items.Length); i++) (itemIDArr[i], itemNumArr[i]) = items[i];
    }
}
