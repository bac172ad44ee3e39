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

    /// <summary>And when there is nothing to go on with: to the road, out of a screen, out of a window, or a fold-out.</summary>
    static readonly string[] goesBack = ["Button_level_go", "Button_back_go", "Btn_guanBi_sp", "Button_zhedang_go"];

    readonly List<string> seen = [];
    string? problem;

    static GuideVO? Step => ZORUR.GuideMgr.guideVO;
    static LevelDate Levels => ZORUR.GameDataMgr.levelData;
    SceneObject? Target => ZORUR.FaceCenter.guideFaceMdt is { isOpen: true, go: not null } screen && screen.view.Buttonpos_go.Transform is { ChildCount: > 0 } holder ? holder.Child(0).Object : null;

    /// <summary>Somebody new, or whom lines of <see cref="DeveloperCommands"/> have brought that far.</summary>
    void Enter(params string[] prepared)
    {
        foreach (var line in prepared) Assert.True(DeveloperCommands.Run(server, "云岚", "three words", line), line);
        Fill("云岚", "three words");
        Tap(prepared.Length > 0 ? "enter_sp" : "register_sp");
        Until(() => !IsShown("AccountObj") && hand.Text("Label_area_name_txt") == "群英会");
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
        if (IsShown("SceneFace")) problem = hand.Tap($"{Levels.GetCheckPointUnit((uint)Levels.NewOpenCheckID).cfg?.name}-{Levels.NewOpenCheckID}/big_sce");
        else Array.Exists(goesBack, name => hand.Tap(name) == null);
    }

    void PlayUntil(Func<bool> isReached, double gameMinutes)
    {
        var end = game.Clock.Time + gameMinutes * 60;
        while (!isReached() && game.Clock.Time < end) GoOn();
        Assert.True(isReached(), $"stuck at level {Player.Level}, stage {Levels.NewOpenCheckID}, step {Step?.guideId}, screens {string.Join(' ', ZORUR.UIMgr.Opened)}, locks {string.Join(' ', ZAD.GlobalGOMgr.HeldLocks)}; reads {hand.Text("MsgDialogFace")}; {problem}; did {string.Join(' ', seen)}");
    }

    [Fact]
    public void Who_does_what_the_hand_points_at_learns_everything()
    {
        Enter();
        PlayUntil(() => ZORUR.GameDataMgr.guideData.IsActivedGuideGroup(1004), 20);
        Assert.Equal(2, Player.Fighting!.Count(static place => place.heroID > 0));
        Assert.True(ZORUR.GameDataMgr.heroData.GetHeroUnit(1010)!.lv > 1);
    }

    [Fact]
    public void A_lesson_that_can_not_be_done_ends_and_leaves_the_road_open()
    {
        Enter("name 云岚", "stage 1001", "guide 999997", "guide 1001", "guide 1002", "guide 1012");      // and yet he has nobody new to place
        PlayUntil(() => ZORUR.GameDataMgr.guideData.IsActivedGuideGroup(1003), 5);
        PlayUntil(() => IsShown("SceneInfoFace"), 5);
    }

    [Fact]
    public void Who_leaves_in_the_middle_goes_on_there_and_has_the_hero_he_drew()
    {
        Enter("name 云岚", "stage 1001", "guide 999997", "guide 1001");
        PlayUntil(() => seen.Contains("招一位武将"), 5);
        Until(() => ZORUR.GameDataMgr.guideData.IsActivedGuideGroup(1002));
        Restart();
        Until(() => hand.Text("Label_cur_accounts_txt") == "云岚" && hand.Text("Label_area_name_txt") == "群英会");
        EnterCity(isGuided: true);
        PlayUntil(() => ZORUR.GameDataMgr.guideData.IsActivedGuideGroup(1003), 5);
        Assert.Equal(2, Player.Fighting!.Count(static place => place.heroID > 0));
    }

    /// <summary>Each new level has its lesson; those of the last two levels are still worth it.</summary>
    [Theory]
    [InlineData(5, "一键换装", "看信", "做任务")]
    [InlineData(8, "再招人", "练武将", "开包裹")]
    [InlineData(11, "强化装备", "看任务", "练武将")]
    [InlineData(14, "演武场", "再招人", "夺宝")]
    [InlineData(15, "再招人", "夺宝", "扫荡与精英")]
    public void New_levels_lead_on(int level, params string[] lessons)
    {
        Enter(["name 云岚", "stage 1007", $"level {level}", .. new[] { 999997, 1001, 1002, 1003, 1004, 1010, 1011, 1012 }.Select(static group => $"guide {group}")]);
        PlayUntil(() => lessons.All(seen.Contains), 5);
    }

    [Fact]
    public void Who_has_finished_it_is_left_alone()
    {
        Enter("name 云岚", "guide 9998");
        game.StepFor(2);
        Assert.Null(Step);
        Assert.False(ZORUR.UIMgr.isOpenFace(PanelID.GuideFace));
    }
}
