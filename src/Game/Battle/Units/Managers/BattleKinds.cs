namespace Bannerhall.Game;

/// <summary>The kind of a battle or stage: the column bigType of a stage's row. 24 is not used.</summary>
public enum FunctionType
{
    CBT_none, CBT_normal, CBT_elite, CBT_vorud, CBT_arena, CBT_daily_exp, CBT_daily_copper, CBT_mingjiang, CBT_yabiao,
    CBT_rob, CBT_Ridere, CBT_plot, CBT_Friend_boss, CBT_Shili_boss, CBT_Fightfor, CBT_CampFight, CBT_TorVan_risk,
    CBT_daily_baowu_exp, CBT_daily_equip_refine, CBT_daily_baowu_refine, CBT_friend_Fight, CBT_ProvingGrouds,
    CBT_HallOfFame, CBT_PVP_InterService,
    CBT_Challengedevil = 25, CBT_unionBOSS, CBT_zhengba_building_boss, CBT_zhengba_building_player,
    CBT_zhengba_player_zhanling, CBT_zhengba_player_lueduo, CBT_TOPTEN_jifen, CBT_TOPTEN_zhengsai,
    CBT_CROSS_AREA_DEF_CAR_ROB, CBT_CROSS_AREA_DEF_CAR_REVENGE, CBT_CROSS_WORLD_BOSS,
}

/// <summary>How a stage is won and lost: the column passType of its row. 30 is not used.</summary>
public enum PassType
{
    PT_deal_boss = 1, PT_deal_all_enemy, PT_alive_time, PT_alive_boshu, PT_biaoche, PT_KillTrueMonster,
    PT_firstKillAllMonsterOutTime, PT_SafeNPC, PT_worldBoss, PT_firstKillMonsterCount, PT_pvpSelf,
    PT_daily_copperMonster_dekaron, PT_AutoFight_pvp, PT_KillTipAttrMonster, PT_daily_boss_dekaron, PT_boss_hp,
    PT_friend_boss, PT_Shili_boss, PT_Fightfor_pvp, PT_TimeOut_KillMonster, PT_Campfight, PT_TimeOut, PT_Fight_pvp,
    PT_Fight_GadSkill, PT_Fight_pvp_InterService, PT_zhengba_building_boss, PT_zhengba_building_player,
    PT_zhengba_player_zhanling, PT_zhengba_player_lueduo,
    PT_TOPTEN_jifen = 31, PT_TOPTEN_zhengsai, PT_CROSS_AREA_DEF_CAR_ROB, PT_CROSS_AREA_DEF_CAR_REVENGE,
    PT_CROSS_WORLD_BOSS,
}

/// <summary>What a stage's passType decides besides who wins. 13 is the usual fight between line-ups, for which all of this holds.</summary>
static class PassTypes
{
    /// <summary>The player's line-up meets another one, whose heroes are loaded and take their places.</summary>
    public static bool MeetsLineup(this PassType rule) => rule is PassType.PT_AutoFight_pvp or PassType.PT_Fightfor_pvp or PassType.PT_Campfight
        or PassType.PT_Fight_pvp or PassType.PT_Fight_GadSkill or PassType.PT_Fight_pvp_InterService or PassType.PT_zhengba_building_player
        or PassType.PT_zhengba_player_zhanling or PassType.PT_zhengba_player_lueduo or PassType.PT_TOPTEN_jifen or PassType.PT_TOPTEN_zhengsai
        or PassType.PT_CROSS_AREA_DEF_CAR_ROB or PassType.PT_CROSS_AREA_DEF_CAR_REVENGE;

    /// <summary>The first places of the player's line-up fight, whoever stands there; elsewhere all who are set to fight.</summary>
    public static bool FightsByPlace(this PassType rule) => rule is PassType.PT_AutoFight_pvp or PassType.PT_Fight_pvp
        or PassType.PT_Fight_pvp_InterService or PassType.PT_zhengba_building_player or PassType.PT_zhengba_player_zhanling
        or PassType.PT_zhengba_player_lueduo;

    /// <summary>Both sides cast their rage skills by themselves; elsewhere the player, or the battle's screen for him, casts those of his heroes.</summary>
    public static bool CastsByItself(this PassType rule) => rule is PassType.PT_pvpSelf or PassType.PT_AutoFight_pvp or PassType.PT_Fightfor_pvp
        or PassType.PT_Campfight or PassType.PT_Fight_pvp_InterService or PassType.PT_zhengba_building_player or PassType.PT_zhengba_player_zhanling
        or PassType.PT_zhengba_player_lueduo;
}

/// <summary>Which battle screen a stage uses.</summary>
public enum PanelType { PT_pve = 1, PT_pvp, PT_rob, PT_pvp_AIS }

/// <summary>Which result screen a stage uses.</summary>
public enum FinishPanelType
{
    Instance = 1, VS, Vorud, Daily, Ridere, Rob, Plot, FriendBoss, Fightfor, ShiliBoss, CampFight, FriendFight,
    ProvingGround, PvpBiaoche, PVPInterService, HurtInfo, ChallengeDevil, UnionBoss, zhengba_building_boss,
    zhengba_building_player, zhengba_player_zhanling, zhengba_player_lueduo, TOPTEN_jifen, TOPTEN_zhengsai,
    CrossAreaDefCarRob, CrossAreaDefCarRevenge, CrossWorldBoss,
}

/// <summary>How freely heroes leave their target when told to move.</summary>
public enum ENavigateAIType { LOCK_ATK = 1, HALF_FREE, FULL_FREE }

public enum GradeType
{
    None, Passtime, NPCHP, HeroSurvival, CertainHero, SaveNpcCount, KillMonsterCount, BiaoCheHp_Per, TeamHp_Per,
    FriendNpcHp_Per, LimitTime,
}

public enum CHECK_POINT_STATE { CPS_UNLOCK, CPS_LOCK, CPS_FINISH }
