namespace Bannerhall.Game;

/// <summary>What the recruiting pools hold, as their previews show it.</summary>
[Table("gacha_look")]
public sealed partial class JSCGachaLookCfg : JsCfgBase
{
    public int id;
    public string Comment, level1, level2, level3, level4, level5;
    public int activity_id;
    public string level6;
}

/// <summary>Heroes that many draws bring for certain.</summary>
[Table("bottom_recruit")]
public sealed partial class JSCBottomRecruitCfg : JsCfgBase
{
    public int id, touchTimes, min, max;
    public string touchHeros, touchRate;
}

/// <summary>Pools of the soul box.</summary>
[Table("super_zhaomu")]
public sealed partial class JSCSuperZhaomuCfg : JsCfgBase
{
    public int id, num;
    public string item1, rate1, item2, rate2, item3, rate3, item4, rate4, item5, rate5;
    public int activity_id, hot_hero, times;
}
