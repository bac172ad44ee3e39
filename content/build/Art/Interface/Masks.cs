/*
 * Makes the plain pictures whose opacity does the work: full and partial cover, cut-out shapes,
 * and fades. Each method stands alone and fits the Drawing delegate; Vignette is the one that lays
 * down black instead of white.
 */
using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>White shapes on clear, for tinting, cutting and fading.</summary>
static class Masks
{
    public static void White(Brush brush, SKRect area) => brush.Area(area, Tone.White);

    /// <summary>Lies between a window and what is behind it, which still shows through when it is opaque.</summary>
    public static void Veil(Brush brush, SKRect area) => brush.Area(area, Tone.White.Fade(.72f));

    public static void Round(Brush brush, SKRect area) => brush.Dot(area.MidX, area.MidY, area.Width / 2 - 1, Tone.White);

    public static void Soft(Brush brush, SKRect area)
    {
        // The inset of 22 leaves room for the soft edge, which would otherwise be cut off at the
        // border.
        using var box = Shape.Box(area.Inset(22), 12);
        brush.Fill(box, Tone.White, 9);
    }

    public static void Square(Brush brush, SKRect area)
    {
        using var box = Shape.Box(area.Inset(1), 18);
        brush.Fill(box, Tone.White);
    }

    public static void FadeUp(Brush brush, SKRect area) => brush.Area(area, Ink.Down(area.Top, area.Bottom, Tone.White.Fade(0), Tone.White));

    public static void FadeRight(Brush brush, SKRect area) => brush.Area(area, Ink.Linear(area.Left, 0, area.Right, 0, Tone.White, Tone.White.Fade(0)));

    public static void Vignette(Brush brush, SKRect area)
    {
        // Scaled by half the width and height, a square from -1 to 1 fills the area and the round
        // ink becomes an oval. Its radius of 1.42 is just over the square root of 2, so the
        // darkening reaches its full strength only at the corners.
        using var _ = brush.At(area.MidX, area.MidY, 0, area.Width / 2, area.Height / 2);
        brush.Area(new SKRect(-1, -1, 1, 1), Ink.Round(0, 0, 1.42f, [0, .55f, 1], Tone.Black.Fade(0), Tone.Black.Fade(.08f), Tone.Black.Fade(.85f)));
    }
}
