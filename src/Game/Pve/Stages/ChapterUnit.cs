namespace Bannerhall.Game;

/// <summary>One chapter and its stages.</summary>
public sealed class ChapterUnit(JSCChapterCfg row)
{
    /// <summary>A box for a number of stars.</summary>
    public sealed class BoxUnit
    {
        public int id, stars;
    }

    public JSCChapterCfg cfg = row;
    public int id = row.id;

    uint[]? _checkArr;
    List<BoxUnit>? _boxRewards;

    /// <summary>The stages in the order in which they are played.</summary>
    public uint[] chckArr => _checkArr ??= Util.GetArticle_Uint(cfg.checkPoints);

    public BoxUnit[] boxRewards => [.. _boxRewards ??=
        [
            .. new (int Box, int Stars)[] { (cfg.boxRewards1, cfg.starNum1), (cfg.boxRewards2, cfg.starNum2), (cfg.boxRewards3, cfg.starNum3) }
                .Where(static box => box.Box > 0).Select(static box => new BoxUnit { id = box.Box, stars = box.Stars }),
        ]];

    public int checkLen => chckArr.Length;
    public int passCheckLen => chckArr.Count(static stage => Levels.GetCheckPointUnit(stage).state == CHECK_POINT_STATE.CPS_FINISH);
    public bool isPassed => passCheckLen >= checkLen;
}
