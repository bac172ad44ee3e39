namespace Bannerhall.Game;

/// <summary>The devil units of both sides share one hero row; each fights with its owner's devil skills.</summary>
static class DevilRow
{
    /// <summary>The row with an owner's skills, as a copy: the other side's devil keeps its own.</summary>
    public static herosCfg? With(CSDevilSkillData devil, bool withAi = false)
    {
        if (ZAD.CfgDataMgr.GetherosCfg(HeroMgr.GADHEROID) is not { } row) return null;
        var own = (herosCfg)row.Clone();
        own.skills = Clean(devil.skills);
        if (withAi) own.AIID = Clean(devil.ais);
        return own;
    }

    public static CSSkillData[] Skills(CSDevilSkillData devil)
    {
        var (ids, levels) = (Clean(devil.skills).Split(','), Clean(devil.skillLvs).Split(','));
        List<CSSkillData> skills = [];
        for (var i = 0; i < Math.Min(ids.Length, levels.Length); i++)
        {
            if (!uint.TryParse(ids[i], out var id) || !uint.TryParse(levels[i], out var level)) continue;
            var first = ZAD.CfgDataMgr.GetskillCfg((int)id)?.upgrade_begin ?? 0;
            skills.Add(new CSSkillData(id, level, 1, level == 0 ? first : first + (int)level - 1));
        }
        return [.. skills];
    }

    static string Clean(string? text) => text?.Replace("null", "") ?? "";
}
