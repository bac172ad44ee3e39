using static Bannerhall.Game.BiaocheFinishFaceMdt;

namespace Bannerhall.Game;

sealed class EscortBattle() : BattleKind(FunctionType.CBT_yabiao, FinishPanelType.PvpBiaoche)
{
    public override Action Result(bool isWin) => () => Screens.OpenBiaocheFinishFace(isWin ? Won : Lost, Escort);
    public override PanelID ReturnsTo => PanelID.BiaocheMainFace;
}
