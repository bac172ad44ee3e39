using System.Diagnostics;
using System.Net.Sockets;
using System.Text;
using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

public class GameServerTests
{
    sealed class Shrine : Feature
    {
        [Route]
        Response19001 Pray(Request19001 ask, Player player)
        {
            Refuse.If(ask.gift == 0, 3001);
            player.Level += ask.gift;
            player.Push("10004", new Response19001 { now = player.Level });
            if (ask.gift == 666) throw new InvalidOperationException("a fault of the feature");
            return new() { now = Now, luck = Random.Next(100) };
        }
    }

    sealed class Request19001 : Message { public uint gift; }
    sealed class Response19001 : Message { public long now; public int luck; }

    [Fact]
    public void A_feature_answers_refuses_and_pushes()
    {
        using var game = SignedIn.At(level: 5);
        game.Server.World.Add(new Shrine());
        game.Server.World.Random = new Random(3);
        game.Server.World.Clock.Set(new DateTimeOffset(2030, 1, 1, 0, 0, 0, TimeSpan.Zero));
        game.Ask(new Request10059());      // the day begins, and is told
        List<ServerMessage> pushes = [];
        JsClient.instance.AddEventListener("10004", pushes.Add);

        Assert.Equal(3001u, game.Ask(new Request19001()).code);
        Assert.Equal(0u, game.Ask(new Request19001 { gift = 2 }).code);
        Assert.Equal(7u, game.Player.Level);
        Assert.Equal(ServerMsgType.MSG_PUSH, Assert.Single(pushes).type);

        Assert.Equal(Code.ServerFault, game.Ask(new Request19001 { gift = 666 }).code);
        Assert.Equal(7u, game.Player.Level);
        Assert.Single(pushes);
        Assert.Equal(Code.NotServedYet, game.Ask(new Request19002()).code);
        Assert.Equal(Code.NotServedYet, game.Ask(new Request19002()).code);
        Assert.Single(game.ServerLog, line => line.Contains("19002"));
        Assert.Equal(0u, game.Ask(new Request19001 { gift = 1 }).code);
    }

    sealed class Request19002 : Message;

    sealed class CrackedShrine : Feature
    {
        public override void BeginDay(Player player) => Fail(player);
        public override void Greet(Player player) => Fail(player);

        static void Fail(Player player)
        {
            player.Name = "";
            throw new InvalidOperationException("a fault of the feature");
        }
    }

    [Fact]
    public void What_fails_in_the_morning_keeps_nobody_from_playing()
    {
        using var game = SignedIn.At(level: 5);
        game.Server.World.Add(new CrackedShrine());
        var name = game.Player.Name;
        game.Server.World.Clock.Advance(TimeSpan.FromDays(1));
        Assert.True(new ChannelDesk(game.Server.World).Settle(game.Player.Id, offer: 1, "a month card"));
        Assert.Single(game.Player.Vip.Cards);
        Assert.Equal(0u, game.Ask(new Request10003()).code);
        Assert.Equal((name, 1u), (game.Player.Name, game.Player.LoginDays));
        Assert.Equal(["CrackedShrine.BeginDay", "CrackedShrine.Greet"], game.ServerLog.Select(static line => line.Split(' ')[0]));
        game.ServerLog.Clear();
    }

    [Fact]
    public void The_second_client_of_an_account_takes_the_place_of_the_first()
    {
        using var game = SignedIn.At(level: 1);
        using var second = Raw.Connect(game.Server);
        var lost = false;
        ZEventCenter.AddEventListener("NetWork_DISCONNECTED", _ => lost = true);
        var account = game.Server.Accounts.Find("player")!;
        second.Ask("10001", $$"""{"uid":{{account.Id}},"token":"{{game.Server.Accounts.SignIn(account)}}"}""");
        Assert.StartsWith("""{"code":0""", second.Answer());
        game.Until(() => lost);
        Assert.True(game.Player.IsOnline);
    }

