using System.Text.Json.Nodes;

namespace Bannerhall.LocalServer;

/// <summary>
/// Brings documents of earlier versions up to date, step by step, before they are read. What is renamed, moved or counted in another way
/// needs one. What is merely new begins with its default and needs <see cref="SavesMore"/>: earlier versions of the game leave a folder alone
/// that has taken a step they don't know, and would drop from any other what they don't know. So every release that changes what is saved of
/// a player, or of what all players share, adds a step; a test of the shape of it all finds who forgets that.
/// </summary>
/// <param name="steps">Each turns a document into one of the next version. They are only ever added at the end.</param>
public sealed class PlayerUpgrades(params Action<JsonObject>[] steps)
{
    const int First = 1;

    readonly Action<JsonObject>[] steps = steps;

    public static PlayerUpgrades OfThisServer { get; } =
        new(EquipmentIsOwned, AscendedKeepStars, SavesMore, SavesMore, SavesMore, SavesMore, SavesMore, RunsKeepTheirDays);

    public int Latest => First + steps.Length;

    public static int VersionOf(JsonObject document) =>
        document[nameof(Player.Version)] is JsonValue value && value.TryGetValue(out int version) ? Math.Max(First, version) : First;

    public void Apply(JsonObject document)
    {
        for (var version = VersionOf(document); version < Latest; version++) steps[version - First](document);
    }

    /// <summary>Nothing has to be changed, and earlier versions have to keep away.</summary>
    static void SavesMore(JsonObject player) { }

    static void EquipmentIsOwned(JsonObject player)
    {
        if (player["Equipment"] is not JsonObject equipment || equipment["Pieces"] is not { } pieces) return;
        equipment.Remove("Pieces");
        equipment["Owned"] = pieces;
    }

    /// <summary>Who ascended had only the stars that he would have as a newcomer. What he was before has kept its own.</summary>
    static void AscendedKeepStars(JsonObject player)
    {
        const int idsBetween = 100, atFirst = 6, atLast = 7;      // stars that the two lists of them begin with
        if (player["Heroes"] is not JsonObject heroes) return;
        foreach (var (id, least) in new[]
            { (1101, atFirst), (2101, atFirst), (3101, atFirst), (4101, atFirst), (1102, atLast), (2103, atLast), (3102, atLast), (4103, atLast) })
            if (heroes[$"{id}"] is JsonObject hero)
                hero["Stars"] = new[] { least, (int?)hero["Stars"] ?? 0, (int?)heroes[$"{id - idsBetween}"]?["Stars"] ?? 0 }.Max();
    }

    /// <summary>Players had noted how updates moved events. By now a run that has begun is moved no more: <see cref="EventDiary"/>.</summary>
    static void RunsKeepTheirDays(JsonObject player)
    {
        foreach (var state in player.Select(static it => it.Value).OfType<JsonObject>().Where(static state => state.ContainsKey("State"))) state.Remove("Activity");
        if (player["Events"]?["Records"] is not JsonObject records) return;
        foreach (var record in records.Select(static it => it.Value).OfType<JsonObject>())
            foreach (var name in new[] { "Days", "DaysMoved" }) record.Remove(name);
    }
}
