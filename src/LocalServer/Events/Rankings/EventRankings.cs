using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Somebody's place in an event.</summary>
public sealed record Ranked(uint Id, string Name, string Icon, uint Level, uint Vip, uint Value);

/// <summary>
/// The rankings of events: the player among the robots, who come further from day to day as he does. When a ranking
/// ends, its rewards go out by mail.
/// </summary>
sealed class EventRankings : Feature
{
    const int Listed = 20, PowerListed = 50, BetweenLooks = 60;
    const int PointsForAll = 30202, GiftForAll = 30203;
    const uint Claimed = uint.MaxValue, SharedGift = Claimed - 1;      // beside the rewards that a run has given
    const int Texts = 1000;
    const uint OneInSoMany = 29;      // of the others competes

    static readonly ActitityType[] firstDays =
    [
        ActitityType.oneOpenServiceRank, ActitityType.twoOpenServiceRank, ActitityType.threeOpenServiceRank, ActitityType.fourOpenServiceRank,
        ActitityType.fiveOpenServiceRank, ActitityType.sixOpenServiceRank, ActitityType.sevenOpenServiceRank,
    ];

    public override void Greet(Player player)
    {
        GiveToAll(player);
        Always(BetweenLooks, () =>
        {
            foreach (var online in World.Players.Online) GiveToAll(online);
        });
    }

    [Route]
    Response15801 FirstDays(Request15801 ask, Player player)
    {
        var kind = (OpenServiceRankEnum)ask.rankType;
        Refuse.Unless(kind is >= OpenServiceRankEnum.CARD and <= OpenServiceRankEnum.POWER, Code.BadRequest);
        var run = player.Running(firstDays[(int)kind - 1], World) ?? player.Running(ActitityType.sevenOpenServiceRank, World);
        var value = run == null ? ValueOf(player, kind) : ScoreIn(run, player);
        var all = Ranking(player, kind, value, Math.Min(Now, run?.Ends - 1 ?? Now));
        if (!Competes(player, kind)) all.RemoveAll(it => it.Id == player.Id);
        return new()
        {
            rankList =
                [.. all.Take(Listed).Select(static (it, i) => new Response15801.Rank { rank = (uint)i, name = it.Name, headName = it.Icon, power = it.Value })],
            myRank = PlaceOf(player, all), myPower = value, endTime = (uint)(run?.Ends ?? Now),
        };
    }

    /// <summary>The rankings of the first days are for who has come so far.</summary>
    bool Competes(Player player, OpenServiceRankEnum kind) => player.Level >= (World.Tables.Find<JSC7daysrankCfg>(Texts + (int)kind)?.enable ?? 0);

    [Route]
    Response15843 Alliances(Request15843 ask, Player player)
    {
        const int listed = 10;
        var ranked = World.Shared<Alliances>().Ranked(World);
        var own = player.AllianceIn(World);
        var mine = own == null ? null : Record(own, ranked);
        return new()
        {
            rank = mine?.rank ?? 0, name = mine?.name ?? "", monster = mine?.monster ?? "", lv = mine?.lv ?? 0, curJingyan = mine?.curJingyan ?? 0,
            targetJIngyan = mine?.targetJIngyan ?? 0,
            des = mine?.des ?? "", icon = mine?.icon ?? "", rankList = [.. ranked.Take(listed).Select(it => Record(it, ranked))],
        };
    }

    Response15843.Rank Record(Alliance alliance, List<Alliance> ranked)
    {
        var level = World.Tables.Find<JSCUnionUpgradeCfg>((int)alliance.Level);
        return new()
        {
            rank = PlaceOf(alliance, ranked), name = alliance.Name, icon = alliance.Banner, lv = alliance.Level, des = alliance.Notice,
            monster = Person.Of(alliance.Leader, World).name,
            curJingyan = alliance.Exp, targetJIngyan = (uint)(level?.nextExp ?? 0),
        };
    }

    static uint PlaceOf(Alliance alliance, List<Alliance> ranked) => (uint)ranked.IndexOf(alliance) + 1;

