using System.Numerics;

namespace Bannerhall.Engine;

public enum Ease { Linear, In, Out, InOut }

/// <summary>
/// Short movements of whole objects in game time: every call adds one, and several may run on one object. They write
/// nothing during their delay and end exactly on their goal.
/// </summary>
public static class ObjectTweens
{
    public static ObjectTween MoveTo(SceneObject o, Vector3 position, float time, float delay = 0, Ease ease = Ease.InOut, Action? done = null) =>
        Add(o, TweenKind.Move, position, time, delay, ease, done);

    /// <summary>Moves by an offset from where the object is when the delay is over.</summary>
    public static ObjectTween MoveBy(SceneObject o, Vector3 offset, float time, float delay = 0, Ease ease = Ease.InOut, Action? done = null) =>
        Add(o, TweenKind.MoveBy, offset, time, delay, ease, done);

    /// <summary>Turns to Euler angles, the short way round.</summary>
    public static ObjectTween RotateTo(SceneObject o, Vector3 degrees, float time, float delay = 0, Ease ease = Ease.InOut, Action? done = null) =>
        Add(o, TweenKind.Rotate, degrees, time, delay, ease, done);

    public static ObjectTween ScaleTo(SceneObject o, Vector3 scale, float time, float delay = 0, Ease ease = Ease.InOut, Action? done = null) =>
        Add(o, TweenKind.Scale, scale, time, delay, ease, done);

    /// <summary>Jolts the object by up to an amount along each axis, dying down, and puts it back.</summary>
    public static ObjectTween ShakePosition(SceneObject o, Vector3 amount, float time, float delay = 0, Action? done = null) =>
        Add(o, TweenKind.Shake, amount, time, delay, Ease.Linear, done);

    /// <summary>Ends all tweens of an object where they are. Their end is not reported.</summary>
    public static void Stop(SceneObject o)
    {
        foreach (var tween in o.GetAll<ObjectTween>()) tween.Stop();
    }

    static ObjectTween Add(SceneObject o, TweenKind kind, Vector3 goal, float time, float delay, Ease ease, Action? done)
    {
        var tween = new ObjectTween { Way = kind, Goal = goal, Time = time, Delay = delay, Ease = ease, Done = done };
        o.Add((Component)tween);
        return tween;
    }
}

enum TweenKind { Move, MoveBy, Rotate, Scale, Shake }

/// <summary>One running movement; it takes itself off its object at the end.</summary>
public sealed class ObjectTween : Component
{
    // Shakes are only looked at: the game's own chance does not depend on them.
    static readonly PerGame<GameRandom> seen = new(static () => new GameRandom(1));

    internal TweenKind Way;
    internal Vector3 Goal;
    internal float Time, Delay;
    internal Ease Ease;
    internal Action? Done;

    Vector3 from, shaken;
    Quaternion turnFrom;
    float run;
    bool hasBegun, hasEnded;

    public void Stop()
    {
        if (hasEnded) return;
        hasEnded = true;
        if (Way == TweenKind.Shake) Transform.LocalPosition -= shaken;
        Object.Destroy(this);
    }

    protected override void Update()
    {
        if (hasEnded) return;
        run += Object.Game.Clock.Delta;
        if (run < Delay) return;
        if (!hasBegun) Begin();
        var part = Time > 0 ? Maths.Clamp01((run - Delay) / Time) : 1;
        Apply(part, Eased(part));
        if (part < 1) return;
        Stop();
        Done?.Invoke();
    }

    void Begin()
    {
        hasBegun = true;
        from = Way switch
        {
            TweenKind.Scale => Transform.LocalScale,
            _ => Transform.Position,
        };
        turnFrom = Transform.Rotation;
        if (Way == TweenKind.MoveBy) Goal += from;
    }

    void Apply(float part, float eased)
    {
        switch (Way)
        {
            case TweenKind.Move or TweenKind.MoveBy:
                Transform.Position = part >= 1 ? Goal : Vector3.Lerp(from, Goal, eased);
                break;
            case TweenKind.Scale:
                Transform.LocalScale = part >= 1 ? Goal : Vector3.Lerp(from, Goal, eased);
                break;
            case TweenKind.Rotate:
                Transform.Rotation = part >= 1 ? Maths.Euler(Goal) : Quaternion.Slerp(turnFrom, Maths.Euler(Goal), eased);
                break;
            default:
                var random = seen.Value;
                var jolt = new Vector3(random.Range(-1f, 1f), random.Range(-1f, 1f), random.Range(-1f, 1f)) * Goal * (1 - part);
                Transform.LocalPosition += jolt - shaken;
                shaken = jolt;
                break;
        }
    }

    float Eased(float part) => Ease switch
    {
        Ease.In => part * part,
        Ease.Out => part * (2 - part),
        Ease.InOut => part * part * (3 - 2 * part),
        _ => part,
    };
}
