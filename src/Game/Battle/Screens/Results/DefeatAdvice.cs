namespace Bannerhall.Game;

/// <summary>How a beaten player becomes stronger: by whatever brings most of all that he can do at once, or else by gathering levels and books.</summary>
public static class DefeatAdvice
{
    const int SweepFirst = 20041, SomebodyBetterWaits = 20042, SomebodyStaysBehind = 20043, SeveralStayBehind = 20044, PlaceIsEmpty = 20048, GearIsPoor = 20049,
        GearIsWeak = 20052, GearIsPlain = 20053, StarsWait = 20054, LordFirst = 20055, StarIsNear = 20058, PromotionIsNear = 20059;
    const int Behind = 2;      // levels
    const double Least = 0.01;      // of the line-up's power: less is no advice

    /// <summary>One thing that makes the line-up stronger.</summary>
    /// <param name="Gain">In power, when all of it is done.</param>
    /// <param name="Screen">Where it is done, beginning with <paramref name="Hero"/>.</param>
    public readonly record struct Step(double Gain, string Words, PanelID Screen = PanelID.None, uint Hero = 0);

    /// <summary>Null for who has nothing left to do, and for a newcomer who can't sweep yet.</summary>
    public static string? Now
    {
        get
        {
            if (Best() is { } step) return step.Words;
            var (lord, squad) = (Player, Roster.GetHeroListFighting());
            if (lord.Level >= lord.MaxLevel || !IsOpen(Function.Sweeping)) return null;
            var isHeldBack = squad.TrueForAll(hero => hero.lv >= lord.Level && Roster.ExperienceInBag + hero.exp >= (hero.HeroUpgradeCfg?.exp ?? 0));
            return isHeldBack ? Text(LordFirst, lord.Level + 1) : Text(SweepFirst);
        }
    }

    /// <param name="screen">Only what is done there.</param>
    public static Step? Best(PanelID? screen = null)
    {
        Step? best = Steps().Where(step => screen == null || step.Screen == screen).DefaultIfEmpty().MaxBy(static step => step.Gain);
        return IsWorthIt(best) ? best : null;
    }

    static bool IsWorthIt(Step? step) => step is { Gain: > 0 and var gain } && gain >= Player.Power * Least;

    /// <summary>All that he can do, the useless too. It takes a moment: not for red points.</summary>
    public static IEnumerable<Step> Steps()
    {
        var (squad, gear) = (Roster.GetHeroListFighting(), ZORUR.GameDataMgr.equipData);
        var better = Roster.Substitute;
        Step? exchange = better is var (waiting, placed)
            ? new(EquipData.PowerInPlaceOf(placed, waiting) + Roster.GainOfBooks([waiting]) - placed.power,
                Text(SomebodyBetterWaits, waiting.config.name, placed.config.name), PanelID.TeamFace, placed.id)
            : null;
        // A place behind the fighters is for the one who gives way.
        if ((Player.IsHaveBattleSlot || !IsWorthIt(exchange)) && Roster.ForEmptyPlace is { } free)
            yield return new(free.power + Roster.GainOfBooks([free]) + gear.GainOfBest(free), Text(PlaceIsEmpty, free.config.name), PanelID.TeamFace);
        if (exchange is { } step) yield return step;
        // Nobody trains whom he is about to send home: his successor would miss the books and pills.
        var behind = squad.Where(hero => hero != better?.Placed && hero.lv + Behind <= Player.Level && Roster.CanShengjiHero(hero.id, false))
            .OrderBy(static hero => hero.lv).ToList();
        if (behind is [var least, ..])
            yield return new(Roster.GainOfBooks(behind), behind.Count == 1 ? Text(SomebodyStaysBehind, least.config.name, least.lv)
                : Text(SeveralStayBehind, least.config.name, behind.Count, Player.Level), PanelID.HeroInfoFace, least.id);
        yield return new(ZORUR.GameDataMgr.heroStarTrainData.GainOfLighting(Roster.GetHeroListPlaced()), Text(StarsWait));
        foreach (var hero in squad)
        {
            if (Roster.CanWinStar(hero.id)) yield return new(HeroData.GainOfStar(hero), Text(StarIsNear, hero.config.name), PanelID.HeroInfoFace, hero.id);
            if (hero != better?.Placed && Roster.CanJinhuaHero(hero.id, true))
                yield return new(HeroData.GainOfPromotion(hero), Text(PromotionIsNear, hero.config.name), PanelID.HeroInfoFace, hero.id);
            if (Roster.CanExchangeEquip(hero.id)) yield return new(gear.GainOfBest(hero), Text(GearIsPoor, hero.config.name), PanelID.TeamFace, hero.id);
            yield return new(gear.GainOfOneTap(hero), Text(GearIsWeak, hero.config.name), PanelID.TeamFace, hero.id);
            yield return new(gear.GainOfRefining(hero), Text(GearIsPlain, hero.config.name), PanelID.TeamFace, hero.id);
        }
    }
}
