namespace Bannerhall.Game;

/// <summary>A skill as its unit has learned it.</summary>
public sealed class CSSkillData
{
    const int NotAwakened = 9999999;

    public CSSkillData(uint id)
    {
        this.id = id;
        cfg = ZAD.CfgDataMgr.GetskillCfg((int)id);
    }

    public CSSkillData(uint id, uint level, uint state, int upLvID) : this(id) =>
        (this.level, this.state, this.upLvID) = (level, state, upLvID);

    public uint id, level;

    /// <summary>1 when it is unlocked.</summary>
    public uint state;

    /// <summary>Its row in "skill_upgrade"; below 0 when it has none.</summary>
    public int upLvID;

    public bool noUpgrade;
    public skillCfg? cfg;

    /// <summary>The unit's divine weapon raises it, by the row <see cref="awakenSkillID"/>.</summary>
    public bool isAwaken;
    public uint awakenSkillID;

    public bool IsUpgrade => cfg is { type: 0 or 1 or 5 } && !noUpgrade && upLvID > 0;

    public skill_upgradeCfg? GetUpgradeCfg() => upLvID < 0 ? null : ZAD.CfgDataMgr.Getskill_upgradeCfg(upLvID);

    /// <summary>What the awakening adds; a row of zeros when there is none.</summary>
    public skill_upgradeCfg? GetAwakenGradeCfg()
    {
        if (isAwaken && upLvID >= 0 && ZAD.CfgDataMgr.Getskill_upgradeCfg((int)awakenSkillID) is { } grade) return grade;
        isAwaken = false;
        return ZAD.CfgDataMgr.Getskill_upgradeCfg(NotAwakened);
    }
}

/// <summary>The devil skills of a player, and how they strengthen the line-up.</summary>
public sealed class CSDevilSkillData
{
    public string? skills, skillLvs, ais;
    public float atkPower, hp, PD, MD;
}
