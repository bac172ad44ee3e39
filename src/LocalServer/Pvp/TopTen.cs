/*
 * Runs one contest a week that all players share, moved on by whoever looks at it instead of by a
 * timer. Current brings the stored contest up to the present phase, and handlers call it before
 * they read from it. Phase 1 collects points; from phase 2 on Advance ranks everybody, sets up the
 * bracket and sends the letters. The odd phases 3 to 9 are the four rounds, and the even ones
 * before them are open for bets. FindRival, BattleBegins and Finish carry a fight through
 * player.TopTen. Finalists must keep its order all week, because Pairs and the bets go by
 * position.
 */
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>The top-ten contest of the week: points, then sixteen finalists in a bracket, with bets on every pairing.</summary>
sealed class TopTen : Feature
{
    /// <summary>
    /// DailyFights is the id of a row in the configuration table, not a number of fights. ForPoints
    /// and InFinals are the kinds of fight and of reward; ForPoints is also compared with the
    /// phase, which is 1 while points are collected.
    /// </summary>
    const int DailyFights = 19, ForPoints = 1, InFinals = 2;
    /// <summary>
    /// Field is how many robots fill the ranking. Four stages bring sixteen down to one, and stage
    /// n, counted from 0, is fought in phase 3 + 2n, the last in phase 9.
    /// </summary>
    const int Field = 63, FirstLevel = 50, Stages = 4, FirstBreak = 2, LastFight = 9, MostInLog = 20;
    const int Gain = 25, Loss = 10, Surprise = 15;
    const int PointsLetter = 41, FinalsLetter = 42, WonBetLetter = 43, LostBetLetter = 44;

    // Who meets whom: the best two can only meet in the final.
    static readonly int[] seeds = [1, 16, 8, 9, 4, 13, 5, 12, 2, 15, 7, 10, 3, 14, 6, 11];

    /// <summary>By the stages that somebody has won.</summary>
    static readonly string[] reached = ["你进了十六强。", "你进了八强。", "你进了四强。", "你是亚军。", "你是冠军！"];

    /// <summary>
    /// Tells players the hours and length of the rounds, so it has to change along with the
    /// schedule. Advance adds it to the letters of the first sixteen.
    /// </summary>
    const string CallToFinals =
        "\n\n你进了十六强！周日晚上六点到九点，每个整点开打一轮，每轮五十分钟。到「演武」的「万旗争锋」里点「挑战」，不出手就只比战力。";

    /// <summary>
    /// Worked out from the clock each time. The stored contest can therefore still belong to an
    /// earlier week, which Current looks for.
    /// </summary>
    TopTenWeek Week => TopTenWeek.At(Now);
    int Phase => Week.PhaseAt(Now);

    /// <summary>
    /// Only fights for points are counted by day; those of the finals are counted in the finalist's
    /// Attacks.
    /// </summary>
    public override void BeginDay(Player player) => player.TopTen.Fights = 0;

    /// <summary>Letters of a contest that has ended meanwhile.</summary>
    public override void Greet(Player player) => Current();

    /// <summary>"topten 3": time goes on to that phase of the contest, with the player leading in points.</summary>
    public override bool Command(Player player, string word, uint[] numbers)
    {
        if (word != "topten" || numbers[0] is < 1 or > 10) return false;
        // Being in the wanted phase isn't enough: if there is a bracket without the player, time
        // runs on, into the next week if need be, where he gets his points in phase 1 and can
        // qualify.
        while (Phase != numbers[0] || Phase > ForPoints && Current().Finalists.Count > 0 && !Current().Finalists.Exists(finalist => finalist.Id == player.Id))
        {
            if (Phase == ForPoints) Current().Points[player.Id] = 1000;
            World.Clock.Advance(TimeSpan.FromSeconds(Week.EndOf(Phase) - Now));
            // Looked at after each step, so that the bracket is set up and the rounds are decided
            // in the phase where they belong.
            Current();
        }
        return true;
    }

