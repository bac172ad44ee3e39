namespace Bannerhall.Game;

/// <summary>
/// A unit on the battlefield: hero, monster, gate, cart. It walks as a path agent and owns the controllers that
/// choose its skills, keep its buffs, pick its targets and drive its behaviour.
/// </summary>
public partial class CombatEntity : PathAgent
{
    public static readonly GameEvent<int, int> HealthFell = new(EventNameMgr.NPC_HP);
    public static readonly GameEvent<int> RageFilled = new(EventNameMgr.ANGER_COLLECT);
    public static readonly GameEvent<int, int, int> WasKilled = new(EventNameMgr.EV_BE_KILLED);

    public static readonly GameEvent StoryBirth = new("STORY_TRIGGERBIRTH");
    public static readonly GameEvent StoryHealth = new(PanelEventID.STORY_TRIGGERHPPRE);

    public static readonly GameEvent<int> FORCE_SHIFT_OVER = new("FORCE_SHIFT_OVER");

    // Who it is
    public int id;
    public uint playerId;
    public string showname = "";
    public string icon = "";
    public string headicon = "";
    public string largeIcon = "";
    public string bossshow = "";
    public UnitCamp unitCamp;
    public UnitTag unitTag;
    public UnitTag atkUnitTag;
    public int IntelligenceTip;
    public HERO_TYPE heromajor;
    public SEX_TYPE sexType;
    public int dutytype;
    public int country;
    public int awakenLv;
    public bool elite;
    public bool isAim;
    public bool isSummonMonster;
    public string storyId = "";
    public int initBehavior;

    // What it can cast
    public string skills = "";
    public readonly Dictionary<uint, CSSkillData> skillDic = [];
    public readonly List<int> godEquipAwakenSkillIDs = [];
    public readonly List<int> godEquipAwakenSkillGradeIDs = [];
    public Skill? curTeamSkill;

    // Where it stands and whom it fights
    public Vector3 startPos;
    public Quaternion startRotation = Quaternion.Identity;
    public Vector3 InitPosition;
    public CombatEntity? lastEntity;
    public CombatEntity? aKill;
    public readonly List<CombatEntity> hitList = [];
    CombatEntity? target;

    // What state it is in
    public bool canAttack;
    public bool canFight;
    public bool isAttack;
    public bool isAttacking;
    public bool isStun;
    public bool isFend;
    public bool isRepel;
    public bool isKnockingUp;
    public bool isKnockingDown;
    public bool isMovement;
    public bool isFlame;
    public bool isDeath;
    public bool isRevive;
    public bool isNotSelected;

    /// <summary>The squad has not reached it yet, or it makes its entrance: a blow at all enemies leaves it out.</summary>
    public virtual bool IsWaiting => false;

    /// <summary>The player sees where it stands: the next wave is there, and aimed at, while it is still far ahead.</summary>
    public bool IsInPicture => Camera.Main.Alive() is { } camera && camera.WorldToScreen(position) is { Z: > 0 } place
        && place.X >= 0 && place.X <= camera.PixelWidth && place.Y >= 0 && place.Y <= camera.PixelHeight;

    public bool IsCheckTarget;
    public bool isImmediateActive;
    public bool isSummoning;
    public bool isFrishSkill = true;
    public bool isDoubleClick;
    public bool bStartMove;
    public bool IsAutoMove;
    public bool IsMarshalMoving;
    public DeadType deadType;
    public float starAttackTime;
    public float oneSecTimer;
    public float deathTime;
    public float atkBaseTime;
    public float dealyBackMoveCameraTime;
    public float totalDamage;
    bool skillFrozen;

    // What it owns
    public FightCtrl? fightCtrl;
    public BuffCtrl buffCtrl = null!;
    public HatredCtrl? hatredCtrl;
    public IBehaviorCtrl? bvrCtrl;
    public PlotFightTalkMgr? PlotFightMgr;
    public GameMgr? gameMgr;
    internal BattleKind Kind => BattleKind.Of(gameMgr.Alive()?.functionType ?? FunctionType.CBT_none);
    public CombatAttPlus? attPlus;
    public List<EnemyDropData>? dropRwards;
    public readonly List<UnitStateBase> unitstatelist = [];

    readonly List<uint> delayList = [];
    readonly ZEvent evNpcReduceHp = new(HealthFell.Name);
    readonly ZEvent evBekilled = new(WasKilled.Name);

    public virtual UnitType unitType { get; set; }

    /// <summary>The instance id under which effects and events know this unit.</summary>
    public int InstanceId => Object.Id;

    public bool IsSquadHero => unitType is UnitType.Hero or UnitType.Captain;
    public bool IsAnyBoss => unitType is UnitType.Boss or UnitType.WorldBoss;

    /// <summary>Reading it looks for a new target first when the present one is gone, dead or cannot be chosen.</summary>
    public virtual CombatEntity? atkTarget
    {
        get
        {
            if (target == null || target.isDeath || target.isNotSelected) SearchAtkTarget();
            return target.Alive();
        }
        set => target = value;
    }

    /// <summary>The target as it is, without looking for another.</summary>
    public CombatEntity? CurrentTarget => target.Alive();

    /// <summary>The battle-wide freeze. Writing stores nothing: it carries a change of that freeze over to this unit.</summary>
    public bool isFrozen
    {
        get => gameMgr.Alive() is { isFrozen: true };
        set => isSkillFrozen = skillFrozen;
    }

    /// <summary>No skills, no movement: through the unit's own freeze, the battle's, or the idle lock.</summary>
    public bool isSkillFrozen
    {
        get => skillFrozen || gameMgr.Alive() is { } battle && (battle.isFrozen || battle.isFrozenIdle);
        set
        {
            skillFrozen = value;
            if (characterAnim.Alive() is { } animation)
                animation.isSkillFrozen = isPetrified || gameMgr.Alive() is not { isFrozenIdle: true } && (value || isFrozen);
            fightCtrl?.SetDelayPauseState(isSkillFrozen || isPetrified);
        }
    }

    /// <summary>Runs something later, unless the unit's scene object is gone by then.</summary>
    protected void Later(float seconds, Action action) => AddDelayId(BehaviourUtil.DelayCall(seconds, action));

    public void AddDelayId(uint delayId) => delayList.Add(delayId);

    protected void StopDelayedCalls()
    {
        foreach (var delay in delayList) BehaviourUtil.StopRoutine(delay);
        delayList.Clear();
        curTeamSkill = null;
    }
}
