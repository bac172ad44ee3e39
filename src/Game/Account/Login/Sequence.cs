using static Bannerhall.Game.ActitityType;

namespace Bannerhall.Game;

/// <summary>What is asked for after a sign-in.</summary>
static class Sequence
{
    const int Arena = 2, Shake = 105, TrialGrounds = 107, Achievements = 68, Escorts = 121, ClassRoom = 124;

    static MsgActivity Events => MsgActivity.Instance;

    public static IEnumerable<MsgRequestUnit> MakeUnits() =>
    [
        new("10301", 1, static () => MsgHero.Instance.ReqHeroList()),
        new("13801", 2, static () => IsOpen(Shake) && MsgShake.Instance.ReqShakeData()),
        new("13201", 3, static () => MsgCampFight.Instance.ReqPersonInfo()),
        new("10451", 4, static () => MsgHeroStarTrain.Instance.ReqHeroStarInfo()),
        new("10811", 5, static () => IsOpen(Arena) && MsgArena.Instance.ReqArenaGetIntegralInfo()),
        new("10813", 6, static () => IsOpen(Arena) && MsgArena.Instance.ReqArenaBattleInfo()),
        new("10701", 7, static () => MsgEmbattle.Instance.ReqEmbattleInfo(0)),
        new("12651", 8, static () => Events.ReqHuoQu()),
        new("14201", 9, static () => MsgRecommendTeam.Instance.Req14201()),
        new("12831", 10, static () => AskOfEvent(XECZ, Events.ReqXiaoEChongZhiHuoQu)),
        new("12841", 11, static () => AskOfEvent(CZFL, Events.ReqChongZhiFanLiHuoQu)),
        new("12899", 12, static () => AskOfEvent(HHQD, Events.RrsQingQiuHaoHuaQianDao)),
        new("12817", 13, static () => AskOfEvent(DLJL, Events.ReqDLJL_dengLuJiangliHuoQu)),
        new("12661", 14, static () => Events.ReqVip_HuoQuZhuangTai()),
        new("12801", 15, static () => EventId(CZJJ) != 0 && Events.ReqCZ_chengZhangJiJinHuoQu()),
        new("12891", 16, static () => AskOfEvent(DJLB, Events.ReqRushLevel12891)),
        new("12895", 17, static () => AskOfOffers(SBJG), static () => AskOfOffers(QYSL)),
        new("12903", 18, static () => AskOfEvent(LJXF_NEW, Events.ReqLJXFData12903)),
        new("12867", 19, static () => AskOfEvent(LJCZ, Events.ReqLeiJiChongZhiHuoQu)),
        new("12687", 20, static () => AskOfEvent(DoubleRecharge, Events.ReqDoubleRechangeInfo)),
        new("12911", 21, static () => AskOfEvent(CJLB, Events.ReqSuperGiftInfo)),
        new("12101", 22, static () => MsgYouJian.Instance.ReqHuoQuYouJian()),
        new("14031", 23, static () => IsOpen(TrialGrounds) && MsgProvingGrounds.Instance.Req14031(false)),
        new("15501", 24, static () => AskOfEvent(NationalWelfare, Events.ReqNationalWelfareInfo)),
        new("15505", 25, static () => AskOfEvent(ChallengeGifts, Events.ReqChallengeInfo)),
        new("12671", 26, static () => AskOfEvent(CJCZJJ, Events.ReqCJCZJJ12671)),
        new("15201", 27, static () => AskOfEvent(Moneytree, Events.ReqMoneyTreeInfo)),
        new("15701", 28, static () => IsOpen(Achievements) && MsgAchievement.Instance.ReqInfo()),
        new("15870", 29, static () => AskOfEvent(MoneyReward, MsgMoneyReward.Instance.ReqMoneyRewardInfo)),
        new("15841", 30, static () => AskOfEvent(LRGF, Events.ReqLimitRechargeInfo)),
        new("16010", 31, static () => MsgCrossAreaDefCar.Instance.Req16010()),
        new("16021", 32, static () => IsOpen(Escorts) && MsgCrossAreaDefCar.Instance.Req16021()),
        new("16071", 33, static () => IsOpen(ClassRoom) && MsgClassRoom.Instance.Req16071()),
    ];

    static bool IsOpen(int function) => ZORUR.GameDataMgr.functionData.IsOpenFunction(function);
    static uint EventId(ActitityType kind) => (uint)ZORUR.GameDataMgr.activityData.GetActivityIDByType(kind);
    static bool AskOfEvent(ActitityType kind, Func<uint, bool> request) => EventId(kind) is var id and not 0 && request(id);

    /// <summary>Both kinds of offers come on one route; the event's row says which of its pages is meant.</summary>
    static bool AskOfOffers(ActitityType kind) => EventId(kind) is var id and not 0 && CfgMgr.Instance.GetActivityCfg((int)id) is { } row
        && Events.ReqSBJGData12895(id, (uint)row.tab_value_type);
}
