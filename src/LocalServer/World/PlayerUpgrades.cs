using System.Text.Json.Nodes;

namespace Bannerhall.LocalServer;

/// <summary>
/// Brings documents of earlier versions up to date, step by step, before they are read. What is merely new in a player
/// needs no step, it begins with its default. What is renamed, moved or counted in another way does.
/// </summary>
/// <param name="steps">Each turns a document into one of the next version. They are only ever added at the end.</param>
public sealed class PlayerUpgrades(params Action<JsonObject>[] steps)
{
    const int First = 1;

    readonly Action<JsonObject>[] steps = steps;

    public static PlayerUpgrades OfThisServer { get; } = new(EquipmentIsOwned);

    public int Latest => First + steps.Length;

    public static int VersionOf(JsonObject document) =>
        document[nameof(Player.Version)] is JsonValue value && value.TryGetValue(out int version) ? Math.Max(First, version) : First;

    public void Apply(JsonObject document)
    {
        for (var version = VersionOf(document); version < Latest; version++) steps[version - First](document);
    }

    static void EquipmentIsOwned(JsonObject player)
    {
        if (player["Equipment"] is not JsonObject equipment || equipment["Pieces"] is not { } pieces) return;
        equipment.Remove("Pieces");
        equipment["Owned"] = pieces;
    }
}
