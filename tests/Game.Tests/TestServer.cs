using System.Runtime.CompilerServices;
using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>A server of a test's own, the account that its player has there, and how the test's game talks to it.</summary>
public sealed class TestServer : IDisposable
{
    readonly RunningGame game;

    public TestServer(RunningGame game)
    {
        this.game = game;
        Server = Start();
    }

    public string Folder => Path.Combine(game.Options.DataFolder, "server");
    public Server Server { get; private set; }

    /// <summary>What the server had to say about bad requests and the like.</summary>
    public List<string> Complaints { get; } = [];

    /// <summary>The player as the server knows him.</summary>
    public Player Player
    {
        get
        {
            lock (Server.World.Gate) return Server.World.Players.Get(Account.Id);
        }
    }

    Account Account => Server.Accounts.Find("player") ?? Server.Accounts.Register("player", "secret")!;

    /// <summary>Changes the player on the server.</summary>
    public void Prepare(Action<Player> change)
    {
        lock (Server.World.Gate) change(Player);
    }

    /// <summary>Stops the server and starts another on the same data, as a restart of the machine would.</summary>
    public void Restart()
    {
        Server.Dispose();
        var connection = Client.instance;
        SpinWait.SpinUntil(() => !connection.IsNetConnected, TimeSpan.FromMinutes(2));      // whoever still believes in the old one makes no new one
        Server = Start();
    }

    /// <summary>Connects to a game server, usually this one's, and waits until requests may flow.</summary>
    public void Connect(int? port = null)
    {
        var isReady = false;
        Action onReady = () => isReady = true;
        ZEventCenter.AddEventListener(Client.LOGIN_SERVER, onReady);
        JsClient.instance.Run("127.0.0.1", port ?? Server.Port);
        Until(() => isReady);
        ZEventCenter.RemoveEventListener(Client.LOGIN_SERVER, onReady);
    }

    /// <summary>Connects and signs in, for the first time or again.</summary>
    public void SignIn()
    {
        JsClient.instance.Disconnect();
        Connect();
        Assert.Equal(0u, Ask(new Request10001 { uid = Account.Id, token = Server.Accounts.SignIn(Account) }).code);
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

    /// <summary>Steps until something has come about; fails after two real minutes.</summary>
    public void Until(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        if (game.Reach(condition)) return;
        lock (Complaints)
            throw new TimeoutException($"Not in two minutes: {what}. The server says: "
                + $"{string.Join("; ", Complaints)}\n{TestFolder.LogEnd(game.Options.DataFolder)}");
    }

    public void Dispose() => Server.Dispose();

    Server Start()
    {
        var server = new Server(new ServerOptions { DataFolder = Folder, Seed = 1, Log = Hear, Tables = TestTables.Pack, Ahead = TestClock.ToQuietHour });
        server.SetHosts();
        return server;
    }

    /// <summary>Any thread of the server may complain.</summary>
    void Hear(string line)
    {
        lock (Complaints) Complaints.Add(line);
    }
}
