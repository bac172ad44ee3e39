using static Bannerhall.Game.BiaocheFinishFaceMdt;

namespace Bannerhall.Game;

sealed class EscortBattle() : BattleKind(FunctionType.CBT_yabiao, FinishPanelType.PvpBiaoche)
{
    public override bool IsDuel => true;
    public override void ShowVictory() => Screens.OpenBiaocheFinishFace(Won, Escort);
    public override void ShowDefeat() => Screens.OpenBiaocheFinishFace(Lost, Escort);
    public override PanelID ReturnsTo => PanelID.BiaocheMainFace;
}
