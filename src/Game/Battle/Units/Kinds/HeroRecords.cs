namespace Bannerhall.Game;

/// <summary>Heroes of both sides are made of the same record; this is what they do alike.</summary>
public static class HeroRecords
{
    const uint UntrainedLevel = 99;

    /// <summary>A record straight from a row of the table "heros", for units that are in nobody's line-up.</summary>
    public static CSHeroUnit Of(herosCfg row, int lineup, CSSkillData[]? skills)
    {
        var record = new CSHeroUnit(row.id, row) { lineup = (HERO_LINEUP)lineup, lv = skills == null ? UntrainedLevel : 1 };
        record.Init();
        record.skillList = skills ?? [.. Util.GetArticle_Uint(row.skills).Select(Untrained)];
        return record;
    }

    static CSSkillData Untrained(uint id)
    {
        var first = ZAD.CfgDataMgr.GetskillCfg((int)id)?.upgrade_begin ?? 0;
        return new CSSkillData(id, 1, 1, first) { noUpgrade = first < 1 };
    }
}
