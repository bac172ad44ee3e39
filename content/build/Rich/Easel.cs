/*
 * Draws triangles into a picture in software, with a depth buffer and several samples a pixel.
 * Draw first builds the shadow map from all facets, then projects each facet and lets Fill call
 * back for every sample it covers; the callback tests depth, reads the texture and lights the
 * spot. Fill serves the shadow map too, which uses it without perspective. Light is reckoned in
 * linear values, and Developed turns them into bytes at the end.
 */
using System.Numerics;
using Bannerhall.Engine;

namespace Bannerhall.ContentBuilder;

/// <summary>
/// Paints facets without a graphics card: a warm light with shadows from the upper left, the sky's light from above, and
/// a bright rim from behind.
/// </summary>
sealed class Easel(int width, int height, Vector3 eye, Vector3 goal, float view)
{
    const int Fine = 2;                 // samples across a pixel
    const int ShadowSize = 2048;

    static readonly Vector3 light = Vector3.Normalize(new Vector3(0.75f, 0.75f, 0.7f));
    static readonly Vector3 behind = Vector3.Normalize(new Vector3(-0.7f, 0.9f, -0.6f));
    /// <summary>
    /// Undoes the 2.2 gamma of picture bytes, so that light can be added and multiplied; Film puts
    /// the gamma back.
    /// </summary>
    static readonly float[] linear = [.. Enumerable.Range(0, 256).Select(static value => MathF.Pow(value / 255f, 2.2f))];

    readonly int across = width * Fine, down = height * Fine;

    /// <summary>
    /// Receives one covered sample: its place, the shares of the three corners and its depth.
    /// </summary>
    delegate void Spot(int x, int y, float a, float b, float c, float depth);

    public Paint Draw(List<Facet> facets)
    {
        var forward = (goal - eye).Normalized();
        // The look must not go straight up or down, for then this cross product is zero.
        var right = Vector3.Cross(Vector3.UnitY, forward).Normalized();
        var up = Vector3.Cross(forward, right);
        // Samples to a unit of width at depth 1; view is the whole upright angle in degrees. With
        // 1000 samples down and 90 degrees it is 500 / tan 45 = 500.
        var zoom = down / 2f / MathF.Tan(view * Maths.DegToRad / 2);
        var shadows = new Shadows(facets);
        var depths = new float[across * down];
        Array.Fill(depths, float.MaxValue);
        var colors = new Vector4[across * down];

        foreach (var facet in facets)
        {
            Vector3 a = Seen(facet.A.At), b = Seen(facet.B.At), c = Seen(facet.C.At);
            // A facet with a corner behind the eye or very close to it is dropped whole, since the
            // division by depth makes no usable place on the picture there.
            if (a.Z < 0.05f || b.Z < 0.05f || c.Z < 0.05f) continue;
            Fill(a, b, c, across, down, true, (x, y, wa, wb, wc, depth) =>
            {
                var place = y * across + x;
                if (depth >= depths[place]) return;
                var dot = Dot.Mix(facet.A, facet.B, facet.C, wa, wb, wc);
                var skin = Sample(facet.Paint, dot.Uv);
                // See-through spots leave before the depth is written, so that whatever lies
                // behind them can still be painted, in whatever order the facets come.
                if (skin.W < 0.5f) return;
                depths[place] = depth;
                // The 1 at the end marks the sample as covered; Developed counts these marks.
                colors[place] = new Vector4(Lit(dot, new Vector3(skin.X, skin.Y, skin.Z) * dot.Tint), 1);
            });
        }
        return Developed(colors);

        Vector3 Seen(Vector3 at)
        {
            var way = at - eye;
            var depth = Vector3.Dot(way, forward);
            return new Vector3(across / 2f + Vector3.Dot(way, right) * zoom / depth, down / 2f - Vector3.Dot(way, up) * zoom / depth, depth);
        }

        Vector3 Lit(in Dot dot, Vector3 color)
        {
            var normal = dot.Normal.Normalized();
            var toEye = (eye - dot.At).Normalized();
            // Surfaces seen from behind are lit as if they faced the eye. The margin spares mixed
            // normals near the outline, which may lean away a little.
            if (Vector3.Dot(normal, toEye) < -0.15f) normal = -normal;
            // The light reaches a little past the edge of the lit side: it ends where the dot
            // product is about -0.18 instead of 0.
            var sun = MathF.Max(0, Vector3.Dot(normal, light) * 0.85f + 0.15f);
            if (sun > 0) sun *= shadows.LightAt(dot.At, normal);
            var sky = Vector3.Lerp(new Vector3(0.2f, 0.16f, 0.15f), new Vector3(0.4f, 0.43f, 0.54f), normal.Y / 2 + 0.5f);
            // Near 0 where the surface faces the eye and 1 at the outline; the third power keeps
            // the rim narrow, as 0.5 leaves only 0.125.
            var edge = 1 - MathF.Max(0, Vector3.Dot(normal, toEye));
            var rim = edge * edge * edge * MathF.Max(0, Vector3.Dot(normal, behind) * 0.6f + normal.Y * 0.4f);
            // Multiplied by sun, so that there is no gleam in the shadow.
            var gleam = MathF.Pow(MathF.Max(0, Vector3.Dot(normal, (toEye + light).Normalized())), 28) * 0.25f * sun;
            return (color * (sky + new Vector3(1.6f, 1.45f, 1.22f) * sun) + new Vector3(1.15f, 0.9f, 0.62f) * rim + new Vector3(gleam)) * 1.12f;
        }
    }

