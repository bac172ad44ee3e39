namespace Bannerhall.Game.Tests;

/// <summary>The cart that walks through a battle.</summary>
public class EscortCartTests
{
    const int Cart = 5009, Escort = (int)PassType.PT_biaoche;

    /// <summary>Three points, 12, 12 and 8 metres apart, and enemies beside the second.</summary>
    static TestBattle Road(int passType, float hp = 99999)
    {
        var battle = new TestBattle
        {
            Layout = $"level 1 scene a\nsquad\n  10 0 5\n  12 0 5\nothers\n  {Cart} 10 0 8 level 1\npath\n  10 0 16\n  10 0 40\n"
                + "wave distance 6\n  5001 10 0 30 level 1",
            Stage = new { passType },
        };
        TestUnits.AddMonster(Cart, new { identity = 7, hp, movespeed = 4f });
        BattleTables.Add<friendNpcCfg>(Cart, new { targetPoin = "10,0,20;10,0,32;10,0,40" });
        return battle;
    }

    [Fact]
    public void A_cart_stands_while_enemies_attack_it_and_wins_its_stage_by_arriving()
    {
        using var battle = Road(Escort).Start();
        var cart = battle.Enemies.GetBiaoche()!;
        Assert.Equal((UnitCamp.FRIEND, 0f), (cart.unitCamp, cart.MoveJindu));
        battle.Until(() => cart.MoveJindu > 0.3f);
        Assert.Equal((cart.position.Z - 8) / 32, cart.MoveJindu, 0.02);

        battle.Until(() => battle.Manager.isBattleStart);
        var (enemy, fought) = (battle.Enemies.GetAllMonsters()[0], cart.position);
        Assert.True(enemy.hatredCtrl!.GetAimHatred(cart) >= 1000);
        battle.StepFor(0.5);
        Assert.Equal(fought.Z, cart.position.Z, 0.3);

        battle.Until(() => battle.Result != "");
        Assert.Equal(GameMgr.GAMEWIN.Name, battle.Result);
        Assert.Equal(40, cart.position.Z, 1.0);
    }

    [Fact]
    public void The_squad_walks_ahead_and_fights_every_wave_on_the_cart_s_road()
    {
        const int Stage = 2006, Level = 18;
        using var battle = new RoadBattle(Stage, Level, RoadBattle.SquadAt(Level), power: RoadBattle.Enough(Stage)).Fight();
        var waves = LevelConfigManager.instance.GetLevelConfigByID(Stage)!.monsters;
        Assert.Equal((true, waves.Sum(static wave => wave.wave.Count)), (battle.Won, HeroMgr.instance.killMonsterCount));
        var cart = NpcMgr.instance.GetBiaoche()!;
        Assert.InRange(cart.PerHP, 50, 99);      // all go for it, and the squad is there in time
        Assert.InRange(Vector3.Distance(HeroMgr.instance.captain!.position, cart.position), 0, 8);      // on the free road both run
    }

    /// <summary>They had turned on somebody whom a hero had called, and who is gone before they are near the cart.</summary>
    [Fact]
    public void Enemies_find_the_cart_from_afar()
    {
        const int Stage = 2006;
        var lost = 0;
        using var battle = new RoadBattle(Stage, 15, [1012, 2012, 3012, 4012], seed: 22, power: RoadBattle.Enough(Stage))
        {
            AfterStep = () => lost += NpcMgr.instance.GetAllMonsters().Count(static enemy => enemy.bvrCtrl is { curBehaviorID: EBehaviorID.CheckTarget }),
        };
        Assert.True(battle.Fight().Won);
        Assert.InRange(lost, 0, 5);
    }

    [Fact]
    public void A_lost_cart_loses_its_stage()
    {
        using var battle = Road(Escort).Start(auto: false);
        battle.Enemies.GetBiaoche()!.Suicide();
        battle.Until(() => battle.Result != "");
        Assert.Equal(GameMgr.GAMELOST.Name, battle.Result);
    }
}
