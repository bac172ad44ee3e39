namespace Bannerhall.Game;

/// <summary>What gold buys of copper.</summary>
[Shared("the window promises what the server gives")]
public static class ShopRules
{
    const int CopperBase = 10000, CopperPerLevel = 500;

    /// <summary>What one purchase brings, without luck.</summary>
    public static uint CopperAt(uint level) => level * CopperPerLevel + CopperBase;
}
