using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>What follows the sign-in itself, which the session answers because there is no player yet.</summary>
sealed class SignIn : Feature
{
    public const string Route = "10001";

    [Route(10003)]
    Response10003 Enter(Request10003 ask, Player player) => new();
}
