namespace Bannerhall.Game;

/// <summary>The card draw: eight cards of which a turn reveals four, and ten for the grand prize.</summary>
public sealed partial class LuckyDrawData
{
    public enum LuckyDrawItmeType { Normal, BigLucky }

    /// <summary>The cards as they lay before the next turn, and before the grand prize was known.</summary>
    public readonly LuckyDrawUnit[] beforeLuckyDrawList = Cards(8), beforebigLuckyDrawList = Cards(10);
    public readonly LuckyDrawUnit[] luckyDrawList = Cards(8), bigLuckyDrawList = Cards(10);

    public int stage, flopTimes, freeFlopTimes, freeResetTimes, luckyPoint, buyStone, useStone, isLucky;
    public readonly int maxfreeFlopTimes = Setting(Config.flip_free), maxfreeResetTimes = Setting(Config.flip_free_resets),
        resetTimesSpend = Setting(Config.flip_reset_cost), luckyMaxValue = Setting(Config.flip_luck_full);

    /// <summary>Prizes on show, rewards for stones bought, and the price of each flip.</summary>
    public readonly int[] hitProp = new int[8], hitPropNum = new int[8], extraProp = new int[3], extraPropNum = new int[3], extraPropNeedNum = new int[3],
        spendNum = new int[CardDrawRecord.FlopsOfTurn];

    public int activityID = 118;

    /// <summary>The cards turned last, from 0.</summary>
    public int luckyDrawIndex, bigLuckyDrawIndex;

    /// <summary>Clockwise around the middle, from the upper left.</summary>
    public readonly Vector3[] luckyCardItemPos = [new(-240, 240, 0), new(0, 240, 0), new(240, 240, 0), new(240, 0, 0), new(240, -240, 0), new(0, -240, 0),
        new(-240, -240, 0), new(-240, 0, 0)];

    public readonly Vector3[] luckyBigCardItemPos =
    [
        new(-315, 230, 0), new(-105, 230, 0), new(105, 230, 0), new(315, 230, 0), new(-315, 0, 0), new(315, 0, 0), new(-315, -230, 0), new(-105, -230, 0),
        new(105, -230, 0), new(315, -230, 0),
    ];

    /// <summary>The grand prize has been seen and its screen may close.</summary>
    public bool isEndBigLucky;

    /// <summary>False while a request waits for its answer.</summary>
    public bool isCanClick;

    public int endtime;
    public int spendPropId = 1130008, speenGoodId = (int)JSCGoodsCfg.Stones;
    public readonly List<LuckyRewardIconUnit> luckyRewardList = [];

    public int GetFlopTimes => CardDrawRecord.FlopsOfTurn - flopTimes;
    public int GetfreeFlopTimes => maxfreeFlopTimes - freeFlopTimes;
    public int GetfreeResetTimes => maxfreeResetTimes - freeResetTimes;
    public int curSpendNum => spendNum[Math.Clamp(flopTimes, 0, CardDrawRecord.FlopsOfTurn - 1)];

    static LuckyDrawUnit[] Cards(int count) => [.. Enumerable.Range(0, count).Select(static _ => new LuckyDrawUnit())];

    /// <summary>Takes up what the tables say of the activity that runs.</summary>
    public void DataInit()
    {
        activityID = ZORUR.GameDataMgr.activityData.GetActivityIDByType(ActitityType.LuckyDraw);
        SetSpendNum();
        SetHitProp();
        SetExtraProp();
    }

    void SetSpendNum()
    {
        foreach (var (i, row) in CfgMgr.Instance.GetLuckyTreasureRateCfgDic().Values.Where(row => row.activityId == activityID).Take(spendNum.Length).Index())
            spendNum[i] = row.itemNum;
    }

    void SetHitProp()
    {
        foreach (var row in CfgMgr.Instance.GetLuckyTreasureCfgDic().Values)
            if (row.activityID == activityID && row.hotItem >= 1 && row.hotItem <= hitProp.Length)
                (hitProp[row.hotItem - 1], hitPropNum[row.hotItem - 1]) = (row.itemId, row.itemNum);
    }

    void SetExtraProp()
    {
        foreach (var (i, row) in CfgMgr.Instance.GetLuckyTreasureRewardCfgDic().Values.Where(row => row.activityId == activityID)
            .Take(extraProp.Length).Index())
        {
            (extraProp[i], extraPropNum[i], extraPropNeedNum[i]) = (row.itemId1, row.itemNum1, row.needItemNum);
            spendPropId = row.needItemID;
        }
    }

    public void SetBeforeListData() => Copy(luckyDrawList, beforeLuckyDrawList);
    public void SetBigBeforeListData() => Copy(bigLuckyDrawList, beforebigLuckyDrawList);

    static void Copy(LuckyDrawUnit[] from, LuckyDrawUnit[] to)
    {
        for (var i = 0; i < from.Length; i++) to[i].Take(from[i]);
    }

    /// <summary>Moves a prize below the card that was turned: the server lists prizes in an order of its own.</summary>
    public void changeIndex(int index, int id, int num) =>
        Move(luckyDrawList, index, Array.FindIndex(luckyDrawList, card => card.Holds(id, num) && (card.state == 0 || card.stateType == LuckyDrawUnit.NotWon)));

    /// <summary>The same among the cards of the grand prize.</summary>
    public void changeIndexInBig(int id, int num)
    {
        var found = Array.FindIndex(beforebigLuckyDrawList, card => card.Holds(id, num) && card.state == 0);
        if (found < 0) return;
        luckyDrawIndex = bigLuckyDrawIndex;
        Move(beforebigLuckyDrawList, bigLuckyDrawIndex, found);
    }

    static void Move(LuckyDrawUnit[] cards, int to, int from)
    {
        if (from < 0 || from == to) return;
        var other = new LuckyDrawUnit();
        other.Take(cards[to]);
        cards[to].Take(cards[from]);
        cards[from].Take(other);
    }

    /// <summary>Announces a prize; those that still stand stay.</summary>
    public void OpenLuckyDrawReward(LuckyRewardIconUnit unit)
    {
        luckyRewardList.Add(unit);
        if (ZORUR.UIMgr.isOpenFace(PanelID.LuckyDrawRewardFace)) MsgLuckyDraw.PrizesTold.Raise();
        else Screens.OpenLuckyDrawRewardFace();
    }
}

partial class GameDataMgr
{
    public LuckyDrawData luckyDrawData;
}
