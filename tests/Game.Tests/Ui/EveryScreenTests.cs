using System.Reflection;
using System.Text.RegularExpressions;

namespace Bannerhall.Game.Tests;

/// <summary>Every screen that opens without being told anything, three times.</summary>
public sealed partial class EveryScreenTests : JourneyTest
{
    /// <summary>They leave the city, or need a battle or a choice first.</summary>
    static readonly string[] others =
    [
        "OpenLogin", "OpenCreateRoleFace", "OpenLoadingFace", "OpenLoadingWhirlFace", "OpenCombatFace", "OpenMsgDialogFace",
    ];

    /// <summary>They show other opponents each time, take what they find, count what grows by the minute, or ask questions by the clock.</summary>
    static readonly PanelID[] newEachTime = [PanelID.ArenaFace, PanelID.PvpFightForFace, PanelID.QiangHongBaoFace, PanelID.AchievementFace,
        PanelID.GrabInterServiceRankFace, PanelID.ClassRoom];

    /// <summary>They belong to a battle, a lesson or the city itself, or are no more than a bar.</summary>
    static readonly string[] partsOfOthers =
    [
        "OpenGuideFace", "OpenSubAsset", "OpenCameraShotFace", "OpenLoseFace", "OpenWinFace", "OpenCrossWorldResult", "OpenCombat_pvpFace",
        "OpenCombat_AIS_PVPFace", "OpenMainFace", "OpenTileFace",
    ];

    /// <summary>What is won there must be taken, and a story be heard.</summary>
    static readonly string[] held =
        ["OpenLuckyBigDrawFace", "OpenDailyZhuanpanFace", "OpenPlotFace_fixed_down_2d", "OpenPlotFace_fixed_down"];

    static readonly PanelID[] holding =
    [
        // Waiting, and what can't be put off.
        PanelID.LoadingWhirlFace, PanelID.RechargeingWhirlFace, PanelID.LoadingFace, PanelID.MsgDialogFace, PanelID.CreateRoleFace,
        // Stories and lessons.
        PanelID.PlotFace_fixed_down, PanelID.PlotFace_fixed_down_2d, PanelID.GuideFace, PanelID.Guide3dFihgtFace, PanelID.GuideFightInteractiveFace,
        PanelID.GuideAddReinfFace, PanelID.GuideTanchuangFace, PanelID.StartAniFace, PanelID.CameraShotFace,
        // What is won there must be taken, or answered for.
        PanelID.DailyZhuanpanFace, PanelID.WildernessAnswerFace,
        // They go by themselves, or are no more than a bar.
        PanelID.PropTipsFace, PanelID.LuckyDrawRewardFace, PanelID.PaoMaDengFace, PanelID.YouJianTanChuangFace, PanelID.ZhanDuiShengJiFace,
        PanelID.SubAssetLoad,
        // What covers their mask goes after a moment.
        PanelID.HeroJinhuaFace, PanelID.HeroShengxingFace,
    ];

    static UIMgr Screens => ZORUR.UIMgr;

    /// <summary>But for the sign that an answer is late, and for running news.</summary>
    static IEnumerable<PanelID> Shown => Screens.Opened.Where(static id => id is not (PanelID.LoadingWhirlFace or PanelID.PaoMaDengFace));

    static IEnumerable<MethodInfo> Openings => typeof(FaceCenter).GetMethods()
        .Where(static method => method.Name.StartsWith("Open", StringComparison.Ordinal) && method.GetParameters().Length == 0
            && !others.Contains(method.Name));

    void Open(MethodInfo open)
    {
        open.Invoke(ZORUR.FaceCenter, BindingFlags.DoNotWrapExceptions, null, null, null);
        var busyAt = game.Clock.RealTime;
        Until(() =>
        {
            if (game.IsWaiting()) busyAt = game.Clock.RealTime;
            return game.Clock.RealTime >= busyAt + 0.7;
        });
    }

    [Fact]
    public void A_screen_that_was_closed_or_destroyed_opens_again_as_it_was()
    {
        EnterAs("guide 9998", "level 60", "stage 1020", "lineup 60 1001 2003");
        List<string> problems = [];
        var visited = "";
        Log.Written += (_, message, stack) => { if (stack != "") problems.Add($"{visited}: {message}\n{stack}"); };
        foreach (var open in Openings)
        {
            var first = new Dictionary<PanelID, List<string>>();
            for (var visit = 1; visit <= 3; visit++)
            {
                visited = $"{open.Name}, visit {visit}";
                var below = Screens.Opened.ToHashSet();
                Open(open);
                foreach (var id in Screens.Opened.Where(id => !below.Contains(id)).ToList())
                {
                    var shown = ShownBy(id);
                    if (visit == 1)
                    {
                        first[id] = shown;
                        problems.AddRange(DeadSpots(id).Concat(DeadSpots(PanelID.TileFace)).Select(spot => $"{visited}: a tap on {spot} is lost"));
                    }
                    else if (!newEachTime.Contains(id) && first.TryGetValue(id, out var before) && !before.SequenceEqual(shown))
                        problems.Add($"{visited}: {id} shows\n  {string.Join("\n  ", shown.Except(before))}\n"
                            + $"instead of\n  {string.Join("\n  ", before.Except(shown))}");
                    if (visit == 1) Screens.Close(id);
                    else Screens.ForceDestroy(id);
                }
                game.StepFor(0.5);      // some close with an animation
            }
        }
        Assert.Equal("MainUI", ZAD.SceneMgr.curSceneName);
        Assert.True(problems.Count == 0, string.Join('\n', problems));
    }

