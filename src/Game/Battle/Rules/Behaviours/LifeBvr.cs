namespace Bannerhall.Game;

/// <summary>The first state of every unit; it ends at once, or after a while where units appear with a show.</summary>
public sealed class BirthBvr : IBehavior
{
    const float BIRTH_WAIT_TIME = 1.5f;

    float birth_time, time;

    public override EBehaviorID id => EBehaviorID.Birth;

    public override void DoEntering()
    {
        time = birth_time = 0;
        if (GameMgr.instance is not { passType: PassType.PT_KillTipAttrMonster }) return;
        birth_time = BIRTH_WAIT_TIME;
        if (entity!.appeareffect > 0) ZAD.EffectMgr.PlayEffect(entity.appeareffect, entity);
    }

    public override void Reason()
    {
        if (IsPause) return;
        time += Delta;
        if (time < birth_time) return;
        time = 0;
        var first = (EBehaviorID)entity!.initBehavior;
        Ask(first == EBehaviorID.Sleep && entity.isAttack ? EBehaviorID.Normal : first);      // who is already called to fight doesn't lie down
    }
}

/// <summary>Counts down to the unit's removal. Nothing leads out of it.</summary>
public sealed class DeathBvr : IBehavior
{
    const int Fades = 1, VanishesAtOnce = 2, TutorialStage = 3;

    float lasttime;

    public override EBehaviorID id => EBehaviorID.Death;

    public override bool CanTran2OtherBehavior(IBehavior next) => false;
    public override void SetParams(BehaviorArgs args) => lasttime = args.Number ?? 0;

    public override void DoEntering()
    {
        var unit = entity!;
        if (GameMgr.instance is { } battle && (battle.passType == PassType.PT_KillTipAttrMonster
            || battle.passType == PassType.PT_deal_boss && unit.unitType == UnitType.Monster))
        {
            PlayDeathEffect(NpcMgr.instance.IsCurElementNpc((int)unit.element) ? unit.deathEffect : unit.taixudeatheffect);
            if (battle.checkPoint?.cfg is { id: TutorialStage }) PlayDeathEffect(unit.deathEffect);
        }
        if (unit.islucency == VanishesAtOnce) unit.Transform.LocalScale = Vector3.Zero;
        else unit.characterAnim.Alive()?.Play(AniType.death, 0, false);
        unit.isDeath = true;
    }

    void PlayDeathEffect(int effect)
    {
        if (ZAD.CfgDataMgr.GeteffectCfg(effect) is not { } row) return;
        lasttime = row.lifetime + 0.1f;
        ZAD.EffectMgr.PlayEffect(effect, entity);
    }

    public override void Action()
    {
        var unit = entity!;
        lasttime -= Delta;
        if (lasttime <= 0 && unit is { islucency: Fades, lucencytime: > 0 } && unit.Get<MonsterDeadFadeTimed>() is null)
            unit.Add<MonsterDeadFadeTimed>().Start_time(unit.lucencytime);
        if (lasttime <= (unit.islucency == Fades ? -unit.lucencytime : 0)) unit.Clear();
    }

    public override void DoLeaving()
    {
        if (entity.Alive() is { } unit)
        {
            ZAD.EffectMgr.OnEntityDead(unit.InstanceId);      // what its death has shown may still play
            unit.Object.Destroy();
        }
        entity = null;
    }
}

/// <summary>Lies dead for a moment and gets up again.</summary>
public sealed class ReviveBvr : IBehavior
{
    const float REVIVE_WAIT_TIME = 1.2f;

    float _time, _aniTime;
    bool isLock = true;

    public override EBehaviorID id => EBehaviorID.Revive;

    public override bool CanTran2OtherBehavior(IBehavior next) => !isLock || !entity!.isRevive;
    public override bool IsLockingBehavior() => isLock;

    public override void DoEntering()
    {
        isLock = true;
        var unit = entity!;
        unit.isNotSelected = true;      // nobody strikes who lies there
        unit.buffCtrl.buffClear();
        _time = 0;
        _aniTime = unit.characterAnim.Alive()?.GetActionTime(AniType.reborn) ?? 0;
        unit.characterAnim.Alive()?.Play(AniType.death, 0, false);
    }

    public override void Reason()
    {
        if (IsPause) return;
        _time += Delta;
        if (_time < REVIVE_WAIT_TIME) return;
        var unit = entity!;
        unit.characterAnim.Alive()?.Play(AniType.reborn, 0, false);
        if (_time - REVIVE_WAIT_TIME < _aniTime) return;
        _time = 0;
        unit.Revive();
        unit.isDeath = unit.isNotSelected = false;
        isLock = false;
        PlotFightTalkMgr.TRIGGER_PLOT.Raise(new PlotFightTalkMgr.PlotTermParam
        {
            type = PlotFightTalkMgr.TestingType.TT_npc_receive, sceneId = GameMgr.instance?.checkPoint?.cfg?.id ?? 0, npc = unit,
        });
        ZAD.EffectMgr.PlayEffect(unit.reviveEffectId, unit);
        Ask(EBehaviorID.Follow, unit.atkRange);
    }
}

