namespace Bannerhall.Game;

/// <summary>
/// The local server uses this class too. Apart from messages, rows of tables and enums it may use nothing else of the game: what a screen
/// or a mirror knows is the client's own, and any other server has never heard of it.
/// </summary>
/// <param name="why">What would go wrong if each side had its own.</param>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct | AttributeTargets.Interface)]
public sealed class SharedAttribute(string why) : Attribute
{
    public string Why { get; } = why;
}
