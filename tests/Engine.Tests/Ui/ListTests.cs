namespace Bannerhall.Engine.Tests.Ui;

public class ListTests
{
    /// <summary>A list 300 wide and 500 high with rows of 100, as a screen sets it up.</summary>
    sealed class List
    {
        readonly int columns;

        public List(UiStage stage, int rows = 12, int columns = 1, int count = 10000)
        {
            Stage = stage;
            this.columns = columns;
            Panel = UiStage.Panel("view", stage.Screen.Object, 101);
            (Panel.Clips, Panel.ClipSize) = (true, new Vector2(300, 500));
            Scroll = Panel.Object.Add<ScrollView>();
            Wrap = UiStage.Node("wrap", Panel.Object, 0, 200).Add<WrapContent>();
            (Wrap.LieShu, Wrap.cullContent) = (columns, false);
            for (var i = 0; i < rows; i++)
            {
                var row = stage.Widget<Plain>($"item_{i}", Wrap.Object);
                row.FitCollider();
                row.Object.Add<DragScroll>();
            }
            Wrap.onInitializeItem = Fill;
            SetCount(count);
            Wrap.OnStart();
            Reset();
        }

        public UiStage Stage { get; }
        public Panel Panel { get; }
        public ScrollView Scroll { get; }
        public WrapContent Wrap { get; }
        public Dictionary<SceneObject, int> Data { get; } = [];
        public List<(int Wrap, int Real, MoveState Why)> Calls { get; } = [];
        public int Count { get; private set; }

        public void SetCount(int count)
        {
            Count = count;
            Wrap.minIndex = 1 - (count + columns - 1) / columns;
        }

        public void Reset()
        {
            Wrap.ResetAllItem(false);
            Scroll.ResetPosition();
            Stage.Step();
        }

        /// <summary>Data numbers that can be seen, from the top.</summary>
        public int[] Seen()
        {
            var view = Panel.WorldCorners;
            return [.. Wrap.Rows
                .Where(r => r.Object.Active && r.Position.Y < view.UpperLeft.Y && r.Position.Y > view.LowerLeft.Y)
                .OrderByDescending(static r => r.Position.Y).ThenBy(static r => r.Position.X).Select(r => Data[r.Object])];
        }

        void Fill(SceneObject row, int wrapIndex, int realIndex)
        {
            Calls.Add((wrapIndex, realIndex, Wrap.curMoveState));
            var data = Math.Abs(realIndex) * columns + wrapIndex % columns;
            row.Active = data < Count;
            Data[row] = data;
        }
    }

    [Fact]
    public void Rows_start_in_order()
    {
        using var stage = new UiStage();
        var list = new List(stage, columns: 2);
        Assert.Equal(new Vector3(100, -200, 0), list.Wrap.Rows[5].LocalPosition);
        Assert.Contains((5, -2, MoveState.other), list.Calls);
        Assert.Equal([0, 1, 2, 3, 4, 5, 6, 7, 8, 9], list.Seen());
        list.Calls.Clear();
        list.Wrap.OnStart();
        Assert.Empty(list.Calls);
    }

    [Fact]
    public void A_list_fades_towards_the_end_that_hides_more_of_it()
    {
        using var stage = new UiStage();
        var list = new List(stage, count: 12);
        Assert.True(Fades() is { Above: 0, Below: > 20 });
        list.Scroll.ResetToEnd();
        stage.Step();
        Assert.True(Fades() is { Above: > 20, Below: 0 });

        (float Above, float Below) Fades()
        {
            stage.Step(10);
            var softness = stage.Root.DrawList.Clips[^1].Softness;
            return (softness.Y, softness.W);
        }
    }

