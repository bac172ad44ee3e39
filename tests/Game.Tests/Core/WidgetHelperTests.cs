namespace Bannerhall.Game.Tests;

public sealed class WidgetHelperTests : GameTest
{
    readonly SceneObject screen;

    public WidgetHelperTests()
    {
        screen = new SceneObject("screen", UiRoot.Build().Camera.Object);
        screen.Add<Panel>();
    }

    [Theory]
    [InlineData(true, false, true)]
    [InlineData(false, false, false)]
    [InlineData(false, true, true)]
    public void A_grey_button_may_stay_tappable(bool isEnable, bool staysTappable, bool canBeTapped)
    {
        var button = new SceneObject("button", screen);
        button.Add<BoxCollider>();
        button.Add<Button>();
        var sprite = button.Add<Sprite>();
        var hidden = new SceneObject("label", button) { Active = false }.Add<Label>();

        JSUtil.SetButtonState(button, isEnable, isActiveCollider: staysTappable);
        Assert.Equal(canBeTapped, button.Get<BoxCollider>()!.Enabled);
        Assert.Equal((isEnable ? 1 : 0, isEnable), (sprite.Color.R, hidden.UsesGradient));
        game.Step(Frame);
        Assert.Equal(isEnable ? 1 : 0, sprite.Color.R);
    }

    [Theory]
    [InlineData(2, "[5AFF00]剑[-]", false)]
    [InlineData(7, "[FFFF00]剑[-]", true)]
    [InlineData(11, "[FFFFFF]剑[-]", false)]
    public void Names_have_the_colour_of_their_quality(int quality, string text, bool hasGradient)
    {
        var label = screen.Add<Label>();
        JSUtil.SetNameStr(label, "剑", quality);
        Assert.Equal((text, hasGradient), (label.Text, label.UsesGradient));
    }

    [Theory]
    [InlineData(5, false)]
    [InlineData(6, true)]
    public void A_list_can_be_dragged_when_it_does_not_fit(int rows, bool canBeDragged)
    {
        var panel = screen.Get<Panel>()!;
        (panel.Clips, panel.ClipSize) = (true, new Vector2(300, 500));
        var grid = new SceneObject("grid", screen).Add<Grid>();
        (grid.Arrangement, grid.CellHeight) = (Arrangement.Vertical, 100);
        var drag = new SceneObject("row", grid.Object).Add<DragScroll>();
        Assert.Equal(canBeDragged, JSUtil.SettingScrollView(grid, panel, rows));
        Assert.Equal(canBeDragged, drag.Enabled);
    }

    [Fact]
    public void Rows_take_the_place_of_older_ones()
    {
        var list = new SceneObject("list", screen);
        list.Add<Grid>().CellHeight = 50;
        _ = new SceneObject("old", list);
        var template = new SceneObject("row", screen) { Active = false };
        var rows = JSUtil.InitItemPool(list, template, 3);
        game.StepFor(0.3);
        Assert.Equal(["item_0", "item_1", "item_2"], list.Transform.Children.Select(c => c.Name));
        Assert.All(rows, r => Assert.True(r.Active));
    }

    [Fact]
    public void Anchored_widgets_follow_the_screen()
    {
        var root = UiRoot.Current!;
        var back = new SceneObject("back", screen).Add<Sprite>();
        JSUtil.SetAnchor(back, 540, -540, -2, 2, root.Object, 2);
        Assert.Equal((1924, 1080), (back.Width, back.Height));
        game.Resize(2560, 1080);
        game.Step(Frame);
        Assert.Equal((2564, 2560), (back.Width, JSUtil.GetFitWidth()));
        JSUtil.SetAnchor(null, 0, 0, 0, 0, null, 1);
    }

    [Fact]
    public void Movements_end_on_their_goal_and_say_so()
    {
        var ended = 0;
        JSUtil.MoveScale(screen, Vector3.One, Vector3.One * 2, 0.2f, 0.1f, () => ended++);
        game.StepFor(0.1);
        JSUtil.MoveScale(screen, Vector3.Zero, Vector3.One * 3, 0.2f, 0, () => ended += 10);
        game.StepFor(0.5);
        Assert.Equal((Vector3.One * 3, 10), (screen.Transform.LocalScale, ended));
        Assert.Single(screen.GetAll<TweenScale>());
    }

    [Fact]
    public void Places_in_the_interface_and_in_the_world_lie_over_each_other()
    {
        var eye = new SceneObject("eye") { Tag = "MainCamera" };
        eye.Add<Camera>();
        eye.Transform.Position = new Vector3(0, 0, -10);
        var inWorld = new Vector3(1, 2, 0);
        var inInterface = JSUtil.WorldToNgui(inWorld);
        Assert.True(Vector3.Distance(inWorld, JSUtil.NguiToWorld(inInterface, 10)) < 0.01f);
        Assert.NotEqual(Vector3.Zero, inInterface);
    }

    [Fact]
    public void Paths_of_names()
    {
        var row = new SceneObject("row", new SceneObject("list", new SceneObject("top")));
        Assert.Equal("row/list/", JSUtil.GetParentName(row.Transform, ""));
        Assert.Equal("/list/row/", JSUtil.GetParentSort("row/list/"));
    }
}
