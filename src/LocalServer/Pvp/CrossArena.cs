using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>The arena between servers. Fights are fought by the client; this finds the opponents, judges the reports and pays the season.</summary>
sealed class CrossArena : Feature
{
    const int Offered = 3, ChosenFrom = 12, RankedShown = 50;
    const int ShortestFight = 5;      // seconds
    const double Stays = 0.8;
    const int SeasonLetter = 20, BoxLoot = 403, LongestReport = 8000;
    const uint HonorOfVictory = 20, HonorOfDefeat = 10;
    const uint Settling = 2;
    const int Hour = 3600;

    (Robot? First, CrossField? Field) opponents;

    /// <summary>Drawn up anew whenever the others have risen.</summary>
    CrossField Field
    {
        get
        {
            var first = World.Robots.ByPower.FirstOrDefault();
            if (opponents.Field == null || opponents.First != first) opponents = (first, new(World, World.Robots));
            return opponents.Field;
        }
    }

    CrossSeason Season => CrossSeason.At(Now);
    Dictionary<uint, CrossEntrant> Entrants => World.Shared<CrossEntrants>().Players;

    public override void BeginDay(Player player)
    {
        player.CrossArena.Challenges = 0;
        Settle(player);
    }

    public override void Greet(Player player)
    {
        Settle(player);
        if (!player.HasOpened(Function.CrossArena, World)) player.CrossArena.RaidedAt = 0;      // nobody makes up for it once it opens
        TellHonor(player);
    }

    static void TellHonor(Player player) => player.Push(new Push15000 { honor = player.CrossArena.Honor, honorList = [.. player.CrossArena.Claimed] });

    /// <summary>A season that has ended is paid to all at once: who comes later would find the others in the next one.</summary>
    void Settle(Player player)
    {
        if (player.CrossArena.Season == 0 || CrossSeason.At(player.CrossArena.Season) is var past && Now < past.Ends) return;
        var field = new CrossField(World, World.RobotsAt(past.Ends - 1));      // the others as they were when it ended, not as they are by now
        var places = World.Players.Names.Values.Append(player.Id).Distinct().Where(id => Entrants.GetValueOrDefault(id)?.Season == past.Begins)
            .Select(id => (Player: World.Players.Get(id), Ranking: Ranking(Entrants[id].Tier, past, past.Ends, field)))
            .Select(static it => (it.Player, Rank: PlaceOf(it.Player.Id, it.Ranking), Of: it.Ranking.Count)).ToArray();
        foreach (var (other, rank, of) in places)
            if (other.CrossArena.Season == past.Begins) Settle(other, Entrants[other.Id], rank, of);
    }

    /// <summary>Whoever stood high enough rises, the last fifth goes down, and the highest tier has to be defended, if somebody can.</summary>
    void Settle(Player player, CrossEntrant entrant, uint rank, int of)
    {
        var state = player.CrossArena;
        if (World.Tables.All<JSCCrosspvpBonusCfg>().Values.FirstOrDefault(row => row.teamid == entrant.Tier && row.rank_start <= rank
            && rank <= row.rank_end) is { } reward)
            player.Send(World, SeasonLetter, Standing.Of(rank, entrant.Score, $"你在「{TierName(entrant.Tier)}」段位"),
                ((uint)reward.reward1_id, (uint)reward.reward1_nb), ((uint)reward.reward2_id, (uint)reward.reward2_nb),
                ((uint)reward.reward3_id, (uint)reward.reward3_nb));
        var isHigh = rank <= RisesFrom(entrant.Tier);
        if (isHigh && entrant.Tier < Field.Tiers) entrant.Tier++;
        else if (!isHigh && entrant.Tier > 1 && player.HasOpened(Function.CrossArena, World) && (entrant.Tier == Field.Tiers || rank > of * Stays))
            entrant.Tier--;
        player.KeepUnclaimed(Reached(state).SelectMany(Rewards));
        player.SendUnclaimed(World);
        (state.Season, state.Honor, state.Rival, state.HasBox, state.RaidedAt) = (0, 0, 0, false, 0);
        state.Claimed.Clear();
        state.Rivals.Clear();
        state.Log.Clear();
        TellHonor(player);
    }

    string TierName(uint tier) => World.Tables.Find<JSCCrosspvpRankCfg>((int)tier)?.rankname ?? "";

    /// <summary>The last place from which one rises into the next tier: the higher, the fewer.</summary>
    static uint RisesFrom(uint tier) => tier switch { <= 2 => 20, <= 4 => 10, 5 => 8, 6 => 5, _ => 3 };

