namespace Bannerhall.Game;

/// <summary>Pieces are numbered from fixed numbers on, from which the tables of their growth count, and grow so far.</summary>
[Shared("both sides look the growth of a piece up in the same tables")]
public static class GearRules
{
    public const int FirstAwakened = 3000000, FirstEquipment = 3060000, FirstTreasure = 3080000;

    /// <summary>The last levels of a treasure and of a divine weapon.</summary>
    public const int HighestTreasure = 160, HighestWeapon = 200;

    /// <summary>How far equipment is refined when it has all its stars, and how far a treasure.</summary>
    public const int MostRefined = 100, MostRefinedTreasure = 20;
}
