namespace Bannerhall.Game;

/// <summary>The days signed in, and the month's calendar.</summary>
public sealed class QianDaoData
{
    public const uint Unsigned = 1, VipOpen = 2, Done = 3;
    const int DaysOfMonth = 31;

    public readonly record struct JiangLi(uint itemID, uint itemNum);

    /// <summary>Days signed this month, and those that count for the next large reward.</summary>
    public uint monthSignDays, totalSignDays;

    /// <summary>What can be done today: <see cref="Unsigned"/>, <see cref="VipOpen"/> or <see cref="Done"/>.</summary>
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
        dangQianTianShu = status == Unsigned ? month + 1 : month;
    }

    /// <summary>The next large reward has been earned. Who has just signed in isn't told so by <see cref="totalGiftFlag"/>.</summary>
    public bool IsTotalReached => CfgMgr.Instance.GetSignTotalCfg((int)totalGiftID) is { } row && totalSignDays >= (long)row.count;

    /// <summary>Something can be claimed by any player, or by a VIP like this one.</summary>
    public bool IsAnythingWaiting => dayGiftStatus == Unsigned || totalGiftFlag == 1 || IsTotalReached || dayGiftStatus == VipOpen
        && getJiangLi() is { } today && ZORUR.GameDataMgr.playerData.VipLevel >= (long)today.viplevel;
}

partial class GameDataMgr
{
    public QianDaoData qianDaoData;
}
