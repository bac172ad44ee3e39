namespace Bannerhall.Game;

/// <summary>What an alliance may call itself and write on its wall.</summary>
[Shared("a field takes no more than the server does")]
public static class AllianceRules
{
    public const int ShortestName = 2, LongestName = 7, LongestNotice = 60, LongestContact = 20;
}
