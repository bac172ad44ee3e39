namespace Bannerhall.Game;

/// <summary>Pages of the tower.</summary>
[Table("tower")]
public sealed partial class JSCTowerCfg : JsCfgBase
{
    public int id, tower_group1, tower_group2, tower_group3;
    public string towerbox;
    public int towerbox_number, towerbox1, towerbox2, towerbox3, next_page;
    public string buff_icon;
    public int page_num;
}

/// <summary>Floors of the tower.</summary>
[Table("tower_group")]
public sealed partial class JSCTowerGroupCfg : JsCfgBase
{
    public int id;
    public string icon, name;
    public float size;
    public int Checkpoint1;
    public string icon_1;
    public int multiple1, Checkpoint2;
    public string icon_2;
    public int multiple2, Checkpoint3;
    public string icon_3;
    public int multiple3, next_group;
    public string description;
    public int belong, storey;
    public string offsetRob;
}

/// <summary>Star boxes of the tower.</summary>
[Table("towerbox")]
public sealed partial class JSCTowerboxCfg : JsCfgBase
{
    public int id, reward_number, reward1, reward_number1, reward2, reward_number2, reward3, reward_number3;
    public string reward;
    public int star;
}

/// <summary>Bonuses bought in the tower.</summary>
[Table("towerbuff", Battle = true)]
public sealed partial class JSCTowerbuffCfg : JsCfgBase
{
    public int id;
    public string buff_name, icon, buff1;
    public int value1, fixed_value1;
    public string buff2;
    public int value2, fixed_value2, cost, level, sequence;
}

/// <summary>Chances of multiplied tower rewards.</summary>
[Table("towermultiple")]
public sealed partial class JSCTowermultipleCfg : JsCfgBase
{
    public int id, exploit, gold;
    public float multivalue_1, multivalue_2, multivalue_3;
    public int multirate_1, multirate_2, multirate_3;
}

/// <summary>Prices of resets and boxes in the tower.</summary>
[Table("tower_cost")]
public sealed partial class JSCTowerCostCfg : JsCfgBase { public int id, num, tower_reset, tower_box; }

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

/// <summary>The order in which elements have to fall in a Vorud trial.</summary>
[Table("vorudTip", Battle = true)]
public sealed partial class JSCVorudTipCfg : JsCfgBase { public int id; public string order, des, image; }

/// <summary>Encounters in the wilderness.</summary>
[Table("Wilderness_adventure")]
public sealed partial class JSCWildernessAdventureCfg : JsCfgBase
{
    public int id, type, winID, loseID, wilderness_adventure_lottery, potal;
    public string description, icon;
    public int coin, round, special_box_id;
}

/// <summary>Prizes of the wilderness.</summary>
[Table("Wilderness_adventure_lottery")]
public sealed partial class JSCWildernessAdventureLotteryCfg : JsCfgBase
{
    public int id;
    public string reward1, reward2, reward3, reward4, reward5, reward6, reward7, reward8, reward9;
}

/// <summary>Chances in the wilderness.</summary>
[Table("Wilderness_adventure_rate")]
public sealed partial class JSCWildernessAdventureRateCfg : JsCfgBase { public int id, rate; }

/// <summary>Rules of the wilderness.</summary>
[Table("Wilderness_adventure_rule")]
public sealed partial class JSCWildernessAdventureRuleCfg : JsCfgBase { public int id; public string description; }

/// <summary>Tasks of the wilderness.</summary>
[Table("Wilderness_adventure_task")]
public sealed partial class JSCWildernessAdventureTaskCfg : JsCfgBase
{
    public int id, icontype;
    public string icon, name, content;
    public int mtype, paramater1, paramater2, reward1, reward1count, reward2, reward2count, reward3, reward3count,
        activepoint, copper, pyenergy, spenergy, Gold;
    public string start_time, close_time;
    public int start_level, jump, isTimeLimit;
}

/// <summary>Questions asked in the wilderness.</summary>
[Table("Wilderness_question")]
public sealed partial class JSCWildernessQuestionCfg : JsCfgBase
{
    public int id;
    public string question, answer_A, answer_B, answer_C, answer_D;
    public int right_answer;
    public string question_title;
}
