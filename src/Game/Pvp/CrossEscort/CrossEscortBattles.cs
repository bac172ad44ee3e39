using static Bannerhall.Game.BiaocheFinishFaceMdt;
using static Bannerhall.Game.FunctionType;

namespace Bannerhall.Game;

abstract class CrossEscortBattle(FunctionType type, FinishPanelType result, int words) : BattleKind(type, result)
{
    public override bool IsDuel => true;
    public override void ShowVictory() => Screens.OpenBiaocheFinishFace(Won, words);
    public override void ShowDefeat() => Screens.OpenBiaocheFinishFace(Lost, words);
    public override PanelID ReturnsTo => PanelID.CrossAreaDefCarMain;
    public override void ComeBack() => Screens.OpenCrossAreaDefCarMainMdtFace();
}

sealed class CrossRobberyBattle() : CrossEscortBattle(CBT_CROSS_AREA_DEF_CAR_ROB, FinishPanelType.CrossAreaDefCarRob, CrossServer);

sealed class CrossRevengeBattle() : CrossEscortBattle(CBT_CROSS_AREA_DEF_CAR_REVENGE, FinishPanelType.CrossAreaDefCarRevenge, Revenge);
