using System.Collections.Concurrent;
using System.Net.Sockets;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Bannerhall.Game;

public enum NetWorkState { CLOSED = 0, CONNECTING = 1, CONNECTED = 2, DISCONNECTED = 3, TIMEOUT = 4, ERROR = 5 }

/// <summary>
/// One attempt to reach a game server, and the connection that came of it. Its own thread connects, reads and
/// queues what arrives; the main thread takes that out of the queue once a frame.
/// </summary>
public sealed class PomeloClient : IZUpdate, IDisposable
{
    const int LongestHeartbeat = 600;     // seconds

    static readonly PerGame<uint> lastId = new();      // one counter for all attempts: an id is never used twice

    /// <summary>Milliseconds that a server may take to be reached, and then to shake hands.</summary>
    public static int Patience = 8000;

    /// <summary>Milliseconds by which answers and news arrive later, however fast the game's clock goes: for tests that play as if the server were far away.</summary>
    public static int Lag;

    readonly ConcurrentQueue<(long Due, PomeloMessage Message)> arrived = new();
    readonly CancellationTokenSource closing = new();
    readonly Lock reporting = new();
    PomeloSocket? socket;
    Timer? heartbeat;
    int heartbeatInterval;      // ms
    RouteCodes codes = RouteCodes.None;
    Client.ResponseCallBack responded = null!;
    Client.PushCallBack pushed = null!;
    Action? connected;
    Action<JsonObject>? shookHands;

    /// <summary>Something has arrived that the game will hear of in its next frame.</summary>
    public bool HasNews => arrived.TryPeek(out var next) && next.Due <= Environment.TickCount64;

    /// <summary>Heard on whichever thread made the change.</summary>
    public event Action<PomeloClient, NetWorkState>? NetWorkStateChanged;

    public void initClient(string host, int port, Action onConnected, Client.ResponseCallBack responseFun, Client.PushCallBack pushFun)
    {
        (connected, responded, pushed) = (onConnected, responseFun, pushFun);
        NetWorkStateChanged?.Invoke(this, NetWorkState.CONNECTING);
        AllUpdate.AddUpdate(this);
        RunningGame.Current.StartService("game server", () => Run(host, port));
    }

    /// <summary>Shakes hands. The reply is handed over on the connection's own thread.</summary>
    public void connect(JsonObject? user, Action<JsonObject> handshakeCallback)
    {
        shookHands = handshakeCallback;
        var hello = new JsonObject
        {
            ["sys"] = new JsonObject { ["type"] = "desktop-socket", ["version"] = "0.3.0" },
            ["user"] = user ?? [],
        };
        socket!.Post(PackageKind.Handshake, Encoding.UTF8.GetBytes(hello.ToJsonString()));
    }

    /// <param name="json">The request's JSON text.</param>
    /// <returns>The id that the answer will carry.</returns>
    public uint request(string route, string json)
    {
        var id = ++lastId.Value;
        Send(new PomeloMessage(PomeloMessageKind.Request, id, route, Encoding.UTF8.GetBytes(json)));
        return id;
    }

    public void notify(string route, string json) => Send(new PomeloMessage(PomeloMessageKind.Notify, 0, route, Encoding.UTF8.GetBytes(json)));

    /// <summary>Closes in an orderly way and says so.</summary>
    public void Logout()
    {
        Dispose();
        NetWorkStateChanged?.Invoke(this, NetWorkState.CLOSED);
    }

    /// <summary>Closes without a word. What has arrived and was not handed over is dropped.</summary>
    public void Dispose()
    {
        Close();
        AllUpdate.RemoveUpdate(this);
    }

    /// <summary>Lets go of the socket; the connection's thread ends by it.</summary>
    internal void Close()
    {
        lock (reporting) closing.Cancel();
        heartbeat?.Dispose();
        socket?.Dispose();
        arrived.Clear();
    }

    public void ZUpdate()
    {
        for (var waiting = arrived.Count; waiting > 0 && HasNews && arrived.TryDequeue(out var next); waiting--) HandOver(next.Message);
    }

    void HandOver(PomeloMessage message)
    {
        if (message.Kind == PomeloMessageKind.Push)
        {
            pushed(message.Route, message.Body.IsEmpty ? "{}" : Encoding.UTF8.GetString(message.Body.Span));
            return;
        }
        var (code, data) = (JsClient.NoAnswer, ReadOnlyMemory<byte>.Empty);
        try
        {
            (code, data) = ServerAnswer.Parse(message.Body);
        }
        catch (JsonException error)
        {
            EDebug.LogError($"request {message.Id}: {error.Message}");
        }
        responded(message.Id, code, code == 0 && !data.IsEmpty ? Encoding.UTF8.GetString(data.Span) : "{}");
    }