    /// <summary>Takes the player into the season, if there is one.</summary>
    /// <param name="showsTeams">Nowhere else are they drawn up anew: a fight begins with those that the player was shown.</param>
    CrossEntrant Enter(Player player, bool showsTeams = false)
    {
        Settle(player);
        var season = Season;
        Refuse.Unless(season.IsOpen(Now), Code.NoSeason);
        if (showsTeams || player.CrossArena.Lineup.Count == 0) player.PrepareCrossLineup(Field.PlacesAt(player.Level));
        if (!Entrants.TryGetValue(player.Id, out var entrant)) Entrants[player.Id] = entrant = new() { Tier = Field.TierFor(player.Power) };
        if (entrant.Season != season.Begins)
            (entrant.Season, entrant.Score, player.CrossArena.Season) = (season.Begins, CrossSeason.BeginnersScore, season.Begins);
        GiveUp(player, entrant);
        BeRaided(player, entrant);
        return entrant;
    }

    /// <summary>A fight whose end was never told was left in its midst, say by closing the game: that is lost as well.</summary>
    void GiveUp(Player player, CrossEntrant entrant)
    {
        var (rival, since) = (World.Robots.Find(player.CrossArena.Rival), player.CrossArena.FightingSince);
        player.CrossArena.Rival = 0;
        if (rival == null) return;
        CrossSide attacker = new(player.Name, player.CrossPower, []), defender = new(rival.Name, rival.Power, []);
        attacker.Rounds.Add(new() { round = 1, isDropout = 1, name = attacker.Name, power = (int)attacker.Power });
        defender.Rounds.Add(new() { round = 1, isWin = 1, isDropout = 1, name = defender.Name, power = (int)defender.Power });
        Count(player, entrant, rival, isWon: false, since, $"{attacker.Report}*{defender.Report}");
    }

    /// <summary>What a challenge changes, won or lost.</summary>
    (int Change, uint Honor) Count(Player player, CrossEntrant entrant, Robot rival, bool isWon, long at, string rounds)
    {
        var change = Change(entrant.Score, Season.ScoreOf(rival, at), isWon);
        entrant.Score = (uint)Math.Max(0, entrant.Score + change);
        player.RememberCross(new CrossFight(rival.Id, isWon, change, at, rounds));
        var honor = isWon ? HonorOfVictory : HonorOfDefeat;
        player.CrossArena.Honor += honor;
        player.Add(ItemData.HONOR, honor);
        TellHonor(player);
        return (change, honor);
    }

    /// <summary>Others have come for the player since the last look. He reads of it in his log.</summary>
    void BeRaided(Player player, CrossEntrant entrant)
    {
        var state = player.CrossArena;
        if (state.RaidedAt == 0) state.RaidedAt = Now + NextRaid();
        for (; state.RaidedAt <= Now; state.RaidedAt += NextRaid())
        {
            if (Near(player, entrant) is not { Length: > 0 } near) continue;
            var robot = near[Random.Next(near.Length)];
            var attacker = new CrossSide(robot.Name, robot.Power, [.. Field.TeamsOf(robot).Where(static team => team.Length > 0)
                .Select(static team => team.Select(static hero => new CrossSoldier((uint)hero.Row.id, hero.Level, hero.Power, hero.Attributes.hp)).ToArray())]);
            var (isLost, rounds) = CrossRaid.Fight(attacker, Defence(player), Random);
            var change = Change(entrant.Score, Season.ScoreOf(robot, state.RaidedAt), !isLost);
            entrant.Score = (uint)Math.Max(0, entrant.Score + change);
            player.RememberCross(new CrossFight(robot.Id, !isLost, change, state.RaidedAt, rounds, IsRaid: true));
        }
    }

    int NextRaid() => Random.Next(5 * Hour, 14 * Hour);

    CrossSide Defence(Player player) =>
        new(player.Name, player.CrossPower,
            [.. player.CrossArena.Lineup.GroupBy(static place => place.Team).OrderBy(static team => team.Key).Select(team => team.Select(place =>
    {
        var hero = player.Heroes[place.Hero];
        HeroWorth.Update(player, hero, World);
        return new CrossSoldier(hero.Id, hero.Level, hero.Power, hero.Attributes.hp);
    }).ToArray())]);

    /// <summary>Everybody of a tier, the best first.</summary>
    List<(uint Id, uint Score)> Ranking(uint tier, CrossSeason season, long at, CrossField? field = null) =>
    [
        .. (field ?? Field).Of(tier).Select(robot => (robot.Id, Score: season.ScoreOf(robot, at)))
            .Concat(Entrants.Where(it => it.Value.Tier == tier && it.Value.Season == season.Begins).Select(static it => (Id: it.Key, it.Value.Score)))
            .OrderByDescending(static it => it.Score).ThenByDescending(static it => it.Id),
    ];

