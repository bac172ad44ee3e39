namespace Bannerhall.Game;

/// <summary>What a hero's aptitude opens to him. The tables call it intelligence.</summary>
[Shared("the page of a hero offers what the server grants")]
public static class HeroRules
{
    /// <summary>A hero gains by his levels as often as his aptitude lies above this one.</summary>
    public const int PlainAptitude = 12;

    /// <summary>From here on he has a military rank, and ascends.</summary>
    public const int RankedFrom = 15, AdvancedFrom = 17;

    /// <summary>Training takes him further than all others.</summary>
    public const int BestAptitude = 20;
}
