namespace Bannerhall.Game;

/// <summary>
/// Finds the units inside a skill's area and appends them to a list: those of the caster's own side when
/// <c>iswish</c> is 1, else those of the other side. Portals and who cannot be chosen are left out.
/// </summary>
public static class RangeHit
{
    const int Blessing = 1;
    const float HeightBand = 1;

    static readonly PerGame<List<CombatEntity>> scratch = new(static () => []);

    public static void CircleHit(Vector3 center, float radius, CombatEntity entity, List<CombatEntity> hitList, int iswish)
    {
        radius += entity.halfwidth;
        foreach (var unit in Candidates(entity, iswish))
            if (Vector3.Distance(center, unit.position) <= radius + unit.halfwidth) hitList.Add(unit);
    }

    /// <param name="angle">The full opening, in degrees.</param>
    public static void SectorHit(float radius, float angle, CombatEntity entity, List<CombatEntity> hitList, int iswish)
    {
        var origin = entity.position;
        var forward = entity.Transform.Forward.Flat();
        radius += entity.halfwidth;
        foreach (var unit in Candidates(entity, iswish))
            if (Maths.Angle(forward, (unit.position - origin).Flat()) <= angle / 2 && Vector3.Distance(origin, unit.position) <= radius + unit.halfwidth)
                hitList.Add(unit);
    }

    /// <summary>From the caster on, ahead of it.</summary>
    public static void RectHit(float length, float width, CombatEntity entity, List<CombatEntity> hitList, int iswish) =>
        Ahead(entity.position, 0, length, width, entity, hitList, iswish);

    /// <param name="offset">In the world's axes: it does not turn with the caster.</param>
    public static void RectHitOffset(float length, float width, Vector3 offset, CombatEntity entity, List<CombatEntity> hitList, int iswish) =>
        Ahead(entity.position + offset, 0, length, width, entity, hitList, iswish);

    /// <summary>One arm of a star, turned by so many degrees.</summary>
    public static void EquantHit(float radius, float length, float width, CombatEntity entity, List<CombatEntity> hitList, int iswish) =>
        Ahead(entity.position, radius, length, width, entity, hitList, iswish);

    static void Ahead(Vector3 origin, float turn, float length, float width, CombatEntity entity, List<CombatEntity> hitList, int iswish)
    {
        var bar = new Bar(origin, Turned(entity, turn, Vector3.UnitZ), Turned(entity, turn, Vector3.UnitX), 0, length, width);
        foreach (var unit in Candidates(entity, iswish))
            if (bar.Has(unit.position)) hitList.Add(unit);
    }

    /// <summary>Two bars across the caster. Who stands where they cross is hit twice.</summary>
    /// <param name="radius">Degrees by which the cross is turned.</param>
    public static void CrossHit(float radius, float length, float width, CombatEntity entity, List<CombatEntity> hitList, int iswish)
    {
        var (forward, right) = (Turned(entity, radius, Vector3.UnitZ), Turned(entity, radius, Vector3.UnitX));
        var along = new Bar(entity.position, forward, right, -length, length, width);
        var across = new Bar(entity.position, right, forward, -length, length, width);
        foreach (var unit in Candidates(entity, iswish))
        {
            if (along.Has(unit.position)) hitList.Add(unit);
            if (across.Has(unit.position)) hitList.Add(unit);
        }
    }

    static Vector3 Turned(CombatEntity entity, float degrees, Vector3 axis)
    {
        var way = entity.Transform.Rotation.Rotate(axis);
        return degrees == 0 ? way : Maths.Euler(0, degrees, 0).Rotate(way);
    }

    static List<CombatEntity> Candidates(CombatEntity entity, int iswish)
    {
        var units = scratch.Value;
        units.Clear();
        if ((entity.gameMgr.Alive() ?? GameMgr.instance) is not { } battle) return units;
        if (iswish == Blessing) battle.CollectAllies(entity, units);
        else battle.CollectEnemies(entity, units);
        units.RemoveAll(static u => u.isNotSelected || u.unitType == UnitType.Portal);
        return units;
    }

    /// <summary>A rectangle on the ground, from so far to so far along its own direction.</summary>
    readonly struct Bar
    {
        readonly Vector3 backLeft, backRight, frontLeft, frontRight;
        readonly float height;

        public Bar(Vector3 origin, Vector3 forward, Vector3 right, float from, float to, float width)
        {
            backLeft = origin - right * (width / 2) + forward * from;
            backRight = backLeft + right * width;
            frontLeft = backLeft + forward * (to - from);
            frontRight = backRight + forward * (to - from);
            height = origin.Y;
        }

        public bool Has(Vector3 point) =>
            MathF.Abs(point.Y - height) < HeightBand && Geometric.IsWithinRect(point, frontLeft, frontRight, backRight, backLeft);
    }
}
