using System.Globalization;
using System.Reflection;

namespace Bannerhall.Game;

// The configuration tables as battles read them, before the tables have moved in.

public abstract class CsCfgBase
{
    public virtual void Init(Dictionary<string, string> cells)
    {
        foreach (var field in GetType().GetFields(BindingFlags.Public | BindingFlags.Instance))
            field.SetValue(this, Convert.ChangeType(cells[field.Name], field.FieldType, CultureInfo.InvariantCulture));
    }

    public CsCfgBase Clone() => (CsCfgBase)MemberwiseClone();
}

public sealed class CSDatacfgManager : Singleton<CSDatacfgManager>
{
    readonly Dictionary<Type, Dictionary<int, CsCfgBase>> rows = [];

    public void Add<T>(int id, Dictionary<string, string> cells) where T : CsCfgBase, new()
    {
        var row = new T();
        row.Init(cells);
        if (!rows.TryGetValue(typeof(T), out var table)) rows[typeof(T)] = table = [];
        table[id] = row;
    }

    T? Get<T>(int id) where T : CsCfgBase => rows.TryGetValue(typeof(T), out var table) && table.TryGetValue(id, out var row) ? (T)row : null;
    Dictionary<int, T> All<T>() where T : CsCfgBase => rows.TryGetValue(typeof(T), out var table) ? table.ToDictionary(p => p.Key, p => (T)p.Value) : [];

    public herosCfg? GetherosCfg(int id) => Get<herosCfg>(id);
    public monstersCfg? GetmonstersCfg(int id) => Get<monstersCfg>(id);
    public skillCfg? GetskillCfg(int id) => Get<skillCfg>(id);
    public checkpointCfg? GetcheckpointCfg(int id) => Get<checkpointCfg>(id);
    public effectCfg? GeteffectCfg(int id) => Get<effectCfg>(id);
    public all_configCfg? Getall_configCfg(int id) => Get<all_configCfg>(id);
    public friendNpcCfg? GetfriendNpcCfg(int id) => Get<friendNpcCfg>(id);
    public portalCfg? GetportalCfg(int id) => Get<portalCfg>(id);
    public barrierGateCfg? GetbarrierGateCfg(int id) => Get<barrierGateCfg>(id);
    public enemy_dropCfg? Getenemy_dropCfg(int id) => Get<enemy_dropCfg>(id);
    public HeroEmbattleCfg? GetHeroEmbattleCfg(int id) => Get<HeroEmbattleCfg>(id);
    public JJCCoefficientCfg? GetJJCCoefficientCfg(int id) => Get<JJCCoefficientCfg>(id);
    public vorudTipCfg? GettaixuTipCfg(int id) => Get<vorudTipCfg>(id);
    public Dictionary<int, vorudTipCfg> GettaixuTipCfgDic() => All<vorudTipCfg>();
    public Dictionary<int, skill_upgradeCfg> Getskill_upgradeCfgDic() => All<skill_upgradeCfg>();
}

partial class ZAD
{
    CSDatacfgManager csDatacfgMgr;
    public static CSDatacfgManager CfgDataMgr => zad.csDatacfgMgr;
}

public sealed class effectCfg : CsCfgBase { public int id; public string srcname; }
public sealed class all_configCfg : CsCfgBase { public int id; public string att_key; public int att_type, int_value; public string string_value, att_des; }
public sealed class friendNpcCfg : CsCfgBase { public int id, fightType; public float viewDistance, fightDistance; public string targetPoin; public int effect_friend; }
public sealed class portalCfg : CsCfgBase
{
    public int id; public string name; public int theWay; public float bigTime; public string enemyArr; public float delayTime;
    public int brushType; public float radius; public int active; public float cdTime; public int effectId;
}
public sealed class enemy_dropCfg : CsCfgBase { public int id, type; }
public sealed class HeroEmbattleCfg : CsCfgBase { public int id, attPlus; }
public sealed class JJCCoefficientCfg : CsCfgBase { public int id, attack, phy_def, mag_def, hp, fighting; }
public sealed class vorudTipCfg : CsCfgBase { public int id; public string order, des, image; }
public sealed class skill_upgradeCfg : CsCfgBase { public int id, skill_id, skill_level; }

public sealed class herosCfg : CsCfgBase
{
    public int id, country, sex, quatily, intelligence;
    public string name;
    public int unadd;
    public string icon, largeIcon, headicon, heroshow;
    public float halfwidth;
    public int attack_nature, attack, phy_def, mag_def, hp, hitrate, dodge, destory, block, crit, crit_hurt, anticrit,
        damage_reflect, heal_bonus, damage_bonus, damage_reduce, real_damage, firm, pure, stubborn, star_level,
        anger_initial, anger_max, anger_growth, behurtanger, element, normal_element, super_element;
    public float atkrange, movespeed;
    public int atktype, heromajor;
    public float atkeffdelaytime;
    public int killed_skill, leader_skill, normal_skill;
    public string skills;
    public int EffectHide;
    public float lucencyWait;
    public int islucency;
    public float lucencytime;
    public string offsetPos, offsetRob;
    public float Shadow_size, Shadow_hover;
    public string AIID;
    public int next_ship, piece_call, piece_change, idleSoundID, winSoundID, attackSoundID, Tack001SoundID,
        ifattacked;
    public string storyID;
    public int ifeffects;
    public string withEage, resume, tipresume, rgb, showrgb;
    public float rim, findEnemyRange;
    public int quatilyforshow, effect_leader, line, union_donate_piece, desolveSoul_num, feishengType, feishengOpen,
        feishengHeroId, feishengHeroStar;
    public string feishengItems;
    public int feishengChangeStar;
}

public sealed class checkpointCfg : CsCfgBase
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

public sealed class skillCfg : CsCfgBase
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

/// <summary>Hands out the data files of the configuration bundle, each once.</summary>
public static class ReadFileTool
{
    public static byte[] GetBytesAsset(string path) => throw new FileNotFoundException(path);
}
