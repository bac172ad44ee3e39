namespace Bannerhall.Game;

/// <summary>Names of players.</summary>
[Shared("the player hears of a wrong length, and of the price, before the server refuses")]
public static class NameRules
{
    /// <summary>The first names cost nothing, each further one so much gold.</summary>
    public const int Free = 2;
    public const uint Price = 100;

    /// <summary>A Chinese character counts 2.</summary>
    public const int Shortest = 4, Longest = 14;
}
