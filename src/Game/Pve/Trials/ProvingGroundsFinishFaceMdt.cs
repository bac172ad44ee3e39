namespace Bannerhall.Game;

[Template("UI/Trials/ProvingGroundsFinishFace")]
public partial class ProvingGroundsFinishUIPanel : PanelBase
{
    [At] public SceneObject bg_go;
    [At] public Label CurrentLevel_txt, ChuangGuan_txt;
    [At] public Grid Grid_go;
}

/// <summary>A run through the trial grounds is over: how far it came, and what that is worth. A tap leads out of the trial grounds.</summary>
[Screen(PanelID.ProvingGroundsFinishFace)]
public sealed partial class ProvingGroundsFinishFaceMdt : MediatorBase<ProvingGroundsFinishUIPanel>
{
    const int FloorText = 50173;

    List<PropUnit> rewardList = [];
    InstanceIconItem[] icons = [];
    int currentLevel;

    public override int needPanelNum => 2;

    /// <param name="floor">The floor that was reached, and not beaten.</param>
    public void SetData(List<PropUnit> rewards, int floor) => (rewardList, currentLevel) = (rewards, floor);

    public override void OnInit()
    {
        icons = [.. view.Grid_go.Transform.Children.Select(static place => new InstanceIconItem(place, IconType.Icon_goods))];
        view.bg_go.OnTap(static () =>
        {
            ZORUR.FaceCenter.CloseProvingGroundsFinishFace();
            ZORUR.FaceCenter.CloseProvingGroundsFightingFace();
            MsgProvingGrounds.Instance.Req14031(true);
        });
    }

    public override void OnOpen()
    {
        view.CurrentLevel_txt.Text = JSUtil.FormatUIString(FloorText, currentLevel);
        view.ChuangGuan_txt.Text = JSUtil.FormatUIString(FloorText, currentLevel - 1);
        for (var i = 0; i < icons.Length; i++)
        {
            icons[i].mTransform!.Object.Active = i < rewardList.Count;
            if (i >= rewardList.Count) continue;
            var (slot, reward) = (icons[i], rewardList[i]);
            slot.SetIconType(reward.id, _ =>
            {
                slot.GoodsIcon!.SetGoodNum(reward.num);
                slot.GoodsIcon.SetTipsFace(true);
            });
        }
        view.Grid_go.Reposition();
    }

    public override void OnDestroy()
    {
        foreach (var slot in icons) slot.OnDestroy();
        icons = [];
    }
}
