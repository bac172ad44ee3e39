namespace Bannerhall.Game;

/// <summary>A hero of the player's squad. The captain leads: it wakes the waves and asks for the next leg of the way.</summary>
public partial class Hero : CombatEntity
{
    public static readonly GameEvent TARGET_REACHED = new("TARGET_REACHED");
    public static readonly GameEvent<CombatEntity> ATK_BOSS = new("ATK_BOSS");

    const float LegIsWalked = 0.8f, LongestHalt = 1.5f;

    public readonly EventDispatch<ZEvent> eventDispatch = new();
    float halted;

    /// <summary>What the hero was made from.</summary>
    public CSHeroUnit tpl { get; private set; } = null!;

    public bool IsBattling { get; set; }

    /// <summary>Of the captain: the path point the squad is heading for.</summary>
    public int marshalIndex { get; set; }

    /// <summary>It has come to the end of its last move.</summary>
    public bool IsAIMoveEndReached { get; set; }

    public bool isCaptain => unitType == UnitType.Captain;

    /// <summary>Stores the place in the formation; a start point of the layout, or <paramref name="isTrue"/>, also puts the hero there.</summary>
    public void InitPos(Vector3 pos, Quaternion rot, bool isTrue, JSCLevelHeroPointConfig? lhcfg)
    {
        (startPos, startRotation) = (pos, rot);
        if (lhcfg != null)
        {
            Transform.Position = Util.GetPhysicsPos(lhcfg.Position + new Vector3(0, 0.1f, 0));
            Transform.Rotation = Maths.Euler(0, lhcfg.rot, 0);
        }
        if (!isTrue) return;
        Transform.Position = pos;
        Transform.Rotation = rot;
    }

    protected override void Update()
    {
        if (gameMgr.Alive() is not { isStart: true } battle) return;
        RunAIDelays();
        base.Update();
        if (!isCaptain || isDeath) return;
        battle.TriggerBattle(this);
        EndHalt(battle);
    }

    /// <summary>
    /// In automatic mode nobody waits before a wave that sleeps, whatever has stopped the squad: an order in the middle of a charge, or an enemy beside
    /// the way whom the player has pointed out.
    /// </summary>
    void EndHalt(GameMgr battle)
    {
        var isHalted = !canMove && !isSkillFrozen && fightCtrl is not { isUsingSkill: true } && !ZAD.CameraShotMgr.isCameraShotRunning
            && battle is { isAuto: true, isBattleEnd: false, isFrozen: false, isFrozenIdle: false, IsPlayPloting: false, IsShowPlaying: false }
            && battle.passType != PassType.PT_biaoche
            && !ReplayMgr.Instance.IsPlayREC && NpcMgr.instance.IsWaveAsleep;
        halted = isHalted ? halted + Object.Game.Clock.Delta : 0;
        if (halted < LongestHalt) return;
        halted = 0;
        HeroMgr.instance.EnterAutoMode(false);
    }

    public override void OnTriggerFun(int effectId)
    {
        const int AppearEffect = 366;
        isAttack = true;
        ListenForAI();
        base.OnTriggerFun(AppearEffect);
    }

    public override void OnAttckTime() { }

    public override void SpendRage()
    {
        HeroMgr.instance.rageSkillsCast++;
        base.SpendRage();
    }

    public override void OnCheckTarget()
    {
        if (NpcMgr.instance.GetAllMonsters().Count == 0) return;      // asked again in the next frame
        if (gameMgr.Alive() is { } battle) battle.isBattleStart = true;
        bvrCtrl?.TranBehavior(EBehaviorID.CheckTarget);
        IsCheckTarget = false;
    }

    /// <summary>A wave is beaten.</summary>
    public void OnCurHostMonsterDead()
    {
        if (GameMgr.isWin || gameMgr.Alive() is not { } battle) return;
        atkTarget = null;
        IsCheckTarget = false;
        bvrCtrl?.TranBehavior(EBehaviorID.Normal);
        battle.isBattleStart = false;
        if (isCaptain) HeroMgr.instance.EnterAutoMode(false);
    }

    public override int GetSlotValue() =>
        ZAD.CSGameDataMgr.heroData.GetFightingHeroUntis(FunctionType.CBT_none).FindIndex(h => h != null && h.id == id) + 1;

    /// <summary>Makes the devil unit answer the devil-skill buttons.</summary>
    public void GadInit() => ZEventCenter.AddEventListener(HeroMgr.GADSKILL, OnGadSkill);

    public void OnGadSkill(int skill) => fightCtrl?.UseSkillByID(skill);

    public override void Dead()
    {
        if (isDeath)
        {
            base.Dead();
            return;
        }
        StopListening();
        HeroMgr.instance.ChangeHeroToDead(id, Transform.LocalPosition, Transform.LocalRotation);
        base.Dead();
        HeroMgr.instance.Dead(this);
        skillDic.Clear();
        godEquipAwakenSkillIDs.Clear();
        godEquipAwakenSkillGradeIDs.Clear();
    }

    public override void Clear()
    {
        StopListening();
        base.Clear();
    }

    void StopListening()
    {
        StopListeningForAI();
        ZEventCenter.RemoveEventListener(GameMgr.BATTLE_ENDED, OnCurHostMonsterDead);
        ZEventCenter.RemoveEventListener(HeroMgr.GADSKILL, OnGadSkill);
    }

    protected override void OnDestroyed()
    {
        StopListening();
        base.OnDestroyed();
    }
}
