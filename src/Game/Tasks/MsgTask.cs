namespace Bannerhall.Game;

/// <summary>Asks for the tasks, claims them and opens the chests of the day's activeness.</summary>
public sealed partial class MsgTask : Handler<MsgTask>
{
    public static readonly GameEvent Told = new(PanelEventID.TASK_REQ);
    public static readonly GameEvent<uint> BoxOpened = new(PanelEventID.TASK_OPENBOX);
    public static readonly GameEvent Pushed = new(PanelEventID.TASK_PUSH);
    public static readonly GameEvent Rewarded = new(PanelEventID.TASK_REWARD);

    /// <summary>False while a claim waits for its answer.</summary>
    public bool isTaskRes => !IsAwaited<Request10903>();

    /// <summary>Events whose tasks the present batch has touched.</summary>
    readonly HashSet<ActitityType> touched = [];

    static TaskData Tasks => ZORUR.GameDataMgr.taskData;

    public void Init()
    {
        On<Push10902>(ResPushTask);
        On<Response10901>(ResTaskList);
        On<Response10903>(ResTaskReward);
        On<Response10905>(ResOpenBox);
        On<Response10907>(ResOneKey);
    }

    public void ReqTaskList() => Send(new Request10901());

    public void ReqTaskReward(uint missionID, uint kind)
    {
        if (isTaskRes) Claim(new Request10903 { missionID = missionID, kind = kind });
    }

    public void ReqOpenBox(uint boxID) => Claim(new Request10905 { relationID = boxID });

    /// <summary>Their prizes join in one window.</summary>
    public void OpenReachedBoxes()
    {
        foreach (var chest in Tasks.ReachedBoxes.ToArray()) ReqOpenBox(chest);
    }

    public void ReqOneKey(uint[] ids, uint kind) => Claim(new Request10907 { missionIDs = ids, kind = kind });

    public void AnalysisTask(uint id, uint kind, uint count, uint state)
    {
        if (!Tasks.IsHaveTask(id)) Tasks.AddTaskUnitInList(new TaskUnit { id = id });
        var unit = Tasks.GetTaskUnit(id)!;
        (unit.king, unit.count, unit.state) = (kind, count, state);
        if (kind == (uint)TASK_KIND.TK_ACTIVITY && unit.activityTaskConfig is { } row) touched.Add((ActitityType)row.atype);
    }

    public void Notify()
    {
        ZORUR.NotifyMgr.Notify(NotifyType.NT_TASK_PERFORM, Tasks.isTaskRedHint);
        ZORUR.NotifyMgr.Notify(NotifyType.NT_TASK_BOX, Tasks.TaskBoxRedHint);
        if (touched.Contains(ActitityType.JNH)) ZORUR.GameDataMgr.dynamicActivitiesData.Notify();
        foreach (var type in touched) ActivityPoints.Show(type);
    }

    void ResTaskList(ServerMessage message)
    {
        if (message.Body<Response10901>() is not { } answer) return;
        if (Take(answer.missionList)) Told.Raise();
    }

    void ResPushTask(ServerMessage message)
    {
        if (!Take(message.Body<Push10902>()?.missionList)) return;
        Pushed.Raise();
        MsgActivity.Told.Raise();
    }

    bool Take(MissionRecord[]? missions)
    {
        if (missions == null)
        {
            EDebug.Log("推送的任务为空");
            return false;
        }
        touched.Clear();
        foreach (var it in missions) AnalysisTask(it.missionID, it.kind, it.count, it.state);
        Notify();
        return true;
    }

    void ResTaskReward(ServerMessage message)
    {
        if (message.code != 0 || message.self is not Request10903 claim) return;
        Tasks.taskRwardId = claim.missionID;
        var task = Tasks.GetTaskUnit(claim.missionID);
        if (task != null) ReportClaim(task);
        PluginTlog.TASK.Raise($"{claim.missionID}", task?.name);
        Prizes.Show(Tasks.GetRewardList(claim.missionID).Select(static it => (it.id, it.num)));
        Tasks.DeleteArchieveUnit(claim.missionID);
        Rewarded.Raise();
    }

    static void ResOpenBox(ServerMessage message)
    {
        if (message is not { code: 0, self: Request10905 ask }) return;
        if (CfgMgr.Instance.GetDailytreasureCfg((int)ask.relationID) is { } row
            && ZORUR.GameDataMgr.boxRewardData.GetRewardBoxUnit((uint)row.treasureID) is { } chest)
            Prizes.Show(chest.Rewards.Where(static it => ZORUR.GameDataMgr.moneyRewardData.Shows(it.id))
                .Select(static it => (it.id, it.num)));
        BoxOpened.Raise(ask.relationID);
    }

    void ResOneKey(ServerMessage message)
    {
        if (message.Body<Response10907>() is not { } answer) return;
        foreach (var done in answer.finishedMissions ?? [])
        {
            if (Tasks.IsHaveTask(done.missionID)) ReportOneKey(Tasks.GetTaskUnit(done.missionID)!);
            Tasks.DeleteTaskUnit(done.missionID);
        }
        Take(answer.newMissions ?? []);

        var sums = answer.properties ?? new();
        Prizes.Show(
        [
            (ItemData.COPPERID, sums.copper), (ItemData.POWER, sums.energy), (ItemData.ENERGY, sums.vigour), (ItemData.GOLD, sums.gold),
            (ItemData.ACTIVEVALUE, sums.activeness), .. (answer.itemList ?? []).Select(static it => (it.itemID, it.itemNum)),
        ]);
        Pushed.Raise();
        if (message.self is Request10907 { kind: (uint)TASK_KIND.TK_DAILY }) OpenReachedBoxes();      // the tasks may have filled the bar
    }
}
