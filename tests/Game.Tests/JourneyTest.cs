using System.Diagnostics;
using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>The whole client from its first frame on, beside a server of its own, played by taps.</summary>
public abstract class JourneyTest : GameTest
{
    protected readonly UiHand hand;
    protected readonly Server server;

    protected JourneyTest() : base(new GameOptions { ContentFolder = TestContent.Folder, Seed = 1 })
    {
        hand = new UiHand(game);
        server = new Server(new ServerOptions { DataFolder = Path.Combine(game.Options.DataFolder, "server"), ContentFolder = TestContent.Folder, Seed = 1, Log = static _ => { } });
        server.SetHosts();
        new SceneObject("start").Add<GameInitialize>();
        Until(() => IsShown("LoginFace") && ZAD.GlobalGOMgr.IsClick2D);
    }

    protected static PlayerData Player => ZORUR.GameDataMgr.playerData;

    public override void Dispose()
    {
        server.Dispose();
        base.Dispose();
    }

    protected bool IsShown(string path) => hand.Find(path) != null;

    protected void Tap(string path)
    {
        string? problem = null;
        var patience = Stopwatch.StartNew();
        while ((problem = hand.Tap(path)) != null && patience.Elapsed.TotalSeconds < 20) game.Step(Frame);
        Assert.Null(problem);
        game.StepFor(0.1);
    }

    protected void Fill(string name, string password)
    {
        hand.Find("name_ip")!.Get<TextInput>()!.Value = name;
        hand.Find("password_ip")!.Get<TextInput>()!.Value = password;
    }

    protected void Register(string name, string password)
    {
        Fill(name, password);
        Tap("register_sp");
    }

    protected void EnterCity()
    {
        Tap("Button_login_btn");
        Until(() => ZAD.SceneMgr.curSceneName == "MainUI" && !ZAD.SceneMgr.isloading);
    }
}
