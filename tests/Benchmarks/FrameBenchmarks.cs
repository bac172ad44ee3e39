using BenchmarkDotNet.Attributes;

namespace Bannerhall.Benchmarks;

/// <summary>A frame over 10,000 idle objects with 1,000 updating components, against the bare virtual calls.</summary>
[MemoryDiagnoser]
public class FrameBenchmarks
{
    abstract class Plain : Component { public abstract void Work(); }

    sealed class Worker : Plain
    {
        public int Count;
        protected override void Update() => Count++;
        public override void Work() => Count++;
    }

    // The same objects are called both ways, so that only the frame's own cost differs.
    readonly Plain[] plain = new Plain[1000];
    RunningGame game = null!;
    RunningGame.Entered entered;

    [GlobalSetup]
    public void SetUp()
    {
        game = new RunningGame();
        entered = game.Enter();
        for (var i = 0; i < 100; i++)
        {
            var parent = new SceneObject("parent");
            for (var n = 0; n < 99; n++) _ = new SceneObject("child", parent);
        }
        for (var i = 0; i < plain.Length; i++)
        {
            plain[i] = game.Objects.Roots[i % 100].Transform.Child(i / 100).Object.Add<Worker>();
        }
        game.Step(0.01);
    }

    [Benchmark(Baseline = true)]
    public void PlainCalls()
    {
        foreach (var worker in plain) worker.Work();
    }

    [Benchmark]
    public void Frame() => game.Step(0.01);

    [GlobalCleanup]
    public void CleanUp()
    {
        entered.Dispose();
        game.Dispose();
    }
}

/// <summary>Making one copy of a template of 200 nodes, and taking it out again.</summary>
[MemoryDiagnoser]
public class InstancingBenchmarks
{
    sealed class Part : Component { public int Value = 5; }

    RunningGame game = null!;
    RunningGame.Entered entered;
    SceneObject template = null!;

    [GlobalSetup]
    public void SetUp()
    {
        game = new RunningGame();
        entered = game.Enter();
        template = new SceneObject("template");
        for (var i = 0; i < 20; i++)
        {
            var row = new SceneObject("row", template);
            row.Add<Part>();
            for (var n = 0; n < 9; n++) new SceneObject("cell", row).Add<Part>();
        }
        template.MakeTemplate();
    }

    [Benchmark]
    public void Instantiate() => template.Instantiate().DestroyNow();

    [GlobalCleanup]
    public void CleanUp()
    {
        entered.Dispose();
        game.Dispose();
    }
}
