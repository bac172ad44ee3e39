/*
 * Paints sixteen patterns into one texture of 1024 by 1024 pixels, four cells by four. The first
 * use of Atlas runs Draw, which asks At for the colour of each pixel; the rectangles come from
 * Place and need no drawing. A rectangle's number and its branch in At belong together, so a new
 * order has to change both. Rows are painted in parallel, which works because the painters here
 * compute from their arguments and keep no state.
 */
using static Bannerhall.Engine.SpriteMaths;

namespace Bannerhall.Engine;

/// <summary>The stuffs that drawn figures and props are made of, in one texture: mostly grey, to be coloured by the mesh.</summary>
public static class FigureSkin
{
    /// <summary>The name by which materials ask for the texture.</summary>
    public const string Name = "drawn stuffs";

    const int Cell = 256, Columns = 4;

    /// <summary>
    /// Draws once, even when worker threads ask for it at the same time.
    /// </summary>
    static readonly Lazy<Texture> atlas = new(Draw);

    public static Texture Atlas => atlas.Value;

    public static Rect Plain => Place(0);
    public static Rect Face => Place(1);
    public static Rect Scales => Place(2);
    public static Rect Plates => Place(3);
    public static Rect Leather => Place(4);
    public static Rect Cloth => Place(5);
    public static Rect Fur => Place(6);
    public static Rect Hair => Place(7);
    public static Rect Iron => Place(8);
    public static Rect Wood => Place(9);
    public static Rect Stripes => Place(10);
    public static Rect Brocade => Place(11);
    public static Rect Tiles => Place(12);
    public static Rect Stone => Place(13);
    public static Rect Lattice => Place(14);
    public static Rect Leaves => Place(15);

    static Rect Place(int cell)
    {
        // A rim of two pixels is left out on each side, so that smoothing at the edge doesn't pull
        // in the neighbour. Cell 5 is column 1, row 1: it starts at about 0.25 + 0.002 and is
        // 0.246 wide.
        const float size = 1f / Columns, rim = 2f / (Cell * Columns);
        return new Rect(cell % Columns * size + rim, cell / Columns * size + rim, size - rim * 2, size - rim * 2);
    }

    static Texture Draw()
    {
        const int width = Cell * Columns;
        var pixels = new byte[width * width * 4];
        Parallel.For(0, width, y =>
        {
            for (var x = 0; x < width; x++)
            {
                // Pixel (300, 600) lies in column 1, row 2, so in cell 9, and its middle is at u
                // 44.5 / 256 and v 88.5 / 256.
                var color = At(x / Cell + y / Cell * Columns, (x % Cell + 0.5f) / Cell, (y % Cell + 0.5f) / Cell).ToRgba32();
                BitConverter.TryWriteBytes(pixels.AsSpan((y * width + x) * 4), color);
            }
        });
        return new Texture(Name, width, width) { Pixels = pixels };
    }

    /// <param name="v">0 at the top of a body.</param>
    static Color At(int cell, float u, float v) => cell switch
    {
        1 => FaceAt(u, v),
        2 => Grey(ScalesAt(u * 26, v * 15)),
        3 => Grey(PlatesAt(u * 28, v * 11)),
        4 => Grey(0.78f + 0.2f * Clouds(u * 24, v * 24) - 0.35f * Stitch(u, v)),
        5 => Grey(ClothAt(u, v)),
        6 => Grey(0.55f + 0.45f * Clouds(u * 60, v * 9) * (0.8f + 0.4f * Noise(u * 9, v * 6))),
        7 => Grey(0.5f + 0.5f * Noise(u * 70, v * 3 + Noise(u * 9, v * 2)) * (0.75f + 0.25f * Noise(u * 14, 2))),
        8 => Grey(0.76f + 0.14f * Clouds(u * 9, v * 30) + 0.1f * Noise(u * 90, v * 5)),
        9 => Grey(0.62f + 0.38f * Noise(u * 26 + Noise(v * 4, u * 6) * 2, v * 3)),
        10 => StripesAt(u, v),
        11 => Grey(BrocadeAt(u, v)),
        12 => Grey(TilesAt(u * 22, v * 9)),
        13 => Grey(StoneAt(u * 8, v * 12)),
        14 => Grey(LatticeAt(u * 8, v * 4)),
        15 => Grey(0.45f + 0.75f * MathF.Pow(Clouds(u * 34, v * 34), 1.3f)),
        _ => Grey(0.94f + 0.06f * Clouds(u * 12, v * 12)),
    };

    static Color Grey(float value) => new(value, value, value);

    // A head's skin, its front in the middle: cheeks are a little red.
    static Color FaceAt(float u, float v)
    {
        // Folding u around the middle lets one glow serve both cheeks: its centre, 0.72 aside and
        // 0.75 down, is at u 0.41 and 0.59, v 0.594.
        float x = MathF.Abs(u - 0.5f) * 8, y = (0.5f - v) * 8;      // the face is about 1 to each side
        return Mix(Grey(0.97f + 0.03f * Noise(u * 30, v * 30)), new Color(1, 0.72f, 0.66f), Glow((x - 0.72f) * 1.7f, (y + 0.75f) * 1.2f, 1) * 0.45f);
    }

    static Color Mix(Color a, Color b, float by) => Color.Lerp(a, b, by);

