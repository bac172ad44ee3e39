namespace Bannerhall.Game.Tests;

public class StageBattleTests
{
    [Fact]
    public void A_battle_begins_with_its_squad_in_formation()
    {
        using var battle = new TestBattle().Start(auto: false);
        Assert.Equal(4, battle.Squad.GetAllHeros().Count);
        Assert.Equal(UnitType.Captain, battle.Squad.GetAllHeros()[0].unitType);
        Assert.Equal(2, battle.Enemies.GetAllMonsters().Count);
    }
}
