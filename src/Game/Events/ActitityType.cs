/*
 * Gives names to the numbers in the activity table's "type" column. The numbers are written out
 * and have gaps, so a member's value must match the table, whatever its place here.
 */
namespace Bannerhall.Game;

/// <summary>Kinds of timed activities; the column "type" of the activity table.</summary>
public enum ActitityType
{
    /// <summary>
    /// A field that is not set holds 0, which has no name here, so it does not equal None.
    /// </summary>
    None = -1,
    JNH = 2, YK = 3, CZJJ = 5, XECZ = 8, ZLBP = 9, SGDMX = 10, XSBX_NEW = 11, XSBX_OLD = 12, BCS = 14, HHQD = 19,
    CJLB = 35, XFPH = 37, LuckyDraw = 38, OpenEgg = 39, KingInvestment = 40, SoulBox = 42, RaidersTurntable = 43,
    DoubleRecharge = 44, Moneytree = 45, HolidayActivity = 100,
    GrabInServerShopping = 201, GrabInServerArea = 202, Facebook = 204,
    LRGF = 308, AllianceRank = 309, RechargeRank_Normal = 310, RechargeRank_Kuafu = 311, MoneyReward = 312, RichInWorld = 313,
    youhui_zhuanpan = 314, jifen_rank_single = 315, jifen_rank_cross = 316, CustomMadeGift = 317,
}
