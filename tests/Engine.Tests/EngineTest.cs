namespace Bannerhall.Engine.Tests;

/// <summary>Tests that happen in a running game; each has one of its own.</summary>
public abstract class EngineTest : IDisposable
{
    protected readonly RunningGame game;
    readonly RunningGame.Entered entered;

    protected EngineTest(GameOptions? options = null)
    {
        game = new RunningGame(options);
        entered = game.Enter();
    }

    public void Dispose()
    {
        entered.Dispose();
        game.Dispose();
    }
}
