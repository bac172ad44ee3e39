namespace Bannerhall.Game;

/// <summary>What the player does while the combination skill runs: taps as fast as he can, or at the right moment.</summary>
public sealed partial class TeamSkillMgr
{
    const float PerfectPoint = 0.8f, Hundredth = 0.01f;

    float curHoldTime, curOneHoldTime, curOneTime = 2, gradeAllNum, hideTime;
    int curLevelExp;

    public float holdTime { get; private set; }

    /// <summary>Where a perfect tap hits the bar.</summary>
    public float gradePoint { get; private set; } = PerfectPoint;

    /// <summary>The timing bar is open.</summary>
    public bool isCanClick { get; private set; }

    public int maxLevel { get; private set; }

    /// <summary>From 0.</summary>
    public int level { get; private set; }

    /// <summary>All taps of this cast.</summary>
    public int accExp { get; private set; }

    /// <summary>Taps that fill the ring of the hit counter.</summary>
    public int maxAccExp => 40;

    public float curRatio { get; private set; } = 1;
    public float maxRatio { get; private set; } = 1;
    public int effectid { get; private set; }

    public float progress => holdTime > 0 ? MathF.Max(0, curHoldTime / holdTime) : 0;
    public float progresslei => curOneHoldTime / curOneTime;

    static float RatioOf(int skill) => (ZAD.CfgDataMgr.GetskillCfg(skill)?.coefficient ?? 10000) * 0.0001f;

    void BeginGame(TeamSkill skill)
    {
        maxLevel = skill.skillIDArr.Length;
        maxRatio = RatioOf(skill.skillIDArr[^1]);
        (level, curLevelExp, accExp, curRatio) = (0, 0, 0, 1);
        holdTime = skill.mpJson.timeA + skill.mpJson.timeB;
        (curHoldTime, curOneHoldTime, hideTime, gradeAllNum) = (0, 0, 0, 0);
        (gradePoint, isCanClick, curOneTime) = (PerfectPoint, true, skill.mpJson.skillonetime);
        effectid = skill.UIEffectArr.FirstOrDefault();
    }

    public void ZUpdate()
    {
        if (curUseingSkill is not { } skill || HeroMgr.instance.captain.Alive() is not { isSkillFrozen: false }) return;
        var delta = RunningGame.Current.Clock.Delta;
        curHoldTime += delta;
        if (curHoldTime >= holdTime || skill.IsTimed && IsLastBarOver(skill, delta)) OnUseSkillEnd();
    }

    // The bar runs, closes for a while after a tap, and opens again as long as there is time for a whole run.
    bool IsLastBarOver(TeamSkill skill, float delta)
    {
        curOneHoldTime += delta;
        if (!isCanClick) hideTime += delta;
        if (isCanClick ? curOneHoldTime <= curOneTime : hideTime <= skill.mpJson.hidetime) return false;
        if (holdTime - curHoldTime < curOneTime) return true;
        (hideTime, curOneHoldTime, gradePoint) = (0, 0, PerfectPoint);
        TEAM_SKILL_LEIBAR_OPEN.Raise();
        isCanClick = true;
        return false;
    }

    /// <summary>A tap.</summary>
    public void AddExp()
    {
        if (curUseingSkill is not { } skill || curHoldTime <= 0) return;
        if (skill.IsTimed && isCanClick) TapInTime(skill);
        else TapOften(skill);
    }

    void TapInTime(TeamSkill skill)
    {
        hideTime = -(1 - curOneHoldTime) * skill.mpJson.skillonetime;
        var miss = MathF.Abs(progresslei - gradePoint);
        for (var grade = skill.SectionArr.Length - 1; grade > 0; grade--)      // the best first; the lowest is for who misses
        {
            if (miss >= skill.SectionArr[grade] * Hundredth) continue;
            level = grade;
            curOneTime -= skill.ReducetimeArr[grade] * Hundredth;
            gradeAllNum += skill.GradeArr[grade];
            break;
        }
        curOneTime = MathF.Max(skill.mpJson.leasttime, curOneTime);
        isCanClick = false;
        UseHeroSkill();
        TEAM_SKILL_LEIBAR_CLOSE.Raise();
    }

    void TapOften(TeamSkill skill)
    {
        curLevelExp++;
        accExp++;
        if (level < Math.Min(maxLevel, skill.upnumberArr.Length) - 1 && curLevelExp == skill.upnumberArr[level])
        {
            level++;
            curLevelExp = 0;
            curRatio = RatioOf(skill.skillIDArr[level]);
            effectid = skill.UIEffectArr[level];
            UseHeroSkill();
            TEAM_SKILL_ADDLEVEL.Raise();
        }
        TEAM_SKILL_ADDEXPLEVEL.Raise(skill.mpJson.type, level - 1);
        TEAM_SKILL_ADDEXP.Raise();
    }
}
