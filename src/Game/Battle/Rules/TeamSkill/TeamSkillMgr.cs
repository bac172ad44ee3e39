namespace Bannerhall.Game;

/// <summary>
/// The combination skill: the heroes' rage skills fill a gauge, and a full gauge lets the whole squad cast one linked
/// skill. While it runs the player makes it stronger by tapping.
/// </summary>
public sealed partial class TeamSkillMgr : IZUpdate
{
    public static readonly GameEvent TeamSkillCast = new(EventNameMgr.USING_HETIJI);

    public static readonly GameEvent RRFRESH = new("TeamSkill_RRFRESH");
    public static readonly GameEvent TEAM_SKILL_END = new("TEAM_SKILL_END");
    public static readonly GameEvent TEAM_SKILL_LEIBAR_OPEN = new("TEAM_SKILL_LEIBAR_OPEN");
    public static readonly GameEvent TEAM_SKILL_LEIBAR_CLOSE = new("TEAM_SKILL_LEIBAR_CLOSE");
    public static readonly GameEvent TEAM_SKILL_ADDLEVEL = new("TEAM_SKILL_ADDLEVEL");
    public static readonly GameEvent TEAM_SKILL_ADDEXP = new("TEAM_SKILL_ADDEXP");
    public static readonly GameEvent<int, int> TEAM_SKILL_ADDEXPLEVEL = new("TEAM_SKILL_ADDEXPLEVEL");

    /// <summary>The button lights up: the player may cast.</summary>
    public static readonly GameEvent CAN_USE = new("TeamSkillCanuse");

    public const string TEAM_SKILL_CYCLONE_CREATE = "TEAM_SKILL_CYCLONE_CREATE", SELECT_SKILL = "SelectTeamSkill",
        TEAM_SKILL_CANCEL = "TEAM_SKILL_CANCEL";

    const int None = -1, NoCastsLeftText = 40624;

    /// <summary>Fire, wind, thunder and water.</summary>
    public enum TeamSkillType { huo = 1, feng, lei, shui }

    List<TeamSkill>? loaded;
    int curUseSkillIndex = None;
    uint delayID, hurtShowDelayID;

    public TeamSkillMgr() => ZEventCenter.AddEventListener(SceneMgr.SCENE_START_LOAD, Clear);

    /// <summary>In the order of the table.</summary>
    public List<TeamSkill> skillList => loaded ??= [.. ZAD.CfgDataMgr.GetsuperskillCfgDic().Values.Select(static row => new TeamSkill(row))];

    public int selectid { get; private set; }
    public int curSelectIndex { get; private set; } = None;
    public TeamSkill? curSelectSkill => skillList.ElementAtOrDefault(curSelectIndex);

    /// <summary>The one being cast, and until its last blows have fallen.</summary>
    public TeamSkill? curUseingSkill { get; private set; }

    public bool isUseingSkill => curUseSkillIndex != None;

    public int rage { get; private set; }
    public int maxRage { get; private set; } = 4;
    public float rageRate => (float)rage / maxRage;

    /// <summary>Casts left in this stage, and allowed at all.</summary>
    public int residueDegree, allTimes;

    /// <summary>How much more it does now; 1 while none runs.</summary>
    public float damage => curUseingSkill is not { } skill ? 1 : curHoldTime <= skill.mpJson.timeA ? skill.mpJson.damageA : skill.mpJson.damageB;

    public void Init()
    {
        if (skillList.FirstOrDefault() is { } first) SelectSkill(first.id);
        rage = 0;
        maxRage = 4;
    }

    /// <summary>Selects the skill that goes with the element of the line-up's first hero, and returns its place in the list.</summary>
    public int GetCurSkill(int stageId)
    {
        if (ZAD.CfgDataMgr.GetcheckpointCfg(stageId) is not { } stage) return curSelectIndex;
        var first = ZAD.CSGameDataMgr.heroData.GetFightingHeroUntis((FunctionType)stage.bigType).FirstOrDefault();
        var id = first?.HeroElement switch { 1 or 5 => 3, 2 or 6 => 4, 3 or 7 => 2, 4 or 8 => 1, _ => selectid };
        SelectSkill(id);
        return skillList.FindIndex(s => s.id == id);
    }

    public bool SelectSkill(int id)
    {
        var index = skillList.FindIndex(s => s.id == id);
        if (id == selectid || index < 0) return false;
        (selectid, curSelectIndex) = (id, index);
        return true;
    }

    /// <summary>All points are lit, and the player has not cast once in this stage.</summary>
    public bool IsForgotten => rage >= maxRage && residueDegree > 0 && residueDegree == allTimes;

    /// <summary>A hero has used its rage skill.</summary>
    public void AddRage() => rage = Math.Min(rage + 1, maxRage);

