using System.Collections.Frozen;

namespace Bannerhall.Game;

/// <summary>
/// What one kind of battle does in its own way; what stands here is what most do. Each has a class beside its feature, which is found by itself:
/// <code>sealed class TrialBattle() : BattleKind(FunctionType.CBT_ProvingGrouds) { public override bool HasOwnLineup => true; }</code>
/// One object serves all games, so it keeps nothing.
/// </summary>
/// <param name="type">The column bigType of its stages.</param>
/// <param name="result">Their column finishType, where the kind has a result of its own.</param>
partial class BattleKind(FunctionType type, FinishPanelType result = FinishPanelType.Instance)
{
    static readonly FrozenDictionary<FunctionType, BattleKind> all = Find();
    static readonly FrozenDictionary<FinishPanelType, BattleKind> withResult = all.Values.Where(static kind => kind.Result != FinishPanelType.Instance)
        .DistinctBy(static kind => kind.Result).ToFrozenDictionary(static kind => kind.Result);
    static readonly BattleKind usual = new(FunctionType.CBT_none);

    public FunctionType Type { get; } = type;
    public FinishPanelType Result { get; } = result;

    public static BattleKind Of(FunctionType type) => all.GetValueOrDefault(type, usual);

    /// <summary>The one whose result is shown.</summary>
    public static BattleKind Of(FinishPanelType result) => withResult.GetValueOrDefault(result, usual);

    /// <summary>Of the battle that is going on.</summary>
    public static BattleKind Running => GameMgr.instance?.Kind ?? usual;

    protected static LevelMgr Flow => ZORUR.LevelMgr;
    protected static GameDataMgr Data => ZORUR.GameDataMgr;

    /// <summary>What the battle has copies of.</summary>
    protected static CSGameDataMgr Copies => ZAD.CSGameDataMgr;

    static FrozenDictionary<FunctionType, BattleKind> Find()
    {
        Dictionary<string, BattleKind> found = [];
        AddKinds(found);
        return found.Values.ToFrozenDictionary(static kind => kind.Type);
    }

    static partial void AddKinds(Dictionary<string, BattleKind> all);

    // Into it.

    /// <summary>The rules of entering. The player hears why not.</summary>
    public virtual bool MayEnter(CheckPointUnit stage) => true;

    /// <param name="isFloat">The player hears why not.</param>
    /// <param name="isMany">Several times at once.</param>
    public virtual bool MaySweep(CheckPointUnit stage, bool isFloat, bool isMany) => true;

    /// <summary>Others than the player's line-up fight: nobody asks about its empty places.</summary>
    public virtual bool HasOwnLineup => false;

    public virtual void AskToEnter() => Flow.AskServer();

    /// <summary>The fight can be watched again.</summary>
    public virtual bool IsRecorded => false;

    /// <summary>The one mirror more that the battle needs a copy of.</summary>
    public virtual CallJSApi.JsObjToCSID Needs => 0;

    /// <summary>The event that doubles what is won.</summary>
    public virtual ActitityType? Doubling => null;

    // Who fights. What is asked before the battle reads the mirrors, what is asked in it the copies.

    /// <summary>Heroes that have to be loaded.</summary>
    public virtual IEnumerable<int> HeroIds => (Player.Fighting ?? []).Select(static place => (int)place.heroID);

    /// <summary>Monsters that have to be loaded and don't stand in the layout.</summary>
    public virtual IEnumerable<int> MonsterIds => [];

    /// <summary>Skills that have to be loaded and belong to none of the heroes.</summary>
    public virtual IEnumerable<int> SkillIds => [];

    /// <summary>The player's side by its places, empty ones last.</summary>
    public virtual List<CSHeroUnit?> Squad =>
        ReplayMgr.Instance.IsPlayREC ? ReplayMgr.Instance.GetMineCSHeroUnits() : Copies.heroData.Placed();

    /// <summary>The other side in a battle between line-ups, by its places.</summary>
    /// <param name="heroes">Those of the other player.</param>
    public virtual List<CSHeroUnit?> Opponents(CSHeroUnit[] heroes) => CSHeroData.ByLocation([.. heroes]);

