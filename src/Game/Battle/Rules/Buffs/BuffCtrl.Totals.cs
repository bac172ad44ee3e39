namespace Bannerhall.Game;

/// <summary>What all buffs of the unit add up to. The unit takes it into its attributes.</summary>
public sealed partial class BuffCtrl
{
    // Attributes: the first of each pair a share in ten-thousandths, the second an amount.
    public int mBuffATNum, mBuffAT, mBuffPDNum, mBuffPD, mBuffMDNum, mBuffMD, mBuffMaxHPNum, mBuffMaxHP, mBuffHitsNum, mBuffHits,
        mBuffDodgeNum, mBuffDodge, mBuffWreckNum, mBuffWreck, mBuffWithstandNum, mBuffWithstand, mBuffCritNum, mBuffCrit,
        mBuffTenacityNum, mBuffTenacity, mAtkPerHp, mAtkNumHp, mBuffCritPer, mBuffCritHurt, mStable, mNotInvade, mUnyielding;
    public uint mBuffRHurtNum, mBuffRHurt;
    public float mAttackSpeed, mRunspeed, mModelScale, mTreatmentEffect, mHurtEffectPlus, mHurtEffectReduction, mVampire;

    // Health and rage, each second
    public float mHPSecDecPer, mHPSecDecNum, mHPSecDecNumATK, mHPRstNum, mHPRstPer, mHPRstNumATK;
    public int mAuraAddHPRadius, mAuraAddHPNum, mAuraAddHPPer, mAuraReduceHPRadius, mAuraReduceHPNum, mAuraReduceHPPer;
    public int mAngerSecDecNum, mAddAngerRatio, mReduceRageHpNum, mReduceRecoveryHPPer;

    // Against whom, and for how long
    public int mRestrintCountryType, mRestrintStateType, mResistanceCountryType, mResistanceCountryPer, mTauntDis, mAnitNum, mAnitEndEffectID,
        mControlBuffTimeBonus, mControlBuffTimeBonusPer, mAntiDebuffDiscreteAddBuffID, mAntiDebuffDiscreteID;
    public float mRestrintPer, mRestrintStatePer;

    // Skills
    public int mActiveSkillDamageAddPer, mChangeNewSkillID, mChangeOldSkillID, mChangeSkillPro, mReduceCDSkillID, mShieldOverSkillID, mThumpSkillID,
        mThumpAddValue, mSkillTimesID, mSkillTimesNum, mSkillTimesBuff, mSkillRandAddBuffID, mSkillRandAddBuff, mSkillRandAddBuffPer;

    /// <summary>Parallel: which skills do how much more damage. The unit uses the lists themselves.</summary>
    public readonly List<int> mAddDamageSkillIDs = [], mAddDamageValue = [], mAddDamageValuePer = [];

    // What answers to what happens to the unit
    public int mHpLineNum, mHpLineBuffID, mHpLineUpBuffID, mHpLineCleaveAddBuff, mNDPAddBuff, mNDPAddBuff02, mWhenCritAddBuffID, mHTBuffID,
        mTankBuffID, mTankBuffRand, mTankSelfBuffID, mCleaveSkillID, mCleaveBuffID, mDeathHarvestLine, mDeathHarvestPer,
        mRuneTakeEffectNum, mRuneTakeEffectBuffID, mRuneTakeEffectBuffID01, mRuneTakeEffectBuffID02,
        mBeAttackedLaterSkillID, mBeAttackedLaterEffectID, mBeattackedLaterSpeed, mDeathLaterEffectID, mDeathLaterHeroID, mDeathLaterSpeed;

    // Looks
    public int mHidePart, mGhostIndex, mSusanooIndex;
    public float mGodDownTweenTime, mPetrifiedChangeTime, mDistorTionDelayTime;

    int mAddHpNum;

    /// <summary>
    /// Begins to count anew. Not named here is what must outlast its buff, because it is used when the buff ends.
    /// </summary>
    void ResetTotals()
    {
        mBuffATNum = mBuffAT = mBuffPDNum = mBuffPD = mBuffMDNum = mBuffMD = mBuffMaxHPNum = mBuffMaxHP = mBuffHitsNum = mBuffHits = 0;
        mBuffDodgeNum = mBuffDodge = mBuffWreckNum = mBuffWreck = mBuffWithstandNum = mBuffWithstand = mBuffCritNum = mBuffCrit = 0;
        mBuffTenacityNum = mBuffTenacity = mAtkPerHp = mAtkNumHp = mBuffCritPer = mBuffCritHurt = mStable = mNotInvade = mUnyielding = 0;
        mBuffRHurtNum = mBuffRHurt = 0;
        mAttackSpeed = mRunspeed = mModelScale = mTreatmentEffect = mHurtEffectPlus = mHurtEffectReduction = mVampire = 0;
        mHPSecDecPer = mHPSecDecNum = mHPSecDecNumATK = mHPRstNum = mHPRstPer = mHPRstNumATK = 0;
        mAuraAddHPRadius = mAuraAddHPNum = mAuraAddHPPer = mAuraReduceHPRadius = mAuraReduceHPNum = mAuraReduceHPPer = 0;
        mAngerSecDecNum = mAddAngerRatio = mReduceRecoveryHPPer = 0;
        mRestrintCountryType = mRestrintStateType = mResistanceCountryType = mResistanceCountryPer = mTauntDis = mAnitNum = 0;
        mControlBuffTimeBonus = mControlBuffTimeBonusPer = mAntiDebuffDiscreteAddBuffID = mAntiDebuffDiscreteID = 0;
        mRestrintPer = mRestrintStatePer = 0;
        mActiveSkillDamageAddPer = mChangeNewSkillID = mChangeOldSkillID = mChangeSkillPro = mReduceCDSkillID = mThumpSkillID = mThumpAddValue = 0;
        mSkillTimesID = mSkillTimesNum = mSkillTimesBuff = 0;
        mHpLineBuffID = mHpLineUpBuffID = mHpLineCleaveAddBuff = mNDPAddBuff = mNDPAddBuff02 = mWhenCritAddBuffID = mHTBuffID = 0;
        mTankBuffID = mTankBuffRand = mTankSelfBuffID = mDeathHarvestLine = mDeathHarvestPer = 0;
        mRuneTakeEffectNum = mRuneTakeEffectBuffID = mRuneTakeEffectBuffID01 = mRuneTakeEffectBuffID02 = 0;
        mBeAttackedLaterSkillID = mBeAttackedLaterEffectID = mBeattackedLaterSpeed = mDeathLaterEffectID = mDeathLaterHeroID = mDeathLaterSpeed = 0;
        mHidePart = mGhostIndex = mSusanooIndex = 0;
        mGodDownTweenTime = 0;
        mAddHpNum = 0;
    }
}
