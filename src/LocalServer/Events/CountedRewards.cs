using Bannerhall.Game;
using static Bannerhall.Game.ActitityType;

namespace Bannerhall.LocalServer;

/// <summary>Rewards for what is counted while an activity runs: recharges, spending, levels, recruits, days signed in.</summary>
sealed class CountedRewards : Feature
{
    const uint Today = 0;      // of the login gifts: taken today

    [Route]
    Response12867 Recharged(Request12867 ask, Player player)
    {
        var run = player.Running(ask.activityID, World, LJCZ, RCLJCZ);
        var taken = player.RecordOf(run).Taken;
        return new()
        {
            totalGoldNum = player.DoneIn(run, Deed.GoldRecharged),
            rewardInfo = [.. Rows<JSCRebateTotalCfg>(row => row.activityID == run.Id)
                .Select(row => new Response12867.RewardList
                {
                    goldNum = (uint)row.TotalRecharge, getTimes = taken.GetValueOrDefault((uint)row.TotalRecharge)
                })],
        };
    }

    [Route]
    Response12869 ClaimRecharged(Request12869 ask, Player player)
    {
        var run = player.Running(ask.activityID, World, LJCZ, RCLJCZ);
        var row = Row<JSCRebateTotalCfg>(row => row.activityID == run.Id && row.TotalRecharge == ask.goldNum);
        Take(player, run, ask.goldNum, player.DoneIn(run, Deed.GoldRecharged) >= row.TotalRecharge);
        return new()
        {
            gettenGoldNum = ask.goldNum,
            itemList = player.Reward(World, row.Rewards)
        };
    }

    [Route]
    Response12841 Rebates(Request12841 ask, Player player)
    {
        var run = player.Running(ask.activityID, World, CZFL, CZFL_MYCARD);
        return new()
        {
            rebateInfo = [.. Rows<JSCRebateCfg>(row => row.activityID == run.Id).Select(row =>
            {
                var (taken, earned) = Rebate(player, run, row);
                return new Response12841.RebateInfo
                {
                    rechargeNum = (uint)row.SingleRecharge, num_get = taken, num_have = earned - taken,
                    state = earned > taken ? 2u : taken >= row.times ? 1u : 0
                };
            })],
        };
    }

    [Route]
    Response12843 ClaimRebate(Request12843 ask, Player player)
    {
        var run = player.Running(ask.activityID, World, CZFL, CZFL_MYCARD);
        var row = Row<JSCRebateCfg>(row => row.activityID == run.Id && row.SingleRecharge == ask.goldNum);
        var (taken, earned) = Rebate(player, run, row);
        Take(player, run, ask.goldNum, earned > taken, most: (uint)row.times);
        return new()
        {
            leftTimes = (uint)row.times - taken - 1,
            itemList = player.Reward(World, row.Rewards)
        };
    }

    [Route]
    Response12687 Doubled(Request12687 ask, Player player) => new() { list = Doubled(player, player.Running(ask.activityID, World, DoubleRecharge)) };

    [Route]
    Response12689 ClaimDoubled(Request12689 ask, Player player)
    {
        var run = player.Running(ask.activityID, World, DoubleRecharge);
        var row = Row<JSCActivityDoubleGoldCfg>(row => row.activityID == run.Id && row.SingleRecharge == ask.id);
        Take(player, run, ask.id, player.PaymentsIn(run, row.SingleRecharge) > player.RecordOf(run).Taken.GetValueOrDefault(ask.id), most: (uint)row.times);
        return new() { itemList = player.Reward(World, (row.itemID1, row.itemNum1)), list = Doubled(player, run) };
    }

    [Route]
    Response12899 Luxury(Request12899 ask, Player player)
    {
        var run = player.Running(ask.activityID, World, HHQD);
        return new() { todayRechargedNum = player.DoneToday(Deed.GoldRecharged), superSignRecord = [.. player.RecordOf(run).TakenToday.Keys] };
    }

