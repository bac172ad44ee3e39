using System.Reflection;

namespace Bannerhall.Game.Tests;

/// <summary>Every screen that opens without being told anything, three times.</summary>
public sealed class EveryScreenTests : JourneyTest
{
    /// <summary>They leave the city, or need a battle or a choice first.</summary>
    static readonly string[] others =
    [
        "OpenLogin", "OpenCreateRoleFace", "OpenLoadingFace", "OpenLoadingWhirlFace", "OpenCombatFace", "OpenMainFace", "OpenMsgDialogFace",
    ];

    static UIMgr Screens => ZORUR.UIMgr;

    [Fact]
    public void A_screen_that_was_destroyed_opens_again_without_an_error()
    {
        EnterAs("guide 9998", "level 60", "stage 1020", "lineup 60 1001 2003");
        List<string> problems = [];
        var visited = "";
        Log.Written += (_, message, stack) => { if (stack != "") problems.Add($"{visited}: {message}\n{stack}"); };
        foreach (var open in typeof(FaceCenter).GetMethods().Where(static method => method.Name.StartsWith("Open", StringComparison.Ordinal) && method.GetParameters().Length == 0 && !others.Contains(method.Name)))
            for (var visit = 1; visit <= 3; visit++)
            {
                visited = $"{open.Name}, visit {visit}";
                var below = Screens.Opened.ToHashSet();
                open.Invoke(ZORUR.FaceCenter, BindingFlags.DoNotWrapExceptions, null, null, null);
                for (var frame = 0; frame < 60 && (frame < 20 || JsClient.instance.eventMgr.Unanswered > 0); frame++)
                {
                    game.Step(Frame);
                    Thread.Sleep(1);      // a real server answers
                }
                foreach (var id in Screens.Opened.Where(id => !below.Contains(id)).ToList()) Screens.ForceDestroy(id);
            }
        Assert.Equal("MainUI", ZAD.SceneMgr.curSceneName);
        Assert.True(problems.Count == 0, string.Join('\n', problems));
    }
}
