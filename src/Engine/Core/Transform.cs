/*
 * Holds local position, rotation and scale, and derives the world matrix and rotation from them
 * and the parent chain on demand. A change marks the object and its descendants dirty; the next
 * read of World recomputes what is needed, parents first. World setters turn their value into
 * local ones, so the local fields remain the only source. SetParent relinks the tree, keeps the
 * list of root objects in step and tells the object about its new place.
 */
using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>Where an object stands in the tree and in space. World values are worked out when asked for.</summary>
public sealed class Transform : EngineObject
{
    readonly List<Transform> children = [];
    Vector3 localPosition;
    Quaternion localRotation = Quaternion.Identity;
    Vector3 localScale = Vector3.One;
    Matrix4x4 world = Matrix4x4.Identity;
    Quaternion worldRotation = Quaternion.Identity;
    /// <summary>
    /// While this is true, world and worldRotation are out of date; read them through World or
    /// Rotation.
    /// </summary>
    bool dirty = true;

    internal Transform(SceneObject owner) => Object = owner;

    public SceneObject Object { get; }
    public Transform? Parent { get; private set; }
    public IReadOnlyList<Transform> Children => children;
    public int ChildCount => children.Count;
    public string Name { get => Object.Name; set => Object.Name = value; }

    /// <summary>Goes up whenever the world placement may have changed since it was last read.</summary>
    public int Version { get; private set; }

    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            // An equal value stops here, so caches stay valid and Version doesn't move.
            if (localPosition.Equals(value)) return;
            localPosition = value;
            MarkDirty();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            if (localRotation.Equals(value)) return;
            localRotation = value;
            MarkDirty();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale.Equals(value)) return;
            localScale = value;
            MarkDirty();
        }
    }

    /// <summary>Pitch, yaw and roll in degrees.</summary>
    public Vector3 LocalEuler { get => Maths.ToEuler(localRotation); set => LocalRotation = Maths.Euler(value); }

    public Vector3 Position
    {
        get => World.Translation;
        set => LocalPosition = Parent is null ? value : Parent.ToLocal(value);
    }

    public Quaternion Rotation
    {
        get
        {
            // Reading World refreshes worldRotation as a side effect.
            _ = World;
            return worldRotation;
        }
        // Takes the parent's turn off from the left, the reverse of how World combines the two
        // rotations.
        set => LocalRotation = Parent is null ? value : Quaternion.Normalize(Quaternion.Conjugate(Parent.Rotation) * value);
    }

    public Vector3 Euler { get => Maths.ToEuler(Rotation); set => Rotation = Maths.Euler(value); }

    /// <summary>The scales of all parents multiplied; exact as long as nothing turned is scaled unevenly.</summary>
    public Vector3 Scale => Parent is null ? localScale : Parent.Scale * localScale;

    public Vector3 Forward => Rotation.Rotate(Vector3.UnitZ);
    public Vector3 Right => Rotation.Rotate(Vector3.UnitX);
    public Vector3 Up => Rotation.Rotate(Vector3.UnitY);

    /// <summary>Local to world, for row vectors.</summary>
    public Matrix4x4 World
    {
        get
        {
            if (!dirty) return world;
            var local = Matrix4x4.CreateFromQuaternion(localRotation);
            // Scaling the rows, not the columns, makes the scale act before the rotation, along
            // the object's own axes.
            local.M11 *= localScale.X; local.M12 *= localScale.X; local.M13 *= localScale.X;
            local.M21 *= localScale.Y; local.M22 *= localScale.Y; local.M23 *= localScale.Y;
            local.M31 *= localScale.Z; local.M32 *= localScale.Z; local.M33 *= localScale.Z;
            local.Translation = localPosition;
            if (Parent is null)
            {
                world = local;
                worldRotation = localRotation;
            }
            else
            {
                world = local * Parent.World;
                // Can read the parent's field directly because Parent.World, one line up, has just
                // brought it up to date.
                worldRotation = Quaternion.Normalize(Parent.worldRotation * localRotation);
            }
            dirty = false;
            return world;
        }
    }

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, World);

    /// <summary>A flat axis (scale 0) keeps the offset along it instead of failing.</summary>
    public Vector3 ToLocal(Vector3 inWorld)
    {
        // Parents are undone first, from the root down; then this object's offset, turn and scale.
        // Without parent or turn, at x = 10 with scale 2, world x = 14 becomes (14 - 10) / 2 = 2.
        if (Parent is not null) inWorld = Parent.ToLocal(inWorld);
        var turned = Quaternion.Conjugate(localRotation).Rotate(inWorld - localPosition);
        return new Vector3(Unscale(turned.X, localScale.X), Unscale(turned.Y, localScale.Y), Unscale(turned.Z, localScale.Z));

        static float Unscale(float value, float scale) => scale == 0 ? value : value / scale;
    }

    public void LookAt(Vector3 point) => Rotation = Maths.LookRotation(point - Position);
    /// <summary>
    /// The new turn is multiplied on the right, so it goes around the object's own axes.
    /// Normalizing keeps rounding errors from piling up over many calls.
    /// </summary>
    public void Rotate(Vector3 degrees) => LocalRotation = Quaternion.Normalize(localRotation * Maths.Euler(degrees));

    /// <summary>Moves the object under another one, as its last child.</summary>
    /// <param name="keepWorld">Keep the place in the world; otherwise the local values stay and the object moves with its new parent.</param>
    public void SetParent(Transform? parent, bool keepWorld = true)
    {
        if (ReferenceEquals(parent, Parent)) return;
        // Runs before anything is changed, so a refused move leaves the tree as it was. The walk
        // starts at the new parent itself, which also catches an object put under itself.
        for (var above = parent; above is not null; above = above.Parent)
            if (ReferenceEquals(above, this)) throw new InvalidOperationException($"{Object} cannot go below itself.");

        // Must be read while the old parent is still linked, since all three depend on it.
        var (position, rotation, scale) = keepWorld ? (Position, Rotation, Scale) : default;
        if (Parent is null) Object.Game.Objects.Roots.Remove(Object);
        else Parent.children.Remove(this);
        Parent = parent;
        if (parent is null) Object.Game.Objects.Roots.Add(Object);
        else parent.children.Add(this);

        if (keepWorld)
        {
            // These setters already work against the new parent, which is why the relinking comes
            // first.
            Position = position;
            Rotation = rotation;
            var above = parent?.Scale ?? Vector3.One;
            // A world scale of 6 under a parent of scale 2 becomes a local 3. Under a flat axis
            // the world value itself is taken, which avoids dividing by zero.
            LocalScale = new Vector3(Ratio(scale.X, above.X), Ratio(scale.Y, above.Y), Ratio(scale.Z, above.Z));
        }
        // Forced, so that Version rises in the whole branch even where it was dirty already.
        MarkDirty(force: true);
        // Needs the new Parent in place, because activity is inherited from it.
        Object.RefreshActive();
        Object.CallParentChanged();

        static float Ratio(float own, float above) => above == 0 ? own : own / above;
    }

    public int SiblingIndex
    {
        get => Parent is null ? Object.Game.Objects.Roots.IndexOf(Object) : Parent.children.IndexOf(this);
        set
        {
            if (Parent is null) return;
            // Taking the object out first means the index counts the remaining siblings: in a, b,
            // c, setting a to 2 gives b, c, a, and so does 5. Root objects ignore the setter.
            Parent.children.Remove(this);
            Parent.children.Insert(Math.Clamp(value, 0, Parent.children.Count), this);
            Object.CallParentChanged();
        }
    }

    public Transform Child(int index) => children[index];

    /// <summary>A descendant by exact path. A child whose own name holds a slash is found too.</summary>
    public Transform? Find(string path)
    {
        foreach (var child in children)
            if (child.Name == path) return child;
        // Tries each slash as the end of the child's name. For "a/b/c" and a child named "a/b",
        // the head "a" fails, then "a/b" matches and "c" is sought below it. If the rest isn't
        // found there, the search goes on with siblings of the same name.
        for (var slash = path.IndexOf('/'); slash >= 0; slash = path.IndexOf('/', slash + 1))
        {
            var head = path.AsSpan(0, slash);
            foreach (var child in children)
                if (head.SequenceEqual(child.Name) && child.Find(path[(slash + 1)..]) is { } found) return found;
        }
        return null;
    }

    /// <summary>
    /// Links only: no root list, dirty flag or callback is touched. The child must be newly made,
    /// with no parent or root entry and its world values not yet read.
    /// </summary>
    internal void Adopt(Transform child)
    {
        child.Parent = this;
        children.Add(child);
    }

    /// <summary>
    /// Removes just the list entry; the child's Parent still points here.
    /// </summary>
    internal void Abandon(Transform child) => children.Remove(child);

    /// <summary>
    /// Bypasses the setters and marks nothing dirty, which suits a new transform because it starts
    /// out dirty.
    /// </summary>
    internal void CopyPlace(Transform other) =>
        (localPosition, localRotation, localScale) = (other.localPosition, other.localRotation, other.localScale);

    /// <summary>
    /// A clean object has only clean parents, as reading World cleans them first; hence the early
    /// return below. Several moves without a read in between therefore raise Version once, unless
    /// forced.
    /// </summary>
    void MarkDirty(bool force = false)
    {
        if (dirty && !force) return;      // everything below is dirty already
        dirty = true;
        Version++;
        foreach (var child in children) child.MarkDirty(force);
    }
}
