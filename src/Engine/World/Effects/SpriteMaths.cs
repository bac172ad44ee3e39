namespace Bannerhall.Engine;

/// <summary>Small shapes to draw sprites with. Places run from -1 to 1 with y up; results from 0 to 1.</summary>
static class SpriteMaths
{
    public static float Soft(float from, float to, float value)
    {
        var t = Maths.Clamp01((value - from) / (to - from));
        return t * t * (3 - 2 * t);
    }

    /// <summary>1 within a distance, fading out over a width.</summary>
    public static float Inside(float distance, float radius, float fade) => 1 - Soft(radius - fade, radius + fade, distance);

    public static float Length(float x, float y) => MathF.Sqrt(x * x + y * y);

    public static float Glow(float x, float y, float power) => MathF.Pow(MathF.Max(0, 1 - Length(x, y)), power);

    /// <summary>A thin circle.</summary>
    public static float Ring(float x, float y, float radius, float width) => 1 - Soft(0, width, MathF.Abs(Length(x, y) - radius));

    /// <summary>Distance to the line between two places.</summary>
    public static float ToLine(float x, float y, float ax, float ay, float bx, float by)
    {
        float px = x - ax, py = y - ay, dx = bx - ax, dy = by - ay;
        var along = Maths.Clamp01((px * dx + py * dy) / (dx * dx + dy * dy));
        return Length(px - dx * along, py - dy * along);
    }

    public static float Line(float x, float y, float ax, float ay, float bx, float by, float width) => 1 - Soft(0, width, ToLine(x, y, ax, ay, bx, by));

    /// <summary>A shape with equal arms, such as a star: the radius it has in the direction of a place.</summary>
    public static float Star(float x, float y, int arms, float outer, float inner)
    {
        var angle = MathF.Atan2(x, y) / MathF.Tau * arms;
        var aside = 1 - MathF.Abs(angle - MathF.Round(angle)) * 2;
        return inner + (outer - inner) * aside * aside * aside * aside;
    }

    public static (float X, float Y) Turn(float x, float y, float turns)
    {
        var (sin, cos) = MathF.SinCos(turns * MathF.Tau);
        return (x * cos - y * sin, x * sin + y * cos);
    }

    public static float Noise(float x, float y)
    {
        float fx = MathF.Floor(x), fy = MathF.Floor(y), u = x - fx, v = y - fy;
        u = u * u * (3 - 2 * u);
        v = v * v * (3 - 2 * v);
        int ix = (int)fx, iy = (int)fy;
        var low = Hash(ix, iy) + (Hash(ix + 1, iy) - Hash(ix, iy)) * u;
        var high = Hash(ix, iy + 1) + (Hash(ix + 1, iy + 1) - Hash(ix, iy + 1)) * u;
        return low + (high - low) * v;
    }

    /// <summary>Noise of several sizes on top of each other.</summary>
    public static float Clouds(float x, float y)
    {
        float sum = 0, weight = 0.5f;
        for (var i = 0; i < 4; i++, weight /= 2)
        {
            sum += Noise(x, y) * weight;
            x = x * 2 + 13;
            y = y * 2 + 7;
        }
        return sum / 0.9375f;
    }

    public static float Hash(int x, int y)
    {
        var h = (uint)x * 374761393u + (uint)y * 668265263u;
        h = (h ^ h >> 13) * 1274126177u;
        return ((h ^ h >> 16) & 0xFFFFFF) / (float)0xFFFFFF;
    }
}
