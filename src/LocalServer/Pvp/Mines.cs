using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>The mine contest: areas with seats that dig for whoever holds them. Robots of other alliances hold most, and fight on by themselves.</summary>
sealed class Mines : Feature
{
    const long OpensAfter = 5 * 3600, OpenFor = 12 * 3600;      // from ten to ten: days begin at five
    const int ContestLetter = 53, RankedShown = 50;
    const int BetweenLooks = 15, Captured = 5;
    const uint Richest = 3;
    const int LeadersLetter = 54;
    const int NextBlow = 6, SecondsPerTurnover = 300, MostTurnovers = 40;
    const int LossLetter = 55, Minute = 60;

    bool isTicking;

    MineFighter Fighter(uint id) => MineFighter.Of(id, World);

    public override void BeginDay(Player player) => Today(player);

    public override void Greet(Player player)
    {
        var contest = Today(player);
        if (contest.Diggers.TryGetValue(player.Id, out var digger)) digger.Watches = 0;      // he has come anew
        if (IsCalled(player)) player.KnowsOfMines = false;      // his client may be a new one
        Announce(player);
        // Who is signed in when the contest begins hears of it, and who finds an alliance meanwhile. It also ends in time for everybody.
        Always(BetweenLooks, () =>
        {
            foreach (var online in World.Players.Online) Announce(online);
        });
    }

    /// <summary>Tells a member of an alliance once that the contest runs, and whoever has missed its end that it doesn't.</summary>
    public void Announce(Player player)
    {
        var isCalled = IsCalled(player);
        if (isCalled == player.KnowsOfMines) return;
        World.Watched(player).KnowsOfMines = isCalled;
        if (isCalled) player.Push(new Push15110());
        else player.Push(new Push15108());
    }

    bool IsCalled(Player player) => IsOpen(Today(player)) && player.AllianceIn(World) != null;
    bool IsOpen(MineContest contest) => contest.IsOpen(Now) && !World.IsClosed(Function.Mines);

    /// <summary>"mines 1": goes on to the next contest, if none runs; "mines 9" to its ninth hour.</summary>
    public override bool Command(Player player, string word, uint[] numbers)
    {
        if (word != "mines") return false;
        var begins = GameDay.Of(Now) + OpensAfter;
        if (Now >= begins + OpenFor) begins += GameDay.Length;
        begins += (numbers[0] - 1) * 3600;
        if (Now < begins) World.Clock.Advance(TimeSpan.FromSeconds(begins - Now + 1));
        return true;
    }

    /// <summary>The contest that runs, or the last one until the next begins.</summary>
    MineContest Today(Player player)
    {
        var contest = World.Shared<MineContest>();
        var begins = GameDay.Of(Now) + OpensAfter;
        if (contest.Begins == 0 || contest.Begins < GameDay.Of(Now) && Now >= begins)      // one a day, also when an update moves its hour
        {
            Dig(contest);      // perhaps nobody has looked since
            Pay(contest);
            contest.Begin(begins, begins + OpenFor, player, World);
        }
        Dig(contest);
        if (Now >= contest.Ends) Pay(contest);
        return contest;
    }

    /// <summary>All seats have dug since the last look, robots have come for those of players, and some have changed hands between robots.</summary>
    void Dig(MineContest contest)
    {
        var until = Math.Min(Now, contest.Ends);
        if (until <= contest.At) return;
        var seconds = until - contest.At;
        while (contest.At < until)
        {
            var open = contest.Areas.Where(static area => !area.IsEmpty).ToArray();
            var (raided, seat) = open.SelectMany(static area => area.Seats.Select(seat => (area, seat))).Where(it => IsPlayed(it.seat))
                .OrderBy(static it => it.seat.RaidedAt).FirstOrDefault();
            var next = seat == null ? until : Math.Clamp(seat.RaidedAt, contest.At, until);
            foreach (var area in open) Dig(contest, area, next - contest.At);
            contest.At = next;
            if (seat == null || seat.RaidedAt > next) continue;
            seat.RaidedAt = next + NextRaid();
            if (!raided.IsEmpty) Raid(contest, raided, seat);
        }
        var held = contest.Areas.Where(static area => !area.IsEmpty).SelectMany(static area => area.Seats)
            .Where(seat => World.Robots.Find(seat.Holder) != null).ToArray();
        for (var i = 0; i < Math.Min(MostTurnovers, seconds / SecondsPerTurnover) && held.Length > 1; i++)
        {
            var one = held[Random.Next(held.Length)];
            var alike = Array.FindAll(held, seat => seat.Kind == one.Kind);      // a weak one doesn't get a rich seat
            var other = alike[Random.Next(alike.Length)];
            (one.Holder, other.Holder) = (other.Holder, one.Holder);
        }
    }

