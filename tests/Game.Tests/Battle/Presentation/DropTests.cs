namespace Bannerhall.Game.Tests;

public class DropTests
{
    static int Items => RunningGame.Current.Objects.Roots.Count(static o => o is { Active: true } && o.Get<EnemyDropItem>() != null);

    [Fact]
    public void Damage_in_the_daily_challenge_sprays_its_worth_in_coins()
    {
        using var duel = new Duel(new { bigType = 6 });
        BattleTables.Add<enemy_dropCfg>(1, new { type = 4, hpNormalPer = 1000, maxShowNum = 10, moveSpeed = 5f, dropDistance = 1f });
        List<float> worth = [];
        ZEventCenter.AddEventListener(GameMgr.GET_COPPER, (_, _, _, amount) => worth.Add(amount));
        var (drops, monster) = (EnemyDropMgr.Instance, duel.Monster);
        monster.maxHp = 10000;
        drops.AddDrop(new EnemyDropData(1, 30), monster, 2500);
        Assert.Equal(2, Items);
        drops.AddDrop(new EnemyDropData(1, 30), monster, 100);      // no step reached: one for the eye
        duel.Run(0.5);
        Assert.Equal([0, 3, 3], worth.Select(static w => MathF.Round(w)).Order());
        Assert.Equal(0, Items);
    }

    [Fact]
    public void Health_flies_to_the_weakest_hero()
    {
        using var duel = new Duel();
        BattleTables.Add<enemy_dropCfg>(2, new { type = 2, moveSpeed = 5f });
        var weak = duel.Heroes[2];
        weak.hp = 10;
        EnemyDropMgr.Instance.AddDrop(new EnemyDropData(2, 50), duel.Monster);
        duel.Run(3);
        Assert.InRange(weak.hp, 59, 62);
    }
}
