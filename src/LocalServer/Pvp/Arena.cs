using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>The ranked arena. Battles are fought by the client; this judges what it reports, and fights the quick ones itself.</summary>
sealed class Arena : Feature
{
    const int BestTen = 10, RisingAbove = 18;      // who stands higher meets everybody around
    const int Above = 6, Below = 2;
    const int ShortestFight = 5;      // seconds
    const int Hour = 3600;
    const uint PointsOfVictory = 2, HonorOfVictory = 20;
    const int MostDaysPaid = 7;
    const int DayLetter = 2, BoxLoot = 401, MostAttacks = 3;

    ArenaRanks Ranks => ArenaRanks.Of(World);

    /// <summary>Pays for the place that the player held when the day ended, and for each day that he has stayed away.</summary>
    public override void BeginDay(Player player)
    {
        var state = player.Arena;
        player.KeepUnclaimed(Reached(player).SelectMany(Rewards));
        (state.Points, state.Fights) = (0, 0);
        state.Claimed.Clear();
        TellPoints(player);
        if (state.BestRank == 0) return;
        var rank = Ranks.Evening.TryGetValue(player.Id, out var evening) ? evening : Ranks.RankOf(player.Id);
        if (World.Tables.All<JSCJJCRewardCfg>().Values.FirstOrDefault(row => row.ranking_star <= rank && rank <= row.ranking_end) is not { } reward) return;
        for (var daysAgo = Math.Min(1 + player.DaysMissed, MostDaysPaid); daysAgo > 0; daysAgo--)
        {
            var honor = (uint)(reward.reward2 * HonorShare(daysAgo) / 100);
            state.DayReward = new() { addGold = (uint)reward.reward1, addHonor = honor, dayRank = rank };
            player.Send(World, DayLetter, Standing.Of(rank), (ItemData.GOLD, (uint)reward.reward1), (ItemData.HONOR, honor));
        }
    }

    /// <summary>In hundredths. An event raises it for its days, also when an update has closed or shortened it since.</summary>
    int HonorShare(int daysAgo)
    {
        const int usual = 100;
        var day = GameDay.Of(Now) - daysAgo * GameDay.Length;
        var isRaised = EventCalendar.Then(day, World).Any(static run => run.Type == ActitityType.GrabInServerArea);
        return isRaised ? Setting(Config.arena_event_share) : usual;
    }

    public override void Greet(Player player)
    {
        TellPoints(player);
        BeAttacked(player);
        if (player.Arena.HasNews) TellLog(player);
    }

    static void TellPoints(Player player) => player.Push(new Push10804 { scores = player.Arena.Points });

    [Route]
    Response10801 Tell(Request10801 ask, Player player)
    {
        player.Recover(World);
        BeAttacked(player);
        var (state, ranks) = (player.Arena, Ranks);
        var rank = ranks.RankOf(player.Id);
        if (state.BestRank == 0) (state.BestRank, state.AttackedAt) = (rank, Now + NextAttack());
        if (ask.type == 1 || state.Rivals.Count == 0) state.Rivals = Draw(ranks, (int)rank);
        var day = state.DayReward;
        state.DayReward = null;
        return new()
        {
            rank = rank, maxRank = state.BestRank, power = player.Power, battleTimes = state.Fights, energy = Price(state),
            scores = state.Points, dayRankRes = day!,
            rankList = [.. state.Rivals.Append(player.Id).Select(id => ArenaEntrant.Of(id, World).Record(ranks.RankOf(id)))],
        };
    }

    /// <summary>The best ten for all to see, some who stand higher and two who stand lower. Who begins at the end finds the weakest, right above him.</summary>
    List<uint> Draw(ArenaRanks ranks, int rank)
    {
        var (highest, lowest) = Reach(rank);
        int[] next = rank > RisingAbove && rank == ranks.Places.Count ? [rank - 1] : [];
        var chosen = Enumerable.Range(1, BestTen)
            .Concat(next)
            .Concat(Some(highest, rank - 1 - next.Length, Above - next.Length))
            .Concat(Some(rank + 1, Math.Min(lowest, ranks.Places.Count), rank > RisingAbove ? Below : Above));
        return [.. chosen.Where(place => place != rank && place <= ranks.Places.Count).Distinct().Select(place => ranks.Places[place - 1])];
    }

    IEnumerable<int> Some(int from, int to, int count)
    {
        if (to < from) return [];
        var all = Enumerable.Range(from, to - from + 1).ToArray();
        Random.Shuffle(all);
        return all.Take(count);
    }

    /// <summary>How far up and down one may challenge: the client reckons the same.</summary>
    static (int Highest, int Lowest) Reach(int rank)
    {
        var step = (rank + 19) / 20;
        return rank <= RisingAbove ? (1, RisingAbove + 2) : (rank - 7 * step, rank + 2 * step);
    }

