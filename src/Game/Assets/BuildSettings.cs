using System.Text.Json;

namespace Bannerhall.Game;

/// <summary>
/// What differs between one build or place of play and another: hosts and keys. Read from settings.json beside the
/// shipped packs; whoever starts the game may set values over it, as the launcher does with the local server's ports.
/// </summary>
[Shared("a server in the same program says where it listens")]
public static class BuildSettings
{
    static readonly PerGame<Dictionary<string, string>> values = new(Read);

    /// <summary>The value, or the empty text for a name that is not set.</summary>
    public static string Get(string name) => values.Value.GetValueOrDefault(name, "");

    public static void Set(string name, string value) => values.Value[name] = value;

    static Dictionary<string, string> Read()
    {
        var file = Path.Combine(RunningGame.Current.Options.ContentFolder, "settings.json");
        if (!File.Exists(file)) return [];
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(file)) ?? [];
        }
        catch (Exception error) when (error is JsonException or IOException)
        {
            Log.Error($"settings.json can't be read: {error.Message}");
            return [];
        }
    }
}
