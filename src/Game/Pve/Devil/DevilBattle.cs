using System.Globalization;

namespace Bannerhall.Game;

sealed class DevilBattle() : BattleKind(FunctionType.CBT_Challengedevil, FinishPanelType.ChallengeDevil)
{
    static ReqChapterFinishData.FriendBoss Devil => new() { bossId = Data.ChallengeDevilData.curChallengeBossID.ToString(CultureInfo.InvariantCulture) };

    public override void Win(ReqChapterFinishData finish, CSCheckFinishData result) => finish.friendBoss = Devil;

    public override void Lose()
    {
        Flow.reqFinishData.friendBoss = Devil;
        base.Lose();
    }

    public override void ShowVictory() => Screens.OpenBossFinishFace(isAsking: true, Result);
    public override PanelID ReturnsTo => PanelID.ChallengeDevilFace;
}
