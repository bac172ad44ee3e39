namespace Bannerhall.Game;

/// <summary>
/// Remembers which request each id belongs to, calls the routes' listeners once a frame, and sends again after a
/// reconnection what was never answered.
/// </summary>
public sealed class JsEventManager : IZUpdate, IDisposable
{
    /// <summary>The route of an answer to a request that nobody remembers.</summary>
    const string NoRoute = "0";

    readonly OrderedDictionary<uint, string> callBackMap = [];
    readonly Dictionary<uint, Message> requestMsgMap = [];
    readonly Dictionary<uint, uint> firstIds = [];      // of requests that were sent again
    readonly Dictionary<uint, double> sentAt = [];      // in real time
    readonly Dictionary<string, Action<ServerMessage>> eventMap = [];
    readonly Queue<EventCacheObj> callBackList = [];
    readonly Dictionary<string, int> msgCountDic = [];
    readonly ObjPool pool = new(maxNum: 50);
    readonly OrderedDictionary<string, Message> waitMsgs = [];
    readonly HashSet<string> silent = [];      // routes that outlasted a connection's patience and haven't been answered since
    List<string> errorMsgNames = [];
    double answeredAt;      // in real time
    double patientSince;      // in real time: nothing can be answered without a connection
    bool hasSignedIn, isCutOff;

    public JsEventManager()
    {
        AllUpdate.AddUpdate(this);
        ZEventCenter.AddEventListener(Client.Disconnected, CutOff);
    }

    /// <summary>False while requests that were sent again are still unanswered.</summary>
    public bool IsResendErrosMsgSuccess { get; private set; } = true;

    /// <summary>The player has signed in, and the connection has been lost since. A server knows nobody who has not signed in.</summary>
    public bool IsAway => isCutOff || hasSignedIn && Client.instance.state != NetWorkState.CONNECTED;

    /// <summary>How many requests are still without an answer.</summary>
    public int Unanswered => callBackMap.Count;

    /// <summary>The id of the newest request; each has a higher one than those before it.</summary>
    public uint Newest { get; private set; }

    /// <summary>Whether a request made after another is without an answer, or an answer hasn't been heard by its listener yet.</summary>
    public bool IsAskingSince(uint id) => callBackList.Count > 0 || callBackMap.Count > 0 && callBackMap.GetAt(callBackMap.Count - 1).Key > id;

    /// <summary>
    /// Whether a request of the route is on its way or waits for the connection, or its answer hasn't been heard by its listener yet. After a sign-out
    /// none is.
    /// </summary>
    public bool IsAwaited(string route) => waitMsgs.ContainsKey(route) || callBackMap.ContainsValue(route) || msgCountDic.ContainsKey(route);

    public string GetRoute(uint id) => callBackMap.GetValueOrDefault(id, NoRoute);
    public void AddOnEvent(string eventName, Action<ServerMessage> callback) => eventMap[eventName] = callback;
    public void RemoveOnEvent(string eventName) => eventMap.Remove(eventName);

    /// <param name="firstId">Under which the request was sent before; 0 when it wasn't.</param>
    public void AddCallBack(uint id, string eventName, Message msg, uint firstId = 0)
    {
        if (id != 0 && eventName != "")
        {
            callBackMap.Remove(id);
            callBackMap.Add(id, eventName);
            Newest = id;
            requestMsgMap[id] = msg;
            sentAt[id] = Now;
            if (firstId != 0) firstIds[id] = firstId;
        }
        EDebug.Log($"添加消息======={Unanswered}        ");
    }

    /// <summary>Parks a request; the first of each route stays.</summary>
    public void AddWaitMsg(string route, Message msg) => waitMsgs.TryAdd(route, msg);

    /// <summary>An answer has arrived: queues the call of its route's listener.</summary>
    public void InvokeCallBack(uint id, ServerMessage data)
    {
        requestMsgMap.Remove(id, out var request);
        firstIds.Remove(id);
        sentAt.Remove(id);
        if (!callBackMap.TryGetValue(id, out var route)) return;
        if (data.code != JsClient.NoAnswer) silent.Remove(route);
        answeredAt = Now;
        if (!IsResendErrosMsgSuccess)
        {
            errorMsgNames.Remove(route);
            if (errorMsgNames.Count == 0) DoWaitMsg();
        }
        data.self = request;
        InvokeOnEvent(route, data);
        callBackMap.Remove(id);
        EDebug.Log($"剩下消息  ======={Unanswered}        ");
    }

    /// <summary>Queues the call of the route's listener; without one the message is dropped.</summary>
    public void InvokeOnEvent(string route, ServerMessage msg)
    {
        if (!eventMap.TryGetValue(route, out var listener)) return;
        msgCountDic[route] = msgCountDic.GetValueOrDefault(route) + 1;
        callBackList.Enqueue(pool.PopObj().Fill(listener, msg, route));
    }

    public void ZUpdate()
    {
        WatchPatience();
        while (callBackList.TryDequeue(out var call))
        {
            var (fun, msg, id) = (call.fun!, call.msg!, call.id!);
            pool.PushObj(call);      // before the call: a listener that fails must not lose it
            msg.isLast = CountDown(id);
            fun(msg);
        }
    }