    /// <summary>Who leaves his alliance held his seat for it. What he has dug until then stays his.</summary>
    public void GiveUpSeat(uint holder)
    {
        var contest = World.Shared<MineContest>();
        if (!contest.Seats.Any(seat => seat.Holder == holder)) return;
        Dig(contest);
        foreach (var seat in contest.Seats.Where(seat => seat.Holder == holder)) (seat.Holder, seat.SafeUntil) = (0, 0);
    }

    bool IsPlayed(MineSeat seat) => seat.Holder != 0 && World.Robots.Find(seat.Holder) == null;

    /// <summary>Whoever holds a seat is in the same danger whether he looks on or not.</summary>
    int NextRaid() => Random.Next(20 * Minute, 60 * Minute);

    void Dig(MineContest contest, MineArea area, double seconds)
    {
        var work = area.Seats.Where(static seat => seat.Holder != 0)
            .Select(seat => (seat.Holder, Yield: contest.Output(seat, World) * Diligence(seat.Holder))).ToArray();
        var (yield, left) = (work.Sum(static seat => seat.Yield), Math.Max(0, Ore(area) - area.Dug));
        area.IsEmpty = yield * seconds >= left;
        if (area.IsEmpty && yield > 0) seconds = left / yield;
        area.Dug += yield * seconds;
        foreach (var seat in work) contest.Digger(seat.Holder).Dug += seat.Yield * seconds;
        if (!area.IsEmpty) return;
        area.LastOwner = contest.Owner(area, World);
        foreach (var player in World.Players.Online) player.Push(new Push15106 { areaLocation = (uint)contest.Areas.IndexOf(area) + 1 });
    }

    /// <summary>What lies in an area when the contest begins: the more stars, the longer it lasts.</summary>
    double Ore(MineArea area) => (World.Tables.Find<JSCCrossdigKuangqudesCfg>((int)area.Kind)?.star ?? 0)
        * area.Seats.Sum(seat => (double)(World.Tables.Find<JSCCrossdigMineraldesCfg>((int)seat.Kind)?.total_nb ?? 0));

    /// <summary>Robots rest as well, each for as long as he likes: no two dig exactly the same.</summary>
    double Diligence(uint holder) => World.Robots.Find(holder) == null ? 1 : 1 - holder * 7919L % 99991 / 999910.0;

    void Pay(MineContest contest)
    {
        if (contest.IsPaid || contest.Begins == 0) return;
        contest.IsPaid = true;
        foreach (var player in World.Players.Online.Select(World.Watched))
        {
            player.Push(new Push15108());
            player.KnowsOfMines = false;      // the next one may have begun already
        }
        var led = contest.Areas.Select(area => (area.Kind, Leader: contest.Owner(area, World)?.Union ?? 0)).ToArray();
        foreach (var (digger, i) in contest.Ranking().Select(static (digger, i) => (digger, i)))
        {
            if (World.Robots.Find(digger.Key) != null || !World.Players.Exists(digger.Key)) continue;
            var player = World.Players.Get(digger.Key);
            var side = digger.Value.For > 0 ? digger.Value.For : player.Union.Id;      // earlier versions of the game didn't note it
            PayLeaders(player, [.. led.Where(area => area.Leader > 0 && area.Leader == side).Select(static area => area.Kind)]);
            if (World.Tables.All<JSCCrossdigBonusCfg>().Values.FirstOrDefault(row => row.rank_start <= i + 1
                && (row.rank_end < 0 || i + 1 <= row.rank_end)) is { } row)
                player.Send(World, ContestLetter, Standing.Of(i + 1, digger.Value.Dug),
                    ((uint)row.reward1_id, (uint)row.reward1_nb), ((uint)row.reward2_id, (uint)row.reward2_nb),
                    ((uint)row.reward3_id, (uint)row.reward3_nb), ((uint)row.reward4_id, (uint)row.reward4_nb));
        }
    }

