namespace Bannerhall.Game;

/// <summary>
/// The activities that run: <c>ZORUR.GameDataMgr.activityData.GetActivityUnit(ActitityType.LuckyDraw)</c> is null while
/// there is none. What the welfare and gift features know stands in the other parts of this class.
/// </summary>
public sealed partial class ActivityData
{
    public static readonly GameEvent<bool?> Changed = new(PanelEventID.EV_HUODONGGUANLI_UPDATA);
    public static readonly GameEvent Seen = new("ACTIVITY_SEEN");

    const int NothingShown = 2;

    public readonly List<ActivityUnit> activityList = [];
    public readonly Dictionary<int, ActivityUnit> activityIDDic = [];
    public readonly Dictionary<int, ActivityUnit> activityTypeDic = [];

    /// <summary>The page of the hub or the holiday screen that is shown, or will be when it opens.</summary>
    public ActitityType curSeleteType;

    /// <summary>The task whose button was pressed last.</summary>
    public ActivityTaskUnit? curSeleteTaskUnit;

    /// <summary>An edition with one more advert.</summary>
    public bool isHK => isExtraAdvert ??= (BuiltInResources.Load("sdk_switch") as TextAsset)?.Text.Contains("isHKis", StringComparison.Ordinal) ?? false;
    bool? isExtraAdvert;

    public ActivityData()
    {
        superGiftData = new SuperGiftData(this);
        ZEventCenter.AddEventListener(PlayerData.RECHARGE_NUM, OnRecharged);
        ZEventCenter.AddEventListener(PlayerData.RECHARGE_COUNT, OnRecharged);
        foreach (var row in CfgMgr.Instance.GetActivityCfgDic().Values)
            activeDic.Add((TimeLimitActivityID)row.id, new TimeLimitActiveUnit((TimeLimitActivityID)row.id, row));
    }

    void OnRecharged(uint before, uint now) => superGiftData.RefreshGiftInfo_Recharge(before, now);

    /// <summary>A second activity of a type takes the first one's place.</summary>
    public void AddActivityUnit(ActivityUnit unit)
    {
        if (activityIDDic.ContainsKey(unit.activityID))
        {
            EDebug.Log($"活动ID：{unit.activityID}的活动在activityIDDic里已存在");
            return;
        }
        if (activityTypeDic.ContainsKey(unit.activityType_int)) DeleteActivityUnit(unit.activityType);
        activityList.Add(unit);
        activityIDDic.Add(unit.activityID, unit);
        activityTypeDic.Add(unit.activityType_int, unit);
    }

    public void DeleteActivityUnit(ActitityType type)
    {
        if (GetActivityUnit(type) is { } unit) Remove(unit);
        else EDebug.Log($"活动type：{type}的活动不在activityTypeDic里");
    }

    public void DeleteActivityUnit(int id)
    {
        if (GetActivityUnit(id) is { } unit) Remove(unit);
        else EDebug.Log($"活动ID：{id}的活动不在activityIDDic里");
    }

    public ActivityUnit? GetActivityUnit(ActitityType type) => activityTypeDic.GetValueOrDefault((int)type);
    public ActivityUnit? GetActivityUnit(int id) => activityIDDic.GetValueOrDefault(id);
    public bool isHaveActivity(int id) => activityIDDic.ContainsKey(id);
    public bool isHaveActivity(ActitityType type) => activityTypeDic.ContainsKey((int)type);

    /// <summary>0 when none of the type runs.</summary>
    public int GetActivityIDByType(ActitityType type) =>
        type == ActitityType.CJLB && VersionMgr.enabled && VersionMgr.Instance.currentVS?.hide2000 == NothingShown ? 0 : GetActivityUnit(type)?.activityID ?? 0;

    public ActivityUnit? GetXianShiBaoXiang => GetActivityUnit(ActitityType.XSBX_NEW) ?? GetActivityUnit(ActitityType.XSBX_OLD);
    public bool isOpenXianShiBaoXiang => GetXianShiBaoXiang != null;

    public bool GetActivityRedPoint(ActitityType type) => GetActivityUnit(type)?.isRedPoint ?? false;

    /// <summary>The first page of the hub with something to claim or to see.</summary>
    public ActitityType? FirstWaiting => GetActivityList().Find(static unit => unit.isRedPoint)?.activityType;

    public bool GetNewTips(ActitityType type) => GetActivityUnit(type) is { isNewTips: 1 };

    /// <summary>The player has seen it.</summary>
    public void SetNewTips(ActitityType type)
    {
        if (GetActivityUnit(type) is not { isNewTips: 1 } unit) return;
        unit.isNewTips = 0;
        MsgActivity.Instance.ReqHuoDongTips((uint)unit.activityID);
        Seen.Raise();
    }

    /// <summary>Doubled spoils that were looked at since the game began. The next start points at them again.</summary>
    readonly HashSet<ActitityType> seenDoubles = [];

    /// <summary>The same for the ranking of who spends most.</summary>
    public bool expenseIsNotify = true;

    public bool CanNotifyFBState(ActitityType type) => isHaveActivity(type) && !seenDoubles.Contains(type);

    public void SetNotifyFBState(ActitityType type, bool isShown)
    {
        if (isShown) seenDoubles.Remove(type);
        else seenDoubles.Add(type);
    }

    public bool isActivityHaveNewtips => GetActivityList().Exists(static unit => unit is { isNewTips: 1, cfg.position: 2 or 3 });

    public bool isShowInMainFace(ActitityType type, ActitityType second = ActitityType.None) =>
        GetActivityUnit(type) is { isShowInMainFace: true } || second != ActitityType.None && GetActivityUnit(second) is { isShowInMainFace: true };

    public bool isShowInMainFace(int id) => GetActivityUnit(id) is { isShowInMainFace: true };

    public List<ActivityUnit> GetHolidayActivityList() => activityList.FindAll(static unit => unit.cfg.position == 7);

    /// <summary>The pictures of the adverts, and where each leads.</summary>
    public List<string> GetADTexName() => [.. isHK ? ["adhkzs"] : Array.Empty<string>(), .. Adverts.Select(static unit => unit.cfg.adPic)];
    public List<int> GetADIDs() => [.. isHK ? [-1] : Array.Empty<int>(), .. Adverts.Select(static unit => unit.cfg.propGetway)];

    /// <summary>What runs and has a picture to show for it.</summary>
    public IEnumerable<ActivityUnit> Adverts => activityList.Where(static unit => !string.IsNullOrEmpty(unit.cfg.adPic));

    void Remove(ActivityUnit unit)
    {
        activityList.Remove(unit);
        activityIDDic.Remove(unit.activityID);
        activityTypeDic.Remove(unit.activityType_int);
    }
}

partial class GameDataMgr
{
    public ActivityData activityData;
}
