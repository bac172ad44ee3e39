using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>
/// Walks along searched paths. It never moves by itself: whoever owns the unit asks for a velocity each frame and
/// moves it, which also takes the agent from one corner of its path to the next and reports its arrival.
/// </summary>
public abstract class PathAgent : Component
{
    List<Vector3> path = [];
    readonly List<Action<List<Vector3>>> callbacks = [];
    int corner;
    int searches;
    bool hasArrived = true;

    /// <summary>The marker the agent searches its way to.</summary>
    public Transform? Target { get; set; }

    /// <summary>Metres a second.</summary>
    public float Speed { get; set; } = 3;

    public float TurningSpeed { get; set; } = 5;

    /// <summary>A path counts as walked when its end is this near.</summary>
    public float ArrivalDistance { get; set; } = 0.2f;

    public float Radius { get; set; } = 0.2f;

    public virtual bool CanMove { get; set; }

    /// <summary>A search has been asked for and its answer is not there yet.</summary>
    public bool IsSearching => searches > 0;

    /// <summary>The corners of the path found last, its end being the last one.</summary>
    public IReadOnlyList<Vector3> Path => path;

    /// <summary>The corner it walks to now.</summary>
    public Vector3 SteeringPoint => path.Count > 0 ? path[corner] : FeetPosition;

    /// <summary>Level, of length 1; zero while there is nowhere to go.</summary>
    public Vector3 MoveDirection { get; private set; }

    public virtual Vector3 FeetPosition => Transform.Position;

    /// <summary>
    /// Searches the way from the feet to the marker. The answer comes at the start of the next frame; of several
    /// searches in one frame only the last is answered.
    /// </summary>
    public void SearchPath()
    {
        var search = ++searches;
        NavGraph.Current.Search(FeetPosition, Target.Alive()?.Position ?? FeetPosition, found =>
        {
            if (search == searches) TakePath(found);
        });
    }

    /// <summary>Has every path found from now on handed to a callback, until it is removed. The path may be empty.</summary>
    public void AddPathCallback(Action<List<Vector3>> callback) => callbacks.Add(callback);

    /// <summary>Callbacks may remove themselves, and others, while they are called.</summary>
    public void RemovePathCallback(Action<List<Vector3>> callback) => callbacks.Remove(callback);

    /// <summary>
    /// The velocity towards the next corner, never further than that corner within this frame. Calls
    /// <see cref="OnTargetReached"/> once when the path's end is reached.
    /// </summary>
    public Vector3 VelocityFrom(Vector3 feet)
    {
        if (hasArrived) return Vector3.Zero;
        while (corner < path.Count - 1 && FlatDistance(feet, path[corner]) < 0.05f) corner++;
        var isLast = corner == path.Count - 1;
        var distance = FlatDistance(feet, path[corner]);
        if (isLast && distance <= ArrivalDistance)
        {
            hasArrived = true;
            MoveDirection = Vector3.Zero;
            if (!IsSearching) OnTargetReached();      // the next way is on its way: this end isn't the one it was sent to
            return Vector3.Zero;
        }
        MoveDirection = (path[corner] - feet).Flat().Normalized();
        var delta = Object.Game.Clock.Delta;
        return MoveDirection * (delta > 0 ? MathF.Min(Speed, distance / delta) : Speed);
    }

    /// <summary>Turns the unit about the upright axis, faster the further it looks away.</summary>
    public void TurnTowards(Vector3 direction)
    {
        direction = direction.Flat();
        if (direction.Normalized() == Vector3.Zero) return;
        var by = Maths.Clamp01(TurningSpeed * Object.Game.Clock.Delta);
        Transform.Rotation = Quaternion.Slerp(Transform.Rotation, Maths.LookRotation(direction), by);
    }

    /// <summary>The end of the path has been reached.</summary>
    protected virtual void OnTargetReached() { }

    void TakePath(List<Vector3> found)
    {
        searches = 0;
        if (IsDestroyed) return;
        path = found;
        corner = found.Count > 1 ? 1 : 0;      // the first is where the feet were
        hasArrived = found.Count == 0;
        foreach (var callback in callbacks.ToArray())
            if (callbacks.Contains(callback)) callback(found);
    }

    static float FlatDistance(Vector3 a, Vector3 b) => (a - b).Flat().Length();
}
