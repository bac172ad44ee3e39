namespace Bannerhall.Game;

[Template("UI/Draws/ActiveMoneyRewatdFace")]
public partial class ActiveMoneyRewardUIPanel : PanelBase
{
    [At("allMoneyRewardShow_pnl")] public Panel all_pnl;
    [At("curMoneyRewardShow_pnl")] public Panel cur_pnl;
}

public sealed class ActiveMoneyRewardFaceView : ActiveMoneyRewardUIPanel;

/// <summary>A reward on show, with a mark when it could be taken at once.</summary>
[Template("UI/Draws/ActiveMoneyRewatdFace", "reward_inicon")]
public sealed partial class BountyRewardItem : ItemBase
{
    [At] SceneObject now_sp;

    InstanceIconItem? icon;

    public void Show(rewardUnit reward)
    {
        (icon ??= new InstanceIconItem(icon_inicon, IconType.Icon_goods)).ShowGoods((int)reward.id, (int)reward.num);
        now_sp.Active = reward.isShowFindIcon;
    }
}

/// <summary>What activating the bounty would bring, and its price.</summary>
[Screen(PanelID.ActiveMoneyRewatdFace)]
public sealed partial class ActiveMoneyRewardFaceMdt : MediatorBase<ActiveMoneyRewardFaceView>, IZUpdate
{
    ListRows<BountyRewardItem>? all, now;
    List<rewardUnit> allRewards = [], nowRewards = [];

    public override int needPanelNum => 3;

    static MoneyRewardData Data => ZORUR.GameDataMgr.moneyRewardData;
    static int Offer => ZORUR.GameDataMgr.vipData.GetRechargeByActivityID(MoneyRewardData.Activity);

    public override void OnInit()
    {
        view.close_sp.OnTap(Screens.CloseActiveMoneyRewardFace);
        view.buy_sp.OnTapOnce(static () => MsgVip.Instance.ReqRecharge((uint)Offer));
        all = new(view.all_wrap, view.reward_inicon, (row, i) => row.Show(allRewards[i]));
        now = new(view.cur_wrap, view.reward_inicon, (row, i) => row.Show(nowRewards[i]));
    }

    public override void OnOpen()
    {
        UpdateWhileOpen(this);
        (view.all_pnl.Depth, view.cur_pnl.Depth) = (view.depth + 1, view.depth + 2);
        While(open: MsgMoneyReward.Told, UpdateView);
        CloseWith(ActitityType.MoneyReward);
        MsgMoneyReward.Instance.ReqMoneyRewardInfo((uint)MoneyRewardData.Activity);
    }

    void UpdateView()
    {
        view.buy_txt.Text = Text(Texts.PriceInYuan, CfgMgr.Instance.GetVipRechargeCfg(Offer)?.rmb);
        JSUtil.SetButtonState(view.buy_sp.Object, Data.openOrNot == 0);
        (allRewards, nowRewards) = (Data.GetRewardForShow(MoneyRewardData.rewardShowType.all), Data.GetRewardForShow(MoneyRewardData.rewardShowType.cur));
        all!.Show(allRewards.Count, isKept: true);
        now!.Show(nowRewards.Count, isKept: true);
    }

    public void ZUpdate()
    {
        if (Data.realEndTime != 0 && Data.realEndTime >= ZAD.TimeMgr.serverTime)
            view.lastDays_txt.Text = Text(Texts.BountyTimeLeft) + JSUtil.FormatStrTime_single((uint)Draws.Left(Data.realEndTime));
    }
}
