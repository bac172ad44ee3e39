namespace Bannerhall.Game;

sealed class TowerBattle() : BattleKind(FunctionType.CBT_Ridere, FinishPanelType.Ridere)
{
    const int Bonuses = 4403;

    public override void AskToEnter() => MsgRidere.Instance.Req12003();
    public override CallJSApi.JsObjToCSID Needs => CallJSApi.JsObjToCSID.ridereData;

    public override void Strengthen(Hero hero) => hero.AddBonuses(Copies.ridereData.GetPlusAttList());
    public override List<string> TellBonuses(GameMgr battle) => battle.Lines(Bonuses, Copies.ridereData.GetPlusAttList);

    public override void SetUp(CombatFaceMdt screen) => screen.ShowGoals();

    /// <summary>Some floors ask for so many enemies in a given time.</summary>
    public override bool CountsAnyway(GameMgr battle, bool isLeaving) =>
        !isLeaving && battle.passType == PassType.PT_TimeOut_KillMonster && HeroMgr.instance.killMonsterCount >= battle.KillsNeeded;

    public override void Report(ReqChapterFinishData finish, bool isWin) => MsgLevel.Instance.Req12013(isWin ? 1u : 0, finish.stars);
    public override Action? Result(bool isWin) =>
        isWin ? static () => Screens.OpenKruunnuWinFaceMdt(isAsking: true, Player.GetHeroUnitList_fighting4(), isTower: true) : null;

    public override PanelID ReturnsTo => PanelID.RidereFace;
    public override void ComeBack() => Screens.OpenKruunnuFaceMdt();
}
