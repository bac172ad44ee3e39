namespace Bannerhall.Game;

/// <summary>Opens limited-time chests and the boxes for their points.</summary>
public sealed class MsgXianShiBaoXiang : Handler<MsgXianShiBaoXiang>
{
    public static readonly GameEvent<XianShiBaoXiangData> Told = new(PanelEventID.EV_XSBX_12855);
    public static readonly GameEvent<uint> BoxClaimed = new(PanelEventID.EV_XSBX_12861);
    public static readonly GameEvent<List<XianShiBaoXiangData.Item>> OpenedFree = new(PanelEventID.EV_XSBX_12857);
    public static readonly GameEvent<List<XianShiBaoXiangData.Item>> OpenedPaid = new(PanelEventID.EV_XSBX_12859);
    public static readonly GameEvent Refused = new(PanelEventID.EV_XSBX_ERROR);

    const int AskForGold = 50058;

    /// <summary>Both pages have a button for it.</summary>
    public readonly FreeAtFirst OneChest = new(AskForGold);

    public void Init()
    {
        On<Response12855>(Res12855);
        On<Response12857>(Res12857);
        On<Response12859>(Res12859);
        On<Response12861>(Res12861);
    }

    public bool Req12855(int activity, bool isNeedRank) => Sent(new Request12855 { activityID = (uint)activity, isNeedRank = isNeedRank ? 1u : 0 });
    public void Req12857(int activity, uint type) => Pay(new Request12857 { activityID = (uint)activity, type = type });
    public void Req12859(int activity) => Pay(new Request12859 { activityID = (uint)activity });

    public void Req12861(int activity, int box) => Claim(new Request12861 { activityID = (uint)activity, boxID = (uint)box });

    static void Res12855(ServerMessage message)
    {
        if (message.Body<Response12855>() is not { } answer) return;
        var chests = new XianShiBaoXiangData
        {
            freeTimes = answer.freeTimes, integral = answer.integral, myRank = answer.myRank,
            rankList = answer.rankList is { Length: > 0 } ranks
                ? [.. ranks.Select(static it => new XianShiBaoXiangData.RankInfo { integral = it.integral, rank = it.rank, roleName = it.roleName })]
                : null,
        };
        ZORUR.NotifyMgr.Notify(NotifyType.NT_LimitedChest, chests.IsWaiting((int)((message.self as Request12855)?.activityID ?? 0)));
        Told.Raise(chests);
    }

    void Res12857(ServerMessage message) =>
        Opened(message, message.Body<Response12857>()?.itemList, (message.self as Request12857)?.activityID, OpenedFree);
    void Res12859(ServerMessage message) =>
        Opened(message, message.Body<Response12859>()?.itemList, (message.self as Request12859)?.activityID, OpenedPaid);

    void Opened(ServerMessage message, ItemRecord[]? items, uint? activity, GameEvent<List<XianShiBaoXiangData.Item>> told)
    {
        if (message.Body<Message>() == null)
        {
            Refused.Raise();
            return;
        }
        Req12855((int)(activity ?? 0), isNeedRank: false);
        told.Raise((items ?? []).Select(static it => new XianShiBaoXiangData.Item { itemID = it.itemID, itemNum = it.itemNum }).ToList());
    }

    void Res12861(ServerMessage message)
    {
        if (message.Body<Response12861>() is not { } answer) return;
        Prizes.Show(answer.itemList);
        if (message.self is not Request12861 ask) return;
        BoxClaimed.Raise(ask.boxID);
        Req12855((int)ask.activityID, isNeedRank: false);
    }
}
