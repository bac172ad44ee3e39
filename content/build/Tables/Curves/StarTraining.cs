using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>Four stars, one for each aptitude from S upwards: their ten levels, and five steps of six nodes each.</summary>
public sealed class StarTraining : Curve
{
    const int Levels = 10, Steps = 5, Nodes = 6;

    /// <summary>What nobody can pay: there is nothing behind the last level and the last node.</summary>
    const int Never = 99999;

    // By the grade that heroes are shown with.
    static readonly (int Grade, string Name, string GradeName, string Colour)[] stars =
        [(3, "晨星", "S", "[FF8923]S[-]"), (4, "羽星", "S+", "[FF8923]S+[-]"), (5, "山星", "SS", "[FF3B30]SS[-]"), (6, "旗星", "SSS", "[FFD93B]SSS[-]")];

    /// <summary>What the first nodes of a step give. The last one raises everything that all heroes have.</summary>
    static readonly (string Key, int Value)[] attributes = [("attack", 30), ("hp", 280), ("phy_def", 12), ("mag_def", 12), ("crit", 8)];
    static readonly string[] backgrounds = ["bg/night", "bg/snow", "bg/peaks", "bg/dusk"];
    const int AnAttribute = 1, OfAllHeroes = 2;      // kinds of nodes
    const int ShareAStep = 50;      // ten-thousandths for all heroes

    // From these levels on a star glows, and then burns.
    const int Glows = 3, Burns = 7;

    public override IEnumerable<JsCfgBase> Rows(TableSet tables)
    {
        var highest = Util.GetArticle_Int(tables.Rows<JSCAllConfigCfg>().FirstOrDefault(static row => row.id == (int)Config.hero_stars)?.string_value ?? "");
        var heroes = tables.Rows<JSCHerosCfg>().Where(static hero => hero.unadd != 0).ToLookup(static hero => hero.quatilyforshow);
        for (var s = 1; s <= stars.Length; s++)
        {
            var (grade, name, gradeName, colour) = stars[s - 1];
            var all = heroes[grade].Count() * highest.ElementAtOrDefault(grade - 1);
            yield return new JSCHeroStarTrainCfg
            {
                id = s, name = name, uiTogName = $"icon/star{s}", uiTogDes = $"{gradeName}级武将", chipQuatily = grade, chipQuatilyStr = gradeName,
                    chipQuatilyStrCor = colour,
                lvStartId = s * 100, lvEndId = s * 100 + Levels, activeArtificeLv = 2, maxLevel = Steps * Nodes, maxJinjieLevel = Steps,
                totemName = $"icon/star{s}xz",
            };
            for (var level = 0; level <= Levels; level++)
                yield return new JSCHeroStarTrainLevelCfg
                {
                    id = s * 100 + level, type = s, level = level, heroIntelligence = grade, needStarLv = level == Levels ? Never : StarsFor(level + 1, all),
                    uiEffectName1 = level >= Glows ? $"jiangxing_{s}" : "", uiEffectName2 = level >= Burns ? "jiangxing_huo" : "",
                    uiArtificeBg = backgrounds[s - 1], uiLineName = "ui/bar.gold", attKeyNum = 4,
                    attKey1 = "attack", attValue1 = 4 * level * (level + 1) * s, attKey2 = "hp", attValue2 = 36 * level * (level + 1) * s,
                    attKey3 = "phy_def", attValue3 = 3 * level * (level + 1) * s / 2, attKey4 = "mag_def", attValue4 = 3 * level * (level + 1) * s / 2,
                };
            for (var step = 1; step <= Steps; step++)
            {
                var first = (s * 100 + step) * 10 + 1;
                yield return new JSCHeroStarTrainArtificeCtrCfg { id = s * 10000 + step, startId = first, endId = first + Nodes - 1 };
                for (var n = 0; n < Nodes; n++)
                {
                    var isLast = n == Nodes - 1;
                    var (key, value) = isLast ? ("", ShareAStep) : (attributes[n].Key, attributes[n].Value * step * s);
                    // A node in force stands for all that were lit before it.
                    int Sum(int of) => attributes[of].Value * s * (step * (step - 1) / 2 + (of <= n ? step : 0));
                    yield return new JSCHeroStarTrainArtificeCfg
                    {
                        id = first + n, starTrainType = s, starTrainLv = 2 * step, uiIcon = isLast ? "icon/power" : "icon/att." + key, uiPos_x = -390 + 156 * n,
                            uiPos_y = n % 2 * 150 + 60,
                        jinjieLevel = step, level = (step - 1) * Nodes + n + 1, maxLevel = Steps * Nodes, heroIntel = grade,
                        upChipNum = step == Steps && isLast ? Never : 10 * step + 2 * n,
                        starTrainRate = 200 * ((step - 1) * Nodes + n + 1), heroRate = ShareAStep * (isLast ? step : step - 1),
                        realAttID = n > 0 ? first + n - 1 : step > 1 ? first - 10 + Nodes - 1 : 0,
                        attType = isLast ? OfAllHeroes : AnAttribute, attKey = key, attValue = value, attKeyNum = attributes.Length,
                        attKey1 = attributes[0].Key, attValue1 = Sum(0), attKey2 = attributes[1].Key, attValue2 = Sum(1), attKey3 = attributes[2].Key,
                        attValue3 = Sum(2),
                        attKey4 = attributes[3].Key, attValue4 = Sum(3), attKey5 = attributes[4].Key, attValue5 = Sum(4),
                    };
                }
            }
        }
    }

    /// <summary>The last level takes four fifths of the stars that all heroes of the grade can have; the first ones a few.</summary>
    static int StarsFor(int level, int all) => (int)(all * 0.8 * level * (level + 3) / (Levels * (Levels + 3)));
}
