namespace Bannerhall.Game;

/// <summary>Banners.</summary>
[Table("union_flag")]
public sealed partial class JSCUnionFlagCfg : JsCfgBase { public int id; public string flag; }

/// <summary>Lines of the alliance's log.</summary>
[Table("union_event")]
public sealed partial class JSCUnionEventCfg : JsCfgBase { public int id, type; public string eventStr; }
