using System.Globalization;
using Bannerhall.Game;
using BossState = Bannerhall.Game.CrossWorldBossData.BossState;

namespace Bannerhall.LocalServer;

/// <summary>The boss of all servers and who has done what to it.</summary>
public sealed class WorldBossState
{
    public long Event { get; set; }
    public uint Level { get; set; } = 1;
    public double Health { get; set; }
    public Dictionary<uint, double> Damage { get; set; } = [];
    public uint Killer { get; set; }
    public bool IsPaid { get; set; }
    public long FoughtAt { get; set; }

    /// <summary>How far members have inspired their alliances.</summary>
    public Dictionary<uint, uint> Inspired { get; set; } = [];
}

public sealed class WorldBossPart
{
    public long Event { get; set; }
    public uint Inspired { get; set; }
    public uint Cleared { get; set; }
    public long WaitsUntil { get; set; }
}

partial class Player
{
    public WorldBossPart WorldBoss { get; set; } = new();
}

/// <summary>
/// Twice a day the boss of all servers comes: players gather, fight it for a while, and see who did most. Robots
/// stand beside the player, and take their places in the rankings.
/// </summary>
sealed class WorldBoss : Feature
{
    const int Row = 5000, MostOwn = 1, MostOfUnion = 2, Prices = 3, Between = 6, Gathering = 7, Fighting = 8, Showing = 10, Wait = 11;
    const int OfKiller = 1, OfPlayers = 2, Letter = 51, KillerLetter = 52;      // letters of "mail"
    const int Beaten = 8;      // a row of "broadcast"
    const int Round = 15, OnStage = 20, Ranked = 20;
    const int LastFight = 180;      // seconds that those have to finish who began in time
    const double DamageOfPower = 60;      // what nobody exceeds in a second
    const uint Units = 100_000_000, HighestLevel = 200;
    const double UnitOfHealth = 10_000;      // of the boss's row

    readonly HashSet<uint> present = [];

    /// <summary>What each player has heard last. Who is too young for the boss hears that there is none.</summary>
    readonly Dictionary<uint, (long Event, BossState State)> told = [];

    /// <summary>The event and its state of which everybody has heard how the boss is.</summary>
    (long Event, BossState State) seen;
    long lookedAt;

    int Rule(int id) => World.Tables.Find<JSCCrossBossConfigCfg>(id)?.int_value ?? 0;

    /// <summary>The state now, and the seconds that it lasts.</summary>
    (long Event, BossState State, uint Left) When()
    {
        var (number, passed) = (Now / Rule(Between), (int)(Now % Rule(Between)));
        foreach (var (state, seconds) in new[] { (BossState.READY, Rule(Gathering)), (BossState.FIGHT, Rule(Fighting)), (BossState.SHOW, Rule(Showing)) })
        {
            if (passed < seconds) return (number, state, (uint)(seconds - passed));
            passed -= seconds;
        }
        return (number, BossState.CLOSE, 0);
    }

    JSCBossCfg Boss => World.Tables.Find<JSCBossCfg>(Row)!;
    double MostHealth(WorldBossState state) => (Boss.initHp + (double)Boss.GrowthHp * state.Level) * UnitOfHealth;

    WorldBossState State
    {
        get
        {
            var state = World.Shared<WorldBossState>();
            if (state.Event != When().Event)
            {
                Pay(state);
                (state.Event, state.Level, state.Killer, state.IsPaid, state.FoughtAt) = (When().Event, NextLevel(state), 0, false, 0);
                state.Damage.Clear();
                state.Inspired.Clear();
                state.Health = MostHealth(state);
            }
            return state;
        }
    }

    /// <summary>Who falls early comes back stronger, and nobody is far from what those who are here now can do.</summary>
    uint NextLevel(WorldBossState state)
    {
        const double weakest = 0.8, strongest = 1.2;
        var fitting = (Fighters.Sum(DamageOf) * FightsIn(Rule(Fighting)) / UnitOfHealth - Boss.initHp) / Boss.GrowthHp;
        var next = state.Killer == 0 ? state.Level - 2.0 : state.Level + 5;
        return (uint)Math.Clamp(Math.Clamp(next, weakest * Math.Max(0, fitting), strongest * Math.Max(0, fitting)), 1, HighestLevel);
    }

    Robot[] Fighters => [.. World.Robots.ByPower.Where(robot => robot.Away(Now) == 0).Take(Ranked * 4)];

