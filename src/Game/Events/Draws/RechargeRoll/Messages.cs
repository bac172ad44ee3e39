namespace Bannerhall.Game;

/// <summary>Rolls for gold after a recharge.</summary>
public sealed class Request16000 : Message
{
    public uint activityID;
    public uint state;      // 0 only asks, 1 rolls
}

public sealed class Response16000 : Message { public uint nowGear, rechargeGoldTotal, realEndTime, surplusCount, gold; }
