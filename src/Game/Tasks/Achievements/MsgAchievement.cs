namespace Bannerhall.Game;

/// <summary>Achievements: how they stand, claiming steps, and raising their level.</summary>
public sealed class MsgAchievement : Handler<MsgAchievement>
{
    public static readonly GameEvent Told = new(PanelEventID.EV_ACHIEVEMENT_UPDATA);
    public static readonly GameEvent LevelRaised = new(PanelEventID.EV_ACHIEVEMENT_UPLV);

    static AchievementData Data => ZORUR.GameDataMgr.achievementData;

    public void Init()
    {
        On<Response15701>(ResInfo);
        On<Push15702>(PushTask);
        On<Response15703>(ResReward);
        On<Response15705>(ResLvUp);
        On<Push15706>(PushPower);
    }

    public bool ReqInfo() => Sent(new Request15701());

    /// <summary>One step at a time: its answer has the screen drawn anew, which claims the next.</summary>
    public void ReqReward(uint type)
    {
        if (!IsAwaited<Request15703>()) Send(new Request15703 { Type = type });
    }

    public void ReqLvUp() => Pay(new Request15705());

    void ResInfo(ServerMessage message)
    {
        if (message.Body<Response15701>() is not { } answer) return;
        (Data.NowLv, Data.NowExp, Data.Power) = ((int)answer.NowLv, (int)answer.NowExp, (int)answer.Power);
        Data.taskList.Clear();
        foreach (var record in answer.data ?? [])
        {
            var unit = new AchievementUnit((int)record.Type);
            unit.Take(record);
            Data.taskList.Add(unit);
        }
        Tell(Told);
    }

    void PushTask(ServerMessage message)
    {
        if (message.Body<Push15702>() is not { } push || !IsOpen(Function.Achievements)) return;
        if (Data.taskList.Count == 0)
        {
            ReqInfo();
            return;
        }
        foreach (var record in push.data ?? [])
            if (record.Type >= 1 && record.Type <= Data.taskList.Count) Data.taskList[(int)record.Type - 1].Take(record);
        Tell(Told);
    }

    void ResReward(ServerMessage message)
    {
        if (message.Body<Response15703>() is not { } answer) return;
        Data.NowExp = (int)answer.NowExp;
        Tell(Told);
    }

    void ResLvUp(ServerMessage message)
    {
        if (message.Body<Response15705>() is not { } answer) return;
        (Data.NowLv, Data.NowExp, Data.Power) = ((int)answer.NowLv, (int)answer.NowExp, (int)answer.Power);
        Prizes.Show((CfgMgr.Instance.GetAchievementBounsCfg(Data.NowLv)?.Rewards ?? []).Select(static it => ((uint)it.Item1, (uint)it.Item2)));
        Tell(LevelRaised);
    }

    static void PushPower(ServerMessage message)
    {
        if (message.Body<Push15706>() is { } push) Data.Power = (int)push.Power;
    }

    static void Tell(GameEvent news)
    {
        ZORUR.NotifyMgr.Notify(NotifyType.NT_Achievement_up, Data.isUpLv);
        ZORUR.NotifyMgr.Notify(NotifyType.NT_Achievement_reward, Data.isReward);
        news.Raise();
    }
}
