namespace Bannerhall.Game;

public enum AuctionTypeEnum { union = 1, server }

/// <summary>What the alliance's boss has left, sold to the members first and then to everybody.</summary>
public sealed class AuctionData
{
    const int FromLevel = 30, LastMinute = 70;

    /// <summary>1 before the auction, 2 the members', 3 everybody's; and when that ends.</summary>
    public uint auctionState, auctionTime;

    /// <summary>The player's share of what the members have paid.</summary>
    public uint shareIncome, shareState, isJoinActivity;

    /// <summary>The lot that the player is about to bid on.</summary>
    public string curOrderID = "";

    readonly List<Response15830.AuctionItem> unionAuctionItemList = [], serverAuctionItemList = [];
    readonly List<Response15831.AuctionLogItem> auctionLogItemList = [];

    public void AddUnionAuctionItemList(Response15830.AuctionItem lot) => unionAuctionItemList.Add(lot);
    public List<Response15830.AuctionItem> GetUnionAuctionItemList() => unionAuctionItemList;
    public void ClearUnionAuctionItemList() => unionAuctionItemList.Clear();

    public void AddServerAuctionItemList(Response15830.AuctionItem lot) => serverAuctionItemList.Add(lot);
    public List<Response15830.AuctionItem> GetServerAuctionItemList() => serverAuctionItemList;
    public void ClearServerAuctionItemList() => serverAuctionItemList.Clear();

    /// <summary>A lot as it was told last; null once it is gone.</summary>
    public Response15830.AuctionItem? Find(string order) =>
        unionAuctionItemList.Concat(serverAuctionItemList).FirstOrDefault(lot => lot.orderID == order);

    public void AddAuctionLogItemList(Response15831.AuctionLogItem entry) => auctionLogItemList.Add(entry);
    public List<Response15831.AuctionLogItem> GetAuctionLogItemList() => auctionLogItemList;
    public void ClearAuctionLogItemList() => auctionLogItemList.Clear();

    /// <summary>Members come a quarter of an hour earlier than the others.</summary>
    public bool IsShowFunc() => Player is var player && player.Level >= FromLevel
        && (player.UnionID != 0 ? BossTimes.HourWithin(10, LastMinute) != null : IsForEverybody);

    /// <summary>Who has no part in the members' auction may come by now, too.</summary>
    public static bool IsForEverybody => BossTimes.HourWithin(25, LastMinute) != null;
}

partial class GameDataMgr
{
    public AuctionData auctionData;
}

public sealed class MsgAuction : Handler<MsgAuction>
{
    public static readonly GameEvent Told = new(PanelEventID.EV_AUCTION_OPEN);
    public static readonly GameEvent LogTold = new(PanelEventID.EV_AUCTION_LOG_OPEN);

    static AuctionData Data => ZORUR.GameDataMgr.auctionData;

    public void Init()
    {
        On<Response15830>(ResAuction);
        On<Response15831>(ResAuctionLog);
    }

    public void ReqAuction(uint type = Request15830.Look, string orderID = "") => Send(new Request15830 { type = type, orderID = orderID });

    public void ReqAuctionLog(AuctionTypeEnum type)
    {
        LogTold.Raise();
        Send(new Request15831 { type = (uint)type });
    }

    static void ResAuction(ServerMessage message)
    {
        if (message.Body<Response15830>() is { } auction)
        {
            (Data.auctionState, Data.auctionTime, Data.isJoinActivity) = (auction.auctionState, auction.auctionTime, auction.isJoinActivity);
            (Data.shareIncome, Data.shareState) = (auction.shareIncome, auction.shareState);
            Data.ClearUnionAuctionItemList();
            Data.ClearServerAuctionItemList();
            foreach (var lot in auction.unionList ?? []) Data.AddUnionAuctionItemList(lot);
            foreach (var lot in auction.serverList ?? []) Data.AddServerAuctionItemList(lot);
        }
        else if (message.self is Request15830 { type: not Request15830.Look }) Instance.ReqAuction();      // a refused bid shows the lots as they are
        Told.Raise();
    }

    static void ResAuctionLog(ServerMessage message)
    {
        if (message.code != 0) return;
        Data.ClearAuctionLogItemList();
        foreach (var entry in message.Body<Response15831>()?.auctionLogList ?? []) Data.AddAuctionLogItemList(entry);
        LogTold.Raise();
    }
}
