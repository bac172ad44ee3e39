using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>Newcomers whom nobody has prepared: they know only what the game tells them.</summary>
public sealed class TutorialJourneyTests : JourneyTest
{
    /// <summary>What anybody taps to go on, when nothing is pointed at; the first that can be tapped.</summary>
    static readonly string[] goesOn =
    [
        "PlotFace_fixed_down/Button_jump_go", "CreateRoleFace/ok_btn", "HeroComposeFace/Button_close_go", "Ensure_go", "ContinueBtn_sp", "CardSure_btn", "SceneInfoFace/Button_enter_go",
    ];

    readonly List<string> seen = [];

    static GuideVO? Step => ZORUR.GuideMgr.guideVO;
    static LevelDate Levels => ZORUR.GameDataMgr.levelData;
    SceneObject? Target => ZORUR.FaceCenter.guideFaceMdt is { isOpen: true, go: not null } screen && screen.view.Buttonpos_go.Transform is { ChildCount: > 0 } holder ? holder.Child(0).Object : null;

    void Enter(bool isNew)
    {
        if (isNew)
        {
            Fill("云岚", "three words");
            Tap("register_sp");
            Until(() => !IsShown("AccountObj") && hand.Text("Label_area_name_txt") == "群英会");
        }
        EnterCity(isGuided: true);
    }

    /// <summary>Leaves the server the time to answer.</summary>
    void Watch(double seconds)
    {
        for (var end = game.Clock.Time + seconds; game.Clock.Time < end; Thread.Sleep(1)) game.Step(Frame);
    }

    /// <summary>Does what the hand points at, or else goes on along the road.</summary>
    void GoOn()
    {
        Watch(0.5);
        if (Target is { } target)
        {
            var step = Step!;
            Watch(0.4);
            if (hand.Tap("Buttonpos_go/0") == null) seen.Add(step.cfg.des);
            return;
        }
        if (IsShown("LoadingFace") || IsShown("CombatUI") && !IsShown("WinUI") && !IsShown("LoseUI") && !IsShown("PlotFace_fixed_down")) return;
        if (Array.Exists(goesOn, name => hand.Tap(name) == null)) return;
        if (IsShown("SceneFace")) hand.Tap($"SceneFace/{Levels.GetCheckPointUnit((uint)Levels.NewOpenCheckID).cfg?.name}-{Levels.NewOpenCheckID}/big_sce");
        else if (hand.Tap("Button_level_go") != null) hand.Tap("Button_back_go");
    }

    void PlayUntil(Func<bool> isReached, double gameMinutes)
    {
        var end = game.Clock.Time + gameMinutes * 60;
        while (!isReached() && game.Clock.Time < end) GoOn();
        Assert.True(isReached(), $"stuck at level {Player.Level}, stage {Levels.NewOpenCheckID}, step {Step?.guideId}, screens {string.Join(' ', ZORUR.UIMgr.Opened)}, locks {string.Join(' ', ZAD.GlobalGOMgr.HeldLocks)}; reads {hand.Text("MsgDialogFace")}; did {string.Join(' ', seen)}");
    }

    [Fact]
    public void Who_does_what_the_hand_points_at_learns_everything()
    {
        Enter(isNew: true);
        PlayUntil(() => ZORUR.GameDataMgr.guideData.IsActivedGuideGroup(1004), 20);
        PlayUntil(() => Player.Level >= 5, 30);
        throw new Exception($"{game.Clock.Time} {string.Join(' ', seen)}");
    }
}
