namespace Bannerhall.Game;

/// <summary>The bag: what comes and goes, using items, opening boxes, exchanging chips.</summary>
public sealed class MsgProp : Handler<MsgProp>
{
    public static readonly GameEvent<uint, uint> BagOpened = new(PanelEventID.USING_BAOWUDAIZI);
    public static readonly GameEvent ChestOpened = new(PanelEventID.REWARDS_PROP);
    public static readonly GameEvent<int, int> DivineGearExchanged = new(PanelEventID.GOD_EQUIP_EXCHANGE);
    public static readonly GameEvent StockChanged = new(PanelEventID.USING_PROP);
    public static readonly GameEvent TreasureComposed = new(PanelEventID.EV_ROB_COMPOSE);

    /// <summary>A use waits for its answer: another one would be dropped, and the news of the first told as those of the second.</summary>
    public bool IsUsing => IsAwaited<Request10005>();

    public void Init()
    {
        On<Response10005>(ResUsing);
        On<Push10006>(PushProp);
        On<Response10019>(ResBox);
        On<Response10029>(ResExchange);
    }

    public void ReqUsingProp(uint itemID, uint num) => Pay(new Request10005 { itemID = itemID, num = num });

    /// <param name="selects">The rewards that the player has chosen, from 1.</param>
    public void ReqUsingBox(uint itemID, uint num, object[]? selects = null) =>
        Pay(new Request10019 { itemID = itemID, num = num, optParams = selects == null ? null! : new Request10019.Opt { selects = selects } });

    public void ReqExchange(uint exchangeID, uint exchangeNum, uint way) =>
        Pay(new Request10029 { exchangeID = exchangeID, exchangeNum = exchangeNum, way = way });

    /// <summary>The bag holds so many of an item now.</summary>
    public static void AnalysisProp(uint itemID, uint num)
    {
        if (Bag.GetPropUnit(itemID) is { } held) held.num = num;
        else Bag.AddPropUnitInList(new PropUnit { id = itemID, num = num });
    }

    static void ResUsing(ServerMessage message)
    {
        if (message.code == 0 && message.self is Request10005 ask) BagOpened.Raise(ask.itemID, ask.num);
    }

    static void PushProp(ServerMessage message)
    {
        if (message.Body<Push10006>() is not { } push)
        {
            EDebug.Log("返回的道具为空");
            return;
        }
        var draws = ZORUR.GameDataMgr.cardData;
        foreach (var item in push.items ?? [])
        {
            if (item.num > (Bag.GetPropUnit(item.itemID)?.num ?? 0)) draws.NoteNewTokens(item.itemID);
            AnalysisProp(item.itemID, item.num);
        }
        ZORUR.NotifyMgr.Notify(NotifyType.NT_prop_chip_com, Bag.isPropRedHint());
        ZORUR.NotifyMgr.Notify(NotifyType.NT_news, Bag.HasBoxToOpen);
        StockChanged.Raise();
        MsgLogin.PlayerChanged.Raise(null, null);
        ZORUR.NotifyMgr.Notify(NotifyType.NT_Card_CommonFree, draws.CommonFreeRedHint());
        ZORUR.NotifyMgr.Notify(NotifyType.NT_Card_CommonTenFree, draws.CommonTenFreeRedHint());
        ZORUR.NotifyMgr.Notify(NotifyType.NT_Card_EliteFree, draws.EliteFreeRedHint());
        ZORUR.NotifyMgr.Notify(NotifyType.NT_Card_EliteTenFree, draws.EliteTenFreeRedHint());
    }

    static void ResBox(ServerMessage message)
    {
        if (message.Body<Response10019>() is not { } answer)
        {
            EDebug.Log("宝箱奖励为空");
            return;
        }
        Prizes.Show(answer.itemList);
        ChestOpened.Raise();
    }

    static void ResExchange(ServerMessage message)
    {
        if (message.code != 0 || message.self is not Request10029 ask) return;
        TreasureComposed.Raise();
        DivineGearExchanged.Raise((int)ask.exchangeID, (int)ask.exchangeNum);
    }
}
