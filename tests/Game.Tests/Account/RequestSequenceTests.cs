namespace Bannerhall.Game.Tests;

/// <summary>What is fetched after a sign-in, and when all of it is there.</summary>
public sealed class RequestSequenceTests : GameTest
{
    readonly MsgRequestManage sequence;
    readonly List<string> sent = [];
    int ended;

    public RequestSequenceTests()
    {
        TestTables.Load();
        sequence = ZORUR.MsgRequestMgr;
        ZEventCenter.AddEventListener(EventNameMgr.MSG_REQUEST_END, _ => ended++);
    }

    MEventDelegate.RequestDelegate Send(string what, bool isSent = true) => () =>
    {
        sent.Add(what);
        return isSent;
    };

    static void Answer(string route) => ZEventCenter.DispatchEvent(new ZEvent(EventNameMgr.MSG_REQUEST_END_UNIT, route));

    [Fact]
    public void It_ends_when_every_route_has_been_answered_and_starts_anew_with_the_next_login()
    {
        sequence.Clear();
        sequence.AddMsg(new("1", 1, Send("a"), Send("b")));
        sequence.AddMsg(new("2", 2, Send("c", isSent: false)));
        sequence.AddMsg(new("3", 3, Send("d")));
        sequence.AddMsg(new("3", 4, Send("never")));
        for (var login = 1; login <= 2; login++)
        {
            sent.Clear();
            sequence.StartRequest();
            Assert.Equal(["a", "c", "d"], sent);
            Answer("3");
            Answer("1");
            Answer("99");
            Assert.Equal(login - 1, ended);
            game.StepFor(0.6);
            Assert.Equal("b", sent[^1]);
            Answer("1");
            Answer("1");
            Assert.Equal((login, true), (ended, sequence.IsRequestEnd("1")));
        }
    }

    /// <summary>Else it would wait for an answer that never comes.</summary>
    [Theory]
    [InlineData("10301", true)]
    [InlineData("10303", false)]
    public void A_line_sends_the_request_that_it_names(string route, bool isSent)
    {
        var line = Sequence.For<Request10301>(1, () =>
        {
            JsClient.instance.Request(route, new Request10301());
            return true;
        });
        Assert.Equal(isSent, line.actionList[0].requestDelegate());
    }

    [Fact]
    public void A_player_for_whom_nothing_is_to_be_fetched_goes_on_after_half_a_second()
    {
        sequence.Clear();
        sequence.AddMsg(new("12895", 17, Send("a", isSent: false), Send("b", isSent: false)));
        sequence.StartRequest();
        Assert.Equal(0, ended);
        game.StepFor(0.6);
        Assert.Equal(1, ended);
    }

    [Fact]
    public void What_a_screen_asks_again_is_no_news_though_another_route_stays_silent()
    {
        sequence.Clear();
        sequence.AddMsg(new("1", 1, Send("a")));
        sequence.AddMsg(new("2", 2, Send("silent")));
        sequence.StartRequest();
        Answer("1");
        game.StepFor(5);
        Assert.Equal(1, ended);
        Answer("1");
        game.StepFor(5);
        Assert.Equal(1, ended);
        Answer("2");      // late, but there
        Assert.Equal(2, ended);
    }
}
