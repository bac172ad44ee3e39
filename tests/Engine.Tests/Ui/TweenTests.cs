namespace Bannerhall.Engine.Tests.Ui;

public class TweenTests
{
    static TweenPosition Slide(UiStage stage, float duration = 0.3f, float delay = 0)
    {
        var tween = UiStage.Node("moved", stage.Screen.Object).Add<TweenPosition>();
        (tween.From, tween.To, tween.Duration, tween.Delay) = (new Vector3(10, 0, 0), new Vector3(40, 0, 0), duration, delay);
        return tween;
    }

    [Fact]
    public void A_tween_waits_until_it_is_played_and_arrives_exactly()
    {
        using var stage = new UiStage();
        var tween = Slide(stage);
        var ends = 0;
        tween.Finished.Add(() => ends++);
        stage.Step(3);
        Assert.Equal(0, tween.Transform.LocalPosition.X);
        tween.Restart();
        Assert.Equal(10, tween.Transform.LocalPosition.X);
        stage.Step(5);
        Assert.InRange(tween.Transform.LocalPosition.X, 20, 30);
        stage.Step(20);
        Assert.Equal((40, 1, false), (tween.Transform.LocalPosition.X, ends, tween.Enabled));

        tween.PlayReverse();
        stage.Step(5);
        Assert.InRange(tween.Transform.LocalPosition.X, 20, 30);
        tween.PlayForward();      // from where it stands
        stage.Step(2);
        Assert.InRange(tween.Transform.LocalPosition.X, 25, 39);
        tween.PlayReverse();
        stage.Step(30);
        Assert.Equal((10, 2), (tween.Transform.LocalPosition.X, ends));

        tween.ResetToBeginning();      // forward again, whatever it did last
        tween.PlayForward();
        stage.Step(30);
        Assert.Equal((40, 3), (tween.Transform.LocalPosition.X, ends));
    }

    [Fact]
    public void Tweens_of_one_kind_follow_each_other_by_their_delays()
    {
        using var stage = new UiStage();
        var first = Slide(stage);
        var second = first.Object.Add<TweenPosition>();
        (second.From, second.To, second.Duration, second.Delay) = (new Vector3(0, 100, 0), new Vector3(0, 200, 0), 0.3f, 0.6f);
        first.Restart();
        second.PlayForward();
        stage.Step(12);
        Assert.Equal(new Vector3(40, 0, 0), first.Transform.LocalPosition);
        stage.Step(30);
        Assert.Equal(new Vector3(0, 200, 0), first.Transform.LocalPosition);
    }

    [Fact]
    public void Time_stands_still_for_hidden_objects_also_during_the_delay()
    {
        using var stage = new UiStage();
        var tween = Slide(stage, duration: 0.2f, delay: 0.5f);
        tween.Object.Active = false;
        tween.Restart();
        stage.Step(60);
        tween.Object.Active = true;
        stage.Step(13);
        Assert.Equal(10, tween.Transform.LocalPosition.X);
        stage.Step(12);
        Assert.Equal(40, tween.Transform.LocalPosition.X);
    }

    [Fact]
    public void It_runs_on_while_the_game_is_stopped_unless_told_otherwise()
    {
        using var stage = new UiStage();
        var (real, game) = (Slide(stage), Slide(stage));
        game.IgnoreTimeScale = false;
        stage.Game.Clock.Scale = 0;
        real.Restart();
        game.Restart();
        stage.Step(20);
        Assert.Equal((40, 10), (real.Transform.LocalPosition.X, game.Transform.LocalPosition.X));
    }

    [Fact]
    public void Its_end_may_destroy_it_or_play_it_again()
    {
        using var stage = new UiStage();
        var (again, gone) = (Slide(stage, 0.1f), Slide(stage, 0.1f));
        var rounds = 0;
        again.Finished.Add(() =>
        {
            if (++rounds < 3) again.Restart();
        });
        gone.Finished.Add(() => gone.Object.DestroyNow());
        again.Restart();
        gone.Restart();
        stage.Step(30);
        Assert.Equal((3, true), (rounds, gone == null));

        again.Restart();
        again.FinishNow();
        Assert.Equal((4, 40), (rounds, again.Transform.LocalPosition.X));
    }

    [Theory]
    [InlineData(TweenStyle.Loop)]
    [InlineData(TweenStyle.PingPong)]
    public void Repeating_ones_never_end(TweenStyle style)
    {
        using var stage = new UiStage();
        var tween = Slide(stage, 0.2f);
        tween.Style = style;
        tween.Finished.Add(static () => Assert.Fail("it ended"));
        tween.Restart();
        var (least, most) = (100f, 0f);
        for (var i = 0; i < 60; i++)
        {
            stage.Step();
            (least, most) = (MathF.Min(least, tween.Transform.LocalPosition.X), MathF.Max(most, tween.Transform.LocalPosition.X));
        }
        Assert.InRange(least, 10, 15);
        Assert.InRange(most, 35, 40);
    }

    [Fact]
    public void One_that_swings_never_jumps_where_a_step_ends_on_its_end()
    {
        using var stage = new UiStage();
        var tween = Slide(stage, duration: 4 * (float)(1 / 30.0));
        tween.Style = TweenStyle.PingPong;
        tween.Restart();
        for (var i = 0; i < 20; i++)
        {
            var before = tween.Transform.LocalPosition.X;
            stage.Step();
            Assert.InRange(MathF.Abs(tween.Transform.LocalPosition.X - before), 0, 8);
        }
    }

    [Fact]
    public void A_fade_ends_on_exactly_nothing_and_exactly_all()
    {
        using var stage = new UiStage();
        var tween = stage.Widget<Plain>("mask").Object.Add<TweenAlpha>();
        (tween.From, tween.To, tween.Duration) = (0, 1, 0.37f);
        tween.Restart();
        Assert.Equal(0f, tween.Value);
        stage.Step(30);
        Assert.Equal(1f, tween.Value);
    }

    [Fact]
    public void A_keyed_curve_goes_through_its_keys()
    {
        var curve = Curve.Through((0, 0), (0.6f, -0.05f), (1, 1));
        Assert.Equal((0, -0.05f, 1), (curve.At(0), curve.At(0.6f), curve.At(1)));
        Assert.True(curve.At(0.3f) < 0);
    }
}
