namespace Bannerhall.Game;

/// <summary>What the furnace takes, and what of a hero comes back.</summary>
[Shared("the furnace shows beforehand what the server takes and returns")]
public static class RecoveryRules
{
    /// <summary>How many things it takes apart at once.</summary>
    public const int Places = 5;

    /// <summary>Gold for a new beginning.</summary>
    public const uint RebirthPrice = 50;

    public const uint Merit = 4000025, Ascension = 4000029;      // items
    public const int PillsPerTraining = 5;

    /// <summary>Of souls and chips a fifth is lost, of the pills of ascension half.</summary>
    public static long KeptSouls(long count) => count * 4 / 5;
    public static long KeptPills(long count) => (count + 1) / 2;
}
