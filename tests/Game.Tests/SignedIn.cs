using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>A game whose player has signed in: <c>using var game = SignedIn.At(level: 30);</c></summary>
public sealed class SignedIn : TestGame
{
    SignedIn(uint level, Action<Player>? prepare)
    {
        Prepare(player =>
        {
            player.Level = level;
            prepare?.Invoke(player);
        });
        SignIn();
    }

    /// <param name="prepare">Gives the player what the test needs, before the client hears of it.</param>
    public static SignedIn At(uint level = 1, Action<Player>? prepare = null) => new(level, prepare);

    /// <summary>The player as the server knows it.</summary>
    public Player Player => server.Player;

    /// <summary>Changes the player on the server, once nothing is on its way there: each request works out his power anew.</summary>
    public void Prepare(Action<Player> change)
    {
        Until(static () => JsClient.instance.eventMgr.Unanswered == 0);
        server.Prepare(change);
    }

    /// <summary>Connects and signs in, for the first time or again.</summary>
    public void SignIn() => server.SignIn();
}
