namespace Bannerhall.Game;

/// <summary>What the other players of the local server say.</summary>
[Table("small_talk")]
public sealed partial class JSCSmallTalkCfg : JsCfgBase
{
    /// <summary>1 to the world, 2 in answer to a friend or stranger, 3 to a new friend.</summary>
    public int id, occasion;

    /// <summary>Answers what contains one of these words, which "|" separates; any words when empty.</summary>
    public string words;

    /// <summary>{0} is whom one talks to.</summary>
    public string text;
}
