using Bannerhall.ContentBuilder;

namespace Bannerhall.Game.Tests;

/// <summary>A stage of the sample world, fought with its real tables and layout, in automatic mode and without a window.</summary>
sealed class RoadBattle : IDisposable
{
    static readonly Lazy<CameraAnis> shots = new(static () => ShotStep.Read(Folders.Find("content")));
    static readonly Lazy<byte[]> layouts = new(static () => LevelFile.Write(LevelStep.Read(Folders.Find("content"))));

    readonly RunningGame game;
    readonly RunningGame.Entered entered;
    readonly int squad;
    Happening? result;

    /// <param name="lives">How many times the health that heroes have, on both sides: a long fight lets everybody cast.</param>
    /// <param name="layout">Where enemies stand, when it isn't as the stage's own file says.</param>
    public RoadBattle(int stage, int level, int[] heroes, int seed = 1, int[]? rivals = null, bool inItsScene = false,
        Action<CSGameDataMgr>? prepare = null, double power = 0, int lives = 1, byte[]? layout = null)
    {
        squad = heroes.Length;
        RaisesBanner = WantsBanner(stage);
        game = new RunningGame(new GameOptions { Seed = seed });
        entered = game.Enter();
        EDebug.CurrentLogLevels = LogLevel.ERROR | LogLevel.EXCEPT | LogLevel.CRITICAL;
        TestTables.Load();
        UnitTemplates.Source = TestUnits.Template;
        LevelConfigManager.Use(LevelLayoutFile.Read(layout ?? layouts.Value));
        CameraAniCfgMgr.Use(shots.Value);
        var inputs = ZAD.CSGameDataMgr;
        inputs.levelData.LoadData(TestBattle.Json(new { id = stage, stars = 0, surpEnterCount = 0, state = 1 }));
        inputs.playerData.LoadData(TestBattle.Json(new
        {
            ID = 7, name = "玩家", icon = "", rank = 0, lv = level, exp = 0, power = Math.Max(1000, (uint)power), uPower = 1000, devilSkillData = (object?)null,
            Fighting = heroes.Select((hero, i) => new { heroID = hero, location = i + 1 }),
            currentOtherPlayer = rivals == null ? null : new { roleId = 9, type = 0, heroInfoList = rivals.Select((id, i) => Placed(id, level, lives, i)) },
        }));
        var records = heroes.Select(id => Hero(id, level, lives)).ToList();
        if (power > 0) Scale(records, power);
        inputs.heroData.LoadData(TestBattle.Json(new { heroList = records }));
        if (CfgMgr.Instance.GetTrialrobotCfg(stage) is { } floor) inputs.provingGroundData.LoadData(TestBattle.Json(Trial(floor, records)));
        prepare?.Invoke(inputs);
        Manager = inItsScene ? EnterScene(CfgMgr.Instance.GetCheckpointCfg(stage)!.sceneName) : TestBattle.BuildScene();
    }

    /// <summary>The cast as it is drawn, each made when somebody first needs it.</summary>
    static readonly Dictionary<string, Lazy<FigureData>> cast = ContentBuilder.Cast.Read(Folders.Find("content"))
        .Where(static line => line.Words[0].Key == "unit")
        .ToDictionary(static line => "CombatUnit/" + line.Words[1].Key, static line => new Lazy<FigureData>(() => FigureText.Read(line)));

    GameMgr EnterScene(string name)
    {
        Dictionary<string, SceneObject> templates = [];
        UnitTemplates.Source = path => templates.TryGetValue(path, out var known) ? known
            : cast.TryGetValue(path, out var figure) ? templates[path] = FigureTemplates.Make(figure.Value) : null;
        LevelScenes.Register(name, File.ReadAllText(Path.Combine(Folders.Find("content"), "levels", name + ".scene")));
        BattleGrounds.Prepare();
        game.Scenes.Load(name);
        while (GameMgr.instance == null) game.Step(TestBattle.Frame);
        return GameMgr.instance;
    }

    /// <summary>Whether the camera flies to a stage's boss.</summary>
    public static bool HasShot(int stage) => shots.Value.cameraMaps.Exists(map => map.id == stage);

    /// <summary>A little more than a stage asks for.</summary>
    public static double Enough(int stage) => 1.2 * TestTables.Set.Rows<JSCCheckpointCfg>().First(row => row.id == stage).power;

    /// <summary>How many heroes a line-up has room for at a level.</summary>
    public static int PlacesAt(int level) => TestTables.Set.Rows<JSCHeroEmbattleCfg>().Count(place => place.level <= level);

    /// <summary>What a line-up's power is worth to the four who begin the fight:
    /// the others count for what the player reads, and do less for the victory.</summary>
    public static double OfFighters(double power, int places)
    {
        const double first = PlacedHeroRecord.Fighters, shareOfOthers = 0.8, worthOfOthers = 0.2;
        var others = Math.Max(0, places - first);
        return power * (first + worthOfOthers * others) / (first + shareOfOthers * others);
    }

