namespace Bannerhall.Game;

// The growth funds: bought once, paid out level by level.
partial class HuoDongFaceMdt
{
    const int Taken = 60201, Waiting = 60202,
        VipTooLow = 80042;
    const uint SuperFundOffer = 24;
    const string UnknownWorth = "980";

    bool IsSuperFund => Activities.curSeleteType == ActitityType.CJCZJJ;

    void InitFunds() => view.CZ_Btn_gouMai_sp.OnTap(czjjGouMai);

    void setChengZhang()
    {
        view.czjjbg_sp.SpriteName = IsSuperFund ? "haohuajijinpic" : "CZJJbgpic";
        if (IsSuperFund) MsgActivity.Instance.ReqCJCZJJ12671(CurrentId);
        else MsgActivity.Instance.ReqCZ_chengZhangJiJinHuoQu();
        upDataChengZhangJiJin();
    }

    void upDataChengZhangJiJin()
    {
        ShowTabs(isKept: true);
        if (curActivityUnit is not { activityFaceType: ActivityFaceType.jijin } fund) return;
        tasklist = fund.GetHaveSortTaskList();
        var isBought = (IsSuperFund ? Activities.superGrowUpFundStatus : Activities.growUpFundStatus) == 1;
        (view.luxury_go.Active, view.growup_go.Active) = (IsSuperFund, !IsSuperFund);
        (view.lingQuZhuangTai_go.Active, view.gouMaiTiaoJian_go.Active) = (!IsSuperFund && isBought, !IsSuperFund && !isBought);
        JSUtil.SetButtonState(view.CZ_Btn_gouMai_sp.Object, !isBought);
        view.buyTips_lb.Text = isBought ? Text(Texts.BoughtAlready) : IsSuperFund
            ? Text(Price, CfgMgr.Instance.GetVipRechargeCfg((int)SuperFundOffer)?.rmb)
            : Text(Texts.Buy);
        if (IsSuperFund)
        {
            view.huoDeHH_txt.Text = $"{Setting(Config.super_fund_total)}";
            view.jiazhiHH_txt.Text = ActivityData.GetJSCSuperGrowthFundCfgByLevel((int)Player.Level) is { } reached
                ? $"{reached.Show_getprice}"
                : UnknownWorth;
            view.xiaoHao_txt.Text = view.huoDe_txt.Text = "";
        }
        else
        {
            var total = tasklist.Sum(static step => step.propNumArr[0]);
            var taken = tasklist.Where(static step => step.buttonState == ActivityButtonState.beenReward).Sum(static step => step.propNumArr[0]);
            (view.xiaoHao_txt.Text, view.huoDe_txt.Text) = (Text(GoldText, $"{Setting(Config.fund_cost)}"), $"{total}");
            (view.yiLing_txt.Text, view.daiLing_txt.Text) = (Text(Taken, taken), Text(Waiting, total - taken));
            view.dangQianDengJi_txt.Text = Text(Texts.VipLevel, Player.VipLevel);
        }
        steps.Show(tasklist.Count);
    }

    void czjjGouMai()
    {
        if (IsSuperFund) MsgVip.Instance.ReqRecharge(SuperFundOffer);
        else if (Player.VipLevel < (long)Setting(Config.fund_vip)) Say(VipTooLow);
        else Offers.Buy(curActivityUnit!.name, Setting(Config.fund_cost), MsgActivity.Instance.ReqCZ_chengZhangJiJinGouMai);
    }
}
