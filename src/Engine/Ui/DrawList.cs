using System.Numerics;
using System.Runtime.InteropServices;

namespace Bannerhall.Engine;

/// <summary>A corner of a quad: its place in the widget's own space (y up), in the picture (0 to 1, y down), and its colour.</summary>
public struct QuadPoint
{
    public Vector2 Position;
    public Vector2 Texture;

    /// <summary>As <see cref="Engine.Color.ToRgba32"/> gives it; not multiplied by alpha.</summary>
    public uint Color;
}

/// <summary>Four corners, clockwise from the upper left. A triangle has its last two corners in one place.</summary>
public struct Quad
{
    public QuadPoint A, B, C, D;
}

/// <summary>Quads that a widget made and keeps until it changes.</summary>
public sealed class Shape
{
    Quad[] quads = new Quad[1];

    public int Count { get; private set; }
    public ReadOnlySpan<Quad> Quads => quads.AsSpan(0, Count);

    public void Clear() => Count = 0;

    public void Add(in Quad quad)
    {
        if (Count == quads.Length) Array.Resize(ref quads, Count * 2);
        quads[Count++] = quad;
    }

    /// <summary>An upright rectangle.</summary>
    /// <param name="from">Share of the picture at the upper left corner.</param>
    /// <param name="to">Share of the picture at the lower right corner.</param>
    public void Add(Rect rect, Vector2 from, Vector2 to, uint color)
    {
        if (rect.Width <= 0 || rect.Height <= 0) return;
        float left = rect.X, right = rect.X + rect.Width, low = rect.Y, high = rect.Y + rect.Height;
        Add(new Quad
        {
            A = new QuadPoint { Position = new(left, high), Texture = from, Color = color },
            B = new QuadPoint { Position = new(right, high), Texture = new(to.X, from.Y), Color = color },
            C = new QuadPoint { Position = new(right, low), Texture = to, Color = color },
            D = new QuadPoint { Position = new(left, low), Texture = new(from.X, to.Y), Color = color },
        });
    }
}

/// <summary>What may be seen of a panel: a rectangle in pixels, y down, whose edges fade over some pixels.</summary>
/// <param name="Softness">Left, above, right and below.</param>
public readonly record struct ClipArea(Rect Pixels, Vector4 Softness);

/// <summary>Where and how strongly a widget is drawn.</summary>
/// <param name="ToPixels">From the widget's own space, y up, to pixels from the upper left corner, y down.</param>
/// <param name="Clip">Index into <see cref="DrawList.Clips"/>.</param>
public readonly record struct Place(Matrix3x2 ToPixels, float Alpha, int Clip);

/// <summary>One thing to draw: quads of a picture, a text, or the effects that sit on a widget.</summary>
public struct DrawItem
{
    public Place Place;

    /// <summary>For quads: null is plain white.</summary>
    public Texture? Texture;
    public Shape? Shape;

    /// <summary>The picture is shown without its colours.</summary>
    public bool IsGrey;

    public TextRun? Text;
    public EffectHost? Effects;
}

/// <summary>
/// All that the interface shows in a frame, from back to front. It holds references to what the widgets keep:
/// read it before the next step of the game.
/// </summary>
public sealed class DrawList
{
    readonly List<DrawItem> items = [];
    readonly List<ClipArea> clips = [];

    public ReadOnlySpan<DrawItem> Items => CollectionsMarshal.AsSpan(items);

    /// <summary>The first one is the whole screen.</summary>
    public ReadOnlySpan<ClipArea> Clips => CollectionsMarshal.AsSpan(clips);

    /// <summary>The lowest item hides the whole screen: nobody sees what was drawn before the interface.</summary>
    public bool CoversScreen { get; private set; }

    internal void Begin(int width, int height)
    {
        items.Clear();
        clips.Clear();
        clips.Add(new ClipArea(new Rect(0, 0, width, height), Vector4.Zero));
        CoversScreen = false;
    }

    internal int Add(in ClipArea area)
    {
        clips.Add(area);
        return clips.Count - 1;
    }

    internal void Add(in Place place, Shape shape, Texture? texture, bool isGrey = false)
    {
        if (shape.Count == 0) return;
        if (Covers(place, shape, texture))
        {
            items.Clear();
            CoversScreen = true;
        }
        items.Add(new DrawItem { Place = place, Shape = shape, Texture = texture, IsGrey = isGrey });
    }

    internal void Add(in Place place, TextRun text)
    {
        if (text.Count > 0) items.Add(new DrawItem { Place = place, Text = text });
    }

    internal void Add(in Place place, EffectHost effects) => items.Add(new DrawItem { Place = place, Effects = effects });

    /// <summary>Whether a picture lets nothing through and reaches every edge of the screen.</summary>
    bool Covers(in Place place, Shape shape, Texture? texture)
    {
        const float faint = 1 / 512f, slack = 0.5f;      // half a step of opacity, half a pixel
        if (shape.Count != 1 || place.Alpha < 1 - faint || texture is { IsOpaque: false }) return false;
        if (place.ToPixels.M12 != 0 || place.ToPixels.M21 != 0) return false;
        ref readonly var quad = ref shape.Quads[0];
        if (quad.A.Color >> 24 < 255 || quad.A.Position.Y != quad.B.Position.Y || quad.A.Position.X != quad.D.Position.X
            || quad.C.Position.X != quad.B.Position.X || quad.C.Position.Y != quad.D.Position.Y) return false;
        var screen = clips[0].Pixels;
        ref readonly var clip = ref CollectionsMarshal.AsSpan(clips)[place.Clip];
        if (clip.Softness != Vector4.Zero || !Spans(clip.Pixels.X, clip.Pixels.Y, clip.Pixels.Right, clip.Pixels.Bottom)) return false;
        var (a, c) = (Vector2.Transform(quad.A.Position, place.ToPixels), Vector2.Transform(quad.C.Position, place.ToPixels));
        return Spans(MathF.Min(a.X, c.X), MathF.Min(a.Y, c.Y), MathF.Max(a.X, c.X), MathF.Max(a.Y, c.Y));

        bool Spans(float left, float top, float right, float bottom) => left <= slack && top <= slack && right >= screen.Width - slack
            && bottom >= screen.Height - slack;
    }
}
