using System.Text.Json;

namespace Bannerhall.LocalServer;

/// <summary>Which version of the game has written last: that of its players' documents, see <see cref="PlayerUpgrades"/>.</summary>
sealed class WrittenBy
{
    public int Version { get; set; }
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
