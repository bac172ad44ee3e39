namespace Bannerhall.Game.Tests;

public sealed class StartUpTests : GameTest
{
    readonly List<string> said = [];

    /// <summary>Ends after some updates; 0 ends inside its activation.</summary>
    sealed class Step(List<string> said, int updates) : FlowBase
    {
        int left;

        public override void Activate()
        {
            base.Activate();
            left = updates;
            isComplete = left == 0;
            said.Add($"{name} on");
        }

        public override void FlowUpdate(float duringTime)
        {
            if (--left == 0) isComplete = true;
        }

        public override void OnComplete() => said.Add($"{name} off");
    }

    Step Make(string name, int updates) => new(said, updates) { name = name };

    [Fact]
    public void A_line_runs_one_step_after_the_other()
    {
        var line = new FlowContainerLine();
        line.AddFlow(Make("a", 0));
        line.AddFlow(Make("b", 2));
        AllUpdate.AddUpdate(line);
        line.Activate();
        Assert.Equal(["a on"], said);
        game.Step(Frame);
        Assert.Equal(["a on", "a off", "b on"], said);
        game.Step(Frame);
        game.Step(Frame);
        Assert.False(line.isComplete);
        game.Step(Frame);
        Assert.Equal(["a on", "a off", "b on", "b off"], said);
        Assert.True(line.isComplete);
        game.StepFor(1);
        Assert.Equal(4, said.Count);
    }

    [Fact]
    public void Steps_side_by_side_are_complete_one_frame_after_the_last()
    {
        var both = new FlowContainerAnd();
        both.AddFlow(Make("a", 1));
        both.AddFlow(Make("b", 3));
        both.Activate();
        for (var i = 0; i < 3; i++) both.ZUpdate();
        Assert.False(both.isComplete);
        both.ZUpdate();
        Assert.True(both.isComplete);
        Assert.Equal("b off", said[^1]);
    }

    [Fact]
    public void A_line_without_steps_is_complete_at_once()
    {
        var line = new FlowContainerLine();
        line.Activate();
        Assert.True(line.isComplete);
    }

    sealed class Board(List<string> said) : StartUpBoard
    {
        public override void SetDescri(string text) => said.Add(text);
    }

    [Fact]
    public void A_client_without_its_content_says_what_is_missing()
    {
        StartUpBoard.Instance = new Board(said);
        new SceneObject("start").Add<GameInitialize>();
        Until(() => said.Exists(text => text.Contains("abdepends.uab")));
    }

    [Fact]
    public void The_tree_s_steps_are_listed_in_its_order()
    {
        Assert.Equal(["防沉迷系统", "检测更新", "解压资源", "加载js文件", "加载配置文件", "初始化本地数据", "资源管理初始化", "游戏逻辑初始化", "初始化js引擎"],
            GameInitialize.MakeTree().GetChilds().Select(c => c.name));
    }

    [Fact]
    public void Stored_settings_outlive_the_game()
    {
        StoredSettings.Set("volume", 0.5f);
        StoredSettings.Set("server", "一区");
        StoredSettings.Set("gone", 1);
        StoredSettings.Delete("gone");
        game.Step(Frame);

        using var next = new RunningGame(game.Options);
        using var _ = next.Enter();
        Assert.Equal((0.5f, "一区", false, 7),
            (StoredSettings.GetFloat("volume"), StoredSettings.GetString("server"), StoredSettings.Has("gone"), StoredSettings.GetInt("none", 7)));

        var file = Path.Combine(game.Options.DataFolder, "settings.json");
        game.Dispose();
        foreach (var damaged in new byte[][] { [.. "{ broken"u8], [.. """{"server":" """u8, 0xFF, .. "\"}"u8] })
        {
            File.WriteAllBytes(file, damaged);
            using var third = new RunningGame(game.Options);
            using var __ = third.Enter();
            Assert.Equal("一区", StoredSettings.GetString("server"));
        }

        File.WriteAllText(file, "{ broken");
        File.WriteAllText(file + ".copy", "");
        using var fourth = new RunningGame(game.Options);
        using var ___ = fourth.Enter();
        Assert.Equal("", StoredSettings.GetString("server"));
    }
}
