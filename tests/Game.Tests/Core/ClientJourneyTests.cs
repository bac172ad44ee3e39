namespace Bannerhall.Game.Tests;

/// <summary>The client with its real content, from its first frame on.</summary>
public sealed class ClientJourneyTests : GameTest
{
    readonly List<string> said = [];

    public ClientJourneyTests() : base(new GameOptions { ContentFolder = TestContent.Folder, Seed = 1 })
    {
        StartUpBoard.Instance = new Board(said);
        new SceneObject("start").Add<GameInitialize>();
        Until(() => IsAt("Login"));
    }

    sealed class Board(List<string> said) : StartUpBoard
    {
        public override void SetDescri(string text) => said.Add(text);
        public override void ShowAAS() => said.Add("advice");
        public override void ShowAASEnd() => said.Add("no advice");
        public override void Close() => said.Add("closed");
    }

    /// <summary>Stands for scenes that are not built for these tests.</summary>
    sealed class AnyScene : SceneAssets
    {
        public override bool Exist(List<string> names) => true;

        public override LoadStep LoadLevel(string asset, string name)
        {
            RunningGame.Current.Scenes.Register(name, () => new SceneObject(name));
            var load = RunningGame.Current.Scenes.LoadInBackground(name);
            return new LoadStep(() => load.Progress, () => load.IsDone);
        }
    }

    bool IsAt(string scene) => game.Scenes.CurrentName == scene && !ZAD.SceneMgr.isloading;

    void EnterCity()
    {
        SceneAssets.Instance = new AnyScene();
        ZORUR.FaceCenter.OpenLoadingFace();
        ZAD.SceneMgr.LoadScene(SceneMgr.MainCity);
    }

    [Fact]
    public void The_client_starts_and_arrives_at_the_login_scene()
    {
        Assert.Equal(["advice", "正在检查更新...", "加载JS引擎中...", "加载资源中...", "初始化本地数据...", "资源管理初始化...", "closed"], said.Where(static line => line != "no advice"));
        game.StepFor(4);
        Assert.Contains("no advice", said);
        Assert.Equal((30, false, SceneMgr.LoginScene), (game.TargetFrameRate, EDebug.Enabled, ZAD.SceneMgr.checkPoint!.id));
        Assert.Null(game.Objects.Find("start")!.Get<GameInitialize>());
    }

    [Fact]
    public void Black_hides_a_change_of_graphics_and_never_the_start()
    {
        var black = game.Objects.Find("UI Root/Camera/Panel_over_effect/Texture_black_mask")!.Get<Widget>()!;
        game.StepFor(1);
        game.WorldResolution = null;      // as it is until the start has applied the stored choice
        GameQutilyCtr.QualityChosen.Raise(null);
        Assert.Equal(0, black.Alpha);
        GameQutilyCtr.QualityChosen.Raise((int)GameQuality.P_HD);
        Assert.Equal(1, black.Alpha);
    }

    [Fact]
    public void The_loading_screen_stands_until_the_scene_is_ready()
    {
        EnterCity();
        game.StepFor(0.5);
        var face = ZORUR.FaceCenter.loadingFaceMdt!;
        Assert.True(face.isOpen);
        Assert.NotEqual("", face.view.loading_txt.Text);
        Assert.InRange(face.view.ProgressBar_sdr.Value, 0.05f, 0.6f);      // how far it is depends on the machine
        Until(() => IsAt("MainUI"));
        Assert.False(face.isOpen);
    }

    [Fact]
    public void Logging_out_of_play_ends_at_the_login_scene()
    {
        var called = 0;
        ZAD.Logout(() => called++);
        Assert.Equal(1, called);      // there is nothing to leave yet

        EnterCity();
        Until(() => IsAt("MainUI"));
        BehaviourUtil.DelayCall(0.1f, () => called += 100);
        ZAD.Logout(() => called++);
        Until(() => IsAt("Login"));
        Assert.Equal((99, 1), (ZAD.SceneMgr.checkPoint!.id, called));
    }

    [Fact]
    public void Logging_out_during_a_switch_gives_it_up()
    {
        List<object?> arrived = [];
        ZEventCenter.AddEventListener(SceneMgr.SCENE_LOAD_OK, scene => arrived.Add(scene));
        EnterCity();
        Until(() => ZAD.SceneMgr.isloading);
        ZAD.Logout(null);
        Until(() => IsAt("Login"));
        Assert.Equal([99], arrived);
    }

    [Fact]
    public void The_developer_console_opens_with_its_key_and_runs_commands()
    {
        game.Input.KeyDown(Key.BackQuote);
        game.Step(Frame);
        Assert.Null(ZORUR.FaceCenter.gmMdt);      // the debug switch is off

        ShowError.isShow = true;
        game.Input.KeyUp(Key.BackQuote);
        game.Input.KeyDown(Key.BackQuote);
        Until(() => ZORUR.FaceCenter.gmMdt is { isOpen: true });
        game.StepFor(0.5);
        Submit("cd fps 60");
        Submit("cd nonsense");
        Submit("801_lv_100");
        Assert.Equal((60, "cd fps 60\ncd nonsense\n801_lv_100\n"), (game.TargetFrameRate, ZORUR.FaceCenter.gmMdt!.view.info_txt.Text));
        ZORUR.FaceCenter.CloseGM();
        Until(() => !ZORUR.FaceCenter.gmMdt.isOpen);

        void Submit(string line)
        {
            game.Input.Type(line);
            game.Step(Frame);
            game.Input.KeyDown(Key.Enter);
            game.Step(Frame);
            game.Input.KeyUp(Key.Enter);
            game.Step(Frame);
        }
    }
}
