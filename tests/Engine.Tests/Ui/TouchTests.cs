namespace Bannerhall.Engine.Tests.Ui;

public class TouchTests
{
    [Fact]
    public void The_topmost_object_takes_the_tap()
    {
        using var stage = new UiStage();
        stage.Button("low", depth: 1);
        var high = stage.Button("high", depth: 5, x: 40);
        stage.Tap(0, 0);
        stage.Tap(-40, 0);
        high.Get<BoxCollider>()!.Enabled = false;
        stage.Tap(0, 0);
        high.Get<BoxCollider>()!.Enabled = true;
        high.Object.Active = false;
        stage.Tap(0, 0);
        Assert.Equal(["high", "low", "low", "low"], stage.Taps);
    }

    [Fact]
    public void A_touch_area_without_a_widget_lies_under_what_it_holds()
    {
        using var stage = new UiStage();
        var area = UiStage.Node("area", stage.Screen.Object);
        area.Add<BoxCollider>().Size = new Vector3(600, 600, 1);
        Listener.Of(area).Click.Add(o => stage.Taps.Add(o.Name));
        stage.Button("row", area, depth: 3);
        stage.Tap(0, 0);
        stage.Tap(200, 0);
        Assert.Equal(["row", "area"], stage.Taps);
    }

    [Fact]
    public void Nothing_outside_a_clip_rectangle_can_be_tapped_and_flat_or_turned_widgets_can()
    {
        using var stage = new UiStage();
        var view = UiStage.Panel("view", stage.Screen.Object, 101);
        (view.Clips, view.ClipSize) = (true, new Vector2(200, 200));
        stage.Button("cut", view.Object, x: 100);
        stage.Tap(120, 0);
        stage.Tap(80, 0);
        var flat = stage.Button("flat", x: 400);
        flat.Transform.LocalScale = new Vector3(2, 2, 0);
        stage.Tap(480, 0);
        flat.Transform.LocalEuler = new Vector3(0, 180, 0);
        stage.Tap(480, 0);
        Assert.Equal(["cut", "flat", "flat"], stage.Taps);
    }

    [Fact]
    public void A_press_ends_on_the_object_it_began_on_and_taps_only_there()
    {
        using var stage = new UiStage();
        List<string> heard = [];
        stage.Button("left", x: -100);
        var right = stage.Button("right", x: 100);
        Listener.Of(right.Object).Press.Add((o, down) => heard.Add($"{o.Name} {down}"));
        Listener.Of(right.Object).Drag.Add((_, way) => heard.Add($"{MathF.Round(way.X)}"));
        stage.Press(100, 0);
        stage.Move(95, 0);        // too little for a drag
        stage.Move(-100, 0);
        stage.Release(-100, 0);
        Assert.Equal(["right True", "-200", "right False"], heard);
        Assert.Empty(stage.Taps);

        // A pager counts on the tap that follows a drag on itself.
        stage.Drag(new Vector2(60, 0), new Vector2(140, 0));
        Assert.Equal(["right"], stage.Taps);
    }

    [Fact]
    public void What_is_about_to_be_tapped_looks_pressed()
    {
        using var stage = new UiStage();
        var button = stage.Button("one", x: 300);
        stage.Widget<Plain>("on it", button.Object);
        stage.Widget<Plain>("beside");
        stage.Press(300, 0);
        Assert.Equal([0.94f, 0.94f, 1], Scales());
        stage.Release(300, 0);
        Assert.Equal([1, 1, 1], Scales());

        float[] Scales() => [.. stage.Root.DrawList.Items.ToArray().Select(static item => MathF.Round(item.Place.ToPixels.M11, 3))];
    }

