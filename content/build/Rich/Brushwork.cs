/*
 * Works out one table of weighted neighbours per call and uses it for each pixel. Apply asks
 * Touches for the table, walks over the picture and lets Stroke mix the colour of one place. It
 * reads from the given paint and writes into a new array, so painted places do not feed into later
 * ones. Opacity is copied as it is, which keeps the outline.
 */
using System.Numerics;

namespace Bannerhall.ContentBuilder;

/// <summary>
/// Makes a picture look painted: of eight soft sectors around each pixel the calmest ones give the colour, which leaves
/// flat strokes with sharp borders (a Kuwahara filter).
/// </summary>
static class Brushwork
{
    readonly record struct Touch(int X, int Y, float[] Shares);

    public static Paint Apply(Paint paint, int radius)
    {
        var touches = Touches(radius);
        var result = new byte[paint.Pixels.Length];
        for (var y = 0; y < paint.Height; y++)
            for (var x = 0; x < paint.Width; x++)
            {
                var at = (y * paint.Width + x) * 4;
                if (paint.Pixels[at + 3] == 0) continue;
                var color = Stroke(paint, touches, x, y);
                for (var k = 0; k < 3; k++) result[at + k] = (byte)Math.Clamp(color[k] * 255, 0, 255);
                result[at + 3] = paint.Pixels[at + 3];
            }
        return paint with { Pixels = result };
    }

    static Vector3 Stroke(Paint paint, Touch[] touches, int x, int y)
    {
        Span<Vector3> sums = stackalloc Vector3[8], squares = stackalloc Vector3[8];
        Span<float> weights = stackalloc float[8];
        sums.Clear();
        squares.Clear();
        weights.Clear();
        foreach (var touch in touches)
        {
            int px = x + touch.X, py = y + touch.Y;
            if (px < 0 || py < 0 || px >= paint.Width || py >= paint.Height) continue;
            var at = (py * paint.Width + px) * 4;
            // Neighbours less than half opaque are left out, so colours hidden under see-through
            // places do not seep in.
            if (paint.Pixels[at + 3] < 128) continue;
            var color = new Vector3(paint.Pixels[at], paint.Pixels[at + 1], paint.Pixels[at + 2]) / 255;
            for (var sector = 0; sector < 8; sector++)
            {
                var share = touch.Shares[sector];
                if (share == 0) continue;
                sums[sector] += color * share;
                squares[sector] += color * color * share;
                weights[sector] += share;
            }
        }
        var result = Vector3.Zero;
        float whole = 0;
        for (var sector = 0; sector < 8; sector++)
        {
            if (weights[sector] <= 0) continue;
            var mean = sums[sector] / weights[sector];
            // The mean of the squares less the square of the mean is the variance; rounding can
            // bring it just under zero, hence the Max before the root.
            var spread = squares[sector] / weights[sector] - mean * mean;
            // A deviation of 1/28 gives a calm of 1/2, twice that only 1/257, so a busy sector
            // hardly counts beside a calm one.
            var calm = 1 / (1 + MathF.Pow(MathF.Sqrt(MathF.Max(0, spread.X + spread.Y + spread.Z)) * 28, 8));
            result += mean * calm;
            whole += calm;
        }
        if (whole > 0) return result / whole;
        // No neighbour was opaque enough, so the pixel keeps its own colour.
        var own = (y * paint.Width + x) * 4;
        return new Vector3(paint.Pixels[own], paint.Pixels[own + 1], paint.Pixels[own + 2]) / 255;
    }

    static Touch[] Touches(int radius)
    {
        List<Touch> touches = [];
        for (var y = -radius; y <= radius; y++)
            for (var x = -radius; x <= radius; x++)
            {
                var away = MathF.Sqrt(x * x + y * y);
                if (away > radius + 0.3f) continue;
                var shares = new float[8];
                for (var sector = 0; sector < 8; sector++)
                {
                    // The remainder folds the angle into half a turn either way: for (1, -1) and
                    // sector 7, -45 - 315 = -360 degrees becomes 0, the middle of that sector.
                    var turn = MathF.Abs(MathF.IEEERemainder(MathF.Atan2(y, x) - sector * MathF.PI / 4, MathF.Tau));
                    // Between two sector centres the shares change in a straight line and add up
                    // to 1 before they fade with distance. The middle has no direction and gives
                    // each sector 1/8.
                    shares[sector] = (away < 0.5f ? 0.125f : MathF.Max(0, 1 - turn / (MathF.PI / 4))) * MathF.Exp(-away * away / (radius * radius * 0.5f));
                }
                touches.Add(new Touch(x, y, shares));
            }
        return [.. touches];
    }
}
