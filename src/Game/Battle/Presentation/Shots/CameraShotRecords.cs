namespace Bannerhall.Game;

// Camera shots as nested records, the form in which tools exchange them. The game itself plays rows of the table.

public sealed class CameraShotConfig : ProtoRecord
{
    public int id;
    public readonly List<CameraShotsCfg> cameraShots = [];
}

public sealed class CameraShotsCfg : ProtoRecord
{
    public int id;
    public float waitTime;
    public readonly List<CurCameraShotCfg> curCameraShot = [];
}

public sealed class CurCameraShotCfg : ProtoRecord
{
    public int id, storyId, funType, withId;
    public string remark = "";
    public int preId, triggerCondition, triggerConditionHeroOrNpcId, triggerConditionWave, isLockNpc, isCloseFightCtrlUpdate, isStopCameraShot, clearAniShow;
    public readonly List<CameraShotNodeCfg> cameraShotNode = [];
    public readonly List<CameraShotHeroOrNpcCfg> hero = [], monster = [];
    public readonly List<CameraShotStoryCfg> story = [];
    public readonly List<CameraShotGameSpeedCfg> gameSpeed = [];
    public readonly List<CameraShotActionCfg> action = [];
    public readonly List<CameraShotSkillCfg> skill = [];
    public readonly List<CameraShotMoveCfg> move = [];
    public readonly List<CameraShotCircleCfg> circle = [];
    public readonly List<CameraShotEffectCfg> effect = [];
}

public sealed class CameraShotNodeCfg : ProtoRecord
{
    public float posX, posY, posZ, rotX, rotY, rotZ, speed;
    public int focusId;
    public float smooth, view, bright, orthographic;
    public int isHero;
}

public sealed class CameraShotHeroOrNpcCfg : ProtoRecord
{
    public int id, npcType, npcRoundIndex, npcId;
}

public sealed class CameraShotStoryCfg : ProtoRecord
{
    public int id;
}

public sealed class CameraShotGameSpeedCfg : ProtoRecord
{
    public int id;
    public float speed;
}

public sealed class CameraShotActionCfg : ProtoRecord
{
    public int id, heroOrNpcId, isHero;
    public string actionName = "";
    public float actionTime;
    public int isLoop;
}

public sealed class CameraShotSkillCfg : ProtoRecord
{
    public int id, heroOrNpcId, isHero, skillId;
}

public sealed class CameraShotMoveCfg : ProtoRecord
{
    public int id, heroOrNpcId, isHero;
    public float posX, posY, posZ;
}

public sealed class CameraShotCircleCfg : ProtoRecord
{
    public int isCircle, heroOrNpcId, isHero;
    public float posX, posY, posZ, speed, distance, high, angle;
}

public sealed class CameraShotEffectCfg : ProtoRecord
{
    public int id, heroOrNpcId, isHero;
    public float lifeTime, posX, posY, posZ;
    public int hostId, isShowInBlack;
    public float playSpeed;
}
