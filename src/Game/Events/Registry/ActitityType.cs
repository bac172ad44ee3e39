namespace Bannerhall.Game;

/// <summary>Kinds of timed activities; the column "type" of the activity table.</summary>
public enum ActitityType
{
    None = -1,

    // Welfare and counted rewards, in the events hub.
    PTHD = 1, JNH = 2, YK = 3, VIPLB = 4, CZJJ = 5, DLJL = 6, CZFL = 7, XECZ = 8, ZLBP = 9, SGDMX = 10, XSBX_NEW = 11, XSBX_OLD = 12, LJCZ = 13, BCS = 14,
    XSTL = 15, DJLB = 16, SBJG = 17, RCLJCZ = 18, HHQD = 19,

    // More for the same: copper, experience, stones, treasures, refining, daily challenges.
    JBFBSB = 20, JYFBSB = 21, ZBJLSB = 22, BWJYSB = 23, BWJLSB = 24, GKCCSB = 25,

    JJZW = 26, ZXTZ = 27, JYTZ = 28, DBTZ = 29, XSZK = 30, LJXF_NEW = 31, LJXF_NORMAL = 32, QYSL = 33, JHM = 34, CJLB = 35, XFPH = 37,
    LuckyDraw = 38, OpenEgg = 39, KingInvestment = 40, CJCZJJ = 41, SoulBox = 42, RaidersTurntable = 43, DoubleRecharge = 44, Moneytree = 45,

    HolidayActivity = 100, NationalWelfare = 101, ChallengeGifts = 102, HolidayGifts = 103, HolidayRechange = 104,

    GrabInServerShopping = 201, GrabInServerArea = 202, CZFL_MYCARD = 203, Facebook = 204,

    oneOpenServiceRank = 301, twoOpenServiceRank = 302, threeOpenServiceRank = 303, fourOpenServiceRank = 304, fiveOpenServiceRank = 305,
    sixOpenServiceRank = 306, sevenOpenServiceRank = 307,
    LRGF = 308, AllianceRank = 309, RechargeRank_Normal = 310, RechargeRank_Kuafu = 311, MoneyReward = 312, RichInWorld = 313,
    youhui_zhuanpan = 314, jifen_rank_single = 315, jifen_rank_cross = 316, CustomMadeGift = 317,
}

/// <summary>The times of day that give stamina; the numbers are rows of the activity table.</summary>
public enum TimeLimitActivityID { NONE = 0, ACTIVE_ID_15 = 15, ACTIVE_ID_16 = 16, ACTIVE_ID_17 = 17, ACTIVE_ID_18 = 18 }

/// <summary>Panels of the events hub.</summary>
public enum ActivityFaceType
{
    normal, yueka, jijin, vip, xecz, shuangbei, shuangbeifuben, shuangbeijingjichang, xiaofeipaihang, jihuoma, mianfeitili,
}
