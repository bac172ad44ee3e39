/*
 * Paints each kind of ground once, when its texture is first asked for. Paint fills the pixels row
 * by row through At, which mixes colours from noise, and then lets Blades draw strokes over the
 * two kinds of turf. Colour fills red, green and blue, while alpha carries a noise of its own that
 * Blades must leave alone. The pictures repeat because each pattern completes a whole number of
 * periods between 0 and 1 in u and v.
 */
using static Bannerhall.Engine.SpriteMaths;

namespace Bannerhall.Engine;

public enum GroundStuff { Grass, Dry, Sand, Snow, Paving, Earth, Ash, Planks, Sea }

/// <summary>Ground to walk on, painted by formula into pictures that repeat without a seam.</summary>
public static class GroundStuffs
{
    const int Size = 512;

    /// <summary>
    /// The enum value is the index, so the values of GroundStuff must run from 0 without gaps.
    /// </summary>
    static readonly Lazy<Texture>[] textures = [.. Enum.GetValues<GroundStuff>().Select(static stuff => new Lazy<Texture>(() => Paint(stuff)))];

    public static Texture Texture(GroundStuff stuff) => textures[(int)stuff].Value;

    static Texture Paint(GroundStuff stuff)
    {
        var pixels = new byte[Size * Size * 4];
        // Rows can be painted at once because each writes only its own bytes. Blades has to wait
        // for them, as it blends with what is there.
        Parallel.For(0, Size, y =>
        {
            for (var x = 0; x < Size; x++)
                BitConverter.TryWriteBytes(pixels.AsSpan((y * Size + x) * 4), At(stuff, x / (float)Size, y / (float)Size).ToRgba32());
        });
        if (stuff is GroundStuff.Grass or GroundStuff.Dry) Blades(pixels, stuff);
        return new Texture($"ground {stuff}", Size, Size) { Pixels = pixels, Repeats = true };
    }

    static Color At(GroundStuff stuff, float u, float v)
    {
        // The three weights add up to 1, so the sum stays in the range of a single noise.
        var rough = Wrapped(u, v, 8, 1) * 0.5f + Wrapped(u, v, 32, 2) * 0.3f + Wrapped(u, v, 96, 3) * 0.2f;
        var fine = Wrapped(u, v, 200, 4);
        var color = stuff switch
        {
            GroundStuff.Grass => Between("2e4a1c", "557a2c", rough),
            GroundStuff.Dry => Between("6e6234", "a8964e", rough),
            GroundStuff.Sand => Between("b08a58", "dcbc84", rough * 0.7f + 0.3f * Ripples(u, v)),
            GroundStuff.Snow => Between("c4d2e4", "f6f9ff", 0.35f + rough * 0.65f),
            GroundStuff.Paving => Slabs(u, v, rough),
            GroundStuff.Planks => Boards(u, v, rough),
            GroundStuff.Sea => Color.Lerp(Between("0e3444", "2c6c7c", rough * 0.6f + 0.4f * Ripples(u, v)), Color.Parse("c8e4e4"),
                Soft(0.03f, 0, MathF.Abs(Wrapped(u, v, 6, 9) * 0.6f + Wrapped(u, v, 18, 5) * 0.4f - 0.5f)) * 0.35f),
            GroundStuff.Ash => Color.Lerp(Between("221c1c", "4a403c", rough), Color.Parse("c8501c"),
                Soft(0.05f, 0.01f, MathF.Abs(Wrapped(u, v, 7, 9) * 0.7f + Wrapped(u, v, 24, 5) * 0.3f - 0.5f)) * 0.8f),
            _ => Between("5e4630", "94744e", rough * 0.8f + fine * 0.2f),
        };
        return (color * (0.92f + 0.16f * fine)).WithAlpha(Wrapped(u, v, 9, 12));
    }

    static Color Between(string dark, string light, float by) => Color.Lerp(Color.Parse(dark), Color.Parse(light), by);

    /// <summary>
    /// 14 whole waves fit in the picture, and the noise that bends them wraps too, so the last wave
    /// runs on into the first.
    /// </summary>
    static float Ripples(float u, float v) => 0.5f + 0.5f * MathF.Sin((v * 14 + Wrapped(u, v, 5, 7) * 1.6f) * MathF.Tau);

