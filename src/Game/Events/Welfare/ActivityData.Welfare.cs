namespace Bannerhall.Game;

// What the server has told of month cards, funds, VIP gifts, recharges and spending.
partial class ActivityData
{
    const int NoticesKept = 30;

    // National welfare and login rewards: whether the next is open, and how many were taken.
    public uint nationalWelfareGetState, nationalWelfareGetNum, giftState, getedGiftNum;

    // Month cards: bought, days left, 1 when today's gold waits.
    public uint commonStart, commonLeftDays, commonCanGet, advanceStart, advanceLeftDays, advanceCanGet;

    /// <param name="card">1 the ordinary card, 2 the advanced one. Each runs by itself.</param>
    public bool IsMonthCardRunning(int card) => card == 1 ? commonStart == 1 && commonLeftDays > 0 : advanceStart == 1 && advanceLeftDays > 0;

    /// <summary>1 when the fund was bought.</summary>
    public uint growUpFundStatus, superGrowUpFundStatus;

    public readonly List<VipItem> vipRiLiBaoList = [], vipZhouLiBaoList = [];
    public bool isEveryDay, isEveryWeek;

    /// <summary>The small recharge: today's chest, 1 when it can be opened, gold recharged today.</summary>
    public uint jinRiLiBaoID, lingQuZhuangTai, yiChongYuanBao;

    /// <summary>The chest whose contents are shown.</summary>
    public int rewardIndex;

    public readonly List<ExpenseRankUnit> expenseRankDataWeekList = [], expenseRankDataDayList = [];
    public uint rankday, myrank_day, myscore_day, myrank_week, myscore_week;

    public bool moneyTreeIsFree;
    public readonly List<string> moneyTreeNotice = [];

    public static bool IsContainsRank(List<ExpenseRankUnit> entries, int rank) => rank >= 0 && entries.Exists(entry => entry.rank == rank);

    /// <param name="type">1 the week's places, 2 the day's.</param>
    public static List<JSCExpenseRankCfg> GetExpenseRankCfgList(int type, int activityID) =>
        [.. CfgMgr.Instance.GetExpenseRankCfgDic().Values.Where(row => row.type == type && row.activityID == activityID)];

    /// <summary>The step of the super fund that a level has reached.</summary>
    public static JSCSuperGrowthFundCfg? GetJSCSuperGrowthFundCfgByLevel(int level) =>
        CfgMgr.Instance.GetSuperGrowthFundCfgDic().Values.LastOrDefault(row => row.needlv <= level);

    public void AddMoneyTreeNotices(string text)
    {
        moneyTreeNotice.Add(text);
        if (moneyTreeNotice.Count > NoticesKept) moneyTreeNotice.RemoveAt(0);
    }
}

/// <summary>A gift for a VIP level.</summary>
public sealed class VipItem
{
    public const int Open = 0, Taken = 1, TooLow = 2;

    public JSCVipGiftCfg jiangLiItem;
    public int zhuangTai;
}

/// <summary>A place among those who spend most.</summary>
public sealed class ExpenseRankUnit
{
    public uint rank, score, roleID, lv, vipLv;
    public string name = "", icon = "";
    public JSCExpenseRankCfg? rankCfg;
}
