using System.Net.Sockets;
using System.Reflection;
using System.Text;
using System.Text.Json;
using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

public class TransactionTests
{
    static readonly JsonSerializerOptions json = new() { IncludeFields = true };

    const uint Stranger = 2001;

    /// <summary>Asks everything that a client can ask, sensible and not, and looks at all that the server keeps after each refusal.</summary>
    [Fact]
    public void What_is_refused_has_changed_nothing()
    {
        using var game = SignedIn.At(level: 70);
        var (world, player, random) = (game.Server.World, game.Player, new Random(5));
        lock (world.Gate)
        {
            foreach (var line in new[] { "lineup 60 1001 2001", "stage 1060", "item 1 900", "item 2 900000", "alliance 5" })
                Assert.True(DeveloperCommands.Run(world, player, line));
            var refusals = 0;
            for (var round = 0; round < 5; round++)
                foreach (var method in world.Features.SelectMany(static feature => feature.GetType()
                    .GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
                    .Where(static method => method.IsDefined(typeof(RouteAttribute))))
                {
                    var record = method.GetParameters()[0].ParameterType;
                    var route = ServerMessageFactory.RouteOf(record);
                    var ask = RecordJson.WriteBytes(Fill(Activator.CreateInstance(record)!, round, random));
                    var before = Everything(player, world);
                    var code = world.Routes.Answer(route, ask, player).Code;
                    Assert.NotEqual((route, Code.ServerFault), (route, code));
                    if (code == 0) continue;
                    refusals++;
                    Assert.Equal((route, before), (route, Everything(player, world)));
                }
            Assert.InRange(refusals, 400, int.MaxValue);
            foreach (var stranger in new[] { 0u, 1u, 2u, Stranger }) Assert.False(world.Players.Exists(stranger), $"Asking for {stranger} has made a player.");
        }
    }

    /// <summary>Whatever a request does, to the one who asks and to others who play, is undone when it fails at the very end.</summary>
    [Fact]
    public void What_fails_at_the_end_has_changed_nobody()
    {
        using var game = SignedIn.At(level: 70);
        var (world, player, random) = (game.Server.World, game.Player, new Random(7));
        lock (world.Gate)
        {
            var other = world.Players.Get(game.Server.Accounts.Register("other", "secret")!.Id);
            other.Session = new Session(new Socket(SocketType.Stream, ProtocolType.Tcp), world, game.Server.Accounts);
            foreach (var one in new[] { player, other })
                foreach (var line in new[] { "level 70", "lineup 60 1001 2001", "stage 1060", "item 1 900", "item 2 900000", "alliance 5" })
                    Assert.True(DeveloperCommands.Run(world, one, line));
            string Everybody() => Everything(player, world) + JsonSerializer.Serialize(other, json);

            var done = 0;
            for (var round = 0; round < 6; round++)
                foreach (var feature in world.Features)
                    foreach (var method in feature.GetType().GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
                        .Where(static method => method.IsDefined(typeof(RouteAttribute))))
                    {
                        var ask = Fill(Activator.CreateInstance(method.GetParameters()[0].ParameterType)!, round % 4, random, round < 4 ? Stranger : other.Id);
                        var before = Everybody();
                        using (world.Begin())
                            try
                            {
                                world.Watched(player);
                                method.Invoke(feature, [ask, player]);
                                done++;
                            }
                            catch (TargetInvocationException) { }
                        Assert.Equal((method.Name, before), (method.Name, Everybody()));
                    }
            Assert.InRange(done, 500, int.MaxValue);
        }
    }

    /// <summary>Each request copies what its features hold, so none may keep the tables or the other players.</summary>
    [Fact]
    public void Nothing_that_was_asked_makes_every_later_request_copy_more()
    {
        using var game = SignedIn.At(level: 70);
        var (world, player, random) = (game.Server.World, game.Player, new Random(3));
        lock (world.Gate)
        {
            foreach (var line in new[] { "lineup 60 1001 2001", "weekday 3" }) Assert.True(DeveloperCommands.Run(world, player, line));      // all seasons run
            var before = Copied();
            foreach (var record in world.Features.SelectMany(static feature => feature.GetType()
                .GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
                .Where(static method => method.IsDefined(typeof(RouteAttribute))).Select(static method => method.GetParameters()[0].ParameterType))
                world.Routes.Answer(ServerMessageFactory.RouteOf(record), RecordJson.WriteBytes(Fill(Activator.CreateInstance(record)!, 1, random)), player);
            Assert.InRange(Copied() - before, 0, 100);

            int Copied()
            {
                using var transaction = world.Begin();
                return transaction.Copied;
            }
        }
    }

    [Fact]
    public void What_fails_on_the_agenda_has_not_changed_the_player_it_was_planned_for()
    {
        using var game = SignedIn.At(level: 7, static player => player.Bag[1130005] = 3);
        var player = game.Player;
        lock (game.Server.World.Gate)
            game.Server.World.Agenda.After(0.01, () =>
            {
                player.Level = 90;
                player.Bag.Clear();
                throw new InvalidOperationException("too late");
            });
        game.Until(() => game.ServerLog.Count > 0);
        lock (game.Server.World.Gate) Assert.Equal((7u, true), (player.Level, player.Bag.Count > 0));
    }

    /// <summary>Small numbers are often places or kinds, and sometimes right; the last round asks for more than there is of anything.</summary>
    internal static object Fill(object ask, int round, Random random, uint stranger = Stranger)
    {
        foreach (var field in ask.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public))
            if (field.FieldType == typeof(uint))
                field.SetValue(ask,
                    round == 0
                    ? 0u
                    : (uint)random.Next(4) switch
                    {
                        0 => 1001,
                        1 => stranger,
                        2 when round == 4 => uint.MaxValue,
                        3 when round == 4 => int.MaxValue,
                        var other => other - 1
                    });
            else if (field.FieldType == typeof(int)) field.SetValue(ask, random.Next(round + 1));
            else if (field.FieldType == typeof(string)) field.SetValue(ask, $"{random.Next(round + 1)}");
        return ask;
    }

    /// <summary>What no client of ours sends.</summary>
    [Fact]
    public void A_hostile_request_is_refused_without_a_fault()
    {
        using var game = SignedIn.At(level: 90);
        (string Route, string Ask, uint Code)[] cases =
        [
            ("10305", """{"fightingList":[null]}""", Code.BadRequest), ("12069", """{"itemList":[null,{"itemID":1140001,"itemNum":1}]}""", Code.BadRequest),
            ("14101", """{"level":1,"goods":[null]}""", Code.BadRequest), ("15890", """{"boxInfoList":[null]}""", Code.BadRequest),
            ("16027", """{"roleIndex":"1:1:7"}""", Code.NoSuchPlayer), ("10033", """{"roleID":4294967295}""", Code.NoSuchPlayer),
            ("12067", """{"itemID":1140001,"itemNum":4294967295}""", Code.BadRequest), ("12053", """{"goodID":1,"goodNum":0}""", Code.BadRequest),
            ("11161", $$"""{"worldGroupId":"{{new string('7', 1000)}}"}""", Code.BadRequest),
            ("11153", $$"""{"chatContent":"x","SeqID":"{{new string('7', 1000)}}"}""", Code.BadRequest),
        ];
        lock (game.Server.World.Gate)
            foreach (var (route, ask, code) in cases)
                Assert.Equal((route, code), (route, game.Server.World.Routes.Answer(route, Encoding.UTF8.GetBytes(ask), game.Player).Code));
        Assert.False(game.Server.World.Players.Exists(7));
    }

    [Fact]
    public void Something_that_goes_on_outlives_a_round_that_fails()
    {
        using var game = new TestGame();
        var (rounds, others) = (0, 0);
        lock (game.Server.World.Gate)
            game.Server.World.Agenda.Every(0.01, () => ++rounds switch
            {
                1 => throw new InvalidOperationException("the first round"),
                3 => false,
                _ => true,
            });
        game.Until(() => Volatile.Read(ref rounds) == 3);
        lock (game.Server.World.Gate) game.Server.World.Agenda.Every(0.01, () => ++others < 5);
        game.Until(() => Volatile.Read(ref others) == 5);      // time enough for a fourth round
        Assert.Equal(3, rounds);
        Assert.Contains("the first round", Assert.Single(game.ServerLog));
    }

    static string Everything(Player player, World world) =>
        string.Join('\n',
            new object[] { player, world.Shared<Alliances>(), world.Shared<ArenaRanks>(), world.Shared<WarSeason>(), world.Shared<AuctionRound>(),
            world.Shared<MineContest>(), world.Shared<CityWarBook>() }.Select(static state => JsonSerializer.Serialize(state, json)));
}
