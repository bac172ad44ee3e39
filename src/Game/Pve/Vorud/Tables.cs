namespace Bannerhall.Game;

/// <summary>The order in which elements have to fall in a Vorud trial.</summary>
[Table("vorudTip", Battle = true)]
public sealed partial class JSCVorudTipCfg : JsCfgBase { public int id; public string order, des, image; }
