using Bannerhall.Game;
using Bannerhall.Game.Tests;

namespace Bannerhall.ByLot;

/// <summary>
/// A battle whose squad, stage, speed and taps are chosen by its seed. It tells of errors, of units that stand still without a
/// reason, of a pause that doesn't hold, and of a battle without an end.
/// </summary>
sealed class RandomFight
{
    const int Arena = 4001, Fighters = PlacedHeroRecord.Fighters, MostHeroes = 6, HighestLevel = 80, MostSkills = 20;
    const string NoScreens = "The asset map is not loaded yet";      // told by screens that open: there is no window for them
    const int StepsPerTap = 150, StepsPerPause = 100, PausedSteps = 15, StepsPerWound = 400;
    const int Ice = 2003;      // of the table "buff"; it may come again and again
    const float LongestRest = 4;      // game seconds

    /// <summary>What is fought without the help of a feature's own screens.</summary>
    static readonly HashSet<FunctionType> kinds =
    [
        FunctionType.CBT_normal, FunctionType.CBT_elite, FunctionType.CBT_mingjiang, FunctionType.CBT_Ridere, FunctionType.CBT_Challengedevil,
        FunctionType.CBT_ProvingGrouds, FunctionType.CBT_daily_exp, FunctionType.CBT_daily_copper, FunctionType.CBT_daily_baowu_exp,
        FunctionType.CBT_daily_equip_refine, FunctionType.CBT_daily_baowu_refine,
    ];
    static readonly JSCCheckpointCfg[] stages = [.. TestTables.Set.Rows<JSCCheckpointCfg>().Where(static row => kinds.Contains((FunctionType)row.bigType))];
    static readonly JSCCheckpointCfg[] bossStages = [.. stages.Where(static row => RoadBattle.HasShot(row.id))];
    static readonly int[] heroes = [.. TestTables.Set.Rows<JSCHerosCfg>().Where(static row => row.unadd != 0 && row.id % 1000 < 100).Select(static row => row.id)];
    static readonly float[] speeds = [1, 1.25f, 1.5f];

    readonly Random chance;
    readonly Action<string> fault;
    readonly Dictionary<CombatEntity, (Vector3 Place, double Since)> resting = [];
    readonly List<int> course = [];
    readonly Finger finger;
    float speed;

    /// <summary>Taps at the beginning of a step: what happens later in it comes after the tap.</summary>
    sealed class Finger : Component
    {
        public Action? Tap { get; set; }

        protected override void Update()
        {
            Tap?.Invoke();
            Tap = null;
        }
    }

    /// <param name="fault">Hears what went wrong.</param>
    public RandomFight(int seed, Action<string> fault)
    {
        (chance, this.fault) = (new Random(seed), fault);
        var order = heroes.ToArray();
        chance.Shuffle(order);
        var stage = chance.Next(4) == 0 ? bossStages[chance.Next(bossStages.Length)] : stages[chance.Next(stages.Length)];
        var isDuel = chance.Next(8) == 0;
        var level = Math.Min(HighestLevel, Math.Max(3, stage.need_role_level) + chance.Next(20));
        var squad = order[..chance.Next(1, MostHeroes + 1)];
        What = $"{(isDuel ? Arena : stage.id)} at level {level} with {string.Join(' ', squad)}";
        using var battle = new RoadBattle(isDuel ? Arena : stage.id, level, squad, seed, isDuel ? order[^chance.Next(1, MostHeroes + 1)..] : null,
            inItsScene: chance.Next(4) == 0, power: isDuel ? 0 : stage.power * (0.5 + 2 * chance.NextDouble()), prepare: inputs =>
            {
                foreach (var reserve in squad.Skip(Fighters)) inputs.heroData.GetHeroUnit((uint)reserve)!.state = HERO_STATE.HS_RESCUE;
            })
        {
            AfterStep = Play, Casts = chance.Next(4) > 0, RaisesBanner = chance.Next(3) == 0, IsRight = chance.Next(2) == 0,
        };
        finger = battle.Manager.Object.Add<Finger>();
        SetSpeed();
        battle.Fight();
        if (!battle.IsOver) fault("the battle doesn't end");
        foreach (var error in battle.Errors.Split("\n20"))      // each begins with its date
            if (error.Trim() != "" && !error.Contains(NoScreens, StringComparison.Ordinal)) fault(error[(error.IndexOf('[') + 1)..]);
    }

    public string What { get; }

    /// <summary>Where everybody stood, and with what health, in each step: two battles of one seed are the same to the last bit.</summary>
    public IReadOnlyList<int> Course => course;

    static GameMgr Battle => GameMgr.instance!;
    static Clock Clock => RunningGame.Current.Clock;

    void Play()
    {
        Note();
        if (!Battle.isStart || Battle.isBattleEnd) return;
        var isShow = Battle.IsShowPlaying || ZAD.CameraShotMgr.isCameraShotRunning;      // nobody can tap then
        if (chance.Next(StepsPerPause) == 0 && !isShow) Pause();
        if (chance.Next(StepsPerTap) == 0 && !isShow) Tap();
        if (!Battle.isBattleStart && chance.Next(StepsPerWound) == 0) Bleed();
        Watch();
    }