    [Fact]
    public void A_short_tap_on_what_only_tells_about_itself_is_for_the_row_around_it()
    {
        using var stage = new UiStage();
        var row = stage.Button("row", width: 400);
        var icon = stage.Widget<Plain>("icon", row.Object, depth: 1);
        icon.FitCollider();
        List<bool> told = [];
        var listener = Listener.Of(icon.Object);
        listener.Press.Add((_, isDown) => told.Add(isDown));
        stage.Tap(0, 0);
        Assert.Empty(stage.Taps);      // it keeps the tap, as anything does
        listener.IsTellingOnly = true;
        stage.Tap(0, 0);
        Assert.Equal(["row"], stage.Taps);

        stage.Press(0, 0);
        stage.Step(20);      // long enough to read what it tells
        stage.Release(0, 0);
        Assert.Equal(["row"], stage.Taps);
        Assert.Equal([true, false, true, false, true, false], told);

        listener.Click.Add(o => stage.Taps.Add(o.Name));
        stage.Tap(0, 0);
        Assert.Equal(["row", "icon"], stage.Taps);
        listener.Click.Clear();
        row.Object.Get<BoxCollider>()!.Enabled = false;
        stage.Tap(0, 0);
        Assert.Equal(["row", "icon"], stage.Taps);
    }

    [Fact]
    public void Locked_input_lets_go_and_hears_nothing()
    {
        using var stage = new UiStage();
        List<bool> presses = [];
        Listener.Of(stage.Button("one").Object).Press.Add((_, down) => presses.Add(down));
        stage.Press(0, 0);
        var camera = stage.Root.Camera;
        camera.UseMouse = camera.UseTouch = camera.UseKeyboard = false;
        stage.Step();
        Assert.Equal([true, false], presses);
        stage.Release(0, 0);
        stage.Tap(0, 0);
        Assert.Empty(stage.Taps);
        camera.UseMouse = true;
        stage.Tap(0, 0);
        Assert.Equal(["one"], stage.Taps);
    }

    [Fact]
    public void A_double_click_counts_once_unless_each_tap_is_meant()
    {
        using var stage = new UiStage();
        List<int> sounds = [];
        stage.Root.Camera.PlaySound = sounds.Add;
        var box = stage.Button("box").Object.Add<Toggle>();
        stage.DoubleClick(0, 0);
        Assert.True(box.Value);
        Listener.Of(box.Object).Taps = Taps.Each;
        stage.DoubleClick(0, 0);
        Assert.Equal(3, stage.Taps.Count);
        Assert.Equal(Enumerable.Repeat(Listener.UsualSound, 4), sounds);
    }

    [Fact]
    public void A_double_click_is_measured_from_press_to_press()
    {
        using var stage = new UiStage();
        stage.Button("one");
        stage.Press(0, 0);
        stage.Step(3);
        stage.Release(0, 0);
        stage.Step(7);
        stage.Press(0, 0);
        stage.Release(0, 0);
        Assert.Equal(["one", "one"], stage.Taps);
    }

    [Fact]
    public void A_tap_on_a_grey_button_is_no_first_click()
    {
        using var stage = new UiStage();
        stage.Widget<Plain>("plate", depth: -1).FitCollider();
        var button = stage.Button("one").Object.Get<BoxCollider>()!;
        button.Enabled = false;
        stage.Tap(0, 0);
        button.Enabled = true;
        stage.Press(0, 0);
        stage.Release(0, 0);
        Assert.Equal(["one"], stage.Taps);
    }

    [Fact]
    public void The_second_click_is_not_for_what_the_first_one_uncovered()
    {
        using var stage = new UiStage();
        Listener.Of(stage.Button("below").Object).Taps = Taps.Each;
        var page = stage.Button("page", depth: 1).Object;
        Listener.Of(page).Click.Add(static o => o.Active = false);
        stage.DoubleClick(0, 0);
        Assert.Equal(["page"], stage.Taps);
        stage.Tap(0, 0);
        Assert.Equal(["page", "below"], stage.Taps);

        page.Active = true;
        stage.Tap(0, 0);
        stage.Game.Input.PointerDown(stage.Pixel(0, 0));
        stage.Game.Input.PointerUp(stage.Pixel(0, 0));
        stage.Game.Step(1);      // the game stood still after the first click, and the second waited
        Assert.Equal(["page", "below", "page"], stage.Taps);
    }

