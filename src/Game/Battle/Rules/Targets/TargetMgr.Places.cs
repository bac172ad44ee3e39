namespace Bannerhall.Game;

/// <summary>The places around attack targets.</summary>
public sealed partial class TargetMgr
{
    const float TargetHasMoved = 0.5f, Elbow = 0.2f, BetweenGoals = 0.5f;
    const int Rings = 10;

    readonly Dictionary<CombatEntity, FightPoint> targetFightPointDic = [];
    readonly List<CombatEntity> units = [];
    readonly List<Vector3> destinations = [];

    /// <summary>Rings of places around one target: for each size of the crowd one, for melee and ranged units apart.</summary>
    sealed class FightPoint
    {
        /// <summary>Towards the unit that came first; angle 0 of all rings.</summary>
        public Vector3 mNormalize;

        public Vector3 targerPos;
        public readonly Dictionary<int, List<AngleEntity>> nearAngerDic = [], farAngerDic = [];
    }

    /// <summary>A place around an attack target; IsNull is true while a unit holds it.</summary>
    public sealed class AngleEntity
    {
        public float angle;
        public bool IsNull;
        public CombatEntity? self;
        public Vector3 selfTargetPos;
    }

    public void ClearTargetFightPoint(CombatEntity entity) => targetFightPointDic.Remove(entity);

    /// <summary>Where a unit goes to fight its target: the free place nearest to it, or the one it has. Null when there is none.</summary>
    /// <param name="distance">How near it may come.</param>
    /// <param name="EndToTargetMinDis">How far off it may stay.</param>
    public Vector3? CheckTargetPosition(CombatEntity launchEntity, float distance, float EndToTargetMinDis)
    {
        if (launchEntity.atkTarget is not { } target) return null;
        var crowd = LookAround(launchEntity, target);
        var at = target.position;
        var point = PointOf(target, launchEntity);
        var slots = Ring(launchEntity.atkType != 0 ? point.farAngerDic : point.nearAngerDic, crowd);

        Vector3? result = null;
        AngleEntity? chosen = null;
        var best = float.MaxValue;
        for (var ring = 0; ring < Rings && chosen == null; ring++)
        {
            var radius = distance + (EndToTargetMinDis - distance) * ring * 0.1f;
            foreach (var slot in slots)
            {
                if (slot.IsNull && !ReferenceEquals(slot.self, launchEntity)) continue;
                var place = at + Maths.Euler(0, slot.angle, 0).Rotate(point.mNormalize) * radius;
                if (slot.IsNull)
                {
                    if (Vector3.Distance(at, slot.selfTargetPos) > EndToTargetMinDis) slot.selfTargetPos = place;
                    result = slot.selfTargetPos;
                    break;
                }
                var far = Vector3.Distance(place, launchEntity.position);
                if (far > best || !isConnect(at, place) || !IsFree(place, launchEntity)) continue;
                (best, chosen, result) = (far, slot, place);
            }
        }
        if (chosen != null) Take(chosen, launchEntity, result!.Value);
        return result;
    }

    static void Take(AngleEntity slot, CombatEntity unit, Vector3 place)
    {
        unit.angleEntity = slot;      // gives its old place back
        (slot.IsNull, slot.self, slot.selfTargetPos) = (true, unit, place);
    }

    /// <summary>Notes everybody else and where they are going, and counts who is after the same target in the same way.</summary>
    int LookAround(CombatEntity launcher, CombatEntity target)
    {
        units.Clear();
        destinations.Clear();
        var npcs = NpcMgr.instance;
        units.AddRange(npcs.GetAllMonsters());
        units.AddRange(npcs.GetAllFriendNpc());
        units.AddRange(npcs.GetAllNeutral());
        foreach (var hero in HeroMgr.instance.GetAllHeros()) units.Add(hero);
        units.RemoveAll(static u => u.IsDestroyed);
        units.Remove(launcher);

        var crowd = 0;
        foreach (var unit in units)
        {
            if (unit.canMove && unit.pTarget.Alive() is not null) destinations.Add(unit.Destination);
            if (unit.atkType != 0 == (launcher.atkType != 0) && ReferenceEquals(unit.CurrentTarget, target)) crowd++;
        }
        return crowd;
    }

    bool IsFree(Vector3 place, CombatEntity launcher)
    {
        foreach (var goal in destinations)
            if (Vector3.Distance(goal, place) <= launcher.halfwidth + BetweenGoals) return false;
        foreach (var unit in units)
            if (!unit.isDeath && Vector3.Distance(unit.position, place) <= unit.halfwidth + launcher.halfwidth + Elbow) return false;
        return true;
    }

    // Made anew when the target has moved on.
    FightPoint PointOf(CombatEntity target, CombatEntity launcher)
    {
        if (targetFightPointDic.TryGetValue(target, out var known) && Vector3.Distance(known.targerPos, target.position) <= TargetHasMoved) return known;
        return targetFightPointDic[target] = new FightPoint
        {
            mNormalize = (launcher.position - target.position).Normalized(), targerPos = target.position,
        };
    }

    static List<AngleEntity> Ring(Dictionary<int, List<AngleEntity>> rings, int crowd) =>
        rings.TryGetValue(crowd, out var known) ? known : rings[crowd] = AddAngleEntity(crowd);

    /// <summary>The ring of places for a crowd of so many others.</summary>
    public static List<AngleEntity> AddAngleEntity(int count)
    {
        var step = GetAngle(count);
        List<AngleEntity> ring = [];
        for (var angle = 0; angle < 360; angle += step) ring.Add(new AngleEntity { angle = count % 2 == 0 ? angle - step / 2 : angle });
        return ring;
    }

    static int GetAngle(int count) => count switch { 0 => 90, 1 => 10, 2 => 35, 3 => 40, _ => 60 };
}
