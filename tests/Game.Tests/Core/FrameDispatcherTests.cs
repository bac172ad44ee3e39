namespace Bannerhall.Game.Tests;

public sealed class FrameDispatcherTests : GameTest
{
    readonly List<string> calls = [];

    sealed class Updatable(Action action) : IZUpdate
    {
        public void ZUpdate() => action();
    }

    Updatable Says(string what) => new(() => calls.Add(what));

    string Step()
    {
        calls.Clear();
        game.Step(Frame);
        return string.Join(" ", calls);
    }

    [Fact]
    public void Updatables_are_called_once_a_frame_in_order_until_removed()
    {
        var (a, b) = (Says("a"), Says("b"));
        AllUpdate.AddUpdate(a);
        AllUpdate.AddUpdate(b);
        AllUpdate.AddUpdate(a);
        Assert.Equal("a b", Step());

        AllUpdate.RemoveUpdate(a);
        AllUpdate.AddUpdate(a);      // takes the removal back
        Assert.Equal("a b", Step());

        AllUpdate.RemoveUpdate(a);
        Assert.Equal("b", Step());
    }

    [Fact]
    public void What_is_removed_during_a_frame_is_not_called_in_it_and_what_is_added_is()
    {
        var late = Says("late");
        var gone = Says("gone");
        AllUpdate.AddUpdate(new Updatable(() =>
        {
            AllUpdate.RemoveUpdate(gone);
            AllUpdate.AddUpdate(late);
        }));
        AllUpdate.AddUpdate(gone);
        Assert.Equal("late", Step());
    }

    [Fact]
    public void A_failing_updatable_does_not_stop_the_others()
    {
        AllUpdate.AddUpdate(new Updatable(() => throw new InvalidOperationException("expected by the test")));
        AllUpdate.AddUpdate(Says("b"));
        Assert.Equal("b", Step());
    }

    [Fact]
    public void Workers_hand_their_results_to_the_main_thread()
    {
        var main = Environment.CurrentManagedThreadId;
        var ranOn = new List<int>();
        var threads = Enumerable.Range(0, 8).Select(_ => game.StartThread("worker", () =>
        {
            for (var i = 0; i < 100; i++) WaitMainThread.Wait(() => ranOn.Add(Environment.CurrentManagedThreadId));
        })).ToList();
        while (threads.Exists(t => t.IsAlive)) game.Step(Frame);
        game.Step(Frame);
        game.Step(Frame);

        Assert.Equal(800, ranOn.Count);
        Assert.All(ranOn, id => Assert.Equal(main, id));
    }

    [Fact]
    public void Focus_changes_are_events()
    {
        AllUpdate.AddUpdate(Says(""));
        ZEventCenter.AddEventListener(AllUpdate.ON_QUIT_APP, () => calls.Add("quit"));
        ZEventCenter.AddEventListener(AllUpdate.ON_ENTER_APP, () => calls.Add("enter"));
        game.SetFocus(false);
        game.SetFocus(false);
        game.SetFocus(true);
        Assert.Equal(["quit", "enter"], calls);
    }
}
