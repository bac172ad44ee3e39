namespace Bannerhall.Game;

/// <summary>Moves a number between two values and hands it to code; it needs no object of its own.</summary>
public sealed class FloatTweener : Tween
{
    public delegate void setValue(float value);

    const string HelperName = "TweenerHelper";

    float from, to;
    setValue fn = static _ => { };

    /// <param name="pingpong">Runs to and fro until it is destroyed.</param>
    public static FloatTweener Execute(float from, float to, float duration, setValue fn, bool pingpong)
    {
        var helper = RunningGame.Current.Objects.Find(HelperName) ?? new SceneObject(HelperName) { KeepAcrossScenes = true };
        var tween = helper.Add<FloatTweener>();
        (tween.from, tween.to, tween.fn) = (from, to, fn);
        (tween.Duration, tween.Style) = (duration, pingpong ? TweenStyle.PingPong : TweenStyle.Once);
        tween.Finished.Add(() => helper.Destroy(tween));
        tween.PlayForward();
        return tween;
    }

    protected override void Write(float share) => fn(from + (to - from) * share);
}