    [Fact]
    public void Ten_thousand_entries_scroll_with_twelve_rows()
    {
        using var stage = new UiStage();
        var list = new List(stage);
        list.Calls.Clear();
        for (var i = 0; i < 20; i++) stage.Drag(new Vector2(0, -200), new Vector2(0, 200));
        stage.Step(60);
        var seen = list.Seen();
        Assert.True(seen[0] > 50, $"only at {seen[0]}");
        Assert.Equal(Enumerable.Range(seen[0], seen.Length), seen);
        Assert.All(list.Calls, static call => Assert.Equal(MoveState.InSideMove, call.Why));
        Assert.Equal(12, list.Wrap.Transform.ChildCount);

        for (var i = 0; i < 40; i++) stage.Drag(new Vector2(0, 200), new Vector2(0, -200));
        stage.Step(60);
        Assert.Equal([0, 1, 2, 3, 4], list.Seen());
        Assert.Equal(0, list.Panel.ClipOffset.Y, 0.5f);
    }

    [Fact]
    public void A_list_may_run_to_the_right()
    {
        using var stage = new UiStage();
        var panel = UiStage.Panel("view", stage.Screen.Object, 101);
        (panel.Clips, panel.ClipSize) = (true, new Vector2(600, 100));
        panel.Object.Add<ScrollView>().Movement = ScrollMovement.Horizontal;
        var wrap = UiStage.Node("wrap", panel.Object, -200).Add<WrapContent>();
        (wrap.LieShu, wrap.cellWidth, wrap.cellHeight, wrap.minIndex, wrap.cullContent) = (1, 200, 100, -99, false);
        for (var i = 0; i < 6; i++) stage.Widget<Plain>($"item_{i}", wrap.Object, width: 200).FitCollider();
        Dictionary<SceneObject, int> data = [];
        wrap.onInitializeItem = (row, _, line) => data[row] = Math.Abs(line);
        wrap.OnStart();
        wrap.ResetAllItem(false);
        for (var i = 0; i < 10; i++) stage.Drag(new Vector2(250, 0), new Vector2(-250, 0));
        stage.Step(60);
        var shown = wrap.Rows.OrderBy(static r => r.Position.X).Select(r => data[r.Object]).ToArray();
        Assert.True(shown[0] > 10, $"only at {shown[0]}");
        Assert.Equal(Enumerable.Range(shown[0], 6), shown);
    }

    [Theory]
    [InlineData(1, 25)]
    [InlineData(2, 20)]
    public void The_end_of_the_data_can_be_shown_and_holds(int columns, int first)
    {
        using var stage = new UiStage();
        var list = new List(stage, columns: columns, count: 30);
        list.Wrap.ResetAllItemDown();
        list.Scroll.ResetToEnd();
        stage.Step();
        Assert.Equal(Enumerable.Range(first, 30 - first), list.Seen());
        stage.Drag(new Vector2(0, -200), new Vector2(0, 200));
        stage.Step(60);
        Assert.Equal(Enumerable.Range(first, 30 - first), list.Seen());
    }

    [Theory]
    [InlineData(3, 20, 5, 3)]
    [InlineData(60, 100, 5, 60)]
    [InlineData(16, 20, 5, 15)]
    [InlineData(2, 5, 5, 0)]
    public void A_line_is_brought_to_the_top(int index, int count, int visible, int first)
    {
        using var stage = new UiStage();
        var list = new List(stage, count: count);
        list.Wrap.TopByIndex(index, count, visible, list.Panel);
        stage.Step();
        Assert.Equal(first, list.Seen()[0]);
    }

    [Fact]
    public void The_tutorial_brings_an_entry_to_the_first_row()
    {
        using var stage = new UiStage();
        var list = new List(stage, columns: 2, count: 10);
        Assert.Same(list.Wrap.Rows[0], list.Wrap.zhiDing(9, 10));
        Assert.Equal([0, 1, 2, 3, 4, 5, 6, 7, 8, 9], list.Wrap.Rows.Where(static r => r.Object.Active).Select(r => list.Data[r.Object]));
    }

    [Fact]
    public void A_list_that_hides_rows_shows_them_again_after_a_reset()
    {
        using var stage = new UiStage();
        var list = new List(stage);
        list.Wrap.cullContent = true;
        for (var i = 0; i < 10; i++) stage.Drag(new Vector2(0, -200), new Vector2(0, 200));
        stage.Step(30);
        list.SetCount(3);
        list.Reset();
        Assert.Equal([0, 1, 2], list.Seen());
        list.Wrap.RefreshWrapContent(2);
        Assert.Equal([0, 1, 2], list.Seen());
    }

