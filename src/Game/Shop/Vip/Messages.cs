namespace Bannerhall.Game;

/// <summary>Buys the gift of a VIP level.</summary>
public sealed class Request13501 : Message { public uint vipLv; }
public sealed class Response13501 : Message;

/// <summary>The gifts of VIP levels that were bought.</summary>
public sealed class Push13502 : Message
{
    public GiftInfo[] giftList;

    public sealed class GiftInfo { public uint lv, purchase, date; }
}

/// <summary>Claims the first recharge's reward.</summary>
public sealed class Request13601 : Message;
public sealed class Response13601 : Message;

/// <summary>The gifts for first recharges, or claims one.</summary>
public sealed class Request13602 : Message
{
    public uint type;      // 0 only asks
    public uint day;       // 1 to 3
}

public sealed class Response13602 : Message { public FirstRechargeRecord[] firstRechargeList; }

/// <summary>A first recharge has earned its gift.</summary>
public sealed class Push13603 : Message { public FirstRechargeRecord[] firstRechargeList; }

public sealed class FirstRechargeRecord { public int type, time, oneDay, secondDay, thirdDay; }

/// <summary>The state of the diamond membership; nobody listens.</summary>
public sealed class Push15880 : Message { public uint state; }
