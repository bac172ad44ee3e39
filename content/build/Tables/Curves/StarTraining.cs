using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>Four stars, one for each aptitude from S upwards: their ten levels, and five steps of six nodes each.</summary>
public sealed class StarTraining : Curve
{
    const int Levels = 10, Steps = 5, Nodes = 6;

    static readonly (int Aptitude, string Name, string Grade, string Colour)[] stars =
        [(15, "晨星", "S", "[FF8923]S[-]"), (16, "羽星", "S+", "[FF8923]S+[-]"), (18, "山星", "SS", "[FF3B30]SS[-]"), (20, "旗星", "SSS", "[FFD93B]SSS[-]")];

    static readonly (string Key, int Value)[] attributes = [("attack", 30), ("hp", 280), ("phy_def", 12), ("mag_def", 12), ("crit", 8), ("dodge", 8)];

    public override IEnumerable<JsCfgBase> Rows(TableSet tables)
    {
        for (var s = 1; s <= stars.Length; s++)
        {
            var (aptitude, name, grade, colour) = stars[s - 1];
            yield return new JSCHeroStarTrainCfg
            {
                id = s, name = name, uiTogName = $"ui/star{s}", uiTogDes = $"{grade}级武将", chipQuatily = aptitude, chipQuatilyStr = grade, chipQuatilyStrCor = colour,
                lvStartId = s * 100, lvEndId = s * 100 + Levels, activeArtificeLv = 2, maxLevel = Steps * Nodes, maxJinjieLevel = Steps, totemName = $"ui/totem{s}",
            };
            for (var level = 0; level <= Levels; level++)
                yield return new JSCHeroStarTrainLevelCfg
                {
                    id = s * 100 + level, type = s, level = level, heroIntelligence = aptitude, needStarLv = 3 * (level + 1) * (level + 2) / 2,
                    uiArtificeBg = "bg/lake", uiLineName = "ui/line", attKeyNum = 4,
                    attKey1 = "attack", attValue1 = 40 * level * s, attKey2 = "hp", attValue2 = 360 * level * s,
                    attKey3 = "phy_def", attValue3 = 15 * level * s, attKey4 = "mag_def", attValue4 = 15 * level * s,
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
                        id = first + n, starTrainType = s, starTrainLv = 2 * step, uiIcon = "icon/power", uiPos_x = -300 + 120 * n, uiPos_y = n % 2 * 120 - 60,
                        jinjieLevel = step, level = (step - 1) * Nodes + n + 1, maxLevel = Steps * Nodes, heroIntel = aptitude, upChipNum = 10 * step + 2 * n,
                        realAttID = n > 0 ? first + n - 1 : step > 1 ? first - 10 + Nodes - 1 : 0,
                        attType = 1, attKey = key, attValue = value * step * s, attKeyNum = 1, attKey1 = key, attValue1 = value * step * s,
                    };
                }
            }
        }
    }
}
