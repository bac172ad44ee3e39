namespace Bannerhall.Game.Tests;

/// <summary>Base of tests that need a game of their own, without a server. What it wrote is deleted with it.</summary>
public abstract class GameTest : IDisposable
{
    protected const double Frame = 1 / 30.0;

    protected readonly RunningGame game;
    readonly RunningGame.Entered entered;

    protected GameTest(GameOptions? options = null)
    {
        game = new RunningGame(options);
        entered = game.Enter();
    }

    public virtual void Dispose()
    {
        game.Dispose();
        entered.Dispose();
        if (Directory.Exists(game.Options.DataFolder)) Directory.Delete(game.Options.DataFolder, recursive: true);
    }
}
