namespace Bannerhall.Game;

/// <summary>Starts the features' network handlers, once, when the first connection has shaken hands.</summary>
public static partial class MsgInit
{
    /// <summary>
    /// These first, in an order that is given, then all others, so that a new one needs no place here. Where two listen to one route, the later one is heard.
    /// </summary>
    static readonly string[] order = """
        MsgProp MsgLogin MsgHero MsgEquip MsgLevel MsgArena MsgArenaInterService MsgGrabInterService MsgRidere
        MsgEmbattle MsgTask MsgTop MsgRecovery MsgRob MsgMingGe MsgLiaoTian MsgShop MsgShiLi MsgBuddy MsgYaoshaizi
        MsgVip MsgAllianceZhengba MsgCard MsgShiLiHongBao MsgQianDao MsgGuide MsgYouJian MsgBoss MsgDynamicActivities
        MsgFightfor MsgTaskManagement MsgCampFight MsgZhanLiBiPin MsgXianShiBaoXiang MsgCaiShen MsgShake
        MsgProvingGrounds MsgHallOfFame MsgGameHelper MsgXiTongQiangHongBao MsgRecommendTeam MsgGodEquip
        MsgHeroStarTrain MsgBiaoche MsgLuckyDraw MsgOpenEgg MsgKingInvestment MsgRaidersTurntable MsgActivity MsgPet
        MsgAchievement MsgOpenServerRank MsgAllianceRank MsgTitleUI MsgChallengeDevil MsgUnionHelp MsgUnionBoss
        MsgAuction MsgMoneyReward MsgRechargeRank MsgTopTen MsgYouhuiZhuanPan MsgCrossAreaDefCar MsgJifenRank
        MsgDefSoul MsgCrossWorldBoss MsgClassRoom MsgRichInWorld
        """.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

    public static void Initialize()
    {
        Dictionary<string, Action> handlers = [];
        AddHandlers(handlers);
        foreach (var name in order)
            if (handlers.Remove(name, out var init)) init();
        foreach (var init in handlers.Values) init();
    }

    static partial void AddHandlers(Dictionary<string, Action> all);
}
