namespace Bannerhall.Game;

sealed class CityWarBattle() : BattleKind(FunctionType.CBT_CampFight, FinishPanelType.CampFight)
{
    const int Bonuses = 4405;

    static CampFightData War => Data.campFightData;

    /// <summary>Whom the player has challenged.</summary>
    static CFPlayerUnit? Enemy => War.GetPlayerUnit(War.CurEnemyPlayerID, isCreating: false);

    public override bool MayEnter(CheckPointUnit stage) => Flow.CanEnterCP_campFight(true);
    public override CallJSApi.JsObjToCSID Needs => CallJSApi.JsObjToCSID.campfightData;

    public override void Gather(StageAssets found)
    {
        base.Gather(found);
        if (War.CurEnemyPlayerID == 0 || Enemy is not { isRobot: true } enemy) return;
        foreach (var hero in enemy.GetRobotHeroListByFighting()) found.AddMonster((int)hero.id);
    }

    public override void PlaceEnemies(NpcMgr enemies)
    {
        if (Copies.campfightData.isRealMan) enemies.CreatMonsterRobotList(Copies.campfightData.GetMonsterIds());
        else enemies.PlaceLineup();
    }

    public override int LevelOf(Monster unit, int ofLayout)
    {
        unit.viewLevel = Copies.campfightData.GetMonsterLevel(unit.id, shown: true);
        unit.viewGrade = Copies.campfightData.GetMonsterViewGrade(unit.id);
        return Copies.campfightData.GetMonsterLevel(unit.id, shown: false);
    }

    public override void Strengthen(Hero hero)
    {
        if (hero.country == Copies.campfightData.country) hero.AddBonuses(Copies.campfightData.GetAttPlus_fightfor());
        hero.AddBonuses(Copies.campfightData.GetAttPlus(), withValue: false);
    }

    public override void Strengthen(HeroNpc opponent)
    {
        if (opponent.country == Copies.campfightData.enemyCountry) opponent.AddBonuses(Copies.campfightData.GetEnemyAttPlus_fightfor());
        opponent.AddBonuses(Copies.campfightData.GetEnemyAttPlus(), withValue: false);
    }

    public override List<string> TellBonuses(GameMgr battle) => battle.Lines(Bonuses, Copies.campfightData.GetAttPlus);

    public override (string Name, double Power, List<int> Heroes) Opponent => Enemy is not { } enemy ? base.Opponent
        : (enemy.name, enemy.power, enemy.isRobot ? [.. enemy.GetRobotHeroListByFighting().Select(static hero => (int)hero.id)] : base.Opponent.Heroes);

    public override Action? Result(bool isWin) => isWin ? static () => Screens.OpenCampFightFinishFace(isAsking: true) : null;

    public override PanelID ReturnsTo => PanelID.CampFightMainFace;

    /// <summary>The war may have ended during the battle.</summary>
    public override void ComeBack()
    {
        if (War.GetCampFightSysState() != CAMPFIGHT_OPEN_STATE.UNOPEN)
        {
            War.IsSceneExit = true;
            Screens.OpenCampFightMainFace();
            return;
        }
        Screens.OpenPvpFace();
        Say(Texts.ChallengeIsOver);
    }
}