    /// <summary>The contest as it stands now: whatever was due since the last look has happened.</summary>
    TopTenContest Current()
    {
        var contest = World.Shared<TopTenContest>();
        // A new contest has week 0 and joins the present week, with nothing to settle.
        if (contest.Week == 0) contest.Week = Week.Begins;
        if (contest.Week != Week.Begins)
        {
            // The old week is played to its end before it is cleared, so that overdue rounds, bets
            // and letters aren't lost. Weeks in which nobody looked had no contest and are passed
            // over.
            Advance(contest, (int)TopTenManager.TopTenOpenType.StateRealEnd);
            (contest.Week, contest.Decided, contest.IsPaid) = (Week.Begins, 0, false);
            contest.Points.Clear();
            contest.Finalists.Clear();
            contest.Bets.Clear();
        }
        Advance(contest, Phase);
        return contest;
    }

    /// <summary>
    /// May be called any number of times: the finalists, Decided and IsPaid record what has been
    /// done, and only the rest is made up for.
    /// </summary>
    void Advance(TopTenContest contest, int phase)
    {
        if (phase < FirstBreak || World.Robots.Count == 0) return;
        if (contest.Finalists.Count == 0)
        {
            var ranks = Ranking(contest);
            // Each seed takes the player of that rank, so the list starts with ranks 1, 16, 8, 9,
            // and neighbours meet first. Seeds beyond the end of a short ranking are left out.
            contest.Finalists = [.. seeds.Where(seed => seed <= ranks.Length).Select(seed => new TopTenFinalist { Id = ranks[seed - 1].Id })];
            for (var i = 0; i < ranks.Length; i++)
            {
                // Who is ranked only after the last round, because nobody looked earlier, isn't
                // called to fights that are over.
                var call = i < seeds.Length && phase <= LastFight ? CallToFinals : "";
                Reward(ranks[i].Id, PointsLetter, ForPoints, i + 1, Standing.Of(i + 1, ranks[i].Points) + call);
            }
        }
        // Stage 0 is due from phase 4, then 6, 8 and 10. Several overdue stages are decided in
        // order, as each needs the winners of the one before.
        for (; contest.Decided < Stages && phase >= FirstBreak + 2 * (contest.Decided + 1); contest.Decided++) Decide(contest, contest.Decided);
        if (contest.Decided < Stages || contest.IsPaid) return;
        contest.IsPaid = true;
        // Level is the number of stages won, 0 to 4. It serves both as the place in the reward
        // table and as the index of the text.
        foreach (var finalist in contest.Finalists) Reward(finalist.Id, FinalsLetter, InFinals, finalist.Level, reached[finalist.Level]);
    }

    /// <summary>Who hasn't fought is judged by power. Then the bets are paid.</summary>
    void Decide(TopTenContest contest, int stage)
    {
        // Pairs cuts the list into groups of 2, 4, 8 or 16 places by stage and keeps those who
        // have got that far, so a decided pairing still shows up here.
        foreach (var (left, right) in Pairs(contest, stage))
        {
            // Two equal levels mean that no fight has settled it; otherwise the winner already
            // stands one higher.
            if (left.Level == stage && right.Level == stage) Win(left, right, stage, IsStronger(left.Id, right.Id));
            // Gives the winner a fresh attack for the next stage.
            left.Attacks = right.Attacks = 0;
        }
        // Must follow the pairings, since the levels tell who has won. On counts places from 1.
        foreach (var bet in contest.Bets.Where(bet => bet.Stage == stage))
        {
            var (backed, row) = (contest.Finalists[bet.On - 1], World.Tables.All<JSCTopTenJingcaiRewardCfg>().Values.First(row => row.type == stage));
            var isWon = backed.Level > stage;
            // The extra reward goes to everybody who has bet, whether he was right or not.
            World.Players.Get(bet.Player).Send(World, isWon ? WonBetLetter : LostBetLetter,
                $"你支持的{ArenaEntrant.Of(backed.Id, World).Name}{(isWon ? "赢了" : "输了")}。",
                [.. Goods(isWon ? row.winReward : row.failReward), .. Goods(row.extraReard)]);
        }
    }

