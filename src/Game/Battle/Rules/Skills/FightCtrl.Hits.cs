namespace Bannerhall.Game;

/// <summary>Whom a hit reaches.</summary>
public sealed partial class FightCtrl
{
    const int StoresPlaces = 2;
    const int OtherSide = 0;

    readonly List<CombatEntity> castHits = [], sputterList = [];

    /// <summary>Whom the hit being dealt with reaches. A unit is hit as often as it stands here.</summary>
    public List<CombatEntity> hitList => curDamageSeparationSkill?.shootHitList ?? castHits;

    // Where the area lies; the target's place when the cast began.
    Vector3 center, lastCenter, BeforPlaySkillPos;

    /// <summary>What one gathering goes by: the cast's own places, or those that a shot took along.</summary>
    /// <param name="IsStored">The shot keeps the places of its cast, whatever has moved since.</param>
    readonly record struct Aim(CombatEntity? Target, Vector3 Before, bool IsStored);

    public void GetSkillHitList(DamageSeparationSkill? shot)
    {
        if ((shot == null ? curUseSkill : FindSkillByIndex(shot.skillIndex)) is not { } skill) return;
        var hits = shot?.shootHitList ?? castHits;
        var splashed = shot?.shootSputterList ?? sputterList;
        hits.Clear();
        splashed.Clear();
        skill.isThump = false;

        var isStored = shot != null && skill.mpJson.damage_separation == StoresPlaces;
        var aim = isStored ? new Aim(shot!.atkTarget.Alive(), shot.BeforPlaySkillPos, true) : new Aim(atkTarget.Alive(), BeforPlaySkillPos, false);
        var (middle, anchor) = isStored ? (shot!.center, shot.lastCenter) : (center, lastCenter);
        Gather(skill, aim, hits, splashed, ref middle, ref anchor);
        Thump(skill, aim, hits);
        if (isStored) return;
        if (shot == null) (center, lastCenter) = (middle, anchor);
        else (shot.center, shot.lastCenter) = (middle, anchor);
    }

    void Gather(Skill skill, Aim aim, List<CombatEntity> hits, List<CombatEntity> splashed, ref Vector3 middle, ref Vector3 anchor)
    {
        var row = skill.mpJson;
        switch (row.target)
        {
            case SkillAim.Self:
                hits.Add(entity);
                break;
            case SkillAim.Target or SkillAim.WeakestEnemy or SkillAim.LeastHated or SkillAim.StrongestEnemy or SkillAim.AnyEnemy when aim.Target is { } target:
                HitAlone(target, hits);
                if (!skill.isSputter) break;
                RangeHit.CircleHit(target.position, skill.sputter_radius, entity, splashed, OtherSide);
                splashed.Remove(target);
                break;
            case SkillAim.Area:
                GatherArea(row, aim, hits, ref middle);
                break;
            case SkillAim.AllAllies:
                Battle?.CollectAllies(entity, hits);
                hits.RemoveAll(static u => u.unitType is UnitType.GoldBox or UnitType.Portal);
                if (!aim.IsStored) anchor = entity.position;
                break;
            case SkillAim.AllEnemies:
                Battle?.CollectEnemies(entity, hits);
                hits.RemoveAll(static u => u.isNotSelected || u.IsWaiting || u.unitType is UnitType.GoldBox or UnitType.Portal);
                break;
            case SkillAim.RandomPoint when row.region_type == SkillRegion.Points:
                Scatter(row, aim, row.if_target ? aim.Target?.position ?? anchor : entity.position, Random.Range(0, 360), ref middle, ref anchor);
                break;
            case SkillAim.WeakestAlly:
                AddIfAny(hits, Allies().MinBy(static a => a.PerHP));
                break;
            case SkillAim.CircleNearSelf:
                Scatter(row, aim, entity.position, Random.Range(0, 360), ref middle, ref anchor);
                RangeHit.CircleHit(middle, row.region_radius, entity, hits, OtherSide);
                break;
            case SkillAim.ToughestAlly:
                AddIfAny(hits, Allies().MaxBy(static a => a.PD) is { PD: > 0 } toughest ? toughest : null);
                break;
            case SkillAim.CircleAhead:
                var most = Random.Range(-row.region_angle / 2, row.region_angle / 2);
                Scatter(row, aim, entity.position, Random.Range(0, most), ref middle, ref anchor);
                RangeHit.CircleHit(middle, row.region_radius, entity, hits, OtherSide);
                break;
            case SkillAim.NamedHero:
                AddIfAny(hits,
                    (HeroMgr.instance.GetHeroByID(row.region_type) ?? HeroMgr.instance.captain.Alive()) is { isNotSelected: false } hero ? hero : null);
                break;
            case SkillAim.CircleNearTarget:
                Scatter(row, aim, aim.Before, Random.Range(0, 360), ref middle, ref anchor);
                RangeHit.CircleHit(middle, row.region_radius, entity, hits, OtherSide);
                break;
        }
    }

