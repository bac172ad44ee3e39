namespace Bannerhall.Game;

/// <summary>Mails that the system sends.</summary>
[Table("mail")]
public sealed partial class JSCMailCfg : JsCfgBase
{
    /// <summary>Whoever has bid for something gets it, and his gold counts as spent.</summary>
    public const int LotWon = 9;

    public int id;
    public string title, des;
    public int rewardNum, itemID_1, itemNum_1, itemID_2, itemNum_2, itemID_3, itemNum_3;
    public string sendName;
}
