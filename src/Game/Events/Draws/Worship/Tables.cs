namespace Bannerhall.Game;

/// <summary>Wealth worship.</summary>
[Table("gold_lottery")]
public sealed partial class JSCGoldLotteryCfg : JsCfgBase
{
    public int id, count, cost;
    public string reward, rate;
    public int max_reward, need_vip, aid;
}