    [Fact]
    public void Who_taps_on_impatiently_reaches_what_he_has_uncovered_after_a_second()
    {
        using var stage = new UiStage();
        stage.Button("below");
        Listener.Of(stage.Button("page", depth: 1).Object).Click.Add(static o => o.Active = false);
        for (var tap = 0; tap < 5; tap++) TapOn(isLocked: tap == 1);
        Assert.Equal(["page"], stage.Taps);
        TapOn();
        Assert.Equal(["page", "below"], stage.Taps);

        void TapOn(bool isLocked = false)
        {
            stage.Root.Camera.UseMouse = !isLocked;      // while a screen opens
            stage.Press(0, 0);
            stage.Release(0, 0);
            stage.Step(5);
        }
    }

    [Theory]
    [InlineData(0.2)]
    [InlineData(0.4)]
    public void Who_taps_on_until_something_happens_pays_once(double pace)
    {
        using var stage = new UiStage();
        var button = Listener.Of(stage.Button("buy").Object);
        button.Taps = Taps.Once;
        for (var tap = 0; tap < 3; tap++) TapFor(pace);
        Assert.Equal(["buy"], stage.Taps);
        stage.Game.StepFor(0.4);
        TapFor(pace);      // after a pause he means it
        Assert.Equal(["buy", "buy"], stage.Taps);

        void TapFor(double seconds)
        {
            var next = stage.Game.Clock.RealTime + seconds;
            stage.Press(0, 0);
            stage.Release(0, 0);
            stage.Game.StepFor(next - stage.Game.Clock.RealTime);
        }
    }

    [Fact]
    public void Who_taps_through_what_is_being_shown_gets_on_without_that_pause()
    {
        using var stage = new UiStage();
        Listener.Of(stage.Button("hero").Object).Taps = Taps.GoOn;
        Listener.Of(stage.Button("doors", depth: 1).Object).Click.Add(static o => o.Active = false);
        for (var tap = 0; tap < 3; tap++)
        {
            Assert.Equal(["doors"], stage.Taps.DefaultIfEmpty("doors"));
            stage.Press(0, 0);
            stage.Release(0, 0);
            stage.Step(5);
        }
        Assert.Equal(["doors", "hero"], stage.Taps);
    }

    [Fact]
    public void Who_taps_on_while_a_page_waits_for_its_answer_reaches_nothing_either()
    {
        using var stage = new UiStage();
        stage.Button("below");
        var clock = stage.Game.Clock;
        Listener.Of(stage.Button("page", depth: 1).Object).Click.Add(o =>
        {
            o.Active = false;
            var end = clock.RealTime + 0.3;
            stage.Game.KeepsPicture = () => clock.RealTime < end;
        });
        stage.Press(0, 0);
        stage.Release(0, 0);
        while (stage.Game.KeepsPicture != null) stage.Step();      // the window tells of no press meanwhile
        stage.Step(2);
        stage.Press(0, 0);
        stage.Release(0, 0);
        Assert.Equal(["page"], stage.Taps);
    }

    [Fact]
    public void Rows_that_come_to_mean_others_take_no_tap_in_that_moment()
    {
        using var stage = new UiStage();
        var list = RowOf(stage, x: 0);
        list.MoveRows();
        stage.Press(0, 0);      // nobody has seen the row by now
        stage.Release(0, 0);
        stage.Step(12);
        stage.Press(0, 0);
        list.MoveRows();
        stage.Release(0, 0);
        Assert.Empty(stage.Taps);
        stage.Tap(0, 0);
        Assert.Equal(["row"], stage.Taps);
    }

    [Fact]
    public void Rows_that_moved_in_a_long_frame_are_seen_when_it_has_ended()
    {
        using var stage = new UiStage();
        RowOf(stage, x: 0).MoveRows();
        stage.Game.Step(0.4);
        stage.Step(2);
        stage.Press(0, 0);
        stage.Release(0, 0);
        Assert.Empty(stage.Taps);
    }