    /// <summary>What lies in the areas that an alliance leads belongs to those who have dug for it.</summary>
    void PayLeaders(Player player, uint[] areas)
    {
        var rows = areas.Select(kind => World.Tables.Find<JSCCrossdigKuangqudesCfg>((int)kind)).OfType<JSCCrossdigKuangqudesCfg>().ToList();
        if (rows.Count == 0) return;
        var spoils = rows.SelectMany(static row => new[] { (Item: row.reward1_id, Count: row.reward1_nb), (Item: row.reward2_id, Count: row.reward2_nb),
            (Item: row.reward3_id, Count: row.reward3_nb) })
            .Select(static item => ((uint)item.Item, (uint)item.Count));
        var names = string.Join('、', rows.GroupBy(static row => row.name)
            .Select(static same => same.Count() > 1 ? $"{same.Key}×{same.Count()}" : same.Key));
        player.Send(World, LeadersLetter, $"占下的是{names}。", [.. spoils]);
    }

    [Route]
    Response15101 Show(Request15101 ask, Player player)
    {
        var contest = Today(player);
        // After the last hour the next day's contest is what one waits for.
        var next = GameDay.Of(Now) + (contest.Begins < GameDay.Of(Now) ? 0 : GameDay.Length) + OpensAfter;
        var (begins, ends) = Now < contest.Ends ? (contest.Begins, contest.Ends) : (next, next + OpenFor);
        var held = contest.Areas.Select((area, i) => (area, i, leader: contest.Owner(area, World))).ToArray();
        return new()
        {
            startAt = (uint)begins, endAt = (uint)ends, available = 1, serverIDs = CrossField.ServerIds,
            rank = (uint)contest.Ranking().FindIndex(digger => digger.Key == player.Id) + 1,
            manors = [.. held.Where(it => it.leader is { Union: > 0 and var union } && union == player.Union.Id).Select(static it => it.area.Kind)],
            areas = [.. held.Select(static it => new Response15101.Area
            {
                areaID = it.area.Kind, location = (uint)it.i + 1, unionID = it.leader?.Union ?? 0, unionName = it.leader?.Name ?? "",
                serverID = it.leader?.Server ?? 0,
            })],
        };
    }

    /// <summary>The contest, if it runs and the player may go there and has somebody to fight for.</summary>
    MineContest Running(Player player)
    {
        player.OwnAlliance(World);
        var contest = Today(player);
        Refuse.Unless(IsOpen(contest) && player.HasReached(Function.Mines, World), Code.MinesClosed);
        return contest;
    }

    [Route]
    Response15103 Enter(Request15103 ask, Player player)
    {
        var contest = Running(player);
        contest.Digger(player.Id).Watches = 0;
        return new() { startAt = (uint)contest.Begins, endAt = (uint)contest.Ends, areas = [.. contest.Areas.Select((area, i) => Record(contest, area, i))] };
    }

    MineAreaRecord Record(MineContest contest, MineArea area, int index)
    {
        var leader = contest.Owner(area, World);
        return new()
        {
            areaID = area.Kind, location = (uint)index + 1, status = area.IsEmpty ? 0u : 1, unionID = leader?.Union ?? 0, unionName = leader?.Name ?? "",
            serverID = leader?.Server ?? 0
        };
    }

    [Route]
    Response15107 Leave(Request15107 ask, Player player)
    {
        Today(player).Digger(player.Id).Watches = 0;
        return new();
    }

    [Route]
    Response15105 OpenArea(Request15105 ask, Player player)
    {
        var contest = Running(player);
        var area = OpenAreaAt(contest, ask.area);
        var digger = contest.Digger(player.Id);
        digger.Watches = ask.area;
        if (!isTicking) World.Agenda.Every(NextBlow, Tick);
        isTicking = true;
        var sides = contest.Sides(area, World);
        var (rank, share) = PlaceOf(player, sides);
        var (cost, canBuy) = NextBuff(digger);
        return new()
        {
            areaID = area.Kind, location = ask.area, buff = digger.Buff, buffCost = cost, addBuff = canBuy && contest.IsDigging(player.Id) ? 1u : 0,
            canFightAt = (uint)Math.Max(0, digger.FightsAt - Now),
            leadUnionName = sides.FirstOrDefault().Side?.UnionName ?? "", leadUnionPer = sides.FirstOrDefault().Share, unionRank = rank, unionPer = share,
            units = [.. area.Seats.Select((seat, i) => Fill(new MineSeatRecord(), contest, seat, i))],
        };
    }

