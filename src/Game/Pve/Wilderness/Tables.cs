namespace Bannerhall.Game;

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