    /// <summary>Whom players have at a level.</summary>
    public static int[] SquadAt(int level) =>
        level < 5 ? [2012, 3012] : level < 10 ? [3011, 3012, 1012] : level < 20 ? [3011, 4011, 1012, 2007] : [3011, 4007, 1005, 2007];

    public GameMgr Manager { get; }

    /// <summary>How the player answers when somebody asks him.</summary>
    public bool IsRight { get; init; }

    /// <summary>The bosses of the first three chapters are overcome with the common banner, as its lesson teaches; later many only look on.</summary>
    public static bool WantsBanner(int stage) => stage is 1008 or 1016 or 1025;

    /// <summary>Whether the common banner is raised, once as newcomers do, and tapped in time.</summary>
    public bool RaisesBanner { get; init; }

    /// <summary>Whether heroes cast their rage skills. Who has never switched that on only watches.</summary>
    public bool Casts { get; init; } = true;

    /// <summary>Whether the waves of element trials and of the wheel come by themselves.</summary>
    public bool CallsWaves { get; init; } = true;

    /// <summary>Looks on, or plays, after each step.</summary>
    public Action? AfterStep { get; init; }

    public bool IsOver => result != null;
    public bool Won => result == GameMgr.GAMEWIN;
    public double Seconds { get; private set; }

    /// <summary>The lowest share of health that the squad as a whole went down to, in percent.</summary>
    public int Worst { get; private set; } = 100;

    static Dictionary<string, object?> Placed(int id, int level, int lives, int index)
    {
        var record = Hero(id, level, lives);
        record["location"] = index + 1;
        return record;
    }

    /// <summary>A floor of the trial grounds, with nobody hurt.</summary>
    static object Trial(JSCTrialrobotCfg floor, List<Dictionary<string, object?>> squad) => new
    {
        heroRealInfo = squad.Select(static (hero, i) => new
        {
            heroUnitCsObj = new Dictionary<string, object?>(hero) { ["location"] = i + 1 }, hp = 100, anger = 20
        }),
        trialRobots = floor.Robots.Select(static robot => new
        {
            npcId = robot.Id, level = robot.Level, nuqi = robot.Rage, intelligence = robot.Intelligence, star = robot.Star, evolve = robot.Evolve
        }),
    };

    /// <summary>Makes the squad worth so much power, counted as the server does.</summary>
    static void Scale(List<Dictionary<string, object?>> squad, double power)
    {
        (string Key, double Worth)[] attributes = [("attack", 0.5), ("phy_def", 1.5), ("mag_def", 1.5), ("hp", 0.1)];
        var times = power / squad.Sum(hero => attributes.Sum(it => it.Worth * (float)hero[it.Key]!));
        foreach (var hero in squad)
            foreach (var (key, _) in attributes) hero[key] = (float)((float)hero[key]! * times);
    }

    const double BetweenTaps = 0.2;      // seconds

    const int ManyStarsFrom = 26, StarsOfNewcomers = 2, MostStars = 14;      // level, stars

    /// <summary>A hero as players have him at a level: evolved, with a third more from his gear.</summary>
    static Dictionary<string, object?> Hero(int id, int level, int lives)
    {
        var row = ZAD.CfgDataMgr.GetherosCfg(id)!;
        var record = TestUnits.HeroRecord(id, row);
        var steps = Enumerable.Range(1, level - 1).Select(l => CfgMgr.Instance.GetHeroUpgradeCfg(JSCHeroUpgradeCfg.IdOf(row.heromajor, l))!).ToList();
        var times = (row.intelligence - 12) * (1 + level / 30);
        float Grown(int born, Func<JSCHeroUpgradeCfg, int> gain) => (int)(1.3f * (born * (1 + 0.15f * (level / 5)) + steps.Sum(gain) * times));
        record["attack"] = Grown(row.attack, static s => s.attack_add);
        record["hp"] = lives * Grown(row.hp, static s => s.hp_add);
        record["phy_def"] = Grown(row.phy_def, static s => s.phy_def_add);
        record["mag_def"] = Grown(row.mag_def, static s => s.mag_def_add);
        record["lv"] = level;
        var skills = Util.GetArticle_Uint(row.skills).Select(static s => ZAD.CfgDataMgr.GetskillCfg((int)s)!).ToList();
        var awakened = skills.Select(static s => s.new_skill).ToHashSet();
        skills.RemoveAll(skill => awakened.Contains(skill.id));      // those come with stars
        if (level < ManyStarsFrom)
        {
            var star = new HeroUnit((uint)id);
            var later = Enumerable.Range(StarsOfNewcomers + 1, MostStars).Select(count => star.GetStarActiveSkill((uint)count)).ToHashSet();
            skills.RemoveAll(skill => later.Contains(skill.id));
        }
        record["skillIdList"] = skills.Select(static s => s.id);
        record["skillLvList"] = skills.Select(s => s.upgrade_begin > 0 ? level : 1);
        record["skillStateList"] = skills.Select(static _ => 1);
        record["skillUpLvIDList"] = skills.Select(s => s.upgrade_begin > 0 ? s.upgrade_begin + level - 1 : -1);
        return record;
    }