    [Route]
    Response15844 Recharged(Request15844 ask, Player player)
    {
        var (gold, all) = Recharges(player, player.Running(ActitityType.RechargeRank_Normal, World));
        return new()
        {
            rank = gold == 0 ? 0 : PlaceOf(player, all), name = player.Name, goldNum = gold,
            rankList = [.. all.Take(Listed).Select(static (it, i) => new Response15844.Rank { rank = (uint)i + 1, name = it.Name, goldNum = it.Value })],
        };
    }

    [Route]
    Response15845 RechargedEverywhere(Request15845 ask, Player player)
    {
        var (gold, all) = Recharges(player, player.Running(ActitityType.RechargeRank_Kuafu, World));
        return new()
        {
            rank = gold == 0 ? 0 : PlaceOf(player, all), name = player.Name, goldNum = gold,
            rankList = [.. all.Take(Listed)
                .Select((it, i) => new Response15845.Rank { rank = (uint)i + 1, name = it.Name, goldNum = it.Value, serverName = ServerOf(it.Id) })],
        };
    }

    [Route]
    Response30200 Points(Request30200 ask, Player player)
    {
        var run = player.Running((uint)ask.activityID, World, ActitityType.jifen_rank_single, ActitityType.jifen_rank_cross);
        var all = ByPoints(player, run);
        return new()
        {
            playerList = [.. all.Take(100)
                .Select((it, i) => new Response30200.Player { rank = i + 1, name = it.Name, jifen = (int)it.Value, isMine = it.Id == player.Id ? 1 : 0 })],
            mine = new() { rank = (int)PlaceOf(player, all), name = player.Name, jifen = (int)ScoreIn(run, player), isMine = 1 },
        };
    }

    [Route]
    Response30201 OwnPoints(Request30201 ask, Player player)
    {
        var run = player.Running((uint)ask.activityID, World, ActitityType.jifen_rank_single, ActitityType.jifen_rank_cross);
        return new()
        {
            curJifen = (int)ScoreIn(run, player),
            haveIdList = [.. player.RecordOf(run).Taken.Keys.Where(static id => id < SharedGift).Select(static id => (int)id)]
        };
    }

    [Route]
    Response30202 ClaimForPoints(Request30202 ask, Player player)
    {
        var run = player.Running((uint)ask.activityID, World, ActitityType.jifen_rank_single, ActitityType.jifen_rank_cross);
        var row = World.Tables.Find<JSCJifenRankJifenRewardCfg>(ask.id);
        Refuse.If(row == null || row.activityId != ask.activityID || ScoreIn(run, player) < row.scores || Now >= run.Ends, Code.NothingToClaim);
        player.Take(run, (uint)ask.id);
        return new() { itemList = player.Reward(World, RewardsIn(row!.reward)) };
    }

    public override void EventEnds(Player player, RunningEvent run)
    {
        if (run.Type is not (ActitityType.jifen_rank_single or ActitityType.jifen_rank_cross)) return;
        var score = ScoreIn(run, player);
        foreach (var row in World.Tables.All<JSCJifenRankJifenRewardCfg>().Values.Where(row => row.activityId == run.Id && score >= row.scores))
            if (player.RecordOf(run).Taken.TryAdd((uint)row.id, 1)) player.KeepUnclaimed(RewardsIn(row.reward));
    }

    [Route]
    Response10861 Power(Request10861 ask, Player player)
    {
        var (power, all) = ContestOfPower(player);
        return new()
        {
            rank = PlaceOf(player, all), power = power,
            rankList =
            [
                .. all.Take(PowerListed)
                    .Select(static (it, i) => new Response10861.RankInfo
                    {
                        roleID = it.Id, rank = (uint)i + 1, name = it.Name, lv = it.Level, power = it.Value, icon = it.Icon, vipLv = it.Vip
                    }),
            ],
        };
    }

