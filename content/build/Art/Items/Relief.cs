using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>
/// Turns a flat outline into a thing with volume: the distance from the edge gives its height, the height its
/// normals, and light on them picks the tone. Each connected part has its own material, so that it looks painted.
/// </summary>
sealed class Relief
{
    static readonly Vector3 sun = Vector3.Normalize(new(-.45f, -.75f, .62f));
    static readonly Vector3 rimLight = Vector3.Normalize(new(.8f, .5f, .25f));
    static readonly Vector3 gleam = Vector3.Normalize(sun + Vector3.UnitZ);

    readonly int side;
    readonly float[] cover, height, body;
    readonly Material[] materials;

    Relief(SKPath outline, Material[] materials, int side)
    {
        this.side = side;
        cover = Cover(outline, side);
        height = Height();
        body = Body();
        this.materials = Parts.Assign(cover, side, materials);
    }

    /// <param name="materials">For the largest part first.</param>
    public static SKBitmap Of(SKPath outline, Material[] materials, int side) => new Relief(outline, materials, side).Paint();

    static float[] Cover(SKPath outline, int side)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(side, side, SKColorType.Alpha8));
        using (var canvas = new SKCanvas(bitmap))
        using (var brush = new Brush(canvas))
        {
            canvas.Clear();
            var margin = side * .1f;
            using var _ = brush.At(margin, margin, 0, (side - 2 * margin) / Silhouettes.Side, (side - 2 * margin) / Silhouettes.Side);
            brush.Fill(outline, Tone.White);
        }
        var cover = new float[side * side];
        var pixels = bitmap.GetPixelSpan();
        for (var i = 0; i < cover.Length; i++) cover[i] = pixels[i / side * bitmap.RowBytes + i % side] / 255f;
        return cover;
    }

    float[] Height()
    {
        var depth = DistanceField.To(i => cover[i] < .5f, side);
        var round = side * .05f;        // edges are rounded this far in, then the ground rises slowly
        var heights = new float[depth.Length];
        for (var i = 0; i < heights.Length; i++)
        {
            var edge = 1 - MathF.Min(depth[i] / round, 1);
            heights[i] = depth[i] <= 0 ? 0 : round * .9f * MathF.Sqrt(1 - edge * edge) + depth[i] * .28f;
        }
        for (var pass = 0; pass < 2; pass++) heights = Smooth(heights);
        return heights;
    }

    float[] Smooth(float[] field)
    {
        var smooth = (float[])field.Clone();
        for (var y = 1; y < side - 1; y++)
            for (var x = 1; x < side - 1; x++)
            {
                var i = y * side + x;
                smooth[i] = (field[i] * 4 + 2 * (field[i - 1] + field[i + 1] + field[i - side] + field[i + side])
                    + field[i - side - 1] + field[i - side + 1] + field[i + side - 1] + field[i + side + 1]) / 16;
            }
        return smooth;
    }

    /// <summary>The outline with its thin gaps closed: they become dark grooves instead of holes.</summary>
    float[] Body()
    {
        var gap = side * .022f;
        var outside = DistanceField.To(i => cover[i] >= .5f, side);
        var back = DistanceField.To(i => outside[i] > gap, side);
        for (var i = 0; i < back.Length; i++) back[i] = Math.Clamp(back[i] - gap + 1.6f + side * .004f, 0, 1);
        return back;
    }

    SKBitmap Paint()
    {
        var pixels = new byte[side * side * 4];
        for (var y = 1; y < side - 1; y++)
            for (var x = 1; x < side - 1; x++)
            {
                var i = y * side + x;
                var alpha = MathF.Max(cover[i], body[i]);
                if (alpha <= 0) continue;
                var material = materials[i];
                var color = Vector3.Lerp(material.Dark * .42f, Light(material, i, y), cover[i]);
                color = Vector3.Clamp(color, Vector3.Zero, Vector3.One) * alpha * 255;
                (pixels[i * 4], pixels[i * 4 + 1], pixels[i * 4 + 2], pixels[i * 4 + 3]) =
                    ((byte)color.X, (byte)color.Y, (byte)color.Z, (byte)(alpha * 255));
            }
        var bitmap = new SKBitmap(new SKImageInfo(side, side, SKColorType.Rgba8888, SKAlphaType.Premul));
        Marshal.Copy(pixels, 0, bitmap.GetPixels(), pixels.Length);
        return bitmap;
    }

    Vector3 Light(Material material, int i, int y)
    {
        var normal = Vector3.Normalize(new(-(height[i + 1] - height[i - 1]) * .62f, -(height[i + side] - height[i - side]) * .62f, 1));
        var light = (.5f + .5f * Vector3.Dot(normal, sun)) * .92f + .08f * (1 - (float)y / side) - .06f;
        if (material.Mirror > 0)
        {
            // Polished things show bands of a bright sky and a dark ground.
            var seen = Vector3.Reflect(-Vector3.UnitZ, normal);
            var sky = .5f - .5f * seen.Y;
            var band = .5f + .5f * MathF.Sin((seen.Y * 2.1f + seen.X * 1.2f + .35f) * 3.2f);
            light = float.Lerp(light, sky * .45f + band * .55f, .42f * material.Mirror);
        }
        var rim = MathF.Max(0, Vector3.Dot(normal, rimLight));
        return material.Lit(Math.Clamp(light, 0, 1))
            + new Vector3(MathF.Pow(MathF.Max(0, Vector3.Dot(normal, gleam)), 40) * material.Gloss * .75f)
            + material.Light * rim * rim * .28f;
    }
}
