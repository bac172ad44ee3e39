using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>
/// The player's levels. A stage of a level brings about 5 x (3 + level) experience for 5 stamina, so a level takes 8
/// stamina at first, 60 at level 10, 170 at 20, 1,250 at 45 and 8,500 at 95. Whoever is at the last one goes on gathering
/// experience, and rises by it once there are more.
/// </summary>
public sealed class PlayerLevels : Curve
{
    const int Levels = PlayerData.PLAYER_MAX_LEVEL;
    const int LastOfRoad = 53;      // from here on stages bring no more than this level's
    const int MostNames = 5;      // as many as the news of a new level has room for

    public override IEnumerable<JsCfgBase> Rows(TableSet tables)
    {
        var unlocked = tables.Rows<JSCFunctionCfg>().Where(static f => f is { isClose: 0, isAndOr: false, name: not "", VipLv: <= 0, iftip: 0 })
            .OrderByDescending(static f => f.isBeginUI).ToLookup(static f => f.level, static f => f.name);
        for (var level = 1; level <= Levels; level++)
            yield return new JSCLeadUpgradeCfg
            {
                id = level,
                damExp = (int)((3 + Math.Min(level, LastOfRoad)) * Stamina(level) * (1 + 0.006 * Math.Max(0, level - 25))),
                energy_add = 30,
                energy = 100 + Math.Min(10 * level, 100 + level),      // from level 11 on it holds what comes back in a day
                vigour_add = 5,
                vigour = 30 + Math.Min(2 * level, 18 + level / 5),
                skillPoint = 20 + level / 10,
                function_name = string.Join(',', unlocked[level].Distinct().Take(MostNames)),
                team = level < 5 ? 2 : level < 10 ? 3 : 4,
            };
    }

    /// <summary>
    /// From level 10 on whole rows of sweeps are open. A level takes more than ten of them, so that no press brings two at once; the twenties make up for it.
    /// </summary>
    static double Stamina(int level)
    {
        const int firstSwept = 10, lastSwept = 29;
        return level is >= firstSwept and <= lastSwept ? 62 * Math.Pow(1.105, level - firstSwept) : Math.Max(8, 0.22 * Math.Pow(level, 2.24));
    }
}
