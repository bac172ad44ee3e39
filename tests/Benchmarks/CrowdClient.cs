using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Bannerhall.Game;

namespace Bannerhall.Benchmarks;

/// <summary>One of many clients. It reads all the time, as a real one does, and notes how long each answer took.</summary>
sealed class CrowdClient : IDisposable
{
    const int Patience = 60_000;      // milliseconds

    readonly PomeloSocket socket;
    readonly SemaphoreSlim answered = new(0);
    uint asked;
    long answeredAt;
    uint code;

    public CrowdClient(int port)
    {
        var line = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        line.Connect(IPAddress.Loopback, port);
        socket = new PomeloSocket(line);
        socket.Write(PackageKind.Handshake, "{}"u8);
        socket.TryRead(out _, out _);
        socket.Write(PackageKind.HandshakeAck);
        new Thread(Read) { IsBackground = true }.Start();
    }

    public sealed record Answer(string Route, double Milliseconds, uint Code);

    public List<Answer> Answers { get; } = [];

    public void Ask(string route, string json)
    {
        var begun = Stopwatch.GetTimestamp();
        socket.Write(new PomeloMessage(PomeloMessageKind.Request, ++asked, route, Encoding.UTF8.GetBytes(json)).ToPackage(RouteCodes.None));
        if (!answered.Wait(Patience)) throw new InvalidOperationException($"No answer on route {route}.");
        Answers.Add(new(route, Stopwatch.GetElapsedTime(begun, answeredAt).TotalMilliseconds, code));
    }

    void Read()
    {
        try
        {
            while (socket.TryRead(out var kind, out var body))
                if (kind == PackageKind.Data && PomeloMessage.Parse(body, RouteCodes.None) is { Kind: PomeloMessageKind.Response } answer
                    && answer.Id == asked)
                {
                    (answeredAt, code) = (Stopwatch.GetTimestamp(), ServerAnswer.Parse(answer.Body).Code);
                    answered.Release();
                }
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException) { }      // it is over
    }

    public void Dispose() => socket.Dispose();
}
