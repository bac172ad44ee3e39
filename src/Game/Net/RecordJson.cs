using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Bannerhall.Game;

/// <summary>
/// Records as JSON: one member for each public field, by its exact name. Members without a field are passed
/// over; fields without a member keep their value. What a class looks like is found out once, not per message.
/// </summary>
[Shared("both ends speak one protocol")]
public static class RecordJson
{
    static readonly JsonSerializerOptions options = new()
    {
        IncludeFields = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,      // names and chat are mostly Chinese; nobody puts this into a web page
        Converters = { new UntypedValue() },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeepFieldsOnly } },
    };

    public static string Write(object record) => JsonSerializer.Serialize(record, record.GetType(), options);
    public static byte[] WriteBytes(object record) => JsonSerializer.SerializeToUtf8Bytes(record, record.GetType(), options);

    /// <summary>A record without fields reads from anything.</summary>
    /// <exception cref="JsonException">The text is not JSON, or a value does not fit its field.</exception>
    public static object Read(Type record, string json)
    {
        var shape = options.GetTypeInfo(record);
        return shape.Properties.Count == 0 ? shape.CreateObject!() : JsonSerializer.Deserialize(json, shape) ?? shape.CreateObject!();
    }

    /// <inheritdoc cref="Read(Type, string)"/>
    public static T Read<T>(string json) where T : new() => (T)Read(typeof(T), json);

    /// <inheritdoc cref="Read(Type, string)"/>
    public static T Read<T>(ReadOnlySpan<byte> json) where T : new() =>
        options.GetTypeInfo(typeof(T)).Properties.Count == 0 ? new T() : JsonSerializer.Deserialize<T>(json, options) ?? new T();

    static void KeepFieldsOnly(JsonTypeInfo type)
    {
        for (var i = type.Properties.Count - 1; i >= 0; i--)
            if (type.Properties[i].AttributeProvider is not FieldInfo) type.Properties.RemoveAt(i);
    }

    /// <summary>A field of type object gets plain values: int, long, double, string, bool, arrays and maps of these.</summary>
    sealed class UntypedValue : JsonConverter<object>
    {
        public override object? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => reader.TokenType switch
        {
            JsonTokenType.True => true,
            JsonTokenType.False => false,
            JsonTokenType.String => reader.GetString(),
            JsonTokenType.Number when reader.TryGetInt32(out var number) => number,
            JsonTokenType.Number when reader.TryGetInt64(out var number) => number,
            JsonTokenType.Number => reader.GetDouble(),
            JsonTokenType.StartArray => JsonSerializer.Deserialize<object?[]>(ref reader, options),
            JsonTokenType.StartObject => JsonSerializer.Deserialize<Dictionary<string, object?>>(ref reader, options),
            _ => null,
        };

        public override void Write(Utf8JsonWriter writer, object value, JsonSerializerOptions options)
        {
            if (value.GetType() == typeof(object)) writer.WriteNullValue();
            else JsonSerializer.Serialize(writer, value, value.GetType(), options);
        }
    }
}
