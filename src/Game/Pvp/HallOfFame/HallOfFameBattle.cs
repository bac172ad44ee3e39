namespace Bannerhall.Game;

sealed class HallOfFameBattle() : BattleKind(FunctionType.CBT_HallOfFame)
{
    static HallOfFameData Hall => Data.hallOfFameData;

    /// <summary>Both sides' books.</summary>
    public override IEnumerable<int> SkillIds =>
        new[] { Player.devilSkillData, Player.currentOtherPlayer?.devilSkillData }.SelectMany(static books => StageAssets.Ids(books?.skills));

    public override bool IsDuel => true;

    public override void Win(ReqChapterFinishData finish, CSCheckFinishData result)
    {
        if (Hall.currentFightMasterInfo is { } master) master.isFinishEffect = master.IsLastLevel;
        Hall.isFightWin = true;
    }

    public override void Lose()
    {
        Hall.isFightWin = false;
        base.Lose();
    }

    public override PanelID ReturnsTo => PanelID.HallOfFameChallengeFace;
    public override void ComeBack() => Screens.OpenHallOfFameFace(isBack: true);
}
