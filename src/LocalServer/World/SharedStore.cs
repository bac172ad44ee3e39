using System.Text.Json;
using System.Text.Json.Serialization;

namespace Bannerhall.LocalServer;

/// <summary>Which version of the game has written last: that of its players' documents, see <see cref="PlayerUpgrades"/>.</summary>
sealed class WrittenBy : IJsonOnDeserialized
{
    const int SaysItTwice = 4;

    public int Version { get; set; }

    /// <summary>The same once more: a single wrong digit is damage, and no later version that keeps everybody out. The first three didn't say it.</summary>
    public int Again { get; set; }

    public void OnDeserialized()
    {
        if (Again != Version && Math.Max(Again, Version) >= SaysItTwice) throw new JsonException("its two versions differ");
    }
}

/// <summary>What all players share, one document a class. Hold the world's gate.</summary>
sealed class SharedStore(Archive archive)
{
    const string Folder = "world/";

    readonly Dictionary<Type, object> states = [];
    readonly HashSet<Type> asked = [];
    readonly Dictionary<Type, byte[]> taken = [];

    public T Get<T>() where T : class, new()
    {
        if (!states.TryGetValue(typeof(T), out var state)) states[typeof(T)] = state = archive.Read(NameOf(typeof(T)), SavedJson.Read<T>).Document ?? new T();
        asked.Add(typeof(T));
        return (T)state;
    }

    /// <summary>The machine's clock was put back: whatever has been read follows it.</summary>
    public void PutRight(WrongClock clock)
    {
        foreach (var state in states.Values) clock.PutRight(state);
        asked.UnionWith(states.Keys);
    }

    /// <summary>The documents that have changed since the last time, ready to be written.</summary>
    public IEnumerable<(string Name, byte[] Text)> TakeChanged()
    {
        foreach (var type in asked)      // nobody changes what he hasn't asked for
        {
            var text = JsonSerializer.SerializeToUtf8Bytes(states[type], type, SavedJson.Options);
            if (taken.TryGetValue(type, out var before) && before.AsSpan().SequenceEqual(text)) continue;
            taken[type] = text;
            yield return (NameOf(type), text);
        }
        asked.Clear();
    }

    static string NameOf(Type type) => $"{Folder}{type.Name}.json";
}
