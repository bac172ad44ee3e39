namespace Bannerhall.Game;

/// <summary>Asks for the card draw, turns its cards and takes up what the server says of them.</summary>
public sealed class MsgLuckyDraw : Handler<MsgLuckyDraw>
{
    public static readonly GameEvent Told = new(PanelEventID.EV_LUCKYDRAW_INFO);
    public static readonly GameEvent Bought = new(PanelEventID.EV_LUCKYDRAW_BUY);
    public static readonly GameEvent Drawn = new(PanelEventID.EV_LUCKYDRAW_START);
    public static readonly GameEvent DrawnAgain = new(PanelEventID.EV_LUCKYDRAW_AGAIN);
    public static readonly GameEvent GrandPrizeClaimed = new(PanelEventID.EV_LUCKYDRAW_BIGSHOWDOWN);
    public static readonly GameEvent GrandPrizeOpened = new(PanelEventID.EV_LUCKYDRAW_OPENBIG);
    public static readonly GameEvent PrizeClaimed = new(PanelEventID.EV_LUCKYDRAW_SHOWDOWN);
    public static readonly GameEvent PrizesTold = new(PanelEventID.EV_LUCKYDRAW_REWARD_UPDATE);
    public static readonly GameEvent Pushed = new(PanelEventID.EV_LUCKYDRAW_INFO_PUSH);
    public static readonly GameEvent Reshuffled = new(PanelEventID.EV_LUCKYDRAW_REFRESH);

    const uint OutOfStep = 4807;      // the client showed something else than the server knows

    static LuckyDrawData Data => ZORUR.GameDataMgr.luckyDrawData;
    static uint Activity => (uint)Data.activityID;

    public void Init()
    {
        On<Response14301>(ResLuckyDrawInfo);
        On<Push14302>(PushLuckyDrawInfo);
        On<Response14303>(ResLuckyDrawAgain);
        On<Response14305>(ResLuckyDrawRefresh);
        On<Response14307>(ResLuckyDrawStart);
        On<Response14309>(ResLuckyDrawShowDown);
        On<Response14311>(ResLuckyDrawBigShowDown);
        On<Response14313>(ResLuckyDrawBuy);
    }

    public void ReqLcukyDrawInfo() => Ask(Activity);
    public bool Ask(uint activity) => Sent(new Request14301 { aid = activity });

    public void ReqLcukyDrawAgain()
    {
        Data.isCanClick = false;
        Send(new Request14303 { aid = Activity });
    }

    public void ReqLcukyDrawRefresh() => Pay(new Request14305 { aid = Activity });

    public void ReqLcukyDrawStart()
    {
        Data.isCanClick = false;
        Send(new Request14307 { aid = Activity });
    }

    /// <param name="site">From 1.</param>
    public void ReqLcukyDrawShowDown(uint site)
    {
        Data.isCanClick = false;
        Claim(new Request14309 { aid = Activity, site = site });
    }

    public void ReqLcukyDrawBigShowDown()
    {
        Data.isCanClick = false;
        Claim(new Request14311 { aid = Activity });
    }
    public void ReqLcukyDrawBuy(uint num) => Pay(new Request14313 { aid = Activity, num = num });

    static void ResLuckyDrawInfo(ServerMessage message)
    {
        if (message.Body<Response14301>() is not { } answer) return;
        TakeCards(answer, isWhole: true);
        Told.Raise();
        TakeGrandPrize(answer);
    }

    static void PushLuckyDrawInfo(ServerMessage message)
    {
        if (message.Body<Push14302>() is not { info: { } block }) return;
        TakeCards(block, isWhole: false);
        TakeGrandPrize(block);
        Pushed.Raise();
    }

