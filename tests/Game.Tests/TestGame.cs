using System.Runtime.CompilerServices;
using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>
/// A game beside a local server of its own, both fresh and gone with it. The game's clock moves only when it is
/// stepped, while real sockets deliver.
/// </summary>
public class TestGame : IDisposable
{
    const double Frame = 1 / 30.0;

    readonly RunningGame.Entered entered;
    readonly string folder = Path.Combine(Path.GetTempPath(), "bannerhall-test-" + Guid.NewGuid().ToString("N"));

    public TestGame()
    {
        Game = new RunningGame(new GameOptions { DataFolder = Path.Combine(folder, "game"), Seed = 1 });
        entered = Game.Enter();
        Server = StartServer();
        TestTables.Load();
        ZORUR.Init(isScriptStart: true);
    }

    public RunningGame Game { get; }
    public Server Server { get; private set; }

    /// <summary>What the server had to say about bad requests and the like.</summary>
    public List<string> ServerLog { get; } = [];

    public void Step(double seconds = Frame) => Game.StepFor(seconds);

    /// <summary>Steps until something has come about; fails after two real minutes.</summary>
    public void Until(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        if (!Game.Reach(condition)) throw new TimeoutException($"Not in two minutes: {what}. The server says: {string.Join("; ", ServerLog)}");
    }

    /// <summary>Stops the server and starts another on the same data, as a restart of the machine would.</summary>
    public void RestartServer()
    {
        Server.Dispose();
        Server = StartServer();
    }

    /// <summary>Connects to the game server and waits until requests may flow.</summary>
    public void Connect() => Connect(Server.Port);

    public void Connect(int port)
    {
        var isReady = false;
        EventFunc<ZEvent> onReady = _ => isReady = true;
        ZEventCenter.AddEventListener(Client.LOGIN_SERVER, onReady);
        JsClient.instance.Run("127.0.0.1", port);
        Until(() => isReady);
        ZEventCenter.RemoveEventListener(Client.LOGIN_SERVER, onReady);
    }

    /// <summary>Sends a request and waits for its answer.</summary>
    public ServerMessage Ask<TAsk>(TAsk request) where TAsk : Message
    {
        var route = ServerMessageFactory.RouteOf<TAsk>();
        ServerMessage? answer = null;
        JsClient.instance.AddEventListener(route, message => answer = message);
        JsClient.instance.DoRequest(route, request);
        Until(() => answer != null, $"an answer on route {route}");
        JsClient.instance.RemoveEventListener(route);
        return answer!;
    }

    public void Dispose()
    {
        Game.Dispose();
        entered.Dispose();
        Server.Dispose();
        TestFolder.Delete(folder);
    }

    Server StartServer()
    {
        var server = new Server(new ServerOptions { DataFolder = Path.Combine(folder, "server"), Seed = 1, Log = Hear, Tables = TestTables.Pack });
        server.SetHosts();
        return server;
    }

    void Hear(string line)
    {
        lock (ServerLog) ServerLog.Add(line);
    }
}
