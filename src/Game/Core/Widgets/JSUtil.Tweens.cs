namespace Bannerhall.Game;

// The three movements that result screens use.
partial class JSUtil
{
    /// <summary>Plays the movement that the object carries, from its start.</summary>
    /// <param name="delay">Seconds, counted from when the object shows.</param>
    public static void GetMovePosition(SceneObject go, float duration, float delay, Action? call = null)
    {
        if (go.Get<TweenPosition>() is not { } tween) return;
        go.Transform.LocalPosition = tween.From;
        Play(tween, duration, delay, call);
    }

    /// <summary>
    /// Plays the fading that the object carries. A button that comes up hears nothing until it is seen: portraits and enemies were tapped there a moment ago.
    /// </summary>
    public static void GetAlpha(SceneObject obj, float from, float to, float duration, float delay)
    {
        if (obj.Get<TweenAlpha>() is not { } tween) return;
        (tween.From, tween.To) = (from, to);
        var area = from == 0 ? obj.Get<BoxCollider>() : null;
        area?.Enabled = false;
        Play(tween, duration, delay, () => area.Alive()?.Enabled = true);
    }

    /// <summary>Grows or shrinks the object, whatever changed its size before.</summary>
    public static void MoveScale(SceneObject go, Vector3 from, Vector3 to, float duration, float delay, Action? call = null)
    {
        if (go.Get<TweenScale>() is { } old)
        {
            old.Enabled = false;
            go.Destroy(old);
        }
        var tween = go.Add<TweenScale>();
        (tween.From, tween.To) = (from, to);
        Play(tween, duration, delay, call);
    }

    static void Play(Tween tween, float duration, float delay, Action? call)
    {
        (tween.Duration, tween.Delay) = (duration, delay);
        if (call != null) tween.Finished.Set(call);
        tween.Restart();
    }
}
