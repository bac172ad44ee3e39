namespace Bannerhall.Game;

/// <summary>Signs in for the day and claims what many days bring.</summary>
public sealed class MsgQianDao : Handler<MsgQianDao>
{
    public static readonly GameEvent Told = new(PanelEventID.EV_QIANDAO_UPDATA);
    public static readonly GameEvent Granted = new(PanelEventID.EV_QIANDAO_QIANDAOFAJIANG);
    public static readonly GameEvent TotalClaimed = new(PanelEventID.EV_QIANDAO_LEIJIFAJIANG);

    public const uint Today = 1, TodayAsVip = 2;

    static QianDaoData Data => ZORUR.GameDataMgr.qianDaoData;

    public void Init()
    {
        On<Response12601>(meiRiQianDao);
        On<Response12603>(lingQuLiBao);
        On<Response12605>(huoQuXinXi);
    }

    public void ReqMeiRiQianDao(uint type) => Claim(new Request12601 { type = type });
    public void ReqLingQuLiBao() => Claim(new Request12603());
    public void ReqHuoQuXinXi() => Send(new Request12605());

    void meiRiQianDao(ServerMessage message)
    {
        if (message.Body<Response12601>() is not { } answer) return;
        Data.SetDays(answer.monthSignDays, answer.totalSignDays, answer.dayGiftStatus);
        Data.jiangLiList.Clear();
        TakeItems(answer.itemList);
        Told.Raise();
        Notify(Data.IsAnythingWaiting);
    }

    void lingQuLiBao(ServerMessage message)
    {
        if (message.Body<Response12603>() is not { } answer) return;
        (Data.totalSignDays, Data.totalGiftID, Data.totalGiftFlag) = (answer.totalSignDays, answer.totalGiftID, answer.totalGiftFlag);
        (Data.nextGiftID, Data.nextGiftFlag) = (answer.nextGiftID, answer.nextGiftFlag);
        TakeItems(answer.itemList);
        TotalClaimed.Raise();
        Notify(Data.IsAnythingWaiting);
    }

    // An open calendar is drawn in any case.
    void huoQuXinXi(ServerMessage message)
    {
        if (message.Body<Response12605>() is { } answer)
        {
            Data.SetDays(answer.monthSignDays, answer.totalSignDays, answer.dayGiftStatus);
            (Data.totalGiftID, Data.totalGiftFlag) = (answer.totalGiftID, answer.totalGiftFlag);
            if (Data.IsAnythingWaiting) Notify(true);
        }
        Told.Raise();
    }

    static void TakeItems(ItemRecord[]? items)
    {
        if (items == null) return;
        Data.jiangLiList.Clear();
        Data.jiangLiList.AddRange(items.Select(static it => new QianDaoData.JiangLi(it.itemID, it.itemNum)));
        Prizes.Show(items);
        Granted.Raise();
    }

    static void Notify(bool isOn) => ZORUR.NotifyMgr.Notify(NotifyType.NT_QianDao, isOn, 0);
}
