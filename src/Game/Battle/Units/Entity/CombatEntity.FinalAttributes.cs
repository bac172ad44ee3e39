namespace Bannerhall.Game;

/// <summary>The part of an attribute's working-out that is the same for every kind of unit.</summary>
public partial class CombatEntity
{
    const float LeastPace = 0.1f;

    /// <summary>Whole fifths of its health that the unit has lost.</summary>
    public float BuffInHp() => MathF.Max(MathF.Truncate((maxHp - hp) / (maxHp * 0.2f)), 0);

    /// <summary>Health keeps its share when the maximum grows, and is cut when it falls below.</summary>
    protected void SetMaxHp(float value)
    {
        var before = maxHp;
        maxHp = value;
        if (before > value && hp > value) hp = value;
        else if (before < value && before > 0) hp = hp / before * value;
    }

    /// <summary>Takes what the buffs add up to, apart from the rated attributes.</summary>
    protected void TakeBuffTotals(float ownScale)
    {
        var b = buffCtrl;
        HPRstNum = b.mHPRstNum + b.mHPRstNumATK * PerTenThousand;
        HPRstPer = b.mHPRstPer * PerTenThousand;
        HPSecDecNum = b.mHPSecDecNum + b.mHPSecDecNumATK * PerTenThousand;
        HPSecDecPer = b.mHPSecDecPer * PerTenThousand;
        TakeSpeeds(Pace(b.mAttackSpeed), Pace(b.mRunspeed), ownScale * (b.mModelScale * PerTenThousand + 1));

        (vampire, tauntDistance) = (b.mVampire * PerTenThousand, b.mTauntDis * PerTenThousand);
        (angerSecDecNum, AddAngerRatio, reduceRageNum) = (b.mAngerSecDecNum, b.mAddAngerRatio * PerTenThousand + 1, b.mReduceRageHpNum);
        (restraintCountryType, restraintCountryPer) = (b.mRestrintCountryType, b.mRestrintPer * PerTenThousand);
        (restraintStateType, restraintStatePer) = (b.mRestrintStateType, b.mRestrintStatePer * PerTenThousand);
        (resistanceCountryType, resistanceCountryPer) = (b.mResistanceCountryType, b.mResistanceCountryPer * PerTenThousand);
        (controlBuffTimeBonus, controlBuffTimeBonusPer) = (b.mControlBuffTimeBonus * PerTenThousand, b.mControlBuffTimeBonusPer * PerTenThousand);
        ActiveSkillDamageAddPer = b.mActiveSkillDamageAddPer * PerTenThousand;
        // The controller's own lists: they change with the buffs.
        (AddDamageSkillIDs, AddDamageValue, AddDamageValuePer) = (b.mAddDamageSkillIDs, b.mAddDamageValue, b.mAddDamageValuePer);

        (NDPAddBuff, NDPAddBuff02) = (b.mNDPAddBuff, b.mNDPAddBuff02);
        (BeAttackedLaterSkillID, BeAttackedLaterEffectID, BeattackedLaterSpeed) = (b.mBeAttackedLaterSkillID, b.mBeAttackedLaterEffectID,
            b.mBeattackedLaterSpeed);
        (DeathLaterHeroID, DeathLaterEffectID, DeathLaterSpeed) = (b.mDeathLaterHeroID, b.mDeathLaterEffectID, b.mDeathLaterSpeed);
        (curAntiNum, AntiEndEffectID) = (b.mAnitNum, b.mAnitEndEffectID);
        (AuraAddHPRadius, AuraAddHPNum, AuraAddHPPer) = (b.mAuraAddHPRadius, b.mAuraAddHPNum, b.mAuraAddHPPer);
        (AuraReduceHPRadius, AuraReduceHPNum, AuraReduceHPPer) = (b.mAuraReduceHPRadius, b.mAuraReduceHPNum, b.mAuraReduceHPPer);
        (hpLineNum, hpLineBuffID, hpLineUpBuffID, hpLineCleaveAddBuff) = (b.mHpLineNum, b.mHpLineBuffID, b.mHpLineUpBuffID, b.mHpLineCleaveAddBuff);
        (deathHarvestLine, deathHarvestPer) = (b.mDeathHarvestLine, b.mDeathHarvestPer);

        (runeTakeEffectNum, runeTakeEffectBuffID) = (b.mRuneTakeEffectNum, b.mRuneTakeEffectBuffID);
        (runeTakeEffectBuffID01, runeTakeEffectBuffID02) = (b.mRuneTakeEffectBuffID01, b.mRuneTakeEffectBuffID02);
        runeDisappearTime = RuneMarkSeconds;
        (godDownTweenTime, petrifiedChangeTime) = (b.mGodDownTweenTime, b.mPetrifiedChangeTime);
        (antiDebuffDiscreteID, antiDebuffDiscreteAddBuffID) = (b.mAntiDebuffDiscreteID, b.mAntiDebuffDiscreteAddBuffID);
        (changeOldSkillID, changeNewSkillID, changeSkillPro) = (b.mChangeOldSkillID, b.mChangeNewSkillID, b.mChangeSkillPro);
        (whenCritAddBuffID, thumpSkillID, thumpAddValue) = (b.mWhenCritAddBuffID, b.mThumpSkillID, b.mThumpAddValue * PerTenThousand);
        (tankBuffID, tankBuffRand, tankSelfBuffID, HTBuffID) = (b.mTankBuffID, b.mTankBuffRand, b.mTankSelfBuffID, b.mHTBuffID);
        (cleaveSkillID, cleaveBuffID) = (b.mCleaveSkillID, b.mCleaveBuffID);
        (skillTimesID, skillTimesNum, skillTimesBuff) = (b.mSkillTimesID, b.mSkillTimesNum, b.mSkillTimesBuff);
        mReduceRecoveryHPPer = b.mReduceRecoveryHPPer;
    }

    /// <summary>How many times as long it takes. However many buffs slow it, it goes on.</summary>
    static float Pace(float change) => 1 / MathF.Max(change * PerTenThousand + 1, LeastPace);

    void TakeSpeeds(float attack, float run, float size)
    {
        if (ReplayMgr.Instance is { IsRecording: true } replay && this is Hero or HeroNpc)
        {
            if (attack != atkSpeed) replay.AddData(this, new ReplayHeroAttr { key = "atkSpeed", value = attack });
            if (run != runSpeed) replay.AddData(this, new ReplayHeroAttr { key = "runSpeed", value = run });
            if (size != modelScale) replay.AddData(this, new ReplayHeroAttr { key = "modelScale", value = size });
        }
        (atkSpeed, runSpeed, modelScale) = (attack, run, size);
        SetModelScale();
    }
}
