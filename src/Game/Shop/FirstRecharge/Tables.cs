namespace Bannerhall.Game;

/// <summary>Gifts for the first recharge.</summary>
[Table("first_charge_activity")]
public sealed partial class JSCFirstChargeActivityCfg : JsCfgBase
{
    public int id;
    public string tiers_name, package_name, title_des, rewards_value;
    public int activation_conditions;
    public string First_day_rewards_id, First_day_rewards_numb, Second_day_rewards_id, Second_day_rewards_numb,
        Third_day_rewards_id, Third_day_rewards_numb;
}
