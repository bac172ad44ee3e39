namespace Bannerhall.Game;

[Template("UI/Trials/KruunnuRewards")]
public partial class RidereRewardsUIPanel : PanelBase;

/// <summary>Everything that a sweep of the tower has brought.</summary>
[Screen(PanelID.KruunnuRewards, "KruunnuRewardsFaceMdt")]
public sealed partial class KruunnuRewardsFaceMdt : MediatorBase<RidereRewardsUIPanel>
{
    const int Small = 50332, Large = 50333, Super = 50334;

    ListRows<TowerRewardsItem> rows = null!;
    List<RidereSweepData.Reward[]> rewardDatas = [];
    Action? call;

    public override int needPanelNum => 10;

    /// <param name="closed">What follows when the player has seen it.</param>
    public void SetData(Action? closed) => call = closed;

    public override void OnInit()
    {
        rows = new(view.Grid_wrap, view.item_go, (row, i) => row.Show(rewardDatas[i]));
        view.Ensure_go.OnTap(Screens.CloseKruunnuRewardsFaceMdt);
    }

    public override void OnOpen()
    {
        var swept = ZORUR.GameDataMgr.ridereData.ridereSweepData;
        view.Panel_pn.Depth = view.depth + 1;
        rewardDatas = [.. swept.rewardList.Chunk(TowerRewardsItem.Size)];
        rows.Show(rewardDatas.Count);
        view.baoji1_txt.Text = Text(Small, swept.small);
        view.baoji2_txt.Text = Text(Large, swept.large);
        view.baoji3_txt.Text = Text(Super, swept.super);
    }

    public override void OnClose()
    {
        var closed = call;
        call = null;
        closed?.Invoke();
    }
}

/// <summary>Five rewards side by side.</summary>
[Template("UI/Trials/KruunnuRewards", "item_go")]
public sealed partial class TowerRewardsItem : ItemBase
{
    public const int Size = 5;

    InstanceIconItem[] icons = [];

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icons = [.. viewGO.Transform.Children.Select(static place => new InstanceIconItem(place, IconType.Icon_goods))];
    }

    public void Show(RidereSweepData.Reward[] rewards) => Fill(icons, rewards,
        static (slot, reward) => slot.SetIconType(reward.itemId, _ => slot.GoodsIcon!.SetGoodNum(JSUtil.NumToString(reward.itemNum, 2))));
}
