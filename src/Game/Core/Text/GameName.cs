namespace Bannerhall.Game;

/// <summary>What this build calls the game.</summary>
static class GameName
{
    public static string Value => BuildSettings.Get("productName") is { Length: > 0 } name ? name : "万旗殿";

    /// <summary>Letters, bulletins and reminders name the game by a mark.</summary>
    public static string In(string text) => text.Replace("@appname", Value);
}
