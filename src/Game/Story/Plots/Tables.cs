namespace Bannerhall.Game;

/// <summary>Dialogues, written in their files' own format.</summary>
[Table("plot")]
public sealed partial class JSCPlotCfg : JsCfgBase { public int id, type; public string file; }

/// <summary>How a dialogue's speakers are shown.</summary>
[Table("plot_ATT")]
public sealed partial class JSCPlotATTCfg : JsCfgBase
{
    public int id;
    public string animation;
    public float rot_y;
    public string name;
    public int index;
    public float pos_x, pos_y, scale;
    public bool isHero;
}
