using static Bannerhall.Game.ActitityType;
using static Bannerhall.Game.ActivityButtonState;
using static Bannerhall.Game.JSUtil;

namespace Bannerhall.Game;

// Each kind of activity keeps its rows in a table of its own, and counts something else.
partial class ActivityTaskUnit
{
    const int Progress = 60205, LevelReached = 60158, TimesLeft = 40836, ExchangedTimes = 50326, RewardsGot = 40873;
    const int RecruitCommon = 1601, RecruitElite = 1602;

    void InitPrivateActivityData()
    {
        switch (activityType)
        {
            case CZJJ: InitGrowthFund(); break;
            case CJCZJJ: InitSuperGrowthFund(); break;
            case DLJL: InitSevenSign(); break;
            case CZFL or CZFL_MYCARD: InitRebate(); break;
            case LJCZ or RCLJCZ: InitRebateTotal(); break;
            case DJLB: InitRushlevelGift(); break;
            case SBJG or QYSL: InitGachaGift(); break;
            case HHQD: InitSuperSign(); break;
            case JJZW or ZXTZ or JYTZ or DBTZ or ChallengeGifts: InitChallengeGifts(); break;
            case XSZK or HolidayGifts: InitHolidayGifts(); break;
            case LJXF_NEW: InitExpenseTotal(); break;
            case XFPH: InitExpenseRank(); break;
            case DoubleRecharge: InitDoubleRechange(); break;
            case NationalWelfare: InitNationalWelfare(); break;
            case HolidayRechange: InitHolidayRechange(); break;
        }
    }

    void UpdateByType()
    {
        switch (activityType)
        {
            case CZJJ: UpdateFund(Activities.growUpFundStatus, maxNum); break;
            case CJCZJJ: UpdateFund(Activities.superGrowUpFundStatus, id); break;
            case DLJL: UpdateSevenSign(); break;
            case CZFL or CZFL_MYCARD: progressStr = GetGreenTxt(FormatUIString(RewardsGot, progress, maxNum)); break;
            case LJCZ or RCLJCZ: Count(activityUnit?.progressTotal, recharge, maxNum); break;
            case DJLB: Count(Player.Level, unfinished, maxNum); break;
            case SBJG or QYSL: Count(activityUnit?.progressTotal, jump, maxNum); break;
            case HHQD: Count(activityUnit?.progressTotal, recharge, id); break;
            case JJZW or ZXTZ or JYTZ or DBTZ or ChallengeGifts: UpdateChallengeGifts(); break;
            case XSZK or HolidayGifts: UpdateHolidayGifts(); break;
            case LJXF_NEW: Count(Player.TotalGold, unfinished, maxNum); break;
            case XFPH:
                ShowProgress();
                buttonState = progress < maxNum ? exchange : beenBuy;
                break;
            case DoubleRecharge: context03 = GetGreenTxt(FormatUIString(TimesLeft, progress)); break;
            case NationalWelfare: UpdateNationalWelfare(); break;
            case HolidayRechange:
                progressStr = GetGreenTxt(FormatUIString(ExchangedTimes, progress, maxNum));
                buttonState = progress < maxNum ? exchange : beenBuy;
                break;
        }
    }

    void InitGrowthFund()
    {
        if (CfgMgr.Instance.GetGrowthFundCfg(id) is not { } row) return;
        Rewards((row.ItemId, row.goldNum));
        maxNum = row.needlv;
        context01 = FormatUIString(LevelReached, row.needlv);
    }

    void InitSuperGrowthFund()
    {
        if (CfgMgr.Instance.GetSuperGrowthFundCfg(id) is not { } row) return;
        Rewards((row.Item1_Id, row.Item1_Num), (row.Item2_Id, row.Item2_Num), (row.Item3_Id, row.Item3_Num));
        maxNum = row.needlv;
        context01 = FormatUIString(LevelReached, row.needlv);
    }

    void UpdateFund(uint status, int rewardID)
    {
        progress = (int)Player.Level;
        ShowProgress();
        SetButton(unfinished, status == 1 ? 1 : 0, rewardID);
    }

