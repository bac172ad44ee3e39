namespace Bannerhall.Game;

/// <summary>What a unit takes from a hero's record, on either side.</summary>
public partial class CombatEntity
{
    /// <summary>An attribute of the record with the side's and the mode's bonuses.</summary>
    protected virtual uint WithBonuses(HERO_ATT_KEY key, uint value) => value;

    protected void TakeRecord(CSHeroUnit record)
    {
        var row = record.config;
        id = (int)record.id;
        Name = showname = record.name;
        (level, starLevel, awakenLv) = ((int)record.lv, (int)record.starLevel, record.awakenLv);
        (icon, headicon, largeIcon, storyId) = (record.ResourcesName, record.HeadIcon, record.Icon, record.storyID);
        (effect_leader, country, IntelligenceTip) = (record.effect_leader, record.Country, row.quatilyforshow);
        (damageType, atkType, heromajor, element) = (record.AttackNature, record.AttackType, (HERO_TYPE)record.HeroType, (HERO_ELEMENT)record.HeroElement);
        (atkEffDelayTime, ifattacked, islucency, lucencytime) = (record.AtkEffectDelay, record.ifattacked, record.IsLucency, record.LucencyTime);
        (scale, halfwidth, findEnemyRange, initBehavior) = (1, record.HalfWidth, row.findEnemyRange, (int)EBehaviorID.Normal);
        (atkRange, originSpeed, Speed, IsCanMove) = (record.atkrange, record.movespeed, record.movespeed, record.movespeed > 0);
        (atkSpeed, runSpeed, modelScale, beforModelScale) = (1, 1, 1, 1);
        (beHurtAnger, rageGrowth) = (record.beHurtAnger, record.anger_growth);
        maxRage = record.anger_max != 0 ? record.anger_max : row.anger_max;
        canAttack = true;
        TakeSkills(record);
    }

    void TakeSkills(CSHeroUnit record)
    {
        skills = string.Join(',', record.skillList.Select(static s => s.id));
        foreach (var skill in record.skillList) skillDic[skill.id] = skill;
        godEquipAwakenSkillIDs.AddRange(record.godEquipAwakenSkillIDs);
        godEquipAwakenSkillGradeIDs.AddRange(record.godEquipAwakenSkillGradeIDs);
    }

    /// <summary>The attributes that no buff touches keep these values for the whole battle.</summary>
    protected void TakeFirstAttributes(CSHeroUnit r)
    {
        maxHp = WithBonuses(HERO_ATT_KEY.hp, r.hp);
        hp = maxHp;
        atkPower = WithBonuses(HERO_ATT_KEY.attack, r.attack);
        PD = WithBonuses(HERO_ATT_KEY.phy_def, r.phy_def);
        MD = WithBonuses(HERO_ATT_KEY.mag_def, r.mag_def);
        finalHurt = WithBonuses(HERO_ATT_KEY.real_damage, r.real_damage);
        hitsP = WithBonuses(HERO_ATT_KEY.hitrate_per, r.hitrate_per) * PerTenThousand;
        dodgeP = WithBonuses(HERO_ATT_KEY.dodge_per, r.dodge_per) * PerTenThousand;
        wreckP = WithBonuses(HERO_ATT_KEY.destory_per, r.destory_per) * PerTenThousand;
        withstandP = WithBonuses(HERO_ATT_KEY.block_per, r.block_per) * PerTenThousand;
        tenacityP = WithBonuses(HERO_ATT_KEY.anticrit_per, r.anticrit_per) * PerTenThousand;
    }

    /// <summary>The stage gives the first four of a line-up their rage; 0 leaves it to the unit's own.</summary>
    protected float? StartingRage(int place, int own)
    {
        if (Stage is not { } stage || place is < 1 or > 4) return null;
        var given = place switch { 1 => stage.loc1_anger, 2 => stage.loc2_anger, 3 => stage.loc3_anger, _ => stage.loc4_anger };
        return given == 0 ? own : given;
    }

    internal void AddBonuses(List<CSPlusAtt> bonuses, bool withValue = true)
    {
        foreach (var bonus in bonuses) attPlus!.AddPlusAttribute(bonus.key, withValue ? bonus.value : 0, bonus.valuePer);
    }

