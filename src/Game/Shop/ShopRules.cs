namespace Bannerhall.Game;

/// <summary>What money is worth, what gold buys of copper, and what refreshes cost.</summary>
[Shared("the window promises what the server gives")]
public static class ShopRules
{
    /// <summary>How much gold a yuan is worth where purchases count.</summary>
    public const int GoldPerYuan = 10;

    /// <summary>Purchases of copper at a time.</summary>
    public const int MostAtOnce = 10;

    /// <summary>Which prices of the table a shop's refreshes have, by its type; null where each costs what the shop's row says.</summary>
    public static int? RefreshPrices(int shop) => shop switch { 3 => 7, 4 => 3, 5 => 4, 6 => 8, 7 => 9, 11 => 13, _ => null };

    const int CopperBase = 10000, CopperPerLevel = 500;

    /// <summary>What one purchase brings, without luck.</summary>
    public static uint CopperAt(uint level) => level * CopperPerLevel + CopperBase;
}
