namespace Bannerhall.Engine.Tests.Ui;

public class TextTests
{
    const float Line = TextLayout.LineHeight;

    [Theory]
    [InlineData("[ff0000]red[-]", 8, MarkupKind.Color)]
    [InlineData("[FF000080]x", 10, MarkupKind.Color)]
    [InlineData("[-]", 3, MarkupKind.EndColor)]
    [InlineData("[s]x", 3, MarkupKind.Strike)]
    [InlineData("[/s]", 4, MarkupKind.EndStrike)]
    [InlineData("[name]", 0, MarkupKind.None)]
    [InlineData("[12345]", 0, MarkupKind.None)]
    [InlineData("[zz0000]", 0, MarkupKind.None)]
    [InlineData("[ff000", 0, MarkupKind.None)]
    [InlineData("[", 0, MarkupKind.None)]
    public void Signs(string text, int length, MarkupKind kind)
    {
        Assert.Equal(length, Markup.Read(text, out var found, out _));
        Assert.Equal(kind, found);
    }

    [Theory]
    [InlineData("武将", 0, 2, Line)]                         // one em for each
    [InlineData("武将\n兵", 0, 2, 2 * Line)]
    [InlineData("武将\\n兵", 0, 2, 2 * Line)]                 // as tables write it
    [InlineData("[ffcc00]武[-]将", 0, 2, Line)]
    [InlineData("武将升级成功", 3, 3, 2 * Line)]
    [InlineData("武将升，级", 3, 3, 2 * Line)]                // the comma takes its character along
    [InlineData("开始《武将》", 3, 2, 3 * Line)]               // an opening bracket goes with what it opens
    [InlineData("", 0, 0, Line)]
    public void Chinese_text_is_measured_and_broken(string text, float width, float wide, float high)
    {
        using var stage = new UiStage();
        var size = TextLayout.Measure(text, Font.Default, 10, width * 10);
        Assert.Equal(new Vector2(wide * 10, high * 10), new Vector2(MathF.Round(size.X, 2), size.Y));
    }

    [Theory]
    [InlineData("武将升，级", 3, "武将|升，级")]
    [InlineData("开始《武将》吧", 3, "开始|《武|将》吧")]
    [InlineData("请点“征战”吧", 4, "请点|“征战”|吧")]          // a button's name stays whole
    [InlineData("Level up now", 5, "Level up |now")]
    [InlineData("Supercalifragilistic", 4, "Supercal|ifragilisti|c")]
    [InlineData("获得100金币", 3, "获得|100金|币")]
    [InlineData("今日宝匣可以打开。", 7, "今日宝匣可以|打开。")]          // nobody stands alone
    [InlineData("今日宝匣可以打\n开", 7, "今日宝匣可以打|开")]
    public void Lines_break_where_readers_expect_it(string text, float width, string lines)
    {
        using var stage = new UiStage();
        var label = stage.Widget<Label>("text", width: (int)(width * 10));
        (label.FontSize, label.Overflow, label.Text) = (10, Overflow.ResizeHeight, text);
        var shown = label.Run.Glyphs.ToArray();
        Assert.Equal(lines,
            string.Join('|', shown.GroupBy(static g => g.Pen.Y).Select(static line => string.Concat(line.Select(static g => (char)g.Character)))));
        Assert.True(label.PrintedSize.X <= width * 10 + 0.01f);
    }

    [Fact]
    public void A_label_has_its_size_as_soon_as_its_text_is_set()
    {
        using var stage = new UiStage();
        var label = stage.Widget<Label>("text");
        (label.FontSize, label.Text) = (50, "战力");
        Assert.Equal((100, 60), (label.Width, label.Height));
        label.Spacing = 10;
        Assert.Equal(110, label.Width);
        label.ResizesCollider = true;
        label.FitCollider();
        label.Text = "战力提升";
        Assert.Equal(230, label.Width);
        Assert.Equal(230, label.Get<BoxCollider>()!.Size.X);
    }

