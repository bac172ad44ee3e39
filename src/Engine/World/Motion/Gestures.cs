using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>
/// Recognises taps, double taps and pinches. The mouse wheel and the keys PageUp and PageDown stand in for two
/// fingers moving apart or together, and count as two touches while they do.
/// </summary>
public sealed class Gestures : Component
{
    public const float PixelsPerCentimetre = 96 / 2.54f;
    const float TapReach = 20, DoubleTapReach = 60, DoubleTapSeconds = 0.35f, LongestTap = 0.6f;
    const float PixelsPerNotch = 60, PixelsPerSecond = 300;

    static readonly PerGame<Func<Vector2, bool>?> filter = new();

    Vector2 pressedAt, lastTap;
    double pressedSince, lastTapTime = double.NegativeInfinity;
    bool isPressed, wasMoved;
    float gap;

    /// <summary>Says whether a touch may be used; for all recognisers of the game.</summary>
    public static Func<Vector2, bool>? Filter { get => filter.Value; set => filter.Value = value; }

    public event Action<Vector2>? Tapped;

    /// <summary>Raised before <see cref="Tapped"/> of the second tap.</summary>
    public event Action<Vector2>? DoubleTapped;

    /// <summary>Raised with the pixels that two fingers moved apart; less than 0 means together.</summary>
    public event Action<float>? Pinched;

    /// <summary>Fingers on the screen, or 2 while the wheel or a key stands in for a pinch.</summary>
    public static int TouchCount
    {
        get
        {
            var input = RunningGame.Current.Input;
            return StandIn(input, 0) != 0 || input.IsDown(Key.PageUp) || input.IsDown(Key.PageDown) ? 2 : input.Touches.Count;
        }
    }

    protected override void Update()
    {
        var input = Object.Game.Input;
        FollowTap(input);
        var pinch = StandIn(input, Object.Game.Clock.UnscaledDelta) + Widening(input.Touches);
        if (pinch != 0) Pinched?.Invoke(pinch);
    }

    protected override void OnCloned(CloneMap map) => Tapped = DoubleTapped = null;

    void FollowTap(Input input)
    {
        if (input.Touches.Count == 0) return;
        var touch = input.Touches[0];
        var now = Object.Game.Clock.RealTime;
        if (touch.Phase == TouchPhase.Began)
        {
            isPressed = filter.Value?.Invoke(touch.Position) ?? true;
            (pressedAt, pressedSince, wasMoved) = (touch.Position, now, false);
        }
        wasMoved |= input.Touches.Count > 1 || Vector2.Distance(touch.Position, pressedAt) > TapReach;
        if (touch.Phase != TouchPhase.Ended || !isPressed) return;
        isPressed = false;
        if (wasMoved || now - pressedSince > LongestTap) return;

        var isSecond = now - lastTapTime < DoubleTapSeconds && Vector2.Distance(touch.Position, lastTap) < DoubleTapReach;
        (lastTap, lastTapTime) = (touch.Position, isSecond ? double.NegativeInfinity : now);
        if (isSecond) DoubleTapped?.Invoke(touch.Position);
        Tapped?.Invoke(touch.Position);
    }

    float Widening(IReadOnlyList<Touch> touches)
    {
        var before = gap;
        gap = touches.Count < 2 ? 0 : Vector2.Distance(touches[0].Position, touches[1].Position);
        return before == 0 || gap == 0 ? 0 : gap - before;
    }

    static float StandIn(Input input, float seconds)
    {
        var keys = (input.IsDown(Key.PageUp) ? 1 : 0) - (input.IsDown(Key.PageDown) ? 1 : 0);
        return input.Wheel * PixelsPerNotch + keys * PixelsPerSecond * seconds;
    }
}
