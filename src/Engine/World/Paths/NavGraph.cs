using System.Numerics;

namespace Bannerhall.Engine;

public readonly record struct NavNode(Vector3 Position, bool IsWalkable);

/// <summary>
/// Where units can walk: a grid of points laid on the ground. Until one is scanned everything is open and ways are
/// straight.
/// </summary>
public sealed class NavGraph : Component
{
    /// <summary>Layers that carry feet, and layers that stand in the way.</summary>
    public static readonly uint GroundMask = Layers.Mask("Ground", "Ground2", "T4MObj");
    public static readonly uint ObstacleMask = Layers.Mask(Layers.Default);

    const float StepHeight = 0.4f, BodyHeight = 1.8f, SteepestStep = 0.8f;

    static readonly PerGame<NavGraph?> current = new();

    readonly record struct Request(Vector3 From, Vector3 To, Action<List<Vector3>> Done, int Frame);

    readonly Queue<Request> requests = new();
    GridSearch grid = new(0, 0);
    float[] heights = [];
    Vector2 corner;
    float cell = 0.5f;
    Func<Vector3, bool>? isInside;

    /// <summary>The running game's graph. It stays from scene to scene, so that no search loses its answer.</summary>
    public static NavGraph Current
    {
        get
        {
            if (current.Value.Alive() is { } known) return known;
            return current.Value = new SceneObject("Paths") { KeepAcrossScenes = true }.Add<NavGraph>();
        }
    }

    public bool IsScanned => heights.Length > 0;
    public int Columns => grid.Columns;
    public int Rows => grid.Rows;

    /// <summary>Lays a new grid over an area of the ground.</summary>
    /// <param name="inside">Leaves out points for which it says no.</param>
    public void Scan(Rect area, float cellSize = 0.5f, Func<Vector3, bool>? inside = null)
    {
        cell = cellSize;
        corner = new Vector2(area.X, area.Y);
        isInside = inside;
        grid = new GridSearch(Math.Max(1, (int)MathF.Ceiling(area.Width / cell)), Math.Max(1, (int)MathF.Ceiling(area.Height / cell)));
        heights = new float[grid.Columns * grid.Rows];
        Rescan();
    }

    /// <summary>Looks at the whole ground again.</summary>
    public void Rescan() => Rescan(0, 0, Columns - 1, Rows - 1);

    /// <summary>Looks again at the ground in and just around a box, as when a gate has opened.</summary>
    public void Rescan(Bounds box)
    {
        if (!IsScanned || box.IsEmpty) return;
        var (left, low) = Cell(box.Min);
        var (right, high) = Cell(box.Max);
        Rescan(Math.Max(0, left - 1), Math.Max(0, low - 1), Math.Min(Columns - 1, right + 1), Math.Min(Rows - 1, high + 1));
    }

    /// <summary>Forgets the scan: everything is open again.</summary>
    public void Clear()
    {
        heights = [];
        grid = new GridSearch(0, 0);
    }

    public NavNode Nearest(Vector3 position)
    {
        if (!IsScanned) return new NavNode(position, true);
        var (x, y) = Cell(position);
        var node = Math.Clamp(y, 0, Rows - 1) * Columns + Math.Clamp(x, 0, Columns - 1);
        return new NavNode(PointOf(node), grid.IsOpen(node));
    }

    /// <summary>
    /// Finds a way. The callback is called exactly once, in the next frame before anything moves and in the order of
    /// the requests, with the corners from start to end; the list is empty when there is no way at all. A goal that
    /// can't be walked on is replaced by the nearest place that can be reached.
    /// </summary>
    public void Search(Vector3 from, Vector3 to, Action<List<Vector3>> done) =>
        requests.Enqueue(new Request(from, to, done, Object.Game.Clock.Frame));

    /// <summary>Finds a way at once.</summary>
    public List<Vector3> FindPath(Vector3 from, Vector3 to)
    {
        if (!IsScanned) return [from, to];
        var start = grid.NearestOpen(Clamped(from));
        if (start < 0) return [];
        var goal = grid.NearestOpenInReach(Clamped(to), start);
        List<Vector3> path = [from];
        foreach (var node in grid.Search(start, goal)) path.Add(PointOf(node));
        // The way ends where it was asked to, not in the middle of that cell.
        var end = Cell(to) == (goal % Columns, goal / Columns) ? to with { Y = heights[goal] } : PointOf(goal);
        if (path.Count > 1) path[^1] = end;
        else path.Add(end);
        return path;
    }

    protected override void Update()
    {
        while (requests.TryPeek(out var request) && request.Frame < Object.Game.Clock.Frame)
        {
            requests.Dequeue();
            try
            {
                request.Done(FindPath(request.From, request.To));
            }
            catch (Exception error)
            {
                // One listener's fault must not cost the others their answers.
                Log.Exception(error);
            }
        }
    }

    void Rescan(int left, int low, int right, int high)
    {
        for (var y = low; y <= high; y++)
            for (var x = left; x <= right; x++)
            {
                var node = y * Columns + x;
                grid.SetOpen(node, Look(x, y, out heights[node]));
            }
        for (var y = low; y <= high; y++)
            for (var x = left; x <= right; x++)
                if (IsLedge(x, y)) grid.SetOpen(y * Columns + x, false);
        grid.FindIslands();
    }

    bool Look(int x, int y, out float height)
    {
        height = 0;
        var above = new Vector3(corner.X + (x + 0.5f) * cell, 1000, corner.Y + (y + 0.5f) * cell);
        if (!Physics.Raycast(above, -Vector3.UnitY, out var ground, 2000, GroundMask)) return false;
        height = ground.Point.Y;
        if (isInside != null && !isInside(ground.Point)) return false;
        // A little more than half a cell around: no wall is so thin that it slips between two points.
        return !Physics.IsBlocked(ground.Point, StepHeight, BodyHeight, cell / 2 + 0.05f, ObstacleMask);
    }

    bool IsLedge(int x, int y)
    {
        var height = heights[y * Columns + x];
        return x + 1 < Columns && Drops(y * Columns + x + 1) || y + 1 < Rows && Drops((y + 1) * Columns + x);

        bool Drops(int other) => grid.IsOpen(other) && height - heights[other] > SteepestStep;
    }

    (int X, int Y) Cell(Vector3 p) => ((int)MathF.Floor((p.X - corner.X) / cell), (int)MathF.Floor((p.Z - corner.Y) / cell));

    int Clamped(Vector3 p)
    {
        var (x, y) = Cell(p);
        return Math.Clamp(y, 0, Rows - 1) * Columns + Math.Clamp(x, 0, Columns - 1);
    }

    Vector3 PointOf(int node) =>
        new(corner.X + (node % Columns + 0.5f) * cell, heights[node], corner.Y + (node / Columns + 0.5f) * cell);
}
