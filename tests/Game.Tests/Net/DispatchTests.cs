/*
 * Hands responses and pushes to the client by InvokeCallBack and InvokeOnEvent, without a network,
 * and checks what listeners, events, refusal texts and the spinner make of them. Messages are
 * queued at first and reach their listeners during Step, so a test that looks before Step sees the
 * queue's side and after it the listener's. The constructor subscribes the two lists, heard and
 * events, that the tests read; xUnit builds a new instance, and so a new game, for each test case.
 */
namespace Bannerhall.Game.Tests;

/// <summary>What becomes of responses and pushes, handed in as the connection does it.</summary>
public sealed class DispatchTests : IDisposable
{
    const string Route = "10003";
    const string Body = """{"mergeServerTime":9}""";

    readonly TestGame game = new();
    readonly List<ServerMessage> heard = [];
    readonly List<string> events = [];

    public DispatchTests()
    {
        JsClient.instance.AddEventListener(Route, heard.Add);
        // Trim removes the space left over when an event has no second argument, as with
        // MSG_REQUEST_END_UNIT.
        foreach (var name in new[] { "MESSAGE_RESPONSE", "MSG_REQUEST_END_UNIT" })
            ZEventCenter.AddEventListener(name, e => events.Add($"{e.name} {e.arg} {e.arg1}".Trim()));
    }

    /// <summary>
    /// Within this class the name means the JsClient instance and hides the type Client that other
    /// tests use.
    /// </summary>
    JsClient Client => JsClient.instance;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Two_pushes_reach_the_listener_in_order_and_the_last_one_says_so()
    {
        Client.InvokeOnEvent(Route, """{"mergeServerTime":1}""");
        Client.InvokeOnEvent(Route, """{"mergeServerTime":2}""");
        Assert.Empty(heard);
        game.Step();

        // Only the last message queued for the frame carries isLast, so a listener can put off
        // costly work until then.
        Assert.Equal([(1u, false), (2u, true)], heard.Select(message => (message.Body<Response10003>()!.mergeServerTime, message.isLast)));
        Assert.Empty(events);
    }

    [Theory]
    [InlineData(0u, Body, true)]
    [InlineData(0u, "{}", false)]
    [InlineData(77u, "{}", false)]
    [InlineData(0u, "{\"mergeServerTime\":\"soon\"}", false)]      // does not fit the record
    public void An_answer_brings_its_request_code_and_body(uint code, string body, bool hasBody)
    {
        var request = new Request10003();
        // Stands in for sending: an answer finds its route and its request object through id 5
        // alone.
        Client.eventMgr.AddCallBack(5, Route, request);
        Client.InvokeCallBack(5, code, body);
        game.Step();

        var message = Assert.Single(heard);
        // An empty object and a body that does not fit both count as no body, yet the code comes
        // through unchanged.
        Assert.Equal((code, hasBody, hasBody), (message.code, message.hasMsgbody, message.msgBody != null));
        Assert.Same(request, message.self);
        Assert.Equal([$"MESSAGE_RESPONSE 10003 {code}", "MSG_REQUEST_END_UNIT 10003"], events);

        Client.InvokeCallBack(5, code, "{}");      // the same id again is nobody's
        game.Step();
        Assert.Single(heard);
        Assert.Equal($"MESSAGE_RESPONSE 0 {code}", events[2]);
    }

    /// <summary>Who taps again just then pays once.</summary>
    [Fact]
    public void A_request_is_awaited_until_its_answer_has_been_heard()
    {
        // Starts as true, so the test also fails if the listener is never called.
        var isAwaited = true;
        Client.AddEventListener(Route, _ => isAwaited = Client.eventMgr.IsAwaited(Route));
        Client.eventMgr.AddCallBack(5, Route, new Request10003());
        Client.InvokeCallBack(5, 0, Body);
        // The answer is in but not yet heard, and the route still counts as awaited. When the
        // listener runs, it is free again.
        Assert.True(Client.eventMgr.IsAwaited(Route));
        game.Step();
        Assert.False(isAwaited);
    }

