using static Bannerhall.Game.ActitityType;

namespace Bannerhall.Game;

/// <summary>An activity that runs, with its tasks and what was claimed of it.</summary>
public sealed partial class ActivityUnit
{
    public int activityID, activityType_int;
    public ActitityType activityType;
    public JSCActivityCfg cfg;
    public string name = "", toggleIconName = "", bgIconName = "", bgIconTipName = "", bgTipOffset = "";
    public ActivityFaceType activityFaceType;

    /// <summary>1 while the player has not seen it yet.</summary>
    public int isNewTips;

    public uint activityStartTime, activityRealEndTime, activityEndTime, activityShowFlag;

    /// <summary>Its detail has not come yet.</summary>
    public bool isFrist;

    /// <summary>A task's button has changed since the list was last sorted.</summary>
    public bool isTop;

    public readonly List<ActivityTaskUnit> taskList = [];
    public readonly List<uint> taskIDList = [];
    public uint progressTotal;

    /// <summary>Rewards that were claimed.</summary>
    public readonly List<uint> isHaveReward = [];

    /// <summary>The money tree's exchanges, and how often each was made.</summary>
    public Dictionary<int, int>? isHaveExchange;

    public string doubleContent01 = "", doubleContent02 = "";
    public int paramater1, paramater2, paramater3;

    public ActivityUnit(int activityID) => OnInit(activityID);

    static ActivityData Activities => ZORUR.GameDataMgr.activityData;

    public void OnInit(int id)
    {
        activityID = id;
        isHaveReward.Clear();
        taskList.Clear();
        taskIDList.Clear();
        isFrist = true;
        if (CfgMgr.Instance.GetActivityCfg(id) is not { } row)
        {
            EDebug.LogError($"！！！！！！！查不到活动ID：{id}");
            return;
        }
        cfg = row;
        (activityType, activityType_int) = ((ActitityType)row.type, row.type);
        (name, toggleIconName, bgIconName, bgIconTipName, bgTipOffset) = (row.name, row.icon, row.bgPic, row.bgPicTip, row.bgPicTipOffset);
        InitPrivateActivityData();
        activityFaceType = FaceOf(activityType);
    }

    static ActivityFaceType FaceOf(ActitityType type) => type switch
    {
        YK => ActivityFaceType.yueka,
        VIPLB => ActivityFaceType.vip,
        CZJJ or CJCZJJ => ActivityFaceType.jijin,
        XECZ => ActivityFaceType.xecz,
        XSTL => ActivityFaceType.mianfeitili,
        >= JBFBSB and <= BWJLSB => ActivityFaceType.shuangbei,
        GKCCSB => ActivityFaceType.shuangbeifuben,
        JHM => ActivityFaceType.jihuoma,
        XFPH => ActivityFaceType.xiaofeipaihang,
        GrabInServerArea => ActivityFaceType.shuangbeijingjichang,
        _ => ActivityFaceType.normal,
    };

    public bool isRedPoint => activityFaceType switch
    {
        ActivityFaceType.normal or ActivityFaceType.jijin => taskList.Exists(static task =>
        {
            task.UpdateData(false);
            return task is { buttonState: ActivityButtonState.isCanReward, IsShow: true };
        }),
        ActivityFaceType.yueka => Activities.commonCanGet == 1 || Activities.advanceCanGet == 1,
        ActivityFaceType.vip => Activities.isEveryDay || Activities.isEveryWeek,
        ActivityFaceType.xecz => Activities is { jinRiLiBaoID: not 0, lingQuZhuangTai: 1 },
        ActivityFaceType.shuangbei or ActivityFaceType.shuangbeifuben => Activities.CanNotifyFBState(activityType),
        ActivityFaceType.xiaofeipaihang => Activities.expenseIsNotify,
        ActivityFaceType.mianfeitili => Activities.CanReceiveStrengthAndEnergy((TimeLimitActivityID)activityID),
        _ => false,
    };

    /// <summary>The main city shows it now.</summary>
    public bool isShowInMainFace
    {
        get
        {
            if (cfg is not { position: 1 or 3 } || cfg.mainUiStartDays == -1 || cfg.mainUiLastingDays == -1) return false;
            if (cfg.mainUiStartDays == 0 || cfg.mainUiLastingDays == 0) return true;
            var day = GameDay.NumberOf((long)ZAD.TimeMgr.serverTime) - GameDay.NumberOf((long)ZAD.TimeMgr.serverStartTime);
            return day >= cfg.mainUiStartDays && day < cfg.mainUiStartDays + cfg.mainUiLastingDays;
        }
    }

    public List<ActivityTaskUnit> GetHaveSortTaskList()
    {
        isTop = false;
        foreach (var task in taskList)
        {
            task.UpdateData(true);
            isTop |= task.isTop;
        }
        List<ActivityTaskUnit> sorted = [.. taskList];
        sorted.Sort(taskListSort);
        return sorted;
    }

    public static int taskListSort(ActivityTaskUnit a, ActivityTaskUnit b) => (a.IsShow, a.buttonState, a.id).CompareTo((b.IsShow, b.buttonState, b.id));

    /// <summary>Seconds until it is no longer shown.</summary>
    public int countdown_double => Math.Max(0, (int)(activityEndTime - ZAD.TimeMgr.serverTime));

    public string countdown => JSUtil.FormatStrTime_CH_day(countdown_double);

    public void updateHaveReward(uint[]? claimed)
    {
        isHaveReward.Clear();
        isHaveReward.AddRange(claimed ?? []);
    }

    public void updateHaveExchange(int id, int times)
    {
        if (isHaveExchange != null) isHaveExchange[id] = times;
    }
}
