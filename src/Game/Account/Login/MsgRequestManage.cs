namespace Bannerhall.Game;

public enum MSG_REQUEST_STATE { MSG_NODE, MSG_REQUESTING, MSG_REQUESTED }

/// <summary>
/// Fetches the data of all features after a sign-in: everything is asked for at once, and "MSG_REQUEST_END" says that
/// all of it has been answered. What is asked for stands in <see cref="Sequence"/>.
/// </summary>
public sealed partial class MsgRequestManage
{
    public static readonly GameEvent Begun = new(EventNameMgr.MSG_REQUEST_START);
    public static readonly GameEvent Ended = new(EventNameMgr.MSG_REQUEST_END);

    readonly Dictionary<string, MsgRequestUnit> msgDic = new(StringComparer.Ordinal);
    readonly List<MsgRequestUnit> msgList = [];

    public MsgRequestManage()
    {
        foreach (var unit in Sequence.MakeUnits()) AddMsg(unit);
        ListenForNews();
    }

    public IReadOnlyList<MsgRequestUnit> Units => msgList;

    public void AddMsg(MsgRequestUnit unit)
    {
        if (msgDic.TryAdd(unit.protoId, unit)) msgList.Add(unit);
        else EDebug.Debug($"不可重复添加请求消息，消息id:{unit.protoId}");
    }

    public void StartRequest()
    {
        var isBack = isHere;      // a reconnection fetches everything again, without a logout before
        Reste();
        Ask(isBack);
    }

    /// <param name="isAgain">The first time, whoever asks by himself does so.</param>
    void Ask(bool isAgain)
    {
        ZEventCenter.AddEventListener(MsgRequestUnit.Ended, RequestCallback);
        foreach (var unit in msgList) unit.SendRequest();
        if (isAgain) CardData.AskForDraws();
        Begun.Raise();
    }

    /// <summary>A route has been answered.</summary>
    public void RequestCallback(string route)
    {
        if (!msgDic.TryGetValue(route, out var answered)) return;
        if (!answered.IsLifeEnd)      // else a screen has asked again while another route is still unanswered
        {
            answered.RequestCallback();
            lastAnswer = RunningGame.Current.Clock.RealTime;
        }
        if (!msgList.TrueForAll(static unit => unit.IsLifeEnd)) return;
        ZEventCenter.RemoveEventListener(MsgRequestUnit.Ended, RequestCallback);
        End();
    }

    /// <summary>What is answered later is news then, and holds nobody up.</summary>
    void End()
    {
        (isHere, framesToNews, lastAnswer) = (true, FramesToStore, double.PositiveInfinity);
        Ended.Raise();
    }

    /// <summary>Whether a route belongs to what every sign-in asks for. The game goes on without its answer.</summary>
    public bool AsksFor(string route) => msgDic.ContainsKey(route);

    public bool IsRequestEnd(string route) => msgDic.TryGetValue(route, out var unit) && unit.state == MSG_REQUEST_STATE.MSG_REQUESTED;

    public void RemoveMsg(string route)
    {
        if (msgDic.Remove(route, out var unit)) msgList.Remove(unit);
    }

    public void Clear()
    {
        msgDic.Clear();
        msgList.Clear();
    }

    public void Reste()
    {
        (isHere, newsAt) = (false, double.PositiveInfinity);
        ForgetAnswers();
    }

    void ForgetAnswers()
    {
        lastAnswer = double.PositiveInfinity;
        // A sequence that was cut off must not end the next one early.
        ZEventCenter.RemoveEventListener(MsgRequestUnit.Ended, RequestCallback);
        foreach (var unit in msgList) unit.Reste();
    }
}

/// <summary>The requests of one route, each sent when the one before has been answered.</summary>
public sealed class MsgRequestUnit(string protoId, int index, params MEventDelegate.RequestDelegate[] actions)
{
    public static readonly GameEvent<string> Ended = new(EventNameMgr.MSG_REQUEST_END_UNIT);

    const float BetweenRequests = 0.5f;

    public readonly string protoId = protoId;
    public readonly int Index = index;
    public readonly List<MEventDelegate> actionList = [.. actions.Select(static action => new MEventDelegate(action))];
    public MSG_REQUEST_STATE state;
    public int actionIndex;
    uint next;

    public bool IsLifeEnd => actionIndex == actionList.Count && state == MSG_REQUEST_STATE.MSG_REQUESTED;

    public void SendRequest()
    {
        if (state == MSG_REQUEST_STATE.MSG_NODE)
        {
            if (TopAction() is not { } first) return;
            state = MSG_REQUEST_STATE.MSG_REQUESTING;
            if (first.requestDelegate()) return;
            state = MSG_REQUEST_STATE.MSG_REQUESTED;
        }
        if (state != MSG_REQUEST_STATE.MSG_REQUESTED || TopAction() is not { } following) return;
        state = MSG_REQUEST_STATE.MSG_REQUESTING;
        next = BehaviourUtil.DelayCall(BetweenRequests, SendLater, following);
    }

    public void RequestCallback()
    {
        state = MSG_REQUEST_STATE.MSG_REQUESTED;
        SendRequest();
    }

    public MEventDelegate? TopAction() => actionIndex < actionList.Count ? actionList[actionIndex++] : null;

    public void Reste()
    {
        BehaviourUtil.StopRoutine(next);
        (state, actionIndex, next) = (MSG_REQUEST_STATE.MSG_NODE, 0, 0);
    }

    void SendLater(MEventDelegate action)
    {
        if (action.requestDelegate()) return;
        state = MSG_REQUEST_STATE.MSG_REQUESTED;
        SendRequest();
        Ended.Raise(protoId);
    }
}

partial class ZORUR
{
    MsgRequestManage msgRequestMgr;
    public static MsgRequestManage MsgRequestMgr => zad.msgRequestMgr;
}
