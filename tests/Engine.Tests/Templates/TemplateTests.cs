/*
 * Turns short template texts into scene objects and checks the components, sizes, depths and
 * anchors that come out, as well as the messages of TemplateCheck and ButtonCheck. A typical test
 * passes a text to Make and looks up nodes in the copy by path. UiTemplates.Current is the state
 * they share: a test sets its Theme, TextOf or ShowsSamples before the text is read, because the
 * result depends on them. Two tests near the end read the content folder of the project, so a
 * change to a template or to its README can fail them.
 */
using Bannerhall.ContentBuilder;

namespace Bannerhall.Engine.Tests;

public sealed class TemplateTests : EngineTest
{
    /// <summary>
    /// Reads the text and returns a copy of the template, not the template itself. Tests of the
    /// checks pass the same file name, which then heads the messages.
    /// </summary>
    static SceneObject Make(string text) => UiTemplates.Current.Make("test.ui", text).Instantiate();

    [Fact]
    public void Worker_threads_measure_side_by_side()
    {
        string[] texts = ["短", "a longer text with many words in it", "一二三四五六七八九十"];
        // Widths measured on one thread are the reference. The loop then mixes the three texts
        // over many threads, so state shared between measurements would show up as a wrong width.
        var alone = Array.ConvertAll(texts, static text => Width(text));
        Parallel.For(0, 3000, i =>
        {
            // Each run enters the game for itself, since the lambda may be on a worker thread that
            // has not entered it, and Width goes through UiTemplates.Current.
            using var _ = game.Enter();
            Assert.Equal(alone[i % texts.Length], Width(texts[i % texts.Length]));
        });

        static int Width(string text) => UiTemplates.Current.Make("test.ui", $"screen S\na_txt \"{text}\"").Find("a_txt")!.Get<Label>()!.Width;
    }

    [Fact]
    public void A_house_has_styles_pictures_and_ink_of_its_own()
    {
        UiTemplates.Current.Theme = Theme.Read("theme.ui", """
            house.paper  Letters Union/RulesFace
            colors       00FF00=90E060
            colors.paper 00FF00=207010
            text         size=30 color=FFFFFF
            text.s       @text size=20
            paper/text   @text color=401010 colors=paper
            """);
        // Only the panel has a `.paper` picture. The star has none, so it must keep its plain name
        // in both houses.
        foreach (var name in (string[])["ui/panel", "ui/panel.paper"]) Sprites.Current.Add(new SpriteInfo(new Texture(name, 8, 8)));
        const string Text = """
            screen S
            a_txt  @text.s "a[00ff00]b"
            b_sp   pic=ui/panel
            c_sp   pic=ui/star
            """;

        Assert.Equal(("FFFFFF", "90E060", "ui/panel"), Look("content/ui/Union/UnionFace.ui"));
        Assert.Equal(("401010", "207010", "ui/panel.paper"), Look("content/ui/Union/RulesFace.ui"));
        Assert.Equal(("401010", "207010", "ui/panel.paper"), Look("UI/Letters/Rows/Letter.ui"));
        // Letters counts just below the root of the templates. Here it lies inside Shop, so the
        // plain look stays.
        Assert.Equal(("FFFFFF", "90E060", "ui/panel"), Look("/home/letters/content/ui/Shop/Letters/ShopFace.ui"));

        static (string, string, string) Look(string file)
        {
            var screen = UiTemplates.Current.Make(file, Text).Instantiate();
            var label = screen.Find("a_txt")!.Get<Label>()!;
            Assert.Equal((20, "ui/star"), (label.FontSize, screen.Find("c_sp")!.Get<Sprite>()!.Info!.Name));
            // Glyph 0 is the "a" in the colour of the label, glyph 1 the "b" after the tag, whose
            // 00ff00 the `colors` of the house replace.
            return (Hex(0), Hex(1), screen.Find("b_sp")!.Get<Sprite>()!.Info!.Name);

            // Writes the first three bytes of the glyph's colour as hex and leaves out the fourth.
            // The bytes come in the order of the machine, so the result reads as RRGGBB where the
            // low byte comes first and holds the red.
            string Hex(int glyph) => string.Concat(BitConverter.GetBytes(label.Run.Glyphs[glyph].Top).Take(3).Select(static part => part.ToString("X2")));
        }
    }

