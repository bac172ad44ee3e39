namespace Bannerhall.Game;

/// <summary>Which states the buffs put the unit in, and what entering and leaving them means.</summary>
public sealed partial class BuffCtrl
{
    const float DelayedDamageAfter = 0.01f;

    // In this order they are told; other states only answer when they are asked.
    static readonly EBuffState[] told =
    [
        EBuffState.DIS_MOVE, EBuffState.DIZZY, EBuffState.NOT_SELECTED, EBuffState.HIDE, EBuffState.FROZEN, EBuffState.TAUNT_DISTANCE,
        EBuffState.ANIT_NUM, EBuffState.IN_HP_ADD, EBuffState.IN_HP_REDUCE, EBuffState.AURA_ADDHP, EBuffState.AURA_REDUCEHP, EBuffState.GOD_DOWN,
        EBuffState.SHIELD, EBuffState.PETREFIED_STATE, EBuffState.TANK_STATE, EBuffState.CLEAVE_STATE, EBuffState.REDUCE_RAGE_HP,
        EBuffState.GHOST_STATE, EBuffState.SUSANOO_STATE, EBuffState.DISTORTION_STATE, EBuffState.PART_BLOOM, EBuffState.REDUCE_HP,
        EBuffState.ADD_BUFF_BY_SKILL_TIMES, EBuffState.REDUCE_RECOVERY_HP, EBuffState.ADD_BUFF_BY_SKILL_RAND,
    ];

    EBuffState lastBuffState;

    public bool HasBuffState(EBuffState state) => (realBuffState & state) == state;

    /// <summary>1 when the unit has just entered the state, -1 when it has left it.</summary>
    public int StateChange(EBuffState state)
    {
        var (now, before) = (HasBuffState(state), (lastBuffState & state) == state);
        return now == before ? 0 : now ? 1 : -1;
    }

    /// <summary>
    /// Tells the unit what has changed since the last time. What it answers may change its buffs again: each state is
    /// noted before it is told, so that nothing is told twice.
    /// </summary>
    void SyncData()
    {
        entity.isSkillFrozen = HasBuffState(EBuffState.FROZEN);
        if (realBuffState == lastBuffState) return;
        foreach (var state in told)
        {
            var change = StateChange(state);
            if (change == 0) continue;
            lastBuffState ^= state;
            if (change > 0) Enter(state);
            else Leave(state);
        }
        lastBuffState = realBuffState;
    }

    void Enter(EBuffState state)
    {
        switch (state)
        {
            case EBuffState.DIZZY:
                entity.characterAnim.Alive()?.Play(AniType.idle, 0, false);
                entity.bvrCtrl?.PauseBvr();
                break;
            case EBuffState.HIDE:
                if (entity.blood is { } bar)
                {
                    bar.isHide = true;
                    bar.SetHpShow(false);
                }
                entity.SetViewModel(false);
                break;
            case EBuffState.DIS_MOVE or EBuffState.FROZEN: entity.bvrCtrl?.PauseBvr(); break;
            case EBuffState.NOT_SELECTED: entity.SetNotSelected(true); break;
            case EBuffState.TAUNT_DISTANCE: entity.OpenTaunt(); break;
            case EBuffState.ANIT_NUM: entity.inUseAntiNum = 0; break;
            case EBuffState.IN_HP_ADD: entity.OneSecAddHP(); break;
            case EBuffState.IN_HP_REDUCE: entity.OneSecReduceHP(); break;
            case EBuffState.AURA_ADDHP: entity.OneSecAuraAddHP(); break;
            case EBuffState.AURA_REDUCEHP: entity.OneSecAuraReduceHP(); break;
            case EBuffState.GOD_DOWN: entity.EnterGodDown(); break;
            case EBuffState.PETREFIED_STATE: entity.EnterPetrified(); break;
            case EBuffState.TANK_STATE: entity.EnterTankState(); break;
            case EBuffState.CLEAVE_STATE: entity.EnterCleave(); break;
            case EBuffState.GHOST_STATE: entity.EnterGhost(mGhostIndex); break;
            case EBuffState.SUSANOO_STATE: entity.EnterSusanoo(mSusanooIndex); break;
            case EBuffState.DISTORTION_STATE: entity.SetDistortion(false, mDistorTionDelayTime); break;
            case EBuffState.PART_BLOOM: entity.EnterPartBloom(0); break;
            case EBuffState.REDUCE_HP: BehaviourUtil.DelayCall(DelayedDamageAfter, ReduceHpByBuff); break;
            case EBuffState.REDUCE_RECOVERY_HP: entity.inReduceRecoveryHPState = 1; break;
            case EBuffState.ADD_BUFF_BY_SKILL_TIMES: entity.fightCtrl?.EnterAddBuffBySkillTimes(mSkillTimesID, mSkillTimesNum, mSkillTimesBuff); break;
            case EBuffState.ADD_BUFF_BY_SKILL_RAND:
                entity.fightCtrl?.EnterAddBuffBySkillRand(mSkillRandAddBuffID, mSkillRandAddBuff, mSkillRandAddBuffPer);
                break;
        }
    }

    void Leave(EBuffState state)
    {
        switch (state)
        {
            case EBuffState.HIDE:
                if (entity.blood is { } bar) bar.isHide = false;
                entity.SetViewModel(true);
                break;
            case EBuffState.DIS_MOVE or EBuffState.DIZZY or EBuffState.FROZEN:
                if (!entity.isPetrified) entity.bvrCtrl?.PlayBvr();
                break;
            case EBuffState.NOT_SELECTED: entity.SetNotSelected(false); break;
            case EBuffState.TAUNT_DISTANCE: entity.CloseTaunt(); break;
            case EBuffState.ANIT_NUM: entity.inUseAntiNum = 0; break;
            case EBuffState.GOD_DOWN: entity.ExitGodDown(); break;
            case EBuffState.SHIELD: EndShield(); break;
            case EBuffState.PETREFIED_STATE: entity.ExitPetrified(); break;
            case EBuffState.TANK_STATE: entity.ExitTankState(); break;
            case EBuffState.CLEAVE_STATE: entity.ExitCleave(); break;
            case EBuffState.REDUCE_RAGE_HP: mReduceRageHpNum = 0; break;
            case EBuffState.GHOST_STATE: entity.ExitGhost(); break;
            case EBuffState.SUSANOO_STATE: entity.ExitSusanoo(); break;
            case EBuffState.DISTORTION_STATE: entity.SetDistortion(true, 0); break;
            case EBuffState.PART_BLOOM: entity.ExitPartBloom(); break;
            case EBuffState.REDUCE_RECOVERY_HP: entity.inReduceRecoveryHPState = 0; break;
        }
    }

    // A shield may end in an effect and in a skill that strikes back.
    void EndShield()
    {
        entity.curShieldNum = 0;
        if (mAnitEndEffectID > 0) ZAD.EffectMgr.PlayEffect(mAnitEndEffectID, entity);
        if (mShieldOverSkillID > 0) entity.fightCtrl?.SetNextSkillID(mShieldOverSkillID, isClearCD: true);
        mAnitEndEffectID = mShieldOverSkillID = 0;
    }
}