    [Fact]
    public void Rows_that_move_leave_taps_on_other_lists_and_buttons_alone()
    {
        using var stage = new UiStage();
        var list = RowOf(stage, x: -300);
        RowOf(stage, x: 300);
        Listener.Of(stage.Button("more").Object).Taps = Taps.Each;
        stage.Tap(0, 0);
        for (var quick = 0; quick < 2; quick++)
        {
            list.MoveRows();
            stage.Press(0, 0);
            stage.Release(0, 0);
        }
        Assert.Equal(["more", "more", "more"], stage.Taps);
        list.MoveRows();
        stage.Press(300, 0);
        list.MoveRows();
        stage.Release(300, 0);
        Assert.Equal("row", stage.Taps[^1]);
    }

    static WrapContent RowOf(UiStage stage, float x)
    {
        var view = UiStage.Panel("view", stage.Screen.Object, 101, x);
        view.ClipSize = new Vector2(200, 200);
        view.Object.Add<ScrollView>();
        var list = UiStage.Node("list", view.Object).Add<WrapContent>();
        stage.Button("row", list.Object);
        return list;
    }

    [Fact]
    public void Handlers_run_in_order_and_may_change_their_list()
    {
        HandlerList<int> list = new();
        List<string> heard = [];
        void Once(int n)
        {
            heard.Add($"once {n}");
            list.Remove(Once);
            list.Add(static _ => throw new InvalidOperationException("added while running"));
        }
        list.Add(Once);
        list.Add(n => heard.Add($"then {n}"));
        list.AddFirst(n => heard.Add($"first {n}"));
        list.Invoke(1);
        Assert.Equal(["first 1", "once 1", "then 1"], heard);
        Assert.Equal(3, list.Count);
        list.Set((Action<int>?)null);
        list.Invoke(2);
        Assert.Equal(3, heard.Count);
    }

    [Fact]
    public void A_toggle_has_changed_before_the_tap_is_heard_and_only_one_of_a_group_is_on()
    {
        using var stage = new UiStage();
        List<string> heard = [];
        var toggles = new Toggle[3];
        for (var i = 0; i < 3; i++)
        {
            var button = stage.Button($"tab{i}", x: i * 200);
            var toggle = toggles[i] = button.Object.Add<Toggle>();
            toggle.Group = 1;
            toggle.Mark = stage.Widget<Plain>("mark", button.Object);
            Listener.Of(button.Object).Click.Set(o => heard.Add($"{o.Name} {o.Get<Toggle>()!.Value}"));
        }
        toggles[0].Value = true;
        var elsewhere = UiStage.Panel("other screen", stage.Root.Camera.Object, 900, x: 5000).Object.Add<Toggle>();
        (elsewhere.Group, elsewhere.Value) = (1, true);
        stage.Tap(400, 0);
        stage.Tap(400, 0);
        Assert.Equal(["tab2 True", "tab2 True"], heard);
        Assert.Equal([false, false, true], toggles.Select(static t => t.Value));
        Assert.Equal(0, toggles[0].Mark!.Alpha);
        Assert.True(elsewhere.Value);
    }

    [Fact]
    public void A_button_moved_into_another_panel_is_drawn_and_touched_there_at_once()
    {
        using var stage = new UiStage();
        var hidden = UiStage.Panel("hidden", stage.Screen.Object, 101);
        (hidden.Clips, hidden.ClipSize) = (true, new Vector2(10, 10));
        var button = stage.Button("live", hidden.Object, x: 300);
        stage.Button("mask", depth: 50, width: 1920, height: 1080);
        stage.Tap(300, 0);
        var guide = UiStage.Panel("guide", stage.Root.Camera.Object, 9000);
        button.Transform.SetParent(guide.Transform);
        stage.Tap(300, 0);
        Assert.Equal(["mask", "live"], stage.Taps);
    }
}
