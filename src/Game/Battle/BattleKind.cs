using System.Collections.Frozen;

namespace Bannerhall.Game;

/// <summary>
/// What one kind of battle does in its own way. Each has a class beside its feature, which is found by itself:
/// <code>sealed class EscortBattle() : BattleKind(FunctionType.CBT_yabiao) { public override PanelID ReturnsTo => PanelID.BiaocheMainFace; }</code>
/// Who answers nothing has the line-up fight the waves of the stage's layout, and the usual results. The questions stand in the order in which they come
/// up. One object serves all games, so it keeps nothing.
/// </summary>
/// <param name="type">The column bigType of its stages.</param>
/// <param name="finish">The number in their column finishType by which older kinds are named. A new one needs none, and its stages leave the cell empty.</param>
partial class BattleKind(FunctionType type, FinishPanelType finish = FinishPanelType.Instance)
{
    static readonly FrozenDictionary<FunctionType, BattleKind> all = Find();
    static readonly FrozenDictionary<FinishPanelType, BattleKind> finishes = all.Values.Where(static kind => kind.Finish != FinishPanelType.Instance)
        .DistinctBy(static kind => kind.Finish).ToFrozenDictionary(static kind => kind.Finish);
    static readonly BattleKind usual = new(FunctionType.CBT_none);

    public FunctionType Type { get; } = type;
    public FinishPanelType Finish { get; } = finish;

    public static BattleKind Of(FunctionType type) => all.GetValueOrDefault(type, usual);

    /// <summary>The one whose result a stage of another kind shows.</summary>
    public static BattleKind Of(FinishPanelType finish) =>
        finishes.GetValueOrDefault(finish == FinishPanelType.HurtInfo ? FinishPanelType.FriendFight : finish, usual);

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

    /// <summary>The rules of entering; <see cref="LevelMgr"/> has those that several kinds share. The player hears why not.</summary>
    public virtual bool MayEnter(CheckPointUnit stage) => true;

    /// <summary>Whether it may be won without a fight, for the button that does it.</summary>
    /// <param name="isFloat">The player hears why not.</param>
    /// <param name="isMany">Several times at once.</param>
    public virtual bool MaySweep(CheckPointUnit stage, bool isFloat, bool isMany) => true;

    /// <summary>Who has left a place of his line-up empty is asked first whether he wants to fight like that.</summary>
    public virtual bool NeedsFullLineup => Fighters == null;

    /// <summary>The one mirror more that the battle needs a copy of.</summary>
    public virtual CallJSApi.JsObjToCSID Needs => 0;

    /// <summary>Sends the request. A mode with one of its own goes on with <see cref="LevelMgr.EnterCheckPointPVP"/> when it is answered.</summary>
    public virtual void AskToEnter() => Flow.AskServer();

    // Who fights. The battle reads copies: what the mirrors learn meanwhile changes nobody who fights.

    /// <summary>Those of the player's heroes that fight in place of his line-up, the captain first; null where it fights itself.</summary>
    public virtual List<HeroUnit>? Fighters => null;

    /// <summary>Of the player's side, as the screen of the battle tells it.</summary>
    public double Power => Fighters?.Sum(static hero => (double)hero.power) ?? Player.Power;

    /// <summary>Names who has to be loaded on both sides. Those of the layout are loaded anyway.</summary>
    public virtual void Gather(StageAssets found)
    {
        foreach (var hero in Fighters?.Select(static hero => (int)hero.id) ?? (Player.Fighting ?? []).Select(static place => (int)place.heroID))
            found.AddHero(hero);
        if (!found.MeetsLineup || Player.currentOtherPlayer is not { } opponent) return;
        foreach (var hero in opponent.GetHeroList()) found.AddHero((int)hero.id);
        foreach (var monster in opponent.GetMonstersList()) found.AddMonster(monster.id);
    }

    /// <summary>The copies of the player's side by their places, empty ones last.</summary>
    public virtual List<CSHeroUnit?> Squad => Copies.heroData.Fighters is { } fighters ? [.. fighters]
        : ReplayMgr.Instance.IsPlayREC ? ReplayMgr.Instance.GetMineCSHeroUnits() : Copies.heroData.Placed();

