using static Bannerhall.Game.ActitityType;

namespace Bannerhall.Game;

/// <summary>What is asked for after a sign-in. A line names the record that its request sends; the request returns whether it was sent.</summary>
public static class Sequence
{
    static MsgActivity Events => MsgActivity.Instance;

    public static IEnumerable<MsgRequestUnit> MakeUnits() =>
    [
        For<Request10301>(1, static () => MsgHero.Instance.ReqHeroList()),
        For<Request13801>(2, static () => IsOpen(Function.ShakeBoxes) && MsgShake.Instance.ReqShakeData()),
        For<Request13201>(3, static () => MsgCampFight.Instance.ReqPersonInfo()),
        For<Request10451>(4, static () => MsgHeroStarTrain.Instance.ReqHeroStarInfo()),
        For<Request10811>(5, static () => IsOpen(Function.Arena) && MsgArena.Instance.ReqArenaGetIntegralInfo()),
        For<Request10813>(6, static () => IsOpen(Function.Arena) && MsgArena.Instance.ReqArenaBattleInfo()),
        For<Request10701>(7, static () => MsgEmbattle.Instance.ReqEmbattleInfo(0)),
        For<Request12651>(8, static () => Events.ReqHuoQu()),
        For<Request14201>(9, static () => MsgRecommendTeam.Instance.Req14201()),
        For<Request12831>(10, static () => AskOfEvent(XECZ, Events.ReqXiaoEChongZhiHuoQu)),
        For<Request12841>(11, static () => AskOfEvent(CZFL, Events.ReqChongZhiFanLiHuoQu)),
        For<Request12899>(12, static () => AskOfEvent(HHQD, Events.RrsQingQiuHaoHuaQianDao)),
        For<Request12817>(13, static () => AskOfEvent(DLJL, Events.ReqDLJL_dengLuJiangliHuoQu)),
        For<Request12661>(14, static () => Events.ReqVip_HuoQuZhuangTai()),
        For<Request12801>(15, static () => EventId(CZJJ) != 0 && Events.ReqCZ_chengZhangJiJinHuoQu()),
        For<Request12891>(16, static () => AskOfEvent(DJLB, Events.ReqRushLevel12891)),
        For<Request12895>(17, static () => AskOfOffers(SBJG), static () => AskOfOffers(QYSL)),
        For<Request12903>(18, static () => AskOfEvent(LJXF_NEW, Events.ReqLJXFData12903)),
        For<Request12867>(19, static () => AskOfEvent(LJCZ, Events.ReqLeiJiChongZhiHuoQu), static () => AskOfEvent(RCLJCZ, Events.ReqLeiJiChongZhiHuoQu)),
        For<Request12687>(20, static () => AskOfEvent(DoubleRecharge, Events.ReqDoubleRechangeInfo)),
        For<Request12911>(21, static () => AskOfEvent(CJLB, Events.ReqSuperGiftInfo)),
        For<Request12101>(22, static () => MsgYouJian.Instance.ReqHuoQuYouJian()),
        For<Request14031>(23, static () => IsOpen(Function.TrialGrounds) && MsgProvingGrounds.Instance.Req14031(false)),
        For<Request15501>(24, static () => AskOfEvent(NationalWelfare, Events.ReqNationalWelfareInfo)),
        For<Request15505>(25, static () => AskOfEvent(ChallengeGifts, Events.ReqChallengeInfo)),
        For<Request12671>(26, static () => AskOfEvent(CJCZJJ, Events.ReqCJCZJJ12671)),
        For<Request15201>(27, static () => AskOfEvent(Moneytree, Events.ReqMoneyTreeInfo)),
        For<Request15701>(28, static () => IsOpen(Function.Achievements) && MsgAchievement.Instance.ReqInfo()),
        For<Request15870>(29, static () => AskOfEvent(MoneyReward, MsgMoneyReward.Instance.ReqMoneyRewardInfo)),
        For<Request15841>(30, static () => AskOfEvent(LRGF, Events.ReqLimitRechargeInfo)),
        For<Request16010>(31, static () => MsgCrossAreaDefCar.Instance.Req16010()),
        For<Request16021>(32, static () => IsOpen(Function.CrossEscorts) && MsgCrossAreaDefCar.Instance.Req16021()),
        For<Request16071>(33, static () => IsOpen(Function.Quiz) && MsgClassRoom.Instance.Req16071()),
        For<Request14301>(34, static () => AskOfEvent(LuckyDraw, MsgLuckyDraw.Instance.Ask)),
        For<Request12677>(35, static () => AskOfEvent(RaidersTurntable, MsgRaidersTurntable.Instance.Ask)),
        For<Request30102>(36, static () => AskOfEvent(youhui_zhuanpan, MsgYouhuiZhuanPan.Instance.Ask)),
        For<Request12855>(37, static () => ZORUR.GameDataMgr.activityData.GetXianShiBaoXiang is { activityID: var chests }
            && MsgXianShiBaoXiang.Instance.Req12855(chests, isNeedRank: false)),
        For<Request12926>(38, static () => AskOfEvent(OpenEgg, MsgOpenEgg.Instance.ReqOpenEggInfo)),
    ];

    /// <summary>A line of the sequence.</summary>
    public static MsgRequestUnit For<T>(int index, params MEventDelegate.RequestDelegate[] requests) where T : Message
    {
        var route = ServerMessageFactory.RouteOf<T>();
        return new(route, index, [.. requests.Select(request => new MEventDelegate.RequestDelegate(() => request() && IsOn(route, index)))]);
    }

    /// <summary>Whether the request that has just been made will be answered on the route of its line. Else the sign-in would wait for ever.</summary>
    static bool IsOn(string route, int index)
    {
        if (JsClient.instance.LastRoute == route) return true;
        EDebug.LogError($"line {index} of Sequence.cs names Request{route} and sends Request{JsClient.instance.LastRoute}: let it name that");
        return false;
    }

    static uint EventId(ActitityType kind) => (uint)ZORUR.GameDataMgr.activityData.GetActivityIDByType(kind);
    static bool AskOfEvent(ActitityType kind, Func<uint, bool> request) => EventId(kind) is var id and not 0 && request(id);

    /// <summary>Both kinds of offers come on one route; the event's row says which of its pages is meant.</summary>
    static bool AskOfOffers(ActitityType kind) => EventId(kind) is var id and not 0 && CfgMgr.Instance.GetActivityCfg((int)id) is { } row
        && Events.ReqSBJGData12895(id, (uint)row.tab_value_type);
}
