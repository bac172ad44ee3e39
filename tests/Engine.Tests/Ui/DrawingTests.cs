/*
 * Checks the draw list of the UI: the order of its items, what is left out, how areas are clipped
 * and which quads a sprite makes. Each test builds panels and widgets on a UiStage. It then
 * compares the names that Drawn returns, or reads the items of Root.DrawList after a step or a
 * call of Drawn. Widget positions have y upwards and the origin in the middle of a 1920x1080
 * screen, while clip areas are in pixels from a corner.
 */
namespace Bannerhall.Engine.Tests.Ui;

public class DrawingTests
{
    /// <summary>
    /// The node and its picture get the same name, so the names in the expected strings can be read
    /// straight from the calls. No such picture needs to be loaded for the sprite to be in the
    /// list.
    /// </summary>
    static Sprite Picture(UiStage stage, string name, SceneObject? parent = null, int depth = 0, float x = 0)
    {
        var sprite = stage.Widget<Sprite>(name, parent, x, depth: depth);
        sprite.SpriteName = name;
        return sprite;
    }

    [Fact]
    public void Panels_come_by_depth_then_widgets_by_depth_then_by_their_place_in_the_tree()
    {
        using var stage = new UiStage();
        var above = UiStage.Panel("above", stage.Root.Camera.Object, 200);
        Picture(stage, "late", above.Object);
        Picture(stage, "b", depth: 2);
        Picture(stage, "a", depth: 1);
        Picture(stage, "c", depth: 2);
        var floating = UiStage.Panel("floating", stage.Root.Camera.Object, -5);
        // The sorting order goes before the depth: this panel has the lowest depth and is still
        // drawn last. The -7 of its widget counts just inside the panel.
        floating.SortingOrder = 3;
        Picture(stage, "top", floating.Object, depth: -7);
        // b and c share depth 2, so their place in the tree decides.
        Assert.Equal("a b c late top", stage.Drawn());

        stage.Screen.Depth = 300;
        Assert.Equal("late a b c top", stage.Drawn());
    }

    [Fact]
    public void A_screen_that_uses_more_depths_than_it_reserves_stays_together()
    {
        using var stage = new UiStage();
        var first = UiStage.Panel("first", stage.Root.Camera.Object, 500);
        var inner = UiStage.Panel("inner", first.Object, 503);
        var second = UiStage.Panel("second", stage.Root.Camera.Object, 501);
        Picture(stage, "inner", inner.Object);
        Picture(stage, "second", second.Object);
        Picture(stage, "first", first.Object);
        // By depth alone, second at 501 would come between first at 500 and inner at 503. A nested
        // panel goes with the screen it lies in.
        Assert.Equal("first inner second", stage.Drawn());

        inner.Depth = 10003;      // meant to lie over everything
        // A depth this far from its screen takes the panel out of the group, and it is sorted by
        // itself.
        Assert.Equal("first second inner", stage.Drawn());
    }

    [Fact]
    public void Of_screens_with_one_depth_the_last_opened_is_in_front()
    {
        using var stage = new UiStage();
        var first = UiStage.Panel("first", stage.Root.Camera.Object, 500);
        var second = UiStage.Panel("second", stage.Root.Camera.Object, 500);
        Picture(stage, "first", first.Object);
        Picture(stage, "second", second.Object);
        Assert.Equal("first second", stage.Drawn());
        first.Object.Active = false;
        // Being switched on again counts as being opened, so first now lies in front although it
        // was made earlier.
        first.Object.Active = true;
        Assert.Equal("second first", stage.Drawn());
    }

    [Fact]
    public void Opacity_covers_what_is_below_and_invisible_things_are_not_drawn()
    {
        using var stage = new UiStage();
        var frame = Picture(stage, "frame");
        Picture(stage, "inside", frame.Object);
        stage.Screen.Alpha = 0.5f;
        frame.Alpha = 0.5f;
        Assert.Equal("frame inside", stage.Drawn());
        // The alphas multiply down the tree: 0.5 of the screen times 0.5 of the frame. Item 1 is
        // the child, whose own alpha was not touched.
        Assert.Equal(0.25f, stage.Root.DrawList.Items[1].Place.Alpha);
        frame.Alpha = 0;
        Assert.Equal("", stage.Drawn());
        frame.Alpha = 1;
        // Far outside the screen, and the child goes with it, so the list is empty although both
        // are opaque.
        frame.Transform.LocalPosition = new Vector3(-5000, -5000, 0);
        Assert.Equal("", stage.Drawn());
    }

