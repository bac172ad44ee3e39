namespace Bannerhall.Game;

/// <summary>A task of the opening carnival, or the offer of one of its days.</summary>
public sealed class HuoDong
{
    public uint eventID;
    public int taskID;

    /// <summary>1 when it was claimed or bought.</summary>
    public uint zhuangTai;
    public TaskUnit? taskUnit;
    public readonly List<TaskReward> Rewardlist = [];

    public uint state => taskUnit?.state ?? 0;
}

/// <summary>A day of the opening carnival. Tabs count from 1; one of them may be the day's shop.</summary>
public sealed class HuoDongShuJu
{
    public readonly List<List<HuoDong>> YeQianJiHe = [];
    public string yeQian_1Name = "", yeQian_2Name = "", yeQian_3Name = "", yeQian_4Name = "", dayname = "";
    public int shopToggle;

    public string[] TabNames => [yeQian_1Name, yeQian_2Name, yeQian_3Name, yeQian_4Name];

    public void NameTab(int tab, string name)
    {
        switch (tab)
        {
            case 1: yeQian_1Name = name; break;
            case 2: yeQian_2Name = name; break;
            case 3: yeQian_3Name = name; break;
            case 4: yeQian_4Name = name; break;
        }
    }
}

/// <summary>The carnival of a server's first days, as its own screen shows it.</summary>
public sealed class KaiFuJiaNianHuaData
{
    public static readonly GameEvent<bool?> Changed = new(PanelEventID.EV_KFJNH_UPDATA);

    public const int Days = 5, Tabs = 4;
    public const uint Activity = (uint)DynaActityIdType.KFJNH, Done = 1;
    const int ShopTab = 40611;

    public readonly List<HuoDongShuJu> huoDongShuJuList = [];

    /// <summary>Seconds left of the carnival, and until the gift of all players; an open screen counts them down.</summary>
    public uint startTime, rewardTime;

    public uint days, goalPoint, canReward;

    /// <summary>The gift of all players, when it was taken.</summary>
    public uint itemID, itemNum;

    /// <summary>The steps of the common goal, the lowest first.</summary>
    public static List<JSCCarnivalAllRewardCfg> Goals =>
        [.. CfgMgr.Instance.GetCarnivalAllRewardCfgDic().Values.Where(static row => row.aid == Activity).OrderBy(static row => row.needgoalpoint)];

    public void init() =>
        huoDongShuJuList.AddRange(Enumerable.Range(0, Days).Select(static _ =>
        {
            var day = new HuoDongShuJu();
            for (var tab = 0; tab < Tabs; tab++) day.YeQianJiHe.Add([]);
            return day;
        }));

    /// <summary>Names the days.</summary>
    public void moNi()
    {
        foreach (var row in CfgMgr.Instance.GetCarnivalCfgDic().Values) setMoNi(row.id);
        Changed.Raise(null);
    }

    public void setMoNi(int EventID)
    {
        if (RowOf(EventID) is { } row) huoDongShuJuList[row.day - 1].dayname = row.dayname;
    }

    /// <summary>Notes how a row stands. What is done stays done.</summary>
    public void setYeQianShuJu(uint EventID, uint _zhuangTai)
    {
        if (RowOf((int)EventID) is not { } row) return;
        var day = huoDongShuJuList[row.day - 1];
        day.dayname = row.dayname;
        day.NameTab(row.taskclass, row.taskname);
        if (row.taskname == Text(ShopTab)) day.shopToggle = row.taskclass;

        var list = day.YeQianJiHe[row.taskclass - 1];
        var tasks = ZORUR.GameDataMgr.taskData;
        var task = tasks.IsHaveTask((uint)row.taskid) ? tasks.GetTaskUnit((uint)row.taskid) : null;
        if (list.Find(entry => entry.eventID == EventID) is { } known)
        {
            if (known.zhuangTai != Done) known.zhuangTai = _zhuangTai;
            known.taskUnit = task ?? known.taskUnit;
            return;
        }
        var entry = new HuoDong { eventID = EventID, taskID = row.taskid, zhuangTai = _zhuangTai, taskUnit = task };
        entry.Rewardlist.AddRange(RewardsOf(row.taskid));
        list.Add(entry);
    }

    public void paiXu()
    {
        foreach (var list in huoDongShuJuList.SelectMany(static day => day.YeQianJiHe)) list.Sort(TaskSort_Daily);
    }

    /// <summary>What can be claimed comes first, what was claimed last.</summary>
    public static int TaskSort_Daily(HuoDong a, HuoDong b)
    {
        return (Rank(a), a.taskID).CompareTo((Rank(b), b.taskID));

        static int Rank(HuoDong entry) => entry.state switch { MissionRecord.Completed => 0, MissionRecord.Running => 1, MissionRecord.Claimed => 3, _ => 2 };
    }

    /// <param name="index01">The day, from 0.</param>
    public bool JianNianHuaDayRedHint(int index01) => Enumerable.Range(0, Tabs).Any(tab => JianNianHuaToggleRedHint(index01, tab));

    public bool JianNianHuaToggleRedHint(int index01, int index02) =>
        index01 < days && huoDongShuJuList[index01] is { yeQian_1Name.Length: > 0 } day
            && day.YeQianJiHe[index02].Exists(static entry => entry.state == MissionRecord.Completed && entry.zhuangTai != Done);

    /// <summary>The half-month celebration shares the table, but not this screen.</summary>
    static JSCCarnivalCfg? RowOf(int id) =>
        CfgMgr.Instance.GetCarnivalCfg(id) is { aid: (int)Activity, day: >= 1 and <= Days, taskclass: >= 1 and <= Tabs } row ? row : null;

    static IEnumerable<TaskReward> RewardsOf(int task)
    {
        if (CfgMgr.Instance.GetActivitytaskCfg(task) is not { } row) return [];
        (int Item, int Count)[] rewards = [(row.rewardID_1, row.rewardNum_1), (row.rewardID_2, row.rewardNum_2), (row.rewardID_3, row.rewardNum_3),
            (row.rewardID_4, row.rewardNum_4)];
        return rewards.Where(static reward => reward.Item != 0)
            .Select(static reward => new TaskReward
            {
                id = (uint)reward.Item, num = reward.Count, propLabel = $"{CfgMgr.Instance.GetItemCfg(reward.Item)?.name}X{reward.Count}"
            });
    }
}

partial class GameDataMgr
{
    public KaiFuJiaNianHuaData kaiFuJiaNianHuaData;
}
