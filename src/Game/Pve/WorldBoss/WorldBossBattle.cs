namespace Bannerhall.Game;

sealed class WorldBossBattle() : BattleKind(FunctionType.CBT_CROSS_WORLD_BOSS, FinishPanelType.CrossWorldBoss)
{
    public override bool HasOwnLineup => true;

    public override SharedBoss? BossOf(monstersCfg row) =>
        CrossWorldBoss.MaxHp > 0 ? new(CrossWorldBoss.Hp, CrossWorldBoss.MaxHp) : null;

    public override void Strengthen(Hero hero) => hero.AddBonuses(CrossWorldBoss.Bonuses);

    public override bool CountsUntilLeft => true;
    public override bool IsWonByFalling(GameMgr battle) => false;

    public override void ShowVictory()
    {
        base.ShowVictory();
        Screens.OpenCrossWorldResult();
    }

    public override void ShowDefeat() => ShowVictory();

    public override PanelID ReturnsTo => PanelID.CrossWorldBoss;
}
