using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>
/// Turns what the player's hands do into messages to interface objects. It stands on the object of the camera that
/// sees the interface, and runs before everything else in a frame.
/// </summary>
public sealed class UiCamera : Component
{
    /// <summary>How far a finger may move, in interface units, before a press becomes a drag.</summary>
    const float TapReach = 12;

    /// <summary>Seconds up to which a press on something that only tells about itself is a tap on the button or row around it.</summary>
    const double ShortTap = 0.4;

    sealed class Hold
    {
        public int Id;
        public SceneObject? Pressed;
        public ScrollView? List;      // which a drag scrolls, unless the pressed object wants it for itself
        public bool IsListInFront;    // of what was pressed: the drag is the list's in any case
        public double Began;
        public Vector2 Moved;
        public bool IsDragging;
        public bool IsNoTap;          // when it lets go: it has scrolled, or nobody meant it
    }

    static readonly PerGame<UiCamera?> current = new();
    readonly List<Hold> holds = [];
    readonly Stack<Hold> spare = new();
    SceneObject? hovered;
    Hold? speaking;      // whose message is being delivered
    Vector2 hoveredAt;

    /// <summary>The camera whose messages reach the interface, or null before there is one.</summary>
    public static UiCamera? Current => current.Value;

    /// <summary>Switches for what the player may use; a locked screen has all four off.</summary>
    public bool UseMouse { get; set; } = true;
    public bool UseTouch { get; set; } = true;
    public bool UseKeyboard { get; set; } = true;
    public bool UseController { get; set; } = true;

    /// <summary>Escape was pressed, and nobody was writing or choosing from a list: who was, stops with that press.</summary>
    public Action? Escaped { get; set; }

    /// <summary>Plays the sound of a tap, by its id.</summary>
    public Action<int>? PlaySound { get; set; }

    /// <summary>The camera on the same object.</summary>
    public Camera Lens { get; private set; } = null!;

    /// <summary>What has the keyboard.</summary>
    public Component? Focused { get; private set; }

    /// <summary>
    /// How many taps came to nothing because of what happened before their finger let go: a lock, which may have come before the finger, or a thing that went
    /// away from under it.
    /// </summary>
    public int LostTaps { get; private set; }

    /// <summary>Which taps are meant.</summary>
    public QuickTaps QuickTaps { get; private set; } = null!;

    /// <summary>Whether a finger or the mouse now holds an interface object: the world behind it is not meant.</summary>
    public bool IsBusy
    {
        get
        {
            foreach (var hold in holds)
                if (hold.Pressed is not null) return true;
            return false;
        }
    }

    /// <summary>From the world to pixels, y down, for what lies flat before the camera.</summary>
    internal Matrix3x2 WorldToPixels
    {
        get
        {
            var half = Object.Game.ScreenHeight / 2f / Lens.OrthographicSize;
            return DrawOrder.Flat(Lens.View) * new Matrix3x2(half, 0, 0, -half, Object.Game.ScreenWidth / 2f, Object.Game.ScreenHeight / 2f);
        }
    }

    /// <summary>The topmost interface object at a pixel that can be touched, or null.</summary>
    public SceneObject? ObjectAt(Vector2 pixel) => UiRoot.Current.Alive() is { } root ? HitTest.At(root, pixel) : null;

    /// <summary>Whether a finger would touch an object, or a part of it, at a pixel: nothing lies over it there.</summary>
    public bool IsInReach(SceneObject o, Vector2 pixel)
    {
        for (var hit = ObjectAt(pixel); hit is not null; hit = hit.Parent)
            if (ReferenceEquals(hit, o)) return true;
        return false;
    }

    /// <summary>Whether a finger can touch an object in its middle.</summary>
    public bool IsInReach(SceneObject o) =>
        MiddleOf(o) is { X: >= 0, Y: >= 0 } at && at.X < Object.Game.ScreenWidth && at.Y < Object.Game.ScreenHeight && IsInReach(o, at);

    /// <summary>The middle of what can be touched, or of what is seen, in pixels.</summary>
    public Vector2 MiddleOf(SceneObject o)
    {
        var world = o.Get<BoxCollider>() is { } box ? o.Transform.ToWorld(box.Center)
            : o.Get<UiRect>() is { } rect ? rect.WorldCorners.Center
            : o.GetBelow<BoxCollider>() is { } inner ? inner.Transform.ToWorld(inner.Center)
            : o.Transform.Position;
        return Vector2.Transform(new Vector2(world.X, world.Y), WorldToPixels);
    }

    /// <summary>What will hear a tap when its finger lets go now.</summary>
    internal SceneObject? AboutToTap
    {
        get
        {
            foreach (var hold in holds)
                if (!hold.IsNoTap && TargetOf(hold) is { } target && HearsTaps(target)) return target;
            return null;
        }
    }

    /// <summary>Whether a finger holds an object or something below it.</summary>
    public bool IsPressed(SceneObject o)
    {
        foreach (var hold in holds)
            for (var pressed = hold.Pressed.Alive(); pressed is not null; pressed = pressed.Parent)
                if (ReferenceEquals(pressed, o)) return true;
        return false;
    }