    public RoadBattle Fight()
    {
        ZEventCenter.AddEventListener(GameMgr.GAMEWIN, () => result = GameMgr.GAMEWIN);
        ZEventCenter.AddEventListener(GameMgr.GAMELOST, () => result = GameMgr.GAMELOST);
        ZEventCenter.AddEventListener("OPEN_PlotMgr", static _ => ZEventCenter.DispatchEvent(new ZEvent(EventNameMgr.PLOT_END)));
        ZEventCenter.DispatchEvent(new ZEvent("SCENE_LOAD_OK"));
        if (Manager.checkPoint is { } stage)
        {
            ZAD.SceneMgr.checkPoint = stage.cfg;
            LevelDate.StageEntered.Raise((int)stage.id);      // camera shots wait for their moment from here on
        }
        if (CallsWaves && Manager.passType == PassType.PT_KillTipAttrMonster) CallWaves();
        if (CallsWaves && Manager.functionType == FunctionType.CBT_daily_copper) SpinWheels();
        if (Manager.checkPoint?.cfg?.enterPlotId > 0) ZEventCenter.DispatchEvent(new ZEvent(EventNameMgr.PLOT_END));
        ZEventCenter.AddEventListener(WildernessAdventureMgr.Met, (_, ai) =>
        {
            Manager.UnLockNpcBehaviour();
            WildernessAnswerFaceMdt.Answered.Raise(IsRight ? 1 : 0, ai);
        });
        ZEventCenter.AddEventListener(GameMgr.WaveBegun, Ambush);
        var banner = ZAD.TeamSkillMgr;
        banner.Init();
        banner.GetCurSkill((int)(Manager.checkPoint?.id ?? 0));
        banner.residueDegree = banner.allTimes = RaisesBanner ? 1 : 0;
        ZEventCenter.AddEventListener(TeamSkillMgr.TEAM_SKILL_END, static () => HeroMgr.instance.RemoveBuffOnTeamEnd());      // as the battle screen does it
        var (auto, sinceTap) = (false, 0.0);
        for (; !IsOver && Seconds < 400; Seconds += TestBattle.Frame)
        {
            game.Step(TestBattle.Frame);
            AfterStep?.Invoke();
            if (!auto && Manager.isStart) Manager.SetAutoMode(auto = true);
            if (!Manager.isBattleStart || Manager.isBattleEnd) continue;
            Worst = Math.Min(Worst, (int)(HeroMgr.instance.GetAllHeros().Sum(static h => h.hp / h.maxHp) * 100 / squad));
            if (banner.isUseingSkill)
            {
                sinceTap += TestBattle.Frame;
                if (sinceTap < BetweenTaps || banner.curUseingSkill is { IsTimed: true } && !(banner.isCanClick && banner.progresslei >= banner.gradePoint))
                    continue;
                banner.AddExp();
                sinceTap = 0;
                continue;
            }
            if (banner.rageRate >= 1 && banner.residueDegree > 0 && banner.UseSkill())
            {
                HeroMgr.instance.AddBuffOnTeamSkill();
                continue;
            }
            if (!Casts) continue;
            foreach (var hero in HeroMgr.instance.GetAllHeros())       // as the battle screen does it
                if (hero.GetActiveSkill() is { } skill && hero.fightCtrl!.UseSkillAuto(skill, null))
                {
                    banner.AddRage();
                    break;
                }
        }
        return this;
    }

    // The tutorial brings them, the first time.
    void Ambush(int wave)
    {
        var stage = Manager.checkPoint?.id;
        if (TestTables.Set.Rows<JSCGuideCfg>().Any(step => step.stayFBId == stage && step.triggerEnemyRound == wave))
            NpcMgr.instance.CreatGuideNpcs(0, canFight: true);
    }

    // In element trials the battle screen does it, after it has told whom the next one asks for.
    static void CallWaves()
    {
        ZEventCenter.AddEventListener(GameMgr.BATTLE_ENDED, static () => Next());
        Next();

        static void Next() => BehaviourUtil.DelayCall(5, static () => NpcMgr.CurentGroupDeath_NPC.Raise());
    }

    // The wheel of the copper challenge says who comes next. It is a screen of its own.
    static void SpinWheels()
    {
        const float turning = 8;
        var left = DailyTurntableMgr.MAX_ZHUANPAN_COUNT;
        ZORUR.DailyTurntableMgr.Clear();
        ZEventCenter.AddEventListener(EventNameMgr.EV_DAILY_OPEN_ZHUANPAN, _ => Spin());
        Spin();

        void Spin() => BehaviourUtil.DelayCall(turning, () =>
        {
            var spin = DailyTurntableMgr.Roll(isLast: --left == 0, RunningGame.Current.Random.Range);
            DailyTurntableMgr.SpinEnded.Raise(spin.npcType, spin.NumIndex, left);
            NpcMgr.CurentGroupDeath_NPC.Raise();
        });
    }

    /// <summary>What the game wrote into its log as errors.</summary>
    public string Errors => TestFolder.Errors(game.Options.DataFolder);

    public void Dispose()
    {
        entered.Dispose();
        game.Dispose();
        TestFolder.Delete(game.Options.DataFolder);
    }
}
