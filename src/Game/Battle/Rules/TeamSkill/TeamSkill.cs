namespace Bannerhall.Game;

/// <summary>A row of the combination skills with its lists taken apart: one entry for each level, or for each grade of a timed tap.</summary>
public sealed class TeamSkill
{
    public TeamSkill(superskillCfg row)
    {
        mpJson = row;
        skillIDArr = Util.GetArticle_Int(row.skillid);
        if (row.upnumber == "") return;      // a single level, and nothing to be won by tapping
        upnumberArr = Util.GetArticle_Int(row.upnumber);
        endSkillIDArr = Util.GetArticle_Int(row.endskillid);
        captainEndSkillIDArr = Util.GetArticle_Int(row.captainendskillid);
        UIEffectArr = Util.GetArticle_Int(row.ui_effectid);
        Check(skillIDArr, endSkillIDArr, captainEndSkillIDArr, UIEffectArr);
        if (!IsTimed) return;
        SectionArr = Util.GetArticle_Int(row.skillsection);
        ReducetimeArr = Util.GetArticle_Int(row.skillreducetime);
        GradeArr = Util.GetArticle_Int(row.skillgrade);
        Check(SectionArr, ReducetimeArr, GradeArr);
    }

    public superskillCfg mpJson { get; }
    public int id => mpJson.id;
    public TeamSkillMgr.TeamSkillType type => (TeamSkillMgr.TeamSkillType)mpJson.type;

    /// <summary>What every hero casts.</summary>
    public int[] skillIDArr { get; } = [];

    /// <summary>Taps that lead to the next level, or the sum of grades that a level takes in the end.</summary>
    public int[] upnumberArr { get; } = [];

    public int[] endSkillIDArr { get; } = [];
    public int[] captainEndSkillIDArr { get; } = [];
    public int[] UIEffectArr { get; } = [];

    /// <summary>How far off a timed tap may be, in hundredths of the bar.</summary>
    public int[] SectionArr { get; } = [];

    /// <summary>What it takes off the bar's time, in hundredths of a second.</summary>
    public int[] ReducetimeArr { get; } = [];

    public int[] GradeArr { get; } = [];

    /// <summary>Played by taps at the right moment; the others by many taps.</summary>
    public bool IsTimed => type is TeamSkillMgr.TeamSkillType.feng or TeamSkillMgr.TeamSkillType.lei;

    public bool isSelect => ZAD.TeamSkillMgr.selectid == id;

    /// <summary>The skills that end the cast; the captain has his own.</summary>
    public int[] EndSkills(CombatEntity hero) => hero.unitType == UnitType.Captain ? captainEndSkillIDArr : endSkillIDArr;

    void Check(params int[][] lists)
    {
        if (Array.Exists(lists, l => l.Length != upnumberArr.Length)) EDebug.LogError($"合体技 id: {id} 配置错误 -> 技能数量不匹配");
    }
}