    /// <summary>
    /// Sends the newest unanswered request of each route once more, the newest first. Older ones are forgotten: nobody
    /// wants them to be carried out at some later reconnection. New requests wait for all of them but those that the server
    /// has left unanswered before.
    /// </summary>
    public void ResendErrorMsg()
    {
        EDebug.Log($"发送失败======={callBackMap.Count}        ");
        (hasSignedIn, isCutOff) = (true, false);
        errorMsgNames = [];
        IsResendErrosMsgSuccess = false;
        foreach (var (id, route) in callBackMap.Reverse().ToArray())
        {
            if (!errorMsgNames.Contains(route))
            {
                EDebug.Log("执行重连发送失败消息:" + route);
                errorMsgNames.Add(route);
                // the connection is gone again; the next one gets them
                if (!JsClient.instance.DoRequest(route, requestMsgMap[id], firstIds.GetValueOrDefault(id, id))) return;
            }
            callBackMap.Remove(id);
            requestMsgMap.Remove(id);
            firstIds.Remove(id);
            sentAt.Remove(id);
        }
        errorMsgNames.RemoveAll(silent.Contains);
        if (errorMsgNames.Count == 0) DoWaitMsg();
    }

    /// <summary>Everything sent again has been answered: now the parked requests go out.</summary>
    public void DoWaitMsg()
    {
        EDebug.Log("执行等待消息");
        IsResendErrosMsgSuccess = true;
        var waiting = waitMsgs.ToArray();
        waitMsgs.Clear();      // before: without a connection they wait again
        foreach (var (route, msg) in waiting) JsClient.instance.Request(route, msg);
    }

    /// <summary>Forgets requests and queued calls, so that the next player does not send them; listeners stay.</summary>
    public void Logout()
    {
        callBackMap.Clear();
        callBackList.Clear();
        requestMsgMap.Clear();
        firstIds.Clear();
        sentAt.Clear();
        silent.Clear();
        msgCountDic.Clear();
        waitMsgs.Clear();
        errorMsgNames.Clear();
        IsResendErrosMsgSuccess = true;
        hasSignedIn = isCutOff = false;
    }

    public void Dispose()
    {
        AllUpdate.RemoveUpdate(this);
        ZEventCenter.RemoveEventListener(Client.Disconnected, CutOff);
        callBackMap.Clear();
        eventMap.Clear();
        callBackList.Clear();
        requestMsgMap.Clear();
    }

    static double Now => RunningGame.Current.Clock.RealTime;

    void CutOff() => isCutOff = hasSignedIn;

    /// <summary>
    /// A request that is never answered costs the connection the first time: its answer may have got lost. If a new connection
    /// doesn't bring it either, the server has none, and whoever waits for it hears so. What every sign-in asks for isn't worth a
    /// connection on which others have been answered.
    /// </summary>
    /// <remarks>The spinner has a patience of its own, but any answer closes it.</remarks>
    void WatchPatience()
    {
        if (Client.instance.state != NetWorkState.CONNECTED) patientSince = Now;
        else if (callBackMap.Count > 0 && IsLate(callBackMap.GetAt(0).Key))
        {
            var late = callBackMap.TakeWhile(sent => IsLate(sent.Key)).ToArray();
            if (late.All(sent => silent.Contains(sent.Value) || answeredAt > sentAt[sent.Key] && ZORUR.MsgRequestMgr.AsksFor(sent.Value)))
            {
                foreach (var (id, _) in late) JsClient.instance.InvokeCallBack(id, JsClient.NoAnswer, "{}");
                return;
            }
            silent.UnionWith(late.Select(static sent => sent.Value));
            Client.instance.GiveUp();
        }

        bool IsLate(uint id) => Now - Math.Max(sentAt[id], patientSince) >= LoadingWhirlFaceMdt.TimeOut;
    }

    /// <summary>Whether no further call of the route is queued.</summary>
    bool CountDown(string route)
    {
        var left = msgCountDic.GetValueOrDefault(route) - 1;
        if (left > 0) msgCountDic[route] = left;
        else msgCountDic.Remove(route);
        return left < 1;
    }
}

/// <summary>One queued call of a route's listener.</summary>
public sealed class EventCacheObj
{
    public Action<ServerMessage>? fun;
    public ServerMessage? msg;
    public string? id;

    public EventCacheObj Fill(Action<ServerMessage>? fun, ServerMessage? msg, string? id)
    {
        (this.fun, this.msg, this.id) = (fun, msg, id);
        return this;
    }

    public void Dispose() => Fill(null, null, null);
}

/// <summary>Keeps a few call objects, so that steady traffic allocates none.</summary>
public sealed class ObjPool(int maxNum)
{
    readonly Stack<EventCacheObj> idleList = [];

    public EventCacheObj PopObj() => idleList.TryPop(out var idle) ? idle : new EventCacheObj();

    public void PushObj(EventCacheObj obj)
    {
        obj.Dispose();
        if (idleList.Count < maxNum) idleList.Push(obj);
    }
}