    List<CombatEntity> Allies() => Battle?.GetAllAlly(entity, true) ?? [];

    static void AddIfAny(List<CombatEntity> hits, CombatEntity? unit)
    {
        if (unit is not null) hits.Add(unit);
    }

    // A random point around an anchor. A shot keeps the point of its cast; the chance is drawn all the same.
    void Scatter(skillCfg row, Aim aim, Vector3 around, float angle, ref Vector3 middle, ref Vector3 anchor)
    {
        var way = Maths.Euler(0, angle, 0).Rotate(Vector3.UnitZ) * Random.Range(0, row.radiusrage);
        if (aim.IsStored) return;
        anchor = around;
        middle = around + way;
    }

    void GatherArea(skillCfg row, Aim aim, List<CombatEntity> hits, ref Vector3 middle)
    {
        var side = row.fun_type == (int)ESkillFunType.EABLESSING_TYPE ? 1 : OtherSide;
        switch (row.region_type)
        {
            case SkillRegion.CircleOnSelf:
                RangeHit.CircleHit(entity.position, row.region_radius, entity, hits, side);
                break;
            case SkillRegion.CircleOnTarget when aim.Target is { } target:
                RangeHit.CircleHit(target.position, row.region_radius, entity, hits, side);
                break;
            case SkillRegion.Sector:
                RangeHit.SectorHit(row.region_radius, row.region_angle, entity, hits, side);
                break;
            case SkillRegion.Rectangle:
                RangeHit.RectHit(row.region_length, row.region_width, entity, hits, side);
                break;
            case SkillRegion.Cross:
                RangeHit.CrossHit(row.region_angle, row.region_length, row.region_width, entity, hits, side);
                break;
            case SkillRegion.Star:
                // Whole degrees between the arms; an even star is turned by half a gap of the opening.
                var first = row.target_num % 2 == 0 ? row.region_angle / (row.target_num - 1) * 0.5f : 0;
                for (var i = 0; i < row.target_num; i++)
                    RangeHit.EquantHit(first + 360 * i / row.target_num, row.region_length, row.region_width, entity, hits, side);
                break;
            case SkillRegion.CircleOnPlace:
                RangeHit.CircleHit(aim.Before, row.region_radius, entity, hits, side);
                break;
            case SkillRegion.CrossOnTarget when aim.Target is { } target:
                // The cross lies on the target, so its side is seen from there: the caster's enemies are the target's allies.
                RangeHit.CrossHit(row.region_angle, row.region_length, row.region_width, target, hits, target.unitCamp == entity.unitCamp ? side : 1 - side);
                break;
            case SkillRegion.CircleAhead:
                if (!aim.IsStored) middle = entity.position + Maths.Euler(0, row.region_angle, 0).Rotate(entity.Transform.Forward) * row.region_length;
                RangeHit.CircleHit(middle, row.region_radius, entity, hits, side);
                break;
            case SkillRegion.RectangleBeside:
                RangeHit.RectHitOffset(row.region_length, row.region_width, String2Vector(row.region_offset), entity, hits, side);
                break;
        }
    }

    // A heavy blow: only its last hit reaches the whole area, the others the target alone.
    void Thump(Skill skill, Aim aim, List<CombatEntity> hits)
    {
        if (!entity.isThumpState || entity.thumpSkillID != skill.mTplID) return;
        if (isLastHurt)
        {
            skill.isThump = true;
            skill.thumpAddValue = entity.thumpAddValue;
            return;
        }
        hits.Clear();
        if (aim.Target is { } target) HitAlone(target, hits);
    }

    void HitAlone(CombatEntity target, List<CombatEntity> hits)
    {
        hits.Add(target);
        if (ReferenceEquals(entity.lastEntity, target)) entity.AGAINATTACK();
        entity.lastEntity = target;
    }

    /// <summary>"1.5,0,-2"</summary>
    public static Vector3 String2Vector(string text) => Util.GetVector3(text);
}
