namespace Bannerhall.Game;

/// <summary>What an AI rule can hear of: the column "eventtype" of npcAICondition.</summary>
public enum EAIEventtype : byte
{
    USING_SKILL = 1, HP, LEVELSTART_TIME, MONSTERSTART_TIME, MONSTER_DEAD, BEATTACKED, ATKDEBUFF, AGAINATTACK,
    OTHER_DEAD, ANSWER, CLOSE_PLOT, MOVE_CAMERA_END, DELAY,
}

/// <summary>What a rule asks about it: the column "type" of npcAICondition.</summary>
public enum EAICondition
{
    CHECK_SKILL = 1, CHECK_HP, CHECK_LEVELTIME, CHECK_MONSTERTIME, CHECK_MONSTERDEAD, CHECK_BEATTACKED, CHECK_ATKDEBUFF, CHECK_AGAINATTACK,
    CHECK_OTHERDEAD, CHECK_ANSWER, CHECK_CLOSE_PLOT, CHECK_MOVE_CAMERA_END, CHECK_DELAY, CHECK_OTHERISHAVE, CHECK_ISDEATHLIST,
}

/// <summary>What it does then: the column "type" of npcAIBehavior.</summary>
public enum EAIBehavior
{
    USING_SKILL = 1, CHANGE_ATK_TARGET, ADD_BUFF, DODGE, SUICIDE, OPENANSWER, FLOATTEXT, PLOT, MOVECAMERA, ENEMYDROP, DELAY, CLEAR_HATRED,
}
