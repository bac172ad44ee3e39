namespace Bannerhall.Game.Tests;

public sealed class EventTests : GameTest
{
    readonly List<string> heard = [];

    void A(ZEvent ev) => heard.Add("A");
    void B(ZEvent ev) => heard.Add("B");
    void C(ZEvent ev) => heard.Add("C");

    void RemoveA(ZEvent ev)
    {
        heard.Add("X");
        ZEventCenter.RemoveEventListener("e", A);
    }

    void Once(ZEvent ev)
    {
        heard.Add("once");
        ZEventCenter.RemoveEventListener("e", Once);
    }

    string Raise(string name = "e")
    {
        heard.Clear();
        ZEventCenter.DispatchEvent(new ZEvent(name));
        return string.Join(" ", heard);
    }

    [Fact]
    public void The_newest_listener_hears_first_and_an_inserted_one_last()
    {
        ZEventCenter.AddEventListener("e", A);
        ZEventCenter.AddEventListener("e", B);
        ZEventCenter.AddEventListener("e", C, isInsert: true);
        ZEventCenter.AddEventListener("e", A);      // known already: stays where it is

        Assert.Equal("B A C", Raise());
        ZEventCenter.RemoveEventListener("e", A);
        Assert.Equal("B C", Raise());
        Assert.Equal("", Raise("another"));
    }

    [Fact]
    public void Who_takes_what_an_event_says_hears_it_by_its_key_too_and_in_his_turn()
    {
        var told = new GameEvent<int, string?>("e");
        ZEventCenter.AddEventListener(told, Take);
        ZEventCenter.AddEventListener("e", A);
        ZEventCenter.AddEventListener(new GameEvent("e"), Hear);      // knows no more than its key

        told.Raise(1, "one");
        ZEventCenter.RemoveEventListener(told, Hear);
        ZEventCenter.DispatchEvent(new ZEvent("e", 2));
        ZEventCenter.RemoveEventListener(told, Take);
        told.Raise(3, null);
        Assert.Equal(["heard", "A", "1 one", "A", "2 ", "A"], heard);

        void Take(int number, string? word) => heard.Add($"{number} {word}");
        void Hear() => heard.Add("heard");
    }

    [Fact]
    public void Who_awaits_an_event_can_also_hear_it_for_good_until_he_gives_up_all()
    {
        var told = new GameEvent<int>("e");
        var listeners = new EventListeners();
        for (var twice = 0; twice < 2; twice++)
        {
            listeners.AddOnce(told, Take);
            listeners.Add(told, Take);
        }
        told.Raise(1);
        told.Raise(2);
        listeners.Clear();
        told.Raise(3);
        Assert.Equal(["1", "1", "2"], heard);

        void Take(int number) => heard.Add($"{number}");
    }

    [Fact]
    public void Listeners_may_leave_while_they_are_called()
    {
        ZEventCenter.AddEventListener("e", A);
        ZEventCenter.AddEventListener("e", Once);
        ZEventCenter.AddEventListener("e", B);

        Assert.Equal("B once A", Raise());
        Assert.Equal("B A", Raise());
    }

    [Fact]
    public void News_of_somebody_else_are_no_answer()
    {
        var told = new GameEvent<object?>("e");
        var answer = new OneAnswer();
        answer.WaitFor(told, about: 7u, () => heard.Add("seven"));
        foreach (var who in new[] { 8u, 7u, 7u }) told.Raise(who);
        Assert.Equal(["seven"], heard);
    }

    [Fact]
    public void A_listener_may_remove_one_that_is_still_to_come()
    {
        ZEventCenter.AddEventListener("e", A);
        ZEventCenter.AddEventListener("e", B);
        ZEventCenter.AddEventListener("e", RemoveA);

        Assert.Equal("X B", Raise());
    }

    [Fact]
    public void A_listener_that_fails_keeps_nobody_else_from_hearing()
    {
        ZEventCenter.AddEventListener("e", A);
        ZEventCenter.AddEventListener("e", static _ => throw new InvalidOperationException("broken listener"));

        Assert.Equal("A", Raise());
    }

    [Fact]
    public void An_event_says_who_delivers_it_and_numbers_are_names_too()
    {
        var own = new EventDispatch<ZEvent>();
        object? target = null;
        void Listen(ZEvent ev) => target = ev.target;
        var ev = new ZEvent("5", 1, "two", null, 4f);
        own.AddEventListener(5, Listen);

        own.DispatchEvent(ev);
        Assert.Same(own, target);
        Assert.Null(ev.target);
        Assert.Equal((1, "two", null, 4f), (ev.arg, ev.arg1, ev.arg2, ev.arg3));

        own.RemoveEventListener("5", Listen);
        target = null;
        own.DispatchEvent(ev);
        Assert.Null(target);
    }
}