    [Route]
    Response12901 ClaimLuxury(Request12901 ask, Player player)
    {
        var run = player.Running(ask.activityID, World, HHQD);
        var row = Row<JSCSuperDailySignCfg>(row => row.activityID == run.Id && row.id == ask.rewardID);
        Refuse.Unless(player.DoneToday(Deed.GoldRecharged) >= row.need_goldNum && player.RecordOf(run).TakenToday.TryAdd(ask.rewardID, 1), Code.NothingToClaim);
        return new() { itemList = player.Reward(World, row.Rewards) };
    }

    /// <summary>What the recharges of the day that ends have earned.</summary>
    internal void KeepLuxury(Player player, RunningEvent run) =>
        player.KeepUnclaimed(Rows<JSCSuperDailySignCfg>(row => row.activityID == run.Id && player.DoneToday(Deed.GoldRecharged) >= row.need_goldNum
                && !player.RecordOf(run).TakenToday.ContainsKey((uint)row.id))
            .SelectMany(static row => row.Rewards));

    [Route]
    Response12903 Spent(Request12903 ask, Player player)
    {
        var run = player.Running(ask.activityID, World, LJXF_NEW);
        return new() { costGoldNum = player.DoneIn(run, Deed.GoldSpent), hasGetRecord = [.. player.RecordOf(run).Taken.Keys] };
    }

    [Route]
    Response12905 ClaimSpent(Request12905 ask, Player player)
    {
        var run = player.Running(ask.activityID, World, LJXF_NEW);
        var row = Row<JSCExpenseTotalCfg>(row => row.activityID == run.Id && row.TotalExpense == ask.goldNum);
        Take(player, run, ask.goldNum, player.DoneIn(run, Deed.GoldSpent) >= row.TotalExpense);
        return new() { itemList = player.Reward(World, row.Rewards) };
    }

    [Route]
    Response12891 Levels(Request12891 ask, Player player) =>
        new() { lvUpGiftInfo = [.. player.RecordOf(player.Running(ask.activityID, World, DJLB)).Taken.Keys] };

    [Route]
    Response12893 ClaimLevel(Request12893 ask, Player player)
    {
        var run = player.Running(ask.activityID, World, DJLB);
        var row = Row<JSCActivityRushlevelGiftCfg>(row => row.level == ask.lv);
        Take(player, run, ask.lv, player.Level >= ask.lv);
        return new() { itemList = player.Reward(World, row.Rewards) };
    }

    [Route]
    Response12895 Recruits(Request12895 ask, Player player)
    {
        var run = player.Running(ask.activityID, World, SBJG, QYSL);
        return new() { lotteryTimes = Recruited(player, run), lotteryRecord = [.. player.RecordOf(run).Taken.Keys] };
    }

    [Route]
    Response12897 ClaimRecruits(Request12897 ask, Player player)
    {
        var run = player.Running(ask.activityID, World, SBJG, QYSL);
        var row = Row<JSCActivityGachaGiftCfg>(row => row.activityId == run.Id && row.gacha_number == ask.times);
        Take(player, run, ask.times, Recruited(player, run) >= ask.times);
        return new() { itemList = player.Reward(World, row.Rewards) };
    }

    [Route]
    Response12817 Logins(Request12817 ask, Player player)
    {
        var (record, taken) = Logins(player, player.Running(ask.activityID, World, DLJL));
        return new() { getedGiftNum = taken, giftState = record.TakenToday.ContainsKey(Today) ? 0u : 1 };
    }

    [Route]
    Response12819 ClaimLogin(Request12819 ask, Player player)
    {
        var run = player.Running(ask.activityID, World, DLJL);
        var (record, taken) = Logins(player, run);
        var row = Row<JSCSevenSignCfg>(row => row.activityID == run.Id && row.date == taken + 1);
        Refuse.Unless(record.TakenToday.TryAdd(Today, 1), Code.NothingToClaim);
        record.Taken[taken + 1] = 1;
        return new()
        {
            getedGiftNum = taken + 1,
            itemList = player.Reward(World, row.Rewards)
        };
    }

    /// <summary>The gift of the day that ends, at the first sign-ins and at a holiday: whoever was here has earned it.</summary>
    internal void KeepLogin(Player player, RunningEvent run)
    {
        if (!player.KnowsOf(run)) return;
        var (record, taken) = Logins(player, run);
        var next = Rows<JSCSevenSignCfg>(row => row.activityID == run.Id && row.date == taken + 1).FirstOrDefault();
        if (next == null || record.TakenToday.ContainsKey(Today)) return;
        record.Taken[taken + 1] = 1;
        player.KeepUnclaimed(next.Rewards);
    }