    [Fact]
    public void Skill_points_come_back_with_the_beats_of_the_connection()
    {
        using var game = SignedIn.At(level: 40);
        using var client = Raw.Connect(game.Server);
        var account = game.Server.Accounts.Find("player")!;
        client.Ask("10001", $$"""{"uid":{{account.Id}},"token":"{{game.Server.Accounts.SignIn(account)}}"}""");
        client.Answer();
        game.Prepare(player => (player.Wealth[ItemData.SKILLPOINT], player.SkillPointAt) = (0, game.Server.World.Clock.Now));
        game.Server.World.Clock.Advance(TimeSpan.FromHours(1));
        client.Send([(byte)PackageKind.Heartbeat, 0, 0, 0]);
        game.Until(() => game.Player.Count(ItemData.SKILLPOINT) == 12);
    }

    [Fact]
    public void A_point_of_stamina_comes_when_its_countdown_ends()
    {
        using var game = SignedIn.At(level: 40);
        Assert.Equal(0u, game.Ask(new Request10003()).code);
        using var client = Raw.SignIn(game.Server, out var player);      // his connection has no beats
        var world = game.Server.World;
        lock (world.Gate)
        {
            player.BeginDay(world);      // which looks after him as well
            (player.Wealth[ItemData.POWER], player.StaminaAt, player.EnergyAt) = (0, world.Clock.Now - 359, world.Clock.Now);
        }
        game.Until(() => player.Stamina == 1);
    }

    public static TheoryData<byte[]> BadTraffic =>
    [
        [0, 0, 0, 0],                                     // no kind of package
        [4, 0xFF, 0xFF, 0xFF, 1],                         // longer than allowed
        [1, 0, 0, 3, (byte)'{', (byte)'a', (byte)'b'],    // a handshake that is not JSON
        [4, 0, 0, 2, 0, 0x80],                            // a message that ends in its id
        [4, 0, 0, 3, 4, 1, 0],                            // an answer, from a client
        Encoding.ASCII.GetBytes("GET / HTTP/1.1\r\n\r\n"),
    ];

    [Theory, MemberData(nameof(BadTraffic))]
    public void Bad_traffic_ends_its_own_connection_only(byte[] bytes)
    {
        using var game = SignedIn.At(level: 1);
        using var bad = Raw.Connect(game.Server);
        bad.Send(bytes);
        Assert.Null(bad.Answer());
        Assert.Single(game.ServerLog);
        Assert.Equal(0u, game.Ask(new Request10003()).code);
    }

    [Theory]
    [InlineData("10003", "{}", Code.NotSignedIn)]
    [InlineData("10001", "not JSON", Code.BadRequest)]
    [InlineData("10001", """{"uid":"text"}""", Code.BadRequest)]
    [InlineData("10001", "{}", Code.TokenExpired)]
    public void Bad_requests_get_a_code(string route, string json, uint code)
    {
        using var game = new TestGame();
        using var client = Raw.Connect(game.Server);
        client.Ask(route, json);
        Assert.Equal($$"""{"code":{{code}}}""", client.Answer());
    }

    [Fact]
    public void A_client_that_reads_nothing_holds_up_nobody()
    {
        using var game = SignedIn.At(level: 1);
        using var silent = Raw.SignIn(game.Server, out var player);
        var clock = Stopwatch.StartNew();
        Tell(player, megabytes: 50, game.Server);
        Assert.InRange(clock.Elapsed.TotalSeconds, 0, 1.9);      // after two it would be lost
        silent.Ask("10055", """{"guideID":1}""");      // his answer waits for what he doesn't read
        game.Until(() => player.Session == null);
    }

    /// <summary>The answers would fill the server's memory.</summary>
    [Fact]
    public void A_client_is_served_no_faster_than_it_reads()
    {
        const int asked = 5;
        using var game = SignedIn.At(level: 1);
        using var slow = Raw.SignIn(game.Server, out var player);
        Ask(1);
        Assert.NotNull(slow.Answer());      // the first one takes a busy server longest
        Tell(player, megabytes: 30, game.Server);
        for (var lesson = 2; lesson <= asked; lesson++) Ask(lesson);
        for (var megabyte = 0; megabyte < 5; megabyte++)      // who reads nothing for two seconds is lost
        {
            Assert.False(SpinWait.SpinUntil(() => player.GuideGroups.Count > 2, TimeSpan.FromSeconds(0.2)));
            Assert.NotNull(slow.Answer());
        }
        while (player.GuideGroups.Count < asked) Assert.NotNull(slow.Answer());

        void Ask(int lesson) => slow.Ask("10055", $$"""{"guideID":{{lesson}}}""");
    }

