namespace Bannerhall.Game;

/// <summary>Prices that rise with each purchase.</summary>
[Shared("the question names what the server takes")]
public static class PriceList
{
    /// <summary>Past the end of the list the last price stays.</summary>
    public static uint Of(int[] prices, uint bought) => prices.Length == 0 ? 0 : (uint)prices[Math.Min(bought, prices.Length - 1)];
}
