namespace Bannerhall.Game;

/// <summary>Pieces are numbered from these on; the tables of their growth count from there.</summary>
[Shared("both sides look the growth of a piece up in the same tables")]
public static class GearRules
{
    public const int FirstAwakened = 3000000, FirstEquipment = 3060000, FirstTreasure = 3080000;

    /// <summary>The last level of a treasure.</summary>
    public const int HighestTreasure = 160;
}
