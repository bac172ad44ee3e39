namespace Bannerhall.Game;

/// <summary>What the table "mitama_config" holds by row, and how much of what was spent on souls comes back.</summary>
[Shared("the furnace shows beforehand what the server returns")]
public static class SoulRules
{
    public const int LevelsPerPlayerLevel = 1, Stars = 3, AwakenStars = 4, AwakenCopper = 5, AwakenItem = 6, AwakenItems = 7, RebirthGold = 8,
        ReturnedShare = 9, Jade = 11, JadesByStars = 12, SandPerPlace = 14, CopperPerPlace = 15;

    /// <summary>The material of recasting.</summary>
    public const int Sand = 7041001;

    /// <summary>Dust that strengthens, the brightest first.</summary>
    public static readonly uint[] Dust = [7021004, 7021003, 7021002, 7021001];

    /// <summary>The percentage of experience that comes back, and the parts of copper and dew that an awakening gives back: "80;2;2".</summary>
    public static (int Percent, int CopperPart, int DewPart) Returned(string text) =>
        NumberList.Ints(text, ';') is [var percent, var copper, var dew]
            ? (percent, copper, dew)
            : throw new FormatException($"\"{text}\" is no percentage with two parts.");

    public static uint Part(int spent, int part) => (uint)((spent + part - 1) / part);

    /// <summary>What souls give as suits: two of one suit its first bonus, four both.</summary>
    /// <param name="worn">The suit of each soul.</param>
    public static IEnumerable<GearGains.Gain> Suits(IEnumerable<int> worn, ITables tables)
    {
        const int pair = 2, whole = 4;
        return worn.GroupBy(static suit => suit).Where(static suit => suit.Count() >= pair).SelectMany(suit =>
            tables.Find<JSCMitamaSuitCfg>(suit.Key) is not { } row ? []
            : new GearGains.Gain[] { new(row.key_1, row.value_1, row.per_1), new(row.key_2, row.value_2, row.per_2) }.Take(suit.Count() == whole ? 2 : 1));
    }

    /// <summary>Experience as dust. What is less than the faintest dust is lost.</summary>
    public static IEnumerable<Items> AsDust(long exp, int percent, Func<uint, int> worthOf)
    {
        var left = (exp * percent + 99) / 100;
        foreach (var item in Dust)
        {
            var worth = worthOf(item);
            yield return new Items(item, (uint)(left / worth));
            left %= worth;
        }
    }
}

/// <summary>The rows that <see cref="SoulRules"/> names, for the client.</summary>
static class SoulSettings
{
    public static int Number(int row) => CfgMgr.Instance.GetMitamaConfigCfg(row)?.int_value ?? 0;
    public static string Text(int row) => CfgMgr.Instance.GetMitamaConfigCfg(row)?.string_value ?? "";
}
