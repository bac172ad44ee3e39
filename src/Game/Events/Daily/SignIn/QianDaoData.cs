namespace Bannerhall.Game;

/// <summary>The days signed in, and the month's calendar.</summary>
public sealed class QianDaoData
{
    const int DaysOfMonth = 31;

    public readonly record struct JiangLi(uint itemID, uint itemNum);

    /// <summary>Days signed this month, and those that count for the next large reward.</summary>
    public uint monthSignDays, totalSignDays;

    /// <summary>What can be done today: <see cref="Response12605.Unsigned"/>, <see cref="Response12605.VipOpen"/> or <see cref="Response12605.Done"/>.</summary>
    public uint dayGiftStatus;

    /// <summary>The next large reward, and 1 when it waits.</summary>
    public uint totalGiftID, totalGiftFlag;
    public uint nextGiftID, nextGiftFlag;

    /// <summary>The day of the calendar that counts as today: the first unsigned one, or the last signed one.</summary>
    public uint dangQianTianShu;

    public readonly List<JSCSignDailyCfg> jiHe = [];
    public readonly Dictionary<int, JSCSignDailyCfg> signDailyDic = [];
    public int yueFen = 1;

    /// <summary>What the last answer brought.</summary>
    public readonly List<JiangLi> jiangLiList = [];

    /// <summary>Takes up the calendar of the month that it is now.</summary>
    public void setJiHe()
    {
        jiHe.Clear();
        signDailyDic.Clear();
        yueFen = JSUtil.ServerDate.Month;
        for (var id = (yueFen - 1) * DaysOfMonth + 1; id <= yueFen * DaysOfMonth; id++)
        {
            if (CfgMgr.Instance.GetSignDailyCfg(id) is not { } row) continue;
            jiHe.Add(row);
            signDailyDic[row.day] = row;
        }
    }

    /// <summary>Today's row; null before the calendar was opened.</summary>
    public JSCSignDailyCfg? getJiangLi() => signDailyDic.GetValueOrDefault((int)dangQianTianShu);

    public void SetDays(uint month, uint total, uint status)
    {
        (monthSignDays, totalSignDays, dayGiftStatus) = (month, total, status);
        dangQianTianShu = status == Response12605.Unsigned ? month + 1 : month;
    }

    /// <summary>The next large reward has been earned. Who has just signed in isn't told so by <see cref="totalGiftFlag"/>.</summary>
    public bool IsTotalReached => CfgMgr.Instance.GetSignTotalCfg((int)totalGiftID) is { } row && totalSignDays >= (long)row.count;

    /// <summary>Something can be claimed by any player, or by a VIP like this one.</summary>
    public bool IsAnythingWaiting => dayGiftStatus == Response12605.Unsigned || totalGiftFlag == 1 || IsTotalReached || dayGiftStatus == Response12605.VipOpen
        && getJiangLi() is { } today && Player.VipLevel >= (long)today.viplevel;
}

partial class GameDataMgr
{
    public QianDaoData qianDaoData;
}