    static MineArea AreaAt(MineContest contest, uint location)
    {
        Refuse.Unless(location >= 1 && location <= contest.Areas.Count, Code.BadRequest);
        return contest.Areas[(int)location - 1];
    }

    static MineArea OpenAreaAt(MineContest contest, uint location)
    {
        var area = AreaAt(contest, location);
        Refuse.If(area.IsEmpty, Code.AreaEmpty);
        return area;
    }

    [Route]
    Response15109 LeaveArea(Request15109 ask, Player player)
    {
        var contest = Today(player);
        contest.Digger(player.Id).Watches = 0;
        return new() { areas = [Record(contest, AreaAt(contest, ask.area), (int)ask.area - 1)] };
    }

    T Fill<T>(T record, MineContest contest, MineSeat seat, int index) where T : MineSeatRecord
    {
        (record.unitID, record.location) = (seat.Kind, (uint)index + 1);
        record.status = seat.Holder == 0 ? MineSeatRecord.Deserted : seat.SafeUntil > Now
            ? MineSeatRecord.Protected
            : MineSeatRecord.Held;
        if (seat.Holder == 0) return record;
        var holder = Fighter(seat.Holder);
        record.hp = seat.Health;
        record.roleID = holder.Id;
        record.roleName = holder.Name;
        record.power = holder.Power;
        record.buff = contest.Digger(holder.Id).Buff;
        (record.unionID, record.unionName, record.serverID, record.leader) = (holder.Union, holder.UnionName, holder.Server, holder.Leader);
        record.fightTime = (uint)Math.Max(0, seat.SafeUntil - Now) * 1000;
        return record;
    }

    [Route]
    Response15111 Attack(Request15111 ask, Player player)
    {
        var contest = Running(player);
        var area = OpenAreaAt(contest, ask.areaLocation);
        Refuse.Unless(ask.unitLocation >= 1 && ask.unitLocation <= area.Seats.Count, Code.BadRequest);
        var (seat, digger) = (area.Seats[(int)ask.unitLocation - 1], contest.Digger(player.Id));
        var holder = seat.Holder;
        Refuse.If(digger.FightsAt > Now || seat.SafeUntil > Now
            || seat.Holder != 0 && Fighter(seat.Holder).Union == Fighter(player.Id).Union, Code.SeatChanged);
        digger.FightsAt = Now + Setting(Config.mine_attack_seconds);
        var isFought = seat.Holder != 0;
        var (isWon, loss) = isFought ? Strike(contest, seat, player.Id) : (true, 0);
        if (!isFought) Take(contest, seat, player.Id);
        if (seat.Holder != holder) TellShares(contest, area);
        Tell(contest, area, seat, player.Id, loss);
        if (seat.Holder == player.Id && seat.Kind == Richest)
            World.Announce(Captured, player.Name, $"{World.Tables.Find<JSCCrossdigKuangqudesCfg>((int)area.Kind)?.name}最好的矿位");
        return new()
        {
            isWin = isWon ? 1u : 0, lossHp = loss, occupied = seat.Holder == player.Id ? 1u : 0, canFightAt = (uint)Setting(Config.mine_attack_seconds),
            pvp = isFought ? 1u : 0
        };
    }

    /// <summary>The stronger one wins more often and strikes harder. Who has no health left loses the seat.</summary>
    (bool IsWon, uint Loss) Strike(MineContest contest, MineSeat seat, uint attacker)
    {
        var (mine, theirs) = (Fighter(attacker).Power + 1.0, Fighter(seat.Holder).Power + 1.0);
        var isWon = Random.NextDouble() < mine * mine / (mine * mine + theirs * theirs);
        var loss = Math.Min(seat.Health, (uint)Math.Clamp((isWon ? 50 : 12) * mine / theirs, 5, 100));
        seat.Health -= loss;
        if (seat.Health > 0) return (isWon, loss);
        TellLoss(contest, seat, attacker);
        Take(contest, seat, attacker);
        return (true, loss);      // whoever gets the seat has won, however the last blow went
    }

