namespace Bannerhall.Game;

sealed class WorldBossBattle() : BattleKind(FunctionType.CBT_CROSS_WORLD_BOSS, FinishPanelType.CrossWorldBoss)
{
    public override bool NeedsFullLineup => false;

    public override SharedBoss? BossOf(monstersCfg row) =>
        CrossWorldBoss.MaxHp > 0 ? new(CrossWorldBoss.Hp, CrossWorldBoss.MaxHp) : null;

    public override void Strengthen(Hero hero) => hero.AddBonuses(CrossWorldBoss.Bonuses);

    public override bool CountsAnyway(GameMgr battle, bool isLeaving) => isLeaving;

    public override Action Result(bool isWin) => static () =>
    {
        GameMgr.REQCHECKFINISH.Raise(null);
        Screens.OpenCrossWorldResult();
    };

    public override PanelID ReturnsTo => PanelID.CrossWorldBoss;
}