    // Rows of rounded scales, each shadowed by the one above.
    static float ScalesAt(float x, float y)
    {
        var row = MathF.Floor(y);
        if (((int)row & 1) == 1) x += 0.5f;
        float u = x - MathF.Floor(x) - 0.5f, v = y - row;
        // Positive on the scale, negative below its rounded rim: the rim is at v 1.02 in the
        // middle and at 0.62 on the sides, where u is 0.5 away. Near zero the grey is darkened,
        // which draws the rim.
        var edge = 1.02f - v - u * u * 1.6f;
        return (edge > 0 ? 0.62f + 0.38f * MathF.Min(1, v * 1.6f) : 0.5f) * (1 - 0.45f * (1 - Soft(0, 0.14f, MathF.Abs(edge))));
    }

    // Upright plates laced together row by row.
    static float PlatesAt(float x, float y)
    {
        float u = x - MathF.Floor(x), v = y - MathF.Floor(y);
        var seam = MathF.Min(1, MathF.Min(u, 1 - u) * 7);
        var light = 0.7f + 0.3f * Soft(0, 0.7f, v) - 0.4f * Soft(0.86f, 1, v);
        var lace = Inside(Length((u - 0.5f) * 0.7f, v - 0.24f), 0.1f, 0.05f);
        return light * (0.55f + 0.45f * seam) * (1 - lace * 0.55f);
    }

    /// <summary>
    /// A row of dashes near the top of the cell: the sine is positive for half of each turn, which
    /// gives about 48 dashes across.
    /// </summary>
    static float Stitch(float u, float v) => Inside(MathF.Abs(v - 0.06f), 0.008f, 0.006f) * (MathF.Sin(u * 300) > 0 ? 1 : 0);

    static float ClothAt(float u, float v)
    {
        var folds = 0.8f + 0.2f * MathF.Sin(u * 60 + MathF.Sin(v * 5) * 1.5f);
        var hem = Soft(0.9f, 0.91f, v) * (1 - Soft(0.97f, 0.98f, v));
        return (folds + 0.06f * Noise(u * 180, v * 180)) * (1 + hem * 0.35f);
    }

    static float BrocadeAt(float u, float v)
    {
        float x = u * 12 - MathF.Floor(u * 12) - 0.5f, y = v * 8 - MathF.Floor(v * 8) - 0.5f;
        // The radius swings between 0.2 on the diagonals and 0.34 along the axes, which makes four
        // petals.
        var flower = Inside(Length(x, y), 0.2f + 0.14f * MathF.Abs(MathF.Cos(MathF.Atan2(y, x) * 2)), 0.03f) * Soft(0.05f, 0.09f, Length(x, y));
        return 0.72f + 0.28f * flower + 0.06f * MathF.Sin(u * 60);
    }

    static Color StripesAt(float u, float v)
    {
        // Noise makes the stripes waver, and the distance from the middle bends them into a V.
        // Without both, 14 * 3.1 / 2π gives about seven stripes down the cell.
        var bend = v * 14 + Noise(u * 7, v * 5) * 3.4f + MathF.Abs(u - 0.5f) * 5;
        var stripe = Soft(0.62f, 0.74f, 0.5f + 0.5f * MathF.Sin(bend * 3.1f)) * Soft(0.3f, 0.45f, Noise(u * 11 + 3, v * 8));
        var fur = 0.84f + 0.16f * Clouds(u * 70, v * 14);
        return Mix(Grey(fur), new Color(0.1f, 0.07f, 0.06f), stripe);
    }

    static float TilesAt(float x, float y)
    {
        float u = x - MathF.Floor(x) - 0.5f, v = y - MathF.Floor(y);
        // The factor 3.4 has to stay below 4: u reaches 0.5 to each side, and the root of a
        // negative number would be NaN.
        return (0.5f + 0.5f * MathF.Sqrt(1 - u * u * 3.4f)) * (0.75f + 0.25f * v) * (1 - 0.4f * Soft(0.88f, 1, v));
    }

    static float StoneAt(float x, float y)
    {
        var row = MathF.Floor(y);
        // Odd rows move by half a stone before the floor is taken, so that u and the Hash agree on
        // which stone this is.
        if (((int)row & 1) == 1) x += 0.5f;
        float u = x - MathF.Floor(x), v = y - row;
        var seam = MathF.Min(MathF.Min(u, 1 - u) * 2, MathF.Min(v, 1 - v));
        return (0.72f + 0.18f * Hash((int)MathF.Floor(x), (int)row) + 0.12f * Clouds(x * 5, y * 5)) * (0.7f + 0.3f * Soft(0, 0.09f, seam));
    }

    static float LatticeAt(float x, float y)
    {
        float u = x - MathF.Floor(x), v = y - MathF.Floor(y);
        // The frame wins over the bars, and bars lie where u * 6 or v * 8 is near a whole number.
        var frame = MathF.Min(MathF.Min(u, 1 - u), MathF.Min(v, 1 - v) * 1.6f) < 0.07f;
        var bars = MathF.Abs(u * 6 - MathF.Round(u * 6)) < 0.11f || MathF.Abs(v * 8 - MathF.Round(v * 8)) < 0.13f;
        return frame ? 1 : bars ? 0.72f : 0.3f;
    }
}
