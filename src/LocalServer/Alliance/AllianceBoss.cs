using Bannerhall.Game;
using static Bannerhall.Game.UnionBossRules;

namespace Bannerhall.LocalServer;

/// <summary>How one fight of the alliances against their boss went.</summary>
public sealed class BossFight
{
    /// <summary>Names it: the time at which it began.</summary>
    public long Began { get; set; }

    /// <summary>Points of those whom clients play, and what was robbed from robots.</summary>
    public Dictionary<uint, uint> Scores { get; set; } = [];
    public Dictionary<uint, uint> Robbed { get; set; } = [];

    /// <summary>Who has left his alliance since, and which one he has fought for.</summary>
    public Dictionary<uint, uint> Leavers { get; set; } = [];

    /// <summary>Alliances that have ended since: who fought for them gets what they have won.</summary>
    public List<Alliance> Ended { get; set; } = [];
    public bool IsPaid { get; set; }
}

public sealed class BossTries
{
    public long Fight { get; set; }
    public uint Challenges { get; set; }
    public uint Bought { get; set; }
    public uint Robs { get; set; }
}

partial class Player
{
    public BossTries Boss { get; set; } = new();
}

/// <summary>The boss that all alliances fight at midday and in the evening: every member's damage counts for his alliance.</summary>
sealed class AllianceBoss : Feature
{
    const int Reward = 8, RobbedLetter = 59;      // letters of "mail"
    const uint Won = 1;
    const int Hour = 3600, RankedRows = 50, Offered = 6, Round = 15;
    const int LastFight = 180;      // seconds that those have to finish who began in time
    const double HurtUnit = 1e8, PerPoint = 100, RobotPoints = 0.4, Loot = 0.2;

    BossFight Fight => Current(World);

    /// <summary>The running fight, or the last one there was.</summary>
    public static BossFight Current(World world)
    {
        var fight = world.Shared<BossFight>();
        var began = LastBegan(world.Clock.Now);
        if (fight.Began == began) return fight;
        Settle(world);
        Auctions.Settle(world);      // while it is known who has fought
        (fight.Began, fight.IsPaid) = (began, false);
        fight.Scores.Clear();
        fight.Robbed.Clear();
        fight.Leavers.Clear();
        fight.Ended.Clear();
        return fight;
    }

    /// <summary>Whoever counts for an alliance: its members, and those who have left it since they fought, until they fight for another.</summary>
    public static IEnumerable<uint> FightersOf(Alliance alliance, World world)
    {
        var leavers = world.Shared<BossFight>().Leavers;
        return alliance.Members.Keys.Where(id => !leavers.ContainsKey(id)).Concat(leavers.Where(it => it.Value == alliance.Id).Select(static it => it.Key));
    }

    /// <summary>The alliance that a player counts for.</summary>
    public static Alliance? ServedBy(Player player, World world) =>
        world.Shared<BossFight>().Leavers.TryGetValue(player.Id, out var left) ? Find(left, world) : player.AllianceIn(world);

    /// <summary>Also one that has ended since the fight began.</summary>
    public static Alliance? Find(uint id, World world) =>
        world.Shared<BossFight>().Ended.Find(it => it.Id == id) ?? world.Shared<Alliances>().Find(id, world);

    public static bool IsOn(World world) => world.Clock.Now - LastBegan(world.Clock.Now) <= Lasts;

    public static void Visit(Alliance alliance, World world) => Settle(world);

    /// <summary>Who has no alliance any more hears of his prizes as soon as its members.</summary>
    public override void Greet(Player player) => WhileHere(player, Round, () =>
    {
        if (player.AllianceIn(World) != null || ServedBy(player, World) is not { } served) return;
        Settle(World);
        Auctions.Visit(served, World);
    });

    /// <summary>Pays the alliances by their places, once the boss is gone and nobody fights it any more.</summary>
    static void Settle(World world)
    {
        var fight = world.Shared<BossFight>();
        // One that isn't the latest by now is over as well: the clock was put back.
        if (fight.IsPaid || fight.Began == 0 || fight.Began == LastBegan(world.Clock.Now) && world.Clock.Now - fight.Began <= Lasts + LastFight) return;
        fight.IsPaid = true;
        var ranking = Ranking(world);
        foreach (var ((alliance, score, _), i) in ranking.Select(static (entry, i) => (entry, i)))
        {
            if (RewardOf(i + 1, world) is not { } row) continue;
            if (alliance.Members.Count > 0) alliance.Gain((uint)row.union_exp, alliance.Leader, world);
            foreach (var id in FightersOf(alliance, world).Where(fight.Scores.ContainsKey))
                world.Players.Get(id).Send(world, Reward, $"{Standing.Of(i + 1, score, alliance.Name)}其中你夺得{fight.Scores[id]}分。",
                    [.. NumberList.Uints(row.itemID).Select(static item => (item, CountOf(item)))]);
        }
    }

