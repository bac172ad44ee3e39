using System.Text.Json;

namespace Bannerhall.Game;

/// <summary>
/// Reads the snapshots that the script side hands to a battle. Whole numbers may come written as decimals; what is
/// missing or null reads as 0 or an empty text.
/// </summary>
static class InputJson
{
    public static uint UInt(this JsonElement from, string key) => (uint)Math.Clamp(from.Number(key), 0, uint.MaxValue);
    public static int Int(this JsonElement from, string key) => (int)Math.Clamp(from.Number(key), int.MinValue, int.MaxValue);
    public static float Float(this JsonElement from, string key) => from.Find(key) is { ValueKind: JsonValueKind.Number } value ? value.GetSingle() : 0;

    public static string Text(this JsonElement from, string key) => from.Find(key) is { ValueKind: JsonValueKind.String } value ? value.GetString()! : "";

    public static T Enum<T>(this JsonElement from, string key) where T : struct, Enum => (T)System.Enum.ToObject(typeof(T), from.Int(key));

    public static bool Bool(this JsonElement from, string key) => from.Find(key) is { ValueKind: JsonValueKind.True };

    /// <summary>The value under a key; null when it is missing or null itself.</summary>
    public static JsonElement? Find(this JsonElement from, string key) =>
        from.ValueKind == JsonValueKind.Object && from.TryGetProperty(key, out var value) && value.ValueKind != JsonValueKind.Null ? value : null;

    public static T[] Array<T>(this JsonElement from, string key, Func<JsonElement, T> read) =>
        from.Find(key) is { ValueKind: JsonValueKind.Array } array ? [.. array.EnumerateArray().Select(read)] : [];

    public static uint[] UInts(this JsonElement from, string key) => from.Array(key, static e => (uint)Math.Round(e.GetDouble(), MidpointRounding.ToEven));
    public static int[] Ints(this JsonElement from, string key) => from.Array(key, static e => (int)Math.Round(e.GetDouble(), MidpointRounding.ToEven));

    static double Number(this JsonElement from, string key) =>
        from.Find(key) is { ValueKind: JsonValueKind.Number } value ? Math.Round(value.GetDouble(), MidpointRounding.ToEven) : 0;
}
