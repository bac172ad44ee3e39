namespace Bannerhall.Game;

/// <summary>Every skill: whom it hits and when, what it looks like, what it leaves behind.</summary>
[Table("skill", Battle = true)]
public sealed partial class JSCSkillCfg : JsCfgBase
{
    public int id;
    public string show_super_name, name;
    public int type, fun_type, add_anger;
    public bool last_type;
    public float lasttime, damage_time;
    public int hitrate, Hurt_times, effectCount;
    public float coefficient;
    public int hatryratio;
    public float move_coefficient;
    public int trigger, triggertype, probability, preskill, followskill;
    public bool if_target;
    public float distance;
    public bool isshoot;
    public float shootdis, shootspeed;
    public int target, target_num, region_type;
    public string region_offset;
    public float region_radius, region_angle, region_length, region_width;
    public string action, endaction, actiontime;
    public float cdtime, cdstarttime;
    public bool is_rand_atk;
    public int relate_cd_skillID;
    public bool isProgressBar;
    public float progressTime;
    public bool breakskill;
    public string icon, effect_sing, sing_showtime, sing_playspeed, sound, soundTime, effect_skill, skill_showtime,
        skill_playspeed, effect_skill_event;
    public int damage_separation, effect_kick;
    public float kick_showtime, activetime;
    public int activecount;
    public string active_spacing, black_effect;
    public float zoomintime;
    public string zoominoffset;
    public float waittime, zoomouttime;
    public int shock_event;
    public float shock_time;
    public int shock_type, shock_fps;
    public float shock_lastingtime, shock_strength;
    public bool falseSkill;
    public string skillIdArr, buffid, buffprob, buffevent, bufftarget, buffbreak;
    public int move_event;
    public float move_start_time;
    public int movetype;
    public float movetime, movespeed;
    public string movepara, moveaction;
    public float movehight, radiusrage;
    public int sputter_id, sputter;
    public float sputter_radius;
    public int sputter_num;
    public float sputter_hurt;
    public string leader_skill_att;
    public int leader_skill_per, leader_skill_value;
    public string summonid, summon_time, summon_attackper;
    public int summonid_target;
    public string SkillDes, skillbrief, openTermDes;
    public int evolveLevel, break_or_not, upgrade_begin, upgrade_end, new_skill;
}

/// <summary>What a skill gains with each level.</summary>
[Table("skill_upgrade", Battle = true)]
public sealed partial class JSCSkillUpgradeCfg : JsCfgBase
{
    public int id, skill_id, skill_level, damage_add_per, damage_add_value, damage_add_text, damage_add_text1;
    public bool up_ratio, des_ratio;
    public int ratio_add;
    public bool up_cd, des_cd;
    public float cd;
    public string att_add1;
    public int att_add_num1, att_add_per1;
    public string att_add2;
    public int att_add_num2, att_add_per2;
    public string att_add3;
    public int att_add_num3, att_add_per3;
    public string att_add4;
    public int att_add_num4, att_add_per4, skillPoint, copper;
    public string buff_key;
    public int buff_value, buff_per;
    public string buff_key1;
    public int buff_value1, buff_per1;
    public string buff_key2;
    public int buff_value2, buff_per2;
    public string buffid, buffprob, buffevent, bufftarget, buffbreak;
    public int callNpcId;
    public string callAttributeId1;
    public int callAttributeValue1;
    public string callAttributeId2;
    public int callAttributeValue2;
    public float sputter_radius;
    public int sputter_num;
    public float sputter_hurt;
}

/// <summary>The combination skills.</summary>
[Table("superskill", Battle = true)]
public sealed partial class JSCSuperskillCfg : JsCfgBase
{
    public int id;
    public string name, icon, btnicon, flashicon, rageres, btnres;
    public int type;
    public string skillid, upnumber;
    public float endskilltime;
    public string endskillid, captainendskillid;
    public bool ui_mask;
    public string ui_effectid;
    public float timeA, damageA, timeB, damageB;
    public string skillsection, skillreducetime, skillgrade;
    public float skillonetime, leasttime, hidetime;
    public string superskill_prompt;
}

/// <summary>Everything that can sit on a unit for a while: up to four functions, each with a number.</summary>
[Table("buff", Battle = true)]
public sealed partial class JSCBuffCfg : JsCfgBase
{
    public int id;
    public float lasttime;
    public int type;
    public bool break_skill;
    public int anti_type;
    public bool anti_repeat;
    public int main_type;
    public bool self_repeat, self_replace;
    public int fun1, para1, fun2, para2, fun3, para3, fun4, para4;
    public string effid;
    public bool permanent;
    public string name;
    public float range;
    public int forcountry, forelement, forsex, atktype, forBoss, forenv, showwordfortype;
    public string effect_text, path_text, heaven_awaken;
    public int icon_effect, buff_layer;
}

/// <summary>The factors of the elements against each other.</summary>
[Table("element", Battle = true)]
public sealed partial class JSCElementCfg : JsCfgBase
{
    public int id;
    public string icon;
    public float modulus1, modulus2, modulus3, modulus4, modulus5, modulus6, modulus7, modulus8;
}

/// <summary>Which states of a unit give way to which.</summary>
[Table("livestate")]
public sealed partial class JSCLivestateCfg : JsCfgBase
{
    public int id, type_high;
    public bool group_repeat;
    public int type_self;
    public bool self_repeat, self_replace;
    public int break_action, break_sing;
}

/// <summary>Sets of states that a unit resists.</summary>
[Table("resistance")]
public sealed partial class JSCResistanceCfg : JsCfgBase { public int id; public string resistance; }

/// <summary>Rules of behaviour: when all conditions hold, the behaviours run.</summary>
[Table("npcAI", Battle = true)]
public sealed partial class JSCNpcAICfg : JsCfgBase
{
    public int id;
    public float cdtime;
    public int count;
    public string condition, behavior;
    public int cdstarttime;
}

/// <summary>The conditions of the rules.</summary>
[Table("npcAICondition", Battle = true)]
public sealed partial class JSCNpcAIConditionCfg : JsCfgBase
{
    public int id, target, eventtype, type, param1, param2, param3, param4, param5;
}

/// <summary>What the rules make a unit do.</summary>
[Table("npcAIBehavior", Battle = true)]
public sealed partial class JSCNpcAIBehaviorCfg : JsCfgBase
{
    public int id, type, param1, param2, param3, param4, param5;
}
