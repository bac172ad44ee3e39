using System.Text.Json.Serialization;
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>
/// Everything about one player, kept as one JSON document. A feature adds its share in its own folder, as a
/// property with a state class of its own: <c>partial class Player { public ShakeState Shake { get; set; } = new(); }</c>
/// With the first one that is new since the last release comes a step in <see cref="PlayerUpgrades"/>.
/// </summary>
public sealed partial class Player
{
    /// <summary>That of the document, see <see cref="PlayerUpgrades"/>.</summary>
    public int Version => PlayerUpgrades.OfThisServer.Latest;

    /// <summary>The account's id.</summary>
    public uint Id { get; set; }
    public string Name { get; set; } = "";
    public uint Level { get; set; } = 1;

    /// <summary>The client that plays this player now.</summary>
    [JsonIgnore] internal Session? Session { get; set; }

    [JsonIgnore] internal LastAnswers LastAnswers { get; } = new();

    [JsonIgnore] public bool IsOnline => Session != null;

    /// <summary>Tells the player's client something it did not ask for. Nothing happens while it is away.</summary>
    public void Push<TPush>(TPush record) where TPush : Message => Push(ServerMessageFactory.RouteOf<TPush>(), record);
    public void Push(string route, Message record) => Session?.Push(route, record);
}