    static void Tell(Player player, int megabytes, Server server)
    {
        var megabyte = new PomeloMessage(PomeloMessageKind.Push, 0, "x", new byte[1 << 20]).ToPackage(RouteCodes.None);
        lock (server.World.Gate)
            for (var i = 0; i < megabytes; i++) player.Session!.Push(megabyte);
    }

    [Fact]
    public void Made_up_numbers_fill_no_document()
    {
        using var game = SignedIn.At(level: 1);
        Assert.NotEqual(0u, game.Ask(new Request14073 { articleID = 4_000_000_000 }).code);
        Assert.Equal(0u, game.Ask(new Request14073 { articleID = 4741 }).code);
        game.Prepare(player =>
        {
            for (var lesson = 0u; lesson < 2000; lesson++) game.Server.World.Routes.Answer("10055", RecordJson.WriteBytes(new Request10055 { guideID = lesson }), player);
        });
        Assert.Equal(1000, game.Player.GuideGroups.Count);
    }

    [Fact]
    public void Mutated_traffic_does_not_bring_the_server_down()
    {
        using var game = SignedIn.At(level: 1);
        var random = new Random(11);
        var good = new PomeloMessage(PomeloMessageKind.Request, 9, "10001",
            """{"uid":100001,"token":"x","deviceInfo":{"idfa":null}}"""u8.ToArray()).ToPackage(RouteCodes.None);
        for (var i = 0; i < 300; i++)
        {
            using var client = Raw.Connect(game.Server);
            byte[] bytes = [.. good, .. good];
            for (var damage = 1 + random.Next(5); damage > 0; damage--) bytes[random.Next(bytes.Length)] = (byte)random.Next(256);
            client.Send(bytes.AsSpan(0, random.Next(bytes.Length)).ToArray());
        }
        Assert.Equal(0u, game.Ask(new Request10003()).code);
    }

    /// <summary>A client of bytes that has shaken hands.</summary>
    sealed class Raw : IDisposable
    {
        readonly Socket socket = new(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        readonly PomeloSocket packages;

        Raw(int port)
        {
            socket.Connect("127.0.0.1", port);
            packages = new PomeloSocket(socket) { SilenceAllowed = Session.Patience };
        }

        public static Raw Connect(Server server)
        {
            var client = new Raw(server.Port);
            client.packages.Write(PackageKind.Handshake, "{}"u8);
            Assert.True(client.packages.TryRead(out _, out _));
            client.packages.Write(PackageKind.HandshakeAck);
            Assert.True(client.packages.TryRead(out var kind, out _));
            Assert.Equal(PackageKind.Heartbeat, kind);
            return client;
        }

        public static Raw SignIn(Server server, out Player player)
        {
            var client = Connect(server);
            var account = server.Accounts.Register("raw", "secret")!;
            client.Ask("10001", $$"""{"uid":{{account.Id}},"token":"{{server.Accounts.SignIn(account)}}"}""");
            client.Answer();
            lock (server.World.Gate) player = server.World.Players.Get(account.Id);
            return client;
        }

        public void Send(byte[] bytes) => socket.Send(bytes);
        public void Ask(string route, string json) =>
            Send(new PomeloMessage(PomeloMessageKind.Request, 1, route, Encoding.UTF8.GetBytes(json)).ToPackage(RouteCodes.None));

        /// <summary>The next answer's text; null when the server has hung up.</summary>
        public string? Answer()
        {
            try
            {
                return packages.TryRead(out _, out var body) ? Encoding.UTF8.GetString(PomeloMessage.Parse(body, RouteCodes.None).Body.Span) : null;
            }
            catch (SocketException error) when (error.SocketErrorCode == SocketError.ConnectionReset)
            {
                return null;
            }
        }

        public void Dispose() => packages.Dispose();
    }
}