    public void AddRage(int count)
    {
        rage = Math.Min(rage + count, maxRage);
        RRFRESH.Raise();
    }

    /// <summary>Whether it may be cast; tells the player when no casts are left.</summary>
    public bool isCanUse
    {
        get
        {
            if (rage < maxRage) return false;
            if (residueDegree > 0) return true;
            BattleTexts.Show(Text(NoCastsLeftText, allTimes));
            return false;
        }
    }

    public bool UseSkill()
    {
        if (!isCanUse || isUseingSkill || curSelectSkill is not { skillIDArr.Length: > 0 } skill) return false;
        residueDegree--;
        curUseSkillIndex = curSelectIndex;
        curUseingSkill = skill;
        rage = 0;
        BeginGame(skill);
        AllUpdate.AddUpdate(this);
        AddHeroSkill();
        CameraHelper.instance?.PlayTeamSkillCamera();
        TeamSkillCast.Raise();
        FightCtrl.SkillCast.Raise(skill.mpJson.type, 2);
        UseHeroSkill();
        return true;
    }

    static Hero[] Squad => [.. HeroMgr.instance.GetAllHeros()];

    /// <summary>Teaches the squad the linked skills. Who has them from an earlier cast keeps those.</summary>
    public void AddHeroSkill()
    {
        if (curUseingSkill is not { } skill) return;
        foreach (var hero in Squad)
            if (hero.fightCtrl is { } skills)
                skills.TeamAddSkill([.. skill.skillIDArr.Concat(skill.EndSkills(hero)).Where(id => skills.IndexOf(id) < 0).Distinct()]);
    }

    public void DelHeroSkill()
    {
        if (curUseingSkill is not { } skill) return;
        foreach (var hero in Squad)
        {
            hero.fightCtrl?.DelSkill(skill.skillIDArr);
            hero.fightCtrl?.DelSkill(skill.EndSkills(hero));
        }
    }

    /// <summary>Everybody drops what he is doing and casts the skill of the present level.</summary>
    public void UseHeroSkill()
    {
        foreach (var hero in Squad) Cast(hero, curUseingSkill!.skillIDArr, isForce: false);
    }

    void Cast(Hero hero, int[] skills, bool isForce)
    {
        hero.fightCtrl?.BreakSkill(isForce);
        if (level < skills.Length) hero.fightCtrl?.UseSkillByID(skills[level]);
    }

    /// <summary>The time is over: the last blows fall, and the damage is told.</summary>
    public void OnUseSkillEnd()
    {
        if (curUseingSkill is not { } skill) return;
        AllUpdate.RemoveUpdate(this);
        ShowDamage(isLast: false);
        hurtShowDelayID = BehaviourUtil.DelayCall(skill.type == TeamSkillType.lei ? 3.5f : 2, () => ShowDamage(isLast: true));
        // What counts in the end is the sum of all grades, not the last tap's.
        if (skill.IsTimed && Array.FindLastIndex(skill.upnumberArr, needed => needed <= gradeAllNum) is >= 0 and var reached) level = reached;
        foreach (var hero in Squad) Cast(hero, skill.EndSkills(hero), isForce: true);
        var pace = HeroMgr.instance.GetAllHeros() is [var first, ..] ? first.atkSpeed : 1;
        delayID = BehaviourUtil.DelayCall(pace * skill.mpJson.endskilltime, () =>
        {
            Forget();
            CameraHelper.instance?.StopTeamSkillCamera();
        });
        TEAM_SKILL_END.Raise();

        void ShowDamage(bool isLast)
        {
            if (HeroMgr.instance.captain.Alive() is { } leader) GameMgr.instance?.UIskillHurtShow?.Play(leader, skill.mpJson.type, isLast ? 1 : 0);
        }
    }

    public void OnUseSkillEnd_Break() => OnUseSkillEnd();

    /// <summary>The battle is won while it runs.</summary>
    public void OnGameWin()
    {
        foreach (var hero in Squad) hero.fightCtrl?.BreakSkill(false);
        Forget();
        BehaviourUtil.StopRoutine(hurtShowDelayID);
        CameraHelper.instance?.BreakTeamSkillCamera();
        AllUpdate.RemoveUpdate(this);
    }

    void Clear()
    {
        AllUpdate.RemoveUpdate(this);
        Forget();
        BehaviourUtil.StopRoutine(delayID);
    }

    void Forget() => (curUseSkillIndex, curUseingSkill) = (None, null);

    /// <summary>The kind of the running skill, when this skill belongs to it; else 0.</summary>
    public int isTeamSkillAndType(int skillId) => isUseingSkill && curUseingSkill is { } skill && curSelectSkill is { } selected
        && (selected.skillIDArr.Contains(skillId) || selected.captainEndSkillIDArr.Contains(skillId) || selected.endSkillIDArr.Contains(skillId))
            ? skill.mpJson.type : 0;
}
