using BenchmarkDotNet.Attributes;

namespace Bannerhall.Benchmarks;

/// <summary>A battle's worth of figures, walking along paths and animated, without a window. Meant to stay under 1 ms a frame.</summary>
[MemoryDiagnoser]
public class FigureBenchmarks
{
    sealed class Walker : PathAgent
    {
        protected override void OnTargetReached()
        {
            Target!.Position = Target.Position with { X = -Target.Position.X };
            SearchPath();
        }

        protected override void Update()
        {
            var velocity = VelocityFrom(FeetPosition);
            TurnTowards(MoveDirection);
            Transform.Position += velocity * Object.Game.Clock.Delta;
            if (Physics.Raycast(new Ray(Transform.Position + new Vector3(0, 100, 0), -Vector3.UnitY), out var ground, NavGraph.GroundMask))
                Transform.Position = ground.Point;
        }
    }

    RunningGame game = null!;
    RunningGame.Entered entered;

    [GlobalSetup]
    public void SetUp()
    {
        game = new RunningGame(new GameOptions { Seed = 1 });
        entered = game.Enter();
        var ground = new SceneObject("ground") { Layer = "Ground" };
        ground.Add<MeshCollider>().Mesh = new Terrain().ToMesh();
        NavGraph.Current.Scan(new Rect(-20, -20, 40, 40));
        var template = FigureTemplates.Make(FigureMaker.Human("soldier", new HumanLook { HasCape = true }));
        for (var i = 0; i < 40; i++)
        {
            var unit = template.Instantiate();
            unit.Transform.Position = new Vector3(i % 8 * 2 - 8, 0, i / 8 * 2 - 5);
            unit.GetBelow<ClipPlayer>()!.Play("run");
            var walker = unit.Add<Walker>();
            walker.Target = new SceneObject("marker").Transform;
            walker.Target.Position = new Vector3(18, 0, i - 20);
            walker.SearchPath();
        }
        game.StepFor(0.2);
    }

    [Benchmark]
    public void Frame() => game.Step(1 / 30.0);

    [GlobalCleanup]
    public void CleanUp()
    {
        entered.Dispose();
        game.Dispose();
    }
}

/// <summary>200 searches on a grid of 100 x 100 cells with walls across it. Meant to stay under 10 ms.</summary>
[MemoryDiagnoser]
public class PathBenchmarks
{
    RunningGame game = null!;
    RunningGame.Entered entered;
    (Vector3 From, Vector3 To)[] ways = [];

    [GlobalSetup]
    public void SetUp()
    {
        game = new RunningGame();
        entered = game.Enter();
        var ground = new SceneObject("ground") { Layer = "Ground" };
        ground.Transform.Position = new Vector3(25, -0.5f, 25);
        ground.Add<BoxCollider>().Size = new Vector3(50, 1, 50);
        var chance = new Random(4);
        for (var i = 0; i < 40; i++)
        {
            var wall = new SceneObject("wall");
            wall.Transform.Position = new Vector3(chance.Next(2, 48), 1, chance.Next(2, 48));
            wall.Add<BoxCollider>().Size = i % 2 == 0 ? new Vector3(9, 2, 0.6f) : new Vector3(0.6f, 2, 9);
        }
        NavGraph.Current.Scan(new Rect(0, 0, 50, 50));
        ways = [.. Enumerable.Range(0, 200).Select(_ => (Place(), Place()))];

        Vector3 Place() => new(chance.NextSingle() * 50, 0, chance.NextSingle() * 50);
    }

    [Benchmark]
    public int Searches()
    {
        var corners = 0;
        foreach (var (from, to) in ways) corners += NavGraph.Current.FindPath(from, to).Count;
        return corners;
    }

    [Benchmark]
    public void Rescan() => NavGraph.Current.Rescan();

    [GlobalCleanup]
    public void CleanUp()
    {
        entered.Dispose();
        game.Dispose();
    }
}
