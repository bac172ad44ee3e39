namespace Bannerhall.Game;

/// <summary>Marks a button that leads out of its screen. The styles of closing buttons and arrows back have it.</summary>
public sealed class WayBack : Component;

// Escape does what a tap on the way back would do, where a finger could make that tap.
partial class UIMgr
{
    internal const int BackSound = 227;
    const int Edge = 3;

    /// <summary>Leaves the newest screen that can be left. Without a free way nothing happens: a lesson, a reward or a change of scene lies over it.</summary>
    public void GoBack()
    {
        if (BehaviourUtil.IsBackKeyTaken) return;
        if (ZAD.FloatTextMgr.FloatTextControl.Alive() is { } above && FreeWay(WaysBackIn(above)) is { } close)      // a result that stays until it is tapped
        {
            close();
            return;
        }
        // Of two screens asked for at once the one on top may have been there first: it was faster.
        foreach (var screen in openList.Select(id => registedList[id]).OrderByDescending(static mdt => mdt.request))
        {
            if (WayOutOf(screen) is not { } leave) continue;
            leave();
            return;
        }
    }

    Action? WayOutOf(IMediator mdt)
    {
        if (mdt.go is not { ActiveInHierarchy: true } screen) return null;
        // A lesson holds a button of another screen.
        if (mdt.uiData.id != PanelID.GuideFace && FreeWay(WaysBackIn(screen).Concat(new[] { fullGO, fullGO_1 }.OfType<SceneObject>().Where(mask => LiesIn(screen, mask)))) is { } tap) return tap;
        if (mdt.OnBackKey is not { } own || !IsFree(screen)) return null;
        return () =>
        {
            ZAD.SoundMgr.PlaySound(BackSound);
            own();
        };
    }

    static IEnumerable<SceneObject> WaysBackIn(SceneObject o) => o.GetAllBelow<WayBack>().Select(static way => way.Object).Reverse();

    static Action? FreeWay(IEnumerable<SceneObject> ways)
    {
        foreach (var way in ways)
            if (Listener.Of(way) is { Click.Count: > 0 } button && CanBeTapped(way)) return button.OnClick;
        return null;
    }

    /// <summary>What is as large as the screen shows in its corners, beside the window.</summary>
    static bool CanBeTapped(SceneObject way)
    {
        var (camera, right, bottom) = (UiRoot.Current!.Camera, RunningGame.Current.ScreenWidth - Edge, RunningGame.Current.ScreenHeight - Edge);
        return camera.IsInReach(way)
            || new Vector2[] { new(Edge, Edge), new(right, Edge), new(Edge, bottom), new(right, bottom) }.Any(corner => camera.IsInReach(way, corner));
    }

    static bool IsFree(SceneObject screen)
    {
        var (camera, middle) = (UiRoot.Current!.Camera, new Vector2(RunningGame.Current.ScreenWidth, RunningGame.Current.ScreenHeight) / 2);
        return camera.ObjectAt(middle) == null || camera.IsInReach(screen, middle);
    }
}

partial class FaceCenter
{
    public void AskToLeave(Action leave) => OpenDialogFace("要离开游戏吗？", DialogType.Cancel_Sure, [leave]);
}
