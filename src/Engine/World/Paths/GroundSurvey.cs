using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>What carries feet, and what stands in their way.</summary>
interface IFooting
{
    bool FindBelow(Vector3 above, out Vector3 ground);

    /// <summary>Whether somebody upright at a point of the ground would touch anything between two heights.</summary>
    bool IsBlocked(Vector3 ground, float from, float to, float radius);
}

/// <summary>A grid of points laid on an area of the ground: how high each lies, and whether one can stand there.</summary>
sealed class GroundSurvey
{
    const float StepHeight = 0.4f, BodyHeight = 1.8f, SteepestStep = 0.8f;

    readonly Vector2 corner;
    readonly float cell;
    readonly float[] heights;
    readonly Func<Vector3, bool>? isInside;

    public readonly GridSearch Grid;

    /// <param name="inside">Leaves out points for which it says no.</param>
    public GroundSurvey(Rect area, float cell, IFooting footing, Func<Vector3, bool>? inside = null)
    {
        (corner, this.cell, isInside) = (new Vector2(area.X, area.Y), cell, inside);
        Grid = new GridSearch(Math.Max(1, (int)MathF.Ceiling(area.Width / cell)), Math.Max(1, (int)MathF.Ceiling(area.Height / cell)));
        heights = new float[Grid.Columns * Grid.Rows];
        Look(footing);
    }

    public void Look(IFooting footing) => Look(footing, 0, 0, Grid.Columns - 1, Grid.Rows - 1);

    /// <summary>Looks again at the ground in and just around a box.</summary>
    public void Look(IFooting footing, Bounds box)
    {
        var (left, low) = Cell(box.Min);
        var (right, high) = Cell(box.Max);
        Look(footing, Math.Max(0, left - 1), Math.Max(0, low - 1), Math.Min(Grid.Columns - 1, right + 1), Math.Min(Grid.Rows - 1, high + 1));
    }

    void Look(IFooting footing, int left, int low, int right, int high)
    {
        for (var y = low; y <= high; y++)
            for (var x = left; x <= right; x++)
            {
                var node = y * Grid.Columns + x;
                Grid.SetOpen(node, CanStand(footing, x, y, out heights[node]));
            }
        for (var y = low; y <= high; y++)
            for (var x = left; x <= right; x++)
                if (IsLedge(x, y)) Grid.SetOpen(y * Grid.Columns + x, false);
        Grid.FindIslands();
    }

    bool CanStand(IFooting footing, int x, int y, out float height)
    {
        height = 0;
        if (!footing.FindBelow(new Vector3(corner.X + (x + 0.5f) * cell, 1000, corner.Y + (y + 0.5f) * cell), out var ground)) return false;
        height = ground.Y;
        if (isInside != null && !isInside(ground)) return false;
        // A little more than half a cell around: no wall is so thin that it slips between two points.
        return !footing.IsBlocked(ground, StepHeight, BodyHeight, cell / 2 + 0.05f);
    }

    bool IsLedge(int x, int y)
    {
        var height = heights[y * Grid.Columns + x];
        return x + 1 < Grid.Columns && Drops(y * Grid.Columns + x + 1) || y + 1 < Grid.Rows && Drops((y + 1) * Grid.Columns + x);

        bool Drops(int other) => Grid.IsOpen(other) && height - heights[other] > SteepestStep;
    }

    public float HeightOf(int node) => heights[node];

    public (int X, int Y) Cell(Vector3 p) => ((int)MathF.Floor((p.X - corner.X) / cell), (int)MathF.Floor((p.Z - corner.Y) / cell));

    public int Nearest(Vector3 p)
    {
        var (x, y) = Cell(p);
        return Math.Clamp(y, 0, Grid.Rows - 1) * Grid.Columns + Math.Clamp(x, 0, Grid.Columns - 1);
    }

    public Vector3 PointOf(int node) =>
        new(corner.X + (node % Grid.Columns + 0.5f) * cell, heights[node], corner.Y + (node / Grid.Columns + 0.5f) * cell);
}