    [Fact]
    public void Nodes_get_the_components_their_names_and_words_ask_for()
    {
        var screen = Make("""
            screen S
            a_txt        size=40 color=5AFF00 gradient=FFFFFF-E2BD83 align=left "hello"
            b_sp         200x50 pic=bar slice amount=0.25
            c_btn        pic=btn tap "Go"
            d_tog        100x50 group=3 value=1
              on_sp        fill mark pic=on
            e_pn         300x200 clip scroll soft=0,10
              e_wrap       recycle cell=Row
            f_grd        grid cols=2 gap=10
              cell         times=3 50x50 pic=x
            g_go         +tween.pos(0,-40 > 0,0 in 0.3 after 0.1 out)
            h_sp         pic=x 10x10 tap=off
            i_pn         300x200 clip scroll bar=i_scrollBar
              i_scrollBar  20x200 upright
            j_pop        200x60
              all_txt      mark "all"
            k_go         90x40 drag
            item Row     300x60
            """);

        var label = screen.Find("a_txt")!.Get<Label>()!;
        // align=left has become the pivot of the label, and giving a gradient has switched it on.
        Assert.Equal(("hello", 40, Pivot.Left, true), (label.Text, label.FontSize, label.Pivot, label.UsesGradient));
        Assert.Equal(Color.Parse("5AFF00"), label.Color);
        // a finger must be able to take hold of it
        Assert.Equal((90, 40), (screen.Find("k_go")!.Get<BoxCollider>()!.Size.X, screen.Find("k_go")!.Get<BoxCollider>()!.Size.Y));

        var bar = screen.Find("b_sp")!.Get<Sprite>()!;
        // b_sp says both `slice` and `amount`; the amount decides, and the mode is Filled.
        Assert.Equal((200, 50, 0.25f, SpriteMode.Filled), (bar.Width, bar.Height, bar.FillAmount, bar.Mode));

        Assert.Equal("Go", screen.Find("c_btn/Label")!.Get<Label>()!.Text);
        Assert.NotNull(screen.Find("c_btn")!.Get<Button>());
        // `mark` on the child makes it the Mark of the toggle around it.
        Assert.True(screen.Find("d_tog")!.Get<Toggle>() is { Value: true, Group: 3, Mark: Sprite { Name: "on_sp" } });
        Assert.Null(Make("item page_tog 600x800").Get<Collider>());      // a page that is called so after its tab

        var panel = screen.Find("e_pn")!.Get<Panel>()!;
        Assert.Equal((true, new Vector2(300, 200), new Vector2(0, 10)), (panel.Clips, panel.ClipSize, panel.ClipSoftness));
        Assert.NotNull(panel.Get<ScrollView>());
        // The height of a row comes from the item that cell= names: Row is 300x60.
        Assert.Equal(60, screen.Find("e_pn/e_wrap")!.Get<WrapContent>()!.cellHeight);

        // A cell is 50 wide and the gap 10, so the grid steps by 60.
        Assert.True(screen.Find("f_grd")!.Get<Grid>() is { CellWidth: 60, MaxPerLine: 2 });
        // The tween is there with its numbers but switched off, so it does not run until something
        // starts it.
        Assert.True(screen.Find("g_go")!.Get<TweenPosition>() is { Enabled: false, Duration: 0.3f, Delay: 0.1f, From.Y: -40 });
        // tap=off still makes the collider, so code can switch it on later.
        Assert.False(screen.Find("h_sp")!.Get<BoxCollider>()!.Enabled);
        Assert.Same(screen.Find("i_pn/i_scrollBar")!.Get<Slider>(), screen.Find("i_pn")!.Get<ScrollView>()!.VerticalBar);
        Assert.Same(screen.Find("j_pop/all_txt")!.Get<Label>(), screen.Find("j_pop")!.Get<PopupList>()!.Label);
        // An item in the same text becomes a node of the screen, but an inactive one, so the
        // pattern for the rows is not shown itself.
        Assert.False(screen.Find("Row")!.Active);
    }

