namespace Bannerhall.Game;

[Shared("the screen names the limits that the server keeps")]
public static class FriendRules
{
    /// <summary>Players on the black list, and gifts that one may take in a day.</summary>
    public const int MostBlocked = 50, MostGifts = 50;
}
