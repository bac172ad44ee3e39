namespace Bannerhall.Game;

/// <summary>Fights: the skills choose and cast themselves, and the unit closes in when the next one needs it nearer.</summary>
public sealed class FightBvr : IBehavior
{
    const float OnTheSpot = 0.2f, Slack = 0.2f;

    float historySkillDistance;

    public override EBehaviorID id => EBehaviorID.Fight;

    FightCtrl? Skills => entity!.fightCtrl;

    bool IsCasting => Skills is { isUsingSkill: true, isUsingCD: false };

    // A cast is finished before the unit turns to other things.
    public override bool IsLockingBehavior() => IsPause || IsCasting;

    public override void DoEntering()
    {
        var unit = entity!;
        if (StandsInTheWay(unit))
        {
            Ask(EBehaviorID.Follow);
            return;
        }
        unit.canAttack = true;
        unit.StopMove(true);
    }

    // On its way to a place that somebody else has taken.
    static bool StandsInTheWay(CombatEntity unit)
    {
        if (GameMgr.instance?.GetNearestEntity(unit, false) is not { } other) return false;
        var bodies = unit.halfwidth + other.halfwidth;
        return Vector3.Distance(unit.position, other.position) < bodies
            && Vector3.Distance(unit.Destination, other.position) < bodies
            && Vector3.Distance(unit.position, unit.SteeringPoint) > OnTheSpot;
    }

    public override void DoLeaving() => entity!.canAttack = false;

    public override void Reason()
    {
        if (IsPause) return;
        if (entity!.unitType is not (UnitType.Devil or UnitType.Gad) && entity.atkTarget is { isKnockingUp: true }) return;
        Skills?.Fight();
    }

    public override void Action()
    {
        if (IsPause || entity!.unitType == UnitType.Devil || Skills is not { } skills) return;
        var distance = 0f;
        if (!skills.isUsingSkill) distance = DistanceOfNextSkill(skills);
        else if (!skills.isUsingCD) return;

        var unit = entity;
        if (unit.atkTarget is not { isDeath: false } target)
        {
            Ask(EBehaviorID.CheckTarget);
            return;
        }
        var between = Vector3.Distance(unit.position, target.position) - unit.halfwidth - target.halfwidth - Slack;
        if (unit is FriendNpc { FriendNpcCfg.fightDistance: > 0 } friend && between >= MathF.Max(friend.FriendNpcCfg!.fightDistance, unit.atkRange))
        {
            Ask(EBehaviorID.Pursuit);
            return;
        }
        if (distance <= 0 || target.isKnockingUp || between <= distance || unit is Monster { isHideSummon: true }) return;
        Ask(EBehaviorID.Follow, new(Number: MathF.Min(unit.atkRange, distance), Flag: true));
    }

    float DistanceOfNextSkill(FightCtrl skills)
    {
        if (skills.FindSkillByIndex(skills.GetNextSkillIndex()) is not { } next) return historySkillDistance;
        return next.mpJson.if_target ? historySkillDistance = next.mpJson.distance : 0;
    }
}

/// <summary>Waits, then fights.</summary>
public sealed class FightWaitBvr : IBehavior
{
    float curTime, waitTime;

    public override EBehaviorID id => EBehaviorID.FightWait;

    public override void SetParams(BehaviorArgs args) => waitTime = args.Number ?? 0;
    public override void DoEntering() => curTime = 0;

    public override void Reason()
    {
        if (IsPause) return;
        curTime += Delta;
        if (curTime >= waitTime) Ask(EBehaviorID.Fight);
    }
}

/// <summary>Looks for somebody to fight. It goes back to whom it found last as long as there is anything of them.</summary>
public sealed class CheckTargetBvr : IBehavior
{
    CombatEntity? targetMonster;

    public override EBehaviorID id => EBehaviorID.CheckTarget;

    public override void DoEntering() => Look();
    public override void Reason() => Look();

    void Look()
    {
        var unit = entity!;
        targetMonster = targetMonster.Alive() ?? GameMgr.instance?.GetNearestEnemy(unit);
        if (targetMonster is not { } target) return;
        unit.atkTarget = target;
        var isInReach = Vector3.Distance(unit.position, target.position) <= unit.atkRange + unit.halfwidth + target.halfwidth;
        if (isInReach) Ask(EBehaviorID.Fight);
        else Ask(EBehaviorID.Follow, unit.atkRange);
    }
}

/// <summary>A friendly NPC that goes from monster to monster on its own.</summary>
public sealed class NpcAutoFightBvr : IBehavior
{
    const float TIME_WAY = 0.2f, FarthestMonster = 10000;

    float _curTime;

    public override EBehaviorID id => EBehaviorID.AutoFight;

    public override void DoEntering() => _curTime = TIME_WAY;      // the first step acts at once

    public override void Action()
    {
        if (IsPause) return;
        _curTime += Delta;
        if (_curTime < TIME_WAY) return;
        _curTime = 0;
        var unit = entity!;
        var best = FarthestMonster;
        CombatEntity? nearest = null;
        foreach (var monster in NpcMgr.instance.GetAllMonsters())
            if (!monster.isDeath && Vector3.Distance(unit.position, monster.position) is var distance && distance < best)
                (nearest, best) = (monster, distance);
        if (nearest is not null) Ask(EBehaviorID.Move, new(nearest.position, unit.atkRange));
    }
}
