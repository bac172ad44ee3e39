namespace Bannerhall.Game;

/// <summary>Steps of the opening animation.</summary>
[Table("demoStory", Battle = true)]
public sealed partial class JSCDemoStoryCfg : JsCfgBase
{
    public int id, storyID, funType;
    public string param1, param2, param3, param4, param5, param6;
}

/// <summary>Its subtitles.</summary>
[Table("demoSubtitle")]
public sealed partial class JSCDemoSubtitleCfg : JsCfgBase
{
    public int id;
    public string info, infotext;
    public int type;
}