    /// <summary>
    /// The loser keeps his level, which is then the number of stages he has won: the final leaves 4
    /// for the champion and 3 for the other.
    /// </summary>
    static void Win(TopTenFinalist left, TopTenFinalist right, int stage, bool isLeft)
    {
        var (winner, loser) = isLeft ? (left, right) : (right, left);
        (winner.Level, loser.IsOut) = (stage + 1, true);
    }

    /// <summary>Those who meet in a stage, in the order of the bracket.</summary>
    static IEnumerable<(TopTenFinalist Left, TopTenFinalist Right)> Pairs(TopTenContest contest, int stage) =>
        contest.Finalists.Chunk(2 << stage).Select(group => group.Where(finalist => finalist.Level >= stage).ToArray()).Where(static pair => pair.Length == 2)
            .Select(static pair => (pair[0], pair[1]));

    /// <summary>Robots fight among themselves, with some luck. For a player who hasn't fought, power alone decides, as the rules say.</summary>
    bool IsStronger(uint id, uint than)
    {
        // As soon as one of them isn't a robot, luck is out of it. With equal power the first one
        // wins.
        if (World.Robots.Find(id) == null || World.Robots.Find(than) == null) return ArenaEntrant.Of(id, World).Power >= ArenaEntrant.Of(than, World).Power;
        // Chances go by the square of power: 199 against 99 gives 40000 to 10000, or 80 percent.
        // The added 1 keeps the sum above zero.
        var (a, b) = (Math.Pow(ArenaEntrant.Of(id, World).Power + 1.0, 2), Math.Pow(ArenaEntrant.Of(than, World).Power + 1.0, 2));
        return Random.NextDouble() * (a + b) < a;
    }

    /// <summary>
    /// Ids that Played doesn't find, such as robots, get nothing, and neither does a place that no
    /// row of the table covers.
    /// </summary>
    void Reward(uint id, int letter, int type, int place, string how)
    {
        if (Person.Played(id, World) is { } player
            && World.Tables.All<JSCTopTenRankRewardCfg>().Values.FirstOrDefault(row => row.type == type && row.min <= place && place <= row.max) is { } row)
            player.Send(World, letter, how, [.. Goods(row.reward)]);
    }

    static IEnumerable<(uint Item, uint Count)> Goods(string list) => Items.GetItemList(list).Select(static item => ((uint)item.id, (uint)item.num));

    /// <summary>Players and a field of robots from all levels that may take part.</summary>
    (uint Id, int Points)[] Ranking(TopTenContest contest)
    {
        // The week of the contest and not the present one, because Current also ranks an old
        // contest when it closes it.
        var week = new TopTenWeek(contest.Week);
        var able = World.Robots.ByPower.Where(static robot => robot.Level >= FirstLevel).ToArray();
        var count = Math.Min(Field, able.Length);
        // Picks evenly across the whole list: of 630 robots every tenth, of 63 or fewer all.
        // Strength falls from 1 in equal steps and goes into the robot's points.
        var field = Enumerable.Range(0, count).Select(i => (Robot: able[i * able.Length / count], Strength: 1 - i / (double)count));
        // The sort is stable, so with equal points robots stay ahead of players.
        return [.. field.Select(it => (it.Robot.Id, week.PointsOf(it.Robot, it.Strength, Now)))
            .Concat(contest.Points.Select(static entry => (entry.Key, entry.Value)))
            .OrderByDescending(static entry => entry.Item2)];
    }

    /// <summary>
    /// Looking at the ranking is what enters a player; FindRival and Finish refuse a points fight
    /// without this entry. TryAdd leaves points already won as they are.
    /// </summary>
    void Enter(Player player)
    {
        if (Phase == ForPoints && player.HasOpened(Function.TopTen, World)) Current().Points.TryAdd(player.Id, 0);
    }

    [Route]
    Response20000 ShowPhase(Request20000 ask, Player player)
    {
        // Called for its effect alone: whatever the phase brings has happened before the client
        // hears of it.
        Current();
        // Clients count whole seconds, and ask again when none is left. The next phase must have begun by then.
        return new() { type = Phase, leftTime = (int)Week.EndOf(Phase) + 1 };
    }

