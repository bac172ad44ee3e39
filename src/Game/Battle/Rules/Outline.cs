namespace Bannerhall.Game;

// What units and managers call of the combat rules, before the rules have moved in. A class leaves this file when
// its own file exists.

public enum EBehaviorID : byte
{
    None, Normal, Move, ForceMove, Follow, Fight, Death, FollowHero, Birth, AIMove, Dodge, FightWait, Pursuit,
    AutoFight, CheckTarget, Revive, Wander, MarshalMove, UnitState, Win, Sleep,
}

public enum EGamePattern { Fighting = 1, Peace }

/// <summary>What a transition hands to the next behaviour: at most a point, a number and a flag.</summary>
public readonly record struct BehaviorArgs(Vector3? Point = null, float? Number = null, bool Flag = false)
{
    public static implicit operator BehaviorArgs(Vector3 point) => new(point);
    public static implicit operator BehaviorArgs(float number) => new(Number: number);
}

public abstract class IBehaviorCtrl(CombatEntity entity)
{
    protected readonly CombatEntity entity = entity;

    public EBehaviorID curBehaviorID { get; protected set; }

    public abstract void Init();
    public virtual void StepBehavior() { }
    public virtual void TranBehavior(EBehaviorID id, BehaviorArgs args = default) => curBehaviorID = id;
    public virtual void PauseBvr() { }
    public virtual void PlayBvr() { }
    public virtual void Clear() { }
    public static void ChangeGamePatern(EGamePattern pattern) { }
}

public sealed class HeroBehaviorCtrl(CombatEntity entity) : IBehaviorCtrl(entity) { public override void Init() { } }
public sealed class NpcBehaviorCtrl(CombatEntity entity) : IBehaviorCtrl(entity) { public override void Init() { } }
public sealed class FriendNpcBehaviorCtrl(CombatEntity entity) : IBehaviorCtrl(entity) { public override void Init() { } }
public sealed class HeroNPCBehaviorCtrl(CombatEntity entity) : IBehaviorCtrl(entity) { public override void Init() { } }
public sealed class BiaocheBehaviorCtrl(CombatEntity entity) : IBehaviorCtrl(entity) { public override void Init() { } }
public sealed class GoldBoxBehaviorCtrl(CombatEntity entity) : IBehaviorCtrl(entity) { public override void Init() { } }
public sealed class PortalBehaviorCtrl(CombatEntity entity) : IBehaviorCtrl(entity) { public override void Init() { } }

public sealed class Skill
{
    public int mTplID;
    public skillCfg mpJson = null!;
}

public sealed class FightCtrl(CombatEntity entity)
{
    readonly CombatEntity entity = entity;

    public Skill? activeSkill { get; set; }
    public bool isUsingSkill { get; private set; }
    public bool isUsingNormalSkill { get; private set; }
    public bool isUsingActiveSkill { get; private set; }
    public readonly List<Skill> deathSkills = [];

    public void Init(string[] skillIDs) { }
    public void Step() { }
    public void Fight() { }
    public int UseSkillByID(int skillID) => -1;
    public void BreakSkill(bool isForce) { }
    public void DeathUsingSkill() { }
    public void AwakAddSkillBuff() { }
    public void ClearmLastUseTime() { }
    public void SetDelayPauseState(bool isPause) { }
    public void Clear() { }
}

public sealed class HatredCtrl(CombatEntity entity)
{
    readonly CombatEntity entity = entity;

    public void InitHatred() { }
    public void AddHatred(CombatEntity aim, float hatred) { }
    public float GetAimHatred(CombatEntity aim) => 0;
    public float GetMaxHatredValue() => 0;
    public float GetSeleteAimHatred() => 0;
    public void ChangeAttackTarge() { }
    public void UpdateAttackTarge() { }
    public void ClearTarge() { }
    public void Clear() { }
    public static float GetConvertHatred(int value, int coeff) => value * (coeff * 0.0001f) / 100;
    public static float GetTauntHatred(float baseValue, CombatEntity taunter) => baseValue;
}

public sealed class TargetMgr
{
    static readonly PerGame<TargetMgr?> current = new();
    public static TargetMgr instance => current.Value ??= new();

    public void Init() { }
    public void ClearTargetFightPoint(CombatEntity entity) { }

    public Vector3 FromAndToCenterlinePoint(Vector3 form, Vector3 to, float distance)
    {
        var way = (to - form).Flat();
        return form + way.Normalized() * MathF.Min(distance, way.Length() / 2);
    }

    /// <summary>A slot around an attack target; IsNull is true while a unit holds it.</summary>
    public sealed class AngleEntity
    {
        public float angle;
        public bool IsNull;
        public CombatEntity? self;
        public Vector3 selfTargetPos;
    }
}

public enum EAIEventtype : byte
{
    USING_SKILL = 1, HP, LEVELSTART_TIME, MONSTERSTART_TIME, MONSTER_DEAD, BEATTACKED, ATKDEBUFF, AGAINATTACK,
    OTHER_DEAD, ANSWER, CLOSE_PLOT, MOVE_CAMERA_END, DELAY,
}

public sealed class AIObject
{
    public float delayStartTime, delayTime;
    public int delayID;
    public bool isComplete;
}

public sealed class AICtrl(CombatEntity entity)
{
    readonly CombatEntity entity = entity;

    public void Init(string[] aiIDs) { }
    public void OnObservableRequest(EAIEventtype type, int param1, int param2) { }
}

public sealed class TeamSkillMgr
{
    public bool isUseingSkill => false;
    public void Init() { }
}

public static class RangeHit
{
    public static void CircleHit(Vector3 center, float radius, CombatEntity entity, List<CombatEntity> hitList, int iswish) { }
}

public abstract class UnitStateBase
{
    public CombatEntity entity = null!;
    public virtual void SetParams(object[] args) { }
    public virtual bool CanEnterOtherState(UnitStateBase state) => true;
    public virtual bool NeedRemoveOtherState(UnitStateBase state) => false;
    public virtual void EnterState() { }
    public virtual void LeaveState() { }
    public virtual void Update(float deltatime) { }
    public virtual bool IsFinished() => true;
}

/// <summary>One attribute bonus: a share in ten-thousandths and a flat part.</summary>
public sealed record CSPlusAtt(string key, uint value, uint valuePer);

public sealed class CombatAttPlus
{
    public void AddPlusAttribute(string key, uint value, uint valuePer) { }
    public uint GetHeroAttr(HERO_ATT_KEY key, uint value) => value;
    public uint GetEnemyAttr(HERO_ATT_KEY key, uint value) => value;
    public void Clear() { }
}

public sealed class CSSkillData(uint id, uint level = 0, uint state = 0, int upLvID = 0)
{
    public uint id = id, level = level, state = state, awakenSkillID;
    public int upLvID = upLvID;
    public bool noUpgrade, isAwaken;
    public skillCfg? cfg = ZAD.CfgDataMgr.GetskillCfg((int)id);
}

public sealed class CSDevilSkillData
{
    public string? skills, skillLvs, ais;
    public float atkPower, hp, PD, MD;
}

public static class Formula
{
    /// <summary>The share of a reserve's attributes that the fighters get.</summary>
    public static (uint hp, uint attack, uint phy_def, uint mag_def) ComputReinPlusAtt(uint hp, uint attack, uint phy_def, uint mag_def, int ratio)
    {
        return (Share(hp), Share(attack), Share(phy_def), Share(mag_def));

        uint Share(uint value) => (uint)MathF.Floor((float)((long)value * ratio) * 0.0001f);
    }
}
