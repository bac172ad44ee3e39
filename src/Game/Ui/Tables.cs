namespace Bannerhall.Game;

/// <summary>Every screen: its template, layer, title and how it behaves beside others.</summary>
[Table("UIinfo")]
public sealed partial class JSCUIinfoCfg : JsCfgBase
{
    public int id;
    public string asset, tileName, returnName;
    public int type;
    public bool destroy;
    public int reID;
    public bool isRedisplay, destroyUnload;
    public int layerID;
    public bool isTop;
    public int topLv, coexistID;
    public bool islock, isclickclose, isTween;
    public int alphaBG, animationType;
}

/// <summary>The pages of the long help screens.</summary>
[Table("help_plus")]
public sealed partial class JSCHelpPlusCfg : JsCfgBase
{
    public int id;
    public string title, tag, text, rewardText, rewards;
}

/// <summary>What the heroes of the main city say when they are tapped.</summary>
[Table("mainui_hero_talk")]
public sealed partial class JSCMainuiHeroTalkCfg : JsCfgBase { public int id, type; public string talk; }

/// <summary>Effects shown inside screens.</summary>
[Table("UIEffect", Battle = true)]
public sealed partial class JSCUIEffectCfg : JsCfgBase
{
    public int id;
    public string name, rageres;
    public float lasttime;
}