    [Fact]
    public void Samples_measure_but_are_not_shown_in_the_game()
    {
        const string text = "screen S\nrow\n  a_txt ~\"1234567890\"\n  b_sp 10x10 pic=~\"x\"\nc_txt #1002";
        UiTemplates.Current.TextOf = id => id == 1002 ? "确定" : null;
        var screen = Make(text);
        Assert.Equal(("", "", "确定"),
            (screen.Find("a_txt")!.Get<Label>()!.Text, screen.Find("b_sp")!.Get<Sprite>()!.SpriteName, screen.Find("c_txt")!.Get<Label>()!.Text));
        // The text of a_txt is empty, yet its ten digits were measured, and they push b_sp to the
        // right.
        Assert.True(screen.Find("b_sp")!.Transform.LocalPosition.X > 50);

        UiTemplates.Current.ShowsSamples = true;
        Assert.Equal("1234567890", Make(text).Find("a_txt")!.Get<Label>()!.Text);
    }

    [Fact]
    public void What_follows_an_icon_in_the_file_lies_above_all_its_parts()
    {
        var screen = Make("screen S\nhead_inicon 100x100 icon=hero\nmark_sp 10x10 pic=dot");
        // The icon needs a range of depths for its parts, so the next widget must lie more than 30
        // above it and not just 1.
        Assert.True(screen.Find("mark_sp")!.Get<Widget>()!.Depth > screen.Find("head_inicon")!.Get<Widget>()!.Depth + 30);
    }

    [Fact]
    public void Panels_inside_a_screen_move_with_its_depth()
    {
        var screen = Make("screen S\na_pn 100x100 clip\n  b_pn 50x50 clip");
        screen.Find("a_pn/b_pn")!.Get<Panel>()!.Depth = 5000;      // set by code: stays
        // The screen takes 2000 and a_pn keeps its distance of 1 above it. b_pn no longer has the
        // depth the template gave it, so it is left alone.
        screen.Get<Panel>()!.TakeDepth(2000);
        Assert.Equal((2000, 2001, 5000), (screen.Get<Panel>()!.Depth, screen.Find("a_pn")!.Get<Panel>()!.Depth, screen.Find("a_pn/b_pn")!.Get<Panel>()!.Depth));
    }

    [Fact]
    public void An_anchored_node_keeps_its_distance_to_the_side_of_a_wider_screen()
    {
        UiRoot.Build();
        var screen = UiTemplates.Current.Make("test.ui", "screen S\nback_sp 100x80 left top pic=x anchor=left,top").Instantiate(UiRoot.Current!.Camera.Object);
        var before = screen.Find("back_sp")!.Transform.LocalPosition.X;
        game.Resize(1720, 720);
        game.Step(1 / 30.0);
        // At 1720x720 a height of 1080 units makes the screen 1720 * 1080 / 720 = 2580 wide. Its
        // left side moves from -960 to -1290, which is 330 further out.
        Assert.Equal(-330, screen.Find("back_sp")!.Transform.LocalPosition.X - before, 1f);
    }

    [Theory]
    [InlineData("cover")]
    [InlineData("fill")]
    public void What_covers_a_wider_screen_takes_the_taps_at_its_sides_too(string anchor)
    {
        UiRoot.Build();
        var screen = UiTemplates.Current.Make("test.ui", $"screen S\nback_sp fill pic=x tap anchor={anchor}").Instantiate(UiRoot.Current!.Camera.Object);
        game.Resize(1720, 720);
        game.Step(1 / 30.0);
        // Pixel 5 lies about 7 units from the left side, near -1282, well outside the 1920 the
        // template was laid out for. Without the anchor nothing would be hit there.
        Assert.Same(screen.Find("back_sp"), UiCamera.Current!.ObjectAt(new Vector2(5, 360)));
    }

