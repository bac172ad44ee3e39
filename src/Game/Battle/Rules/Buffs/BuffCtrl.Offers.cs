namespace Bannerhall.Game;

/// <summary>Who gets the buffs of a skill. The unit is the caster.</summary>
public sealed partial class BuffCtrl
{
    const int TopIntelligence = 5;

    /// <summary>Offers the skill's buffs of one moment, each by its chance.</summary>
    /// <param name="isMutex">One at most: a single roll decides which.</param>
    public void AddSkillBuff(Skill skill, ESkillBuffEvent buffEvent, bool isMutex)
    {
        if (skill.buffid.Length == 0) return;
        var roll = isMutex ? Random.Range(0, 10000) : 0;
        var sum = 0;
        for (var i = 0; i < skill.buffid.Length; i++)
        {
            if (skill.buffevent[i] != buffEvent) continue;
            if (isMutex) sum += skill.buffprob[i];
            else (roll, sum) = (Random.Range(0, 10000), skill.buffprob[i]);
            if (roll >= sum) continue;
            AddSkillBuff(skill.buffid[i], skill.bufftarget[i], skill.buffHitPer, skill);
            if (isMutex) return;
        }
    }

    public void AddSkillBuff(int id, ESkillBuffTarget target, int hit, Skill skill)
    {
        switch (target)
        {
            case ESkillBuffTarget.SELF:
                Give(entity);
                break;
            case ESkillBuffTarget.HIT_TARGET:
                GiveHit(1);
                break;
            case ESkillBuffTarget.SS_ADDBUFF_SELF:
                for (var left = TopUnits(); left > 0; left--) Give(entity);
                break;
            case ESkillBuffTarget.SS_ADDBUFF_HIT:
                GiveHit(TopUnits());
                break;
            case ESkillBuffTarget.ALL_ELEMENT_SELF when HasAllElements():
                Give(entity);
                break;
            case ESkillBuffTarget.ALL_ELEMENT_HIT when HasAllElements():
                GiveHit(1);
                break;
            case ESkillBuffTarget.SS_ADDBUFF_ALL:
                GiveSide(TopUnits());
                break;
            case ESkillBuffTarget.ALL_ELEMENT_ALL when HasAllElements():
            case ESkillBuffTarget.LEI_ADDBUFF_ALL when HasThree(HERO_ELEMENT.HE_RAY):
            case ESkillBuffTarget.HUO_ADDBUFF_ALL when HasThree(HERO_ELEMENT.HE_FIRE):
            case ESkillBuffTarget.FENG_ADDBUFF_ALL when HasThree(HERO_ELEMENT.HE_WIND):
            case ESkillBuffTarget.SHUI_ADDBUFF_ALL when HasThree(HERO_ELEMENT.HE_WATER):
            case ESkillBuffTarget.WEI_ADDBUFF_ALL when HasThreeOf(COUNTRY.WEI):
            case ESkillBuffTarget.SHU_ADDBUFF_ALL when HasThreeOf(COUNTRY.SHU):
            case ESkillBuffTarget.WU_ADDBUFF_ALL when HasThreeOf(COUNTRY.WU):
            case ESkillBuffTarget.QUN_ADDBUFF_ALL when HasThreeOf(COUNTRY.QUN):
            case ESkillBuffTarget.SELF_ALL:
                GiveSide(1);
                break;
            case ESkillBuffTarget.ADDBUFF_ALLMONSTER:
                var enemies = NpcMgr.instance;
                enemies.scrAtkInAllBuff = entity.atkPower;
                foreach (var monster in enemies.GetAllMonsters().ToArray()) Give(monster);
                enemies.AddGlobalBuff(id);      // those who come later get it too
                break;
            case ESkillBuffTarget.SELF_HP_MIM:
                if (Battle?.GetAllAlly(entity).MinBy(static a => a.PerHP) is { } weakest) Give(weakest);
                break;
        }

        void Give(CombatEntity unit) => unit.buffCtrl?.AddSkillBuff(id, hit, entity, skill);

        // A buff may end a unit, and the list with it.
        void GiveHit(int times)
        {
            var hits = entity.fightCtrl?.hitList ?? [];
            for (var i = 0; i < hits.Count; i++)
                for (var left = times; left > 0 && i < hits.Count; left--) Give(hits[i]);
        }

        void GiveSide(int times)
        {
            foreach (var unit in Side())
                for (var left = times; left > 0; left--) Give(unit);
        }
    }

    bool IsHeroNpc => entity.unitType == UnitType.HeroNPC;

    CombatEntity[] Side() => entity.IsSquadHero ? [.. HeroMgr.instance.GetAllHeros()] : IsHeroNpc ? [.. NpcMgr.instance.GetHeroNpcList()] : [];

    int TopUnits() => entity.IsSquadHero ? HeroMgr.instance.GetHeroIntelligenceNum(TopIntelligence)
        : IsHeroNpc ? NpcMgr.instance.GetHeroIntelligenceNum(TopIntelligence) : 0;

    bool HasAllElements() => entity.IsSquadHero ? HeroMgr.instance.IsAllElement() : IsHeroNpc && NpcMgr.instance.IsAllElement();

    bool HasThree(HERO_ELEMENT element) =>
        entity.IsSquadHero ? HeroMgr.instance.IsThreeElement((int)element) : IsHeroNpc && NpcMgr.instance.IsThreeElement((int)element);

    bool HasThreeOf(COUNTRY country) =>
        entity.IsSquadHero ? HeroMgr.instance.IsThreeCountry((int)country) : IsHeroNpc && NpcMgr.instance.IsThreeCountry((int)country);
}
