namespace Bannerhall.Game;

// Its skills: those of the row, in that order, and what advances, souls and weapons add.
partial class HeroUnit
{
    const int RageSkill = 0, LeaderSkill = 4;

    public List<SkillData> skillList = [];

    /// <summary>Skills of the divine weapon, and the rows that describe them.</summary>
    public List<int> godEquipAwakenSkillIDs = [], godEquipAwakenSkillGradeIDs = [];

    public SkillData? GetSkillInfo(uint id) => skillList.Find(skill => skill.id == id);

    /// <summary>What a skill becomes when it awakens, if this hero has it.</summary>
    public SkillData? IsJuexing(int id) =>
        CfgMgr.Instance.GetSkillCfg(id) is { new_skill: > 0 } row ? GetSkillInfo((uint)row.new_skill) : null;

    /// <summary>The skill that an awakened form comes from; null for any other.</summary>
    public SkillData? Unawakened(SkillData skill) => skillList.Find(before => before.cfg?.new_skill == (int)skill.id);

    /// <summary>All but the awakened forms of others.</summary>
    public List<SkillData> GetShowSkillList()
    {
        var awakened = skillList.Select(static skill => skill.cfg?.new_skill ?? 0).Where(static id => id > 0).ToHashSet();
        return skillList.FindAll(skill => !awakened.Contains((int)skill.id));
    }

    /// <summary>Those it fights with: an awakened skill stands in for the one it was.</summary>
    public List<SkillData> GetAttackSkillList()
    {
        List<SkillData> list = [];
        foreach (var skill in skillList)
        {
            if (skill.cfg is { new_skill: > 0 } row && GetSkillInfo((uint)row.new_skill) is { } awakened)
            {
                if (awakened.state == 1) list.Add(awakened);
            }
            else if (!list.Contains(skill)) list.Add(skill);
        }
        return list;
    }

    public SkillData? GetzhudongSkill() => skillList.Find(static skill => skill.cfg?.type == RageSkill);
    public SkillData? GetDuizhangSkill() => skillList.Find(static skill => skill.cfg?.type == LeaderSkill);

    /// <summary>Skills that its advances have unlocked.</summary>
    public List<int> AdcancedSkills =>
    [
        .. Enumerable.Range(1, (int)heroAdvanced).Select(step => CfgMgr.Instance.GetHeroAdvanceCfg((int)id * 1000 + step)?.unlock_inborn ?? 0)
            .Where(static skill => skill != 0),
    ];

    /// <summary>The skill of four defense souls of one suit; 0 without.</summary>
    public int DefSoulAwakenSkill => DefSoulData.GetAwakenSkillByHeroID(this);

    public void SetGodEquipAddBuff()
    {
        var weapons = ZORUR.GameDataMgr.godEquipData;
        if (IsForeign) (godEquipAwakenSkillIDs, godEquipAwakenSkillGradeIDs) = ([], []);      // nobody tells of the weapons of others
        else (godEquipAwakenSkillIDs, godEquipAwakenSkillGradeIDs) = (weapons.GodEquipAwakenSkill(id), weapons.GodEquipAwakenSkillGradeIDs(id));
    }

    /// <summary>What the divine weapon makes of a skill.</summary>
    public JSCSkillUpgradeCfg? GetAwakenUpSkillCfg(int skill) => godEquipUnit?.GetSkillUpCfg(skill) ?? CfgMgr.Instance.GetSkillUpgradeCfg(GodEquipUnit.NoSkill);

    void ListSkills() => skillList = [.. Util.GetArticle_Uint(config.skills).Select(skill => new SkillData(id, skill))];

    void ForgetSkills()
    {
        godEquipAwakenSkillIDs.Clear();
        godEquipAwakenSkillGradeIDs.Clear();
        hurtDataList.Clear();
        ListSkills();
    }
}
