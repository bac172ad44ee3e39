namespace Bannerhall.Game;

/// <summary>The recharge roll.</summary>
public sealed class RichInWorldData
{
    public const int LastGear = 10;

    /// <summary>1 to 10, or <see cref="Response16000.AllDone"/>.</summary>
    public uint nowGear;

    /// <summary>Gold recharged in this activity, and rolls that are left.</summary>
    public uint rechargeGoldTotal, surplusCount;
    public uint realEndTime;

    /// <summary>What the roll has won that the last answer is about; 0 for none.</summary>
    public uint gold;
}

partial class GameDataMgr
{
    public RichInWorldData richInWorldData;
}

public sealed class MsgRichInWorld : Handler<MsgRichInWorld>
{
    public static readonly GameEvent Told = new(PanelEventID.EV_RICHINWORLD_INFO);
    public static readonly GameEvent Refused = new("EV_RICHINWORLD_REFUSED");

    public void Init() => On<Response16000>(ResRichInWorldInfo);

    public void ReqRichInWorldInfo(uint activityID, uint state) => Send(new Request16000 { activityID = activityID, state = state });

    static void ResRichInWorldInfo(ServerMessage message)
    {
        if (message.Body<Response16000>() is not { } answer)
        {
            Refused.Raise();
            return;
        }
        var data = ZORUR.GameDataMgr.richInWorldData;
        data.nowGear = answer.nowGear;
        data.rechargeGoldTotal = answer.rechargeGoldTotal;
        data.realEndTime = answer.realEndTime;
        data.surplusCount = answer.surplusCount;
        data.gold = answer.gold;
        Prizes.ShowUnheard(Told, [(ItemData.GOLD, data.gold)]);
        Told.Raise();
    }
}
