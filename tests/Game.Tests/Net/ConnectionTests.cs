/*
 * Drives the client's connection against a local server and against broken ones: connecting,
 * losing the line, sending unanswered requests again and leaving a server that talks nonsense. The
 * client is one shared instance, reached through JsClient.instance, and its frames move only when
 * a test calls Step, Until or a helper such as Ask. The tests of lost requests follow one path:
 * break the line, sign in again, call ResendErrorMsg, then read from Counter what the server
 * carried out. The server works beside the test thread, so holding World.Gate stops it and Until
 * waits for it.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

public class ConnectionTests
{
    /// <summary>Counts what it is asked, so that a test sees whether a request was served twice or never.</summary>
    sealed class Counter : Feature
    {
        /// <summary>
        /// Entries stand in the order of serving, which lets a test check order as well as number.
        /// </summary>
        public readonly List<uint> Asked = [];

        [Route]
        void Count(Request19999 ask, Player player) => Asked.Add(ask.number);

        /// <summary>
        /// Adds 1000 so that one list tells the two routes apart: number 1 on this route appears as
        /// 1001.
        /// </summary>
        [Route]
        void Add(Request19998 ask, Player player) => Asked.Add(ask.number + 1000);
    }

    sealed class Request19999 : Message { public uint number; }
    sealed class Request19998 : Message { public uint number; }

    /// <summary>As if nothing of what the lost connection sent had arrived; some of it may have.</summary>
    static void Forget(SignedIn game, Counter counter)
    {
        // Clears the answers kept for this player, so that a request whose id the server has seen
        // is carried out again. The gate keeps the server from serving anything meanwhile.
        lock (game.Server.World.Gate) game.Player.LastAnswers.SignIn(1);
        counter.Asked.Clear();
    }

    [Fact]
    public void A_connection_announces_itself_once_in_order_and_on_the_main_thread()
    {
        using var game = new TestGame();
        // A listener runs on the thread that raises its event, so a wrong thread shows up as a
        // different text in the list.
        var main = Environment.CurrentManagedThreadId;
        List<string> events = [];
        foreach (var name in new[] { "CONNECT_SERVER", "LOGIN_SERVER", "NetWork_DISCONNECTED" })
            ZEventCenter.AddEventListener(name, e => events.Add(Environment.CurrentManagedThreadId == main ? e.name : "on another thread: " + e.name));

        game.Connect();
        JsClient.instance.Run("127.0.0.1", game.Server.Port);      // connected already: nothing happens
        game.Step(0.5);
        Assert.Equal(["CONNECT_SERVER", "LOGIN_SERVER"], events);

        JsClient.instance.Logout();
        game.Step(0.5);
        Assert.Equal(NetWorkState.CLOSED, Client.instance.state);
        // A logout is wanted, so it raises no NetWork_DISCONNECTED.
        Assert.Equal(2, events.Count);

        game.Connect();
        game.Server.Dispose();
        // Two connections bring two events each; the loss of the server is the fifth, at index 4.
        game.Until(() => events.Count == 5);
        Assert.Equal("NetWork_DISCONNECTED", events[4]);
        // Without a connection Request returns 0 and does not throw.
        Assert.Equal(0u, Client.instance.Request("10001", "{}"));
    }

    [Theory]
    [InlineData("127.0.0.1")]
    [InlineData("no such host")]
    public void An_attempt_that_fails_is_reported_and_the_next_may_start(string host)
    {
        using var game = new TestGame();
        using var unused = new Socket(SocketType.Stream, ProtocolType.Tcp);
        unused.Bind(new IPEndPoint(IPAddress.Loopback, 0));      // bound but not listening: it refuses

        var lost = 0;
        ZEventCenter.AddEventListener("NetWork_DISCONNECTED", _ => lost++);
        JsClient.instance.Run(host, ((IPEndPoint)unused.LocalEndPoint!).Port);
        game.Until(() => lost == 1);
        // An attempt that never connected ends in ERROR; a connection lost later ends in
        // DISCONNECTED, as A_bad_server_is_left shows.
        Assert.Equal(NetWorkState.ERROR, Client.instance.state);
        game.Connect();
        Assert.Equal(1, lost);
    }

    [Fact]
    public void Unanswered_requests_are_sent_again_before_any_new_one()
    {
        using var game = SignedIn.At(level: 1);
        var counter = new Counter();
        game.Server.World.Add(counter);

        // The server stands still while three requests leave and the connection breaks: none is answered.
        lock (game.Server.World.Gate)
        {
            JsClient.instance.DoRequest("19999", new Request19999 { number = 1 });
            JsClient.instance.DoRequest("19999", new Request19999 { number = 2 });
            JsClient.instance.DoRequest("19998", new Request19998 { number = 1 });
            JsClient.instance.Disconnect();
        }
        game.SignIn();
        // Once the gate opens, the server may still serve some of the three. Forgetting that makes
        // the list below depend only on what is sent again.
        Forget(game, counter);

        JsClient.instance.ResendErrorMsg();
        JsClient.instance.Request("19999", new Request19999 { number = 3 });      // waits
        JsClient.instance.Request("19999", new Request19999 { number = 4 });      // one a route waits: dropped
        game.Until(() => counter.Asked.Count == 3);
        // Gives a fourth request, which must not come, the time to arrive.
        game.Step(0.2);
        // 1001 is number 1 of route 19998. Of the two 19999 requests only the newer, 2, is sent
        // again; the waiting 3 follows.
        Assert.Equal([1001, 2, 3], counter.Asked);
    }

    [Fact]
    public void An_order_whose_answer_is_lost_is_carried_out_once_and_answered()
    {
        using var game = SignedIn.At(level: 1);
        var counter = new Counter();
        game.Server.World.Add(counter);
        for (uint order = 1; order <= 2; order++)      // the second loses its line twice
        {
            JsClient.instance.DoRequest("19999", new Request19999 { number = order });
            for (var lost = 0u; lost < order; lost++)
            {
                SpinWait.SpinUntil(() => counter.Asked.Count == order);      // the game stands still: it doesn't hear the answer
                JsClient.instance.Disconnect();
                game.SignIn();
                JsClient.instance.ResendErrorMsg();
            }
            game.Until(() => JsClient.instance.eventMgr.Unanswered == 0);
            // The repeats have not raised the count: the server knew the order and answered it
            // without calling Counter again.
            Assert.Equal(order, (uint)counter.Asked.Count);
        }

        // A game that was started anew counts from the beginning; its orders are its own.
        Forget(game, counter);
        // Starts the ids over at 1, as a new game does. The server serves the order because Forget
        // has cleared the answers it kept.
        JsClient.instance.DoRequest("19999", new Request19999 { number = 3 }, firstId: 1);
        game.Until(() => counter.Asked.Count == 1);
    }

    [Fact]
    public void An_answer_lost_among_others_is_missed()
    {
        using var game = SignedIn.At(level: 1);
        var lost = 0;
        ZEventCenter.AddEventListener("NetWork_DISCONNECTED", _ => lost++);
        // Registers a request without sending it, under the highest id so that it can't be
        // mistaken for a real one.
        JsClient.instance.eventMgr.AddCallBack(uint.MaxValue, "10003", new Request10003());      // it will never be answered
        // Five answered requests, 5 seconds apart, keep the line busy for about 25 seconds, and
        // the pending one is still tolerated. Ten seconds more end the connection, so answers to
        // others do not excuse the missing one.
        for (var second = 0; second < 25; second += 5)
        {
            Assert.Equal(0u, game.Ask(new Request10003()).code);
            game.Step(5);
        }
        Assert.Equal(0, lost);
        game.Step(10);
        Assert.Equal(1, lost);
    }

    [Theory]
    [InlineData("""{"code":-1}""")]
    [InlineData("12")]
    [InlineData("null")]
    [InlineData("[")]
    public void An_answer_that_can_not_be_read_is_an_answer(string text)
    {
        using var game = new TestGame();
        using var picky = new PickyServer(game.Server.Port) { Ignored = "10003", Answer = text };
        game.Connect((int)picky.Port);
        var answer = game.Ask(new Request10003());
        // Unreadable text still ends the wait: the listener gets the code NoAnswer without a body,
        // and nothing stays pending. The -1 belongs here because codes are unsigned.
        Assert.Equal((JsClient.NoAnswer, false), (answer.code, answer.hasMsgbody));
        Assert.Equal(0, JsClient.instance.eventMgr.Unanswered);
    }

    [Fact]
    public void A_connection_lost_while_sending_again_loses_no_request()
    {
        using var game = SignedIn.At(level: 1);
        var counter = new Counter();
        game.Server.World.Add(counter);
        lock (game.Server.World.Gate)
        {
            JsClient.instance.DoRequest("19999", new Request19999 { number = 1 });
            JsClient.instance.Disconnect();
        }
        JsClient.instance.ResendErrorMsg();      // too late: it is gone again
        // Sent without a connection, so it waits behind the request that is still unanswered.
        JsClient.instance.Request("19998", new Request19998 { number = 2 });
        game.SignIn();
        Forget(game, counter);
        JsClient.instance.ResendErrorMsg();
        game.Until(() => counter.Asked.Count == 2);
        // What was sent and lost comes first, then what had waited: 1002 is number 2 of route
        // 19998.
        Assert.Equal([1, 1002], counter.Asked);

        // What one player left undone is not done by the next.
        JsClient.instance.Disconnect();
        // Leaves number 3 unanswered without sending it; number 4 then waits for a connection.
        // Logout has to drop both, so that only 5 reaches the server after the next sign-in.
        JsClient.instance.eventMgr.AddCallBack(uint.MaxValue, "19999", new Request19999 { number = 3 });
        JsClient.instance.ResendErrorMsg();
        JsClient.instance.Request("19998", new Request19998 { number = 4 });
        JsClient.instance.Logout();
        game.SignIn();
        JsClient.instance.ResendErrorMsg();
        JsClient.instance.Request("19999", new Request19999 { number = 5 });
        game.Until(() => counter.Asked.Count == 3);
        Assert.Equal([1, 1002, 5], counter.Asked);
    }

    /// <summary>
    /// Each entry is what the server says as soon as the line is open. The last one has no package
    /// head at all: its H stands where the kind belongs and reads as 72.
    /// </summary>
    public static TheoryData<string> BadServers =>
    [
        Package(1, """{"code":501}"""),                                        // refuses the handshake
        Package(1, "nix"),                                                     // its handshake is not JSON
        Package(1, """{"code":200,"sys":{"dict":{"a":null}}}"""),              // its dictionary has holes
        Package(1, """{"code":200,"sys":{"heartbeat":0.1}}"""),                // falls silent
        Package(1, """{"code":200,"sys":{"protos":{"server":{"x":{}}}}}"""),       // doesn't speak JSON
        Package(1, """{"code":200}""") + Package(4, "\u0009"),                 // sends a message of no kind
        Package(1, """{"code":200}""") + Package(5, ""),                       // kicks
        "HTTP/1.1 400 Bad Request\r\n\r\n",
    ];

    /// <summary>
    /// Puts a head of four characters before the body, the kind and a length of three: {"code":501}
    /// gets 1, 0, 0, 12. Only the last length character is filled and Latin-1 turns each into one
    /// byte, so a body may have at most 255 characters.
    /// </summary>
    static string Package(int kind, string body) => $"{(char)kind}\0\0{(char)body.Length}{body}";

    [Theory, MemberData(nameof(BadServers))]
    public void A_bad_server_is_left(string says)
    {
        using var game = new TestGame();
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        var lost = false;
        ZEventCenter.AddEventListener("NetWork_DISCONNECTED", _ => lost = true);
        JsClient.instance.Run("127.0.0.1", ((IPEndPoint)listener.LocalEndpoint).Port);
        // This socket stays open until the test ends, so the client has to leave by itself and not
        // because the server hung up.
        using var client = listener.AcceptSocket();
        client.Send(Encoding.Latin1.GetBytes(says));
        game.Until(() => lost);
        Assert.Equal(NetWorkState.DISCONNECTED, Client.instance.state);
    }

    /// <summary>Cuts the client's line after every possible number of bytes from the server.</summary>
    [Fact]
    public void A_line_cut_at_any_byte_ends_in_the_same_state()
    {
        using var game = SignedIn.At(level: 1);
        JsClient.instance.Logout();
        // Begins with 0, a cut before the first byte. Each round ends with a logout, because Run
        // does nothing while a connection stands.
        for (var bytes = 0; bytes < 60; bytes++)
        {
            using var line = new CutLine(game.Server.Port, bytes);
            var lost = false;
            // Kept in a variable, since the same delegate must be handed in again to take the
            // listener off.
            EventFunc<ZEvent> onLost = _ => lost = true;
            ZEventCenter.AddEventListener("NetWork_DISCONNECTED", onLost);
            JsClient.instance.Run("127.0.0.1", line.Port);
            game.Until(() =>
            {
                // Asks on every pass, so that answers keep using up the bytes allowed; a quiet
                // line might not reach its cut.
                if (Client.instance.state == NetWorkState.CONNECTED) Client.instance.Request("10003", "{}");
                return lost;
            });
            ZEventCenter.RemoveEventListener("NetWork_DISCONNECTED", onLost);

            // Goes straight to the server, past the cut line. A half-read package or a pending
            // request left by the cut would spoil this sign-in or the answer after it.
            game.SignIn();
            Assert.Equal(0u, game.Ask(new Request10003()).code);
            JsClient.instance.Logout();
        }
    }

    /// <summary>Passes bytes on between one client and a server, and hangs up after so many from the server.</summary>
    sealed class CutLine : IDisposable
    {
        readonly TcpListener listener = new(IPAddress.Loopback, 0);

        public CutLine(int serverPort, int bytes)
        {
            // The port is chosen here, so Port is valid as soon as the constructor returns.
            listener.Start();
            new Thread(() => Pass(serverPort, bytes)) { IsBackground = true }.Start();
        }

        public int Port => ((IPEndPoint)listener.LocalEndpoint).Port;
        public void Dispose() => listener.Dispose();

        void Pass(int serverPort, int bytes)
        {
            try
            {
                using var client = listener.AcceptTcpClient();
                using var server = new TcpClient("127.0.0.1", serverPort);
                // Runs beside the loop below and is not awaited; reading Exception marks a failed
                // copy as observed.
                _ = client.GetStream().CopyToAsync(server.GetStream()).ContinueWith(static copied => copied.Exception);
                var buffer = new byte[1];
                // Single bytes make the cut fall exactly after the given number. With 0 the server
                // is not read at all. Leaving the block disposes both connections, and that is the
                // cut.
                for (; bytes > 0 && server.GetStream().Read(buffer) == 1; bytes--) client.GetStream().Write(buffer);
            }
            catch (Exception error) when (error is IOException or SocketException or InvalidOperationException) { }      // either side may hang up first
        }
    }
}
