using static Bannerhall.Game.FunctionType;

namespace Bannerhall.Game;

/// <summary>A stage of the campaign's map.</summary>
abstract class MapBattle(FunctionType type) : BattleKind(type)
{
    /// <summary>The result offers the same stage again.</summary>
    public virtual bool CanRetry => true;

    /// <param name="entries">For who has to ask before how many entries are left.</param>
    public virtual void Retry(OneAnswer entries) => Flow.EnterCheckPoint(Levels.curMapID);

    public override void SetUp(CombatFaceMdt screen)
    {
        screen.ShowWaves();
        screen.LoadMissionBanner();
    }

    public override PanelID ReturnsTo => PanelID.SceneFace;
    public override void ComeBack() => Levels.ComeBackToMap();
}

abstract class RoadBattle(FunctionType type) : MapBattle(type)
{
    public override bool MaySweep(CheckPointUnit stage, bool isFloat, bool isMany) =>
        Flow.HasAllStars(stage, isFloat) && IsOpen(isMany ? Function.SweepingTenTimes : Function.Sweeping, isFloat);
}

sealed class NormalBattle() : RoadBattle(CBT_normal)
{
    public override bool MayEnter(CheckPointUnit stage) => Flow.IsOpening(stage, true) && Flow.CanEnterCP_largeCheckPoint(stage, true)
        && Flow.CanEnterCP_action(stage, 1, true) && Flow.CanZhanliTip(stage.id);

    public override bool CanRetry => Flow.CanEnterCP_largeCheckPoint(Levels.GetCheckPointUnit(), isFloat: false);
}

sealed class EliteBattle() : RoadBattle(CBT_elite)
{
    public override bool MayEnter(CheckPointUnit stage) =>
        Flow.IsOpening(stage, true) && Flow.CanEnterCP_Elite_count(stage, 1) && Flow.CanEnterCP_action(stage, 1, true) && Flow.CanZhanliTip(stage.id);
}

/// <summary>A famous general fights a few times a day.</summary>
sealed class GeneralBattle() : MapBattle(CBT_mingjiang)
{
    public override bool MayEnter(CheckPointUnit stage) => Flow.IsOpening(stage, true) && Flow.CanEnterCP_bigCount(stage, 1, true)
        && Flow.CanEnterCP_count(stage, 1, true) && Flow.CanEnterCP_action(stage, 1, true);

    public override bool MaySweep(CheckPointUnit stage, bool isFloat, bool isMany) => Flow.IsPassed(stage, isFloat);

    public override bool CanRetry => Flow.CanEnterCP_count(Levels.GetCheckPointUnit(), 1, isFloat: false);

    public override void Retry(OneAnswer entries)
    {
        entries.WaitFor(MsgLevel.EV_MINGJIANGCE_ENTER_COUNT, () => base.Retry(entries));
        MsgLevel.Instance.ReqMingjiangceEnterCount();
    }
}
