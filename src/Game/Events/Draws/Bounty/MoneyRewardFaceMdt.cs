using static Bannerhall.Game.MoneyRewardData;

namespace Bannerhall.Game;

[Template("UI/Draws/MoneyRewatdFace")]
public partial class MoneyRewardUIPanel : PanelBase
{
    [At("rightPart/rewardScroll")] public Panel reward_pnl;
    [At("moneyRewardUnit")] public SceneObject moneyRewardUnit_obj;
}

public sealed class MoneyRewardFaceView : MoneyRewardUIPanel;

/// <summary>One tier: points, what everybody gets, and what an activated bounty adds.</summary>
[Template("UI/Draws/MoneyRewatdFace", "moneyRewardUnit")]
public sealed partial class MoneyRewardItem : ItemBase
{
    const int Claim = 40204, ClaimMore = 80020;

    [At] SceneObject reward_inicon;

    readonly List<(SceneObject Slot, InstanceIconItem Icon)> baseItemList = [], moneyItemList = [];
    JSCRewardorderItemCfg? curItem;

    static MoneyRewardData Data => ZORUR.GameDataMgr.moneyRewardData;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        reward_inicon.Active = false;
        goto_sp.OnTap(static () => Screens.OpenTaskFace(0));
        receive_sp.OnTap(OnReceiveClick);
    }

    public void Show(JSCRewardorderItemCfg tier)
    {
        curItem = tier;
        needScore_txt.Text = $"{tier.needintegral}";
        var (state, isActive) = (Data.StateOf(tier), Data.openOrNot == 1);
        goto_sp.Object.Active = state == BountyRecord.Unreached;
        receive_sp.Object.Active = state is BountyRecord.Reached or BountyRecord.BaseClaimed;
        received_txt.Object.Active = state == BountyRecord.AllClaimed;
        receive_txt.Text = Text(state == BountyRecord.BaseClaimed ? ClaimMore : Claim);
        select_sp.Alpha = state == BountyRecord.AllClaimed ? 0.7f : 1;
        Fill(baseReward_grd, baseItemList, tier.N_rewards, isClaimed: state > BountyRecord.Reached, isLocked: false);
        Fill(moneyReward_grd, moneyItemList, tier.S_rewards, isClaimed: state > BountyRecord.BaseClaimed,
            isLocked: state < BountyRecord.BaseClaimed || !isActive);
    }

    void Fill(Grid grid, List<(SceneObject Slot, InstanceIconItem Icon)> slots, string rewards, bool isClaimed, bool isLocked)
    {
        var goods = Items.GetItemList(rewards);
        while (slots.Count < goods.Count)
        {
            var slot = reward_inicon.Instantiate(grid.Object);
            slots.Add((slot, new InstanceIconItem(slot.Find("icon_inicon")!, IconType.Icon_goods)));
        }
        foreach (var (i, (slot, icon)) in slots.Index())
        {
            slot.Active = i < goods.Count;
            if (!slot.Active) continue;
            icon.ShowGoods((int)goods[i].id, (int)goods[i].num);
            slot.Find("claimed_sp")!.Active = isClaimed;
            slot.Find("locked_sp")!.Active = isLocked;
        }
        grid.Reposition();
    }

    void OnReceiveClick()
    {
        if (curItem is not { } tier) return;
        if (Data.StateOf(tier) == BountyRecord.BaseClaimed && Data.openOrNot != 1) Screens.OpenActiveMoneyRewardFace();
        else MsgMoneyReward.Instance.ReqReceiveMoneyRewardInfo((uint)tier.activityID, (uint)tier.id);
    }

    public override void OnDestroy()
    {
        foreach (var (_, icon) in baseItemList.Concat(moneyItemList)) icon.Clear();
        baseItemList.Clear();
        moneyItemList.Clear();
        base.OnDestroy();
    }
}

/// <summary>The bounty with all its tiers.</summary>
[Screen(PanelID.MoneyRewatdFace)]
public sealed partial class MoneyRewardFaceMdt : MediatorBase<MoneyRewardFaceView>, IZUpdate
{
    const int Lost = 80012, Mine = 50307, HelpTitle = 80028, HelpText = 80029, Over = 80036;
    const int RowsInView = 5;
    const int UntilNextIsTold = 3;      // seconds: one bounty follows the other

    ListRows<MoneyRewardItem>? tiers;
    bool isFirstOpen, isOver;

    public override int needPanelNum => 3;

    static MoneyRewardData Data => ZORUR.GameDataMgr.moneyRewardData;

    public override void OnInit()
    {
        view.close_sp.OnTap(Screens.CloseMoneyRewardFace);
        view.active_sp.OnTap(Screens.OpenActiveMoneyRewardFace);
        view.findScore_sp.OnTap(static () =>
            Screens.OpenExchangeFace(ExchangeUIData.EXCHANG_TYPE.ET_TO_POINT, (int)ItemData.BOUNTYPOINTS, (int)Data.losePoints));
        view.help_sp.OnTap(static () => Screens.OpenHelpFace(Text(HelpTitle), Text(HelpText)));
        tiers = new(view.reward_wrap, view.moneyRewardUnit_obj, static (row, i) => row.Show(Data.GetRewardList()[i]));
    }

    public override void OnOpen()
    {
        UpdateWhileOpen(this);
        view.reward_pnl.Depth = view.depth + 1;
        (isFirstOpen, isOver) = (true, false);
        While(open: MsgMoneyReward.Told, UpdateView);
        While(open: MsgMoneyReward.ScoreTold, () => MsgMoneyReward.Instance.ReqMoneyRewardInfo((uint)Activity));
        MsgMoneyReward.Instance.ReqMoneyRewardInfo((uint)Activity);
    }

    public override void OnDestroy() => tiers?.Clear();

    void UpdateView()
    {
        ShowDeadline();
        view.lostScore_txt.Text = Text(Lost) + JSUtil.GetGreenTxt($"{Data.losePoints}");
        view.findScore_sp.Object.Active = Data.losePoints > 0;
        view.myScore_txt.Text = Text(Mine) + Data.myPoints;
        var isActive = Data.openOrNot == 1;
        view.actived_tips.Object.Active = view.q_shangjinling.Active = isActive;
        view.active_sp.Object.Active = view.q_shangjinling_jihuo.Active = !isActive;
        var count = Data.GetRewardList().Count;
        tiers!.Show(count, isKept: !isFirstOpen);
        if (isFirstOpen && Data.GetNextReceiveRewardIndex() is > 0 and var next) view.reward_wrap.TopByIndex(next, count, RowsInView, view.reward_pnl);
        isFirstOpen = false;
    }

    void ShowDeadline() => view.deadline_txt.Text = Text(Texts.BountyTimeLeft) + JSUtil.FormatStrTime_single((uint)Draws.Left(Data.realEndTime));

    public void ZUpdate()
    {
        if (isFirstOpen || isOver) return;
        if (Data.realEndTime + UntilNextIsTold >= ZAD.TimeMgr.serverTime)
        {
            ShowDeadline();
            return;
        }
        isOver = true;
        Screens.OpenDialogFace(Text(Over), DialogType.Middle_Sure, [Screens.CloseMoneyRewardFace]);
    }
}
