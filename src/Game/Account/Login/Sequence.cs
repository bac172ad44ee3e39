namespace Bannerhall.Game;

/// <summary>
/// What is asked for after a sign-in. Handlers are called by name: one that has not been written yet asks for nothing, and
/// joins by itself when it is there.
/// </summary>
static class Sequence
{
    const int Arena = 2, Shake = 105, TrialGrounds = 107, Achievements = 68, Escorts = 121, ClassRoom = 124;

    // Kinds of events.
    const int GrowthFund = 5, DailyLogin = 6, RechargeRebate = 7, SmallRecharge = 8, TotalRecharge = 13, LevelGifts = 16, Discounts = 17,
        LuxurySignIn = 19, Spending = 31, Treats = 33, SuperGift = 35, SuperFund = 41, DoubleRecharge = 44, MoneyTree = 45, NationalWelfare = 101,
        ChallengeGifts = 102, RechargeRebateLimit = 308, MoneyReward = 312;

    public static IEnumerable<MsgRequestUnit> MakeUnits() =>
    [
        new("10301", 1, static () => Ask("MsgHero.ReqHeroList")),
        new("13801", 2, static () => IsOpen(Shake) && Ask("MsgShake.ReqShakeData")),
        new("13201", 3, static () => (Features.Ask("campFightData.IsOpenTalk", false) ?? false) && Ask("MsgCampFight.ReqPersonInfo")),
        new("10451", 4, static () => Ask("MsgHeroStarTrain.ReqHeroStarInfo")),
        new("10811", 5, static () => IsOpen(Arena) && Ask("MsgArena.ReqArenaGetIntegralInfo")),
        new("10813", 6, static () => IsOpen(Arena) && Ask("MsgArena.ReqArenaBattleInfo")),
        new("10701", 7, static () => Ask("MsgEmbattle.ReqEmbattleInfo", 0)),
        new("12651", 8, static () => Ask("MsgActivity.ReqHuoQu")),
        new("14201", 9, static () => Ask("MsgRecommendTeam.Req14201")),
        new("12831", 10, static () => AskOfEvent(SmallRecharge, "ReqXiaoEChongZhiHuoQu")),
        new("12841", 11, static () => AskOfEvent(RechargeRebate, "ReqChongZhiFanLiHuoQu")),
        new("12899", 12, static () => AskOfEvent(LuxurySignIn, "RrsQingQiuHaoHuaQianDao")),
        new("12817", 13, static () => AskOfEvent(DailyLogin, "ReqDLJL_dengLuJiangliHuoQu")),
        new("12661", 14, static () => Ask("MsgActivity.ReqVip_HuoQuZhuangTai")),
        new("12801", 15, static () => EventId(GrowthFund) != 0 && Ask("MsgActivity.ReqCZ_chengZhangJiJinHuoQu")),
        new("12891", 16, static () => AskOfEvent(LevelGifts, "ReqRushLevel12891")),
        new("12895", 17, static () => AskOfOffers(Discounts), static () => AskOfOffers(Treats)),
        new("12903", 18, static () => AskOfEvent(Spending, "ReqLJXFData12903")),
        new("12867", 19, static () => AskOfEvent(TotalRecharge, "ReqLeiJiChongZhiHuoQu")),
        new("12687", 20, static () => AskOfEvent(DoubleRecharge, "ReqDoubleRechangeInfo")),
        new("12911", 21, static () => AskOfEvent(SuperGift, "ReqSuperGiftInfo")),
        new("12101", 22, static () => Ask("MsgYouJian.ReqHuoQuYouJian")),
        new("14031", 23, static () => IsOpen(TrialGrounds) && Ask("MsgProvingGrounds.Req14031", false)),
        new("15501", 24, static () => AskOfEvent(NationalWelfare, "ReqNationalWelfareInfo")),
        new("15505", 25, static () => AskOfEvent(ChallengeGifts, "ReqChallengeInfo")),
        new("12671", 26, static () => AskOfEvent(SuperFund, "ReqCJCZJJ12671")),
        new("15201", 27, static () => AskOfEvent(MoneyTree, "ReqMoneyTreeInfo")),
        new("15701", 28, static () => IsOpen(Achievements) && Ask("MsgAchievement.ReqInfo")),
        new("15870", 29, static () => EventId(MoneyReward) is var id and not 0 && Ask("MsgMoneyReward.ReqMoneyRewardInfo", id)),
        new("15841", 30, static () => AskOfEvent(RechargeRebateLimit, "ReqLimitRechargeInfo")),
        new("16021", 32, static () => IsOpen(Escorts) && Ask("MsgCrossAreaDefCar.Req16021")),
        new("16071", 33, static () => IsOpen(ClassRoom) && Ask("MsgClassRoom.Req16071")),
    ];

    static bool Ask(string request, params object?[] arguments) => Features.Request(request, arguments);
    static bool IsOpen(int function) => ZORUR.GameDataMgr.functionData.IsOpenFunction(function);
    static uint EventId(int kind) => Convert.ToUInt32(Features.Find("activityData.GetActivityIDByType", kind) ?? 0u);
    static bool AskOfEvent(int kind, string request) => EventId(kind) is var id and not 0 && Ask("MsgActivity." + request, id);

    /// <summary>Both kinds of offers come on one route; the event's row says which of its pages is meant.</summary>
    static bool AskOfOffers(int kind) =>
        EventId(kind) is var id and not 0 && CfgMgr.Instance.GetActivityCfg((int)id) is { } row && Ask("MsgActivity.ReqSBJGData12895", id, row.tab_value_type);
}
