namespace Bannerhall.Game;

// Suits: two souls of one give a bonus, four a second one and a skill.
partial class DefSoulData
{
    const int Pair = 2;

    public static int GetHeroSuitNumByID(uint heroID, int suitID) =>
        heroID == 0 ? 0 : GetHeroDefSoulList(heroID).Count(soul => soul.IsOrdinary && soul.SuitId == suitID);

    /// <summary>The bonuses that a hero has by two, or by four, souls of a suit; empty for none.</summary>
    public static string GetSuitTipsByHeroID(uint heroID, int suitType) => string.Join('\n', GetHeroDefSoulList(heroID)
        .GroupBy(static soul => soul.SuitId).Where(suit => suit.Count() >= suitType).Select(suit => CfgMgr.Instance.GetMitamaSuitCfg(suit.Key))
        .OfType<JSCMitamaSuitCfg>()
        .Select(row => Bonus(row, suitType)));

    /// <param name="pieces">2 or 4.</param>
    public static string Bonus(JSCMitamaSuitCfg row, int pieces)
    {
        var line = Line(pieces == Pair ? new(row.key_1, row.value_1, row.per_1) : new(row.key_2, row.value_2, row.per_2));
        return $"{line.key} +{line.value}";
    }

    /// <summary>The skill of the suit that a hero wears, the stronger one once all four souls have awakened; 0 without a suit.</summary>
    public static int GetAwakenSkillByHeroID(HeroUnit curHero)
    {
        if (CfgMgr.Instance.GetMitamaSuitCfg(curHero.GetDefSoulSuitID()) is not { } suit) return 0;
        return Array.TrueForAll(curHero.wearDefSoulList, static worn => worn!.awakenLv > 0) ? suit.skill_awaken : suit.skill;
    }
}