    /// <summary>Gives the keyboard to a component, or to nothing.</summary>
    public void Focus(Component? to)
    {
        to = to.Alive();
        if (ReferenceEquals(to, Focused)) return;
        var before = Focused.Alive();
        Focused = to;
        (before as IFocusTarget)?.OnFocus(false);
        (to as IFocusTarget)?.OnFocus(true);
    }

    /// <summary>Called by what scrolls: the finger that moved it does not tap when it lets go.</summary>
    internal void CancelTap()
    {
        if (speaking is not null) speaking.IsNoTap = true;
    }

    /// <summary>Leads from one input to the next that a finger could touch, and from the last to the first.</summary>
    void FocusNext(UiRoot root, int step)
    {
        var inputs = root.Object.GetAllBelow<TextInput>().FindAll(input => input.IsActiveAndEnabled && IsInReach(input.Object));
        if (inputs.Count == 0) return;
        var now = inputs.FindIndex(input => input.HasFocus);
        var next = inputs[now < 0 ? 0 : (now + step + inputs.Count) % inputs.Count];
        Focus(next);
        next.SelectAll();
    }

    protected override void OnCreated()
    {
        current.Value = this;
        Lens = Object.GetOrAdd<Camera>();
        QuickTaps = new(Object.Game.Clock);
    }

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(current.Value, this)) current.Value = null;
    }

    protected override void Update()
    {
        QuickTaps.BeginFrame(Object.Game.KeepsPicture != null);
        if (UiRoot.Current.Alive() is not { } root) return;
        var input = Object.Game.Input;
        DropLocked();
        for (var i = 0; i < input.Touches.Count; i++)
        {
            var touch = input.Touches[i];
            if (touch.Phase == TouchPhase.Began) QuickTaps.Press(touch.Position);
            if (!MayUse(touch.Id))
            {
                if (touch.Phase == TouchPhase.Began) LostTaps++;
                continue;
            }
            if (touch.Phase == TouchPhase.Began) Begin(root, touch);
            else if (Find(touch.Id) is { } hold) Continue(root, hold, touch);
        }
        if (UseKeyboard && input.WentDown(Key.Escape))
        {
            if (Focused.Alive() is null) Escaped?.Invoke();
            else Focus(null);
        }
        if (!UseMouse) return;
        Hover(root, input.Pointer);
        if (input.Wheel != 0) Turn(root, input.Pointer, input.Wheel);
    }

    /// <summary>Tab leads on once the input that has the keyboard has taken what was typed before it, in the same frame.</summary>
    protected override void LateUpdate()
    {
        var input = Object.Game.Input;
        if (UseKeyboard && input.WentDown(Key.Tab) && UiRoot.Current.Alive() is { } root)
            FocusNext(root, input.IsDown(Key.Shift) ? -1 : 1);
    }

    bool MayUse(int touch) => touch == 0 ? UseMouse : UseTouch;

    Hold? Find(int id)
    {
        foreach (var hold in holds)
            if (hold.Id == id) return hold;
        return null;
    }

    void Begin(UiRoot root, in Touch touch)
    {
        var hold = spare.Count > 0 ? spare.Pop() : new Hold();
        (hold.Id, hold.Pressed, hold.Began, hold.Moved, hold.IsDragging, hold.IsNoTap) =
            (touch.Id, HitTest.At(root, touch.Position), Object.Game.Clock.RealTime, Vector2.Zero, false, false);
        holds.Add(hold);
        Focus(hold.Pressed?.Get<IFocusTarget>() as Component);
        hold.List = hold.Pressed is { } pressed ? ScrollView.Under(root, touch.Position, pressed) : null;
        hold.IsListInFront = hold.List is { Enabled: true, Overflows: true } front && !ReferenceEquals(front, hold.Pressed!.GetAbove<ScrollView>());
        if (hold.List is { } list && list.Catch()) hold.IsNoTap = true;
        if (hold.Pressed is { } hit && !QuickTaps.IsMeant(hit, touch.Position)) hold.IsNoTap = true;
        Send(hold, static (target, _) => (target as IPressTarget)?.OnPress(true));
    }

    void Continue(UiRoot root, Hold hold, in Touch touch)
    {
        var delta = new Vector2(touch.Delta.X, -touch.Delta.Y) / root.PixelScale;
        if (delta != Vector2.Zero) Move(hold, delta);
        if (touch.Phase != TouchPhase.Ended) return;

        holds.Remove(hold);
        Send(hold, static (target, _) => (target as IPressTarget)?.OnPress(false));
        if (!hold.IsNoTap && hold.Pressed is { } pressed)
        {
            if (!pressed.IsDestroyed && QuickTaps.RowsMoved(pressed) < hold.Began && ReferenceEquals(HitTest.At(root, touch.Position), pressed))
            {
                hold.Pressed = TargetOf(hold);
                // After one that did nothing the next is the first.
                if (HearsTaps(hold.Pressed!)) QuickTaps.Tap(pressed, touch.Position, hold.Began);
                Tap(hold);
            }
            else if (hold.Moved == Vector2.Zero && TargetOf(hold) is { } target && HearsTaps(target)) LostTaps++;
        }
        (hold.Pressed, hold.List) = (null, null);
        spare.Push(hold);
    }

    void Move(Hold hold, Vector2 delta)
    {
        hold.Moved += delta;
        if (!hold.IsDragging)
        {
            if (hold.Moved.LengthSquared() < TapReach * TapReach) return;
            hold.IsDragging = true;
            delta = hold.Moved;      // the way so far comes with the first message
        }
        if (!hold.IsListInFront) Send(hold, static (target, way) => (target as IDragTarget)?.OnDrag(way), delta);
        if (hold.Pressed.Alive() is { } pressed && (hold.IsListInFront || !HearsDrags(pressed))) ScrollUnder(hold, delta);
    }

    /// <summary>What a tap is for if its finger lets go now.</summary>
    SceneObject? TargetOf(Hold hold) =>
        hold.Pressed.Alive() is { } pressed && QuickTaps.IsWithin(ShortTap, hold.Began) ? TargetOfTap(pressed) ?? pressed : hold.Pressed.Alive();

    /// <summary>What hears a short tap on an object: it, or the button or row around what only tells about itself. Null when nothing does.</summary>
    public static SceneObject? TargetOfTap(SceneObject o)
    {
        if (HearsTaps(o)) return o;
        if (o.Get<Listener>() is not { IsTellingOnly: true }) return null;
        for (var above = o.Parent; above is not null; above = above.Parent)
            if (above.Get<BoxCollider>() is { Enabled: true } && HearsTaps(above)) return above;
        return null;
    }

    static bool HearsTaps(SceneObject o)
    {
        for (var i = 0; i < o.Components.Count; i++)
            if (o.Components[i] is IClickTarget and not Listener { Click.Count: 0 }) return true;
        return false;
    }

    // One that is switched off counts: it is there to keep the list still.
    static bool HearsDrags(SceneObject o)
    {
        for (var i = 0; i < o.Components.Count; i++)
            if (o.Components[i] is IDragTarget and not Listener { Drag.Count: 0 }) return true;
        return false;
    }

    /// <summary>
    /// A row's buttons scroll the list they stand in, and a page that is only read scrolls wherever it is touched, even when nobody thought of giving
    /// them a part for it.
    /// </summary>
    void ScrollUnder(Hold hold, Vector2 delta)
    {
        if (hold.List.Alive() is not { Enabled: true } list) return;
        speaking = hold;
        list.Drag(delta);
        speaking = null;
    }

    void Tap(Hold hold)
    {
        // What a tap changes by itself, such as a toggle's value, has changed before handlers hear of it.
        Send(hold, static (target, _) => (target is Listener ? null : target as IClickTarget)?.OnClick());
        Send(hold, static (target, _) => (target as Listener)?.OnClick());
    }

    void Hover(UiRoot root, Vector2 pixel)
    {
        var over = hovered.Alive();
        if (pixel == hoveredAt && (hovered is null || over is { ActiveInHierarchy: true })) return;
        hoveredAt = pixel;
        var now = HitTest.At(root, pixel);
        if (ReferenceEquals(now, over)) return;
        hovered = now;
        if (over is not null) Send(over, static (target, _) => (target as IHoverTarget)?.OnHover(false));
        if (now is not null) Send(now, static (target, _) => (target as IHoverTarget)?.OnHover(true));
    }

    static void Turn(UiRoot root, Vector2 pixel, float notches)
    {
        if (HitTest.At(root, pixel) is not { } over) return;
        if (over.Get<IWheelTarget>() is { } target) target.OnWheel(notches);
        else if (ScrollView.Under(root, pixel, over) is { } list) list.Scroll(notches);
    }

    /// <summary>A lock lets go of what is held, without a tap, so that nothing stays pressed behind it.</summary>
    void DropLocked()
    {
        for (var i = holds.Count - 1; i >= 0; i--)
        {
            var hold = holds[i];
            if (MayUse(hold.Id)) continue;
            holds.RemoveAt(i);
            if (!hold.IsNoTap && TargetOf(hold) is { } target && HearsTaps(target)) LostTaps++;
            Send(hold, static (target, _) => (target as IPressTarget)?.OnPress(false));
        }
        if (UseMouse || hovered is null) return;
        var left = hovered.Alive();
        hovered = null;
        if (left is not null) Send(left, static (target, _) => (target as IHoverTarget)?.OnHover(false));
    }

    void Send(Hold hold, Action<Component, Vector2> message, Vector2 value = default)
    {
        if (hold.Pressed.Alive() is not { } o) return;
        speaking = hold;
        Send(o, message, value);
        speaking = null;
    }

    static void Send(SceneObject to, Action<Component, Vector2> message, Vector2 value = default)
    {
        var components = to.Components;
        for (var i = 0; i < components.Count && !to.IsDestroyed; i++)
        {
            var component = components[i];
            if (!component.Enabled || component.IsDestroyed) continue;
            try
            {
                message(component, value);
            }
            catch (Exception error)
            {
                // A faulty handler must not keep the others, or the frame, from going on.
                Log.Exception(error);
            }
        }
    }
}
