using System.Globalization;

namespace Bannerhall.Game;

sealed class DevilBattle() : BattleKind(FunctionType.CBT_Challengedevil, FinishPanelType.ChallengeDevil)
{
    public override void Ended(ReqChapterFinishData finish, CSCheckFinishData? victory) =>
        finish.friendBoss = new() { bossId = Data.ChallengeDevilData.curChallengeBossID.ToString(CultureInfo.InvariantCulture) };

    public override Action? Result(bool isWin) => isWin ? () => Screens.OpenBossFinishFace(isAsking: true, Finish) : null;
    public override PanelID ReturnsTo => PanelID.ChallengeDevilFace;
}