    /// <summary>
    /// What a robot does in the time of one fight; not all of them fight all the time. The number stands in content/tables/balance/others.tsv.
    /// </summary>
    double DamageOf(Robot robot) => (double)robot.Power * World.UsualPlayer.Others.worldBossLoses * (4 + robot.Id % 7) / 10;

    double FightsIn(double seconds) => seconds / (World.Tables.Find<JSCCheckpointCfg>(Boss.CheckpointId)!.time + Rule(Wait));

    /// <summary>"worldboss 1": its event begins now; with 2 the fight. "worldboss 2 5" leaves the boss five hundredths of its health.</summary>
    public override bool Command(Player player, string word, uint[] numbers)
    {
        if (word != "worldboss") return false;
        World.Clock.Advance(TimeSpan.FromSeconds(Rule(Between) - Now % Rule(Between) + (numbers[0] > 1 ? Rule(Gathering) : 0)));
        if (numbers is [_, var hundredths, ..]) State.Health = MostHealth(State) * hundredths / 100;
        return true;
    }

    public override void Greet(Player player)
    {
        present.Remove(player.Id);      // he has come anew
        Tell(player, isNew: true);
        if (When().State != BossState.CLOSE)
        {
            player.Push(HealthOf(State));
            if (State.Killer != 0) player.Push(DeathOf(State));
        }
        Always(1, Look);
    }

    /// <summary>He comes, begins and ends to the second; how he is, everybody hears once a round.</summary>
    void Look()
    {
        var (number, state, _) = When();
        if ((number, state) != seen || Math.Abs(Now - lookedAt) >= Round) Live();
    }

    void Tell(Player player, bool isNew = false)
    {
        var (number, state, left) = When();
        if (!player.HasOpened(Function.WorldBoss, World)) (state, left) = (BossState.CLOSE, 0);
        if (!isNew && told.GetValueOrDefault(player.Id) == (number, state)) return;
        told[player.Id] = (number, state);
        player.Push(new Response16030 { state = (uint)state, time = left });
    }

    /// <summary>The others fight too, and everybody hears how the boss is.</summary>
    void Live()
    {
        lookedAt = Now;
        var (number, state, left) = When();
        var boss = State;
        foreach (var player in World.Players.Online) Tell(player);
        if ((number, state) != seen)
        {
            seen = (number, state);
            if (state != BossState.CLOSE) TellHealth(boss);
        }
        if (state != BossState.CLOSE && LetOthersFight(boss)) TellHealth(boss);
        if (state == BossState.CLOSE || state == BossState.SHOW && left <= Rule(Showing) - LastFight) Pay(boss);
    }

    /// <summary>All that they have done since the last look, be it that nobody was here to see it, and that the fight is over by now.</summary>
    /// <returns>Whether they have done anything.</returns>
    bool LetOthersFight(WorldBossState boss)
    {
        var begun = boss.Event * Rule(Between) + Rule(Gathering);
        var until = Math.Min(Now, begun + Rule(Fighting));
        var passed = until - Math.Max(boss.FoughtAt, begun);
        if (passed < Round || boss.Health <= 0) return false;
        boss.FoughtAt = until;
        foreach (var robot in Fighters) Hit(boss, robot.Id, DamageOf(robot) * FightsIn(passed) * (0.5 + Random.NextDouble()));
        return true;
    }

    /// <summary>Whoever was still fighting when somebody else struck the last blow has his place in the rankings too.</summary>
    void Hit(WorldBossState boss, uint who, double damage)
    {
        if (damage <= 0) return;
        boss.Damage[who] = boss.Damage.GetValueOrDefault(who) + damage;
        if (boss.Health <= 0) return;
        boss.Health -= damage;
        if (boss.Health >= 1) return;
        (boss.Health, boss.Killer) = (0, who);
        if (boss.Event != When().Event || When().State == BossState.CLOSE) return;      // found out long afterwards
        foreach (var player in World.Players.Online) player.Push(DeathOf(boss));
        World.Announce(Beaten, World.Tables.Find<JSCBossCfg>(Row)?.name ?? "", Named(who).Name);
    }

    Response16046 DeathOf(WorldBossState boss)
    {
        var (name, alliance) = Named(boss.Killer);
        return new() { roleId = boss.Killer, roleName = name, union = alliance };
    }

    static Response16032 HealthOf(WorldBossState boss) =>
        new() { bossID = Row, bossLv = boss.Level, bossHp = (uint)(boss.Health % Units), hpBillion = (uint)(boss.Health / Units) };

