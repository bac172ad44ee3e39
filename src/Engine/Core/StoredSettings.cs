/*
 * Keeps named values in a JSON object in memory, backed by settings.json in the game's data
 * folder. Setters and Delete only alter that object and raise HasChanged; the BeforeDraw event
 * then runs Save, which hands the serialized bytes to KeptFile. Getters read the object in memory
 * and fall back to the caller's default.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Unicode;

namespace Bannerhall.Engine;

/// <summary>
/// Small choices kept on this device, by name: numbers and texts. They are saved at the end of the frame in which one
/// has changed. Main thread only.
/// </summary>
public static class StoredSettings
{
    sealed class Store : IDisposable
    {
        const double BeforeNextTry = 5;      // seconds

        readonly string file = Path.Combine(RunningGame.Current.Options.DataFolder, "settings.json");
        public readonly JsonObject Values;
        public bool HasChanged;
        double nextTry;
        Task? copying;

        /// <summary>
        /// A null from Read becomes an empty object, so Values is never null.
        /// </summary>
        public Store()
        {
            Values = KeptFile.Read(file, Parse) ?? [];
            RunningGame.Current.BeforeDraw += Save;
        }

        public void Dispose()
        {
            // Goes out even while the pause after a failed save is running; the wait then lets the
            // last copying task end.
            if (HasChanged) Write();
            copying?.Wait();
        }

        /// <summary>
        /// Gives null for bad UTF-8, broken JSON, a name that occurs twice, a root that is no
        /// object, or an object without entries.
        /// </summary>
        static JsonObject? Parse(byte[] text)
        {
            if (!Utf8.IsValid(text)) return null;      // the parser wouldn't mind before somebody asks for that value
            try
            {
                // One that names nothing was emptied by somebody else: a game always has something to keep.
                return JsonNode.Parse(text, documentOptions: new() { AllowDuplicateProperties = false }) is JsonObject { Count: > 0 } values ? values : null;
            }
            catch (JsonException error)
            {
                Log.Warning($"The stored settings are damaged: {error.Message}");
                return null;
            }
        }

        /// <summary>
        /// After a failure at 100 seconds of real time, no new attempt comes before 105; nextTry
        /// starts at 0, so the first change needn't wait.
        /// </summary>
        void Save()
        {
            if (HasChanged && RunningGame.Current.Clock.RealTime >= nextTry) Write();
        }

        void Write()
        {
            try
            {
                copying = KeptFile.Write(file, JsonSerializer.SerializeToUtf8Bytes(Values), copying);
                // Reached only if the call above didn't throw; otherwise the flag stays up and
                // Save tries again.
                HasChanged = false;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"The stored settings can't be saved: {error.Message}");
                nextTry = RunningGame.Current.Clock.RealTime + BeforeNextTry;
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

    /// <summary>
    /// A name that isn't there causes no write, and the or-assignment keeps a change that is
    /// already pending.
    /// </summary>
    public static void Delete(string name) => store.Value.HasChanged |= store.Value.Values.Remove(name);

    /// <summary>
    /// A missing name and a value that can't be read as T both give the default.
    /// </summary>
    static T Get<T>(string name, T otherwise) =>
        store.Value.Values[name] is JsonValue value && value.TryGetValue<T>(out var known) ? known : otherwise;

    static void Put(string name, JsonNode value)
    {
        // Storing an equal value again leaves the flag alone, so it costs no write.
        if (JsonNode.DeepEquals(store.Value.Values[name], value)) return;
        store.Value.Values[name] = value;
        store.Value.HasChanged = true;
    }
}
