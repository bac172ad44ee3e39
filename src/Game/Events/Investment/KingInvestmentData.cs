namespace Bannerhall.Game;

/// <summary>What one day of the investment plan pays.</summary>
public sealed record RebateUnit(int id, int num, int day);

/// <summary>The investment plan: bought once, it pays for thirty days.</summary>
public sealed class KingInvestmentData
{
    const uint NoStage = 999;

    bool beforinDay;
    uint beforstage = NoStage;

    public uint day, getDay, stage;

    /// <summary>Today's share has been taken.</summary>
    public bool reward;

    /// <summary>The plan was bought and runs.</summary>
    public bool inDay;
    public uint activityID = 146, rechargeID = 23;
    public readonly RebateUnit?[] rebateList = new RebateUnit?[InvestmentRecord.Days];
    public int curDayIndex;

    /// <summary>Finds out which activity runs, and with which card it is bought.</summary>
    public void DataInit()
    {
        activityID = (uint)ZORUR.GameDataMgr.activityData.GetActivityIDByType(ActitityType.KingInvestment);
        if (CfgMgr.Instance.GetVipRechargeCfgDic().Values.FirstOrDefault(card => card.activityid == activityID) is { } card) rechargeID = (uint)card.id;
    }

    public void Take(InvestmentRecord now)
    {
        (day, getDay, stage, reward, inDay) = (now.day, now.getDay, now.stage, now.reward == 1, now.inDay == 1);
        DataUpdate();
        ZORUR.NotifyMgr.Notify(NotifyType.NT_KingInvestment, !reward && inDay, 0);
    }

    /// <summary>Who has no plan sees what the next one would pay.</summary>
    public void DataUpdate()
    {
        if (stage == beforstage && inDay == beforinDay) return;
        RebateListUpdate(inDay ? stage : stage + 1);
        (beforinDay, beforstage) = (inDay, stage);
    }

    public void RebateListUpdate(uint set)
    {
        var rows = CfgMgr.Instance.GetActivityKingSignCfgDic().Values;
        var sets = rows.Select(static row => row.stage).DefaultIfEmpty().Max();
        if (sets > 0 && set > sets) set = (set - 1) % (uint)sets + 1;      // they come round again
        foreach (var row in rows)
            if (row.stage == set && row.times is >= 1 and <= InvestmentRecord.Days) rebateList[row.times - 1] = new(row.ItemId, row.ItemNum, row.times);
    }
}

/// <summary>Asks for the plan and takes the day's share.</summary>
public sealed class MsgKingInvestment : Handler<MsgKingInvestment>
{
    public static readonly GameEvent Told = new(PanelEventID.EV_KINGINVESTMENT_INFO);
    public static readonly GameEvent Pushed = new(PanelEventID.EV_KINGINVESTMENT_PUSH);
    public static readonly GameEvent Rewarded = new(PanelEventID.EV_KINGINVESTMENT_REWARD);

    RebateUnit? asked;

    static KingInvestmentData Data => ZORUR.GameDataMgr.kingInvestmentData;

    public void Init()
    {
        On<Response14501>(ResKingInvestmentReward);
        On<Push14502>(static message => Take(message, message.Body<Push14502>()?.data, Pushed));
        On<Response14503>(static message => Take(message, message.Body<Response14503>(), Told));
    }

    public void ReqKingInvestmentInfo() => Send(new Request14503 { activityID = Data.activityID });

    public void ReqKingInvestmentReward()
    {
        asked = Data.rebateList[Data.curDayIndex];      // after the last share the next plan's shares are told first
        Claim(new Request14501 { activityID = Data.activityID });
    }

    static void Take(ServerMessage message, InvestmentRecord? now, GameEvent told)
    {
        if (message.code != 0 || now == null) return;
        Data.Take(now);
        told.Raise();
    }

    void ResKingInvestmentReward(ServerMessage message)
    {
        if (message.code != 0) return;
        if (asked is { } paid) Prizes.Show([((uint)paid.id, (uint)paid.num)]);
        Rewarded.Raise();
    }
}

partial class GameDataMgr
{
    public KingInvestmentData kingInvestmentData;
}
