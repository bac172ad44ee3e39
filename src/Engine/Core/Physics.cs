using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>Ray casts against the enabled colliders of the running game. Nothing here falls, pushes or collides.</summary>
public static class Physics
{
    static readonly PerGame<List<Collider>> colliders = new(static () => []);

    /// <summary>Finds the nearest collider on some layers (<see cref="Layers.Mask"/>) along a ray.</summary>
    public static bool Raycast(Ray ray, out RaycastHit hit, uint layers = Layers.Everything, float most = float.PositiveInfinity)
    {
        hit = default;
        var found = false;
        var direction = ray.Direction.Normalized();
        if (direction == Vector3.Zero) return false;
        ray = ray with { Direction = direction };
        foreach (var collider in colliders.Value)
        {
            if ((collider.Object.LayerBit & layers) == 0 || !collider.Raycast(ray, most, out var here)) continue;
            if (found && here.Distance >= hit.Distance) continue;
            hit = here;
            most = here.Distance;
            found = true;
        }
        return found;
    }

    public static bool Raycast(Vector3 from, Vector3 direction, out RaycastHit hit, float most = float.PositiveInfinity, uint layers = Layers.Everything) =>
        Raycast(new Ray(from, direction), out hit, layers, most);

    /// <summary>Whether anything on some layers stands in the way of someone upright at a point of the ground.</summary>
    internal static bool IsBlocked(Vector3 ground, float from, float to, float radius, uint layers)
    {
        foreach (var collider in colliders.Value)
            if ((collider.Object.LayerBit & layers) != 0 && collider.Blocks(ground, from, to, radius)) return true;
        return false;
    }

    internal static void Join(Collider collider)
    {
        var all = colliders.Value;
        if (collider.Place >= 0) return;
        collider.Place = all.Count;
        all.Add(collider);
    }

    internal static void Leave(Collider collider)
    {
        if (collider.Place < 0) return;
        var all = colliders.Value;
        var last = all[^1];
        all[collider.Place] = last;
        last.Place = collider.Place;
        all.RemoveAt(all.Count - 1);
        collider.Place = -1;
    }
}
