namespace Bannerhall.Game;

/// <summary>Settings of the quiz.</summary>
[Table("quiz_config")]
public sealed partial class JSCQuizConfigCfg : JsCfgBase
{
    /// <summary>Its rows.</summary>
    public const int Reward = 9, Pool = 10, SecondsToAnswer = 11, Questions = 13;

    public int id;
    public string att_key;
    public int att_type, int_value;
    public string string_value, att_des;
}

/// <summary>Its questions.</summary>
[Table("quiz_question_bank")]
public sealed partial class JSCQuizQuestionBankCfg : JsCfgBase
{
    public int id;
    public string question, option;
    public int answer;
}
