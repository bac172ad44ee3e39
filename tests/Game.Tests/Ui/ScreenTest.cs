namespace Bannerhall.Game.Tests;

/// <summary>A client with its tables, templates and interface, and no scene: for screens and the pieces they are made of.</summary>
public abstract class ScreenTest : GameTest
{
    protected ScreenTest() : base(new GameOptions { ContentFolder = TestContent.Folder, Seed = 1 })
    {
        ScreenTemplates.Open();
        new UpdateCheck().Start();      // what was shipped is all there is
        ConfigAssetMgr.Instance.LoadConfig();
        Until(() => ConfigAssetMgr.Instance.isLoaded);
        _ = JsDBMgr.inited;
        Until(() => JsDBMgr.inited);
        AssetMgr.Initialize();
        ZAD.GlobalGOMgr.Init();
        ZORUR.Init(isScriptStart: false);
        // No player has a finger on a screen in the game's first seconds: what counts the time since the last tap expects that.
        game.StepFor(10, Clock.LongestFrame);
    }

    /// <summary>A place on a screen, with a widget.</summary>
    protected static Widget Place(int size = 120)
    {
        var place = new SceneObject("place", ZAD.GlobalGOMgr.uiparent) { Layer = "UI" }.Add<Widget>();
        (place.Width, place.Height, place.Depth) = (size, size, 50);
        return place;
    }

    protected static List<string> Hear(params string[] events)
    {
        List<string> heard = [];
        foreach (var name in events) ZEventCenter.AddEventListener(name, _ => heard.Add(name));
        return heard;
    }
}
