using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>What screens foretell is worked out by the client, what heroes gain by the server. Both must come to the same.</summary>
public sealed class PromiseTests : FeatureJourney
{
    const uint Lord = 1001, Treasure = 3082111, Sword = 3061011;

    /// <summary>A hero without stars gains nothing as a share of what he has: every promise is kept to the last point.</summary>
    void Play() => SignIn(static player =>
    {
        player.Level = 65;
        player.Heroes[Lord] = new() { Id = Lord, Level = 60, Evolved = 3, Rank = 2 };
        player.Lineup = [(int)Lord, 0, 0, 0];
        const int awakens = 32;      // what that brings is told on its own
        var dice = new Random(1);      // the same pieces each time
        foreach (var item in new[] { Treasure, Sword })
            player.Equipment.Add(new() { Item = item, Level = (uint)dice.Next(1, awakens), Refined = (uint)dice.Next(1, 10) }, player);
    });

    static uint Attack => Hero(Lord).attack;

    void Gives(long promised, Action<OwnedHero> act)
    {
        var before = Attack;
        lock (World.Gate)
        {
            act(Player.Heroes[Lord]);
            Player.UpdateHeroes(World);
        }
        Until(() => Attack != before);
        Assert.Equal(promised, Attack - before);
    }

    [Fact]
    public void A_hero_gains_what_was_foretold()
    {
        const int node = 101;
        Play();
        foreach (var id in Player.Equipment.Owned.Keys)
            Gives((long)ZORUR.GameDataMgr.equipData.GetEquipUnit(id)!.attSumList[0].fValue, hero => Player.Equipment.Owned[id].Hero = hero.Id);
        Gives(Hero(Lord).GetNextEvolveAddAttack() - Attack, static hero => hero.Evolved++);
        Gives(CfgMgr.Instance.GetArmyOfficialCfg(Hero(Lord).Intelligence * 100 + 2)!.lvUpAddAtt, static hero => hero.RankLevel++);
        Gives(CfgMgr.Instance.GetEmbattleNodeCfg(node)!.TotalAt(7), _ => Player.FormationNodes[node] = 7);
    }

    /// <summary>The most that a treasure can eat raises it to its end and no further.</summary>
    [Fact]
    public void Food_for_a_treasure_promises_the_levels_that_it_brings()
    {
        const uint food = 3086003;
        SignIn(static player =>
        {
            player.Level = 65;
            player.Wealth[ItemData.COPPERID] = 10_000_000;
            player.Equipment.Add(new() { Item = Treasure, Level = EquipData.baowuStrengMaxLv - 1 }, player);
            for (var i = 0; i < 3; i++) player.Equipment.Add(new() { Item = food }, player);
        });
        var data = ZORUR.GameDataMgr.equipData;
        Until(() => data.GetEquipUnit("1") != null);
        data.CurSeleteEquipId = "1";
        data.CurEatableTreasure.AddRange(["2", "3", "4"]);
        Assert.Equal(1, data.GetStrengAddLv("1"));
    }
}
