namespace Bannerhall.Game;

/// <summary>Starts the features' network handlers, once, when the first connection has shaken hands.</summary>
public static partial class MsgInit
{
    /// <summary>In this order: where two listen to one route, the later one is heard. Who is not named here is not started.</summary>
    static readonly string[] order = """
        MsgProp MsgLogin MsgHero MsgEquip MsgLevel MsgArena MsgArenaInterService MsgGrabInterService MsgRidere
        MsgEmbattle MsgTask MsgTop MsgRecovery MsgRob MsgMingGe MsgLiaoTian MsgShop MsgShiLi MsgBuddy MsgYaoshaizi
        MsgVip MsgAllianceZhengba MsgCard MsgShiLiHongBao MsgQianDao MsgGuide MsgYouJian MsgBoss MsgDynamicActivities
        MsgFightfor MsgTaskManagement MsgCampFight MsgZhanLiBiPin MsgXianShiBaoXiang MsgCaiShen MsgShake
        MsgProvingGrounds MsgHallOfFame MsgGameHelper MsgXiTongQiangHongBao MsgRecommendTeam MsgGodEquip
        MsgHeroStarTrain MsgBiaoche MsgLuckyDraw MsgOpenEgg MsgKingInvestment MsgRaidersTurntable MsgActivity MsgPet
        MsgAchievement MsgOpenServerRank MsgAllianceRank MsgTitleUI MsgChallengeDevil MsgUnionHelp MsgUnionBoss
        MsgAuction MsgMoneyReward MsgRechargeRank MsgTopTen MsgYouhuiZhuanPan MsgCrossAreaDefCar MsgJifenRank
        MsgDefSoul MsgCrossWorldBoss MsgClassRoom MsgRichInWorld MsgDiamondMember
        """.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

    public static void Initialize()
    {
        Dictionary<string, Action> handlers = [];
        AddHandlers(handlers);
        foreach (var name in order)
            if (handlers.TryGetValue(name, out var init)) init();
    }

    static partial void AddHandlers(Dictionary<string, Action> all);
}
