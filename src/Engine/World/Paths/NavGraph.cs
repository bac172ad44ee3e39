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

    static readonly PerGame<NavGraph?> current = new();

    readonly record struct Request(Vector3 From, Vector3 To, Action<List<Vector3>> Done, int Frame);

    readonly Queue<Request> requests = new();
    GroundSurvey? survey;

    /// <summary>The ground as it stands in the scene.</summary>
    sealed class Scene : IFooting
    {
        public static readonly Scene Present = new();

        public bool FindBelow(Vector3 above, out Vector3 ground)
        {
            var isFound = Physics.Raycast(above, -Vector3.UnitY, out var hit, 2000, GroundMask);
            ground = hit.Point;
            return isFound;
        }

        public bool IsBlocked(Vector3 ground, float from, float to, float radius) => Physics.IsBlocked(ground, from, to, radius, ObstacleMask);
    }

    /// <summary>The running game's graph. It stays from scene to scene, so that no search loses its answer.</summary>
    public static NavGraph Current
    {
        get
        {
            if (current.Value.Alive() is { } known) return known;
            return current.Value = new SceneObject("Paths") { KeepAcrossScenes = true }.Add<NavGraph>();
        }
    }

    public bool IsScanned => survey != null;
    public int Columns => survey?.Grid.Columns ?? 0;

    /// <summary>Lays a new grid over an area of the ground.</summary>
    /// <param name="inside">Leaves out points for which it says no.</param>
    public void Scan(Rect area, float cellSize = 0.5f, Func<Vector3, bool>? inside = null) => survey = new GroundSurvey(area, cellSize, Scene.Present, inside);

    /// <summary>Takes what was found out about a ground before it stood in the scene.</summary>
    internal void Take(GroundSurvey made) => survey = made;

    /// <summary>Looks at the whole ground again.</summary>
    public void Rescan() => survey?.Look(Scene.Present);

    /// <summary>Looks again at the ground in and just around a box, as when a gate has opened.</summary>
    public void Rescan(Bounds box)
    {
        if (!box.IsEmpty) survey?.Look(Scene.Present, box);
    }

    public NavNode Nearest(Vector3 position)
    {
        if (survey == null) return new NavNode(position, true);
        var node = survey.Nearest(position);
        return new NavNode(survey.PointOf(node), survey.Grid.IsOpen(node));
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
        if (survey == null) return [from, to];
        var grid = survey.Grid;
        var start = grid.NearestOpen(survey.Nearest(from));
        if (start < 0) return [];
        var goal = grid.NearestOpenInReach(survey.Nearest(to), start);
        List<Vector3> path = [from];
        foreach (var node in grid.Search(start, goal)) path.Add(survey.PointOf(node));
        // The way ends where it was asked to, not in the middle of that cell.
        var end = survey.Cell(to) == (goal % Columns, goal / Columns) ? to with { Y = survey.HeightOf(goal) } : survey.PointOf(goal);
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
}
