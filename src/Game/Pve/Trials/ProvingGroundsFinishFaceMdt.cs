namespace Bannerhall.Game;

[Template("UI/Trials/ProvingGroundsFinishFace")]
public partial class ProvingGroundsFinishUIPanel : PanelBase
{
    [At] public SceneObject place;
}

/// <summary>A run through the trial grounds is over: how far it came, and what that is worth. A tap leads out of the trial grounds.</summary>
[Screen(PanelID.ProvingGroundsFinishFace)]
public sealed partial class ProvingGroundsFinishFaceMdt : MediatorBase<ProvingGroundsFinishUIPanel>
{
    const int FloorText = 50173;

    List<PropUnit> rewardList = [];
    RewardIcons icons = null!;
    int currentLevel;

    public override int needPanelNum => 2;

    /// <param name="floor">The floor that was reached, and not beaten.</param>
    public void SetData(List<PropUnit> rewards, int floor) => (rewardList, currentLevel) = (rewards, floor);

    public override void OnInit()
    {
        icons = new(view.Grid_go, view.place, view.GridScrollView_pn);
        view.bg_go.OnTap(static () =>
        {
            Screens.CloseProvingGroundsFinishFace();
            Screens.CloseProvingGroundsFightingFace();
            MsgProvingGrounds.Instance.Req14031(true);
        });
    }

    public override void OnOpen()
    {
        view.CurrentLevel_txt.Text = Text(FloorText, Math.Min(currentLevel, TrialFloor.Highest));      // above the last one there is nothing to reach
        view.ChuangGuan_txt.Text = Text(FloorText, currentLevel - 1);
        view.GridScrollView_pn.Depth = view.depth + 1;
        icons.Show([.. rewardList.Select(static reward => new Items(reward.id, reward.num))]);
    }
}
