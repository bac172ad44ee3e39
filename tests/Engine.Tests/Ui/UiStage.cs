namespace Bannerhall.Engine.Tests.Ui;

/// <summary>A game with an interface on it, and hands to touch it with. Positions are in interface units from the centre, y up.</summary>
sealed class UiStage : IDisposable
{
    readonly RunningGame.Entered entered;

    public UiStage(int width = 1920, int height = 1080)
    {
        Game = new RunningGame(new GameOptions { ScreenWidth = width, ScreenHeight = height, Seed = 1 });
        entered = Game.Enter();
        Root = UiRoot.Build();
        Screen = Panel("screen", Root.Camera.Object, 100);
    }

    public RunningGame Game { get; }
    public UiRoot Root { get; }

    /// <summary>The panel of an open screen.</summary>
    public Panel Screen { get; }

    public static SceneObject Node(string name, SceneObject parent, float x = 0, float y = 0)
    {
        var node = new SceneObject(name, parent) { Layer = "UI" };
        node.Transform.LocalPosition = new Vector3(x, y, 0);
        return node;
    }

    public static Panel Panel(string name, SceneObject parent, int depth, float x = 0, float y = 0)
    {
        var panel = Node(name, parent, x, y).Add<Panel>();
        panel.Depth = depth;
        return panel;
    }

    public T Widget<T>(string name, SceneObject? parent = null, float x = 0, float y = 0, int width = 100, int height = 100,
        int depth = 0) where T : Widget, new()
    {
        var widget = Node(name, parent ?? Screen.Object, x, y).Add<T>();
        widget.Width = width;
        widget.Height = height;
        widget.Depth = depth;
        return widget;
    }

    /// <summary>A widget that counts its taps under its name in <see cref="Taps"/>.</summary>
    public Widget Button(string name, SceneObject? parent = null, float x = 0, float y = 0, int width = 100, int height = 100, int depth = 0)
    {
        var widget = Widget<Plain>(name, parent, x, y, width, height, depth);
        widget.FitCollider();
        Listener.Of(widget.Object).Click.Add(o => Taps.Add(o.Name));
        return widget;
    }

    public List<string> Taps { get; } = [];

    public Vector2 Pixel(float x, float y) => new(Game.ScreenWidth / 2f + x * Root.PixelScale, Game.ScreenHeight / 2f - y * Root.PixelScale);

    public void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++) Game.Step(1 / 30.0);
    }

    public void Press(float x, float y)
    {
        Game.Input.PointerDown(Pixel(x, y));
        Step();
    }

    public void Move(float x, float y)
    {
        Game.Input.PointerMove(Pixel(x, y));
        Step();
    }

    public void Release(float x, float y)
    {
        Game.Input.PointerUp(Pixel(x, y));
        Step();
    }

    /// <summary>A tap of its own: nobody takes it for the second click of a double click.</summary>
    public void Tap(float x, float y)
    {
        Step(12);
        Press(x, y);
        Release(x, y);
    }

    public void DoubleClick(float x, float y)
    {
        Tap(x, y);
        Press(x, y);
        Release(x, y);
    }

    public void Drag(Vector2 from, Vector2 to, int frames = 5)
    {
        Press(from.X, from.Y);
        for (var i = 1; i <= frames; i++)
        {
            var at = Vector2.Lerp(from, to, i / (float)frames);
            Move(at.X, at.Y);
        }
        Release(to.X, to.Y);
    }

    /// <summary>Names of what is drawn, from back to front.</summary>
    public string Drawn()
    {
        Step();
        return string.Join(' ', Root.DrawList.Items.ToArray().Select(static item => item.Texture?.Name ?? "?"));
    }

    public void Dispose()
    {
        Game.Dispose();
        entered.Dispose();
    }
}
