namespace Bannerhall.Game;

/// <summary>Rolls for gold after a recharge.</summary>
public sealed class Request16000 : Message
{
    public const uint Ask = 0, Roll = 1;

    public uint activityID, state;
}

public sealed class Response16000 : Message
{
    /// <summary>The gear after the last roll.</summary>
    public const uint AllDone = 9999;

    public uint nowGear, rechargeGoldTotal, realEndTime, surplusCount, gold;
}
