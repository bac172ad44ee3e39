using Bannerhall.Game;
using Bannerhall.LocalServer;
using BenchmarkDotNet.Attributes;

namespace Bannerhall.Benchmarks;

/// <summary>What a request and its answer cost the main thread: sending, the frame that takes the answer in, the listener.</summary>
[MemoryDiagnoser]
public class RequestBenchmarks
{
    readonly string folder = Directory.CreateTempSubdirectory("bannerhall-benchmark-").FullName;
    readonly Request10003 request = new() { uid = 337 };
    RunningGame game = null!;
    RunningGame.Entered entered;
    Server server = null!;
    int answers;

    [GlobalSetup]
    public void SetUp()
    {
        game = new RunningGame(new GameOptions { DataFolder = folder });
        entered = game.Enter();
        EDebug.Enabled = false;      // as start-up leaves it
        server = new Server(new ServerOptions { DataFolder = folder });
        ZORUR.Init(isScriptStart: true);
        JsClient.instance.AddEventListener("10003", _ => answers++);
        var isReady = false;
        ZEventCenter.AddEventListener(Client.LOGIN_SERVER, () => isReady = true);
        JsClient.instance.Run("127.0.0.1", server.Port);
        while (!isReady) game.Step(0.01);
    }

    [GlobalCleanup]
    public void CleanUp()
    {
        game.Dispose();
        entered.Dispose();
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Ten requests leave together, so that waiting for the server weighs little.</summary>
    [Benchmark(OperationsPerInvoke = 10)]
    public void Ask()
    {
        var expected = answers + 10;
        for (var i = 0; i < 10; i++) JsClient.instance.DoRequest("10003", request);
        while (answers < expected) game.Step(0.01);
    }
}
