using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>What a hero is worth, from its row, levels and stars alone.</summary>
public static class HeroStats
{
    const int UsualAptitude = 12;

    /// <summary>A level gives what its row says, as often as the hero's stars and aptitude tell.</summary>
    public static AttRecord Of(TableFile tables, JSCHerosCfg hero, uint level, uint star, uint evolve)
    {
        var born = tables.Find<JSCHeroEvolveCfg>(hero.id * 100 + (int)evolve) ?? new();
        var (attack, hp, phy_def, mag_def) = (0, 0, 0, 0);
        for (var i = 1; i <= level; i++)
        {
            if (tables.Find<JSCHeroUpgradeCfg>(JSCHeroUpgradeCfg.IdOf(hero.heromajor, i)) is not { } row) break;
            attack += row.attack_add;
            hp += row.hp_add;
            phy_def += row.phy_def_add;
            mag_def += row.mag_def_add;
        }
        var growth = (int)star * (hero.intelligence - UsualAptitude);
        return new()
        {
            attack_nature = (uint)hero.attack_nature,
            attack = (uint)(hero.attack + born.attack + growth * attack),
            hp = (uint)(hero.hp + born.hp + growth * hp),
            phy_def = (uint)(hero.phy_def + born.phy_def + growth * phy_def),
            mag_def = (uint)(hero.mag_def + born.mag_def + growth * mag_def),
            hitrate = (uint)(hero.hitrate + born.hitrate), dodge = (uint)(hero.dodge + born.dodge),
            destory = (uint)(hero.destory + born.destory), block = (uint)(hero.block + born.block),
            crit = (uint)(hero.crit + born.crit), anticrit = (uint)(hero.anticrit + born.anticrit), crit_hurt = (uint)hero.crit_hurt,
            damage_reflect = (uint)hero.damage_reflect, heal_bonus = (uint)hero.heal_bonus, damage_bonus = (uint)hero.damage_bonus,
            damage_reduce = (uint)hero.damage_reduce, real_damage = (uint)hero.real_damage,
            firm = (uint)hero.firm, pure = (uint)hero.pure, stubborn = (uint)hero.stubborn,
        };
    }

    /// <summary>Multiplies what counts for power.</summary>
    public static void Strengthen(AttRecord of, double times)
    {
        (of.attack, of.hp) = ((uint)(of.attack * times), (uint)(of.hp * times));
        (of.phy_def, of.mag_def) = ((uint)(of.phy_def * times), (uint)(of.mag_def * times));
    }

    /// <summary>The weights by which the client judges training too.</summary>
    public static uint Power(AttRecord of) => (uint)(0.5 * of.attack + 1.5 * of.phy_def + 1.5 * of.mag_def + 0.1 * of.hp);
}