    /// <summary>Brings who stands there as the battle begins: the other player's line-up where the stage's passType has it meet the player's, elsewhere
    /// the waves of the layout.</summary>
    public virtual void PlaceEnemies(NpcMgr enemies)
    {
        if (GameMgr.instance!.passType.MeetsLineup()) enemies.PlaceLineup();
        else enemies.StartWaves();
    }

    /// <summary>The places of an opponent's line-up.</summary>
    /// <param name="heroes">All that are known of him.</param>
    public virtual List<CSHeroUnit?> Opponents(CSHeroUnit[] heroes) => CSHeroData.ByLocation([.. heroes]);

    /// <param name="ofLayout">The level that the layout gives it.</param>
    public virtual int LevelOf(Monster unit, int ofLayout) => ofLayout;

    /// <summary>A boss that others fight, too, as they have left it; null for everybody else.</summary>
    public virtual SharedBoss? BossOf(monstersCfg row) => null;

    /// <summary>
    /// Gives a hero of the player what the mode is worth to him. What strengthens him in every battle is counted by the server, in HeroWorth.
    /// </summary>
    public virtual void Strengthen(Hero hero) { }

    public virtual void Strengthen(HeroNpc opponent) { }

    /// <summary>The same as lines for the player, which pass by as the battle begins.</summary>
    public virtual List<string> TellBonuses(GameMgr battle) => [];

    // In it.

    /// <summary>Adds what belongs to the mode to the screen of a battle against waves (panelType 1).</summary>
    public virtual void SetUp(CombatFaceMdt screen) { }

    /// <summary>Who is named on the other side of a battle between line-ups (panelType 2 and 3).</summary>
    public virtual (string Name, double Power, List<int> Heroes) Opponent =>
        Player.currentOtherPlayer is { } other ? (other.name, other.power, other.GetHeroIDList()) : ("", 0, []);

    /// <summary>The kind's own rule, asked in every frame of the fight: true wins, false loses, and null leaves it to the stage's passType.
    /// <see cref="HeroMgr"/> and <see cref="NpcMgr"/> know who stands and who has fallen.</summary>
    public virtual bool? Judge(GameMgr battle) => null;

    /// <summary>The last hero has fallen, or the player leaves, and it is a victory all the same: what was done until then counts.</summary>
    public virtual bool CountsAnyway(GameMgr battle, bool isLeaving) => false;

    /// <summary>Coins that are picked up are paid.</summary>
    public virtual bool PaysWhatIsPickedUp => true;

    // Its end.

    /// <summary>Adds what else the server has to be told.</summary>
    /// <param name="victory">Null after a defeat.</param>
    public virtual void Ended(ReqChapterFinishData finish, CSCheckFinishData? victory) { }

    /// <summary>
    /// Opens the kind's own result. Nothing is told to the server before somebody raises <see cref="GameMgr.REQCHECKFINISH"/>: most of these screens do it
    /// themselves. Null for the usual result.
    /// </summary>
    public virtual Action? Result(bool isWin) => null;

    /// <summary>Tells the mode's own server how it ended. That of the stage hears it afterwards.</summary>
    public virtual void Report(ReqChapterFinishData finish, bool isWin) { }

    // The way back.

    /// <summary>Where the player comes back to. It is loaded before he is there.</summary>
    public virtual PanelID ReturnsTo => PanelID.None;

    /// <summary>Opens that screen, from the city. A kind with a screen that <see cref="ReturnScreens"/> doesn't know opens it here.</summary>
    public virtual void ComeBack() => ReturnScreens.Open(ReturnsTo);

    /// <summary>Where the button of a result leads instead, that to the city in most modes.</summary>
    public virtual PanelID GoesOnAt => PanelID.MainFace;
}

/// <param name="Attack">Of its own where it is null.</param>
readonly record struct SharedBoss(float Left, float Full, float? Attack = null)
{
    /// <summary>It is as strong as who fights it.</summary>
    public static SharedBoss Of(CSBossUnit boss) => new(boss.hp, boss.maxHp, ZAD.CSGameDataMgr.playerData.power * 14 / 250);
}
