namespace Bannerhall.Game;

// Which souls make a hero strongest. Suits count.
partial class DefSoulData
{
    /// <summary>The best souls for a hero's places, of those he wears and all that are free. His own stay where others are no better.</summary>
    public List<DefSoulUnit> BestFor(HeroUnit hero)
    {
        return Outfit.Strongest(Enumerable.Range(1, HeroUnit.Souls).Select(Choices), souls => PowerOf(hero, souls));

        List<DefSoulUnit> Choices(int place) =>
        [
            .. hero.wearDefSoulList[place - 1] is { } worn ? [worn] : Array.Empty<DefSoulUnit>(),
            .. Free(null, soul => soul.DefSoulType == place && soul.IsOrdinary).GroupBy(static soul => soul.id)
                .Select(copies => copies.MaxBy(soul => (PowerOf(hero, [soul]), soul.starsLv, soul.strengthenLv))!),
        ];
    }

    /// <summary>What he wears, with another soul in its place.</summary>
    internal static double PowerGained(HeroUnit hero, DefSoulUnit soul)
    {
        var worn = GetHeroDefSoulList(hero.id);
        return PowerOf(hero, [.. worn.Where(it => it.Place != soul.Place), soul]) - PowerOf(hero, worn);
    }

    static double PowerOf(HeroUnit hero, List<DefSoulUnit> souls)
    {
        const double skill = 0.05;      // The skill of a whole suit is no part of the power, but nobody gives his up for a trifle.
        var suits = souls.GroupBy(static soul => soul.SuitId).Where(static suit => suit.Count() >= Pair).SelectMany(static suit =>
            CfgMgr.Instance.GetMitamaSuitCfg(suit.Key) is not { } row ? []
            : suit.Count() < HeroUnit.Souls ? [new(row.key_1, row.value_1, row.per_1)]
            : new GearGains.Gain[] { new(row.key_1, row.value_1, row.per_1), new(row.key_2, row.value_2, row.per_2) });
        var own = souls.SelectMany(AllOf).Select(gain => new GearGains.Gain(gain.Key, gain.Value != 0 ? gain.Value : ShareOf(hero, gain.Key, gain.Per), 0));
        var keepsSkill = hero.GetDefSoulSuitID() is not 0 and var whole && souls.Count == HeroUnit.Souls && souls.TrueForAll(soul => soul.SuitId == whole);
        return HeroData.Worth(hero, own.Concat(suits)) + (keepsSkill ? hero.power * skill : 0);
    }
}
