namespace Bannerhall.Game;

/// <summary>Interface things that follow the world: a common root, and places in both.</summary>
public static class UI3DWidgetMgr
{
    const int BehindAll = -10001;

    static readonly PerGame<SceneObject?> widgetRoot = new();

    public static SceneObject GetRoot()
    {
        if (widgetRoot.Value.Alive() is { } known) return known;
        var root = new SceneObject("Wideget Pool", UiCamera.Current.Alive()?.Object.GetAbove<UiRoot>()?.Object) { Layer = "UI", KeepAcrossScenes = true };
        var panel = root.Add<Panel>();
        (panel.Depth, panel.SortingOrder) = (BehindAll, BehindAll);
        return widgetRoot.Value = root;
    }

    /// <inheritdoc cref="JSUtil.NguiToWorld"/>
    public static Vector3 NguiToWorld(Vector3 position, float z) => JSUtil.NguiToWorld(position, z);

    /// <inheritdoc cref="JSUtil.WorldToNgui"/>
    public static Vector3 WorldToNgui(Vector3 position) => JSUtil.WorldToNgui(position);
}

/// <summary>Moves other objects as its own movements say, and keeps a camera turned to a target.</summary>
public sealed class TweenTool : Component
{
    public SceneObject? targetObj;
    public bool isStart;

    List<TweenPosition> animationTweens = [];
    SceneObject? otherCameraObj;

    public void ActiveAnimation(bool isOn)
    {
        foreach (var tween in animationTweens) tween.Enabled = isOn;
    }

    public void PlayAnimation(SceneObject obj)
    {
        otherCameraObj = obj;
        foreach (var from in animationTweens)
        {
            var tween = obj.Add<TweenPosition>();
            tween.Style = from.Style;
            tween.Curve = from.Curve;
            tween.Delay = from.Delay;
            tween.Duration = from.Duration;
            tween.From = from.From;
            tween.To = from.To;
            tween.PlayForward();
        }
    }

    protected override void OnStart()
    {
        animationTweens = Object.GetAll<TweenPosition>();
        if (targetObj == null) targetObj = Object.Game.Objects.Find("TweenTool_target");
    }

    protected override void Update()
    {
        if (isStart && targetObj.Alive() is { } target) (otherCameraObj.Alive()?.Transform ?? Transform).LookAt(target.Transform.Position);
    }

    protected override void OnCloned(CloneMap map) => (targetObj, animationTweens) = (map.Of(targetObj), []);
}
