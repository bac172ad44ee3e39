namespace Bannerhall.Game;

/// <summary>What a skill looks like: effects, projectiles, shakes.</summary>
public sealed partial class FightCtrl
{
    const int Projectile = 1;

    /// <summary>Plays the skill's effects of one moment.</summary>
    public void SkillEffect(Skill skill, ESkillStateEvent moment, DamageSeparationSkill? shot)
    {
        var (middle, before) = shot == null ? (center, BeforPlaySkillPos) : (shot.center, shot.BeforPlaySkillPos);
        var row = skill.mpJson;
        for (var i = 0; i < skill.effect.Length; i++)
        {
            if (skill.effcetEvent[i] != (int)moment) continue;
            var id = skill.effect[i];
            if (ZAD.CfgDataMgr.GeteffectCfg(id) is not { } effect)
            {
                EDebug.LogError($"技能 id{skill.mTplID} 配置的特效{id}特效表里未找到");
                continue;
            }
            var delay = i < skill.effectTime.Length ? skill.effectTime[i] : 0;
            var para = new EffectPara { id = id, srcTf = entity, palySpeed = skill.effectPlaySpeed[i] };
            if (effect.type == Projectile)
            {
                if (!CanShoot(skill, id)) continue;
                if (effect.MultipleType == 0) ShootAfter(delay, id, skill, row.region_type == SkillRegion.CircleOnPlace ? before : middle, null);
                else
                    foreach (var target in hitList) ShootAfter(delay, id, skill, target.position, target);
            }
            else if (effect.isline)
            {
                foreach (var target in hitList)
                    PlayAfter(delay * entity.atkSpeed, new() { id = id, srcTf = entity, host = target, palySpeed = para.palySpeed });
            }
            else
            {
                para.pos = effect.useOffset ? entity.position + String2Vector(row.region_offset) : middle;
                if (delay <= 0 && row.region_type == SkillRegion.CircleOnPlace) para.pos = before;
                PlayAfter(delay, para);
            }
        }
    }

    static bool CanShoot(Skill skill, int effect)
    {
        if (!skill.mpJson.isshoot) EDebug.LogError($"非投射技能使用了投射类的特效!!! 技能id {skill.mTplID}  特效id {effect}");
        return skill.mpJson.isshoot;
    }

    void PlayAfter(float delay, EffectPara para)
    {
        if (delay > 0) After(delay, () => ZAD.EffectMgr.PlayEffect(para));
        else ZAD.EffectMgr.PlayEffect(para);
    }

    void ShootAfter(float delay, int effect, Skill skill, Vector3 point, CombatEntity? target)
    {
        if (delay > 0) After(delay * entity.atkSpeed, () => ShootEffect(effect, skill, point, target));
        else ShootEffect(effect, skill, point, target);
    }

    /// <summary>Launches a skill's projectiles. Those that fly over an area hurt whom they touch; others are only seen.</summary>
    public void ShootEffect(int effID, Skill skill, Vector3 pos, CombatEntity? targetTf = null)
    {
        if (entity.Alive() is not { isDeath: false }) return;
        var row = skill.mpJson;
        var speed = row.shootspeed / entity.atkSpeed;
        if (row is { target: SkillAim.RandomPoint, region_type: SkillRegion.Points } || row.fun_type == (int)ESkillFunType.SUMMON_TYPE)
        {
            Launch(null, speed, true, pos);
            return;
        }
        if (row is { target: SkillAim.Area, region_type: SkillRegion.CircleOnPlace })
        {
            Launch(null, speed, false, pos);
            return;
        }
        if (ZAD.CfgDataMgr.GeteffectCfg(effID) is { MultipleType: 1 }) Launch(targetTf, speed, false, pos);
        if (row.target is not (SkillAim.Area or SkillAim.RandomPoint))
        {
            if (atkTarget.Alive() is { } target) Launch(target, row.shootspeed, false, Vector3.Zero);      // it may be gone since the cast began
            return;
        }
        for (var ray = 0; ray < row.target_num; ray++)
        {
            var way = Maths.Euler(0, FanAngle(ray, row.target_num, row.region_angle), 0).Rotate(entity.Transform.Forward);
            Launch(null, speed, true, entity.position + way * row.region_radius);
        }

        void Launch(CombatEntity? target, float speed, bool damages, Vector3 point) =>
            ZAD.EffectMgr.PlayShoot(effID, entity, target, speed, damages, point, entity.atkUnitTag, row.id);
    }

    /// <summary>Where one ray of a fan points, in degrees from straight ahead: evenly over the opening, or all around.</summary>
    public static float FanAngle(int ray, int count, float opening)
    {
        var gap = count > 1 ? opening / (count - 1) : 0;
        var first = count % 2 == 0 ? gap * 0.5f : 0;
        var step = opening == 360 ? 360 / count : gap;
        return first + step * (ray - count / 2);
    }

    /// <summary>The glow and wind-up of a cast.</summary>
    void SkillCastingEffect(Skill skill)
    {
        for (var i = 0; i < skill.castingEffect.Length; i++)
        {
            var id = skill.castingEffect[i];
            if (ZAD.CfgDataMgr.GeteffectCfg(id) is not { } effect) continue;
            var delay = i < skill.castingEffectTime.Length ? skill.castingEffectTime[i] : 0;
            if (effect.type == Projectile)
            {
                if (CanShoot(skill, id)) ShootAfter(delay, id, skill, center, null);
            }
            else PlayAfter(delay * entity.atkSpeed, CastingEffect(skill, effect, delay, skill.castingEffectPlaySpeed[i]));
        }
    }

    EffectPara CastingEffect(Skill skill, effectCfg effect, float delay, float speed)
    {
        var row = skill.mpJson;
        var unit = effect.target == 1 && row.if_target ? entity.atkTarget ?? entity : entity;
        var place = Vector3.Zero;
        if (effect.isoffset) place = (row.target == SkillAim.CircleNearSelf ? center : unit.position) - entity.position;
        if (effect.useOffset) place = entity.position + String2Vector(effect.offset);
        var isPlaced = effect.isoffset || effect.useOffset;
        if (delay > 0 && !isPlaced && row.region_type == SkillRegion.CircleOnPlace) place = BeforPlaySkillPos;
        return new()
        {
            id = effect.id, srcTf = isPlaced ? entity : unit, pos = place, palySpeed = speed,
            isBlackInShow = entity.IsSquadHero && skill.isActive && skill.isInBlackByEffectID(effect.id),
        };
    }

    void SkillHitEffect(Skill skill)
    {
        var row = skill.mpJson;
        if (row.effect_kick < 1) return;
        foreach (var target in hitList)
            PlayAfter(row.kick_showtime * entity.atkSpeed, new() { id = row.effect_kick, srcTf = target, host = entity });
    }

    void SkillShake(skillCfg row)
    {
        if (row.shock_type is 1 or 2) After(row.shock_time * entity.atkSpeed, Shake);

        void Shake()
        {
            if (row.shock_type == 1) ShakeCamera.StartShake(row.shock_strength, row.shock_lastingtime);
            else CameraHelper.instance?.ScreenShake(row.shock_fps, row.shock_lastingtime, row.shock_strength);
        }
    }
}
