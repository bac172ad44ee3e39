/*
 * Holds the row types of two configuration tables, the tutorial's steps and its pointing hints.
 * They are plain public fields without logic, so a field that nothing fills stays 0, false or
 * null, and checks are up to the code that reads a row.
 */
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
    /// <summary>
    /// All of these are text, so a reader that needs a number has to parse it and be ready for null
    /// or an empty string.
    /// </summary>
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
    /// <summary>
    /// Whole numbers, unlike the position: a rotation can't hold a fraction.
    /// </summary>
    public int rot_x, rot_y;
    public string file;
    public int sound;
}