    [Fact]
    public void Leaving_a_stage_by_force_does_not_wake_the_tutorial()
    {
        Client.eventMgr.AddCallBack(1, "10023", new Message());
        Client.InvokeCallBack(1, 0, "{}");
        // There is no Step before this: the end event comes out of InvokeCallBack itself, and no
        // MESSAGE_RESPONSE goes with it.
        Assert.Equal(["MSG_REQUEST_END_UNIT 10023"], events);
    }

    [Fact]
    public void A_failing_listener_holds_up_the_others_by_one_frame_only()
    {
        Client.AddEventListener("10001", _ => throw new InvalidOperationException("broken listener"));
        Client.InvokeOnEvent("10001", "{}");
        Client.InvokeOnEvent(Route, "{}");
        game.Step();
        // The exception ends this frame's delivery but does not leave Step; the next message stays
        // queued.
        Assert.Empty(heard);
        game.Step();
        Assert.Single(heard);
    }

    [Fact]
    public void A_logout_forgets_what_is_queued_but_not_who_listens()
    {
        Client.InvokeOnEvent(Route, Body);
        Client.Logout();
        game.Step();
        Assert.Empty(heard);
        Client.InvokeOnEvent(Route, Body);
        game.Step();
        Assert.Single(heard);
    }

    [Fact]
    public void Refusals_are_shown_in_order_unless_their_row_keeps_them_silent()
    {
        // Code 1 is silent on route 10003, which its row lists, but not on 10001. Code 2 is never
        // shown. Code 3 is shown because |1000| does not match 10003: routes are compared whole.
        // Code 123 has no row and appears as its number.
        List<string> shown = [];
        ConnectionScreens.Instance.ShowText = shown.Add;
        ConnectionScreens.Instance.TextOf = code => code switch
        {
            1 => new CodeText("only elsewhere", true, "|10003|login|"),
            2 => new CodeText("never", false, ""),
            3 => new CodeText("full", true, "|1000|"),
            _ => null,
        };
        foreach (var code in new uint[] { 1, 2, 3, 123 }) ZORUR.MsgCodeMgr.AddCode(code, Route);
        ZORUR.MsgCodeMgr.AddCode(1, "10001");
        game.Step();
        Assert.Equal(["full", "123", "only elsewhere"], shown);
    }

    [Fact]
    public void The_spinner_opens_for_what_is_awaited_and_closes_with_the_first_answer()
    {
        List<string> shown = [];
        ConnectionScreens.Instance.OpenSpinner = atOnce => shown.Add(atOnce ? "open at once" : "open");
        ConnectionScreens.Instance.CloseSpinner = () => shown.Add("close");
        ConnectionScreens.Instance.OpenConnectionDialog = () => shown.Add("dialog");
        ConnectionScreens.Instance.IsInGame = () => true;

        Await("1");
        game.Step();
        // Despite its name, this reports an answer: the spinner closes at the next Step.
        ZORUR.LoadingWhirlMgr.IsRequstId("1");
        game.Step();
        Await("10001");
        Await("10003");
        game.Step();
        ZORUR.LoadingWhirlMgr.IsRequstId("10003");
        // Reported twice while 10001 is still open; the list below must hold one close for it, not
        // two.
        ZORUR.LoadingWhirlMgr.IsRequstId("10003");
        game.Step();
        Assert.Equal(["open at once", "close", "open", "close"], shown);

        ZEventCenter.DispatchEvent(new ZEvent("NetWork_DISCONNECTED"));
        game.Step();
        game.Step();
        // Two frames after the loss have opened the dialog once.
        Assert.Equal("dialog", Assert.Single(shown[4..]));
        Assert.True(ZORUR.LoadingWhirlMgr.IsReMsgConnection);

        static void Await(string id) => ZEventCenter.DispatchEvent(new ZEvent("LOADINGSCENE_OPENWHIRL", id));
    }
}
