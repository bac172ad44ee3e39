namespace Bannerhall.Game;

/// <summary>The devils' island.</summary>
[Shared("the screen names the limit that the server keeps")]
public static class DevilRules
{
    /// <summary>Attempts that one can have, and the item that brings them all back.</summary>
    public const uint MostAttempts = 5, RefillItem = 997001;
}