    [Route]
    Response20001 ShowRanking(Request20001 ask, Player player)
    {
        // Before the ranking is made, so that a newcomer finds himself in it.
        Enter(player);
        return new()
        {
            fightsLeft = FightsLeft(player),
            playerList = [.. Ranking(Current()).Select((entry, place) =>
            {
                var person = ArenaEntrant.Of(entry.Id, World);
                return new Response20001.Player
                {
                    server = 1, id = $"{entry.Id}", name = person.Name, icon = person.Icon, power = (int)person.Power, jifen = entry.Points, rank = place + 1,
                    isMine = entry.Id == player.Id ? 1 : 0
                };
            })],
        };
    }

    [Route]
    Response10033 FindRival(Request20002 ask, Player player)
    {
        var contest = Current();
        if (ask.type == ForPoints)
        {
            Refuse.Unless(Phase == ForPoints && contest.Points.ContainsKey(player.Id), Code.ContestIsClosed);
            Refuse.If(FightsLeft(player) == 0, Code.NoEntriesLeft);
            // The twelve robots nearest in power are the pool. The cast to long lets the
            // difference fall below zero before Abs.
            var near = World.Robots.ByPower.Where(static robot => robot.Level >= FirstLevel)
                .OrderBy(robot => Math.Abs((long)robot.Power - player.Power)).Take(12).ToArray();
            player.TopTen.Rival = near[Random.Next(near.Length)].Id;
        }
        else
        {
            // Stage is null in the breaks, so a finals fight can only be had while a round is on.
            if (ask.type != InFinals || Stage is not { } stage) throw new Refusal(Code.ContestIsClosed);
            // Finds no pair, and so two nulls, if the player isn't in the finals, is out, or has
            // his pairing decided already.
            var (left, right) = Pairs(contest,
                stage).FirstOrDefault(pair => pair.Left.Level == stage && pair.Right.Level == stage
                && (pair.Left.Id == player.Id || pair.Right.Id == player.Id));
            if (left == null || right == null) throw new Refusal(Code.ContestIsClosed);
            var (own, other) = left.Id == player.Id ? (left, right) : (right, left);
            Refuse.If(own.Attacks > 0, Code.NoEntriesLeft);      // one that was broken off
            player.TopTen.Rival = other.Id;
        }
        (player.TopTen.Kind, player.TopTen.HasBegun) = (ask.type, false);
        // Asking for a rival costs nothing yet. HasBegun has just been reset, so that Count
        // charges this fight once.
        return Profiles.Of<Response10033>(player.TopTen.Rival, World);
    }

    /// <summary>
    /// No fights if the table has no such row, and never less than 0.
    /// </summary>
    int FightsLeft(Player player) => Math.Max(0, (World.Tables.Find<JSCTopTenConfigCfg>(DailyFights)?.int_value ?? 0) - (int)player.TopTen.Fights);

    public override Message? BattleBegins(JSCCheckpointCfg stage, Request10021 ask, Player player)
    {
        // Only a contest battle with a rival from FindRival is charged.
        if (IsOfContest(stage) && player.TopTen.Rival != 0) Count(player);
        return null;
    }

    static bool IsOfContest(JSCCheckpointCfg stage) => StageRules.KindOf(stage) is FunctionType.CBT_TOPTEN_jifen or FunctionType.CBT_TOPTEN_zhengsai;

    /// <summary>A fight counts from its beginning on: who breaks it off doesn't get it back.</summary>
    void Count(Player player)
    {
        // Both BattleBegins and Finish come here. The first of them charges the fight and the
        // other changes nothing, so a report without a beginning is charged too.
        if (player.TopTen.HasBegun) return;
        player.TopTen.HasBegun = true;
        if (player.TopTen.Kind == ForPoints) player.TopTen.Fights++;
        else if (Current().Finalists.Find(finalist => finalist.Id == player.Id) is { } own) own.Attacks++;
    }

