using System.Text.Json;
using Bannerhall.ContentBuilder;

namespace Bannerhall.Game.Tests;

/// <summary>
/// A battle without a window: small tables, a layout, the inputs as JSON, a bare scene. Change what a test is about,
/// then <see cref="Start"/> it and <see cref="RunToEnd"/>.
/// </summary>
sealed class TestBattle : IDisposable
{
    public const double Frame = 1 / 30.0;

    readonly RunningGame.Entered entered;

    public TestBattle(int seed = 1)
    {
        Game = new RunningGame(new GameOptions { Seed = seed });
        entered = Game.Enter();
        EDebug.CurrentLogLevels = LogLevel.ERROR | LogLevel.EXCEPT | LogLevel.CRITICAL;
        TestUnits.AddTables();
        UnitTemplates.Source = TestUnits.Template;
    }

    public RunningGame Game { get; }
    public GameMgr Manager { get; private set; } = null!;
    public HeroMgr Squad => HeroMgr.instance;
    public NpcMgr Enemies => NpcMgr.instance;

    /// <summary>"GAMEWIN" or "GAMELOST" once it is over.</summary>
    public string Result { get; private set; } = "";

    public CSCheckFinishData? Finish { get; private set; }

    public string Layout { get; set; } = """
        level 1  scene test
        squad  spacing 2
          10 0 5
          12 0 5
          10 0 3
          12 0 3
        path
          10 0 15
          10 0 30
        wave  distance 8
          5001  9 0 25  facing 180  level 1
          5001  11 0 25  facing 180  level 1
        """;

    /// <summary>Columns of the stage's row that differ from an ordinary stage's.</summary>
    public object Stage { get; set; } = new { };

    public uint StarsBefore { get; set; }

    /// <summary>The line-up: hero ids by place.</summary>
    public int[] Lineup { get; set; } = [101, 102, 103, 104];

    /// <summary>Changes a hero's record before it goes into battle.</summary>
    public Action<Dictionary<string, object?>> Train { get; set; } = static _ => { };

    public object? Opponent { get; set; }

    /// <summary>Casts the heroes' rage skills as soon as they are ready, as the battle screen does in automatic mode.</summary>
    public bool CastsRageSkills { get; set; }

    public TestBattle Start(bool auto = true)
    {
        BattleTables.Add<checkpointCfg>(1, TestUnits.Stage, Stage);
        LevelConfigManager.Use(LevelLayoutFile.Read(LevelFile.Write([LevelText.Parse(Layout, "test.level")])));
        LoadInputs();
        Manager = BuildScene();
        ZEventCenter.AddEventListener(GameMgr.GAMEWIN, OnWon);
        ZEventCenter.AddEventListener(GameMgr.GAMELOST, OnLost);
        ZEventCenter.DispatchEvent(new ZEvent("SCENE_LOAD_OK"));
        Until(() => Manager.isStart, 5);
        if (auto) Manager.SetAutoMode(true);
        return this;
    }

    /// <summary>Leaves the battle as the scene manager does; another one may be started.</summary>
    public void Leave()
    {
        ZEventCenter.DispatchEvent(new ZEvent("SCENE_START_LOAD"));
        ZEventCenter.RemoveEventListener(GameMgr.GAMEWIN, OnWon);
        ZEventCenter.RemoveEventListener(GameMgr.GAMELOST, OnLost);
        foreach (var root in Game.Objects.Roots.ToArray())
            if (!root.KeepAcrossScenes) root.DestroyNow();
        Result = "";
    }

    void LoadInputs()
    {
        var inputs = ZAD.CSGameDataMgr;
        inputs.levelData.LoadData(Json(new { id = 1, stars = StarsBefore, surpEnterCount = 0, state = 1 }));
        inputs.playerData.LoadData(Json(new
        {
            ID = 7, name = "玩家", icon = "", rank = 0, lv = 10, exp = 0, power = 1000, uPower = 1000, devilSkillData = (object?)null,
            Fighting = Lineup.Select((hero, i) => new { heroID = hero, location = i + 1 }), currentOtherPlayer = Opponent,
        }));
        inputs.heroData.LoadData(Json(new { heroList = Lineup.Where(id => id > 0).Select(Hero) }));
    }

    Dictionary<string, object?> Hero(int id)
    {
        var record = TestUnits.HeroRecord(id, ZAD.CfgDataMgr.GetherosCfg(id)!);
        Train(record);
        return record;
    }

    /// <summary>What a battle looks for in its scene, and nothing more.</summary>
    public static GameMgr BuildScene()
    {
        _ = new SceneObject("Heros");
        _ = new SceneObject("Monsters");
        var ui = new SceneObject("UIBY3D", new SceneObject("UI Root"));
        foreach (var part in (string[])["Blood", "Progress", "HeadUpBlood"]) _ = new SceneObject(part, ui);
        var camera = new SceneObject("Main Camera") { Tag = "MainCamera" };
        camera.Add<Camera>();
        camera.Add<CameraSmoothFollow>();
        camera.Add<CameraHelper>();
        _ = new SceneObject("EffectCamera", camera);
        var ground = new SceneObject("ground") { Layer = "Ground" };
        ground.Transform.Position = new Vector3(0, -0.5f, 0);
        ground.Add<BoxCollider>().Size = new Vector3(400, 1, 400);
        return new SceneObject("GameMgr").Add<GameMgr>();
    }

    void OnWon(CSCheckFinishData? result) => (Result, Finish) = (GameMgr.GAMEWIN.Name, result);
    void OnLost() => Result = GameMgr.GAMELOST.Name;

    /// <summary>Steps until something is so; fails when it does not come about in time.</summary>
    public void Until(Func<bool> isSo, double seconds = 60)
    {
        for (var left = seconds; !isSo(); left -= Frame)
        {
            Assert.True(left > 0, $"not after {seconds} s");
            Step();
        }
    }

    public void StepFor(double seconds)
    {
        for (var left = seconds; left > 1e-9; left -= Frame) Step();
    }

    void Step()
    {
        Game.Step(Frame);
        if (!CastsRageSkills || !Manager.isBattleStart || Manager.isBattleEnd) return;
        foreach (var hero in Squad.GetAllHeros())
            if (hero.GetActiveSkill() is { } skill && hero.fightCtrl!.UseSkillAuto(skill, null)) return;
    }

    public TestBattle RunToEnd(double seconds = 300)
    {
        Until(() => Result != "", seconds);
        Assert.True(Errors == "", Errors);
        return this;
    }

    /// <summary>What the game wrote into its log as errors.</summary>
    public string Errors => TestFolder.Errors(Game.Options.DataFolder);

    public static string Json(object? value) => JsonSerializer.Serialize(value);

    public void Dispose()
    {
        entered.Dispose();
        Game.Dispose();
        TestFolder.Delete(Game.Options.DataFolder);
    }
}
