namespace Bannerhall.Game;

/// <summary>A unit of the table "monsters": the squad's enemy, and the base of all else that the table describes.</summary>
public partial class Monster : CombatEntity
{
    public static readonly GameEvent<Monster> Arrived = new("MOVE_END");

    const float WakesAfter = 0.5f, StrollingPace = 0.35f;

    protected float baseAtk, basePd, baseMd, baseHp;
    float birth_time, cur_time;
    Portal? _parMonster;

    public monstersCfg? Row { get; private set; }
    public CombatEntity? SummonTarget { get; private set; }
    public int mapEditorType { get; set; }

    /// <summary>Its number in a recording; 0 for who stood there from the beginning.</summary>
    public int CalledAs { get; set; }

    /// <summary>Its wave is not beaten while it lives.</summary>
    public bool isInFinish { get; set; }

    public bool isInNum { get; set; }

    bool IsStrolling => IsWaiting && bvrCtrl is { curBehaviorID: EBehaviorID.Wander };

    public override bool IsWaiting => !isAttack && unitCamp == UnitCamp.HOSTIL;
    public bool isHideSummon { get; private set; }
    public int summonEffectId { get; set; } = 365;
    public int drop_growup { get; private set; } = 1;

    public float ResidualHp { set => hp = value; }
    public float ResidualMp { set => rage = value; }

    protected override void Update()
    {
        if (gameMgr.Alive() is not { isStart: true } battle || GameMgr.isWin) return;
        if (battle.Kind is WorldBossBattle) Transform.LocalRotation = Quaternion.Identity;
        if (unitType == UnitType.Devil) fightCtrl?.Fight();
        if (battle.passType == PassType.PT_KillTipAttrMonster && !isDeath) TellLifeTime();
        RunAIDelays();
        base.Update();
    }

    // The longer a monster of the asked element lives, the more often somebody says so.
    void TellLifeTime()
    {
        if (Now - birth_time < 30 || Now - cur_time < 10 || !NpcMgr.instance.IsCurElementNpc((int)element)) return;
        cur_time = Now;
        SendPlotNpcLifeTime();
    }

    public void SendPlotNpcLifeTime() => TellPlot(new()
    {
        type = PlotFightTalkMgr.TestingType.TT_npc_birth_1min, sceneId = (int)(gameMgr?.checkPoint?.id ?? 0), npc = this,
    });

    /// <summary>Wakes the monster. A second call does nothing.</summary>
    public virtual void OnTriggerFun(CombatEntity? summoner, int effectId)
    {
        if (isAttack || isDeath) return;
        isAttack = true;
        OnTriggerFun(effectId);
        hatredCtrl?.InitHatred();
        if (isImmediateActive || unitType == UnitType.Boss && Stage is { bossAnimationId: > 0 }) Begin(summoner);
        else Later(WakesAfter, () =>
        {
            if (!isDeath) Begin(summoner);
        });
    }

    void Begin(CombatEntity? summoner)
    {
        fightCtrl?.ClearmLastUseTime();
        OnTriggerBehaivir(summoner);
    }

    /// <summary>The first thing it does once it is awake.</summary>
    public virtual void OnTriggerBehaivir(CombatEntity? summoner)
    {
        if (!canFight) return;
        if (unitType == UnitType.Monster && gameMgr.Alive() is { passType: PassType.PT_KillTipAttrMonster }) bvrCtrl?.TranBehavior(EBehaviorID.Wander);
        else if (!isHideSummon)
        {
            if (unitType is UnitType.Devil or UnitType.Gad) bvrCtrl?.TranBehavior(EBehaviorID.Fight);
            else bvrCtrl?.TranBehavior(EBehaviorID.Follow, new(Number: atkRange, Flag: true));
        }
        ListenForAI();
    }

    public override void OnCheckTarget()
    {
        canMove = true;
        bvrCtrl?.TranBehavior(EBehaviorID.CheckTarget);
        IsCheckTarget = false;
    }

    public override void UpdateTargetPos(Vector3 targetPos, Action? onArrive = null)
    {
        base.UpdateTargetPos(targetPos, onArrive);
        Speed = originSpeed * (IsStrolling ? StrollingPace : runSpeed);
        Arrive(targetPos);
    }

    protected override void OnTargetReached()
    {
        base.OnTargetReached();
        StopMove(true);
        SetRunSpeed(runSpeed);
        if (gameMgr.Alive() is { isBattleStart: true }) bvrCtrl?.TranBehavior(EBehaviorID.Fight);
        Arrived.Raise(this);
    }

    public override void UpdateMove()
    {
        StepAlongPath();
        if (canMove && IsCanMove) characterAnim.Alive()?.Play(IsStrolling ? "walk" : nameof(AniType.run), 0, false);
    }

    public override void Dead()
    {
        if (isDeath)
        {
            base.Dead();
            return;
        }
        var enemies = NpcMgr.instance;
        if (!enemies.deathList.Contains(id)) enemies.deathList.Add(id);
        if (unitType == UnitType.RobotNPC) enemies.ChangeHeroToDead(this, Transform.LocalPosition, Transform.LocalEuler.Y);
        StopListeningForAI();
        isAttack = true;
        if (deadType == DeadType.win)
        {
            base.Dead();
            return;
        }
        DropClear();
        _parMonster.Alive()?.RemoveChile(this);
        base.Dead();
        enemies.Dead(this);
    }

    /// <summary>Hands over what it carries.</summary>
    public void DropClear()
    {
        if (dropRwards == null) return;
        foreach (var drop in dropRwards)
            switch (ZAD.CfgDataMgr.Getenemy_dropCfg(drop.dropId)?.type)
            {
                case 1 or 2 or 3 or 7:
                    EnemyDropMgr.Instance.AddDrop(drop, this);
                    break;
                case 4 or 5:
                    EnemyDropMgr.Instance.AddDrop(drop, this, 0);
                    break;
            }
        dropRwards.Clear();
    }

    protected override void OnDestroyed()
    {
        StopListeningForAI();
        base.OnDestroyed();
    }
}
