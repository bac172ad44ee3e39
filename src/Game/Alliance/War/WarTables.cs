namespace Bannerhall.Game;

/// <summary>Settings of the alliance war.</summary>
[Table("citybattle_config")]
public sealed partial class JSCCitybattleConfigCfg : JsCfgBase
{
    public int id;
    public string att_key;
    public int att_type, int_value;
    public string string_value, att_des;
}

/// <summary>Levels of an alliance's city.</summary>
[Table("citybattle_city")]
public sealed partial class JSCCitybattleCityCfg : JsCfgBase
{
    public int id, need_exp;
    public string senior_icon, mid_icon, junior_icon;
}

/// <summary>What a city's buildings yield, by its level.</summary>
[Table("citybattle_city_awards")]
public sealed partial class JSCCitybattleCityAwardsCfg : JsCfgBase
{
    public int id, senior_output, mid_output, junior_output, occupy_senior_add_output, occupy_mid_add_output,
        occupy_junior_add_output, occupied_senior_output, occupied_mid_output, occupied_junior_output, senior_boss,
        mid_boss, junior_boss, senior_boss_exp, mid_boss_exp, junior_boss_exp, senior_boss_awards, mid_boss_awards,
        junior_boss_awards, killLianmengAward, boss_grow;
}

/// <summary>Protection: how long, and for how much.</summary>
[Table("citybattle_baohu")]
public sealed partial class JSCCitybattleBaohuCfg : JsCfgBase { public int id, time; public string cost; }

/// <summary>Bonuses in the alliance war.</summary>
[Table("citybattle_jiacheng")]
public sealed partial class JSCCitybattleJiachengCfg : JsCfgBase
{
    public int id, type;
    public string Property;
    public int PropertyValue;
}

/// <summary>Lines of the war's log.</summary>
[Table("citybattle_log")]
public sealed partial class JSCCitybattleLogCfg : JsCfgBase { public int id; public string type, des; }

/// <summary>Ranks in the alliance war.</summary>
[Table("citybattle_ranks")]
public sealed partial class JSCCitybattleRanksCfg : JsCfgBase
{
    public int id, lower_limit, upper_limit, rob_lower_limit, rob_upper_limit, rob_base_limit, consultCombat, rob_exp;
}
