namespace Bannerhall.Game.Tests;

/// <summary>A quiet battlefield: heroes and monsters stand apart and do only what a test makes them do.</summary>
sealed class Duel : IDisposable
{
    public Duel(object? stage = null, string? layout = null)
    {
        Battle = new TestBattle { Stage = stage ?? new { } };
        if (layout != null) Battle.Layout = layout;
        Battle.Start(auto: false);
        Run(0.3);      // all are born and their skills are ready
        foreach (var unit in Heroes.Concat(Monsters)) Train(unit);
        foreach (var monster in Monsters) monster.isAttack = true;      // awake
    }

    public TestBattle Battle { get; }
    public CombatEntity[] Heroes => [.. Battle.Squad.GetAllHeros()];
    public CombatEntity[] Monsters => [.. Battle.Enemies.GetAllMonsters()];
    public CombatEntity Hero => Heroes[1];
    public CombatEntity Monster => Monsters[0];

    // Round numbers, and no ratings: what a test is about it sets itself.
    static void Train(CombatEntity unit)
    {
        (unit.atkPower, unit.PD, unit.MD, unit.maxHp, unit.hp) = (1000, 0, 0, 100_000, 100_000);
        (unit.hits, unit.dodge, unit.wreck, unit.withstand, unit.crit, unit.tenacity) = (0, 0, 0, 0, 0, 0);
        (unit.hurtP, unit.hurtL, unit.critHurt, unit.finalHurt, unit.level) = (1, 1, 2, 0, 0);
        (unit.dodgeP, unit.withstandP, unit.critP, unit.halfwidth, unit.damageType, unit.element) = (-1, -1, -1, 0.5f, 0, HERO_ELEMENT.NONE);
        (unit.stable, unit.unyielding, unit.notInvade, unit.atkSpeed, unit.AddAngerRatio) = (0, 0, 0, 1, 1);
    }

    /// <summary>Puts a unit somewhere, looking along +z.</summary>
    public static void Place(CombatEntity unit, float x, float z, float y = 0, float yaw = 0)
    {
        unit.Transform.Position = new Vector3(x, y, z);
        unit.Transform.Rotation = Maths.Euler(0, yaw, 0);
    }

    /// <summary>Teaches a unit a skill that does exactly its attack in damage; the later columns win.</summary>
    public static Skill Teach(CombatEntity unit, int id, params object[] columns)
    {
        TestUnits.AddSkill(id, [new { type = 4, trigger = 9, target = 5, action = "", actiontime = "", cdtime = 0f, hatryratio = 0 }, .. columns]);
        unit.fightCtrl!.ForceAddSkill(id);
        return unit.fightCtrl.GetSkill(id)!;
    }

    public void Run(double seconds)
    {
        for (var left = seconds; left > 1e-6; left -= TestBattle.Frame) Battle.Game.Step(TestBattle.Frame);
    }

    /// <summary>Casts and notes when the target loses health, in seconds after the cast.</summary>
    public List<double> HitTimes(CombatEntity caster, int skill, CombatEntity target, double seconds)
    {
        List<double> times = [];
        Assert.Equal(EFightRst.EFIGHT_OK, caster.fightCtrl!.UseSkillByID(skill));
        var (start, health) = (Battle.Game.Clock.Time, target.hp);
        while (Battle.Game.Clock.Time - start < seconds)
        {
            Battle.Game.Step(TestBattle.Frame);
            if (target.hp < health) times.Add(Battle.Game.Clock.Time - start);
            health = target.hp;
        }
        return times;
    }

    public void Dispose() => Battle.Dispose();
}
