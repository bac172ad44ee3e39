using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>Cuts a picture into the quads of one sprite.</summary>
readonly ref struct PictureCutter(Shape shape, Rect area, SpriteInfo picture, uint color, bool flipX, bool flipY)
{
    const int MostTiles = 4096;

    public void Stretch() => Add(area, Vector2.Zero, Vector2.One);

    public void Slice() => Slice(area);

    /// <param name="shown">The part of the area that is drawn.</param>
    void Slice(Rect shown)
    {
        var border = picture.Border;
        if (border.IsNone)
        {
            Part(area, Vector2.Zero, Vector2.One, shown);
            return;
        }
        // Borders that don't fit side by side shrink together.
        var scale = MathF.Min(1, MathF.Min(area.Width / Math.Max(1, border.Left + border.Right), area.Height / Math.Max(1, border.Top + border.Bottom)));
        Span<float> x = [area.X, area.X + border.Left * scale, area.X + area.Width - border.Right * scale, area.X + area.Width];
        Span<float> y = [area.Y + area.Height, area.Y + area.Height - border.Top * scale, area.Y + border.Bottom * scale, area.Y];
        Span<float> u = [0, border.Left / (float)picture.Width, 1 - border.Right / (float)picture.Width, 1];
        Span<float> v = [0, border.Top / (float)picture.Height, 1 - border.Bottom / (float)picture.Height, 1];
        if (flipX) (x[1], x[2]) = (area.X + border.Right * scale, area.X + area.Width - border.Left * scale);
        if (flipY) (y[1], y[2]) = (area.Y + area.Height - border.Bottom * scale, area.Y + border.Top * scale);
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
            {
                var (fromU, toU) = flipX ? (u[3 - column], u[2 - column]) : (u[column], u[column + 1]);
                var (fromV, toV) = flipY ? (v[3 - row], v[2 - row]) : (v[row], v[row + 1]);
                Part(new Rect(x[column], y[row + 1], x[column + 1] - x[column], y[row] - y[row + 1]), new(fromU, fromV), new(toU, toV), shown);
            }
    }

    /// <summary>Adds what lies inside the shown part.</summary>
    void Part(Rect rect, Vector2 from, Vector2 to, Rect shown)
    {
        if (rect.Width <= 0 || rect.Height <= 0) return;
        float left = MathF.Max(rect.X, shown.X), right = MathF.Min(rect.Right, shown.Right);
        float low = MathF.Max(rect.Y, shown.Y), high = MathF.Min(rect.Bottom, shown.Bottom);
        if (left >= right || low >= high) return;
        var perUnit = (to - from) / new Vector2(rect.Width, rect.Height);
        shape.Add(new Rect(left, low, right - left, high - low),
            from + new Vector2(left - rect.X, rect.Bottom - high) * perUnit, from + new Vector2(right - rect.X, rect.Bottom - low) * perUnit, color);
    }

    public void Tile()
    {
        float width = Math.Max(1, picture.Width), height = Math.Max(1, picture.Height);
        if (area.Width / width * (area.Height / height) > MostTiles)
        {
            Stretch();
            return;
        }
        for (float top = 0; top < area.Height; top += height)
            for (float left = 0; left < area.Width; left += width)
            {
                var part = new Vector2(MathF.Min(width, area.Width - left), MathF.Min(height, area.Height - top));
                Add(new Rect(area.X + left, area.Y + area.Height - top - part.Y, part.X, part.Y), Vector2.Zero, part / new Vector2(width, height));
            }
    }

    public void Fill(FillDirection direction, float amount)
    {
        if (amount <= 0) return;
        if (amount >= 1)
        {
            Slice();
            return;
        }
        if (direction == FillDirection.Radial)
        {
            FillRound(amount);
            return;
        }
        if (!picture.Border.IsNone)
        {
            // A bar with round ends keeps them: the sliced picture is cut off where the value ends.
            Slice(Share(direction, amount));
            return;
        }
        if (direction == FillDirection.Horizontal) Add(Share(direction, amount), Vector2.Zero, new(amount, 1));
        else Add(Share(direction, amount), new(0, 1 - amount), Vector2.One);
    }

    Rect Share(FillDirection direction, float amount) =>
        direction == FillDirection.Horizontal ? area with { Width = area.Width * amount } : area with { Height = area.Height * amount };

    /// <summary>From twelve o'clock, clockwise: triangles from the middle to the edge, one for each eighth.</summary>
    void FillRound(float amount)
    {
        var end = amount * 8;
        for (var eighth = 0; eighth < end; eighth++)
        {
            var from = Edge(eighth);
            var to = Edge(MathF.Min(eighth + 1, end));
            shape.Add(new Quad { A = Point(Vector2.Zero), B = Point(from), C = Point(to), D = Point(to) });
        }
    }

    /// <summary>A point on the edge of the square from -1 to 1, by eighths of a turn.</summary>
    static Vector2 Edge(float eighths)
    {
        var (sin, cos) = MathF.SinCos(eighths * MathF.PI / 4);
        return new Vector2(sin, cos) / MathF.Max(MathF.Abs(sin), MathF.Abs(cos));
    }

    QuadPoint Point(Vector2 onSquare)
    {
        var share = (onSquare + Vector2.One) / 2;
        return new QuadPoint
        {
            Position = new Vector2(area.X, area.Y) + share * new Vector2(area.Width, area.Height),
            Texture = new Vector2(flipX ? 1 - share.X : share.X, flipY ? share.Y : 1 - share.Y),
            Color = color,
        };
    }

    void Add(Rect rect, Vector2 from, Vector2 to)
    {
        if (flipX) (from.X, to.X) = (1 - from.X, 1 - to.X);
        if (flipY) (from.Y, to.Y) = (1 - from.Y, 1 - to.Y);
        shape.Add(rect, from, to, color);
    }
}
