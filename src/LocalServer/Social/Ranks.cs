using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>The server's boards: the player stands among all others, and his alliance among the alliances.</summary>
sealed class Ranks : Feature
{
    const int Shown = 50, StarsOfStage = 3;

    /// <summary>What somebody is ranked by.</summary>
    sealed record Entry(uint Id, uint Level, uint Power, uint Stars, uint Floor);

    [Route]
    Response10851 ByPower(Request10851 ask, Player player)
    {
        var (place, list) = Rank(player, static entry => entry.Power);
        return new() { rank = place, power = player.Power, rankList = list };
    }

    [Route]
    Response10855 ByLevel(Request10855 ask, Player player)
    {
        var (place, list) = Rank(player, static entry => entry.Level);
        return new() { rank = place, level = player.Level, rankList = list };
    }

    [Route]
    Response10857 ByStars(Request10857 ask, Player player)
    {
        var (place, list) = Rank(player, static entry => entry.Stars);
        return new() { rank = place, star = StarsOf(player), rankList = list };
    }

    [Route]
    Response10863 ByFloor(Request10863 ask, Player player)
    {
        var (place, list) = Rank(player, static entry => entry.Floor);
        return new() { rank = place, myMaxLayer = (uint)player.Trial.Best, rankList = list };
    }

    [Route]
    Response10853 ByArena(Request10853 ask, Player player)
    {
        var ranks = ArenaRanks.Of(World);
        return new()
        {
            rank = ranks.Has(player.Id) ? ranks.RankOf(player.Id) : 0, power = player.Power,
            rankList = [.. ranks.Places.Take(Shown).Select((id, i) => Show(id, i + 1))],
        };
    }

    [Route]
    Response10859 ByAlliance(Request10859 ask, Player player)
    {
        var ranked = World.Shared<Alliances>().Ranked(World);
        return new()
        {
            rank = (uint)ranked.FindIndex(it => it.Id == player.Union.Id) + 1,
            rankList = [.. ranked.Take(Shown).Select((it, i) => new Response10859.RankInfo
            {
                unionID = it.Id, rank = (uint)i + 1, unionName = it.Name, unionLv = it.Level, unionExp = it.Exp, banner = it.Banner,
                masterName = Person.Of(it.Leader, World).name,
            })],
        };
    }

    /// <summary>An alliance of that board, or of one that ranks those of other servers, too.</summary>
    [Route]
    Response12255 Present(Request12255 ask, Player player)
    {
        var shown = World.Shared<Alliances>().Find(ask.unionID, World) ?? Alliances.FindAbroad(ask.unionID, World);
        Refuse.If(shown == null, Code.BadRequest);
        return new()
        {
            unionName = shown!.Name, banner = shown.Banner, unionLv = shown.Level, unionNum = (uint)shown.Members.Count, announcement = shown.Notice,
            masterID = shown.Leader, masterName = Person.Of(shown.Leader, World).name,
        };
    }

    (uint Place, PlayerRankRecord[] List) Rank(Player player, Func<Entry, uint> by)
    {
        List<Entry> board = [.. Everybody(player).OrderByDescending(by).ThenByDescending(static entry => entry.Power)];
        var place = board.FindIndex(entry => entry.Id == player.Id);
        return (by(board[place]) == 0 ? 0 : (uint)place + 1, [.. board.Take(Shown).Select((entry, i) =>
        {
            var row = Show(entry.Id, i + 1);
            (row.star, row.maxLayer) = (entry.Stars, entry.Floor);
            return row;
        })]);
    }

    PlayerRankRecord Show(uint id, int rank)
    {
        var shown = ArenaEntrant.Of(id, World);
        return new()
        {
            roleID = id, rank = (uint)rank, name = shown.Name, lv = shown.Level, power = shown.Power, titleID = shown.Title, type = shown.IsRow ? 1u : 0,
            fightingList = shown.Heroes,
        };
    }

    IEnumerable<Entry> Everybody(Player asking)
    {
        int[] levels = [.. StageRules.OfTheRoad(World)
            .Where(static row => StageRules.HasTab(StageRules.KindOf(row))).Select(static row => row.need_role_level)];
        var (floors, highest) = (World.Tables.Find<JSCTrialCfg>(1)?.maxLayer ?? 0, World.Tables.All<JSCLeadUpgradeCfg>().Count);
        foreach (var (place, robot) in World.Robots.ByPower.Index())
        {
            var floor = (uint)Math.Max(1, robot.Level * floors / highest - place / 3);
            yield return new(robot.Id, robot.Level, robot.Power, StarsOf(robot, place, levels) + floor * StarsOfStage, floor);
        }
        foreach (var player in World.Players.Names.Values.Append(asking.Id).Distinct().Select(World.Players.See))
            yield return new(player.Id, player.Level, player.Power, StarsOf(player), (uint)player.Trial.Best);
    }

    /// <summary>Those of all stages: the elite ones, the daily challenges and the floors of the trial grounds, too.</summary>
    static uint StarsOf(Player player) => (uint)player.Stages.Values.Sum(static stage => stage.Stars);

    /// <summary>As many as the stages open at its level give, less some that it has left behind: the weaker, the more.</summary>
    static uint StarsOf(Robot robot, int place, int[] levels)
    {
        const int mostBehind = 40;      // of a hundred
        var all = levels.Count(level => level <= robot.Level) * StarsOfStage;
        return (uint)(all - Math.Min(place + 1 + (int)(robot.Id % 3), all * mostBehind / 100));
    }
}