    void Send(in PomeloMessage message) => socket?.Post(message.ToPackage(codes));

    void Run(string host, int port)
    {
        var end = Converse(host, port);
        heartbeat?.Dispose();
        socket?.Dispose();
        Report(end);
    }

    /// <summary>Says how the connection's thread fares, but never after somebody has closed it.</summary>
    void Report(NetWorkState state)
    {
        lock (reporting)
            if (!closing.IsCancellationRequested) NetWorkStateChanged?.Invoke(this, state);
    }

    /// <summary>Connects and reads until something ends it; says what.</summary>
    NetWorkState Converse(string host, int port)
    {
        var link = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        try
        {
            if (!link.ConnectAsync(host, port, closing.Token).AsTask().Wait(Patience)) return GiveUp(link, NetWorkState.TIMEOUT);
        }
        catch (Exception error) when (error is AggregateException or ArgumentException)
        {
            if (!closing.IsCancellationRequested) Log.Warning($"与服务器连接出错: {error.GetBaseException().Message}");
            return GiveUp(link, NetWorkState.ERROR);
        }

        lock (reporting)
        {
            if (closing.IsCancellationRequested) return GiveUp(link, NetWorkState.CLOSED);      // closed while it connected
            socket = new PomeloSocket(link) { SilenceAllowed = Patience };
        }
        try
        {
            Report(NetWorkState.CONNECTED);
            connected!();
            while (socket.TryRead(out var kind, out var body))
            {
                if (kind == PackageKind.Kick)
                {
                    Log.Warning("服务器断开了连接：" + Encoding.UTF8.GetString(body.Span));
                    break;
                }
                Take(kind, body);
            }
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException) { }      // lost, or closed by us
        catch (Exception error)
        {
            // Whatever a broken server sends, it costs the connection and not the game.
            EDebug.LogError("游戏服务器发来无法识别的数据：" + error.Message);
        }
        return NetWorkState.DISCONNECTED;
    }

    static NetWorkState GiveUp(Socket link, NetWorkState end)
    {
        link.Dispose();
        return end;
    }

    void Take(PackageKind kind, ReadOnlyMemory<byte> body)
    {
        switch (kind)
        {
            case PackageKind.Handshake: ShakeHands(body); break;
            case PackageKind.Heartbeat: heartbeat?.Change(heartbeatInterval, Timeout.Infinite); break;
            case PackageKind.Data: arrived.Enqueue((Environment.TickCount64 + Lag, PomeloMessage.Parse(body.ToArray(), codes))); break;
        }
    }

    void ShakeHands(ReadOnlyMemory<byte> body)
    {
        var reply = RecordJson.Read<HandshakeReply>(body.Span);
        if (reply.code != 200) throw new InvalidDataException($"握手失败 {reply.code}");
        if (reply.sys?.protos is { Routes: > 0 and var count }) throw new InvalidDataException($"它要求 {count} 条路由使用 protobuf，而本客户端只会 JSON");

        if (reply.sys?.dict is { } dictionary) codes = new RouteCodes(dictionary);
        heartbeatInterval = (int)(Math.Clamp(reply.sys?.heartbeat ?? 0, 0, LongestHeartbeat) * 1000);
        socket!.SilenceAllowed = heartbeatInterval * 2;
        if (heartbeatInterval > 0) heartbeat = new Timer(_ => socket.Post(PackageKind.Heartbeat));
        socket.Post(PackageKind.HandshakeAck);
        shookHands?.Invoke(JsonNode.Parse(body.Span)!.AsObject());
    }

    sealed class HandshakeReply
    {
        public int code;
        public Terms? sys;

        public sealed class Terms
        {
            /// <summary>Seconds between two signs of life; 0 for none.</summary>
            public double heartbeat;

            /// <summary>Two-byte codes for routes.</summary>
            public Dictionary<string, ushort>? dict;

            public Definitions? protos;
        }

        /// <summary>Of messages that are protobuf and not JSON, by their routes.</summary>
        public sealed class Definitions
        {
            public Dictionary<string, object>? server, client;

            public int Routes => (server?.Count ?? 0) + (client?.Count ?? 0);
        }
    }
}
