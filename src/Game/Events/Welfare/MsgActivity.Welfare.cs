namespace Bannerhall.Game;

// Month cards, growth funds, VIP gifts, gift codes and free stamina.
partial class MsgActivity
{
    const int LastWithNext = 17;
    const uint AdvancedCard = 2;

    public bool ReqHuoQu() => Sent(new Request12651());
    public void ReqLingQu(uint type) => Claim(new Request12653 { type = type });
    public bool ReqCZ_chengZhangJiJinHuoQu() => Sent(new Request12801());
    public void ReqCZ_chengZhangJiJinGouMai() => Send(new Request12803());
    public void ReqCZ_chengZhangJiJinLingQu(uint fundID) => Claim(new Request12805 { fundID = fundID });
    public bool ReqCJCZJJ12671(uint activityID) => Sent(new Request12671 { activityID = activityID });
    public void ReqCJCZJJ12673(uint id, uint activityID) => Claim(new Request12673 { id = id, activityID = activityID });
    public bool ReqVip_HuoQuZhuangTai() => Sent(new Request12661());
    public void ReqVip_LingQuMeiRi(uint vipLv) => Claim(new Request12663 { vipLv = vipLv });
    public void ReqVip_LingQuMeiZhou(uint vipLv) => Claim(new Request12665 { vipLv = vipLv });
    public void ReqJHM12909(uint activityID, string giftCode) => Claim(new Request12909 { activityID = activityID, giftCode = giftCode });

    /// <param name="index">The meal, from 1 to 4.</param>
    public void ReqReceiveStrengthAndEnergy(uint index) => Send(new Request13401 { index = index });

    void ListenToWelfare()
    {
        On<Response12651>(huoQuYueKa);
        On<Response12653>(lingQuYueKa);
        On<Response12801>(chengZhangJiJinHuoQu);
        On<Response12803>(chengZhangJiJinGouMai);
        On<Response12805>(chengZhangJiJinLingQu);
        On<Response12671>(static message =>
        {
            if (message.Body<Response12671>() is { } answer) TakeSuperFund(answer);
            GrowthFundTold.Raise();
        });
        On<Push12672>(static message =>
        {
            if (message.Body<Push12672>() is not { } news) return;
            TakeSuperFund(news);
            GrowthFundTold.Raise();
        });
        On<Response12673>(static message =>
        {
            if (message.Body<Response12673>() is not { } answer) return;
            Activities.GetActivityUnit(ActitityType.CJCZJJ)?.updateHaveReward(answer.gotIDs);
            ActivityPoints.Show(ActitityType.CJCZJJ);
            GrowthFundTold.Raise();
            Prizes.Show(answer.itemList);
        });
        On<Response12661>(vip_huoQuZhuangTai);
        On<Response12663>(message =>
        {
            if (message.code != 0) return;
            Prizes.Show(message.Body<Response12663>()?.itemList);
            ReqVip_HuoQuZhuangTai();
        });
        On<Response12665>(message =>
        {
            if (message.code != 0) return;
            if (message.Body<Response12665>() is { itemList: { } items }) Prizes.Show(items);
            ReqVip_HuoQuZhuangTai();
        });
        On<Response12909>(static message =>
        {
            if (message.code == 0) Prizes.Show(message.Body<Response12909>()?.itemList);
            CodeRedeemed.Raise();
        });
        On<Response13401>(static message =>
        {
            if (message is not { code: 0, self: Request13401 ask }) return;
            var meal = ActivityData.ReceiveSETimepartToId(ask.index);
            Prizes.Show([(ItemData.POWER, ActivityData.IsRewardStrength(meal) ? (uint)Activities.REWARD_STRENGTH : 0),
                (ItemData.ENERGY, ActivityData.IsRewardEnergy(meal) ? (uint)Activities.REWARD_ENERGY : 0)]);
        });
        On<Push13402>(PushReceiveStrengthAndEnergy);
    }

    static void huoQuYueKa(ServerMessage message)
    {
        if (message.Body<Response12651>() is not { } cards) return;
        (Activities.commonStart, Activities.commonLeftDays, Activities.commonCanGet) = (cards.commonStart, cards.commonLeftDays, cards.commonCanGet);
        (Activities.advanceStart, Activities.advanceLeftDays, Activities.advanceCanGet) = (cards.advanceStart, cards.advanceLeftDays, cards.advanceCanGet);
        ZORUR.NotifyMgr.Notify(NotifyType.NT_HuoDong_PTYueKa, cards.commonCanGet == 1, 0);
        ZORUR.NotifyMgr.Notify(NotifyType.NT_HuoDong_ZZYueKa, cards.advanceCanGet == 1, 0);
        MonthCardTold.Raise();
    }