    [Route]
    Response12851 RewardForPlace(Request12851 ask, Player player)
    {
        var (power, all) = ContestOfPower(player);
        var place = PlaceOf(player, all);
        return new() { prizeID = (uint)(BandOf(place)?.id ?? 0), myRank = place, highestPower = power };
    }

    [Route]
    Response12853 RewardForPower(Request12853 ask, Player player)
    {
        var power = ContestOfPower(player).Power;
        return new() { prizeID = (uint)(ReachedWith(power)?.id ?? 0), highestPower = power };
    }

    (uint Power, List<Ranked> All) ContestOfPower(Player player)
    {
        var run = player.Running(ActitityType.ZLBP, World);
        var power = run == null ? player.Power : ScoreIn(run, player);
        return (power, Ranking(player, OpenServiceRankEnum.POWER, power, Math.Min(Now, run?.Ends - 1 ?? Now)));
    }

    JSCFightingRankCfg? BandOf(uint place) => World.Tables.All<JSCFightingRankCfg>().Values.FirstOrDefault(row => row.min <= place && place <= row.max);
    JSCFightingPowerCfg? ReachedWith(uint power) =>
        World.Tables.All<JSCFightingPowerCfg>().Values.Where(row => power >= row.min).MaxBy(static row => row.min);

    /// <summary>The others have as much as their power lets expect, so that who plays every day comes among the first ten.</summary>
    List<Ranked> Ranking(Player player, OpenServiceRankEnum kind, uint value, long at)
    {
        var usual = UsualOn(EventCalendar.DaysSince(World.OpenedAt, at), kind);
        var usualPower = UsualPlayer.PowerAt(UsualPlayer.LevelOn(World.Today));
        // Some of the others have a strong week; it is the same ones each time.
        var others = World.Robots.ByPower.Where(static robot => robot.Id % OneInSoMany == 0)
            .Select(robot => new Ranked(robot.Id, robot.Name, robot.Icon, robot.Level, robot.VipLevel,
                (uint)Math.Round(usual * robot.Power / usualPower * (kind == OpenServiceRankEnum.POWER ? 1 : Luck(robot, kind)))));
        return Sorted(player, others, value);
    }

    /// <summary>A tenth more or less.</summary>
    static double Luck(Robot robot, OpenServiceRankEnum kind) => 0.9 + (robot.Id / OneInSoMany * 7 + (uint)kind) % 21 / 100.0;

    /// <summary>What <see cref="UsualPlayer"/> has on the day of the ranking; "others" of tests/Year tells it.</summary>
    static double UsualOn(int day, OpenServiceRankEnum kind) => kind switch
    {
        OpenServiceRankEnum.CARD => 56,
        OpenServiceRankEnum.EQUIPANDTREASURE => 1166,
        OpenServiceRankEnum.WUSHUSOUL => 25,
        OpenServiceRankEnum.FIGHTSOUL => 89,
        OpenServiceRankEnum.FATE => 52,
        _ => UsualPlayer.PowerAt(UsualPlayer.LevelOn(day)),
    };

    static uint ValueOf(Player player, OpenServiceRankEnum kind) => kind switch
    {
        OpenServiceRankEnum.CARD => player.Events.Done.GetValueOrDefault(Deed.HeroDrawn),
        OpenServiceRankEnum.EQUIPANDTREASURE => (uint)player.Equipment.Owned.Values.Sum(static piece => piece.Level + 5 * piece.Refined),
        OpenServiceRankEnum.WUSHUSOUL => (uint)player.Heroes.Values.Sum(static hero => hero.Soul),
        OpenServiceRankEnum.FIGHTSOUL => (uint)player.Heroes.Values.Sum(static hero => hero.BattleSouls.Values.Sum(static level => level)),
        OpenServiceRankEnum.FATE => (uint)player.FateStones.Owned.Values.Sum(static stone => stone.Level),
        OpenServiceRankEnum.POWER => player.Power,
        _ => 0,
    };

