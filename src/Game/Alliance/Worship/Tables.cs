namespace Bannerhall.Game;

/// <summary>The three kinds of worship.</summary>
[Table("union_worship")]
public sealed partial class JSCUnionWorshipCfg : JsCfgBase
{
    public int id, type, costItemID, costItemNum, addAttribute, addExp, addActive;
}
