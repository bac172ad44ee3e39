namespace Bannerhall.Game;

/// <summary>Asks who holds a chip, goes to take it, and keeps robbers away.</summary>
public sealed class MsgRob : Handler<MsgRob>
{
    public static readonly GameEvent<uint, uint> Entered = new(PanelEventID.EV_ROB_FUBEN_ENTER);
    public static readonly GameEvent Fought = new(PanelEventID.FightWinData_ROB);
    public static readonly GameEvent LogPushed = new(PanelEventID.EV_ROB_LOG_PUSH);
    public static readonly GameEvent LogTold = new(PanelEventID.EV_ROB_LOG_ENTER);
    public static readonly GameEvent OpponentsTold = new(PanelEventID.EV_ROB_REQUST_OTHER);
    public static readonly GameEvent<uint> SnatchedFive = new(PanelEventID.EV_ROB_ONEKEY);
    public static readonly GameEvent<string?> TruceTold = new(PanelEventID.EV_ROB_NONWAR_USE);

    uint itemID, roleId;

    static RobData Data => ZORUR.GameDataMgr.robData;

    public void Init()
    {
        On<Response11051>(ResRobOtherList);
        On<Response11053>(ResRobotGet);
        On<Response11055>(message =>
        {
            ZORUR.LevelMgr.EnterCheckPointPVP(message.code);      // also when the list has closed: no stage can be entered before
            Entered.Raise(message.code, roleId);
        });
        On<Response11057>(ResRobFubenGet);
        On<Response11059>(static _ => TruceTold.Raise("Use"));
        On<Response11061>(ResRobLog);
        On<Response11063>(ResRobBuyNonWar);
        On<Push11052>(Push_11052);
    }

    public void ReqRobOtherList(uint id) => Send(new Request11051 { itemID = id });

    /// <summary>One try after the other: whoever goes on before the last one is answered waits for that answer.</summary>
    public void ReqRobotGet(uint id, uint isGuide)
    {
        if (!IsAwaited<Request11053>()) Send(new Request11053 { itemID = id, isGuide = isGuide });
    }

    /// <summary>What the next battle is about, and with whom.</summary>
    public void SetReqRobFubenEnterData(uint itemID, uint victimID) => (this.itemID, roleId) = (itemID, victimID);
    public void ReqRobFubenEnter() => Pay(new Request11055 { itemID = itemID, victimID = roleId });
    public void ReqRobFubenGet(bool isWin) => Send(new Request11057 { isWin = isWin ? 1u : 0 });

    /// <param name="usetype">1 for one hour, 2 for eight.</param>
    public void ReqRobNonWarUse(uint usetype) => Pay(new Request11059 { type = usetype });
    public void ReqRobLog() => Send(new Request11061());

    /// <inheritdoc cref="ReqRobNonWarUse"/>
    public void ReqRobBuyNonWar(uint type) => Pay(new Request11063 { type = type });

    static void ResRobOtherList(ServerMessage message)
    {
        if (message.code != 0) return;
        var holders = message.Body<Response11051>();
        (Data.role, Data.robot) = (holders?.role, holders?.robot);
        OpponentsTold.Raise();
    }

    internal static ItemRecord[] PrizesOf(SnatchedRecord won) => [.. (won.itemList ?? []).Append(won.chip).OfType<ItemRecord>()];

    static void ResRobotGet(ServerMessage message)
    {
        if (message.code != 0) return;
        if (message.Body<Response11053>() is { } won)
        {
            Data.robbed = won;
            if (message.self is Request11053 asked) Data.CurdebrisId = asked.itemID;
            Prizes.ShowUnheard(SnatchedFive, PrizesOf(won).Select(static item => (item.itemID, item.itemNum)));
        }
        SnatchedFive.Raise(message.code);
    }

    static void ResRobFubenGet(ServerMessage message)
    {
        if (message.Body<Response11057>() is not { } won) return;
        Data.resultItem = won;
        Fought.Raise();
    }

    static void ResRobBuyNonWar(ServerMessage message)
    {
        if (message.code == 0) Say(Texts.Bought);
        TruceTold.Raise(null);
    }

    static void ResRobLog(ServerMessage message)
    {
        RobData.HasNews = false;
        if (message.Body<Response11061>() is { logList: { } logs }) Data.logList = logs;
        LogTold.Raise();
    }

    static void Push_11052(ServerMessage message)
    {
        RobData.HasNews = true;
        if (message.Body<Push11052>() is { logList: { } logs }) Data.logList = logs;
        LogPushed.Raise();
    }
}
