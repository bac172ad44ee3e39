using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>A player with the real screens and a local server, signed in: what he taps changes what the server keeps.</summary>
public abstract class FeatureJourney : ScreenTest
{
    readonly Server server;
    readonly Account account;
    readonly string folder = Path.Combine(Path.GetTempPath(), "bannerhall-test-" + Guid.NewGuid().ToString("N"));
    protected readonly UiHand hand;

    protected FeatureJourney()
    {
        hand = new UiHand(game);
        server = new Server(new ServerOptions { DataFolder = folder, Seed = 1, Log = Complaints.Add, Tables = TestTables.Pack });
        server.SetHosts();
        account = server.Accounts.Register("player", "secret")!;
        MsgInit.Initialize();
        TestClock.AwaitServersForever();
    }

    protected List<string> Complaints { get; } = [];

    protected static HeroData Roster => ZORUR.GameDataMgr.heroData;
    protected static HeroUnit Hero(uint id) => Roster.GetHeroUnit(id)!;

    /// <summary>The player as the server keeps him.</summary>
    protected Player Player
    {
        get
        {
            lock (server.World.Gate) return server.World.Players.Get(account.Id);
        }
    }

    protected World World => server.World;

    /// <param name="prepare">Brings the player further than he has played, before he signs in.</param>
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
        var isTold = false;
        ZEventCenter.AddEventListener("EV_HERO_LIST", _ => isTold = true);
        MsgHero.Instance.ReqHeroOnline(false);
        MsgHero.Instance.ReqHeroList();
        Until(() => isTold);
    }

    protected void Tap(string path)
    {
        string? problem = "";
        try
        {
            Until(() => (problem = game.Tap(hand, path)) == null, $"tap {path}");
        }
        catch (TimeoutException late)
        {
            throw new TimeoutException($"{late.Message}: {problem} Locks: {string.Join(' ', ZAD.GlobalGOMgr.HeldLocks)}");
        }
        for (var i = 0; i < 3; i++) game.Step(Frame);
    }

    /// <summary>Waits until the server has answered whatever was asked, be it with a refusal.</summary>
    protected void AwaitAnswers()
    {
        Until(() => JsClient.instance.eventMgr.Unanswered == 0);
        game.Step(Frame);
    }

    protected static bool IsLocked => !ZAD.GlobalGOMgr.IsClick2D;

    protected string? Text(string path) => hand.Text(path);
    protected bool Shows(string path) => hand.Find(path) != null;

    void Ask<T>(T request) where T : Message
    {
        var id = ServerMessageFactory.RouteOf<T>();
        ServerMessage? answer = null;
        JsClient.instance.AddEventListener(id, message => answer = message);
        JsClient.instance.DoRequest(id, request);
        Until(() => answer != null, $"an answer on route {id}");
        Assert.Equal(0u, answer!.code);
    }

    public override void Dispose()
    {
        base.Dispose();
        server.Dispose();
        TestFolder.Delete(folder);
    }
}
