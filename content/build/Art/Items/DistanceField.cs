namespace Bannerhall.ContentBuilder;

/// <summary>Distances on a square grid, exact, in time linear in its cells (Felzenszwalb and Huttenlocher).</summary>
static class DistanceField
{
    const float Far = 1e12f;

    /// <summary>How far each cell is from the next one for which <paramref name="isGoal"/> holds.</summary>
    public static float[] To(Func<int, bool> isGoal, int side)
    {
        var field = new float[side * side];
        for (var i = 0; i < field.Length; i++) field[i] = isGoal(i) ? 0 : Far;

        var line = new Line(side);
        for (var x = 0; x < side; x++) line.Spread(field, x, side);
        for (var y = 0; y < side; y++) line.Spread(field, y * side, 1);
        for (var i = 0; i < field.Length; i++) field[i] = MathF.Sqrt(field[i]);
        return field;
    }

    /// <summary>One row or column: the lower envelope of a parabola over each cell.</summary>
    sealed class Line(int length)
    {
        readonly int[] foot = new int[length];
        readonly float[] from = new float[length + 1], result = new float[length];

        public void Spread(float[] field, int start, int step)
        {
            var last = 0;
            (foot[0], from[0], from[1]) = (0, float.NegativeInfinity, float.PositiveInfinity);
            for (var q = 1; q < length; q++)
            {
                var cut = Cut(q, foot[last]);
                while (cut <= from[last]) cut = Cut(q, foot[--last]);
                last++;
                (foot[last], from[last], from[last + 1]) = (q, cut, float.PositiveInfinity);
            }

            var at = 0;
            for (var q = 0; q < length; q++)
            {
                while (from[at + 1] < q) at++;
                float away = q - foot[at];
                result[q] = away * away + field[start + foot[at] * step];
            }
            for (var q = 0; q < length; q++) field[start + q * step] = result[q];

            float Cut(int q, int p) =>
                (float)((field[start + q * step] + (double)q * q - field[start + p * step] - (double)p * p) / (2.0 * (q - p)));
        }
    }
}
