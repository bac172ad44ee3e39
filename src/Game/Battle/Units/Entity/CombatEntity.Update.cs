namespace Bannerhall.Game;

/// <summary>What a unit does in every frame, in this order.</summary>
public partial class CombatEntity
{
    const float HookPeriod = 0.2f;

    protected override void Update()
    {
        var battle = gameMgr.Alive();
        if (battle == null || battle.IsShowPlaying) return;
        if (isDeath)
        {
            bvrCtrl?.StepBehavior();
            return;
        }

        var delta = Object.Game.Clock.Delta;
        if (battle.isStart) hatredCtrl?.UpdateAttackTarge();
        if (battle.isBattleEndBeforWin) fightCtrl?.Step();
        HideOldHitEffects(delta);
        if (battle.IsPlayPloting && !ZAD.CameraShotMgr.isCameraShotRunning || battle.isBattleEnd) return;

        if (unitType == UnitType.Captain) HoldCamera(delta);
        buffCtrl?.Step();
        if (isDeath) return;      // a buff's damage may have been the end
        RepeatDiscreteBuff();
        UpdateLooks();
        if (isPauseUpdate) return;

        OneSecTick(delta);
        if (isDeath || isSkillFrozen || GameMgr.isWin && IsSquadHero) return;
        if (!CountTimers(delta)) return;

        UpdateGodDown(delta);
        UpdateScale(delta);
        StepStates(delta);
        UpdatePetrified(delta);
        if (isStun || isFend || isRepel || isKnockingUp || isKnockingDown) return;
        Act(battle);
    }

    void Act(GameMgr battle)
    {
        ShowRunning(canMove && !disMove);
        if (IsCheckTarget) OnCheckTarget();
        fightCtrl?.Step();
        if (unitType is not (UnitType.Gad or UnitType.Devil)) bvrCtrl?.StepBehavior();
        if (isDeath || isMovement || fightCtrl is { isUsingSkill: true }) return;

        if (canMove && !disMove)
        {
            UpdateMove();
            UpdateYPos();
            return;
        }
        if (!ReplayMgr.Instance.IsPlayREC && !battle.isBattleStart && !isDeath) Rest();
    }

    /// <summary>Stands, or lies there asleep.</summary>
    public void Rest() =>
        characterAnim.Alive()?.Play(bvrCtrl is { curBehaviorID: EBehaviorID.Sleep } ? SleepBvr.Clip : nameof(AniType.idle), 0, false);

    /// <summary>Timers and the hooks that hear of them every 0.2 s. False when a hook killed the unit.</summary>
    bool CountTimers(float delta)
    {
        oneSecTimer += delta;
        if (unitType is not (UnitType.Hero or UnitType.Captain or UnitType.HeroNPC))
        {
            curSuperArmorTime -= delta;
            if (curSuperArmorTime < 0 && curSuperArmor < 0) curSuperArmor = superArmor;
        }
        if (runeTime > 0)
        {
            runeTime -= delta;
            if (runeTime <= 0) runeNum = 0;
        }
        if (isAttack) starAttackTime += delta;
        if (oneSecTimer <= HookPeriod) return true;

        OnDelayTime();
        if (isDeath) return false;
        OnLevelTime();
        OnAttckTime();
        oneSecTimer = 0;
        return !isDeath;
    }

    // The camera stays with a walking captain and for a while after it has stopped.
    void HoldCamera(float delta)
    {
        if (canMove)
        {
            dealyBackMoveCameraTime = Stage?.Camera_waittime ?? 0;
            HeroMgr.instance.SetCameraTargetObjPoint(this, true);
        }
        else if (canAttack)
        {
            dealyBackMoveCameraTime -= delta;
            if (dealyBackMoveCameraTime <= 0) HeroMgr.instance.SetCameraTargetObjPoint(this, false);
        }
    }

    void RepeatDiscreteBuff()
    {
        if (discreteBuffID != 0 && Now - discreteBuffTimer >= discreteBuffTime) buffCtrl.AddBuff(discreteBuffID);
    }

    /// <summary>Game seconds since the start.</summary>
    protected float Now => (float)Object.Game.Clock.Time;

    public void AddState(UnitStateBase state)
    {
        foreach (var held in unitstatelist)
            if (!held.CanEnterOtherState(state)) return;
        for (var i = unitstatelist.Count - 1; i >= 0; i--)
            if (state.NeedRemoveOtherState(unitstatelist[i])) LeaveState(i);
        unitstatelist.Add(state);
        state.entity = this;
        state.EnterState();
    }

    /// <summary>Makes a state and offers it; it is returned also when it was refused.</summary>
    public T AddState<T>(params object[] args) where T : UnitStateBase, new()
    {
        var state = new T();
        state.SetParams(args);
        AddState(state);
        return state;
    }

    public void DelState(UnitStateBase state)
    {
        if (unitstatelist.Remove(state)) state.LeaveState();
    }

    public void RemoveAllStates()
    {
        for (var i = unitstatelist.Count - 1; i >= 0; i--)
            if (i < unitstatelist.Count) LeaveState(i);
        unitstatelist.Clear();
    }

    void StepStates(float delta)
    {
        for (var i = unitstatelist.Count - 1; i >= 0; i--)
        {
            if (i >= unitstatelist.Count) continue;
            var state = unitstatelist[i];
            state.Update(delta);
            if (state.IsFinished()) DelState(state);
        }
    }

    void LeaveState(int index)
    {
        var state = unitstatelist[index];
        unitstatelist.RemoveAt(index);
        state.LeaveState();
    }

    public virtual void SearchAtkTarget()
    {
        if (gameMgr.Alive() is { } battle) target = battle.GetNearestEnemy(this);
    }

    /// <summary>The player points this enemy out.</summary>
    public virtual void FocusAttack(CombatEntity focus)
    {
        atkTarget = focus;
        isAttacking = false;
        bvrCtrl?.TranBehavior(EBehaviorID.Fight);
    }

    /// <summary>Every frame while <see cref="IsCheckTarget"/> is set.</summary>
    public virtual void OnCheckTarget() { }

    public virtual void AfterAttack() { }

    /// <summary>The unit's place among the player's fighting heroes, from 1; 0 for all others.</summary>
    public virtual int GetSlotValue() => 0;
}