    /// <summary>
    /// To hide what is below, the cover needs an opaque texture, full alpha, the whole 1920x1080
    /// and no clipping that cuts it; each false case breaks one of these. "plain" matches none of
    /// the comparisons below, and neither would a misspelt word, which would then run as the plain
    /// case.
    /// </summary>
    [Theory]
    [InlineData("plain", true)]
    [InlineData("see-through picture", false)]
    [InlineData("half opaque", false)]
    [InlineData("too narrow", false)]
    [InlineData("clipped", false)]
    public void What_a_picture_covers_is_left_out(string how, bool covers)
    {
        using var stage = new UiStage();
        Picture(stage, "below");
        var panel = UiStage.Panel("window", stage.Root.Camera.Object, 200);
        if (how == "clipped") (panel.Clips, panel.ClipSize) = (true, new Vector2(1900, 1080));
        var cover = stage.Widget<Picture>("cover", panel.Object, width: how == "too narrow" ? 1900 : 1920, height: 1080);
        cover.MainTexture = new Texture("cover") { IsOpaque = how != "see-through picture" };
        if (how == "half opaque") cover.Alpha = 0.5f;
        Picture(stage, "above", panel.Object, depth: 1);

        Assert.Equal(covers ? "cover above" : "below cover above", stage.Drawn());
        Assert.Equal(covers, stage.Root.DrawList.CoversScreen);
    }

    /// <summary>
    /// A red of 0 asks for grey and does not tint: (0, 1, 1) is grey, while an even 0.5 is an
    /// ordinary dark tint.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 1, true)]
    [InlineData(1, 1, 1, false)]
    [InlineData(0.5f, 0.5f, 0.5f, false)]
    public void A_sprite_without_red_is_grey(float red, float green, float blue, bool isGrey)
    {
        using var stage = new UiStage();
        Picture(stage, "one").Color = new Color(red, green, blue);
        stage.Step();
        Assert.Equal(isGrey, stage.Root.DrawList.Items[0].IsGrey);
    }

    [Fact]
    public void Clipped_panels_hide_what_lies_outside_and_inner_ones_show_only_what_both_do()
    {
        using var stage = new UiStage();
        var outer = UiStage.Panel("outer", stage.Screen.Object, 101);
        (outer.Clips, outer.ClipSize, outer.ClipSoftness) = (true, new Vector2(400, 200), new Vector2(0, 10));
        var inner = UiStage.Panel("inner", outer.Object, 102, x: 150);
        (inner.Clips, inner.ClipSize) = (true, new Vector2(200, 400));
        Picture(stage, "seen", outer.Object);
        Picture(stage, "gone", outer.Object, x: 400);
        Picture(stage, "deep", inner.Object);
        Assert.Equal("seen deep", stage.Drawn());

        var list = stage.Root.DrawList;
        // The middle of the screen is pixel (960, 540), so 400x200 starts at (760, 440). The
        // softness of (0, 10) applies to both ends of each axis.
        Assert.Equal(new ClipArea(new Rect(760, 440, 400, 200), new Vector4(0, 10, 0, 10)), Rounded(list.Clips[list.Items[0].Place.Clip]));
        // Inner alone would reach from 1010 to 1210. Outer ends at 1160, which leaves 150, and the
        // height is cut from 400 to 200.
        Assert.Equal(new Rect(1010, 440, 150, 200), Rounded(list.Clips[list.Items[1].Place.Clip]).Pixels);

        outer.Transform.LocalPosition += new Vector3(-300, 0, 0);
        // Undoes the move for the clip area, which stays where it was while the contents go 300 to
        // the left, as in scrolling: gone comes from 400 to 100 and into view, seen goes to -300
        // and out of it.
        outer.ClipOffset = new Vector2(300, 0);
        Assert.Equal("gone deep", stage.Drawn());

        // Removes the small errors of float arithmetic, so that whole pixels can be compared for
        // equality.
        static ClipArea Rounded(ClipArea area) => new(
            new Rect(MathF.Round(area.Pixels.X), MathF.Round(area.Pixels.Y), MathF.Round(area.Pixels.Width), MathF.Round(area.Pixels.Height)),
            Vector4.Round(area.Softness));
    }

