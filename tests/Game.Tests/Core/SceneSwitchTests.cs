namespace Bannerhall.Game.Tests;

public sealed class SceneSwitchTests : GameTest
{
    readonly List<string> heard = [];
    readonly List<int> rates = [];
    readonly Assets assets = new();

    sealed class Assets : SceneAssets
    {
        public bool AreMissing;
        public float Loaded = 1;
        public int Checks;

        public override List<string> Collect(checkpointCfg row) => ["a", "b", "c"];

        public override bool Exist(List<string> names)
        {
            Checks++;
            return !AreMissing;
        }

        public override void LetGo(bool is3D) { }
        public override LoadStep Preload(List<string> names) => new(() => Loaded, () => Loaded == 1);

        public override LoadStep LoadLevel(string asset, string name)
        {
            var load = RunningGame.Current.Scenes.LoadInBackground(name);
            return new LoadStep(() => load.Progress, () => load.IsDone);
        }
    }

    public SceneSwitchTests()
    {
        BattleTables.Add<checkpointCfg>(99, new { sceneName = "login", type = -1 });
        BattleTables.Add<checkpointCfg>(100, new { sceneName = "city", type = 0 });
        BattleTables.Add<checkpointCfg>(7, new { sceneName = "", mapID = 3 });
        LevelConfigManager.Use(new JSCMapDataConfig());
        SceneAssets.Instance = assets;
        foreach (var scene in new[] { "login", "city" }) game.Scenes.Register(scene, () => new SceneObject(scene));

        ZEventCenter.AddEventListener(SceneMgr.SCENE_START_LOAD, scene => heard.Add($"start {scene}"));
        ZEventCenter.AddEventListener(SceneMgr.SCENE_LOAD_OK, scene => heard.Add($"ok {scene}"));
        ZEventCenter.AddEventListener(SceneMgr.PROGRESS_UPDATE, () => rates.Add(ZAD.SceneMgr.Rate));
        Scenes.Init();
        heard.Clear();
    }

    static SceneMgr Scenes => ZAD.SceneMgr;

    [Fact]
    public void A_switch_goes_through_the_loading_scene_and_takes_a_second_at_least()
    {
        Scenes.LoadScene(100);
        Assert.Equal("loading", game.Scenes.CurrentName);
        Assert.True(Scenes.isloading);
        Scenes.LoadScene(99);      // refused while one is running

        game.StepFor(0.9);
        Assert.True(Scenes.isloading);
        game.StepFor(0.4);
        Assert.Equal((false, "city", "city", 100), (Scenes.isloading, game.Scenes.CurrentName, Scenes.curSceneName, Scenes.checkPoint!.id));
        Assert.Equal(["start 0", "ok 100"], heard);
        Assert.Equal(100, rates[^1]);
        Assert.All(rates.Zip(rates.Skip(1)), p => Assert.InRange(p.Second - p.First, 0, 10));
    }

    [Fact]
    public void The_bar_never_runs_ahead_of_the_truth()
    {
        assets.Loaded = 0.5f;
        Scenes.LoadScene(100);
        game.StepFor(3);
        Assert.Equal((25, true), (rates[^1], Scenes.isloading));
        assets.Loaded = 1;
        game.StepFor(2);
        Assert.False(Scenes.isloading);
    }

    [Fact]
    public void Missing_assets_keep_the_player_where_he_is()
    {
        assets.AreMissing = true;
        Assert.False(Scenes.RequestEnter(100));
        Scenes.LoadScene(100);
        Scenes.LoadScene(7);       // its map is missing
        Scenes.LoadScene(12345);   // so is this row
        Assert.Equal((false, null), (Scenes.isloading, Scenes.checkPoint));
        Assert.Empty(heard);
    }

    [Fact]
    public void A_prepared_switch_does_not_check_its_assets_again()
    {
        Assert.True(Scenes.RequestEnter(100));
        Scenes.LoadScene(100);
        Assert.Equal((1, "start 3"), (assets.Checks, heard[0]));
        game.StepFor(2);
        Scenes.LoadScene(100);
        Assert.Equal(2, assets.Checks);
    }

    [Fact]
    public void Who_signs_out_while_a_scene_is_made_does_not_get_it_later()
    {
        using var isMade = new ManualResetEventSlim();
        game.Scenes.Register("city", () =>
        {
            isMade.Wait();
            return static () => _ = new SceneObject("city");
        });
        Scenes.LoadScene(100);
        game.StepFor(1);
        Scenes.Logout();
        Scenes.LoadScene(99);
        game.StepFor(2);
        isMade.Set();
        SpinWait.SpinUntil(() => !game.HasErrands);
        game.StepFor(1);
        Assert.Equal((false, "login", "login"), (Scenes.isloading, Scenes.curSceneName, game.Scenes.CurrentName));
    }
}
