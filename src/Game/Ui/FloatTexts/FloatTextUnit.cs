namespace Bannerhall.Game;

/// <summary>
/// One floating text: an instance of its kind's template and the movements it makes. At its end it rests out of sight
/// until the next text of its kind.
/// </summary>
public class FloatTextUnit
{
    public static readonly Vector3 OUT_POSITION = new(-5000, -5000, 0);

    /// <summary>The movements made by the builders below; what a template brings along is its kind's business.</summary>
    protected readonly List<Tween> tweenList = [];

    public Transform? mTransform;
    public bool IsLife;

    public virtual int FloatID => (int)FLOAT_TEXT_ID.Float_normal;

    public virtual void OnAwake(SceneObject viewGO)
    {
        mTransform = viewGO.Transform;
        if (this is IWidgetHolder holder) WidgetBinder.Bind(holder, viewGO);
    }

    public virtual void OnDestroy()
    {
        mTransform.Alive()?.Object.Destroy();
        mTransform = null;      // it is there until the frame ends, but no longer this text's
        if (this is IWidgetHolder holder) WidgetBinder.Forget(holder);
    }

    /// <summary>Shows what the caller gave, by position, and as a rule plays.</summary>
    public virtual void SetFile(object?[] args) { }

    /// <summary>Makes the movements, once for each instance.</summary>
    public virtual void Init() { }

    public virtual void Play()
    {
        foreach (var tween in tweenList) tween.PlayForward();
        IsLife = true;
    }

    public virtual void ResetToBeginning()
    {
        foreach (var tween in tweenList) tween.ResetToBeginning();
    }

    /// <summary>The usual end.</summary>
    public virtual void Death() => Rest();

    /// <summary>An end from outside: nothing follows from it.</summary>
    public virtual void Break() => Rest();

    public virtual void Clear()
    {
        for (var i = tweenList.Count - 1; i >= 0; i--)
        {
            tweenList[i].Enabled = false;
            tweenList[i].Object.Destroy(tweenList[i]);
        }
        tweenList.Clear();
    }

    protected void MoveAlpha(float from, float to, float duration, float delay = 0, Action? onFinished = null, SceneObject? go = null, Curve? method = null) =>
        Add<TweenAlpha, float>(from, to, duration, delay, onFinished, go, method);

    protected void MoveScale(float from, float to, float duration, float delay = 0, Action? onFinished = null, SceneObject? go = null, Curve? method = null) =>
        Add<TweenScale, Vector3>(new Vector3(from), new Vector3(to), duration, delay, onFinished, go, method);

    protected void MovePosition(Vector3 from, float toUp, float duration, float delay = 0, Action? onFinished = null, SceneObject? go = null,
        Curve? method = null) =>
        MovePosition(from, from + new Vector3(0, toUp, 0), duration, delay, onFinished, go, method);

    protected void MovePosition(Vector3 from, Vector3 to, float duration, float delay = 0, Action? onFinished = null, SceneObject? go = null,
        Curve? method = null) =>
        Add<TweenPosition, Vector3>(from, to, duration, delay, onFinished, go, method);

    void Add<TTween, T>(T from, T to, float duration, float delay, Action? onFinished, SceneObject? go, Curve? method) where TTween : Tween<T>, new()
    {
        var tween = (go.Alive() ?? mTransform!.Object).Add<TTween>();
        (tween.From, tween.To, tween.Duration, tween.Delay, tween.Curve) = (from, to, duration, delay, method ?? Curve.Linear);
        if (onFinished != null) tween.Finished.Add(onFinished);
        tweenList.Add(tween);
    }

    void Rest()
    {
        foreach (var tween in tweenList) tween.Enabled = false;
        // Backwards: of several movements of one thing, the first one's start is where it begins.
        for (var i = tweenList.Count - 1; i >= 0; i--) tweenList[i].ResetToBeginning();
        if (mTransform.Alive() is { } transform) transform.LocalPosition = OUT_POSITION;
        IsLife = false;
    }
}
