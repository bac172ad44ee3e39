using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>A shape that rays, taps and other boxes can meet while it is enabled.</summary>
public abstract class Collider : Component
{
    internal int Place = -1;      // in the list of what rays can hit

    /// <summary>The box around the shape in the world.</summary>
    public abstract Bounds Bounds { get; }

    /// <summary>Meets the shape from outside with a ray in the world.</summary>
    public abstract bool Raycast(Ray ray, float most, out RaycastHit hit);

    /// <summary>Whether the shape stands in the way of someone upright at a point of the ground.</summary>
    /// <param name="from">Height above the ground from which on it is in the way.</param>
    internal abstract bool Blocks(Vector3 ground, float from, float to, float radius);

    protected override void OnEnable() => Physics.Join(this);
    protected override void OnDisable() => Physics.Leave(this);

    protected override void OnCloned(CloneMap map) => Place = -1;
}

public struct RaycastHit
{
    public Vector3 Point;
    public Vector3 Normal;
    public float Distance;
    public Collider Collider;
    public readonly SceneObject Object => Collider.Object;
}