    uint RankOf(uint id, CrossSeason season, long at) => PlaceOf(id, Ranking(Entrants[id].Tier, season, at));

    static uint PlaceOf(uint id, List<(uint Id, uint Score)> ranking) => (uint)ranking.FindIndex(it => it.Id == id) + 1;

    [Route]
    Response15001 Show(Request15001 ask, Player player)
    {
        var season = Season;
        Settle(player);
        if (!season.IsOpen(Now)) return new() { season = new() { status = Settling, startAt = (uint)season.Begins, endAt = (uint)season.Ends } };
        var (entrant, state) = (Enter(player, showsTeams: true), player.CrossArena);
        var rank = RankOf(player.Id, season, Now);
        if (state.BestRank == 0 || rank < state.BestRank) state.BestRank = rank;
        if (state.Rivals.Count == 0) Draw(player, entrant);
        return new()
        {
            season = new() { startAt = (uint)season.Begins, endAt = (uint)season.Ends },
            data = new()
            {
                rank = rank, maxRank = state.BestRank, arenaLv = entrant.Tier, score = entrant.Score, power = player.CrossPower,
                challengeTimes = state.Challenges,
                enemyList = ShowRivals(player, season), fightingList = Lineup(player), honor = state.Honor, honorList = [.. state.Claimed],
                lvUpDes = [.. Enumerable.Range(1, (int)Field.Tiers)
                    .Select(static tier => new Response15001.Data1.LvUpInfo { arenaLv = (uint)tier, rank = (int)RisesFrom((uint)tier) })],
                canLvUp = rank <= RisesFrom(entrant.Tier) && entrant.Tier < Field.Tiers ? 1u : 0, serverIDs = CrossField.ServerIds,
                startAt = (uint)season.Begins, endAt = (uint)season.Ends,
            },
        };
    }

    [Route]
    Response15003 ShowOthers(Request15003 ask, Player player)
    {
        Draw(player, Enter(player));
        return new() { enemyList = ShowRivals(player, Season) };
    }

    /// <summary>Those in the tier who are about as strong.</summary>
    Robot[] Near(Player player, CrossEntrant entrant)
    {
        var power = player.CrossPower;
        return [.. Field.Of(entrant.Tier).OrderBy(robot => Math.Abs((long)robot.Power - power)).Take(ChosenFrom)];
    }

    /// <summary>Three of them.</summary>
    void Draw(Player player, CrossEntrant entrant)
    {
        var near = Near(player, entrant).Select(static robot => robot.Id).ToArray();
        var others = near.Except(player.CrossArena.Rivals).ToArray();      // new faces, while there are any
        if (others.Length < Offered) others = near;
        Random.Shuffle(others);
        player.CrossArena.Rivals = [.. others.Take(Offered)];
    }

    CrossEnemyRecord[] ShowRivals(Player player, CrossSeason season)
    {
        var ranking = Ranking(Entrants[player.Id].Tier, season, Now);
        return [.. player.CrossArena.Rivals.Select(id => World.Robots.Find(id)).OfType<Robot>().Select(robot => new CrossEnemyRecord
        {
            name = robot.Name, server = CrossField.NameOf(CrossField.ServerOf(robot)), serverID = CrossField.ServerOf(robot),
            lv = robot.Level, vipLv = robot.VipLevel,
            score = season.ScoreOf(robot, Now), rank = (uint)ranking.FindIndex(it => it.Id == robot.Id) + 1, arenaLv = Entrants[player.Id].Tier,
            power = robot.Power,
            unionID = World.Shared<Alliances>().Of(robot), unionName = World.Shared<Alliances>().NameFor(robot), roleID = robot.Id, icon = robot.Icon,
            fightNation = robot.Country,
            fightingList = [.. Field.TeamsOf(robot)
                .SelectMany(static (team, t) =>
                team.Select((hero, place) => Placed((uint)hero.Row.id, hero.Star, hero.Evolve, hero.Power, (uint)t + 1, (uint)place + 1)))],
        })];
    }

    static CrossFighterRecord[] Lineup(Player player) =>
        [.. player.CrossArena.Lineup.Select(place => (place, hero: player.Heroes[place.Hero]))
            .Select(static it => Placed(it.hero.Id, it.hero.Stars, it.hero.Evolved, it.hero.Power, it.place.Team, it.place.Place))];