    void TellHealth(WorldBossState boss)
    {
        foreach (var player in World.Players.Online) player.Push(HealthOf(boss));
        // Whoever stands before the boss sees the rankings move with it.
        foreach (var player in present.Select(World.Players.See))
        {
            player.Push(RankPlayers(new(), player));
            player.Push(RankAlliances(new(), player));
        }
    }

    Alliances Known => World.Shared<Alliances>();

    (string Name, string Alliance) Named(uint id) =>
        World.Robots.Find(id) is { } robot
            ? (robot.Name, Known.NameFor(robot))
            : (World.Players.See(id).Name, World.Players.See(id).AllianceIn(World)?.Name ?? "");

    /// <summary>What a player has of this event: another one begins anew.</summary>
    WorldBossPart PartOf(Player player)
    {
        if (player.WorldBoss.Event != State.Event) player.WorldBoss = new() { Event = State.Event };
        return player.WorldBoss;
    }

    [Route]
    Response16031 Enter(Request16031 ask, Player player)
    {
        present.Add(player.Id);
        var (boss, part) = (State, PartOf(player));
        Tell(player);
        return new()
        {
            bossID = Row, bossLv = boss.Level, bossHp = (uint)(boss.Health % Units), hpBillion = (uint)(boss.Health / Units), roleIndex = "",
            cdTime = (uint)part.WaitsUntil, clearCD = part.Cleared, inspireSelf = part.Inspired,
            inspireUnion = boss.Inspired.GetValueOrDefault(AllianceOf(player)),
        };
    }

    [Route]
    void Leave(Request16045 ask, Player player) => present.Remove(player.Id);

    /// <summary>Who stands before the boss: players first, then robots that play now.</summary>
    [Route]
    Response16033 ShowStage(Request16033 ask, Player player)
    {
        var players = present.Select(World.Players.See).Where(static other => other.IsOnline)
            .Select(static other => new Response16033.PlayerData
            {
                name = other.Name, heroID = (uint)other.Lineup.FirstOrDefault(), title = other.Titles.Worn, roleID = other.Id
            });
        var robots = World.Robots.Near(player.Level).Where(robot => robot.Away(Now) == 0)
            .Select(static robot => new Response16033.PlayerData
            {
                name = robot.Name, heroID = (uint)robot.Heroes[0].Row.id, title = robot.Title, roleID = robot.Id
            });
        return new() { playerList = [.. players.Concat(robots).Take(OnStage)
            .Select(static (other, place) => new Response16033.PlayerData
            {
                index = (uint)place, name = other.name, heroID = other.heroID, title = other.title, roleID = other.roleID
            })] };
    }

    static string Text(double score) => (score / Units).ToString("0.########", CultureInfo.InvariantCulture);

    List<KeyValuePair<uint, double>> Ranking => [.. State.Damage.OrderByDescending(static entry => entry.Value)];

    [Route]
    Response16035 RankPlayers(Request16035 ask, Player player)
    {
        var ranking = Ranking;
        return new()
        {
            myName = player.Name, myRank = (uint)(ranking.FindIndex(entry => entry.Key == player.Id) + 1),
            myScore = Text(State.Damage.GetValueOrDefault(player.Id)),
            roleList = [.. ranking.Take(Ranked)
                .Select((entry, place) => new Response16035.PlayerData { rank = (uint)place + 1, name = Named(entry.Key).Name, score = Text(entry.Value) })],
        };
    }

    List<(uint Id, double Damage)> RankedAlliances =>
        [.. State.Damage.Select(entry => (Id: AllianceOf(entry.Key), entry.Value)).Where(static entry => entry.Id != 0)
        .GroupBy(static entry => entry.Id).Select(static members => (members.Key, members.Sum(static entry => entry.Value)))
        .OrderByDescending(static entry => entry.Item2)];

    uint AllianceOf(uint id) => World.Robots.Find(id) is { } robot ? Known.Of(robot) : AllianceOf(World.Players.See(id));
    uint AllianceOf(Player player) => player.AllianceIn(World)?.Id ?? 0;
    string NameOfAlliance(uint id) => Known.Find(id, World)?.Name ?? "";

    [Route]
    Response16037 RankAlliances(Request16037 ask, Player player)
    {
        var (ranking, own) = (RankedAlliances, AllianceOf(player));
        var place = ranking.FindIndex(entry => entry.Id == own);
        return new()
        {
            myUnionName = NameOfAlliance(own), myUnionRank = (uint)(place + 1), myUnionScore = Text(place < 0 ? 0 : ranking[place].Damage),
            unionList = [.. ranking.Take(Ranked)
                .Select((entry, rank) => new Response16037.UnionData
                {
                    unionRank = (uint)rank + 1, unionName = NameOfAlliance(entry.Id), unionScore = Text(entry.Damage)
                })],
        };
    }