    void InitSevenSign()
    {
        if (CfgMgr.Instance.GetSevenSignCfg(id) is not { } row) return;
        Rewards(row.Rewards);
        maxNum = row.date;
        context01 = Labelled(FormatUIString(60204, row.date), row.show_text);
    }

    void UpdateSevenSign()
    {
        var isOpen = Activities.giftState == 1;
        progress = (int)Activities.getedGiftNum + (isOpen ? 1 : 0);
        ShowProgress();
        buttonState = progress < maxNum ? unfinished : isOpen && progress == maxNum ? isCanReward : beenReward;
    }

    void InitRebate()
    {
        if (CfgMgr.Instance.GetRebateCfg(id) is not { } row) return;
        Rewards(row.Rewards);
        (maxNum, pf, paramater1) = (row.times, row.pf, row.SingleRecharge);
        context01 = FormatUIString(60214);
        context02 = Labelled(GetShitYellowColorTxt(FormatUIString(Texts.GoldAmount, row.SingleRecharge)), row.show_text);
    }

    void InitRebateTotal()
    {
        if (CfgMgr.Instance.GetRebateTotalCfg(id) is not { } row) return;
        Rewards(row.Rewards);
        maxNum = row.TotalRecharge;
        context01 = FormatUIString(60203);
        context02 = Labelled(GetShitYellowColorTxt(FormatUIString(Texts.GoldAmount, row.TotalRecharge)), row.show_text);
    }

    void InitGachaGift()
    {
        if (CfgMgr.Instance.GetActivityGachaGiftCfg(id) is not { } row) return;
        Rewards(row.Rewards);
        (maxNum, paramater1, jumpID) = (row.gacha_number, row.gacha_type, activityType == SBJG ? RecruitCommon : RecruitElite);
        context01 = Labelled(FormatUIString(50099) + GetPurpleTxt(row.gacha_text) + GetYellowE1Txt(FormatUIString(50101, row.gacha_number))
            + FormatUIString(60215), row.show_text);
    }

    void InitRushlevelGift()
    {
        if (CfgMgr.Instance.GetActivityRushlevelGiftCfg(id) is not { } row) return;
        Rewards(row.Rewards);
        maxNum = row.level;
        context01 = Labelled(FormatUIString(50106) + GetYellowE1Txt(FormatUIString(50107, row.level)) + GetTaupeBrownTxt(FormatUIString(50100)), row.show_text);
    }

    void InitExpenseTotal()
    {
        if (CfgMgr.Instance.GetExpenseTotalCfg(id) is not { } row) return;
        Rewards(row.Rewards);
        maxNum = row.TotalExpense;
        context01 = Labelled(FormatUIString(50139) + GetYellowE1Txt($"{row.TotalExpense}") + FormatUIString(18), row.show_text == 0 ? "" : $"{row.show_text}");
    }

    void InitSuperSign()
    {
        if (CfgMgr.Instance.GetSuperDailySignCfg(id) is not { } row) return;
        Rewards(row.Rewards);
        maxNum = row.need_goldNum;
        context01 = FormatUIString(50132) + GetShitYellowColorTxt(FormatUIString(50130, row.need_goldNum));
    }

    void InitExpenseRank()
    {
        if (CfgMgr.Instance.GetExpenseRankExchangeCfg(id) is not { } row) return;
        Rewards((row.itemID, row.itemNum));
        (maxNum, paramater1, paramater2, paramater3) = (row.weekLimitNum, row.needItemID, row.needItemNum, row.itemNum);
        context01 = GetYellowE1Txt(FormatUIString(50318, row.needItemNum)) + FormatUIString(50319, CfgMgr.Instance.GetItemCfg(row.needItemID)?.name);
    }

    void InitDoubleRechange()
    {
        if (CfgMgr.Instance.GetActivityDoubleGoldCfg(id) is not { } row) return;
        Rewards((row.itemID1, row.itemNum1));
        (pf, taskID) = (row.pf, row.SingleRecharge);
        context01 = FormatUIString(60214);
        context02 = GetShitYellowColorTxt(FormatUIString(Texts.GoldAmount, row.itemNum1));
        context03 = GetGreenTxt(FormatUIString(TimesLeft, progress));
    }

