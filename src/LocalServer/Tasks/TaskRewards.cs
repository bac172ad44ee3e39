using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Tells the tasks and pays for those that are done, and opens the chests of the day's activeness.</summary>
sealed class TaskRewards : Feature
{
    /// <summary>Who has done the tasks of a day gets what they bring, and the chests that they would have opened.</summary>
    public override void BeginDay(Player player)
    {
        var rewards = player.DailyMissions(World).Where(static it => it.state == MissionRecord.Completed)
            .SelectMany(it => RewardsOf((int)it.missionID, it.kind)).ToLookup(static reward => reward.Item == ItemData.ACTIVEVALUE);
        var activeness = player.Count(ItemData.ACTIVEVALUE) + rewards[true].Sum(static reward => reward.Count);
        player.KeepUnclaimed(rewards[false].Select(static reward => ((int)reward.Item, reward.Count)));
        player.KeepUnclaimed(World.Tables.All<JSCDailytreasureCfg>().Values.Where(chest => chest.activeness <= activeness)
            .Select(static chest => (uint)chest.treasureID), World);
        player.BeginDayOfTasks(World);
    }

    public override void EventEnds(Player player, RunningEvent run)
    {
        var done = player.DoneTasks(run, World);
        foreach (var task in done) player.Take(run, task);
        player.KeepUnclaimed(done.SelectMany(task => RewardsOf((int)task, (uint)TASK_KIND.TK_ACTIVITY)).Select(static reward => ((int)reward.Item, reward.Count)));
    }

    [Route]
    Response10901 Tell(Request10901 ask, Player player) => new() { missionList = player.ShowTasks(World) };

    [Route]
    Response10903 Claim(Request10903 ask, Player player)
    {
        Claim([ask.missionID], ask.kind, player);
        player.TasksChanged(World);
        return new();
    }

    [Route]
    Response10907 ClaimAll(Request10907 ask, Player player)
    {
        var (done, rewards) = Claim(ask.missionIDs ?? [], ask.kind, player);
        uint Sum(uint currency) => (uint)rewards.Where(reward => reward.Item == currency).Sum(static reward => reward.Count);
        return new()
        {
            finishedMissions = done,
            newMissions = [.. player.NewsOfTasks(World).Where(static it => it.state != MissionRecord.Claimed)],
            properties = new()
            {
                copper = Sum(ItemData.COPPERID), energy = Sum(ItemData.POWER), vigour = Sum(ItemData.ENERGY), gold = Sum(ItemData.GOLD),
                activeness = Sum(ItemData.ACTIVEVALUE),
            },
            itemList = [.. rewards.Where(static reward => !Player.IsCurrency(reward.Item)).GroupBy(static reward => reward.Item)
                .Select(static same => new ItemRecord { itemID = same.Key, itemNum = (uint)same.Sum(static reward => reward.Count) })],
        };
    }

    [Route]
    Response10905 OpenChest(Request10905 ask, Player player)
    {
        var chest = World.Tables.Find<JSCDailytreasureCfg>((int)ask.relationID);
        Refuse.If(chest == null || player.Count(ItemData.ACTIVEVALUE) < chest.activeness
            || World.Tables.Find<JSCSpecialBoxCfg>(chest.treasureID) == null, Code.NothingToClaim);
        var box = (uint)chest!.treasureID;
        Refuse.If(player.OpenedBoxes.Contains(box), Code.NothingToClaim);
        player.OpenBoxes([box], World);
        return new();
    }

    (MissionRecord[] Done, List<(uint Item, int Count)> Rewards) Claim(uint[] ids, uint kind, Player player)
    {
        var done = player.Missions(World).Where(it => it.kind == kind && it.state == MissionRecord.Completed && ids.Contains(it.missionID)).ToArray();
        Refuse.If(done.Length == 0, Code.NothingToClaim);
        if (kind == (uint)TASK_KIND.TK_ACTIVITY)
            foreach (var it in done) player.ClaimEventTask(it.missionID, World);
        var claimed = kind == (uint)TASK_KIND.TK_DAILY ? player.Tasks.ClaimedToday : player.Tasks.Claimed;
        foreach (var it in done)
        {
            if (kind != (uint)TASK_KIND.TK_ACTIVITY) claimed.Add(it.missionID);
            it.state = MissionRecord.Claimed;
        }
        var rewards = done.SelectMany(it => RewardsOf((int)it.missionID, kind)).Where(static reward => reward is { Item: > 0, Count: > 0 }).ToList();
        foreach (var (item, count) in rewards) player.Give(item, (uint)count, World);
        return (done, rewards);
    }

    (uint Item, int Count)[] RewardsOf(int id, uint kind)
    {
        if (kind == (uint)TASK_KIND.TK_DAILY)
        {
            var row = World.Tables.Find<JSCDailytaskCfg>(id)!;
            return [(ItemData.ACTIVEVALUE, row.activepoint), (ItemData.COPPERID, row.copper), (ItemData.POWER, row.pyenergy), (ItemData.ENERGY, row.spenergy),
                (ItemData.GOLD, row.Gold),
                ((uint)row.reward1, row.reward1count), ((uint)row.reward2, row.reward2count), ((uint)row.reward3, row.reward3count)];
        }
        if (kind == (uint)TASK_KIND.TK_ACTIVITY)
        {
            var row = World.Tables.Find<JSCActivitytaskCfg>(id)!;
            return [((uint)row.rewardID_1, row.rewardNum_1), ((uint)row.rewardID_2, row.rewardNum_2), ((uint)row.rewardID_3, row.rewardNum_3),
                ((uint)row.rewardID_4, row.rewardNum_4)];
        }
        var line = World.Tables.Find<JSCArchievetaskCfg>(id)!;
        return [(ItemData.COPPERID, line.copper), (ItemData.POWER, line.pyenergy), (ItemData.ENERGY, line.spenergy), (ItemData.GOLD, line.Gold),
            ((uint)line.reward1, line.reward1count), ((uint)line.reward2, line.reward2count), ((uint)line.reward3, line.reward3count)];
    }
}
