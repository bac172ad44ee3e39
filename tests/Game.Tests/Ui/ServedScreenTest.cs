using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>Single screens of a player who has signed in to a local server: what is tapped changes what the server keeps.</summary>
public abstract class ServedScreenTest : ScreenTest
{
    readonly string folder = Path.Combine(Path.GetTempPath(), "bannerhall-test-" + Guid.NewGuid().ToString("N"));
    readonly List<string> complaints = [];
    readonly Server server;
    readonly Account account;
    readonly UiHand hand;

    protected ServedScreenTest()
    {
        hand = new UiHand(game);
        server = new Server(new ServerOptions { DataFolder = folder, Seed = 1, Log = complaints.Add, Tables = TestTables.Pack });
        server.SetHosts();
        account = server.Accounts.Register("player", "secret")!;
        MsgInit.Initialize();
    }

    /// <summary>The player as the server keeps him.</summary>
    protected Player Player
    {
        get
        {
            lock (server.World.Gate) return server.World.Players.Get(account.Id);
        }
    }

    /// <param name="prepare">Gives the player what the test needs, before the client hears of it.</param>
    protected void SignIn(Action<Player>? prepare = null)
    {
        lock (server.World.Gate) prepare?.Invoke(Player);
        var isReady = false;
        EventFunc<ZEvent> onReady = _ => isReady = true;
        ZEventCenter.AddEventListener(Client.LOGIN_SERVER, onReady);
        JsClient.instance.Run("127.0.0.1", server.Port);
        Until(() => isReady);
        Ask(new Request10001 { uid = account.Id, token = server.Accounts.SignIn(account) });
        Ask(new Request10003());
        Until(static () => ZORUR.GameDataMgr.playerData.ID != 0);
    }

    protected void Tap(string path)
    {
        string? problem = "";
        Until(() => (problem = hand.Tap(path)) == null, $"tap {path}; the server says: {string.Join("; ", complaints)}");
        game.StepFor(0.1);
    }

    /// <summary>Lets a finger rest on something for a while.</summary>
    protected void Hold(string path, Action meanwhile)
    {
        Until(() => hand.Press(path) == null, $"press {path}");
        game.StepFor(0.5);
        meanwhile();
        hand.Release();
        game.StepFor(0.5);
    }

    protected string? Text(string path) => hand.Text(path);
    protected bool Shows(string path) => hand.Find(path) != null;

    void Ask<T>(T request) where T : Message
    {
        var route = ServerMessageFactory.RouteOf<T>();
        ServerMessage? answer = null;
        JsClient.instance.AddEventListener(route, message => answer = message);
        JsClient.instance.DoRequest(route, request);
        Until(() => answer != null, $"an answer on route {route}");
        Assert.Equal(0u, answer!.code);
    }

    public override void Dispose()
    {
        base.Dispose();
        server.Dispose();
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
        GC.SuppressFinalize(this);
    }
}
