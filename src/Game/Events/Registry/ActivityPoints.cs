using static Bannerhall.Game.ActitityType;
using static Bannerhall.Game.NotifyType;

namespace Bannerhall.Game;

/// <summary>The red point of each kind of activity. It shows while something of the kind waits, and goes with the activity.</summary>
public static class ActivityPoints
{
    static readonly IReadOnlyDictionary<ActitityType, NotifyType> all = new Dictionary<ActitityType, NotifyType>
    {
        [XECZ] = NT_XiaoECHongZhiFree, [CZFL] = NT_ChongZhiFanLiFree, [DLJL] = NT_DengLuJiangLiFree, [CZJJ] = NT_ChengZhangJiJingFree,
        [CJCZJJ] = NT_ChaoJiChengZhangJiJing, [DJLB] = NT_RushLevel, [SBJG] = NT_ShuaBaoJiuGuan, [QYSL] = NT_QiYuanSongLi, [HHQD] = NT_HaoHuaQianDao,
        [LJCZ] = NT_LeiJiChongZhi, [RCLJCZ] = NT_LeiJiChongZhi, [LJXF_NEW] = NT_LeiJiXiaoFei, [XFPH] = NT_XFPH, [DoubleRecharge] = NT_DoubleRechange,
        [JBFBSB] = NT_JBFBSB, [JYFBSB] = NT_JYFBSB, [ZBJLSB] = NT_ZBJLSB, [BWJYSB] = NT_BWJYSB, [BWJLSB] = NT_BWJLSB, [GKCCSB] = NT_GKCCSB,
        [JJZW] = NT_JingJiZhiWang, [JYTZ] = NT_JingYingTiaoZhan, [ZXTZ] = NT_ZhuXianTiaoZhan, [DBTZ] = NT_DuoBaoTiaoZhan, [XSZK] = NT_XianShiZheKou,
        [NationalWelfare] = NT_NationalWelfare, [ChallengeGifts] = NT_ChallengeGifts, [KingInvestment] = NT_KingInvestment,

        // Their handlers show it, and it goes with the activity.
        [Moneytree] = NT_MoneyTree, [LuckyDraw] = NT_LuckyDraw, [XSBX_NEW] = NT_LimitedChest, [XSBX_OLD] = NT_LimitedChest,
        [RaidersTurntable] = NT_RaidersWheel, [youhui_zhuanpan] = NT_DiscountWheel, [jifen_rank_single] = NT_PointsRank,
        [jifen_rank_cross] = NT_PointsRankOfAll,
    };

    public static IEnumerable<NotifyType> All => all.Values.Distinct();
    public static NotifyType Of(ActitityType kind) => all[kind];
    public static bool IsWaiting(ActitityType kind) => ZORUR.GameDataMgr.activityData.GetActivityRedPoint(kind);

    public static void Show(ActitityType kind)
    {
        if (all.TryGetValue(kind, out var point)) ZORUR.NotifyMgr.Notify(point, all.Any(it => it.Value == point && IsWaiting(it.Key)));
    }
}
