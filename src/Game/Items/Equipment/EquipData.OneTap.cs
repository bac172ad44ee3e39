namespace Bannerhall.Game;

// How far one tap strengthens all that a hero wears.
partial class EquipData
{
    /// <summary>
    /// As far as the copper could bring all who fight: something is left for the others, also for what they don't wear yet. Who has had his
    /// share gets his next grade of mastery, or as much of the way to it as can be paid.
    /// </summary>
    public uint EndOfOneTap(HeroUnit hero)
    {
        const uint grade = 10;
        var (highest, own) = (2 * Player.Level, GetHeroMasterEquipList(hero.id));
        var (lowest, end) = (own.Min(static piece => piece.strengthenLv), highest);
        var all = Roster.GetHeroListAllFighting().Append(hero).Distinct()
            .SelectMany(fighter => own.Select(piece => fighter.wearEquipList[(int)piece.EquipType] ?? new EquipUnit { id = piece.id })).ToList();
        while (end > lowest && PriceTo(end, all) > Player.Copper) end--;
        if (end > lowest) return end;
        end = Math.Min(highest, (lowest / grade + 1) * grade);
        while (end > lowest + 1 && PriceTo(end, own) > Player.Copper) end--;
        return end;
    }

    /// <summary>Nobody in the line-up wears anything weaker: the red point leads from one to the next instead of all copper to the first.</summary>
    public static bool IsNextToStrengthen(HeroUnit hero) => !Roster.GetHeroListAllFighting().Exists(other => Weakest(other) < Weakest(hero));

    static uint Weakest(HeroUnit hero) => GetHeroMasterEquipList(hero.id).Select(static piece => piece.strengthenLv).DefaultIfEmpty(uint.MaxValue).Min();

    /// <summary>What it costs to bring pieces to a level.</summary>
    public static long PriceTo(uint end, IEnumerable<EquipUnit> pieces) => pieces.Sum(piece =>
    {
        var price = 0L;
        for (var level = piece.strengthenLv; level < end; level++) price += piece.GetEquipStrengthenCost((int)level);
        return price;
    });
}
