namespace Bannerhall.Game;

[Shared("the screen foretells what one tap costs")]
public static class StrengthenRules
{
    /// <summary>How far one tap strengthens all that a hero wears: to the player's level, and only from there to the end. Then something is left for the others.</summary>
    public static uint EndOfOneTap(IEnumerable<uint> levels, uint playerLevel) => levels.Min() < playerLevel ? playerLevel : 2 * playerLevel;
}
