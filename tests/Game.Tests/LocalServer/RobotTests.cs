using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

public class RobotTests
{
    const int AfterAYear = 365;

    readonly Robots robots = new(new TableFile(TestTables.Pack));

    [Fact]
    public void They_fill_the_server_from_the_first_level_to_the_highest()
    {
        robots.LiveOn(AfterAYear);
        Robot[] all = [.. robots.Near(1)];
        Assert.True(all.Length > 900);
        Assert.Equal(all.Length, all.DistinctBy(static robot => robot.Name).Count());
        Assert.Equal(Enumerable.Range(1, 98), all.Select(static robot => (int)robot.Level).Distinct());
        Assert.Equal(4, all.DistinctBy(static robot => robot.Country).Count());
        Assert.All(all, static robot => Assert.InRange(robot.Heroes.Length, 2, 4));
        Assert.All(all, static robot => Assert.InRange(robot.Name.Length, 2, 7));

        var means = all.GroupBy(static robot => (robot.Level - 1) / 10).Select(static tenth => tenth.Average(static robot => robot.Power)).ToArray();
        Assert.Equal(means.Order(), means);
        Assert.Equal(robots.ByPower.Max(static robot => robot.Power), robots.ByPower[0].Power);
    }

    [Fact]
    public void They_are_the_same_after_every_start_in_whatever_order_one_looks()
    {
        var before = robots.ByPower.ToDictionary(static robot => robot.Id, Describe);
        var after = new Robots(new TableFile(TestTables.Pack));
        foreach (var id in before.Keys.Order()) Assert.Equal(before[id], Describe(after.Find(id)!));

        static string Describe(Robot robot) =>
            $"{robot.Name} {robot.Level} {robot.VipLevel} {robot.Icon} {robot.Power} {robot.Alliance?.Name} {robot.Away(1_800_000_000)}";
    }

    /// <summary>Level and power are those of somebody who plays every day and never pays, as a year's run shows them.</summary>
    [Theory]
    [InlineData(4, 28, 47_000)]
    [InlineData(30, 44, 248_000)]
    [InlineData(120, 64, 938_000)]
    [InlineData(365, 93, 2_560_000)]
    public void They_rise_with_the_server_so_that_a_diligent_player_is_among_the_best_but_not_the_best(int day, uint level, uint power)
    {
        var young = robots.ByPower.ToDictionary(static robot => robot.Id);
        robots.LiveOn(day);
        Assert.InRange(robots.ByPower.Count(robot => robot.Power > power), 5, robots.Count / 3);
        Assert.InRange(robots.ByPower.Max(static robot => robot.Level), level + 1, 1.25 * level);
        Assert.All(robots.ByPower, robot =>
        {
            var before = young[robot.Id];
            Assert.Equal((before.Name, before.Icon, before.Country), (robot.Name, robot.Icon, robot.Country));
            Assert.True(robot.Power >= before.Power && robot.Level >= before.Level && robot.Heroes[0].Star >= before.Heroes[0].Star);
        });
        var likes = robots.Near(level).Take(30).ToArray();
        Assert.All(likes, robot => Assert.InRange(robot.Power, 0.5 * power, 1.3 * power));
        Assert.True(likes.DistinctBy(static robot => robot.Icon).Count() > 10);      // with other heroes than their neighbours
        Assert.InRange(robots.Near(15).Take(9).Average(static robot => robot.Power), 3_000, 9_000);      // whoever comes late finds beginners, too

        robots.LiveOn(1);
        Assert.All(robots.ByPower, robot => Assert.Equal(young[robot.Id].Power, robot.Power));
    }

    /// <summary>Whoever is faster than the server's days still finds his like.</summary>
    [Fact]
    public void Nobody_leaves_them_behind()
    {
        using var game = SignedIn.At(level: 60);
        lock (game.Server.World.Gate) Assert.InRange(game.Server.World.Robots.ByPower.Max(static robot => robot.Level), 61u, 75u);
    }

    [Fact]
    public void A_new_day_puts_robots_in_the_arena_and_in_offices_by_their_strength_and_leaves_players_where_they_are()
    {
        using var game = SignedIn.At(level: 20);
        var world = game.Server.World;
        lock (world.Gate)
        {
            var (ranks, seats) = (ArenaRanks.Of(world), OfficeSeats.Of(world));
            var highest = world.Robots.ByPower[0].Power;
            ranks.Places.Insert(99, game.Player.Id);
            var seat = seats.In(2, 6).First().Seat;
            seats.Holders[seat] = game.Player.Id;

            world.Clock.Advance(TimeSpan.FromDays(60));
            Assert.Equal(100u, ArenaRanks.Of(world).RankOf(game.Player.Id));
            var powers = ranks.Places.Where(id => id != game.Player.Id).Select(id => ArenaEntrant.PowerOf(id, world)).ToArray();
            Assert.Equal(powers.OrderDescending(), powers);
            Assert.True(powers[0] > 3 * highest);

            Assert.Equal(game.Player.Id, OfficeSeats.Of(world).Holders[seat]);
            Assert.Equal(seats.Holders.Count, seats.Holders.Values.Distinct().Count());
            Assert.All(seats.In(1, 6), held => Assert.True(world.Robots.Find(held.Holder)!.Power > highest));
        }
    }

    [Fact]
    public void Those_near_a_level_come_first() => Assert.All(robots.Near(17).Take(20), static robot => Assert.InRange(robot.Level, 15u, 19u));

    [Fact]
    public void Alliances_have_names_and_members_of_their_own()
    {
        Assert.Equal(robots.Alliances.Count, robots.Alliances.DistinctBy(static alliance => alliance.Name).Count());
        Assert.All(robots.Alliances, alliance => Assert.InRange(robots.MembersOf(alliance).Count(), 10, 21));
    }

    [Fact]
    public void Each_plays_some_hours_of_the_day()
    {
        var hours = Enumerable.Range(0, 24).Select(hour => robots.ByPower.Count(robot => robot.Away(1_800_000_000 + 3600 * hour) == 0));
        Assert.All(hours, static online => Assert.InRange(online, 50, 250));
        Assert.All(robots.ByPower, static robot => Assert.InRange(robot.Away(1_800_000_000), 0u, 86400u));
    }

    [Fact]
    public void Without_tables_there_are_none()
    {
        var none = new Robots(new TableFile([]));
        Assert.Equal((0, 0, 0), (none.Count, none.ByPower.Count, none.Near(5).Count()));
        Assert.Null(none.Find(20001));
    }

    [Fact]
    public void A_player_looks_at_them_and_cannot_take_their_names()
    {
        using var game = SignedIn.At(level: 30);
        Robot robot;
        lock (game.Server.World.Gate) robot = game.Server.World.Robots.Near(30).First();
        var profile = game.Ask(new Request10033 { roleID = robot.Id }).Body<Response10033>()!;
        Assert.Equal((robot.Name, robot.Power), (profile.name, profile.power));
        Assert.Equal(robot.Heroes.Select(static hero => hero.Attributes.hp), profile.heroList.Select(static hero => hero.attInfo.hp));

        Assert.Equal(robot.Name, game.Ask(new Request16018 { roleIndex = $"1:1:{robot.Id}" }).Body<Response16018>()!.name);
        Assert.Equal(game.Player.Name, game.Ask(new Request10033 { roleID = game.Player.Id }).Body<Response10033>()!.name);
        Assert.Equal(Code.NoSuchPlayer, game.Ask(new Request10033 { roleID = 5 }).code);
        Assert.Equal(Code.RoleNameTaken, game.Ask(new Request10051 { newRoleName = robot.Name }).code);
    }
}
