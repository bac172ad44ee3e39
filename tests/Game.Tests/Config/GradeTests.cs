using System.Collections.Concurrent;
using Xunit.Abstractions;

namespace Bannerhall.Game.Tests;

/// <summary>
/// A tournament: every hero takes the place of an ordinary one in a squad, and fights the squad as it was. Grades
/// follow each other; what single heroes are worth is printed.
/// </summary>
public class GradeTests(ITestOutputHelper output)
{
    const int Arena = 4001, Level = 40, Battles = 2;

    // A guard, a fighter, a mage and a healer of grade S. A ward stands in for the guard.
    static readonly int[] squad = [1008, 4007, 1007, 2007];

    [Fact]
    public void The_better_the_hero_the_better_his_squad()
    {
        var heroes = TestTables.Set.Rows<JSCHerosCfg>().Where(static h => h.unadd != 0 && h.id % 1000 < 100).ToList();
        ConcurrentDictionary<JSCHerosCfg, double> worth = [];
        Parallel.ForEach(heroes, SideBySide.Bounds, hero => worth[hero] = Enumerable.Range(1, Battles).Average(seed => Lead(hero, seed)));
        foreach (var (hero, lead) in worth.OrderByDescending(static w => w.Key.quatilyforshow).ThenBy(static w => w.Key.heromajor)
            .ThenByDescending(static w => w.Value))
            output.WriteLine($"grade {hero.quatilyforshow}, role {hero.heromajor}: {hero.id} {hero.name} {lead:0.00}");

        var grades = worth.GroupBy(static w => w.Key.quatilyforshow).OrderBy(static g => g.Key).Select(static g => g.Average(static w => w.Value)).ToArray();
        Assert.Equal(grades.Order(), grades);
    }

    /// <summary>How many units' worth of health the squad has left more than its rivals.</summary>
    static double Lead(JSCHerosCfg hero, int seed)
    {
        var place = hero.heromajor switch { 1 => 1, 2 => 2, 4 => 3, _ => 0 };
        var own = squad.Select((id, i) => i == place ? hero.id : id).ToArray();
        using var battle = new RoadBattle(Arena, Level, own, seed, squad);
        battle.Fight();
        return Health(HeroMgr.instance.GetAllHeros()) - Health(NpcMgr.instance.GetHeroNpcList());

        static double Health(IEnumerable<CombatEntity> units) => units.Where(static u => u.Alive() is { isDeath: false }).Sum(static u => u.hp / u.maxHp);
    }
}
