using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>Somebody whom nobody has prepared. He knows only what the game tells him: hands, red dots, and the way on.</summary>
public abstract class NewcomerTest : JourneyTest
{
    /// <summary>What anybody taps to go on, when nothing is pointed at; the first that can be tapped.</summary>
    static readonly string[] goesOn =
    [
        "CombatPauseFace/Button_back_go", "SceStartAndEndAniFace/Button_Close_go", "Sprite_BG_leftTop_sp", "PlotFace_fixed_down/Button_jump_go",
        "PlotFace_fixed_down_2d/Button_next_btn", "Float_equip_streng_master/Texture_tex",
        "CreateRoleFace/ok_btn", "HeroComposeFace/Button_close_go", "AdvertisementFace/Sure_btn", "GuideTanchuangFace/Button_close_go", "Ensure_go",
        "ContinueBtn_sp", "BackBtn_sp", "RobFinishFace/Btn_back_go", "CardSure_btn", "BossTriggerTipFace/Button_close_go", "SceneInfoFace/Button_enter_go",
    ];

    /// <summary>And when there is nothing to go on with: to the road, out of a screen, out of a window, or a fold-out.</summary>
    static readonly string[] goesBack = ["Button_level_go", "Button_back_go", "Btn_guanBi_sp", "Button_zhedang_go", "fullmask"];

    protected readonly List<string> seen = [];
    protected string? problem;

    protected static GuideVO? Step => ZORUR.GuideMgr.guideVO;
    protected SceneObject? Target =>
        ZORUR.FaceCenter.guideFaceMdt is { isOpen: true, go: not null } screen && screen.view.Buttonpos_go.Transform is { ChildCount: > 0 } holder
            ? holder.Child(0).Object
            : null;
    protected bool IsWatching => Shows("LoadingFace") || Shows("CombatUI") && !Shows("WinUI") && !Shows("LoseUI")
        && !Shows("PlotFace_fixed_down") && !Shows("PlotFace_fixed_down_2d") && !Shows("CombatPauseFace");

    /// <summary>Somebody new, or whom lines of <see cref="DeveloperCommands"/> have brought that far.</summary>
    protected void Enter(params string[] prepared)
    {
        Prepare(prepared);
        Fill("云岚", "three words");
        Tap(prepared.Length > 0 ? "enter_sp" : "register_sp");
        Until(() => !Shows("AccountObj") && Text("Label_area_name_txt") == "群英会");
        EnterCity(isGuided: true);
    }

    protected void Prepare(params string[] lines)
    {
        foreach (var line in lines) Assert.True(DeveloperCommands.Run(server, "云岚", "three words", line), line);
    }

    /// <summary>
    /// Lets the game go on as fast as it can be computed. Answers and files come at once, as they do for people: on no machine
    /// does a screen open later than he looks for it.
    /// </summary>
    protected void Watch(double seconds)
    {
        for (var frame = (int)(seconds / Frame); frame >= 0; frame--)      // the game's own clock may stand still
        {
            game.Step(Frame);
            Until(() => !game.IsWaiting());
        }
    }

    /// <summary>Does what the hand points at, or else goes on along the road.</summary>
    protected virtual void GoOn()
    {
        Watch(0.5);
        if (Target is not null) FollowHand();
        // Asked whether he is too weak, he goes on.
        else if (!TapsTheField() && !IsWatching && hand.Tap("DialogFace/Btn_go/CancelBtn_sp") != null && !Continue())
        {
            Watch(1);      // before he walks off he looks again: the next hint may be on its way
            if (Target is null) WalkOn();
        }
    }

    protected void FollowHand()
    {
        Watch(0.4);
        if (Step is { } step && hand.Tap("Buttonpos_go/0") == null) seen.Add(step.cfg.des);      // the one that is shown now
    }

    /// <summary>The hand may point at an enemy or at the ground, too.</summary>
    protected bool TapsTheField()
    {
        if (Step is not { } step || hand.Tap("Guide3dFihgtFace/Obj_click_go") != null) return false;
        seen.Add(step.cfg.des);
        return true;
    }

    protected bool Continue() => Array.Exists(goesOn, name => hand.Tap(name) == null);

    protected void WalkOn()
    {
        if (Shows("SceneFace"))
        {
            problem = hand.Tap($"{Levels.GetCheckPointUnit((uint)Levels.NewOpenCheckID).cfg?.name}-{Levels.NewOpenCheckID}/big_sce");
            if (problem != null) problem += " " + hand.Tap("Panel_dikuang_pn/Button_right_go");      // he has leafed back to an earlier chapter
        }
        else GoBack();
    }

    protected bool GoBack() => Array.Exists(goesBack, name => hand.Tap(name) == null);

    protected void PlayUntil(Func<bool> isReached, double gameMinutes)
    {
        var end = game.Clock.Time + gameMinutes * 60;
        while (!isReached() && game.Clock.Time < end) GoOn();
        Assert.True(isReached(),
            $"stuck at level {Mirror.Level}, stage {Levels.NewOpenCheckID}, step {Step?.guideId}, screens {string.Join(' ', ZORUR.UIMgr.Opened)}, "
                + $"locks {string.Join(' ', ZAD.GlobalGOMgr.HeldLocks)}; reads {Text("MsgDialogFace")}; {problem}; did {string.Join(' ', seen)}");
    }
}
