namespace Bannerhall.Game.Tests;

public sealed class LoggingTests : GameTest
{
    string LogFile => Path.Combine(game.Options.DataFolder, "log", $"log_{DateTime.Now:yyyyMMdd}.txt");

    string Written()
    {
        if (!File.Exists(LogFile)) return "";
        using var file = new FileStream(LogFile, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        return new StreamReader(file).ReadToEnd();
    }

    [Fact]
    public void Lines_have_a_time_and_a_level_and_are_there_at_once()
    {
        EDebug.Log("hello");
        Assert.Matches(@"^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d,\d{3} \[INFO\]: hello\n$", Written());
        EDebug.LogError("bad");
        Assert.EndsWith(" [ERROR]: bad\n\n", Written());
        EDebug.Log("who", isShowStack: true);
        Assert.Contains("[INFO]: LoggingTests.Lines_have_a_time_and_a_level_and_are_there_at_once(): who\n", Written());
    }

    [Fact]
    public void Levels_filters_and_the_master_switch_hold_lines_back()
    {
        EDebug.Debug("a");
        EDebug.Debug("b");
        EDebug.DebugFilterStr = "net";
        EDebug.Debug("c");
        EDebug.Debug("net", (object)"d");
        EDebug.Debug("ui", (object)"e");
        EDebug.CurrentLogLevels = 0;
        EDebug.Critical("f");
        EDebug.CurrentLogLevels = LogLevel.WARNING;
        EDebug.LogWarning("g");
        EDebug.Enabled = false;
        EDebug.LogWarning("h");

        var messages = Written().Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(l => l[(l.IndexOf("]: ") + 3)..]);
        Assert.Equal(["a Index = 0", "b Index = 1", "d", "g"], messages);
    }

    [Fact]
    public void Engine_errors_reach_the_file_the_overlay_and_the_crash_report()
    {
        List<string> reports = [];
        CrashReport.Reported += (name, message, _) => reports.Add($"{name} {message}");
        ShowError.isShow = true;

        EDebug.Log("");
        Log.Info("not written");
        Log.Error("broken");
        Assert.DoesNotContain("not written", Written());
        Assert.Contains(" [SYS_ERROR]: broken\n\n", Written());
        Assert.Equal(["broken0 Error"], reports);
        Assert.Equal(["broken", ""], ShowError.showError.Lines);

        for (var i = 0; i < 20; i++) ShowError.AddShow($"{i}");
        Assert.Equal((16, "4"), (ShowError.showError.Lines.Count, ShowError.showError.Lines[0]));
    }

    [Fact]
    public void The_debug_switch_follows_its_marker_file()
    {
        var marker = Path.Combine(game.Options.DataFolder, "allAssets", "startdebug.uab");
        Assert.False(ShowError.isShow);
        Directory.CreateDirectory(Path.GetDirectoryName(marker)!);
        File.WriteAllText(marker, "");
        Assert.True(ShowError.isShow);
        File.Delete(marker);
        Assert.False(ShowError.isShow);
    }

    [Fact]
    public void A_folder_that_cannot_be_written_is_survived()
    {
        Directory.CreateDirectory(game.Options.DataFolder);
        File.WriteAllText(Path.Combine(game.Options.DataFolder, "log"), "a file where the folder should be");
        EDebug.Log("lost");
        EDebug.LogError("lost too");
    }

    [Fact]
    public void A_closed_file_is_survived_and_does_not_feed_itself()
    {
        EDebug.Log("before");
        EDebug.Release();
        EDebug.Log("after");
        Log.Error("the engine's own");
        Assert.EndsWith("before\n", Written());
    }

    [Fact]
    public void Many_threads_write_whole_lines()
    {
        var threads = Enumerable.Range(0, 8).Select(t => game.StartThread("logging", () =>
        {
            for (var i = 0; i < 50; i++) EDebug.Log($"<{t}:{i}>");
        })).ToList();
        threads.ForEach(t => t.Join());
        var lines = Written().Split('\n', StringSplitOptions.RemoveEmptyEntries);
        Assert.Equal(400, lines.Length);
        Assert.All(lines, l => Assert.Matches(@"\[INFO\]: <\d:\d+>$", l));
    }

    [Theory]
    [InlineData("""{"name":"li","password":"a b","lv":3}""", """{"name":"li","password":***,"lv":3}""")]
    [InlineData("https://x/login?user=li&token=abc123&v=2", "https://x/login?user=li&token=***&v=2")]
    [InlineData("access_token: abc, next", "access_token: ***, next")]
    [InlineData("the tokens of 3 players", "the tokens of 3 players")]
    public void Secrets_never_reach_the_log(string said, string written)
    {
        EDebug.Log(said);
        Assert.EndsWith(written + "\n", Written());
    }
}
