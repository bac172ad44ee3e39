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
    static readonly string[] numbers = [.. Enumerable.Range(0, 100).Select(static n => $"战力 [ffcc00]{n * 7919}[-]")];

    readonly Label[] labels = new Label[60];
    RunningGame game = null!;
    RunningGame.Entered entered;
    Panel list = null!;
    int frame;

    [Params(20, 10_000)]
    public int Entries { get; set; }

    [GlobalSetup]
    public void Start()
    {
        game = new RunningGame(new GameOptions { ScreenWidth = 1920, ScreenHeight = 1080 });
        entered = game.Enter();
        var root = UiRoot.Build();
        var screen = new SceneObject("screen", root.Camera.Object).Add<Panel>();
        for (var i = 0; i < 800; i++)
        {
            var node = new SceneObject($"widget{i}", screen.Object);
            node.Transform.LocalPosition = new Vector3(i % 40 * 45 - 880, i / 40 * 50 - 500, 0);
            if (i < 300)
            {
                var label = node.Add<Label>();
                (label.FontSize, label.Text, label.Depth) = (24, numbers[i % 100], 3);
                if (i < labels.Length) labels[i] = label;
                continue;
            }
            var sprite = node.Add<Sprite>();
            (sprite.SpriteName, sprite.Mode, sprite.Width, sprite.Height) = ("btn_gghongse", SpriteMode.Sliced, 44, 44);
        }
        MakeList(root);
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
        frame++;
        for (var i = 0; i < labels.Length; i++) labels[i].Text = numbers[(frame + i) % numbers.Length];
        game.Step(Frame);
    }

    [Benchmark]
    public void FrameWhileListScrolls()
    {
        // Up and down over the length of the short list.
        var way = frame++ % 100 < 50 ? 23 : -23;
        list.Get<ScrollView>()!.MoveBy(new Vector2(0, way));
        game.Step(Frame);
    }

    void MakeList(UiRoot root)
    {
        list = new SceneObject("list", root.Camera.Object).Add<Panel>();
        (list.Depth, list.Clips, list.ClipSize) = (10, true, new Vector2(400, 600));
        list.Object.Add<ScrollView>();
        var rows = new SceneObject("rows", list.Object).Add<WrapContent>();
        for (var i = 0; i < 12; i++)
        {
            var row = new SceneObject($"item_{i}", rows.Object);
            row.Add<Sprite>().SpriteName = "row";
            new SceneObject("name", row).Add<Label>();
        }
        (rows.LieShu, rows.minIndex, rows.cullContent) = (1, 1 - Entries, false);
        rows.onInitializeItem = static (row, _, line) => row.GetBelow<Label>()!.Text = numbers[-line % 100];
        rows.OnStart();
        rows.ResetAllItem(false);
    }
}
