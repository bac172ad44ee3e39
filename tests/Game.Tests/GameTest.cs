using System.Runtime.CompilerServices;

namespace Bannerhall.Game.Tests;

/// <summary>Base of tests that need a game of their own, and of those who play it by hand. What it wrote is deleted with it.</summary>
public abstract class GameTest : IDisposable
{
    protected const double Frame = 1 / 30.0;

    protected RunningGame game;
    protected UiHand hand;

    /// <summary>The gate of the server, as soon as the test has one.</summary>
    protected Lock gate = new();

    RunningGame.Entered entered;

    protected GameTest(GameOptions? options = null)
    {
        game = new RunningGame(options);
        entered = game.Enter();
        hand = new UiHand(game);
    }

    /// <summary>The player as the client knows him. Where a test sees the server's, too, that one is the <c>Player</c>.</summary>
    protected static PlayerData Mirror => ZORUR.GameDataMgr.playerData;

    protected static HeroData Roster => ZORUR.GameDataMgr.heroData;
    protected static PropData Bag => ZORUR.GameDataMgr.propData;
    protected static LevelDate Levels => ZORUR.GameDataMgr.levelData;

    /// <summary>Ends the game and begins another one with what this one has written.</summary>
    protected virtual void Restart()
    {
        game.Dispose();
        entered.Dispose();
        game = new RunningGame(game.Options);
        entered = game.Enter();
        hand = new UiHand(game);
    }

    protected bool Shows(string path) => hand.Find(path) != null;
    protected string? Text(string path) => hand.Text(path);

    /// <summary>Taps away what greets the first sign-in. True when nothing of it lies over the screens any more.</summary>
    protected bool PutGreetingsAway()
    {
        var greeting = Array.Find(["BulletinFace", "AdvertisementFace"], Shows);
        if (greeting != null) hand.Tap($"{greeting}/Sure_btn");
        return greeting == null;
    }

    /// <summary>Taps as soon as it can be tapped. Greetings that lie over it are put away, but for the posters that a test taps itself.</summary>
    protected void Tap(string path)
    {
        string? problem = null;
        var isTapped = game.Reach(() =>
        {
            if (!path.StartsWith("AdvertisementFace/", StringComparison.Ordinal)) PutGreetingsAway();
            return (problem = game.Tap(hand, path)) == null;
        });
        if (!isTapped) throw Late($"tap {path}: {problem} Locks: {string.Join(' ', ZAD.GlobalGOMgr.HeldLocks)}");
        game.StepFor(0.1);
    }

    /// <summary>
    /// Steps until something has come about; fails after two real minutes. The question may be about what the server keeps: it waits until
    /// that changes nothing, unless a test holds the server up.
    /// </summary>
    protected void Until(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        if (!game.Reach(IsSo)) throw Late(what);

        bool IsSo()
        {
            var isQuiet = gate.TryEnter(millisecondsTimeout: 50);
            try
            {
                return condition();
            }
            finally
            {
                if (isQuiet) gate.Exit();
            }
        }
    }

    TimeoutException Late(string what) => new($"Not in two minutes: {what}\n{OnScreen}\n{TestFolder.LogEnd(game.Options.DataFolder)}");

    /// <summary>What the player sees, for whoever reads of a failure.</summary>
    protected virtual string OnScreen => "";

    public virtual void Dispose()
    {
        game.Dispose();
        entered.Dispose();
        TestFolder.Delete(game.Options.DataFolder);
    }
}
