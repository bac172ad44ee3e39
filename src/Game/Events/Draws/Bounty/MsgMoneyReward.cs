namespace Bannerhall.Game;

/// <summary>Asks for the bounty, claims its tiers and buys lost points back.</summary>
public sealed class MsgMoneyReward : Handler<MsgMoneyReward>
{
    public static readonly GameEvent Told = new(PanelEventID.EV_MONEYREWARD_INFO);
    public static readonly GameEvent<int> ScoreTold = new(PanelEventID.EV_MONEYREWARD_FIND_INFO);

    static MoneyRewardData Data => ZORUR.GameDataMgr.moneyRewardData;

    public void Init()
    {
        On<Response15870>(TakeState);
        On<Response15871>(static message =>
        {
            if (message.Body<Response15871>() is { } answer) Prizes.Show(answer.rewardList);
        });
        On<Response15872>(ResFindScoreInfo);
        On<Push15873>(TakeState);
        On<Push15874>(static message =>
        {
            if (message.Body<Push15874>() is { } push) Prizes.Show(push.rewardList);
            Told.Raise();
        });
    }

    public bool ReqMoneyRewardInfo(uint activityID) => Sent(new Request15870 { activityID = activityID });
    public void ReqReceiveMoneyRewardInfo(uint activityID, uint rewardID) => Claim(new Request15871 { activityID = activityID, rewardID = rewardID });
    public void ReqFindScoreInfo(uint activityID, uint points) => Pay(new Request15872 { activityID = activityID, points = points });

    static void TakeState(ServerMessage message)
    {
        if (message.Body<BountyRecord>() is not { } state) return;
        (Data.realEndTime, Data.losePoints, Data.myPoints, Data.openOrNot) = (state.realEndTime, state.lostPoints, state.myPoints, state.openOrNot);
        Data.ClearMoneyRewardUnitDic();
        foreach (var tier in state.rewardList ?? []) Data.AddMoneyRewardUnitDic(tier.id, tier.state);
        Told.Raise();
    }

    static void ResFindScoreInfo(ServerMessage message)
    {
        if (message.Body<Response15872>() is not { } answer) return;
        Prizes.Show([(ItemData.BOUNTYPOINTS, (message.self as Request15872)?.points ?? 0)]);
        (Data.losePoints, Data.myPoints) = (answer.lostPoints, answer.myPoints);
        ScoreTold.Raise(1);
    }
}
