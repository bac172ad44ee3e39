namespace Bannerhall.Game;

/// <summary>Chapters of the campaign.</summary>
[Table("chapter")]
public sealed partial class JSCChapterCfg : JsCfgBase
{
    public int id, index, type;
    public string chapter, chapterName;
    public int effectBg;
    public string name, mapName, routeName, routeSize, offsetRoutePos, checkPoints;
    public int openLevel, maxStars, boxRewards1, starNum1, boxRewards2, starNum2, boxRewards3, starNum3;
    public string des;
    public int normalBoxID, nextChapterID, viewAimbox;
}

/// <summary>Rewards for whole chapters.</summary>
[Table("chapter_reward")]
public sealed partial class JSCChapterRewardCfg : JsCfgBase
{
    public int id, index, checkpoint_id, reward, num;
    public string uiIcon, uiImage, uiImage_pos, uiTile, uiTile_pos, termDes;
    public int yes_or_no;
}

/// <summary>Every stage, and every battle map of the other modes.</summary>
[Table("checkpoint", Battle = true)]
public sealed partial class JSCCheckpointCfg : JsCfgBase
{
    public int id, mapID;
    public string name, sceneName;
    public int iconType;
    public string LevelIcon, localPos;
    public int Hatred, Super_Skill_Limit, attack_effect, workpoint;
    public string preloadUIID;
    public int type, panelType, finishType, effect_nf, ifAppear, time, action, exp, heroExp, copper, brushEnemy,
        passType, passValue;
    public string loseValue;
    public int passAnimation;
    public float delayFinishTime;
    public string passCameraAnimation, npcArr, rewardArr;
    public int dropId, firsttimedrop, firsttimedropnum, sweep_lv;
    public string swipedrop, swipedropcount;
    public int hidestartext, gradeType1, gradeValue1;
    public string gradetext1, gradetext1_lose;
    public int gradeType2, gradeValue2;
    public string gradetext2, gradetext2_lose;
    public int gradeType3, gradeValue3;
    public string gradetext3, gradetext3_lose;
    public int Plot_off, enterPlotId, passPlotId;
    public string rewards, des;
    public int AI, ifAuto, ifMotion;
    public bool ifStartAuto;
    public int Formation, MusicID, bossAnimationId;
    public float isCameraSlow, Camera_distance;
    public int camera_if_move;
    public bool isCameraAnimation;
    public float Camera_distance_outattack, Camera_alternate_time;
    public int Camera_time;
    public string Camera_end;
    public float Camera_rx;
    public int Camera_rx__outattack;
    public float Camera_ry, Camera_posDamping, Camera_MoveMax, Camera_waittime;
    public bool Camera_disMove, IsExtryHero;
    public string hero_Pos;
    public float hero_Px;
    public string moster_Pos;
    public float moster_Px;
    public int friendNpc, power, maxSweepCount, maxCopper, need_checkpoint_id, need_normal_checkpoint_id,
        need_role_level, bigType;
    public bool isAutoCreatNpc;
    public int bossId, isSpeedup;
    public string largeTip;
    public int isTop, monsterwavecount, islvrepress;
    public bool isShowNew;
    public int loc1_anger, loc2_anger, loc3_anger, loc4_anger, boxID;
    public string treasure_pos;
    public bool is_superskill_prompt, ifUseHint;
    public string hintText;
    public int guide_or_not, chapter_id, energy_rate;
    public float wait_time;
    public int item_id, is_time_not;
    public string camera_limit;
    public int layer;
    public bool Is_Lead_skill, Is_relief, Is_close;
    public int trialfirstbox_id, ExtryHeroNum;
}

/// <summary>Boxes to aim for on the chapter map.</summary>
[Table("CheckpointAimBox")]
public sealed partial class JSCCheckpointAimBoxCfg : JsCfgBase
{
    public int id, rewardBoxId;
    public string lockTerm, uiIcon, uiImage, uiImage_pos, uiTile, uiTile_pos, termDes;
}
