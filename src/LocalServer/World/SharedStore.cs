using System.Text.Encodings.Web;
using System.Text.Json;

namespace Bannerhall.LocalServer;

/// <summary>What all players share, one file a class. Whatever was asked for since the last round is written if it has changed.</summary>
sealed class SharedStore : IDisposable
{
    static readonly JsonSerializerOptions json = new() { IncludeFields = true, WriteIndented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    readonly string folder;
    readonly World world;
    readonly Dictionary<Type, object> states = [];
    readonly HashSet<Type> asked = [];
    readonly Dictionary<Type, byte[]> written = [];
    readonly Lock writing = new();
    readonly Timer saver;

    public SharedStore(string folder, World world)
    {
        (this.folder, this.world) = (folder, world);
        saver = new Timer(_ => Save(), null, 1000, 1000);
    }

    public T Get<T>() where T : class, new()
    {
        asked.Add(typeof(T));
        if (!states.TryGetValue(typeof(T), out var state)) states[typeof(T)] = state = Read<T>() ?? new T();
        return (T)state;
    }

    public void Dispose()
    {
        saver.Dispose();
        Save();
    }

    void Save()
    {
        lock (writing)      // rounds don't overtake each other
        {
            (Type Type, byte[] Text)[] documents;
            lock (world.Gate)
            {
                documents = [.. asked.Select(type => (type, JsonSerializer.SerializeToUtf8Bytes(states[type], type, json)))];
                asked.Clear();
            }
            foreach (var (type, text) in documents)
                if (!written.TryGetValue(type, out var before) || !before.AsSpan().SequenceEqual(text)) Write(type, text);
        }
    }

    void Write(Type type, byte[] text)
    {
        try
        {
            Directory.CreateDirectory(folder);
            AtomicFile.Write(PathOf(type), text);
            written[type] = text;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            world.Log($"{type.Name} could not be saved: {error.Message}");
            lock (world.Gate) asked.Add(type);
        }
    }

    T? Read<T>() where T : class
    {
        var path = PathOf(typeof(T));
        if (!File.Exists(path)) return null;
        try
        {
            return JsonSerializer.Deserialize<T>(File.ReadAllBytes(path), json);
        }
        catch (JsonException error)
        {
            File.Move(path, path + ".damaged", overwrite: true);
            world.Log($"{typeof(T).Name} starts anew, its document was damaged: {error.Message}");
            return null;
        }
    }

    string PathOf(Type type) => Path.Combine(folder, type.Name + ".json");
}