    static Color Slabs(float u, float v, float rough)
    {
        float x = u * 4, y = v * 4;
        if (((int)y & 1) == 1) x += 0.5f;
        float a = x - MathF.Floor(x), b = y - MathF.Floor(y);
        var seam = Soft(0.015f, 0.045f, MathF.Min(MathF.Min(a, 1 - a), MathF.Min(b, 1 - b)));
        // Shifted rows reach x = 4.5, so the slab cut by the right edge must get the tone of its
        // other half: u = 0.95 gives 4.3, column 4, which becomes 0 again.
        var tone = Hash((int)MathF.Floor(x) % 4, (int)y) * 0.35f;
        return Color.Lerp(Color.Parse("4a4a40"), Between("8a8476", "b8b0a0", rough * 0.65f + tone), seam);
    }

    // Weathered boards along the ship, caulked with pitch, each with a grain and a joint of its own.
    static Color Boards(float u, float v, float rough)
    {
        const int count = 14;
        var across = u * count;
        var board = (int)across;
        // Each board is shifted by its own amount, so that the joints, one to a board, do not line
        // up.
        var along = v + Hash(board, 21);
        float a = across - board, joint = MathF.Abs(along - MathF.Floor(along) - 0.5f);
        var seam = Soft(0.02f, 0.09f, MathF.Min(a, 1 - a)) * Soft(0.001f, 0.005f, joint);
        var grain = Wrapped(across, along, 5, 6 + board);
        return Color.Lerp(Color.Parse("2a2018"), Between("6a5038", "a88a62", grain * 0.45f + rough * 0.25f + Hash(board, 5) * 0.3f), seam);
    }

    // Short strokes over the turf, lighter towards their tips.
    static void Blades(byte[] pixels, GroundStuff stuff)
    {
        var chance = new Random(5);
        var (dark, light) = stuff == GroundStuff.Grass ? (Color.Parse("2c4818"), Color.Parse("9cbc4c")) : (Color.Parse("6a5c2e"), Color.Parse("d8c67c"));
        for (var i = 0; i < 26000; i++)
        {
            float x = chance.Next(Size), y = chance.Next(Size), lean = chance.NextSingle() * 1.2f - 0.6f;
            var length = 6 + chance.Next(12);
            var tone = 0.25f + chance.NextSingle() * 0.75f;
            for (var step = 0; step < length; step++)
            {
                // The mask wraps strokes around the edges, also for negative values, and needs
                // Size to be a power of two: -3 becomes 509.
                var at = (((int)(y - step) & (Size - 1)) * Size + ((int)(x + step * lean) & (Size - 1))) * 4;
                // The stroke takes over the alpha already in the pixel, so that the noise stored
                // there survives the blending.
                BitConverter.TryWriteBytes(pixels.AsSpan(at),
                    Color.Lerp(Color.FromRgba32(BitConverter.ToUInt32(pixels, at)),
                    Color.Lerp(dark, light, tone * step / length).WithAlpha(Color.FromRgba32(BitConverter.ToUInt32(pixels, at)).A), 0.65f).ToRgba32());
            }
        }
    }

    /// <summary>Noise that closes at the picture's edges.</summary>
    static float Wrapped(float u, float v, int cells, int seed)
    {
        float x = u * cells, y = v * cells;
        int ix = (int)x, iy = (int)y;
        float fx = x - ix, fy = y - iy;
        // Smoothing flattens the slope at the cell borders, where the grid would otherwise show as
        // creases.
        fx = fx * fx * (3 - 2 * fx);
        fy = fy * fy * (3 - 2 * fy);
        float a = At(ix, iy), b = At(ix + 1, iy), c = At(ix, iy + 1), d = At(ix + 1, iy + 1);
        return a + (b - a) * fx + (c - a + (a - b - c + d) * fx) * fy;

        // Corners are counted modulo cells, which closes the seam: with 8 cells, u = 0.99 lies
        // between corners 7 and 8, and 8 is corner 0 again. This needs u and v that are not
        // negative. The seed moves the noise 1013 columns on, farther than the widest grid of 200.
        float At(int cx, int cy) => Hash(cx % cells + seed * 1013, cy % cells);
    }
}