    [Theory]
    [InlineData("a 100x50 row\n  b 60x40 pic=x\n  c 60x40 pic=x", "test.ui(4,3): warning: \"c\" sticks out of \"a\" by 20.")]
    [InlineData("a_txt w=50 \"much too long\"", "test.ui(2,1): warning: the text of \"a_txt\" is")]
    [InlineData("a at=0,0\n  b fill pic=x anchor=fill", "test.ui(3,3): warning: \"b\" fills what it lies in, which has no size.")]
    [InlineData("a at=0,0\n  b fill pic=x anchor=cover", "test.ui(3,3): warning: \"b\" fills what it lies in, which has no size.")]
    [InlineData("a grid cell=50x50 cols=3\n  b times=2 80x20 pic=x", "test.ui(3,3): warning: \"b (1)\" overlaps \"b\".")]
    [InlineData("a_txt w=90 holds=item.name \"\"", "test.ui(2,1): warning: \"a_txt\" has no room for \"一把长剑\"")]
    [InlineData("a_txt w=90 wrap holds=item.name \"\"", "test.ui(2,1): warning: \"a_txt\" has no room for \"一把长剑\"")]
    [InlineData("a 100x50 tap\n  b_tog 20x20 pic=x tap", "test.ui(3,3): warning: \"b_tog\" keeps the taps from \"a\"")]
    [InlineData("a_txt w=90 holds=item.nothing \"\"", "test.ui(2,1): warning: no table has texts called \"item.nothing\"")]
    public void The_check_finds_what_a_reader_can_not_see(string text, string warning) =>
        Assert.Contains(new TemplateCheck(UiTemplates.Current,
            static (_, column) => column == "name" ? ["剑", "一把长剑"] : null).Run("test.ui", "screen S\n" + text),
            w => w.StartsWith(warning, StringComparison.Ordinal));

    /// <summary>
    /// In the recycle case two columns of 150 and a gap of 10 make 310, which is more than the 300
    /// the panel shows. With scroll=across a row may be wider than its panel, so 400 passes.
    /// </summary>
    [Theory]
    [InlineData("a @nothing", "(2,3): error: the theme has no style \"nothing\"; did you mean \"note\"?")]
    [InlineData("a 10x10 filll", "(2,9): error: nothing is called \"filll\" here; did you mean \"fill\"?")]
    [InlineData("a +Sparkels", "(2,3): error: no component is called \"Sparkels\"; did you mean \"Sparkles\"?")]
    [InlineData("b @note", "theme.ui(1,6): error: no component is called \"buton\"; did you mean \"button\"?")]
    [InlineData("a_pn 300x200 clip scroll\n  b_wrap recycle cell=Row cols=2 gap=10,0\nitem Row 150x60",
        "(3,3): error: the rows of \"b_wrap\" are 310 wide, and \"a_pn\" of line 2 shows 300")]
    [InlineData("a_pn 300x200 clip scroll=across\n  b_wrap recycle cell=Row\nitem Row 400x60", null)]
    public void What_would_keep_a_screen_from_players_is_refused(string text, string? error)
    {
        // The style names a component that does not exist. This comes out when a template uses the
        // style, and the error then points into theme.ui; the last case has the same theme and
        // passes.
        UiTemplates.Current.Theme = Theme.Read("theme.ui", "note +buton");
        var check = new TemplateCheck(UiTemplates.Current);
        if (error == null) check.Run("test.ui", "screen S\n" + text);
        else Assert.Contains(error, Assert.Throws<ContentException>(() => check.Run("test.ui", "screen S\n" + text)).Message);
    }

