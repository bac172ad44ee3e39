namespace Bannerhall.Game;

// Which souls make a hero strongest. Suits count.
partial class DefSoulData
{
    /// <summary>The best souls for a hero's places, of those he wears and all that are free. His own stay where others are no better.</summary>
    public List<DefSoulUnit> BestFor(HeroUnit hero)
    {
        var power = PowerTo(hero);
        return Outfit.Strongest(Enumerable.Range(1, HeroUnit.Souls).Select(Choices), power);

        List<DefSoulUnit> Choices(int place) =>
        [
            .. hero.wearDefSoulList[place - 1] is { } worn ? [worn] : Array.Empty<DefSoulUnit>(),
            .. Free(null, soul => soul.DefSoulType == place && soul.IsOrdinary).GroupBy(static soul => soul.id)
                .Select(copies => copies.MaxBy(soul => (power([soul]), soul.starsLv, soul.strengthenLv))!),
        ];
    }

    /// <summary>What he wears, with another soul in its place.</summary>
    internal static double PowerGained(HeroUnit hero, DefSoulUnit soul)
    {
        var (power, worn) = (PowerTo(hero), GetHeroDefSoulList(hero.id));
        return power([.. worn.Where(it => it.Place != soul.Place), soul]) - power(worn);
    }

    /// <summary>What souls give as suits.</summary>
    internal static IEnumerable<GearGains.Gain> SuitsOf(List<DefSoulUnit> souls) =>
        SoulRules.Suits(souls.Select(static soul => soul.SuitId), CfgMgr.Instance);

    static Func<List<DefSoulUnit>, double> PowerTo(HeroUnit hero)
    {
        const double skill = 0.05;      // The skill of a whole suit is no part of the power, but nobody gives his up for a trifle.
        var worth = HeroData.WorthTo(hero);
        return souls =>
        {
            var own = souls.SelectMany(AllOf)
                .Select(gain => new GearGains.Gain(gain.Key, gain.Value != 0 ? gain.Value : ShareOf(hero, gain.Key, gain.Per), 0));
            var keepsSkill = hero.GetDefSoulSuitID() is not 0 and var whole && souls.Count == HeroUnit.Souls && souls.TrueForAll(soul => soul.SuitId == whole);
            return worth(own.Concat(SuitsOf(souls))) + (keepsSkill ? hero.power * skill : 0);
        };
    }
}
