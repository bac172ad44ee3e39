namespace Bannerhall.Game;

/// <summary>Draws heroes, and opens soul boxes.</summary>
public sealed class MsgCard : Handler<MsgCard>
{
    public static readonly GameEvent Told = new(PanelEventID.EV_CARD_FACEINFO);
    public static readonly GameEvent Drawn = new(PanelEventID.EV_CARD_REFRESH);
    public static readonly GameEvent DrawnOnce = new(PanelEventID.EV_CARD_ONECARD);
    public static readonly GameEvent DrawnTen = new(PanelEventID.EV_CARD_TENCARD);
    public static readonly GameEvent SoulBoxTold = new(PanelEventID.EV_SOUL_BOX);

    static CardData Cards => ZORUR.GameDataMgr.cardData;

    /// <summary>Cards are on their way.</summary>
    public bool IsDrawing => IsAwaited<Request12403>() || IsAwaited<Request12405>() || IsAwaited<Request12675>();

    public void Init()
    {
        On<Response12401>(ResFaceInfo);
        On<Response12403>(ResOneCard);
        On<Response12405>(ResTenCard);
        On<Response12675>(ResSoulBox);
        On<Response12683>(ResSoulBoxInfo);
    }

    public void ReqFaceInfo() => Send(new Request12401());

    /// <param name="type">0 the free common draw, 1 the free elite one, else the item that pays.</param>
    public void ReqOneCard(uint type) => Pay(new Request12403 { type = type });

    /// <param name="type">The item that pays.</param>
    public void ReqTenCard(uint type) => Pay(new Request12405 { type = type, recNum = 10 });

    /// <param name="type">1 one, 2 five.</param>
    public void ReqSoulBox(uint type) => Pay(new Request12675 { type = type, activityID = Cards.soulBoxActivityID });

    public void ReqSoulBoxInfo() => Send(new Request12683 { activityID = Cards.soulBoxActivityID });

    public void ResFaceInfo(ServerMessage message)
    {
        if (message.Body<Response12401>() is not { } body) return;
        (Cards.commonCardTimeLeft, Cards.commonFree) = (body.commonTimeLeft, body.commonFree);
        (Cards.eliteInvevit, Cards.eliteFree) = (body.seniorRecruitNum, body.seniorFree);
        ZORUR.NotifyMgr.Notify(NotifyType.NT_Card_CommonFree, Cards.CommonFreeRedHint());
        ZORUR.NotifyMgr.Notify(NotifyType.NT_Card_EliteFree, Cards.EliteFreeRedHint());
        Told.Raise();
    }

    public void ResOneCard(ServerMessage message)
    {
        if (message.Body<Response12403>() is not { } body) return;
        Fill(Cards.OneList, body.itemList);
        if (Cards.OneList.Count != 1) Log.Info("招募一次返回道具错误");
        ReqFaceInfo();      // its price of now, before the cards lie
        DrawnOnce.Raise();
        Drawn.Raise();
    }

    public void ResTenCard(ServerMessage message)
    {
        if (message.Body<Response12405>() is not { } body) return;
        Fill(Cards.TenList, body.itemList);
        Cards.SetTenListRandom();
        if (Cards.TenList.Count != 10) Log.Info("招募十次返回道具错误");
        ReqFaceInfo();
        DrawnTen.Raise();
        Drawn.Raise();
    }

    public void ResSoulBox(ServerMessage message)
    {
        if (message.Body<Response12675>() is not { } body) return;
        TakeLuck(body.times, body.dot);
        Bag.ClearRewardsList();
        foreach (var item in body.itemList ?? []) Bag.GetRewardsList().Add(Unit(item));
        Screens.OpenRewardsDrawFace();
        SoulBoxTold.Raise();
    }

    public void ResSoulBoxInfo(ServerMessage message)
    {
        if (message.Body<Response12683>() is not { } body) return;
        TakeLuck(body.times, body.dot);
        SoulBoxTold.Raise();
    }

    static void TakeLuck(uint times, uint dot) => (Cards.curSouBoxLucky, Cards.isFrist) = ((int)times, dot == 1);

    static void Fill(List<PropUnit> list, ItemRecord[]? items)
    {
        list.Clear();
        foreach (var item in items ?? []) list.Add(Unit(item));
    }

    static PropUnit Unit(ItemRecord item) => new() { id = item.itemID, num = item.itemNum };
}
