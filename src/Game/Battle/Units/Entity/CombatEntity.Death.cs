namespace Bannerhall.Game;

/// <summary>How a unit leaves the battle, and how it may come back.</summary>
public partial class CombatEntity
{
    const float FallSeconds = 0.25f;      // of a body from a throw's height
    const float InTheAir = 0.2f;      // metres

    public int islucency;
    public float lucencyWait, lucencytime;

    /// <summary>The death sequence; the kinds add their own steps around it.</summary>
    public virtual void Dead()
    {
        if (isDeath)
        {
            EDebug.Log($"{Name} 已经死亡怎么还死...");
            return;
        }
        StopReactions();
        ShowShadow(false);
        angleEntity = null;
        ZAD.GameQutilyCtr.UnBinStaticParticle(staticEffectUId);
        TargetMgr.instance.ClearTargetFightPoint(this);
        if (ReplayMgr.Instance.IsRecording) ReplayMgr.Instance.AddData(this, new ReplayDead { currentPoint = position });
        if (Object.Get<BoxCollider>() is { } touchable) Object.Destroy(touchable);

        aKill = aKill.Alive() ?? HeroMgr.instance.captain.Alive();
        if (DeathLater && aKill is not null && DeathLaterHeroID == aKill.id) Shoot(DeathLaterEffectID, DeathLaterSpeed);
        isSkillFrozen = false;
        TellPlot(new() { type = PlotFightTalkMgr.TestingType.TT_kill_npc, dieNpcId = id, userId = aKill?.id ?? 0 });
        aKill?.AIMonsterDead(aKill.id);

        RemoveAllStates();
        Fall();
        fightCtrl?.Clear();
        buffCtrl?.buffClear();
        hiddenParts.Clear();
        AIDelayList?.Clear();
        ZAD.EffectMgr.OnEntityDead(InstanceId);
        foreach (var lasting in Object.GetAllBelow<ParticleSystem>()) lasting.Stop(withChildren: false);      // dust, glow: what nobody else ends
        PlotFightMgr?.Clear();

        isDeath = false;      // a dead unit's behaviours refuse every change; entering Death sets it
        bvrCtrl?.TranBehavior(EBehaviorID.Death, deathTime);
        BloodMgr.Instance.RemoveBlood(blood);
        hatredCtrl?.Clear();
        attPlus?.Clear();
        attPlus = null;
        // New lists: the old ones belong to the buff controller.
        (AddDamageSkillIDs, AddDamageValue, AddDamageValuePer) = ([], [], []);
        NDPNum.Clear();
        EndLooks();

        GameMgr.OTHERDEAD.Raise(id, InstanceId, this is Hero);
        GameMgr.BATTLE_HEROORNPC_DEAD.Raise(id, unitCamp == UnitCamp.FRIEND);
    }

    /// <summary>Nothing holds in the air whom a blow has thrown there.</summary>
    public void Fall()
    {
        if (position with { Y = Util.GetYPos(position) } is var ground && position.Y - ground.Y > InTheAir)
            ObjectTweens.MoveTo(Object, ground, FallSeconds, ease: Ease.In);
    }

    /// <summary>A rule takes the unit off the field.</summary>
    public void Suicide()
    {
        deadType = DeadType.suicide;
        Dead();
    }

    /// <summary>The battle is won and the unit was on the other side.</summary>
    public void WinDead()
    {
        deadType = DeadType.win;
        Dead();
    }

    public void ReplayDead() => Dead();

    public void Revive() => AddHP(maxHp);

    /// <summary>Ends a unit without the death sequence.</summary>
    public virtual void Clear()
    {
        Enabled = false;
        BloodMgr.Instance.RemoveBlood(blood);
        blood = null;
        gameMgr = null;
        bvrCtrl?.Clear();
        ForgetLooks();
        StopReactions();
        ExitPartBloom();
        PlotFightMgr?.Clear();
        PlotFightMgr = null;
        fightCtrl?.Clear();
        fightCtrl = null;
    }

    protected static void TellPlot(PlotFightTalkMgr.PlotTermParam what) => PlotFightTalkMgr.TRIGGER_PLOT.Raise(what);

    protected override void OnDestroyed()
    {
        StopDelayedCalls();
        if (pTarget.Alive() is { } marker) marker.Destroy();
        base.OnDestroyed();
    }
}
