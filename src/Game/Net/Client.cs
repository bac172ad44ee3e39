using System.Diagnostics;
using System.Text.Json.Nodes;

namespace Bannerhall.Game;

/// <summary>
/// Owns the one connection to the game server and tells the rest of the client about it through three events:
/// <see cref="CONNECT_SERVER"/>, <see cref="LOGIN_SERVER"/> and "NetWork_DISCONNECTED".
/// </summary>
public sealed class Client : IDisposable
{
    public static readonly GameEvent Disconnected = new(EventNameMgr.NetWork_DISCONNECTED);

    /// <summary>The socket is connected.</summary>
    public static readonly GameEvent CONNECT_SERVER = new("CONNECT_SERVER");

    /// <summary>The handshake is done and requests may flow.</summary>
    public static readonly GameEvent LOGIN_SERVER = new("LOGIN_SERVER");

    public delegate void ResponseCallBack(uint id, uint code, string msgString);
    public delegate void PushCallBack(string route, string jsonString);

    static readonly PerGame<Client> current = new(static () => new Client());

    volatile PomeloClient? pc;
    volatile NetWorkState _state;      // written by the connection's thread
    volatile bool isGreeted;

    public static Client instance => current.Value;

    public NetWorkState state => _state;
    public bool IsNetConnected => state is NetWorkState.CONNECTING or NetWorkState.CONNECTED;

    /// <summary>A connection is being made, and the server has not shaken hands yet.</summary>
    public bool IsReaching => IsNetConnected && !isGreeted;

    /// <summary>See <see cref="PomeloClient.HasNews"/>.</summary>
    public bool HasNews => pc is { HasNews: true };

    /// <summary>Starts a connection attempt unless one is under way or connected.</summary>
    public void Run(string host, int port, ResponseCallBack responseFun, PushCallBack pushFun)
    {
        if (IsNetConnected) return;
        pc?.Dispose();
        isGreeted = false;
        var attempt = pc = new PomeloClient();
        attempt.NetWorkStateChanged += OnStateChanged;
        var watch = Stopwatch.StartNew();
        attempt.initClient(host, port, OnConnected, responseFun, pushFun);

        void OnConnected()
        {
            Log.Info($"与服务器连接成功用时: {watch.Elapsed.TotalSeconds:0.###}秒");
            watch.Restart();
            Announce(CONNECT_SERVER, attempt, NetWorkState.CONNECTED);
            attempt.connect(null, OnHandshake);
        }

        void OnHandshake(JsonObject reply)
        {
            Log.Info($"与服务器握手成功用时: {watch.Elapsed.TotalSeconds:0.###}秒 \n{reply.ToJsonString()}");
            isGreeted = true;
            Announce(LOGIN_SERVER, attempt, NetWorkState.CONNECTED);
        }
    }

    /// <param name="msg">The request's JSON text.</param>
    /// <returns>The request's id; 0 when nothing was sent.</returns>
    public uint Request(string route, string msg)
    {
        if (state == NetWorkState.CONNECTED) return pc!.request(route, msg);
        Log.Warning($"网络连接状态不对 state：{state}");
        return 0;
    }

    public void Request(string route, JsonObject msg) => Request(route, msg.ToJsonString());
    public void Notify(string route, string msg) => pc?.notify(route, msg);
    public void Notify(string route, JsonObject msg) => Notify(route, msg.ToJsonString());

    /// <summary>Drops the connection at once; the caller raises the event.</summary>
    public void CloseNetState()
    {
        pc?.Dispose();
        _state = NetWorkState.TIMEOUT;
    }

    /// <summary>The server doesn't answer: drops the connection and says so.</summary>
    public void GiveUp()
    {
        CloseNetState();
        Disconnected.Raise();
    }

    public void Logout()
    {
        if (IsNetConnected) pc?.Logout();
    }

    public void Dispose() => pc?.Close();

    void OnStateChanged(PomeloClient attempt, NetWorkState changed)
    {
        if (attempt != pc)      // an older attempt's socket has its last word
        {
            if (changed == NetWorkState.DISCONNECTED) EDebug.LogError($"网络连接状态变更为：{changed} isnew：{false}");
            return;
        }
        _state = changed;
        if (changed is NetWorkState.DISCONNECTED or NetWorkState.TIMEOUT or NetWorkState.ERROR)
        {
            Announce(Disconnected, attempt, changed);
            EDebug.Log("与服务器连接断开,可能是网络状态不好或账号在别处登陆");
        }
        EDebug.Log($"网络连接状态变更为：{changed}");
    }

    /// <summary>Raises an event on the main thread, unless the connection has been closed or replaced by then.</summary>
    void Announce(GameEvent happening, PomeloClient attempt, NetWorkState news) => WaitMainThread.Wait(() =>
    {
        if (attempt == pc && state == news) happening.Raise();
    });
}
