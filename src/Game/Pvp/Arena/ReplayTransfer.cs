namespace Bannerhall.Game;

/// <summary>Recorded battles travel without the characters that mean something to a server.</summary>
public static class ReplayTransfer
{
    static readonly (string Plain, string Token)[] tokens = [.. "%+ ?/&#=".Select(static (c, i) => ($"{c}", $"*_{i + 1}_*"))];

    public static string Pack(string recording) => tokens.Aggregate(recording, static (text, it) => text.Replace(it.Plain, it.Token, StringComparison.Ordinal));
    public static string Unpack(string sent) => tokens.Aggregate(sent, static (text, it) => text.Replace(it.Token, it.Plain, StringComparison.Ordinal));
}
