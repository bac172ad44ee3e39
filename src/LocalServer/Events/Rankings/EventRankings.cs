using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Somebody's place in an event.</summary>
public sealed record Ranked(uint Id, string Name, string Icon, uint Level, uint Vip, uint Value)
{
    public static Ranked Of(Robot robot, double value) => new(robot.Id, robot.Name, robot.Icon, robot.Level, robot.VipLevel, (uint)value);
    public static Ranked Of(Player player, uint value) => new(player.Id, player.Name, player.Icon, player.Level, player.VipLevel, value);

    /// <summary>The best first, each with a place of his own. Who has nothing has none.</summary>
    public static List<Ranked> Sort(IEnumerable<Ranked> all) =>
        [.. all.Where(static it => it.Value > 0).OrderByDescending(static it => it.Value).ThenBy(static it => it.Id)];
}

static class Places
{
    /// <summary>From 1; 0 for who has none.</summary>
    public static uint PlaceOf(this List<Ranked> all, Player player) => (uint)all.FindIndex(it => it.Id == player.Id) + 1;
}

/// <summary>What everybody had when a ranking ended, by his id; of alliances, the more the better their place.</summary>
public sealed record EndedRanking(long Begins, Dictionary<uint, uint> Values);

/// <summary>How the last run of each ranking ended, by its activity. It is still shown for a while.</summary>
public sealed class EndedRankings
{
    public Dictionary<uint, EndedRanking> Known { get; set; } = [];
}

/// <summary>
/// The rankings of events: the players among the robots, who come further from day to day as they do. When a ranking
/// ends, its rewards go out by mail.
/// </summary>
sealed class EventRankings : Feature
{
    const int Listed = 20, PowerListed = 50, BetweenLooks = 60;
    const uint Claimed = uint.MaxValue, SharedGift = Claimed - 1;      // beside the rewards that a run has given
    const int Texts = 1000;
    const uint OneInSoMany = 29;      // of the others competes

    public override void Greet(Player player)
    {
        GiveToAll();
        Always(BetweenLooks, GiveToAll);
    }

    [Route]
    Response15801 FirstDays(Request15801 ask, Player player)
    {
        var kind = (OpenServiceRankEnum)ask.rankType;
        Refuse.Unless(kind is >= OpenServiceRankEnum.CARD and <= OpenServiceRankEnum.POWER, Code.BadRequest);
        var run = player.Running(ActitityType.oneOpenServiceRank + (int)kind - 1, World);
        var all = run == null ? Ranking(kind) : Ranking(run);
        return new()
        {
            rankList =
                [.. all.Take(Listed).Select(static (it, i) => new Response15801.Rank { rank = (uint)i, name = it.Name, headName = it.Icon, power = it.Value })],
            myRank = all.PlaceOf(player), myPower = run == null ? ValueOf(player, kind) : ScoreIn(run, player), endTime = (uint)(run?.Ends ?? Now),
        };
    }

    /// <summary>The rankings of the first days are for who has come so far.</summary>
    bool Competes(Player player, OpenServiceRankEnum kind) => player.Level >= (World.Tables.Find<JSC7daysrankCfg>(Texts + (int)kind)?.enable ?? 0);

