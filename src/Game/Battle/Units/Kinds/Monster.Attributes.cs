namespace Bannerhall.Game;

/// <summary>A monster's attributes under its buffs.</summary>
public partial class Monster
{
    bool hasGivenHealth;

    public override void CalcuFinalProp()
    {
        if (isDeath || Row is not { } row || buffCtrl is not { } buffs) return;
        var lost = BuffInHp();
        atkPower = baseAtk + baseAtk * (buffs.mBuffATNum + buffs.mAtkPerHp * lost) * PerTenThousand + buffs.mBuffAT + buffs.mAtkNumHp * lost;
        PD = basePd + basePd * buffs.mBuffPDNum * PerTenThousand + buffs.mBuffPD;
        MD = baseMd + baseMd * buffs.mBuffMDNum * PerTenThousand + buffs.mBuffMD;
        baseHp = FullHealth(row);
        SetMaxHp(baseHp + baseHp * PerTenThousand * buffs.mBuffMaxHPNum + buffs.mBuffMaxHP);

        hits = Rating(row.hitrate, row.hitrate_growup, buffs.mBuffHitsNum, buffs.mBuffHits);
        dodge = Rating(row.dodge, row.dodge_growup, buffs.mBuffDodgeNum, buffs.mBuffDodge);
        wreck = Rating(row.destory, row.destory_growup, buffs.mBuffWreckNum, buffs.mBuffWreck);
        withstand = Rating(row.block, row.block_growup, buffs.mBuffWithstandNum, buffs.mBuffWithstand);
        crit = Rating(row.crit, row.crit_growup, buffs.mBuffCritNum, buffs.mBuffCrit);
        tenacity = Rating(row.anticrit, row.anticrit_growup, buffs.mBuffTenacityNum, buffs.mBuffTenacity);

        rHurt = (row.damage_reflect + buffs.mBuffRHurtNum) * PerTenThousand;
        cureP = row.heal_bonus * PerTenThousand + MathF.Max(buffs.mTreatmentEffect * PerTenThousand, -1);
        hurtP = (row.damage_bonus + level * row.damage_bonus_growup + buffs.mHurtEffectPlus) * PerTenThousand + 1;
        hurtL = (row.damage_reduce + level * row.damage_reduce_growup + buffs.mHurtEffectReduction) * PerTenThousand + 1;
        (stable, notInvade, unyielding) = (row.firm + buffs.mStable, row.pure + buffs.mNotInvade, row.stubborn + buffs.mUnyielding);
        critP = buffs.mBuffCritPer * PerTenThousand;
        critHurt = (row.crit_hurt + buffs.mBuffCritHurt) * PerTenThousand;
        TakeBuffTotals(scale);
    }

    float Rating(int own, float growth, int share, int flat)
    {
        var rating = own + MathF.Truncate(level * growth);
        return rating + rating * share * PerTenThousand + flat;
    }

    // The layout's level, or for a shared boss what it had when it was first met.
    float FullHealth(monstersCfg row) => IsAnyBoss && Kind.BossOf(row) is { } boss ? boss.Full
        : hasGivenHealth ? baseHp : row.hp + MathF.Truncate(level * row.hp_growup);
}
