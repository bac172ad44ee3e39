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

    static readonly (string Key, int Value)[] attributes = [("attack", 30), ("hp", 280), ("phy_def", 12), ("mag_def", 12), ("crit", 8), ("dodge", 8)];

    public override IEnumerable<JsCfgBase> Rows(TableSet tables)
    {
        for (var s = 1; s <= stars.Length; s++)
        {
            var (grade, name, gradeName, colour) = stars[s - 1];
            yield return new JSCHeroStarTrainCfg
            {
                id = s, name = name, uiTogName = $"icon/star{s}", uiTogDes = $"{gradeName}级武将", chipQuatily = grade, chipQuatilyStr = gradeName, chipQuatilyStrCor = colour,
                lvStartId = s * 100, lvEndId = s * 100 + Levels, activeArtificeLv = 2, maxLevel = Steps * Nodes, maxJinjieLevel = Steps, totemName = $"icon/star{s}xz",
            };
            for (var level = 0; level <= Levels; level++)
                yield return new JSCHeroStarTrainLevelCfg
                {
                    id = s * 100 + level, type = s, level = level, heroIntelligence = grade, needStarLv = level == Levels ? Never : 3 * (level + 1) * (level + 2) / 2,
                    uiArtificeBg = "bg/night", uiLineName = "ui/bar.gold", attKeyNum = 4,
                    uiEffectName1 = level == 0 ? "" : $"star{(level + 3) / 4}", uiEffectName2 = level == Levels ? "starbase" : "",
                    attKey1 = "attack", attValue1 = 4 * level * (level + 1) * s, attKey2 = "hp", attValue2 = 36 * level * (level + 1) * s,
                    attKey3 = "phy_def", attValue3 = 3 * level * (level + 1) * s / 2, attKey4 = "mag_def", attValue4 = 3 * level * (level + 1) * s / 2,
                };
            for (var step = 1; step <= Steps; step++)
            {
                var first = (s * 100 + step) * 10 + 1;
                yield return new JSCHeroStarTrainArtificeCtrCfg { id = s * 10000 + step, startId = first, endId = first + Nodes - 1 };
                for (var n = 0; n < Nodes; n++)
                {
                    var (key, value) = attributes[n];
                    yield return new JSCHeroStarTrainArtificeCfg
                    {
                        id = first + n, starTrainType = s, starTrainLv = 2 * step, uiIcon = "icon/att." + key, uiPos_x = -390 + 156 * n, uiPos_y = n % 2 * 150 + 60,
                        jinjieLevel = step, level = (step - 1) * Nodes + n + 1, maxLevel = Steps * Nodes, heroIntel = grade, upChipNum = step == Steps && n == Nodes - 1 ? Never : 10 * step + 2 * n,
                        starTrainRate = 200 * ((step - 1) * Nodes + n + 1), heroRate = n == Nodes - 1 ? 50 * step : 50 * (step - 1),
                        realAttID = n > 0 ? first + n - 1 : step > 1 ? first - 10 + Nodes - 1 : 0,
                        attType = 1, attKey = key, attValue = value * step * s, attKeyNum = 1, attKey1 = key, attValue1 = value * step * s,
                    };
                }
            }
        }
    }
}