    void InitNationalWelfare()
    {
        if (CfgMgr.Instance.GetSevenSignCfg(id + activityID * 100) is not { } row) return;
        Rewards(row.Rewards);
        maxNum = row.date;
        (context01, context02) = (FormatUIString(60204, id), row.show_text);
    }

    void UpdateNationalWelfare()
    {
        long taken = Activities.nationalWelfareGetNum;
        var isOpen = Activities.nationalWelfareGetState == 1;
        progress = (int)taken + (isOpen ? 1 : 0);
        ShowProgress();
        buttonState = taken >= id ? beenReward : isOpen && taken == id - 1 ? isCanReward : unfinished;
    }

    void InitChallengeGifts()
    {
        if (CfgMgr.Instance.GetActivitytaskCfg(id) is not { } row) return;
        Rewards((row.rewardID_1, row.rewardNum_1), (row.rewardID_2, row.rewardNum_2), (row.rewardID_3, row.rewardNum_3), (row.rewardID_4, row.rewardNum_4));
        (maxNum, paramater2, taskID, jumpID) = (row.paramater1, row.cid, id, row.jump);
        context01 = CfgMgr.Instance.GetActivityChallengeCfg(row.cid)?.txt ?? "";
    }

    void UpdateChallengeGifts()
    {
        if (!ZORUR.GameDataMgr.taskData.IsHaveTask((uint)taskID)) return;
        var task = ZORUR.GameDataMgr.taskData.GetTaskUnit((uint)taskID)!;
        progress = (int)task.count;
        ShowProgress();
        buttonState = task.state switch
        {
            MissionRecord.Running => jump,
            MissionRecord.Completed => isCanReward,
            MissionRecord.Claimed => beenReward,
            _ => buttonState,
        };
    }

    void InitHolidayGifts()
    {
        if (CfgMgr.Instance.GetActivitytaskCfg(id) is not { } row) return;
        if (CfgMgr.Instance.GetActivityChallengeGoodsCfg(row.paramater1) is { } goods)
        {
            Rewards(goods.Rewards);
            discount = goods.discount;
            context02 = FormatUIString(Texts.GoldAmount, goods.presentprice);
        }
        (maxNum, paramater1, paramater2, taskID) = (row.paramater2, row.paramater1, row.cid, id);
        context = CfgMgr.Instance.GetActivityChallengeCfg(row.cid)?.txt ?? "";
    }

    /// <param name="buy">The order, for when the player has agreed to the price.</param>
    public void Buy(Action buy) =>
        Offers.Buy(CfgMgr.Instance.GetActivityChallengeGoodsCfg(paramater1)?.presentprice ?? 0, buy, [.. propIDArr.Zip(propNumArr)]);

    void UpdateHolidayGifts()
    {
        if (!ZORUR.GameDataMgr.taskData.IsHaveTask((uint)taskID)) return;
        progress = (int)ZORUR.GameDataMgr.taskData.GetTaskUnit((uint)taskID)!.count;
        context01 = context + FormatUIString(50131, progress, maxNum);
        buttonState = progress < maxNum ? buy : beenBuy;
    }

    void InitHolidayRechange()
    {
        if (CfgMgr.Instance.GetActivityExchangeCfg(id) is not { } row) return;
        Rewards((row.itemID, row.itemNum), (row.needItemID_1, row.needItemNum_1), (row.needItemID_2, row.needItemNum_2), (row.needItemID_3, row.needItemNum_3));
        maxNum = row.exchangeTimes;
        context01 = FormatUIString(40846);
    }

    void Count(uint? reached, ActivityButtonState before, int rewardID)
    {
        progress = (int)(reached ?? 0);
        ShowProgress();
        SetButton(before, 1, rewardID);
    }

    void ShowProgress() => progressStr = GetGreenTxt(FormatUIString(Progress, progress, maxNum));

    void Rewards(params ReadOnlySpan<(int Id, int Count)> items)
    {
        for (var i = 0; i < items.Length; i++) (propIDArr[i], propNumArr[i]) = items[i];
    }

    static string Labelled(string text, string? label) => string.IsNullOrEmpty(label) ? text : $"{text}  {label}";
}
