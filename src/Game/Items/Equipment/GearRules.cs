namespace Bannerhall.Game;

/// <summary>Pieces are numbered from fixed numbers on, from which the tables of their growth count, and grow so far.</summary>
[Shared("both sides look the growth of a piece up in the same tables")]
public static class GearRules
{
    public const int FirstAwakened = 3000000, FirstEquipment = 3060000, FirstTreasure = 3080000;

    /// <summary>The last levels of a treasure and of a divine weapon.</summary>
    public const int HighestTreasure = 160, HighestWeapon = 200;

    /// <summary>How far one tap strengthens all that a hero wears: to the player's level, and only from there to the end. Then something is left for the others.</summary>
    public static uint EndOfOneTap(IEnumerable<uint> levels, uint playerLevel) => levels.Min() < playerLevel ? playerLevel : 2 * playerLevel;
}
