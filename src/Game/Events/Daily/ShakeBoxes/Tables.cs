namespace Bannerhall.Game;

/// <summary>Shake boxes.</summary>
[Table("shake")]
public sealed partial class JSCShakeCfg : JsCfgBase
{
    public int id, times;
    public string descrip;
    public int itemId;
}
