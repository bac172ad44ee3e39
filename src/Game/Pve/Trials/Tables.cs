namespace Bannerhall.Game;

/// <summary>The trial grounds.</summary>
[Table("trial")]
public sealed partial class JSCTrialCfg : JsCfgBase
{
    public int id, trialTimes, maxLayer, firstChapterID, recoverTimes, maxRecoverTimes;
    public string drop_show;
    public int goodID;
    public string rule_show;
}

/// <summary>Line-ups on the floors of the trial grounds.</summary>
[Table("trialrobot")]
public sealed partial class JSCTrialrobotCfg : JsCfgBase
{
    public int id;
    public string name;
    public int team_power;
    public string enemy_name, checkpoint_icon, icon;
    public int icon_size;
    public string offsetPos, offsetRob;
    public int unit_number;
    public string drop_show;
    public int robot1_id, robot1_lv, robot1_nuqi, robot1_intelligence, robot1_intelligence_show, robot1_star,
        robot1_evolve, robot2_id, robot2_lv, robot2_nuqi, robot2_intelligence, robot2_intelligence_show, robot2_star,
        robot2_evolve, robot3_id, robot3_lv, robot3_nuqi, robot3_intelligence, robot3_intelligence_show, robot3_star,
        robot3_evolve, robot4_id, robot4_lv, robot4_nuqi, robot4_intelligence, robot4_intelligence_show, robot4_star,
        robot4_evolve;
    public string bubblePos, bubble_text;
}
