namespace Bannerhall.Game;

/// <summary>What a divine weapon returns when its hero begins anew.</summary>
[Shared("the furnace shows beforehand what the server returns")]
public static class WeaponWorth
{
    const int PlainRune = 3180005, FineRune = 3180006, HolyRune = 3180007;

    static readonly int[] ores = [3180003, 3180002, 3180001];      // the most valuable first

    /// <param name="awakening">Its row of awakenings; null for a weapon that has none.</param>
    /// <param name="before">The row before: the last one names no materials.</param>
    /// <param name="exp">All experience from strengthening.</param>
    /// <param name="refined">The refined values by their names in the tables.</param>
    /// <param name="worth">The experience in one ore.</param>
    public static IEnumerable<(int Item, long Count)> Of(JSCHeavenWeaponAwakenCfg? awakening, JSCHeavenWeaponAwakenCfg? before, long exp,
        IEnumerable<(string Name, int Value)> refined, Func<int, int> worth)
    {
        if (awakening != null)
        {
            yield return (awakening.awaken_item1 != 0 ? awakening.awaken_item1 : before?.awaken_item1 ?? 0, awakening.awaken_num1_count);
            yield return (awakening.awaken_item2 != 0 ? awakening.awaken_item2 : before?.awaken_item2 ?? 0, awakening.awaken_num2_count);
        }
        foreach (var ore in ores)
        {
            var one = Math.Max(1, worth(ore));
            yield return (ore, exp / one);
            exp %= one;
        }
        if (awakening == null) yield break;

        // A rune of each grade brings so much of the main attributes, of the finer ones and of the shares.
        const float HolyPerShare = 0.25f, FinePerRune = 9, PlainPerRune = 48, PlainOfFine = 51, PlainOfHoly = 78;
        float main = 0, fine = 0, shares = 0;
        foreach (var (name, value) in refined)
            switch (name)
            {
                case "attack": main += value; break;
                case "hp": main += value / 5f; break;
                case "phy_def" or "mag_def": main += value * 3f; break;
                case "crit" or "anticrit" or "hitrate" or "dodge" or "block" or "destory": fine += value; break;
                case "damage_bonus" or "damage_reduce": shares += value; break;
            }
        if (main + fine + shares <= 0) yield break;
        var holy = MathF.Ceiling(shares * HolyPerShare);
        var middle = MathF.Ceiling((fine - FinePerRune * holy) / FinePerRune);
        var plain = MathF.Ceiling((main - PlainOfFine * middle - PlainOfHoly * holy) / PlainPerRune);
        foreach (var (rune, count) in new[] { (HolyRune, holy), (FineRune, middle), (PlainRune, plain) })
            if (count > 0) yield return (rune, (long)count);
    }
}
