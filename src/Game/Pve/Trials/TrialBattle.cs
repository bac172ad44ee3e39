namespace Bannerhall.Game;

/// <summary>The run has a line-up of its own, which keeps its wounds from floor to floor.</summary>
sealed class TrialBattle() : SeriesBattle(FunctionType.CBT_ProvingGrouds, FinishPanelType.ProvingGround)
{
    static ProvingGroundsData Trial => Data.provingGroundsData;

    public override CallJSApi.JsObjToCSID Needs => CallJSApi.JsObjToCSID.provingGround;
    public override List<HeroUnit> Fighters => Trial.FightingUnits;

    public override void Gather(StageAssets found)
    {
        base.Gather(found);
        foreach (var robot in Trial.trialrobotCfg?.Robots ?? []) found.AddMonster(robot.Id);
    }

    public override List<CSHeroUnit?> Squad => CSHeroData.ByLocation([.. Copies.provingGroundData.heroRealInfos.Select(static hero => hero.heroUnit)]);
    public override void PlaceEnemies(NpcMgr enemies) => enemies.CreateRobotNPCList(enemies.GetRobotMonsters(Copies.provingGroundData.robotNpcs));
    public override int LevelOf(Monster unit, int ofLayout) => Copies.provingGroundData.GetCSPVPRobotNPCLevelById(unit.id);

    public override (string Name, double Power, List<int> Heroes) Opponent =>
        Trial.trialrobotCfg is { } floor ? (floor.enemy_name, floor.team_power, []) : base.Opponent;

    public override void TakeWounds(string own, string enemies, bool isWin) =>
        Trial.SaveHPOrMp(own, enemies, isWin, Flow.heroDeadIdList, Flow.monsterDeadIdList);

    public override void CountHurt(int hero, bool isOwn, float damage)
    {
        if (isOwn && Trial.GetHeroUnit(hero) is { } fighter) fighter.hurt += damage;
    }

    public override Action? Result(bool isWin) => isWin ? () => Screens.OpenKruunnuWinFaceMdt(isAsking: true, Fighters, isTower: false) : null;

    public override PanelID ReturnsTo => PanelID.ProvingGroundsFightingFace;
    public override void ComeBack() => Screens.OpenProvingGroundsFightingFace();
}
