/*
 * Lays out small trees without a game or fonts and checks where the boxes end up, which paths the
 * nodes get and what the errors say. Load reads a text with a theme and runs the layout with a
 * made-up text measure, so the expected numbers can be worked out by hand. Node then picks a node
 * by its path and fails unless exactly one has it.
 */
namespace Bannerhall.Engine.Tests;

public sealed class LayoutTests
{
    /// <summary>
    /// A text is 10 wide for each character and 20 high, whatever its font size: "ten" measures
    /// 30x20.
    /// </summary>
    static UiTree Load(string text, string theme = "")
    {
        var tree = UiTree.Read("test.ui", text, Theme.Read("theme.ui", theme));
        new UiLayout(static (node, _) => new Vector2(node.Text!.Value.Length * 10, 20)).Run(tree);
        return tree;
    }

    static UiNode Node(UiTree tree, string path) => tree.Nodes.Single(n => n.Path == path);

    /// <summary>
    /// Boxes have their origin in the middle and y growing downwards, so the container runs from
    /// -200 to 200 and from -100 to 100; at= and move= count y upwards, so at=30,-40 ends at (30,
    /// 40). Dock: a takes the height from -100 to -60 and the gap leaves c -50 to 100, middle 25; b
    /// leaves it -90 to 200 of the width, middle 55. Grid: c opens the second row at -100 + 50 + 20
    /// + 25 = -5.
    /// </summary>
    [Theory]
    [InlineData("row gap=10", "a 100x50;b 60x50", "b", -100 + 110 + 30 - 100, 0)]
    [InlineData("row pack=end", "a 100x50", "a", 150, 0)]
    [InlineData("row pack=even", "a 100x50;b 100x50;c 100x50", "c", 150, 0)]
    [InlineData("row", "a 100x50;- flex;b 60x50", "b", 170, 0)]
    [InlineData("col", "a 100x50;b 60x50", "b", 0, -25)]
    [InlineData("col", "a 100x50 left", "a", -150, -75)]
    [InlineData("over", "a 100x50 right bottom", "a", 150, 75)]
    [InlineData("over pad=10,20", "a 100x50 left top", "a", -140, -55)]
    [InlineData("dock gap=10", "a h=40 top;b w=100 left;c fill", "c", 55, 25)]
    [InlineData("grid cols=2 gap=10,20", "a 100x50;b 100x50;c 100x50", "c", -150, -5)]
    [InlineData("over", "a 100x50 at=30,-40", "a", 30, 40)]
    [InlineData("over", "a 100x50 move=5,7", "a", 5, -7)]
    public void Cells_stand_where_the_words_say(string container, string cells, string name, float x, float y)
    {
        var tree = Load($"screen S\nbox {container} 400x200\n" + string.Concat(cells.Split(';').Select(c => $"  {c}\n")));
        Assert.Equal(new Vector2(x, y), Node(tree, $"box/{name}").Box.Center);
    }

    [Fact]
    public void A_group_and_a_guest_change_the_place_but_not_the_path()
    {
        var tree = Load("""
            screen S
            bar 400x100 row
              row
                tips_txt ~"ten"
            refresh_sp 50x50 in=bar
            """);
        Assert.Equal(["S", "bar", "bar/tips_txt", "refresh_sp"], tree.Nodes.Select(n => n.Path));
        // The row starts at -200, the unnamed group takes 30 for "ten", and the guest follows with
        // half its width, 25. Neither the group nor in=bar shows in a path.
        Assert.Equal(new Vector2(-200 + 30 + 25, 0), Node(tree, "refresh_sp").Box.Center);
    }

    [Fact]
    public void A_style_brings_words_and_pieces_which_take_parameters()
    {
        // `window` takes pad=10 over from `plate`. No `help` is given below, so the piece that
        // needs it is left out.
        const string theme = """
            plate pad=10 color=FF0000
            window @plate dock
              title_txt "$title" top
              help_sp   "$help"
            """;
        var tree = Load("screen S @window 400x300 title=~\"Bag\"\nbody fill", theme);
        Assert.Equal(["S", "title_txt", "body"], tree.Nodes.Select(n => n.Path));
        Assert.Equal(UiWordKind.Sample, Node(tree, "title_txt").Text!.Kind);
        // Padding leaves -190 to 190 across and -140 to 140 down; the title takes 20 at the top,
        // so the body starts at -120 and is 260 high.
        Assert.Equal(new Box(-190, -120, 380, 260), Node(tree, "body").Box);
    }

    [Fact]
    public void Copies_are_numbered_as_code_expects_them()
    {
        // A `#` in the name takes the number, counted from `from`; without one the later copies
        // get " (1)", " (2)". The bar in the text deals out one part to each copy.
        var tree = Load("screen S\nstars row\n  Star times=3 10x10\ntab#_txt times=2 from=1 10x10 \"a|b\"");
        Assert.Equal(["stars/Star", "stars/Star (1)", "stars/Star (2)", "tab1_txt", "tab2_txt"], tree.Nodes.Where(n => n.Cells.Count == 0).Select(n => n.Path));
        Assert.Equal("b", Node(tree, "tab2_txt").Text!.Value);
    }

    /// <summary>
    /// The numbers in brackets are line and column, both counted from 1. The theme holds just
    /// `btn`, which is why "btm" gets that suggestion.
    /// </summary>
    [Theory]
    [InlineData("screen S\n  a @btm", "test.ui(2,5): error: the theme has no style \"btm\"; did you mean \"btn\"?")]
    [InlineData("screen S\n  a rwo", "test.ui(2,5): error: nothing is called \"rwo\" here; did you mean \"row\"?")]
    [InlineData("screen S\n  a gpa=3", "test.ui(2,5): error: \"gpa=\" means nothing here; did you mean \"gap=\"?")]
    [InlineData("screen S\n  a w=wide", "test.ui(2,5): error: w= takes a number, not \"wide\".")]
    [InlineData("screen S\n  a row gap=1,5", "test.ui(2,9): error: gap= takes a number, not \"1,5\".")]
    [InlineData("screen S\n  a \"open", "test.ui(2,5): error: this text has no closing quote.")]
    [InlineData("screen S\n  a in=nowhere", "test.ui(2,5): error: no node is called \"nowhere\".")]
    [InlineData("  a", "test.ui(1,3): error: the first line of a tree stands at the margin.")]
    [InlineData("", "test.ui(1,1): error: the file is empty; expected \"screen NAME\" or \"item NAME\".")]
    public void Errors_tell_where_and_what_was_expected(string text, string message) =>
        Assert.Equal(message, Assert.Throws<TemplateException>(() => Load(text, "btn w=10")).Message);
}