    static CrossFighterRecord Placed(uint hero, uint star, uint evolve, uint power, uint team, uint place) =>
        new() { heroID = (int)hero, star = (int)star, evolveLevel = (int)evolve, power = (int)power, team = team, location = place };

    [Route]
    Response15009 Arrange(Request15009 ask, Player player)
    {
        CrossPlace[] places = [.. (ask.fightingList ?? []).Select(static place => new CrossPlace((uint)Math.Max(0, place.heroID), place.team, place.location))];
        Refuse.Unless(Array.TrueForAll(places,
            place => player.Heroes.ContainsKey(place.Hero) && place.Team is 1 or 2 && Field.IsOpen(place.Place, player.Level)), Code.BadRequest);
        Refuse.Unless(places.DistinctBy(static place => place.Hero).Count() == places.Length
            && places.DistinctBy(static place => (place.Team, place.Place)).Count() == places.Length, Code.BadRequest);
        Refuse.Unless(Array.Exists(places, static place => place is { Team: 1, Place: 1 }), Code.BadRequest);
        // It is told before each fight, too: who changes nothing has arranged nothing.
        if (!places.ToHashSet().SetEquals(player.CrossArena.Lineup)) (player.CrossArena.Lineup, player.CrossArena.FollowsStrongest) = ([.. places], false);
        return new() { power = player.CrossPower, fightingList = Lineup(player) };
    }

    /// <summary>A challenge: both sides whole. Whoever has had his free ones pays.</summary>
    [Route]
    Response15007 Challenge(Request15007 ask, Player player)
    {
        Enter(player);
        var state = player.CrossArena;
        Refuse.Unless(state.Rivals.Contains(ask.enemyRoleID) && World.Robots.Find(ask.enemyRoleID) is { } found
            && CrossField.ServerOf(found) == ask.enemyServerID, Code.BadRequest);
        if (state.Challenges >= ChallengePrices.Free)
            player.Spend(ItemData.GOLD, ChallengePrices.Of(World.SettingText(Config.cross_arena_cost), state.Challenges + 1));
        state.Challenges++;
        (state.Rival, state.FightingSince) = (ask.enemyRoleID, Now);
        player.Did(Deed.ArenaFought, World);
        return new()
        {
            challengeTimes = state.Challenges,
            heroList = [.. (ask.heroIDs ?? []).Distinct().Select(id => state.Lineup.Find(place => place.Hero == id)).OfType<CrossPlace>()
                .Select(place => Own(player, place))],
            enemyHeroList = [.. Field.TeamsOf(World.Robots.Find(ask.enemyRoleID)!).SelectMany(static (team, t) => team.Select((hero, place) =>
            {
                var record = Profiles.Shown<Response15007.HeroInfo>(hero, place);
                record.team = (uint)t + 1;
                return record;
            }))],
        };
    }

    Response15007.HeroInfo Own(Player player, CrossPlace place)
    {
        var hero = player.Heroes[place.Hero];
        HeroWorth.Update(player, hero, World);
        var record = HeroRecords.Shown<Response15007.HeroInfo>(player, hero, World);
        record.team = place.Team;
        return record;
    }

    [Route]
    Response15005 Finish(Request15005 ask, Player player)
    {
        var state = player.CrossArena;
        Refuse.If(state.Rival == 0 || state.Rival != ask.enemyRoleID, Code.OutdatedBattle);
        var robot = World.Robots.Find(state.Rival)!;
        var isWon = ask.isWin == 1;
        state.Rival = 0;
        Refuse.If(isWon && (Now - state.FightingSince < ShortestFight || Victories.IsImpossible(player.CrossPower, robot.Power)), Code.BadRequest);
        var entrant = Enter(player);      // the season may have ended meanwhile
        var (change, honor) = Count(player, entrant, robot, isWon, Now, ask.battle is { Length: <= LongestReport } told ? told : "");
        state.HasBox = isWon;
        var rank = RankOf(player.Id, Season, Now);
        state.BestRank = Math.Min(state.BestRank == 0 ? rank : state.BestRank, rank);
        Draw(player, entrant);
        return new() { score = change, rank = rank, addArenaHonor = honor };
    }

    /// <summary>It is worth more to beat those who stand higher, and costs less to lose to them.</summary>
    static int Change(uint score, uint rival, bool isWon)
    {
        var ahead = ((int)rival - (int)score) / 20;
        return isWon ? Math.Clamp(15 + ahead, 5, 30) : -Math.Clamp(8 - ahead, 2, 12);
    }

    [Route]
    Response15011 OpenBox(Request15011 ask, Player player)
    {
        Refuse.Unless(player.CrossArena.HasBox, Code.NothingToClaim);
        player.CrossArena.HasBox = false;
        return new() { itemList = Loot.Win(BoxLoot, 3, player, World) };
    }