    [Route]
    Response16039 EndWait(Request16039 ask, Player player)
    {
        var part = PartOf(player);
        RefuseUnlessAlive();
        Refuse.Unless(part.WaitsUntil > Now, Code.BadRequest);
        var prices = NumberList.Ints(World.Tables.Find<JSCCrossBossConfigCfg>(Prices)?.string_value ?? "", ';');
        player.Pay(((int)ItemData.GOLD, (int)PriceList.Of(prices, part.Cleared)));
        (part.Cleared, part.WaitsUntil) = (part.Cleared + 1, 0);
        return new() { clearCD = part.Cleared };
    }

    [Route]
    Response16041 InspireSelf(Request16041 ask, Player player)
    {
        var part = PartOf(player);
        var next = Next(part.Inspired, MostOwn);
        player.Pay((next.selfCurrency, next.selfCost));
        return new() { inspireSelf = ++part.Inspired };
    }

    [Route]
    Response16043 InspireAlliance(Request16043 ask, Player player)
    {
        var (boss, alliance) = (State, AllianceOf(player));
        Refuse.If(alliance == 0, Code.NoAlliance);
        var next = Next(boss.Inspired.GetValueOrDefault(alliance), MostOfUnion);
        player.Pay((next.unionCurrency, next.unionCost));
        boss.Inspired[alliance] = (uint)next.id;
        foreach (var member in World.Players.Online.Where(other => other != player && AllianceOf(other) == alliance))
            member.Push(new Response16044 { name = player.Name, inspireUnion = (uint)next.id });
        return new() { inspireUnion = (uint)next.id };
    }

    JSCCrossBossInspireCfg Next(uint level, int most)
    {
        RefuseUnlessAlive();
        Refuse.If(level >= Rule(most), Code.BadRequest);
        return World.Tables.Find<JSCCrossBossInspireCfg>((int)level + 1)!;
    }

    /// <summary>Nobody pays for a fight that is over.</summary>
    void RefuseUnlessAlive() => Refuse.Unless(When().State is BossState.READY or BossState.FIGHT && State.Health > 0, Code.BossIsGone);

    public override Message? BattleBegins(JSCCheckpointCfg stage, Request10021 ask, Player player)
    {
        if (StageRules.KindOf(stage) != FunctionType.CBT_CROSS_WORLD_BOSS) return null;
        Refuse.Unless(When().State == BossState.FIGHT && State.Health > 0, Code.BossIsGone);
        Refuse.If(PartOf(player).WaitsUntil > Now, Code.BadRequest);
        return null;
    }

    /// <summary>Won or lost, what was done to the boss counts.</summary>
    public override Response10023? BattleEnds(JSCCheckpointCfg stage, Request10023 result, Player player)
    {
        if (StageRules.KindOf(stage) != FunctionType.CBT_CROSS_WORLD_BOSS) return null;
        PartOf(player).WaitsUntil = Now + Rule(Wait);
        if (When().State is BossState.FIGHT or BossState.SHOW && !State.IsPaid)      // none begins after the fight, but some end then
        {
            Hit(State, player.Id, Math.Min(result.hurtBillion * (double)Units + result.sumHurt, player.Power * DamageOfPower * stage.time));
            TellHealth(State);
        }
        return new() { itemList = [] };
    }

    /// <summary>Rewards go out by letter, once an event, to the players who took part.</summary>
    void Pay(WorldBossState boss)
    {
        if (boss.IsPaid) return;
        boss.IsPaid = true;
        LetOthersFight(boss);      // who has left early is ranked among them all the same
        var ranking = boss.Damage.OrderByDescending(static entry => entry.Value).Select(static entry => entry.Key).ToList();
        foreach (var player in ranking.Select(id => Person.Played(id, World)).OfType<Player>())
        {
            Send(player, Letter, OfPlayers, ranking.IndexOf(player.Id) + 1, Standing.Of(ranking.IndexOf(player.Id) + 1));
            if (boss.Killer == player.Id) Send(player, KillerLetter, OfKiller, 1, "");
        }
    }

    void Send(Player player, int letter, int kind, int rank, string how)
    {
        if (World.Tables.All<JSCCrossBossRewardCfg>().Values.FirstOrDefault(row => row.type == kind && row.rank_min <= rank && rank <= row.rank_max) is { } row)
            player.Send(World, letter, how, [.. Items.GetItemList(row.rewards).Select(static item => (item.id, item.num))]);
    }
}
