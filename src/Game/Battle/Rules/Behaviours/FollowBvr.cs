namespace Bannerhall.Game;

/// <summary>Closes in on the attack target, up to a free place around it.</summary>
public sealed class FollowBvr : WalkingBvr
{
    const float Nearest = 0.1f;

    Vector3 lastpos;
    float distance;
    bool newFrame = true;

    public override EBehaviorID id => EBehaviorID.Follow;

    public override void SetParams(BehaviorArgs args) => distance = MathF.Max(args.Number ?? distance, Nearest);

    public override void DoEntering()
    {
        if (entity!.atkTarget is { isDeath: false } target) UpdatePos(target);
    }

    public override void DoLeaving() => entity!.StopMove(true);

    public override void Action()
    {
        if (IsPause) return;
        newFrame = true;
        var unit = entity!;
        if (unit.atkTarget is not { isDeath: false } target)
        {
            unit.StopMove(true);
            Ask(EBehaviorID.CheckTarget);
            return;
        }
        if (Vector3.Distance(unit.position, target.position) > distance + unit.halfwidth + target.halfwidth)
        {
            if (!unit.IsSearching) UpdatePos(target);
            return;
        }
        // In reach, but not on top of somebody who stands there already.
        if (GameMgr.instance?.GetNearestEntity(unit, false) is { } other
            && Vector3.Distance(unit.position, other.position) < unit.halfwidth + other.halfwidth)
        {
            UpdatePos(target);
            return;
        }
        unit.LookAt(target.position);
        Ask(EBehaviorID.Fight);
    }

    /// <summary>Walks to a free place; without one it looks for another target, once a step at most.</summary>
    public void UpdatePos(CombatEntity target)
    {
        var unit = entity!;
        var bodies = unit.halfwidth + target.halfwidth;
        if (TargetMgr.instance.CheckTargetPosition(unit, distance * 0.5f + bodies, distance + bodies) is { } place)
        {
            if (place == lastpos && unit.canMove) return;
            lastpos = place;
            unit.UpdateTargetPos(place);
            return;
        }
        if (!newFrame) return;
        newFrame = false;
        Ask(EBehaviorID.CheckTarget);
    }
}

/// <summary>A friendly NPC that goes where the captain goes.</summary>
public sealed class FollowHeroBvr : WalkingBvr
{
    const float intervalTime = 0.3f;

    CombatEntity? hero;
    float curTime;

    public override EBehaviorID id => EBehaviorID.FollowHero;

    bool IsFollowing => !IsPause && hero.Alive() is { canMove: true };

    public override void DoEntering()
    {
        hero = HeroMgr.instance.captain;
        curTime = 0;
    }

    public override void DoLeaving()
    {
        entity!.canMove = false;
        entity.characterAnim.Alive()?.Play(AniType.idle, 0, false);
    }

    public override void Reason()
    {
        if (IsFollowing && entity!.atkTarget is not null) Ask(EBehaviorID.Fight);
    }

    public override void Action()
    {
        if (!IsFollowing) return;
        curTime += Delta;
        if (curTime < intervalTime) return;
        entity!.UpdateTargetPos(hero!.position + entity.startPos);
        curTime = 0;
    }
}

/// <summary>A friendly NPC that guards its place: out to a monster that comes near, and home again.</summary>
public sealed class PursuitBvr : IBehavior
{
    const float AtHome = 1;

    public override EBehaviorID id => EBehaviorID.Pursuit;

    public override void Action()
    {
        if (IsPause || entity is not FriendNpc guard) return;
        var reach = guard.FriendNpcCfg?.fightDistance ?? 0;
        foreach (var monster in NpcMgr.instance.GetAllMonsters())      // of several in reach the last one
            if (Vector3.Distance(guard.position, monster.position) <= reach) guard.atkTarget = monster;

        if (guard.atkTarget is not null) Ask(EBehaviorID.Follow, guard.atkRange);
        else if (Vector3.Distance(guard.position, guard.InitPosition) > AtHome) Ask(EBehaviorID.Move, guard.InitPosition);
        else guard.characterAnim.Alive()?.Play(AniType.idle, 0, false);
    }
}

/// <summary>Strolls around a spot until somebody comes near.</summary>
public sealed class WanderBvr : WalkingBvr
{
    Vector3 init_pos;
    float interval_time, time;
    bool isMoving;

    public override EBehaviorID id => EBehaviorID.Wander;

    public override bool CanTran2OtherBehavior(IBehavior next) => next.id != EBehaviorID.Fight;

    public override void DoEntering()
    {
        ZEventCenter.AddEventListener(Monster.Arrived, MoveEnd);
        init_pos = entity!.position;
        interval_time = entity.Object.Game.Random.Range(1f, 5f);
        time = 0;
        isMoving = false;
    }

    public override void DoLeaving() => ZEventCenter.RemoveEventListener(Monster.Arrived, MoveEnd);

    public override void Reason()
    {
        if (IsPause) return;
        var unit = entity!;
        if (unit.atkTarget is { } target && Vector3.Distance(unit.position, target.position) <= unit.atkDis)
        {
            Ask(EBehaviorID.Follow, unit.atkRange);
            return;
        }
        if (isMoving) return;
        time += Delta;
        if (time < interval_time) return;
        time = 0;
        isMoving = true;
        unit.UpdateTargetPos(GetmovePosition());
    }

    public Vector3 GetmovePosition()
    {
        var random = entity!.Object.Game.Random;
        var far = random.Range(1f, entity.viewDis);
        return init_pos + Maths.Euler(0, random.Range(0, 360), 0).Rotate(Vector3.UnitZ) * far;
    }

    void MoveEnd(Monster arrived)
    {
        if (ReferenceEquals(arrived, entity)) isMoving = false;
    }
}

/// <summary>Jumps away from a blow. Until it has landed nothing else is begun.</summary>
public sealed class DodgeBvr : WalkingBvr
{
    float distance;
    bool isRandDir, isLock;

    public override EBehaviorID id => EBehaviorID.Dodge;

    public override bool CanTran2OtherBehavior(IBehavior next) => next.id != EBehaviorID.Dodge;
    public override bool IsLockingBehavior() => isLock;

    /// <param name="args">The way to jump in hundredths of a metre; the flag means any direction instead of straight back.</param>
    public override void SetParams(BehaviorArgs args)
    {
        if (args.Number is not { } length) return;
        distance = length / 100;
        isRandDir = args.Flag;
    }

    public override void DoEntering()
    {
        if (IsPause) return;
        isLock = true;
        var unit = entity!;
        var way = isRandDir
            ? Maths.Euler(0, unit.Object.Game.Random.Range(0, 360), 0).Rotate(unit.Transform.Forward)
            : -unit.Transform.Forward;
        targetPos = unit.position + way * distance;
        unit.RequestAstarPath(targetPos, OnPathComplete);
    }

    public override void DoLeaving()
    {
        entity!.RemovePathCallback(OnPathComplete);      // a death may come before the path
        entity.canMove = false;
    }

    void OnPathComplete(List<Vector3> path)
    {
        if (entity.Alive() is not { } unit) return;
        unit.RemovePathCallback(OnPathComplete);
        if (path.Count > 0) targetPos = path[^1];
        if (Vector3.Distance(targetPos, unit.position) < unit.ArrivalDistance) FinishDodgeBvr();
        else unit.UpdateTargetPos(targetPos, FinishDodgeBvr);
    }

    public void FinishDodgeBvr()
    {
        isLock = false;
        Ask(EBehaviorID.Fight);
    }

    public override void Pause()
    {
        FinishDodgeBvr();
        base.Pause();
    }
}