    /// <summary>One reward of the season, or with 0 all that the honour is enough for.</summary>
    [Route]
    Response15013 Claim(Request15013 ask, Player player)
    {
        Settle(player);
        var state = player.CrossArena;
        var rows = Reached(state).Where(row => ask.id == 0 || row.id == ask.id).ToList();
        Refuse.If(rows.Count == 0, Code.NothingToClaim);
        state.Claimed.AddRange(rows.Select(static row => (uint)row.id));
        ItemRecord[] won =
        [
            .. rows.SelectMany(Rewards).Where(static item => item.Item1 > 0).GroupBy(static item => item.Item1)
                .Select(static same => new ItemRecord { itemID = (uint)same.Key, itemNum = (uint)same.Sum(static item => item.Item2) }),
        ];
        foreach (var item in won) player.Give(item.itemID, item.itemNum, World);
        TellHonor(player);
        return new() { itemList = won, honorList = [.. state.Claimed] };
    }

    /// <summary>The honour rewards that wait.</summary>
    IEnumerable<JSCCrossPvpRevardCfg> Reached(CrossArenaState state) =>
        World.Tables.All<JSCCrossPvpRevardCfg>().Values.Where(row => row.integral <= state.Honor && !state.Claimed.Contains((uint)row.id));

    static (int Item, int Count)[] Rewards(JSCCrossPvpRevardCfg row) =>
        [(row.reward_type1, row.reward_number1), (row.reward_type2, row.reward_number2), (row.reward_type3, row.reward_number3)];

    /// <summary>The ranking of a tier; without one that of the player's own.</summary>
    [Route]
    Response15015 ShowRanking(Request15015 ask, Player player)
    {
        var season = Season;
        var own = Entrants.GetValueOrDefault(player.Id);
        var tier = ask.arenaLv > 0 ? (uint)ask.arenaLv : own?.Tier ?? Field.TierFor(player.Power);
        var ranking = Ranking(tier, season, Now);
        return new()
        {
            arenaLv = tier, power = player.CrossPower, rank = (uint)ranking.FindIndex(it => it.Id == player.Id) + 1,
            rankList = [.. ranking.Take(RankedShown).Select((it, i) => Ranked(it.Id, it.Score, (uint)i + 1, tier))],
        };
    }

    Response15015.RankInfo Ranked(uint id, uint score, uint rank, uint tier)
    {
        if (World.Robots.Find(id) is { } robot)
        {
            var server = CrossField.ServerOf(robot);
            return new()
            {
                name = robot.Name, lv = robot.Level, vipLv = robot.VipLevel, power = robot.Power, server = CrossField.NameOf(server),
                serverID = server, roleID = id,
                score = score, rank = rank, arenaLv = tier, leader = LeaderOf(robot),
            };
        }
        var player = World.Players.See(id);
        var leader = player.CrossArena.Lineup.Find(static place => place is { Team: 1, Place: 1 }) is { } first
            ? player.Heroes.GetValueOrDefault(first.Hero)
            : null;
        return new()
        {
            name = player.Name, lv = player.Level, vipLv = player.VipLevel, power = player.CrossPower, server = CrossField.NameOf(1), serverID = 1, roleID = id,
            score = score, rank = rank, arenaLv = tier,
            leader = new() { heroID = leader?.Id ?? 0, star = (int)(leader?.Stars ?? 0), evolveLevel = (int)(leader?.Evolved ?? 0) },
        };
    }

    static LeaderRecord LeaderOf(Robot robot) =>
        new() { heroID = (uint)robot.Heroes[0].Row.id, star = (int)robot.Heroes[0].Star, evolveLevel = (int)robot.Heroes[0].Evolve };

    [Route]
    Response15017 ShowLog(Request15017 ask, Player player) => new()
    {
        records = [.. player.CrossArena.Log.Select(fight => (fight, robot: World.Robots.Find(fight.Rival))).Where(static it => it.robot != null)
            .Select(it => new Response15017.Record
        {
            isWin = it.fight.IsWon ? 1u : 0, scoreChange = it.fight.Score, time = (uint)it.fight.At, battle = it.fight.Rounds, des = "",
            power = it.robot!.Power,
            lv = it.robot!.Level, name = it.robot.Name, roleID = it.robot.Id, serverID = CrossField.ServerOf(it.robot), leader = LeaderOf(it.robot),
            isActive = it.fight.IsRaid ? 0u : 1,
        })],
    };
}

static partial class Code
{
    public const uint NoSeason = 15001;
}