    uint Price(ArenaState state) =>
        (uint)(World.Tables.All<JSCJJCConsumeCfg>().Values.FirstOrDefault(row => row.num_star <= state.Fights + 1 && state.Fights + 1 <= row.num_end)?.consume
            ?? 0);

    [Route]
    Response10803 Begin(Request10803 ask, Player player)
    {
        Refuse.If(ask.rivalRank > 0 && ask.rivalRank != Ranks.RankOf(ask.rivalID), Code.RivalOutOfReach);      // the player fights for a place that he has seen
        Challenge(ask.rivalID, player);
        var state = player.Arena;
        (state.Rival, state.FightingSince, state.Video) = (ask.rivalID, Now, "");
        return new() { winID = IsStronger(player.Power, ArenaEntrant.Of(ask.rivalID, World).Power) ? player.Id : ask.rivalID };
    }

    /// <summary>Takes the price, if the rival may be challenged at all.</summary>
    void Challenge(uint rival, Player player)
    {
        Refuse.If(World.IsClosed(Function.Arena), Code.StageIsLocked);
        player.Recover(World);
        Refuse.Unless(player.Arena.Rivals.Contains(rival), Code.BadRequest);
        var (highest, _) = Reach((int)Ranks.RankOf(player.Id));
        Refuse.If(Ranks.RankOf(rival) < highest, Code.RivalOutOfReach);
        player.Spend(ItemData.ENERGY, Price(player.Arena));
        player.Arena.Fights++;
        player.Did(Deed.ArenaFought, World);
    }

    [Route]
    Response10805 Finish(Request10805 ask, Player player)
    {
        var state = player.Arena;
        var (rival, since) = (state.Rival, state.FightingSince);
        Refuse.If(rival == 0, Code.OutdatedBattle);
        state.Rival = 0;
        var isWon = ask.winID == player.Id;
        var other = ArenaEntrant.Of(rival, World);
        Refuse.If(isWon && (Now - since < ShortestFight || Victories.IsImpossible(player.Power, other.Power)), Code.BadRequest);
        Settle(player, rival, isWon, state.Video);
        state.HasBox = isWon;
        var gains = Pay(player, isWon);
        return new()
        {
            addCopper = gains.Copper, addExp = gains.Exp, addHonor = gains.Honor, addScores = gains.Points, rank = Ranks.RankOf(player.Id),
        };
    }

    /// <summary>Places change, both remember it, and a place that is better than ever is worth gold.</summary>
    void Settle(Player player, uint rival, bool isWon, string video)
    {
        var places = isWon ? Ranks.Won(player.Id, rival) : 0;
        player.Remember(new() { IsWon = isWon, Rival = rival, Places = places, At = Now, Video = video });
        if (Person.Played(rival, World) is { } opponent)
            Attacked(opponent, new() { IsWon = !isWon, Rival = player.Id, Places = places, At = Now, Video = video });
        var (state, rank) = (player.Arena, Ranks.RankOf(player.Id));
        if (rank >= state.BestRank) return;
        var gold = GoldFor(state.BestRank) - GoldFor(rank);
        state.BestRank = rank;
        player.Add(ItemData.GOLD, (uint)gold);
        player.Push(new Push10802 { addGold = (uint)gold });
        if (rank <= Announcements.LastPlace) World.Announce(Announcements.ArenaPlace, player.Name, $"{rank}");
    }

    /// <summary>What it was worth to come from the first place to this one: the higher, the more each step counts.</summary>
    static int GoldFor(uint rank) => (int)(200 * Math.Log(rank));

    sealed record Gains(uint Copper, uint Exp, uint Honor, uint Points);

    /// <summary>Who loses gets half of it.</summary>
    Gains Pay(Player player, bool isWon)
    {
        var share = isWon ? 1u : 2;
        var gains = new Gains((400 + 40 * player.Level) / share, (10 + player.Level) / share, HonorOfVictory / share, PointsOfVictory / share);
        player.Add(ItemData.COPPERID, gains.Copper);
        player.Add(ItemData.HONOR, gains.Honor);
        player.Arena.Points += gains.Points;
        TellPoints(player);
        player.Gain(gains.Exp, World);
        return gains;
    }

    [Route]
    Response10807 OpenBox(Request10807 ask, Player player)
    {
        Refuse.Unless(player.Arena.HasBox, Code.NothingToClaim);
        player.Arena.HasBox = false;
        return new() { itemList = Loot.Win(BoxLoot, 3, player, World) };
    }

    /// <summary>A weaker rival falls without a battle.</summary>
    [Route]
    Response10819 FightAtOnce(Request10819 ask, Player player)
    {
        Refuse.If(Ranks.Has(ask.rivalID) && Ranks.RankOf(ask.rivalID) < Ranks.RankOf(player.Id), Code.RivalOutOfReach);
        Challenge(ask.rivalID, player);
        var won = Loot.Win(BoxLoot, 1, player, World);
        var gains = Pay(player, isWon: true);
        return new() { addCopper = gains.Copper, addExp = gains.Exp, addHonor = gains.Honor, addScores = gains.Points, itemList = won };
    }

