namespace Bannerhall.Game;

/// <summary>Areas of the mine contest.</summary>
[Table("crossdig_kuangqu")]
public sealed partial class JSCCrossdigKuangquCfg : JsCfgBase { public int id, area_id, seat_id; }

/// <summary>Kinds of areas.</summary>
[Table("crossdig_kuangqudes")]
public sealed partial class JSCCrossdigKuangqudesCfg : JsCfgBase
{
    public int id, star;
    public string name, icon;
    public int reward1_id, reward1_nb, reward2_id, reward2_nb, reward3_id, reward3_nb;
}

/// <summary>Seats in the areas.</summary>
[Table("crossdig_mineral")]
public sealed partial class JSCCrossdigMineralCfg : JsCfgBase { public int id, area_id, mineral_id, seat_id; }

/// <summary>Kinds of seats and their output.</summary>
[Table("crossdig_mineraldes")]
public sealed partial class JSCCrossdigMineraldesCfg : JsCfgBase { public int id, total_nb, output_se; }

/// <summary>Encouragement in the mine contest.</summary>
[Table("crossdig_guwu")]
public sealed partial class JSCCrossdigGuwuCfg : JsCfgBase
{
    public int id, guwu_times, guwu_cos;
    public string guwu_bonus, guwu_growup;
}

/// <summary>Ranking rewards of the mine contest.</summary>
[Table("crossdig_bonus")]
public sealed partial class JSCCrossdigBonusCfg : JsCfgBase
{
    public int id, rank_start, rank_end, reward1_id, reward1_nb, reward2_id, reward2_nb, reward3_id, reward3_nb,
        reward4_id, reward4_nb;
}
