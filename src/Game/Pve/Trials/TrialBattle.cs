namespace Bannerhall.Game;

/// <summary>The run has a line-up of its own, which keeps its wounds from floor to floor.</summary>
sealed class TrialBattle() : BattleKind(FunctionType.CBT_ProvingGrouds, FinishPanelType.ProvingGround)
{
    static ProvingGroundsData Trial => Data.provingGroundsData;

    public override bool HasOwnLineup => true;
    public override CallJSApi.JsObjToCSID Needs => CallJSApi.JsObjToCSID.provingGround;

    public override IEnumerable<int> HeroIds => Trial.GetFightingHeros().Select(static hero => (int)hero.heroID);
    public override IEnumerable<int> MonsterIds => (Trial.trialrobotCfg?.Robots ?? []).Select(static robot => robot.Id);

    public override List<CSHeroUnit?> Squad => CSHeroData.ByLocation([.. Copies.provingGroundData.heroRealInfos.Select(static hero => hero.heroUnit)]);
    public override List<HeroUnit> Fighters => Trial.FightingUnits;

    public override bool IsDuel => true;

    public override bool PlaceRobots(NpcMgr enemies)
    {
        enemies.CreateRobotNPCList(enemies.GetRobotMonsters(Copies.provingGroundData.robotNpcs));
        return true;
    }

    public override int LevelOf(Monster unit, int ofLayout) => Copies.provingGroundData.GetCSPVPRobotNPCLevelById(unit.id);

    public override void OpenDuel()
    {
        if (Trial.trialrobotCfg is { } robot)
            Screens.OpenCombat_robFace(Fighters, Player.Name, Fighters.Sum(static hero => (double)hero.power), robot.enemy_name, robot.team_power);
    }

    public override bool KeepsWounds => true;
    public override void TakeWounds(string own, string enemies, bool isWin) =>
        Trial.SaveHPOrMp(own, enemies, isWin, Flow.heroDeadIdList, Flow.monsterDeadIdList);

    public override bool CountHurt(int hero, bool isOwn, float damage)
    {
        if (isOwn && Trial.GetHeroUnit(hero) is { } fighter) fighter.hurt += damage;
        return true;
    }

    public override void ShowVictory() => Screens.OpenKruunnuWinFaceMdt(isAsking: true, Fighters, isTower: false);

    public override PanelID ReturnsTo => PanelID.ProvingGroundsFightingFace;
    public override void ComeBack() => Screens.OpenProvingGroundsFightingFace();
}
