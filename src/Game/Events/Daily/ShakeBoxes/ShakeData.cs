namespace Bannerhall.Game;

public enum EShakeBoxCorlor { none, red, blue, green, purple, pink, yellow }

/// <summary>One of the boxes that a shake brings out.</summary>
public sealed class ShakeUnit
{
    public EShakeBoxCorlor boxCorlor;
}

/// <summary>Whether a box may be shaken out now. Once is allowed in each of the day's six periods.</summary>
public sealed class ShakeData : IZUpdate
{
    public bool canShake;
    readonly List<ShakeUnit> shakeUnitList = [];
    uint oldSerTime, nowSerTime;
    double nextRefreshShakeTime;

    public ShakeData()
    {
        AllUpdate.AddUpdate(this);
        ZEventCenter.AddEventListener(PlayerData.PLYAER_UP_LEVEL, ListenUpLevelEvent);
    }

    static bool IsUnlocked => IsOpen(Function.ShakeBoxes);

    public bool CanShake() => IsUnlocked && canShake;

    /// <summary>When the period of the last shake ends, or ended.</summary>
    public double NextShakeTime() => nextRefreshShakeTime;

    public List<ShakeUnit> GetShakeUnitList() => shakeUnitList;

    public void UpdateLocalData(Response13801 answer)
    {
        const uint allowed = 2;
        canShake = answer.canShake == allowed;
        if (answer.boxList != null)
        {
            shakeUnitList.Clear();
            shakeUnitList.AddRange(answer.boxList.Select(static color => new ShakeUnit { boxCorlor = (EShakeBoxCorlor)color }));
        }
        SetNextRefreshShakeTime(answer.lastShakeTime);
    }

    public void SetNextRefreshShakeTime(double time) => nextRefreshShakeTime = ShakeRules.PeriodOf((long)time).Ends;

    /// <summary>Asks again when the clock enters a new period, and when the last one ends.</summary>
    public void ZUpdate()
    {
        if (!IsUnlocked) return;
        nowSerTime = (uint)ZAD.TimeMgr.serverTime;
        if (nowSerTime == oldSerTime) return;
        var (before, now) = (DateUtil.GetHour(oldSerTime), DateUtil.GetHour(nowSerTime));
        if (now == (before + 1) % 24 && ShakeRules.BeginsAt(now) || ShakeRules.IsBreak(nowSerTime) && !ShakeRules.IsBreak(oldSerTime))
            MsgShake.Instance.ReqShakeData();
        oldSerTime = nowSerTime;
    }

    void ListenUpLevelEvent(uint before, uint now)
    {
        if (CfgMgr.Instance.GetFunctionCfg(Function.ShakeBoxes) is { level: >= 0 and var level } && before < level && now >= level)
            MsgShake.Instance.ReqShakeData();
    }
}

partial class GameDataMgr
{
    public ShakeData shakeData;
}
