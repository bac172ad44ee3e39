namespace Bannerhall.Game;

/// <summary>The first of all, which the story ends.</summary>
sealed class OpeningBattle() : BattleKind(FunctionType.CBT_plot, FinishPanelType.Plot)
{
    public override Action Result(bool isWin) => static () => { };
}