    (uint Gold, List<Ranked> All) Recharges(Player player, RunningEvent? run)
    {
        var gold = run == null ? 0 : ScoreIn(run, player);
        var others = World.Robots.ByPower.Where(static robot => robot.VipLevel > 2).Take(30)
            .Select(robot => new Ranked(robot.Id, robot.Name, robot.Icon, robot.Level, robot.VipLevel, robot.VipLevel * 320 + robot.Id % 29 * 10));
        return (gold, Sorted(player, others, gold));
    }

    /// <summary>What counts for the player in a ranking: once it has ended, what he had then.</summary>
    static uint ScoreIn(RunningEvent run, Player player) => player.RecordOf(run).Final ?? run.Type switch
    {
        >= ActitityType.oneOpenServiceRank and <= ActitityType.sixOpenServiceRank => ValueOf(player, KindOf(run)),
        ActitityType.ZLBP => player.Power,
        ActitityType.RechargeRank_Normal or ActitityType.RechargeRank_Kuafu => player.DoneIn(run, Deed.GoldRecharged),
        ActitityType.jifen_rank_single or ActitityType.jifen_rank_cross => PointsOf(player, run),
        _ => 0,
    };

    static OpenServiceRankEnum KindOf(RunningEvent run) => (OpenServiceRankEnum)(run.Type - ActitityType.oneOpenServiceRank + 1);

    /// <summary>What is done each day brings points: battles, draws, the arena.</summary>
    static uint PointsOf(Player player, RunningEvent run) =>
        (player.DoneIn(run, Deed.StageWon) + player.DoneIn(run, Deed.EliteWon)) * 5 + player.DoneIn(run, Deed.HeroDrawn) * 10
            + player.DoneIn(run, Deed.ArenaFought) * 10 + player.DoneIn(run, Deed.GoldSpent) / 10;

    List<Ranked> ByPoints(Player player, RunningEvent run)
    {
        var hours = (uint)Math.Max(1, (Math.Min(Now, run.Ends) - run.Begins) / 3600);
        var others = World.Robots.ByPower.Where(robot => robot.Id % 5 == run.Id % 5).Take(120)
            .Select(robot => new Ranked(robot.Id, robot.Name, robot.Icon, robot.Level, robot.VipLevel, hours * (60 + robot.Id * 31 % 167) / 10));
        return Sorted(player, others, ScoreIn(run, player));
    }

    static List<Ranked> Sorted(Player player, IEnumerable<Ranked> others, uint value) =>
        [.. others.Append(new Ranked(player.Id, player.Name, player.Icon, player.Level, player.VipLevel, value)).OrderByDescending(static it => it.Value)
            .ThenBy(static it => it.Id)];

    static uint PlaceOf(Player player, List<Ranked> all) => (uint)all.FindIndex(it => it.Id == player.Id) + 1;

    static string ServerOf(uint id) => (id % 4) switch { 0 => "群英会", 1 => "长风渡", 2 => "雪落关", _ => "听潮屿" };

    static IEnumerable<(int, int)> RewardsIn(string rewards) => Items.GetItemList(rewards).Select(static it => ((int)it.id, (int)it.num));

    /// <summary>What everybody gets as soon as somebody has so many points. Who has come only today had no part in it.</summary>
    void GiveToAll(Player player)
    {
        if (player.LoginDays <= 1) return;
        foreach (var type in new[] { ActitityType.jifen_rank_single, ActitityType.jifen_rank_cross })
        {
            if (player.Running(type, World) is not { } run || Now >= run.Ends || player.RecordOf(run).Taken.ContainsKey(SharedGift)) continue;
            var (first, goal) = (ByPoints(player, run)[0], Setting(PointsForAll));
            if (first.Value < goal) continue;
            player.RecordOf(run).Taken[SharedGift] = 1;
            player.Send(World, run.Row.name, $"{first.Name}的积分达到了{goal}，全服同贺，人人有份。", "万旗殿",
                [.. Items.GetItemList(World.SettingText(GiftForAll)).Select(static it => (it.id, it.num))]);
        }
    }

