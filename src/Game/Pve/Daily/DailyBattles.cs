using static Bannerhall.Game.FunctionType;

namespace Bannerhall.Game;

/// <summary>A challenge of the day. What was done counts, however it ends.</summary>
abstract class DailyBattle(FunctionType type) : BattleKind(type, FinishPanelType.Daily)
{
    /// <summary>Its name as the battle begins.</summary>
    public abstract int Banner { get; }

    /// <summary>This is one of its days.</summary>
    public abstract bool IsOpen { get; }

    public override bool MayEnter(CheckPointUnit stage) =>
        Flow.IsOpening(stage, true) && Flow.CanEnterCP_bigCount(stage, 1, true) && Flow.CanEnterCP_action(stage, 1, true);

    public override bool MaySweep(CheckPointUnit stage, bool isFloat, bool isMany) => Flow.HasAllStars(stage, isFloat);

    public override void SetUp(CombatFaceMdt screen) => screen.SetUpDaily(hasWaves: false);

    public override bool CountsAnyway(GameMgr battle, bool isLeaving) => true;
    public override bool PaysWhatIsPickedUp => false;

    public override Action Result(bool isWin) => () =>
    {
        if (isWin) Screens.OpenDailyFinishFace(isAsking: true);
    };

    public override PanelID ReturnsTo => PanelID.DailyDekaronFace;
    public override void ComeBack() => Screens.OpenDailyDekaronFace(CBT_none);
}

/// <summary>Worth what was taken of the boss's health.</summary>
abstract class DailyBossBattle(FunctionType type) : DailyBattle(type)
{
    public override void Ended(ReqChapterFinishData finish, CSCheckFinishData? victory)
    {
        if (victory != null) finish.bossHpPer = victory.bossHpPer;
    }
}

sealed class ExpBattle() : DailyBattle(CBT_daily_exp)
{
    public override int Banner => 40173;
    public override bool IsOpen => Levels.IsOpenExpCheck();
}

sealed class CopperBattle() : DailyBattle(CBT_daily_copper)
{
    public override int Banner => 40174;
    public override bool IsOpen => Levels.IsOpenCopperCheck();

    public override void SetUp(CombatFaceMdt screen)
    {
        screen.SetUpDaily(hasWaves: true);
        screen.OpenWheel();
    }

    public override bool PaysWhatIsPickedUp => true;
}

sealed class TreasureExpBattle() : DailyBossBattle(CBT_daily_baowu_exp)
{
    public override int Banner => 40175;
    public override bool IsOpen => Levels.IsOpenBaowuExpCheck();
}

sealed class TreasureRefineBattle() : DailyBossBattle(CBT_daily_baowu_refine)
{
    public override int Banner => 40176;
    public override bool IsOpen => Levels.IsOpenBaowuRefineCheck();
}

sealed class GearRefineBattle() : DailyBossBattle(CBT_daily_equip_refine)
{
    public override int Banner => 40177;
    public override bool IsOpen => Levels.IsOpenEquipRefineCheck();
}