    public static JSCUnionWorldBossRewardsCfg? RewardOf(int rank, World world) =>
        world.Tables.All<JSCUnionWorldBossRewardsCfg>().Values.OrderBy(static row => row.id)
            .FirstOrDefault(row => row.rank_min <= rank && rank <= row.rank_max);

    /// <summary>Alliances that are far enough, the best first.</summary>
    public static List<(Alliance Alliance, uint Score, uint Joined)> Ranking(World world) =>
        [.. world.Shared<Alliances>().Ranked(world).Concat(world.Shared<BossFight>().Ended)
            .Where(it => world.Tables.Find<JSCUnionUpgradeCfg>((int)it.Level)?.isOpenWorldBoss == 1).Select(it =>
        {
            var scores = FightersOf(it, world).Select(id => ScoreOf(id, world)).Where(static score => score > 0).ToList();
            return (it, (uint)scores.Sum(static score => score), (uint)scores.Count);
        }).Where(static entry => entry.Item2 > 0).OrderByDescending(static entry => entry.Item2)];

    /// <summary>Robots gather their points while the boss stands, as strong as they are on its day; not all of them come.</summary>
    public static uint ScoreOf(uint id, World world)
    {
        var fight = world.Shared<BossFight>();
        if (world.RobotsAt(fight.Began).Find(id) is not { } robot) return fight.Scores.GetValueOrDefault(id);
        var chance = (id * 7919 + fight.Began / Hour) % 100;
        if (chance < 30) return 0;
        var share = world.Clock.Now - fight.Began is >= 0 and < Lasts and var passed ? passed / (double)Lasts : 1;
        var score = (uint)(robot.Power * RobotPoints * (0.5 + chance / 100.0) * share);
        return score - Math.Min(score, fight.Robbed.GetValueOrDefault(id));
    }

    [Route]
    Response15820 Tell(Request15820 ask, Player player)
    {
        var own = player.OwnAlliance(World);
        _ = Fight;
        Settle(World);
        var tries = Tries(player);
        var alliances = Ranking(World);
        var members = FightersOf(own, World).Select(id => (Id: id, Score: ScoreOf(id, World))).Where(static it => it.Score > 0)
            .OrderByDescending(static it => it.Score).ToList();
        var place = alliances.FindIndex(it => it.Alliance == own);
        return new()
        {
            robTimes = tries.Robs, challengeTimes = tries.Challenges, challengeBuyTimes = tries.Bought,
            myScoreRanks = (uint)members.FindIndex(it => it.Id == player.Id) + 1, myScore = ScoreOf(player.Id, World),
            myUnionScoreRanks = (uint)place + 1, myUnionScore = place < 0 ? 0 : alliances[place].Score,
            myUnionJoinNums = place < 0 ? 0 : alliances[place].Joined,
            PlayerHelpUnitList = [.. members.Select((it, i) => new UnionBossRecord.OtherHelpUnit
            {
                rank = (uint)i + 1, name = Person.Of(it.Id, World).name, score = it.Score, isSelf = it.Id == player.Id ? 1u : 0,
                titleID = ArenaEntrant.Of(it.Id, World).Title, showID = FirstHero(it.Id),
            })],
            UnionHelpUnitList = [.. alliances.Take(RankedRows).Select((it, i) => new UnionBossRecord.OtherHelpUnit
            {
                rank = (uint)i + 1, name = it.Alliance.Name, score = it.Score, joinNums = it.Joined, isSelf = it.Alliance == own ? 1u : 0,
            })],
        };
    }

    [Route]
    Response15821 Buy(Request15821 ask, Player player)
    {
        player.OwnAlliance(World);
        Refuse.Unless(IsOn(World), Code.BossIsAway);      // the next one brings tries of its own
        var tries = Tries(player);
        var prices = NumberList.Uints(World.SettingText(Config.dungeon_cost));
        Refuse.If(tries.Challenges >= UnionBossRules.Challenges || tries.Bought >= Math.Min(MostBought, (uint)prices.Length), Code.BossTriesSpent);
        player.Spend(ItemData.GOLD, prices[tries.Bought]);
        (tries.Challenges, tries.Bought) = (tries.Challenges + 1, tries.Bought + 1);
        return new() { challengeTimes = tries.Challenges, challengeBuyTimes = tries.Bought };
    }

