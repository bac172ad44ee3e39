using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>
/// A skeleton that is being posed by hand: bones are put somewhere in the space of the whole figure, and the turns
/// against their parents, which clips are made of, follow from that. No bone is turned at rest.
/// </summary>
class Rig
{
    readonly int[] parents;
    readonly Vector3[] rest;
    readonly Quaternion[] turns;
    readonly Vector3[] places;

    public Rig(Bone[] skeleton)
    {
        parents = [.. skeleton.Select(static bone => bone.Parent)];
        (rest, places, turns) = (new Vector3[skeleton.Length], new Vector3[skeleton.Length], new Quaternion[skeleton.Length]);
        Local = new Quaternion[skeleton.Length];
        for (var i = 0; i < rest.Length; i++) rest[i] = skeleton[i].Position + (parents[i] < 0 ? Vector3.Zero : rest[parents[i]]);
    }

    /// <summary>Against the parent; valid after <see cref="Finish"/>.</summary>
    public Quaternion[] Local { get; }

    public Vector3 RootPlace { get; private set; }
    public Vector3 HipsPlace { get; private set; }

    protected Vector3 Now(int bone) => places[bone];
    protected Quaternion TurnOf(int bone) => turns[bone];

    /// <summary>Where a bone begins, given where its parent is now.</summary>
    protected Vector3 PlaceOf(int bone) => places[parents[bone]] + turns[parents[bone]].Rotate(rest[bone] - rest[parents[bone]]);

    protected void Put(int bone, Quaternion turn, Vector3 place) => (turns[bone], places[bone]) = (turn, place);
    protected void Follow(int bone, Quaternion local) => Put(bone, turns[parents[bone]] * local, PlaceOf(bone));
    protected void Turn(int bone, Quaternion turn) => turns[bone] = turn;

    /// <summary>Begins a pose: the first bone stands at the origin until the end, the second carries the body.</summary>
    protected void Begin(Quaternion hipsTurn, Vector3 hips)
    {
        Put(0, Quaternion.Identity, Vector3.Zero);
        Put(1, hipsTurn, hips);
        HipsPlace = hips;
    }

    /// <summary>Ends a pose: the root takes the whole body to its place.</summary>
    protected void Finish(Quaternion rootTurn, Vector3 rootPlace)
    {
        for (var bone = 1; bone < Local.Length; bone++) Local[bone] = Quaternion.Normalize(Quaternion.Conjugate(turns[parents[bone]]) * turns[bone]);
        Local[0] = rootTurn;
        RootPlace = rootPlace;
    }

    /// <summary>Bends two bones that hang down at rest so that the third joint reaches a goal, or as near as they are long.</summary>
    protected void Reach(int upper, int lower, int end, Vector3 goal, Vector3 bendTo, Vector3 restHinge)
    {
        var from = PlaceOf(upper);
        float a = Vector3.Distance(rest[upper], rest[lower]), b = Vector3.Distance(rest[lower], rest[end]);
        var way = goal - from;
        var distance = Math.Clamp(way.Length(), MathF.Abs(a - b) + 0.02f, (a + b) * 0.999f);
        way = way.Normalized();
        if (way == Vector3.Zero) way = -Vector3.UnitY;
        var aside = (bendTo - way * Vector3.Dot(bendTo, way)).Normalized();
        var along = (a * a - b * b + distance * distance) / (2 * distance);
        var middle = from + way * along + aside * MathF.Sqrt(MathF.Max(0, a * a - along * along));
        var last = from + way * distance;
        // The joint's hinge lies across the plane the limb bends in.
        var hinge = Vector3.Cross(way, aside).Normalized();
        Put(upper, Hanging(middle - from, hinge, rest[lower] - rest[upper], restHinge), from);
        Put(lower, Hanging(last - middle, hinge, rest[end] - rest[lower], restHinge), middle);
        Put(end, turns[lower], last);
    }

    // Both the resting and the wanted direction get a frame with their hinge; the turn leads from one to the other.
    static Quaternion Hanging(Vector3 way, Vector3 hinge, Vector3 rest, Vector3 restHinge) =>
        Frame(way.Normalized(), hinge) * Quaternion.Conjugate(Frame(rest.Normalized(), restHinge));

    static Quaternion Frame(Vector3 along, Vector3 hinge) => Maths.LookRotation(Vector3.Cross(hinge, along).Normalized(), -along);
}
