namespace Bannerhall.Game;

sealed class HallOfFameBattle() : BattleKind(FunctionType.CBT_HallOfFame)
{
    static HallOfFameData Hall => Data.hallOfFameData;

    /// <summary>Both sides have books with skills.</summary>
    public override void Gather(StageAssets found)
    {
        base.Gather(found);
        foreach (var books in new[] { Player.devilSkillData, Player.currentOtherPlayer?.devilSkillData })
            foreach (var skill in StageAssets.Ids(books?.skills)) found.AddSkill(skill);
    }

    public override void Ended(ReqChapterFinishData finish, CSCheckFinishData? victory)
    {
        Hall.isFightWin = victory != null;
        if (Hall is { isFightWin: true, currentFightMasterInfo: { } master }) master.isFinishEffect = master.IsLastLevel;
    }

    public override PanelID ReturnsTo => PanelID.HallOfFameChallengeFace;
    public override void ComeBack() => Screens.OpenHallOfFameFace(isBack: true);
}
