using static Bannerhall.Game.BiaocheFinishFaceMdt;
using static Bannerhall.Game.FunctionType;

namespace Bannerhall.Game;

abstract class CrossEscortBattle(FunctionType type, FinishPanelType finish, int words) : BattleKind(type, finish)
{
    public override Action Result(bool isWin) => () => Screens.OpenBiaocheFinishFace(isWin ? Won : Lost, words);
    public override PanelID ReturnsTo => PanelID.CrossAreaDefCarMain;
    public override void ComeBack() => Screens.OpenCrossAreaDefCarMainMdtFace();
}

sealed class CrossRobberyBattle() : CrossEscortBattle(CBT_CROSS_AREA_DEF_CAR_ROB, FinishPanelType.CrossAreaDefCarRob, CrossServer);

sealed class CrossRevengeBattle() : CrossEscortBattle(CBT_CROSS_AREA_DEF_CAR_REVENGE, FinishPanelType.CrossAreaDefCarRevenge, Revenge);
