namespace Bannerhall.Game.Tests;

public sealed class ListAndPagerTests : ScreenTest
{
    sealed class NumberRow : ItemBase
    {
        public int Shown = -1;
    }

    readonly ScrollView scroll;
    readonly WrapContent list;
    readonly ListRows<NumberRow> rows;

    public ListAndPagerTests()
    {
        var panel = new SceneObject("list_pn", ZAD.GlobalGOMgr.uiparent).Add<Panel>();
        (panel.Clips, panel.ClipSize) = (true, new Vector2(200, 300));
        scroll = panel.Object.Add<ScrollView>();
        list = new SceneObject("list_wrap", panel.Object).Add<WrapContent>();
        (list.cellWidth, list.cellHeight, list.LieShu, list.cullContent) = (100, 100, 2, false);
        list.Transform.LocalPosition = new Vector3(-50, 100, 0);
        var template = new SceneObject("row") { Active = false };
        template.Add<Widget>();
        rows = new ListRows<NumberRow>(list, template, static (row, i) => row.Shown = i);
    }

    IEnumerable<int> Seen => rows.Rows.Where(static row => row.mTransform!.Object.Active).Select(static row => row.Shown).Order();

    [Fact]
    public void A_few_rows_show_a_list_of_any_length()
    {
        rows.Show(101);
        Assert.Equal(10, rows.Rows.Count);
        Assert.Equal(Enumerable.Range(0, 10), Seen);
        for (var i = 0; i < 60; i++)
        {
            scroll.MoveBy(new Vector2(0, 80));
            game.Step(Frame);
        }
        Assert.Contains(100, Seen);
        Assert.DoesNotContain(0, Seen);

        rows.Show(3);      // shorter than the view: back to the top
        Assert.Equal([0, 1, 2], Seen);

        rows.Clear();      // the old rows stand there until the frame ends
        rows.Show(5);
        Assert.Equal([0, 1, 2, 3, 4], Seen);
    }

    [Fact]
    public void A_short_list_is_whole_when_its_screen_opens_again()
    {
        List<NumberRow> numbers = [];
        foreach (var count in (int[])[5, 7])
        {
            var grid = new SceneObject("grid", ZAD.GlobalGOMgr.uiparent).Add<Grid>();
            ItemBase.Fill(numbers, grid, new SceneObject("row"), Enumerable.Range(0, count), static (row, i) => row.Shown = i);
            Assert.Equal(count, grid.Transform.Children.Count);
            grid.Object.DestroyNow();
        }
    }

    [Fact]
    public void A_list_that_grows_or_shrinks_stays_where_the_player_reads()
    {
        rows.Show(101);
        for (var i = 0; i < 20; i++) scroll.MoveBy(new Vector2(0, 100));
        var (read, place) = (Seen.ToList(), scroll.Transform.LocalPosition);
        Assert.Equal(Enumerable.Range(read[0], 10), read);
        rows.Show(102, isKept: true);
        rows.Show(99, isKept: true);
        Assert.Equal(read, Seen);
        Assert.Equal(place, scroll.Transform.LocalPosition);

        rows.Show(30, isKept: true);      // it ends above there now: its last line is the lowest
        Assert.Contains(29, Seen);
        Assert.Equal(12 * 100, scroll.Transform.LocalPosition.Y, 0.1f);
        rows.Show(3, isKept: true);
        Assert.Equal([0, 1, 2], Seen);

        scroll.Panel.ClipSize = scroll.Panel.ClipSize with { Y = 360 };
        rows.Show(8);
        var top = scroll.Transform.LocalPosition.Y;
        scroll.ResetToEnd();
        rows.Show(6, isKept: true);      // all of it can be seen now, nothing cut
        Assert.Equal(top, scroll.Transform.LocalPosition.Y, 0.1f);

        rows.Show(101);
        for (var i = 0; i < 20; i++) scroll.MoveBy(new Vector2(0, 100));
        rows.Show(0, isKept: true);
        rows.Show(101, isKept: true);      // another list, from its top
        Assert.Contains(0, Seen);
        Assert.Equal(top, scroll.Transform.LocalPosition.Y, 0.1f);
    }

    [Fact]
    public void A_window_is_as_high_as_its_list_needs_and_takes_no_button_from_under_the_finger()
    {
        var screen = new SceneObject("screen", ZAD.GlobalGOMgr.uiparent);
        screen.Add<Panel>();
        var (window, button) = (new SceneObject("window", screen).Add<Widget>(), new SceneObject("button", screen).Transform);
        (window.Height, button.LocalPosition) = (1000, new Vector3(0, -450, 0));
        scroll.Object.ChangeParent(screen, true);
        scroll.Panel.ClipSize = new Vector2(200, 800);
        scroll.Object.Add<FitsList>();
        (int, float) Place(int count)
        {
            rows.Show(count);
            return (window.Height, button.LocalPosition.Y);
        }
        Assert.Equal((800, -350), Place(12));
        Assert.Equal((800, -350), Place(2));
        Assert.Equal((1000, -450), Place(40));
    }

    [Fact]
    public void A_swipe_turns_one_page_unless_its_owner_says_no()
    {
        var strip = Place().Object;
        var pager = strip.Add<MScrollView>();
        (pager.Size, pager.MoveDistanceUnit, pager.MoveSumTime) = (3, 1000, 1);
        Swipe(0.3f, -90);
        Assert.Equal(0, pager.Index);      // only the first movement of a finger counts
        Swipe(-20);
        Assert.Equal(1, pager.Index);
        game.StepFor(1.1);
        Assert.Equal(-1000, strip.Transform.LocalPosition.X);

        pager.Register(MScrollView.MoveWay.right, static () => false);
        Swipe(-20);
        Assert.Equal(1, pager.Index);
        pager.SetTargePosition(3, isAim: false);
        Assert.Equal((3, -3000f), (pager.Index, strip.Transform.LocalPosition.X));

        void Swipe(params float[] ways)
        {
            pager.OnPress(true);
            foreach (var way in ways) pager.OnDrag(new Vector2(way, 0));
            pager.OnPress(false);
        }
    }
}
