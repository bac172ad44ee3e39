namespace Bannerhall.Game;

/// <summary>Levels of achievement.</summary>
[Table("achievement")]
public sealed partial class JSCAchievementCfg : JsCfgBase
{
    public int id, level, exp, attack, life, magic_def, phy_def;
    public string prestige_name, prestige_lv, pic_res;
}

/// <summary>The kinds of achievement.</summary>
[Table("achievement_all")]
public sealed partial class JSCAchievementAllCfg : JsCfgBase
{
    public int id, eAchievementType;
    public string name;
    public int Maxlevel, fucntion_ID;
}

/// <summary>Rewards for levels of achievement.</summary>
[Table("achievement_bouns")]
public sealed partial class JSCAchievementBounsCfg : JsCfgBase
{
    public int id, level, reward1_id, reward1_nb, reward2_id, reward2_nb, reward3_id, reward3_nb;
}

/// <summary>Steps for stars won in stages.</summary>
[Table("achievement_fubenxing")]
public sealed partial class JSCAchievementFubenxingCfg : JsCfgBase { public int id, stars, exp; }

/// <summary>Steps for martial souls.</summary>
[Table("achievement_wuhun")]
public sealed partial class JSCAchievementWuhunCfg : JsCfgBase { public int id, wuhun_level, exp; }

/// <summary>Steps for battles in the hall of fame.</summary>
[Table("achievement_mingrentang")]
public sealed partial class JSCAchievementMingrentangCfg : JsCfgBase { public int id, battle_times, exp; }

/// <summary>Steps for battle souls.</summary>
[Table("achievement_zhanhun")]
public sealed partial class JSCAchievementZhanhunCfg : JsCfgBase { public int id, zhanhun_level, exp; }

/// <summary>Steps for fate stones.</summary>
[Table("achievement_mingge")]
public sealed partial class JSCAchievementMinggeCfg : JsCfgBase { public int id, mingge_level, exp; }

/// <summary>Steps for the trial grounds.</summary>
[Table("achievement_shilianzhidi")]
public sealed partial class JSCAchievementShilianzhidiCfg : JsCfgBase { public int id, clearance, exp; }

/// <summary>Steps for the levels of divine weapons.</summary>
[Table("achievement_shenbinglv")]
public sealed partial class JSCAchievementShenbinglvCfg : JsCfgBase { public int id, shenbing_level, exp; }

/// <summary>Steps for their awakenings.</summary>
[Table("achievement_shenbingjx")]
public sealed partial class JSCAchievementShenbingjxCfg : JsCfgBase { public int id, shenbing_juexing, exp; }
