namespace Bannerhall.Game;

/// <summary>Help with chips among the members of an alliance.</summary>
[Shared("the screen names the price and the limits that the server keeps")]
public static class HelpRules
{
    /// <summary>Requests that one may have at a time, and helps of a day that cost nothing.</summary>
    public const int Slots = 3, FreeHelps = 5;

    /// <summary>Gold for each further help.</summary>
    public const uint Price = 10;

    /// <summary>Helps that open a box: 3, 6, 12 and on.</summary>
    public static uint Needed(int box) => (uint)(box < 2 ? 3 + 3 * box : 6 + 3 * box);
}
