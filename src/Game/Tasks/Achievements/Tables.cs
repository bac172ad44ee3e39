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

    public (int Item, int Count)[] Rewards => [(reward1_id, reward1_nb), (reward2_id, reward2_nb), (reward3_id, reward3_nb)];
}

/// <summary>A step of one kind of achievement: the measure that it takes, and the experience that it brings.</summary>
[Shared("it is what rows have in common")]
public interface IAchievementStep { int Target { get; } int Exp { get; } }

/// <summary>Steps for stars won in stages.</summary>
[Table("achievement_fubenxing")]
public sealed partial class JSCAchievementFubenxingCfg : JsCfgBase, IAchievementStep { public int id, stars, exp; public int Target =>
    stars; public int Exp => exp; }

/// <summary>Steps for martial souls.</summary>
[Table("achievement_wuhun")]
public sealed partial class JSCAchievementWuhunCfg : JsCfgBase, IAchievementStep { public int id, wuhun_level, exp; public int Target =>
    wuhun_level; public int Exp => exp; }

/// <summary>Steps for battles in the hall of fame.</summary>
[Table("achievement_mingrentang")]
public sealed partial class JSCAchievementMingrentangCfg : JsCfgBase, IAchievementStep { public int id, battle_times, exp; public int Target =>
    battle_times; public int Exp => exp; }

/// <summary>Steps for battle souls.</summary>
[Table("achievement_zhanhun")]
public sealed partial class JSCAchievementZhanhunCfg : JsCfgBase, IAchievementStep { public int id, zhanhun_level, exp; public int Target =>
    zhanhun_level; public int Exp => exp; }

/// <summary>Steps for fate stones.</summary>
[Table("achievement_mingge")]
public sealed partial class JSCAchievementMinggeCfg : JsCfgBase, IAchievementStep { public int id, mingge_level, exp; public int Target =>
    mingge_level; public int Exp => exp; }

/// <summary>Steps for the trial grounds.</summary>
[Table("achievement_shilianzhidi")]
public sealed partial class JSCAchievementShilianzhidiCfg : JsCfgBase, IAchievementStep { public int id, clearance, exp; public int Target =>
    clearance; public int Exp => exp; }

/// <summary>Steps for the levels of divine weapons.</summary>
[Table("achievement_shenbinglv")]
public sealed partial class JSCAchievementShenbinglvCfg : JsCfgBase, IAchievementStep { public int id, shenbing_level, exp; public int Target =>
    shenbing_level; public int Exp => exp; }

/// <summary>Steps for their awakenings.</summary>
[Table("achievement_shenbingjx")]
public sealed partial class JSCAchievementShenbingjxCfg : JsCfgBase, IAchievementStep { public int id, shenbing_juexing, exp; public int Target =>
    shenbing_juexing; public int Exp => exp; }
