using Bannerhall.Game;
using Bannerhall.LocalServer;
using static Bannerhall.Game.ActitityType;

namespace Bannerhall.Year;

// Events: their gifts, their draws as far as they cost nothing, and what is exchanged for the finds.
sealed partial class YearPlayer
{
    const int CardsOfTurn = 4;

    void TakePart(RunningEvent run)
    {
        switch (run.Type)
        {
            case DLJL: Do(new Request12819 { activityID = run.Id }); break;
            case DJLB:
                foreach (var row in world.Tables.All<JSCActivityRushlevelGiftCfg>().Values) Do(new Request12893 { activityID = run.Id, lv = (uint)row.level });
                break;
            case JNH: Do(new Request12705 { aID = run.Id }); break;
            case NationalWelfare: Do(new Request15503 { activityID = run.Id }); break;
            case CZJJ when player.Gold >= 1000 + GoldKept || player.RecordOf(run).Taken.Count > 0:
                Do(new Request12803());
                foreach (var row in world.Tables.All<JSCGrowthFundCfg>().Values.Where(row => row.needlv <= player.Level))
                    Do(new Request12805 { fundID = (uint)row.needlv });
                break;
            case LJCZ or RCLJCZ:
                foreach (var row in world.Tables.All<JSCRebateTotalCfg>().Values.Where(row => row.activityID == run.Id))
                    Do(new Request12869 { activityID = run.Id, goldNum = (uint)row.TotalRecharge });
                break;
            case CZFL:
                foreach (var row in world.Tables.All<JSCRebateCfg>().Values.Where(row => row.activityID == run.Id))
                    Repeat(() => Do(new Request12843 { activityID = run.Id, goldNum = (uint)row.SingleRecharge }), row.times);
                break;
            case HHQD:
                foreach (var row in world.Tables.All<JSCSuperDailySignCfg>().Keys) Do(new Request12901 { activityID = run.Id, rewardID = (uint)row });
                break;
            case Moneytree:
                Repeat(() => Do(new Request15203 { activityID = run.Id, type = 1 }), 100);
                foreach (var row in Dearest<JSCMoneytreeExchangeCfg>(row => row.activityID == run.Id, static row => row.needItemNum))
                    Repeat(() => Do(new Request15205 { activityID = run.Id, id = (uint)row.id, times = 1 }), 20);
                break;
            case OpenEgg:
                foreach (var egg in Dearest<JSCGoldenEggsCfg>(row => row.aid == run.Id, static row => row.need_hanmers))
                    Repeat(() => Do(new Request12927 { activityID = run.Id, eggID = (uint)egg.id }), 100);
                foreach (var box in world.Tables.All<JSCGoldenEggsHammerCfg>().Keys) Do(new Request12928 { activityID = run.Id, boxID = (uint)box });
                break;
            case youhui_zhuanpan:
                Repeat(() => Do(new Request30100 { activityID = (int)run.Id }), 100);
                foreach (var box in world.Tables.All<JSCDiscountTurntableRewardBoxCfg>().Keys) Do(new Request30103 { activityID = (int)run.Id, id = box });
                break;
            case ActitityType.LuckyDraw:
                Do(new Request14307 { aid = run.Id });
                Repeat(() =>
                {
                    var isTurned = false;
                    for (var card = 1u; card <= CardsOfTurn; card++) isTurned |= Do(new Request14309 { aid = run.Id, site = card });
                    Do(new Request14311 { aid = run.Id });
                    return isTurned && Do(new Request14303 { aid = run.Id });
                }, 100);
                break;
            case XFPH:
                foreach (var row in Dearest<JSCExpenseRankExchangeCfg>(row => row.activityID == run.Id, static row => row.needItemNum))
                    Repeat(() => Do(new Request12925 { activityID = run.Id, type = (uint)row.id }), 20);
                break;
            case HolidayRechange:
                foreach (var row in Dearest<JSCActivityExchangeCfg>(row => row.activityID == run.Id, static row => row.needItemNum_1))
                    Repeat(() => Do(new Request15511 { activityID = run.Id, exchangeID = (uint)row.id, times = 1 }), 20);
                break;
        }
    }

    IEnumerable<T> Dearest<T>(Func<T, bool> isOffered, Func<T, int> price)
        where T : JsCfgBase, new() => world.Tables.All<T>().Values.Where(isOffered).OrderByDescending(price);
}
