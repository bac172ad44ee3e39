using System.Net.Sockets;
using System.Reflection;
using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

public class OthersTests
{
    /// <summary>
    /// Three play for some days and into the next week, one of them mostly away. Whatever is asked by one of them, or goes on by itself, changes nobody who
    /// wasn't watched first, for it would stay when it fails. And whoever has changed is written.
    /// </summary>
    [Fact]
    public void Whoever_is_changed_was_watched_and_is_written()
    {
        const int steps = 40;
        using var game = new TestGame();
        var (world, random) = (game.Server.World, new Random(3));
        Type[] requests = [.. world.Features.SelectMany(static feature => feature.GetType()
            .GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
            .Where(static method => method.IsDefined(typeof(RouteAttribute))).Select(static method => method.GetParameters()[0].ParameterType)];
        lock (world.Gate)
        {
            var players = new[] { "first", "second", "third" }.Select(name => world.Players.Get(game.Server.Accounts.Register(name, "secret")!.Id)).ToArray();
            foreach (var (i, player) in players.Index())
            {
                foreach (var line in new[] { $"name {"甲乙丙"[i]}", "level 80", "lineup 60 1001 2001", "stage 1060", "item 1 90000", "item 2 900000",
                    "alliance 5", $"office {i + 1} 5" })
                    Assert.True(DeveloperCommands.Run(world, player, line), line);
                SignIn(player);
            }
            var witness = Witness.Of(world);
            for (var step = 0; step < steps; step++)
            {
                world.Clock.Advance(TimeSpan.FromHours(5 * random.NextDouble()));
                witness.Doing = $"by itself at {DateTimeOffset.FromUnixTimeSeconds(world.Clock.Now).ToOffset(TimeSpan.FromHours(8)):ddd HH:mm}";
                world.Agenda.Hurry();
                if (step % 30 == 0) players[2].Session = null;
                if (step % 30 == 28) SignIn(players[2]);
                var player = players[random.Next(2)];
                witness.Doing = "a ranking of the first days";
                var ranking = RecordJson.WriteBytes(new Request15801 { rankType = (uint)step % 6 + 1 });
                Assert.Equal(0u, world.Routes.Answer("15801", ranking, player).Code);
                witness.Doing = "a word to another player, and one to somebody who answers by himself";
                foreach (var to in new[] { players.First(it => it != player).Id, world.Robots.Near(player.Level).First(it => Person.IsHere(it.Id, world)).Id })
                    Assert.Equal(0u, world.Routes.Answer("11151", RecordJson.WriteBytes(new Request11151 { recvID = to, chatContent = "你好" }), player).Code);
                foreach (var request in requests.Where(_ => random.Next(30) == 0))
                {
                    witness.Doing = request.Name;
                    var ask = TransactionTests.Fill(Activator.CreateInstance(request)!, 2, random, players[random.Next(players.Length)].Id);
                    world.Routes.Answer(ServerMessageFactory.RouteOf(request), RecordJson.WriteBytes(ask), player);
                }
            }
            // Mondays pay for the week. Each feature begins this one alone, and it comes to nothing: else some would watch for those after them.
            world.Clock.Set(DateTimeOffset.FromUnixTimeSeconds(GameDay.WeekOf(world.Clock.Now) + 7 * GameDay.Length));
            foreach (var feature in world.Features)
                foreach (var player in players)
                {
                    witness.Doing = $"Monday in {feature.GetType().Name}";
                    using var transaction = world.Begin();
                    world.Watched(player);
                    feature.BeginDay(player);
                }
            Assert.True(witness.Seen.Count == 0, string.Join("\n", witness.Seen));

            void SignIn(Player player)
            {
                player.Session = new Session(new Socket(SocketType.Stream, ProtocolType.Tcp), world, game.Server.Accounts);
                Assert.Equal(0u, world.Routes.Answer("10003", "{}"u8, player).Code);
            }
        }
    }
}
