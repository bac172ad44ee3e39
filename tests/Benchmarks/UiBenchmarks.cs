using BenchmarkDotNet.Attributes;

namespace Bannerhall.Benchmarks;

/// <summary>
/// Budgets for a frame of a screen with 800 widgets: 2 ms while 60 labels change, 0.5 ms while nothing does, and no
/// allocation in either. A list of 10,000 entries costs what one of 20 does.
/// </summary>
[MemoryDiagnoser]
public class UiBenchmarks
{
    const double Frame = 1 / 60.0;

    RunningGame game = null!;
    RunningGame.Entered entered;
    BusyScreen screen = null!;

    [Params(20, 10_000)]
    public int Entries { get; set; }

    [GlobalSetup]
    public void Start()
    {
        game = new RunningGame(new GameOptions { ScreenWidth = 1920, ScreenHeight = 1080 });
        entered = game.Enter();
        screen = new BusyScreen(Entries);
        for (var i = 0; i < 100; i++) FrameWithChangingLabels();
    }

    [GlobalCleanup]
    public void End()
    {
        game.Dispose();
        entered.Dispose();
    }

    [Benchmark]
    public void StillFrame() => game.Step(Frame);

    [Benchmark]
    public void FrameWithChangingLabels()
    {
        screen.ChangeLabels();
        game.Step(Frame);
    }

    [Benchmark]
    public void FrameWhileListScrolls()
    {
        screen.Scroll();
        game.Step(Frame);
    }
}
