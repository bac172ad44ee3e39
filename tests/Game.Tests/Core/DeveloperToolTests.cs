namespace Bannerhall.Game.Tests;

public sealed class DeveloperToolTests : GameTest
{
    void Press(Key key)
    {
        game.Input.KeyDown(key);
        game.Step(Frame);
        game.Input.KeyUp(key);
        game.Step(Frame);
    }

    [Fact]
    public void F3_shows_the_frame_rate_while_the_debug_switch_is_on()
    {
        _ = ZORUR.MiscMgr;
        Until(() => JsDBMgr.failed);      // it has no tables, and says so in the same place
        Press(Key.F3);
        Assert.Empty(Overlay.Lines);

        ShowError.isShow = true;
        Press(Key.F3);
        game.StepFor(0.5);
        Assert.Matches("^FPS: (30|29\\.99)", FrameRate());
        Press(Key.F3);
        Assert.Null(FrameRate());

        // The switch shows errors as well: this game has no tables.
        static string? FrameRate() =>
            Overlay.Lines.Select(static line => line.Text).SingleOrDefault(static text => text.StartsWith("FPS", StringComparison.Ordinal));
    }

    [Fact]
    public void F12_saves_a_picture_and_never_over_an_older_one()
    {
        List<string> pictures = [];
        game.PictureWanted += path =>
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(path, "");
            pictures.Add(path);
        };
        _ = (ZORUR.MiscMgr, ZAD.CaptureScreenshotMgr);
        for (var i = 0; i < 3; i++) Press(Key.F12);

        Assert.Equal(3, pictures.Distinct().Count());
        Assert.All(pictures, p => Assert.StartsWith(Path.Combine(game.Options.DataFolder, "screenshots"), p));
    }

    [Fact]
    public void Errors_are_shown_on_top_of_the_screen_line_by_line()
    {
        ShowError.isShow = true;
        ShowError.AddShow("first\nsecond");
        ShowError.AddShow("third");
        game.Step(Frame);
        Assert.Equal(["first", "second", "third"], Overlay.Lines.Select(l => l.Text));
        Assert.Equal(3, Overlay.Lines.Select(l => l.At.Y).Distinct().Count());
    }
}
