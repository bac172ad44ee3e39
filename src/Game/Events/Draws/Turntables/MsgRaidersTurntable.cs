namespace Bannerhall.Game;

/// <summary>Asks for the raiders' wheel, spins it and exchanges its grand prizes.</summary>
public sealed class MsgRaidersTurntable : Handler<MsgRaidersTurntable>
{
    public static readonly GameEvent Told = new(PanelEventID.EV_RAIDERSTURNTABLE_INFO);
    public static readonly GameEvent Refused = new("EV_RAIDERSTURNTABLE_REFUSED");
    public static readonly GameEvent Reshuffled = new(PanelEventID.EV_RAIDERSTURNTABLE_REFRESH);
    public static readonly GameEvent Turned = new(PanelEventID.EV_RAIDERSTURNTABLE_TURNTABLE);

    const float BetweenSpins = 1;

    static RaidersTurntableData Data => ZORUR.GameDataMgr.raidersTurntableData;

    public void Init()
    {
        On<Response12677>(ResTurntableInfo);
        On<Response12679>(ResTurn);
        On<Response12681>(ResRefresh);
    }

    public void ReqTurntableInfo() => Ask(Data.activityID);
    public bool Ask(uint activity) => Sent(new Request12677 { activityID = activity });

    public void ReqTurn(uint type)
    {
        Data.isCanClick = false;
        Pay(new Request12679 { type = type, activityID = Data.activityID, isFree = type == Request12679.Free ? 1u : 0 });
    }

    /// <param name="position">1 or 8.</param>
    public void ReqRefresh(uint position) => Pay(new Request12681 { position = position, activityID = Data.activityID });

    /// <param name="id">0 keeps the one that is known.</param>
    public void AnalysisTurntable(uint id, uint itemID, uint itemNum, uint position, uint refreshTimes)
    {
        if (position < 1 || position > Data.turntableList.Length) return;
        var prize = Data.turntableList[position - 1];
        if (id != 0) prize.id = id;
        (prize.itemID, prize.itemNum, prize.position, prize.refreshTimes) = (itemID, itemNum, position, refreshTimes);
    }

    void ResTurntableInfo(ServerMessage message)
    {
        if (message.Body<Response12677>() is not { } answer) return;
        Take(answer.canFree, answer.lucky, answer.items);
        Told.Raise();
    }

    void ResTurn(ServerMessage message)
    {
        if (message.Body<Response12679>() is { } answer)
        {
            Take(answer.canFree, answer.lucky, answer.items);
            Data.SetInnerIndex((int)answer.insideID);
            Data.curTurntableIndex = Math.Clamp((int)answer.outsidePosition - 1, 0, Data.turntableList.Length - 1);
            var won = answer.itemList ?? [];
            (Data.curRewardUnit.ids, Data.curRewardUnit.nums) = ([.. won.Select(static it => (int)it.itemID)], [.. won.Select(static it => (int)it.itemNum)]);
            Prizes.ShowUnheard(Turned, won.Select(static it => (it.itemID, it.itemNum)));
            Turned.Raise();
        }
        else Refused.Raise();
        BehaviourUtil.DelayCall(BetweenSpins, static () => Data.isCanClick = true);
    }

    void ResRefresh(ServerMessage message)
    {
        if (message.Body<Response12681>() is not { } answer) return;
        AnalysisTurntable(0, answer.itemID, answer.itemNum, answer.position, answer.refreshTimes);
        Reshuffled.Raise();
    }

    void Take(uint free, uint luck, TurntableSlotRecord[]? items)
    {
        (Data.freeTimes, Data.curLuckyValue) = ((int)free, (int)luck);
        ZORUR.NotifyMgr.Notify(NotifyType.NT_RaidersWheel, free > 0);
        foreach (var it in items ?? []) AnalysisTurntable(it.id, it.itemID, it.itemNum, it.position, it.refreshTimes);
    }
}
