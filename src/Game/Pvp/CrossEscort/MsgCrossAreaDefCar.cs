namespace Bannerhall.Game;

/// <summary>The requests, answers and news of the escorts between servers.</summary>
public sealed class MsgCrossAreaDefCar : Handler<MsgCrossAreaDefCar>
{
    public static readonly GameEvent CartRerolled = new(PanelEventID.EV_CROSSAREA_DEF_CAR_READY_UPDATE);
    public static readonly GameEvent CartTold = new(PanelEventID.EV_CROSSAREA_DEF_CAR_INFO);
    public static readonly GameEvent CartsTold = new(PanelEventID.EV_CROSSAREA_DEF_CAR_CAR_LIST);
    public static readonly GameEvent Entered = new(PanelEventID.EV_CROSSAREA_DEF_CAR_CAR_OPEN);
    public static readonly GameEvent HelpAsked = new(PanelEventID.EV_CROSSAREA_DEF_CAR_HELP);
    public static readonly GameEvent LogTold = new(PanelEventID.EV_CROSSAREA_DEF_CAR_ROB_LOG);
    public static readonly GameEvent LookedAt = new(PanelEventID.EV_CROSSAREA_DEF_CAR_LOOK_INFO);
    public static readonly GameEvent RevengeReady = new(PanelEventID.EV_CROSSAREA_DEF_CAR_GOTO_REVENGE);
    public static readonly GameEvent Started = new(PanelEventID.EV_CROSSAREA_DEF_CAR_READY_START);
    public static readonly GameEvent StateTold = new(PanelEventID.EV_CROSSAREA_DEF_CAR_CAR_STATE);

    static CrossAreaDefCarData Data => ZORUR.GameDataMgr.crossAreaDefCarData;

    public void Init()
    {
        On<Response16010>(Res16010);
        On<Response16011>(Res16011);
        On<Response16012>(Res16012);
        On<Push16013>(Push16013);
        On<Push16014>(Push16014);
        On<Response16015>(Res16015);
        On<Response16017>(Res16017);
        On<Response16019>(Res16019);
        On<Response16021>(Res16021);
        On<Response16023>(Res16023);
        On<Response16029>(static _ => { });
    }

    public bool Req16010() => Sent(new Request16010());

    /// <param name="type">1 pays for the better draw.</param>
    public void Req16011(uint type)
    {
        Data.isOnUpdate = true;
        Pay(new Request16011 { isTenRefresh = type });
    }

    public void Req16012() => Pay(new Request16012());
    public void Req16015(string roleIndex) => Send(new Request16015 { roleIndex = roleIndex });
    public void Req16017(string roleIndex) => Send(new Request16017 { roleIndex = roleIndex });
    public void Req16019(string roleIndex, string cartID) => Send(new Request16019 { roleIndex = roleIndex, cartID = cartID });
    public bool Req16021() => Sent(new Request16021());

    /// <param name="type">A new day, or the tries to buy, as <see cref="Request16023"/> names them.</param>
    public void Req16023(uint type)
    {
        if (type == Request16023.NewDay) Send(new Request16023 { type = type });
        else Pay(new Request16023 { type = type });
    }

    public void Req16029(string roleIndex) => Send(new Request16029 { roleIndex = roleIndex });

    static void Res16010(ServerMessage message)
    {
        Data.activityOpenCode = message.code;
        if (message.code != 0)
        {
            StateTold.Raise();
            return;
        }
        Data.Assin(message.Body<Response16010>());
        Entered.Raise();
    }

    static void Res16011(ServerMessage message)
    {
        if (message.Body<Response16011>() is { } answer)
        {
            Data.curSeletLevel = answer.level;
            CartRerolled.Raise();
        }
        Data.isOnUpdate = false;
    }

    static void Res16012(ServerMessage message)
    {
        if (message.code == 0) Started.Raise();
    }

    static void Push16013(ServerMessage message)
    {
        if (message.Body<Push16013>() is not { } push) return;
        (Data.curSeletLevel, Data.lastDefTimes, Data.lastRobTimes, Data.lastRevengeTimes) = (push.level, push.escortTimes, push.robTimes, push.revengeTimes);
        Data.buyDefTimes = push.buyEscortTimes;
        Data.buytRobTimes = push.buyRobTimes;
        Data.buyRevengeTimes = push.buyRevengeTimes;
        Data.helpRevengeTimes = push.helpRevengeTimes;
        CartTold.Raise();
    }

    static void Push16014(ServerMessage message)
    {
        if (message.Body<Push16014>() is not { } cart) return;
        Data.GetDefCarUnit(cart.cartID, isAssin: true)!.Assin(cart);
        CartsTold.Raise();
    }

    static void Res16015(ServerMessage message) => Look(message.Body<Response16015>());

    static void Res16017(ServerMessage message)
    {
        if (Look(message.Body<Response16017>())) RevengeReady.Raise();
    }

    static bool Look(CrossCartRecord? cart)
    {
        if (cart == null) return false;
        Data.curSeletCartID = cart.cartID;
        Data.GetDefCarUnit(cart.cartID, isAssin: true)!.Assin(cart);
        LookedAt.Raise();
        return true;
    }

    static void Res16019(ServerMessage message)
    {
        if (message.code == 0) HelpAsked.Raise();
    }

    static void Res16021(ServerMessage message)
    {
        if (message.code != 0) return;
        Data.Assin(message.Body<Response16021>());
        LogTold.Raise();
    }

    static void Res16023(ServerMessage message)
    {
        if (message.code == 0 && message.self is Request16023 { type: not Request16023.NewDay }) Say(Texts.Bought);
    }
}