    static List<CombatEntity> Everybody() => [.. HeroMgr.instance.GetAllHeros(), .. NpcMgr.instance.GetAllMonsters()];

    void Note()
    {
        var now = new HashCode();
        foreach (var unit in Everybody())
        {
            now.Add(unit.position);
            now.Add(unit.hp);
        }
        course.Add(now.ToHashCode());
    }

    void SetSpeed() => ZAD.TimeMgr.AddTimeScale(speed = speeds[chance.Next(speeds.Length)], TimeMgr.GAMESPEED);

    void Pause()
    {
        finger.Tap = static () => ZAD.TimeMgr.AddTimeScale(0, TimeMgr.GAMESPEED);
        RunningGame.Current.Step(TestBattle.Frame);
        var time = Clock.Time;
        for (var step = 0; step < PausedSteps; step++) RunningGame.Current.Step(TestBattle.Frame);
        if (Clock.Time > time) fault("a pause doesn't hold");
        ZAD.TimeMgr.AddTimeScale(speed, TimeMgr.GAMESPEED);
    }

    void Tap()
    {
        var enemies = NpcMgr.instance.GetAllMonsters().FindAll(static unit => unit is { isAttack: true, isDeath: false, isNotSelected: false });
        switch (chance.Next(4))
        {
            case 0: SetSpeed(); break;
            case 1 when HeroMgr.instance.captain.Alive() is { } captain:
                var place = captain.position + Maths.Euler(0, chance.Next(360), 0).Rotate(Vector3.UnitZ) * chance.Next(1, 9);
                var isDouble = chance.Next(2) == 0;
                if (Battle.isBattleStart) captain.SingleMove(place, isDouble);
                else HeroMgr.instance.UpdateTargetPos(place, isDouble, EBehaviorID.Move);
                break;
            case 2 when enemies.Count > 0: HeroMgr.instance.FocusAttack(enemies[chance.Next(enemies.Count)]); break;
            default: Battle.SetAutoMode(!Battle.isAuto); break;
        }
    }

    /// <summary>Some fall, or all, to what the last wave has left on them.</summary>
    void Bleed()
    {
        var squad = HeroMgr.instance.GetAllHeros().ToArray();
        foreach (var hero in squad[..chance.Next(1, squad.Length + 1)]) hero.Suicide();
    }

    /// <summary>Casts, or has just cast: a blow may end a cast in the step in which it began.</summary>
    static bool IsStriking(CombatEntity unit) =>
        unit.fightCtrl is { } skills && (skills.isUsingSkill || Enumerable.Range(0, MostSkills).Any(i => skills.FindSkillByIndex(i) is { isInCD: true }));

    /// <summary>Whoever could fight walks or strikes now and then.</summary>
    void Watch()
    {
        var isPlayed = Battle is { isFrozen: false, isFrozenIdle: false, IsPlayPloting: false, IsShowPlaying: false }
            && !ZAD.TeamSkillMgr.isUseingSkill && !ZAD.CameraShotMgr.isCameraShotRunning;
        var goesOn = isPlayed && Battle.isBattleStart;
        var enemies = NpcMgr.instance.GetAllMonsters();
        var isFight = goesOn && enemies.Exists(static enemy => enemy is { isAttack: true, isDeath: false, isNotSelected: false });
        var isMarch = isPlayed && Battle.isAuto && enemies.Count > 0 && enemies.TrueForAll(static enemy => enemy.IsWaiting);
        foreach (var unit in Everybody())
        {
            var isFree = (isFight || isMarch && unit.unitType == UnitType.Captain)
                && unit is { isDeath: false, isSkillFrozen: false, disMove: false, isPetrified: false, canFight: true, IsWaiting: false }
                && unit.CurrentTarget is not { isKnockingUp: true }      // whom nobody strikes
                && !(unit is Monster && unit.bvrCtrl is { curBehaviorID: EBehaviorID.Sleep or EBehaviorID.Follow })      // in a crowd they wait for room
                && unit.unitType is UnitType.Hero or UnitType.Captain or UnitType.HeroNPC or UnitType.Monster or UnitType.Boss;
            var isHeld = goesOn && unit is { isDeath: false, isSkillFrozen: true } && !unit.buffCtrl.IsHaveBuff(Ice);      // for a close-up, which is short
            if (!isHeld && (!isFree || IsStriking(unit)) || !resting.TryGetValue(unit, out var rest) || unit.position != rest.Place)
                resting[unit] = (unit.position, Clock.Time);
            else if (Clock.Time - rest.Since > LongestRest)
            {
                fault($"{unit.unitType} stands still in {unit.bvrCtrl?.curBehaviorID}{(isHeld ? ", held for a close-up" : "")}");
                resting[unit] = (unit.position, double.PositiveInfinity);      // once is enough
            }
        }
    }
}
