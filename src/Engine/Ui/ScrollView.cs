using System.Numerics;

namespace Bannerhall.Engine;

public enum ScrollMovement { Horizontal, Vertical, Both }

/// <summary>
/// Scrolls what its clipping panel holds: the panel's object moves one way and its clip rectangle the other. Drags
/// reach it through <see cref="DragScroll"/>, from whatever is touched inside it, and where it holds nothing to touch, through it.
/// </summary>
public sealed class ScrollView : Component
{
    const float WheelStep = 140;      // interface units for a notch
    const float Friction = 6;         // how fast a thrown list slows down, by the second
    const float SpringStrength = 12;
    const float Fade = 40;
    const float LooksEvery = 0.2f;

    static readonly PerGame<List<ScrollView>> shown = new(static () => []);

    Panel? panel;
    Slider? horizontalBar, verticalBar;
    Vector2 speed, wheelWay, springWay, movedNow, barsHeldAt, fadedAt;
    bool isHeld, isLetGo;
    float looksIn;

    public ScrollMovement Movement { get; set; } = ScrollMovement.Vertical;

    /// <summary>Content that was pulled past its end comes back.</summary>
    public bool RestrictWithinPanel { get; set; } = true;

    /// <summary>Which part of the content shows at the start.</summary>
    public Pivot ContentPivot { get; set; } = Pivot.TopLeft;

    /// <summary>Free room above the content when it is at its start.</summary>
    public float TopSpacing { get; set; }

    /// <summary>Bars that show where the list stands and move it. Those below the panel keep their place while it scrolls.</summary>
    public Slider? HorizontalBar { get => horizontalBar; set => Follow(ref horizontalBar, value); }
    public Slider? VerticalBar { get => verticalBar; set => Follow(ref verticalBar, value); }

    /// <summary>The clipping panel on the same object.</summary>
    public Panel Panel => panel ??= Object.GetOrAdd<Panel>();

    public bool MovesAcross => Movement != ScrollMovement.Vertical;
    public bool MovesUp => Movement != ScrollMovement.Horizontal;

    /// <summary>Whether the content is larger than what can be seen of it.</summary>
    public bool Overflows
    {
        get
        {
            var (content, view) = (ContentBounds, View);
            return MovesAcross && content.Width > view.Width + 0.5f || MovesUp && content.Height > view.Height + 0.5f;
        }
    }

    /// <summary>How much content lies above what can be seen, and how much below it, with the rows that a recycling list is yet to show.</summary>
    public (float Above, float Below) Beyond
    {
        get
        {
            var (content, view) = (WholeBounds, View);
            return (MathF.Max(0, content.Y + content.Height - view.Y - view.Height), MathF.Max(0, view.Y - content.Y));
        }
    }