    [Theory]
    [InlineData(Overflow.Clamp, 1, "武将升", 10)]
    [InlineData(Overflow.Clamp, 0, "武将升级成功", 10)]
    [InlineData(Overflow.Shrink, 1, "武将升级成功", 5)]
    public void Texts_too_long_are_cut_or_written_smaller(Overflow overflow, int lines, string shown, float size)
    {
        using var stage = new UiStage();
        var label = stage.Widget<Label>("text", width: 30, height: 24);
        (label.FontSize, label.Overflow, label.MaxLines, label.Text) = (10, overflow, lines, "武将升级成功");
        Assert.Equal(shown, string.Concat(label.Run.Glyphs.ToArray().Select(static g => (char)g.Character)));
        Assert.Equal(size, label.Run.Size);
        Assert.Equal((30, 24), (label.Width, label.Height));
    }

    [Fact]
    public void Colours_come_from_signs_and_the_gradient()
    {
        using var stage = new UiStage();
        var label = stage.Widget<Label>("text");
        label.Color = new Color(0, 0, 1);
        label.Text = "a[00ff00]b[ff0000]c[-]d[-]e";
        Assert.Equal([0xFFFF0000, 0xFF00FF00, 0xFF0000FF, 0xFF00FF00, 0xFFFF0000], label.Run.Glyphs.ToArray().Select(static g => g.Top));
        (label.UsesGradient, label.GradientTop, label.GradientBottom) = (true, new Color(1, 1, 0), new Color(1, 0, 0));
        label.Text = "[ffffff]S";
        Assert.Equal((0xFF00FFFF, 0xFF0000FF), (label.Run.Glyphs[0].Top, label.Run.Glyphs[0].Bottom));
        stage.Step();
        Assert.False(stage.Root.DrawList.Items[0].IsGrey);      // a blue text has no red either
    }

    [Fact]
    public void A_stroke_goes_through_what_is_struck()
    {
        using var stage = new UiStage();
        var label = stage.Widget<Label>("price");
        (label.FontSize, label.Pivot, label.Text) = (10, Pivot.Left, "原价[s]一百[/s]元");
        stage.Step();
        var stroke = Assert.Single(stage.Root.DrawList.Items.ToArray(), static i => i.Shape is not null).Shape!.Quads[0];
        Assert.Equal((20, 40), (stroke.A.Position.X, stroke.B.Position.X));
    }

    [Fact]
    public void Text_stands_where_the_pivot_says()
    {
        using var stage = new UiStage();
        var label = stage.Widget<Label>("text", width: 100, height: 60);
        (label.FontSize, label.Overflow, label.Text) = (10, Overflow.Clamp, "武将");
        Assert.Equal(-10, label.Run.Glyphs[0].Pen.X);
        label.Pivot = Pivot.BottomRight;
        Assert.Equal(-20, label.Run.Glyphs[0].Pen.X);
        label.Alignment = TextAlignment.Left;
        Assert.Equal(-100, label.Run.Glyphs[0].Pen.X);
    }

    [Fact]
    public void Large_digits_are_pictures()
    {
        using var stage = new UiStage();
        var digits = Enumerable.Range('0', 10).ToDictionary(static c => c, static c => new SpriteInfo(new Texture($"digit{(char)c}", 30, 40)));
        var label = stage.Widget<Label>("hit");
        (label.Font, label.FontSize, label.Text) = (new Font("hitExp", digits), 80, "307");
        Assert.Equal(180, label.Width);
        stage.Step();
        Assert.Equal(["digit3", "digit0", "digit7"], stage.Root.DrawList.Items.ToArray().Select(static item => item.Texture!.Name));
    }

    [Fact]
    public void Widths_come_from_the_font_file()
    {
        using var stage = new UiStage();
        var font = new Font("test", FontFile.With((0x41, 0x42, 700), (0x6B66, 0x6B66, 1000)));
        Assert.Equal(0.7f, font.Width('A'));
        Assert.Equal(0.7f, font.Width('B'));
        Assert.Equal(1, font.Width('武'));
        Assert.Equal(0.72f, font.Width('C'));      // not in the font: as most fonts have it
        Assert.Equal(24, TextLayout.Measure("A武B", font, 10).X, 3);
    }

    [Fact]
    public void Broken_fonts_are_refused()
    {
        var whole = FontFile.With((0x41, 0x42, 700));
        Assert.Throws<FormatException>(() => new Font("empty", []));
        Assert.Throws<FormatException>(() => new Font("text", "this is no font at all, but long enough"u8.ToArray()));
        for (var length = 4; length < whole.Length; length += 7)
        {
            try
            {
                new Font("cut", whole[..length]).Width('A');
            }
            catch (FormatException)
            {
                // refused: fine as well
            }
        }
    }
}
