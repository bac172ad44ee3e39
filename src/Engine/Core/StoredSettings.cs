using System.Text.Json;
using System.Text.Json.Nodes;

namespace Bannerhall.Engine;

/// <summary>
/// Small choices kept on this device, by name: numbers and texts. They are saved at the end of the frame in which one
/// has changed. Main thread only.
/// </summary>
public static class StoredSettings
{
    sealed class Store : IDisposable
    {
        readonly string file = Path.Combine(RunningGame.Current.Options.DataFolder, "settings.json");
        public readonly JsonObject Values;
        public bool HasChanged;

        public Store()
        {
            Values = Read();
            RunningGame.Current.BeforeDraw += Save;
        }

        public void Dispose() => Save();

        JsonObject Read()
        {
            try
            {
                return File.Exists(file) && JsonNode.Parse(File.ReadAllText(file)) is JsonObject values ? values : [];
            }
            catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
            {
                Log.Warning($"The stored settings can't be read and start anew: {error.Message}");
                return [];
            }
        }

        void Save()
        {
            if (!HasChanged) return;
            HasChanged = false;
            try
            {
                Directory.CreateDirectory(Path.GetDirectoryName(file)!);
                File.WriteAllText(file + ".new", Values.ToJsonString());
                File.Move(file + ".new", file, overwrite: true);      // never half a file
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"The stored settings can't be saved: {error.Message}");
            }
        }
    }

    static readonly PerGame<Store> store = new(static () => new());

    public static bool Has(string name) => store.Value.Values.ContainsKey(name);

    public static int GetInt(string name, int otherwise = 0) => Get(name, otherwise);
    public static float GetFloat(string name, float otherwise = 0) => Get(name, otherwise);
    public static string GetString(string name, string otherwise = "") => Get(name, otherwise);

    public static void Set(string name, int value) => Put(name, value);
    public static void Set(string name, float value) => Put(name, value);
    public static void Set(string name, string value) => Put(name, value);

    public static void Delete(string name) => store.Value.HasChanged |= store.Value.Values.Remove(name);

    static T Get<T>(string name, T otherwise) =>
        store.Value.Values[name] is JsonValue value && value.TryGetValue<T>(out var known) ? known : otherwise;

    static void Put(string name, JsonNode value)
    {
        if (JsonNode.DeepEquals(store.Value.Values[name], value)) return;
        store.Value.Values[name] = value;
        store.Value.HasChanged = true;
    }
}
