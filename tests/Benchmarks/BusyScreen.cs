namespace Bannerhall.Benchmarks;

/// <summary>A screen of 800 widgets, 300 of them labels, and a list of any length over it.</summary>
sealed class BusyScreen
{
    static readonly string[] numbers = [.. Enumerable.Range(0, 100).Select(static n => $"战力 [ffcc00]{n * 7919}[-]")];

    readonly Label[] labels = new Label[60];
    readonly Panel screen, list;
    int frame;

    public BusyScreen(int entries)
    {
        var root = UiRoot.Current.Alive() ?? UiRoot.Build();
        screen = new SceneObject("screen", root.Camera.Object).Add<Panel>();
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
        list = MakeList(root, entries);
    }

    public void Show(bool widgets, bool entries) => (screen.Object.Active, list.Object.Active) = (widgets, entries);

    public void ChangeLabels()
    {
        frame++;
        for (var i = 0; i < labels.Length; i++) labels[i].Text = numbers[(frame + i) % numbers.Length];
    }

    /// <summary>Up and down over the length of a short list.</summary>
    public void Scroll() => list.Get<ScrollView>()!.MoveBy(new Vector2(0, frame++ % 100 < 50 ? 23 : -23));

    public void Remove()
    {
        screen.Object.DestroyNow();
        list.Object.DestroyNow();
    }

    static Panel MakeList(UiRoot root, int entries)
    {
        var list = new SceneObject("list", root.Camera.Object).Add<Panel>();
        (list.Depth, list.Clips, list.ClipSize) = (10, true, new Vector2(400, 600));
        list.Object.Add<ScrollView>();
        var rows = new SceneObject("rows", list.Object).Add<WrapContent>();
        for (var i = 0; i < 12; i++)
        {
            var row = new SceneObject($"item_{i}", rows.Object);
            row.Add<Sprite>().SpriteName = "row";
            new SceneObject("name", row).Add<Label>();
        }
        (rows.LieShu, rows.minIndex, rows.cullContent) = (1, 1 - entries, false);
        rows.onInitializeItem = static (row, _, line) => row.GetBelow<Label>()!.Text = numbers[-line % 100];
        rows.OnStart();
        rows.ResetAllItem(false);
        return list;
    }
}
