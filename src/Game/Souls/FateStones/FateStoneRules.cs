namespace Bannerhall.Game;

/// <summary>The fifteen places for fate stones, on three pages, and how far a stone can rise.</summary>
[Shared("the screen shows where the server puts a stone")]
public static class FateStoneRules
{
    public const int Pages = 3, Places = 15;
    public const uint HighestLevel = 20;

    /// <summary>The item that raises a stone's level.</summary>
    public const uint Material = 4000010;

    /// <summary>Where each page begins, and the last one ends.</summary>
    static readonly int[] borders = [0, 4, 9, Places];

    /// <summary>The places of a page, counted from 0.</summary>
    public static IEnumerable<int> SlotsOf(int page) => Enumerable.Range(borders[page - 1], borders[page] - borders[page - 1]);
}