    /// <summary>The points have come with the contest's own report; the result screen waits for this answer.</summary>
    public override Response10023? BattleEnds(JSCCheckpointCfg stage, Request10023 result, Player player) =>
        IsOfContest(stage) && result.battleState == 1 ? new() : null;

    /// <summary>The stage of the finals that is fought now.</summary>
    int? Stage => Phase is >= 3 and <= LastFight && Phase % 2 == 1 ? (Phase - 3) / 2 : null;

    [Route]
    Response20005 Finish(Request20005 ask, Player player)
    {
        var (state, isWon) = (player.TopTen, ask.isWin == 1);
        var rival = state.Rival;
        Refuse.If(rival == 0 || ask.type != state.Kind, Code.OutdatedBattle);
        // Cleared before the result is judged, so that a fight can be reported only once.
        state.Rival = 0;
        Refuse.If(isWon && Victories.IsImpossible(player.Power, ArenaEntrant.Of(rival, World).Power), Code.BadRequest);
        Count(player);
        var contest = Current();
        var change = 0;
        if (ask.type == ForPoints)
        {
            Refuse.Unless(contest.Points.TryGetValue(player.Id, out var points), Code.ContestIsClosed);
            // A victory brings 25, or 40 over somebody stronger. A defeat costs 10 but never more
            // than there is: with 4 points left it costs 4. The change itself is never negative;
            // isWon gives the sign.
            if (Phase == ForPoints)      // else it came too late
                change = isWon ? Gain + (ArenaEntrant.Of(rival, World).Power > player.Power ? Surprise : 0) : Math.Min(Loss, points);
            contest.Points[player.Id] = points + (isWon ? change : -change);
        }
        else
        {
            var (own, other) = (contest.Finalists.Find(finalist => finalist.Id == player.Id), contest.Finalists.Find(finalist => finalist.Id == rival));
            Refuse.If(own == null || other == null, Code.ContestIsClosed);
            // The report counts only while the round is on and neither has moved up or dropped
            // out.
            if (Stage is { } stage && own!.Level == stage && other!.Level == stage && !own.IsOut && !other.IsOut)
            {
                Win(own, other, stage, isWon);
                // Built anew for each player, since the bracket marks his own place and whether he
                // may attack.
                foreach (var online in World.Players.Online) online.Push("30009", Bracket(online, contest));
            }
            else isWon = !own!.IsOut;      // the round was over, and power has decided
        }
        // Logged last, so that the entry holds the result that counts, which can differ from the
        // one the client reported.
        state.Log.Insert(0, new() { Rival = rival, Kind = ask.type, IsWon = isWon, Points = change, At = Now });
        if (state.Log.Count > MostInLog) state.Log.RemoveAt(MostInLog);
        return new() { type = ask.type, isWin = isWon ? 1 : 0, jifenChange = change };
    }

    /// <summary>
    /// The client counts the kinds from 0 here: 0 asks for fights for points, 1 for the finals.
    /// </summary>
    [Route]
    Response20003 ShowLog(Request20003 ask, Player player) => new()
    {
        logList = [.. player.TopTen.Log.Where(fight => fight.Kind == ask.type + 1).Select(fight =>
        {
            var rival = ArenaEntrant.Of(fight.Rival, World);
            return new Response20003.Log
            {
                logID = $"{fight.At}", roleID = player.Id, type = fight.IsWon ? 1u : 0, rivalID = rival.Id, rivalName = rival.Name,
                rivalPower = rival.Power, rivalIcon = rival.Icon,
                battleTime = (uint)fight.At, rivalLv = rival.Level, videoID = "", jifenChange = (uint)fight.Points,
            };
        })],
    };

    [Route]
    Response20004 ShowFinalists(Request20004 ask, Player player) => Bracket(player, Current());

