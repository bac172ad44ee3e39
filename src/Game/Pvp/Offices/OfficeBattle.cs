namespace Bannerhall.Game;

/// <summary>For an office that a player holds, or still its first holder: a monster for each hero.</summary>
sealed class OfficeBattle() : BattleKind(FunctionType.CBT_Fightfor, FinishPanelType.Fightfor)
{
    const int Bonuses = 4404, OfCountry = 4406;

    public override CallJSApi.JsObjToCSID Needs => CallJSApi.JsObjToCSID.fightforData;

    public override void Gather(StageAssets found)
    {
        base.Gather(found);
        foreach (var monster in Data.fightforData.seletePlayer?.Monsters ?? []) found.AddMonster(monster);
    }

    public override void PlaceEnemies(NpcMgr enemies)
    {
        if (Copies.fightforData.isRealMan)
        {
            enemies.PlaceLineup();
            return;
        }
        enemies.CreatMonsterRobotList(Copies.fightforData.monsterIdArr);
        Copies.fightforData.Clear();
    }

    public override int LevelOf(Monster unit, int ofLayout) => Copies.fightforData.level;

    public override void Strengthen(Hero hero)
    {
        if (hero.country == Copies.fightforData.ownCountry) hero.AddBonuses(Copies.fightforData.GetFightForPlusAtt());
    }

    public override void Strengthen(HeroNpc opponent)
    {
        if (opponent.country == Copies.fightforData.country) opponent.AddBonuses(Copies.fightforData.GetFightForOtherPlusAtt());
    }

    public override List<string> TellBonuses(GameMgr battle) =>
        battle.Lines(Bonuses, Copies.fightforData.GetFightForPlusAtt, Text(OfCountry, Copies.fightforData.GetCountryName()));

    public override void SetUp(CombatFaceMdt screen) => PlotManager.Ended.Raise(null);

    public override (string Name, double Power, List<int> Heroes) Opponent =>
        Data.fightforData.seletePlayer is { isRealMan: not 1 } holder ? (holder.name, holder.power, [.. holder.Monsters]) : base.Opponent;

    public override Action? Result(bool isWin) => isWin ? static () => Screens.OpenFightforFinishFace(isAsking: true) : null;

    public override PanelID ReturnsTo => PanelID.PvpFightForFace;

    public override void ComeBack()
    {
        Screens.OpenFightForFace();
        Data.fightforData.OpenPromotionPopupFace();
    }
}