    [Route]
    Response15843 Alliances(Request15843 ask, Player player)
    {
        const int listed = 10;
        var run = player.Running(ActitityType.AllianceRank, World);
        var ranked = RankedAlliances(run);
        var own = run == null ? player.AllianceIn(World) : StandsFor(player, run);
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

    /// <summary>Once their ranking has ended, in the order of its end.</summary>
    List<Alliance> RankedAlliances(RunningEvent? run)
    {
        var all = World.Shared<Alliances>().Ranked(World);
        return Ended(run) is { } ended ? [.. all.OrderByDescending(it => ended.Values.GetValueOrDefault(it.Id))] : all;
    }

    /// <summary>Whoever leaves his alliance while they are ranked shares its reward, and not that of one he joins at the end.</summary>
    public static void Leave(Player leaver, Alliance alliance, World world)
    {
        if (leaver.Running(ActitityType.AllianceRank, world) is { } run && world.Clock.Now < run.Ends && leaver.RecordOf(run) is { Alliance: 0 } record)
            record.Alliance = alliance.Id;
    }

    /// <summary>Who had none when it ended has none in it afterwards either.</summary>
    Alliance? StandsFor(Player player, RunningEvent run)
    {
        var record = player.RecordOf(run);
        return World.Shared<Alliances>().Find(record.Alliance, World) ?? (record.Final == null ? player.AllianceIn(World) : null);
    }

    static uint PlaceOf(Alliance alliance, List<Alliance> ranked) => (uint)ranked.IndexOf(alliance) + 1;

    [Route]
    Response15844 Recharged(Request15844 ask, Player player)
    {
        var run = player.Running(ActitityType.RechargeRank_Normal, World);
        var all = run == null ? [] : Ranking(run);
        return new()
        {
            rank = all.PlaceOf(player), name = player.Name, goldNum = run == null ? 0 : ScoreIn(run, player),
            rankList = [.. all.Take(Listed).Select(static (it, i) => new Response15844.Rank { rank = (uint)i + 1, name = it.Name, goldNum = it.Value })],
        };
    }

    [Route]
    Response15845 RechargedEverywhere(Request15845 ask, Player player)
    {
        var run = player.Running(ActitityType.RechargeRank_Kuafu, World);
        var all = run == null ? [] : Ranking(run);
        return new()
        {
            rank = all.PlaceOf(player), name = player.Name, goldNum = run == null ? 0 : ScoreIn(run, player),
            rankList = [.. all.Take(Listed)
                .Select((it, i) => new Response15845.Rank { rank = (uint)i + 1, name = it.Name, goldNum = it.Value, serverName = ServerOf(it.Id) })],
        };
    }

    [Route]
    Response30200 Points(Request30200 ask, Player player)
    {
        var run = player.Running((uint)ask.activityID, World, ActitityType.jifen_rank_single, ActitityType.jifen_rank_cross);
        var all = Ranking(run);
        return new()
        {
            playerList = [.. all.Take(100)
                .Select((it, i) => new Response30200.Player { rank = i + 1, name = it.Name, jifen = (int)it.Value, isMine = it.Id == player.Id ? 1 : 0 })],
            mine = new() { rank = (int)all.PlaceOf(player), name = player.Name, jifen = (int)ScoreIn(run, player), isMine = 1 },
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
            rank = all.PlaceOf(player), power = power,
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
        var place = all.PlaceOf(player);
        return new() { prizeID = (uint)(BandOf(place)?.id ?? 0), myRank = place, highestPower = power };
    }

    [Route]
    Response12853 RewardForPower(Request12853 ask, Player player)
    {
        var power = ContestOfPower(player).Power;
        return new() { prizeID = (uint)(ReachedWith(power)?.id ?? 0), highestPower = power };
    }

    (uint Power, List<Ranked> All) ContestOfPower(Player player) => player.Running(ActitityType.ZLBP, World) is { } run
        ? (ScoreIn(run, player), Ranking(run))
        : (player.Power, Ranking(OpenServiceRankEnum.POWER));

    JSCFightingRankCfg? BandOf(uint place) => World.Tables.All<JSCFightingRankCfg>().Values.FirstOrDefault(row => row.min <= place && place <= row.max);
    JSCFightingPowerCfg? ReachedWith(uint power) =>
        World.Tables.All<JSCFightingPowerCfg>().Values.Where(row => power >= row.min).MaxBy(static row => row.min);

    /// <summary>Everybody in a ranking as it stands; once it has ended, as it ended.</summary>
    List<Ranked> Ranking(RunningEvent run)
    {
        if (Ended(run) is { } ended)
        {
            var known = World.Players.All.ToDictionary(static player => player.Id);
            return Ranked.Sort(ended.Values.Select(it => World.Robots.Find(it.Key) is { } robot ? Ranked.Of(robot, it.Value)
                : known.TryGetValue(it.Key, out var player) ? Ranked.Of(player, it.Value) : null).OfType<Ranked>());
        }
        var players = World.Players.All.Where(player => Competes(player, run)).Select(player => Ranked.Of(player, ScoreIn(run, player))).ToList();
        var at = Math.Min(Now, run.Ends - 1);
        return Ranked.Sort(players.Concat(run.Type switch
        {
            ActitityType.ZLBP => Others(OpenServiceRankEnum.POWER, at),
            ActitityType.RechargeRank_Normal or ActitityType.RechargeRank_Kuafu => Payers(run, at),
            ActitityType.jifen_rank_single or ActitityType.jifen_rank_cross => Gatherers(run, at),
            _ => Others(KindOf(run), at),
        }));
    }

    EndedRanking? Ended(RunningEvent? run) =>
        run != null && Now >= run.Ends && World.Shared<EndedRankings>().Known.GetValueOrDefault(run.Id) is { } ended && ended.Begins == run.Begins
            ? ended
            : null;

    /// <summary>Of the first days all who had begun to play; later, who comes while it runs.</summary>
    bool Competes(Player player, RunningEvent run) =>
        IsOfFirstDays(run) ? player.CreatedAt < run.Ends && Competes(player, KindOf(run)) : player.KnowsOf(run);

    /// <summary>How all stand in something while no ranking of it runs.</summary>
    List<Ranked> Ranking(OpenServiceRankEnum kind) => Ranked.Sort(
        [.. World.Players.All.Where(player => Competes(player, kind)).Select(player => Ranked.Of(player, ValueOf(player, kind))), .. Others(kind, Now)]);

    /// <summary>The others have as much as their power lets expect of their level, so that who plays every day comes among the first ten.</summary>
    IEnumerable<Ranked> Others(OpenServiceRankEnum kind, long at) =>
        // Some of the others have a strong week; it is the same ones each time.
        World.RobotsAt(at).ByPower.Where(static robot => robot.Id % OneInSoMany == 0).Select(robot => Ranked.Of(robot, kind == OpenServiceRankEnum.POWER
            ? robot.Power
            : Math.Round(Usual(kind) * robot.Power / World.UsualPlayer.PowerAt(robot.Level) * Luck(robot, kind))));

    /// <summary>A tenth more or less.</summary>
    static double Luck(Robot robot, OpenServiceRankEnum kind) => 0.9 + (robot.Id / OneInSoMany * 7 + (uint)kind) % 21 / 100.0;

    /// <summary>What <see cref="UsualPlayer"/> has on the day of the ranking: content/tables/balance/usual_ranking.tsv.</summary>
    double Usual(OpenServiceRankEnum kind) => World.Tables.Find<JSCUsualRankingCfg>((int)kind)?.value ?? 0;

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

    IEnumerable<Ranked> Payers(RunningEvent run, long at) => World.RobotsAt(at).ByPower.Where(static robot => robot.VipLevel > 2).Take(30)
        .Select(robot => Ranked.Of(robot, robot.PaidOf(robot.VipLevel * 320 + robot.Id % 29 * 10, run.Begins, run.Ends, at)));

    /// <summary>What counts for the player in a ranking: once it has ended, what he had then.</summary>
    static uint ScoreIn(RunningEvent run, Player player) => player.FinalIn(run) ?? run.Type switch
    {
        _ when IsOfFirstDays(run) => ValueOf(player, KindOf(run)),
        ActitityType.ZLBP => player.Power,
        ActitityType.RechargeRank_Normal or ActitityType.RechargeRank_Kuafu => player.DoneIn(run, Deed.GoldRecharged),
        ActitityType.jifen_rank_single or ActitityType.jifen_rank_cross => PointsOf(player, run),
        _ => 0,
    };

    static bool IsOfFirstDays(RunningEvent run) => run.Type is >= ActitityType.oneOpenServiceRank and <= ActitityType.sixOpenServiceRank;

    static OpenServiceRankEnum KindOf(RunningEvent run) => (OpenServiceRankEnum)(run.Type - ActitityType.oneOpenServiceRank + 1);

    /// <summary>What is done each day brings points: battles, draws, the arena. JifenRankFace.ui tells how many.</summary>
    static uint PointsOf(Player player, RunningEvent run) =>
        (player.DoneIn(run, Deed.StageWon) + player.DoneIn(run, Deed.EliteWon)) * 5 + player.DoneIn(run, Deed.HeroDrawn) * 10
            + player.DoneIn(run, Deed.ArenaFought) * 10 + player.DoneIn(run, Deed.GoldSpent) / 10;

    IEnumerable<Ranked> Gatherers(RunningEvent run, long at)
    {
        var hours = (uint)Math.Max(1, (at + 1 - run.Begins) / 3600);
        return World.RobotsAt(at).ByPower.Where(robot => robot.Id % 5 == run.Id % 5).Take(120)
            .Select(robot => Ranked.Of(robot, hours * (60 + robot.Id * 31 % 167) / 10));
    }

    static string ServerOf(uint id) => (id % 4) switch { 0 => "群英会", 1 => "长风渡", 2 => "雪落关", _ => "听潮屿" };

    static IEnumerable<(int, int)> RewardsIn(string rewards) => Items.GetItemList(rewards).Select(static it => ((int)it.id, (int)it.num));

    /// <summary>What everybody gets as soon as somebody has so many points. Who has come only today had no part in it.</summary>
    void GiveToAll()
    {
        foreach (var type in new[] { ActitityType.jifen_rank_single, ActitityType.jifen_rank_cross })
        {
            if (EventCalendar.At(Now, World).FirstOrDefault(run => run.Type == type && Now < run.Ends) is not { } run) continue;
            var waiting = World.Players.All.Where(player => player.LoginDays > 1 && player.KnowsOf(run)
                && !player.RecordOf(run).Taken.ContainsKey(SharedGift)).ToList();
            if (waiting.Count == 0 || Ranking(run).FirstOrDefault() is not { } first || first.Value < Setting(Config.points_for_gifts)) continue;
            foreach (var player in waiting)
            {
                World.Watched(player);
                player.RecordOf(run).Taken[SharedGift] = 1;
                player.Send(World, run.Row.name, $"{first.Name}的积分达到了{Setting(Config.points_for_gifts)}，全服同贺，人人有份。", "万旗殿",
                    [.. Items.GetItemList(World.SettingText(Config.points_gifts)).Select(static it => (it.id, it.num))]);
            }
        }
    }

    /// <summary>
    /// Ends the rankings whose time is over and pays all who were in them, those who are away too. Whoever comes first does it, before he does
    /// anything else: so everybody still has what he had at the end.
    /// </summary>
    internal void PayOut(Player player)
    {
        foreach (var run in World.Players.All.SelectMany(static it => it.Events.Records)
            .Where(static it => it.Value.Final == null && !it.Value.Taken.ContainsKey(Claimed))      // servers before this one knew no final score
            .Select(it => EventCalendar.Began((int)it.Key, it.Value.Begins, World)).OfType<RunningEvent>().Where(IsOver).Distinct().ToList())
            End(run);
        // Who was away all the time has his part in what is still shown, unless others have ended it without him.
        foreach (var run in EventCalendar.At(Now, World).Where(IsOver).ToList())
        {
            player.RecordOf(run);
            End(run);
        }
    }

    bool IsOver(RunningEvent run) => Now >= run.Ends && (IsOfFirstDays(run) || run.Type is ActitityType.AllianceRank or ActitityType.ZLBP
        or ActitityType.RechargeRank_Normal or ActitityType.RechargeRank_Kuafu or ActitityType.jifen_rank_single or ActitityType.jifen_rank_cross);

    void End(RunningEvent run)
    {
        var ofAlliances = run.Type == ActitityType.AllianceRank;
        var all = ofAlliances ? [] : Ranking(run);
        var ended = World.Shared<EndedRankings>().Known;
        if (!(ended.GetValueOrDefault(run.Id)?.Begins >= run.Begins))
            ended[run.Id] = new(run.Begins, ofAlliances
                ? RankedAlliances(run).AsEnumerable().Reverse().Index().ToDictionary(static it => it.Item.Id, static it => (uint)it.Index + 1)
                : all.ToDictionary(static it => it.Id, static it => it.Value));
        foreach (var player in World.Players.All.Where(player => player.KnowsOf(run) || IsOfFirstDays(run) && player.CreatedAt < run.Ends))
        {
            if (player.FinalIn(run) != null) continue;
            World.Watched(player);
            var record = player.RecordOf(run);
            if (record.Taken.ContainsKey(Claimed)) continue;
            var (place, rewards) = RewardsOf(player, run, all);
            if (ofAlliances) record.Alliance = StandsFor(player, run)?.Id ?? 0;      // wherever he goes while it is still shown
            (record.Taken[Claimed], record.Final) = (1, ScoreIn(run, player));
            var items = Items.GetItemList(rewards).Select(static it => (it.id, it.num)).ToArray();
            var standing = place == 0 ? "" : Standing.Of(place, who: ofAlliances ? StandsFor(player, run)!.Name : "你");      // others have ended it without him
            if (items.Length > 0) player.Send(World, run.Row.name, $"{run.Row.name}已经结束，{standing}这是你的奖励。", "万旗殿", items);
        }
    }

    /// <param name="all">How it ended; of no use where alliances compete.</param>
    (uint Place, string Rewards) RewardsOf(Player player, RunningEvent run, List<Ranked> all)
    {
        var place = all.PlaceOf(player);
        switch (run.Type)
        {
            case ActitityType.AllianceRank when StandsFor(player, run) is { } alliance:
                var standing = PlaceOf(alliance, RankedAlliances(run));
                var share = World.Tables.All<JSC7daysrankRewardsCfg>().Values.FirstOrDefault(row => row.type == (int)OpenServiceRankEnum.ALLIANCE
                    && row.min <= standing && standing <= row.max);
                // The master has the title, and more.
                return (standing,
                    share == null ? "" : alliance.Leader == player.Id ? string.Join(';', share.item_1, share.item_2, share.item_3) : share.item_1);
            case ActitityType.AllianceRank: return (0, "");      // an alliance that he joins later has been rewarded without him
            case ActitityType.ZLBP:
                List<string> goods = [];      // for the place, and for the power itself
                if (BandOf(place) is { } top)
                    goods.AddRange([$"{top.itemID1},{top.itemNum1}", $"{top.itemID2},{top.itemNum2}", $"{top.itemID3},{top.itemNum3}",
                        $"{top.itemID4},{top.itemNum4}"]);
                if (ReachedWith(player.Power) is { } step)
                    goods.AddRange([$"{step.itemID1},{step.itemNum1}", $"{step.itemID2},{step.itemNum2}", $"{step.itemID3},{step.itemNum3}"]);
                return (place, string.Join(';', goods));
            case ActitityType.RechargeRank_Normal or ActitityType.RechargeRank_Kuafu:
                var won = World.Tables.All<JSCRechargeRankRuleRewardsCfg>().Values
                    .FirstOrDefault(row => row.activity_ID == run.Id && row.min <= place && place <= row.max);
                return (place, won == null ? "" : Joined(won.item_1, won.item_2, won.item_3));
            case ActitityType.jifen_rank_single or ActitityType.jifen_rank_cross:
                var prizes = World.Tables.All<JSCJifenRankRankRewardCfg>().Values
                    .FirstOrDefault(row => row.activityId == run.Id && row.min <= place && place <= row.max);
                return (place, prizes?.reward ?? "");
            default:
                var band = World.Tables.All<JSC7daysrankRewardsCfg>().Values
                    .FirstOrDefault(row => row.type == (int)KindOf(run) && row.min <= place && place <= row.max);
                return (place, band == null ? "" : Joined(band.item_1, band.item_2, band.item_3));
        }

        static string Joined(params string?[] lists) => string.Join(';', lists.Where(static list => !string.IsNullOrEmpty(list)));
    }
}