    [Fact]
    public void Escape_leads_back_to_the_city_from_every_screen()
    {
        EnterAs("weekday 1", "guide 9998", "level 60", "stage 1020", "lineup 60 1001 2003");      // at weekends an offer greets the player
        List<string> problems = [];
        foreach (var open in Openings.Where(static open => !partsOfOthers.Contains(open.Name)))
        {
            HashSet<PanelID> below = [.. Shown];
            Open(open);
            for (var presses = 0; presses < 5 && !below.SetEquals(Shown); presses++)
            {
                game.Input.KeyDown(Key.Escape);
                game.Step(1 / 30.0);
                game.Input.KeyUp(Key.Escape);
                game.StepFor(0.7);
            }
            var isBack = below.SetEquals(Shown);
            if (isBack == held.Contains(open.Name))
                problems.Add($"{open.Name} leaves {string.Join(' ', Shown.Except(below))} without {string.Join(' ', below.Except(Shown))}");
            if (isBack) continue;
            foreach (var id in Shown.Except(below).ToList()) Screens.Close(PanelData.GetPanelVO(id));
            game.StepFor(0.7);
        }
        Assert.True(problems.Count == 0, string.Join('\n', problems));
    }

    /// <summary>Also of those that open with something to show: a button back, the bar over full screens, or a mask that nothing covers.</summary>
    [Fact]
    public void Every_screen_has_a_way_back_or_holds_the_player_on_purpose()
    {
        EnterAs("guide 9998");
        List<PanelID> without = [];
        foreach (var id in Enum.GetValues<PanelID>().Where(PanelData.Has))
        {
            var definition = PanelData.GetPanelVO(id);
            if (definition.reID != PanelID.None || holding.Contains(id)) continue;
            SceneObject? template = null;
            AssetMgr.LoadAssetAsync(definition.fullPath, loaded => template = loaded.GetAsset() as SceneObject);
            Until(() => template != null);
            var isCovered = template!.GetAllBelow<BoxCollider>(includeInactive: true).Exists(static touch => touch.Size.X >= UiRoot.DesignWidth);
            if (template.GetAllBelow<WayBack>(includeInactive: true).Count == 0 && !(definition is { isLock: true, isclickclose: true } && !isCovered))
                without.Add(id);
        }
        Assert.True(without.Count == 0, string.Join(' ', without));
    }

    /// <summary>Parts of a button or row that do nothing with a tap, but keep it from what they belong to.</summary>
    static IEnumerable<string> DeadSpots(PanelID id) => Screens.GetMediator(id)?.go is not { } root ? [] :
        from touched in root.GetAllBelow<BoxCollider>()
        let o = touched.Object
        where touched.Enabled && UiCamera.TargetOfTap(o) == null && o.Components.All(static part => part is not (Slider or Listener { Press.Count: > 0 }))
        from whole in Above(o, root)
        where whole.Get<BoxCollider>() is { Enabled: true } && UiCamera.TargetOfTap(whole) != null
        select PathOf(o, root);

    static IEnumerable<SceneObject> Above(SceneObject o, SceneObject root)
    {
        for (var above = o.Parent; above != null && above != root; above = above.Parent) yield return above;
    }

    /// <summary>Texts and pictures, without what time changes: clocks, and a share in hundredths that runs down.</summary>
    static List<string> ShownBy(PanelID id) => Screens.GetMediator(id)?.go is not { } root ? [] :
    [
        .. root.GetAllBelow<Widget>().Select(widget => widget switch
        {
            Label { Text: not "" and var text } => $"{PathOf(widget.Object, root)} {Clock().Replace(text, "?")}",
            Sprite { Enabled: true } picture => $"{PathOf(widget.Object, root)} {picture.SpriteName}",
            _ => "",
        }).Where(static line => line != "").Order(StringComparer.Ordinal),
    ];

    static string PathOf(SceneObject o, SceneObject root) =>
        o == root || o.Parent is not { } above || above == root ? o.Name : $"{PathOf(above, root)}/{o.Name}";

    [GeneratedRegex("[0-9]+(:[0-9][0-9])+|([0-9]+[天时分秒])+|[0-9]+[.][0-9]+%")]
    private static partial Regex Clock();
}
