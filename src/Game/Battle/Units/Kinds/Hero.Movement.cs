namespace Bannerhall.Game;

/// <summary>How heroes walk: the captain by its path, the others at the captain's pace.</summary>
public partial class Hero
{
    const float Hurried = 1.7f, Held = 0.8f;

    /// <summary>Nobody wants to watch a long walk: between fights the squad runs, unless it would leave a cart behind.</summary>
    const float BetweenFights = 1.8f;

    /// <summary>So far it goes ahead of a cart that hurries, or somebody would run in the middle of it.</summary>
    const float BeforeCart = 4;

    bool WaitsForCart => gameMgr is { passType: PassType.PT_biaoche } && (!NpcMgr.instance.IsKillAllMonster()
        || NpcMgr.instance.GetBiaoche().Alive() is { } cart
        && Vector3.Distance(position, Destination) + BeforeCart < Vector3.Distance(cart.position, Destination));

    public override void UpdateTargetPos(Vector3 targetPos, Action? onReached = null)
    {
        base.UpdateTargetPos(targetPos, onReached);
        IsAIMoveEndReached = false;
        bStartMove = true;
        Arrive(Util.GetPhysicsPos(targetPos));
    }

    public override void UpdateMove()
    {
        if (gameMgr.Alive() is not { } battle) return;
        AutoFastRun();
        StepAlongPath();
        if (isDeath) return;
        ShowWalking(battle);
        if (isCaptain && (battle.isAuto || IsAutoMove)) AskForNextLeg();      // without automatic mode, too, the squad goes on to the next wave
    }

    void ShowWalking(GameMgr battle)
    {
        if (characterAnim.Alive() is not { } animation) return;
        if (ReplayMgr.Instance.IsPlayREC || (battle.isBattleStart ? !GameMgr.isWin && canMove : bStartMove)) animation.Play(AniType.run, 0, false);
        else if (!battle.isBattleStart && !isMovement) animation.Play(AniType.idle, 0, false);
    }

    void AskForNextLeg()
    {
        var squad = HeroMgr.instance;
        if (IsAutoMove && Vector3.Distance(position, Destination) < LegIsWalked && !squad.EnterAutoNext()) Stand();
        if (IsMarshalMoving && squad.AllHerosIsAIMoveEndReached() && !squad.EnterAutoNext()) Stand();
    }

    void Stand() => characterAnim.Alive()?.Play(AniType.idle, 0, false);

    /// <summary>Followers hurry or hold back, so that all arrive together.</summary>
    public void AutoFastRun()
    {
        if (isDoubleClick && bvrCtrl is { curBehaviorID: EBehaviorID.Move or EBehaviorID.ForceMove }) return;      // the player hurries it
        var pace = runSpeed * (IsAutoMove && gameMgr is { isBattleStart: false } && !WaitsForCart ? BetweenFights : 1);
        if (isCaptain)
        {
            SetRunSpeed(pace);
            return;
        }
        if (!IsAutoMove || HeroMgr.instance.captain.Alive() is not { } leader)
        {
            SetRunSpeed(runSpeed);
            return;
        }
        var ofLeader = Vector3.Distance(leader.position, leader.Destination);
        var own = Vector3.Distance(position, Destination);
        SetRunSpeed(pace * (own >= Hurried * ofLeader ? Hurried : own <= Held * ofLeader ? Held : 1));
    }

    protected override void OnTargetReached()
    {
        base.OnTargetReached();
        IsAIMoveEndReached = true;
        if (HeroMgr.instance.isWaitTargetReached)
        {
            StopMove(true);
            bStartMove = false;
            eventDispatch.DispatchEvent(new ZEvent(TARGET_REACHED.Name));
        }
        else if (gameMgr.Alive() is { isBattleStart: true } fight) ArriveInFight(fight);
        else if (gameMgr.Alive() is { } battle) ArriveBetweenFights(battle);
        SetRunSpeed(1);
    }

    void ArriveInFight(GameMgr battle)
    {
        if (battle.navAIType == ENavigateAIType.FULL_FREE)
        {
            atkTarget = null;
            StopMove(true);
            if (!forceShift) bvrCtrl?.TranBehavior(EBehaviorID.Normal);
            return;
        }
        StopMove(true);
        bvrCtrl?.TranBehavior(EBehaviorID.Fight);
    }

    void ArriveBetweenFights(GameMgr battle)
    {
        bStartMove = false;
        if (!battle.isAuto)
        {
            canMove = false;
            if (!isMovement) Stand();
        }
        else if (!isCaptain) StopMove(true);
        else if (!IsMarshalMoving && !IsAutoMove) HeroMgr.instance.EnterAutoMode(false);
    }

    /// <summary>The player's order to the captain.</summary>
    public void SingleMove(Vector3 pos, bool isDoubleClick)
    {
        if (!isCaptain) return;
        this.isDoubleClick = isDoubleClick;
        bvrCtrl?.TranBehavior(EBehaviorID.ForceMove, pos);
        SetRunSpeed(isDoubleClick ? runSpeed * 2 : runSpeed);
    }

    public void DoForceMove(Vector3 pos)
    {
        atkBaseTime = 0;
        atkTarget = null;
        isAttacking = false;
        Arrive(pos);
    }

    public void LeaveAuto() => StopMove(true);
}
