using System.Globalization;

namespace Bannerhall.Game;

/// <summary>A hero's skill as screens show it.</summary>
public sealed class SkillData
{
    const int NotAwakened = 9999999;

    public SkillData(uint heroId, uint id)
    {
        (this.heroId, this.id) = (heroId, id);
        cfg = CfgMgr.Instance.GetSkillCfg((int)id);
        if (cfg == null) EDebug.LogError($"skill cfg is null id={id}");
        else state = cfg.type is 0 or 1 or 4 or 5 ? 0u : 1;
    }

    public uint heroId { get; }
    public uint id { get; }
    public uint level;

    /// <summary>1 when it is unlocked.</summary>
    public uint state;

    /// <summary>Null only for an id that the table lacks.</summary>
    public JSCSkillCfg? cfg { get; }

    public bool IsUpgrade => cfg is { } row && TakesPoints(row.type);

    /// <summary>Skills of this type have levels, which cost skill points.</summary>
    public static bool TakesPoints(int type) => (SKILL_TYPE)type is SKILL_TYPE.ST_NUQI or SKILL_TYPE.ST_BEIDONG or SKILL_TYPE.ST_JIACHENG;

    /// <param name="level">0 for the skill's own.</param>
    public JSCSkillUpgradeCfg? GetUpgradeCfg(int level)
    {
        if (cfg is not { } row) return null;
        if (level == 0) level = (int)this.level;
        var found = CfgMgr.Instance.GetSkillUpgradeCfg(row.upgrade_begin + Math.Max(level - 1, 0));
        if (found == null) EDebug.LogError($"在ID{row.upgrade_begin}--{row.upgrade_end}找不到ID{id}、Level{level}的技能升级信息");
        return found;
    }

    public string SkillDescribe() => SkillDescribe(level);
    public string InitSkillDescribe() => SkillDescribe(0);

    /// <summary>The description with the numbers of a level; level 0 shows those of the first.</summary>
    public string SkillDescribe(uint level)
    {
        if (cfg is not { } row) return "";
        if (!IsUpgrade || GetUpgradeCfg((int)Math.Max(level, 1)) is not { } up) return row.SkillDes;
        var awaken = Roster?.GetHeroUnit(heroId)?.GetAwakenUpSkillCfg((int)id) ?? CfgMgr.Instance.GetSkillUpgradeCfg(NotAwakened)
            ?? new JSCSkillUpgradeCfg();
        var text = row.SkillDes;
        var values = Values(up, awaken);
        for (var i = 0; i < values.Count; i++) text = text.Replace($"{{{i}}}", values[i]);
        if (text.Contains($"{{{values.Count}}}")) EDebug.LogWarning($"技能描述预留与技能升级表属性数据不匹配，技能ID：{id}");
        return text;
    }

    List<string> Values(JSCSkillUpgradeCfg up, JSCSkillUpgradeCfg awaken)
    {
        List<string> values = [];
        Add(up.damage_add_text, awaken.damage_add_text, isShare: true);
        Add(up.damage_add_text1, awaken.damage_add_text1);
        if (up.des_ratio) Add(up.ratio_add, awaken.ratio_add);
        if (up.des_cd && up.cd != 0) values.Add(up.cd.ToString("G7", CultureInfo.InvariantCulture));
        for (var key = 1; key <= 4; key++)
            if (GetAttValue(key, up) is not "" and var bonus) values.Add(bonus);
        Add(up.buff_per, awaken.buff_per, isShare: true);
        Add(up.buff_value, awaken.buff_value);
        Add(up.buff_per1, awaken.buff_per1, isShare: true);
        Add(up.buff_value1, awaken.buff_value1);
        Add(up.buff_per2, awaken.buff_per2, isShare: true);
        Add(up.buff_value2, awaken.buff_value2);
        return values;

        void Add(int own, int added, bool isShare = false)
        {
            if (own != 0) values.Add(isShare ? Percent(own + added) : $"{own + added}");
        }
    }

    /// <summary>What the level gives to one of the hero's attributes, the first to the fourth; "" when it gives nothing.</summary>
    public static string GetAttValue(int attKey, JSCSkillUpgradeCfg upCfg)
    {
        var (name, amount, share) = attKey switch
        {
            1 => (upCfg.att_add1, upCfg.att_add_num1, upCfg.att_add_per1),
            2 => (upCfg.att_add2, upCfg.att_add_num2, upCfg.att_add_per2),
            3 => (upCfg.att_add3, upCfg.att_add_num3, upCfg.att_add_per3),
            4 => (upCfg.att_add4, upCfg.att_add_num4, upCfg.att_add_per4),
            _ => ("", 0, 0),
        };
        if (share != 0) return Percent(share);
        if (amount == 0) return "";
        return name is "damage_bonus" or "damage_reduce" ? Percent(amount) : $"{amount}";
    }

    static string Percent(int inTenThousand) => JSUtil.GetPercentValue(inTenThousand, 100, 2);
}
