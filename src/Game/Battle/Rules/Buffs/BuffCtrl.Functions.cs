using LabelType = Bannerhall.Game.HeadUpBloodMgr.LabelType;

namespace Bannerhall.Game;

/// <summary>What the functions of the buffs do.</summary>
public sealed partial class BuffCtrl
{
    const int Slots = 4;
    const int MostHurtEffect = 10000;
    const float Hundredth = 0.01f, TenThousandth = 0.0001f;

    EBuffState realBuffState;
    int counts;

    /// <summary>Counts all buffs anew, the oldest first.</summary>
    void CalcuBuffEffect()
    {
        realBuffState = EBuffState.NONE;
        mAddDamageSkillIDs.Clear();
        mAddDamageValue.Clear();
        mAddDamageValuePer.Clear();
        var own = ++counts;
        Purge();
        ResetTotals();
        for (var i = 0; i < buffList.Count; i++)
        {
            var buff = buffList[i];
            var isFirst = buff.isFrist;
            buff.isFrist = false;
            for (var slot = 0; slot < Slots; slot++)
            {
                var (fun, para) = buff.Slot(slot);
                if (counts == own) Count(fun, para, buff);
                if (isFirst) ActOnce(fun, para, buff);
                // What acted may have changed the buffs, and then all has been counted again already.
                if (counts != own && !buffList.Contains(buff)) return;
            }
            if (counts != own) return;
            if (mAddDamageSkillIDs.Count != mAddDamageValue.Count || mAddDamageSkillIDs.Count != mAddDamageValuePer.Count)
                EDebug.LogError($"buffID{buff.id},功能107和108、112不匹配");
        }
    }

    // Some buffs drive others out.
    void Purge()
    {
        var (freeze, morph, free) = (IsHaveFunBuff(EBuffFunType.FREEZE), IsHaveFunBuff(EBuffFunType.MORPH), IsHaveFunBuff(EBuffFunType.ANTI_CONTROL));
        if (freeze) RemoveAll(static b => b.buffDB.anti_type == (int)EResistType.OTHER);
        if (morph) RemoveAll(static b => IsWeakening(b.buffDB.anti_type));
        if (free) RemoveAll(static b => IsControlBuff(b.buffDB));
    }

