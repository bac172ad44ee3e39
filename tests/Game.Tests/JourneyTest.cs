using System.Collections.Concurrent;
using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>The whole client from its first frame on, beside a server of its own, played by taps.</summary>
public abstract class JourneyTest : GameTest
{
    protected readonly Server server;

    /// <param name="published">What the content server offers; usually what the client has.</param>
    /// <param name="shipped">What the client has, if not all.</param>
    protected JourneyTest(string? published = null, string? shipped = null) : base(new GameOptions { ContentFolder = shipped ?? TestContent.Folder, Seed = 1 })
    {
        server = new Server(new ServerOptions
        {
            DataFolder = Path.Combine(game.Options.DataFolder, "server"), ContentFolder = published ?? TestContent.Folder, Seed = 1, Log = Complaints.Enqueue,
            Ahead = TestClock.ToQuietHour,
        });
        gate = World.Gate;
        Start();
    }

    protected override void Restart()
    {
        base.Restart();
        Start();
    }

    void Start()
    {
        server.SetHosts();
        new SceneObject("start").Add<GameInitialize>();
        Until(() =>
        {
            WhileStarting();
            if (Shows("DialogUI")) hand.Tap("DialogUI/Sprite_BG_leftTop_sp");      // on a busy machine the update may wait in vain, and asks
            return Shows("LoginFace") && ZAD.GlobalGOMgr.IsClick2D;
        });
    }

    /// <summary>Before each frame until the sign-in stands, the first time from the base's constructor.</summary>
    protected virtual void WhileStarting() { }

    protected World World => server.World;

    /// <summary>What the server had to say about bad requests and the like.</summary>
    protected ConcurrentQueue<string> Complaints { get; } = new();

    /// <summary>The player as the server keeps him.</summary>
    protected Player Player
    {
        get
        {
            lock (World.Gate) return World.Players.Get(Mirror.ID);
        }
    }

    public override void Dispose()
    {
        server.Dispose();
        base.Dispose();
        Assert.Empty(Complaints);
    }

    protected override string OnScreen => $"screens {string.Join(' ', ZORUR.UIMgr.Opened)}; asks {Text("DialogFace")} {Text("DialogUI")}; reads {Text("MsgDialogFace")}";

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

    /// <param name="isGuided">The tutorial takes the newcomer by the hand.</param>
    protected void EnterCity(bool isGuided = false)
    {
        CfgMgr.Instance.GetAllConfigCfg((int)Config.first_battle_off)!.int_value = 1;
        TestClock.AwaitServersForever();
        Tap("Button_login_btn");
        Until(() => ZAD.SceneMgr.curSceneName == "MainUI" && !ZAD.SceneMgr.isloading);
        if (!isGuided) ZORUR.GameDataMgr.guideData.guideGroup.Add(GuideData.Everything);
    }

    /// <summary>Walks into the city as somebody whom lines of <see cref="DeveloperCommands"/> have brought that far.</summary>
    protected void EnterAs(params string[] lines)
    {
        foreach (var line in lines) Assert.True(DeveloperCommands.Run(server, "player", "secret", line));
        Fill("player", "secret");
        EnterBy("enter_sp");
    }

    /// <summary>Walks into the city as somebody new.</summary>
    protected void EnterAsGuest() => EnterBy("guest_sp");

    void EnterBy(string button)
    {
        Tap(button);
        Until(() => !Shows("AccountObj") && Text("Label_area_name_txt") == "群英会");
        EnterCity();
        Until(() => Shows("CreateRoleFace"));
        Tap("ran_sp");
        Tap("ok_btn");
        Until(() => !Shows("CreateRoleFace") && Shows("MainUI"));
    }

    /// <summary>Plays by itself, as fast as it can be computed, until one of these screens shows the end.</summary>
    protected void FightOn(params string[] results)
    {
        Until(() => (Shows("CombatUI") || Shows("Combat_RobFace")) && GameMgr.instance is { isStart: true });
        GameMgr.instance!.SetAutoMode(true);
        Until(() => results.Any(Shows));
    }
}