    /// <summary>What the shown widgets below the panel cover, in the panel's space, y up.</summary>
    public Rect ContentBounds
    {
        get
        {
            if (!Matrix3x2.Invert(DrawOrder.Flat(Transform.World), out var toPanel)) return default;
            Vector2 low = new(float.PositiveInfinity), high = new(float.NegativeInfinity);
            for (var i = 0; i < Transform.ChildCount; i++) Measure(Transform.Child(i).Object, toPanel, ref low, ref high);
            return low.X > high.X ? default : new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y);
        }
    }

    /// <summary>With the rows that a recycling list is yet to show.</summary>
    Rect WholeBounds => Object.GetBelow<WrapContent>() is { } rows ? rows.Whole(ContentBounds) : ContentBounds;

    Rect View
    {
        get
        {
            var rect = Panel.LocalRect;
            var soft = Panel.Clips ? Panel.ClipSoftness : Vector2.Zero;
            return new Rect(rect.X + soft.X, rect.Y + soft.Y, MathF.Max(0, rect.Width - soft.X * 2), MathF.Max(0, rect.Height - soft.Y * 2 - TopSpacing));
        }
    }

    /// <summary>Shows the start of the content and stops all movement.</summary>
    public void ResetPosition()
    {
        var start = ContentPivot.Share();
        ScrollTo(start.X, 1 - start.Y);
    }

    /// <summary>Shows the end of the content.</summary>
    public void ResetToEnd() => ScrollTo(1, 1);

    /// <summary>Shows a part of the content: 0 is the left or upper end, 1 the other.</summary>
    public void ScrollTo(float across, float down)
    {
        Stop();
        var (content, view) = (ContentBounds, View);
        if (content.Width <= 0 && content.Height <= 0) return;
        var way = Vector2.Zero;
        if (MovesAcross) way.X = view.X - content.X + (view.Width - content.Width) * across;
        if (MovesUp) way.Y = view.Y + view.Height - (content.Y + content.Height) - (view.Height - content.Height) * down;
        MoveBy(way);
        ShowOnBars();
    }

    /// <summary>Scrolls no further than it takes to see a part of the content.</summary>
    public void Reveal(SceneObject part)
    {
        Stop();
        if (!Matrix3x2.Invert(DrawOrder.Flat(Transform.World), out var toPanel)) return;
        Vector2 low = new(float.PositiveInfinity), high = new(float.NegativeInfinity);
        Measure(part, toPanel, ref low, ref high);
        if (low.X > high.X) return;
        var view = View;
        MoveBy(new Vector2(MovesAcross ? Missing(low.X, high.X, view.X, view.Width) : 0, MovesUp ? Missing(low.Y, high.Y, view.Y, view.Height) : 0));
        if (RestrictWithinPanel) MoveBy(Way());
        ShowOnBars();

        // What ends fade over doesn't count as seen.
        static float Missing(float from, float to, float seenFrom, float seen) =>
            from < seenFrom + Fade ? seenFrom + Fade - from : Math.Min(0, seenFrom + seen - Fade - to);
    }

    /// <summary>Scrolls as a wheel does: 1 is a notch, up is positive.</summary>
    public void Scroll(float notches)
    {
        if (!IsActiveAndEnabled) return;
        GlideBy(wheelWay + (MovesUp ? new Vector2(0, -notches * WheelStep) : new Vector2(notches * WheelStep, 0)));
    }

    /// <summary>Moves the content softly, as a wheel does.</summary>
    public void GlideBy(Vector2 way)
    {
        springWay = speed = Vector2.Zero;
        wheelWay = way;
    }

    public void Press(bool down)
    {
        isLetGo = !down;
        if (!down) return;
        isHeld = true;
        Stop();
    }

    /// <summary>Stops a list that runs on by itself.</summary>
    /// <returns>Whether it ran fast enough that the finger meant to stop it, not to tap.</returns>
    internal bool Catch()
    {
        var ran = speed.Length() > 60;
        Stop();
        return ran;
    }

    /// <summary>Follows a finger, in interface units, y up.</summary>
    public void Drag(Vector2 delta)
    {
        if (!IsActiveAndEnabled) return;
        if (!MovesAcross) delta.X = 0;
        if (!MovesUp) delta.Y = 0;
        UiCamera.Current.Alive()?.CancelTap();
        springWay = wheelWay = Vector2.Zero;
        (isHeld, isLetGo) = (true, false);
        // Past its end the content follows only half the way.
        if (RestrictWithinPanel && Way() is var back && Vector2.Dot(back, delta) < 0) delta /= 2;
        movedNow += delta;
        MoveBy(delta);
    }

    /// <summary>Moves the content at once and without limits.</summary>
    public void MoveBy(Vector2 way)
    {
        if (way == Vector2.Zero) return;
        Transform.LocalPosition += new Vector3(way, 0);
        Panel.ClipOffset -= way;
    }

    public void Stop() => speed = wheelWay = springWay = movedNow = Vector2.Zero;

    /// <summary>The topmost list under a pixel that belongs to what is touched there.</summary>
    internal static ScrollView? Under(UiRoot root, Vector2 pixel, SceneObject touched)
    {
        if (touched.GetAbove<ScrollView>() is { } own) return own;
        var front = touched.GetAbove<Panel>()?.Rank ?? 0;
        ScrollView? found = null;
        foreach (var list in shown.Value)
        {
            var rank = list.Panel.Rank;
            if (rank < front || found is not null && rank <= found.Panel.Rank) continue;
            if (HitTest.IsInside(list.Panel.LocalRect, list.Transform, root.Camera.WorldToPixels, pixel)) found = list;
        }
        return found;
    }

    protected override void OnEnable()
    {
        shown.Value.Add(this);
        verticalBar.Alive()?.Changed.Add(FollowBars);
        horizontalBar.Alive()?.Changed.Add(FollowBars);
    }

    protected override void OnStart() => ShowOnBars();

    protected override void OnDisable()
    {
        shown.Value.Remove(this);
        VerticalBar.Alive()?.Changed.Remove(FollowBars);
        HorizontalBar.Alive()?.Changed.Remove(FollowBars);
        isHeld = false;
        Stop();
    }

    protected override void LateUpdate()
    {
        Run();
        HoldBars();
        FadeEnds();
    }

    /// <summary>A row that is cut off fades, so that everybody sees that the list goes on there.</summary>
    void FadeEnds()
    {
        looksIn -= Object.Game.Clock.UnscaledDelta;
        if (looksIn > 0 && fadedAt == Panel.ClipOffset) return;
        (looksIn, fadedAt) = (LooksEvery, Panel.ClipOffset);
        var (content, view) = (WholeBounds, View);
        Panel.Fades = new Vector4(
            Hidden(MovesAcross, view.X - content.X), Hidden(MovesUp, content.Y + content.Height - view.Y - view.Height),
            Hidden(MovesAcross, content.X + content.Width - view.X - view.Width), Hidden(MovesUp, view.Y - content.Y));

        static float Hidden(bool moves, float length) => moves ? Math.Clamp(length, 0, Fade) : 0;
    }

    void Run()
    {
        var delta = Object.Game.Clock.UnscaledDelta;
        if (delta <= 0) return;
        if (isHeld && !isLetGo && UiCamera.Current.Alive() is { IsBusy: true })
        {
            speed = Vector2.Lerp(speed, movedNow / delta, 0.5f);
            if (movedNow != Vector2.Zero) ShowOnBars();
            movedNow = Vector2.Zero;
            return;
        }
        if (isHeld)
        {
            isHeld = false;
            if (RestrictWithinPanel) springWay = Way();
        }
        if (speed == Vector2.Zero && wheelWay == Vector2.Zero && springWay == Vector2.Zero) return;
        Glide(delta);
        ShowOnBars();
    }

    protected override void OnCloned(CloneMap map)
    {
        panel = null;
        horizontalBar = map.Of(horizontalBar);
        verticalBar = map.Of(verticalBar);
    }

    void Glide(float delta)
    {
        if (springWay != Vector2.Zero)
        {
            speed = Vector2.Zero;
            var step = springWay.Length() < 0.5f ? springWay : springWay * MathF.Min(1, SpringStrength * delta);
            springWay -= step;
            MoveBy(step);
            return;
        }
        var turned = wheelWay.Length() < 1 ? wheelWay : wheelWay * MathF.Min(1, SpringStrength * delta);
        wheelWay -= turned;
        MoveBy(speed * delta + turned);
        speed *= MathF.Exp(-Friction * delta);
        if (speed.Length() < 10) speed = Vector2.Zero;
        if (!RestrictWithinPanel) return;

        var back = Way();
        if (back == Vector2.Zero) return;
        // A wheel stops at the end; a thrown list runs a little past it and comes back.
        if (speed == Vector2.Zero) MoveBy(back);
        else springWay = back;
        speed = wheelWay = Vector2.Zero;
    }

    /// <summary>How far the content must move so that no empty room shows past its ends.</summary>
    Vector2 Way()
    {
        var content = ContentBounds;
        if (content.Width <= 0 && content.Height <= 0) return Vector2.Zero;
        var view = View;
        var start = ContentPivot.Share();
        var way = Vector2.Zero;
        if (MovesAcross) way.X = Back(content.X, content.Width, view.X, view.Width, start.X);
        if (MovesUp) way.Y = Back(content.Y, content.Height, view.Y, view.Height, start.Y);
        return way;

        static float Back(float from, float length, float seenFrom, float seen, float rest)
        {
            var way = length <= seen ? seenFrom + (seen - length) * rest - from
                : from > seenFrom ? seenFrom - from
                : from + length < seenFrom + seen ? seenFrom + seen - from - length
                : 0;
            return MathF.Abs(way) < 0.25f ? 0 : way;
        }
    }

    void HoldBars()
    {
        var way = new Vector3(Panel.ClipOffset - barsHeldAt, 0);
        if (way == Vector3.Zero) return;
        barsHeldAt = Panel.ClipOffset;
        Hold(verticalBar.Alive());
        Hold(horizontalBar.Alive());

        void Hold(Slider? bar)
        {
            if (bar is not null && ReferenceEquals(bar.Object.Parent, Object)) bar.Transform.LocalPosition += way;
        }
    }

    void ShowOnBars()
    {
        if (VerticalBar.Alive() is null && HorizontalBar.Alive() is null) return;
        var (content, view) = (WholeBounds, View);
        if (VerticalBar.Alive() is { } vertical)
            vertical.Show(Share(content.Y + content.Height - view.Y - view.Height, content.Height - view.Height), Size(view.Height, content.Height));
        if (HorizontalBar.Alive() is { } horizontal)
            horizontal.Show(Share(view.X - content.X, content.Width - view.Width), Size(view.Width, content.Width));

        static float Share(float hidden, float most) => most <= 0 ? 0 : Maths.Clamp01(hidden / most);
        static float Size(float seen, float all) => all <= 0 ? 1 : Maths.Clamp01(seen / all);
    }

    void Follow(ref Slider? bar, Slider? other)
    {
        if (IsListening) bar.Alive()?.Changed.Remove(FollowBars);
        bar = other;
        if (IsListening) bar.Alive()?.Changed.Add(FollowBars);
    }

    void FollowBars(Slider moved)
    {
        var bar = moved.Value;
        var (content, view) = (WholeBounds, View);
        Stop();
        if (ReferenceEquals(moved, VerticalBar) && content.Height > view.Height)
            MoveFar(new Vector2(0, view.Y + view.Height - content.Y - content.Height + (content.Height - view.Height) * bar), view.Height);
        if (ReferenceEquals(moved, HorizontalBar) && content.Width > view.Width)
            MoveFar(new Vector2(view.X - content.X - (content.Width - view.Width) * bar, 0), view.Width);
    }

    /// <summary>Goes in steps that the few rows of a recycling list can follow.</summary>
    void MoveFar(Vector2 way, float step)
    {
        var steps = (int)MathF.Ceiling(way.Length() / MathF.Max(1, step / 2));
        for (var i = 0; i < steps; i++) MoveBy(way / steps);
    }

    void Measure(SceneObject o, in Matrix3x2 toPanel, ref Vector2 low, ref Vector2 high)
    {
        if (!o.ActiveInHierarchy || o.IsGoing || ReferenceEquals(o, verticalBar?.Object) || ReferenceEquals(o, horizontalBar?.Object)) return;
        var rect = o.Get<Panel>() is { Clips: true } inner ? inner : (UiRect?)o.Get<Widget>();
        if (rect is { Enabled: true })
        {
            var own = rect.LocalRect;
            var matrix = DrawOrder.Flat(o.Transform.World) * toPanel;
            var middle = Vector2.Transform(own.Center, matrix);
            var reach = new Vector2(
                MathF.Abs(matrix.M11) * own.Width + MathF.Abs(matrix.M21) * own.Height,
                MathF.Abs(matrix.M12) * own.Width + MathF.Abs(matrix.M22) * own.Height) / 2;
            low = Vector2.Min(low, middle - reach);
            high = Vector2.Max(high, middle + reach);
            if (rect is Panel) return;
        }
        var children = o.Transform.Children;
        for (var i = 0; i < children.Count; i++) Measure(children[i].Object, toPanel, ref low, ref high);
    }
}
