using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>Which taps on something count when they come quickly one after the other.</summary>
public enum Taps
{
    /// <summary>A double click is one tap.</summary>
    Usual,

    /// <summary>The same for slow hands: each tap leads away.</summary>
    Slow,

    /// <summary>Each: people tap it quickly on purpose.</summary>
    Each,

    /// <summary>The first alone, for a second, however often somebody taps until something happens.</summary>
    Once,

    /// <summary>As usual, and they only go on with what is being shown: who taps through it needn't wait as he does for what he has uncovered.</summary>
    GoOn,
}

/// <summary>Judges whether a tap is meant, by the taps before it and by what has changed under the finger.</summary>
public sealed class QuickTaps(Clock clock)
{
    /// <summary>Seconds from press to press within which a second tap on the same spot makes a double click.</summary>
    internal const float DoubleClick = 0.35f;

    /// <summary>The same with slow hands.</summary>
    const float SlowDoubleClick = 0.5f;

    /// <summary>How near, in interface units, the clicks of a double click are to each other.</summary>
    const float Reach = 40;

    /// <summary>Seconds for which who taps on and on doesn't reach what his first tap has brought under the pointer.</summary>
    const double Impatience = 1;

    /// <summary>Seconds within which nobody can answer what he sees: a tap on a list was for what stood there before.</summary>
    const double Reaction = 0.15;

    /// <summary>Seconds from which on a frame is felt as a halt.</summary>
    const float LongFrame = 0.05f;

    float lateness, latenessBefore;      // seconds that this frame and the last one have kept the player waiting
    double lastPress = double.NegativeInfinity;      // at the spot of the last tap, with no pause since

    /// <summary>The last tap that something heard: what lay under the finger, the pixel, and when the finger came down.</summary>
    public (SceneObject? Target, Vector2 At, double Time) Last { get; private set; } = (null, default, double.NegativeInfinity);

    /// <summary>
    /// When a tap that is heard of now may have been made: while a screen opens frames are long, and a quick second tap waits until they end. In real time, not
    /// the server's: news of the player set that anew, by up to a second.
    /// </summary>
    public double Now => clock.RealTime - (lateness + latenessBefore);

    /// <summary>Whether a tap now would be one with the last, or is for what that one has brought under the pointer.</summary>
    internal bool IsSecondClick(SceneObject o, Vector2 pixel)
    {
        if (!IsWhereTapped(pixel)) return false;
        var isSame = ReferenceEquals(o, Last.Target) && RowsMoved(o) < Last.Time;
        return UiCamera.TargetOfTap(o)?.Get<Listener>()?.Taps switch
        {
            Taps.Once => IsTappingOn(SlowDoubleClick),                   // who taps until the chest opens pays for one
            Taps.GoOn => IsWithin(DoubleClick, Last.Time),               // doors have opened, and the next tap sends away who stands behind them
            _ when !isSame => IsTappingOn(DoubleClick),                  // a page has closed, and the button that it covered isn't meant
            Taps.Each => false,                                          // five taps bring five levels
            Taps.Slow => IsWithin(SlowDoubleClick, Last.Time),           // the way back leads one screen back
            _ => IsWithin(DoubleClick, Last.Time),                       // a box that is ticked with a double click stays ticked
        };
    }

    /// <summary>Whether a tap now follows an earlier moment within some seconds.</summary>
    internal bool IsWithin(double seconds, double earlier) => Math.Max(0, Now - earlier) < seconds;

    /// <summary>Whether an object has only just come to mean another: a tap is for what it was.</summary>
    internal bool IsUnseen(SceneObject o) => IsWithin(Reaction, RowsMoved(o));

    /// <summary>When the row in which an object stands came to mean another: what lies under the finger is new then, though it is the same object.</summary>
    internal static double RowsMoved(SceneObject o) => o.GetAbove<WrapContent>()?.RowsMoved ?? double.NegativeInfinity;

    /// <param name="isPictureKept">The window tells of no press as long as it keeps its last picture: he may be tapping on.</param>
    internal void BeginFrame(bool isPictureKept)
    {
        (latenessBefore, lateness) = (lateness, Math.Max(0, clock.UnscaledDelta - LongFrame));
        if (isPictureKept) TapOn();
    }

    /// <summary>A finger comes down, be it on what is locked.</summary>
    internal void Press(Vector2 pixel)
    {
        if (IsWhereTapped(pixel)) TapOn();
    }

    /// <summary>Judges the finger that has just come down on an object: false when nobody means a tap by it. A second click is still heard.</summary>
    internal bool IsMeant(SceneObject o, Vector2 pixel)
    {
        if (!IsSecondClick(o, pixel)) return !IsUnseen(o);
        lastPress = clock.RealTime;
        if (ReferenceEquals(o, Last.Target)) UiCamera.TargetOfTap(o)?.Get<Listener>()?.PlaySound();
        return false;
    }

    /// <summary>Something has heard a tap.</summary>
    internal void Tap(SceneObject o, Vector2 pixel, double pressed) => (Last, lastPress) = ((o, pixel, pressed), pressed);

    void TapOn()
    {
        if (IsWithin(DoubleClick, lastPress)) lastPress = clock.RealTime;
    }

    /// <summary>Whether a tap now goes on with quick ones, whatever they did, and less than a second has passed since the last that counted.</summary>
    bool IsTappingOn(double pause) => IsWithin(pause, lastPress) && IsWithin(Impatience, Last.Time);

    bool IsWhereTapped(Vector2 pixel) => UiRoot.Current.Alive() is { } root && Vector2.Distance(pixel, Last.At) < Reach * root.PixelScale;
}
