namespace Bannerhall.Game;

/// <summary>Whether points lie in plane shapes. Edges count as inside.</summary>
public static class Geometric
{
    /// <summary>Three corners in a plane.</summary>
    public readonly record struct Triangle(float x1, float y1, float x2, float y2, float x3, float y3);

    /// <summary>Seen from above; the corners go round.</summary>
    public static bool IsWithinRect(Vector3 p, Vector3 p1, Vector3 p2, Vector3 p3, Vector3 p4)
    {
        return Cross(p, p2, p1) * Cross(p, p3, p4) <= 0 && Cross(p, p2, p3) * Cross(p, p1, p4) <= 0;

        static float Cross(Vector3 a, Vector3 b, Vector3 c) => (a.X - b.X) * (c.Z - b.Z) - (c.X - b.X) * (a.Z - b.Z);
    }

    public static bool IsWithinRect(float r0x, float r0y, float r1x, float r1y, float r2x, float r2y, float r3x, float r3y, float px, float py) =>
        IsWithinTriangle(r0x, r0y, r1x, r1y, r2x, r2y, px, py) || IsWithinTriangle(r0x, r0y, r3x, r3y, r2x, r2y, px, py);

    public static bool IsWithinTriangle(float x1, float y1, float x2, float y2, float x3, float y3, float px, float py)
    {
        var area = (y1 - y3) * (x2 - x3) + (y2 - y3) * (x3 - x1);
        return ((x2 - x3) * (py - y3) + (y2 - y3) * (x3 - px)) / area >= 0
            && ((x3 - x1) * (py - y1) + (y3 - y1) * (x1 - px)) / area >= 0
            && ((x1 - x2) * (py - y2) + (y1 - y2) * (x2 - px)) / area >= 0;
    }

    public static bool IsWithinCircle(float cx, float cy, float radius, float px, float py) =>
        Vector2.Distance(new(cx, cy), new(px, py)) <= radius;

    public static float Multiply(Vector2 p1, Vector2 p2, Vector2 p0) => (p1.X - p0.X) * (p2.Y - p0.Y) - (p2.X - p0.X) * (p1.Y - p0.Y);

    /// <summary>The isosceles triangle with its tip at a point, lying along a direction.</summary>
    /// <param name="angle">At the tip, in degrees.</param>
    public static Triangle GetTriangle(float px, float py, float radian1, float angle, float middle_length)
    {
        var half = angle / 180 * 0.5f * MathF.PI;
        var side = middle_length / MathF.Cos(half);
        var ((sin1, cos1), (sin2, cos2)) = (MathF.SinCos(radian1 - half), MathF.SinCos(radian1 + half));
        return new(px + side * cos1, py + side * sin1, px + side * cos2, py + side * sin2, px, py);
    }

    /// <param name="angle">The opening, in degrees.</param>
    /// <param name="middle">Where the sector's middle line points, in radians from the x axis.</param>
    public static bool IsWithinSector(Vector3 center, float radius, float angle, float middle, Vector3 point)
    {
        var isNear = IsWithinCircle(center.X, center.Z, radius, point.X, point.Z);
        if (!isNear || angle is <= 0 or > 360) return false;
        if (angle == 360) return true;
        if (angle == 180)
        {
            var way = MathF.Atan2(point.Z - center.Z, point.X - center.X);
            return MathF.Abs((way < 0 ? way + MathF.Tau : way) - middle) <= MathF.PI / 2;
        }
        if (angle < 180) return Has(GetTriangle(center.X, center.Z, middle, angle, radius));
        return !Has(GetTriangle(center.X, center.Z, (middle + MathF.PI) % MathF.Tau, angle, radius));

        bool Has(Triangle t) => IsWithinTriangle(t.x1, t.y1, t.x2, t.y2, t.x3, t.y3, point.X, point.Z);
    }
}
