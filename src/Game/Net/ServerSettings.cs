namespace Bannerhall.Game;

/// <summary>Where the game's servers are, and the keys shared with the account service. Set before the game starts.</summary>
public sealed record ServerSettings
{
    static readonly PerGame<ServerSettings> current = new(static () => new ServerSettings());

    public static ServerSettings Current { get => current.Value; set => current.Value = value; }

    /// <summary>The content server, "host" or "host:port".</summary>
    public string ContentHost { get; init; } = "127.0.0.1";

    /// <summary>The account service up to the question mark of its query, until the version list names another.</summary>
    public string LoginUrl { get; init; } = "http://127.0.0.1:22101/login?";

    /// <summary>Closes the signature of every account request.</summary>
    public string SignKey { get; init; } = "";

    /// <summary>The 16 bytes that passwords are scrambled with on their way.</summary>
    public byte[] EncryptKey { get; init; } = new byte[16];
}
