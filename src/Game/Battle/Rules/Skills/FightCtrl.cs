namespace Bannerhall.Game;

/// <summary>
/// A unit's skills: chooses the next one, casts it, finds whom it hits and what that does to them. The unit steps it
/// every frame.
/// </summary>
public sealed partial class FightCtrl(CombatEntity entity)
{
    public static readonly GameEvent<int, int> SkillBegun = new(EventNameMgr.USING_SKILL);
    public static readonly GameEvent<int, int> SkillCast = new(EventNameMgr.SKILL_USING_SUCCESS);
    public static readonly GameEvent<int, int, int> SkillEnded = new(EventNameMgr.USING_SKILL_END);

    const int None = -1;

    readonly CombatEntity entity = entity;
    readonly List<Skill> skillList = [];

    // Calls that the present cast has put off; an interruption cancels them.
    readonly List<uint> allDelayID = [];

    /// <summary>Cast when the unit would die.</summary>
    public readonly List<Skill> deathSkills = [];

    readonly List<Skill> normalAttackSkills = [], wakeSkills = [];

    /// <summary>The rage skill.</summary>
    public Skill? activeSkill { get; set; }

    int curUseSkillIndex = None, nextUseSkillIndex = None, AInextUseSkillIndex = None;
    int lastUseSkillID;
    Skill? curUseSkill;

    public bool isUsingSkill => curUseSkillIndex != None;
    public bool isUsingActiveSkill => curUseSkill is { isActive: true };
    public bool isUsingNormalSkill => curUseSkill?.mpJson.type == (int)SKILL_TYPE.ST_PUTONG;

    /// <summary>The last attempt found its skill in cooldown.</summary>
    public bool isUsingCD { get; private set; }

    GameMgr? Battle => entity.gameMgr.Alive() ?? GameMgr.instance;
    GameRandom Random => entity.Object.Game.Random;
    float Now => (float)entity.Object.Game.Clock.Time;
    float Delta => entity.Object.Game.Clock.Delta;
    bool Roll(int inTenThousand) => Random.Range(0, 10000) < inTenThousand;

    public void Init(string[] skillIDs)
    {
        foreach (var id in skillIDs)
            if (int.TryParse(id, out var skill)) AddSkill(skill);
    }

    /// <summary>Heroes get only what they have learned; others get any skill.</summary>
    public void AddSkill(int skillID)
    {
        if (ZAD.CfgDataMgr.GetskillCfg(skillID) == null)
        {
            EDebug.LogError($"没有该技能id：{skillID}");
            return;
        }
        Skill skill;
        if (entity.unitType is not (UnitType.Captain or UnitType.Hero or UnitType.HeroNPC)) skill = new Skill(skillID, skillList.Count, entity);
        else
        {
            if (!entity.skillDic.TryGetValue((uint)skillID, out var learned) || learned is not { cfg.falseSkill: false, state: 1 }) return;
            skill = learned.IsUpgrade ? new Skill(skillID, skillList.Count, learned.level, entity) : new Skill(skillID, skillList.Count, entity);
        }
        if (skill.isActive) activeSkill = skill;
        skillList.Add(skill);
        var group = (ESkillFunType)skill.mpJson.fun_type switch
        {
            ESkillFunType.ATTACK_ADD_BUFF_TYPE or ESkillFunType.ATTACK_ADD_MUTEXBUFF_TYPE => normalAttackSkills,
            ESkillFunType.WALE_ADD_BUFF_TYPE => wakeSkills,
            ESkillFunType.DEATH_ADD_USE_TYPE => deathSkills,
            _ => null,
        };
        group?.Add(skill);
    }

    public void AddSkill(int[] skillIDS)
    {
        foreach (var id in skillIDS) AddSkill(id);
    }

    /// <summary>Lends the unit the skills of a combination skill. They are cast at once, so they come without a cooldown.</summary>
    public void TeamAddSkill(int[] skillIDS)
    {
        foreach (var id in skillIDS)
        {
            ForceAddSkill(id);
            skillList[^1].mLastUseTime = float.MinValue;
        }
    }

    public void ForceAddSkill(int skillID, string? showtime = null) => skillList.Add(new Skill(skillID, skillList.Count, entity, showtime));

    public void DelSkill(int[] skillIDS)
    {
        foreach (var id in skillIDS) DelSkill(id);
    }

    // Those behind it move up.
    public void DelSkill(int skillID)
    {
        if (IndexOf(skillID) is >= 0 and var at) skillList.RemoveAt(at);
    }

    /// <summary>Buffs of the awakening.</summary>
    public void AwakAddSkillBuff()
    {
        for (var i = 0; i < wakeSkills.Count; i++) entity.buffCtrl.AddSkillBuff(wakeSkills[i], ESkillBuffEvent.AWAK_ADD_BUFF, false);
    }

    public int IndexOf(int skillID)
    {
        for (var i = 0; i < skillList.Count; i++)
            if (skillList[i].mTplID == skillID) return i;
        return None;
    }

    public Skill? GetSkill(int id)
    {
        var skill = FindSkillByIndex(IndexOf(id));
        if (skill == null) EDebug.LogError($"FightCtrl/skillList中没有ID{id}的技能");
        return skill;
    }

    public Skill? FindSkillByIndex(int index) => index >= 0 && index < skillList.Count ? skillList[index] : null;
    public int GetCurSkillID() => curUseSkill?.mTplID ?? None;

    /// <param name="value">In ten-thousandths of a second.</param>
    public void ReduceCDBySkillID(int id, int value)
    {
        foreach (var skill in skillList)
            if (skill.mTplID == id) skill.RudeceCD(value * 0.0001f);
    }

    /// <summary>Cooldowns start anew, some of them with a part already gone.</summary>
    public void ClearmLastUseTime()
    {
        foreach (var skill in skillList) skill.mLastUseTime = Now - skill.mpJson.cdstarttime;
    }

    /// <summary>Ends all casting for good.</summary>
    public void Clear()
    {
        damageSeparationSkillList.Clear();
        curDamageSeparationSkill = null;
        StopDelayedCalls();
        if (isUsingSkill)
        {
            Thaw();
            BreakBuff();
            SkillClear();
            CameraHelper.instance?.ScalerClear();
        }
        pb?.Clear();
        pb = null;
        wakeSkills.Clear();
        deathSkills.Clear();
        normalAttackSkills.Clear();
        useSkillTimesDic.Clear();
        isOver = true;
    }

    void StopDelayedCalls()
    {
        foreach (var id in allDelayID) BehaviourUtil.StopRoutine(id);
        allDelayID.Clear();
    }

    // Put off until later if there is something to wait for. An interrupted cast takes it back.
    void After(float seconds, Action call)
    {
        if (seconds > 0) allDelayID.Add(BehaviourUtil.DelayCall(seconds, call));
        else call();
    }
}