    public override void EventEnds(Player player, RunningEvent run)
    {
        foreach (var (reward, times, items) in Earned(player, run))
            while (player.RecordOf(run).Taken.GetValueOrDefault(reward) < times)
            {
                player.Take(run, reward, times);
                player.KeepUnclaimed(items);
            }
    }

    /// <summary>What the player could have claimed in a run, each reward as often as it was earned.</summary>
    IEnumerable<(uint Reward, uint Times, (int, int)[] Items)> Earned(Player player, RunningEvent run) => run.Type switch
    {
        LJCZ or RCLJCZ => Rows<JSCRebateTotalCfg>(row => row.activityID == run.Id && player.DoneIn(run, Deed.GoldRecharged) >= row.TotalRecharge)
            .Select(static row => ((uint)row.TotalRecharge, 1u, row.Rewards)),
        LJXF_NEW => Rows<JSCExpenseTotalCfg>(row => row.activityID == run.Id && player.DoneIn(run, Deed.GoldSpent) >= row.TotalExpense)
            .Select(static row => ((uint)row.TotalExpense, 1u, row.Rewards)),
        SBJG or QYSL => Rows<JSCActivityGachaGiftCfg>(row => row.activityId == run.Id && Recruited(player, run) >= row.gacha_number)
            .Select(static row => ((uint)row.gacha_number, 1u, row.Rewards)),
        CZFL or CZFL_MYCARD => Rows<JSCRebateCfg>(row => row.activityID == run.Id)
            .Select(row => ((uint)row.SingleRecharge, Rebate(player, run, row).Earned, row.Rewards)),
        DoubleRecharge => Rows<JSCActivityDoubleGoldCfg>(row => row.activityID == run.Id)
            .Select(row => ((uint)row.SingleRecharge, Math.Min((uint)row.times, player.PaymentsIn(run, row.SingleRecharge)),
                new[] { (row.itemID1, row.itemNum1) })),
        _ => [],
    };

    static (RunRecord Record, uint Taken) Logins(Player player, RunningEvent run) => (player.RecordOf(run), (uint)player.RecordOf(run).Taken.Count);

    static uint Recruited(Player player, RunningEvent run) => player.DoneIn(run, run.Type == SBJG ? Deed.HeroDrawn : Deed.EliteHeroDrawn);

    /// <summary>How often it was claimed, and how often payments of at least that size allow it.</summary>
    static (uint Taken, uint Earned) Rebate(Player player, RunningEvent run, JSCRebateCfg row)
    {
        var taken = player.RecordOf(run).Taken.GetValueOrDefault((uint)row.SingleRecharge);
        return (taken, Math.Max(taken, Math.Min((uint)row.times, player.PaymentsIn(run, row.SingleRecharge, orMore: true))));
    }

    DoubledRecord[] Doubled(Player player, RunningEvent run) =>
    [
        .. Rows<JSCActivityDoubleGoldCfg>(row => row.activityID == run.Id).Select(row =>
        {
            var taken = player.RecordOf(run).Taken.GetValueOrDefault((uint)row.SingleRecharge);
            return new DoubledRecord
            {
                id = (uint)row.id, remainTimes = (uint)row.times - taken,
                canGetReward = taken < row.times && player.PaymentsIn(run, row.SingleRecharge) > taken ? 1u : 0
            };
        }),
    ];

    static void Take(Player player, RunningEvent run, uint reward, bool isEarned, uint most = 1)
    {
        Refuse.Unless(isEarned, Code.NothingToClaim);
        player.Take(run, reward, most);
    }

    IEnumerable<T> Rows<T>(Func<T, bool> fits) where T : JsCfgBase, new() => World.Tables.All<T>().Values.Where(fits);

    T Row<T>(Func<T, bool> fits) where T : JsCfgBase, new()
    {
        var row = Rows(fits).FirstOrDefault();
        Refuse.If(row == null, Code.BadRequest);
        return row!;
    }
}
