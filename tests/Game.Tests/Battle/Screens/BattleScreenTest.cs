using Bannerhall.ContentBuilder;

namespace Bannerhall.Game.Tests;

/// <summary>A real stage's battle with the screen that lies over it, from the moment the fight begins.</summary>
public class BattleScreenTest : IDisposable
{
    private protected readonly RoadBattle battle;
    protected readonly CombatFaceMdt screen = new();
    protected readonly UiHand hand;

    /// <param name="heroes">Those behind the fourth wait as reserves.</param>
    protected BattleScreenTest(params int[] heroes)
    {
        battle = new(stage: 1010, level: 12, heroes);
        var row = ZAD.CfgDataMgr.GetcheckpointCfg(1010)!;
        (row.IsExtryHero, row.ExtryHeroNum) = (heroes.Length > 4, heroes.Length - 4);
        CfgMgr.Instance.GetCheckpointCfg(1010)!.ifStartAuto = false;      // the tests choose
        foreach (var reserve in heroes.Skip(4)) ZAD.CSGameDataMgr.heroData.GetHeroUnit((uint)reserve)!.state = HERO_STATE.HS_RESCUE;
        var screens = new TemplateFolder(Folders.Find("content/ui"));
        UnitTemplates.Source = path => path.StartsWith("UI/", StringComparison.Ordinal) ? screens.Open(path[3..]) : TestUnits.Template(path);
        ZAD.GlobalGOMgr.Init();
        (Mirror.ID, Mirror.Level, Mirror.isGameAutoSkill) = (7, 30, false);
        ZORUR.GameDataMgr.guideData.guideGroup.Add(9998);
        hand = new UiHand(RunningGame.Current);

        ZEventCenter.DispatchEvent(new ZEvent("SCENE_LOAD_OK"));
        screen.view.depth = 100;
        screen.OnLoad(screens.Open("CombatUI/CombatUI")!);
        screen.OnInit();
        screen.isOpen = true;
        screen.OnOpen();
        Until(() => battle.Manager.isStart, 5);
    }

    /// <summary>What went wrong, but for the art that tests do without.</summary>
    protected IEnumerable<string> Problems =>
        battle.Errors.Split('\n').Where(static line => line.Trim() != "" && !line.Contains("resources.uab", StringComparison.Ordinal));

    protected static PlayerData Mirror => ZORUR.GameDataMgr.playerData;
    protected SceneObject Screen => screen.view.mTransform!.Object;
    protected string Text(string path) => hand.Text(path)!;

    protected static void Until(Func<bool> isSo, double seconds)
    {
        for (var left = seconds; !isSo(); left -= TestBattle.Frame)
        {
            Assert.True(left > 0, $"not after {seconds} s");
            RunningGame.Current.Step(TestBattle.Frame);
        }
    }

    protected void Tap(string what)
    {
        Until(() => hand.Tap(what) == null, 20);
        RunningGame.Current.StepFor(0.2);
    }

    public void Dispose()
    {
        battle.Dispose();
        GC.SuppressFinalize(this);
    }
}
