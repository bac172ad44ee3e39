using Bannerhall.Game;

namespace Bannerhall.LocalServer;

public sealed record ServerOptions
{
    /// <summary>Where accounts and players are kept.</summary>
    public required string DataFolder { get; init; }

    /// <summary>What the content builder made; the content server offers it as the newest version.</summary>
    public string ContentFolder { get; init; } = "";

    /// <summary>The packed tables, where they are not those of the content.</summary>
    public byte[]? Tables { get; init; }

    public int? Seed { get; init; }

    /// <summary>By how much its clock is ahead of the machine's.</summary>
    public TimeSpan Ahead { get; init; }

    /// <summary>Whether clients may send developer commands.</summary>
    public bool AllowsCommands { get; init; }

    /// <summary>Hears one line about everything that went wrong. Called on any thread.</summary>
    public Action<string> Log { get; init; } = static line => Console.Error.WriteLine("server: " + line);
}

/// <summary>
/// All that the game needs from the network, on loopback: account service, content server and game server, each on
/// a free port.
/// </summary>
public sealed class Server : IDisposable
{
    readonly GameListener games;
    readonly WebListener web;
    readonly AccountService service;

    public Server(ServerOptions options)
    {
        World = new World(options);
        Accounts = new AccountStore(World.Archive);
        games = new GameListener(World, Accounts);
        var content = new ContentFiles(options.ContentFolder);
        Channels = new ChannelDesk(World);
        service = new AccountService(Accounts, World, content, Channels, games.Port);
        web = new WebListener(service, content, Channels, options.Log);
    }

    public World World { get; }
    public AccountStore Accounts { get; }

    /// <summary>Signs players in and takes their money as a distribution channel does.</summary>
    public ChannelDesk Channels { get; }

    /// <summary>Players ahead of whoever wants to enter; with each time that one asks, one of them gets in.</summary>
    public int Queue { get => service.Queue; set => service.Queue = value; }

    /// <summary>Where the game server listens.</summary>
    public int Port => games.Port;

    /// <summary>The content server and account service, "http://127.0.0.1:1234".</summary>
    public string Address => web.Address;

    /// <summary>Lets the game that runs on this thread play here.</summary>
    public void SetHosts()
    {
        BuildSettings.Set("contentHost", Address);
        BuildSettings.Set("accountHost", Address);
        BuildSettings.Set("signKey", service.SignKey);
        BuildSettings.Set("encryptKey", Convert.ToHexStringLower(service.EncryptKey));
    }

    public void Dispose()
    {
        web.Dispose();
        games.Dispose();
        World.Dispose();
    }
}
