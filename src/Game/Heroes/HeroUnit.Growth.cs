namespace Bannerhall.Game;

// What growing costs and where it ends.
partial class HeroUnit
{
    Dictionary<int, JSCHeroEvolveCfg>? evolveRows;
    Dictionary<int, JSCHeroUpgradeCfg>? levelRows;
    JSCHeroStarCfg? _heroStarCfg;

    public JSCHeroEvolveCfg? HeroEvolveCfg => GetHeroEvolveCfg(quatily);
    public JSCHeroUpgradeCfg? HeroUpgradeCfg => GetHeroUpgraeCfg((int)lv);
    public JSCHeroStarCfg? HeroStarCfg => _heroStarCfg ??= CfgMgr.Instance.GetHeroStarCfg((int)id);

    public JSCHeroEvolveCfg? GetHeroEvolveCfg(int evolveLevel)
    {
        evolveRows ??= CfgMgr.Instance.GetHeroEvolveCfgDic().Values.Where(row => row.hero_id == id).ToDictionary(static row => row.evolve_level);
        return evolveRows.GetValueOrDefault(evolveLevel);
    }

    /// <summary>The row of a level, of those that all heroes of its type share.</summary>
    public JSCHeroUpgradeCfg? GetHeroUpgraeCfg(int level)
    {
        levelRows ??= CfgMgr.Instance.GetHeroUpgradeCfgDic().Values.Where(row => row.type == config.heromajor).ToDictionary(static row => row.level);
        return levelRows.GetValueOrDefault(level);
    }

    public JSCWuhunCfg? GetHeroWuHunCfg(int level) => CfgMgr.Instance.GetWuhunCfg(level);

    /// <summary>Chips for the next star; 0 where there is none.</summary>
    public int GetStarCostChipNum() => HeroStarCfg is not { } row ? 0 : starLevel switch
    {
        1 => row.piecenum_1, 2 => row.piecenum_2, 3 => row.piecenum_3, 4 => row.piecenum_4, 5 => row.piecenum_5, 6 => row.piecenum_6,
        7 => row.piecenum_7, 8 => row.piecenum_8, 9 => row.piecenum_9, 10 => row.piecenum_10, 11 => row.piecenum_11,
        12 => row.piecenum_12, 13 => row.piecenum_13, _ => 0,
    };

    /// <summary>The skill that came with a star; 0 for none.</summary>
    /// <param name="star">0 for the star it has now.</param>
    public int GetStarActiveSkill(uint star = 0) => HeroStarCfg is not { } row ? 0 : (star == 0 ? starLevel : star) switch
    {
        2 => row.skillnum_1, 3 => row.skillnum_2, 4 => row.skillnum_3, 5 => row.skillnum_4, 6 => row.skillnum_5, 7 => row.skillnum_6,
        8 => row.skillnum_7, 9 => row.skillnum_8, 10 => row.skillnum_9, 11 => row.skillnum_10, 12 => row.skillnum_11,
        13 => row.skillnum_12, 14 => row.skillnum_13, _ => 0,
    };

    /// <summary>The star that a skill comes with; 0 for one that the hero always has.</summary>
    public int StarOf(uint skill) => Enumerable.Range(2, 13).FirstOrDefault(star => GetStarActiveSkill((uint)star) == skill);

    /// <summary>How much further the player's level lets a trained value go: 1 attack, 2 and 3 the defences, 4 health.</summary>
    public int GetPeiyangLimit(int type) =>
        CfgMgr.Instance.GetHeroTrainCfg(type) is not { } row ? 0 : Intelligence < HeroRules.BestAptitude ? row.limitFactor : row.limitFactor_SSS;

    /// <summary>Where training of a value ends at the player's level.</summary>
    public int TrainingLimit(int type) =>
        Formula.ComputHeroTrainUpperlimit(CfgMgr.Instance.GetHeroTrainCfg(type)?.limit ?? 0, Player.Level, GetPeiyangLimit(type));

    /// <summary>What all battle souls together have cost. The first one's items stand for all.</summary>
    public List<Items> GetZhanhuiUpCostPropNum()
    {
        List<Items> costs = [];
        foreach (var soul in zhanhunList)
        {
            var (first, second) = (soul.GetCostProp1Num(), soul.GetCostProp2Num());
            if (costs.Count == 0) costs.AddRange([first, second]);
            else
            {
                costs[0].AddNum(first.num);
                costs[1].AddNum(second.num);
            }
        }
        return costs;
    }
}
