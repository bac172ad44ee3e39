using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>
/// Base of what serves a feature's routes. Every class derived from it is found by itself; one method answers one
/// route: <c>[Route] Response12031 OpenBox(Request12031 ask, Player player) => ...</c>, or void when the
/// answer has no body.
/// </summary>
public abstract class Feature
{
    public World World { get; internal set; } = null!;

    protected long Now => World.Clock.Now;
    protected Random Random => World.Random;

    protected int Setting(Config name) => World.Setting(name);

    /// <summary>
    /// What is counted by the day starts anew. Called at the player's first doing of a day, which begins at five in the morning. Clients ask then
    /// for what they ask for at a sign-in; what they only hear from <see cref="Greet"/> is told here again.
    /// </summary>
    public virtual void BeginDay(Player player) { }

    /// <summary>A run of an activity in which the player had a part is over. What he has earned there and not fetched is kept for him.</summary>
    public virtual void EventEnds(Player player, RunningEvent run) { }

    /// <summary>A developer's line that is about this feature, such as "tower 12". False for every other.</summary>
    public virtual bool Command(Player player, string word, uint[] numbers) => false;

    /// <summary>A battle begins on a stage that may be this feature's. It refuses it, or gives an answer that the battle needs.</summary>
    public virtual Message? BattleBegins(JSCCheckpointCfg stage, Request10021 ask, Player player) => null;

    /// <summary>The same battle has ended, however it went.</summary>
    /// <returns>Null when it is none of this feature's.</returns>
    public virtual Response10023? BattleEnds(JSCCheckpointCfg stage, Request10023 result, Player player) => null;

    /// <summary>Tells a client that has just signed in what it doesn't ask for by itself.</summary>
    public virtual void Greet(Player player) { }

    bool hasRounds;

    /// <summary>Something that goes on for everybody, for <see cref="Greet"/> to begin: it begins with the first player who comes, and once.</summary>
    protected void Always(double seconds, Action round)
    {
        if (hasRounds) return;
        hasRounds = true;
        World.Agenda.Every(seconds, () =>
        {
            round();
            return true;
        });
    }

    /// <summary>The same for one player, as long as the client stays that has just come.</summary>
    protected void WhileHere(Player player, double seconds, Action round)
    {
        if (player.Session is not { } session) return;
        World.Agenda.Every(seconds, () =>
        {
            if (player.Session != session) return false;
            round();
            return true;
        });
    }
}

/// <summary>The method answers the route that its request record travels on.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class RouteAttribute : Attribute;

/// <summary>Ends a request with a result code. Whatever it has changed is taken back.</summary>
public sealed class Refusal(uint code) : Exception($"refused with code {code}")
{
    public uint Code { get; } = code;
}

public static class Refuse
{
    public static void Unless(bool condition, uint code)
    {
        if (!condition) throw new Refusal(code);
    }

    public static void If(bool condition, uint code) => Unless(!condition, code);
}

/// <summary>Result codes. Each feature adds its own; the table "FloatText" says what the player reads.</summary>
public static partial class Code
{
    /// <summary>The client registers a name that logs in for the first time by itself.</summary>
    public const uint NoSuchAccount = 10007;

    public const uint WrongPassword = 10008;
    public const uint NameTaken = 10009;
    public const uint BadName = 10010;

    /// <summary>Another client has signed in with this account, or the token is not its own.</summary>
    public const uint PushedOffLine = 10016;

    /// <summary>The server has been started since the account signed in.</summary>
    public const uint TokenExpired = 10019;

    public const uint BadRequest = 90001;
    public const uint NotServedYet = 90002;
    public const uint ServerFault = 90003;
    public const uint NotSignedIn = 90004;

    /// <summary>The server's files can't be read or written now.</summary>
    public const uint NoFiles = 90006;
}
