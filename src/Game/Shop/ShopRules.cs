namespace Bannerhall.Game;

/// <summary>What money is worth, and what gold buys of copper.</summary>
[Shared("the window promises what the server gives")]
public static class ShopRules
{
    /// <summary>How much gold a yuan is worth where purchases count.</summary>
    public const int GoldPerYuan = 10;

    /// <summary>Purchases of copper at a time.</summary>
    public const int MostAtOnce = 10;

    const int CopperBase = 10000, CopperPerLevel = 500;

    /// <summary>What one purchase brings, without luck.</summary>
    public static uint CopperAt(uint level) => level * CopperPerLevel + CopperBase;
}
