namespace Bannerhall.Game;

/// <summary>
/// The player's squad: makes its units, keeps its captain and its reserves, and walks it through the level. Lives for
/// the whole game; <see cref="Init"/> builds the squad of one battle, <see cref="Clear"/> lets it go.
/// </summary>
public sealed partial class HeroMgr : IZUpdate
{
    public static readonly GameEvent<int, bool> Fell = new(EventNameMgr.REFRESH_FIGHTDATA);
    public static readonly GameEvent<int, CombatEntity?, bool, int> PlaceChanged = new(EventNameMgr.REFRESH_FIGHTUI);

    public static readonly GameEvent StoryDeath = new(PanelEventID.STORY_TRIGGERDEAD);

    public static readonly GameEvent<Hero> HERO_DEAD = new("HERO_DEAD");
    public static readonly GameEvent<Transform> FOCUS_ATTACK = new("FOCUS_ATTACK");
    public static readonly GameEvent<Hero> CREAT_NPC_HERO = new("CREAT_NPC_HERO");
    public static readonly GameEvent<int> GADSKILL = new("GADSKILL");

    /// <summary>The hero row of the devil units.</summary>
    public const int GADHEROID = 99999;

    const int FirstReserve = PlacedHeroRecord.Fighters;
    const int AppearEffect = 366;

    static readonly PerGame<HeroMgr?> current = new();
    public static HeroMgr instance => current.Value ??= new();

    readonly List<Hero> herolist = [];
    readonly List<CSHeroUnit> subHeroList = [];
    List<CSHeroUnit?> heroUnits = [];
    int heroIndex = FirstReserve;
    int subHeroFightNum;
    JSCLevelHeroConfig? herosCfg;
    SceneObject? heroContainer;
    GameMgr gameMgr = null!;
    Hero? gadHero;

    public Hero? captain { get; set; }
    public bool isWaitTargetReached { get; set; }

    /// <summary>The server expects this side to win a fight of the arena.</summary>
    public bool isPowerBuff;

    public int killMonsterCount, deadHeroNum;

    /// <summary>Rage skills that the squad has cast, and heroes who fell with theirs ready.</summary>
    public int rageSkillsCast, fellReady;

    /// <summary>Sums of full health, for the star conditions.</summary>
    public float friendsNpcMaxHp, herosMaxHp, biaocheMaxHp;

    checkpointCfg Stage => gameMgr.checkPoint!.cfg!;

    public void Init()
    {
        gameMgr = GameMgr.instance!;
        herosCfg = LevelConfigManager.instance.GetHeroConfig(gameMgr.level);
        deadHeroNum = killMonsterCount = subHeroFightNum = rageSkillsCast = fellReady = 0;
        herosMaxHp = friendsNpcMaxHp = biaocheMaxHp = 0;
        gadHero = null;
        goesByItself = false;
        heroContainer = RunningGame.Current.Objects.Find("Heros") ?? new SceneObject("Heros");
        heroUnits = ZAD.CSGameDataMgr.heroData.GetFightingHeroUntis(FunctionType.CBT_none);
        CreateHeros(heroUnits, FirstReserve);
        heroIndex = Math.Min(herolist.Count, FirstReserve);      // an empty fighting place lets the reserves move up
        InitSubHeros();
        captain = GetCaptain();
        SetHeroPos();
        if (GetCameraTarger() is { } followed) CameraHelper.instance?.csf?.ChangeTarget(followed);
    }

    /// <summary>Between line-ups the first places fight whatever their state; elsewhere all who are set to fight.</summary>
    public void CreateHeros(List<CSHeroUnit?> entries, int count)
    {
        var byPlace = gameMgr.passType.FightsByPlace();
        for (var i = 0; i < entries.Count; i++)
            if (entries[i] is { } entry && (byPlace ? i < count : entry.state == HERO_STATE.HS_FIGHTING)) CreateHero(entry, isCaptain: i == 0);
        if (gameMgr.passType == PassType.PT_Fight_GadSkill) CreateDevil();
    }

    public Hero? CreateHero(CSHeroUnit entry, bool isCaptain)
    {
        if (UnitTemplates.Copy(entry.ResourcesName, heroContainer) is not { } model) return null;
        var hero = (Hero)model.Add(HeroFactory.Make((int)entry.id, entry.AttackType));
        hero.Create(entry);
        herolist.Add(hero);
        hero.unitType = isCaptain ? UnitType.Captain : UnitType.Hero;
        return hero;
    }

    void CreateDevil()
    {
        var devil = ZAD.CSGameDataMgr.playerData.devilSkillData;
        if (DevilRow.With(devil) is not { } row) return;
        gadHero = new SceneObject("Gad", heroContainer).Add<Hero>();
        gadHero.Create(row, new JSCLevelHeroPointConfig(), DevilRow.Skills(devil));
        gadHero.unitType = UnitType.Gad;
        gadHero.GadInit();
    }

    void InitSubHeros()
    {
        subHeroList.Clear();
        if (!Stage.IsExtryHero) return;
        for (var i = heroIndex; i < heroUnits.Count && subHeroList.Count < Stage.ExtryHeroNum; i++)
            if (heroUnits[i] is { } reserve) subHeroList.Add(reserve);
    }

    public Hero? GetCaptain() => herolist.Find(static h => h.unitType == UnitType.Captain) ?? herolist.FirstOrDefault();

    /// <summary>The oldest unit takes the lead.</summary>
    public void ChangeCaptain()
    {
        if (herolist.Count == 0) return;
        captain = herolist[0];
        captain.unitType = UnitType.Captain;
        SetCameraTargetObjPoint(captain, false);
        GoOn();      // only a captain asks for the next leg
    }

    /// <summary>A hero of the tutorial comes to help.</summary>
    public void CreatGuideNpcs(int round)
    {
        var helpers = LevelConfigManager.instance.GetGuideHeroConfig(gameMgr.level);
        if (helpers == null || round >= helpers.idList.Count || round >= helpers.pointList.Count) return;
        CreatGuideHeroNpc(helpers.idList[round], helpers.pointList[round]);
    }

    public Hero? CreatGuideHeroNpc(int heroId, JSCLevelHeroPointConfig start)
    {
        const float JoinsAfter = 0.8f;
        if (ZAD.CfgDataMgr.GetherosCfg(heroId) is not { } row)
        {
            EDebug.Log($"mapid:{heroId}在hero表未找到...这是致命性错误");
            return null;
        }
        if (UnitTemplates.Copy(row.icon, heroContainer) is not { } model) return null;
        var hero = model.Add<Hero>();
        hero.Create(row, start, null);
        hero.OnTriggerFun(AppearEffect);
        AddHero(hero);
        hero.AddDelayId(BehaviourUtil.DelayCall(JoinsAfter, () =>
        {
            EnterHeroBattle(hero);
            CREAT_NPC_HERO.Raise(hero);
        }));
        return hero;
    }

    public void AddHero(CombatEntity unit)
    {
        if (unit is Hero hero) herolist.Add(hero);
    }

    public CSHeroUnit? GetHeroUnit(int id) => heroUnits.Find(u => u != null && u.id == id);
    public List<CSHeroUnit?> GetHeroUnits() => heroUnits;
    public List<CSHeroUnit> GetSubHeroList() => subHeroList;
}
