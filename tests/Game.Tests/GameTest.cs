using System.Runtime.CompilerServices;

namespace Bannerhall.Game.Tests;

/// <summary>Base of tests that need a game of their own, without a server. What it wrote is deleted with it.</summary>
public abstract class GameTest : IDisposable
{
    protected const double Frame = 1 / 30.0;

    protected RunningGame game;
    RunningGame.Entered entered;

    protected GameTest(GameOptions? options = null)
    {
        game = new RunningGame(options);
        entered = game.Enter();
    }

    /// <summary>Ends the game and begins another one with what this one has written.</summary>
    protected virtual void Restart()
    {
        game.Dispose();
        entered.Dispose();
        game = new RunningGame(game.Options);
        entered = game.Enter();
    }

    /// <summary>Steps until something has come about; fails after two real minutes.</summary>
    protected void Until(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        if (!game.Reach(condition)) throw new TimeoutException($"Not in two minutes: {what}\n{OnScreen}\n{TestFolder.LogEnd(game.Options.DataFolder)}");
    }

    /// <summary>What the player sees, for whoever reads of a failure.</summary>
    protected virtual string OnScreen => "";

    public virtual void Dispose()
    {
        game.Dispose();
        entered.Dispose();
        TestFolder.Delete(game.Options.DataFolder);
    }
}
