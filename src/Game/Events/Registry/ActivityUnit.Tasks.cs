using static Bannerhall.Game.ActitityType;

namespace Bannerhall.Game;

// What an activity offers: one task for each of its rows.
partial class ActivityUnit
{
    const int WeekPreview = 3;

    void InitPrivateActivityData()
    {
        var cfgs = CfgMgr.Instance;
        switch (activityType)
        {
            case CZJJ: AddTasks(cfgs.GetGrowthFundCfgDic().Values.Select(static row => row.id)); break;
            case CJCZJJ: AddTasks(cfgs.GetSuperGrowthFundCfgDic().Values.Select(static row => row.id)); break;
            case DJLB: AddTasks(cfgs.GetActivityRushlevelGiftCfgDic().Values.Select(static row => row.id)); break;
            case DLJL: AddTasks(cfgs.GetSevenSignCfgDic().Values.Where(row => row.activityID == activityID).Select(static row => row.id)); break;
            case CZFL or CZFL_MYCARD: AddTasks(cfgs.GetRebateCfgDic().Values.Where(row => row.activityID == activityID).Select(static row => row.id)); break;
            case LJCZ or RCLJCZ: AddTasks(cfgs.GetRebateTotalCfgDic().Values.Where(row => row.activityID == activityID).Select(static row => row.id)); break;
            case SBJG or QYSL:
                AddTasks(cfgs.GetActivityGachaGiftCfgDic().Values.Where(row => row.activityId == activityID).Select(static row => row.id));
                break;
            case HHQD: AddTasks(cfgs.GetSuperDailySignCfgDic().Values.Where(row => row.activityID == activityID).Select(static row => row.id)); break;
            case LJXF_NEW: AddTasks(cfgs.GetExpenseTotalCfgDic().Values.Where(row => row.activityID == activityID).Select(static row => row.id)); break;
            case DoubleRecharge:
                AddTasks(cfgs.GetActivityDoubleGoldCfgDic().Values.Where(row => row.activityID == activityID).Select(static row => row.id));
                break;
            case NationalWelfare: AddTasks(Enumerable.Range(1, Math.Max(0, Setting(Config.welfare_days)))); break;
            case XFPH:
                paramater3 = cfgs.GetExpenseRankCfgDic().Values.LastOrDefault(row => row.activityID == activityID && row.type == WeekPreview)?.id ?? paramater3;
                AddTasks(cfgs.GetExpenseRankExchangeCfgDic().Values.Where(row => row.activityID == activityID).Select(static row => row.id));
                break;
            case XECZ:
                var chests = cfgs.GetSmallRechargeCfgDic().Values.Where(row => row.activityID == activityID).ToList();
                paramater1 = chests.LastOrDefault(static row => row.finalReward == 1)?.id ?? paramater1;
                paramater2 = chests.Count > 0 ? chests.Min(static row => row.id) : int.MaxValue;
                break;
            case SoulBox:
                paramater1 = cfgs.GetSuperZhaomuCfgDic().Values.FirstOrDefault(row => row.activity_id == activityID)?.hot_hero ?? paramater1;
                break;
            case Moneytree:
                isHaveExchange = cfgs.GetMoneytreeExchangeCfgDic().Values.Where(row => row.activityID == activityID)
                    .ToDictionary(static row => row.id, static _ => 0);
                break;
            case GKCCSB: doubleContent01 = cfg.Des; break;
            case >= JBFBSB and <= BWJLSB:
                var texts = cfg.Des.Split('_');
                (doubleContent01, doubleContent02) = (texts[0], texts.ElementAtOrDefault(1) ?? "");
                break;
        }
    }

    void AddTasks(IEnumerable<int> ids) => taskList.AddRange(ids.Select(id => new ActivityTaskUnit(activityID, id)));
}
