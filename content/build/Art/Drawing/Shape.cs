using SkiaSharp;

namespace Bannerhall.ContentBuilder;

static class Shape
{
    public static SKPath Svg(string data) => SKPath.ParseSvgPathData(data) ?? throw new ArgumentException($"Not a path: {data}");

    public static SKPath Of(Action<SKPathBuilder> build)
    {
        using var path = new SKPathBuilder();
        build(path);
        return path.Detach();
    }

    public static SKPath Box(SKRect area, float corner = 0) => Of(path => path.AddRoundRect(area, corner, corner));

    public static SKPath Box(float x, float y, float width, float height, float corner = 0) =>
        Box(new SKRect(x, y, x + width, y + height), corner);

    public static SKPath Circle(float x, float y, float radius) => Of(path => path.AddCircle(x, y, radius));

    public static SKPath Oval(float x, float y, float halfWidth, float halfHeight) =>
        Of(path => path.AddOval(new SKRect(x - halfWidth, y - halfHeight, x + halfWidth, y + halfHeight)));

    public static SKPath Polygon(params (float X, float Y)[] corners) =>
        Of(path => path.AddPoly([.. corners.Select(static corner => new SKPoint(corner.X, corner.Y))], true));

    /// <summary>Wedges that start in one point.</summary>
    /// <param name="half">Half the angle of a wedge.</param>
    /// <param name="reach">The length of the wedge with a number.</param>
    public static SKPath Rays(float x, float y, int count, float half, Func<int, float> reach) => Of(path =>
    {
        for (var i = 0; i < count; i++)
        {
            var (angle, length) = (i * MathF.Tau / count + .12f, reach(i));
            path.MoveTo(x, y);
            path.LineTo(x + MathF.Cos(angle - half) * length, y + MathF.Sin(angle - half) * length);
            path.LineTo(x + MathF.Cos(angle + half) * length, y + MathF.Sin(angle + half) * length);
            path.Close();
        }
    });

    /// <summary>A star that stands on two points.</summary>
    /// <param name="waist">Radius of the inner corners, as a part of the outer radius.</param>
    public static SKPath Star(float x, float y, float radius, int points = 5, float waist = .45f)
    {
        var corners = new (float, float)[points * 2];
        for (var i = 0; i < corners.Length; i++)
        {
            var angle = MathF.PI * i / points - MathF.PI / 2;
            var reach = i % 2 == 0 ? radius : radius * waist;
            corners[i] = (x + MathF.Cos(angle) * reach, y + MathF.Sin(angle) * reach);
        }
        return Polygon(corners);
    }

    public static SKRect Inset(this SKRect area, float by) => new(area.Left + by, area.Top + by, area.Right - by, area.Bottom - by);
}