    static EBuffState StatesOf(EBuffFunType fun) => fun switch
    {
        EBuffFunType.ANTI_HURT => EBuffState.ANTI_HURT,
        EBuffFunType.DIS_MOVE => EBuffState.DIS_MOVE,
        EBuffFunType.DIS_USESKILL => EBuffState.DIS_USESKILL,
        EBuffFunType.DIS_NORMALATTACK => EBuffState.DIS_NORMALATTACK,
        EBuffFunType.NOT_SELECTED => EBuffState.NOT_SELECTED,
        EBuffFunType.DIZZY => EBuffState.DIS_MOVE | EBuffState.DIS_NORMALATTACK | EBuffState.DIS_USESKILL | EBuffState.DIZZY,
        EBuffFunType.ANIT_NUM => EBuffState.ANIT_NUM,
        EBuffFunType.FROZEN => EBuffState.FROZEN,
        EBuffFunType.SHIELD or EBuffFunType.SHIELD_CURE or EBuffFunType.SHIELD_MAXHP_PER => EBuffState.SHIELD,
        EBuffFunType.ANTI_MOVE => EBuffState.ANTI_MOVE,
        EBuffFunType.ANTI_BUFF => EBuffState.ANTI_BUFF,
        EBuffFunType.ANTI_BREAK => EBuffState.ANTI_BREAK,
        EBuffFunType.COUNTRY_RESTRAINT => EBuffState.COUNTRY_RESTRAINT,
        EBuffFunType.STATE_RESTRAINT => EBuffState.STATE_RESTRAINT,
        EBuffFunType.FLAME => EBuffState.FLAME,
        EBuffFunType.NDP => EBuffState.NEAR_DEATH_PROTECT,
        EBuffFunType.BEATTACKED_LATER => EBuffState.BEATTACKED_LATER,
        EBuffFunType.DEATH_LATER => EBuffState.DEATH_LATER,
        EBuffFunType.AURA_ADDHP => EBuffState.AURA_ADDHP,
        EBuffFunType.AURA_REDUCEHP => EBuffState.AURA_REDUCEHP,
        EBuffFunType.HIDE => EBuffState.HIDE | EBuffState.NOT_SELECTED,
        EBuffFunType.PAUSE_UPDATE => EBuffState.PAUSE_UPDATE,
        EBuffFunType.DIS_USE_ACTIVESKILL => EBuffState.DIS_USE_ACTIVESKILL,
        EBuffFunType.BERSERKER => EBuffState.BERSERKER,
        EBuffFunType.ANTI_CONTROL => EBuffState.ANTI_CONTROL,
        EBuffFunType.HP_LINE_STATE => EBuffState.HP_LINE_STATE,
        EBuffFunType.RUNESTATE => EBuffState.RUEN_STATE,
        EBuffFunType.GODDOWN => EBuffState.GOD_DOWN,
        EBuffFunType.ANTI_DEBUFF_DISCRETE => EBuffState.ANIT_DEBUFF_DISCRETE,
        EBuffFunType.PETRIFIED_STATE => EBuffState.PETREFIED_STATE,
        EBuffFunType.CHANGESKILL_STATE => EBuffState.CHANGE_STATE,
        EBuffFunType.WHEN_CRIT_ADDBUFF => EBuffState.WHEN_CIRT_ADDBUFF,
        EBuffFunType.THUMP_STATE => EBuffState.THUMP_STATE,
        EBuffFunType.TANK_STATE or EBuffFunType.TANKE_SELF_ID => EBuffState.TANK_STATE,
        EBuffFunType.BREAK_AEMOE => EBuffState.BREAK_AEMOE,
        EBuffFunType.CLEAVE_STATE => EBuffState.CLEAVE_STATE,
        EBuffFunType.REDUCE_RAGE_HP => EBuffState.REDUCE_RAGE_HP,
        EBuffFunType.GHOST_STATE => EBuffState.GHOST_STATE,
        EBuffFunType.SUSANOO_STATE => EBuffState.SUSANOO_STATE,
        EBuffFunType.DISTORTION_STATE => EBuffState.DISTORTION_STATE,
        EBuffFunType.RUNE_STATE_ALL_SKILL => EBuffState.RUNE_STATE_ALL_SKILL,
        EBuffFunType.DEATH_HARVEST => EBuffState.DEATH_HARVEST_STATE,
        EBuffFunType.COUNTRY_RESISTANCE => EBuffState.COUNTRY_RESISTANCE,
        EBuffFunType.TIME_BOMB => EBuffState.TIME_BOMB,
        EBuffFunType.EVIL_WIND => EBuffState.EVIL_WIND,
        EBuffFunType.PLAGUE_DUST => EBuffState.PLAGUE_DUST,
        EBuffFunType.INFECTION => EBuffState.INFECTION,
        EBuffFunType.PART_BLOOM => EBuffState.PART_BLOOM,
        EBuffFunType.HP_SECDEC_PER or EBuffFunType.HP_SECDEC_NUM => EBuffState.IN_HP_REDUCE,
        EBuffFunType.HP_RST_NUM or EBuffFunType.HP_RST_PER => EBuffState.IN_HP_ADD,
        EBuffFunType.TAUNT_DISTANCE => EBuffState.TAUNT_DISTANCE,
        EBuffFunType.PLAGUE_DUST_BUFF_ID => EBuffState.PLAGUE_DUST_BUFF_ID,
        EBuffFunType.FIERCE_WIND => EBuffState.FIERCE_WIND,
        EBuffFunType.REDUCE_HP => EBuffState.REDUCE_HP,
        EBuffFunType.SKILL_TIMES_ADD_BUFF_ID => EBuffState.ADD_BUFF_BY_SKILL_TIMES,
        EBuffFunType.SKILL_RAND_ADD_BUFF_ID => EBuffState.ADD_BUFF_BY_SKILL_RAND,
        EBuffFunType.REDUCE_RECOVERY_HP => EBuffState.REDUCE_RECOVERY_HP,
        _ => EBuffState.NONE,
    };

    void Count(EBuffFunType fun, int p, Buff buff)
    {
        if (fun <= 0) return;
        var states = StatesOf(fun);
        realBuffState |= states;
        if (LeavesRecord(fun)) AddBuffState(buff, states);
        CountValue(fun, p, buff);
    }

    static bool LeavesRecord(EBuffFunType fun) => fun is EBuffFunType.TIME_BOMB or EBuffFunType.PLAGUE_DUST or EBuffFunType.INFECTION
        or EBuffFunType.PLAGUE_DUST_BUFF_ID or EBuffFunType.FIERCE_WIND or EBuffFunType.REDUCE_HP;

