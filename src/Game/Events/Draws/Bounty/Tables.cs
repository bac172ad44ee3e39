namespace Bannerhall.Game;

/// <summary>Rewards of the war order.</summary>
[Table("Rewardorder_item")]
public sealed partial class JSCRewardorderItemCfg : JsCfgBase
{
    public int id, activityID, needintegral;
    public string N_rewards, S_rewards, activation_rewards;
}
