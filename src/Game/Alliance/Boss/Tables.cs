namespace Bannerhall.Game;

/// <summary>Where players stand round the alliance boss.</summary>
[Table("union_worldBoss_set")]
public sealed partial class JSCUnionWorldBossSetCfg : JsCfgBase { public int id; public float x, y, z, rot; }

/// <summary>Ranking rewards for the alliance boss.</summary>
[Table("union_worldBoss_rewards")]
public sealed partial class JSCUnionWorldBossRewardsCfg : JsCfgBase
{
    public int id, type, rank_min, rank_max, union_exp;
    public string itemID, rewards;
    public float price_markup;
    public int server_time_start, server_time_end, mail_id;
}
