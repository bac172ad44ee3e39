namespace Bannerhall.Game;

/// <summary>Spins the discount wheel and claims its boxes.</summary>
public sealed class MsgYouhuiZhuanPan : Handler<MsgYouhuiZhuanPan>
{
    public static readonly GameEvent BoxOpened = new(PanelEventID.EV_YOUHUIZHUANPAN_TURNTABLE_BOX);
    public static readonly GameEvent TurnedOnce = new(PanelEventID.EV_YOUHUIZHUANPAN_TURNTABLE);
    public static readonly GameEvent TurnedTen = new(PanelEventID.EV_YOUHUIZHUANPAN_TURNTABLE_TEN);

    static YouhuizhuanoanData Data => ZORUR.GameDataMgr.youhuizhuanpanData;
    static int Activity => ZORUR.GameDataMgr.activityData.GetActivityIDByType(ActitityType.youhui_zhuanpan);

    public void Init()
    {
        On<Response30100>(ResTurn);
        On<Response30101>(ResTurn_TEN);
        On<Response30102>(ResBox);
        On<Response30103>(ResBoxLingqu);
    }

    public void ReqTurn() => Pay(new Request30100 { activityID = Activity });
    public void ReqTurn_TEN() => Pay(new Request30101 { activityID = Activity });
    public void ReqBox() => Ask((uint)Activity);
    public bool Ask(uint activity) => Sent(new Request30102 { activityID = (int)activity });
    public void ReqBoxLingqu(int id) => Claim(new Request30103 { id = id, activityID = Activity });

    void ResTurn(ServerMessage message)
    {
        if (message.Body<Response30100>() is not { } answer) return;
        Data.CurId = answer.id;
        ReqBox();
        if (Data.curRewardUnit is { } won) Prizes.ShowUnheard(TurnedOnce, [((uint)won.ids[0], (uint)won.nums[0])]);
        TurnedOnce.Raise();
    }

    // Refused or not, the buttons must come back.
    void ResTurn_TEN(ServerMessage message)
    {
        if (message.Body<Response30101>() is { } answer)
        {
            Data.RewardTen = answer.idList ?? [];
            ReqBox();
        }
        TurnedTen.Raise();
    }

    static void ResBox(ServerMessage message)
    {
        if (message.Body<Response30102>() is not { } answer) return;
        Data.SetBoxInfo(answer);
        ZORUR.NotifyMgr.Notify(NotifyType.NT_DiscountWheel, Data.boxList.Exists(static box => box.state == Response30102.Box.CanBeClaimed));
        BoxOpened.Raise();
    }

    void ResBoxLingqu(ServerMessage message)
    {
        if (message.Body<Response30103>() is not { } answer) return;
        Prizes.Show(answer.itemList);
        ReqBox();
    }
}
