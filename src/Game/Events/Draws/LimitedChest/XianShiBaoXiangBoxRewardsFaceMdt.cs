namespace Bannerhall.Game;

[Template("UI/Draws/XianShiBaoXiangBoxRewards")]
public partial class XianShiBaoXiangBoxRewardsUIPanel : PanelBase;

/// <summary>What a box for points holds, and the button that claims it.</summary>
[Screen(PanelID.XianShiBaoXiangBoxRewards, "XianShiBaoXiangBoxRewardFace", Field = "xianshibaoxiangBoxRewardsMdt")]
public sealed partial class XianShiBaoXiangBoxRewardsFaceMdt : MediatorBase<XianShiBaoXiangBoxRewardsUIPanel>
{
    const int Ready = 1, Claimed = 2;

    InstanceIconItem[] icons = [];
    int state, boxId, activityId;

    public override int needPanelNum => 1;

    /// <param name="state">0 not reached, 1 ready, 2 claimed.</param>
    public void SetData(int state, int boxId, int activityId) => (this.state, this.boxId, this.activityId) = (state, boxId, activityId);

    public override void OnInit()
    {
        icons = [.. view.Grid_grd.Transform.Children.Select(static place => new InstanceIconItem(place, IconType.Icon_goods))];
        view.Button_ok_sp.OnTap(() =>
        {
            MsgXianShiBaoXiang.Instance.Req12861(activityId, boxId);
            Screens.CloseXianShiBaoXiangBoxRewardFace();
        });
    }

    public override void OnOpen()
    {
        if (CfgMgr.Instance.GetSpecialBoxCfg(boxId) is { } row)
            foreach (var (i, (icon, (item, count))) in icons.Zip([(row.itemID_1, row.itemNum_1), (row.itemID_2, row.itemNum_2), (row.itemID_3, row.itemNum_3)])
                .Index())
                icon.Show(new Items((uint)item, (uint)count), goods =>
                {
                    goods.SetName(isShow: true);
                    if (i == 0) goods.SetChouKa(CfgMgr.Instance.GetItemCfg(item)?.level ?? 0);      // the best of them has a frame of its own
                });
        view.Label_btn_txt.Text = Text(state == Claimed ? Texts.ChestIsClaimed : Texts.ClaimChest);
        JSUtil.SetButtonState(view.Button_ok_sp.Object, state == Ready);
    }
}
