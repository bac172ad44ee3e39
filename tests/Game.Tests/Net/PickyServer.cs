/*
 * Relays packages between clients and a real server so that a test can hold back one route. Each
 * client gets its own connection to the server and two threads, one for each direction. Only data
 * packages from the client are examined by Serve; handshakes, heartbeats and whatever the server
 * sends pass unchanged.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Bannerhall.Game.Tests;

/// <summary>Stands before a server and serves everything but one route, which it leaves without an answer, or answers as it likes.</summary>
sealed class PickyServer : IDisposable
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly int server;

    public PickyServer(int server)
    {
        this.server = server;
        listener.Start();
        new Thread(Listen) { IsBackground = true }.Start();
    }

    public uint Port => (uint)((IPEndPoint)listener.LocalEndpoint).Port;

    /// <summary>
    /// Set by the test and read by the relay threads, hence volatile; null lets each route pass.
    /// </summary>
    public volatile string? Ignored;

    /// <summary>What the ignored route is answered after all.</summary>
    public volatile string? Answer;

    /// <summary>The requests that it has ignored.</summary>
    public ConcurrentQueue<uint> Unserved { get; } = [];

    public void Dispose() => listener.Dispose();

    /// <summary>
    /// Runs until Dispose closes the listener, which makes AcceptSocket throw, and Live ends the
    /// thread quietly.
    /// </summary>
    void Listen() => Live(() =>
    {
        while (true)
        {
            var (client, behind) = (new PomeloSocket(listener.AcceptSocket()), new Socket(SocketType.Stream, ProtocolType.Tcp));
            behind.Connect(IPAddress.Loopback, server);
            var home = new PomeloSocket(behind);
            new Thread(() => Pass(client, home, message => Serve(message, client))) { IsBackground = true }.Start();
            new Thread(() => Pass(home, client, static _ => true)) { IsBackground = true }.Start();
        }
    });

    static void Pass(PomeloSocket from, PomeloSocket to, Func<PomeloMessage, bool> mayPass)
    {
        Live(() =>
        {
            while (from.TryRead(out var kind, out var body))
                if (kind != PackageKind.Data || mayPass(PomeloMessage.Parse(body, RouteCodes.None))) to.Write(kind, body.Span);
        });
        // Closing the far side when the near one ends makes the thread of the other direction stop
        // as well.
        to.Dispose();
    }

    bool Serve(PomeloMessage message, PomeloSocket client)
    {
        if (message.Route != Ignored) return true;
        Unserved.Enqueue(message.Id);
        // The response carries the request's id and no route, since the id is enough for the
        // client to match it.
        if (Answer is { } text)
            client.Write(new PomeloMessage(PomeloMessageKind.Response, message.Id, "", Encoding.UTF8.GetBytes(text)).ToPackage(RouteCodes.None));
        return false;
    }

    /// <summary>Any side may hang up.</summary>
    static void Live(Action act)
    {
        try
        {
            act();
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException or InvalidOperationException) { }
    }
}
