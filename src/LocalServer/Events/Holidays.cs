using Bannerhall.Game;
using static Bannerhall.Game.ActitityType;

namespace Bannerhall.LocalServer;

/// <summary>Holidays: a gift a day, challenges, offers and exchanges; and the offers of the hub's own sale.</summary>
sealed class Holidays : Feature
{
    const uint Today = 0;

    public override void BeginDay(Player player)
    {
        if (player.Running(NationalWelfare, World) is { } run)
            player.Push(new Push15502 { aID = run.Id, getState = 1, gotNum = (uint)player.RecordOf(run).Taken.Count });
    }

    [Route]
    Response15501 Welfare(Request15501 ask, Player player)
    {
        var record = player.RecordOf(player.Running(ask.activityID, World, NationalWelfare));
        return new() { gotNum = (uint)record.Taken.Count, getState = record.TakenToday.ContainsKey(Today) ? 0u : 1 };
    }

    [Route]
    Response15503 ClaimWelfare(Request15503 ask, Player player)
    {
        var run = player.Running(ask.activityID, World, NationalWelfare);
        var record = player.RecordOf(run);
        var day = (uint)record.Taken.Count + 1;
        var row = World.Tables.Find<JSCSevenSignCfg>((int)(run.Id * 100 + day));
        Refuse.If(row == null || !record.TakenToday.TryAdd(Today, 1), Code.NothingToClaim);
        record.Taken[day] = 1;
        return new()
        {
            gotNum = day,
            itemList = player.Reward(World, row!.Rewards)
        };
    }

    [Route]
    Response15505 Challenges(Request15505 ask, Player player) =>
        new() { eventList = player.ChallengesOf(player.Running(ask.activityID, World, ChallengeGifts, HolidayGifts), World) };

    [Route]
    Response15507 Buy(Request15507 ask, Player player) =>
        new() { itemList = Buy(player.Running(ask.activityID, World, HolidayGifts), ask.sellID, ask.eventID, player) };

    [Route]
    Response13901 HubChallenges(Request13901 ask, Player player) =>
        new() { eventList = player.ChallengesOf(player.Running(ask.aID, World, JJZW, ZXTZ, JYTZ, DBTZ, XSZK), World) };

    [Route]
    Response13903 BuyInHub(Request13903 ask, Player player) => new() { rewardList = Buy(player.Running(ask.aID, World, XSZK), ask.id, ask.eventID, player) };

    [Route]
    Response15509 Exchanges(Request15509 ask, Player player) => new() { gotList = Exchanges(player, player.Running(ask.activityID, World, HolidayRechange)) };

    [Route]
    Response15511 Exchange(Request15511 ask, Player player)
    {
        var run = player.Running(ask.activityID, World, HolidayRechange);
        var row = World.Tables.Find<JSCActivityExchangeCfg>((int)ask.exchangeID);
        var made = player.RecordOf(run).Taken.GetValueOrDefault(ask.exchangeID);
        Refuse.If(row == null || row.activityID != run.Id || ask.times == 0 || ask.times > row.exchangeTimes - made, Code.SoldOut);
        var times = (int)ask.times;
        player.Pay((row!.needItemID_1, row.needItemNum_1 * times), (row.needItemID_2, row.needItemNum_2 * times),
            (row.needItemID_3, row.needItemNum_3 * times));
        player.RecordOf(run).Taken[ask.exchangeID] = made + ask.times;
        player.Reward(World, (row.itemID, row.itemNum * times));
        return new() { gotList = Exchanges(player, run) };
    }

    /// <summary>Each of the goods belongs to a task that counts how often it was bought.</summary>
    ItemRecord[] Buy(RunningEvent run, uint goods, uint challenge, Player player)
    {
        var task = World.Tables.All<JSCActivitytaskCfg>().Values.FirstOrDefault(row => row.cid == challenge && row.paramater1 == goods);
        var row = World.Tables.Find<JSCActivityChallengeGoodsCfg>((int)goods);
        Refuse.If(task == null || row == null || World.Tables.Find<JSCActivityChallengeCfg>((int)challenge)?.aid != run.Id, Code.BadRequest);
        Refuse.If(player.RecordOf(run).Taken.GetValueOrDefault((uint)task!.id) >= task.paramater2, Code.SoldOut);
        player.Spend(ItemData.GOLD, (uint)row!.presentprice);
        player.Take(run, (uint)task.id, (uint)task.paramater2);
        player.TasksChanged(World);
        return player.Reward(World, row.Rewards);
    }

    ExchangedRecord[] Exchanges(Player player, RunningEvent run) =>
        [.. World.Tables.All<JSCActivityExchangeCfg>().Values.Where(row => row.activityID == run.Id)
            .Select(row => new ExchangedRecord { id = (uint)row.id, exchangeTimes = player.RecordOf(run).Taken.GetValueOrDefault((uint)row.id) })];
}
