using Bannerhall.ContentBuilder;

namespace Bannerhall.Game.Tests;

public sealed class ScriptTests : GameTest
{
    readonly List<string> errors = [];
    readonly List<string> heard = [];

    public ScriptTests() : base(new GameOptions { ContentFolder = Directory.CreateTempSubdirectory("scripts-").FullName })
    {
        Log.Written += (level, message, _) => { if (level == Engine.LogLevel.Error) errors.Add(message); };
        ZEventCenter.AddEventListener("said", ev => heard.Add($"{ev.arg}"));
    }

    string Folder => game.Options.ContentFolder;

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(Folder, recursive: true);
    }

    void Pack(params (string Name, string Text)[] scripts)
    {
        var content = Path.Combine(Folder, "content");
        Directory.CreateDirectory(Path.Combine(content, "scripts"));
        File.WriteAllText(Path.Combine(content, "version.txt"), "1.0.0");
        foreach (var (name, text) in scripts) File.WriteAllText(Path.Combine(content, "scripts", name + ".js"), text);
        new Builder(content, Folder).Run("scripts");
    }

    void LoadAndRun()
    {
        JSAssetMgr.Instance.LoadJs();
        ScriptEngine.Instance.Start();
        Until(() => JSAssetMgr.Instance.isLoaded);
    }

    [Fact]
    public void The_first_script_of_the_bundle_runs_once_its_texts_are_there()
    {
        Pack(("Main", "load('Other'); ZEventCenter.DispatchEvent('said', 'main');"), ("Other", "ZEventCenter.DispatchEvent('said', 'other');"));
        LoadAndRun();
        Assert.Equal(["other", "main"], heard);
        Assert.Equal((1f, true), (JSAssetMgr.Instance.loadProgress, JSAssetMgr.Instance.IsLoaded));
        Assert.Null(JSAssetMgr.Instance.GetTextAsset("Assets/Resource/JavaScript/Android/Main.json"));      // handed out already
    }

    [Fact]
    public void The_scripts_that_are_shipped_run_without_an_error()
    {
        new Builder(Folders.Find("content"), Folder).Run("scripts");
        LoadAndRun();
        Assert.Empty(errors);
    }

    [Fact]
    public void A_missing_bundle_is_reported_and_survived()
    {
        LoadAndRun();
        Assert.True(JSAssetMgr.Instance.isLoaded);
        Assert.Contains(errors, e => e.Contains("javascript.uab"));
    }

    [Theory]
    [InlineData("null.x", "line 2")]
    [InlineData("this is not a script", "Unexpected")]
    [InlineData("while (true) {}", "")]
    [InlineData("function f() { f(); } f();", "")]
    [InlineData("AllUpdate.AddUpdate(5)", "line 2")]
    [InlineData("System.IO.File.ReadAllText('/etc/hostname')", "System")]
    public void A_failing_script_is_reported_and_the_next_one_runs(string script, string said)
    {
        Assert.False(ScriptEngine.Instance.Execute("bad", "\n" + script));
        Assert.Contains(said, Assert.Single(errors));
        Assert.True(ScriptEngine.Instance.Execute("good", "ZEventCenter.DispatchEvent('said', 1 + 1);"));
        Assert.Equal(["2"], heard);
    }

    [Fact]
    public void Script_objects_get_frames_events_and_delayed_calls()
    {
        ScriptEngine.Instance.Execute("test", """
            const say = text => ZEventCenter.DispatchEvent('said', text);
            const counter = { n: 0, ZUpdate() { say(++this.n); if (this.n == 2) AllUpdate.RemoveUpdate(this); } };
            AllUpdate.AddUpdate(counter);
            AllUpdate.AddUpdate(counter);
            const hear = ev => { say('heard ' + ev.arg); ZEventCenter.RemoveEventListener('ask', hear); };
            ZEventCenter.AddEventListener('ask', hear);
            BehaviourUtil.JSDelayCall(0.5, () => say('late'));
            """);
        ZEventCenter.DispatchEvent(new ZEvent("ask", 7));
        ZEventCenter.DispatchEvent(new ZEvent("ask", 8));
        game.StepFor(1);
        Assert.Equal(["heard 7", "1", "2", "late"], heard);
        Assert.Empty(errors);
    }

    [Fact]
    public void Json_uses_the_names_of_fields_and_properties()
    {
        Assert.Equal("""{"Name":"李","id":3}""", JSON.stringify(new { Name = "李", id = 3 }));
        Assert.Equal("", JSON.stringify(1, null));
        Assert.Equal(4, (int)JSON.parse("""{"a":[3,4]}""")!["a"]![1]!);
    }
}
