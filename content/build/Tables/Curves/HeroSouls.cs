using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>Martial souls, which every hero raises, and the four battle souls of each hero type.</summary>
public sealed class HeroSouls : Curve
{
    const int BattleLevels = 50;
    const int SoulStone = 1130010, SoulCrystal = 1130009, Copper = 4000002;

    // By hero type, in the order in which they unlock.
    static readonly (string Name, string Key, int Gain)[][] souls =
    [
        [("锋魂", "attack", 12), ("血魂", "hp", 90), ("怒魂", "crit", 5), ("破魂", "destory", 5)],
        [("睿魂", "attack", 12), ("心魂", "hp", 90), ("慧魂", "hitrate", 5), ("烈魂", "crit", 5)],
        [("甲魂", "phy_def", 6), ("血魂", "hp", 120), ("磐魂", "block", 5), ("定魂", "anticrit", 5)],
        [("仁魂", "attack", 10), ("心魂", "hp", 110), ("静魂", "mag_def", 5), ("慧魂", "hitrate", 5)],
        [("法魂", "mag_def", 6), ("血魂", "hp", 120), ("磐魂", "block", 5), ("定魂", "anticrit", 5)],
    ];

    public override IEnumerable<JsCfgBase> Rows(TableSet tables)
    {
        var martialLevels = tables.Setting(Config.martial_soul_levels);
        for (var level = 0; level <= martialLevels; level++) yield return Martial(level);
        for (var type = 1; type <= souls.Length; type++)
        {
            yield return new JSCHeroZhanhunManageCfg { id = type, start = type * 10 + 1, over = type * 10 + 4 };
            for (var n = 1; n <= 4; n++)
            {
                var (name, key, gain) = souls[type - 1][n - 1];
                var soul = type * 10 + n;
                yield return new JSCHeroZhanhunCfg
                {
                    id = soul, type = type, name = name, unlock = 40 + 5 * n, level_limit = BattleLevels, icon = $"icon/att.{key}",
                    postion = $"{(n - 2.5) * 220:0},{(n % 2 == 0 ? 60 : -60)},0", begin = soul * 1000, over = soul * 1000 + BattleLevels,
                };
                for (var level = 0; level <= BattleLevels; level++)
                    yield return new JSCHeroZhanhunUpgradeCfg
                    {
                        id = soul * 1000 + level, zhanhun_id = soul, level = level, value = key, value_number = gain * level,
                        item1 = SoulCrystal, item_number1 = 2 + level, item2 = Copper, item_number2 = 2000 * (level + 1),
                    };
            }
        }
    }

    /// <summary>A level is worth 0.5 %; the fuller the bar, the better the chance. All of them take some 3,000 stones.</summary>
    static JSCWuhunCfg Martial(int level)
    {
        var full = 100 + 5 * level;
        return new JSCWuhunCfg
        {
            id = level, wuhun_maximum = full, item_use = 1, item_id = SoulStone,
            low_prob = full / 4, medium_prob = full / 2, high_prob = full * 3 / 4, max_prob = full,
            attack_add = 50 * level, phydef_add = 50 * level, magdef_add = 50 * level, hp_add = 50 * level,
        };
    }
}
