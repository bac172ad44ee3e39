using System.Numerics;

namespace Bannerhall.Engine;

public class TweenPosition : Tween<Vector3>
{
    public override Vector3 Value { get => Transform.LocalPosition; set => Transform.LocalPosition = value; }
    protected override Vector3 Between(Vector3 from, Vector3 to, float share) => from + (to - from) * share;
}

public sealed class TweenScale : Tween<Vector3>
{
    public TweenScale() => From = To = Vector3.One;

    public override Vector3 Value { get => Transform.LocalScale; set => Transform.LocalScale = value; }
    protected override Vector3 Between(Vector3 from, Vector3 to, float share) => from + (to - from) * share;
}

/// <summary>Turns by Euler angles, so that a whole turn and more is possible.</summary>
public sealed class TweenRotation : Tween<Vector3>
{
    public override Vector3 Value { get => Transform.LocalEuler; set => Transform.LocalEuler = value; }
    protected override Vector3 Between(Vector3 from, Vector3 to, float share) => from + (to - from) * share;
}

/// <summary>Fades the widget or panel of its object, or the first one below it.</summary>
public sealed class TweenAlpha : Tween<float>
{
    UiRect? target;

    public TweenAlpha() => From = To = 1;

    public override float Value
    {
        get => Target?.Alpha ?? 1;
        set
        {
            if (Target is { } rect) rect.Alpha = value;
        }
    }

    UiRect? Target => target.Alive() ?? (target = Object.Get<UiRect>() ?? Object.GetBelow<UiRect>(includeInactive: true));

    protected override float Between(float from, float to, float share) => from + (to - from) * share;

    protected override void OnCloned(CloneMap map)
    {
        base.OnCloned(map);
        target = null;
    }
}

public sealed class TweenColor : Tween<Color>
{
    public TweenColor() => From = To = Color.White;

    public override Color Value
    {
        get => Object.Get<Widget>()?.Color ?? Color.White;
        set
        {
            if (Object.Get<Widget>() is { } widget) widget.Color = value;
        }
    }

    protected override Color Between(Color from, Color to, float share) => Color.Lerp(from, to, share);
}

public sealed class TweenWidth : Tween<int>
{
    public override int Value
    {
        get => Object.Get<Widget>()?.Width ?? 0;
        set
        {
            if (Object.Get<Widget>() is { } widget) widget.Width = value;
        }
    }

    protected override int Between(int from, int to, float share) => (int)MathF.Round(from + (to - from) * share);
}

public sealed class TweenHeight : Tween<int>
{
    public override int Value
    {
        get => Object.Get<Widget>()?.Height ?? 0;
        set
        {
            if (Object.Get<Widget>() is { } widget) widget.Height = value;
        }
    }

    protected override int Between(int from, int to, float share) => (int)MathF.Round(from + (to - from) * share);
}

/// <summary>Hands a number to code.</summary>
public sealed class TweenValue : Tween<float>
{
    float value;

    public Action<float>? Changed { get; set; }

    public override float Value
    {
        get => value;
        set
        {
            this.value = value;
            Changed?.Invoke(value);
        }
    }

    protected override float Between(float from, float to, float share) => from + (to - from) * share;

    protected override void OnCloned(CloneMap map)
    {
        base.OnCloned(map);
        Changed = null;
    }
}
