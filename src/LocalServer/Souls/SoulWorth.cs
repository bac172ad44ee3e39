using Bannerhall.Game;
using static Bannerhall.Game.GearGains;

namespace Bannerhall.LocalServer;

/// <summary>What a hero gains by his defense souls and their suits.</summary>
static class SoulWorth
{
    const double Whole = 10000;

    public static IEnumerable<Gain> Of(Player player, OwnedHero hero, World world)
    {
        var tables = world.Tables;
        var worn = player.SoulsOf(hero.Id).Select(soul => (Soul: soul, Row: tables.Find<JSCItemCfg>((int)soul.Item)!)).ToList();
        return worn.SelectMany(it => Soul(it.Soul, it.Row, hero, tables)).Concat(SoulRules.Suits(worn.Select(static it => it.Row.suit), tables));
    }

    static IEnumerable<Gain> Soul(OwnedSoul soul, JSCItemCfg row, OwnedHero hero, TableFile tables)
    {
        yield return new(row.att_type_1, row.att_fix_1, 0);
        yield return new(row.att_type_2, row.att_fix_2, 0);
        if (tables.Find<JSCMitamaUpgradeCfg>(row.item_type * 1000 + (int)soul.Level) is { } strengthened)
        {
            yield return new(strengthened.key_1, strengthened.value_1, 0);
            yield return new(strengthened.key_2, strengthened.value_2, 0);
        }
        if (tables.Find<JSCMitamaStarCfg>(row.item_type * 10 + (int)soul.Stars) is { } stars) yield return new(stars.key, stars.value, 0);
        foreach (var drawn in soul.Drawn)
            if (tables.Find<JSCMitamaAttPoolCfg>((int)drawn) is { } attribute) yield return Share(attribute.key, attribute.value, attribute.per, hero, tables);
        if (soul.Awakened == 0 || tables.Find<JSCMitamaAwakenCfg>(row.id) is not { } awakened) yield break;
        yield return Share(awakened.key_1, awakened.value_1, awakened.per_1, hero, tables);
        yield return Share(awakened.key_2, awakened.value_2, awakened.per_2, hero, tables);
    }

    /// <summary>A share is one of what birth and levels have given the hero.</summary>
    static Gain Share(string key, int value, int share, OwnedHero hero, TableFile tables)
    {
        if (value != 0 || tables.Find<JSCHerosCfg>((int)hero.Id) is not { } row) return new(key, value, 0);
        var step = tables.Find<JSCHeroUpgradeCfg>(JSCHeroUpgradeCfg.IdOf(row.heromajor, (int)hero.Level));
        var (born, grown) = key switch
        {
            "attack" => (row.attack, step?.attack_add), "hp" => (row.hp, step?.hp_add),
            "phy_def" => (row.phy_def, step?.phy_def_add), "mag_def" => (row.mag_def, step?.mag_def_add),
            _ => (0, 0),
        };
        return new(key, (int)(share / Whole * (born + (row.intelligence - HeroRules.PlainAptitude) * (long)hero.Stars * hero.Level * (grown ?? 0))), 0);
    }
}