    /// <param name="isWhole">The screen is drawn anew from it, not turned card by card.</param>
    static void TakeCards(CardDrawRecord block, bool isWhole)
    {
        Data.stage = (int)block.stage;
        Data.flopTimes = (int)block.flopTimes;
        Data.freeFlopTimes = (int)block.freeFlopTimes;
        Data.freeResetTimes = (int)block.freeResetTimes;
        (Data.luckyPoint, Data.buyStone, Data.useStone, Data.isLucky) = ((int)block.luckyPoint, (int)block.buyStone, (int)block.useStone, (int)block.isLucky);
        ZORUR.NotifyMgr.Notify(NotifyType.NT_LuckyDraw, Data.GetfreeFlopTimes > 0 || Data.isLucky == 1);
        var cards = Data.luckyDrawList;
        var shown = (block.showCards ?? []).Where(card => card.site >= 1 && card.site <= cards.Length);
        if (Data.stage == CardDrawRecord.Preview)
        {
            foreach (var card in shown)
            {
                var place = cards[card.site - 1];
                place.Take(card);
                place.state = 0;
                if (isWhole) place.stateType = LuckyDrawUnit.NotWon;
            }
            return;
        }
        var isTurnOver = isWhole && Data.flopTimes == CardDrawRecord.FlopsOfTurn;
        foreach (var (i, card) in (block.cards ?? []).Take(cards.Length).Index())
        {
            cards[i].Take(card);
            cards[i].state = isTurnOver ? 1 : 0;
            if (isWhole) cards[i].stateType = isTurnOver ? LuckyDrawUnit.NotWon : 0;
        }
        foreach (var card in shown)
        {
            Data.changeIndex((int)card.site - 1, (int)card.itemID, (int)card.itemNum);
            cards[card.site - 1].state = 1;
            if (isWhole) cards[card.site - 1].stateType = LuckyDrawUnit.Won;
        }
    }

    static void TakeGrandPrize(CardDrawRecord block)
    {
        if (Data.isLucky != 1) return;
        foreach (var (i, card) in (block.luckyCards ?? []).Take(Data.bigLuckyDrawList.Length).Index())
        {
            Data.bigLuckyDrawList[i].Take(card);
            Data.bigLuckyDrawList[i].state = 0;
        }
        GrandPrizeOpened.Raise();
    }

    void ResLuckyDrawShowDown(ServerMessage message)
    {
        Data.isCanClick = true;
        if (message.code == OutOfStep) ReqLcukyDrawInfo();
        if (message.Body<Response14309>() is not { info: { } block } answer || answer.site < 1 || answer.site > Data.luckyDrawList.Length)
            return;
        var (index, item, count) = ((int)answer.site - 1, (int)answer.itemID, (int)answer.itemNum);
        Data.luckyDrawIndex = index;
        Data.OpenLuckyDrawReward(new(item, count));
        TakeCards(block, isWhole: false);
        TakeGrandPrize(block);
        if (!Data.luckyDrawList[index].Holds(item, count))
        {
            var cards = string.Concat(Data.luckyDrawList.Select(static card => $"  itemID{card.id},itemNum{card.num},state{card.state}  "));
            EDebug.LogError($"玩家id{Player.ID},玩家姓名{Player.Name}，luckyDrawList：{cards}。当前返回消息  itemID{item},itemNum{count},site{answer.site}  ");
            Data.changeIndex(index, item, count);
            Data.luckyDrawList[index].state = 1;
        }
        PrizeClaimed.Raise();
    }

    static void ResLuckyDrawBigShowDown(ServerMessage message)
    {
        Data.isCanClick = true;
        if (message.Body<Response14311>() is not { } answer) return;
        Data.changeIndexInBig((int)answer.itemID, (int)answer.itemNum);
        Data.beforebigLuckyDrawList[Data.bigLuckyDrawIndex].state = 1;
        GrandPrizeClaimed.Raise();
        Data.OpenLuckyDrawReward(new((int)answer.itemID, (int)answer.itemNum));
    }

    static void ResLuckyDrawAgain(ServerMessage message) => Answered(message, DrawnAgain);
    static void ResLuckyDrawStart(ServerMessage message) => Answered(message, Drawn);

    static void Answered(ServerMessage message, GameEvent told)
    {
        Data.isCanClick = true;
        if (message.code == 0) told.Raise();
    }

    static void ResLuckyDrawRefresh(ServerMessage message)
    {
        if (message.code == 0) Reshuffled.Raise();
    }

    static void ResLuckyDrawBuy(ServerMessage message)
    {
        if (message.code == 0) Bought.Raise();
    }
}