    // Those that add up, and those of which the newest buff's counts.
    void CountValue(EBuffFunType fun, int p, Buff buff)
    {
        switch (fun)
        {
            case EBuffFunType.AT_NUM: mBuffATNum += p; break;
            case EBuffFunType.PD_NUM: mBuffPDNum += p; break;
            case EBuffFunType.MD_NUM: mBuffMDNum += p; break;
            case EBuffFunType.MAX_HP_NUM: mBuffMaxHPNum += p; break;
            case EBuffFunType.HITS_NUM: mBuffHitsNum += p; break;
            case EBuffFunType.DODGE_NUM: mBuffDodgeNum += p; break;
            case EBuffFunType.WRECK_NUM: mBuffWreckNum += p; break;
            case EBuffFunType.WITHSTAND_NUM: mBuffWithstandNum += p; break;
            case EBuffFunType.CRIT_NUM: mBuffCritNum += p; break;
            case EBuffFunType.TENACITY_NUM: mBuffTenacityNum += p; break;
            case EBuffFunType.RHURT_NUM: mBuffRHurtNum += (uint)p; break;
            case EBuffFunType.AT: mBuffAT += p; break;
            case EBuffFunType.PD: mBuffPD += p; break;
            case EBuffFunType.MD: mBuffMD += p; break;
            case EBuffFunType.MAX_HP: mBuffMaxHP += p; break;
            case EBuffFunType.HITS: mBuffHits += p; break;
            case EBuffFunType.DODGE: mBuffDodge += p; break;
            case EBuffFunType.WRECK: mBuffWreck += p; break;
            case EBuffFunType.WITHSTAND: mBuffWithstand += p; break;
            case EBuffFunType.CRIT: mBuffCrit += p; break;
            case EBuffFunType.TENACITY: mBuffTenacity += p; break;
            case EBuffFunType.RHURT: mBuffRHurt += (uint)p; break;
            case EBuffFunType.ATTACK_SPEED: mAttackSpeed += p; break;
            case EBuffFunType.MODEL_SCALE: mModelScale += p; break;
            case EBuffFunType.TREATMENT_EFFECT: mTreatmentEffect += p; break;
            case EBuffFunType.HURT_EFFECT_PLUS: mHurtEffectPlus = MathF.Min(MostHurtEffect, mHurtEffectPlus + p); break;
            case EBuffFunType.HURT_EFFECT_REDUCTION: mHurtEffectReduction = MathF.Min(MostHurtEffect, mHurtEffectReduction + p); break;
            case EBuffFunType.HP_VAMPIRE: mVampire += p; break;
            case EBuffFunType.TAUNT_DISTANCE: mTauntDis += p; break;
            case EBuffFunType.ANGER_SECDEC_NUM: mAngerSecDecNum += p; break;
            case EBuffFunType.RUN_SPEED: mRunspeed += p; break;
            case EBuffFunType.HIDEPART: mHidePart += p; break;
            case EBuffFunType.ANIT_NUM: mAnitNum += p; break;
            case EBuffFunType.HP_SECDEC_PER: mHPSecDecPer += p; break;
            case EBuffFunType.HP_SECDEC_NUM: mHPSecDecNum += p; break;
            case EBuffFunType.HP_SECDEC_NUM_ATK: mHPSecDecNumATK += p * buff.srcAtkPower; break;
            case EBuffFunType.HP_RST_NUM: mHPRstNum += p * (1 + buff.srcCureP); break;
            case EBuffFunType.HP_RST_PER: mHPRstPer += p; break;
            case EBuffFunType.HP_RST_NUM_ATK: mHPRstNumATK += p * buff.srcAtkPower * (1 + buff.srcCureP); break;
            case EBuffFunType.RESTRAINT_COUNTRY_PER: mRestrintPer += p; break;
            case EBuffFunType.RESTRAINT_STATE_PER: mRestrintStatePer += p; break;
            case EBuffFunType.AURA_ADDHP_NUM: mAuraAddHPNum += p; break;
            case EBuffFunType.AURA_ADDHP_PER: mAuraAddHPPer += (int)(p * TenThousandth * buff.srcAtkPower); break;
            case EBuffFunType.AURA_REDUCEHP_NUM: mAuraReduceHPNum += p; break;
            case EBuffFunType.AURA_REDUCEHP_PER: mAuraReduceHPPer += (int)(p * TenThousandth * buff.srcAtkPower); break;
            case EBuffFunType.ACTIVESKILL_DAMAGEADD_PER: mActiveSkillDamageAddPer += p; break;
            case EBuffFunType.ADD_ANGER_RTATIO: mAddAngerRatio += p; break;
            case EBuffFunType.CONTROL_BUFF_TIMEBONUS: mControlBuffTimeBonus += p; break;
            case EBuffFunType.CONTROL_BUFF_TIMEBONUS_PER: mControlBuffTimeBonusPer += p; break;
            case EBuffFunType.ADDSTABLE: mStable += p; break;
            case EBuffFunType.ADDNOTINVADE: mNotInvade += p; break;
            case EBuffFunType.ADDUNYIELDING: mUnyielding += p; break;
            case EBuffFunType.REDUCE_RECOVERY_HP: mReduceRecoveryHPPer += p; break;
            case EBuffFunType.ADD_DAMAGE_SKILLID: mAddDamageSkillIDs.Add(p); break;
            case EBuffFunType.ADD_DAMAGE_VALUE: mAddDamageValue.Add(p); break;
            case EBuffFunType.ADD_DAMAGE_PER: mAddDamageValuePer.Add(p); break;

            case EBuffFunType.NDP: mNDPAddBuff = p; break;
            case EBuffFunType.NDP_ADD_BUFF2: mNDPAddBuff02 = p; break;
            case EBuffFunType.AURA_ADDHP: mAuraAddHPRadius = p; break;
            case EBuffFunType.AURA_REDUCEHP: mAuraReduceHPRadius = p; break;
            case EBuffFunType.HP_LINE_STATE: mHpLineNum = p; break;
            case EBuffFunType.HP_LINE_BUFFID: mHpLineBuffID = p; break;
            case EBuffFunType.HP_LINE_UP_STATE: mHpLineUpBuffID = p; break;
            case EBuffFunType.HP_LINE_CLEAVE_ADD_BUFF: mHpLineCleaveAddBuff = p; break;
            case EBuffFunType.RUNESTATE or EBuffFunType.RUNE_STATE_ALL_SKILL: mRuneTakeEffectNum = p; break;
            case EBuffFunType.RUNE_TAKEEFFECT_BUFFID: mRuneTakeEffectBuffID = p; break;
            case EBuffFunType.RUNE_TAKEEFFECT_BUFFID01: mRuneTakeEffectBuffID01 = p; break;
            case EBuffFunType.RUNE_TAKEEFFECT_BUFFID02: mRuneTakeEffectBuffID02 = p; break;
            case EBuffFunType.GODDOWN: mGodDownTweenTime = p * Hundredth; break;
            case EBuffFunType.PETRIFIED_STATE: mPetrifiedChangeTime = p * Hundredth; break;
            case EBuffFunType.DISTORTION_STATE: mDistorTionDelayTime = p * Hundredth; break;
            case EBuffFunType.GHOST_STATE: mGhostIndex = p; break;
            case EBuffFunType.SUSANOO_STATE: mSusanooIndex = p; break;
            case EBuffFunType.ANTI_DEBUFF_DISCRETE: (mAntiDebuffDiscreteAddBuffID, mAntiDebuffDiscreteID) = (p, buff.id); break;
            case EBuffFunType.CHANGESKILL_STATE: mChangeOldSkillID = p; break;
            case EBuffFunType.CHANGE_SKILL_ID: mChangeNewSkillID = p; break;
            case EBuffFunType.CHANGE_SKILL_PRO: mChangeSkillPro = p; break;
            case EBuffFunType.WHEN_CRIT_ADDBUFF: mWhenCritAddBuffID = p; break;
            case EBuffFunType.THUMP_STATE: mThumpSkillID = p; break;
            case EBuffFunType.THUMP_ADD_VALUE: mThumpAddValue = p; break;
            case EBuffFunType.TANK_STATE: mTankBuffID = p; break;
            case EBuffFunType.TANKE_RAND: mTankBuffRand = p; break;
            case EBuffFunType.TANKE_SELF_ID: mTankSelfBuffID = p; break;
            case EBuffFunType.CLEAVE_STATE: mCleaveSkillID = p; break;
            case EBuffFunType.CLEAVE_BUFF_ID: mCleaveBuffID = p; break;
            case EBuffFunType.HUANGTIAN_ADD_BUFF: mHTBuffID = p; break;
            case EBuffFunType.DEATH_HARVEST: mDeathHarvestLine = p; break;
            case EBuffFunType.DEATH_HARVEST_PER: mDeathHarvestPer = p; break;
            case EBuffFunType.COUNTRY_RESISTANCE: mResistanceCountryType = p; break;
            case EBuffFunType.RESISTANCE_COUNTRY_PER: mResistanceCountryPer = p; break;
            case EBuffFunType.RESTRAINT_COUNTRY_TYPE: mRestrintCountryType = p; break;
            case EBuffFunType.RESTRAINT_STATE_TYPE: mRestrintStateType = p; break;
            case EBuffFunType.AT_PER_HP: mAtkPerHp = p; break;
            case EBuffFunType.AT_NUM_HP: mAtkNumHp = p; break;
            case EBuffFunType.BEATTACKED_LATER_SKILLID: mBeAttackedLaterSkillID = p; break;
            case EBuffFunType.BEATTACKED_LATER_EFFECTID: mBeAttackedLaterEffectID = p; break;
            case EBuffFunType.BEATTACKED_LATER_SPEED: mBeattackedLaterSpeed = p; break;
            case EBuffFunType.DEATH_LATER_EFFECTID: mDeathLaterEffectID = p; break;
            case EBuffFunType.DEATH_LATER_HEROID: mDeathLaterHeroID = p; break;
            case EBuffFunType.DEATH_LATER_SPEED: mDeathLaterSpeed = p; break;
            case EBuffFunType.ANTI_END_EFFECTID: mAnitEndEffectID = p; break;
            case EBuffFunType.REDUCE_CD_SKILLID: mReduceCDSkillID = p; break;
            case EBuffFunType.BUFF_CRIT_PER: mBuffCritPer = p; break;
            case EBuffFunType.BUFF_CRIT_HURT_PER: mBuffCritHurt = p; break;
            case EBuffFunType.SKILL_TIMES_ADD_BUFF_ID: mSkillTimesID = p; break;
            case EBuffFunType.SKILL_TIMES_ADD_BUFF_NUM: mSkillTimesNum = p; break;
            case EBuffFunType.SKILL_TIMES_ADD_BUFF: mSkillTimesBuff = p; break;
            case EBuffFunType.SKILL_RAND_ADD_BUFF_ID: mSkillRandAddBuffID = p; break;
            case EBuffFunType.SKILL_RAND_ADD_BUFF: mSkillRandAddBuff = p; break;
            case EBuffFunType.SKILL_RAND_ADD_PER: mSkillRandAddBuffPer = p; break;
        }
    }

