namespace Bannerhall.Game;

/// <summary>The server's rankings.</summary>
[Table("top")]
public sealed partial class JSCTopCfg : JsCfgBase
{
    public int id, type;
    public string name, itemName;
    public int function_id;
}
