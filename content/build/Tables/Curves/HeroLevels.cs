using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>
/// What heroes need for a level and gain by it. A hero gains it as often as its aptitude above 12 times its stars
/// says, so a good hero grows several times as fast as a plain one.
/// </summary>
public sealed class HeroLevels : Curve
{
    const int Hard = 30;      // from here on a level costs more than the last one by ever more

    // A newcomer's first levels bring so much more attack and health that he feels it. It fades until there is nothing left of it.
    const int MoreUntil = 20;
    const float MoreAtFirst = 1.2f;

    // By hero type: fighter, mage, guard, healer, ward. Nothing below 1: each level adds to each line. Attack has
    // to outgrow the armour that it meets.
    static readonly (float Attack, float Health, float Body, float Mind)[] gains =
        [(1.9f, 11, 1, 1), (2, 10, 1, 1), (1.7f, 16, 1.1f, 1), (1.2f, 11, 1, 1), (1.8f, 15, 1, 1.2f)];

    public override IEnumerable<JsCfgBase> Rows(TableSet tables)
    {
        var levels = tables.Setting(Config.hero_levels);
        if (levels > JSCHeroUpgradeCfg.MostLevels)
            throw tables.Of<JSCAllConfigCfg>().PlaceOf((int)Config.hero_levels)
                .Error($"ids of hero_upgrade have room for {JSCHeroUpgradeCfg.MostLevels} levels: raise JSCHeroUpgradeCfg.MostLevels");
        for (var type = 1; type <= gains.Length; type++)
            for (var level = 1; level <= levels; level++)
            {
                var gain = gains[type - 1];
                yield return new JSCHeroUpgradeCfg
                {
                    id = JSCHeroUpgradeCfg.IdOf(type, level),
                    type = type,
                    level = level,
                    exp = level == levels ? -1 : 60 + 30 * level + 4 * level * level + (int)Math.Pow(Math.Max(0, level - Hard), 3),
                    attack_add = At(gain.Attack, level, Felt),
                    hp_add = At(gain.Health, level, Felt),
                    phy_def_add = At(gain.Body, level, static level => level),
                    mag_def_add = At(gain.Mind, level, static level => level),
                };
            }
    }

    /// <summary>Whole numbers that add up to the gain, whatever its fraction.</summary>
    static int At(float gain, int level, Func<int, float> worth) => (int)MathF.Ceiling(gain * worth(level)) - (int)MathF.Ceiling(gain * worth(level - 1));

    /// <summary>How many ordinary levels the first ones are worth together.</summary>
    static float Felt(int level)
    {
        var faded = Math.Min(level, MoreUntil);
        return level + MoreAtFirst * faded * (1 - (faded - 1) / 2f / MoreUntil);
    }
}
