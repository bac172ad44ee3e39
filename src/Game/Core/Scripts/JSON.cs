using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Bannerhall.Game;

/// <summary>Objects to JSON text and back: public fields and properties under their own names, nothing between them.</summary>
public static class JSON
{
    static readonly JsonSerializerOptions options = new()
    {
        IncludeFields = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
    };

    public static string stringify(object? obj) => JsonSerializer.Serialize(obj, options);

    /// <summary>Replacers and spacing are not supported: the result is empty.</summary>
    public static string stringify(object? obj, object? replacer, object? space = null) => "";

    /// <summary>An object, array, text, number or boolean; null for "null".</summary>
    public static JsonNode? parse(string json) => JsonNode.Parse(json);

    public static T? parse<T>(string json) => JsonSerializer.Deserialize<T>(json, options);
}
