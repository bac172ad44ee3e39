namespace Bannerhall.Game;

/// <summary>What the dice bring, by the number of sixes.</summary>
[Table("iwantverive")]
public sealed partial class JSCIwantveriveCfg : JsCfgBase
{
    public int id, itemtype_num, getitem1_id, getitem1_num, getitem2_id, getitem2_num, getitem3_id, getitem3_num,
        getitem4_id, getitem4_num;
}
