using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>
/// The player's levels. A stage of a level brings about 5 x (3 + level) experience, so a level takes less than two stages
/// at first and some forty at the end.
/// </summary>
public sealed class PlayerLevels : Curve
{
    const int Levels = 100;
    const int MostNames = 5;      // as many as the news of a new level has room for

    public override IEnumerable<JsCfgBase> Rows(TableSet tables)
    {
        var unlocked = tables.Rows<JSCFunctionCfg>().Where(static f => f is { isClose: 0, isAndOr: false, name: not "", VipLv: <= 0, iftip: 0 }).OrderByDescending(static f => f.isBeginUI).ToLookup(static f => f.level, static f => f.name);
        for (var level = 1; level <= Levels; level++)
            yield return new JSCLeadUpgradeCfg
            {
                id = level,
                damExp = (int)(5 * (3 + level) * (1.5 + 0.04 * Math.Pow(level, 1.5))),
                energy_add = 30,
                energy = 100 + level,
                vigour_add = 5,
                vigour = 30 + level / 5,
                skillPoint = 20 + level / 10,
                copper = 1000 * level,
                function_name = string.Join(',', unlocked[level].Distinct().Take(MostNames)),
                team = level < 5 ? 2 : level < 10 ? 3 : 4,
            };
    }
}
