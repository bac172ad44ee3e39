namespace Bannerhall.Engine.Tests.Ui;

public class FitTests
{
    [Theory]
    [InlineData(1280, 720, 1080, 1920)]
    [InlineData(1920, 1080, 1080, 1920)]
    [InlineData(1024, 768, 1440, 1920)]
    [InlineData(2400, 1080, 1080, 2400)]
    public void The_design_fits_every_screen(int width, int height, int unitsHigh, float unitsWide)
    {
        using var stage = new UiStage(width, height);
        Assert.Equal((unitsHigh, unitsWide), (stage.Root.ActiveHeight, MathF.Round(stage.Root.ActiveWidth)));
        stage.Button("corner", x: unitsWide / 2 - 20, y: unitsHigh / 2 - 20, width: 40, height: 40);
        stage.Game.Input.PointerDown(new Vector2(width - 2, 2));
        stage.Step();
        stage.Game.Input.PointerUp(new Vector2(width - 2, 2));
        stage.Step();
        Assert.Equal(["corner"], stage.Taps);

        // The cameras agree with the interface about where things are.
        var seen = stage.Root.Camera.Lens.WorldToScreen(stage.Screen.Transform.ToWorld(new Vector3(100, 100, 0)));
        Assert.True(Vector2.Distance(stage.Pixel(100, 100), new Vector2(seen.X, seen.Y)) < 0.1f);
    }

    [Theory]
    [InlineData(1, -962, 962, -1080, 1080)]
    [InlineData(2, -962, 962, -540, 540)]
    [InlineData(3, -2, 962, -540, 540)]
    [InlineData(4, -962, 2, -540, 540)]
    public void Four_sides_keep_to_a_target(int type, float left, float right, float bottom, float top)
    {
        using var stage = new UiStage();
        var widget = stage.Widget<Plain>("back", x: 17);
        widget.Anchors = Anchors.To(stage.Screen.Object, left: -2, bottom: -540, right: 2, top: 540, type);
        stage.Step();
        var corners = widget.WorldCorners.ToLocal(stage.Screen.Transform);
        Assert.Equal((left, right, bottom, top),
            (Round(corners.LowerLeft.X), Round(corners.UpperRight.X), Round(corners.LowerLeft.Y), Round(corners.UpperRight.Y)));

        stage.Game.Resize(2400, 1080);
        stage.Step();
        if (type == 2) Assert.Equal(2404, widget.Width);

        static float Round(float value) => MathF.Round(value);
    }

    [Fact]
    public void Side_anchors_follow_the_window()
    {
        using var stage = new UiStage();
        var node = UiStage.Node("right half", stage.Screen.Object);
        var anchor = node.Add<SideAnchor>();
        (anchor.Container, anchor.Side, anchor.PixelOffset) = (stage.Screen.Object, ScreenSide.Right, new Vector2(-960, 5));
        stage.Step();
        Assert.Equal(new Vector2(0, 5), Rounded(node));
        stage.Game.Resize(2400, 1080);
        Assert.Equal(new Vector2(240, 5), Rounded(node));

        // Code moves such nodes afterwards; they stay until the next resize.
        node.Transform.LocalPosition = new Vector3(7, 7, 0);
        stage.Step(3);
        Assert.Equal(new Vector2(7, 7), Rounded(node));

        static Vector2 Rounded(SceneObject o) => new(MathF.Round(o.Transform.LocalPosition.X), MathF.Round(o.Transform.LocalPosition.Y));
    }
}
