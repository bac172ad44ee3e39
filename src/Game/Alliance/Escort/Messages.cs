namespace Bannerhall.Game;

/// <summary>Sends a cart.</summary>
public sealed class Request14101 : Message
{
    public uint level;
    public uint path;      // 0 to 3
    public ItemRecord[] goods;
}

public sealed class Response14101 : Message;

/// <summary>Tries left and bought for carts and robberies.</summary>
public sealed class Push14102 : Message { public uint conveyTimes, buyConveyTimes, robTimes, buyRobTimes; }

/// <summary>A cart.</summary>
public sealed class Request14103 : Message { public string cartID; }
public sealed class Response14103 : CartRecord;

/// <summary>The player's own cart.</summary>
public sealed class Push14104 : CartRecord;

/// <summary>The carts on the road.</summary>
public sealed class Request14105 : Message;
public sealed class Response14105 : Message { public CartRecord[] cartList; }

/// <summary>A cart. What a message leaves out stays 0 or null.</summary>
public class CartRecord : Message
{
    public string cartID, ownerName;
    public uint ownerID, level;
    public uint timing;      // seconds it still travels
    public uint power, robbedTimes, doubleIncome, path, roleLv;
    public ItemRecord[] goods, baseGoods, robbedGoods;
}

/// <summary>Buys one more cart to send.</summary>
public sealed class Request14107 : Message;
public sealed class Response14107 : Message;

/// <summary>Buys one more robbery of a cart.</summary>
public sealed class Request14109 : Message;
public sealed class Response14109 : Message;
