using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>
/// Top of the interface. Everything below it is measured in units of a screen 1920 wide and 1080 high: narrower
/// screens show more height, wider ones more width. In the world the interface is 2 high, whatever the window's size.
/// </summary>
public sealed class UiRoot : Component
{
    public const int DesignWidth = 1920, DesignHeight = 1080;

    static readonly PerGame<UiRoot?> current = new();
    static readonly PerGame<int> orderVersion = new();
    static readonly PerGame<int> openings = new();

    int manualHeight = DesignHeight;

    /// <summary>The game's interface, or null before it is made.</summary>
    public static UiRoot? Current => current.Value;

    /// <summary>Height of the screen in interface units. Set by the fit; whoever sets it otherwise is overruled by the next resize.</summary>
    public int ManualHeight
    {
        get => manualHeight;
        set
        {
            manualHeight = Math.Max(1, value);
            Transform.LocalScale = new Vector3(2f / manualHeight);
        }
    }

    public int ActiveHeight => manualHeight;

    /// <summary>Width of the screen in interface units.</summary>
    public float ActiveWidth => manualHeight * (float)Object.Game.ScreenWidth / Object.Game.ScreenHeight;

    /// <summary>Pixels for one interface unit.</summary>
    public float PixelScale => Object.Game.ScreenHeight / (float)manualHeight;

    /// <summary>Raised when the window's size has changed and the interface fits it again.</summary>
    public event Action? Resized;

    /// <summary>What to draw: made at the end of every step.</summary>
    public DrawList DrawList { get; } = new();

    public UiCamera Camera { get; private set; } = null!;

    internal DrawOrder Order { get; } = new();

    /// <summary>The screen's corners in the world.</summary>
    internal Corners ScreenCorners
    {
        get
        {
            var half = new Vector2(Object.Game.ScreenWidth / (float)Object.Game.ScreenHeight, 1);
            var middle = Camera.Transform.Position;
            return new Corners(
                middle + new Vector3(-half.X, -half.Y, 0), middle + new Vector3(-half.X, half.Y, 0),
                middle + new Vector3(half.X, half.Y, 0), middle + new Vector3(half.X, -half.Y, 0));
        }
    }

    /// <summary>Makes "UI Root" with its child "Camera", below which screens stand.</summary>
    public static UiRoot Build()
    {
        var top = new SceneObject("UI Root") { KeepAcrossScenes = true, Layer = "UI" };
        var view = new SceneObject("Camera", top) { Layer = "UI" };
        var lens = view.Add<Camera>();
        lens.Orthographic = true;
        lens.OrthographicSize = 1;
        lens.Near = -10;
        lens.Far = 10;
        lens.Depth = 10;
        lens.Clear = ClearMode.DepthOnly;
        lens.CullingMask = Layers.Bit("UI");
        var root = top.Add<UiRoot>();
        root.Camera = view.Add<UiCamera>();
        top.Add<Panel>();
        return root;
    }

    /// <summary>The height in units at which the design's whole width can be seen.</summary>
    public static int HeightFor(int screenWidth, int screenHeight)
    {
        var aspect = screenWidth / (float)Math.Max(1, screenHeight);
        return DesignWidth / (float)DesignHeight > aspect ? (int)MathF.Floor(DesignWidth / aspect) : DesignHeight;
    }

    /// <summary>Fits the interface to the window and places everything that keeps to an edge.</summary>
    public void Fit()
    {
        ManualHeight = HeightFor(Object.Game.ScreenWidth, Object.Game.ScreenHeight);
        foreach (var rect in Object.GetAllBelow<UiRect>()) rect.UpdateAnchors();
        Resized?.Invoke();
    }

    internal static void OrderChanged() => orderVersion.Value++;
    internal static int NextOpening() => ++openings.Value;
    internal static int OrderVersion => orderVersion.Value;

    protected override void OnCreated()
    {
        current.Value = this;
        ManualHeight = HeightFor(Object.Game.ScreenWidth, Object.Game.ScreenHeight);
        Object.Game.ScreenResized += Fit;
        Object.Game.BeforeDraw += Draw;
    }

    protected override void OnDestroyed()
    {
        Object.Game.ScreenResized -= Fit;
        Object.Game.BeforeDraw -= Draw;
        if (ReferenceEquals(current.Value, this)) current.Value = null;
    }

    void Draw()
    {
        Order.Update(this);
        Order.Settle(this);
        Order.Draw(this, DrawList);
    }
}
