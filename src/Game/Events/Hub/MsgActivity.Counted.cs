namespace Bannerhall.Game;

// Rewards for what is counted: recharges, spending, levels, recruits, days signed in.
partial class MsgActivity
{
    public bool ReqDoubleRechangeInfo(uint activityID) => Sent(new Request12687 { activityID = activityID });
    public void ReqDoubleRechangeReward(uint activityID, uint id) => Claim(new Request12689 { activityID = activityID, id = id });
    public bool RrsQingQiuHaoHuaQianDao(uint activityID) => Sent(new Request12899 { activityID = activityID });
    public void ResLingQuHaoHuaQianDao(uint activityID, uint rewardID) => Claim(new Request12901 { activityID = activityID, rewardID = rewardID });
    public bool ReqLJXFData12903(uint activityID) => Sent(new Request12903 { activityID = activityID });
    public void ReqLJXFData12905(uint activityID, uint goldNum) => Claim(new Request12905 { activityID = activityID, goldNum = goldNum });
    public bool ReqRushLevel12891(uint activityID) => Sent(new Request12891 { activityID = activityID });
    public void ReqRushLevel12893(uint activityID, uint lv) => Claim(new Request12893 { activityID = activityID, lv = lv });
    public bool ReqSBJGData12895(uint activityID, uint type) => Sent(new Request12895 { activityID = activityID, type = type });
    public void ReqSBJG12897(uint activityID, uint type, uint times) => Claim(new Request12897 { activityID = activityID, type = type, times = times });
    public bool ReqLeiJiChongZhiHuoQu(uint activityID) => Sent(new Request12867 { activityID = activityID });
    public void ReqLeiJiChongZhiLingQu(uint activityID, uint goldNum) => Claim(new Request12869 { activityID = activityID, goldNum = goldNum });
    public bool ReqChongZhiFanLiHuoQu(uint activityID) => Sent(new Request12841 { activityID = activityID });
    public void ReqChongZhiFanLiLingQu(uint activityID, uint goldNum) => Claim(new Request12843 { activityID = activityID, goldNum = goldNum });
    public bool ReqDLJL_dengLuJiangliHuoQu(uint activityID) => Sent(new Request12817 { activityID = activityID });
    public void ReqDLJL_dengLuJiangliLingQu(uint activityID) => Claim(new Request12819 { activityID = activityID });

    public static ActivityButtonState GetButtonState(uint canGetReward, uint remainTimes) =>
        canGetReward == 1 ? ActivityButtonState.isCanReward : remainTimes != 0 ? ActivityButtonState.recharge : ActivityButtonState.beenReward;

    void ListenToCounted()
    {
        On<Push12686>(static message =>
        {
            if (message.code == 0 && Activities.GetActivityUnit(ActitityType.DoubleRecharge) is { } unit)
                TakeDoubled(unit, message.Body<Push12686>()?.list);
        });
        On<Response12687>(static message =>
        {
            if (message.code == 0 && Of((message.self as Request12687)?.activityID) is { } unit) TakeDoubled(unit, message.Body<Response12687>()?.list);
        });
        On<Response12689>(ResDoubleRechangeReward);

        Info<Response12899, Request12899>(static ask => ask.activityID, static (unit, answer) =>
        {
            unit.progressTotal = answer.todayRechargedNum;
            unit.updateHaveReward(answer.superSignRecord);
        });
        On<Response12901>(ResHaoHuaQianDao);

        Info<Response12903, Request12903>(static ask => ask.activityID, static (unit, answer) =>
        {
            Player.TotalGold = answer.costGoldNum;
            unit.updateHaveReward(answer.hasGetRecord);
        }, isToldAlways: true);
        Claimed<Response12905, Request12905>(static answer => answer.itemList, ask => ReqLJXFData12903(ask.activityID), isToldAlways: true);

        Info<Response12891, Request12891>(static ask => ask.activityID, static (unit, answer) =>
        {
            unit.updateHaveReward(answer.lvUpGiftInfo);
            ActivityPoints.Show(ActitityType.DJLB);
        }, isToldAlways: true);
        Claimed<Response12893, Request12893>(static answer => answer.itemList, ask => ReqRushLevel12891(ask.activityID));

        Info<Response12895, Request12895>(static ask => ask.activityID, static (unit, answer) =>
        {
            unit.progressTotal = answer.lotteryTimes;
            unit.updateHaveReward(answer.lotteryRecord);
        }, isToldAlways: true);
        Claimed<Response12897, Request12897>(static answer => answer.itemList, ask => ReqSBJGData12895(ask.activityID, ask.type), isToldAlways: true);

        Info<Response12867, Request12867>(static ask => ask.activityID, static (unit, answer) =>
        {
            if (answer.rewardInfo is { Length: > 0 } rewards)
            {
                unit.progressTotal = answer.totalGoldNum;
                unit.isHaveReward.AddRange(rewards.Where(it => it.getTimes != 0 && !unit.isHaveReward.Contains(it.goldNum))
                    .Select(static it => it.goldNum).ToList());
            }
            ActivityPoints.Show(ActitityType.LJCZ);
        });
        Claimed<Response12869, Request12869>(static answer => answer.itemList, ask =>
        {
            ReqLeiJiChongZhiHuoQu(ask.activityID);
            ActivityPoints.Show(ActitityType.LJCZ);
        });

        Info<Response12841, Request12841>(static ask => ask.activityID, static (unit, answer) =>
        {
            foreach (var (task, it) in unit.taskList.Zip(answer.rebateInfo ?? []))
            {
                task.buttonState = it.state switch
                {
                    0 => ActivityButtonState.recharge,
                    1 => ActivityButtonState.beenReward,
                    _ => ActivityButtonState.isCanReward
                };
                (task.progress, task.canRewardNum) = ((int)it.num_get, (int)it.num_have);
            }
            ActivityPoints.Show(ActitityType.CZFL);
        });
        Claimed<Response12843, Request12843>(static answer => answer.itemList, ask => ReqChongZhiFanLiHuoQu(ask.activityID));

        On<Response12817>(static message =>
        {
            if (message.Body<Response12817>() is not { } answer) return;
            (Activities.giftState, Activities.getedGiftNum) = (answer.giftState, answer.getedGiftNum);
            ZORUR.NotifyMgr.Notify(NotifyType.NT_DengLuJiangLiFree, answer.giftState == 1, 0);
            Told.Raise();
        });
        Claimed<Response12819, Request12819>(static answer => answer.itemList, ask => ReqDLJL_dengLuJiangliHuoQu(ask.activityID));
    }