/// <summary>Sleeps until its target comes near, or hits it from afar. Only its own waking, and death, lead out of it.</summary>
public sealed class SleepBvr : IBehavior
{
    internal const string Clip = "sleep";

    static readonly int[] sleepBuffs = [300521017, 300521037];

    bool isWaking;

    public override EBehaviorID id => EBehaviorID.Sleep;

    // Who asks for death has taken the unit out of the battle already: it must not stay standing there.
    public override bool CanTran2OtherBehavior(IBehavior next) => isWaking || next.id == EBehaviorID.Death;

    public override void DoEntering()
    {
        foreach (var buff in sleepBuffs) entity!.buffCtrl.AddBuff(buff);
        entity!.Rest();
    }

    public override void Reason()
    {
        var unit = entity!;
        if (unit.IsWaiting || unit.atkTarget is not { } target) return;
        if (unit.hp >= unit.maxHp && Vector3.Distance(unit.position, target.position) > unit.atkDis) return;
        unit.buffCtrl.buffClear();
        isWaking = true;
        Ask(EBehaviorID.Follow, unit.atkRange);
        isWaking = false;
    }
}

/// <summary>Cheers and stands in turn, as long as the scene lasts.</summary>
public sealed class WinBvr : IBehavior
{
    float winTime, idleTime;

    public override EBehaviorID id => EBehaviorID.Win;

    AnimationRunner? Animation => entity.Alive()?.characterAnim.Alive();

    public override void DoEntering()
    {
        winTime = Animation?.GetActionTime(AniType.win) ?? 0;
        idleTime = Animation?.GetActionTime(AniType.idle) ?? 0;
        PlayWin();
    }

    // A model with neither clip would take turns every frame.
    void PlayWin()
    {
        if (Animation is not { } animation || winTime + idleTime <= 0) return;
        animation.Play(AniType.win, 0, false);
        BehaviourUtil.DelayCall(winTime, PlayIdle);
    }

    void PlayIdle()
    {
        if (Animation is not { } animation) return;
        animation.Play(AniType.idle, 0, false);
        BehaviourUtil.DelayCall(idleTime * 2, PlayWin);
    }
}

/// <summary>Stands idle. A captain who has stood for a second is shown the way.</summary>
public sealed class NormalBvr : IBehavior
{
    const float TRIGGER_ROTEPOINT_WAIT_TIME = 1;
    const int TutorialStage = 3;

    bool isRotePoint;
    float rotePointWaitTime;

    public override EBehaviorID id => EBehaviorID.Normal;

    public override void DoEntering()
    {
        var unit = entity!;
        unit.canAttack = unit.canMove = false;
        unit.characterAnim.Alive()?.Play(AniType.idle, 0, false);
        if (GameMgr.instance?.checkPoint?.cfg is not { } stage || stage.id == TutorialStage || unit.unitType != UnitType.Captain) return;
        isRotePoint = true;
        rotePointWaitTime = Now;
    }

    public override void DoLeaving()
    {
        isRotePoint = false;
        Guide3dFightFaceMdt.RallyShown.Raise(false, null, null);
    }

    public override void Reason()
    {
        if (!isRotePoint || Now < rotePointWaitTime + TRIGGER_ROTEPOINT_WAIT_TIME) return;
        isRotePoint = false;
        var squad = HeroMgr.instance;
        if (squad.GetMinMarshalPoint(out var index) is not { } nearest || squad.captain.Alive() is not { } leader) return;
        leader.marshalIndex = index;
        if (squad.GetMarshalPointNext() is { } next) Guide3dFightFaceMdt.RallyShown.Raise(true, nearest, next);
    }
}

/// <summary>Does nothing until somebody asks for something else.</summary>
public sealed class NoneBvr : IBehavior
{
    public override EBehaviorID id => EBehaviorID.None;
}

/// <summary>Holds a unit that is moved by force, and lets it fight again some time after.</summary>
public sealed class UnitStateBvr : IBehavior
{
    float doTime;
    bool isLock = true;

    public override EBehaviorID id => EBehaviorID.UnitState;

    public override bool IsLockingBehavior() => isLock;
    public override void SetParams(BehaviorArgs args) => doTime = args.Number ?? doTime;

    public override void DoLeaving() => BehaviourUtil.DelayCall(doTime, () =>
    {
        isLock = false;
        Ask(EBehaviorID.Fight);
    });
}
