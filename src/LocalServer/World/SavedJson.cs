using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Bannerhall.LocalServer;

/// <summary>How the server's documents are written and read.</summary>
static class SavedJson
{
    public static readonly JsonSerializerOptions Options = Make([]);

    /// <summary>For a document that was written while the machine's clock was ahead.</summary>
    public static JsonSerializerOptions From(TimeSpan ahead) => Make([new AheadTime(DateTimeOffset.UtcNow.ToUnixTimeSeconds(), (long)ahead.TotalSeconds)]);

    /// <summary>Reads a document whole. One that is JSON and has nothing where something must be, say "Bag": null, is damaged all the same.</summary>
    /// <exception cref="JsonException">It is damaged.</exception>
    public static T Read<T>(byte[] text, JsonSerializerOptions json) where T : class, new() => Whole(JsonSerializer.Deserialize<T>(text, json));

    /// <exception cref="JsonException">It is damaged.</exception>
    public static T Whole<T>(T? document) where T : class, new()
    {
        if (document == null) throw new JsonException("it is empty");
        Compare(document, new T());
        return document;
    }

    /// <param name="begun">The same document when it begins: what it has there may never be missing.</param>
    static void Compare(object read, object begun)
    {
        var type = begun.GetType();
        foreach (var property in type.GetProperties())
            if (property.CanWrite) Check(property, property.GetValue);
        foreach (var field in type.GetFields(BindingFlags.Public | BindingFlags.Instance)) Check(field, field.GetValue);

        void Check(MemberInfo member, Func<object, object?> valueOf)
        {
            if (member.IsDefined(typeof(JsonIgnoreAttribute), inherit: true) || valueOf(begun) is not { } expected || expected is ValueType) return;
            var value = valueOf(read) ?? throw new JsonException($"{member.Name} is missing");
            if (expected.GetType().Assembly == type.Assembly) Compare(value, expected);
        }
    }

    static JsonSerializerOptions Make(JsonConverter[] converters)
    {
        var options = new JsonSerializerOptions { IncludeFields = true, WriteIndented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
        foreach (var converter in converters) options.Converters.Add(converter);
        return options;
    }

    /// <summary>
    /// Turns the clock back in saved times, all of which are longs: else what comes back with time would wait until the
    /// wrong time is reached. What still lay ahead then lies as far ahead now.
    /// </summary>
    sealed class AheadTime(long now, long ahead) : JsonConverter<long>
    {
        /// <summary>What ends so soon may have been begun while the clock was right.</summary>
        const long Plausible = 40 * 86400;

        /// <summary>Further than that is for ever.</summary>
        const long Farthest = 100L * 365 * 86400;

        public override long Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            var time = reader.GetInt64();
            return time <= now + Math.Max(Plausible, ahead / 2) || time > now + Farthest ? time : Math.Max(now, time - ahead);
        }

        public override void Write(Utf8JsonWriter writer, long value, JsonSerializerOptions options) => writer.WriteNumberValue(value);
    }
}