    /// <summary>Players of other alliances who have points, of about the player's strength.</summary>
    [Route]
    Response15822 WhoCanBeRobbed(Request15822 ask, Player player)
    {
        var own = player.OwnAlliance(World);
        Refuse.Unless(IsOn(World), Code.BossIsAway);
        _ = Fight;
        var others = World.Robots.ByPower.Where(robot => World.Shared<Alliances>().NameFor(robot) != "").Select(static robot => (robot.Id, robot.Power))
            .Concat(Fight.Scores.Keys.Select(World.Players.See).Where(other => other.AllianceIn(World) != null).Select(static other => (other.Id, other.Power)))
            .OrderBy(other => Math.Abs((long)other.Power - player.Power))
            .Where(other => !own.Members.ContainsKey(other.Id) && ScoreOf(other.Id, World) > 0).Take(Offered).Select(static other => other.Id);
        return new()
        {
            rankList = [.. others.Append(player.Id).OrderByDescending(id => ScoreOf(id, World)).Select((id, i) =>
            {
                var (person, entrant) = (Person.Of(id, World), ArenaEntrant.Of(id, World));
                return new Response15822.RankInfo
                {
                    roleID = id, rank = (uint)i + 1, name = person.name, lv = person.lv, power = person.power, icon = person.icon, unionName = person.unionName,
                    titleID = entrant.Title,
                    unionBossRobScore = (uint)(ScoreOf(id, World) * Loot), fightingList = entrant.Heroes,
                };
            })],
        };
    }

    public override Message? BattleBegins(JSCCheckpointCfg stage, Request10021 ask, Player player)
    {
        if (!IsStage(stage.id)) return null;
        player.OwnAlliance(World);
        Refuse.Unless(IsOn(World), Code.BossIsAway);
        var tries = Tries(player);
        Refuse.If((stage.id == Stage ? tries.Challenges : tries.Robs) == 0, Code.BossTriesSpent);
        if (stage.id == Stage) tries.Challenges--;
        else tries.Robs--;
        Fight.Leavers.Remove(player.Id);      // from now on he counts where he is
        return null;
    }

    /// <summary>A fight that was begun in time counts, also when it ends after the boss.</summary>
    public override Response10023? BattleEnds(JSCCheckpointCfg stage, Request10023 result, Player player)
    {
        if (!IsStage(stage.id)) return null;
        var fight = Fight;
        var score = stage.id == Stage ? (uint)((result.sumHurt + result.hurtBillion * HurtUnit) / PerPoint) : result.battleState == Won
            ? Take(result.sumHurt, player)
            : 0;
        fight.Scores[player.Id] = fight.Scores.GetValueOrDefault(player.Id) + score;
        return new() { itemList = [], addCream = score };
    }

    uint Take(uint from, Player player)
    {
        if (player.AllianceIn(World)?.Members.ContainsKey(from) == true) return 0;
        var loot = (uint)(ScoreOf(from, World) * Loot);
        if (World.Robots.Find(from) != null) Fight.Robbed[from] = Fight.Robbed.GetValueOrDefault(from) + loot;
        else if (loot > 0)
        {
            Fight.Scores[from] -= loot;
            World.Players.Get(from).Report(World, RobbedLetter, $"{player.Name}夺走了你{loot}分。");
        }
        return loot;
    }

    /// <summary>What is left for this fight.</summary>
    BossTries Tries(Player player)
    {
        if (player.Boss.Fight != Fight.Began) player.Boss = new() { Fight = Fight.Began, Challenges = UnionBossRules.Challenges, Robs = Robberies };
        return player.Boss;
    }

    uint FirstHero(uint id) =>
        World.Robots.Find(id) is { } robot
            ? (uint)robot.Heroes[0].Row.id
            : (uint)Math.Max(0, World.Players.See(id).Lineup.FirstOrDefault(static hero => hero > 0));

    static long LastBegan(long now)
    {
        var midnight = GameDay.Midnight(now);
        return Hours.Select(hour => midnight + hour * Hour).Append(midnight - GameDay.Length + Hours[^1] * Hour).Where(time => time <= now).Max();
    }
}

static partial class Code
{
    public const uint BossIsAway = 3512, BossTriesSpent = 3517;
}