    [Fact]
    public void Effects_lie_right_above_their_widget()
    {
        using var stage = new UiStage();
        var low = Picture(stage, "low", depth: 1);
        Picture(stage, "high", depth: 2);
        var effect = UiStage.Node("effect", low.Object).Add<EffectHost>();
        stage.Step();
        var items = stage.Root.DrawList.Items;
        Assert.Equal(3, items.Length);
        // Item 1 lies between low and high, so the effect takes its place from the widget it hangs
        // on.
        Assert.Same(effect, items[1].Effects);
    }

    [Fact]
    public void A_picture_that_comes_late_is_shown()
    {
        using var stage = new UiStage();
        var sprite = Picture(stage, "late");
        stage.Step();
        // Added after a frame was drawn without it; the name is looked up again, and the sprite
        // need not be touched.
        Sprites.Current.Add(new SpriteInfo(new Texture("late", 64, 32)));
        stage.Step();
        Assert.Equal(64, stage.Root.DrawList.Items[0].Texture!.Width);
        sprite.SizeToPicture();
        Assert.Equal((64, 32), (sprite.Width, sprite.Height));
    }

    [Fact]
    public void A_sliced_sprite_keeps_its_corners()
    {
        using var stage = new UiStage();
        Sprites.Current.Add(new SpriteInfo(new Texture("frame", 100, 50), new Border(20, 10, 30, 15)));
        var sprite = Picture(stage, "frame");
        sprite.Mode = SpriteMode.Sliced;
        (sprite.Width, sprite.Height) = (400, 200);
        stage.Step();
        var quads = stage.Root.DrawList.Items[0].Shape!.Quads;
        Assert.Equal(9, quads.Length);
        // The border is left 20, top 10, right 30, bottom 15. Quad 0 is the top left corner and
        // stays 20x10, however large the sprite is.
        Assert.Equal((new Vector2(-200, 100), new Vector2(-180, 90)), (quads[0].A.Position, quads[0].C.Position));
        Assert.Equal((new Vector2(170, -85), new Vector2(200, -100)), (quads[8].A.Position, quads[8].C.Position));
        // The last corner starts 30 of 100 from the right and 15 of 50 from the bottom of the
        // picture, which is 0.7 both ways.
        Assert.Equal((new Vector2(0.7f, 0.7f), Vector2.One), (quads[8].A.Texture, quads[8].C.Texture));
    }

    /// <summary>
    /// The sprite is 100 wide, from -50 to 50. A quarter across ends at -25; half of a radial fill
    /// leaves the right side, from 0 to 50, and takes four quads.
    /// </summary>
    [Theory]
    [InlineData(FillDirection.Horizontal, 0.25f, -50, -25, 1)]
    [InlineData(FillDirection.Vertical, 1, -50, 50, 1)]
    [InlineData(FillDirection.Radial, 0.5f, 0, 50, 4)]
    public void A_filled_sprite_shows_a_part(FillDirection direction, float amount, float left, float right, int quads)
    {
        using var stage = new UiStage();
        var sprite = Picture(stage, "bar");
        (sprite.Mode, sprite.FillDirection, sprite.FillAmount) = (SpriteMode.Filled, direction, amount);
        stage.Step();
        var shown = stage.Root.DrawList.Items[0].Shape!.Quads.ToArray();
        Assert.Equal(quads, shown.Length);
        Assert.Equal(left, shown.Min(static q => MathF.Min(q.A.Position.X, MathF.Min(q.B.Position.X, q.C.Position.X))), 3);
        Assert.Equal(right, shown.Max(static q => MathF.Max(q.A.Position.X, MathF.Max(q.B.Position.X, q.C.Position.X))), 3);
    }
}