    void lingQuYueKa(ServerMessage message)
    {
        if (message.Body<Response12653>() is not { } answer || message.self is not Request12653 ask) return;
        ReqHuoQu();
        if (ask.type == AdvancedCard)
        {
            Activities.advanceCanGet = 0;
            ZORUR.NotifyMgr.Notify(NotifyType.NT_HuoDong_ZZYueKa, false, 0);
        }
        else if (ask.type == 1)
        {
            Activities.commonCanGet = 0;
            ZORUR.NotifyMgr.Notify(NotifyType.NT_HuoDong_PTYueKa, false, 0);
        }
        Prizes.Show([(ItemData.GOLD, answer.goldNum)]);
        MonthCardTold.Raise();
    }

    static void chengZhangJiJinHuoQu(ServerMessage message)
    {
        if (message.Body<Response12801>() is { } answer)
        {
            Activities.growUpFundStatus = answer.growUpFundStatus;
            Activities.GetActivityUnit(ActitityType.CZJJ)?.updateHaveReward(answer.getedFunds);
            ActivityPoints.Show(ActitityType.CZJJ);
        }
        GrowthFundTold.Raise();
    }

    void chengZhangJiJinGouMai(ServerMessage message)
    {
        if (message.code != 0) return;
        Activities.growUpFundStatus = 1;
        ActivityPoints.Show(ActitityType.CZJJ);
        Say(Texts.Bought);
        ReqCZ_chengZhangJiJinHuoQu();
    }

    void chengZhangJiJinLingQu(ServerMessage message)
    {
        if (message.code != 0 || message.self is not Request12805 ask) return;
        var step = Activities.GetActivityUnit(ActitityType.CZJJ)?.taskList.Find(task => task.maxNum == ask.fundID);
        Prizes.Show([(ItemData.GOLD, (uint)(step == null ? 0 : CfgMgr.Instance.GetGrowthFundCfg(step.id)?.goldNum ?? 0))]);
        ReqCZ_chengZhangJiJinHuoQu();
    }

    static void TakeSuperFund(SuperFundRecord fund)
    {
        Activities.superGrowUpFundStatus = fund.status;
        Activities.GetActivityUnit(ActitityType.CJCZJJ)?.updateHaveReward(fund.gotIDs);
        ActivityPoints.Show(ActitityType.CJCZJJ);
    }

    /// <summary>The gift of the current level waits until it is taken, the next level's stands beside it. Each week every level sells one.</summary>
    static void vip_huoQuZhuangTai(ServerMessage message)
    {
        if (message.Body<Response12661>() is { } vip)
        {
            var (daily, weekly) = (Activities.vipRiLiBaoList, Activities.vipZhouLiBaoList);
            weekly.Clear();
            daily.Clear();
            bool isDaily = false, isWeekly = false;
            var bought = vip.gettedWeekGiftID ?? [];
            foreach (var row in CfgMgr.Instance.GetVipGiftCfgDic().Values)
            {
                long level = row.VipLv, last = vip.lastDayGiftVipLv;
                if (level >= 0 && bought.Contains((uint)level)) weekly.Add(Gift(VipItem.Taken));
                else if (!string.IsNullOrEmpty(row.weekGiftForShow))
                {
                    weekly.Add(Gift(level > vip.curVipLv ? VipItem.TooLow : VipItem.Open));
                    isWeekly |= level <= vip.curVipLv;
                }
                if (level == last)
                {
                    daily.Add(Gift(vip.todayLastGiftVipLv == -1 ? VipItem.Open : VipItem.Taken));
                    isDaily |= vip.todayLastGiftVipLv == -1 && last <= LastWithNext;
                }
                if (last <= LastWithNext && level == last + 1)
                {
                    daily.Add(Gift(level > vip.curVipLv ? VipItem.TooLow : VipItem.Open));
                    isDaily |= level <= vip.curVipLv;
                }

                VipItem Gift(int state) => new() { jiangLiItem = row, zhuangTai = state };
            }
            daily.Sort(static (a, b) => a.jiangLiItem.VipLv.CompareTo(b.jiangLiItem.VipLv));
            Activities.isEveryDay = isDaily;
            ZORUR.NotifyMgr.Notify(NotifyType.NT_VIPLiBaoFree, isDaily, 0);
            ZORUR.NotifyMgr.Notify(NotifyType.NT_VIPMeiZhouFree, isWeekly && Activities.isEveryWeek, 0);
        }
        VipGiftsTold.Raise();
    }

    static void PushReceiveStrengthAndEnergy(ServerMessage message)
    {
        if (message.Body<Push13402>() is not { } news) return;
        var meal = ActivityData.ReceiveSETimepartToId(news.index);
        if (meal == TimeLimitActivityID.NONE || Activities.GetLimitActivityUnit(meal) is not { } unit) return;
        unit.receiveState = news.gainFlag;
        MealsTold.Raise();
        ZORUR.NotifyMgr.Notify(NotifyType.NT_ReceiveStrenthgAndEnergy, Activities.CanReceiveStrengthAndEnergy(meal), 0);
    }
}
