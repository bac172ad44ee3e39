namespace Bannerhall.Game;

/// <summary>News that run across the screen.</summary>
[Table("broadcast")]
public sealed partial class JSCBroadcastCfg : JsCfgBase
{
    public int id, broadcast_type;
    public string content;
    public int ifhistory, ifonly, value1;
    public float value2;
    public string value3;
}

/// <summary>News that come back at their times.</summary>
[Table("loopBroadcast")]
public sealed partial class JSCLoopBroadcastCfg : JsCfgBase
{
    public int id, dateLimit, timeLimit, dayLimit;
    public string content, startDate, endDate, startTime, endTime;
    public int startDay, endDay, frequency, startServerUID, endServerUID;
}

/// <summary>Emoticons.</summary>
[Table("brow")]
public sealed partial class JSCBrowCfg : JsCfgBase { public int id; public string brow_name, character; }

/// <summary>Mails that the system sends.</summary>
[Table("mail")]
public sealed partial class JSCMailCfg : JsCfgBase
{
    public int id;
    public string title, des;
    public int rewardNum, itemID_1, itemNum_1, itemID_2, itemNum_2, itemID_3, itemNum_3;
    public string sendName;
}

/// <summary>The server's rankings.</summary>
[Table("top")]
public sealed partial class JSCTopCfg : JsCfgBase
{
    public int id, type;
    public string name, itemName;
    public int function_id;
}
