namespace Bannerhall.Game;

// The small recharge of the day, and who spends most.
partial class MsgActivity
{
    const int WeekRank = 1, DayRank = 2, Exchanges = 3;

    public bool ReqXiaoEChongZhiHuoQu(uint activityID) => Sent(new Request12831 { activityID = activityID });
    public void ReqXiaoEChongZhiLingQu(uint activityID) => Claim(new Request12833 { activityID = activityID });
    public void Req12919(uint activityID) => Send(new Request12919 { activityID = activityID });
    public void Req12921(uint activityID) => Send(new Request12921 { activityID = activityID });
    public void Req12923(uint activityID) => Send(new Request12923 { activityID = activityID });
    public void Req12925(uint activityID, uint type) => Pay(new Request12925 { activityID = activityID, type = type });

    void ListenToSpending()
    {
        On<Response12831>(static message =>
        {
            if (message.Body<Response12831>() is not { } answer) return;
            (Activities.jinRiLiBaoID, Activities.lingQuZhuangTai, Activities.yiChongYuanBao) = (answer.targetID, answer.giftState, answer.todayRechargedNum);
            SmallRechargeTold.Raise();
            ZORUR.NotifyMgr.Notify(NotifyType.NT_XiaoECHongZhiFree, answer is { giftState: 1, targetID: not 0 }, 0);
        });
        On<Response12833>(message =>
        {
            if (message.code != 0) return;
            if (message.Body<Response12833>() is { itemList: { } items } && message.self is Request12833 ask)
            {
                Prizes.Show(items);
                ReqXiaoEChongZhiHuoQu(ask.activityID);
            }
            SmallRechargeClaimed.Raise();
        });
        On<Response12919>(static message =>
        {
            var answer = message.Body<Response12919>();
            if (answer != null) (Activities.rankday, Activities.myrank_day, Activities.myscore_day) = (answer.day, answer.rank, answer.score);
            TakeRanks(Activities.expenseRankDataDayList, DayRank, (message.self as Request12919)?.activityID, answer != null, answer?.rankList);
        });
        On<Response12921>(static message =>
        {
            var answer = message.Body<Response12921>();
            if (answer != null) (Activities.myrank_week, Activities.myscore_week) = (answer.rank, answer.score);
            TakeRanks(Activities.expenseRankDataWeekList, WeekRank, (message.self as Request12921)?.activityID, answer != null, answer?.rankList);
        });
        On<Response12923>(static message =>
        {
            if (message.Body<Response12923>() is { } answer && Of((message.self as Request12923)?.activityID) is { } unit)
                foreach (var it in answer.recordList ?? [])
                    foreach (var task in unit.taskList.FindAll(task => task.id == it.type)) task.progress = (int)it.times;
            SpendersTold.Raise(Exchanges);
        });
        On<Response12925>(message =>
        {
            if (message.code == 0 && message.self is Request12925 ask)
                Prizes.Show(message.Body<Response12925>()?.itemList, () => Req12923(ask.activityID));
        });
    }

    /// <summary>Each place that has a reward has an entry, whoever holds it.</summary>
    static void TakeRanks(List<ExpenseRankUnit> places, int kind, uint? activityID, bool isAnswered, SpenderRecord[]? people)
    {
        foreach (var row in ActivityData.GetExpenseRankCfgList(kind, (int)(activityID ?? 0)))
            if (!ActivityData.IsContainsRank(places, row.rank)) places.Add(new ExpenseRankUnit { rank = (uint)row.rank, rankCfg = row });
        if (isAnswered)
            foreach (var place in places)
            {
                var holder = people is { Length: > 0 } ? people.LastOrDefault(it => it.rank == place.rank) : new SpenderRecord { name = "", icon = "" };
                if (holder != null)
                    (place.roleID, place.lv, place.vipLv, place.name, place.icon, place.score) = (holder.roleID, holder.lv, holder.vipLv, holder.name,
                        holder.icon, holder.score);
            }
        SpendersTold.Raise(kind);
    }
}
