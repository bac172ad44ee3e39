namespace Bannerhall.Game;

// What each kind of unit can do. In a replay the recorded steps move the units: they only live and die by themselves.

public sealed class HeroBehaviorCtrl(CombatEntity entity) : IBehaviorCtrl(entity)
{
    public override void Init()
    {
        if (ReplayMgr.Instance.IsPlayREC) Start(new BirthBvr(), new NormalBvr(), new DeathBvr(), new WinBvr());
        else Start(new BirthBvr(), new NormalBvr(), new DeathBvr(), new WinBvr(), new ForceMoveBvr(), new FollowBvr(), new FightBvr(),
            new MoveBvr(), new MarshalMoveBvr(), new AIMoveBvr(), new CheckTargetBvr());
    }
}

public sealed class NpcBehaviorCtrl(CombatEntity entity) : IBehaviorCtrl(entity)
{
    public override void Init()
    {
        if (ReplayMgr.Instance.IsPlayREC) Start(new NoneBvr(), new NormalBvr(), new DeathBvr(), new BirthBvr());
        else Start(new NoneBvr(), new NormalBvr(), new MoveBvr(), new FollowBvr(), new FightBvr(), new DeathBvr(),
            new BirthBvr(), new DodgeBvr(), new CheckTargetBvr(), new ReviveBvr(), new WanderBvr(), new SleepBvr());
    }
}

public sealed class FriendNpcBehaviorCtrl(CombatEntity entity) : IBehaviorCtrl(entity)
{
    public override void Init()
    {
        if (ReplayMgr.Instance.IsPlayREC) Start(new NormalBvr(), new DeathBvr(), new BirthBvr(), new WinBvr());
        else Start(new NormalBvr(), new MoveBvr(), new FollowHeroBvr(), new FollowBvr(), new FightBvr(), new FightWaitBvr(),
            new DeathBvr(), new BirthBvr(), new PursuitBvr(), new NpcAutoFightBvr(), new CheckTargetBvr(), new DodgeBvr(), new WinBvr());
    }
}

public sealed class HeroNPCBehaviorCtrl(CombatEntity entity) : IBehaviorCtrl(entity)
{
    public override void Init()
    {
        if (ReplayMgr.Instance.IsPlayREC) Start(new BirthBvr(), new NoneBvr(), new NormalBvr(), new DeathBvr());
        else Start(new BirthBvr(), new NoneBvr(), new NormalBvr(), new DeathBvr(), new MoveBvr(), new FollowBvr(), new FightBvr(), new DodgeBvr(),
            new CheckTargetBvr());
    }
}

public sealed class BiaocheBehaviorCtrl(CombatEntity entity) : IBehaviorCtrl(entity)
{
    public override void Init() => Start(new NormalBvr(), new BiaocheMoveBvr(), new DeathBvr(), new BirthBvr());
}

/// <summary>Things rather than beings: they change at once, whatever they were doing, and remember no other state than birth.</summary>
public abstract class UncheckedBehaviorCtrl(CombatEntity entity) : IBehaviorCtrl(entity)
{
    public override void TranBehavior(EBehaviorID id, BehaviorArgs args = default)
    {
        if (Find(id) is { } next) Take(next, args);
    }
}

public sealed class GoldBoxBehaviorCtrl(CombatEntity entity) : UncheckedBehaviorCtrl(entity)
{
    public override void Init() => Start(new BirthBvr(), new NoneBvr(), new DeathBvr());
}

public sealed class PortalBehaviorCtrl(CombatEntity entity) : UncheckedBehaviorCtrl(entity)
{
    public override void Init() => Start(new BirthBvr(), new NoneBvr(), new FightWaitBvr(), new FightBvr());
}
