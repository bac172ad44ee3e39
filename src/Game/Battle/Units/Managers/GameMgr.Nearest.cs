namespace Bannerhall.Game;

/// <summary>Who is nearest. A tie keeps the one that stands earlier in its list.</summary>
public sealed partial class GameMgr
{
    readonly List<CombatEntity> candidates = [];

    /// <summary>The nearest other unit of any side.</summary>
    /// <param name="isCanMove">Count units that are walking too.</param>
    public CombatEntity? GetNearestEntity(CombatEntity unit, bool isCanMove)
    {
        var npcs = NpcMgr.instance;
        CombatEntity? nearest = null;
        var best = float.MaxValue;
        var range = unit.findEnemyRange > 0 ? unit.findEnemyRange : float.MaxValue;
        var from = unit.position;
        Look(npcs.GetAllMonsters());
        Look(npcs.GetAllFriendNpc());
        Look(npcs.GetAllNeutral());
        foreach (var hero in HeroMgr.instance.GetAllHeros()) Consider(hero);
        Look(npcs.GetAllAniList());
        return nearest;

        void Look(List<CombatEntity> units)
        {
            foreach (var other in units) Consider(other);
        }

        void Consider(CombatEntity other)
        {
            if (other.isDeath || other.isNotSelected || ReferenceEquals(other, unit) || !isCanMove && other.canMove) return;
            var distance = Vector3.Distance(from, other.position);
            if (distance >= best || distance > range) return;
            (nearest, best) = (other, distance);
        }
    }

    public CombatEntity? GetNearestEnemy(CombatEntity unit)
    {
        if (IsShot) return GetCameraShotNearestEnemy(unit);
        CollectEnemies(unit, candidates);
        return GetNearestEnemy(unit, candidates);
    }

    /// <summary>The nearest among the units that a camera shot lets fight.</summary>
    public CombatEntity? GetCameraShotNearestEnemy(CombatEntity unit) => GetNearestEnemy(unit, NpcMgr.instance.GetAllAniList(unit));

    public CombatEntity? GetNearestAtkRangedEnemy(CombatEntity unit) => GetNearestAtkRangedEnemy(unit, unit.atkRange);

    public CombatEntity? GetNearestAtkRangedEnemy(CombatEntity unit, float range) =>
        GetNearestEnemy(unit) is { } enemy && Vector3.Distance(unit.position, enemy.position) <= range ? enemy : null;

    /// <summary>The nearest of those that the unit hates most, within the range in which it looks for enemies.</summary>
    public T? GetNearestEnemy<T>(CombatEntity? unit, List<T> enemies) where T : CombatEntity
    {
        if (unit == null) return null;
        var hatred = unit.hatredCtrl;
        var most = 0f;
        if (hatred != null)
            foreach (var enemy in enemies)
                if (!enemy.isDeath && !enemy.isNotSelected) most = MathF.Max(most, hatred.GetAimHatred(enemy));

        T? nearest = null;
        var best = float.MaxValue;
        var range = unit.findEnemyRange > 0 ? unit.findEnemyRange : float.MaxValue;
        foreach (var enemy in enemies)
        {
            if (enemy == null || enemy.isDeath || enemy.isNotSelected || ReferenceEquals(enemy, unit)) continue;
            if (hatred != null && hatred.GetAimHatred(enemy) != most) continue;
            var distance = Vector3.Distance(unit.position, enemy.position);
            if (distance < best && distance <= range) (nearest, best) = (enemy, distance);
        }
        return nearest;
    }
}
