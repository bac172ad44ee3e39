using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Tiers of the arena between servers.</summary>
[Table("crosspvp_rank")]
public sealed partial class JSCCrosspvpRankCfg : JsCfgBase
{
    public int id, type;
    public string icon, rankname, content;
}

/// <summary>Season rewards of that arena.</summary>
[Table("crosspvp_bonus")]
public sealed partial class JSCCrosspvpBonusCfg : JsCfgBase
{
    public int id, teamid, rank_start, rank_end, reward1_id, reward1_nb, reward2_id, reward2_nb, reward3_id,
        reward3_nb, reward4_id, reward4_nb, reward5_id, reward5_nb, reward6_id, reward6_nb;
}

/// <summary>Points rewards of that arena.</summary>
[Table("CrossPvpRevard")]
public sealed partial class JSCCrossPvpRevardCfg : JsCfgBase
{
    public int id, integral, reward_type1, reward_number1, reward_type2, reward_number2, reward_type3, reward_number3;
}

/// <summary>Challenges after the free ones: "1:10;6:20" tells from which challenge of the day each price holds.</summary>
[Shared("the question names what the server takes")]
public static class ChallengePrices
{
    /// <summary>Challenges of a day that cost nothing.</summary>
    public const int Free = 5;

    public static uint Of(string? prices, uint challenge) => (prices ?? "").Split(';', StringSplitOptions.RemoveEmptyEntries)
        .Select(static entry => NumberList.Parse(entry, ':', static number => uint.Parse(number, CultureInfo.InvariantCulture)))
        .LastOrDefault(entry => entry[0] <= challenge)?[1] ?? 0;
}
