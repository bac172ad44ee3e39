namespace Bannerhall.Game;

/// <summary>The auctions; bids or buys.</summary>
public sealed class Request15830 : Message
{
    /// <summary>What the player does with a lot.</summary>
    public const uint Look = 0, Bid = 1, BuyOut = 2;

    public string orderID;
    public uint type;
}

public sealed class Response15830 : Message
{
    public uint auctionState, auctionTime, shareIncome, shareState, isJoinActivity;
    public AuctionItem[] unionList, serverList;

    public sealed class AuctionItem
    {
        public uint roleID, unionID, itemID, itemNum, createTime, initPrice, topPrice, stepPrice, nowPrice;
        public string orderID;
    }
}

/// <summary>The log of an auction.</summary>
public sealed class Request15831 : Message
{
    public uint type;      // 1 the alliance's, 2 the server's
}

public sealed class Response15831 : Message
{
    public AuctionLogItem[] auctionLogList;

    public sealed class AuctionLogItem { public uint time, price, itemID, itemNum, type; }
}
