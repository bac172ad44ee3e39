using System.Reflection;
using System.Text.Json;
using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>
/// Looks on while a server works, and tells of players who were changed without being watched, which would stay when what is being done
/// fails, or without being touched, which a kill would take away.
/// </summary>
sealed class Witness
{
    /// <summary>What collections make when somebody reads them.</summary>
    static readonly string[] madeByReading = ["_keys", "_values"];

    readonly World world;
    readonly StateShapes shapes = new();
    readonly Dictionary<Player, string> documents = [];

    Witness(World world) => this.world = world;

    public SortedSet<string> Seen { get; } = new(StringComparer.Ordinal);

    /// <summary>What is being done, for whoever reads of it.</summary>
    public string Doing { get; set; } = "";

    public static Witness Of(World world)
    {
        var witness = new Witness(world);
        world.Begun = witness.Attend;
        return witness;
    }

    void Attend(Transaction transaction)
    {
        Dictionary<object, object> before = new(ReferenceEqualityComparer.Instance);
        foreach (var (player, isTouched) in world.Players.Known)
            if (isTouched || !documents.ContainsKey(player)) documents[player] = DocumentOf(player);
        _ = world.Players.TakeChanged().Count();      // as if they had been written
        var waiting = new Stack<object>(documents.Keys);
        while (waiting.TryPop(out var state))
            if (before.TryAdd(state, state)) before[state] = shapes.Copy(state, waiting);
        transaction.Ending = isDone =>
        {
            foreach (var (state, copy) in before)
                if (transaction.CopyOf(state) is { } watched)
                    foreach (var field in Differences(watched, copy)) Seen.Add($"{Doing}: watched too late, {field}");
                else
                    foreach (var field in Differences(state, copy)) Seen.Add($"{Doing}: not watched, {field}");
            foreach (var (player, isTouched) in world.Players.Known)
                if (isDone && !isTouched && documents.TryGetValue(player, out var document) && DocumentOf(player) is var now && now != document)
                {
                    Seen.Add($"{Doing}: not written, {NewIn(now, document)}");
                    documents[player] = now;      // one complaint is enough
                }
        };
    }

    static string DocumentOf(Player player) => JsonSerializer.Serialize(player, SavedJson.Options);

    static string NewIn(string now, string document) =>
        now.Split('\n').Zip(document.Split('\n')).FirstOrDefault(static pair => pair.First != pair.Second).ToString();

    static IEnumerable<string> Differences(object state, object copy)
    {
        if (state is Array array)
        {
            if (!array.Cast<object?>().SequenceEqual(((Array)copy).Cast<object?>())) yield return $"an entry of {array.GetType().Name}";
            yield break;
        }
        for (var type = state.GetType(); type != null; type = type.BaseType)
            foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                if (!madeByReading.Contains(field.Name) && !Equals(field.GetValue(state), field.GetValue(copy))) yield return $"{type.Name}.{field.Name}";
    }
}
