namespace Bannerhall.Game;

/// <summary>
/// How a beaten player becomes stronger, by what he can do at once: fill an empty place, replace the weakest before books go to him, light the stars that
/// all train under, train who stays far behind, see to the gear, which is worth more than a few levels, train the others, refine, or else gather levels and
/// books by sweeping.
/// </summary>
static class DefeatAdvice
{
    const int SweepFirst = 20041, SomebodyBetterWaits = 20042, SomebodyStaysBehind = 20043, SeveralStayBehind = 20044, PlaceIsEmpty = 20048, GearIsPoor = 20049,
        GearIsWeak = 20052, GearIsPlain = 20053, StarsWait = 20054, LordFirst = 20055;
    const int Sweeping = 104;
    const int Behind = 2, FarBehind = 5;      // levels

    /// <summary>Null for who has nothing left to do, and for a newcomer who can't sweep yet.</summary>
    public static string? Now
    {
        get
        {
            var (lord, heroes, stars) = (Player, Roster, ZORUR.GameDataMgr.heroStarTrainData);
            var squad = heroes.GetHeroListFighting();
            var behind = squad.Where(hero => hero.lv + Behind <= lord.Level && heroes.CanShengjiHero(hero.id, false)).OrderBy(static hero => hero.lv).ToList();
            if (heroes.ForEmptyPlace is { } free) return Text(PlaceIsEmpty, free.config.name);
            if (heroes.Substitute is { } better) return Text(SomebodyBetterWaits, better.Waiting.config.name, better.Placed.config.name);
            if (stars.IsHeroStarActive || stars.IsHeroStarArtifice) return Text(StarsWait);
            if (heroes.WithPoorGear is { } poor && !behind.Exists(hero => hero.lv + FarBehind <= lord.Level))
                return Text(heroes.CanExchangeEquip(poor.id) ? GearIsPoor : GearIsWeak, poor.config.name);
            if (behind is [var only]) return Text(SomebodyStaysBehind, only.config.name, only.lv);
            if (behind is [var least, ..]) return Text(SeveralStayBehind, least.config.name, behind.Count, lord.Level);
            if (heroes.WithPlainGear is { } plain) return Text(GearIsPlain, plain.config.name);
            if (lord.Level >= lord.MaxLevel || !ZORUR.GameDataMgr.functionData.IsOpenFunction(Sweeping)) return null;
            var isHeldBack = squad.TrueForAll(hero => hero.lv >= lord.Level && heroes.ExperienceInBag + hero.exp >= (hero.HeroUpgradeCfg?.exp ?? 0));
            return isHeldBack ? Text(LordFirst, lord.Level + 1) : Text(SweepFirst);
        }
    }
}