    /// <summary>A player who doesn't see it himself reads that his seat is gone.</summary>
    void TellLoss(MineContest contest, MineSeat seat, uint attacker)
    {
        if (!IsPlayed(seat)) return;
        var (area, loser) = (contest.Areas.Find(area => area.Seats.Contains(seat))!, World.Players.Get(seat.Holder));
        // What has happened while nobody dug is reckoned when he comes back: he didn't see that.
        if (contest.At >= Now - 2 * NextBlow && Watching(contest, (uint)contest.Areas.IndexOf(area) + 1).Contains(loser)) return;
        var place = World.Tables.Find<JSCCrossdigKuangqudesCfg>((int)area.Kind)?.name;
        loser.Report(World, LossLetter, $"{Fighter(attacker).Name}占了你在{place}的矿位。");
    }

    /// <summary>Nobody holds two seats where something is left to dig.</summary>
    void Take(MineContest contest, MineSeat seat, uint holder)
    {
        foreach (var area in contest.Areas.Where(static area => !area.IsEmpty))
            foreach (var old in area.Seats.Where(old => old.Holder == holder)) (old.Holder, old.SafeUntil) = (0, 0);
        (seat.Holder, seat.Health, seat.SafeUntil, seat.RaidedAt) = (holder, MineSeat.Full, Now + Setting(Config.mine_protect_seconds), contest.At + NextRaid());
        contest.Digger(holder).For = Fighter(holder).Union;
    }

    /// <summary>A seat has changed hands: everybody who looks at the area learns who leads it now.</summary>
    void TellShares(MineContest contest, MineArea area)
    {
        var (location, sides) = ((uint)contest.Areas.IndexOf(area) + 1, contest.Sides(area, World));
        foreach (var player in Watching(contest, location))
        {
            var (rank, share) = PlaceOf(player, sides);
            player.Push(new Push15102
            {
                areaID = area.Kind, location = location, leadUnionName = sides.FirstOrDefault().Side?.UnionName ?? "",
                leadUnionPer = sides.FirstOrDefault().Share,
                unionRank = rank, unionPer = share, units = [.. area.Seats.Select((seat, i) => Fill(new MineSeatRecord(), contest, seat, i))],
            });
        }
    }

    IEnumerable<Player> Watching(MineContest contest, uint location) =>
        World.Players.Online.Where(player => contest.Diggers.GetValueOrDefault(player.Id)?.Watches == location);

    /// <summary>Of the player's alliance among the sides of an area; behind all when it holds nothing there.</summary>
    (uint Rank, uint Share) PlaceOf(Player player, List<(MineFighter Side, uint Share)> sides)
    {
        var own = sides.FindIndex(side => side.Side.Union == Fighter(player.Id).Union);
        return own < 0 ? ((uint)sides.Count + 1, 0) : ((uint)own + 1, sides[own].Share);
    }

    /// <summary>Everybody who looks at the area sees how its seats stand now.</summary>
    void Tell(MineContest contest, MineArea area, MineSeat attacked, uint attacker, uint loss)
    {
        var (location, by) = ((uint)contest.Areas.IndexOf(area) + 1, Fighter(attacker));
        foreach (var player in Watching(contest, location))
            player.Push(new Push15104
            {
                areaID = area.Kind, location = location,
                units = [.. area.Seats.Select((seat, i) =>
                {
                    var unit = Fill(new Push15104.Unit(), contest, seat, i);
                    if (seat == attacked) unit.fightInfo = new() { name = by.Name, serverID = by.Server, lossHp = loss };
                    return unit;
                })],
            });
    }

    /// <summary>While somebody looks on, robots fight before his eyes.</summary>
    bool Tick()
    {
        var contest = World.Shared<MineContest>();
        Dig(contest);
        if (Now >= contest.Ends) Pay(contest);
        var watched = World.Players.Online.Select(player => contest.Diggers.GetValueOrDefault(player.Id)?.Watches ?? 0)
            .Where(location => location > 0 && location <= contest.Areas.Count).Distinct().Select(location => contest.Areas[(int)location - 1]).ToArray();
        isTicking = Now < contest.Ends && watched.Length > 0;
        foreach (var area in watched.Where(area => isTicking && !area.IsEmpty))
            if (area.Seats[Random.Next(area.Seats.Count)] is var seat && !IsPlayed(seat)) Raid(contest, area, seat);
        return isTicking;
    }

