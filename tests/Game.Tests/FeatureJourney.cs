using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>A player with the real screens and a local server, signed in: what he taps changes what the server keeps.</summary>
public abstract class FeatureJourney : ScreenTest
{
    readonly TestServer server;

    protected FeatureJourney()
    {
        server = new TestServer(game);
        gate = World.Gate;
        MsgInit.Initialize();
        TestClock.AwaitServersForever();
    }

    protected static HeroUnit Hero(uint id) => Roster.GetHeroUnit(id)!;

    /// <summary>The player as the server keeps him.</summary>
    protected Player Player => server.Player;

    protected World World => server.Server.World;
    protected List<string> Complaints => server.Complaints;

    /// <param name="prepare">Brings the player further than he has played, before he signs in.</param>
    protected void SignIn(Action<Player>? prepare = null)
    {
        if (prepare != null) server.Prepare(prepare);
        server.SignIn();
        Assert.Equal(0u, server.Ask(new Request10003()).code);
        var isTold = false;
        ZEventCenter.AddEventListener("EV_HERO_LIST", _ => isTold = true);
        MsgHero.Instance.ReqHeroOnline(false);
        MsgHero.Instance.ReqHeroList();
        Until(() => isTold);
    }

    protected ServerMessage Ask<TAsk>(TAsk request) where TAsk : Message
    {
        AwaitAnswers();      // a screen may have asked the same
        return server.Ask(request);
    }

    /// <summary>Makes the server believe any victory that the next request tells of; the one after finds the power worked out anew.</summary>
    protected void Outgrow()
    {
        AwaitAnswers();
        lock (World.Gate) Player.Power = 900_000_000;
    }

    /// <summary>Waits until the server has answered whatever was asked, be it with a refusal, and whatever its answers made the game ask.</summary>
    protected void AwaitAnswers()
    {
        const int quietFrames = 3;
        for (var quiet = 0; quiet < quietFrames; quiet++)
        {
            if (JsClient.instance.eventMgr.Unanswered > 0)
            {
                Until(() => JsClient.instance.eventMgr.Unanswered == 0);
                quiet = 0;
            }
            game.Step(Frame);
        }
    }

    /// <summary>The numbers of whatever requests the server refuses from now on.</summary>
    protected static List<object?> HearRefusals()
    {
        List<object?> refused = [];
        ZEventCenter.AddEventListener(JsClient.Answered, (route, code) =>
        {
            if (code != 0) refused.Add(route);
        });
        return refused;
    }

    /// <summary>Lets time pass, but not before the server has answered: steps are faster than a busy machine's server.</summary>
    protected void Rest(double seconds)
    {
        AwaitAnswers();
        game.StepFor(seconds);
    }

    /// <summary>Taps twice before the server answers, as with one that is far away. The second tap may find a button that rests.</summary>
    protected void TapBeforeAnswer(string first, string second)
    {
        lock (World.Gate)
        {
            Tap(first);
            game.StepFor(0.6);      // longer than a double click
            hand.Tap(second);
            game.StepFor(0.1);
        }
        AwaitAnswers();
    }

    /// <summary>To the line-up, and back to the screen that lay there before.</summary>
    protected void VisitLineup(string from)
    {
        ZORUR.FaceCenter.OpenTeamFace(0, 0);
        Until(() => Shows("TeamFace"));
        Rest(0.6);
        ZORUR.FaceCenter.CloseTeamFace();
        Until(() => Shows(from) && !Shows("TeamFace"));
        Rest(0.6);
    }

    protected static bool IsLocked => !ZAD.GlobalGOMgr.IsClick2D;

    /// <summary>A journey has gone well only if the server had nothing to complain about.</summary>
    public override void Dispose()
    {
        server.Dispose();
        base.Dispose();
        Assert.Empty(Complaints);
    }
}