    static Vector4 Sample(Paint paint, Vector2 uv)
    {
        // Pixel centres lie at halves: at 0.5 on a picture 4 wide, x is 1.5, an equal mix of
        // pixels 1 and 2. The place itself wraps round, but the neighbours taken for mixing stop
        // at the border.
        float x = (uv.X - MathF.Floor(uv.X)) * paint.Width - 0.5f, y = (uv.Y - MathF.Floor(uv.Y)) * paint.Height - 0.5f;
        int left = (int)MathF.Floor(x), top = (int)MathF.Floor(y);
        return Vector4.Lerp(Vector4.Lerp(Pixel(left, top), Pixel(left + 1, top), x - left), Vector4.Lerp(Pixel(left, top + 1), Pixel(left + 1, top + 1), x - left), y - top);

        Vector4 Pixel(int px, int py)
        {
            var at = (Math.Clamp(py, 0, paint.Height - 1) * paint.Width + Math.Clamp(px, 0, paint.Width - 1)) * 4;
            return new Vector4(linear[paint.Pixels[at]], linear[paint.Pixels[at + 1]], linear[paint.Pixels[at + 2]], paint.Pixels[at + 3] / 255f);
        }
    }

    Paint Developed(Vector4[] colors)
    {
        var pixels = new byte[width * height * 4];
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                var sum = Vector4.Zero;
                for (var i = 0; i < Fine * Fine; i++)
                {
                    var color = colors[(y * Fine + i / Fine) * across + x * Fine + i % Fine];
                    // Each sample goes through the film curve before it is averaged; otherwise one
                    // very bright sample would outweigh the rest at an edge.
                    if (color.W > 0) sum += new Vector4(Film(color.X), Film(color.Y), Film(color.Z), 1);
                }
                if (sum.W == 0) continue;
                var to = (y * width + x) * 4;
                // Divides by the covered samples only, so empty ones do not darken the edge. With
                // three of four covered the opacity is 191 and the colour is the mean of the
                // three.
                for (var k = 0; k < 3; k++) pixels[to + k] = (byte)(255 * sum[k] / sum.W);
                pixels[to + 3] = (byte)(255 * sum.W / (Fine * Fine));
            }
        return new Paint(width, height, pixels);
    }

    // Bright places run softly into white, as on film.
    static float Film(float value) => MathF.Pow(MathF.Min(1, value * (2.51f * value + 0.03f) / (value * (2.43f * value + 0.59f) + 0.14f)), 1 / 2.2f);

    static void Fill(Vector3 a, Vector3 b, Vector3 c, int width, int height, bool isFar, Spot spot)
    {
        // Twice the area, with a sign for the winding. Dividing by it makes the shares inside
        // positive for either winding, so both sides of a facet are drawn.
        var area = (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
        if (MathF.Abs(area) < 1e-9f) return;
        // The box is cut to the picture; for a triangle wholly outside it is empty and the loops
        // do not run.
        int left = Math.Max(0, (int)MathF.Min(a.X, MathF.Min(b.X, c.X))), right = Math.Min(width - 1, (int)MathF.Max(a.X, MathF.Max(b.X, c.X)) + 1);
        int top = Math.Max(0, (int)MathF.Min(a.Y, MathF.Min(b.Y, c.Y))), low = Math.Min(height - 1, (int)MathF.Max(a.Y, MathF.Max(b.Y, c.Y)) + 1);
        for (var y = top; y <= low; y++)
            for (var x = left; x <= right; x++)
            {
                float px = x + 0.5f, py = y + 0.5f;
                var wa = ((b.X - px) * (c.Y - py) - (b.Y - py) * (c.X - px)) / area;
                var wb = ((c.X - px) * (a.Y - py) - (c.Y - py) * (a.X - px)) / area;
                var wc = 1 - wa - wb;
                if (wa < 0 || wb < 0 || wc < 0) continue;
                if (!isFar)
                {
                    spot(x, y, wa, wb, wc, wa * a.Z + wb * b.Z + wc * c.Z);
                    continue;
                }
                // On the picture 1/depth changes evenly, not depth itself. Halfway between corners
                // at depths 1 and 3 this gives depth 1 / (0.5 + 0.1667) = 1.5 and shares of 0.75
                // and 0.25.
                float fa = wa / a.Z, fb = wb / b.Z, fc = wc / c.Z, depth = 1 / (fa + fb + fc);
                spot(x, y, fa * depth, fb * depth, fc * depth, depth);
            }
    }

    /// <summary>How far the light gets, seen from where it comes.</summary>
    sealed class Shadows
    {
        readonly Vector3 right = Vector3.Cross(Vector3.UnitY, -light).Normalized(), up, low;
        readonly float scale;
        readonly float[] depths = new float[ShadowSize * ShadowSize];

        public Shadows(List<Facet> facets)
        {
            up = Vector3.Cross(-light, right);
            var box = Bounds.Empty;
            foreach (var facet in facets) box.Add(Raw(facet.A.At));
            // low and scale must be set before At is used below. The margin of 0.1 on each side
            // keeps all corners inside the map: a box 1.8 wide gets a scale of 1024 and runs from
            // about 102 to 1946.
            low = box.Min - new Vector3(0.1f);
            scale = ShadowSize / (MathF.Max(box.Size.X, box.Size.Y) + 0.2f);
            Array.Fill(depths, float.MaxValue);
            foreach (var facet in facets)
                Fill(At(facet.A.At), At(facet.B.At), At(facet.C.At), ShadowSize, ShadowSize, false, (x, y, _, _, _, depth) =>
                {
                    // Keeps what is nearest to the light. Textures are not looked at, so
                    // see-through parts cast shadows as well.
                    ref var known = ref depths[y * ShadowSize + x];
                    if (depth < known) known = depth;
                });
        }

        public float LightAt(Vector3 place, Vector3 normal)
        {
            // Moved a little off the surface, and compared with a margin below, so that a surface
            // does not shade itself through the coarseness of the map.
            var at = At(place + normal * 0.012f);
            float sum = 0;
            for (var y = -2; y <= 2; y++)
                for (var x = -2; x <= 2; x++)
                {
                    // Asks 5 x 5 places three apart, which softens the border: 10 lit ones give
                    // 0.4.
                    int px = Math.Clamp((int)at.X + x * 3, 0, ShadowSize - 1), py = Math.Clamp((int)at.Y + y * 3, 0, ShadowSize - 1);
                    if (at.Z - 0.012f <= depths[py * ShadowSize + px]) sum++;
                }
            return sum / 25;
        }

        Vector3 Raw(Vector3 at) => new(Vector3.Dot(at, right), Vector3.Dot(at, up), Vector3.Dot(at, -light));

        Vector3 At(Vector3 at)
        {
            var raw = Raw(at);
            return new Vector3((raw.X - low.X) * scale, (raw.Y - low.Y) * scale, raw.Z);
        }
    }
}