    /// <summary>Rage and health left from an earlier fight: a share first, then an amount; 0 is empty, below 0 is nothing.</summary>
    protected void TakeResiduals(CSHeroUnit record)
    {
        rage = Left(rage, maxRage, record.residual_mpPer, record.residual_mp);
        if (Left(hp, hp, record.residual_hpPer, record.residual_hp) is var left && left != hp) hp = left;

        static float Left(float now, float full, int per, int amount)
        {
            if (per >= 0) now = full * per / 100;
            return amount >= 0 ? amount : now;
        }
    }

    /// <summary>The attributes of a record under the unit's buffs.</summary>
    protected void CalcuFromRecord(CSHeroUnit r)
    {
        var b = buffCtrl;
        var lost = BuffInHp();
        float power = WithBonuses(HERO_ATT_KEY.attack, r.attack);
        atkPower = power + power * ((b.mBuffATNum + b.mAtkPerHp * lost) * PerTenThousand) + b.mBuffAT + b.mAtkNumHp * lost;
        PD = Buffed(HERO_ATT_KEY.phy_def, r.phy_def, b.mBuffPDNum, b.mBuffPD);
        MD = Buffed(HERO_ATT_KEY.mag_def, r.mag_def, b.mBuffMDNum, b.mBuffMD);
        SetMaxHp(Buffed(HERO_ATT_KEY.hp, r.hp, b.mBuffMaxHPNum, b.mBuffMaxHP) * MaxHpFactor);

        hits = Buffed(HERO_ATT_KEY.hitrate, r.hitrate, b.mBuffHitsNum, b.mBuffHits);
        dodge = Buffed(HERO_ATT_KEY.dodge, r.dodge, b.mBuffDodgeNum, b.mBuffDodge);
        wreck = Buffed(HERO_ATT_KEY.destroy, r.destroy, b.mBuffWreckNum, b.mBuffWreck);
        withstand = Buffed(HERO_ATT_KEY.block, r.block, b.mBuffWithstandNum, b.mBuffWithstand);
        crit = Buffed(HERO_ATT_KEY.crit, r.crit, b.mBuffCritNum, b.mBuffCrit);
        tenacity = Buffed(HERO_ATT_KEY.anticrit, r.anticrit, b.mBuffTenacityNum, b.mBuffTenacity);

        rHurt = (WithBonuses(HERO_ATT_KEY.damage_reflect, r.damage_reflect) + b.mBuffRHurtNum) * PerTenThousand;
        cureP = (WithBonuses(HERO_ATT_KEY.heal_bonus, r.heal_bonus) + b.mTreatmentEffect) * PerTenThousand;
        hurtP = (WithBonuses(HERO_ATT_KEY.damage_bonus, r.damage_bonus) + b.mHurtEffectPlus) * PerTenThousand + 1;
        hurtL = (WithBonuses(HERO_ATT_KEY.damage_reduce, r.damage_reduce) + b.mHurtEffectReduction) * PerTenThousand + 1;
        stable = (int)WithBonuses(HERO_ATT_KEY.firm, r.firm) + b.mStable;
        notInvade = (int)WithBonuses(HERO_ATT_KEY.pure, r.pure) + b.mNotInvade;
        unyielding = (int)WithBonuses(HERO_ATT_KEY.stubborn, r.stubborn) + b.mUnyielding;
        critP = (WithBonuses(HERO_ATT_KEY.crit_per, r.crit_per) + b.mBuffCritPer) * PerTenThousand;
        critHurt = (WithBonuses(HERO_ATT_KEY.crit_hurt, r.crit_hurt) + b.mBuffCritHurt) * PerTenThousand;
        TakeBuffTotals(1);
        if (hidePart != b.mHidePart) SetHidePart(hidePart = b.mHidePart);
    }

    /// <summary>What a mode makes of the unit's health.</summary>
    protected virtual float MaxHpFactor => 1;

    float Buffed(HERO_ATT_KEY key, uint value, int share, int flat)
    {
        float rating = WithBonuses(key, value);
        return rating + rating * share * PerTenThousand + flat;
    }
}
