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