    /// <summary>Against a line-up, not the waves of the layout.</summary>
    public virtual bool IsDuel => false;

    /// <summary>Lets others than heroes take the places of the line-up.</summary>
    /// <returns>False when heroes do.</returns>
    public virtual bool PlaceRobots(NpcMgr enemies) => false;

    /// <param name="ofLayout">The level that the layout gives it.</param>
    public virtual int LevelOf(Monster unit, int ofLayout) => ofLayout;

    /// <summary>A boss that others fight, too, as they have left it.</summary>
    public virtual SharedBoss? BossOf(monstersCfg row) => null;

    /// <summary>Gives a hero of the player what the mode is worth to him.</summary>
    public virtual void Strengthen(Hero hero) { }

    public virtual void Strengthen(HeroNpc opponent) { }

    /// <summary>The same as lines for the player.</summary>
    public virtual List<string> TellBonuses(GameMgr battle) => [];

    // In it.

    /// <summary>Adds to the battle's screen what belongs to the mode.</summary>
    public virtual void SetUp(CombatFaceMdt screen) { }

    /// <summary>Opens the screen with two line-ups, their names and powers.</summary>
    public virtual void OpenDuel() { }

    /// <summary>Who is named on the other side.</summary>
    public virtual (string Name, double Power, List<int> Heroes) Opponent =>
        Player.currentOtherPlayer is { } other ? (other.name, other.power, other.GetHeroIDList()) : ("", 0, []);

    /// <summary>What was done until then counts, even when the player leaves.</summary>
    public virtual bool CountsUntilLeft => false;

    /// <summary>All heroes have fallen, and it is a victory.</summary>
    public virtual bool IsWonByFalling(GameMgr battle) => CountsUntilLeft;

    /// <summary>What is picked up is paid.</summary>
    public virtual bool PaysWhatIsPickedUp => true;

    /// <summary>Health and rage stay as they are for the next fight.</summary>
    public virtual bool KeepsWounds => false;

    /// <summary>The same as lines, one for each unit; see <see cref="GameMgr.SendSaveHpMpData"/>.</summary>
    public virtual void TakeWounds(string own, string enemies, bool isWin) { }

    /// <summary>Counts the damage of heroes that are in nobody's collection.</summary>
    /// <returns>False for those who are.</returns>
    public virtual bool CountHurt(int hero, bool isOwn, float damage) => false;

    // How it ends.

    /// <summary>What else the server is told of a victory.</summary>
    public virtual void Win(ReqChapterFinishData finish, CSCheckFinishData result) { }

    public virtual void Lose() => Flow.ShowDefeat();

    /// <summary>A screen that is opened here asks the server itself; the usual one waits for its answer.</summary>
    public virtual void ShowVictory() => GameMgr.REQCHECKFINISH.Raise(null);

    public virtual void ShowDefeat() => LevelMgr.ShowLoseFace();

    /// <summary>Tells the mode's own server how the battle ended. The stage's hears it afterwards.</summary>
    public virtual void Report(ReqChapterFinishData finish, bool isWin) { }

    /// <summary>Heroes that fight in place of the line-up; null where it fights itself.</summary>
    public virtual List<HeroUnit>? Fighters => null;

    /// <summary>The result offers the same stage again.</summary>
    public virtual bool CanRetry => false;

    /// <param name="entries">For who has to ask before how many entries are left.</param>
    public virtual void Retry(OneAnswer entries) { }

    // The way back.

    /// <summary>Where the player comes from, and goes back to.</summary>
    public virtual PanelID ReturnsTo => PanelID.None;

    /// <summary>Opens that screen; from the city.</summary>
    public virtual void ComeBack() => ReturnScreens.Open(ReturnsTo);

    /// <summary>Where a result's button leads; to the city in most modes.</summary>
    public virtual PanelID GoesOnAt => PanelID.MainFace;
}

/// <param name="Attack">Of its own where it is null.</param>
readonly record struct SharedBoss(float Left, float Full, float? Attack = null)
{
    /// <summary>It is as strong as who fights it.</summary>
    public static SharedBoss Of(CSBossUnit boss) => new(boss.hp, boss.maxHp, ZAD.CSGameDataMgr.playerData.power * 14 / 250);
}