    // Only when the buff is counted for the first time.
    void ActOnce(EBuffFunType fun, int p, Buff buff)
    {
        switch (fun)
        {
            case EBuffFunType.SHIELD:
                entity.curShieldNum += p;
                break;
            case EBuffFunType.SHIELD_CURE:
                entity.curShieldNum += (int)(p * TenThousandth * srcCureValue);
                break;
            case EBuffFunType.SHIELD_MAXHP_PER:
                entity.curShieldNum += (int)(p * entity.maxHp * TenThousandth);
                break;
            case EBuffFunType.SHIELD_OVER_SKILL:
                mShieldOverSkillID = p;
                break;
            case EBuffFunType.MAX_HP_NUM when buff.buffDB.showwordfortype == 1:
                entity.PlayHpTextEffect(p * TenThousandth * entity.maxHp, LabelType.AddBlood);
                break;
            case EBuffFunType.HURT_EFFECT_REDUCTION when p < 0:
                entity.PlayHpTextEffect(0, LabelType.AddHurt);
                break;
            case EBuffFunType.REDUCE_RAGE_HP:
                var power = NpcMgr.instance.scrAtkInAllBuff is not 0 and var known ? known : buff.srcAtkPower;
                mReduceRageHpNum = (int)(p * power * TenThousandth);
                break;
            case EBuffFunType.BREAK_SUPER_AEMOE:
                entity.BreakSuperArmor();
                break;
            case EBuffFunType.ADD_RAGE_ONE:
                entity.AddRage(p);
                break;
            case EBuffFunType.NDP_NUM:
                entity.NDPNum.TryAdd(buff.id, p);
                break;
            case EBuffFunType.DISCRETEBUFF:
                (entity.discreteBuffID, entity.discreteBuffTime, entity.discreteBuffTimer) = (buff.id, p * Hundredth, Now);
                break;
            case EBuffFunType.REDUCE_CD_VALUE:
                entity.fightCtrl?.ReduceCDBySkillID(mReduceCDSkillID, p);
                break;
            case EBuffFunType.ADD_HP_ATK:
                mAddHpNum = (int)(p * buff.srcAtkPower * TenThousandth);
                break;
            case EBuffFunType.ADD_HP_NUM:
                var gain = mAddHpNum + p;
                mAddHpNum = 0;
                entity.AddHP(gain);
                break;
        }
    }
}
