namespace Bannerhall.Game;

/// <summary>
/// What a red point can stand for. The event that tells of a change is called like its member, so the spellings stay.
/// </summary>
public enum NotifyType
{
    NT_none, NT_email, NT_news, NT_hero_compose, NT_hero_jinhua, NT_hero_shengxing, NT_hero_shengji, NT_hero_skill_upgrade,
    NT_hero_peiyang, NT_hero_exchange_equip, NT_hero_streng_refine_equip, NT_hero_zhanhun_upgrade, NT_prop_chip_com,
    NT_TASK_PERFORM, NT_TASK_BOX, NT_mingGe_qiYuan, NT_siLiao, NT_shiJianLiaoTian, NT_shiLiLiaoTian, NT_campfightLiaotian,
    NT_mingGe_keZhuangBei, NT_Recovery, NT_Buddy_GetGift, NT_Buddy_Waiting, NT_Card_CommonFree, NT_Card_EliteFree, NT_Pary_Free,
    NT_Card_CommonTenFree, NT_Card_EliteTenFree, NT_QianDao, NT_YouJian, NT_HuoDong_YueKa, NT_HuoDong_PTYueKa,
    NT_HuoDong_ZZYueKa, NT_PVP_fightfor, NT_Challenge_friend_boss, NT_Level_box, NT_Level_box_normal, NT_Level_box_elict,
    NT_Level_box_mingjiang, NT_vip, NT_dailyDekaron, NT_heroSetTeam, NT_heroStar_active, NT_heroStar_artifice, NT_pvp_biaoche,
    NT_pvp_campfight, NT_open_egg, NT_KingInvestment, NT_SoulBox, NT_ChallengeDevil, NT_CrossArenaDefCar, NT_CrossArea_Chat,
    NT_TopTen, NT_CrossArea_DefCar_RobLog, NT_hero_streng_star_defSoul, NotifyTip_Challenge_Rob, NotifyTip_Rob_HeCheng,
    NotifyTip_Rob_Log, NotifyTip_Challenge_Ridere, NotifyTip_ProvingGrounps, NotifyTip_Ridere_Free_Reset, NotifyTip_Ridere_Box,
    NotifyTip_TorvanZhi, NotityTip_Arena_Jifen, NotityTip_Arena_Battle_Log, NotityTip_Challenge_Arena,
    NotityTip_Challenge_Arena_Inter_Service, NotityTip_Arena_Inter_Service_Jifen, NotityTip_Arena_Inter_Service_BattleLog,
    NT_JiaNianHua, NT_BanYueQingDian, NotifyTip_RecommendTeam, NotifyTip_RecommendTeam_LEFT, NotifyTip_RecommendTeam_RIGHT,
    NotifyTip_RecommendTeam_LEVEL1, NotifyTip_RecommendTeam_LEVEL2, NotifyTip_RecommendTeam_LEVEL3,
    NotifyTip_RecommendTeam_LEVEL4, NT_SHILI_SHENGQINGJIARU, NT_SHILI_YAOSHAIZI, NT_SHILI_HONGBAO, NT_SHILI_DALIYREWARD,
    NT_SHILI_UNION_ZHAN, NT_SHILI_HELP, NT_SHILI_JIBAI, NT_XiaoECHongZhiFree, NT_ChongZhiFanLiFree, NT_DengLuJiangLiFree,
    NT_ChengZhangJiJingFree, NT_ChaoJiChengZhangJiJing, NT_VIPLiBaoFree, NT_VIPMeiZhouFree, NT_ReceiveStrenthgAndEnergy,
    NT_RushLevel, NT_ShuaBaoJiuGuan, NT_QiYuanSongLi, NT_LeiJiXiaoFei, NT_LeiJiChongZhi, NT_XianShiZheKou, NT_JingJiZhiWang,
    NT_ZhuXianTiaoZhan, NT_JingYingTiaoZhan, NT_DuoBaoTiaoZhan, NT_HaoHuaQianDao, NT_JBFBSB, NT_JYFBSB, NT_ZBJLSB, NT_BWJYSB,
    NT_BWJLSB, NT_GKCCSB, NT_XFPH, NT_DoubleRechange, NT_MoneyTree, NT_NationalWelfare, NT_ChallengeGifts,
    NT_DynamicActivityDay1, NT_DynamicActivityDay2, NT_DynamicActivityDay3, NT_DynamicActivityDay4, NT_DynamicActivityDay5,
    NT_DynamicActivityTab1, NT_DynamicActivityTab2, NT_DynamicActivityTab3, NT_DynamicActivityTab4, NT_Pet_compose, NT_Pet_upLv,
    NT_Pet_upStar, NT_Pet_upTrian, NT_Pet_free, NT_Achievement_up, NT_Achievement_reward, NT_Equip_Upgrade, NT_FirstRecharge,
    NT_MoneyReward, NT_GodEquip, NT_SHILI_ZHENGBA, NT_LuckyDraw, NT_LimitedChest, NT_RaidersWheel, NT_DiscountWheel, NT_PointsRank,
    NT_PointsRankOfAll, NT_CarnivalGoal, NT_SHILI_FUBEN, NT_KeyExchange,
}