    /// <summary>
    /// The index is the place in the bracket from 1, the number by which bets name a finalist.
    /// </summary>
    Response20004 Bracket(Player player, TopTenContest contest) => new()
    {
        playerList = [.. contest.Finalists.Select((finalist, place) =>
        {
            // Only the viewer's own entry can be open to attack, and only until his attack of this
            // stage has begun.
            const int mayAttack = 0, isOut = 2, fights = 3;
            var person = ArenaEntrant.Of(finalist.Id, World);
            return new Response20004.Player
            {
                index = place + 1, server = 1, id = (int)finalist.Id, name = person.Name, icon = person.Icon, power = (int)person.Power, level = finalist.Level,
                attackStep = finalist.Attacks,
                isMine = finalist.Id == player.Id ? 1 : 0,
                state = finalist.IsOut ? isOut : finalist.Id == player.Id && finalist.Attacks == 0 ? mayAttack : fights,
            };
        })],
    };

    /// <summary>The stage that comes next can be bet on until it begins.</summary>
    [Route]
    Response30007 ShowBets(Request30007 ask, Player player)
    {
        var contest = Current();
        Refuse.If(Phase is < FirstBreak or > LastFight, Code.ContestIsClosed);
        // Phases 2 and 3 show stage 0, phases 4 and 5 stage 1, so the pairings and bets stay
        // visible while they are fought.
        var stage = (Phase - FirstBreak) / 2;
        return new()
        {
            type = stage, leftTime = (int)Week.EndOf(FirstBreak + 2 * stage),
            groupList = [.. Pairs(contest, stage).Select(pair =>
            {
                var (left, right) = (Backed(contest, pair.Left, stage), Backed(contest, pair.Right, stage));
                var bet = contest.Bets.Find(bet => bet.Player == player.Id && bet.Stage == stage && (bet.On == left.index || bet.On == right.index));
                // 0 for no bet on this pairing, 1 for the left one, 2 for the right one.
                return new Response30007.Group { leftPlayer = left, rightPlayer = right, state = bet == null ? 0 : bet.On == left.index ? 1 : 2 };
            })],
        };
    }

    /// <summary>
    /// The supporters shown are one for every 5000 of power plus the real bets of this stage: 50000
    /// and three bets make 13.
    /// </summary>
    Response30007.Player Backed(TopTenContest contest, TopTenFinalist finalist, int stage)
    {
        var (person, place) = (ArenaEntrant.Of(finalist.Id, World), contest.Finalists.IndexOf(finalist) + 1);
        return new()
        {
            index = place, name = person.Name, icon = person.Icon, power = (int)person.Power,
            count = (int)(person.Power / 5000) + contest.Bets.Count(bet => bet.Stage == stage && bet.On == place)
        };
    }

    [Route]
    void Bet(Request30008 ask, Player player)
    {
        var contest = Current();
        // Bets are taken only in the even phases 2 to 8, before the round begins.
        Refuse.Unless(Phase is >= FirstBreak and < LastFight && Phase % 2 == 0, Code.ContestIsClosed);
        var stage = (Phase - FirstBreak) / 2;
        Refuse.If(ask.index < 1 || ask.index > contest.Finalists.Count, Code.BadRequest);
        // Same grouping as in Pairs: in stage 1 four places share a group, so places 5 to 8 all
        // give 1. It allows one bet per pairing, whichever side it is on.
        var (finalist, group) = (contest.Finalists[ask.index - 1], (ask.index - 1) / (2 << stage));
        Refuse.If(finalist.IsOut
            || contest.Bets.Exists(bet => bet.Player == player.Id && bet.Stage == stage && (bet.On - 1) / (2 << stage) == group), Code.BadRequest);
        // Paid after the checks, so a refused bet costs nothing. The price depends on the stage.
        player.Spend(ItemData.COPPERID, (uint)World.Tables.All<JSCTopTenJingcaiRewardCfg>().Values.First(row => row.type == stage).coast);
        contest.Bets.Add(new() { Player = player.Id, Stage = stage, On = ask.index });
    }
}

static partial class Code
{
    /// <summary>
    /// Also the answer to a player who has no entry or no open pairing, not only when the phase is
    /// wrong.
    /// </summary>
    public const uint ContestIsClosed = 20001;
}
