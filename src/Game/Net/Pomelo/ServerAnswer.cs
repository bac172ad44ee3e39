/*
 * Reads and writes the envelope around an answer without deserializing its data. Parse walks the
 * top-level members and cuts the data out as raw JSON, a slice that shares memory with the body it
 * was given. Write wraps data that is already JSON.
 */
using System.Text.Json;

namespace Bannerhall.Game;

/// <summary>The envelope of every answer: <c>{"code":0,"data":{...}}</c>.</summary>
[Shared("both ends speak one protocol")]
public static class ServerAnswer
{
    /// <summary>The result code, and the bytes of the data; none when there is no data.</summary>
    /// <exception cref="JsonException">The answer is not such an envelope.</exception>
    public static (uint Code, ReadOnlyMemory<byte> Data) Parse(ReadOnlyMemory<byte> body)
    {
        // These stand for members that are absent: code 0 and no data.
        var (code, data) = (0u, ReadOnlyMemory<byte>.Empty);
        var reader = new Utf8JsonReader(body.Span);
        if (!reader.Read() || reader.TokenType != JsonTokenType.StartObject) throw new JsonException("An answer is not an object.");
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            // Both names are compared before the reader moves on to the value.
            var isCode = reader.ValueTextEquals("code"u8);
            var isData = reader.ValueTextEquals("data"u8);
            reader.Read();
            // The token type is checked first because TryGetUInt32 throws on anything but a
            // number; negative or fractional codes end here too.
            if (isCode && !(reader.TokenType == JsonTokenType.Number && reader.TryGetUInt32(out code)))
                throw new JsonException("An answer's code is not a number.");
            // Taken before Skip, which moves to the end of an object or array. In
            // {"code":0,"data":{"a":1}} the slice is 17..24.
            var start = (int)reader.TokenStartIndex;
            reader.Skip();
            if (isData && reader.TokenType != JsonTokenType.Null) data = body[start..(int)reader.BytesConsumed];
        }
        return (code, data);
    }

    public static byte[] Write(uint code, ReadOnlySpan<byte> data)
    {
        var body = new System.Buffers.ArrayBufferWriter<byte>(data.Length + 32);
        using var writer = new Utf8JsonWriter(body);
        writer.WriteStartObject();
        writer.WriteNumber("code"u8, code);
        if (!data.IsEmpty)
        {
            writer.WritePropertyName("data"u8);
            writer.WriteRawValue(data, skipInputValidation: true);
        }
        writer.WriteEndObject();
        // The buffer counts the bytes as written only after this.
        writer.Flush();
        return body.WrittenSpan.ToArray();
    }
}
