namespace Bannerhall.Game;

/// <summary>What a hit does.</summary>
public sealed partial class FightCtrl
{
    const int ShakeWithHit = 2;
    const float BetweenPortions = 0.3f;

    readonly List<DamageSeparationSkill> idleShots = [];

    /// <param name="isNormalSkill">A hit of the cast in progress; false for a shot that lands now.</param>
    public void CalcuSkillRst(bool isNormalSkill)
    {
        var shot = isNormalSkill ? null : curDamageSeparationSkill;
        if ((isNormalSkill ? curUseSkill : FindSkillByIndex(shot!.skillIndex)) is not { } skill) return;
        var row = skill.mpJson;
        if (row.shock_event == ShakeWithHit) SkillShake(row);
        if (isNormalSkill)
        {
            GetSkillHitList(null);
            if (row.fun_type != (int)ESkillFunType.SUMMON_TYPE && row.target != SkillAim.AllAllies && MayPlayEffects())
                SkillEffect(skill, ESkillStateEvent.ESKILL_EVENT_AFTER, null);
            AddBuffs(skill, ESkillBuffEvent.SKILL_RST);
            if (!ReferenceEquals(curUseSkill, skill)) return;      // a buff broke the cast off
            if (row.damage_separation != 0)
            {
                Shoot(row);
                return;
            }
        }
        else if (row.damage_separation == StoresPlaces)
        {
            GetSkillHitList(shot);
            SkillEffect(skill, ESkillStateEvent.ESKILL_SEPARATION_AFTER, shot);
        }

        var hits = hitList;
        SkillHitEffect(skill);
        if (row is { type: (int)SKILL_TYPE.ST_NUQI, fun_type: (int)ESkillFunType.EATTACK_TYPE }) Impact.Land(entity, row, hits, isLastHurt);
        if (row.fun_type == (int)ESkillFunType.EATTACK_TYPE) Hurt(skill, hits, shot?.shootSputterList ?? sputterList);
        else if (row.fun_type == (int)ESkillFunType.EABLESSING_TYPE) Heal(skill, hits);

        if (isOver) return;
        AddBuffs(skill, ESkillBuffEvent.SKILL_RST_AFTER);
        if ((hits.Count > 0 || row.target == SkillAim.RandomPoint) && !skill.isAddedAnger)
        {
            skill.isAddedAnger = true;
            entity.AddRage(row.add_anger * entity.AddAngerRatio);
        }
        if (hits.Count > 0) Battle?.UIskillHurtShow?.Play(entity, row.fun_type, skill.mTplID, isLastHurt);
        SkillShift(row, EMoveEvent.SKILL_RST_AFTER);
    }

    // The damage waits until the projectile arrives.
    void Shoot(skillCfg row)
    {
        var shot = idleShots.Count > 0 ? idleShots[^1] : new DamageSeparationSkill();
        idleShots.Remove(shot);
        shot.Init(curUseSkillIndex, shootSkillRstTime);
        if (row.damage_separation != StoresPlaces) GetSkillHitList(shot);
        else (shot.center, shot.lastCenter) = (center, lastCenter);
        (shot.atkTarget, shot.BeforPlaySkillPos) = (atkTarget, BeforPlaySkillPos);
        damageSeparationSkillList.Add(shot);
    }

    // What happens to a unit may change the lists.
    void Hurt(Skill skill, List<CombatEntity> hits, List<CombatEntity> splashed)
    {
        for (var i = 0; i < hits.Count; i++)
            if (hits[i].Alive() is { isDeath: false } target) Hurt(skill, target);
        if (!skill.isSputter) return;
        for (var i = 0; i < Math.Min(skill.sputter_num, splashed.Count); i++)
        {
            if (splashed[i].Alive() is not { isDeath: false } target) continue;
            var damage = (int)(FightFormula.Damage(entity, target, skill.mTplID).value * skill.sputter_hurt);
            target.BeAttacked(damage, entity, EDamageType.NORMAL, skill.mTplID);
        }
    }

    void Hurt(Skill skill, CombatEntity target)
    {
        var (value, kind, _) = FightFormula.Damage(entity, target, skill.mTplID);
        Battle?.UIskillHurtShow?.AddSkillHurt(entity, target, value, skill.mTplID);

        var portions = Math.Max(1, skill.mpJson.Hurt_times);
        var left = value;
        for (var i = 0; i < portions; i++)
        {
            var amount = Math.Min((int)Random.Range(value / portions, value / portions * 1.1f), left);
            left -= amount;
            new Blow(target, amount, entity, kind, skill.mTplID).LandAfter(i * BetweenPortions);
        }
        if (target.rHurt > 0)
            new Blow(entity, (int)MathF.Round(value * target.rHurt), null, EDamageType.RHURT, skill.mTplID).LandAfter(BetweenPortions);
        if (entity.vampire > 0 && value * entity.vampire is > 0 and var gain) entity.AddHP(MathF.Ceiling(gain));
    }

    /// <summary>One portion of damage on its way. It arrives even when the cast is broken off.</summary>
    sealed record Blow(CombatEntity Target, int Amount, CombatEntity? Source, EDamageType Kind, int Skill)
    {
        public void LandAfter(float seconds) => BehaviourUtil.DelayCall(seconds, Land);

        void Land() => Target.Alive()?.BeAttacked(Amount, Source.Alive(), Kind, Skill);
    }

    void Heal(Skill skill, List<CombatEntity> hits)
    {
        for (var i = 0; i < hits.Count; i++)
        {
            if (hits[i].Alive() is not { isDeath: false } ally) continue;
            var amount = FightFormula.Cure(entity, ally, skill);
            ally.AddHP(amount);
            Battle?.UIskillHurtShow?.AddSkillHurt(entity, ally, amount, skill.mTplID);
            entity.hatredCtrl?.AddHatredAllEnemy(HatredCtrl.GetConvertHatred(amount * hits.Count, skill.mpJson.hatryratio));
        }
    }
}
