namespace Bannerhall.Game;

// Two cards that pay gold each day.
partial class HuoDongFaceMdt
{
    const int CommonCard = 1, AdvancedCard = 2, Buy = 60126, Renew = 60127, Claim = 60128, DaysLeft = 60130, GoldText = 60131, Price = 60132;

    void InitMonthCards()
    {
        view.Btn_PTLingQu_sp.OnTap(static () => MsgActivity.Instance.ReqLingQu(CommonCard));
        view.Btn_CZLingQu_sp.OnTap(static () => MsgActivity.Instance.ReqLingQu(AdvancedCard));
        view.Btn_PTgouMai_sp.OnTapOnce(static () => MsgVip.Instance.ReqRecharge(CommonCard));
        view.Btn_CZgouMai_sp.OnTapOnce(static () => MsgVip.Instance.ReqRecharge(AdvancedCard));
        ZORUR.NotifyMgr.CreatNotifyTemplateMC(view.Btn_PTLingQu_sp.Object, 80, NotifyType.NT_HuoDong_PTYueKa, 100, 30, 0);
        ZORUR.NotifyMgr.CreatNotifyTemplateMC(view.Btn_CZLingQu_sp.Object, 80, NotifyType.NT_HuoDong_ZZYueKa, 100, 30, 0);
    }

    void upDataYueKa()
    {
        ShowCard(CommonCard, Activities.commonStart, Activities.commonLeftDays, Activities.commonCanGet, view.Btn_PTgouMai_sp, view.btn_PTGouMai_txt,
            view.Btn_PTLingQu_sp, view.btn_PTLingQu_txt,
            view.PT_jinRiShengYu_txt, view.PT_jinRiLingQu_txt, view.PT_huaFei_txt, view.PT_huoDeYuanBao_txt, view.PT_tianShu_txt, view.PT_yuanBao_txt);
        ShowCard(AdvancedCard, Activities.advanceStart, Activities.advanceLeftDays, Activities.advanceCanGet, view.Btn_CZgouMai_sp, view.btn_CZGouMai_txt,
            view.Btn_CZLingQu_sp, view.btn_CZLingQu_txt,
            view.CZ_jinRiShengYu_txt, view.CZ_jinRiLingQu_txt, view.CZ_huaFei_txt, view.CZ_huoDeYuanBao_txt, view.CZ_tianShu_txt, view.CZ_yuanBao_txt);
        ShowTabs(isKept: true);
    }

    static void ShowCard(int card, uint start, uint days, uint canGet, Sprite buy, Label buyText, Sprite claim, Label claimText, Label left, Label today,
        Label price, Label gold, Label length, Label daily)
    {
        var isActive = start == 1;
        (buy.Object.Active, claim.Object.Active) = (!isActive || days == 0, isActive && days != 0);
        (left.Object.Active, today.Object.Active, price.Object.Active) = (isActive, isActive, buy.Object.Active);
        buyText.Text = Text(isActive ? Renew : Buy);
        claimText.Text = Text(canGet == 1 ? Claim : Texts.RewardIsClaimed);
        JSUtil.SetButtonState(claim.Object, canGet == 1);
        if (CfgMgr.Instance.GetVipRechargeCfg(card) is not { } row) return;
        (left.Text, today.Text, price.Text) = (Text(DaysLeft, days), Text(GoldText, row.reward_num), Text(Price, row.rmb));
        (gold.Text, length.Text, daily.Text) = ($"{row.gold}", $"{row.activeDay}", $"{row.reward_num}");
    }
}