    /// <summary>Rankings that have ended since the player was here last, as they stood when he left.</summary>
    internal void PayOut(Player player)
    {
        foreach (var (id, record) in player.Events.Records)
        {
            if (record.Final != null || record.Taken.ContainsKey(Claimed)) continue;
            if (EventCalendar.Began((int)id, record.Begins, World) is not { } run || Now < run.Ends) continue;
            if (RewardsOf(player, run) is not var (place, rewards)) continue;
            (record.Taken[Claimed], record.Final) = (1, ScoreIn(run, player));
            var items = Items.GetItemList(rewards).Select(static it => (it.id, it.num)).ToArray();
            if (items.Length > 0) player.Send(World, run.Row.name, $"{run.Row.name}已经结束，{Standing.Of(place)}这是你的奖励。", "万旗殿", items);
        }
    }

    (uint Place, string Rewards)? RewardsOf(Player player, RunningEvent run)
    {
        switch (run.Type)
        {
            case >= ActitityType.oneOpenServiceRank and <= ActitityType.sixOpenServiceRank:
                var kind = KindOf(run);
                if (!Competes(player, kind)) return (0, "");
                var place = PlaceOf(player, Ranking(player, kind, ScoreIn(run, player), run.Ends - 1));
                var band =
                    World.Tables.All<JSC7daysrankRewardsCfg>().Values.FirstOrDefault(row => row.type == (int)kind && row.min <= place && place <= row.max);
                return (place, band == null ? "" : string.Join(';', new[] { band.item_1, band.item_2, band.item_3 }.Where(static text => text != "")));
            case ActitityType.AllianceRank when player.AllianceIn(World) is { } alliance:
                var standing = PlaceOf(alliance, World.Shared<Alliances>().Ranked(World));
                var share = World.Tables.All<JSC7daysrankRewardsCfg>().Values.FirstOrDefault(row => row.type == (int)OpenServiceRankEnum.ALLIANCE
                    && row.min <= standing && standing <= row.max);
                // The master has the title, and more.
                return (standing,
                    share == null ? "" : alliance.Leader == player.Id ? string.Join(';', share.item_1, share.item_2, share.item_3) : share.item_1);
            case ActitityType.AllianceRank: return (0, "");      // an alliance that he joins later has been rewarded without him
            case ActitityType.ZLBP:
                var rank = PlaceOf(player, Ranking(player, OpenServiceRankEnum.POWER, player.Power, run.Ends - 1));
                List<string> goods = [];      // for the place, and for the power itself
                if (BandOf(rank) is { } top)
                    goods.AddRange([$"{top.itemID1},{top.itemNum1}", $"{top.itemID2},{top.itemNum2}", $"{top.itemID3},{top.itemNum3}",
                        $"{top.itemID4},{top.itemNum4}"]);
                if (ReachedWith(player.Power) is { } step)
                    goods.AddRange([$"{step.itemID1},{step.itemNum1}", $"{step.itemID2},{step.itemNum2}", $"{step.itemID3},{step.itemNum3}"]);
                return (rank, string.Join(';', goods));
            case ActitityType.RechargeRank_Normal or ActitityType.RechargeRank_Kuafu:
                var (gold, all) = Recharges(player, run);
                var at = PlaceOf(player, all);
                var won =
                    World.Tables.All<JSCRechargeRankRuleRewardsCfg>().Values.FirstOrDefault(row => row.activity_ID == run.Id && row.min <= at && at <= row.max);
                return (at,
                    gold == 0 || won == null
                    ? ""
                    : string.Join(';', new[] { won.item_1, won.item_2, won.item_3 }.Where(static text => !string.IsNullOrEmpty(text))));
            case ActitityType.jifen_rank_single or ActitityType.jifen_rank_cross:
                var own = PlaceOf(player, ByPoints(player, run));
                var prizes =
                    World.Tables.All<JSCJifenRankRankRewardCfg>().Values.FirstOrDefault(row => row.activityId == run.Id && row.min <= own && own <= row.max);
                return (own, prizes?.reward ?? "");
            default: return null;
        }
    }
}
