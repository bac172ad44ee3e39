namespace Bannerhall.Game;

/// <summary>Steps of the tutorial: what sets them off, whom they touch, what they show.</summary>
[Table("guide", Battle = true)]
public sealed partial class JSCGuideCfg : JsCfgBase
{
    public int id;
    public uint groupId;
    public int levelIDInException;
    public bool isForceEnd;
    public int forceType;
    public bool forceOr;
    public string forceParam1, forceParam2;
    public int priority;
    public bool finish, isLast, finishStory, isPauseFB, isCloseLock;
    public int postGuidId;
    public float delay, delayClose;
    public bool isRelActive;
    public uint frontGroupId;
    public int frontGuideId, teamLevel, stayFBId, passFBId, taskFnish, npcId, npcHp, enterFBId, upgradeLv,
        usingSkillID;
    public bool usingHetiji;
    public int triggerEnemyRound;
    public bool isAnger;
    public int closePanelId, openPanelId;
    public uint msssageResponseId;
    public int funType;
    public string param1, param2, param3, param4, param5, param6, param7, param8, param9, param10, param11;
    public bool mouse_move, NonMandatory;
    public int finishCondition, ConditionParam, ConditionInException;
    public string des;
    public int isOnEvent;
}

/// <summary>Hints that point at something.</summary>
[Table("guide_tip")]
public sealed partial class JSCGuideTipCfg : JsCfgBase
{
    public int id;
    public float pos_x, pos_y;
    public int rot_x, rot_y;
    public string file;
    public int sound;
}

/// <summary>Dialogues, written in their files' own format.</summary>
[Table("plot")]
public sealed partial class JSCPlotCfg : JsCfgBase { public int id, type; public string file; }

/// <summary>How a dialogue's speakers are shown.</summary>
[Table("plot_ATT")]
public sealed partial class JSCPlotATTCfg : JsCfgBase
{
    public int id;
    public string animation;
    public float rot_y;
    public string name;
    public int index;
    public float pos_x, pos_y, scale;
    public bool isHero;
}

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

/// <summary>Steps of the opening animation.</summary>
[Table("demoStory", Battle = true)]
public sealed partial class JSCDemoStoryCfg : JsCfgBase
{
    public int id, storyID, funType;
    public string param1, param2, param3, param4, param5, param6;
}

/// <summary>Its subtitles.</summary>
[Table("demoSubtitle")]
public sealed partial class JSCDemoSubtitleCfg : JsCfgBase
{
    public int id;
    public string info, infotext;
    public int type;
}