    [Fact]
    public void Dragging_scrolls_without_tapping_and_a_short_list_comes_back()
    {
        using var stage = new UiStage();
        var list = new List(stage, count: 3);
        foreach (var row in list.Wrap.Rows) Listener.Of(row.Object).Click.Add(o => stage.Taps.Add(o.Name));
        stage.Press(0, 200);
        stage.Move(0, 140);
        Assert.NotEqual(0, list.Panel.ClipOffset.Y);
        stage.Release(0, 140);
        stage.Step(60);
        Assert.Equal(0, list.Panel.ClipOffset.Y, 0.5f);
        Assert.Empty(stage.Taps);
        stage.Tap(0, 200);
        Assert.Equal(["item_0"], stage.Taps);
    }

    [Fact]
    public void A_page_without_anything_to_touch_is_dragged_all_the_same()
    {
        using var stage = new UiStage();
        stage.Button("behind", width: 800, height: 800).Object.Add<DragToSpin>();      // a model that turns as it is dragged
        var page = UiStage.Panel("page", stage.Screen.Object, 101);
        (page.Clips, page.ClipSize) = (true, new Vector2(300, 500));
        page.Object.Add<ScrollView>();
        stage.Widget<Plain>("text", page.Object, width: 300, height: 900);
        stage.Step();
        stage.Press(0, 0);
        stage.Move(0, 60);
        Assert.NotEqual(0, page.ClipOffset.Y);
        stage.Release(0, 60);
        Assert.Empty(stage.Taps);
    }

    [Fact]
    public void A_thrown_list_runs_on_until_a_finger_stops_it_and_a_slow_pull_springs_back()
    {
        using var stage = new UiStage();
        var list = new List(stage);
        foreach (var row in list.Wrap.Rows) Listener.Of(row.Object).Click.Add(o => stage.Taps.Add(o.Name));
        stage.Drag(new Vector2(0, -200), new Vector2(0, 200), frames: 3);
        var released = list.Panel.ClipOffset.Y;
        stage.Step(5);
        var running = list.Panel.ClipOffset.Y;
        Assert.True(running < released - 100, $"from {released} to {running}");
        stage.Tap(0, 0);
        var stopped = list.Panel.ClipOffset.Y;
        stage.Step(20);
        Assert.Equal(stopped, list.Panel.ClipOffset.Y);
        Assert.Empty(stage.Taps);

        list.Reset();
        stage.Press(0, 100);
        stage.Move(0, -100);
        stage.Step(30);
        var pulled = list.Panel.ClipOffset.Y;
        stage.Release(0, -100);
        stage.Step(2);
        Assert.InRange(list.Panel.ClipOffset.Y, 1, pulled - 1);      // on its way back, not there at once
        stage.Step(40);
        Assert.Equal(0, list.Panel.ClipOffset.Y, 0.5f);
    }

    [Fact]
    public void The_wheel_scrolls_what_lies_under_the_mouse_up_to_its_end()
    {
        using var stage = new UiStage();
        var list = new List(stage, count: 8);
        stage.Move(0, 0);
        stage.Game.Input.TurnWheel(-1);
        stage.Step(30);
        Assert.Equal(-140, list.Panel.ClipOffset.Y, 1f);
        for (var i = 0; i < 20; i++)
        {
            stage.Game.Input.TurnWheel(-1);
            stage.Step();
        }
        stage.Step(30);
        Assert.Equal(-300, list.Panel.ClipOffset.Y, 1f);
    }

