using System.Collections;

namespace Bannerhall.Game.Tests;

public sealed class DelayedCallTests : GameTest
{
    readonly List<string> calls = [];

    [Fact]
    public void A_call_comes_after_its_delay_with_the_arguments_it_was_given()
    {
        var first = BehaviourUtil.DelayCall(0.5f, (int a, string b) => calls.Add($"{a}{b}"), 7, "x");
        var second = BehaviourUtil.JSDelayCall(0.3f, a => calls.Add($"{a}"), "js");
        Assert.Equal((1u, 2u), (first, second));

        game.StepFor(0.29);
        Assert.Empty(calls);
        game.StepFor(0.1);
        Assert.Equal(["js"], calls);
        game.StepFor(0.2);
        Assert.Equal(["js", "7x"], calls);
        game.StepFor(1);
        Assert.Equal(2, calls.Count);
    }

    [Fact]
    public void Without_a_delay_it_is_still_made_later()
    {
        BehaviourUtil.DelayCall(0, () => calls.Add("now"));
        Assert.Empty(calls);
        game.Step(Frame);
        Assert.Equal(["now"], calls);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    [InlineData(2, 2)]
    public void Delays_follow_the_speed_of_the_game(float scale, int made)
    {
        game.Clock.Scale = scale;
        BehaviourUtil.DelayCall(0.9f, () => calls.Add("a"));
        BehaviourUtil.DelayCall(1.8f, () => calls.Add("b"));
        game.StepFor(1);
        Assert.Equal(made, calls.Count);
    }

    [Fact]
    public void A_paused_call_waits_and_goes_on_with_what_was_left()
    {
        var id = BehaviourUtil.DelayCall(0.5f, () => calls.Add("a"));
        game.StepFor(0.3);
        BehaviourUtil.SetPause(id, true);
        game.StepFor(5);
        BehaviourUtil.SetPause(id, false);
        game.StepFor(0.1);
        Assert.Empty(calls);
        game.StepFor(0.2);
        Assert.Equal(["a"], calls);
    }

    [Fact]
    public void Cancelled_calls_are_not_made_and_stale_ids_are_harmless()
    {
        var ids = Enumerable.Range(0, 5).Select(i => BehaviourUtil.DelayCall(0.1f * (i + 1), n => calls.Add($"{n}"), i)).ToList();
        BehaviourUtil.StopRoutine(ids[1]);
        BehaviourUtil.StopRoutine(ids[3]);
        BehaviourUtil.StopRoutine(ids[3]);
        BehaviourUtil.StopRoutine(0);
        BehaviourUtil.StopRoutine(999);
        game.StepFor(1);
        Assert.Equal(["0", "2", "4"], calls);

        BehaviourUtil.StopRoutine(ids[0]);
        BehaviourUtil.DelayCall(0.1f, () => calls.Add("late"));
        BehaviourUtil.StopAllRoutine();
        game.StepFor(1);
        Assert.Equal(3, calls.Count);
        Assert.Equal(7u, BehaviourUtil.DelayCall(1, () => { }));
    }

    [Fact]
    public void A_call_may_schedule_another_and_a_failing_one_harms_no_one()
    {
        BehaviourUtil.DelayCall(0.1f, () => throw new InvalidOperationException("expected by the test"));
        BehaviourUtil.DelayCall(0.1f, () => BehaviourUtil.DelayCall(0.1f, () => calls.Add("second")));
        game.StepFor(0.5);
        Assert.Equal(["second"], calls);
    }

    [Fact]
    public void Routines_run_on_until_everything_is_stopped()
    {
        IEnumerator Count()
        {
            while (true)
            {
                calls.Add("frame");
                yield return null;
            }
        }

        BehaviourUtil.StartRoutine(Count());
        game.StepFor(0.1);
        Assert.Equal(4, calls.Count);
        BehaviourUtil.StopAllRoutine();
        game.StepFor(0.1);
        Assert.Equal(4, calls.Count);
    }

    [Fact]
    public void The_pool_keeps_up_to_its_cap()
    {
        var lent = Enumerable.Range(0, 51).Select(_ => ObjectPool<WaitForSeconds>.GetObj()).ToList();
        lent.ForEach(ObjectPool<WaitForSeconds>.Recycle);
        Assert.Equal((51, 50), (ObjectPool<WaitForSeconds>.GetTotalCreated(), ObjectPool<WaitForSeconds>.GetSize()));
        for (var i = 0; i < 51; i++) ObjectPool<WaitForSeconds>.GetObj();
        Assert.Equal(52, ObjectPool<WaitForSeconds>.GetTotalCreated());
    }

    /// <summary>Seasons that end in days are waited for, on slow and on fast screens.</summary>
    [Theory]
    [InlineData(60)]
    [InlineData(144)]
    public void A_wait_of_days_loses_no_frame(int framesPerSecond)
    {
        var wait = new WaitForSeconds(500000);
        for (var i = 0; i < 10 * framesPerSecond; i++)
        {
            game.Step(1.0 / framesPerSecond);
            wait.Tick();
        }
        Assert.InRange(wait.lastSeconds, 499989.9f, 499990.1f);
    }
}
