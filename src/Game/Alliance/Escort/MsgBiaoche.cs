namespace Bannerhall.Game;

/// <summary>Sends carts, asks for those on the road and buys tries.</summary>
public sealed class MsgBiaoche : Handler<MsgBiaoche>
{
    public static readonly GameEvent CartTold = new(PanelEventID.EV_BIAOCHE_INFOR);
    public static readonly GameEvent CartsTold = new(PanelEventID.EV_BIAOCHE_LIST);
    public static readonly GameEvent CountsTold = new(PanelEventID.EV_BIAOCHE_PERSON_INFOR);
    public static readonly GameEvent OwnCartChanged = new(PanelEventID.EV_BIAOCHE_PERSON_CART);
    public static readonly GameEvent OwnCartsTold = new(PanelEventID.EV_BIAOCHESHOWSELF_LIST);
    public static readonly GameEvent Started = new(PanelEventID.EV_BIAOCHE_START);

    const int Paths = 4;

    static BiaocheData Carts => ZORUR.GameDataMgr.biaocheData;

    public void Init()
    {
        On<Response14101>(ResStartEscort);
        On<Push14102>(PushPersonInfo);
        On<Response14103>(ResBiaocheInfo);
        On<Push14104>(PushPersonCart);
        On<Response14105>(ResBiaocheList);
    }

    /// <param name="level">The cart's quality.</param>
    public void ReqStartEscort(uint level, List<Items> goodsList) => Send(new Request14101
    {
        level = level, path = (uint)Random.Shared.Next(Paths),
        goods = [.. goodsList.Select(static goods => new ItemRecord { itemID = goods.id, itemNum = goods.num })],
    });

    public void ReqBiaocheInfo(string id) => Send(new Request14103 { cartID = id });
    public void ReqBiaocheList() => Send(new Request14105());
    public void ReqBuyEscortTimes() => Pay(new Request14107());
    public void ReqBuyRobTimes() => Pay(new Request14109());

    static void ResStartEscort(ServerMessage message)
    {
        if (message.code == 0) Started.Raise();
    }

    static void PushPersonInfo(ServerMessage message)
    {
        if (message.Body<Push14102>() is not { } push) return;
        Carts.Assin(push);
        CountsTold.Raise();
    }

    static void ResBiaocheInfo(ServerMessage message)
    {
        if (message.Body<Response14103>() is not { } cart) return;
        Carts.Assin(cart);
        CartTold.Raise();
    }

    static void PushPersonCart(ServerMessage message)
    {
        if (message.Body<Push14104>() is not { } push) return;
        Carts.Assin(push);
        OwnCartChanged.Raise();
    }

    static void ResBiaocheList(ServerMessage message)
    {
        if (message.code != 0) return;
        if (message.Body<Response14105>() is { } list)
        {
            Carts.Assin(list);
            CartsTold.Raise();
        }
        else OwnCartsTold.Raise();
    }
}