    static ActivityUnit? Of(uint? activityID) => activityID is { } id ? Activities.GetActivityUnit((int)id) : null;

    /// <param name="isToldAlways">The hub draws itself anew after a refusal too.</param>
    static void Info<TResponse, TRequest>(Func<TRequest, uint> activity, Action<ActivityUnit, TResponse> store, bool isToldAlways = false)
        where TResponse : Message where TRequest : Message =>
        On<TResponse>(message =>
        {
            if (message.code == 0)
            {
                if (message.Body<TResponse>() is not { } answer || message.self is not TRequest ask || Of(activity(ask)) is not { } unit) return;
                store(unit, answer);
            }
            else if (!isToldAlways) return;
            Told.Raise();
        });

    static void Claimed<TResponse, TRequest>(Func<TResponse, ItemRecord[]?> items, Action<TRequest> askAgain, bool isToldAlways = false)
        where TResponse : Message where TRequest : Message =>
        On<TResponse>(message =>
        {
            if (message.code == 0)
            {
                Prizes.Show(message.Body<TResponse>() is { } answer ? items(answer) : null);
                if (message.self is TRequest ask) askAgain(ask);
            }
            else if (!isToldAlways) return;
            Told.Raise();
        });

    static void TakeDoubled(ActivityUnit unit, DoubledRecord[]? list)
    {
        foreach (var (task, it) in unit.taskList.Zip(list ?? [])) TakeDoubled(task, it);
        ActivityPoints.Show(ActitityType.DoubleRecharge);
        Told.Raise();
    }

    static void TakeDoubled(ActivityTaskUnit task, DoubledRecord it) =>
        (task.progress, task.buttonState) = ((int)it.remainTimes, GetButtonState(it.canGetReward, it.remainTimes));

    static void ResDoubleRechangeReward(ServerMessage message)
    {
        if (message.Body<Response12689>() is not { } answer || Of((message.self as Request12689)?.activityID) is not { } unit) return;
        var list = answer.list ?? [];
        if (list.Length != unit.taskList.Count)
        {
            unit.taskList.Clear();
            unit.taskList.AddRange(list.Select(it => new ActivityTaskUnit(unit.activityID, (int)it.id)));
        }
        foreach (var (task, it) in unit.taskList.Zip(list)) TakeDoubled(task, it);
        ActivityPoints.Show(ActitityType.DoubleRecharge);
        Prizes.Show(answer.itemList);
        Told.Raise();
    }

    void ResHaoHuaQianDao(ServerMessage message)
    {
        if (message.code != 0) return;
        if (message.Body<Response12901>() is { itemList: { } items } && message.self is Request12901 ask)
        {
            Prizes.Show(items);
            RrsQingQiuHaoHuaQianDao(ask.activityID);
        }
        Told.Raise();
    }
}
