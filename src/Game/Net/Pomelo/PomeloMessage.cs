/*
 * Turns the messages inside data packages into bytes and back. ToPackage puts flags, id, route and
 * body behind the outer head that PomeloSocket defines, while Parse expects the same layout with
 * that head already taken off. Both look routes up in a RouteCodes, which has to match the other
 * end's, or a coded route is misread or refused. PomeloClient begins with RouteCodes.None and
 * changes to the handshake's dictionary when one is given.
 */
using System.Text;

namespace Bannerhall.Game;

public enum PomeloMessageKind { Request, Notify, Response, Push }

/// <summary>
/// What a data package carries: a byte of flags, an id where an answer is expected or given, a route where it
/// is not an answer, and a body.
/// </summary>
[Shared("both ends speak one protocol")]
public readonly record struct PomeloMessage(PomeloMessageKind Kind, uint Id, string Route, ReadOnlyMemory<byte> Body)
{
    const int RouteIsCode = 1;
    const int LongestId = 5;

    bool HasId => Kind is PomeloMessageKind.Request or PomeloMessageKind.Response;
    bool HasRoute => Kind is not PomeloMessageKind.Response;

    /// <summary>The whole package, head included, ready to be sent.</summary>
    public byte[] ToPackage(RouteCodes codes)
    {
        ushort code = 0;
        var coded = HasRoute && codes.TryGetCode(Route, out code);
        var routeLength = coded || !HasRoute ? 0 : Encoding.UTF8.GetByteCount(Route);
        if (routeLength > byte.MaxValue) throw new ArgumentException($"The route \"{Route}\" is too long.");

        // Room for the longest head: 1 byte of flags, 5 of id, 1 of route length and 255 of route,
        // 262 in all. The length check above keeps a route within it.
        Span<byte> head = stackalloc byte[1 + LongestId + 1 + byte.MaxValue];
        var at = 0;
        // The lowest bit tells a code from a spelled-out route, and the kind sits above it: a push
        // with a coded route starts with 3 << 1 | 1 = 7.
        head[at++] = (byte)((int)Kind << 1 | (coded ? RouteIsCode : 0));
        if (HasId)
        {
            var id = Id;
            // Seven bits to a byte, lowest first, with the high bit set while more follow: 300
            // becomes 0xAC 0x02.
            for (; id >= 0x80; id >>= 7) head[at++] = (byte)(id | 0x80);
            head[at++] = (byte)id;
        }
        if (coded)
        {
            head[at++] = (byte)(code >> 8);
            head[at++] = (byte)code;
        }
        else if (HasRoute)
        {
            head[at++] = (byte)routeLength;
            at += Encoding.UTF8.GetBytes(Route, head[at..]);
        }

        var package = new byte[PomeloSocket.HeadSize + at + Body.Length];
        PomeloSocket.WriteHead(package, PackageKind.Data);
        head[..at].CopyTo(package.AsSpan(PomeloSocket.HeadSize));
        Body.Span.CopyTo(package.AsSpan(PomeloSocket.HeadSize + at));
        return package;
    }

    /// <exception cref="InvalidDataException">The bytes are not a message.</exception>
    public static PomeloMessage Parse(ReadOnlyMemory<byte> bytes, RouteCodes codes)
    {
        var at = 0;
        var flags = Next();
        var message = new PomeloMessage((PomeloMessageKind)(flags >> 1 & 7), 0, "", default);
        // Three bits can hold up to 7, but the kinds end at 3.
        if (message.Kind > PomeloMessageKind.Push) throw new InvalidDataException("a message of unknown kind");

        uint id = 0;
        if (message.HasId)
        {
            byte part;
            var shift = 0;
            do
            {
                // A uint fits in five groups of seven bits, so a sixth byte, at shift 35, is
                // refused.
                if (shift == LongestId * 7) throw new InvalidDataException("a message id without end");
                part = Next();
                id |= (part & 0x7Fu) << shift;
                shift += 7;
            } while (part >= 0x80);
        }

        var route = "";
        if (message.HasRoute)
        {
            if ((flags & RouteIsCode) != 0)
            {
                // Operands are evaluated left to right, so the high byte is read first, as
                // ToPackage wrote it.
                var code = (ushort)(Next() << 8 | Next());
                route = codes.RouteOf(code) ?? throw new InvalidDataException($"the unknown route code {code}");
            }
            else
            {
                var length = Next();
                if (at + length > bytes.Length) throw new InvalidDataException("a message that ends in its route");
                route = Encoding.UTF8.GetString(bytes.Span.Slice(at, length));
                at += length;
            }
        }
        // The body is a slice of the given bytes, not a copy, so they must not be reused while the
        // message lives; PomeloClient passes an array of its own.
        return message with { Id = id, Route = route, Body = bytes[at..] };

        byte Next() => at < bytes.Length ? bytes.Span[at++] : throw new InvalidDataException("a message that ends in its head");
    }
}

/// <summary>Two-byte codes that stand for routes, as a handshake may agree on them.</summary>
[Shared("both ends speak one protocol")]
public sealed class RouteCodes
{
    public static readonly RouteCodes None = new([]);

    readonly Dictionary<string, ushort> codes;
    readonly Dictionary<ushort, string> routes = [];

    public RouteCodes(Dictionary<string, ushort> codes)
    {
        this.codes = codes;
        // Where two routes share a code, the one enumerated last is what the code reads back as.
        foreach (var (route, code) in codes) routes[code] = route;
    }

    public bool TryGetCode(string route, out ushort code) => codes.TryGetValue(route, out code);
    public string? RouteOf(ushort code) => routes.GetValueOrDefault(code);
}