    [Route]
    Response10811 Claimed(Request10811 ask, Player player) => new() { integralList = [.. player.Arena.Claimed] };

    /// <summary>The points rewards that wait.</summary>
    IEnumerable<JSCJJCIntegralCfg> Reached(Player player) =>
        World.Tables.All<JSCJJCIntegralCfg>().Values.Where(row => row.integral <= player.Arena.Points && !player.Arena.Claimed.Contains((uint)row.id));

    static (int Item, int Count)[] Rewards(JSCJJCIntegralCfg row) =>
        [((int)ItemData.COPPERID, row.reward1), ((int)ItemData.HONOR, row.reward2), (row.reward_type1, row.reward_number1)];

    /// <summary>One points reward, or with 0 all that the points are enough for.</summary>
    [Route]
    Response10809 Claim(Request10809 ask, Player player)
    {
        var rows = Reached(player).Where(row => ask.integralID == 0 || row.id == ask.integralID).ToList();
        Refuse.If(rows.Count == 0, Code.NothingToClaim);
        foreach (var row in rows)
        {
            player.Arena.Claimed.Add((uint)row.id);
            foreach (var (item, count) in Rewards(row)) player.Give((uint)item, (uint)count, World);
        }
        return new()
        {
            addCopper = (uint)rows.Sum(static row => row.reward1), addHonor = (uint)rows.Sum(static row => row.reward2),
            itemList = [.. rows.Where(static row => row.reward_type1 > 0).GroupBy(static row => row.reward_type1)
                .Select(static same => new ItemRecord { itemID = (uint)same.Key, itemNum = (uint)same.Sum(static row => row.reward_number1) })],
        };
    }

    [Route]
    Response10813 ShowLog(Request10813 ask, Player player) => new()
    {
        logList = [.. LogOf(player).Select(static log => new Response10813.Log
        {
            roleID = log.roleID, type = log.type, rivalID = log.rivalID, rivalName = log.rivalName, rivalPower = log.rivalPower, rivalIcon = log.rivalIcon,
            changeRank = log.changeRank, timespan = log.battleTime, rivalLv = log.rivalLv, videoID = log.videoID,
        })],
    };

    IEnumerable<FightLogRecord> LogOf(Player player) => player.Arena.Log.Select(fight =>
    {
        var rival = ArenaEntrant.Of(fight.Rival, World);
        return new FightLogRecord
        {
            logID = $"{fight.At}", roleID = player.Id, type = fight.IsWon ? 1u : 0, rivalID = rival.Id, rivalName = rival.Name,
            rivalPower = rival.Power, rivalIcon = rival.Icon,
            changeRank = fight.Places, battleTime = (uint)Math.Max(0, Now - fight.At), rivalLv = rival.Level, videoID = fight.Video,
        };
    });

    /// <summary>Robots from below have tried their luck since the last look.</summary>
    void BeAttacked(Player player)
    {
        var state = player.Arena;
        if (state.BestRank == 0) return;
        if (!player.HasOpened(Function.Arena, World)) state.AttackedAt = Now + NextAttack();      // nobody makes up for it once it opens
        for (var i = 0; i < MostAttacks && state.AttackedAt <= Now; i++, state.AttackedAt += NextAttack())
        {
            var rank = (int)Ranks.RankOf(player.Id);
            var (_, lowest) = Reach(rank);
            var below = Ranks.Places.Skip(rank).Take(lowest - rank).Where(id => World.Robots.Find(id) != null).ToArray();
            if (below.Length == 0) break;
            var attacker = below[Random.Next(below.Length)];
            var isLost = IsStronger(ArenaEntrant.Of(attacker, World).Power, player.Power);
            Attacked(player, new() { IsWon = !isLost, Rival = attacker, Places = isLost ? Ranks.Won(attacker, player.Id) : 0, At = state.AttackedAt });
        }
        if (state.AttackedAt <= Now) state.AttackedAt = Now + NextAttack();
    }

    int NextAttack() => Random.Next(2 * Hour, 8 * Hour);

    void Attacked(Player player, ArenaFight fight)
    {
        player.Remember(fight);
        TellLog(player);
    }

    /// <summary>Who isn't there hears it when he comes.</summary>
    void TellLog(Player player)
    {
        player.Arena.HasNews = !player.IsOnline;
        // A client tells by the length of the log that something is new, so it hears of the log as it was before, too.
        foreach (var known in new[] { 1, 0 }) player.Push(new Push10806 { logList = [.. LogOf(player).Skip(known)] });
    }

    /// <summary>Twice the power wins four times of five.</summary>
    bool IsStronger(uint power, uint than)
    {
        var (a, b) = (Math.Pow(power + 1.0, 2), Math.Pow(than + 1.0, 2));
        return Random.NextDouble() * (a + b) < a;
    }
}

static partial class Code
{
    public const uint RivalOutOfReach = 10803;
}