    [Fact]
    public void A_scroll_bar_and_its_list_follow_each_other()
    {
        using var stage = new UiStage();
        var panel = UiStage.Panel("view", stage.Screen.Object, 101);
        (panel.Clips, panel.ClipSize) = (true, new Vector2(300, 500));
        stage.Widget<Plain>("text", panel.Object, width: 300, height: 1500, y: -500).FitCollider();
        var bar = stage.Widget<Plain>("bar", x: 300, width: 20, height: 500).Object.Add<Slider>();
        bar.IsVertical = true;
        var scroll = panel.Object.Add<ScrollView>();
        scroll.VerticalBar = bar;
        stage.Step();
        Assert.Equal(500 / 1500f, bar.BarSize, 0.001f);
        bar.Value = 1;
        Assert.Equal(-1000, panel.ClipOffset.Y, 0.5f);
        scroll.ScrollTo(0, 0.5f);
        Assert.Equal(0.5f, bar.Value, 0.01f);
    }

    [Fact]
    public void A_scroll_bar_on_its_list_keeps_its_place_and_reaches_all_lines_of_a_recycling_list()
    {
        using var stage = new UiStage();
        var list = new List(stage, count: 1000);
        var bar = stage.Widget<Plain>("bar", list.Panel.Object, x: 140, width: 20, height: 400).Object.Add<Slider>();
        bar.IsVertical = true;
        list.Scroll.VerticalBar = bar;
        var place = bar.Transform.Position;

        bar.Value = 1;
        stage.Step();
        Assert.Contains(999, list.Data.Values);
        Assert.Equal(0, Vector3.Distance(place, bar.Transform.Position), 0.001f);
        bar.Value = 0;
        stage.Step();
        Assert.Contains(0, list.Data.Values);
        Assert.Equal(0, Vector3.Distance(place, bar.Transform.Position), 0.001f);
    }

    [Theory]
    [InlineData(Arrangement.Horizontal, 0, "0,0 100,0 200,0 300,0")]
    [InlineData(Arrangement.Horizontal, 3, "0,0 100,0 200,0 0,-50")]
    [InlineData(Arrangement.Vertical, 3, "0,0 0,-50 0,-100 100,0")]
    public void Grids_leave_no_gap_for_children_that_are_hidden_or_going(Arrangement arrangement, int perLine, string places)
    {
        using var stage = new UiStage();
        var grid = UiStage.Node("grid", stage.Screen.Object).Add<Grid>();
        (grid.Arrangement, grid.MaxPerLine, grid.CellWidth, grid.CellHeight) = (arrangement, perLine, 100, 50);
        UiStage.Node("cleared in the same frame", grid.Object).Destroy();
        for (var i = 0; i < 5; i++) UiStage.Node($"{i}", grid.Object).Active = i != 1;
        grid.Reposition();
        Assert.Equal(places,
            string.Join(' ',
            grid.Transform.Children.Where(static c => c.Object is { Active: true, IsGoing: false })
            .Select(static c => $"{c.LocalPosition.X},{c.LocalPosition.Y}")));
    }

    [Fact]
    public void A_grid_that_starts_places_what_nobody_has_placed_and_leaves_a_slide_alone()
    {
        using var stage = new UiStage();
        var (placed, fresh) = (UiStage.Node("placed", stage.Screen.Object).Add<Grid>(), UiStage.Node("fresh", stage.Screen.Object).Add<Grid>());
        var (sliding, resting) = (UiStage.Node("sliding", placed.Object).Transform, UiStage.Node("resting", fresh.Object).Transform);
        placed.Reposition();
        sliding.LocalPosition = resting.LocalPosition = new(0, -150, 0);
        stage.Step();
        Assert.Equal((-150f, 0f), (sliding.LocalPosition.Y, resting.LocalPosition.Y));
    }

    [Fact]
    public void Rows_sort_by_name_and_equal_names_keep_their_order()
    {
        using var stage = new UiStage();
        var rows = new[] { "b", "item_2", "a", "item_10", "a", "b" }.Select(name => UiStage.Node(name, stage.Screen.Object).Transform).ToList();
        var (firstA, secondA) = (rows[2], rows[4]);
        Grid.SortByName(rows);
        Assert.Equal(["a", "a", "b", "b", "item_10", "item_2"], rows.Select(static r => r.Name));
        Assert.Same(firstA, rows[0]);
        Assert.Same(secondA, rows[1]);
    }
}
