using Bannerhall.Game;
using Bannerhall.LocalServer;

namespace Bannerhall.Year;

/// <summary>
/// Whom each contest offers somebody who plays daily, as shares of his own power: the weakest, the middle and the strongest. And how many
/// of those who have as much as he has he beats, when it is really fought.
/// </summary>
static class Others
{
    static readonly int[] shown = [1, 4, 12, 30, 90, 220, 365];

    public static void Compare(YearPlayer player)
    {
        Console.WriteLine($"{"day",4}{"level",6}{"power",11}{"highest",9}{"arena",7}{"arena",18}{"escorts, mines",18}{"cross arena",18}"
            + $"{"points fights",18}{"top-ten finals",18}{"beats his like",16}");
        while (player.Day < shown[^1])
        {
            player.PlayDay();
            foreach (var (_, name, told) in player.RankingsOfDay())
                Console.WriteLine($"{player.Day,4} {name}: place {told.myRank} with {told.myPower}, others "
                    + string.Join(", ", new[] { 0, 9, 19 }.Select(place => told.rankList.ElementAtOrDefault(place)?.power)));
            if (shown.Contains(player.Day)) Console.WriteLine(player.AmongOthers() + $"{player.ShareOfLikeBeaten(),16:0%}");
        }
    }
}

partial class YearPlayer
{
    const int Offered = 30, CrossFrom = 50;

    /// <summary>His level and power, the highest level of all, his place, and those whom he meets.</summary>
    public string AmongOthers()
    {
        lock (world.Gate)
        {
            var own = player.Power;
            var rank = (int)ArenaRank;
            var arena = ArenaRanks.Of(world).Places.Skip(Math.Max(0, rank - 10)).Take(9).Select(id => ArenaEntrant.PowerOf(id, world));
            var near = world.Robots.NearOnAllServers(player.Level).Take(Offered).Select(static robot => robot.Power);
            var field = new CrossField(world, world.Robots);
            player.PrepareCrossLineup(field.PlacesAt(Level));
            var cross = Level < CrossFrom ? [] : field.Of(field.TierFor(own)).Select(static robot => robot.Power)
                .OrderBy(power => Math.Abs((long)power - player.CrossPower)).Take(12);
            var points = Level < CrossFrom ? [] : world.Robots.ByPower.Where(static robot => robot.Level >= CrossFrom).Select(static robot => robot.Power)
                .OrderBy(power => Math.Abs((long)power - own)).Take(12);
            return $"{Day,4}{Level,6}{own,11:#,0}{world.Robots.ByPower.Max(static robot => robot.Level),9}{rank,7}"
                + $"{Range(arena, own)}{Range(near, own)}{Range(cross, player.CrossPower)}{Range(points, own)}"
                + Range(Finalists(), own);
        }
    }

    /// <summary>Of the others whose power is nearest to his own. Power tells the truth where it is about half.</summary>
    public double ShareOfLikeBeaten()
    {
        const int fights = 40;
        Duelist he;
        Response10033[] rivals;
        lock (world.Gate)
        {
            he = new(player.Level, player.Lineup, [Ask<Response10301>(new Request10301())!, Ask<Response10329>(new Request10329())!,
                .. player.Pets.Owned.Select(pet => PetWorth.News(pet.Key, pet.Value, world))]);
            rivals = [.. world.Robots.ByPower.OrderBy(robot => Math.Abs((long)robot.Power - player.Power)).Take(fights)
                .Select(robot => Ask<Response10033>(new Request10033 { roleID = robot.Id })!)];
        }
        return rivals.AsParallel().WithDegreeOfParallelism(4).Count(he.Beats) / (double)fights;
    }

    /// <summary>Who would be in the finals of the top ten beside him, if they began now.</summary>
    IEnumerable<uint> Finalists()
    {
        const int places = 15;
        return Level < CrossFrom ? [] : Ask<Response20001>(new Request20001())!.playerList.Where(static it => it.isMine == 0).Take(places)
            .Select(static it => (uint)it.power);
    }

    /// <summary>The rankings of the first weeks that run today: his place and what he has, beside the first, the tenth and the twentieth.</summary>
    public List<(OpenServiceRankEnum Kind, string Name, Response15801 Told)> RankingsOfDay()
    {
        lock (world.Gate)
            return [.. from run in EventCalendar.At(world.Clock.Now, world)
                let kind = (OpenServiceRankEnum)(run.Type - ActitityType.oneOpenServiceRank + 1)
                where kind is >= OpenServiceRankEnum.CARD and <= OpenServiceRankEnum.POWER
                let told = Ask<Response15801>(new Request15801 { rankType = (uint)kind })
                where told is { rankList.Length: > 0 }
                select (kind, run.Row.name, told)];
    }

    static string Range(IEnumerable<uint> powers, uint own)
    {
        double[] shares = [.. powers.Select(power => (double)power / own).Order()];
        return shares.Length == 0 ? $"{"-",18}" : $"{$"{shares[0]:0%} {shares[shares.Length / 2]:0%} {shares[^1]:0%}",18}";
    }
}
