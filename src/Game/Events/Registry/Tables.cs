namespace Bannerhall.Game;

/// <summary>Every timed activity.</summary>
[Table("activity")]
public sealed partial class JSCActivityCfg : JsCfgBase
{
    public int id, type, useStage, stage;
    public string icon, mainIcon;
    public int newTip;
    public string bgPic;
    public int function;
    public bool isBeginUI;
    public string adPic;
    public int propGetway;
    public string name;
    public int position, mainUiStartDays, mainUiLastingDays, tab_value_type;
    public string startTime, endTime;
    public int startServerUID, endServerUID, roleLv, vipLv, enableType, lastingStartDays, lastingDays, limitDays,
        closeOrNot, rank;
    public string Des, showTime;
    public int showDays;
    public string bgPicTip, bgPicTipOffset, otherServerUID;
}