    /// <summary>
    /// The screen reaches 960 to each side, so a button with its middle at 1000 is outside although
    /// its left edge, at 950, is not. In the second case b covers a from -30 to 50, the middle
    /// included. The third shows that buttons inside a page that is off are still compared with
    /// each other. In the last, the grid puts its child in the first cell, so the 900 + 100 in the
    /// text does not count.
    /// </summary>
    [Theory]
    [InlineData("a at=1000,0 100x80 pic=x tap", "test.ui(2,1): error: \"a\" lies outside the screen")]
    [InlineData("a at=0,0 100x80 pic=x tap\nb at=20,0 100x80 pic=x tap", "test.ui(2,1): error: \"a\" lies under \"b\" of line 3")]
    [InlineData("page at=0,0 off\n  a at=0,0 100x80 pic=x tap\n  b at=20,0 100x80 pic=x tap", "test.ui(3,3): error: \"a\" lies under \"b\"")]
    [InlineData("a at=0,0 100x80 pic=x tap\nb at=20,0 100x80 pic=x tap off", null)]      // they take turns
    [InlineData("one at=0,0\n  a at=0,0 100x80 pic=x tap\ntwo at=0,0\n  b at=20,0 100x80 pic=x tap", null)]      // pages
    [InlineData("row at=900,0 +grid cell=100x80\n  a at=100,0 100x80 pic=x tap", null)]      // moves up
    public void Every_button_is_within_reach(string text, string? error)
    {
        var check = new ButtonCheck(UiTemplates.Current);
        if (error == null) check.Run("test.ui", "screen S\n" + text);
        else Assert.StartsWith(error, Assert.Throws<ContentException>(() => check.Run("test.ui", "screen S\n" + text)).Message);
    }

    [Fact]
    public void Every_template_of_the_project_opens_and_passes_the_check()
    {
        var folder = Folders.Find("content/ui");
        var templates = new TemplateFolder(folder);
        // The tables go in as the source for holds=, so the longest texts of the real content are
        // measured too. A single warning fails the test.
        var check = new TemplateCheck(UiTemplates.Current, TableSet.Read(Folders.Find("content/tables")).Texts);
        Assert.Empty(templates.Names.SelectMany(name => check.Run(name, File.ReadAllText(Path.Combine(folder, name + ".ui")))));
        foreach (var name in templates.Names) Assert.NotNull(templates.Open(name));
    }

    [Fact]
    public void The_example_in_the_readme_is_a_good_screen()
    {
        var folder = Folders.Find("content/ui");
        // The object is thrown away, so what counts is the work of its constructor, which must
        // come before the check.
        _ = new TemplateFolder(folder);
        var readme = File.ReadAllText(Path.Combine(folder, "README.md"));
        var start = readme.IndexOf("screen MailUI", StringComparison.Ordinal);
        // The example runs from its first line to the fence that closes it. If either is missing
        // from the README, the slice throws and the test fails.
        Assert.Empty(new TemplateCheck(UiTemplates.Current).Run("README.md", readme[start..readme.IndexOf("```", start, StringComparison.Ordinal)]));
    }

    [Fact]
    public void Large_templates_are_read_and_copied_within_a_frame()
    {
        var text = "screen Big\n"
            + string.Concat(Enumerable.Range(0, 50).Select(i => $"row{i} row gap=4\n  a_sp 20x20 pic=x\n  b_txt size=30 ~\"text\"\n  c_btn 50x20 pic=y\n"));
        // The fastest of 20 runs is compared, since a slow one says more about the load of the
        // machine than about the code.
        var best = double.MaxValue;      // the others shared the machine
        for (var i = 0; i < 20; i++)
        {
            var watch = System.Diagnostics.Stopwatch.StartNew();
            var template = UiTemplates.Current.Make("big.ui", text);
            template.Instantiate();
            best = Math.Min(best, watch.Elapsed.TotalMilliseconds);
            // 50 rows of 4 nodes and the screen make 201. Counting comes after the clock is read,
            // so it is not part of the time.
            Assert.Equal(201, Count(template));
        }
        // 33 ms is about one frame at 30 frames a second.
        Assert.True(best < 33, $"200 nodes take {best:0.0} ms");

        static int Count(SceneObject o) => 1 + o.Transform.Children.Sum(c => Count(c.Object));
    }
}
