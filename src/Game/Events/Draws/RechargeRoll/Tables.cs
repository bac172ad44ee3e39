namespace Bannerhall.Game;

/// <summary>Gears of the recharge roll.</summary>
[Table("recharge_lottery")]
public sealed partial class JSCRechargeLotteryCfg : JsCfgBase
{
    public int id, activity_id, count, condition, cost, min, max, min_des, max_des;
}
