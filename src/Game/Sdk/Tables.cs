namespace Bannerhall.Game;

/// <summary>Ids and keys of a distribution channel.</summary>
[Table("ChannelConfig", Battle = true)]
public sealed partial class JSCChannelConfigCfg : JsCfgBase { public int id; public string key, value; }
