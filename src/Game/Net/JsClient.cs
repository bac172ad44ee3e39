using System.Text.Json;

namespace Bannerhall.Game;

/// <summary>The one door to the game server: requests, notifications, and one listener a route.</summary>
public sealed class JsClient
{
    public static readonly GameEvent<string, uint> Answered = new(EventNameMgr.MESSAGE_RESPONSE);
    public static readonly GameEvent<string> WaitBegun = new(EventNameMgr.LOADINGSCENE_OPENWHIRL);

    /// <summary>What the spinner knows the connection's own handshake by.</summary>
    public const string HandshakeId = "1";

    /// <summary>The result code of a request that the server doesn't answer, or not in a way that can be read.</summary>
    public const uint NoAnswer = 90010;

    const string LeaveStage = "10023";

    static readonly PerGame<JsClient> current = new(static () => new JsClient());

    public readonly JsEventManager eventMgr = new();
    readonly ZEvent e = new(Answered.Name);      // one for all responses

    public static JsClient instance => current.Value;

    /// <summary>The route of the last request that somebody made, sent or not.</summary>
    public string LastRoute { get; private set; } = "";

    public void Run(string host, int port)
    {
        ZEventCenter.AddEventListener(Client.CONNECT_SERVER, OnConnectServer);
        ZEventCenter.AddEventListener(Client.LOGIN_SERVER, OnLoginServer);
        Client.instance.Run(host, port, InvokeCallBack, InvokeOnEvent);
    }

    /// <summary>
    /// Sends a request. In a game whose connection is lost it waits until the player has signed in again, and then for what
    /// is sent again from before.
    /// </summary>
    public void Request(string route, Message msg)
    {
        LastRoute = route;
        if (eventMgr.IsAway || !eventMgr.IsResendErrosMsgSuccess) eventMgr.AddWaitMsg(route, msg);
        else DoRequest(route, msg);
    }

    /// <summary>Sends a request whatever else is waiting. False when there is no connection.</summary>
    /// <param name="firstId">The id it had when it was first sent; 0 when this is the first time.</param>
    public bool DoRequest(string route, Message msg, uint firstId = 0)
    {
        LastRoute = route;
        var json = RecordJson.Write(msg);
        var id = Client.instance.Request(route, firstId == 0 ? json : ResentRequest.Write(json, firstId));
        if (id == 0) return false;
        WaitBegun.Raise(route);
        eventMgr.AddCallBack(id, route, msg, firstId);
        return true;
    }

    /// <summary>Sends what needs no answer.</summary>
    public void Notify(string route, Message msg) => Client.instance.Notify(route, RecordJson.Write(msg));

    /// <summary>Sets the route's listener in place of any earlier one.</summary>
    public void AddEventListener(string eventName, Action<ServerMessage> action) => eventMgr.AddOnEvent(eventName, action);
    public void RemoveEventListener(string eventName) => eventMgr.RemoveOnEvent(eventName);

    /// <summary>Sends again, after a reconnection, what was never answered.</summary>
    public void ResendErrorMsg() => eventMgr.ResendErrorMsg();

    /// <summary>Forgets what is pending and closes the connection.</summary>
    public void Logout()
    {
        eventMgr.Logout();
        Client.instance.Logout();
    }

    /// <summary>Closes the connection and keeps what is pending, to be sent again.</summary>
    public void Disconnect() => Client.instance.Logout();

    public void InvokeCallBack(uint id, uint code, string msgString)
    {
        var route = eventMgr.GetRoute(id);
        if (code == NoAnswer) EDebug.LogError($"route {route}: no answer");
        if (code != 0) ZORUR.MsgCodeMgr.AddCode(code, route);
        ZORUR.LoadingWhirlMgr.IsRequstId(route);

        var message = Read(new ServerMessage(ServerMsgType.MSG_RESPONSE) { code = code }, route, msgString);
        eventMgr.InvokeCallBack(id, message);

        if (route == LeaveStage && !message.hasMsgbody) EDebug.Log("强制退出关卡引导不触发");
        else Answered.Raise(route, code, e);
        MsgRequestUnit.Ended.Raise(route);
    }

    public void InvokeOnEvent(string route, string msgString) =>
        eventMgr.InvokeOnEvent(route, Read(new ServerMessage(ServerMsgType.MSG_PUSH), route, msgString));

    static ServerMessage Read(ServerMessage message, string route, string body)
    {
        message.hasMsgbody = body != "{}";
        try
        {
            if (!message.hasMsgbody) return message;
            message.msgBody = ServerMessageFactory.CreateMessage(route, body);
            if (message.msgBody == null) EDebug.Log("该消息未找到 route:" + route);
        }
        catch (JsonException error)
        {
            // Who waits for this answer must not wait for ever: it counts as one without a body.
            EDebug.LogError($"route {route}: {error.Message}");
            message.hasMsgbody = false;
        }
        return message;
    }

    void OnConnectServer()
    {
        ZEventCenter.RemoveEventListener(Client.CONNECT_SERVER, OnConnectServer);
        WaitBegun.Raise(HandshakeId);
    }

    void OnLoginServer() => ZORUR.LoadingWhirlMgr.IsRequstId(HandshakeId);
}

/// <summary>A step of the after-login request sequence: sends its request and says whether it did.</summary>
public sealed class MEventDelegate(MEventDelegate.RequestDelegate requestDelegate)
{
    public delegate bool RequestDelegate();

    public RequestDelegate requestDelegate = requestDelegate;
}
