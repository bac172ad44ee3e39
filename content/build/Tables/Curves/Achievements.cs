using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>The levels of prestige, and the 200 steps of each kind of achievement that feed them.</summary>
public sealed class Achievements : Curve
{
    const int Levels = AchievementData.BOUNS_MAX_LV, Steps = AchievementData.BOUNS_MAX_LV;
    const int LevelsOfGrade = 20;
    static readonly string[] grades = ["无名", "有名", "有声", "名传一乡", "名满一国", "名动四国", "旗下千军", "万旗同辉", "殿中一座", "与旗同名", "旗上留名"];

    public override IEnumerable<JsCfgBase> Rows(TableSet tables)
    {
        for (var level = 0; level <= Levels; level++)
        {
            var grade = (level + LevelsOfGrade - 1) / LevelsOfGrade;      // 0 before the first level
            yield return new JSCAchievementCfg
            {
                id = level + 1, level = level, exp = 40 + 8 * level,
                attack = 6 * level, life = 50 * level, phy_def = 2 * level, magic_def = 2 * level,
                prestige_name = grades[grade], prestige_lv = $"{level - Math.Max(0, grade - 1) * LevelsOfGrade}",
                pic_res = $"icon/prestige{1 + grade * 6 / 10}",
            };
            if (level == 0) continue;
            yield return new JSCAchievementBounsCfg
            {
                id = level, level = level, reward1_id = 4000001, reward1_nb = level % LevelsOfGrade == 0 ? 200 : 20,
                reward2_id = 4000002, reward2_nb = 300 * level, reward3_id = 1130004, reward3_nb = 5 + level / 10,
            };
        }
        for (var step = 1; step <= Steps; step++)
        {
            var exp = 20 + step;
            // the places on the three maps of the road have 417 stars
            yield return new JSCAchievementFubenxingCfg { id = step, stars = 2 * step, exp = exp };
            yield return new JSCAchievementWuhunCfg { id = step, wuhun_level = 5 * step, exp = exp };
            yield return new JSCAchievementMingrentangCfg { id = step, battle_times = 5 * step, exp = exp };
            yield return new JSCAchievementZhanhunCfg { id = step, zhanhun_level = 4 * step, exp = exp };
            yield return new JSCAchievementMinggeCfg { id = step, mingge_level = 4 * step, exp = exp };
            // a grown player's daily sweep alone beats some twenty
            yield return new JSCAchievementShilianzhidiCfg { id = step, clearance = 20 * step, exp = exp };
            yield return new JSCAchievementShenbinglvCfg { id = step, shenbing_level = 5 * step, exp = exp };
            // there are 36 weapons, and each awakens five times: the last step asks for all 180
            yield return new JSCAchievementShenbingjxCfg { id = step, shenbing_juexing = (9 * step + 9) / 10, exp = exp };
        }
    }
}
