namespace Bannerhall.Game;

public enum TASK_KIND { TK_ARCHIEVE = 1, TK_DAILY = 2, TK_ACTIVITY = 3, TK_ZHENGBA = 4 }

/// <summary>An item that a task of the server's opening days grants.</summary>
public sealed class TaskReward
{
    public int num;
    public string propLabel = "";
    public uint id;
}

/// <summary>One task as the server reported it. Everything else is read from the row of its kind.</summary>
public sealed class TaskUnit
{
    public sealed class TaskReward
    {
        public int type;      // 1 a currency, 0 an item
        public string icon = "";
        public int num;
        public string? propLabel;
        public uint id;
    }

    public uint id, king, count, state;
    public readonly List<TaskReward> Rewardlist = [];

    public uint taskKind => king;
    public bool IsDailyTask => Kind == TASK_KIND.TK_DAILY;

    public JSCArchievetaskCfg? archieveConfig => CfgMgr.Instance.GetArchievetaskCfg((int)id);
    public JSCDailytaskCfg? dailyTaskConfig => CfgMgr.Instance.GetDailytaskCfg((int)id);
    public JSCActivitytaskCfg? activityTaskConfig => CfgMgr.Instance.GetActivitytaskCfg((int)id);
    public JSCZhengbataskCfg? zhengbaTaskConfig => CfgMgr.Instance.GetZhengbataskCfg((int)id);

    public int type => Of(static row => row.mtype, static row => row.mtype, static row => row.mtype, static row => row.mtype);
    public uint sum =>
        (uint)Of(static row => row.mtype == (int)LineGoal.ChapterPassed ? 1 : row.paramater1, static row => row.paramater1, static row => row.paramater1,
            static row => row.paramater1);
    public int JumpID => Of(static row => row.jump, static row => row.jump, static row => row.jump, static row => row.jump);
    public string name => Of(static row => row.name, static row => row.name, static _ => "", static row => row.name) ?? "";
    public string content => Of(static row => row.content, static row => row.content, static _ => "", static row => row.content) ?? "";
    public string showname => Kind == TASK_KIND.TK_ARCHIEVE ? archieveConfig?.showname ?? "" : "";

    public int startLevel =>
        archieveConfig == null
            ? 0
            : Of(static row => row.start_level, static row => row.start_level, static row => row.start_level, static row => row.start_level);

    TASK_KIND Kind => (TASK_KIND)king;

    public void SetTaskReward()
    {
        Rewardlist.Clear();
        switch (Kind)
        {
            case TASK_KIND.TK_ARCHIEVE when archieveConfig is { } row:
                AddCurrencies(0, row.copper, row.pyenergy, row.spenergy, row.Gold);
                AddItems((row.reward1, row.reward1count), (row.reward2, row.reward2count), (row.reward3, row.reward3count));
                break;
            case TASK_KIND.TK_DAILY when dailyTaskConfig is { } row:
                AddCurrencies(row.activepoint, row.copper, row.pyenergy, row.spenergy, row.Gold);
                AddItems((row.reward1, row.reward1count), (row.reward2, row.reward2count), (row.reward3, row.reward3count));
                break;
            case TASK_KIND.TK_ZHENGBA when zhengbaTaskConfig is { } row:
                AddCurrencies(row.activepoint, row.copper, row.pyenergy, row.spenergy, row.Gold);
                AddItems((row.reward1, row.reward1count), (row.reward2, row.reward2count), (row.reward3, row.reward3count));
                break;
            case TASK_KIND.TK_ACTIVITY when activityTaskConfig is { } row:
                AddItems((row.rewardID_1, row.rewardNum_1), (row.rewardID_2, row.rewardNum_2), (row.rewardID_3, row.rewardNum_3),
                    (row.rewardID_4, row.rewardNum_4));
                break;
        }
    }

    void AddCurrencies(int activeness, int copper, int stamina, int energy, int gold)
    {
        Add("icon_huoyue", ItemData.ACTIVEVALUE, activeness);
        Add("icon_tongbi", ItemData.COPPERID, copper);
        Add("icon_tili", ItemData.POWER, stamina);
        Add("icon_jingli", ItemData.ENERGY, energy);
        Add("icon_yuanbao", ItemData.GOLD, gold);
    }

    void Add(string icon, uint currency, int amount)
    {
        if (amount != 0) Rewardlist.Add(new TaskReward { type = 1, icon = icon, id = currency, num = amount });
    }

    void AddItems(params ReadOnlySpan<(int Id, int Count)> items)
    {
        foreach (var (item, amount) in items)
            if (item != 0) Rewardlist.Add(new TaskReward { id = (uint)item, num = amount, propLabel = $"{CfgMgr.Instance.GetItemCfg(item)?.name}X{amount}" });
    }

    T? Of<T>(Func<JSCArchievetaskCfg, T> line, Func<JSCDailytaskCfg, T> daily, Func<JSCActivitytaskCfg, T> happening,
        Func<JSCZhengbataskCfg, T> war) => Kind switch
    {
        TASK_KIND.TK_ARCHIEVE when archieveConfig is { } row => line(row),
        TASK_KIND.TK_DAILY when dailyTaskConfig is { } row => daily(row),
        TASK_KIND.TK_ACTIVITY when activityTaskConfig is { } row => happening(row),
        TASK_KIND.TK_ZHENGBA when zhengbaTaskConfig is { } row => war(row),
        _ => default,
    };
}
