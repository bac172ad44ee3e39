/*
 * Checks the wire format in memory and over loopback sockets: messages are packed and parsed back,
 * compared with fixed bytes, damaged at random and sent in pieces. A package is a head of four
 * bytes, its kind and a three-byte length, followed by a body; for data the body is a message with
 * flag, id, route and content. PomeloMessage builds and parses messages, PomeloSocket cuts the
 * stream into packages, and ServerAnswer splits a response's content into code and data.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Text.Json;

namespace Bannerhall.Game.Tests;

public class ProtocolTests
{
    /// <summary>
    /// Gives one route a two-byte code, so that tests with 10301 take the short form and others
    /// send the route as text.
    /// </summary>
    static readonly RouteCodes codes = new(new() { ["10301"] = 0x1234 });

    /// <summary>
    /// Covers the edges of the format: 127 is the largest id that fits one byte of seven bits and
    /// 128 needs a second, the largest uint needs five, and a route of 255 characters is the
    /// longest that a one-byte length allows.
    /// </summary>
    public static TheoryData<PomeloMessageKind, uint, string> Heads => new()
    {
        { PomeloMessageKind.Request, 1, "10301" },
        { PomeloMessageKind.Request, 127, "10302" },
        { PomeloMessageKind.Request, 128, "" },
        { PomeloMessageKind.Response, uint.MaxValue, "" },
        { PomeloMessageKind.Notify, 0, new string('r', 255) },
        { PomeloMessageKind.Push, 0, "10301" },
    };

    [Theory, MemberData(nameof(Heads))]
    public void A_message_comes_back_as_it_was(PomeloMessageKind kind, uint id, string route)
    {
        var message = new PomeloMessage(kind, id, route, "{}"u8.ToArray());
        // Parse expects the message alone, so the package head is skipped.
        var read = PomeloMessage.Parse(message.ToPackage(codes).AsMemory(PomeloSocket.HeadSize), codes);
        Assert.Equal((kind, id, route, "{}"), (read.Kind, read.Id, read.Route, Encoding.UTF8.GetString(read.Body.Span)));
    }

    [Fact]
    public void The_bytes_are_those_of_the_published_protocol()
    {
        var request = new PomeloMessage(PomeloMessageKind.Request, 300, "ab", "{}"u8.ToArray());
        // The length is 8. The id 300 is 2 × 128 + 44 and goes out low part first: 44 with the
        // high bit set is 0xAC, then 2. The next 2 is the route's length.
        Assert.Equal([4, 0, 0, 8, 0, 0xAC, 2, 2, (byte)'a', (byte)'b', (byte)'{', (byte)'}'], request.ToPackage(codes));
        var push = new PomeloMessage(PomeloMessageKind.Push, 0, "10301", default);
        // The 7 is push, 3, shifted left by one, plus 1 for a coded route. A push has no id, so
        // 0x1234 follows directly.
        Assert.Equal([4, 0, 0, 3, 7, 0x12, 0x34], push.ToPackage(codes));
    }

    [Theory]
    [InlineData("""{"code":0,"data":{"a":[1,2]}}""", 0, """{"a":[1,2]}""")]
    [InlineData("""{"data":[{"code":5}],"other":{"data":1},"code":12}""", 12, """[{"code":5}]""")]
    [InlineData("""{"code":3}""", 3, "")]
    [InlineData("""{"code":0,"data":null}""", 0, "")]
    public void An_answer_is_a_code_and_data(string body, uint code, string data)
    {
        // Only the outermost code and data count, in whichever order they come; those nested
        // deeper are left alone, and a null gives empty data.
        var answer = ServerAnswer.Parse(Encoding.UTF8.GetBytes(body));
        Assert.Equal((code, data), (answer.Code, Encoding.UTF8.GetString(answer.Data.Span)));
    }

    [Fact]
    public void Damaged_messages_are_refused_and_nothing_worse()
    {
        // The fixed seed brings the same damage on each run, so a failure can be repeated.
        var random = new Random(5);
        var good = new PomeloMessage(PomeloMessageKind.Response, 70000, "", """{"code":0,"data":{"name":"旌旗","rows":[1,2,3]}}"""u8.ToArray()).ToPackage(codes);
        for (var i = 0; i < 50_000; i++)
        {
            // Cuts the message anywhere from nothing to its full length, then overwrites up to
            // three bytes. Any exception other than the two expected ones fails the test.
            var bytes = good.AsSpan(PomeloSocket.HeadSize, random.Next(good.Length - PomeloSocket.HeadSize + 1)).ToArray();
            for (var damage = random.Next(4); damage > 0 && bytes.Length > 0; damage--) bytes[random.Next(bytes.Length)] = (byte)random.Next(256);
            try
            {
                ServerAnswer.Parse(PomeloMessage.Parse(bytes, codes).Body);
            }
            catch (Exception error) when (error is InvalidDataException or JsonException) { }
        }
    }

    [Fact]
    public void Packages_are_whole_however_they_arrive()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        using var sender = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        sender.Connect(listener.LocalEndpoint);
        using var reader = new PomeloSocket(listener.AcceptSocket(), longestBody: 100_000);

        // Four packages in a row: three bytes of data, an empty heartbeat, 65536 bytes of data,
        // and a bare head announcing 2 × 65536.
        byte[] sent = [4, 0, 0, 3, 1, 2, 3, 3, 0, 0, 0, 4, 1, 0, 0, .. new byte[65536], 4, 2, 0, 0];
        // Sends from its own thread, because a large send may block until the reader below takes
        // the bytes.
        var sending = new Thread(() =>
        {
            // The first 20 bytes go singly, which splits the first three heads and reaches five
            // bytes into the large body.
            foreach (var part in sent[..20].Chunk(1)) sender.Send(part);
            sender.Send(sent.AsSpan(20));
        });
        sending.Start();

        Assert.True(reader.TryRead(out var kind, out var body));
        Assert.Equal([1, 2, 3], body.ToArray());
        Assert.True(reader.TryRead(out kind, out body));
        Assert.Equal((PackageKind.Heartbeat, 0), (kind, body.Length));
        Assert.True(reader.TryRead(out kind, out body));
        Assert.Equal(65536, body.Length);
        // The head alone must be refused, as 131072 exceeds the limit of 100000; the body is never
        // sent, so waiting for it would hang.
        Assert.Throws<InvalidDataException>(() => reader.TryRead(out kind, out body));      // announces 131072 bytes
        sending.Join();
    }

    [Fact]
    public void What_is_posted_holds_nobody_up_and_arrives_in_order()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        var line = new Socket(SocketType.Stream, ProtocolType.Tcp);
        line.Connect(listener.LocalEndpoint!);
        using var sender = new PomeloSocket(line);
        using var reader = new PomeloSocket(listener.AcceptSocket());
        const int size = 1 << 20;
        var packages = Enumerable.Range(0, 16).Select(static number =>
        {
            var body = new byte[size];
            // A different filling for each package makes a swapped or mixed one visible.
            body.AsSpan().Fill((byte)number);
            return body;
        }).ToList();
        // Posts 16 MiB from the very thread that reads afterwards: if Post waited for the line to
        // drain, the test would not get to the reading.
        foreach (var body in packages) sender.Post(PackageKind.Data, body);      // nobody reads yet
        foreach (var sent in packages)
        {
            Assert.True(reader.TryRead(out _, out var body));
            Assert.True(sent.AsSpan().SequenceEqual(body.Span));
        }
    }
}
