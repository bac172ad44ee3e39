namespace Bannerhall.Game;

/// <summary>Steps back until all who fight are in the picture, clear of the portraits and buttons around it.</summary>
public sealed partial class CameraSmoothFollow
{
    /// <summary>How far from its middle the picture is free, as shares of half its size.</summary>
    const float FreeAside = 0.78f, FreeBelow = 0.62f, FreeAbove = 0.8f;

    const float Height = 1.8f;
    const float TooFarOff = 10, FurthestBack = 13;      // metres
    const float GlideRate = 1.5f;

    Vector2 sight;      // half the picture a metre ahead, as it was before any zoom
    float squadRoom;

    float RoomForSquad(Vector3 center)
    {
        var needed = Math.Clamp(NeededFor(center), distance, MathF.Max(distance, FurthestBack)) - distance;
        return squadRoom = Maths.Lerp(squadRoom, needed, GlideRate * deltaTime);
    }

    float NeededFor(Vector3 center)
    {
        if (sight == Vector2.Zero && Get<Camera>() is { } lens) sight = new Vector2(lens.Aspect, 1) * MathF.Tan(lens.FieldOfView / 2 * Maths.DegToRad);
        if (sight == Vector2.Zero) return 0;
        var (turn, most) = (Quaternion.Conjugate(currentRotation), 0f);
        foreach (var hero in HeroMgr.instance.GetAllHeros()) Include(hero.position);
        foreach (var enemy in NpcMgr.instance.GetAllMonsters()) Include(enemy.position);
        return most;

        void Include(Vector3 feet)
        {
            if (Vector3.Distance(feet, center) > TooFarOff) return;
            var (low, top) = (turn.Rotate(feet - center), turn.Rotate(feet + Vector3.UnitY * Height - center));
            most = MathF.Max(most, MathF.Abs(low.X) / (sight.X * FreeAside) - low.Z);
            most = MathF.Max(most, MathF.Max(-low.Y / (sight.Y * FreeBelow) - low.Z, top.Y / (sight.Y * FreeAbove) - top.Z));
        }
    }
}
