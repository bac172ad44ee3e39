namespace Bannerhall.Game;

/// <summary>What units say in battle, and when.</summary>
[Table("Story", Battle = true)]
public sealed partial class JSCStoryCfg : JsCfgBase
{
    public int id;
    public string content;
    public int count, condition1, parameter1, condition2, parameter2, condition3;
    public string parameter3;
    public int condition4;
    public string parameter4;
    public int condition5;
    public string parameter5;
    public int condition6;
    public string parameter6;
    public int condition7, parameter7, condition8, parameter8, condition9, parameter9, condition10, parameter10,
        condition11, parameter11, condition12, parameter12;
    public float delay_time, lefeTime, OnRunTime;
}