    /// <summary>A robot comes for a seat.</summary>
    void Raid(MineContest contest, MineArea area, MineSeat seat)
    {
        // Those of the rich seats don't come for a poor one: they would take it with one blow.
        var attackers = contest.Seats.Where(other => other.Kind == seat.Kind && other.Holder != 0 && World.Robots.Find(other.Holder) != null
            && (seat.Holder == 0 || Fighter(other.Holder).Union != Fighter(seat.Holder).Union)).ToArray();
        if (attackers.Length == 0 || seat.SafeUntil > Now || World.IsClosed(Function.Mines)) return;
        if (Person.Played(seat.Holder, World)?.HasReached(Function.Mines, World) == false) return;      // its level was raised: he can't defend it
        var attacker = attackers[Random.Next(attackers.Length)].Holder;
        var (loss, holder) = (0u, seat.Holder);
        if (seat.Holder == 0) Take(contest, seat, attacker);
        else (_, loss) = Strike(contest, seat, attacker);
        if (seat.Holder != holder) TellShares(contest, area);
        Tell(contest, area, seat, attacker, loss);
    }

    (uint Cost, bool CanBuy) NextBuff(MineDigger digger) =>
        World.Tables.All<JSCCrossdigGuwuCfg>().Values.FirstOrDefault(row => row.guwu_times == digger.Buff + 1) is { } row
            ? ((uint)row.guwu_cos, true)
            : (0, false);

    [Route]
    Response15113 Encourage(Request15113 ask, Player player)
    {
        var contest = Running(player);
        var digger = contest.Digger(player.Id);
        var (cost, canBuy) = NextBuff(digger);
        Refuse.Unless(canBuy, Code.BadRequest);
        Refuse.Unless(contest.IsDigging(player.Id), Code.SeatChanged);      // it would bring him nothing
        player.Spend(ItemData.GOLD, cost);
        digger.Buff++;
        (cost, canBuy) = NextBuff(digger);
        foreach (var area in contest.Areas.Where(area => area.Seats.Any(seat => seat.Holder == player.Id))) TellShares(contest, area);
        return new() { buff = digger.Buff, buffCost = cost, addBuff = canBuy ? 1u : 0 };
    }

    [Route]
    Response15115 RankAlliances(Request15115 ask, Player player)
    {
        var contest = Today(player);
        var sides = contest.Ranking().Select(digger => (Fighter: Fighter(digger.Key), digger.Value.Dug)).GroupBy(static digger => digger.Fighter.Union)
            .Select(static side => (Best: side.First().Fighter, Score: side.Sum(static digger => digger.Dug)))
            .OrderByDescending(static side => side.Score).ToList();
        return new()
        {
            rank = (uint)sides.FindIndex(side => side.Best.Union == Fighter(player.Id).Union) + 1,
            units = [.. sides.Take(RankedShown).Select((side, i) =>
            {
                var alliance = World.Shared<Alliances>().Find(side.Best.Union, World);
                var abroad = World.Robots.Find(side.Best.Id)?.Alliance;
                return new Response15115.Union
                {
                    unionID = side.Best.Union, serverID = side.Best.Server, unionName = side.Best.UnionName, masterName = side.Best.Name,
                    unionLv = alliance?.Level ?? abroad?.Level ?? 1,
                    rank = (uint)i + 1, score = (uint)side.Score, banner = alliance?.Banner ?? abroad?.Banner ?? World.Robots.Alliances[0].Banner,
                };
            })],
        };
    }

    [Route]
    Response15117 RankDiggers(Request15117 ask, Player player)
    {
        var ranking = Today(player).Ranking();
        return new()
        {
            rank = (uint)ranking.FindIndex(digger => digger.Key == player.Id) + 1,
            roleList = [.. ranking.Take(RankedShown).Select((digger, i) =>
            {
                var fighter = Fighter(digger.Key);
                return new Response15117.Role
                {
                    roleID = fighter.Id, serverID = fighter.Server, power = fighter.Power, score = (uint)digger.Value.Dug, rank = (uint)i + 1,
                    name = fighter.Name, unionName = fighter.UnionName,
                };
            })],
        };
    }
}

static partial class Code
{
    public const uint MinesClosed = 15101;
    public const uint AreaEmpty = 15105;
    public const uint SeatChanged = 15111;
}
