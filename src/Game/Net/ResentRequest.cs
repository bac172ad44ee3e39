using System.Buffers.Text;

namespace Bannerhall.Game;

/// <summary>
/// A request that is sent once more says which id it first had, before everything else: <c>{"resentOf":57,...}</c>. So a
/// server that has carried it out already can repeat its answer instead; any other passes over the member.
/// </summary>
[Shared("both ends speak one protocol")]
public static class ResentRequest
{
    const string Start = "{\"resentOf\":";

    public static string Write(string json, uint firstId) => $"{Start}{firstId}{(json == "{}" ? "" : ",")}{json.AsSpan(1)}";

    /// <summary>0 for a request that is sent for the first time.</summary>
    public static uint FirstIdOf(ReadOnlySpan<byte> json)
    {
        Span<byte> start = stackalloc byte[Start.Length];
        System.Text.Encoding.ASCII.GetBytes(Start, start);
        return json.StartsWith(start) && Utf8Parser.TryParse(json[start.Length..], out uint id, out _) ? id : 0;
    }
}
