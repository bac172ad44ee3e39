using Bannerhall.Game;
using BenchmarkDotNet.Attributes;

namespace Bannerhall.Benchmarks;

/// <summary>
/// Budgets: raising an event allocates nothing but the event; 10,000 pending delayed calls cost under 0.2 ms a frame.
/// </summary>
[MemoryDiagnoser]
public class CoreBenchmarks
{
    RunningGame game = null!;
    RunningGame.Entered entered;
    int heard;

    sealed class Listener(CoreBenchmarks owner)
    {
        public void Hear(ZEvent ev) => owner.heard++;
    }

    [GlobalSetup]
    public void Start()
    {
        game = new RunningGame();
        entered = game.Enter();
        for (var i = 0; i < 10; i++) ZEventCenter.AddEventListener("tested", new Listener(this).Hear);
        for (var i = 0; i < 10_000; i++) BehaviourUtil.DelayCall(1e9f + i, static () => { });
    }

    [GlobalCleanup]
    public void End()
    {
        game.Dispose();
        entered.Dispose();
    }

    [Benchmark]
    public int RaiseEventWithTenListeners()
    {
        ZEventCenter.DispatchEvent(new ZEvent("tested"));
        return heard;
    }

    [Benchmark]
    public void FrameWithTenThousandDelayedCalls() => game.Step(1 / 30.0);
}
