namespace Bannerhall.Game;

/// <summary>Daily tasks.</summary>
[Table("dailytask")]
public sealed partial class JSCDailytaskCfg : JsCfgBase
{
    public int id, icontype;
    public string icon, name, content;
    public int mtype, paramater1, paramater2, reward1, reward1count, reward2, reward2count, reward3, reward3count,
        activepoint, copper, pyenergy, spenergy, Gold;
    public string start_time, close_time;
    public int start_level, jump, smallType;
}

/// <summary>Chests for a day's activeness.</summary>
[Table("dailytreasure")]
public sealed partial class JSCDailytreasureCfg : JsCfgBase { public int id, activeness, treasureID; }

/// <summary>The lines of long-running tasks.</summary>
[Table("archievetask")]
public sealed partial class JSCArchievetaskCfg : JsCfgBase
{
    public int id, icontype;
    public string icon, name, content;
    public int mtype, paramater1, paramater2, reward1, reward1count, reward2, reward2count, reward3, reward3count,
        copper, pyenergy, spenergy, Gold, jump, fromission, task_line, origin_task, start_level;
    public string showname;
}

/// <summary>Tasks of the alliance war.</summary>
[Table("zhengbatask")]
public sealed partial class JSCZhengbataskCfg : JsCfgBase
{
    public int id, icontype;
    public string icon, name, content;
    public int mtype, paramater1, paramater2, reward1, reward1count, reward2, reward2count, reward3, reward3count,
        activepoint, copper, pyenergy, spenergy, Gold;
    public string start_time, close_time;
    public int start_level, jump, smallType;
}
