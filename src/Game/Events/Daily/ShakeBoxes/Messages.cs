namespace Bannerhall.Game;

/// <summary>The shake boxes.</summary>
public sealed class Request13801 : Message;

public sealed class Response13801 : Message
{
    public uint canShake;       // 2 when it may be done now
    public uint[] boxList;      // their colours
    public uint lastShakeTime;
}

/// <summary>Opens a shake box.</summary>
public sealed class Request13803 : Message { public uint color; }

public sealed class Response13803 : Message
{
    public uint doublePrize;
    public ItemRecord[] itemList;
}
