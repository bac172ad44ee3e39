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

    protected readonly TestServer server;
    readonly RunningGame.Entered entered;

    public TestGame()
    {
        Game = new RunningGame(new GameOptions { Seed = 1 });
        entered = Game.Enter();
        server = new TestServer(Game);
        TestTables.Load();
        ZORUR.Init(isScriptStart: true);
    }

    public RunningGame Game { get; }
    public Server Server => server.Server;
    public string ServerFolder => server.Folder;

    /// <summary>What the server had to say about bad requests and the like.</summary>
    public List<string> ServerLog => server.Complaints;

    public void Step(double seconds = Frame) => Game.StepFor(seconds);

    /// <summary>Steps until something has come about; fails after two real minutes.</summary>
    public void Until(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string what = "") => server.Until(condition, what);

    public void RestartServer() => server.Restart();
    public void Connect(int? port = null) => server.Connect(port);
    public ServerMessage Ask<TAsk>(TAsk request) where TAsk : Message => server.Ask(request);

    public void Dispose()
    {
        Game.Dispose();
        entered.Dispose();
        server.Dispose();
        TestFolder.Delete(Game.Options.DataFolder);
        lock (ServerLog) Assert.DoesNotContain(ServerLog, static line => line.Contains("plays on without it"));      // no answer tells of it
    }
}
