using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>
/// What heroes need for a level and gain by it. A hero gains it as often as its aptitude above 12 times its stars
/// says, so a good hero grows several times as fast as a plain one.
/// </summary>
public sealed class HeroLevels : Curve
{
    const int Levels = 100;
    const int Hard = 30;      // from here on a level costs more than the last one by ever more

    // A newcomer's first levels bring so much more that he sees it in every line: some ten percent each.
    const int FirstLevels = 5;
    const float MoreAtFirst = 2.7f;

    // By hero type: fighter, mage, guard, healer, ward.
    static readonly (float Attack, float Health, float Body, float Mind)[] gains =
        [(1.3f, 11, 0.4f, 0.4f), (1.4f, 10, 0.3f, 0.5f), (0.9f, 16, 0.7f, 0.4f), (1, 11, 0.4f, 0.5f), (0.9f, 15, 0.4f, 0.8f)];

    public override IEnumerable<JsCfgBase> Rows(TableSet tables)
    {
        for (var type = 1; type <= gains.Length; type++)
            for (var level = 1; level <= Levels; level++)
            {
                var gain = gains[type - 1];
                yield return new JSCHeroUpgradeCfg
                {
                    id = level + type * 100 - 100,
                    type = type,
                    level = level,
                    exp = level == Levels ? -1 : 60 + 30 * level + 4 * level * level + (int)Math.Pow(Math.Max(0, level - Hard), 3),
                    attack_add = At(gain.Attack, level),
                    hp_add = At(gain.Health, level),
                    phy_def_add = At(gain.Body, level),
                    mag_def_add = At(gain.Mind, level),
                };
            }
    }

    /// <summary>Whole numbers that add up to the gain, whatever its fraction.</summary>
    static int At(float gain, int level) => Until(gain, level) - Until(gain, level - 1);

    static int Until(float gain, int level) => (int)MathF.Ceiling(gain * (level + (MoreAtFirst - 1) * Math.Min(level, FirstLevels)));
}
