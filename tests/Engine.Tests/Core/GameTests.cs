/*
 * Tests what a RunningGame keeps for itself: values per game, clocks, touches and random numbers.
 * A test makes a game, enters it so that the current thread belongs to it, and moves it on with
 * Step or StepFor. Disposal goes in reverse, so the thread leaves the game before the game ends.
 */
namespace Bannerhall.Engine.Tests;

public class GameTests
{
    /// <summary>
    /// The field is shared by all threads, but Value is the list of the game the thread is in.
    /// </summary>
    static readonly PerGame<List<int>> numbers = new(() => []);

    [Fact]
    public void Many_games_run_side_by_side_without_seeing_each_other()
    {
        Parallel.For(0, 16, i =>
        {
            using var game = new RunningGame(new GameOptions { Seed = i });
            using var _ = game.Enter();
            for (var n = 0; n < 100; n++)
            {
                numbers.Value.Add(i);
                game.Step(0.01);
            }
            List<int>? seen = null;
            // The worker never calls Enter, yet must see this game's list. Join makes sure that
            // seen is set before it is compared.
            game.StartThread("worker", () => seen = numbers.Value).Join();
            Assert.Equal(Enumerable.Repeat(i, 100), seen!);
        });
    }

    /// <summary>
    /// GetResult throws the exception itself, where Wait would wrap it in an AggregateException.
    /// </summary>
    [Fact]
    public void A_thread_without_a_game_is_told_so() =>
        Assert.Contains("Enter", Assert.Throws<InvalidOperationException>(() => Task.Run(() => RunningGame.Current).GetAwaiter().GetResult()).Message);

    [Fact]
    public void Clocks_follow_the_given_time_and_the_scale()
    {
        using var game = new RunningGame();
        using var _ = game.Enter();
        game.Clock.Scale = 2;
        game.StepFor(1);
        Assert.Equal(2, game.Clock.Time, 3);
        Assert.Equal(1, game.Clock.RealTime, 3);
        game.Clock.Scale = 0;
        game.StepFor(1);
        Assert.Equal(2, game.Clock.Time, 3);
    }

    [Fact]
    public void A_tap_within_one_frame_is_still_seen_as_press_and_release()
    {
        using var game = new RunningGame();
        using var _ = game.Enter();
        List<TouchPhase> seen = [];
        game.BeforeDraw += () => seen.AddRange(game.Input.Touches.Select(t => t.Phase));
        game.Input.PointerDown(new Vector2(5, 5));
        game.Input.PointerUp(new Vector2(5, 5));
        // Two steps show the two phases; the third would reveal a touch that lingers.
        game.Step(0.1);
        game.Step(0.1);
        game.Step(0.1);
        Assert.Equal([TouchPhase.Began, TouchPhase.Ended], seen);
    }

    [Fact]
    public void The_same_seed_gives_the_same_numbers_within_their_bounds()
    {
        var (a, b) = (new GameRandom(7), new GameRandom(7));
        for (var i = 0; i < 1000; i++)
        {
            Assert.Equal(a.Range(0f, 3f), b.Range(0f, 3f));
            Assert.InRange(a.Range(2, 5), 2, 4);
            // Draws from b as well, or the two would be out of step in the next round. The upper
            // bound of whole numbers is left out, hence 2 to 4.
            b.Range(2, 5);
        }
        Assert.Equal(3, a.Range(3, 3));
    }
}
